#pragma once
#include <string>

#include "engine/canvas.h"
#include "engine/input.h"

// The whole game, one frame after another. The window hands in what the player does and shows the canvas; a test does
// the same without one.
class Game {
 public:
  // Reads the tables and checks the layouts. Throws with all that is wrong in them.
  Game();
  ~Game();

  // Begins where a player does: on the title.
  void start();

  void take(const Input&);
  // To game_clock.now.
  void step();
  // On a canvas of that scale.
  const Canvas& draw(double scale = 1);

 private:
  Canvas canvas_;
};
