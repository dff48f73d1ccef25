#pragma once
// Somebody who plays the games within the game, by what he sees on the screen.
#include <functional>
#include <string>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "game/media/media.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"
#include "tests/world.h"

class Pastime : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    set_painter();
    seed_random(1);
    show_error = [](const std::string& what) { ADD_FAILURE() << what; };
  }
  void TearDown() override {
    clear_programs();
    show_error = {};
    stage.clear();
  }

  // Shows the player each frame; gives the seconds that it took.
  using Player = std::function<void(Node& screen)>;
  static double play(const std::string& game, const Player& player) { return play(game, "v_" + game, player); }
  static double play(const std::string& game, const std::string& on, const Player& player) {
    const double began = game_clock.now;
    run_program("game", [game] { answer = call(game); });
    while (program_alive("game")) {
      game_clock.step();
      run_programs();
      stage.step();
      if (Node* screen = getUI(on)) player(*screen);
    }
    return (game_clock.now - began) / 1000;
  }
  static inline Value answer;  // of the last game
  static void hand(const Node& target, std::initializer_list<Input::Kind> does) {
    const Node::Sides at = target.sides_on_stage();
    const double x = (at.left + at.right) / 2, y = (at.bottom + at.top) / 2;
    for (const auto kind : does) stage.take({.kind = kind, .x = x, .y = y});
  }
  static void press(const Node& target) { hand(target, {Input::Kind::move, Input::Kind::press, Input::Kind::release}); }
  static double number(const Node& screen, const char* path) { return *number_in(screen.at(path).text()); }
  static double counted(Rec achievement, int entry = 1) {
    return achievement[F::进度列表].list().at(std::size_t(entry - 1)).entry()[F::当前进度].number();
  }
};
