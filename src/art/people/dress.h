#pragma once
// Dress, in a portrait and on a whole figure. A new cut is a line in cuts.cpp and what it needs in cloth.cpp,
// collars.cpp and worn.cpp.
#include "art/brush.h"
#include "art/people/looks.h"

namespace atelier::people {

// Shoulders in a portrait: the middle at 0, the chin at 72, the near shoulder where he doesn't look.
struct Bust {
  Bust(const Looks&, double foot);

  const Looks& looks;
  const double foot;     // where the picture ends
  const double leaning;  // to where he looks, -1 to 1
  const double neck, broad;
};
struct Body;  // figure.h

using PaintOnBust = void(Brush&, const Bust&);
using PaintOnBody = void(Brush&, const Body&);

enum class Neck { crossed, closed, bare };
enum class Extent { never, refined, always };       // refined: for women, the old and the learned
enum class Shows { cloth, one_arm, chest, torso };  // how much skin
enum class Sash { ribbons, band, none };

// cloth.cpp: what is seen on the cloth, in a portrait
PaintOnBust folds, patches, scales, brick_cloth, dragons, muscles, square_badge, straw_blades, bare_shoulder, open_vest,
    low_neckline;
PaintOnBust embroidery;  // of whom the table says so
// collars.cpp: what lies around the neck and over the shoulders
PaintOnBust no_collar, crossed_collar, round_collar, trimmed_collar, one_lapel, side_buttons, shoulder_plates,
    fur_collar, golden_edges, vest_edges, gauze, cloak, straw_cord, leather_vest;
// worn.cpp: the same on a figure
PaintOnBody small_scales, small_patches, small_bricks, small_badge, small_dragon, small_straw, small_bare_shoulder,
    small_vest, small_muscles, small_leather;
PaintOnBody cloak_behind, scales_of_skirt, small_embroidery;
PaintOnBody small_crossed_collar, small_round_collar, small_trimmed_collar, small_side_buttons, small_armour_collar,
    small_fur_collar, small_straw_cord;

struct Cut {
  std::string_view word;
  PaintOnBust* cloth = folds;
  PaintOnBust* collar = crossed_collar;
  double lapel = 6;  // how broad
  Neck neck = Neck::crossed;
  PaintOnBody* small_behind = nullptr;
  PaintOnBody* small_cloth = nullptr;
  PaintOnBody* small_collar = small_crossed_collar;
  PaintOnBody* small_skirt = nullptr;
  Extent wide_sleeves = Extent::always, long_robe = Extent::always;
  Shows shows = Shows::cloth;
  Sash sash = Sash::ribbons;
  Colour boots = rgb(0x38302c), cuffs = boots, beads = rgb(0x5d4030);
  bool queue = false;  // goes with a shaved forehead
};
extern const std::span<const Cut> cuts;

PaintOnBust shoulders;

}  // namespace atelier::people
