#include "runtime/log.h"

#include <array>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <mutex>

#include "engine/clock.h"
#include "engine/files.h"

constexpr int rows_a_file = 50000;
static std::ofstream out;
static int rows = 0;
static std::clock_t last_row = 0;
// Painters have something to tell too, in threads of their own.
static std::mutex one_by_one;
static std::function<void(Level, std::string_view)> told;

static std::filesystem::path log_file(int number) {
  return writable_folder() / "log" / (number == 0 ? "game.csv" : "game" + std::to_string(number) + ".csv");
}

void open_log() {
  const std::scoped_lock lock(one_by_one);
  std::error_code ignored;
  std::filesystem::create_directories(log_file(0).parent_path(), ignored);
  for (int k = 1; std::filesystem::remove(log_file(k), ignored); ++k) {}
  out = std::ofstream(log_file(0));
  out << "id,类型,日期,时间,距上一个log时间,信息\n" << std::flush;
  rows = 0;
  last_row = std::clock();
}

void log_row(Level level, std::string_view text) {
  const std::scoped_lock lock(one_by_one);
  constexpr std::array names{"INFO", "DEBUG", "ERROR"};
  if (level != Level::info) std::cerr << text << '\n';
  const std::time_t time = game_clock.seconds;
  std::array<char, 32> date;
  std::strftime(date.data(), date.size(), "%Y/%m/%d %H:%M:%S", std::localtime(&time));
  const std::clock_t now = std::clock();
  out << rows << ',' << names[std::size_t(level)] << ',' << date.data() << ',' << double(now) / CLOCKS_PER_SEC << ','
      << double(now - last_row) / CLOCKS_PER_SEC << ",\"" << text << " \"\n"
      << std::flush;
  last_row = now;
  if (told) told(level, text);
  if (++rows % rows_a_file == 0) out = std::ofstream(log_file(rows / rows_a_file));
}

void tell_of_rows(std::function<void(Level, std::string_view)> listener) {
  const std::scoped_lock lock(one_by_one);
  told = std::move(listener);
}

void log_fault(const std::string& what) {
  log_row(Level::error, what);
  if (on_fault) on_fault(what);
}
