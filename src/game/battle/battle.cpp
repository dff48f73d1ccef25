// The battle's clock: how everybody gathers himself, and what time does to him.
#include "game/battle/battle.h"

#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/battle/strikes/strike.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/people/people.h"

constexpr double tireless = 20 * 60'000;  // milliseconds

Battle::Battle() : step_(hero.number(战斗步长)) {
  hero.set(时序, 0);
  for (int number = 1; number <= places; ++number) {
    Place& p = place(number);
    p.who = person_at(number);
    p.number = number;
    p.taken = number == 1 ? hero_takes_part() : p.who.number > 0;
    p.gauge = number == 1 ? 0 : number;
  }
  notebook.set(F::记事本, List());
  look_at_everybody();
}

int Battle::living(bool enemies) const {
  int living = !enemies && at(1).life() > 0;
  for (int number = first_companion; number <= places; ++number)
    living += is_enemy(number) == enemies && at(number).fights();
  return living;
}

Battle::End Battle::end() const {
  if (fled_ || hero.number(生命值) <= 0) return End::lost;
  const int decisive = int(battle_record[F::狙杀].number_or(0));
  if (decisive > 0 && at(decisive).life() <= 0) return is_enemy(decisive) ? End::won : End::lost;
  const auto fights = [&](int from, int to) {
    return std::any_of(&at(from), &at(to) + 1, [](const Place& p) { return p.fights(); });
  };
  if (!hero_takes_part() && !fights(first_companion, first_enemy - 1)) return End::lost;
  return fights(first_enemy, places) ? End::open : End::won;
}

Battle::End Battle::play() {
  while (end() == End::open) {
    step();
    if (std::ranges::any_of(places_, [](const Place& p) { return p.gauge >= strikes; }) && end() == End::open) act();
  }
  return end();
}

void Battle::step() {
  if (wait) wait(step_);
  hero.add(时序, step_);
  if (std::exchange(flees_, false)) try_to_flee();
  bool fallen = false;
  for (Place& p : places_)
    if (p.fights()) endure(p), fallen |= !p.fights();
  if (fallen) look_at_everybody();  // he inspires nobody any more
  if (clock() > tireless && misc[F::木桩].number_or(0) == 0) tire();
  for (Place& p : places_)
    if (p.fights()) gather(p);
}

// Two who only heal themselves would fight for ever. After so long they tire, faster and faster.
void Battle::tire() {
  for (const Place& p : places_)
    if (p.fights()) p.add_life(-std::ceil(p.most_life() * (clock() - tireless) / 60'000 / 100));
}

// ---- What is the same from one blow to the next

void Battle::look_at_everybody() {
  const bool ours = 通用_取得我方队伍特效(trait::激励) || 通用_取得我方装备特效(effect::激励) ||
                    通用_取得我方装备特效(effect::激励印);
  const bool theirs = 通用_取得敌方队伍特效(trait::激励) || 通用_取得敌方装备特效(effect::激励) ||
                      通用_取得敌方装备特效(effect::激励印);
  constexpr double by_difficulty[] = {1, 1.1, 1.3, 1.5, 1.5, 1.5};
  const double helped = mode() < Mode::others_fight_evenly ? by_difficulty[difficulty()] : 1;
  for (const Place& p : places_) {
    if (!p.taken) continue;
    Pace& now = pace(p);
    const bool enemy = is_enemy(p.number), inspired = enemy ? theirs : ours;
    now.speed = p.is_hero() ? hero.number(in_effect(轻身)) * 2
                            : p.record().number(person::速度) * (enemy ? helped : 1) * (inspired ? 1.1 : 1);
    if (p.has(trait::急速) || p.wears(effect::急速)) now.speed *= 1.3;
    now.lift = p.is_hero() && inspired ? 10 : 0;
    now.forceful = p.has(trait::强行) || p.wears(effect::强行) || p.wears(effect::强行印);
    now.heals = p.has(trait::回春) || p.wears(effect::回春);
    now.suffers = false;
    for (int state = 中毒; state <= 剧毒; ++state) now.suffers |= p.suffers(state);
    for (int state = 灭绝; state < 250; ++state) now.suffers |= p.suffers(state);
  }
}

// ---- What time does

static double per_step(double amount) {
  return std::max(1.0, std::floor(amount / (level_cap() / std::max(50.0, hero.number(等级)))));
}

static void heal_slowly(const Fighter& fighter) {
  if (fighter.life() >= fighter.most_life() * (fighter.is_hero() ? 0.3 : 0.5)) return;
  if (fighter.suffers(麻痹) || fighter.suffers(灭绝)) return;
  fighter.add_life(std::max(1.0, std::floor(per_step(20) / (fighter.suffers(受伤) ? 2 : 1))));
}

static void run_down(const Fighter& fighter, int state, double milliseconds) {
  if (!fighter.suffers(state)) return;
  const double left = std::max(0.0, fighter.record()[time_of(state)].number_or(0) - milliseconds);
  fighter.record().set(time_of(state), left);
  if (left <= 0) fighter.cure(state);
}

static void bite(const Fighter& fighter) {
  if (fighter.suffers(剧毒)) fighter.add_life(-per_step(25));
  else if (fighter.suffers(中毒)) fighter.add_life(-per_step(15));
}

// The hero's poison runs down before it bites, that of others afterwards.
void Battle::endure(Place& p) {
  if (pace(p).heals) heal_slowly(p);
  if (!pace(p).suffers) return;
  if (!p.is_hero()) bite(p);
  for (int state = 中毒; state <= 剧毒; ++state) run_down(p, state, step_);
  for (int state = 灭绝; state < 250; ++state) run_down(p, state, step_);
  if (!p.is_hero()) return;
  bite(p);
  if (p.suffers(受伤)) add_point(怒气, -1);
}

// ---- Gathering

double Battle::speed(const Place& p) const {
  const Pace& now = pace(p);
  const double weak = now.forceful && p.life() < 0.2 * p.most_life() ? 1.2 : 1;
  const double carried = p.is_hero() && p.suffers(御风) ? 1.2 : 1;
  return softened(now.speed * weak * carried + now.lift, 120);
}

void Battle::gather(Place& p) {
  const bool free = !pace(p).suffers, held = !free && p.suffers(麻痹), stunned = !free && p.suffers(晕眩),
             slowed = !free && p.suffers(减速);
  const bool was_ready = p.gauge == ready;
  if (p.gauge > ready && !held) {
    p.gauge = std::min(strikes, p.gauge + pace(p).charge / (stunned ? 3 : slowed ? 2 : 1));
  } else if (p.gauge < ready && !held) {
    p.gauge = std::min(ready, p.gauge + speed(p) / (stunned ? 60 : slowed ? 27 : 15) + 0.5);
  }
  if (p.gauge != ready) return;
  if (p.is_hero()) ready_hero(!was_ready);
  else choose(p);
}

// He begins to gather for this art. What he wears and breathes helps.
void Battle::set_out(Place& p, Art art) {
  p.art = art;
  p.gauge = ready + 1;
  const int light = p.pieces(游侠);
  double charge = (100 - art.record().number(F::气槽)) / 4 + (light == 3 ? 3 : light == 2 ? 1 : 0);
  if (p.is_hero()) {
    for (int slot : {所用内功, 所用轻功})
      if (const Rec worn = rec(hero[slot]); worn && worn[F::内功轻功效果] == inner::回气)
        charge += worn.number(F::效果等级) * worn[F::修为等级].number_or(0) / 5;
  } else {
    charge += 通用_取得NPC内功效果(p.who, inner::回气);
  }
  pace(p).charge = charge;
}
