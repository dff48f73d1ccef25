#pragma once
// How everything moves: each movement takes one of these lengths and one of these curves, in the game and in what is
// painted.
#include <algorithm>
#include <cmath>

namespace motion {

// Milliseconds: what answers the hand, what comes or goes, what changes the whole picture.
inline constexpr double quick = 120, usual = 200, slow = 320;

// How much of a time has passed, from 0 to 1.
inline double part(double t, double from = 0, double to = 1) { return std::clamp((t - from) / (to - from), 0.0, 1.0); }

// The same on four curves.
// Gathers, then goes: what strikes, what leaves.
inline double leave(double t, double from = 0, double to = 1) { return std::pow(part(t, from, to), 3); }
// Goes at once, comes to rest: what arrives.
inline double arrive(double t, double from = 0, double to = 1) { return 1 - std::pow(1 - part(t, from, to), 3); }
// Softly at both ends: what changes.
inline double change(double t, double from = 0, double to = 1) {
  const double p = part(t, from, to);
  return p * p * (3 - 2 * p);
}
// A tenth too far, and back: what answers.
inline double answer(double t, double from = 0, double to = 1) {
  const double left = part(t, from, to) - 1;
  return 1 + 2.7 * std::pow(left, 3) + 1.7 * left * left;
}

}  // namespace motion
