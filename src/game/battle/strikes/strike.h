#pragma once
#include <array>
#include <string>

#include "game/battle/fighter.h"

// What happened in the battle that runs or ran last, a line for each blow.
inline constexpr Rec notebook{0x101a0001};

// What one blow comes to on one target. The damage is still to be taken from him; all else has happened.
struct Blow {
  double damage = 0;  // 0: he dodged, or nothing was left of it
  // What made it stronger, and what else the striker did; how it was met, and what it left behind.
  std::array<std::string, 4> words;
};
Blow strike(Fighter striker, Fighter target, Art);
