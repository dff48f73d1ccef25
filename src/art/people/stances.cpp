#include "art/people/figure.h"

namespace atelier::people {

namespace {

const Stance thrown_back{{-9, -41}, -0.42, -0.3, {13, 0}, {-17, 0}, {18, -88}, {-32, -72}, -1.9, -1.1},
    on_one_knee{{-4, -30}, 0.5, 0.5, {8, 0}, {-24, -2}, {34, -14}, {20, -10}, 0.5, 0.2},
    upright{{0, -49}, -0.05, -0.1, {10, 0}, {-10, 0}, {27, -112}, {-19, -56}, -1.4, 0.25};

Stance on_guard(const Held& holds) {
  switch (holds.grip) {
    case Grip::one:
      return {{1, -46}, 0.08, 0, {20, 0}, {-19, 0}, {32, -74}, {-27, -92}, -0.62, 0.35};
    case Grip::heavy:
      return {{-4, -45}, -0.05, 0.05, {-21, 0}, {15, 0}, {-22, -94}, {34, -78}, -2.35, 0.45};
    case Grip::pole:
    case Grip::crutches:
      return {{-1, -45}, 0.05, 0, {-20, 0}, {18, 0}, {4, -60}, {27, -74}, -0.5, 0.3};
    case Grip::fan:
      return {{0, -48}, -0.05, 0.04, {9, 0}, {-9, 0}, {21, -70}, {-13, -56}, -1.0, 0.15};
    case Grip::thrown:
      return {{-3, -45}, -0.06, 0.06, {-20, 0}, {17, 0}, {-32, -96}, {33, -74}, -2.1, 0.4};
    case Grip::open:
      return {{-2, -44}, 0.02, 0.02, {-20, 0}, {19, 0}, {22, -60}, {36, -88}, -0.9, 0.4};
    case Grip::whip:
      return {{-2, -46}, -0.02, 0, {-18, 0}, {17, 0}, {-24, -98}, {34, -76}, -0.9, 0.4};
    case Grip::lute:
      return {{0, -47}, 0.03, 0.08, {11, 0}, {-11, 0}, {22, -62}, {14, -52}, -0.3, 0.2};
    case Grip::bow:
      return {{-2, -46}, -0.04, 0, {-18, 0}, {18, 0}, {-2, -82}, {38, -84}, 0, 0.3};
    case Grip::fists:
      return {{0, -43}, 0.1, 0, {-21, 0}, {20, 0}, {24, -62}, {38, -82}, -0.6, 0.35};
  }
  return {};
}

Stance lunging(Point near_hand, Point far_hand, double weapon) {
  return {{15, -33}, 0.42, -0.12, {43, 0}, {-27, 0}, near_hand, far_hand, weapon, 1.6};
}

Stance striking(const Held& holds) {
  switch (holds.grip) {
    case Grip::pole:
    case Grip::crutches:
      return lunging({54, -52}, {38, -54}, -0.1);
    case Grip::fists:
      return lunging({70, -54}, {74, -73}, -0.04);
    case Grip::open:
      if (holds.hand == Hand::palm) return lunging({66, -55}, {74, -74}, -0.04);
      return {{5, -43}, 0.14, -0.1, {29, 0}, {-23, 0}, {66, -84}, {-30, -62}, -0.04, 1.2};
    case Grip::heavy:  // down through him
      return lunging({56, -36}, {20, -44}, 0.55);
    case Grip::thrown:
      return {{8, -41}, 0.3, -0.14, {31, 0}, {-25, 0}, {62, -74}, {-34, -84}, -0.04, 1.6};
    case Grip::whip:
      return lunging({60, -64}, {-24, -76}, -0.2);
    case Grip::lute:
      return {{2, -44}, -0.12, -0.05, {16, 0}, {-14, 0}, {26, -66}, {18, -54}, -0.3, 1.1};
    case Grip::bow:
      return {{-4, -45}, -0.14, 0, {-22, 0}, {20, 0}, {-18, -84}, {42, -86}, 0, 0.6};
    default:
      return lunging({64, -57}, {-24, -76}, -0.04);
  }
}

// ---- Among friends: arms down, and what they hold away from every face

Stance upright_with(Point near_hand, Point far_hand, double weapon = 0) {
  return {{0, -49}, 0, 0.02, {9, 0}, {-9, 0}, near_hand, far_hand, weapon, 0.15};
}

Stance unarmed(const Looks& l) {
  if (l.old()) return upright_with({-17, -56}, {-12, -52});            // hands on his back
  if (l.woman) return upright_with({13, -55}, {17, -56});              // folded
  if (l.mood->fierce > 0.4) return upright_with({17, -70}, {6, -72});  // arms crossed
  return upright_with({6, -41}, {14, -44});
}

Stance resting(const Looks& l) {
  const Held& holds = *l.holds;
  const bool trails = l.turn < 0 && holds.front > 50;  // a sword, behind him
  switch (holds.grip) {
    case Grip::fists:
    case Grip::open:
      return unarmed(l);
    case Grip::thrown:
      return upright_with({8, -42}, {14, -44}, 1.1);
    case Grip::one:
      if (trails) return upright_with({-13, -54}, {14, -46}, 2.1);
      [[fallthrough]];
    case Grip::whip:
    case Grip::heavy:
      return upright_with({9, -59}, {2, -44}, 1.3);
    case Grip::pole:
      return upright_with({24, -52}, {26, -62}, -1.4);
    case Grip::crutches:
      return upright_with({-14, -60}, {28, -60});
    case Grip::fan:
      return upright_with({20, -60}, {-15, -54}, -0.8);
    case Grip::lute:
      return upright_with({12, -54}, {16, -50}, 0.7);
    case Grip::bow:
      return upright_with({14, -46}, {24, -50});
  }
  return {};
}

double between(double a, double b, double part) { return a + (b - a) * part; }
Point between(Point a, Point b, double part) { return a + (b - a) * part; }

// He leans away from the blow that he will strike, and his feet stay.
Stance drawn_back(const Stance& guard, const Stance& blow) {
  Stance p = between(guard, blow, -0.5);
  p.near_foot = guard.near_foot, p.far_foot = guard.far_foot;
  return p;
}

}  // namespace

Stance between(const Stance& a, const Stance& b, double part) {
  return {between(a.hip, b.hip, part),           between(a.lean, b.lean, part),
          between(a.nod, b.nod, part),           between(a.near_foot, b.near_foot, part),
          between(a.far_foot, b.far_foot, part), between(a.near_hand, b.near_hand, part),
          between(a.far_hand, b.far_hand, part), between(a.weapon, b.weapon, part),
          between(a.wind, b.wind, part)};
}

Bearing between(const Bearing& a, const Bearing& b, double part) {
  return {between(a.strike, b.strike, part), between(a.hurt, b.hurt, part), between(a.down, b.down, part),
          between(a.proud, b.proud, part)};
}

Stance stance(const Looks& l, const Bearing& does) {
  if (does.at_ease) {
    Stance p = resting(l);
    p.hip.x += 5 * l.turn, p.lean -= 0.08 * l.turn;  // nobody stands quite like his neighbour
    const Point breath{0, -5 * does.strike};
    p.hip = p.hip + breath, p.near_hand = p.near_hand + breath, p.far_hand = p.far_hand + breath;
    return p;
  }
  const Stance guard = on_guard(*l.holds), blow = striking(*l.holds),
               moves = does.strike < 0 ? between(guard, drawn_back(guard, blow), -does.strike)
                                       : between(guard, blow, does.strike),
               gives_way = between(moves, thrown_back, does.hurt);
  if (l.has(Mark::wheelchair)) return gives_way;
  return between(between(gives_way, on_one_knee, does.down), upright, does.proud);
}

}  // namespace atelier::people
