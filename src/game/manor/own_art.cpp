// The art that somebody makes of all that he has learnt. The less he understands of it, the stronger it grows.
#include <cmath>

#include "game/hero/hero.h"
#include "game/manor/manor.h"
#include "game/notices/notices.h"
#include "names/arts.h"
#include "names/fields.h"

static void shape(Rec art) {
  constexpr double clever = 50, most = 9999;
  const bool understands = hero.number(悟性) > clever;
  const auto part_of = [](int attribute, double parts) { return std::floor(hero.number(attribute) / parts); };
  const double of_life = understands ? 25 : 20, of_skill = understands ? 50 : 25;
  misc.set(F::自创条件, understands ? 1 : 2);
  art.set(F::生命加, std::min(most, part_of(生命上限, of_life)));
  art.set(F::内力加, std::min(most, part_of(内力上限, of_life)));
  art.set(F::内功加, understands ? 4 : 5);
  art.set(F::拆招加, part_of(拆招, of_skill));
  art.set(F::搏击加, part_of(搏击, of_skill) + 1);
  art.set(F::闪躲加, part_of(闪躲, of_skill));
  art.set(F::轻身加, understands ? 3 : 4);
  double learnt = 0;
  for (const int skill : {拳掌, 弹指, 御剑, 耍刀, 舞棍, 暗器}) learnt += hero.number(skill);
  art.set(F::伤害倍数, 3 * learnt);
}

const Command<void()> 自创武功("自创武功", [] {
  const Rec art = art::绝世武功.record();
  shape(art);
  misc.set(F::自创武功, 1);
  input();
  misc.set(F::自创武功, 0);
  // Without a name it would be an empty line among his arts.
  if (const std::string name = misc[F::自创武功名字].text(); !name.empty()) art.set(F::名称, name);
});
