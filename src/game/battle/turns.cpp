// Who has gathered himself strikes: the companions first, then the enemies, the hero last.
#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/battle/battle.h"
#include "game/battle/modes.h"
#include "game/battle/price.h"
#include "game/battle/strikes/strike.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "runtime/random.h"

void Battle::act() {
  enemies_ = living(true);
  ours_ = living(false);
  Art last;
  for (int turn = first_companion; turn <= places + 1; ++turn) {
    Place& p = turn > places ? hero_place() : place(turn);
    if (p.gauge < strikes || !p.fights()) continue;
    last = p.art;
    if (p.is_hero()) heros_turn();
    else take_turn(p);
    if (end() != End::open) return;
  }
  gather_anew(last);
  look_at_everybody();
}

// The luck of the dragon is asked for with the art that was used last, whoever used it.
void Battle::gather_anew(Art last) {
  for (Place& p : places_) {
    if (p.gauge < strikes) continue;
    const bool lucky = random(1, 100) > 80 && last.code > 0 && 通用_取得青龙附加效果(p.who, last.record());
    const int gentle = lucky ? 0 : p.pieces(淑女);
    p.gauge = lucky ? 140 : gentle == 3 ? 50 : gentle == 2 ? 15 : 0;
  }
}

void Battle::take_turn(Place& p) {
  Action action{.from = p.number, .art = p.art, .plain = p.suffers(混乱)};
  if (action.plain || p.art == art::随手一击) strike_plainly(p, action);
  else if (p.art.record().number(F::范围) < 2) return help(p, action);
  else attack(p, action);
  perform(action);
}

// ---- One blow

void Battle::hit(const Place& striker, int target, Art art, Action& action) const {
  // Where the hero looks on, a blow at him is lost.
  if (!at(target).taken) return;
  Blow blow = strike(striker, at(target), art);
  action.stronger = std::move(blow.words[0]);
  action.doing = std::move(blow.words[1]);
  action.results.push_back({.place = target,
                            .struck = true,
                            .damage = blow.damage,
                            .met = std::move(blow.words[2]),
                            .left = std::move(blow.words[3])});
}

// Anybody near enough, friend or foe. The hero only ever hits others.
void Battle::strike_plainly(const Place& striker, Action& action) {
  std::vector<int> near;
  for (const Place& p : places_)
    if (p.fights() && p.number != striker.number) near.push_back(p.number);
  if (near.empty()) return;
  action.spot = near[std::size_t(random(1, int(near.size())) - 1)];
  hit(striker, action.spot, art::随手一击, action);
  if (!striker.is_hero()) striker.add_strength(-price(art::随手一击, 10));
}

// ---- Whom

// Of several equals the last one there is, if he is among them, else the first.
int Battle::weakest(int from, int to, bool strongest) const {
  int found = 0;
  for (int number = from; number <= to; ++number)
    if (at(number).fights()) found = number;
  for (int number = from; number <= to; ++number) {
    if (!at(number).fights()) continue;
    const double life = at(number).life(), least = at(found).life();
    if (strongest ? life > least : life < least) found = number;
  }
  return found;
}

// Half of the time he aims, otherwise he takes whoever comes.
int Battle::target_of(const Place& p) const {
  const bool enemy = is_enemy(p.number);
  if ((enemy ? ours_ : enemies_) <= 1) return enemy ? 1 : weakest(first_enemy, places);
  if (random(1, 100) > 50) {
    if (!enemy) return weakest(first_enemy, places, misc[F::队友AI].number_or(0) == 1);
    int weakest = 1;
    for (int number = first_companion; number < first_enemy; ++number)
      if (at(number).fights() && at(number).life() < at(weakest).life()) weakest = number;
    return weakest;
  }
  std::vector<int> there;
  if (enemy && mode() < Mode::others_fight) there.push_back(1);
  for (const Place& other : places_)
    if (!other.is_hero() && other.fights() && is_enemy(other.number) != enemy) there.push_back(other.number);
  return there.empty() ? (enemy ? 1 : first_enemy) : there[std::size_t(random(1, int(there.size())) - 1)];
}

// ---- How far an art reaches

constexpr int rows[2][3] = {{6, 9, 10}, {7, 8, 11}}, columns[3][2] = {{7, 9}, {6, 11}, {8, 10}};
static bool holds(const auto& line, int number) { return std::ranges::find(line, number) != std::end(line); }

bool Battle::is_met(Reach reach, int number) const {
  const auto beside = [&](const auto& lines) {
    return std::ranges::any_of(lines,
                               [&](const auto& line) { return holds(line, reach.target) && holds(line, number); });
  };
  if (!is_enemy(number) || !at(number).fights()) return false;
  switch (reach.range) {
    case 2:
      return number == reach.target;
    case 3:
      return beside(rows);
    case 4:
      return beside(columns);
    default:
      return true;
  }
}

void Battle::hit_enemies(const Place& striker, Reach reach, Art art, Action& action) const {
  const auto& [target, range] = reach;
  constexpr int seen_at[] = {7, 11, 8};  // the middle of each column
  action.spot = range == 2 ? target : range == 3 ? (holds(rows[0], target) ? far_row : near_row) : all_enemies;
  if (range == 4) action.spot = seen_at[holds(columns[0], target) ? 0 : holds(columns[1], target) ? 1 : 2];
  for (int number = first_enemy; number <= places; ++number)
    if (is_met(reach, number)) hit(striker, number, art, action);
}

// Masters of the sword, and of war, strike everybody.
static bool is_unrivalled(const Fighter& fighter, ArtKind kind) {
  return fighter.wears(effect::武神印) || fighter.has(trait::武神) ||
         (kind == ArtKind::剑法 && fighter.has(trait::剑神));
}

void Battle::attack(const Place& p, Action& action) {
  const Rec record = p.art.record();
  const bool enemy = is_enemy(p.number);
  const int target = target_of(p);
  const bool masters = !enemy && p.art == art::木人拳;
  p.add_strength(-price(p.art, masters ? 10 : level_of(p, p.art)));
  const int range = is_unrivalled(p, kind_of(record)) ? 5 : record[F::范围].whole();
  if (!enemy) return hit_enemies(p, {target, range}, p.art, action);
  // Our side has no rows: what goes across one meets everybody.
  const bool wide = range == 3 || range == 5;
  action.spot = wide ? our_side : target;
  for (int number = 1; number < first_enemy; ++number)
    if (wide ? number == 1 || at(number).fights() : number == target) hit(p, number, p.art, action);
}

// ---- What comes of it

// Some rise again from the blow that fells them.
static void rise_again(const Fighter& fighter) {
  if (!fighter.has(trait::复生)) return;
  const bool trained = fighter.is_hero() && get_school() == Sect::全真;
  const bool lucky = random(1, 100) > (trained ? 90 : 95);
  if (lucky && fighter.life() < fighter.most_life() * (trained ? 0.3 : 0.2)) fighter.add_life(fighter.most_life());
}

void Battle::perform(Action& action, double heros_cost) {
  if (action.spot == 0) return;
  if (action.from == 1) at(1).add_strength(-heros_cost);
  std::ranges::stable_sort(action.results, {}, &Result::place);
  double heros_healing = std::exchange(afterglow_, 0);
  for (Result& result : action.results) {
    const Fighter& fighter = at(result.place);
    if (result.place == 1 && result.healing > 0) heros_healing = result.healing;
    if (!fighter.is_hero() && fighter.life() <= 0) continue;
    if (result.struck) {
      fighter.add_life(-result.damage);
      rise_again(fighter);
      result.weight = fighter.life() > 0 ? result.damage / fighter.most_life() : 1;
    }
    if (!fighter.is_hero()) fighter.add_life(result.healing);
  }
  // Nobody is lifted from the blow that fells him.
  if (heros_healing > 0 && at(1).life() > 0) at(1).add_life(heros_healing);
  if (show) show(action);
  if (wait) wait(action.art.record().number(F::范围) == 5 ? 1000 : 500);
}
