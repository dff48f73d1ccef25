#pragma once
// What an hour and a season do to a place.
#include <string_view>

#include "art/colours.h"

namespace atelier::places {

// Everything is seen through `light`; where it is less than white, lamps matter.
struct Mood {
  Colour paper, high, far, near, ink, sun, light;
};

struct Season {
  Colour leaf, grass, blossom;
  bool bare = false, snow = false;
};

// By their words; throw std::invalid_argument when there is no such hour or season.
Mood hour(std::string_view word);
Season season(std::string_view word);

}  // namespace atelier::places
