#include "game/manor/points.h"

#include <algorithm>

#include "game/dialogue/story.h"
#include "game/manor/manor.h"

static double height_of(int attribute) {
  constexpr int skills[] = {100, 100, 120, 150, 150, 150};
  const bool is_life = attribute == 基础生命 || attribute == 基础内力;
  return is_life ? life_cap() : skills[difficulty()] + cycle() - 1;
}

static Then exchange_once(const Exchange& deal, const Gain& gain) {
  const bool can_pay = hero.number(修为点) >= deal.price;
  const bool full = std::ranges::all_of(gain.attributes, [](int a) { return hero.number(a) >= height_of(a); });
  if (full && (can_pay || !gain.pays_first)) return say(deal.with, gain.had_enough), gain.after_that;
  if (!can_pay) return say(deal.with, deal.too_poor), deal.after_that;
  for (const int attribute : gain.attributes) add_point(attribute, gain.more);
  add_point(修为点, -deal.price);
  if (deal.tells && !gain.told.empty()) deal.tells(gain.told);
  return deal.after_a_gain;
}

void exchange_points(const Exchange& deal) {
  std::vector<std::string> answers;
  for (const Gain& gain : deal.gains) answers.push_back(gain.answer);
  answers.push_back("没有事情");
  for (Then then = Then::ask; then != Then::end;) {
    if (then == Then::ask) say(deal.with, deal.question());
    const auto choice = std::size_t(ask(answers));
    if (choice == answers.size()) return;
    then = exchange_once(deal, deal.gains[choice - 1]);
  }
}

void convert_points(bool at_his_side) {
  const std::string none_left = "你还没有修为点，等你升过级，有了修为点再找我转化吧。", enough = "已经不需要再提升了";
  if (hero.number(修为点) == 0) return say(闻人闲, none_left);
  const Then then = at_his_side ? Then::end : Then::choose;
  exchange_points(
      {.with = 闻人闲,
       .price = 1,
       .question = [] { return "你现在有【" + to_chinese(hero.number(修为点)) + "点】,你想转化成什么属性?"; },
       .gains = {{"转化生命为【生命内力+50】", {基础生命, 基础内力}, 50, enough, Then::choose, "生命内力各加50"},
                 {"转化成搏击属性【搏击+1】", {搏击}, 1, enough, Then::choose, "搏击加1", !at_his_side},
                 {"转化成拆招属性【拆招+1】", {拆招}, 1, enough, then, "拆招加1", !at_his_side},
                 {"转化成闪躲属性【闪躲+1】", {闪躲}, 1, enough, then, "闪躲加1", !at_his_side}},
       .too_poor = none_left,
       .after_that = Then::end,
       // In passing: there may be thirty more to go.
       .tells = [](const std::string& gain) { notice1(gain + "，还有" + to_chinese(hero.number(修为点)) + "点"); },
       .after_a_gain = Then::choose});
}
