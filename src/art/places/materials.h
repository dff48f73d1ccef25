#pragma once
// What walls and timber are painted with.
#include <string_view>

#include "art/colours.h"

namespace atelier::places {

// By their words; without one, the usual. Throw std::invalid_argument when there is no such colour.
Colour wall_colour(std::string_view word);
Colour timber(std::string_view word);

}  // namespace atelier::places
