#include "game/people/people.h"

#include <cmath>

#include "engine/numbers.h"
#include "engine/widgets/bar.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/hero/attributes.h"
#include "game/sheets/parts.h"
#include "game/sheets/sheets.h"

static std::string part(double now, double most) { return number_text(std::floor(now)) + "/" + number_text(most); }

// Red is what can't grow any more.
static void say_value(const Node& sheet, std::string_view name, double now, const Value& most) {
  constexpr int red = 3, usual = 10;
  with(sheet, name, [&](Node& value) {
    value.look.style = most.has() && now == most.number() ? red : usual;
    value.say(number_text(now));
  });
}

bool name_traits(Node& names, Rec person) {
  bool any = false;
  for (int slot = 1; slot <= 5; ++slot)
    with(names, std::to_string(slot), [&](Node& name) {
      const int trait = int(person[被动一 + slot - 1].number_or(0));
      any |= name.visible = trait > 0;
      name.say(trait_name(trait));
    });
  return any;
}
// How far the hero has come with drinking others' strength.
static std::string realm_text() {
  constexpr double step = 2500, last = 10000;
  const double drunk = hero.number(北冥内力);
  const std::string next = number_text((std::floor(drunk / step) + 1) * step);
  return std::string("[br]当前境界:[br]") + realm_of(drunk) +
         (drunk < last ? "(" + number_text(drunk) + "/" + next + ")" : "");
}
void explain_trait(Node& box, Rec person, int slot) {
  constexpr int drinks_strength = 20;
  const int trait = int(person[被动一 + slot - 1].number_or(0));
  const bool has_realm = trait == drinks_strength && person == hero;
  say(box, "文本", std::string("说明:[br]") + trait_text(trait) + (has_realm ? realm_text() : ""));
}

static std::string arts_of(Rec person) {
  std::string arts;
  for (int slot = 0; slot < 4; ++slot)
    if (const Rec art = rec(person[art_slots[slot]]))
      arts += art[F::名称].text() + " " + std::to_string(shown_level(art, person[person::熟练度 + slot].number_or(0))) +
              "级[br]";
  return arts;
}

void describe_person(Node& sheet, Person who) {
  const Rec person = who.record();
  with(sheet, "头像", [&](Node& portrait) { portrait.show(portrait_of(who)); });
  say(sheet, "姓名", person[F::姓名].text());
  say_value(sheet, "好感度", get_love(who), 100);
  say(sheet, "经验", 通用_是否满属性(who) ? "--/--" : part(person[F::经验值].number_or(0), 10000));
  for (const auto& [name, now, most] :
       {std::tuple{"生命", F::生命, person::生命上限}, {"内力", F::内力, person::内力上限}})
    with(sheet, name, [&](Node& bar) {
      const double left = person[now].number_or(0);
      bar.as<Bar>().show(left, person.number(most), part(left, person.number(most)));
    });
  for (const auto& [name, value] : fighting_values)
    say_value(sheet, name, person.number(value), person[person::most(value)]);
  with(sheet, "被动", [&](Node& traits) {
    const bool any = name_traits(traits, person);
    with(sheet, "题被动", [&](Node& heading) { heading.visible = any; });
  });
  say(sheet, "武功", arts_of(person));
}
