#include "art/blows/touches.h"

namespace atelier::blows {

namespace {

// Tongues of a flame or of breath that rise about somebody.
struct Rise {
  int count;
  double high, width;
  int seed;
};
void rise(Brush& b, Point body, const Rise& r, double t, const Tint& c) {
  for (int i = 0; i < r.count; ++i) {
    const double late = 0.3 * grain(r.seed, i), age = part(t, late, late + 0.68), side = i & 1 ? 1 : -1,
                 x = side * (0.42 + 0.62 * grain(r.seed + 2, i)), lean = 6 * std::sin(i * 2.1 + t * 7);
    if (!lasts(age)) continue;
    const Point root = body + feet_of_it + Point{x * 27, -3},
                tip = root + Point{lean - x * 6, -r.high * grain(r.seed + 1, i, 0.7, 1.05)}, up = tip - root;
    const Way way(
        {tip, root + up * 0.66 - Point{side * 7 + lean, 0}, root + up * 0.3 + Point{side * 6 + lean, 0}, root});
    line(b, way, {1 - arrive(age, 0, 0.55), 1 - leave(age, 0.3, 1)}, r.width, c);
  }
}

}  // namespace

void healed(Brush& b, Point body, Point, double t, const Tint& c) {
  const Point feet = body + feet_of_it;
  b.wash(feet + Point{0, -24}, 42, 62, c.light, 0.8 * swell(t, 0.25));
  ring(b, feet, Point{16, 5} + Point{20, 6} * arrive(t), 5 * (1 - t), c.dark, 0.6);
  rise(b, body, {5, 66, 4.6, 13}, t, c);
  for (int i = 0; i < 6; ++i) {
    const double age = part(t, 0.06 * i, 0.06 * i + 0.66), turn = 2 * std::sin(age * 6 + i) - 1,
                 r = 7.4 * swell(age, 0.3);
    if (!lasts(age)) continue;
    const Point at = body + Point{grain(14, i, -32, 32) + 7 * std::sin(age * 7 + i), 34 - 78 * arrive(age)};
    const auto leaf = [&](double edge, Colour colour) {
      const Point along = polar(turn, r + edge);
      shard(b, {at - along, at + polar(turn + 1.2, r * 0.5 + edge), at + along, at + polar(turn - 1.2, r * 0.5 + edge)},
            colour);
    };
    leaf(1.3, c.dark);
    leaf(0, c.body);
  }
}

void revived(Brush& b, Point body, Point, double t, const Tint& c) {
  const Point feet = body + feet_of_it;
  const double left = 1 - leave(t, 0.6, 1), wide = 27 * arrive(t, 0, 0.24) * left;
  b.wash(feet + Point{0, -46}, wide * 1.7, 96, c.body, 0.75 * left);
  b.wash(feet + Point{0, -46}, wide * 0.8, 90, c.light, 0.85 * left);
  for (double late : {0.0, 0.14}) {
    const double age = part(t, late, 0.7 + late);
    edged_ring(b, feet, Point{12, 4} + Point{44, 13} * arrive(age), 8 * (1 - age), 5 * (1 - age), c);
  }
  for (double side : {-1, 1})  // two wings
    for (int i = 0; i < 5; ++i) {
      const double turn = side * (0.72 + i * 0.27) - pi / 2, far = 62 - i * 6, late = i * 0.035;
      const Point root = body + Point{side * 7, -4};
      line(b,
           Way({root + polar(turn, 9), root + polar(turn + side * 0.12, far * 0.6),
                root + polar(turn - side * 0.14, far)}),
           {leave(t, 0.56, 0.94), arrive(t, 0.12 + late, 0.44 + late)}, 9 - i * 0.7, c);
    }
}

void cleansed(Brush& b, Point body, Point, double t, const Tint& c) {
  for (int i = 0; i < 3; ++i) {
    const double age = part(t, i * 0.11, 0.62 + i * 0.11), r = 31 - 7 * std::abs(age - 0.4),
                 width = 6 * swell(age, 0.4);
    if (!lasts(age)) continue;
    const Point at = body + feet_of_it + Point{0, -88 * change(age)};
    ring(b, at, {r, r * 0.3}, width + 2.4, c.dark, 0.7);
    ring(b, at, {r, r * 0.3}, width, i == 1 ? c.light : c.body, 1);
  }
  for (int i = 0; i < 6; ++i) {
    const double age = part(t, 0.25 + 0.07 * i, 0.6 + 0.07 * i), r = 8 * swell(age, 0.4);
    if (!lasts(age)) continue;
    const Point at = body + Point{grain(17, i, -30, 30), grain(18, i, -44, 34)};
    const auto spark = [&](double wide, double high, Colour colour, double alpha) {
      shard(b, {at - Point{0, high}, at + Point{wide, 0}, at + Point{0, high}, at - Point{wide, 0}}, colour, alpha);
    };
    spark(r * 0.24 + 1, r + 1, c.dark, 0.8);
    spark(r, r * 0.24, c.light, 1);
    spark(r * 0.24, r, c.light, 1);
  }
}

void guarded(Brush& b, Point body, Point other, double t, const Tint& c) {
  const double go = heading(body, other), turn = go / (2 * pi), left = 1 - leave(t, 0.55, 1);
  for (int i = 0; i < 3; ++i) {
    const double r = 31 + i * 9 + 3 * arrive(t), half = (0.21 - i * 0.03) * arrive(t, i * 0.05, 0.18 + i * 0.05);
    const Span arc{turn - half, turn + half};
    ring(b, body, {r, r}, (i ? 6.4 : 9.4) * left + 1.4, c.dark, 0.9 * left, arc);
    ring(b, body, {r, r}, (i ? 4.2 : 7) * left, i ? c.body : c.light, left, arc);
  }
  burst(b, body + polar(go, 34), 13, part(t, 0.06, 0.42), c, 6);
}

// The air closes where he stood.
void dodged(Brush& b, Point body, Point other, double t, const Tint& c) {
  const double away = body.x < other.x ? -1 : 1;
  for (int i = 0; i < 3; ++i) {
    const double late = 0.06 * i, r = away * (30 + i * 9);
    const Point at = body + Point{-away * (4 + i * 2), 2.0 - i * 3};
    const Way way({at + Point{-r * 0.5, 40}, at + Point{-r, 12}, at + Point{-r * 0.86, -22}, at + Point{-r * 0.1, -46},
                   at + Point{r * 0.5, -44}});
    line(b, way, {leave(t, 0.22 + late, 0.86), arrive(t, late, 0.34 + late)}, 4.6 - i, c);
  }
}

// Two halves of one ring, one dark, one light, turn the blow round.
void reflected(Brush& b, Point body, Point other, double t, const Tint& c) {
  const double size = swell(part(t, 0, 0.62), 0.4), back = part(t, 0.36, 1);
  const auto half = [&](double turn, const Tint& tint, int seed) {
    Points knots;
    for (int i = 0; i <= 7; ++i) knots.push_back(body + polar(turn + t * 12 + i * 0.4, (35 - i * 2.2) * size));
    stroke(b, Way(knots), {}, 15 * size, tint, seed);
  };
  if (size > 0.02) {
    half(0, {soot, c.dark, c.body}, 4);
    half(pi, {c.dark, c.light, rgb(0xfffdf4)}, 5);
  }
  if (back <= 0) return;
  const Way way({body, (body + other) * 0.5 - Point{0, distance(body, other) * 0.14}, other});
  stroke(b, way, {leave(back, 0.2, 0.7), arrive(back, 0, 0.4)}, 11, c, 9);
  burst(b, other, 17, part(back, 0.36, 0.9), c, 5);
}

void roused(Brush& b, Point body, Point, double t, const Tint& c) {
  const Point feet = body + feet_of_it;
  b.wash(feet + Point{0, -30}, 44, 66, c.body, 0.45 * swell(t, 0.25));
  ring(b, feet, Point{18, 6} + Point{18, 5} * arrive(t), 6 * (1 - t), c.dark, 0.8);
  rise(b, body, {8, 84, 8.4, 33}, t, c);
}

}  // namespace atelier::blows
