#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void pole(Brush& b, Colour c, double width, double from = -12, double to = 112) {
  b.box({50, (from + to) / 2}, width, to - from, c, 2, 2, 2.5);
}

void staff(Brush& b, const Thing& t) {
  b.turned(across, middle, [&] {
    pole(b, t.main, 9);
    if (t.has("bands"))
      for (double y : {-4.0, 6.0, 94.0, 104.0}) b.box({50, y}, 11, 5, t.second, 1, 1.8, 2);
    else
      for (Point p : {Point{48, 14}, {52, 40}, {48, 66}, {51, 88}})
        b.line({p, p + Point{0.5, 10}}, 1.3, darker(t.main, 0.5), 0.6);
  });
}

void bamboo_staff(Brush& b, const Thing& t) {
  b.turned(across, middle, [&] {
    pole(b, t.main, 10);
    for (double y : {6.0, 30.0, 54.0, 78.0, 100.0}) {
      b.box({50, y}, 12.5, 3.6, darker(t.main, 0.15), 1.5, 1.5, 1);
      b.shine({{48, y + 5}, {48, y + 15}}, 2.2);
    }
  });
  b.placed({55, 54}, 1, 0.75, [&] { b.shape({{0, 0}, {9, -5}, {26, 1}, {10, 6}}, leaf, 1.8, 2); });
}

void spear(Brush& b, const Thing& t) {
  constexpr Colour faded_red = rgb(0xc79a86);
  b.turned(across, middle, [&] {
    pole(b, t.second, 7, 22);
    b.shape({{44, 24}, {56, 24}, {61, 40}, {55, 37}, {52, 46}, {49, 38}, {44, 45}, {40, 38}}, faded_red, 1.8, 3);
    b.box({50, 21}, 10, 6, brass, 1);
    b.cut({{46, 18}, {41, 4}, {50, -16}, {59, 4}, {54, 18}}, t.main);
    b.line({{50, 14}, {50, -8}}, 1.6, darker(t.main, 0.5));
  });
}

// Prongs closed to a bud at both ends.
void thunder_club(Brush& b, const Thing& t) {
  b.turned(across, middle, [&] {
    for (int e : {1, -1})
      b.turned(e > 0 ? 0 : pi, middle, [&] {
        for (double x : {-1.0, 1.0})
          b.shape({{50 + x * 4, 32}, {50 + x * 17, 20}, {50 + x * 12, 4}, {50, -8}, {50 + x * 6, 6}, {50 + x * 8, 18}},
                  t.main, 2, 2.5);
        b.shape({{45, 32}, {46, 8}, {50, -10}, {54, 8}, {55, 32}}, t.main);
        b.box({50, 33}, 20, 6, t.second, 2);
      });
    b.round({50, 50}, 9, 11, t.main);
    for (double y : {43.0, 50.0, 57.0}) b.line({{43, y}, {50, y + 1.5}, {57, y}}, 1.6, darker(t.main, 0.5), 0.8);
  });
}

// Three edges below, a crowned head above.
void demon_club(Brush& b, const Thing& t) {
  b.turned(across, middle, [&] {
    b.cut({{40, 44}, {44, 90}, {50, 112}, {56, 90}, {60, 44}}, t.main, 2.2, 5);
    b.line({{50, 48}, {50, 104}}, 1.8, darker(t.main, 0.5));
    b.box({50, 41}, 26, 7, gold, 2);
    grip(b, 12, 38, t.second, 10);
    b.box({50, 12}, 22, 6, gold, 2);
    b.shape({{40, 10}, {37, -2}, {43, 0}, {50, -11}, {57, 0}, {63, -2}, {60, 10}}, gold);
    b.dot({50, 3}, 3, cinnabar);
  });
}

void snake_staff(Brush& b, const Thing& t) {
  b.turned(across, middle, [&] {
    pole(b, t.second, 8, 14);
    b.cord({{46, 78}, {57, 70}, {43, 58}, {57, 46}, {43, 34}, {56, 22}, {52, 12}}, 5.5, t.main);
    b.shape({{44, 13}, {38, 4}, {42, -8}, {50, -12}, {58, -8}, {62, 4}, {56, 13}}, t.main);
    for (double x : {45.0, 55.0}) {
      b.dot({x, 0}, 2.6, rgb(0xf0d040));
      b.dot({x, 0}, 1.1, ink);
    }
    b.line({{50, -12}, {50, -17}}, 2, cinnabar);
  });
}

// One with rays, one with a crescent.
void war_wheels(Brush& b, const Thing& t) {
  const auto wheel = [&](Point at, Colour c, bool sun) {
    if (sun)
      for (int i = 0; i < 8; ++i)
        b.placed(at, 1, i * pi / 4, [&] { b.cut({{-5, -21}, {0, -32}, {5, -21}}, c, 1.8, 1.5); });
    b.oval(at, 20, 20);
    cairo_new_sub_path(b.cr);
    cairo_arc_negative(b.cr, at.x, at.y, 12, 2 * pi, 0);
    b.fill_lit(c, 2, 3);
  };
  wheel({62, 62}, t.second, false);
  b.shape({{48, 56}, {50, 68}, {62, 74}, {74, 68}, {76, 56}, {68, 62}, {62, 64}, {55, 62}}, t.second, 1.8, 2);
  wheel({40, 40}, t.main, true);
}

void firearm(Brush& b, const Thing& t) {
  b.turned(-0.5, middle, [&] {
    b.box({62, 42}, 62, 9, t.main, 2);
    for (double x : {50.0, 70.0, 90.0}) b.box({x, 42}, 4, 12, brass, 1, 1.6, 1);
    b.shape({{44, 40}, {44, 54}, {30, 58}, {14, 74}, {4, 66}, {18, 48}, {32, 40}}, t.second);
    b.cord({{38, 56}, {42, 64}, {48, 56}}, 1.8, brass);
    b.cord({{36, 40}, {33, 31}, {40, 28}}, 2.6, t.main);
  });
}

}  // namespace

const std::vector<Shape> all_staffs{
    {"staff", staff, {"bands"}},    {"bamboo staff", bamboo_staff}, {"spear", spear},
    {"thunder club", thunder_club}, {"demon club", demon_club},     {"snake staff", snake_staff},
    {"war wheels", war_wheels},     {"firearm", firearm},
};

}  // namespace atelier::things
