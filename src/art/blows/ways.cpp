#include <cmath>

#include "art/blows/arts.h"

namespace atelier::blows {

namespace {
Point towards(Point from, Point to, double far) { return (to - from) * (far / distance(from, to)); }
}  // namespace

Way beyond(Point hand, const Line& to, double far) {
  Points knots{hand};
  knots.insert(knots.end(), to.begin(), to.end());
  const Point last = knots.back(), before = knots[knots.size() - 2];
  knots.push_back(last + towards(before, last, far));
  return Way(knots);
}

Way across(Point hand, const Line& to, double tilt, double before, double bow) {
  const double go = heading(hand, to[0]);
  if (to.size() == 1) {
    const Point out = polar(go, bow), at = to[0] - out * 0.55, along = polar(go + tilt, before);
    return Way({at - along, at - along * 0.55 + out * 0.7, at + out, at + along * 0.55 + out * 0.7, at + along});
  }
  Points knots{to[0] + towards(to[1], to[0], before) + Point{0, bow * 0.9}};
  for (std::size_t i = 0; i < to.size(); ++i) knots.push_back(to[i] - Point{0, bow * (i + 1 == to.size() ? 0.2 : 0.5)});
  knots.push_back(to.back() + towards(to[to.size() - 2], to.back(), before) + Point{0, bow * 0.5});
  return Way(knots);
}

Way front(Point hand, const Line& to, double t, double go) {
  Point middle;
  for (Point p : to) middle = middle + p * (1.0 / double(to.size()));
  const double size = 0.3 + 0.7 * t;
  const Point at = middle + (hand - middle) * ((1 - t) * 0.92), out = polar(go, 16 * size),
              end = towards(to[0], to.back(), 42);
  Points knots{at + (to[0] - end - middle) * size - out};
  for (Point p : to) knots.push_back(at + (p - middle) * size + out * (p.x == to[0].x || p.x == to.back().x ? 0.6 : 1));
  knots.push_back(at + (to.back() + end - middle) * size - out);
  return Way(knots);
}

bool abreast(Point hand, const Line& to) {
  const double row = heading(to[0], to.back()), go = heading(hand, (to[0] + to.back()) * 0.5);
  return to.size() > 1 && std::abs(std::sin(row - go)) > 0.55;
}

double reached(const Line& to, std::size_t i, double first, double last) {
  return to.size() < 2 ? first : first + (last - first) * double(i) / double(to.size() - 1);
}

void glance(Brush& b, Point hand, Point to, double t, double arrives, double width, const Tint& c) {
  const Way way({hand, (hand + to) * 0.5 - Point{0, distance(hand, to) * 0.07}, to});
  line(b, way, {leave(t, 0, arrives * 1.3), arrive(t, 0, arrives)}, width, c);
}

}  // namespace atelier::blows
