#pragma once
// What is seen on a body when something is done to it.
#include "art/blows/air.h"

namespace atelier::blows {

using PaintTouch = void(Brush&, Point body, Point other, double t, const Tint&);
PaintTouch poisoned, bleeding, torn, hurt_inside, executed, doomed, broken, drained, critical;  // wounds.cpp
PaintTouch sealed, stunned, slowed, blinded, confused;                                          // hindrances.cpp
PaintTouch healed, revived, cleansed, guarded, dodged, reflected, roused;                       // help.cpp

// From the middle of a body.
inline constexpr Point head_of_it{0, -31}, feet_of_it{0, 43};

}  // namespace atelier::blows
