#pragma once
#include <string>

#include "art/brush.h"

namespace atelier::things {

// The paper of a thing and its frame tell its grade.
void ground(Brush&, int grade);
void frame(Brush&, int grade);
// Throws std::invalid_argument when there is no such sign; none at all is well.
void known_sign(const std::string& word);

}  // namespace atelier::things
