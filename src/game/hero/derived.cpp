// What the hero comes to with everything he wears, has learnt and opened.
#include <algorithm>
#include <array>
#include <cmath>

#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "names/fields.h"
#include "runtime/fields.h"

// For each skill, and for life and inner strength.
struct Bonus {
  std::array<double, 烹饪 - 拳掌 + 1> skills{};
  double life = 0, strength = 0;
  double& of(int skill) { return skills[std::size_t(skill - 拳掌)]; }
};

// An art that promises more life or strength than `most` is cut down to it for good.
static void add_art(Bonus& bonus, Rec record, double most = 1e300) {
  if (!record) return;
  constexpr Field raises[] = {F::拳掌加, F::弹指加, F::御剑加, F::耍刀加, F::舞棍加,
                              F::内功加, F::拆招加, F::搏击加, F::闪躲加, F::轻身加};
  const Fields art(record);
  for (Field raise : {F::生命加, F::内力加})
    if (art.number(raise) > most) art.set(raise, most);
  const double depth = art[F::修为等级].number_or(0);
  bonus.life += art.number(F::生命加) * depth;
  bonus.strength += art.number(F::内力加) * depth;
  for (std::size_t i = 0; i < std::size(raises); ++i) bonus.skills[i] += art.number(raises[i]) * depth;
}

static void add_meridians(Bonus& bonus) {
  double points = 0, open = 0;
  for (const Rec record : table("o_jm")) {
    const Fields meridian(record);
    points += meridian.number(F::打通数量);
    if (meridian[F::是否打通]) open += meridian.number(F::内力加);
  }
  bonus.life += 10 * points;
  bonus.strength += 10 * points + open;
}

static void add_equipment(Bonus& bonus, const Fields& self) {
  constexpr std::pair<Field, int> raises[] = {
      {F::内功, 内功}, {F::拆招, 拆招}, {F::搏击, 搏击}, {F::闪躲, 闪躲}, {F::轻身, 轻身}};
  const double level = self.number(等级);
  std::array<int, 7> worn_of_set{};
  for (Field slot : worn_slots) {
    const Rec worn = rec(self[slot]);
    if (!worn) continue;
    const Fields piece(worn);
    for (const auto& [field, skill] : raises) bonus.of(skill) += piece.number(field);
    bonus.life += std::floor(piece.number(F::生命) * level / 100);
    bonus.strength += std::floor(piece.number(F::内力) * level / 100);
    if (slot != F::印记) ++worn_of_set.at(std::size_t(piece.number(F::套装)));
  }
  const auto set = std::find_if(worn_of_set.begin() + 1, worn_of_set.end(), [](int worn) { return worn >= 2; });
  if (set == worn_of_set.end()) return;
  const double whole = std::floor(2500.0 * (*set - 1) * level / 100);
  bonus.life += whole;
  bonus.strength += whole;
}

static double inner_cap(int hardness) {
  return hardness >= 3 ? 300 : hardness == 2 ? 250 : hardness == 1 ? 200 : 200 + 2 * (cycle() - 1);
}
static double lightness_cap(int hardness) {
  return hardness >= 1 && hardness <= 4 ? skill_cap(hardness) : inner_cap(hardness);
}

const Command<void()> 指令_存储属性("指令_存储属性", [] {
  constexpr double most = 99999;
  const Fields self(hero);
  Bonus bonus;
  add_art(bonus, rec(self[所用轻功]));
  add_art(bonus, rec(self[所用内功]), 9999);
  bonus.of(搏击) += std::floor(self.number(力道) / 5);
  const double nimble = std::floor(self.number(灵敏) / 5);
  for (int skill : {闪躲, 轻身}) bonus.of(skill) += nimble;
  add_meridians(bonus);
  add_equipment(bonus, self);

  const int hardness = difficulty();
  for (int i = 力道; i <= 烹饪; ++i) {
    double value = self.number(i);
    if (value < 0) self.set(i, value = 1);
    if (i >= 拳掌) self.set(in_effect(i), value + bonus.of(i));
  }
  self.set(in_effect(内功), std::min(self.number(in_effect(内功)), inner_cap(hardness)));
  self.set(in_effect(轻身), std::min(self.number(in_effect(轻身)), lightness_cap(hardness)));
  self.set(怒气上限, 100);
  const double strength = std::min(most, self.number(基础内力) + bonus.strength);
  const double life = std::min(most, self.number(基础生命) + bonus.life + 70 * self.number(根骨));
  self.set(生命上限, life);
  self.set(生命值, std::min(self.number(生命值), life));
  self.set(内力值, std::min(self.number(内力值), strength));
  self.set(内力上限, strength > 0 ? strength : 1);
});
