#include "game/equipment/equipment.h"
#include "game/hero/attributes.h"
#include "game/saves/saves.h"
#include "tests/world.h"

namespace {

// What is worn always does; from the second life on, all seals and a few other pieces, one of each kind.
TEST_F(WorldTest, EquipmentPassesIntoTheNextLife) {
  constexpr Rec helmet{0x1018000c}, sword_seal{0x10180029}, snow_seal{0x1018002a},
      hats[] = {{0x10180001}, {0x10180002}, {0x10180003}};
  hero.set(F::头戴, helmet);
  for (const auto& [piece, count] :
       {std::pair{hats[0], 3}, {sword_seal, 2}, {hats[1], 1}, {helmet, 1}, {hats[2], 1}, {snow_seal, 1}})
    add_equip(piece, count);
  struct Case {
    int cycle, worn_only;
    List passes;
  };
  for (const Case& c : {Case{1, 0, {helmet}}, Case{2, 0, {helmet, sword_seal, snow_seal, hats[0]}},
                        Case{4, 0, {helmet, sword_seal, snow_seal, hats[0], hats[1], helmet}}, Case{4, 1, {helmet}}}) {
    hero.set(周目, c.cycle);
    EXPECT_EQ(通用_记录继承装备(c.worn_only), c.passes) << c.cycle << " " << c.worn_only;
  }
}

}  // namespace
