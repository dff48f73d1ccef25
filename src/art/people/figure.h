#pragma once
// A human body while it is painted.
#include "art/people/dress.h"
#include "art/people/held.h"
#include "art/people/people.h"

namespace atelier::people {

struct Body {
  Body(const Looks&, const Stance&, Facing);
  // A point of the trunk, from the hips up; it leans as he does.
  Point trunk(double x, double y) const;

  const Looks& looks;
  const Build& build = *looks.build;
  const Cut& cut = *looks.cut;
  const Held& holds = *looks.holds;
  const bool sits = looks.has(Mark::wheelchair), striking;
  const Facing facing;
  const Stance stance;
  const double wind = stance.wind, thick = std::sqrt(build.girth);
  const bool wide_sleeves, long_robe;

  const bool bare_chest = cut.shows >= Shows::chest, bare_torso = cut.shows == Shows::torso;
  const Colour skin = looks.skin, robe = bare_torso ? skin : looks.robe, shade = mix(robe, ink, 0.3),
               bright = lighter(robe, 0.2), trousers;
  const Point near_shoulder = trunk(-6, -31), far_shoulder = trunk(8, -32), neck = trunk(0, -38);
};

// robes.cpp
struct Knees {
  Point near, far;
};
PaintOnBody sash;
void skirt(Brush&, const Body&, const Knees&);

// arms.cpp
PaintOnBody far_arm, near_arm;

// The hand that is nearer to us, and the other one, or what hangs there in its place; and the ends of what they hold.
struct Arms {
  Point near_hand, far_hand, near_end, far_end;
};
Arms arms(const Body&);

// limbs.cpp
// The joint between two bones of equal length, bent to one side.
Point joint(Point from, Point to, double bone, double side);
// As far towards a point as a limb goes.
Point reach(Point from, Point to, double most);
// A round limb through a joint, with its edge.
void limb(Brush&, const Point (&joints)[3], const double (&thick)[3], Colour);
void fist(Brush&, Point, double turn, Colour skin);
struct Fingers {
  int count = 4;
  double bend = 0, spread = 0.17;
};
void open_hand(Brush&, Point, double turn, Colour skin, Fingers = {});
void shadow_on_ground(Brush&, double x, double half);

}  // namespace atelier::people
