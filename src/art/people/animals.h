#pragma once
// What the animals that fight share. Each is a handful of points that know five places.
#include "art/people/beings.h"
#include "art/people/figure.h"

namespace atelier::people {

// Where a point is, or how much of something there is, in each of the five bearings; all others lie between.
template <class T>
struct Keys {
  T rest, gathered, blow, struck, beaten;
  T at(const Bearing& does) const {
    const auto mid = [](const T& a, const T& b, double part) { return a * (1 - part) + b * part; };
    const T moves = does.strike < 0 ? mid(rest, gathered, -does.strike) : mid(rest, blow, does.strike);
    return mid(mid(moves, struck, does.hurt), beaten, does.down);
  }
};
using Spot = Keys<Point>;
using Much = Keys<double>;

// Open, or a line when it is hurt.
void beast_eye(Brush&, Point, double r, Colour iris, const Bearing&, Pupil = Pupil::round);
void round_ear(Brush&, Point, double r, Colour coat, Colour inside);
// Between two points for the teeth, and how deep.
void open_jaws(Brush&, double left, double right, double deep, Colour chin);

// A leg with a paw; claws come out with a blow.
struct Leg {
  double bone, side, thick;
};
Point paw(Point from, Point foot, const Leg&);  // as far as it reaches
void paw_leg(Brush&, Point from, Point foot, Leg, Colour, double claws = 0);

void paint_barrel(Brush&, const Barrel&, Colour);  // the path stays, for what lies within

}  // namespace atelier::people
