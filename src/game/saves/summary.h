#pragma once
#include <cstdint>
#include <functional>
#include <string>

// What the save and load screens show of a slot. It is read from the slot's own file, so it never tells of another
// game.
struct Summary {
  enum class State { empty, in_play, cleared, dead, unusable };
  State state = State::empty;
  bool is_over() const { return state == State::cleared || state == State::dead; }
  std::string trouble;  // why it can't be used, in the player's words
  int sect = 0, level = 0, map = 0, cycle = 0, difficulty = 0;
  int count = 0;           // of its saves; in survival mode, of its deaths
  bool only_life = false;  // death ends it
  bool undone = false;     // that death: here he still lives, but another save has seen him die
  int life = 0;            // each has a number of its own
  int stories = 0;         // that it has seen
  int branch = 0;          // of that life: one save holds another's play only on the same branch
  int home = 0;            // the slot that it was last saved in by hand
  std::uint32_t face = 0;
  std::string time;
  std::string who_and_when;  // "林不归，三年六月"
};
Summary summary_in(int slot);

inline constexpr int autosave = 4;
// Whose play the autosave holds and no other slot does; "" when nothing is lost with it.
std::string only_in_autosave();
// Asks before another game takes its place.
void or_keep_autosave(const std::function<void()>& go_on);

// "牛家村5级"
std::string place_and_level(const Summary&);
