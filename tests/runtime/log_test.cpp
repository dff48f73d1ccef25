#include "runtime/log.h"

#include <fstream>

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
}
