// What everybody but the hero chooses, and how his arts restore him meanwhile.
#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/battle/battle.h"
#include "game/equipment/equipment.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "runtime/random.h"

// Weapons always strike; of the other arts only those that have moves for it.
static bool attacks(Rec art) {
  if (!art) return false;
  return kind_of(art) <= ArtKind::暗器 || ((!art[F::招式].has() || art[F::招式]) && art.number(F::范围) >= 2);
}

// Whom an art that helps would help: an ill or hurt one on his side, himself included.
static bool is_wanted(const Battle& battle, const Battle::Place& p, Rec art) {
  const int does = art[F::内功轻功效果].whole(), range = art[F::范围].whole();
  const bool enemy = is_enemy(p.number);
  const int from = enemy ? first_enemy : first_companion, to = enemy ? places : first_enemy - 1;
  const auto any = [&](auto test) { return std::any_of(&battle.at(from), &battle.at(to) + 1, test); };
  const Fighter the_hero;
  const auto is_poisoned = [](const Battle::Place& other) { return other.fights() && other.suffers(中毒); };
  if (does == inner::解毒 || does == inner::回血清异常) {
    if (range == 0 && p.suffers(中毒)) return true;
    if (range == 1 && (any(is_poisoned) || (!enemy && the_hero.suffers(中毒)))) return true;
  }
  if (does == inner::加血 || does == inner::回血清异常) {
    const double threshold = misc[F::加血阈值].number_or(50) / 100;
    const double alone = enemy ? 0.5 : threshold, together = enemy ? 0.7 : threshold;
    const auto is_hurt = [&](const Battle::Place& other) {
      return other.fights() && other.life() <= other.most_life() * together;
    };
    if ((range == 0 || (range == 1 && !enemy)) && p.life() <= p.most_life() * alone) return true;
    if (range == 1 && (any(is_hurt) || (!enemy && the_hero.life() < the_hero.most_life() * together))) return true;
  }
  return does == inner::复活 && any([](const Battle::Place& other) { return other.taken && other.life() <= 0; });
}

Art Battle::choice_of(const Place& p) const {
  if (p.suffers(混乱)) return art::随手一击;
  std::vector<Rec> can;
  for (const Field slot : art_slots)
    if (const Rec known = rec(p.record()[slot]); attacks(known)) can.push_back(known);
  Art chosen = can.empty() ? art::随手一击 : Art::of(can[std::size_t(random(1, int(can.size())) - 1)]);
  if (p.strength() <= 0) return chosen;
  for (const Field slot : art_slots)
    if (const Rec known = rec(p.record()[slot]); known && is_wanted(*this, p, known)) chosen = Art::of(known);
  return chosen;
}

// Whoever is ready comes to himself a little, with the right arts a good deal.
void Battle::recover(const Place& p) const {
  if (p.suffers(灭绝)) return;
  const auto gains = [&](double most, int by) {
    double amount = std::floor(by_level(std::floor(most * 通用_取得NPC内功效果(p.who, by) / 100)));
    if (p.suffers(受伤)) amount = std::floor(amount / 2);
    return std::clamp(amount, 1.0, 20000.0);
  };
  p.add_life(gains(p.most_life(), inner::回血));
  p.add_strength(gains(p.most_strength(), inner::回内));
}

void Battle::choose(Place& p) {
  if (p.suffers(内伤)) return void(p.gauge = 0);
  const Art chosen = choice_of(p);
  recover(p);
  set_out(p, chosen);
  if (p.has(trait::先攻) && random(1, 100) > 70) strike_at_once(p);
}
