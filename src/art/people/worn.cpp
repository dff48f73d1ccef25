#include "art/people/figure.h"

namespace atelier::people {

namespace {

Colour shade_of_muscles(const Body& s) { return lined(s.skin, 0.6); }

void embroidery(Brush& b, const Body& s, Colour ground, Colour thread) {
  b.spot(s.trunk(2, -19), 7, 7.4, ground, 1, 1.1);
  b.taper({s.trunk(-2, -15), s.trunk(1, -22), s.trunk(5, -17), s.trunk(6, -22)}, 3, thread);
}

void halves(Brush& b, const Body& s, Colour c, double edge, double outer, double foot) {
  for (double side : {-1, 1})
    b.flat(
        {s.trunk(side * outer + 2, -40), s.trunk(side * 15, -36), s.trunk(side * 15, 2), s.trunk(side * foot + 2, 2)},
        c, 1, edge);
}

void ring(Brush& b, const Body& s, Colour c) {
  b.tape({s.trunk(-6, -36), s.trunk(1, -32.4), s.trunk(8, -36)}, 3.8, c, 1);
}

}  // namespace

// ---- On the cloth ----

void small_scales(Brush& b, const Body& s) {
  for (int row = 0; row < 6; ++row)
    for (int i = -3; i <= 3; ++i) b.spot(s.trunk(i * 4.2 + row % 2 * 2.1, -35 + row * 5.6), 2.6, 3.2, s.bright, 1, 0.9);
}

// On the skirt, where the thighs are.
void small_embroidery(Brush& b, const Body& s) {
  if (!s.looks.has(Mark::blossoms) && !s.looks.has(Mark::leaves) && !s.looks.has(Mark::clouds)) return;
  for (Point at : {s.trunk(-6, 9), s.trunk(5, 7), s.trunk(0, 16), s.trunk(-7, -22)})
    b.spot(at, 2.2, s.looks.has(Mark::leaves) ? 1.2 : 2.2, thread_on(s.robe));
}

void small_patches(Brush& b, const Body& s) {
  b.flat({s.trunk(-9, -16), s.trunk(-2, -17), s.trunk(-2, -9), s.trunk(-9, -8)}, rgb(0xa58f63), 1, 0.9);
  b.flat({s.trunk(5, -33), s.trunk(11, -32), s.trunk(11, -25), s.trunk(5, -26)}, rgb(0x6f7f78), 1, 0.9);
}

void small_bricks(Brush& b, const Body& s) {
  b.flat({s.trunk(6, -40), s.trunk(14, -36), s.trunk(14, 2), s.trunk(-14, 2), s.trunk(-14, -8), s.trunk(0, -24)},
         s.looks.trim, 1, 1.2);
  for (int i = 0; i < 3; ++i) {
    b.dash(s.trunk(10 - i * 7, -34 + i * 9), s.trunk(12 - i * 5, 0), 1.1, old_gold);
    b.dash(s.trunk(-12 + i * 4, -8 - i * 9), s.trunk(13, -12 - i * 9), 1.1, old_gold);
  }
}

void small_badge(Brush& b, const Body& s) { embroidery(b, s, s.shade, rgb(0xf3ead6)); }

void small_dragon(Brush& b, const Body& s) { embroidery(b, s, s.bright, rgb(0xb8442e)); }

void small_straw(Brush& b, const Body& s) {
  for (int i = 0; i < 12; ++i)
    b.taper({s.trunk(-2 + i * 0.6, -38), s.trunk(-12 + i * 2.3, -24), s.trunk(-15 + i * 2.9, -8)}, 3,
            i & 1 ? straw : dark_straw);
}

void small_leather(Brush& b, const Body& s) { halves(b, s, rgb(0x7a5a3a), 1.2, 7, 5); }

void small_bare_shoulder(Brush& b, const Body& s) {
  b.flat({s.trunk(-14, -38), s.trunk(2, -40), s.trunk(-2, -26), s.trunk(-12, -8), s.trunk(-16, -10)}, s.skin, 1, 1.2);
}

void small_vest(Brush& b, const Body& s) {
  halves(b, s, s.looks.robe, 1.3, 6, 6);
  b.curve({s.trunk(-3, -24), s.trunk(2, -22), s.trunk(7, -24)}, 1.1, shade_of_muscles(s), 0.9);
  b.dash(s.trunk(2.4, -30), s.trunk(2.4, -8), 0.9, shade_of_muscles(s), 0.8);
}

void small_muscles(Brush& b, const Body& s) {
  b.curve({s.trunk(-6, -24), s.trunk(0, -21), s.trunk(3, -23), s.trunk(9, -24)}, 1.2, shade_of_muscles(s), 0.9);
  b.dash(s.trunk(2.6, -34), s.trunk(2.6, -8), 0.9, shade_of_muscles(s), 0.8);
}

// ---- Around the neck ----

void small_crossed_collar(Brush& b, const Body& s) {
  const bool mirrored = s.facing == Facing::left;  // the left side lies below on everybody
  const Points falling{s.trunk(-7, -37), s.trunk(1, -25), s.trunk(9, -11)},
      rising{s.trunk(10, -36.6), s.trunk(3, -25), s.trunk(-6, -10)};
  b.tape(mirrored ? rising : falling, 4.2, mix(s.looks.lapel, ink, 0.14), 0.9);
  b.tape(mirrored ? falling : rising, 4.4, s.looks.lapel, 0.9);
}

void small_round_collar(Brush& b, const Body& s) { ring(b, s, s.looks.lapel); }

void small_trimmed_collar(Brush& b, const Body& s) { ring(b, s, s.looks.trim); }

void small_side_buttons(Brush& b, const Body& s) {
  ring(b, s, s.looks.lapel);
  b.tape({s.trunk(2, -32), s.trunk(8, -27), s.trunk(10, -14), s.trunk(10, -2)}, 2, s.looks.lapel, 0.7);
  for (double y : {-27, -18, -9}) b.spot(s.trunk(9, y), 1.4, 1.4, old_gold, 1, 0.7);
}

void small_armour_collar(Brush& b, const Body& s) {
  b.tape({s.trunk(-7, -36), s.trunk(1, -31), s.trunk(9, -36)}, 6, s.looks.trim, 1.1);
}

void small_fur_collar(Brush& b, const Body& s) {
  const auto tufts = [&](double r, Colour c) {
    for (int i = 0; i <= 8; ++i) b.dot(s.trunk(-10 + 22 * i / 8.0, -36 + 11 * std::sin(i * pi / 8)), r, c);
  };
  tufts(4.5, ink);
  tufts(3.6, s.looks.lapel);
}

void small_straw_cord(Brush& b, const Body& s) {
  b.tape({s.trunk(-7, -37), s.trunk(1, -33), s.trunk(9, -37)}, 3.4, dark_straw, 1);
}

}  // namespace atelier::people
