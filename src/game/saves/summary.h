#pragma once
#include <cstdint>
#include <string>

// What the save and load screens show of a slot. It is read from the slot's own file, so it never tells of another
// game.
struct Summary {
  enum class State { empty, in_play, cleared, dead, unusable };
  State state = State::empty;
  bool is_over() const { return state == State::cleared || state == State::dead; }
  std::string trouble;  // why it can't be used, in the player's words
  int sect = 0, level = 0, map = 0, cycle = 0, difficulty = 0;
  int count = 0;  // of its saves; in survival mode, of its deaths
  std::uint32_t face = 0;
  std::string time;
};
Summary summary_in(int slot);

// "牛家村5级"
std::string place_and_level(const Summary&);

inline constexpr int survival = 5;  // of the difficulties
