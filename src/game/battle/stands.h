#pragma once
#include <array>
#include <cstdint>

#include "art/brush.h"
#include "game/battle/battle.h"

// The nodes of a place are called so in all groups of the screen.
const char* name_of_place(int place);
std::uint32_t portrait_of(const Fighter&);

// Where somebody's feet stand, from the screen's middle and upwards, and how large he is there.
struct Stand {
  double x, y, size;

  double height() const { return 125 * size; }
  atelier::Point breast() const { return {x, y + 74 * size}; }
  // The one towards the enemy.
  atelier::Point hand(int place) const { return {x + (is_enemy(place) ? 44 : -44) * size, y + 84 * size}; }
};
using Stands = std::array<Stand, places>;
Stands stands_in(const Battle&);
