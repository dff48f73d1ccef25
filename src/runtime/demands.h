#pragma once
#include <optional>

#include "runtime/program.h"

// What a wait may ask of an event beside its name. Nearly no program does; it lives where the program waits.
struct Demand {
  List arguments = {};                                        // nothing stands for anything
  std::function<bool(const List& arguments)> condition = {};  // it only looks
  int priority = 0;                                           // the higher wakes first
  std::optional<std::string> group = {};                      // of a group one wakes: the highest, of equals the latest
  bool modal = false;                                         // while it waits, events reach no other and are not kept

  bool suits(const List& given) const;
};

// Of those who wait for an event, the latest first, those who take it; the last of them wakes first.
std::vector<std::size_t> choose(const std::vector<const Demand*>& waits, const List& arguments);
