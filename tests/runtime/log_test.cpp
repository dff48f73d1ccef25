#include "runtime/log.h"

#include <fstream>

#include "names/fields.h"
#include "tests/world.h"

static int first_row(const std::string& file) {
  std::ifstream in(writable_folder() / "log" / file);
  int row = -1;
  in >> row;
  return row;
}

// Its second file begins with row 50,000, and is gone when the next run begins.
TEST(Log, GoesOnInAnotherFile) {
  const Scratch scratch;
  ::setenv("MOSHANG_DATA", scratch.folder.c_str(), 1);
  open_log();
  for (int row = 0; row <= 50000; ++row) log_row(Level::info, "风平浪静");
  EXPECT_EQ(first_row("game1.csv"), 50000);
  open_log();
  EXPECT_EQ(first_row("game1.csv"), -1);
  log_row(Level::info, "又是一天");
  std::ifstream in(writable_folder() / "log/game.csv");
  std::string head, row;
  std::getline(in, head);
  std::getline(in, row);
  EXPECT_TRUE(row.starts_with("0,INFO,") && row.ends_with(",\"又是一天 \"")) << row;

  // A battle's rows have files of their own; errors stay here.
  load_world();
  misc.set(F::战斗信息, "全部");
  log_row(Level::info, "出招");
  call("openBattleLog", {0});
  log_row(Level::info, "接招");
  log_row(Level::error, "走火");
  misc.set(F::战斗信息, {});
  EXPECT_EQ(first_row("battle.log"), 0);
  EXPECT_EQ(first_row("battle.csv"), 1);
  std::getline(in, row);
  EXPECT_TRUE(row.starts_with("1,ERROR,")) << row;

  const auto written = [](const char* file) { return read_file(writable_folder() / "log" / file).value_or(""); };
  call("FileLog", {"脚印", "往东", "牛家村", 3});
  EXPECT_EQ(written("脚印.log"), "1往东      牛家村 3 \n");
  constexpr Rec sword{0x100b0001};
  sword.set(F::数量, 3);
  call("save_test", {"此刻"});
  call("show_table_log");
  call("logMsg", {List{"剑", 3}, "剑谱", "", "书房"});
  EXPECT_EQ(written("o_item.log"), "o_item 0x100b0001 木剑\n  数量 = 3\n");
  EXPECT_NE(written("此刻.log").find(written("o_item.log")), std::string::npos);
  EXPECT_EQ(written("书房/剑谱.log"), "[\"剑\", 3]\n");
  for (const char* outside : {"../此刻", "/tmp/此刻"}) EXPECT_THROW(call("save_test", {outside}), std::runtime_error);
  reset_records();
}
