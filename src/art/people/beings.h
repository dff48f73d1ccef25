#pragma once
// Who is no human being: animals, and men of wood and bronze.
#include "art/brush.h"
#include "art/people/people.h"

namespace atelier::people {

// What an animal's portrait and its body in a fight look like.
struct Being {
  std::string_view word;
  void (*portrait)(Brush&) = nullptr;
  void (*body)(Brush&, const Bearing&) = nullptr;
  // A human shape of another matter.
  Looks (*made_of)(const Looks&) = nullptr;
  void (*on_portrait)(Brush&) = nullptr;
};
extern const std::span<const Being> beings;

using PaintPortrait = void(Brush&);
PaintPortrait tiger_face, bear_face, python_head, golden_snake_head, frost_toad_face, condor_head, practice_post;

using PaintBody = void(Brush&, const Bearing&);
PaintBody tiger, bear, python, golden_snake, frost_toad, condor, rocking_post;

// An eye that stares out of fur, feathers or scales.
enum class Pupil { round, slit };
void wild_eye(Brush&, Point, double r, Colour iris, Pupil = Pupil::round);

}  // namespace atelier::people
