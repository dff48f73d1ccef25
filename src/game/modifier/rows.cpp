// The rows of the hero, of a person and of the calendar.
#include <algorithm>

#include "engine/numbers.h"
#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/modifier/modifier.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "runtime/tables.h"

static bool refuse(const std::string& why) {
  notice1(why);
  return false;
}
constexpr const char *more_or_less = "说明：输入增加或者减少的数字后按确定", *a_number = "请输入不等于0的整数数字";

std::string records_in(const char* table_name) { return std::to_string(table(table_name).size()); }

int Typed::record_in(const char* table_name, Field name) const {
  const auto records = table(table_name);
  int found = number.value_or(0);
  for (std::size_t i = 0; i < records.size(); ++i)
    if (records[i][name] == text) found = int(i) + 1;
  return found >= 1 && found <= int(records.size()) ? found : 0;
}

// A save holds no more than a thousand million, whatever was added before.
static double change_within_bounds(double now, int by) {
  constexpr double most = 1e9;
  return std::clamp<double>(by, -most - now, most - now);
}

// ---- The hero

template <class Change>
static Question by_so_much(Change change) {
  return {more_or_less, [=](const Typed& typed) {
            if (!typed.number) return refuse(a_number);
            change(*typed.number);
            return true;
          }};
}

static Row attribute(const char* label, int index) {
  return {label, [=] { return number_text(hero.number(index)); },
          by_so_much([=](int by) { add_point(index, change_within_bounds(hero.number(index), by)); })};
}

static Row practice_in_a_sect() {
  Row row = attribute("门派经验", 门派经验);
  row.question = by_so_much([](int by) {
    if (hero.number(门派) > 0) add_point(门派经验, by);
    else notice1("尚未加入任何门派");
  });
  return row;
}

static Row the_price_of_some_manuals() {
  return {"自宫", [] { return number_text(hero.number(自宫)); }, {"说明：输入大于0的整数按确定", [](const Typed&) {
                                                                    const bool paid = hero.number(自宫) != 0;
                                                                    hero.set(自宫, paid ? 0 : 1);
                                                                    notice1(paid ? "又可以娶媳妇了" : "自宫成功");
                                                                    return true;
                                                                  }}};
}

static std::string trait_in(Rec person, int slot) {
  const int trait = int(person[slot].number_or(0));
  return trait > 0 ? trait_name(trait) : "";
}
constexpr const char* trait_slots[] = {"被动一", "被动二", "被动三", "被动四"};

static Row trait_of_hero(int slot) {
  constexpr int most = 37;
  return {trait_slots[slot - 被动一],
          [=] { return trait_in(hero, slot); },
          {"说明：输入被动技能代码，代码为(1~33)数字，输入完成按确定", [=](const Typed& typed) {
             if (typed.number.value_or(0) < 1 || *typed.number > most) return refuse("请输入(1~37)整数数字");
             set_point(slot, *typed.number);
             return true;
           }}};
}

constexpr int most_at_once = 200;
std::vector<Row> rows_of_hero() {
  constexpr const char* gifts_and_skills[] = {"力道", "根骨", "悟性", "福缘", "灵敏", "定力", "拳掌", "弹指",
                                              "御剑", "耍刀", "舞棍", "内功", "拆招", "搏击", "闪躲", "轻身",
                                              "施毒", "医疗", "暗器", "读书", "交易", "烹饪"};
  std::vector<Row> rows{attribute("经验", 经验), attribute("修为点", 修为点), practice_in_a_sect(),
                        attribute("善恶", 善恶), attribute("名望", 名望)};
  rows[1].question = by_so_much([](int by) { add_point(修为点, std::min(by, most_at_once)); });
  for (int index = 力道; index <= 烹饪; ++index) rows.push_back(attribute(gifts_and_skills[index - 力道], index));
  rows.push_back(attribute("生命", 基础生命));
  rows.push_back(attribute("内力", 基础内力));
  rows.push_back({"金钱", [] { return number_text(get_money()); },
                  by_so_much([](int by) { add_money(change_within_bounds(get_money(), by)); })});
  rows.push_back(the_price_of_some_manuals());
  for (int slot = 被动一; slot <= 被动四; ++slot) rows.push_back(trait_of_hero(slot));
  return rows;
}

// ---- Somebody else

static Row value_of(Person who, const char* label, int field) {
  return {label, [=] { return number_text(who.record().number(field)); },
          by_so_much([=](int by) { add_role(who, field, change_within_bounds(who.record().number(field), by)); })};
}

static Row art_of(Person who, const char* label, int slot) {
  return {
      label,
      [=] {
        const Rec art = rec(who.record()[art_slots[slot - 1]]);
        return art ? art[F::名称].text() : "";
      },
      {"说明：输入技能代码或者名称，数字为(1~" + records_in("o_skill") + ")，输入完成按确定", [=](const Typed& typed) {
         const int art = typed.record_in("o_skill", F::名称);
         if (art == 0) return refuse("请输入（1~" + records_in("o_skill") + "）的整数数字或者技能名称");
         set_roleskill(who, slot, art + 1);
         return true;
       }}};
}

static Row trait_of(Person who, int slot) {
  constexpr int most = 21;
  return {trait_slots[slot - 被动一],
          [=] { return trait_in(who.record(), slot); },
          {"说明：输入被动技能代码，代码为(1~21)数字，输入完成按确定", [=](const Typed& typed) {
             if (!typed.number || *typed.number < 0 || *typed.number > most) return refuse("请输入1~21整数数字");
             who.record().set(slot, *typed.number);
             return true;
           }}};
}

std::vector<Row> rows_of(Person who) {
  constexpr const char* values[] = {"生命", "内力", "拆招", "搏击",      "闪躲",      "内功",
                                    "攻击", "速度", "好感", "武功一exp", "武功二exp", "武功三exp"};
  std::vector<Row> rows;
  for (int field = 1; field <= int(std::size(values)); ++field) rows.push_back(value_of(who, values[field - 1], field));
  for (const auto& [label, slot] : {std::pair{"武功一", 1}, {"武功二", 2}, {"武功三", 3}})
    rows.push_back(art_of(who, label, slot));
  for (int slot = 被动一; slot <= 被动四; ++slot) rows.push_back(trait_of(who, slot));
  return rows;
}

// ---- The calendar

struct Unit {
  const char *label, *hint, *refusal;
  int most;
  const Command<int()>& now;
  const Command<void(int)>& set;
};

std::vector<Row> rows_of_calendar() {
  const Unit units[] = {
      {"1，年", "说明：请输入年份代码后按确定", "请输入大于0的数字", 0, get_year, set_year},
      {"2，月", "说明：输入月份代码，代码为(1~12)数字，输入完成按确定", "请输入不大于12的自然数", 12, get_month,
       set_month},
      {"3，日", "说明：输入日期代码，代码为(1~30)数字，输入完成按确定", "请输入不大于30的自然数", 30, get_day, set_day},
      {"4，时辰", "说明：输入时辰代码，代码为(1~12)数字，输入完成按确定", "请输入不大于12的自然数", 12, get_hour,
       set_hour},
      {"5，时刻", "说明：输入时刻代码，代码为(1~8)数字，输入完成按确定", "请输入不大于8的自然数", 8, get_time,
       set_time}};
  std::vector<Row> rows;
  for (const Unit& unit : units)
    rows.push_back({unit.label,
                    [&now = unit.now] { return std::to_string(now()); },
                    {unit.hint, [refusal = unit.refusal, most = unit.most, &set = unit.set](const Typed& typed) {
                       if (!typed.number || (most > 0 && (*typed.number < 0 || *typed.number > most)))
                         return refuse(refusal);
                       set(*typed.number);
                       return true;
                     }}});
  return rows;
}

// ---- Things, arts and companions

template <class Give>
static Question how_much(const std::string& hint, const char* refusal, int least, Give give) {
  return {hint, [=](const Typed& typed) {
            if (typed.number.value_or(0) == 0 || *typed.number < least) return refuse(refusal);
            give(*typed.number);
            return true;
          }};
}

Question what_to_give(const Ask& ask) {
  constexpr int gems = 339;  // they are earned
  return {"说明：输入物品代码或者名称，代码数字为(1~" + records_in("o_item") + ")，输入完成按确定",
          [=](const Typed& typed) {
            const int record = typed.record_in("o_item", F::名称);
            if (record == 0) return refuse("请输入（1~" + records_in("o_item") + "）的整数数字或者物品名称");
            if (record == gems) return refuse("请输入其他整数数字！");
            const Item item{record + 1};
            ask(how_much("说明：输入需要增加的【" + item.record()[F::名称].text() + "】数量", a_number, -2'000'000'000,
                         [=](int count) { add_item(item, count); }));
            return false;
          }};
}

Question what_to_teach(const Ask& ask) {
  return {"说明：输入技能代码或者名称，数字为(1~" + records_in("o_skill") + ")，输入完成按确定",
          [=](const Typed& typed) {
            const int record = typed.record_in("o_skill", F::名称);
            if (record == 0) return refuse("请输入（1~" + records_in("o_skill") + "）的整数数字或者技能名称");
            const Art art{record + 1};
            ask(how_much("说明：输入需要增加的【" + art.record()[F::名称].text() + "】技能熟练度",
                         "请输入大于0的整数数字", 1, [=](int more) {
                           if (get_magic(art) == 0) learnmagic(art);
                           add_magicexp(art, change_within_bounds(get_magicexp(art), more));
                         }));
            return false;
          }};
}
