#include "game/saves/globalsave.h"

#include <fstream>

#include "game/saves/snapshot.h"
#include "tests/world.h"

namespace fs = std::filesystem;

// What the file says comes over the defaults. One that can't be used is set aside, not written over.
TEST(GlobalSave, KeepsWhatAllSlotsShare) {
  const fs::path file = slot_file(0).parent_path().parent_path() / "globalsave.json";
  fs::create_directories(file.parent_path());
  const auto found = [&](const char* text) {
    std::ofstream(file) << text;
    return InitSaveInfo();
  };

  EXPECT_TRUE(found(R"({"version": 1, "global": {"金元宝": 7}})"));
  EXPECT_EQ(GetGlobalValue("金元宝"), 7);
  EXPECT_EQ(GetGlobalValue("自创武学数上限"), 20);
  for (const int slot : {0, 2, 5}) SetGlobalSaveInfo(272367617, slot, "名", "三年");
  SaveGlobalInfo();
  ClearGlobalSave();
  EXPECT_TRUE(InitSaveInfo());
  EXPECT_EQ(GetGlobalValue("金元宝"), 7);
  EXPECT_EQ(GetGlobalValue("存档信息").shown(), R"([["272367617", [[], [["名", "三年"]], [], []]]])");

  for (const char* unusable :
       {"", "{\"vers", "[]", R"({"version": 2, "global": {"金元宝": 9}})", R"({"version": 1})"}) {
    EXPECT_FALSE(found(unusable)) << unusable;
    EXPECT_EQ(GetGlobalValue("金元宝"), 200);
    EXPECT_EQ(read_file(file.string() + ".old"), unusable);
    EXPECT_FALSE(fs::exists(file));
  }
}
