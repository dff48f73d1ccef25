#pragma once
#include "art/places/scene.h"

namespace atelier::places {

struct Rock {
  double mist = 0.7, line = 1.5, lean = 0;  // how much of it the mist takes, how broad its edges are, how it falls
};
// A face of rock below the edge from a to b: light from the left, creased, melting into mist at its foot.
void rock_face(Scene&, Point a, Point b, double foot, Colour, Rock);

}  // namespace atelier::places
