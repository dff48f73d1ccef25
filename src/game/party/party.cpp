#include "game/party/party.h"

#include "game/achievements/achievements.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "names/fields.h"

int companions() {
  int count = 0;
  while (count < most_companions && rec(party[count + 1])) ++count;
  return count;
}

std::vector<Person> fellows() {
  std::vector<Person> all;
  for (int slot = 1; slot <= companions(); ++slot) all.push_back(Person::of(rec(party[slot])));
  return all;
}

static int slot_of(Person who) {
  for (int slot = 1; slot <= companions(); ++slot)
    if (rec(party[slot]) == who.record()) return slot;
  return 0;
}

const Command<bool()> team_full("team_full", [] { return companions() == most_companions; });
const Command<bool(Person)> in_team("in_team", [](Person who) { return slot_of(who) > 0; });

// From the tenth life on, friends come at their best.
static void bring_to_his_best(Person who) {
  for (int field = person::拆招; field <= person::速度; ++field)
    if (const Value best = who.record()[person::most(field)]; best.has()) set_role(who, field, best);
}

// What he wears has its entries from now on, so that it finds a place when he takes it off.
static void list_what_he_wears(Person who) {
  for (Field slot : worn_slots) add_equip(rec(who.record()[slot]), 0);
}

const Command<void(Person, int), 1> join("join", [](Person who, int quiet) {
  const std::string name = "【" + who.record()[F::姓名].text() + "】";
  if (in_team(who)) return notice1(name + "已经在队伍");
  if (!team_full()) {
    party.set(companions() + 1, who.record());
    if (!quiet) notice1(name + "加入队伍");
    list_what_he_wears(who);
    if (cycle() >= 10) bring_to_his_best(who);
  }
  complete_entry_of(高朋满座, who);
  complete_when_all_done(高朋满座, "完成成就【高朋满座】");
});

bool comes_along(Person who) {
  if (team_full()) return false;
  join(who);
  return true;
}

std::string worn_by(Person who) {
  std::string all;
  for (Field slot : worn_slots)
    if (const Rec piece = rec(who.record()[slot])) all += "【" + piece[F::名称].text() + "】";
  return all;
}

const Command<void(Person)> leave("leave", [](Person who) {
  const int slot = slot_of(who), last = companions();
  if (slot == 0) return;
  if (const std::string worn = worn_by(who); !worn.empty()) notice1(worn + "随" + name_of(who) + "去了");
  for (int i = slot; i < last; ++i) party.set(i, party[i + 1]);
  party.set(last, Value());
});
