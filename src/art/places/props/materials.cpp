#include "art/places/props/materials.h"

#include <cmath>
#include <numbers>

#include "art/tables.h"

namespace atelier::places {

namespace {

struct Cloth {
  Look word;
  Colour colour;
};
constexpr Cloth all_cloths[] = {
    {"crimson", rgb(0xa8443a)}, {"blue", rgb(0x4e6a82)},  {"yellow", rgb(0xcfa046)},
    {"green", rgb(0x64805c)},   {"black", rgb(0x3b3836)}, {"white", rgb(0xf6f3ea)},
};

}  // namespace

Colour cloth(Look look) { return look.empty() ? rgb(0xe2d8c0) : called(look, all_cloths).colour; }

std::vector<Look> cloths() {
  std::vector<Look> words;
  for (const Cloth& c : all_cloths) words.push_back(c.word);
  return words;
}

void hang_cloth(Scene& s, Point corner, double width, double drop, Colour c) {
  const double sway = s.any(-0.12, 0.12) * width;
  const auto at = [&](double x, double down) { return corner + Point{x, drop * down}; };
  s.shape(
      {at(0, 0), at(width, 0), at(width + sway, 0.5), at(width - sway * 0.4, 1), at(-sway * 0.4, 0.97), at(sway, 0.5)},
      c, 1.1);
}

void stone(Scene& s, Point foot, double half, double high, Colour c) {
  constexpr int corners = 9;
  Points p;
  for (int i = 0; i < corners; ++i) {
    const double way = std::numbers::pi * (1 + i / (corners - 1.0)), reach = s.any(0.82, 1.1);
    p.push_back(foot + Point{std::cos(way) * half * reach, std::sin(way) * high * reach});
  }
  p.push_back(foot + Point{half * 0.8, high * 0.12});
  p.push_back(foot + Point{-half * 0.8, high * 0.12});
  s.shadow(foot + Point{0, high * 0.08}, half * 1.35, high * 0.3, 0.35);
  s.straight(p);
  s.fade_edged(foot - Point{half * 0.4, high}, lighter(c, 0.28), foot + Point{half * 0.3, 0}, s.darker(c, 0.25),
               1 + half / 60);
  for (int i = 0; i < 5; ++i) {
    const Point from = foot + Point{s.any(-0.5, 0.6) * half, -high * s.any(0.3, 0.8)};
    const Point to = from + Point{s.any(-0.2, 0.2) * half, high * s.any(0.2, 0.45)};
    s.rule(from, to, s.any(0.8, 1 + half / 22), 0.35);
  }
}

void legs(Scene& s, Point foot, double half, double high, Colour c, double thick) {
  for (double x : {-half, half - thick}) s.block(foot.x + x, foot.y - high, thick, high, s.darker(c, 0.15), 1);
}

void top_board(Scene& s, Point front, double half, double deep, Colour c, double thick) {
  const double back = half - deep * 0.7;
  s.straight(
      {front + Point{-half, 0}, front + Point{half, 0}, front + Point{back, -deep}, front + Point{-back, -deep}});
  s.fade_edged({0, front.y - deep}, lighter(c, 0.22), {0, front.y}, lighter(c, 0.08), 1.1);
  s.block(front.x - half, front.y, half * 2, thick, s.darker(c, 0.12), 1.1);
}

}  // namespace atelier::places
