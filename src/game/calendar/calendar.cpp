#include "game/calendar/calendar.h"

#include <array>

#include "engine/clock.h"
#include "game/hero/hero.h"
#include "names/fields.h"

constexpr int quarters = 8, hours = 12, months = 12;
static int days_of(int month) { return month == 2 ? 28 : 30; }

const Command<int()> get_year("get_year", [] { return hero[年].whole(); });
const Command<int()> get_month("get_month", [] { return hero[月].whole(); });
const Command<int()> get_day("get_day", [] { return hero[日].whole(); });
const Command<int()> get_hour("get_hour", [] { return hero[时辰].whole(); });
const Command<int()> get_time("get_time", [] { return hero[刻].whole(); });

const Command<void()> count_time("count_time", [] {
  hero.set(总时间, ((get_year() * 12 + get_month()) * 30 + get_day()) * 96 + get_hour() * 8);
});

static void set_unit(int unit, int value, int most) {
  if (value < 1 || value > most) return;
  hero.set(unit, value);
  count_time();
}
constexpr int last_year = 9999;
const Command<void(int)> set_year("set_year", [](int y) { set_unit(年, y, last_year); });
const Command<void(int)> set_month("set_month", [](int m) { set_unit(月, m, months); });
const Command<void(int)> set_day("set_day", [](int d) { set_unit(日, d, 30); });
const Command<void(int)> set_hour("set_hour", [](int h) { set_unit(时辰, h, hours); });
const Command<void(int)> set_time("set_time", [](int q) { set_unit(刻, q, quarters); });
const Command<void(int, int, int, int, int)> set_alltime("set_alltime",
                                                         [](int year, int month, int day, int hour, int quarter) {
                                                           set_time(quarter);
                                                           set_hour(hour);
                                                           set_day(day);
                                                           set_month(month);
                                                           set_year(year);
                                                         });

// Adds to a unit; what it can't hold goes to the next one. The last quarter, hour and day are full ones.
static int forwards(int n) {
  if (n < 0) throw std::runtime_error("time doesn't run backwards");
  return n;
}
static void pass(int unit, int n, int length, const Command<void(int)>& next) {
  const int now = hero[unit].whole() + forwards(n);
  hero.set(unit, (now - 1) % length + 1);
  if (now > length) next((now - 1) / length);
}
const Command<void(int)> add_year("add_year", [](int n) { hero.add(年, forwards(n)); });
const Command<void(int)> add_month("add_month", [](int n) { pass(月, n, months, add_year); });
const Command<void(int)> add_day("add_day", [](int n) { pass(日, n, days_of(get_month()), add_month); });
const Command<void(int)> add_hour("add_hour", [](int n) {
  pass(时辰, n, hours, add_day);
  count_time();
});
const Command<void(int)> add_time("add_time", [](int n) {
  pass(刻, n, quarters, add_hour);
  count_time();
});

const Command<int()> count_day("count_day", [] {
  return get_year() * 358 + get_day() + get_month() * 30 - (get_month() > 2 ? 2 : 0);
});

static std::string day_word(int day) {
  constexpr std::array tens{"初", "十", "廿", "卅"};
  constexpr std::array ones{"十", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
  const bool round = day % 10 == 0;
  return std::string(tens[std::size_t(day == 10 ? 0 : day / 10)]) + ones[std::size_t(round ? 0 : day % 10)];
}

CalendarWords calendar_words() {
  constexpr std::array hour_names{"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
  return {to_chinese(get_year()), to_chinese(get_month()), day_word(get_day()),
          hour_names.at(std::size_t(get_hour() - 1)), to_chinese(get_time())};
}

std::string date_text() {
  const auto [year, month, day, hour, quarter] = calendar_words();
  return "江湖【" + year + "年" + month + "月" + day + "日" + hour + "时" + quarter + "刻】";
}

static double minute_now() { return double(game_clock.seconds / 60); }
// Nobody knows without a stamp, or when the clock was set back.
static int minutes_since(Field stamp, int unknown) {
  const double then = misc[stamp].number_or(0);
  return then == 0 || then > minute_now() ? unknown : int(minute_now() - then);
}
const Command<void()> write_min("write_min", [] { misc.set(F::time, minute_now()); });
const Command<int()> read_diffmin("read_diffmin", [] { return minutes_since(F::time, 31); });
const Command<void()> 通用_记录时间("通用_记录时间", [] { misc.set(F::通天塔记录时间, minute_now()); });
const Command<int()> 通用_读取时间差("通用_读取时间差", [] { return minutes_since(F::通天塔记录时间, 100); });
