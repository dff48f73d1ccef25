#pragma once
#include "engine/clock.h"

// What can't be taken back takes no second click within half a second: the next thing has moved up under it.
class Deliberate {
 public:
  bool meant() {
    if (game_clock.now - last_ < 500) return false;
    last_ = game_clock.now;
    return true;
  }

 private:
  double last_ = -1e9;
};
