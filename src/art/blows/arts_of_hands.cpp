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

// ---- Bows of air that grow as they go; where they land, the print of a hand stands for a moment ----

namespace {

// Palm and joints, with paper between them, as high as the size.
void print_of_hand(Brush& b, Point at, double size, const Tint& c, double alpha) {
  constexpr struct {
    Point root, tip;
    double wide;
  } fingers[] = {{{-9, -4}, {-13.5, -18}, 5.4},
                 {{-3.2, -6.5}, {-4.6, -24}, 6},
                 {{3.2, -6.5}, {4.2, -23}, 5.8},
                 {{9, -4}, {12, -16}, 5},
                 {{-10.5, 8}, {-20, 0}, 5.8}};
  const auto bone = [&](Point from, Point to, double width, Colour colour) {
    cairo_move_to(b.cr, from.x, from.y);
    cairo_line_to(b.cr, to.x, to.y);
    b.outline(width, colour, alpha);
  };
  const auto palm = [&](double edge, Colour colour) {
    cairo_move_to(b.cr, -6.4, 4);  // the ball of the thumb
    cairo_curve_to(b.cr, -8, 10, -6, 15, -2.4, 17.6);
    b.outline(8.4 + edge, colour, alpha);
    cairo_move_to(b.cr, -2, 1.4);  // the edge of the hand
    cairo_curve_to(b.cr, 3, 0.4, 8.4, 2, 8, 7);
    cairo_curve_to(b.cr, 7.8, 12, 7, 14, 4.6, 17);
    b.outline(7.4 + edge, colour, alpha);
  };
  const auto paint = [&](double edge, Colour colour) {
    for (const auto& [root, tip, wide] : fingers) {
      const Point way = tip - root;
      bone(root + way * 0.12, root + way * 0.32, wide + edge, colour);
      bone(root + way * 0.66, tip, wide + edge, colour);
    }
    palm(edge, colour);
  };
  b.placed(at, size / 44, 0.12, [&] {
    paint(2.6, c.dark);
    paint(0, c.body);
  });
}

void bow_of_air(Brush& b, const Way& way, double t, int i, double left, const Tint& c) {
  const double r = (13 + 24 * t) * (1 - i * 0.14), turn = way.heading(t * 0.8);
  const Point at = way.at(t * (0.86 - 0.07 * i));
  Points bow;
  for (const auto& [off, far] : {Point{-1.5, 1}, {-0.8, 1.08}, {0, 1.1}, {0.8, 1.08}, {1.5, 1}})
    bow.push_back(at + polar(turn + off, r * far));
  stroke(b, Way(bow), {0.5 - 0.5 * left, 0.5 + 0.5 * left}, (i ? 9 : 14) * left, c, i + 3);
}

void palm_lands(Brush& b, Point at, double go, double age, const Tint& c, int seed) {
  if (!lasts(age)) return;
  const double grown = arrive(age);
  ring(b, at, Point{1, 1} * (18 + 30 * grown), 8 * (1 - grown), c.dark, 0.7);
  spray(b, at, {go, 2.4, 56, 8, 3.4}, age, c.dark, seed);
  print_of_hand(b, at, 40 + 10 * grown, c, 0.92 * (1 - leave(age, 0.34, 0.86)));
}

}  // namespace

void palm(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const Way way = beyond(hand, to, 30);
  const double go = heading(hand, (to[0] + to.back()) * 0.5);
  const bool wave = abreast(hand, to);
  for (int i = 2; i >= 0; --i) {
    const double own = t - i * 0.05, sent = arrive(own, 0, 0.25),
                 left = 1 - (wave ? leave(t, 0.12 + i * 0.05, 0.27 + i * 0.03) : leave(own, 0.18, 0.44));
    if (sent <= 0 || left <= 0.02) continue;
    if (wave) stroke(b, front(hand, to, sent, go), {0.5 - 0.5 * left, 0.5 + 0.5 * left}, (i ? 9 : 15) * left, c, i + 3);
    else bow_of_air(b, way, sent, i, left, c);
  }
  for (std::size_t i = 0; i < to.size(); ++i) {
    const double at = wave ? 0.22 : reached(to, i, 0.22, 0.34);
    palm_lands(b, to[i], go, part(t, at, at + 0.5), c, int(i) + 2);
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
