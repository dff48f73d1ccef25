#pragma once
#include <cstdint>
#include <string>

// The game's two clocks. Frames move both: the loop sets them once a frame, so that a wait, an animation and a
// save's date all speak of the same moment, and a test can play an hour in a second.
struct Clock {
  double now = 0;            // game time in milliseconds
  std::int64_t seconds = 0;  // the wall clock
  // "12月22日 21:04", local time
  std::string text() const;
};
inline Clock game_clock;
