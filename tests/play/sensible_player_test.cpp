// A whole first life in real battles, and the way into the next. MOSHANG_SEED lives another one.
#include "tools/player/sensible_player.h"

#include <algorithm>

#include "engine/files.h"
#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "names/fields.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tests/world.h"

namespace {

// What lives on after him.
int fame() {
  const List tasks = 任务达人[F::进度列表].list();
  return int(std::ranges::count_if(tasks, [](const Value& task) { return task.entry()[F::完成] == 1; }));
}

class SensibleLife : public testing::TestWithParam<const char*> {};

TEST_P(SensibleLife, IsClearedAndLeadsToTheNext) {
  constexpr double most = 20;  // hours
  const char* seed = std::getenv("MOSHANG_SEED");
  std::filesystem::remove_all(writable_folder() / "save");  // nobody has lived here
  show_error = on_fault = [](const std::string& what) { ADD_FAILURE() << what; };
  {
    SensiblePlayer player({.seed = seed ? unsigned(std::atoi(seed)) : 3, .sect = GetParam()});
    const SensiblePlayer::Life life = player.live(most);
    EXPECT_TRUE(life.cleared);
    EXPECT_GT(life.summits_lost, 0);  // the way up is no stroll
    for (const auto& [year, notices] : life.notices)
      EXPECT_GE(2 * notices.finished, notices.taken) << "in year " << year;
    const int known = fame();
    player.begin_the_next();
    EXPECT_EQ(cycle(), 2);
    EXPECT_EQ(hero[等级], 1);
    EXPECT_GE(fame(), known);
    EXPECT_GT(known, 0);
  }
  show_error = on_fault = {};
}

// Whoever asks him first, and two others.
INSTANTIATE_TEST_SUITE_P(, SensibleLife, testing::Values("", "全真", "少林"));

}  // namespace
