#include "art/places/props/leaves.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

// Needles that spread from one point like a fan.
void needles(Scene& s, Point at, double reach, Colour c) {
  const auto from = [&](double x, double y) { return at + Point{x * reach, y * reach}; };
  s.flat({from(-1, 0.07), from(-0.5, -0.42), from(0.5, -0.42), from(1, 0.07), from(0, 0.16)},
         mix(c, s.mood.paper, 0.16), 0.72);
  for (int i = 0; i <= 14; ++i) {
    const double way = pi * i / 14 - pi;
    s.add_line(at, from(std::cos(way), std::sin(way) * 0.5));
  }
  s.bars(1.05, s.darker(c, 0.45), 0.7);
  if (s.season.snow) s.wash(from(0, -0.32), reach, reach * 0.28, white, 0.95);
}

void pine(Scene& s, Look look) {
  const double lean = look == "leaning" ? 0.9 : look == "turned" ? -0.9 : s.any(-0.4, 0.4);
  const Colour green = s.darker(s.season.bare || s.season.snow ? rgb(0x4f6258) : rgb(0x4c6a4c), 0.25);
  s.shadow({0, 0}, 26, 5);
  s.put(roots, {0, 0}, 1.1);
  Points trunk{{0, 2}};
  while (trunk.size() <= 12) trunk.push_back(trunk.back() + Point{lean * 5 + s.any(-1.5, 1.5), -9});
  s.stroke(trunk, 11, mix(s.mood.ink, walnut, 0.3), 1, 0.7, [](double way) { return 1 - 0.7 * way; });
  for (std::size_t i = 4; i < trunk.size(); ++i) {
    const double reach = (i & 1 ? 1 : -1) * (15.0 - double(i)) * s.any(3.2, 4.8);
    s.rule(trunk[i], trunk[i] + Point{reach, s.any(-3, 4)}, 3, 0.85);
    for (double part : {0.4, 0.75, 1.1}) needles(s, trunk[i] + Point{reach * part, s.any(-4, 1)}, s.any(11, 17), green);
  }
}

void fir(Scene& s) {
  s.shadow({0, 0}, 24, 5);
  s.rule({0, 2}, {0, -20}, 6, 0.9);
  for (int i = 0; i < 5; ++i) {
    const double half = 31 - i * 5.4, y = -12 - i * 21;
    s.shape({{-half, y},
             {-half * 0.4, y - 18},
             {0, y - 36},
             {half * 0.4, y - 18},
             {half, y},
             {half * 0.3, y - 5},
             {-half * 0.3, y - 4}},
            s.darker(lead, 0.12), 1);
    if (s.season.snow)
      s.flat({{-half * 0.85, y - 3},
              {-half * 0.36, y - 18},
              {0, y - 35},
              {half * 0.3, y - 18},
              {half * 0.45, y - 8},
              {0, y - 13},
              {-half * 0.4, y - 5}},
             snow_white, 0.95);
  }
}

void cypress(Scene& s) {
  s.shadow({0, 0}, 20, 5);
  s.rule({0, 2}, {0, -40}, 8, 0.9);
  const Colour c = rgb(0x4d6449);
  s.flat({{-17, -22}, {-19, -70}, {-9, -118}, {1, -152}, {10, -116}, {19, -68}, {16, -22}, {0, -16}},
         mix(c, s.mood.paper, 0.08), 0.95);
  for (int i = 0; i < 7; ++i)
    leaves(s, {s.any(-3, 3), -28.0 - i * 18}, 21 - i * 2.3, 66, lighter(c, 0.06 * (i & 1)), 0.85, 0.8);
}

void palm_leaf(Scene& s, Point top, double way) {
  const double length = s.any(40, 54);
  const Point middle = top + Point{std::cos(way) * length * 0.6, std::sin(way) * length * 0.45 - 8},
              end = top + Point{std::cos(way) * length, std::sin(way) * length * 0.4 + 16};
  s.curve({top, middle, end}, 9, s.darker(moss_green, s.any(0, 0.25)), 0.92, 0.2);
  for (const Point& at : softened({top, middle, end}, 4)) s.add_line(at, at + Point{2, 11});
  s.bars(1.5, rgb(0x4c6a3e), 0.8);
}

void palm(Scene& s) {
  const double lean = s.on_the_left() ? 1 : -1;
  const Point top{lean * 34, -104};
  s.shadow({0, 0}, 22, 5);
  s.curve({{0, 2}, {lean * 6, -40}, {lean * 20, -78}, top}, 9, old_oak, 1, 0.15,
          [](double way) { return 1 - 0.4 * way; });
  for (int i = 0; i < 9; ++i) palm_leaf(s, top, i * pi / 8 - pi + s.any(-0.1, 0.1));
}

}  // namespace

// One stalk, joint by joint up to the edge of the picture, leaves at the upper ones.
static void bamboo_stalk(Scene& s, double top) {
  constexpr double joint = 26, half = 2.5;
  const double lean = s.any(-0.07, 0.07) * joint;
  const Colour c = s.darker(moss_green, s.any(0, 0.25));
  Points joints{{0, 0}};
  s.begin();
  while (joints.back().y > top - 30) {
    const Point foot = joints.back(), end = foot + Point{lean, -joint * 0.95};
    cairo_move_to(s.cr, foot.x - half * 1.1, foot.y);
    cairo_line_to(s.cr, foot.x + half * 1.1, foot.y);
    cairo_line_to(s.cr, end.x + half, end.y);
    cairo_line_to(s.cr, end.x - half, end.y);
    cairo_close_path(s.cr);
    joints.push_back(foot + Point{lean, -joint});
  }
  s.fill(c, 0.95);
  s.begin();
  for (std::size_t i = 4; i < joints.size(); ++i)
    for (int leaf = 0; leaf < 5; ++leaf) {
      const double hangs = s.any(0.15, 1.15), length = s.any(7, 13), side = s.chance(0.5) ? 1 : -1;
      const Point out{side * std::cos(hangs), std::sin(hangs)};
      s.add_leaf(joints[i] + out * length, length, 2.1, side > 0 ? hangs : pi - hangs);
    }
  s.fill(s.darker(c, 0.12), 0.85);
}

void bamboo(Scene& s) {
  for (int i = 0; i < 5; ++i) {
    const Point foot{i * 13 - 26 + s.any(-4, 4), s.any(-7, 7)};
    s.put(bamboo_stalk, foot, 1, s.edges().top - foot.y);
  }
}

const std::vector<Prop> evergreens{
    {"pine", pine, {"leaning", "turned"}}, {"fir", fir}, {"cypress", cypress}, {"palm", palm}, {"bamboo", bamboo},
};

}  // namespace atelier::places
