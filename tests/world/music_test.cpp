/*
 * Walks between maps and through a save and load, checking which tune plays.
 */
#include "engine/sound.h"
#include "game/game.h"
#include "game/saves/saves.h"
#include "runtime/program.h"
#include "tests/world.h"

namespace {

int tune_playing() { return int(playing_music() & 0xffff); }

TEST(MapMusic, GoesOnFromMapToMapAndComesBackWithALoad) {
  // Declared before the game, so the folder outlives it.
  const Scratch disk;
  ::setenv("MOSHANG_DATA", disk.folder.c_str(), 1);
  Game game;
  constexpr int world = 1, village = 2, manor = 4;
  const auto tune_on = [](int map) {
    call("goto_map", {map});
    return tune_playing();
  };
  EXPECT_EQ(tune_on(village), 22);
  EXPECT_EQ(tune_on(world), 22) << "it is one of those that are drawn for the road";
  EXPECT_EQ(tune_on(manor), 59);
  // 59 is no road tune, so one is drawn afresh and any from 22 to 24 passes.
  const int road = tune_on(world);
  EXPECT_TRUE(22 <= road && road <= 24) << road;

  tune_on(manor);
  ASSERT_TRUE(通用_存档(1));
  // Moves the tune off 59, so the check after loading can't pass on a leftover.
  tune_on(village);
  ASSERT_TRUE(通用_读档(1));
  EXPECT_EQ(tune_playing(), 59);
}

}  // namespace
