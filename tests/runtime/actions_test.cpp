#include "runtime/actions.h"

#include <gtest/gtest.h>

#include "engine/clock.h"
#include "runtime/program.h"
#include "runtime/screens.h"

namespace {

std::string ended;

// Two sparks on a screen; it is over after half a second, or when somebody calls.
const Command<void(bool)> sparkle("test_sparkle", [](bool until_called) {
  for (int i = 0; i < 2; ++i) AddNode(0x56100001, getUI("v_dark"), 0, 10, 10, 5, 5);
  if (until_called) wait1("test_called");
  else wait_time(500);
  ended += "done ";
});

class Actions : public testing::Test {
 protected:
  void SetUp() override {
    ended.clear();
    game_clock.now = 0;
    before = addUI("v_dark").children().size();
  }
  void TearDown() override {
    clear_programs();
    removeUI("v_dark");
  }
  static ActionPtr start(bool until_called = false) {
    auto action = RunAction("test_sparkle", {until_called}, [] { ended += "told "; });
    frame();
    return action;
  }
  static void frame(double ms = 16) {
    game_clock.now += ms;
    run_programs();
  }
  std::size_t sparks() const { return getUI("v_dark")->children().size() - before; }
  std::size_t before = 0;
};

}  // namespace

TEST_F(Actions, RunBesideTheirStarterAndTakeTheirNodesWithThem) {
  const ActionPtr action = start();
  EXPECT_EQ(sparks(), 2u);
  EXPECT_TRUE(FindAction("test_sparkle"));
  EXPECT_EQ(action_status(action), "suspended");
  frame(500);
  EXPECT_EQ(ended, "done told ");
  EXPECT_EQ(sparks(), 0u);
  EXPECT_FALSE(FindAction("test_sparkle"));
  EXPECT_EQ(action_status(action), "");
}

// Whoever waits for an action hears of its end however that came, and what it would have done next doesn't happen.
TEST_F(Actions, EndInTheMiddle) {
  const auto closed = [](const ActionPtr&) { removeUI("v_dark"); };
  const auto by_name = [](const ActionPtr&) { RemoveAction("test_sparkle"); };
  const auto itself = [](const ActionPtr& action) { RemoveAction(action); };
  const struct {
    void (*ends)(const ActionPtr&);
    bool until_called;
    std::string tells;
  } cases[] = {{closed, false, "told "},      {closed, true, "told "}, {by_name, false, "told "},
               {by_name, true, "done told "}, {itself, false, ""},     {itself, true, "told "}};
  int number = 0;
  for (const auto& [ends, until_called, tells] : cases) {
    SCOPED_TRACE(number++);
    ended.clear();
    addUI("v_dark");
    const ActionPtr action = start(until_called);
    ends(action);
    trig_event("test_called");
    frame(600);
    EXPECT_EQ(ended, tells);
    EXPECT_EQ(addUI("v_dark").children().size(), before);
    EXPECT_FALSE(FindAction("test_sparkle"));
  }
}
