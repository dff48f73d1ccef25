#include <algorithm>
#include <array>

#include "art/people/figure.h"

namespace atelier::people {

Point joint(Point from, Point to, double bone, double side) {
  const Point way = to - from;
  const double far = std::max(1.0, distance(from, to)), half = std::min(far / 2, bone * 0.995),
               out = std::sqrt(bone * bone - half * half) * side / far;
  return from + way * 0.5 + Point{-way.y, way.x} * out;
}

Point reach(Point from, Point to, double most) {
  const double far = distance(from, to);
  return far <= most ? to : from + (to - from) * (most / far);
}

namespace {

void bone(Brush& b, Point from, Point to, double r, double r_there, Colour c) {
  const Point way = to - from, aside = Point{-way.y, way.x} * (1 / std::max(0.01, distance(from, to)));
  b.dot(from, r, c);
  b.dot(to, r_there, c);
  b.straight({from + aside * r, to + aside * r_there, to - aside * r_there, from - aside * r});
  b.fill(c);
}

}  // namespace

void limb(Brush& b, const Point (&p)[3], const double (&thick)[3], Colour c) {
  constexpr double edge = 1.35;
  for (int i = 0; i < 2; ++i) bone(b, p[i], p[i + 1], thick[i] + edge, thick[i + 1] + edge, ink);
  for (int i = 0; i < 2; ++i) bone(b, p[i], p[i + 1], thick[i], thick[i + 1], c);
}

void fist(Brush& b, Point at, double turn, Colour skin) {
  const Colour crease = mix(skin, ink, 0.6);
  b.placed(at, 1, turn, [&] {
    b.flat({{-4.6, -3.6}, {1, -5}, {5.6, -3.4}, {6.2, 1.4}, {4, 5}, {-2.6, 4.6}, {-5, 1}}, skin, 1, 1.3);
    for (double y : {-1.9, 0.9}) b.dash({2.2, y}, {5.6, y + 0.2}, 0.9, crease);
    b.curve({{-2.4, 1.6}, {1.4, 1.2}, {2.6, 3.2}}, 1, crease, 1);
  });
}

void open_hand(Brush& b, Point at, double turn, Colour skin, Fingers fingers) {
  using Finger = std::array<Point, 3>;
  const auto way = [](double angle, double far) { return Point{std::cos(angle), std::sin(angle)} * far; };
  std::vector<Finger> all;
  for (int i = 0; i < fingers.count; ++i) {
    const double off = i - (fingers.count - 1) / 2.0, own = turn + off * fingers.spread,
                 length = fingers.count == 2 ? 6 : 5.4 - 0.5 * off * off;
    const Point root = at + way(turn, 2.4) + way(turn + pi / 2, off * 2.1), middle = root + way(own, length);
    all.push_back({root, middle, middle + way(own + fingers.bend, length * 0.75)});
  }
  const double thumb = turn + 0.95;
  all.push_back({at + way(thumb + 0.5, 2), at + way(thumb, 5.4), at + way(thumb - 0.2, 7.6)});

  const auto paint = [&](double width, double palm, Colour c) {
    for (const auto& [root, middle, tip] : all) {
      cairo_move_to(b.cr, root.x, root.y);
      cairo_line_to(b.cr, middle.x, middle.y);
      cairo_line_to(b.cr, tip.x, tip.y);
    }
    b.outline(width, c);
    b.dot(at, palm, c);
  };
  paint(4.3, 5, ink);
  paint(2.1, 3.9, skin);
  for (std::size_t i = 0; i + 2 < all.size(); ++i)
    b.dash((all[i][0] + all[i + 1][0]) * 0.5, (all[i][1] + all[i + 1][1]) * 0.5, 0.7, mix(skin, ink, 0.55), 0.9);
}

void shadow_on_ground(Brush& b, double x, double half) {
  b.spot({x, 1}, half + 9, 7, rgb(0x1c1712), 0.2);
  b.spot({x, 1}, half, 4.6, rgb(0x1c1712), 0.26);
}

}  // namespace atelier::people
