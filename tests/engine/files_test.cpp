#include "engine/files.h"

#include "tests/world.h"

// Two games would write over each other's saves.
TEST(WritableFolder, ServesOneGame) {
  const Scratch scratch;
  ::setenv("MOSHANG_DATA", scratch.folder.c_str(), 1);
  EXPECT_TRUE(claim_writable_folder());
  EXPECT_FALSE(claim_writable_folder());
}
