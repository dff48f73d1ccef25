#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void lozenge(Brush& b, Point at, double half, const std::string& s, Colour ground, Colour letters) {
  b.cut({at + Point{0, -half}, at + Point{half, 0}, at + Point{0, half}, at + Point{-half, 0}}, ground, 1.6, 0);
  b.write(s, at, half * 1.08, letters);
}

// Broad, closed with cloth.
void wine_jar(Brush& b, const Thing& t) {
  b.shape({{32, 24}, {68, 24}, {70, 31}, {87, 47}, {86, 72}, {70, 92}, {30, 92}, {14, 72}, {13, 47}, {30, 31}}, t.main,
          2.4, 7);
  b.shine({{22, 54}, {24, 46}, {31, 39}}, 3.6, 0.45);
  b.shape({{27, 14}, {50, 7}, {73, 14}, {75, 26}, {64, 24}, {57, 29}, {50, 25}, {42, 29}, {35, 24}, {25, 27}}, t.second,
          2.1, 3);
  b.cord({{31, 24}, {50, 27}, {69, 24}}, 2, gold, 1);
  lozenge(b, {50, 62}, 25, t.mark, brightness(t.second) > 0.7 ? cinnabar : t.second, cream);
}

// Porcelain with a slender neck.
void wine_flask(Brush& b, const Thing& t) {
  b.shape({{43, 14}, {57, 14}, {57, 34}, {76, 54}, {76, 78}, {65, 92}, {35, 92}, {24, 78}, {24, 54}, {43, 34}}, t.main,
          2.3, 6);
  b.shine({{32, 66}, {33, 56}, {40, 48}}, 3.4, 0.7);
  b.box({50, 11}, 19, 11, cinnabar, 4);
  b.cord({{41, 34}, {50, 37}, {59, 34}}, 2.4, t.second, 1.2);
  own_sign(b, t, {73, 24}, 1.25, t.second);
  b.write(t.mark, {50, 68}, 31, darker(t.second, 0.3));
}

void wine_gourd(Brush& b, const Thing& t) {
  b.turned(0.18, middle, [&] {
    b.shape({{50, 19},
             {62, 24},
             {66, 36},
             {59, 47},
             {76, 57},
             {80, 74},
             {68, 90},
             {50, 94},
             {32, 90},
             {20, 74},
             {24, 57},
             {41, 47},
             {34, 36},
             {38, 24}},
            t.main, 2.4, 6);
    b.shine({{30, 74}, {32, 65}, {39, 59}}, 3.4, 0.55);
    b.shine({{40, 36}, {43, 29}}, 2.8, 0.55);
    b.box({50, 14}, 10, 12, rgb(0x6e4a2e), 2);
    b.cord({{41, 47}, {50, 50}, {59, 47}}, 4, t.second);
    b.cord({{58, 48}, {72, 52}, {78, 64}}, 2, t.second, 1);
    b.shape({{75, 62}, {82, 63}, {85, 78}, {75, 77}}, t.second, 1.5, 1);
  });
  if (t.has("empty")) b.shape({{16, 20}, {20, 29}, {16, 34}, {12, 29}}, rgb(0x8fc0d4), 1.6, 2);
  else b.write(t.mark, {49, 73}, 28, darker(t.main, 0.7));
}

// Glass: what swims in it can be seen.
void poison_jar(Brush& b, const Thing& t) {
  b.shape({{28, 24}, {72, 24}, {82, 42}, {82, 78}, {72, 92}, {28, 92}, {18, 78}, {18, 42}}, t.main, 2.4, 4);
  b.flat({{21, 46}, {50, 43}, {79, 46}, {79, 76}, {70, 89}, {30, 89}, {21, 76}}, t.second, 0.75);
  b.cord({{28, 82}, {52, 84}, {60, 74}, {40, 66}, {46, 56}, {62, 56}}, 5, rgb(0x4f7a3c));
  b.round({64, 55}, 5, 4, rgb(0x4f7a3c), 1.6, 1);
  b.dot({65, 54}, 1.3, ink);
  sign(b, "spider", {32, 58}, 0.8, ink);
  sign(b, "flower", {69, 76}, 0.8, rgb(0xd0506a));
  b.shine({{25, 72}, {24, 56}}, 3, 0.8);
  b.shape({{24, 14}, {50, 8}, {76, 14}, {77, 26}, {50, 30}, {23, 26}}, cinnabar, 2, 3);
}

// Thin stone that lets the moon through.
void goblet(Brush& b, const Thing& t) {
  if (t.has("glow")) b.wash({50, 38}, 46, 40, rgb(0xfff6c0), 0.95);
  b.shape({{24, 18}, {76, 18}, {73, 42}, {58, 56}, {42, 56}, {27, 42}}, t.main, 2.3, 6);
  b.round({50, 18}, 26, 7.5, lighter(t.main, 0.35), 2, 0);
  b.spot({50, 19}, 21, 5, t.second);
  b.box({50, 66}, 8, 22, t.main, 2);
  b.round({50, 83}, 22, 7.5, t.main);
  b.shine({{32, 30}, {34, 42}}, 3.4, 0.8);
  for (double x : {46.0, 58.0}) b.line({{x, 32}, {x + 4, 38}, {x, 46}}, 1.5, darker(t.main, 0.35), 0.6);
}

void horn_cup(Brush& b, const Thing& t) {
  b.shape({{16, 22}, {50, 15}, {78, 20}, {74, 46}, {62, 68}, {80, 84}, {88, 92}, {66, 90}, {42, 74}, {24, 50}}, t.main,
          2.4, 7);
  b.round({47, 22}, 31, 9, lighter(t.main, 0.2), 2, 0);
  b.spot({47, 23}, 25, 6, t.second);
  for (double y : {40.0, 52.0, 64.0})
    b.line({{28 + (y - 40) * 0.6, y}, {48, y + 5}, {68 - (y - 40) * 0.2, y - 2}}, 1.9, darker(t.main, 0.45), 0.7);
  b.shine({{28, 36}, {34, 48}}, 3, 0.5);
}

// Carved from a root, a handle grown by itself.
void vine_cup(Brush& b, const Thing& t) {
  b.cord({{74, 36}, {92, 40}, {90, 62}, {70, 68}}, 6, t.main);
  b.shape({{18, 28}, {78, 28}, {76, 58}, {68, 84}, {30, 84}, {21, 58}}, t.main, 2.4, 6);
  b.round({48, 28}, 30, 9, darker(t.main, 0.15), 2, 0);
  b.spot({48, 29}, 24, 6, t.second);
  for (double x : {30.0, 42.0, 55.0, 66.0})
    b.line({{x, 42}, {x + 4, 56}, {x - 2, 68}, {x + 2, 80}}, 1.9, darker(t.main, 0.5), 0.75);
  b.ring({47, 61}, 6, 1.8, darker(t.main, 0.5), 0);
  b.placed({20, 66}, 1, [&] { b.shape({{0, 0}, {-6, -9}, {-15, -7}, {-10, 1}}, leaf, 1.7, 1.5); });
}

// Low, with two ears.
void jade_cup(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) b.ring({50 + side * 36.0, 44}, 8, 4.5, t.main, 1.8);
  b.shape({{14, 34}, {86, 34}, {80, 62}, {64, 80}, {36, 80}, {20, 62}}, t.main, 2.4, 6);
  b.round({50, 34}, 36, 11, lighter(t.main, 0.3), 2.1, 0);
  b.spot({50, 35}, 29, 7.5, t.second);
  b.box({50, 84}, 34, 9, t.main, 3);
  sign(b, "plum", {50, 62}, 1.05, lighter(t.main, 0.65));
  b.shine({{24, 50}, {29, 61}}, 3.2, 0.7);
}

void tea_leaves(Brush& b, const Thing& t, Point at, double size = 1) {
  b.placed(at, size, [&] {
    const Colour c = t.second;
    if (t.has("curls"))
      for (Point p : {Point{-13, 0}, {0, 2}, {13, 0}, {-6, -8}, {7, -8}}) {
        b.ring(p, 4.2, 3, c, 1.1);
        b.dot(p, 1.6, lighter(c));
      }
    else if (t.has("needles"))
      for (double x : {-15.0, -9.0, -3.0, 3.0, 9.0, 15.0}) b.cord({{x, 4}, {x * 1.12, -14}}, 2.6, c, 1.2);
    else if (t.has("balls"))
      for (Point p : {Point{-13, 0}, {-2, 2}, {10, 0}, {-7, -8}, {5, -8}}) b.round(p, 5.5, 5, c, 1.6, 2);
    else if (t.has("blossoms"))
      for (Point p : {Point{-13, -2}, {12, -3}, {0, -9}}) {
        sign(b, "plum", p, 1, ink);
        sign(b, "plum", p, 0.82, white);
        b.dot(p, 2, gold);
      }
    else
      for (auto [x, y, a] :
           {std::tuple{-12.0, 0.0, 0.3}, {10.0, 1.0, -0.3}, {-2.0, -7.0, -0.1}, {14.0, -9.0, 0.5}, {-15.0, -9.0, -0.5}})
        b.placed({x, y}, 1, a, [&] {
          b.shape({{-10, 0}, {-2, t.has("broad") ? -6.5 : -3.4}, {10, 0}, {-2, t.has("broad") ? 6.5 : 3.4}}, c, 1.6, 2);
        });
  });
}

// With its lid pushed aside, leaves before it.
void tea_cup(Brush& b, const Thing& t) {
  for (double x : {42.0, 56.0}) b.line({{x, 20}, {x - 4, 14}, {x + 3, 8}}, 2.6, rgb(0xa9a294), 0.7);
  b.shape({{60, 22}, {78, 18}, {92, 30}, {90, 40}, {74, 38}}, t.main);
  b.round({80, 20}, 4, 3.4, t.main);
  b.shape({{16, 31}, {82, 31}, {74, 54}, {62, 66}, {36, 66}, {24, 54}}, t.main, 2.3, 5);
  b.round({49, 31}, 33, 9.5, t.main, 2, 0);
  b.spot({49, 32}, 27, 6.5, mix(t.second, rgb(0xd8c860), 0.55));
  b.round({49, 70}, 29, 6, t.main);
  b.write(t.mark, {49, 52}, 23, darker(t.second, 0.4));
  tea_leaves(b, t, {50, 84}, 1.05);
}

// The leaves stand upright in it.
void tea_glass(Brush& b, const Thing& t) {
  b.shape({{24, 12}, {76, 12}, {73, 86}, {50, 91}, {27, 86}}, rgb(0xe4eef0), 2.4, 3);
  b.flat({{26, 28}, {74, 28}, {71, 83}, {50, 87}, {29, 83}}, t.main, 0.85);
  b.round({50, 28}, 24, 5, lighter(t.main, 0.4), 1.4, 0);
  for (auto [x, y] :
       {std::pair{35.0, 56.0}, {43.0, 48.0}, {50.0, 60.0}, {58.0, 46.0}, {65.0, 58.0}, {40.0, 72.0}, {56.0, 74.0}}) {
    b.shape({{x, y - 13}, {x + 3.6, y - 2}, {x, y + 8}, {x - 3.6, y - 2}}, t.second, 1.6, 1.5);
  }
  b.shine({{31, 20}, {32, 70}}, 3.2, 0.8);
}

void teapot(Brush& b, const Thing& t) {
  b.cord({{76, 40}, {94, 42}, {92, 64}, {74, 68}}, 5.5, t.main);
  b.shape({{28, 50}, {18, 46}, {8, 32}, {16, 32}, {30, 40}, {34, 62}}, t.main);
  b.shape({{30, 36}, {50, 31}, {70, 36}, {82, 54}, {74, 76}, {50, 82}, {26, 76}, {20, 54}}, t.main, 2.4, 6);
  b.shape({{34, 36}, {50, 25}, {66, 36}, {50, 41}}, t.main, 2, 3);
  b.round({50, 23}, 5, 4.5, t.main);
  b.write(t.mark, {50, 59}, 27, brightness(t.main) > 0.75 ? darker(t.second) : cream);
  tea_leaves(b, t, {50, 88}, 0.8);
}

// Pressed, half out of its paper.
void tea_cake(Brush& b, const Thing& t) {
  b.round({50, 52}, 41, 37, t.second, 2.4, 6);
  for (int i = 0; i < 26; ++i) {
    const double a = i * 2.4, r = 6 * std::sqrt(i + 1.0);
    const Point p{50 + r * std::cos(a), 52 + r * 0.9 * std::sin(a)};
    b.line({p, p + Point{4 * std::cos(a * 3), 3 * std::sin(a * 3)}}, 2.4, lighter(t.second, 0.35), 0.7);
  }
  b.shape({{10, 40}, {28, 36}, {50, 42}, {74, 36}, {91, 44}, {90, 68}, {72, 88}, {50, 92}, {26, 87}, {11, 68}}, t.main,
          2, 4);
  b.write(t.mark, {50, 65}, 31, cinnabar);
}

void tea_tin(Brush& b, const Thing& t) {
  b.box({50, 60}, 58, 62, t.main, 7, 2.4, 6);
  b.box({50, 24}, 44, 14, darker(t.main, 0.12), 4, 2.2);
  b.box({50, 33}, 60, 9, gold, 3, 2);
  b.box({50, 61}, 35, 35, cream, 2, 1.8, 0);
  b.write(t.mark, {50, 61}, 29, cinnabar);
  tea_leaves(b, t, {50, 90}, 0.9);
}

}  // namespace

const std::vector<Shape> all_drinks{
    {"wine jar", wine_jar},
    {"wine flask", wine_flask, any_sign()},
    {"wine gourd", wine_gourd, {"empty"}},
    {"poison jar", poison_jar},
    {"goblet", goblet, {"glow"}},
    {"horn cup", horn_cup},
    {"vine cup", vine_cup},
    {"jade cup", jade_cup},
    {"tea cup", tea_cup, {"curls", "needles", "balls", "blossoms", "broad"}},
    {"tea glass", tea_glass},
    {"teapot", teapot, {"curls", "needles", "balls", "blossoms", "broad"}},
    {"tea cake", tea_cake},
    {"tea tin", tea_tin, {"curls", "needles", "balls", "blossoms", "broad"}},
};

}  // namespace atelier::things
