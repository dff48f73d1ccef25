#pragma once
#include <span>
#include <vector>

#include "game/codes.h"

// The single steps of an achievement, as cards: a picture if there is one, the name, whether it is done, and in some
// lists how far it has come.

// How they lie on the sheet: so many side by side and below each other, and how large each is with its letters.
struct Spread {
  int across, rows;
  double width, height;
  int letters;
  int cards() const { return across * rows; }
};
struct StepList {
  int achievement;
  Spread spread;
  std::span<const Item> things = {};   // shown on the cards
  const char *done = "", *to_do = "";  // said beside the mark
  const char* after = "";              // said after the name
};
// None for an achievement that has only one.
const StepList* steps_of(Rec achievement);

// So many of them are shown: nobody sees the last book before he has dreamt the others.
int shown_steps(const StepList&);

class Node;
// Writes a step's card and puts it in its place, both counted from 1.
void show_step(Node& card, const StepList&, int place, int step);
