#pragma once
// What rises far away. `away` is 0 near by and 1 where it can hardly be seen.
#include "art/places/scene.h"

namespace atelier::places {

struct Mountain {
  double x, foot, width, height, away, steep = 1;
};
// Hides what lies behind it; its folds run down from the ridge, mist covers its foot.
void mountain(Scene&, const Mountain&);
void row_of_mountains(Scene&, double foot, double height, double away, int count, double steep = 1);
// Tall, with trees on its head.
void stone_pillar(Scene&, const Mountain&);
// A wall of rock that comes in from the left (-1) or from the right (1).
void side_cliff(Scene&, int side, double reach, double top, double foot, double away);
// A soft rise of the land, as high as `lift`.
void slope(Scene&, double y, double lift, Colour, double away);

}  // namespace atelier::places
