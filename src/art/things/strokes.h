#pragma once
#include <string_view>
#include <vector>

#include "art/brush.h"

namespace atelier::things {

// Where the strokes of an art go, by the word of its movement.
const std::vector<Points>& movement(std::string_view word);
// Points at even distances.
Points every(const Points&, double step);

}  // namespace atelier::things
