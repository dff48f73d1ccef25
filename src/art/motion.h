#pragma once
// How things move. Times of the game are milliseconds at speed 1; who plays faster divides them all by the same number.
#include <string_view>

namespace atelier::motion {

// How much of a time has passed, from 0 to 1.
double part(double t, double from = 0, double to = 1);
// The same on four curves.
double leave(double t, double from = 0, double to = 1);   // gathers, then goes: what strikes, what leaves
double arrive(double t, double from = 0, double to = 1);  // goes at once, comes to rest: what arrives
double change(double t, double from = 0, double to = 1);  // softly at both ends: what changes
double answer(double t, double from = 0, double to = 1);  // a tenth too far, and back: what answers

// Three lengths for everything: what answers the hand, what comes or goes, what changes the whole picture.
inline constexpr int quick = 120, usual = 200, slow = 320;

// Where something of a talk, a map or a card is by now: value("speaker", "x", 80).
double value(std::string_view what, std::string_view attribute, double milliseconds);

}  // namespace atelier::motion
