#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void coiled_snake(Brush& b, const Thing& t) {
  if (t.has("basket")) {
    b.shape({{14, 52}, {86, 52}, {78, 90}, {50, 94}, {22, 90}}, rgb(0xc9a060), 2.4, 5);
    for (double y : {64.0, 76.0}) b.line({{17, y}, {50, y + 3}, {83, y}}, 2, darker(rgb(0xc9a060), 0.5));
    for (double x : {28.0, 42.0, 58.0, 72.0})
      b.line({{x, 54}, {50 + (x - 50) * 0.85, 91}}, 2, darker(rgb(0xc9a060), 0.5));
    b.round({50, 52}, 37, 8.5, rgb(0x4a3522), 2.2, 0);
    b.cord({{38, 54}, {30, 38}, {46, 30}, {58, 36}}, 10, t.main, 2.2);
  } else {
    b.round({50, 78}, 38, 13, t.main, 2.3, 4);
    b.round({50, 66}, 30, 12, t.main, 2.3, 4);
    b.round({50, 55}, 21, 10, t.main, 2.3, 3);
    for (Point p : {Point{24, 80}, {40, 86}, {60, 86}, {76, 80}, {32, 69}, {50, 73}, {68, 69}})
      b.cut({p + Point{-5, 0}, p + Point{0, -3.5}, p + Point{5, 0}, p + Point{0, 3.5}}, t.second, 1.1, 0);
    b.cord({{44, 52}, {34, 38}, {46, 27}, {60, 30}}, 9, t.main, 2.2);
  }
  b.shape({{50, 22}, {62, 13}, {80, 18}, {88, 29}, {76, 38}, {56, 38}}, t.main, 2.4, 4);
  b.round({69, 23}, 4, 4, gold, 1.6, 0);
  b.dot({70, 23}, 1.7, ink);
  b.line({{87, 30}, {94, 32}}, 2.2, cinnabar);
  if (t.has("crest")) b.cut({{54, 20}, {55, 6}, {61, 12}, {66, 3}, {69, 14}}, cinnabar, 1.8, 1);
}

void frog(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    b.shape({{50 + side * 18.0, 62},
             {50 + side * 36.0, 48},
             {50 + side * 43.0, 66},
             {50 + side * 38.0, 84},
             {50 + side * 20.0, 86}},
            t.main, 2.3, 4);
    b.shape({{50 + side * 30.0, 82}, {50 + side * 45.0, 88}, {50 + side * 32.0, 93}, {50 + side * 20.0, 90}}, t.main, 2,
            2);
  }
  b.shape({{18, 48}, {30, 28}, {50, 24}, {70, 28}, {82, 48}, {74, 80}, {50, 89}, {26, 80}}, t.main, 2.4, 6);
  b.shape({{30, 60}, {50, 57}, {70, 60}, {66, 80}, {50, 86}, {34, 80}}, lighter(t.main, 0.55), 1.5, 0);
  for (int side : {-1, 1}) {
    b.round({50 + side * 18.0, 26}, 11.5, 11.5, t.main, 2.3, 3);
    b.round({50 + side * 18.0, 25}, 7, 7, t.second, 1.8, 0);
    b.dot({50 + side * 18.0, 25}, 3.2, ink);
  }
  b.line({{26, 49}, {50, 55}, {74, 49}}, 2.6, ink);
  if (t.has("warts"))
    for (Point p : {Point{30, 40}, {70, 40}, {50, 36}, {40, 43}, {60, 43}, {18, 66}, {82, 66}})
      b.round(p, 3.2, 2.8, lighter(t.main, 0.3), 1.3, 1);
  if (t.has("cold")) {
    sign(b, "snow", {92, 12}, 0.85, rgb(0x6fa8c4));
    sign(b, "snow", {8, 14}, 0.75, rgb(0x6fa8c4));
  }
}

void silkworm(Brush& b, const Thing& t) {
  b.wash({50, 58}, 50, 42, rgb(0xbfe2f0), 0.9);
  for (int i = 0; i < 7; ++i) {
    const Point p{84 - i * 11.5, 66 - 13 * std::sin(i * 0.62)};
    b.round(p, 11.5, 14 + (i == 6) * 2.0, t.main, 2.2, 4);
    if (i < 6) {
      b.dot(p + Point{0, -5}, 2.2, t.second);
      b.line({p + Point{-3, 13}, p + Point{-4, 18}}, 3, ink);
    }
  }
  b.dot({12, 65}, 2.4, ink);
  b.line({{10, 73}, {15, 74}}, 1.8, ink);
  for (Point p : {Point{22, 26}, {76, 24}, {50, 88}}) sign(b, "snow", p, 0.85, rgb(0x6fa8c4));
}

void scorpion(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    for (double y : {54.0, 62.0, 70.0})
      b.cord({{50 + side * 9.0, y}, {50 + side * 24.0, y - 5}, {50 + side * 30.0, y + 7}}, 2.8, t.main);
    b.cord({{50 + side * 8.0, 76}, {50 + side * 22.0, 78}, {50 + side * 26.0, 84}}, 4.5, t.main);
    b.shape({{50 + side * 20.0, 82},
             {50 + side * 34.0, 78},
             {50 + side * 35.0, 92},
             {50 + side * 28.0, 87},
             {50 + side * 24.0, 95}},
            t.main, 2, 2);
  }
  for (Point p : {Point{50, 44}, {48, 34}, {52, 24}, {62, 17}}) b.round(p, 7, 6.5, t.main, 2.1, 2.5);
  b.shape({{66, 10}, {78, 12}, {84, 28}, {74, 21}, {66, 21}}, t.second, 2, 2);
  for (int i = 0; i < 4; ++i) b.round({50, 53 + i * 8.0}, 13 - std::abs(i - 1.5) * 1.5, 6.5, t.main, 2.1, 3);
  for (double x : {45.0, 55.0}) b.dot({x, 80}, 2, white);
}

void centipede(Brush& b, const Thing& t) {
  Points p;
  for (int i = 0; i < 11; ++i) p.push_back({50 + 24 * std::sin(i * 0.66), 10 + i * 8.0});
  for (const Point& q : p)
    b.line({q + Point{-17, 5}, q + Point{-8, -1}, q + Point{8, -1}, q + Point{17, 5}}, 2.8, t.second);
  for (int i = 10; i >= 0; --i) b.round(p[std::size_t(i)], 9, 6.4, i ? t.main : darker(t.second, 0.05), 2, 2.5);
  b.line({p[0] + Point{-3, -5}, p[0] + Point{-14, -8}}, 2, ink);
  b.line({p[0] + Point{3, -5}, p[0] + Point{14, -8}}, 2, ink);
  for (double x : {-3.5, 3.5}) b.dot(p[0] + Point{x, -1}, 1.6, ink);
}

void spider(Brush& b, const Thing& t) {
  b.line({{50, 3}, {50, 30}}, 1.6, rgb(0x8a8477));
  for (int side : {-1, 1})
    for (auto [y, up] : {std::pair{38.0, -22.0}, {44.0, -10.0}, {50.0, 8.0}, {55.0, 20.0}})
      b.cord({{50 + side * 8.0, y}, {50 + side * 28.0, y + up * 0.7 - 6}, {50 + side * 41.0, y + up + 9}}, 3, t.main,
             1.5);
  b.round({50, 64}, 21, 22, t.main, 2.4, 6);
  for (double y : {54.0, 64.0, 74.0})
    b.line({{35 + std::abs(y - 64) * 0.3, y}, {50, y + 4}, {65 - std::abs(y - 64) * 0.3, y}}, 3.6, t.second);
  b.round({50, 39}, 11, 10, t.main, 2.2, 3);
  for (double x : {45.5, 54.5}) b.dot({x, 38}, 2.4, gold);
}

// From a peacock.
void feather_gall(Brush& b, const Thing& t) {
  for (double a : {-0.5, 0.5, 0.0})
    b.placed({50, 100}, 1, a, [&] {
      b.cord({{0, 0}, {0, -50}}, 2, t.main);
      b.shape({{0, -34}, {-13, -56}, {-11, -78}, {0, -92}, {11, -78}, {13, -56}}, t.main, 2.2, 4);
      b.round({0, -70}, 8, 10, gold, 1.6, 0);
      b.round({0, -68}, 5.2, 6.5, t.second, 1.4, 0);
      b.dot({0, -67}, 2.3, ink);
    });
}

}  // namespace

const std::vector<Shape> all_vermin{
    {"snake", coiled_snake, {"basket", "crest"}},
    {"frog", frog, {"warts", "cold"}},
    {"silkworm", silkworm},
    {"scorpion", scorpion},
    {"centipede", centipede},
    {"spider", spider},
    {"peacock feathers", feather_gall},
};

}  // namespace atelier::things
