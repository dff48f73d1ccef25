#include "game/battle/battle.h"

#include <benchmark/benchmark.h>

#include <chrono>

#include "engine/files.h"
#include "game/hero/hero.h"
#include "game/people/people.h"
#include "runtime/tables.h"

// Six of a kind against a hero of middle years.
static void battle_headless(benchmark::State& state) {
  load_tables(data_folder() / "tables");
  hero.set(等级, 40);
  for (int skill = 力道; skill <= 烹饪; ++skill) hero.set(skill, 60);
  hero.set(基础生命, 30000);
  misc.set(F::自动战斗, 1);
  指令_存储属性();
  battle_record.set(F::模式, 1);
  constexpr Field enemies[] = {F::enemy1, F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6};
  for (int i = 0; i < 6; ++i) battle_record.set(enemies[i], 254 + i);
  for (Field companion : {F::team2, F::team3, F::team4, F::team5}) battle_record.set(companion, 0);
  double played = 0;
  const auto began = std::chrono::steady_clock::now();
  for (auto _ : state) {
    hero.set(生命值, hero.number(生命上限));
    for (int who = 254; who < 260; ++who) Person{who}.record().set(F::生命, Person{who}.record()[person::生命上限]);
    Battle battle;
    battle.play();
    played += battle.clock();
  }
  const double took = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count();
  state.SetLabel(std::to_string(int(played / double(state.iterations()) / 1000)) + " s of battle, " +
                 std::to_string(int(played / took)) + " times as fast as played");
}
BENCHMARK(battle_headless)->Unit(benchmark::kMicrosecond);
