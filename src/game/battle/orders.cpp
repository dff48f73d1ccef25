// What the hero does: what the player asks of him, or what he thinks of himself.
#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/battle/battle.h"
#include "game/battle/modes.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/arts.h"
#include "runtime/random.h"

static bool by_himself() { return misc[F::自动战斗].number_or(0) == 1; }

bool Battle::may_turn_away() const {
  const Place& self = at(1);
  return end() == End::open && !order_ && self.fights() && self.gauge <= ready && !self.suffers(混乱);
}

bool Battle::may_choose() const { return may_turn_away() && !by_himself(); }

// ---- Whom he strikes

// With an enemy he takes his row and column.
void Battle::aim(int place) {
  if (!is_enemy(place)) return;
  constexpr int columns[] = {2, 1, 3, 1, 3, 2};  // of the six enemies
  const bool far = place == 6 || place == 9 || place == 10;
  aim_ = {place, far ? 1 : 2, columns[place - first_enemy]};
}

void Battle::pick(int place) {
  picked_ = place;
  aim(place);
}

void Battle::order(Art art) {
  const int range = art.record()[F::范围].whole();
  const bool one_or_few = range >= 2 && range <= 4;
  int beside_him = 通用_取得内功轻功特效({}, inner::武穆);
  for (int number = first_companion; number < first_enemy; ++number) beside_him += at(number).fights();
  everybody_ = one_or_few && is_readied(formation::打狗阵) && beside_him >= 4;
  order_ = {.art = art, .item = {}};
  if (one_or_few && !everybody_) aim(picked() > 0 ? picked() : weakest(first_enemy, places));
}

void Battle::order(Item item) { order_ = {.art = {}, .item = item}; }

// ---- When he is ready

void Battle::ready_hero(bool just_now) {
  Place& self = hero_place();
  const bool confused = self.suffers(混乱), injured = self.suffers(内伤);
  if (!order_ && confused && !injured) order(art::随手一击);
  const bool only_has_hands = !injured && !has_art_at_hand();
  if (!order_ && !confused && (by_himself() || only_has_hands)) choose_for_hero();
  // An injury keeps him from what he had in mind, but not from what he takes up while he waits.
  if (injured && ((just_now && order_) || confused)) self.gauge = 0;
  else if (order_) carry_out();
}

void Battle::choose_for_hero() {
  if (at(1).suffers(内伤)) return void(hero_place().gauge = 0);
  if (by_himself() && at(1).strength() <= 0) notice_once("内力用尽。自动战斗不服药，在设置里关了它，才能亲手用");
  const Art art = art_that_fights_by_itself();
  if (art.record().number(F::范围) >= 2 || at(1).strength() > 0) return order(art);
  if (!std::exchange(told_of_weakness_, true)) notice1("内力为0无法使用辅助武功");
  order(art::随手一击);
}

void Battle::carry_out() {
  Place& self = hero_place();
  const Order order = *std::exchange(order_, std::nullopt);
  if (self.suffers(混乱)) {
    set_out(self, art::随手一击);
  } else if (order.item.code > 0) {
    --potions_left;
    use_item(order.item, 1);
    self.gauge = 0;
  } else {
    recover_by_inner_art();
    set_out(self, order.art);
    const int chance = get_school() == Sect::华山 ? 20 : 10;
    if (random(1, 100) <= chance && self.has(trait::先攻)) strike_at_once(self);
  }
  if (self.life() > 0) recover_by_light_art();
  look_at_everybody();
}

// ---- What he wears restores him with each action

static double kept_small(double amount) { return std::clamp(amount, 1.0, 20000.0); }

void Battle::recover_by_inner_art() {
  const Rec worn = rec(hero[所用内功]);
  const int does = worn ? worn[F::内功轻功效果].whole() : 0;
  const Place& self = at(1);
  if ((does != inner::回血 && does != inner::回内) || self.suffers(灭绝)) return;
  const double power =
      worn[F::修为等级].number_or(0) *
      (standing_in(formation::天罡北斗阵) + (get_school() == Sect::全真 ? 3 : 0) + worn.number(F::效果等级));
  const bool life = does == inner::回血;
  double amount = std::floor((life ? self.most_life() : self.most_strength()) * power / (life ? 200 : 500));
  if (self.suffers(受伤)) amount = std::floor(amount / 2);
  amount = kept_small(std::floor(life && hero.number(等级) <= 50 ? amount / 2 : by_level(amount)));
  if (!life) return self.add_strength(amount);
  self.add_life(amount);
  afterglow_ = amount;
}

void Battle::recover_by_light_art() const {
  const Rec worn = rec(hero[所用轻功]);
  const int does = worn ? worn[F::内功轻功效果].whole() : 0;
  if (does != inner::回血 && does != inner::回内) return;
  const Place& self = at(1);
  const bool life = does == inner::回血;
  double amount = std::floor((life ? self.most_life() : self.most_strength()) * worn.number(F::效果等级) / 100);
  if (self.suffers(受伤)) amount = std::floor(amount / 2);
  amount = std::max(1.0, std::floor(by_level(amount)));
  if (life) self.add_life(amount);
  else self.add_strength(amount);
}

void Battle::try_to_flee() {
  hero_place().gauge = 0;
  fled_ = battle_record[F::逃跑].number_or(0) == 1;
  if (!fled_) notice1("无法逃跑");
}
