#pragma once
// What blows, wounds and help look like in the air. Everything is a function of the time t from 0 to 1: paint it afresh
// each frame, or into six pictures ahead. Points are those of a screen 480 high, where a fighter is some 90 high.
#include <span>
#include <string_view>
#include <vector>

#include "art/brush.h"

namespace atelier::blows {

// A stroke's edge, its colour, and the light in it.
struct Tint {
  Colour dark, body, light;
};
// The same stroke with poison, frost or blood in it.
Tint dyed(const Tint&, Colour with);
Tint tint_of(Colour);

// ---- Arts ----

// The breasts of those who stand in one line, the first to be struck first.
using Line = Points;

// How the striker and the struck move with it, see beat.h.
struct Beat {
  int draw, hold, give;      // milliseconds; the rest of the time is for coming home
  double near, kick, shake;  // pixels: from whom he strikes, 0 from afar; how far that one is thrown; the whole picture
};

using PaintArt = void(Brush&, Point hand, const Line&, double t, const Tint&);
struct Art {
  std::string_view word;
  PaintArt* paint;
  int milliseconds, for_a_side;  // how long, for one or a line, and for a whole side
  double lands;                  // at which t the first is struck
  Tint tint;
  Beat beat;
};
// In the order of their kinds: fingers, fists and palms, swords, blades, odd weapons, darts, breath, lightness, last
// blows, formations; then claws and teeth.
extern const std::span<const Art> arts;

// What fists and palms drive through whom they meet, by a word of arts.tsv.
struct Air {
  std::string_view word;
  PaintArt* paint;
};
extern const std::span<const Air> airs;

// One target is a line of one; a row or a column is a line; a whole side is its two rows, the nearer one first. A
// formation spreads on the ground, from the feet of its middle to those of all who belong to it.
void blow(Brush&, const Art&, Point hand, const std::vector<Line>&, double t, const Tint&);
// At which t a row is struck.
double lands(const Art&, int row, int rows);

// Painted ahead, six pictures are enough: at these moments.
inline constexpr double six_moments[] = {0.1, 0.2, 0.3, 0.45, 0.6, 0.78};

// Before it flies, t being the time until it does: the end of a weapon catches the light, and breath gathers on a hand.
void glint(Brush&, Point end, double t, const Tint&);
void glow(Brush&, Point hand, double t, const Tint&);
// The wind behind whoever leaps there.
void wind(Brush&, Point from, Point to, double t, const Tint&);
// After it has landed, from under the feet of whoever is driven to one side, 1 or -1.
void dust(Brush&, Point feet, double side, double t);

// ---- What a blow does, and what helps ----

struct Touch {
  std::string_view word;  // as the fight says it
  void (*paint)(Brush&, Point body, Point other, double t, const Tint&);
  int milliseconds;
  Colour colour;
};
extern const std::span<const Touch> touches;
// The middle of the body that is touched, and that of whoever does it.
void touch(Brush&, const Touch&, Point body, Point other, double t);

}  // namespace atelier::blows
