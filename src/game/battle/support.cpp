// Arts that help: the one who uses them, or his whole side.
#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/battle/battle.h"
#include "game/battle/price.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/people/people.h"

double price(Art art, double level) {
  return std::max(1.0, std::floor(art.record().number(F::消耗内力) * (level / 2) * (level / 2) * 0.65));
}
double level_of(const Fighter& fighter, Art art) {
  int slot = 0;
  for (int i = 0; i < 4; ++i)
    if (rec(fighter.record()[art_slots[i]]) == art.record()) slot = i;
  return 逻辑整理_NPC武功等级(art.index(), fighter.record()[person::熟练度 + slot].number_or(0));
}

// Others grow with each use, once for each place where they keep the art.
static double practised_level(const Fighter& fighter, Art art) {
  double level = 0;
  for (int slot = 0; slot < 4; ++slot) {
    if (rec(fighter.record()[art_slots[slot]]) != art.record()) continue;
    const int field = person::熟练度 + slot;
    level = kind_of(art.record()) >= ArtKind::内功
                ? 10
                : 逻辑整理_NPC武功等级(art.index(), fighter.record()[field].number_or(0));
    add_role(fighter.who, field, 1);
  }
  return level;
}

// What the art heals, less when strength is short.
static double healing(const Battle::Place& p, double power, double per, double cost) {
  constexpr int skilled = 201;
  const bool enemy = is_enemy(p.number);
  double amount = p.most_life() * power / per;
  if (p.strength() < cost) amount = amount * p.strength() / cost;
  amount = std::floor(amount);
  if (enemy ? 通用_取得敌方队伍特效(trait::妙手) || 通用_取得敌方装备特效(skilled)
            : 通用_取得我方队伍特效(trait::妙手) || 通用_取得我方装备特效(skilled))
    amount = std::floor(amount * 1.2);
  const int pieces = p.pieces(霸王);
  if (pieces >= 2) amount = std::floor(amount * (pieces == 3 ? 1.3 : 1.15));
  if (!enemy && pieces < 3) amount = std::min(amount, 9999.0);
  if (p.suffers(受伤)) amount = std::floor(amount / 2);
  return std::clamp(std::floor(by_level(amount)), 1.0, 20000.0);
}

void Battle::help(const Place& p, Action& action, double heros_cost) {
  const Rec record = p.art.record();
  const int does = record[F::内功轻功效果].whole();
  const bool all = record.number(F::范围) == 1, enemy = is_enemy(p.number);
  const double level = p.is_hero() ? 0 : practised_level(p, p.art);
  const double cost = p.is_hero() ? heros_cost : level > 0 ? price(p.art, level) : 0;
  const double strength = record.number(F::效果等级);
  const double heals = p.is_hero() ? healing(p, strength * record[F::修为等级].number_or(0), 500, cost)
                                   : healing(p, strength * level, 1000, cost);

  // The hero belongs to those whom a companion helps, wherever he is, and however he is.
  const auto is_there = [](const Place& other) { return other.number == 1 || other.taken; };
  std::vector<const Place*> helped;
  for (const Place& other : places_)
    if (all ? is_enemy(other.number) == enemy && is_there(other) : &other == &p) helped.push_back(&other);

  bool something = p.is_hero();
  const auto heal = [&](const Place& other, double amount) {
    action.results.push_back({.place = other.number, .healing = amount});
    something = true;
  };
  double revives = heals;
  for (const Place* other : helped) {
    const bool lives = other->is_hero() || other->life() > 0;
    if (does == inner::加血 && lives) heal(*other, heals);
    if (does == inner::回血清异常 && all && lives) {
      heal(*other, heals);
      other->cure_all();
    }
    if (does == inner::复活 && all && !lives) {
      revives = std::max(1.0, std::floor(revives / 2));
      other->add_life(revives);
      heal(*other, revives);
    }
    if (does == inner::解毒 && lives) {
      other->cure(中毒);
      something = true;
    }
  }
  if (does == inner::御风 && p.is_hero() && !all) p.put(御风, 50 * step_ + 50 * standing_in(formation::天罡北斗阵));
  const bool shown = something || (does == inner::复活 && all);
  if (!shown) return;
  // An enemy cleans his own blood for nothing.
  const bool free = !something || (does == inner::解毒 && !all && enemy);
  if (!p.is_hero() && !free) p.add_strength(-cost);
  action.spot = !all ? p.number : enemy ? all_enemies : our_side;
  perform(action, heros_cost);
}
