#include "engine/sound.h"

#include <benchmark/benchmark.h>

#include "music/orchestra.h"
#include "music/tunes.h"

// A change of tune, its first frame included: it must fit into a frame of the game.
static void change_of_tune(benchmark::State& state) {
  const auto orchestra = Orchestra::with(sound_font());
  if (!orchestra) return state.SkipWithError("there is no sound font");
  Samples frame(44100 / 60 * 2);
  for (int n = 0; auto _ : state) {
    orchestra->play(battles[std::size_t(n++) % battles.size()]);
    orchestra->fill(frame.data(), int(frame.size() / 2));
  }
}
BENCHMARK(change_of_tune)->Unit(benchmark::kMillisecond);
