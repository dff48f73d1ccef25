#include <gtest/gtest.h>

#include <ctime>
#include <filesystem>
#include <fstream>

#include "engine/clock.h"
#include "runtime/program.h"

static void work(int milliseconds) {
  for (const std::clock_t end = std::clock() + milliseconds * CLOCKS_PER_SEC / 1000; std::clock() < end;) {}
}

// 30 ms of its own in two calls, one within the other, and a sleep while somebody else works.
static const Command<void(int)> diligent("test_diligent", [](int again) {
  work(10);
  if (again) call("test_diligent", {0});
  wait_time(50);
  work(again ? 10 : 0);
});

TEST(Profiler, CountsTheWorkOfACommandWithoutItsSleep) {
  const auto before = std::filesystem::current_path();
  std::filesystem::current_path(testing::TempDir());
  call("profiler_onStart");
  run_program("one", [] { diligent(1); });
  run_program("other", [] {
    for (int i = 0; i < 10; ++i) work(10), wait_time(10);
  });
  for (int i = 0; i < 10; ++i) game_clock.now += 16, run_programs();
  call("profiler_onStop");
  clear_programs();

  std::ifstream file("profile.csv");
  std::string line;
  std::getline(file, line);
  EXPECT_EQ(line, "Percent,TotalTime,AverageTime,CallCount,Function,Source,Line");
  std::getline(file, line);
  float percent = 0, total = 0, average = 0;
  int calls = 0;
  char name[100] = "";
  ASSERT_EQ(std::sscanf(line.c_str(), "%f,%f,%f,%d,%99[^,]", &percent, &total, &average, &calls, name), 5) << line;
  EXPECT_EQ(std::string(name), "test_diligent");
  EXPECT_EQ(calls, 2);
  EXPECT_NEAR(total, 0.030, 0.008);
  EXPECT_NEAR(average, total / 2, 0.002);
  std::filesystem::current_path(before);
}
