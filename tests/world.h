#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <numeric>

#include "engine/files.h"
#include "runtime/tables.h"

// So that a failure shows what the value is.
inline void PrintTo(const Value& value, std::ostream* out) { *out << value.shown(); }

// A folder of this test's own, gone when it ends.
struct Scratch {
  std::string name = testing::TempDir() + "moshang-XXXXXX";
  const std::filesystem::path folder = ::mkdtemp(name.data());
  ~Scratch() { std::filesystem::remove_all(folder); }
};

// The real tables, as the game has them after its start.
inline void load_world() {
  const auto complaints = load_tables(data_folder() / "tables");
  ASSERT_TRUE(complaints.empty()) << std::accumulate(
      complaints.begin(), complaints.end(), std::string(),
      [](std::string all, const std::string& c) { return all + c + '\n'; });
}

class WorldTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { load_world(); }
  void SetUp() override { reset_records(); }
};
