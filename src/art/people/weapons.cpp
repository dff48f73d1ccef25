#include "art/people/held.h"

// Each lies along the x axis, the hand that holds it at 0.
namespace atelier::people {

namespace {

const Colour red = rgb(0xc23b2c), dull = rgb(0x8f9ba2);

void shaft(Brush& b, double from, double to, double width, Colour c) { b.tape({{from, 0}, {to, 0}}, width, c, 1.2); }

void whole_shaft(Brush& b, const Held& w) { shaft(b, -w.back, w.front, w.width, w.colour); }

void guard(Brush& b, double half, double width, Colour c) { b.tape({{6, -half}, {6, half}}, width, c, 1.1); }

// It hangs down, however the weapon is turned.
void tassel(Brush& b, double x, double wind) {
  cairo_matrix_t m;
  cairo_get_matrix(b.cr, &m);
  const double turn = std::atan2(m.yx, m.xx * m.yy < m.xy * m.yx ? -m.xx : m.xx);
  b.placed({x, 0}, 1, -turn, [&] { b.taper({{}, {1 - 5 * wind, 7}, {3 - 12 * wind, 17 - 3 * wind}}, 3.6, red); });
}

}  // namespace

// ---- Steel ----

void sword(Brush& b, const Held& w, double wind) {
  b.flat({{6, -2.5}, {54, -2.1}, {64, 0}, {54, 2.1}, {6, 2.5}}, w.colour, 1, 1.2);
  b.dash({8, 0}, {57, 0}, 0.9, dull, 0.9);
  shaft(b, -8, 5, 3.6, rgb(0x6b3a2c));
  guard(b, 6, 3, old_gold);
  tassel(b, -9, wind);
}

void blade(Brush& b, const Held& w, double wind) {
  b.flat({{6, -3}, {34, -5.6}, {58, -11}, {54, 1}, {32, 5.4}, {6, 3.4}}, w.colour, 1, 1.3);
  b.curve({{10, 2}, {34, 3}, {52, -2}}, 1, dull, 0.9);
  shaft(b, -10, 5, 4, ink);
  guard(b, 6, 3.4, old_gold);
  tassel(b, -11, wind);
}

void heavy_sword(Brush& b, const Held& w, double) {
  b.flat({{7, -5.4}, {60, -5}, {67, -1}, {66, 4}, {60, 5.2}, {7, 5.4}}, w.colour, 1, 1.5);
  b.dash({10, -1.4}, {60, -1.2}, 1.6, rgb(0x85868e), 0.9);
  shaft(b, -12, 6, 5, rgb(0x3a2c26));
  guard(b, 8, 3.6, rgb(0x6c6c74));
}

void axe(Brush& b, const Held& w, double) {
  whole_shaft(b, w);
  b.placed({w.front, 0}, 1, [&] {
    b.flat({{-12, -2}, {-15, -14}, {4, -15}, {0, -2}, {-2, 5}, {-10, 5}}, steel, 1, 1.3);
  });
}

void club(Brush& b, const Held& w, double) {
  shaft(b, -w.back, 20, w.width, rgb(0x6b4630));
  b.flat({{17, -4}, {30, -7}, {w.front + 4, -6}, {w.front + 6, 0}, {w.front + 4, 6}, {30, 7}, {17, 4}}, w.colour, 1,
         1.4);
}

void rings(Brush& b, const Held& w, double) {
  for (double x : {11, -3}) b.ring({x, -6}, 12, 3.8, x > 0 ? w.colour : silver, 1.3);
}

void needles(Brush& b, const Held& w, double) {
  for (double turn : {-0.32, 0.0, 0.32}) {
    const Point way{std::cos(turn), std::sin(turn)};
    b.tape({way * 4, way * 19}, 1.5, w.colour, 0.9);
  }
}

// ---- Poles ----

void spear(Brush& b, const Held& w, double wind) {
  shaft(b, -w.back, 54, w.width, w.colour);
  for (double y : {-3, 0, 3}) b.taper({{52, y * 0.3}, {47, y + 3}, {42 - 3 * wind, y * 1.7 + 7}}, 4, red);
  b.flat({{52, -2.6}, {58, -4.4}, {72, 0}, {58, 4.4}, {52, 2.6}}, steel, 1, 1.2);
}

void staff(Brush& b, const Held& w, double) {
  whole_shaft(b, w);
  for (double end : {-w.back, w.front - 8}) shaft(b, end, end + 8, w.width + 1, old_gold);
}

void bamboo(Brush& b, const Held& w, double) {
  whole_shaft(b, w);
  for (double x = -w.back + 12; x < w.front; x += 17) b.tape({{x, -2.6}, {x, 2.6}}, 1.5, rgb(0x35564a), 0);
}

void crutch(Brush& b, const Held& w, double) {
  whole_shaft(b, w);
  b.tape({{-w.back, -7}, {-w.back, 7}}, 4.4, w.colour, 1.2);
}

void broom(Brush& b, const Held& w, double) {
  shaft(b, -w.back, w.front - 12, w.width, w.colour);
  for (int i = -3; i <= 3; ++i)
    b.taper({{w.front - 14, i * 0.5}, {w.front - 2, i * 1.4}, {w.front + 11, i * 3.0}}, 3.6,
            i & 1 ? straw : dark_straw);
  b.tape({{w.front - 9, -3}, {w.front - 9, 3}}, 2.6, red, 0.8);
}

void hoe(Brush& b, const Held& w, double) {
  whole_shaft(b, w);
  b.flat({{w.front - 6, -1}, {w.front + 1, -2}, {w.front + 3, 16}, {w.front - 5, 17}}, iron, 1, 1.3);
}

// ---- What scholars and monks fight with ----

void writing_brush(Brush& b, const Held& w, double) {
  shaft(b, -w.back, 24, w.width, w.colour);
  b.flat({{23, -3}, {28, -3.4}, {37, 0}, {28, 3.4}, {23, 3}}, ink, 1, 0.8);
}

void flute(Brush& b, const Held& w, double wind) {
  whole_shaft(b, w);
  for (double x : {8, 14, 20, 26}) b.dot({x, -0.6}, 0.9, ink);
  tassel(b, -w.back, wind);
}

void tablet(Brush& b, const Held& w, double) {
  b.flat({{2, -3.4}, {24, -4}, {27, 0}, {24, 4}, {2, 3.4}}, w.colour, 1, 1.3);
}

void whisk(Brush& b, const Held& w, double wind) {
  const auto hair = [&](double i, double width, Colour c) {
    b.taper({{11, 0}, {24, -6 + i}, {35 - 5 * wind, i * 3}, {42 - 14 * wind, 15 + i * 2.4}}, width, c);
  };
  shaft(b, -w.back, 12, w.width, w.colour);
  for (int i = 0; i < 6; ++i) hair(i, 6.4, ink);
  for (int i = 0; i < 6; ++i) hair(i, 3.6, i & 1 ? rgb(0xf6f4ec) : rgb(0xd8d4c8));
}

void whip(Brush& b, const Held& w, double) {
  shaft(b, -8, 6, 4, rgb(0x3a2c26));
  b.taper({{6, 0}, {24, -13}, {44, -4}, {58, 9}, {76, 2}}, 4.4, w.colour);
}

void fan(Brush& b, const Held& w, double) {
  const auto rim = [&](int rib) { return Point{std::cos(rib * 0.16), std::sin(rib * 0.16)} * w.front; };
  for (int i = -4; i < 4; ++i) {
    b.straight({{}, rim(i), rim(i + 1)});
    b.fill_edged(i & 1 ? w.colour : rgb(0xe6dcc6), 0.9);
  }
}

void zither(Brush& b, const Held& w, double) {
  b.flat({{-30, -4}, {26, -6}, {32, 0}, {26, 6}, {-30, 5}, {-34, 0}}, w.colour, 1, 1.4);
  for (double y : {-2.4, 0.0, 2.4}) b.dash({-30, y}, {28, y}, 0.8, rgb(0xe6dcc6), 0.9);
}

}  // namespace atelier::people
