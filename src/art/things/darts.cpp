#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void darts(Brush& b, const Thing& t) {
  b.turned(across, {42, 58}, 0.84, [&] {
    for (int i = -1; i <= 1; ++i)
      b.turned(i * 0.42, {50, 80}, [&] {
        b.cut({{50, -4}, {60, 26}, {54, 50}, {46, 50}, {40, 26}}, t.main, 2.2, 3);
        b.line({{50, 4}, {50, 48}}, 1.4, darker(t.main, 0.5), 0.7);
        b.box({50, 54}, 7, 8, brass, 1, 1.6, 1);
        tassel(b, {49, 59}, t.second);
      });
  });
}

void caltrops(Brush& b, const Thing& t) {
  for (Point at : {Point{32, 36}, {68, 42}, {44, 72}})
    b.placed(at, 1, [&] {
      for (int i = 0; i < 4; ++i)
        b.placed({0, 0}, 1, i * pi / 2 + at.x * 0.05, [&] { b.cut({{-5, 0}, {0, -24}, {5, 0}}, t.main, 1.8, 2); });
      b.round({0, 0}, 7, 7, t.main, 1.8, 2);
    });
}

void pebbles(Brush& b, const Thing& t) {
  const struct {
    Point at;
    double rx, ry;
    Colour c;
  } stones[] = {{{33, 38}, 17, 12, t.main},
                {{68, 34}, 14, 11, t.second},
                {{44, 66}, 20, 14, lighter(t.second, 0.3)},
                {{76, 62}, 13, 11, darker(t.main, 0.15)}};
  for (const auto& s : stones) {
    b.round(s.at, s.rx, s.ry, s.c);
    b.shine({s.at + Point{-s.rx * 0.5, -s.ry * 0.3}, s.at + Point{0, -s.ry * 0.6}});
  }
}

void needles(Brush& b, const Thing& t) {
  b.placed({-6, 8}, 1, [&] {
    b.turned(across, middle, 0.8, [&] {
      for (int i = -2; i <= 2; ++i)
        b.turned(i * 0.2, {50, 116}, [&] {
          b.cut({{50, -8}, {53.6, 40}, {53, 82}, {47, 82}, {46.4, 40}}, t.main, 1.8, 1.5);
          b.round({50, 87}, 4.6, 5.5, t.second, 1.8, 1.5);
        });
    });
  });
  if (t.has("drops"))
    for (Point p : {Point{78, 66}, {62, 82}})
      b.shape({p + Point{0, -12}, p + Point{6, 1}, p + Point{0, 7}, p + Point{-6, 1}}, t.second, 2, 2);
  if (t.has("bee")) {
    const Point p{74, 74};
    for (double x : {-7.0, 5.0}) b.round(p + Point{x, -12}, 6.5, 10, rgb(0xeef4f6), 1.8, 1);
    b.round(p, 17, 11, rgb(0xe9b93a), 2.2);
    for (double x : {-5.0, 2.5, 9.5}) b.line({p + Point{x, -8}, p + Point{x + 1, 8}}, 3.6, ink);
    b.dot(p + Point{-12, -1}, 2, ink);
  }
}

// Thin as paper, and cold.
void ice_slips(Brush& b, const Thing& t) {
  for (auto [at, a] : {std::pair{Point{36, 40}, -0.4}, {Point{62, 58}, 0.3}})
    b.placed(at, 1, a, [&] {
      b.cut({{-20, -26}, {12, -28}, {20, -14}, {17, 24}, {-8, 28}, {-21, 14}}, t.main, 2, 4);
      b.line({{-12, -14}, {2, -4}, {-4, 12}}, 1.4, white);
      b.line({{2, -4}, {12, 2}}, 1.4, white);
    });
  b.write(t.mark, {62, 58}, 27, t.second);
}

// Small snakes with a point for a tongue.
void awl(Brush& b, const Thing& t) {
  b.placed({-7, 7}, 1, [&] {
    b.turned(across, middle, 0.88, [&] {
      for (int i : {-1, 1})
        b.turned(i * 0.27, {50, 104}, [&] {
          b.cut({{50, -8}, {55, 24}, {45, 24}}, t.main, 2, 1.5);
          b.shape({{50, 18}, {61, 30}, {58, 45}, {42, 45}, {39, 30}}, t.main, 2.2);
          b.cord({{50, 46}, {59, 58}, {42, 71}, {54, 86}, {49, 96}}, 7, t.main, 2);
          for (double x : {45.0, 55.0}) b.dot({x, 33}, 2.6, t.second);
        });
    });
  });
}

void bombs(Brush& b, const Thing& t) {
  b.cord({{56, 34}, {62, 20}, {74, 18}}, 3, rgb(0xc9a574));
  for (int i = 0; i < 8; ++i)
    b.placed({78, 17}, 1, i * pi / 4, [&] { b.cut({{-2.6, -4}, {0, -13}, {2.6, -4}}, rgb(0xf0a030), 0.8, 0.5); });
  b.dot({78, 17}, 5, rgb(0xfff0a0));
  b.round({48, 61}, 28, 27, t.main, 2.2, 6);
  b.box({56, 35}, 16, 8, darker(t.main, 0.1), 2);
  b.shine({{30, 56}, {34, 46}, {42, 41}}, 4, 0.5);
  b.write(t.mark, {48, 63}, 26, t.second);
}

}  // namespace

const std::vector<Shape> all_darts{
    {"darts", darts},         {"caltrops", caltrops}, {"pebbles", pebbles}, {"needles", needles, {"drops", "bee"}},
    {"ice slips", ice_slips}, {"awl", awl},           {"bombs", bombs},
};

}  // namespace atelier::things
