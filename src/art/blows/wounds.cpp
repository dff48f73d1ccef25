#include "art/blows/touches.h"

namespace atelier::blows {

void poisoned(Brush& b, Point body, Point, double t, const Tint& c) {
  b.wash(body, 38, 46, c.body, 0.55 * swell(t, 0.2));
  for (int i = 0; i < 8; ++i) {
    const double age = part(t, 0.05 * i, 0.05 * i + 0.6), r = grain(5, i, 3, 6.5) * swell(age, 0.3);
    if (!lasts(age)) continue;
    const Point bubble =
        body + Point{grain(3, i, -24, 24) + 4 * std::sin(age * 9 + i), grain(4, i, 0, 34) - 52 * arrive(age)};
    b.dot(bubble, r + 1.3, c.dark, 0.9);
    b.dot(bubble, r, c.body);
    b.dot(bubble + Point{-r * 0.3, -r * 0.35}, r * 0.34, c.light);
  }
}

void bleeding(Brush& b, Point body, Point other, double t, const Tint& c) {
  const Way cut({body + Point{-21, -13}, body + Point{0, -3}, body + Point{22, 11}});
  line(b, cut, {leave(t, 0.3, 0.7), arrive(t, 0, 0.1)}, 7, c);
  spray(b, body, {heading(other, body), 1.5, 54, 11, 4.6}, part(t, 0.05, 0.75), c.body, 41);
  for (int i = 0; i < 4; ++i) {
    const double age = part(t, 0.2 + 0.09 * i, 0.62 + 0.09 * i);
    if (!lasts(age)) continue;
    const Point drop = body + Point{-15.0 + i * 10, -6 + i * 5 + 40 * leave(age)};
    b.dot(drop, 2.8 * (1 - 0.4 * age), c.body);
    shard(b, {drop + Point{-2.2, -0.8}, drop + Point{0, -9}, drop + Point{2.2, -0.8}}, c.body);
  }
}

void torn(Brush& b, Point body, Point other, double t, const Tint& c) {
  poisoned(b, body, other, t, tint_of(rgb(0x6f9a45)));
  bleeding(b, body, other, t, c);
}

// It breaks within, where nobody sees it.
void hurt_inside(Brush& b, Point body, Point, double t, const Tint& c) {
  for (int i = 0; i < 3; ++i) {
    const double age = part(t, 0.1 * i, 0.55 + 0.1 * i), r = 42 * (1 - arrive(age)) + 3;
    if (lasts(age)) edged_ring(b, body, {r, r}, 7.4 * swell(age, 0.3), 4.4 * swell(age, 0.3), c);
  }
  const double breaks = part(t, 0.35, 1), far = 24 * arrive(breaks);
  if (!lasts(breaks)) return;
  b.dot(body, 9 * swell(breaks, 0.2), c.dark, 0.9);
  for (int i = 0; i < 6; ++i) {
    const double turn = i * pi / 3 + 0.3;
    line(b, Way({body + polar(turn, 3), body + polar(turn + 0.35, far * 0.55), body + polar(turn - 0.1, far)}),
         {leave(breaks), 1}, 3.4, c);
  }
}

void executed(Brush& b, Point body, Point, double t, const Tint& c) {
  const Way down({body + Point{10, -92}, body + Point{3, -30}, body + Point{-2, 20}, body + Point{-9, 62}}),
      across({body + Point{-52, 5}, body + Point{0, -2}, body + Point{54, -8}});
  stroke(b, down, {leave(t, 0.34, 0.74), arrive(t, 0, 0.12)}, 24, {soot, soot, c.light}, 3);
  line(b, across, {leave(t, 0.34, 0.7), arrive(t, 0.1, 0.2)}, 8, c);
  burst(b, body, 25, part(t, 0.08, 0.5), c, 4);
  spray(b, body, {-pi / 2, 2 * pi, 66, 14, 5}, part(t, 0.1, 0.8), c.body, 71);
}

void doomed(Brush& b, Point body, Point, double t, const Tint& c) {
  for (int i = 0; i < 2; ++i) {
    const double late = i * 0.12, side = i ? -1 : 1;
    const Way cut({body + Point{-34 * side, -38}, body + Point{-4 * side, -2}, body + Point{36 * side, 36}});
    stroke(b, cut, {leave(t, 0.42 + late, 0.84), arrive(t, late, 0.12 + late)}, 15, c, i + 2);
  }
  spray(b, body, {0, 2 * pi, 50, 9, 4}, part(t, 0.14, 0.8), c.dark, 73);
}

// His shield flies in pieces.
void broken(Brush& b, Point body, Point other, double t, const Tint& c) {
  constexpr int pieces = 9;
  constexpr double r = 34, wide = 2 * pi / pieces;
  const double go = heading(other, body), flown = arrive(t, 0.16, 0.9), left = 1 - leave(t, 0.4, 0.95),
               thick = 11 * left;
  for (int i = 0; i < pieces; ++i) {
    const double turn = i * wide, middle = turn + wide / 2, spin = flown * grain(81, i, -0.9, 0.9);
    const Point at = body + polar(middle, 26 * flown) + polar(go, 18 * flown);
    const auto piece = [&](double edge, Colour colour) {
      const auto corner = [&](double angle, double far) { return at + polar(angle + spin, far); };
      shard(b,
            {corner(turn - edge * 0.03, r + edge), corner(middle, r + 2 + edge),
             corner(turn + wide + edge * 0.03, r + edge), corner(turn + wide - 0.1 + edge * 0.04, r - thick - edge),
             corner(turn + 0.14 - edge * 0.04, r - thick * 0.7 - edge)},
            colour, left);
    };
    piece(1.6, c.dark);
    piece(0, i & 1 ? c.body : c.light);
  }
  line(b, Way({body - polar(go, 60), body, body + polar(go, 46)}), {leave(t, 0.2, 0.5), arrive(t, 0, 0.16)}, 8, c);
}

void drained(Brush& b, Point body, Point other, double t, const Tint& c) {
  b.wash(body, 34, 40, c.body, 0.5 * swell(t, 0.2));
  const double aside = heading(body, other) + pi / 2, far = distance(body, other);
  for (int i = 0; i < 5; ++i) {
    const double own = t - 0.07 * i, head = change(own, 0, 0.52);
    const Point from = body + Point{grain(91, i, -12, 12), grain(92, i, -22, 26)};
    const Way way({from, (from + other) * 0.5 + polar(aside, far * (i - 2) * 0.16), other});
    line(b, way, {change(own, 0.17, 0.72), head}, 5.2, c);
    if (!lasts(head)) continue;
    b.dot(way.at(head), 4.4, c.dark);
    b.dot(way.at(head), 3, c.light);
  }
  const double comes = part(t, 0.5, 1), r = 28 * (1 - arrive(comes)) + 6;
  if (comes > 0) ring(b, other, {r, r}, 5 * (1 - comes), c.body, 1);
}

// Wedges that point at him from outside: what the blow itself looks like stays to be seen.
void critical(Brush& b, Point body, Point, double t, const Tint& c) {
  const double near = 31 + 24 * change(t);
  for (int i = 0; i < 16; ++i) {
    const double turn = (i + grain(23, i, -0.3, 0.3)) * pi / 8, wide = (i & 1 ? 2.4 : 4) * (1 - t),
                 far = near + (i & 1 ? 16 : 33) * (1 - change(t, 0.25, 1));
    if (far - near < 1) continue;
    const auto wedge = [&](double edge, Colour colour) {
      const Point end = body + polar(turn, far + edge), side = polar(turn + pi / 2, wide + edge);
      shard(b,
            {body + polar(turn, near - edge * 3), end + side, body + polar(turn, near + (far - near) * 0.86 + edge),
             end - side},
            colour);
    };
    wedge(1.2, c.dark);
    wedge(0, c.body);
  }
}

}  // namespace atelier::blows
