// Luck with equipment: what is drawn, and how good it is.
#include <algorithm>
#include <cmath>

#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/pools/pools.h"
#include "names/fields.h"
#include "runtime/random.h"

constexpr int scholar = 2, talent = 16;

// ---- Quality

struct Quality {
  const char* word;  // three characters, put before the model's name
  int from;          // of a roll from 1 to 10,000
  double low, high;  // of the model's values
};
constexpr Quality qualities[] = {{"普通的", 0, 0.5, 0.7},
                                 {"華麗的", 5891, 0.7, 0.9},
                                 {"璀璨的", 8891, 0.9, 1.1},
                                 {"五彩的", 9891, 1.1, 1.3},
                                 {"傳家的", 9991, 1.3, 1.5}};

static int roll(bool from_pools, int raised) {
  const int drawn = from_pools ? 通用_取大随机() : random(1, 10000);
  return raised == 1 ? random(9000, 10000) : raised == 2 ? random(9500, 10000) : drawn;
}
static int hunters_luck() { return 通用_取得套装({}, scholar) >= 2 ? 50 * (通用_取得套装({}, scholar) - 1) : 0; }

static int quality_of(int roll) {
  int quality = 1;
  for (int q = 2; q <= 5; ++q)
    if (roll >= qualities[q - 1].from) quality = q;
  return quality;
}

// The model by which a piece is named; an earlier word of quality before it doesn't count.
static Rec model_named(const std::string& name) {
  for (std::uint32_t i = 1; i <= 40; ++i)
    if (const Rec model{0x10180000 + i}; model[F::名称] == name) return model;
  return {};
}
static Rec model_of_piece(Rec piece) {
  const std::string& name = piece[F::名称].text();
  const Rec whole = model_named(name);
  constexpr std::size_t word = 9;  // three characters
  return whole || name.size() <= word ? whole : model_named(name.substr(word));
}

constexpr Field stats[] = {F::生命, F::内力, F::拆招, F::搏击, F::闪躲, F::内功, F::轻身, F::减伤, F::左右, F::斗转};

static void roll_stat(Rec piece, Rec model, Field stat, int quality, int bonus) {
  const auto& [word, from, low, high] = qualities[quality - 1];
  const double now = piece.number(stat), usual = model[stat].number_or(0);
  if (now == 0) return;
  double value = now;
  const auto between = [](double a, double b) { return random(int(std::min(a, b)), int(std::max(a, b))); };
  if (quality == 1 ? usual > 0 : now > 0)
    value = between(std::floor(usual * low + 0.5), bonus + std::floor(usual * high + 0.5));
  else if (now < 0) value = between(std::floor(usual * high - 0.5), bonus + std::floor(usual * low - 0.5));
  piece.set(stat, std::min(value, 100.0));
}

// The best pieces carry an effect; three of a head's effects are plain strength.
static void roll_effect(Rec piece, bool from_pools, bool treasure, int bonus) {
  constexpr int kinds[] = {6, 8, 4};
  const int treasures = 通用_取宝物随机(), drawn = treasure ? 通用_取随机() : treasures;
  const int type = piece[F::类型].whole();
  if (type >= seal) return;
  const int k = from_pools ? share(kinds[type - 1], drawn) : random(1, kinds[type - 1]);
  piece.set(F::特效, type * 100 + k);
  if (type != 1 || k > 3) return;
  const double size = k == 3 ? 2500 : 5000;
  const auto strength = [&] {
    const double more = from_pools ? std::floor(size * drawn / 100) : random(0, int(size));
    return std::min(20000.0, size + more + size / 10 * bonus);
  };
  if (k != 2) piece.set(F::生命, strength());
  if (k != 1) piece.set(F::内力, strength());
}

const Command<void(Rec, int, int, int, int), 1> 功能_物品转换("功能_物品转换", [](Rec piece, int from_pools, int raised,
                                                                                  int growing, int treasure) {
  const bool pools = from_pools == 1, of_set = piece.number(F::套装) > 0;
  int luck = roll(pools, raised) + hunters_luck();
  if (通用_取得人物特效({}, talent)) luck += get_school() == Sect::桃花岛 || misc[F::奇才] == 1 ? 100 : 50;
  const bool grows = growing > 0 && cycle() > 2 && piece[F::品质转换].number_or(0) < 1;
  const int bonus = grows ? cycle() - 2 : 0;
  if (grows) piece.set(F::品质转换, 1);
  const int quality = treasure == 1 ? 5 : of_set ? 4 : quality_of(luck);
  if (of_set) piece.set(F::装备类型, 4);
  piece.set(F::品质, quality);

  const Rec model = model_of_piece(piece);
  if (model) piece.set(F::名称, (of_set ? "" : qualities[quality - 1].word) + model[F::名称].text());
  piece.set(F::转换次数, piece[F::转换次数].number_or(0) + 1);
  if (model)
    for (Field stat : stats) roll_stat(piece, model, stat, quality, bonus);
  if (quality == 5 && piece.number(F::级别) >= 5) roll_effect(piece, pools, treasure == 1, bonus);
});

// ---- What is drawn

static int level_of(int roll) {
  constexpr int from[] = {5391, 8391, 9391, 9891, 9991};
  return 1 + int(std::count_if(std::begin(from), std::end(from), [&](int f) { return roll >= f; }));
}

// Models by kind and level: one, or two of which the upper half of the draw gets the first.
constexpr struct {
  int upper, lower;
} drawn_models[3][5] = {{{6, 1}, {7, 3}, {8, 2}, {4, 4}, {5, 5}},
                        {{30, 30}, {31, 31}, {32, 32}, {34, 34}, {33, 33}},
                        {{16, 16}, {17, 17}, {18, 20}, {19, 19}, {21, 22}}};
constexpr int set_models[3][6] = {{10, 11, 12, 13, 14, 15}, {36, 38, 39, 37, 40, 35}, {25, 24, 26, 29, 27, 28}};

static int model_drawn(int kind, int level, int drawn) {
  constexpr int before[] = {8, 34, 22}, count[] = {7, 6, 7};
  if (level == 6) return before[kind - 1] + std::max(1, count[kind - 1] * drawn / 100);
  const auto& choice = drawn_models[kind - 1][level - 1];
  return drawn > 50 ? choice.upper : choice.lower;
}

const Command<void(int, int, int, int, int, int, int), 2> 通用_抽礼物(
    "通用_抽礼物", [](int kind, int from_pools, int raised, int quality, int growing, int treasure, int set) {
      if (kind < 1) throw std::runtime_error("no piece is of kind " + std::to_string(kind));
      if (!room_for(1)) return notice1("送来的这件没处放，只好舍了");
      const bool pools = from_pools == 1;
      int luck = roll(pools, raised) + hunters_luck();
      if (hero[门派被动] == talent || misc[F::奇才] == 1) luck += 50;
      const int drawn = pools ? 通用_取宝物随机() : random(1, 100);
      if (kind > 3) {
        const int treasures = pools ? 通用_取宝物随机() : 0;
        kind = pools ? share(3, treasure == 1 ? 通用_取随机() : treasures) : random(1, 3);
      }
      int model = model_drawn(kind, treasure == 1 ? 5 : level_of(luck), drawn);
      if (treasure == 2 && set >= 1 && set <= 6) model = set_models[kind - 1][set - 1];
      produce_equip(Rec{0x10180000u + std::uint32_t(model)}, 1, from_pools, quality, growing, treasure);
    });

const Command<void()> 通用_发放礼包("通用_发放礼包", [] {
  const Value& pack = misc[F::新年礼包];
  if (!pack.has() || (pack == 1 && hero.number(等级) < 50))
    return notice1("礼包需入[03]聚贤庄[01]且等级超过[03]50级[01]才能领取！");
  if (pack == 0) return notice1("你已经领取过该礼包，请关注后续活动！");
  if (pack != 1 || !room_for(3)) return;
  misc.set(F::新年礼包, 0);
  const int set = share(6, 通用_取随机());
  for (int kind = 1; kind <= 3; ++kind) 通用_抽礼物(kind, 1, 0, 0, 0, 2, set);
  notice1("一套三件，在[03]百宝箱[01]里");
});
