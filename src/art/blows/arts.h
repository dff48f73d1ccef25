#pragma once
// The twelve kinds of art, and how their strokes find their way.
#include "art/blows/air.h"

namespace atelier::blows {

PaintArt finger, claws, bite;                      // arts_of_hands.cpp
PaintArt palm;                                     // palms.cpp
PaintArt sword, blade, odd_weapon, darts;          // arts_of_weapons.cpp
PaintArt breath, lightness, last_blow, formation;  // arts_of_breath.cpp

// Through all who stand there, and on behind them.
Way beyond(Point hand, const Line&, double far);
// Through all who stand there, or across the one who does; it begins so far before them and bows so much.
Way across(Point hand, const Line&, double tilt, double before, double bow);
// A wave as broad as those who stand side by side, at t on its way to them.
Way front(Point hand, const Line&, double t, double go);
bool abreast(Point hand, const Line&);
// When a stroke that needs some time for a line has come to number i.
double reached(const Line&, std::size_t i, double first, double last);

// Light that runs from the striker to the first of them: it tells who strikes whom.
void glance(Brush&, Point hand, Point to, double t, double arrives, double width, const Tint&);

}  // namespace atelier::blows
