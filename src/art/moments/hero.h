#pragma once
// What the hero does in a painting. His feet are at 0, he is 125 high.
#include "art/people/people.h"

namespace atelier::moments {

using PaintHero = void(Brush&, const people::Looks&);
PaintHero waits, walks, stands_alone, rides, gone;

}  // namespace atelier::moments
