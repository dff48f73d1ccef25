#include <benchmark/benchmark.h>

#include "runtime/program.h"

static const Command<double(int)> read_number("bench_read", [](int i) { return i + 1.0; });

static void call_by_name(benchmark::State& state) {
  double sum = 0;
  for (auto _ : state) sum += call("bench_read", {45}).number();
  benchmark::DoNotOptimize(sum);
}
BENCHMARK(call_by_name);

static void event_wake(benchmark::State& state) {
  std::vector<EventName> names;
  for (int i = 0; i < 100; ++i) names.emplace_back("e" + std::to_string(i));
  for (EventName name : names)
    run_program(name.text(), [name] {
      for (;;) wait1(name);
    });
  run_programs();
  int n = 0;
  for (auto _ : state) {
    trig_event(names[std::size_t(n % 100)], {n});
    if (++n % 100 == 0) run_programs();
  }
  clear_programs();
}
BENCHMARK(event_wake);
