#include "runtime/screens.h"

#include <gtest/gtest.h>

// Screens come back in their order, with what they kept; the hidden and the careless ones don't.
TEST(Screens, ComeBackFromASave) {
  changeUI("v_dark");
  screen_data("v_background") = "下";
  screen_data("v_empty") = 1;
  screen_data("v_scrollview") = "上";
  for (const char* name : {"v_background", "v_empty", "v_scrollview"}) addUI(name);
  getUI("v_empty")->visible = false;
  const Value saved = save_ui();
  changeUI("v_button");
  load_ui(saved);
  ASSERT_EQ(stage.screens().size(), 2u);
  EXPECT_EQ(stage.screens()[0]->name, "v_background");
  EXPECT_EQ(stage.screens()[1]->name, "v_scrollview");
  EXPECT_EQ(screen_data("v_scrollview"), Value("上"));
  removeUI("v_scrollview");
  EXPECT_FALSE(screen_data("v_scrollview").has());
  removeUI("v_background");
}
