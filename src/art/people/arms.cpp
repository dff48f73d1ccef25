#include "art/people/figure.h"

namespace atelier::people {

namespace {

constexpr double arm_length = 43;

double heading(Point from, Point to) { return std::atan2(to.y - from.y, to.x - from.x); }

void wide_sleeve(Brush& b, const Body& s, Point elbow, Point hand, Colour cloth) {
  const double wind = s.wind;
  const Point inside = elbow * 0.35 + hand * 0.65, tip = hand + Point{-3 - 9 * wind, 19 - 5 * wind};
  b.flat({elbow + Point{-3, -6}, inside + Point{0, -6.5}, hand + Point{-1, -6}, hand + Point{2, 4}, tip,
          inside + Point{-8 - 6 * wind, 15 - 3 * wind}, elbow + Point{-4, 6}},
         cloth, 1, 1.5);
  b.curve({hand + Point{0.6, -5}, hand + Point{2, 4}, tip - Point{0, 1}}, 2.6, s.looks.lapel, 0.95);
}

void wrist(Brush& b, const Body& s, Point elbow, Point hand, bool far, bool bare) {
  const Colour band = bare ? rgb(0x6b4a34) : s.cut.cuffs;
  const Point cuff = elbow * 0.34 + hand * 0.66;
  limb(b, {cuff, cuff * 0.5 + hand * 0.5, cuff * 0.14 + hand * 0.86}, {5.2 * s.thick, 5, 4.7},
       far ? mix(band, ink, 0.2) : band);
}

// An arm and its sleeve; says where the hand is.
Point arm(Brush& b, const Body& s, Point shoulder, Point wanted, bool far) {
  const Point hand = reach(shoulder, wanted, arm_length),
              elbow = joint(shoulder, hand, 22, shoulder.x < hand.x ? 1 : -1);
  const bool bare = s.bare_chest || (s.cut.shows == Shows::one_arm && !far);
  const Colour c = bare ? (far ? mix(s.skin, ink, 0.14) : s.skin) : far ? s.shade : s.robe;
  if (s.wide_sleeves) wide_sleeve(b, s, elbow, hand, c);
  limb(b, {shoulder, elbow, hand}, {7 * s.thick, 6.3 * s.thick, (s.wide_sleeves ? 5.4 : 4.8) * s.thick}, c);
  if (!s.wide_sleeves) wrist(b, s, elbow, hand, far, bare);
  return hand;
}

void bare_hand(Brush& b, const Body& s, Point at, double turn) {
  switch (s.holds.hand) {
    case Hand::fist:
      return fist(b, at, turn, s.skin);
    case Hand::palm:
      return open_hand(b, at, s.striking ? 0.25 - pi / 2 : turn, s.skin);
    case Hand::claw:
      return open_hand(b, at, turn, s.skin, {4, 1.15, 0.42});
    case Hand::finger:
      return open_hand(b, at, turn, s.skin, {2, 0, 0.12});
  }
}

// What is in the hand of who has fallen lies on the ground.
double above_ground(const Body& s, Point hand, double turn) {
  const double room = 3 - hand.y, length = s.holds.front;
  return std::sin(turn) * length > room ? std::asin(room / length) : turn;
}

void weapon(Brush& b, const Body& s, Point hand, double turn) {
  if (s.holds.in_hand) b.placed(hand, 1, above_ground(s, hand, turn), [&] { s.holds.in_hand(b, s.holds, s.wind); });
}

Point end_of_weapon(const Body& s, Point hand, double turn) {
  const double lies = above_ground(s, hand, turn);
  return hand + Point{std::cos(lies), std::sin(lies)} * s.holds.front;
}

void drawn_bow(Brush& b, const Body& s, Point hand) {
  const Point tip = hand + Point{4, -34}, foot = hand + Point{4, 34},
              string = reach(s.near_shoulder, s.stance.near_hand, arm_length);
  const Points bow{tip, hand + Point{13, -16}, hand + Point{9, 0}, hand + Point{13, 16}, foot};
  b.curve(bow, 6, ink, 1);
  b.curve(bow, 3.4, wood, 1);
  for (Point end : {tip, foot}) b.dash(end, string, 1, ink, 0.9);
  b.tape({string, hand + Point{20, -1}}, 1.6, rgb(0x6b4630), 0.6);
  b.flat({hand + Point{18, -4}, hand + Point{28, -1.4}, hand + Point{18, 2}}, steel, 1, 0.9);
}

// Crutches stand on the ground until they strike.
double turn_of_weapon(const Body& s, double own, double striking) {
  return s.holds.grip != Grip::crutches ? own : s.striking ? striking : 1.45;
}

double turn_of_far_weapon(const Body& s, Point hand) {
  return turn_of_weapon(s, heading(s.far_shoulder, hand) - 0.5, 1.1);
}

// It hangs and blows.
Point end_of_sleeve(const Body& s) { return s.far_shoulder + Point{-4 - 14 * s.wind, 24 - 6 * s.wind}; }
void empty_sleeve(Brush& b, const Body& s) {
  const Point from = s.far_shoulder, down = end_of_sleeve(s);
  b.flat({from + Point{-5, -4}, from + Point{6, -3}, down + Point{9, 4}, down + Point{2 - 8 * s.wind, 12},
          down + Point{-6, 3}},
         s.shade, 1, 1.5);
}

void far_hand(Brush& b, const Body& s, Point hand, double turn) {
  switch (s.holds.grip) {
    case Grip::fists:
    case Grip::open:
    case Grip::bow:
      return bare_hand(b, s, hand, turn);
    case Grip::fan:
    case Grip::heavy:
      return fist(b, hand, turn, s.skin);
    default:
      return open_hand(b, hand, turn, s.skin, {hand.x < s.stance.hip.x ? 2 : 4, 0, 0.16});
  }
}

}  // namespace

Arms arms(const Body& s) {
  const bool one_arm = s.looks.has(Mark::one_arm);
  const Point near = reach(s.near_shoulder, s.stance.near_hand, arm_length),
              far = one_arm ? end_of_sleeve(s) : reach(s.far_shoulder, s.stance.far_hand, arm_length);
  const double along = turn_of_weapon(s, s.stance.weapon, s.stance.weapon);
  return {near, far, end_of_weapon(s, near, along),
          s.holds.both_hands && !one_arm ? end_of_weapon(s, far, turn_of_far_weapon(s, far)) : far};
}

void far_arm(Brush& b, const Body& s) {
  if (s.looks.has(Mark::one_arm)) return empty_sleeve(b, s);
  const Point hand = arm(b, s, s.far_shoulder, s.stance.far_hand, true);
  const double turn = heading(s.far_shoulder, hand);
  if (s.holds.both_hands) weapon(b, s, hand, turn_of_far_weapon(s, hand));
  if (s.holds.grip == Grip::bow) b.turned(hand.y > -34 ? 1.3 : 0, hand, [&] { drawn_bow(b, s, hand); });
  if (s.holds.grip != Grip::pole) far_hand(b, s, hand, turn);
}

void near_arm(Brush& b, const Body& s) {
  const Point hand = reach(s.near_shoulder, s.stance.near_hand, arm_length);
  const double turn = heading(s.near_shoulder, hand), along = s.stance.weapon,
               weapon_turn = turn_of_weapon(s, along, along);
  const Grip grip = s.holds.grip;
  const bool on_pole = grip == Grip::pole || grip == Grip::crutches,
             swung_back = grip == Grip::heavy && hand.x < s.stance.hip.x;
  if (swung_back) weapon(b, s, hand, weapon_turn);
  arm(b, s, s.near_shoulder, s.stance.near_hand, false);
  if (!swung_back) weapon(b, s, hand, weapon_turn);
  if (grip == Grip::pole && !s.looks.has(Mark::one_arm))
    fist(b, reach(s.far_shoulder, s.stance.far_hand, arm_length), along + pi / 2, s.skin);
  if (grip == Grip::fists || grip == Grip::open) bare_hand(b, s, hand, turn);
  else fist(b, hand, on_pole ? along + pi / 2 : turn, s.skin);
  if (s.looks.has(Mark::hook))
    b.taper({hand + Point{3, 0}, hand + Point{11, -1}, hand + Point{13, 6}, hand + Point{8, 9}}, 3.6, iron);
}

}  // namespace atelier::people
