#include <algorithm>

#include "art/places/props/leaves.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

// Grows on from a point, and calls `tip` where it ends; each branch is painted before those that leave it.
template <class Tip>
void branch(Scene& s, Point at, double angle, double length, double width, int forks, const Tip& tip) {
  constexpr int steps = 7;
  Points p{at};
  for (double way = angle; p.size() <= steps;) {
    way += s.any(-0.17, 0.17);
    p.push_back(p.back() + Point{std::cos(way), std::sin(way)} * (length / steps));
  }
  s.stroke(p, width, mix(s.mood.ink, walnut, 0.3), 1, 0.5, [](double way) { return 1 - 0.55 * way; });
  if (!forks) return tip(p.back());
  const int sides = 2 + int(s.random() & 1);
  for (int i = 0; i < sides; ++i) {
    const Point from = p[3 + s.random() % 5];
    const double turn = s.any(0.25, 0.95) * (i & 1 ? 1 : -1);
    branch(s, from, angle + turn, length * s.any(0.5, 0.75), width * 0.5, forks - 1, tip);
  }
  branch(s, p.back(), angle + s.any(-0.3, 0.3), length * 0.6, width * 0.45, forks - 1, tip);
}

// Trees that stand together; the nearer ones hide the farther.
void grove(Scene& s, Look look) {
  const double depth = s.depth;
  for (int i = 0; i < 5; ++i) {
    const double t = i / 4.0;
    s.depth = std::min(0.75, depth + 0.3 * (1 - t));
    s.put(tree, {i * 47 % 90 - 45 + s.any(-8, 8), -(1 - t) * 15}, 0.62 + 0.4 * t, look);
  }
  s.depth = depth;
}

// Old and wide: its crown reaches far, the middle under it stays free.
void big_tree(Scene& s, Look look) {
  s.shadow({0, 0}, 60, 9);
  const Colour c = leafage(s, look), bark = mix(s.mood.ink, chestnut, 0.5);
  for (int i = 0; i < 9; ++i)
    leaves(s, {s.any(-105, 105), -s.any(120, 180)}, s.any(30, 46), 60, s.darker(c, 0.16), 0.8);
  s.curve({{-4, 3}, {-7, -50}, {5, -100}, {2, -160}}, 34, bark, 1, 0.2, [](double t) { return 1 - 0.62 * t; });
  for (int i = -2; i <= 2; ++i)
    if (i)
      s.curve({{0, -66.0 - 8 * std::abs(i)}, {i * 26.0, -112}, {i * 52.0, -140}}, 13, bark, 1, 0.3,
              [](double t) { return 1 - 0.75 * t; });
  for (int i = -2; i <= 2; ++i)
    s.curve({{i * 3.0, -14}, {i * 12.0, -2}, {i * 22.0, 5}}, 9, bark, 1, 0.3, [](double t) { return 1 - 0.8 * t; });
  for (int i = 0; i < 7; ++i) s.rule({s.any(-9, 9), -s.any(20, 90)}, {s.any(-9, 9), -s.any(4, 60)}, 1.4, 0.3);
  for (int i = 0; i < 13; ++i) leaves(s, {s.any(-120, 120), -s.any(120, 200)}, s.any(26, 42), 54, c, 0.85);
}

// Moss hangs from it.
void moss_branch(Scene& s, Point from, double side, Colour bark, bool bare) {
  const Point end = from + Point{side * 120, -46};
  s.curve({from, from + Point{side * 60, -34}, end}, 15, bark, 1, 0.3, [](double way) { return 1 - 0.7 * way; });
  if (bare) return;
  for (int i = 0; i < 26; ++i) {
    const Point at = from + (end - from) * s.any(0.15, 1);
    s.add_line(at, at + Point{s.any(-3, 3), s.any(16, 64)});
  }
  s.bars(1.8, rgb(0x7d8a62), 0.6);
}

// So old that its crown is out of sight.
void moss_tree(Scene& s, Look look) {
  const Colour bark = mix(s.mood.ink, cast_iron, 0.4);
  const double top = s.edges().top;
  s.shadow({0, 0}, 60, 9, 0.4);
  s.curve({{0, 4}, {8, top * 0.24}, {-10, top * 0.55}, {4, top - 40}}, 52, bark, 1, 0.15,
          [](double way) { return 1 - 0.35 * way; });
  for (int i = -2; i <= 2; ++i)
    s.curve({{i * 7.0, -22}, {i * 20.0, -3}, {i * 36.0, 8}}, 15, bark, 1, 0.3,
            [](double way) { return 1 - 0.8 * way; });
  for (int i = 0; i < 3; ++i) moss_branch(s, {0, -170.0 - i * 50}, i & 1 ? 1 : -1, bark, look == "bare");
  for (int i = 0; i < 12; ++i) s.rule({s.any(-14, 14), -s.any(20, 240)}, {s.any(-14, 14), -s.any(10, 200)}, 1.8, 0.3);
}

void willow(Scene& s) {
  s.shadow({0, 0}, 26, 5);
  const double lean = s.on_the_left() ? 1 : -1;
  const Point top{lean * 22, -108};
  s.curve({{0, 2}, {-lean * 5, -40}, {lean * 8, -82}, top}, 14, mix(s.mood.ink, dark_oak, 0.4), 0.92, 0.4,
          [](double t) { return 1 - 0.6 * t; });
  for (int i = 0; i < 5; ++i)
    s.curve({{lean * 6, -76}, {top.x + i * 18 - 40, top.y - 12}, {top.x + i * 30 - 60, top.y - 8}}, 4.4, s.mood.ink,
            0.85, 0.3, [](double t) { return 1 - 0.7 * t; });
  const Colour c = s.season.bare ? hemp : mix(s.season.leaf, rgb(0xa9b860), 0.4);
  for (int t = 0; t < 3; ++t) {
    for (int i = 0; i < 26; ++i) {
      const double x = top.x + s.any(-66, 66), y = top.y - 14 + std::abs(x - top.x) * 0.16 + s.any(-6, 6),
                   length = s.any(50, 104);
      s.add_curve({x, y}, {x + (x - top.x) * 0.25, y + length * 0.2}, {x + (x - top.x) * 0.3, y + length * 0.6},
                  {x + (x - top.x) * 0.2 + s.any(-5, 5), y + length});
    }
    s.bars(1.6 - t * 0.3, mix(c, t == 1 ? s.mood.ink : white, t ? 0.18 : 0.05), 0.75);
  }
}

void poplar(Scene& s, Look look) {
  s.shadow({0, 0}, 18, 4);
  s.rule({0, 2}, {1, -120}, 5, 0.85);
  for (int i = 0; i < 8; ++i)
    leaves(s, {s.any(-4, 4), -30.0 - i * 14}, 16 - std::abs(i - 3) * 1.8, 78,
           look.empty() ? mix(s.season.leaf, brass_yellow, 0.4) : leafage(s, look), 0.8, 1.1);
}

}  // namespace

void tree(Scene& s, Look look) {
  s.shadow({0, 0}, 26, 5);
  const bool flowers = blossoms(look), bare = look == "bare" || (look.empty() && s.season.bare);
  s.put(roots, {0, 0}, 1);
  branch(s, {0, 2}, s.any(-0.14, 0.14) - pi / 2, 60, 9, bare ? 3 : 2, [&](Point at) {
    if (s.season.snow && bare) s.wash(at - Point{0, 1}, 5, 2.4, white, 0.9);
    else if (!bare) leaves(s, at, flowers ? 17 : 22, flowers ? 42 : 66, leafage(s, look), 0.85);
  });
}

// Where a trunk meets the ground.
void roots(Scene& s) {
  s.facet({{-4.2, -6}, {-6, -2}, {-13, 4}, {-4, 2}, {1, 5}, {6, 2}, {13, 3}, {6, -2}, {4.2, -6}},
          mix(s.mood.ink, walnut, 0.3));
}

const std::vector<Prop> trees{
    {"tree", tree, leafages()},         {"grove", grove, leafages()}, {"big tree", big_tree, leafages()},
    {"moss tree", moss_tree, {"bare"}}, {"willow", willow},           {"poplar", poplar, leafages()},
};

}  // namespace atelier::places
