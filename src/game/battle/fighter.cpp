#include "game/battle/fighter.h"

#include <algorithm>

#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/people/people.h"
#include "names/arts.h"

Mode mode() { return Mode(int(battle_record[F::模式].number_or(0))); }

Person person_at(int place) {
  constexpr Field fields[] = {F::team2,  F::team3,  F::team4,  F::team5,  F::enemy1,
                              F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6};
  return place < first_companion ? Person{} : Person{int(battle_record[fields[place - 2]].number_or(0))};
}

std::string Fighter::name() const { return is_hero() ? hero[全名].text() : record()[F::姓名].text(); }

double Fighter::life() const { return is_hero() ? hero.number(生命值) : record()[F::生命].number_or(0); }
double Fighter::most_life() const { return record().number(is_hero() ? 生命上限 : person::生命上限); }
double Fighter::strength() const { return is_hero() ? hero.number(内力值) : record()[F::内力].number_or(0); }
double Fighter::most_strength() const { return record().number(is_hero() ? 内力上限 : person::内力上限); }

void Fighter::add_life(double change) const {
  if (is_hero()) add_point(生命值, change);
  else add_role(who, person::生命, change);
}
void Fighter::add_strength(double change) const {
  if (is_hero()) add_point(内力值, change);
  else add_role(who, person::内力, change);
}

void Fighter::put(int state, double milliseconds) const {
  record().set(state, 1);
  record().set(time_of(state), milliseconds);
}
void Fighter::cure_all() const {
  for (int state = 中毒; state <= 剧毒; ++state) {
    cure(state);
    record().set(time_of(state), 0);
  }
}

bool Fighter::has(int trait) const { return 通用_取得人物特效(who, trait); }
bool Fighter::wears(int effect) const { return 通用_取得装备特效(who, effect); }
int Fighter::pieces(int set) const { return 通用_取得套装(who, set); }

bool is_readied(int formation) {
  const Rec art = rec(hotkeys[15]);
  return art && art[F::附加效果].number_or(0) == formation;
}
int standing_in(int formation) {
  if (!is_readied(formation)) return 0;
  int standing = get_magic(art::武穆遗书) > 0;  // who knows it counts for two
  for (int place = first_companion; place < first_enemy; ++place)
    standing += person_at(place).number > 0 && Fighter{person_at(place)}.life() > 0;
  return standing;
}

double by_level(double amount) { return amount * std::max(50.0, hero.number(等级)) / level_cap(); }
