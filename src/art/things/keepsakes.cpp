#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void kerchief(Brush& b, const Thing& t) {
  b.cut({{50, 8}, {92, 44}, {52, 90}, {8, 50}}, t.main, 2.4, 5);
  b.straight({{50, 16}, {84, 45}, {52, 82}, {16, 50}});
  b.outline(1.8, t.second);
  b.placed({38, 50}, 1, [&] {
    b.shape({{-12, 4}, {-7, -5}, {-3, -14}, {4, -13}, {3, -5}, {11, -3}, {7, 7}}, rgb(0xe0873a), 1.7, 2);
    b.dot({-1, -10}, 1.3, ink);
  });
  b.placed({62, 54}, 1, [&] {
    b.line({{12, 4}, {7, -5}, {3, -14}, {-4, -13}, {-3, -5}, {-11, -3}, {-7, 7}, {12, 4}}, 1.8, ink, 0.6);
  });  // not yet sewn
  b.line({{30, 64}, {40, 62}, {50, 65}, {60, 63}}, 2, rgb(0x5f9ab0));
}

void sachet(Brush& b, const Thing& t) {
  b.cord({{50, 26}, {40, 8}, {60, 8}, {50, 26}}, 2.6, t.second);
  b.shape({{50, 22}, {66, 28}, {86, 50}, {76, 72}, {50, 80}, {24, 72}, {14, 50}, {34, 28}}, t.main, 2.4, 6);
  sign(b, "plum", {50, 54}, 1.7, t.second);
  for (double x : {38.0, 50.0, 62.0}) b.cord({{x, 78}, {x + (x - 50) * 0.2, 95}}, 3, t.second, 1.4);
}

void rouge(Brush& b, const Thing& t) {
  b.round({62, 32}, 31, 20, t.second, 2.4, 4);
  sign(b, "lotus", {62, 31}, 1.1, gold);
  b.shape({{8, 62}, {36, 70}, {72, 62}, {70, 80}, {40, 90}, {12, 80}}, t.second, 2.4, 4);
  b.round({40, 62}, 32, 17, cream, 2.4, 0);
  b.round({40, 62}, 26, 12.5, t.main, 1.9, 3);
  b.spot({34, 59}, 8, 3.4, lighter(t.main, 0.4), 0.8);
}

void zither(Brush& b, const Thing& t) {
  b.turned(-0.62, middle, 0.92, [&] {
    b.shape({{-6, 38}, {20, 35}, {26, 40}, {78, 36}, {104, 40}, {106, 60}, {78, 65}, {26, 61}, {20, 66}, {-6, 62}},
            t.main, 2.5, 5);
    if (t.has("burnt")) {
      b.flat({{-5, 40}, {12, 38}, {16, 50}, {12, 61}, {-5, 60}}, ink, 0.85);
      b.flat({{12, 42}, {22, 46}, {14, 52}}, rgb(0xd0602a), 0.9);
    }
    for (double y : {43.0, 47.0, 51.0, 55.0}) b.line({{12, y + 1}, {92, y}}, 1.3, t.second);
    b.cord({{92, 40}, {92, 60}}, 2.6, t.second, 1.2);
    for (double x : {36.0, 50.0, 64.0, 78.0}) b.dot({x, 61}, 1.8, white);
  });
}

void compass(Brush& b, const Thing& t) {
  b.box({50, 50}, 80, 80, t.main, 5, 2.5, 5);
  b.round({50, 50}, 34, 34, t.second, 2.3, 0);
  b.ring({50, 50}, 25, 1.4, ink, 0);
  b.ring({50, 50}, 15, 1.4, ink, 0);
  for (int i = 0; i < 8; ++i) b.placed({50, 50}, 1, i * pi / 4, [&] { b.line({{0, -31}, {0, -27}}, 2.6, ink); });
  b.turned(0.7, middle, [&] {
    b.cut({{45, 50}, {50, 20}, {55, 50}}, cinnabar, 1.7, 0);
    b.cut({{45, 50}, {55, 50}, {50, 80}}, ink, 1.7, 0);
  });
  b.round({50, 50}, 4, 4, gold, 1.6, 0);
}

void mask(Brush& b, const Thing& t) {
  b.shape({{20, 24}, {50, 10}, {80, 24}, {84, 50}, {72, 78}, {50, 92}, {30, 80}, {16, 52}}, t.main, 2.4, 6);
  for (int side : {-1, 1}) {
    b.shape({{50 + side * 8.0, 46}, {50 + side * 17.0, 40}, {50 + side * 26.0, 45}, {50 + side * 17.0, 51}},
            rgb(0x3a2a20), 1.8, 0);
    b.line({{50 + side * 8.0, 35}, {50 + side * 18.0, 31}, {50 + side * 27.0, 35}}, 3, ink);
  }
  b.line({{50, 48}, {46, 61}, {52, 63}}, 2.2, ink, 0.8);
  b.shape({{39, 74}, {50, 70}, {61, 74}, {50, 79}}, rgb(0x3a2a20), 1.8, 0);
  for (int side : {-1, 1}) b.cord({{50 + side * 33.0, 40}, {50 + side * 44.0, 34}}, 2, t.second);
  b.line({{22, 66}, {30, 62}}, 1.7, ink, 0.5);
  b.line({{27, 74}, {35, 69}}, 1.7, ink, 0.5);
}

void ingot(Brush& b, const Thing& t) {
  b.round({50, 42}, 22, 20, t.main, 2.4, 5);
  b.shape({{6, 34}, {20, 44}, {50, 50}, {80, 44}, {94, 34}, {86, 66}, {70, 82}, {30, 82}, {14, 66}}, t.main, 2.5, 6);
  b.shine({{18, 54}, {22, 66}, {32, 74}}, 4, 0.75);
  b.shine({{38, 33}, {46, 28}}, 3.6, 0.8);
}

void dice(Brush& b, const Thing& t) {
  for (auto [p, a] : {std::pair{Point{34, 40}, -0.25}, {Point{66, 64}, 0.2}})
    b.placed(p, 1, a, [&] {
      b.box({0, 0}, 42, 42, t.main, 9, 2.5, 5);
      for (double x : {-10.0, 10.0})
        for (double y : {-12.0, 0.0, 12.0}) b.dot({x, y}, 4.2, t.second);
    });
}

// Small, of wood, with smoke that calls what creeps.
void cauldron(Brush& b, const Thing& t) {
  for (double x : {40.0, 56.0}) b.line({{x, 30}, {x - 6, 22}, {x + 5, 14}, {x - 2, 5}}, 3, rgb(0x8a7aa0), 0.7);
  for (int side : {-1, 1}) {
    b.box({50 + side * 25.0, 31}, 9, 18, t.main, 2);
    b.cord({{50 + side * 18.0, 76}, {50 + side * 22.0, 94}}, 8, t.main, 2.2);
  }
  b.cord({{50, 78}, {50, 92}}, 8, t.main, 2.2);
  b.shape({{16, 44}, {84, 44}, {80, 68}, {64, 81}, {36, 81}, {20, 68}}, t.main, 2.5, 6);
  b.box({50, 43}, 74, 9, t.second, 3, 2.2);
  sign(b, "spider", {50, 64}, 1.1, t.second);
}

void bow(Brush& b, const Thing& t) {
  b.turned(0.5, {46, 50}, 0.86, [&] {
    b.line({{34, -2}, {34, 102}}, 2, ink);
    b.cord({{34, -2}, {44, 6}, {58, 26}, {60, 50}, {58, 74}, {44, 94}, {34, 102}}, 6, t.main, 2.2);
    b.box({60, 50}, 9, 20, t.second, 3);
    b.cord({{22, 50}, {84, 50}}, 2.4, hemp);
    b.cut({{82, 43}, {97, 50}, {82, 57}}, rgb(0xdbe3e8), 2, 2);
    b.cut({{16, 43}, {28, 43}, {33, 50}, {28, 57}, {16, 57}, {21, 50}}, cinnabar, 1.7, 1);
  });
}

void tinder(Brush& b, const Thing& t) {
  b.turned(0.42, middle, [&] {
    b.box({50, 68}, 19, 58, t.main, 4, 2.4, 4);
    for (double y : {52.0, 84.0}) b.box({50, y}, 21, 5, t.second, 1, 1.8, 1);
    b.box({50, 38}, 12, 9, rgb(0x5a3a24), 2);
    b.wash({50, 16}, 32, 32, rgb(0xffd870), 0.9);
    b.shape({{40, 32}, {36, 20}, {43, 18}, {47, -4}, {56, 10}, {60, 8}, {63, 22}, {58, 33}}, rgb(0xe8662a), 2.2, 0);
    b.flat({{45, 31}, {45, 21}, {51, 12}, {56, 24}, {54, 32}}, rgb(0xffe080));
  });
}

void rope(Brush& b, const Thing& t) {
  for (double r : {34.0, 25.0, 16.0}) {
    b.ring({48, 46}, r, 8, t.main, 2, 0.88);
    for (double a = 0; a < 6.2; a += 8 / r)
      b.line({Point{48, 46} + Point{(r - 3) * std::cos(a), (r - 3) * 0.88 * std::sin(a)},
              Point{48, 46} + Point{(r + 3) * std::cos(a + 0.12), (r + 3) * 0.88 * std::sin(a + 0.12)}},
             1.6, darker(t.main, 0.45), 0.75);
  }
  b.cord({{74, 66}, {82, 80}, {72, 92}}, 8, t.main, 2);
  b.line({{68, 94}, {64, 98}}, 2.4, t.main);
}

void rod(Brush& b, const Thing& t) {
  b.cord({{8, 94}, {44, 50}, {90, 8}}, 4.4, t.main, 2);
  for (Point p : {Point{26, 72}, {52, 42}, {72, 23}}) b.dot(p, 3, darker(t.main, 0.5));
  b.line({{90, 8}, {84, 40}, {80, 62}}, 1.8, ink);
  b.round({81, 58}, 5.5, 7, cinnabar, 2, 2);
  b.line({{80, 64}, {80, 80}, {72, 84}, {69, 77}}, 2.6, ink);
  b.shape({{22, 84}, {34, 80}, {46, 84}, {44, 93}, {26, 93}}, t.second, 2, 2);
}

}  // namespace

const std::vector<Shape> all_keepsakes{
    {"kerchief", kerchief}, {"sachet", sachet}, {"rouge", rouge}, {"zither", zither, {"burnt"}}, {"compass", compass},
    {"mask", mask},         {"ingot", ingot},   {"dice", dice},   {"cauldron", cauldron},        {"bow", bow},
    {"tinder", tinder},     {"rope", rope},     {"rod", rod},
};

}  // namespace atelier::things
