#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <numeric>

#include "engine/files.h"
#include "runtime/command.h"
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

// Answers in a command's place while it lives, and keeps what that was called with.
class Spied {
 public:
  explicit Spied(std::string command, Value answer = {}) : command_(std::move(command)) {
    watches.emplace_back(command_, Watch{.record = true, .answer = true, .calls = {}, .result = std::move(answer)});
  }
  ~Spied() {
    std::erase_if(watches, [&](const auto& watch) { return watch.first == command_; });
  }
  // The calls since it was last asked.
  std::vector<List> calls() const { return std::exchange(watch_on(command_)->calls, {}); }
  // Their first arguments as one text: "获得【金疮药】x2|失去铜钱30".
  std::string said() const {
    std::string all;
    for (const List& call : calls()) all += (all.empty() ? "" : "|") + call.at(0).text();
    return all;
  }

 private:
  std::string command_;
};

class WorldTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { load_world(); }
  void SetUp() override { reset_records(); }
};
