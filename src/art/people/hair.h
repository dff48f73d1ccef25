#pragma once
// Hair and what covers it. A new hat is a function in hats.cpp and a line in hairstyles.cpp.
#include "art/people/head.h"

namespace atelier::people {

struct Hairstyle {
  std::string_view word;
  double high;                    // its highest point over the eyes
  PaintOnHead* line = nullptr;    // where it begins at the forehead; nobody sees it of monks and under some cloths
  double behind = 0;              // how far it hangs down behind
  bool wisps = false;             // thin locks before the ears
  PaintOnHead* bun = nullptr;     // what rises behind the head
  PaintOnHead* tail = nullptr;    // what is tied on top of it
  PaintOnHead* cover = nullptr;   // hat, cap, cloth or band
  PaintOnHead* plaits = nullptr;  // what lies over the shoulder
  bool hides_ears = false, plain = false;  // who is plain wears no earrings
  bool learned = false;                    // goes with wide sleeves and a long robe
};
extern const std::span<const Hairstyle> hairstyles;

double height_of_hair(const Looks&);
void hair_behind(Brush&, const Head&, double room);
PaintOnHead hair, hair_over_shoulder;

// hairlines.cpp
PaintOnHead tight, parted, fringe, swept, forelock, wild, high, shaved, curls;
// buns.cpp
PaintOnHead topknot, small_knot, crown, lotus_crown, high_bun, twin_buns, pinned_buns, loops, cloud_bun, side_bun,
    low_bun, tail, tufts;
// plaits.cpp
PaintOnHead long_plait, two_plaits, queue, queue_with_robe, many_plaits;
// hats.cpp
PaintOnHead monks_scars, shine, headband, ragged_band, nuns_hood, turban, officials_hat, straw_hat, veiled_hat,
    scholars_cap, headcloth, skullcap, fur_hat, helmet, feathered_hat, emperors_crown, lamas_hat, kerchief, hood,
    brocade_cap, court_lady, soft_cap, felt_hat, wreath, abbots_crown, monks_cap;

void ribbons(Brush&, const Head&, Point, Colour, double length = 1);
void flower(Brush&, Point, double r, Colour);

}  // namespace atelier::people
