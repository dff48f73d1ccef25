#pragma once
#include <functional>
#include <string>

#include "runtime/record.h"

// What the save and load screens show of a slot.
struct Summary {
  // Reads from the game in play, or from a saved one.
  using Read = std::function<Value(Rec, Field)>;
  Summary(const Read&, std::string time);
  void write(int slot) const;

  Value sect, level, cleared, cycle, count, difficulty;
  double map;
  std::string time;
};

inline bool has_summary(int slot) { return slot >= 1 && slot <= 4; }
inline constexpr int survival = 5;  // of the difficulties
