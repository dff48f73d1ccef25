#pragma once
#include <string>

#include "game/arts/trait_numbers.h"
#include "game/codes.h"
#include "game/hero/attributes.h"

// The battle that runs or ran last: its ground, its mode, and who stands where.
inline constexpr Rec battle_record{0x10150001};

// Where fighters stand: the hero, four companions, six enemies in two rows of three.
//
//     9  6  10     the far row
//       7  11  8   the near row
inline constexpr int places = 11, first_companion = 2, first_enemy = 6;
constexpr bool is_enemy(int place) { return place >= first_enemy; }
// Nobody stands at an empty place; the hero's is always his.
Person person_at(int place);

// Somebody in a fight. The hero keeps his values under other names than everybody else; here they are one.
class Fighter {
 public:
  Person who;  // 0 is the hero

  bool is_hero() const { return who.number == 0; }
  Rec record() const { return is_hero() ? hero : who.record(); }
  std::string name() const;

  // Life and inner strength; what is added stays within what he can have.
  double life() const;
  double most_life() const;
  double strength() const;
  double most_strength() const;
  void add_life(double) const;
  void add_strength(double) const;

  // 中毒 and its like, for so many milliseconds of the battle's clock.
  bool suffers(int state) const { return record()[state].number_or(0) > 0; }
  void put(int state, double milliseconds) const;
  void cure(int state) const { record().set(state, 0); }
  void cure_all() const;  // their times too

  // A passive trait; the same from a piece that he wears; how many pieces of a set he wears, 0 to 3.
  bool has(int trait) const;
  bool wears(int effect) const;
  int pieces(int set) const;
};

// The effects of equipment that give the same as a trait or more.
namespace effect {
inline constexpr int 回春 = 104, 强体 = 105, 妙手 = 201, 破绽 = 202, 暴击 = 203, 强力 = 204, 万毒 = 205, 朱雀 = 206,
                     玄武 = 207, 通明 = 208, 激励 = 301, 强行 = 302, 急速 = 303;
inline constexpr int 激励印 = 407, 寒气印 = 408, 强行印 = 409, 暴击印 = 410, 武神印 = 412;
}  // namespace effect
// The sets of equipment.
inline constexpr int 游侠 = 1, 学士 = 2, 霸王 = 3, 修罗 = 4, 淑女 = 5, 传奇 = 6;

// What a hit leaves behind besides the wound (附加效果). A new one widens the field's range in o_skill, and has its
// word in arts/terms.cpp, a picture in art/blows/blows.cpp, its line among the `touches` of strikes/steps.cpp and a
// place in the order of each of the three kinds of strikes. A state of its own takes a number from 242 on in o_role and
// o_body, with its time 10 further on, and is shown by the battle's `show_suffering`.
namespace added {
inline constexpr int 中毒 = 1, 麻痹 = 2, 晕眩 = 3, 内伤 = 4, 受伤 = 5, 迟缓 = 6, 重伤 = 7, 致盲 = 8, 混乱 = 9,
                     斩杀 = 10, 剧毒 = 11, 绝杀 = 12, 通明 = 13, 九破 = 14, 强伤 = 15;
inline constexpr int 灭绝 = 100;  // no art's, but what some people do with any
}  // namespace added

// What an inner or light art does (内功轻功效果).
namespace inner {
inline constexpr int 加血 = 1, 杀内 = 2, 吸内上限 = 3, 减伤 = 4, 闪避 = 5, 复活 = 6, 强化 = 7, 免疫中毒 = 8, 回气 = 9,
                     回血 = 10, 回内 = 11, 吸内 = 12, 免疫封穴 = 14, 免疫内伤 = 15, 御风 = 16, 纯阳 = 17, 武穆 = 18,
                     回血清异常 = 19, 解毒 = 99;
}

// What the formation that the hero has readied gives (附加效果).
namespace formation {
inline constexpr int 真武七截阵 = 1, 金刚伏魔阵 = 2, 五岳剑阵 = 3, 天罡北斗阵 = 4, 玉女剑阵 = 5, 万灵血阵 = 7,
                     五行八卦阵 = 8, 打狗阵 = 9, 逍遥毒仙阵 = 10, 峨嵋诛仙阵 = 11;
}
bool is_readied(int formation);
// How many stand with the hero in that formation; 0 when he has readied another one.
int standing_in(int formation);

// Strikes, heals and poison are measured by how far the hero has come in this life, whoever deals them.
double by_level(double amount);
