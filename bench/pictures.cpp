// What a screen waits for when nobody painted ahead: each place and each portrait once, in a window so many times as
// large as the view.
#include "engine/pictures.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

#include "art/people/people.h"
#include "art/places/places.h"
#include "engine/files.h"
#include "game/media/media.h"

// Others may be at work on this machine: only what the painter himself needs is counted.
static double milliseconds() {
  timespec now;
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &now);
  return double(now.tv_sec) * 1000 + double(now.tv_nsec) / 1e6;
}

template <class Row>
static void paint_each(benchmark::State& state, const std::vector<Row>& rows, Asked asked) {
  set_painter();
  double slowest = 0;
  int slowest_row = 0;
  std::size_t next = 0;
  for (auto _ : state) {
    Asked one = asked;
    one.id += std::uint32_t(rows[next].number);
    const double began = milliseconds();
    const auto paint = painter.paint(one);
    Picture paper(int(one.width * double(state.range(0))), int(one.height * double(state.range(0))));
    paint(paper);
    const double took = milliseconds() - began;
    if (took > slowest) slowest = took, slowest_row = rows[next].number;
    state.SetIterationTime(took / 1000);
    next = (next + 1) % rows.size();
  }
  state.counters["slowest"] = slowest;
  state.counters["row"] = slowest_row;
}

static void place(benchmark::State& state) {
  paint_each(state, atelier::places::read_places(data_folder() / "art/places.tsv"), {0x56050000, 853, 480});
}
static void portrait(benchmark::State& state) {
  paint_each(state, atelier::people::read_people(data_folder() / "art/people.tsv"), {0x56080000, 130, 130});
}
BENCHMARK(place)->Arg(1)->Arg(2)->Iterations(204)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK(portrait)->Arg(1)->Arg(2)->Iterations(422)->UseManualTime()->Unit(benchmark::kMillisecond);
