// Small signs, flat and of one colour, about 20 wide around 0: on covers and jars, and pale behind a thing or an art.
#include "art/tables.h"
#include "art/things/frames.h"
#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void petals(Brush& b, Colour c, int n, double length, double width) {
  for (int i = 0; i < n; ++i)
    b.placed({0, 0}, 1, i * 2 * pi / n, [&] {
      b.flat({{0, 0}, {-width, -length * 0.65}, {0, -length}, {width, -length * 0.65}}, c);
    });
}

void sun(Brush& b, Colour c) {
  b.dot({0, 0}, 5.5, c);
  for (int i = 0; i < 8; ++i) b.placed({0, 0}, 1, i * pi / 4, [&] { b.line({{0, -7.5}, {0, -10}}, 2, c); });
}

void moon(Brush& b, Colour c) { b.flat({{3, -10}, {-7, -6}, {-9, 3}, {-2, 10}, {8, 7}, {0, 4}, {-3, -3}}, c); }

void star(Brush& b, Colour c) {
  Points p;
  for (int i = 0; i < 10; ++i)
    p.push_back({std::sin(i * pi / 5) * (i & 1 ? 4 : 10), -std::cos(i * pi / 5) * (i & 1 ? 4 : 10)});
  b.straight(p);
  b.fill(c);
}

void flame(Brush& b, Colour c) {
  b.flat({{0, 10}, {-8, 5}, {-7, -2}, {-3, 0}, {-1, -10}, {4, -3}, {6, -5}, {8, 4}}, c);
}

void snow(Brush& b, Colour c) {
  for (int i = 0; i < 6; ++i)
    b.placed({0, 0}, 1, i * pi / 3, [&] {
      b.line({{0, 0}, {0, -10}}, 1.8, c);
      b.line({{-3, -9}, {0, -6}, {3, -9}}, 1.4, c);
    });
}

void plum(Brush& b, Colour c) {
  for (int i = 0; i < 5; ++i) b.dot({6 * std::sin(i * 1.2566), -6 * std::cos(i * 1.2566)}, 3.9, c);
  b.dot({0, 0}, 3, c);
  b.dot({0, 0}, 2, brightness(c) > 0.75 ? darker(c, 0.5) : cream);
}

void lotus(Brush& b, Colour c) {
  for (double a : {-1.2, -0.6, 0.0, 0.6, 1.2})
    b.placed({0, 7}, 1, a, [&] { b.flat({{0, 0}, {-3.4, -7}, {0, -13}, {3.4, -7}}, c); });
}

void leaf_sign(Brush& b, Colour c) {
  b.flat({{-9, 7}, {-6, -5}, {9, -9}, {5, 5}}, c);
  b.line({{-9, 8}, {3, -3}}, 1.2, white, 0.7);
}

void cloud(Brush& b, Colour c) {
  for (Point p : {Point{-6, 2}, {0, -3}, {6, 1}}) b.dot(p, 5, c);
  b.line({{-9, 5.5}, {10, 5.5}}, 3, c);
}

void wave(Brush& b, Colour c) {
  for (double y : {-5.0, 1.0, 7.0}) b.line({{-10, y}, {-5, y - 3}, {0, y}, {5, y - 3}, {10, y}}, 2.2, c);
}

void mountain(Brush& b, Colour c) {
  b.straight({{-11, 8}, {-4, -4}, {-1, 0}, {4, -9}, {11, 8}});
  b.fill(c);
}

void snake(Brush& b, Colour c) {
  b.line({{-10, 8}, {-3, 9}, {5, 7}, {6, 2}, {-3, 0}, {-6, -5}, {0, -8}}, 3.6, c);
  b.flat({{-1, -11}, {6, -11}, {9, -7}, {5, -4}, {-1, -5}}, c);
  b.line({{9, -7}, {12, -6}}, 1, c);
  b.dot({4, -8.5}, 1.1, white);
}

void sword(Brush& b, Colour c) {
  b.placed({0, 0}, 1, 0.6, [&] {
    b.line({{0, 3}, {0, -11}}, 2.8, c);
    b.line({{-4, 4}, {4, 4}}, 2.4, c);
    b.line({{0, 5}, {0, 10}}, 2.2, c);
  });
}

void blade(Brush& b, Colour c) {
  b.placed({0, 0}, 1, 0.5, [&] {
    b.flat({{-2, 4}, {-3, -6}, {0, -12}, {5, -5}, {3, 4}}, c);
    b.line({{-4, 5}, {5, 5}}, 2, c);
    b.line({{0, 6}, {0, 11}}, 2.4, c);
  });
}

void palm(Brush& b, Colour c) {
  b.flat({{-6, 9}, {-6, 0}, {6, 0}, {6, 9}}, c);
  for (double x : {-4.8, -1.6, 1.6, 4.8}) b.line({{x, 2}, {x * 1.15, -9 + std::abs(x) * 0.6}}, 2.6, c);
  b.line({{6, 6}, {10, 0}}, 2.6, c);
}

void fist(Brush& b, Colour c) {
  b.flat({{-8, 7}, {-9, -4}, {0, -8}, {9, -4}, {8, 7}}, c);
  for (double x : {-4.0, 0.0, 4.0}) b.line({{x, -5}, {x, 0}}, 1.1, white, 0.8);
}

void finger(Brush& b, Colour c) {
  b.line({{0, 2}, {0, -9}}, 3.4, c);
  b.flat({{-6, 9}, {-6, 1}, {0, 0}, {6, 1}, {6, 9}}, c);
}

void drop(Brush& b, Colour c) { b.flat({{0, -10}, {6, 2}, {0, 9}, {-6, 2}}, c); }

// Leaves hang in threes.
void bamboo(Brush& b, Colour c) {
  b.line({{-7, 10}, {-6, -10}}, 2.6, c);
  b.line({{-6, -6}, {2, -8}}, 1.3, c);
  for (double a : {0.5, 1.15, 1.8}) b.placed({1, -8}, 1, a, [&] { b.flat({{0, 0}, {7, -2.4}, {16, 0}, {7, 2.4}}, c); });
}

void pine(Brush& b, Colour c) {
  b.line({{0, 10}, {0, -4}}, 2, c);
  for (double y : {-8.0, -2.0, 4.0}) b.flat({{0, y - 3}, {8, y + 3}, {0, y + 2}, {-8, y + 3}}, c);
}

void taiji(Brush& b, Colour c) {
  b.dot({0, 0}, 10, c);
  b.dot({0, 0}, 8.8, white);
  b.flat({{0, -9}, {7, -6}, {9, 1}, {5, 7}, {0, 9}, {-3.5, 4.5}, {0, 0}, {3.5, -4.5}}, c);
  b.dot({0, -4.5}, 1.5, c);
  b.dot({0, 4.5}, 1.5, white);
}

void bolt(Brush& b, Colour c) {
  b.straight({{3, -11}, {-7, 2}, {-1, 2}, {-4, 11}, {7, -3}, {1, -3}});
  b.fill(c);
}

void wind(Brush& b, Colour c) {
  b.line({{-11, -3}, {3, -3}, {7, -7}, {3, -9}}, 2.2, c);
  b.line({{-8, 2}, {9, 2}}, 2.2, c);
  b.line({{-11, 7}, {1, 7}, {4, 10}}, 2.2, c);
}

void skull(Brush& b, Colour c) {
  b.dot({0, -2}, 8, c);
  b.flat({{-5, 3}, {5, 3}, {4, 10}, {-4, 10}}, c);
  for (double x : {-3.0, 3.0}) b.dot({x, -2}, 2.2, white);
}

void bird(Brush& b, Colour c) { b.flat({{-11, -6}, {-3, -4}, {0, 0}, {4, -5}, {11, -8}, {5, 2}, {0, 6}, {-5, 2}}, c); }

void spear(Brush& b, Colour c) {
  b.line({{-8, 10}, {5, -5}}, 2, c);
  b.flat({{10, -11}, {8, -3}, {2, -6}}, c);
  b.dot({1, -1}, 2.4, cinnabar);
}

void wheel(Brush& b, Colour c) {
  b.oval({0, 0}, 8.5, 8.5);
  b.outline(2.2, c);
  for (int i = 0; i < 4; ++i) b.placed({0, 0}, 1, i * pi / 4, [&] { b.line({{-8, 0}, {8, 0}}, 1.5, c); });
}

void step(Brush& b, Colour c) {
  b.spot({-4, 3}, 3.2, 5.5, c);
  b.dot({-4, -5}, 1.8, c);
  b.spot({5, -2}, 3.2, 5.5, c);
  b.dot({5, -10}, 1.8, c);
}

void flute(Brush& b, Colour c) {
  b.line({{-8, 9}, {8, -9}}, 4.2, c);
  for (double t : {-0.5, -0.1, 0.3, 0.7}) b.dot({8 * t, -9 * t}, 1, white);
  b.line({{-8, 9}, {-3, 10}}, 1.4, c);
}

void cicada(Brush& b, Colour c) {
  for (int side : {-1, 1}) {
    b.flat({{0, -5}, {side * 8.0, 1}, {side * 6.0, 10}, {side * 1.0, 4}}, c, 0.7);
    b.dot({side * 3.6, -8}, 1.8, c);
  }
  b.spot({0, -1}, 3.8, 8, c);
}

void toad(Brush& b, Colour c) {
  b.spot({0, 3}, 10, 7, c);
  b.dot({-5, -4}, 3.4, c);
  b.dot({5, -4}, 3.4, c);
  b.dot({-5, -5}, 1.4, white);
  b.dot({5, -5}, 1.4, white);
}

void paw(Brush& b, Colour c) {
  b.spot({0, 4}, 6, 5, c);
  for (Point p : {Point{-8, -2}, {-3, -7}, {3, -7}, {8, -2}}) b.spot(p, 2.4, 3.2, c);
}

void cross(Brush& b, Colour c) {
  b.line({{-7, 0}, {7, 0}}, 5, c);
  b.line({{0, -7}, {0, 7}}, 5, c);
}

void flower(Brush& b, Colour c) { petals(b, c, 8, 10, 2.6); }

void spider(Brush& b, Colour c) {
  for (int side : {-1, 1})
    for (double y : {-6.0, -2.0, 3.0, 8.0}) b.line({{0, 0}, {side * 7.0, y * 0.6 - 3}, {side * 10.0, y}}, 1.4, c);
  b.dot({0, 2}, 5, c);
  b.dot({0, -4}, 3, c);
}

void dragon(Brush& b, Colour c) {
  b.line({{-9, 6}, {-3, 8}, {3, 5}, {-3, 0}, {-3, -4}, {2, -6}}, 3.8, c);
  b.flat({{0, -9}, {5, -9}, {10, -5}, {5, -2}, {0, -3}}, c);
  b.line({{2, -8}, {-4, -10}}, 1.5, c);
  b.dot({4, -6.5}, 1, white);
  for (Point p : {Point{-7, 4}, {4, 9}, {-6, -1}}) b.line({p, p + Point{-2, -3}}, 1.4, c);
}

struct Sign {
  std::string_view word;
  void (*paint)(Brush&, Colour);
};
constexpr Sign signs[] = {
    {"sun", sun},           {"moon", moon},     {"star", star},      {"flame", flame},   {"snow", snow},
    {"plum", plum},         {"lotus", lotus},   {"leaf", leaf_sign}, {"cloud", cloud},   {"wave", wave},
    {"mountain", mountain}, {"snake", snake},   {"sword", sword},    {"blade", blade},   {"palm", palm},
    {"fist", fist},         {"finger", finger}, {"drop", drop},      {"bamboo", bamboo}, {"pine", pine},
    {"taiji", taiji},       {"bolt", bolt},     {"wind", wind},      {"skull", skull},   {"bird", bird},
    {"spear", spear},       {"wheel", wheel},   {"step", step},      {"flute", flute},   {"cicada", cicada},
    {"toad", toad},         {"paw", paw},       {"cross", cross},    {"flower", flower}, {"spider", spider},
    {"dragon", dragon},
};

}  // namespace

void sign(Brush& b, std::string_view word, Point at, double size, Colour c, double alpha) {
  const Sign& sign = called(word, signs);
  if (alpha < 1) cairo_push_group(b.cr);
  b.placed(at, size, [&] { sign.paint(b, c); });
  if (alpha >= 1) return;
  cairo_pop_group_to_source(b.cr);
  cairo_paint_with_alpha(b.cr, alpha);
}

std::vector<std::string_view> any_sign() {
  std::vector<std::string_view> words;
  for (const Sign& sign : signs) words.push_back(sign.word);
  return words;
}

void known_sign(const std::string& word) {
  if (!word.empty()) called(word, signs);
}

void own_sign(Brush& b, const Thing& t, Point at, double size, Colour c) {
  if (!t.special.empty()) sign(b, t.special.front(), at, size, c);
}

}  // namespace atelier::things
