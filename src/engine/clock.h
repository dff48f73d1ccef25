#pragma once
#include <cstdint>
#include <string>

// The game's two clocks. Frames move both, so that a wait, an animation and a save's date all speak of the same moment,
// and a test can play an hour in a second.
struct Clock {
  double now = 0;            // game time in milliseconds
  double speed = 1;          // for a while all may go faster: movements, effects and waits
  std::int64_t seconds = 0;  // the wall clock
  bool again = false;        // this time has passed before: nothing is heard, and nothing on the disk changes
  // A sixtieth of a second later.
  void step() { now += speed * step_time; }
  static constexpr double step_time = 1000.0 / 60;
  // Steps don't add up to whole milliseconds: whoever asks whether a time has come allows for so much.
  static constexpr double tolerance = 0.01;
  // "12月22日 21:04", local time
  std::string text() const;
};
inline Clock game_clock;
