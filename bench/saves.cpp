#include "game/saves/saves.h"

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>

#include "engine/files.h"
#include "game/game.h"
#include "game/saves/snapshot.h"
#include "runtime/program.h"
#include "runtime/tables.h"
#include "tests/rich_game.h"

static void startup(benchmark::State& state) {
  for (auto _ : state) load_tables(data_folder() / "tables");
}
BENCHMARK(startup)->Unit(benchmark::kMillisecond);

// A slot with everything that a save ever holds, in a folder that goes with the process.
struct RichSlot {
  std::string folder = std::filesystem::temp_directory_path() / "moshang-XXXXXX";
  std::unique_ptr<Game> game;
  RichSlot() {
    ::setenv("MOSHANG_DATA", ::mkdtemp(folder.data()), 1);
    game = std::make_unique<Game>();
    call("goto_map", {3});
    live_ten_lives();
    通用_存档(1);
  }
  ~RichSlot() {
    game.reset();
    std::filesystem::remove_all(folder);
  }
};

// What the screens do between two saves or loads belongs to neither.
static void rest(benchmark::State& state) {
  static const RichSlot slot;
  state.PauseTiming();
  slot.game->step();
  state.ResumeTiming();
}

static void save(benchmark::State& state) {
  for (auto _ : state) {
    rest(state);
    if (!通用_存档(1)) state.SkipWithError("can't save");
  }
  state.SetLabel(std::to_string(int(double(std::filesystem::file_size(slot_file(1))) / 1000)) + " KB");
}
BENCHMARK(save)->Unit(benchmark::kMillisecond);

static void load(benchmark::State& state) {
  for (auto _ : state) {
    rest(state);
    if (!通用_读档(1)) state.SkipWithError("can't load");
  }
}
BENCHMARK(load)->Unit(benchmark::kMillisecond);

// What a load can't do without.
static void parse(benchmark::State& state) {
  for (auto _ : state) {
    rest(state);
    benchmark::DoNotOptimize(read_snapshot(slot_file(1)));
  }
}
BENCHMARK(parse)->Unit(benchmark::kMillisecond);
