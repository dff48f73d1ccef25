#include "game/battle/guard.h"

#include <algorithm>

#include "game/battle/modes.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"

double guard_of_hero(bool pierced, double force) {
  const Rec breath = rec(hero[所用内功]), armour = rec(hero[内衣]);
  double points = breath && breath[F::内功轻功效果] == inner::减伤
                      ? breath.number(F::效果等级) * breath[F::修为等级].number_or(0) / 5
                      : 0;
  if (!pierced)
    points += hero.number(in_effect(拆招)) / 4 + hero.number(in_effect(内功)) / 6 * force + 通用_取得装备减伤效果({});
  return points + (armour ? armour.number(F::系数) - 100 : 0);
}

double warded_off(double points) {
  for (int from : {25, 50, 75}) points = softened(points, from);
  return std::min(points, 80.0);
}
