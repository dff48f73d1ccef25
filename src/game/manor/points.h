#pragma once
#include <string>
#include <vector>

#include "game/codes.h"

// Whoever has lived through something has points of cultivation. Some people turn them into life or skill.

// What a refusal leads back to: the answers, the question above them, or nothing.
enum class Then { choose, ask, end };

struct Gain {
  const char* answer;
  std::vector<int> attributes;  // when all of them are at their height, there is nothing to gain
  double more;
  std::string had_enough;
  Then after_that = Then::ask;
  std::string told = {};
  bool pays_first = false;  // whoever has no points left doesn't hear that he has enough
};
struct Exchange {
  Person with;
  int price;
  std::string (*question)();
  std::vector<Gain> gains;
  std::string too_poor;
  Then after_that = Then::ask;
  void (*tells)(const std::string& gain) = nullptr;
  Then after_a_gain = Then::ask;
};
void exchange_points(const Exchange&);
