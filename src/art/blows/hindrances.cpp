#include "art/blows/touches.h"

namespace atelier::blows {

// Points on his body are struck one after another, and a thread holds them.
void sealed(Brush& b, Point body, Point, double t, const Tint& c) {
  const Point points[] = {body + Point{-9, -15}, body + Point{10, -6}, body + Point{-5, 7}, body + Point{7, 20}};
  const double left = 1 - leave(t, 0.72, 1);
  for (int i = 0; i < 3; ++i) {
    const Way thread({points[i], points[i + 1]});
    const Span drawn{0, arrive(t, 0.16 + i * 0.1, 0.28 + i * 0.1)};
    plain(b, thread, drawn, 5.4 * left, c.dark, 0.9);
    plain(b, thread, drawn, 3 * left, c.light);
  }
  for (int i = 0; i < 4; ++i) {
    const double age = part(t, i * 0.1, 0.3 + i * 0.1), r = 4 + 15 * arrive(age);
    if (age <= 0) continue;
    ring(b, points[i], {r, r}, 4 * (1 - age), c.dark, 0.8);
    b.dot(points[i], 5 * left, c.dark);
    b.dot(points[i], 3.6 * left, c.body);
    b.dot(points[i], 1.6 * left, c.light);
  }
}

// Stars about his head.
void stunned(Brush& b, Point body, Point, double t, const Tint& c) {
  const Point head = body + head_of_it + Point{0, -15};
  const double size = swell(t, 0.15);
  const auto star = [&](Point at, double r, double turn, double edge, Colour colour) {
    Points p;
    for (int i = 0; i < 10; ++i) p.push_back(at + polar(turn + i * pi / 5, (i & 1 ? 0.45 : 1) * r + edge));
    shard(b, p, colour);
  };
  for (int i = 0; i < 4; ++i) {
    const double turn = i * pi / 2 + t * 9, r = 6.8 * (0.75 + 0.25 * std::sin(turn)) * size;
    const Point at = head + Point{std::cos(turn) * 25 * size, std::sin(turn) * 8 * size};
    star(at, r, turn, 1.5, c.dark);
    star(at, r, turn, 0, c.body);
  }
}

namespace {

void ice_at_feet(Brush& b, Point feet, double t, const Tint& c) {
  for (int i = 0; i < 7; ++i) {
    const double x = i * 9 - 27,
                 high = grain(51, i, 12, 27) * arrive(t, 0.03 * i, 0.2 + 0.03 * i) * (1 - leave(t, 0.7, 1));
    if (high < 1) continue;
    const Point root = feet + Point{x, 4 - std::abs(x) * 0.07}, tip = root + Point{x * 0.14, -high};
    shard(b, {root + Point{-5.4, 1.3}, tip + Point{0, -2}, root + Point{5.4, 1.3}}, c.dark);
    shard(b, {root + Point{-4, 0}, tip, root + Point{4, 0}}, c.body);
    shard(b, {root + Point{-4, 0}, tip, root + Point{-0.6, 0}}, c.light);
  }
}

void snowflake(Brush& b, Point at, double r, double turn, const Tint& c) {
  for (int i = 0; i < 3; ++i) {
    const Point arm = polar(i * pi / 3 + turn, r);
    b.line({at - arm, at + arm}, 3.4, c.dark);
    b.line({at - arm, at + arm}, 1.5, c.light);
  }
}

}  // namespace

void slowed(Brush& b, Point body, Point, double t, const Tint& c) {
  b.wash(body + feet_of_it, 40, 16, c.light, 0.9 * swell(t, 0.25));
  ice_at_feet(b, body + feet_of_it, t, c);
  for (int i = 0; i < 4; ++i) {
    const double age = part(t, 0.08 * i, 0.7 + 0.08 * i);
    if (lasts(age))
      snowflake(b, body + Point{i * 16 - 24 + 4 * std::sin(age * 6), 46 * age - 42}, 5.4 * swell(age, 0.3), age, c);
  }
}

// A stroke of ink over his eyes, that runs down.
void blinded(Brush& b, Point body, Point, double t, const Tint& c) {
  const Point eyes = body + head_of_it + Point{2, 9};
  const Way way({eyes + Point{-31, 4}, eyes + Point{-8, -2}, eyes + Point{12, 1}, eyes + Point{33, -5}});
  stroke(b, way, {leave(t, 0.55, 0.95), arrive(t, 0, 0.16)}, 17, {c.dark, c.dark, c.body}, 5);
  for (int i = 0; i < 4; ++i) {
    const double age = part(t, 0.15 + 0.06 * i, 0.8), x = i * 10 - 15;
    if (lasts(age))
      plain(b, Way({eyes + Point{x, 3}, eyes + Point{x + 1, 8 + grain(61, i, 10, 26) * arrive(age)}}), {leave(age), 1},
            4.4, c.dark, 0.95);
  }
}

// His thoughts turn in a circle.
void confused(Brush& b, Point body, Point, double t, const Tint& c) {
  const Point head = body + head_of_it + Point{0, -21};
  const double size = swell(t, 0.2), age = part(t, 0.15, 0.9);
  Points spiral;
  for (int i = 0; i <= 14; ++i) {
    const double way = i / 14.0, turn = way * 4.6 * pi + t * 8;
    spiral.push_back(head + Point{std::cos(turn) * 25, std::sin(turn) * 13} * (way * size));
  }
  line(b, Way(spiral), {leave(t, 0.7, 1), arrive(t, 0, 0.3)}, 6, c);
  for (double side : {-1, 1}) {
    const Point at = body + Point{side * 33, -20 - 12 * age};
    const Way mark({at + Point{-5, -4}, at + Point{0, -9}, at + Point{5, -3}, at + Point{0, 3}, at + Point{0, 8}});
    line(b, mark, {leave(age, 0.5, 1), arrive(age, 0, 0.4)}, 4, c);
  }
}

}  // namespace atelier::blows
