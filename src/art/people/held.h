#pragma once
// What people hold: in a fight, over the shoulder of a portrait, before its chest. A new weapon is a line in held.cpp.
#include "art/brush.h"
#include "art/people/looks.h"

namespace atelier::people {

enum class Grip { fists, open, one, heavy, pole, crutches, fan, thrown, whip, lute, bow };
enum class Hand { fist, palm, claw, finger };  // of who fights without a weapon

inline constexpr Colour black_iron = rgb(0x55565c);

struct Held {
  std::string_view word;
  Grip grip = Grip::fists;
  double back = 0, front = 0, width = 0;  // from the hand, along it
  Colour colour{};
  // It lies along the x axis, the hand at 0.
  void (*in_hand)(Brush&, const Held&, double wind) = nullptr;
  // In a portrait, x grows from the middle to the near shoulder; before the chest to where he looks.
  void (*over_shoulder)(Brush&, const Looks&) = nullptr;
  void (*before_chest)(Brush&) = nullptr;
  bool both_hands = false;  // one in each
  Hand hand = Hand::fist;
};
extern const std::span<const Held> things_to_hold;

using PaintInHand = void(Brush&, const Held&, double wind);
PaintInHand sword, blade, heavy_sword, spear, staff, bamboo, crutch, broom, hoe, axe, club, rings, writing_brush, flute,
    tablet, whisk, whip, needles, fan, zither;

void carried_behind(Brush&, const Looks&);
void carried_before(Brush&, const Looks&);
bool held_in_hand(Brush&, const Looks&);  // hands.cpp; false if he has nothing

// carried.cpp
using PaintOverShoulder = void(Brush&, const Looks&);
PaintOverShoulder sheathed_sword, sheathed_blade, bare_heavy_sword, carried_bamboo, carried_staff, carried_crutch,
    carried_broom, carried_hoe, carried_spear, carried_axe, carried_club, carried_bow, carried_zither;
void open_fan(Brush&);
void held_flute(Brush&);
void held_whisk(Brush&);
void held_brush(Brush&);

}  // namespace atelier::people
