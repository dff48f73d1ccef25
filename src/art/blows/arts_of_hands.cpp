#include "art/blows/arts.h"

namespace atelier::blows {

// ---- A straight thread for each of them, and the rings it leaves in the air ----

namespace {

void rings_on_way(Brush& b, const Way& way, double t, const Tint& c) {
  for (int i = 0; i < 3; ++i) {
    const double at = 0.22 + 0.2 * i, age = part(t, 0.05 + 0.05 * i, 0.55 + 0.05 * i);
    if (!lasts(age)) continue;
    const Point radius{2 + 4 * arrive(age), 5 + 11 * arrive(age)};
    b.placed(way.at(at), 1, way.heading(at), [&] { edged_ring(b, {}, radius, 3.8 * (1 - age), 2 * (1 - age), c); });
  }
}

}  // namespace

void finger(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  for (std::size_t i = 0; i < to.size(); ++i) {
    const int seed = int(i);
    const double own = t - 0.07 * double(i), tail = leave(own, 0.26, 0.62);
    const Way way = beyond(hand, {to[i]}, 40);
    rings_on_way(b, way, own, c);
    line(b, way, {tail, arrive(own, 0, 0.2)}, 5.4 * (1 - 0.6 * tail), c);
    burst(b, to[i], 17, part(own, 0.16, 0.6), c, seed + 1);
    spray(b, to[i], {heading(hand, to[i]), 0.9, 46, 5, 2.6}, part(own, 0.16, 0.71), c.dark, seed + 7);
  }
}

// ---- Three cuts side by side, as an animal leaves them ----

void claws(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  for (std::size_t n = 0; n < to.size(); ++n) {
    const double own = t - 0.08 * double(n), side = hand.x < to[n].x ? 1 : -1;
    for (int i = 0; i < 3; ++i) {
      const Point at = to[n] + Point{(i - 1) * 15.0, std::abs(i - 1) * 4.0};
      const double cut = own - 0.03 * i;
      const Way way({at + Point{-side * 17, -38}, at + Point{side * 5, -14}, at + Point{side * 7, 12},
                     at + Point{-side * 9, 37}});
      stroke(b, way, {leave(cut, 0.28, 0.6), arrive(cut, 0.06, 0.2)}, i == 1 ? 10 : 8, c, i + 2);
    }
    spray(b, to[n], {pi / 2 - side * 0.5, 1.6, 50, 8, 3.2}, part(own, 0.18, 0.8), c.dark, int(n) + 51);
  }
}

// ---- Four teeth that close on him, and the marks they leave ----

namespace {

// Broad at its root, bent towards him.
struct Tooth {
  Point root, tip;
  double wide, high;
  double row;   // -1 above, 1 below
  double side;  // to where the animal bites
};
void tooth(Brush& b, const Tooth& k, double left, double right, double edge, Colour c) {
  const Point tip = k.tip - Point{0, k.row * edge * 2}, bend{-k.side * 7, -k.row * k.high * 0.5};
  const Point from = k.root + Point{left, 0}, to = k.root + Point{right, 0}, out = from + bend, back = to + bend;
  const double near_tip = tip.y + k.row * k.high * 0.2, gum = k.root.y + k.row * (5 + edge);
  cairo_new_path(b.cr);
  cairo_move_to(b.cr, from.x, from.y);
  cairo_curve_to(b.cr, out.x, out.y, tip.x + bend.x * 0.3, near_tip, tip.x, tip.y);
  cairo_curve_to(b.cr, tip.x + bend.x * 0.1, near_tip, back.x, back.y, to.x, to.y);
  cairo_curve_to(b.cr, to.x, gum, from.x, gum, from.x, from.y);
  b.fill(c);
}

void mark_of_tooth(Brush& b, Point at, double age, const Tint& c) {
  if (!lasts(age)) return;
  ring(b, at, Point{1, 1} * (3 + 9 * arrive(age)), 3.4 * (1 - age), c.dark, 0.8);
  b.dot(at, 3 * (1 - age), rgb(0xa8332a));
}

}  // namespace

void bite(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  for (std::size_t n = 0; n < to.size(); ++n) {
    const double own = t - 0.08 * double(n), side = hand.x < to[n].x ? 1 : -1, grown = arrive(own, 0, 0.1),
                 open = 24 * (1 - leave(own, 0, 0.17)), left = grown * (1 - leave(own, 0.36, 0.6));
    const Point at = to[n] - Point{side * 4, 0};
    for (double row : {-1, 1})
      for (double x : {-1, 1}) {
        const bool above = row < 0;
        const double off = x * (above ? 14 : 9), high = (above ? 38 : 26) * grown, wide = (above ? 6.6 : 5) * left;
        const Point root = at + Point{off * 1.15, row * (open + (above ? 30 : 24))},
                    tip = root + Point{side * 5 - off * 0.1, -row * high};
        const Tooth k{root, tip, wide, high, row, side};
        if (wide > 0.6) {
          tooth(b, k, -wide - 1.5, wide + 1.5, 1.5, c.dark);
          tooth(b, k, -wide, wide, 0, c.light);
          tooth(b, k, wide * 0.1, wide, 0, c.body);
        }
        mark_of_tooth(b, tip, part(own, 0.2, 0.85), c);
      }
    spray(b, at, {pi / 2, 2.8, 44, 7, 3}, part(own, 0.18, 0.8), rgb(0x8f2a22), int(n) + 61);
  }
}

}  // namespace atelier::blows
