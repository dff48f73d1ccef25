#pragma once
// Who is no human being: animals, and men of wood and bronze.
#include "art/brush.h"
#include "art/people/people.h"

namespace atelier::people {

// A body between two ends. Across it goes from -1 at the back to 1 at the belly.
struct Barrel {
  Point rear, fore;
  double r_rear, r_fore, sag = 0;
  Point on(double along, double across) const;
};

// What everything on a body hangs on.
struct Joints {
  Barrel trunk;
  Point head;
  double crown;  // how far hair, ears or a comb rise over the middle of the head
  Point near_hand, far_hand, near_foot, far_foot;
  Point near_end, far_end;  // of what the hands hold
};

// What an animal's portrait and its body in a fight look like.
struct Being {
  std::string_view word;
  void (*portrait)(Brush&) = nullptr;
  void (*body)(Brush&, const Bearing&) = nullptr;
  Joints (*joints)(const Bearing&) = nullptr;
  // A human shape of another matter.
  Looks (*made_of)(const Looks&) = nullptr;
  void (*on_portrait)(Brush&) = nullptr;
};
extern const std::span<const Being> beings;

using PaintPortrait = void(Brush&);
PaintPortrait tiger_face, bear_face, python_head, golden_snake_head, frost_toad_face, condor_head, practice_post;

using PaintBody = void(Brush&, const Bearing&);
PaintBody tiger, bear, python, golden_snake, frost_toad, condor, rocking_post;

using TellJoints = Joints(const Bearing&);
TellJoints tigers_joints, bears_joints, pythons_joints, golden_snakes_joints, frost_toads_joints, condors_joints,
    posts_joints;

// An eye that stares out of fur, feathers or scales.
enum class Pupil { round, slit };
void wild_eye(Brush&, Point, double r, Colour iris, Pupil = Pupil::round);

}  // namespace atelier::people
