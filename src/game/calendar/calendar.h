#pragma once
#include "runtime/command.h"

// The calendar: years of 358 days, months of 30 (the second has 28), twelve double-hours a day, eight quarters each.

extern const Command<int()> get_year, get_month, get_day, get_hour, get_time;
// Ignored when there is no such month, day ...
extern const Command<void(int)> set_year, set_month, set_day, set_hour, set_time;
extern const Command<void(int, int, int, int, int)> set_alltime;
// Let time pass, by at most one of the next larger unit.
extern const Command<void(int)> add_time, add_hour, add_day, add_month, add_year;

// A number that grows by one each day.
extern const Command<int()> count_day;
extern const Command<void()> count_time;

// Today in words: 二, 一, 初一, 卯, 一.
struct CalendarWords {
  std::string year, month, day, hour, quarter;
};
CalendarWords calendar_words();
// "江湖【二年一月初一日卯时一刻】"
std::string date_text();

// Minutes of the wall clock since the last automatic save; 31 when there was none.
extern const Command<void()> write_min;
extern const Command<int()> read_diffmin;
// The same since the last climb of the tower; 100 when there was none.
extern const Command<void()> 通用_记录时间;
extern const Command<int()> 通用_读取时间差;
