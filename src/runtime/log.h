#pragma once
#include <functional>
#include <string>
#include <string_view>

enum class Level { info, debug, error };

// A row of log/game.csv in the writable folder: number, level, date, time, time since the last row, text. A file
// takes 50,000 rows; log/game1.csv goes on. Logging never stops the game.
//
// While 战斗信息 of `misc` is set the rows go to log/battle.log instead; errors don't.
void log_row(Level, std::string_view text);
std::string_view name_of(Level);  // INFO, DEBUG, ERROR
// Another file in log/ for the battle's rows, from now on.
void open_battle_log(const std::string& name);
// Tells of every row from now on, in whichever thread writes it. Whoever is told must not log.
void tell_of_rows(std::function<void(Level, std::string_view text)>);

// Something in the game is wrong that no player need see: an error in the log, and a failure in tests and `drive`.
void log_fault(const std::string&);
inline std::function<void(const std::string&)> on_fault;

// Empties the log of the last run. Until then rows go to the console only.
void open_log();
