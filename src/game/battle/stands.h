#pragma once
#include <array>
#include <cstdint>

#include "game/battle/battle.h"

// The nodes of a place are called so in all groups of the screen.
const char* name_of_place(int place);
std::uint32_t portrait_of(const Fighter&);

// Where somebody's feet stand, from the screen's middle and upwards, and how large he is there.
struct Stand {
  double x, y, size;
};
inline constexpr double usual_size = 0.66;  // among many; what flies is painted for it
using Stands = std::array<Stand, places>;
Stands stands_in(const Battle&);
