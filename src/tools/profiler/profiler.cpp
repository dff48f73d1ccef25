// Where the time goes. `profiler_onStart` counts the calls of every command and the processor time between call and
// return, `profiler_onStop` writes them into profile.csv, the dearest first. In the mode "trace" each call is a line in
// the console instead.
#include <algorithm>
#include <cstdio>
#include <ctime>
#include <iostream>
#include <map>
#include <nlohmann/json.hpp>
#include <unordered_map>

#include "runtime/command.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/tool.h"

static double processor_seconds() { return double(std::clock()) / CLOCKS_PER_SEC; }

struct Report {
  int callcount = 0;
  double totaltime = 0;
};

static struct Profiler final : Onlooker {
  std::map<const AnyCommand*, Report> reports;  // they outlast a stop
  struct Open {
    Report* report;
    double since;
  };
  std::unordered_map<const Frame*, Open> open;
  // A program that sleeps costs nothing, so each has a clock of its own.
  std::unordered_map<int, double> worked;
  double switched = 0;
  double started = 0, measured = 0;

  double program_clock() { return worked[program_number()] + processor_seconds() - switched; }
  void leave_program() {
    worked[program_number()] = program_clock();
    switched = processor_seconds();
  }

  void called(const Frame& frame) override {
    Report& report = reports[&frame.command];
    ++report.callcount;
    for (const Frame* by = frame.caller; by; by = by->caller)
      if (&by->command == &frame.command) return;  // its outermost call is counted
    open[&frame] = {&report, program_clock()};
  }
  void returned(const Frame& frame, bool) override {
    const auto at = open.find(&frame);
    if (at == open.end()) return;
    at->second.report->totaltime += program_clock() - at->second.since;
    open.erase(at);
  }

  void start() {
    open.clear();
    worked.clear();
    started = switched = processor_seconds();
    on_switch = [this](std::string_view) { leave_program(); };
  }
  void stop() {
    on_switch = {};
    measured += processor_seconds() - started;
  }
} profiler;

static struct Tracer final : Onlooker {
  void called(const Frame& frame) override {
    std::cout << frame.command.name() << ',' << frame.at.file << ',' << frame.at.line << std::endl;
  }
  void returned(const Frame&, bool) override {}
} tracer;

static void write_reports() {
  std::vector<std::pair<const AnyCommand*, Report>> all(profiler.reports.begin(), profiler.reports.end());
  std::ranges::stable_sort(all, std::greater(), [](const auto& one) { return one.second.totaltime; });
  std::FILE* file = std::fopen("profile.csv", "w");
  if (!file) return log_row(Level::error, "profile.csv can't be written here");
  std::fputs("Percent,TotalTime,AverageTime,CallCount,Function,Source,Line\n", file);
  for (const auto& [command, report] : all) {
    const Place defined = command->defined();
    const double percent = profiler.measured > 0 ? report.totaltime / profiler.measured * 100 : 0;
    std::fprintf(file, "%6.2f,%0.3f,%0.3f,%d,%s,%s,%d\n", percent, report.totaltime,
                 report.totaltime / report.callcount, report.callcount, command->name().c_str(), defined.file,
                 defined.line);
  }
  if (std::fclose(file) != 0) log_row(Level::error, "profile.csv isn't whole");
}

static void watch_with(Onlooker& one) {
  std::erase(onlookers, &one);
  onlookers.push_back(&one);
}

static const Command<void(std::string), 0> profiler_onStart("profiler_onStart", [](std::string mode) {
  if (mode == "trace") return watch_with(tracer);
  profiler.start();
  watch_with(profiler);
});
static const Command<void(std::string), 0> profiler_onStop("profiler_onStop", [](std::string mode) {
  if (mode == "trace") return void(std::erase(onlookers, &tracer));
  if (std::erase(onlookers, &profiler) == 0) return;
  profiler.stop();
  write_reports();
});

static const Tool profile{
    "profiler", [](const nlohmann::json& mode) { profiler_onStart(mode.is_string() ? mode.get<std::string>() : ""); }};
