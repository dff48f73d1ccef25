#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void fox(Brush& b, const Thing& t) {
  b.shape({{36, 36}, {36, 20}, {30, 6}, {43, 13}, {57, 13}, {70, 6}, {64, 20}, {64, 36}}, t.main);
  b.dot({44, 21}, 2, ink);
  b.dot({56, 21}, 2, ink);
  b.dot({50, 29}, 2.4, ink);
}

void mountain(Brush& b, const Thing& t) {
  b.cut({{24, 37}, {36, 17}, {42, 24}, {54, 3}, {76, 37}}, t.main);
  b.cut({{47, 15}, {54, 3}, {61, 14}, {55, 18}, {51, 14}}, white, 1.2, 0);
}

void scroll(Brush& b, const Thing&) {
  b.box({50, 24}, 44, 13, cream, 5);
  b.box({50, 24}, 8, 15, cinnabar, 1);
}

void wine(Brush& b, const Thing& t) {
  b.shape({{42, 37}, {36, 27}, {46, 17}, {46, 8}, {54, 8}, {54, 17}, {64, 27}, {58, 37}}, t.main);
  b.box({50, 7}, 12, 5, cinnabar, 2);
}

void bow(Brush& b, const Thing& t) {
  b.cord({{20, 30}, {30, 12}, {50, 8}, {70, 12}, {80, 30}}, 4.5, t.main);
  b.line({{20, 30}, {50, 34}, {80, 30}}, 1.8, ink);
  b.cord({{50, 34}, {50, 4}}, 2, cream, 1);
  b.cut({{45, 5}, {50, -6}, {55, 5}}, rgb(0xdbe3e8), 1.6, 1);
}

void horse(Brush& b, const Thing& t) {
  b.shape({{34, 37}, {38, 22}, {34, 16}, {48, 4}, {56, 7}, {64, 18}, {67, 37}}, t.main);
  b.dot({46, 14}, 1.9, ink);
  b.line({{55, 8}, {62, 20}, {62, 32}}, 2.6, darker(t.main, 0.5));
}

void antlers(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    b.cord({{50 + side * 5.0, 22}, {50 + side * 16.0, 14}, {50 + side * 19.0, 2}}, 3, cream);
    b.cord({{50 + side * 15.0, 14}, {50 + side * 26.0, 9}}, 2.6, cream);
  }
  b.shape({{40, 36}, {41, 22}, {50, 17}, {59, 22}, {60, 36}}, t.main);
  b.dot({46, 26}, 1.8, ink);
  b.dot({54, 26}, 1.8, ink);
}

void zither(Brush& b, const Thing&) {
  b.turned(-0.1, middle, [&] {
    b.cut({{14, 34}, {18, 16}, {84, 14}, {88, 31}}, rgb(0x7a4a2e));
    b.line({{20, 21}, {83, 19}}, 1.4, cream);
    b.line({{18, 25}, {85, 23}}, 1.4, cream);
    b.line({{17, 29}, {86, 27}}, 1.4, cream);
  });
}

void letter(Brush& b, const Thing&) {
  b.box({50, 23}, 40, 25, cream, 1);
  b.line({{31, 12}, {50, 26}, {69, 12}}, 1.8, ink);
  b.dot({50, 25}, 4, cinnabar);
}

void eagle(Brush& b, const Thing& t) {
  b.shape({{50, 36}, {34, 27}, {14, 8}, {36, 14}, {44, 12}, {50, 4}, {56, 12}, {64, 14}, {86, 8}, {66, 27}}, t.main);
  b.cut({{47, 9}, {53, 9}, {50, 16}}, gold, 1.2, 0);
}

void wall(Brush& b, const Thing& t) {
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 3; ++i) b.box({36 + i * 14.0 + (row & 1) * 4, 11 + row * 10.0}, 13, 9, t.main, 1, 1.6, 1);
}

void swords(Brush& b, const Thing&) {
  for (int side : {-1, 1})
    b.turned(side * 0.75, {50, 30}, [&] {
      b.cut({{47, 38}, {47, 6}, {50, -2}, {53, 6}, {53, 38}}, rgb(0xdbe3e8), 1.6, 1);
    });
}

void snake(Brush& b, const Thing& t) {
  b.cord({{30, 34}, {68, 33}, {66, 22}, {38, 22}, {42, 11}, {60, 10}}, 6.5, t.main);
  b.dot({62, 8}, 1.9, ink);
}

void ducks(Brush& b, const Thing&) {
  for (int side : {-1, 1}) {
    b.shape({{50 + side * 2.0, 36},
             {50 + side * 4.0, 22},
             {50 + side * 12.0, 8},
             {50 + side * 19.0, 14},
             {50 + side * 16.0, 22},
             {50 + side * 29.0, 24},
             {50 + side * 22.0, 36}},
            side < 0 ? rgb(0xe0873a) : rgb(0x6f9ab0), 1.8, 2);
    b.dot({50 + side * 13.0, 13}, 1.8, ink);
  }
}

void bamboo(Brush& b, const Thing&) {
  b.cord({{46, 38}, {50, 2}}, 5, leaf);
  for (auto [y, a] : {std::pair{7.0, 0.35}, {7.0, 2.6}, {16.0, 0.75}, {16.0, 2.2}})
    b.placed({50, y}, 1, a, [&] { b.shape({{0, 0}, {9, -4}, {25, 0}, {9, 4}}, leaf, 1.6, 1); });
}

constexpr Detail figures[] = {
    {"fox", fox},     {"mountain", mountain}, {"scroll", scroll}, {"wine", wine},     {"bow", bow},
    {"horse", horse}, {"antlers", antlers},   {"zither", zither}, {"letter", letter}, {"eagle", eagle},
    {"wall", wall},   {"swords", swords},     {"snake", snake},   {"ducks", ducks},   {"bamboo", bamboo},
};

void seal(Brush& b, const Thing& t) {
  const Colour s = t.main;
  b.turned(0, {50, 96}, 0.93, [&] {
    paint_details(b, t, figures);
    b.box({50, 63}, 56, 52, s, 3, 2.4, 6);
    b.box({50, 64}, 46, 42, cinnabar, 2, 1.4, 0);
    b.write(t.mark, {50, 64}, 38, cream);
  });
}

}  // namespace

const std::vector<Shape> all_seals{
    {"seal", seal, special_words({figures})},
};

}  // namespace atelier::things
