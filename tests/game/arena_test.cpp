// What the player sees of a battle.
#include "engine/stage.h"
#include "game/battle/battle.h"
#include "game/battle/screen.h"
#include "game/battle/stands.h"
#include "game/hero/hero.h"
#include "game/media/media.h"
#include "names/fields.h"
#include "tests/world.h"

namespace {

class Arenas : public WorldTest {};

TEST_F(Arenas, HaveRoomForElevenWithTheirNamesAndBars) {
  set_painter();  // names and numbers stand where the figures leave room
  battle_record.set(F::模式, 2);
  int who = 321;  // they have long names
  for (Field place :
       {F::team2, F::team3, F::team4, F::team5, F::enemy1, F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6}) {
    battle_record.set(place, ++who);
    Fighter{Person{who}}.add_life(1e9);
  }
  hero.set(生命值, hero.number(生命上限));
  Battle battle;
  show_battle(battle);
  stage.step();

  const Node& plates = stage.get("v_battle")->at("tab");
  const auto place_of = [&](int place) {
    const Node& plate = plates.at(name_of_place(place));
    const Node::Sides name = plate.at("名称").sides_on_stage();
    return place == 1 ? name : Node::Sides{name.left, name.right, plate.at("mp").sides_on_stage().bottom, name.top};
  };
  for (int one = 1; one <= places; ++one) {
    const Node::Sides a = place_of(one);
    EXPECT_GE(a.bottom, -view_height / 2) << name_of_place(one);
    for (int other = 1; other < one; ++other) {
      const Node::Sides b = place_of(other);
      EXPECT_FALSE(a.left < b.right && b.left < a.right && a.bottom < b.top && b.bottom < a.top)
          << name_of_place(one) << " lies on " << name_of_place(other);
    }
  }
  stage.remove("v_battle");
}

}  // namespace
