// What the hero has, knows and is, in his tenth life: each screen is open within 50 ms, the first time within 100.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <map>

#include "engine/clock.h"
#include "game/game.h"
#include "game/hero/hero.h"
#include "runtime/screens.h"
#include "tests/rich_game.h"

static Game& tenth_life() {
  static std::string folder = std::filesystem::temp_directory_path() / "moshang-XXXXXX";
  static Game* game = [] {
    ::setenv("MOSHANG_DATA", ::mkdtemp(folder.data()), 1);
    std::atexit([] { std::filesystem::remove_all(folder); });
    auto* started = new Game();
    call("goto_map", {3});
    live_ten_lives();
    hero.set(商店, 6);
    return started;
  }();
  return *game;
}

static void step(Game& game) {
  game_clock.step();
  game.step();
  game.draw(2);
}

static void open(benchmark::State& state, const std::string& name) {
  Game& game = tenth_life();
  step(game);
  const auto began = std::chrono::steady_clock::now();
  addUI(name);
  step(game);
  const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - began;
  static std::map<std::string, double> first;  // a benchmark is run more than once
  state.counters["first"] = first.emplace(name, took.count()).first->second;
  for (auto _ : state) {
    removeUI(name);
    addUI(name);
    step(game);
  }
  removeUI(name);
}
static void lies_open(benchmark::State& state, const std::string& name) {
  Game& game = tenth_life();
  addUI(name);
  for (auto _ : state) step(game);
  removeUI(name);
}

#define SCREEN(name, layout)                                            \
  BENCHMARK_CAPTURE(open, name, layout)->Unit(benchmark::kMillisecond); \
  BENCHMARK_CAPTURE(lies_open, name, layout)->Unit(benchmark::kMillisecond)
SCREEN(bag, "v_item");
SCREEN(chest, "v_equip");
SCREEN(arts, "v_skill");
SCREEN(party, "v_teammate");
SCREEN(nature, "v_nature");
SCREEN(shop, "v_shop");
SCREEN(mystery_store, "v_mystery_store");
SCREEN(achievements, "v_achieve");
SCREEN(books, "v_heaven_book");
