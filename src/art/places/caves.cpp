// Rock all around: a wall behind, and jagged frames, each darker than the one before.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/places/stages.h"
#include "art/places/surroundings.h"

namespace atelier::places {

using std::numbers::pi;

namespace {

void back_wall(Scene& s) {
  s.area(0, 0, s.width, s.height);
  s.fade({0, 40}, s.darker(s.wall, 0.2), {0, s.floor}, lighter(s.wall, 0.18));
  for (int i = 0; i < 90; ++i) {
    const Point from{s.any(s.width * 0.1, s.width * 0.9), s.any(40, s.floor - 20)};
    s.dash(from, from + Point{s.any(-14, 14), s.any(14, 66)}, s.any(1, 7), s.mood.ink, s.any(0.03, 0.13), s.any(-7, 7));
  }
}

// Where one looks through; 1 reaches the sides of the picture.
Points hole(Scene& s, Point middle, double open) {
  constexpr int corners = 96;
  const unsigned seed = unsigned(s.random());
  Points p;
  for (int i = 0; i < corners; ++i) {
    const double way = i * 2 * pi / corners, x = std::cos(way), y = std::sin(way);
    const double closes = std::min(1.0, (corners - 1 - i) / 8.0);  // where it began
    const double reach = open * (1 + 0.15 * rough(i * 0.3, seed, 2) * closes + 0.035 * noise(i * 0.9, seed + 3));
    p.push_back(middle + Point{std::copysign(std::pow(std::abs(x), 0.75), x) * s.width * 0.5 * reach,
                               std::copysign(std::pow(std::abs(y), 0.8), y) * (y < 0 ? 214 : s.height - 150) * reach});
  }
  return p;
}

// They run outwards; beside each lies a light one.
void creases(Scene& s, const Points& edge, Point middle) {
  for (int i = 0; i < 90; ++i) {
    const Point corner = edge[s.random() % edge.size()], out = (corner - middle) * (1 / distance(corner, middle));
    const double length = s.any(16, 84), off = s.any(0, 70) * s.any(0, 1), width = s.any(1.5, 9), bend = s.any(-9, 9);
    if (corner.y > s.height - 40) continue;
    const Point from = corner + out * off, to = corner + out * (length + off) + Point{s.any(-20, 20), 0};
    s.dash(from, to, width, s.mood.ink, s.any(0.1, 0.26), bend);
    s.dash(from + Point{width * 0.7, 2}, to + Point{width * 0.5, 0}, width * 0.6, white, 0.07, bend);
  }
}

void frame(Scene& s, double open, double dark) {
  const Point middle{s.middle(), 262};
  Points edge = hole(s, middle, open);
  s.straight(edge);
  cairo_rectangle(s.cr, -5, -5, s.width + 10, s.height + 10);
  cairo_set_fill_rule(s.cr, CAIRO_FILL_RULE_EVEN_ODD);
  s.fill(s.darker(s.wall, dark));
  cairo_set_fill_rule(s.cr, CAIRO_FILL_RULE_WINDING);
  creases(s, edge, middle);
  edge.push_back(edge[0]);
  s.stroke(edge, 5, s.mood.ink, 0.5, 1.4, [](double way) { return 0.4 + 0.6 * std::abs(std::sin(way * 21)); });
  for (Point& p : edge) p = middle + (p - middle) * 0.985;
  s.stroke(edge, 5, white, 0.1, 1.4, [](double way) { return std::abs(std::sin(way * 17)); });
}

}  // namespace

void cave(Scene& s, const Place& place) {
  const Mood was = s.mood;
  s.mood.paper = lighter(s.wall, 0.2);
  s.mood.near = s.darker(s.wall, 0.3);
  s.mood.far = s.wall;
  back_wall(s);
  ground(place.ground.empty() ? "bare rock" : place.ground)(s);
  frame(s, 0.84, 0.22);
  lamplight(s);
  put_things(s, place);
  frame(s, 1.06, 0.5);
  s.mood = was;
  if (const auto paint = weather(place.weather)) paint(s);
  s.lighten(0.4);
}

}  // namespace atelier::places
