#include "art/people/figure.h"

namespace atelier::people {

namespace {

// Which leg is in front, as it looks.
struct Legs {
  Point front, rear, toe, heel;
};
Legs legs_of(const Body& s, const Knees& knees) {
  const Stance& p = s.stance;
  return knees.near.x <= knees.far.x ? Legs{knees.far, knees.near, p.far_foot, p.near_foot}
                                     : Legs{knees.near, knees.far, p.near_foot, p.far_foot};
}

// Down to the shins.
void long_skirt(Brush& b, const Body& s, const Legs& l) {
  const double wind = s.wind;
  const Point hip = s.stance.hip;
  b.flat({s.trunk(-11, -5), l.rear + Point{-9 - 4 * wind, 4}, l.heel + Point{-8 - 6 * wind, -13 - 3 * wind},
          l.heel + Point{2 - 5 * wind, -6}, Point{hip.x - 4 * wind, -11 - 2 * wind}, l.toe + Point{-7, -9},
          l.toe + Point{5, -14}, l.front + Point{7, 0}, s.trunk(11, -5)},
         s.robe, 1, 1.6);
  b.curve({s.trunk(-6, 0), l.rear + Point{-2 - 4 * wind, 4}, l.heel + Point{-2 - 5 * wind, -13}}, 2.2, s.shade, 0.8);
  b.curve({s.trunk(1, 0), (hip + Point{0, -16}) * 0.5, {hip.x - 1 - 3 * wind, -14}}, 2.6, s.shade, 0.9);
  b.curve({s.trunk(7, 0), l.front + Point{1, 2}, l.toe + Point{-1, -15}}, 2, s.shade, 0.7);
  b.curve({l.heel + Point{-7 - 5.4 * wind, -13.6 - 3 * wind}, l.heel + Point{2 - 5 * wind, -7.4},
           Point{hip.x - 4 * wind, -12.4 - 2 * wind}, l.toe + Point{-7, -10.4}, l.toe + Point{4.4, -15}},
          2.8, s.looks.lapel, 0.95);
}

// A panel over each thigh.
void short_skirt(Brush& b, const Body& s, const Legs& l) {
  const double wind = s.wind, drop = s.looks.woman ? 13 : 7;
  const Point hip = s.stance.hip;
  const Colour cloth = s.bare_chest ? mix(s.looks.robe, ink, 0.1) : s.robe;
  b.flat({s.trunk(-11, -5), l.rear + Point{-11 - 9 * wind, drop - 4 * wind},
          l.rear + Point{-2 - 8 * wind, drop + 5 - 3 * wind}, hip + Point{-2 - 3 * wind, 17 + drop * 0.5},
          l.front + Point{-5, drop + 3}, l.front + Point{7 - 2 * wind, drop - 2}, s.trunk(11, -5)},
         cloth, 1, 1.6);
  b.curve({s.trunk(-6, 0), l.rear * 0.6 + hip * 0.4 + Point{-4 - 5 * wind, 8}, l.rear + Point{-6 - 7 * wind, drop}}, 2,
          s.shade, 0.8);
  b.curve({s.trunk(3, 0), hip + Point{2, 10}, hip + Point{-1, 16 + drop * 0.4}}, 2.4, s.shade, 0.9);
  b.curve({s.trunk(7, 0), l.front * 0.5 + hip * 0.5 + Point{2, 4}, l.front + Point{1, drop}}, 1.8, s.shade, 0.7);
  if (s.cut.small_skirt) s.cut.small_skirt(b, s);
}

}  // namespace

void skirt(Brush& b, const Body& s, const Knees& knees) {
  const Legs legs = legs_of(s, knees);
  if (s.long_robe) long_skirt(b, s, legs);
  else if (!s.bare_torso) short_skirt(b, s, legs);
}

void scales_of_skirt(Brush& b, const Body& s) {
  for (int i = -2; i <= 2; ++i) b.spot(s.trunk(i * 4.4, 5 + std::abs(i)), 3.4, 5, s.bright, 1, 1);
}

void cloak_behind(Brush& b, const Body& s) {
  const double wind = s.wind;
  const Point hip = s.stance.hip;
  b.flat({s.trunk(-8, -37), s.trunk(8, -37), s.trunk(4, -10), hip + Point{-2 - 6 * wind, 16},
          hip + Point{-12 - 20 * wind, 30 - 8 * wind}, hip + Point{-24 - 26 * wind, 24 - 14 * wind},
          s.trunk(-20, -16) + Point{-8 * wind, 0}},
         mix(s.looks.trim, ink, 0.12), 1, 1.5);
}

void sash(Brush& b, const Body& s) {
  const Colour c = s.looks.trim;
  const double wind = s.wind;
  const Point knot = s.trunk(-10, -4);
  if (s.cut.sash == Sash::none) return;
  if (s.cut.sash == Sash::ribbons)
    for (int i = 0; i < 2; ++i)
      b.taper({knot, knot + Point{-10 - 9 * wind, 5 + i * 6 - 2 * wind},
               knot + Point{-17 - 13 * wind, 4 + i * 11 - 8 * wind},
               knot + Point{-24 - 17 * wind, 13 + i * 12 - 10 * wind}},
              5.4 - i, c);
  limb(b, {knot, s.trunk(0, -2.6), s.trunk(10.6, -4)}, {2.9, 3.1, 2.9}, c);
}

}  // namespace atelier::people
