#pragma once
#include "game/dialogue/story.h"

// Somebody would take the hero along. Whoever goes is known for it, and days pass on the way.
struct Invitation {
  Person master;
  const char* accepted;
  const char* refused = "";
  const char* sect;  // the story that begins there
  int days = 5;
};
// Asks him, with his own two answers. False when he stays.
bool offer(const Invitation&, const std::vector<std::string>& answers);
void take_along(const Invitation&);
