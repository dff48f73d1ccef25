// The hero strikes: what he pays, what he learns by it, and whom he hits.
#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/battle/battle.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/arts.h"
#include "runtime/random.h"

static double heros_price(Art art, double level) {
  const Rec record = art.record(), worn = rec(hero[所用内功]);
  const double depth = record[F::修为等级].number_or(0), base = record.number(F::消耗内力);
  double price =
      std::floor((kind_of(record) < ArtKind::内功 ? base * (level / 2) * (level / 2) : base * depth * depth) * 0.65);
  if (worn && worn[F::内功轻功效果] == inner::纯阳) price = std::floor(price * worn.number(F::效果等级) / 100);
  return price;
}

void Battle::heros_turn() {
  Place& self = hero_place();
  Action action{.from = 1, .art = self.art, .plain = self.suffers(混乱)};
  if (action.plain || self.art == art::随手一击) {
    strike_plainly(self, action);
    perform(action, std::max(1.0, heros_price(art::随手一击, 10)));
  } else {
    const double price = heros_price(self.art, get_magic(self.art));
    if (self.art.record().number(F::范围) < 2) {
      help(self, action, price);
    } else {
      heros_attack(action);
      perform(action, std::max(1.0, price));
    }
  }
  everybody_ = false;
}

// ---- What he learns by it

static void practise(Art art) {
  constexpr int skills[] = {弹指, 拳掌, 御剑, 耍刀, 舞棍, 暗器};
  const Rec record = art.record();
  const ArtKind kind = kind_of(record);
  if (kind >= ArtKind::内功 || art == art::木人拳 || art == art::随手一击 || art == art::野球拳) return;
  逻辑读取_武功等级(art.index());
  const int before = get_magic(art);
  const double insight = std::floor(hero.number(悟性) / 20);
  bool gifted = false;
  for (int slot = 被动一; slot <= 门派被动; ++slot) gifted |= hero[slot] == trait::奇才;
  const double gain = 5 + insight * (gifted ? 2 : 1);
  const int scholar = 通用_取得套装({}, 学士);
  add_magicexp(art, scholar == 3 ? gain * 2 : scholar == 2 ? gain + 5 : gain);
  逻辑读取_武功等级(art.index());
  if (get_magic(art) <= before) return;
  notice1("【" + full_name() + "】" + record[F::名称].text() + "升到" + std::to_string(get_magic(art)) + "级");
  add_point(skills[int(kind)], random(1, 4));
}

// ---- Whom he hits

// Who has fallen meanwhile is no target any more, and neither is an empty row or column.
Battle::Aim Battle::corrected(Aim aim) const {
  const auto anybody = [&](std::initializer_list<int> line) {
    return std::ranges::any_of(line, [&](int number) { return at(number).fights(); });
  };
  if (aim.place < first_enemy || !at(aim.place).fights()) aim.place = weakest(first_enemy, places);
  if (!(aim.row == 1 ? anybody({6, 9, 10}) : anybody({7, 8, 11}))) aim.row = 3 - aim.row;
  const auto column = [&](int c) { return c == 1 ? anybody({7, 9}) : c == 2 ? anybody({6, 11}) : anybody({8, 10}); };
  for (int tried = 0; tried < 2 && !column(aim.column); ++tried) aim.column = aim.column % 3 + 1;
  return aim;
}

Battle::Reach Battle::heros_reach(Art art) const {
  const Place& self = at(1);
  const ArtKind kind = kind_of(art.record());
  const bool unrivalled = (kind == ArtKind::剑法 && self.has(trait::剑神)) ||
                          ((self.wears(effect::武神印) || self.has(trait::武神)) && 通用_取得剑神属性() == int(kind));
  const int range = everybody_ || unrivalled ? 5 : art.record()[F::范围].whole();
  const Aim aim = corrected(aim_);
  constexpr int rows[] = {6, 7}, columns[] = {7, 6, 8};  // somebody of each
  return {range == 3 ? rows[aim.row - 1] : range == 4 ? columns[aim.column - 1] : aim.place, range};
}

bool Battle::will_meet(int place) const {
  const bool gathers = at(1).gauge > ready && at(1).gauge < strikes;
  const Art art = order_ ? order_->art : gathers ? at(1).art : Art{};
  const bool at_enemies = art.code > 0 && art != art::随手一击 && art.record().number(F::范围) >= 2;
  return at_enemies ? is_met(heros_reach(art), place) : place == picked();
}

void Battle::heros_attack(Action& action) {
  const Art art = at(1).art;
  const Rec thrown = rec(hero[所用暗器]);
  practise(art);
  hit_enemies(at(1), heros_reach(art), art, action);
  // The last one flies before it is missed.
  if (kind_of(art.record()) != ArtKind::暗器 || !thrown) return;
  add_item(Item::of(thrown), -1);
  if (get_item(Item::of(thrown)) == 0) hero.set(所用暗器, Value());
}
