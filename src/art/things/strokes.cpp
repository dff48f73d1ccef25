#include "art/things/strokes.h"

#include <cmath>
#include <numbers>

#include "art/tables.h"

namespace atelier::things {

using std::numbers::pi;

namespace {

Points bent(Point from, Point over, Point to) {
  constexpr int steps = 24;
  Points p;
  for (int i = 0; i <= steps; ++i) {
    const double way = double(i) / steps, rest = 1 - way;
    p.push_back(from * (rest * rest) + over * (2 * way * rest) + to * (way * way));
  }
  return p;
}

// Around the middle, from one angle to another and from one distance to another.
Points turn(double from, double to, double near, double far) {
  constexpr int steps = 30;
  Points p;
  for (int i = 0; i <= steps; ++i) {
    const double way = double(i) / steps, angle = from + (to - from) * way, away = near + (far - near) * way;
    p.push_back(Point{50, 50} + Point{std::cos(angle), std::sin(angle)} * away);
  }
  return p;
}

Points wavy(Point from, Point to, double high, double waves) {
  constexpr int steps = 36;
  const Point along = to - from, aside = Point{-along.y, along.x} * (1 / distance(from, to));
  Points p;
  for (int i = 0; i <= steps; ++i) {
    const double way = double(i) / steps;
    p.push_back(from + along * way + aside * (high * std::sin(way * waves * 2 * pi)));
  }
  return p;
}

Points jagged(const Points& corners) {
  constexpr int steps = 5;
  Points p;
  for (std::size_t i = 0; i + 1 < corners.size(); ++i)
    for (int k = 0; k < steps; ++k) p.push_back(corners[i] + (corners[i + 1] - corners[i]) * (double(k) / steps));
  p.push_back(corners.back());
  return p;
}

std::vector<Points> burst() {
  constexpr int rays = 9;
  std::vector<Points> all;
  for (int i = 0; i < rays; ++i) {
    const Point out{std::cos(i * 2 * pi / rays), std::sin(i * 2 * pi / rays)}, middle{50, 50};
    all.push_back({middle + out * 22, middle + out * 35, middle + out * 44});
  }
  return all;
}

std::vector<Points> rain() {
  std::vector<Points> all;
  for (Point p :
       {Point{12, 8}, {34, 4}, {58, 7}, {82, 4}, {95, 24}, {16, 40}, {94, 54}, {18, 70}, {42, 80}, {66, 79}, {90, 78}})
    all.push_back({p, p + Point{-4, 8}, p + Point{-8, 16}});
  return all;
}

struct Movement {
  std::string_view word;
  std::vector<Points> strokes;
};
// The stamp covers the middle, so what matters happens around it.
const std::vector<Movement> movements{
    {"arc", {bent({7, 74}, {24, -34}, {95, 44})}},
    {"sweep", {bent({94, 22}, {86, 122}, {6, 60})}},
    {"slash", {bent({95, 5}, {62, 62}, {6, 94})}},
    {"thrust", {bent({5, 82}, {50, 42}, {96, 12}), bent({26, 94}, {62, 66}, {95, 40})}},
    {"cross", {bent({94, 6}, {56, 44}, {7, 93}), bent({6, 8}, {44, 56}, {93, 92})}},
    {"three",
     {bent({6, 40}, {26, 10}, {74, 6}), bent({5, 72}, {50, 50}, {95, 28}), bent({26, 94}, {74, 90}, {95, 60})}},
    {"circle", {turn(-2.0, 3.9, 41, 43)}},
    {"two circles", {turn(-2.6, 0.9, 42, 42), turn(0.6, 4.1, 42, 42)}},
    {"swirl", {turn(0, 3.4, 12, 48), turn(2.09, 5.5, 12, 48), turn(4.19, 7.6, 12, 48)}},
    {"spiral", {turn(0, 11, 6, 47)}},
    {"waves", {wavy({4, 16}, {96, 16}, 5, 2), wavy({4, 50}, {96, 50}, 5, 2), wavy({4, 85}, {96, 85}, 5, 2)}},
    {"push",
     {bent({5, 18}, {60, 8}, {95, 22}), bent({4, 39}, {50, 36}, {97, 42}), bent({4, 61}, {50, 64}, {97, 58}),
      bent({5, 82}, {60, 92}, {95, 78})}},
    {"fall", {bent({15, 4}, {10, 40}, {14, 92}), bent({50, 3}, {50, 40}, {50, 97}), bent({85, 4}, {90, 40}, {86, 92})}},
    {"rise", {bent({6, 92}, {14, 40}, {36, 5}), bent({34, 96}, {60, 46}, {66, 6}), bent({64, 96}, {92, 66}, {94, 14})}},
    {"burst", burst()},
    {"claws",
     {bent({12, 4}, {8, 40}, {4, 64}), bent({38, 3}, {26, 50}, {14, 96}), bent({66, 4}, {62, 50}, {46, 97}),
      bent({95, 6}, {92, 50}, {76, 97})}},
    {"snake", {wavy({14, 4}, {86, 96}, 30, 1)}},
    {"bolt",
     {jagged({{24, 2}, {6, 26}, {20, 38}, {5, 66}, {18, 74}, {6, 98}}),
      jagged({{88, 2}, {78, 22}, {96, 36}, {82, 62}, {95, 72}, {70, 98}})}},
    {"rain", rain()},
    {"gate", {bent({12, 95}, {8, 40}, {12, 6}), bent({88, 95}, {92, 40}, {88, 6}), bent({6, 12}, {50, 4}, {94, 12})}},
    {"fans",
     {bent({50, 92}, {10, 70}, {6, 22}), bent({50, 92}, {34, 40}, {30, 4}), bent({50, 92}, {66, 40}, {70, 4}),
      bent({50, 92}, {90, 70}, {94, 22})}},
    {"square", {{{12, 12}, {50, 10}, {88, 12}, {90, 50}, {88, 88}, {50, 90}, {12, 88}, {10, 50}, {12, 12}}}},
    {"dipper", {{{8, 26}, {28, 12}, {52, 10}, {76, 20}, {84, 46}, {93, 70}, {72, 89}}}},
};

}  // namespace

const std::vector<Points>& movement(std::string_view word) { return called(word, movements).strokes; }

Points every(const Points& p, double step) {
  Points even{p[0]};
  double left = step;
  for (std::size_t i = 1; i < p.size(); ++i) {
    Point at = p[i - 1];
    for (; distance(at, p[i]) >= left; left = step) {
      at = at + (p[i] - at) * (left / distance(at, p[i]));
      even.push_back(at);
    }
    left -= distance(at, p[i]);
  }
  return even;
}

}  // namespace atelier::things
