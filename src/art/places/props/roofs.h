#pragma once
// What houses, halls and gates are built of.
#include <vector>

#include "art/places/scene.h"

namespace atelier::places {

struct Build {
  Look word;
  Colour tile, wall, post, door;
};
// The usual one is tiled.
const Build& built(Look);
std::vector<Look> builds();

// A curved roof; its eaves turn up at the corners.
void roof(Scene&, Point eaves, double half, double high, const Build&);
// Steps of stone in front of a door.
void steps(Scene&, Point foot, double half, double high, int count);

}  // namespace atelier::places
