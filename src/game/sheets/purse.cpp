#include "engine/node.h"
#include "engine/numbers.h"
#include "game/hero/hero.h"

// What the hero has to spend, wherever he spends it.
class Purse : public Component {
  void start() override { update(); }
  void update() override { node().say(number_text(get_money())); }
};
const ComponentType<Purse> c_purse{"c_purse"};
