#include "runtime/log.h"

#include <array>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <mutex>

#include "engine/clock.h"
#include "engine/files.h"
#include "names/fields.h"
#include "runtime/record.h"

constexpr int rows_a_file = 50000;
struct LogFile {
  std::ofstream out;
  int rows = 0;
};
static LogFile main_log, battle_log;
static std::clock_t last_row = 0;
// Painters have something to tell too, in threads of their own.
static std::mutex one_by_one;
static std::function<void(Level, std::string_view)> told;

static std::filesystem::path folder() { return writable_folder() / "log"; }
static std::filesystem::path log_file(int number) {
  return folder() / (number == 0 ? "game.csv" : "game" + std::to_string(number) + ".csv");
}

void open_log() {
  const std::scoped_lock lock(one_by_one);
  std::error_code ignored;
  std::filesystem::create_directories(folder(), ignored);
  for (int k = 1; std::filesystem::remove(log_file(k), ignored); ++k) {}
  main_log = {std::ofstream(log_file(0))};
  main_log.out << "id,类型,日期,时间,距上一个log时间,信息\n" << std::flush;
  battle_log = {};
  last_row = std::clock();
}

void open_battle_log(const std::string& name) {
  const std::scoped_lock lock(one_by_one);
  battle_log.out = std::ofstream(folder() / name);
}

std::string_view name_of(Level level) {
  constexpr std::array names{"INFO", "DEBUG", "ERROR"};
  return names[std::size_t(level)];
}

void log_row(Level level, std::string_view text) {
  const bool of_battle = level != Level::error && misc[F::战斗信息];  // painters only log errors
  if (of_battle && !battle_log.out.is_open()) open_battle_log("battle.log");
  const std::scoped_lock lock(one_by_one);
  auto& [out, rows] = of_battle ? battle_log : main_log;
  if (level != Level::info) std::cerr << text << '\n';
  const std::time_t time = game_clock.seconds;
  std::array<char, 32> date;
  std::strftime(date.data(), date.size(), "%Y/%m/%d %H:%M:%S", std::localtime(&time));
  const std::clock_t now = std::clock();
  out << rows << ',' << name_of(level) << ',' << date.data() << ',' << double(now) / CLOCKS_PER_SEC << ','
      << double(now - last_row) / CLOCKS_PER_SEC << ",\"" << text << " \"\n"
      << std::flush;
  last_row = now;
  if (told) told(level, text);
  if (++rows % rows_a_file == 0 && !of_battle) out = std::ofstream(log_file(rows / rows_a_file));
}

void tell_of_rows(std::function<void(Level, std::string_view)> listener) {
  const std::scoped_lock lock(one_by_one);
  told = std::move(listener);
}

void log_fault(const std::string& what) {
  log_row(Level::error, what);
  if (on_fault) on_fault(what);
}
