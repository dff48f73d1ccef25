#include "game/battle/rewards.h"

#include <cmath>

#include "game/battle/battle.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "game/people/people.h"

static double experience_of(const Battle& battle) {
  double sum = 0;
  for (int place = first_enemy; place <= places; ++place)
    if (battle.at(place).taken) sum += battle.at(place).record()[F::战后获得经验值].number_or(0);
  sum *= difficulty();
  const double level = hero.number(等级);
  if (cycle() == 1) return std::floor(sum / 2);
  return std::floor(level < 50 ? sum * level_cap() / 50 : sum * (level_cap() / level) / 2);
}

double share_experience(const Battle& battle) {
  double gained = experience_of(battle);
  std::vector<Person> learners;
  if (misc[F::经验开关].number_or(1) == 1)
    for (int place = first_companion; place < first_enemy; ++place)
      if (battle.at(place).fights() && !通用_是否满属性(battle.at(place).who)) learners.push_back(battle.at(place).who);
  gained = std::floor(gained / double(learners.size() + 1));
  for (Person learner : learners) add_exp(learner, gained);
  add_point(经验, gained);
  return gained;
}

void take_drops(const Battle& battle) {
  for (int place = first_enemy; place <= places; ++place) {
    const Battle::Place& enemy = battle.at(place);
    if (!enemy.taken || enemy.record()[F::拥有].number_or(0) <= 0) continue;
    const Rec thing = rec(enemy.record()[F::死亡掉落道具]);
    if (!thing) continue;
    add_item(Item::of(thing), 1);
    notice1("获得【" + thing[F::名称].text() + "】");
    enemy.record().set(F::拥有, 0);
  }
}
