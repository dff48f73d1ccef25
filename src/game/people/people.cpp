#include "game/people/people.h"

#include <algorithm>
#include <cmath>

#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/random.h"

// The current life and inner strength stand under names of their own.
static Field field_of(int number) {
  if (number == person::内力) return F::内力;
  if (number == person::生命) return F::生命;
  return number;
}
static bool is_field(int n) {
  return (n >= 1 && n <= 15) || (n >= 81 && n <= 115) || (n >= 240 && n <= 259) || (n >= 901 && n <= 908);
}

const Command<Value(Person, int)> get_role("get_role", [](Person who, int field) {
  if (who.number <= 0) return Value();
  if (is_field(field)) return who.record()[field_of(field)];
  notice1("代码错误");
  return Value();
});
const Command<void(Person, int, Value)> set_role("set_role", [](Person who, int field, Value value) {
  if (who.number <= 0) return;
  if (is_field(field)) who.record().set(field_of(field), std::move(value));
  else notice1("代码错误");
});

// A few of the strongest know no common bounds.
static bool is_boundless(Person who) { return who.number == 223 || who.number == 390 || who.number == 418; }

static void keep_bounds(Person who, int field) {
  const Rec record = who.record();
  if (!is_boundless(who))
    for (int most : {person::生命上限, person::内力上限}) record.set(most, std::min(record.number(most), 99999.0));
  if (const Value& cap = field <= person::速度 ? record[person::most(field)] : Value(); cap.has()) {
    const double margin = (cycle() - 1) * (field <= person::内力上限 ? 250 : 1);
    if (record.number(field) > cap.number() + margin) record.set(field, cap);
  }
  record.set(person::好感, std::min(record.number(person::好感), 100.0));
  record.set(field, std::max(record.number(field), 0.0));
}

const Command<void(Person, int, double)> add_role("add_role", [](Person who, int field, double change) {
  const Rec record = who.record();
  if (!record.exists()) return notice("人物编号错误");
  const double now = is_field(field) ? record[field_of(field)].number_or(0) + change : 0;
  if (field >= 1 && field <= 13) {
    record.set(field, now);
    keep_bounds(who, field);
  } else if ((field >= 240 && field <= 259) || (field >= 81 && field <= 100)) {
    record.set(field, std::max(now, 0.0));
  } else if (field >= 901 && field <= 908) {
    // People without bounds stay so.
    if (record[field].has()) record.set(field, now);
  } else if (field == person::生命) {
    record.set(F::生命, std::clamp(now, 0.0, std::max(0.0, record.number(person::生命上限))));
  } else if (field == person::内力) {
    record.set(F::内力, std::clamp(now, 0.0, std::max(0.0, record.number(person::内力上限))));
  }
});

const Command<double(Person)> get_love("get_love", [](Person who) { return who.record()[person::好感].number_or(0); });
const Command<void(Person, double)> set_love("set_love",
                                             [](Person who, double love) { who.record().set(person::好感, love); });
const Command<void(Person, double)> add_love("add_love", [](Person who, double change) {
  set_love(who, std::clamp(get_love(who) + change, 10.0, 100.0));
});

const Command<void(Person, int, int)> set_roleskill("set_roleskill", [](Person who, int slot, int code) {
  if (slot < 1 || slot > 4 || code < 0) return;
  who.record().set(art_slots[slot - 1], code > 0 ? Value(Art{code}.record()) : Value());
});
const Command<void(Person, int, int, double), 3> set_friend_skill("set_friend_skill", [](Person who, int slot, int code,
                                                                                         double proficiency) {
  set_roleskill(who, slot, code);
  if (slot < 1 || slot > 4 || code <= 0) return;
  if (proficiency > 0) who.record().set(person::熟练度 + slot - 1, proficiency);
  notice1("【" + who.record()[F::姓名].text() + "】领悟【" + Art{code}.record()[F::名称].text() + "】");
});
std::string he_himself(Person who) {
  constexpr std::size_t one_character = 3;
  return name_of(who).substr(0, one_character) + "某";
}
std::string name_of(Person who) {
  std::string name = who.record()[F::姓名].text();
  std::erase(name, ' ');
  return name;
}

void master(Person who, int slot, Art art, double proficiency) {
  set_roleskill(who, slot, art.code);
  set_role(who, person::熟练度 + slot - 1, proficiency);
}
void restore(Person who) {
  set_role(who, person::生命, get_role(who, person::生命上限));
  set_role(who, person::内力, get_role(who, person::内力上限));
}

std::vector<Person> alike(Person first, int count) {
  std::vector<Person> fighters;
  for (int i = 0; i < count; ++i) fighters.push_back({first.number + i});
  return fighters;
}

const Command<int(Person, Rec)> get_npcskill("get_npcskill", [](Person who, Rec art) {
  return int(std::any_of(std::begin(art_slots), std::end(art_slots),
                         [&](Field slot) { return rec(who.record()[slot]) == art && art.id != 0; }));
});
const Command<Value(Person, int)> get_roleskill("get_roleskill", [](Person who, int slot) {
  const Rec art = slot >= 1 && slot <= 4 ? rec(who.record()[art_slots[slot - 1]]) : Rec{};
  return art.id ? Value(Art::of(art).code - 2) : Value();
});

const Command<bool(Person)> 通用_是否满属性("通用_是否满属性", [](Person who) {
  const Rec record = who.record();
  if (!record[person::most(1)].has()) return true;
  for (int field = 1; field <= 8; ++field)
    if (record.number(field) < record[person::most(field)].number_or(0)) return false;
  return true;
});

static void grow(Person who) {
  std::vector<int> growing;
  for (int field = 1; field <= 8; ++field)
    if (who.record()[field].number_or(0) < who.record()[person::most(field)].number_or(0)) growing.push_back(field);
  if (growing.empty()) return;
  const int warmth = int(std::floor(get_love(who) / 25));
  const int step = warmth > 0 ? random(1, warmth) : 1;
  for (int field : growing) add_role(who, field, field <= person::内力上限 ? random(250, 500) : step - 1);
}
const Command<void(Person, double)> add_exp("add_exp", [](Person who, double change) {
  const double now = who.record()[F::经验值].number_or(0) + change;
  who.record().set(F::经验值, now >= 10000 ? 0 : now);
  if (now >= 10000) grow(who);
});
const Command<void(Person)> set_death("set_death", [](Person who) { who.record().set(F::是否死亡, true); });

bool is_castrated(Rec who) {
  const double sex = who[F::性别].number_or(1);
  return who == hero ? sex == 3 || hero[自宫] == 1 : sex == 2;
}

Person looks_of(Person who) {
  const bool borrowed = who.number >= 253 && who.number <= 384;
  return borrowed ? Person{who.record()[F::编号].whole()} : who;
}
std::uint32_t portrait_of(Person who) { return looks_of(who).record()[F::头像].id(); }

// ---- The people grow with the hero's lives

double vigour_of_this_life() { return 1 + 0.2 * (cycle() - 1); }

static void strengthen(Rec person, int lives) {
  const double life = person.number(person::生命上限);
  const bool companion = person[person::most(person::生命上限)].has();
  if (!companion && life >= 8000000) return;
  const auto change = [&](int field, double value, double most) { person.set(field, std::min(value, most)); };
  for (int field : {person::生命上限, person::内力上限}) {
    const double now = person.number(field);
    if (companion) person.set(field, now + 250);
    else change(field, std::floor(now * vigour_of_this_life()), 9990000);
  }
  const double step = lives / 3 + 1;
  for (int field = person::拆招; field <= person::攻击; ++field)
    change(field, person.number(field) + (companion ? lives : step * step), companion ? 500 : 999);
  if (!companion) change(person::速度, person.number(person::速度) + 2 * lives, 500);
  person.set(F::生命, person[person::生命上限]);
  person.set(F::内力, person[person::内力上限]);
}

void strengthen_the_world() {
  for (const Rec person : table("o_role")) strengthen(person, cycle() - 1);
}
