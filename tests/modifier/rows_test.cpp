// What is typed into the modifier's rows: what changes, and what is refused.
#include <algorithm>

#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/modifier/modifier.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "names/people.h"
#include "tests/world.h"

namespace {

Typed typed(const std::string& text) {
  const auto number = text.empty() ? 0 : typed_number(text);
  return {text, number ? std::optional(int(*number)) : std::nullopt};
}

class ModifierRows : public WorldTest {};

TEST_F(ModifierRows, ChangeOrRefuse) {
  struct Case {
    std::vector<Row> rows;
    const char *label, *text;
    bool taken;
    std::string now;
  };
  const Case cases[] = {{rows_of_hero(), "福缘", "7", true, "7"},
                        {rows_of_hero(), "福缘", "", true, "0"},
                        {rows_of_hero(), "福缘", "七", false, "0"},
                        {rows_of_hero(), "修为点", "500", true, "200"},
                        {rows_of_hero(), "修为点", "-500", true, "0"},
                        {rows_of_hero(), "门派经验", "5", true, "0"},  // he is in no sect
                        {rows_of_hero(), "自宫", "什么", true, "1"},
                        {rows_of_hero(), "被动一", "38", false, ""},
                        {rows_of_hero(), "被动一", "37", true, "武神"},
                        {rows_of(胡斐), "好感", "20", true, "70"},
                        {rows_of(胡斐), "武功一", "太极拳", true, "太极拳"},
                        {rows_of(胡斐), "武功一", "0", false, "胡家刀法"},
                        {rows_of(胡斐), "被动二", "22", false, ""},
                        {rows_of_calendar(), "2，月", "13", false, "1"},
                        {rows_of_calendar(), "2，月", "12", true, "12"},
                        {rows_of_calendar(), "2，月", "0", true, "1"},
                        {rows_of_calendar(), "1，年", "99999", true, "1"}};
  const Spied notice("notice1"), reckoned("指令_存储属性");
  for (const Case& c : cases) {
    reset_records();
    SCOPED_TRACE(std::string(c.label) + " " + c.text);
    const auto row = std::ranges::find(c.rows, c.label, &Row::label);
    ASSERT_NE(row, c.rows.end());
    EXPECT_EQ(row->question.answer(typed(c.text)), c.taken);
    EXPECT_EQ(row->now(), c.now);
  }
}

}  // namespace
