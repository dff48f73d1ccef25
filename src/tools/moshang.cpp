// The game in a window.
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <iostream>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/window.h"
#include "game/game.h"
#include "game/media/media.h"
#include "game/notices/notices.h"
#include "game/saves/saves.h"
#include "game/title/title.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/tool.h"
#include "tools/updater/gamedata.h"

static void tell_player(const std::string&) {
  notice("这段故事出了差错，只好到此为止。[br]其中缘由记在存档目录的 log/game.csv 里。");
}

static void step(Game& game) {
  game_clock.step();
  game.step();
  serve_tools();
}

// Where the disk takes nothing, whoever closes the window would lose his evening unawares. He hears of it once.
static void warn_of_loss(Window& window) {
  static bool warned = false;
  std::string why;
  guard([&] { why = save_on_leaving(); });
  if (why.empty() || std::exchange(warned, true)) return;
  window.stay_open();
  notice("自动记录写不下：" + why + "。[br]再关一次便走，没存档的都不留。");
}

static void play(Window& window) {
  show_error = tell_player;
  game_clock.seconds = std::time(nullptr);
  Game game;
  if (const std::string missing = open_sound(); !missing.empty()) log_row(Level::info, missing);
  if (const auto percent = setting("volume"); percent.is_number_integer()) set_volume(percent);
  game.start();
  window.on_loss = [] { guard(save_on_leaving); };
  const Canvas* shown = nullptr;
  while_held = [&] {
    window.input();  // the player's clicks belong to no moment of the game
    if (shown) window.show(*shown);
    return window.open();
  };
  start_tools();
  using Time = std::chrono::steady_clock;
  constexpr auto sixtieth = std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(1.0 / 60));
  for (auto next = Time::now(); window.open() && !wants_to_leave && !begins_anew; std::this_thread::sleep_until(next)) {
    game_clock.seconds = std::time(nullptr);
    window.write_in(stage.focus());
    for (const Input& input : window.input()) game.take(input);
    if (!window.open()) warn_of_loss(window);
    // After a long pause the game goes on from where it was.
    const auto now = Time::now();
    for (next = std::max(next, now - 5 * sixtieth); next <= now; next += sixtieth) step(game);
    if (window.hidden()) continue;
    shown = &game.draw(window.scale());
    window.show(*shown);
  }
  close_sound();
}

static void point_to_the_other_game(Window& window) {
  set_painter();
  stage.lie_on(0x56050054);
  const auto words = std::make_shared<Node>(Node::Kind::text, "words");
  words->look = {.size = 24, .align = TextLook::Align::centre};
  words->say("江湖已在另一扇窗里开着。点一下，关上这扇。");
  stage.add(words);
  for (bool clicked = false; window.open() && !clicked; std::this_thread::sleep_for(std::chrono::milliseconds(30))) {
    for (const Input& input : window.input()) clicked |= input.kind == Input::Kind::release;
    Canvas canvas(window.scale());
    stage.draw(canvas);
    window.show(canvas);
  }
  stage.clear();
}

static void open_window() {
  const bool alone = claim_writable_folder();
  if (alone) take_gamedata();
  Window window("墨上江湖");
  if (alone) play(window);
  else point_to_the_other_game(window);
}

int main(int, char** arguments) try {
  open_window();
  if (begins_anew) ::execv("/proc/self/exe", arguments);
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
