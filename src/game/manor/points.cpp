#include "game/arts/arts.h"
#include "game/dialogue/story.h"
#include "game/manor/manor.h"

static void he(const std::string& text) { say(闻人闲, text); }
static void nothing_left() { he("你还没有修为点，等你升过级，有了修为点再找我转化吧。"); }

static int cap_of_a_skill() {
  constexpr int caps[] = {100, 100, 120, 150, 150, 150};
  return caps[difficulty()] + cycle() - 1;
}

void convert_points(bool at_his_side) {
  struct Gain {
    int skill;
    const char* said;
  };
  constexpr Gain gains[] = {{搏击, "搏击加1"}, {拆招, "拆招加1"}, {闪躲, "闪躲加1"}};
  const auto ask_for_one = [] { he("你现在有【" + to_chinese(hero.number(修为点)) + "点】,你想转化成什么属性?"); };
  if (hero.number(修为点) == 0) return nothing_left();
  ask_for_one();
  for (;;) {
    const int choice = ask({"转化生命为【生命内力+50】", "转化成搏击属性【搏击+1】", "转化成拆招属性【拆招+1】",
                            "转化成闪躲属性【闪躲+1】", "没有事情"});
    if (choice == 5) return;
    const bool life = choice == 1, any_left = hero.number(修为点) > 0;
    const Gain& gain = gains[life ? 0 : choice - 2];
    const bool full = life ? hero.number(基础生命) >= life_cap() && hero.number(基础内力) >= life_cap()
                           : hero.number(gain.skill) >= cap_of_a_skill();
    if (full && (any_left || life || at_his_side)) {
      he("已经不需要再提升了");
      if (at_his_side && choice > 2) return;
      continue;
    }
    if (!any_left) return nothing_left();
    if (life) add_point(基础生命, 50), add_point(基础内力, 50);
    else add_point(gain.skill, 1);
    add_point(修为点, -1);
    he(life ? "生命内力各加50" : gain.said);
    ask_for_one();
  }
}
