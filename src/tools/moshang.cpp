// The game in a window.
#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>
#include <iostream>
#include <utility>

#include "engine/clock.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/window.h"
#include "game/game.h"
#include "game/notices/notices.h"
#include "game/title/title.h"
#include "runtime/log.h"
#include "runtime/program.h"

static void tell_player(const std::string&) {
  notice("这段故事出了差错，只好到此为止。[br]其中缘由记在存档目录的 log/game.csv 里。");
}

static void play() {
  show_error = tell_player;
  Window window("墨上江湖");
  game_clock.seconds = std::time(nullptr);
  Game game;
  if (const std::string missing = open_sound(); !missing.empty()) log_row(Level::info, missing);
  game.start();
  // Sixty steps a second, however often the screen shows one. After a long pause the game goes on from where it was.
  constexpr long most_at_once = 5;
  auto last = std::chrono::steady_clock::now();
  double behind = 0;
  while (window.open() && !wants_to_leave) {
    const auto now = std::chrono::steady_clock::now();
    behind += std::chrono::duration<double, std::milli>(now - std::exchange(last, now)).count();
    game_clock.seconds = std::time(nullptr);
    window.write_in(stage.focus());
    for (const Input& input : window.input()) game.take(input);
    const long due = std::lround(behind / Clock::step_time);
    behind -= double(due) * Clock::step_time;
    for (long i = 0; i < std::min(due, most_at_once); ++i) {
      game_clock.step();
      game.step();
    }
    window.show(game.draw(window.scale()));
  }
  close_sound();
}

int main() try { play(); } catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
