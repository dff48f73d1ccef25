// The game in a window.
#include <chrono>
#include <ctime>
#include <iostream>

#include "engine/clock.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/window.h"
#include "game/game.h"
#include "game/notices/notices.h"
#include "game/title/title.h"
#include "runtime/program.h"

static void tell_player(const std::string&) {
  notice("这段故事出了差错，只好到此为止。[br]其中缘由记在存档目录的 log/game.csv 里。");
}

static void play() {
  show_error = tell_player;
  Window window("墨上江湖");
  game_clock.seconds = std::time(nullptr);
  Game game;
  open_sound();
  game.start();
  const auto began = std::chrono::steady_clock::now();
  while (window.open() && !wants_to_leave) {
    game_clock.now = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count();
    game_clock.seconds = std::time(nullptr);
    window.write_in(stage.focus());
    for (const Input& input : window.input()) game.take(input);
    game.step();
    window.show(game.draw(window.scale()));
  }
  close_sound();
}

int main() try { play(); } catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
