#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void side_spikes(Brush& b, const Thing& t) {
  for (int side : {-1, 1})
    for (double y = 16; y < 90; y += 9)
      b.cut({{50 + side * 21.0, y - 4}, {50 + side * (34.0 + (y > 46) * 3), y}, {50 + side * 21.0, y + 4}}, t.second,
            1.6, 1);
}

void spikes(Brush& b, const Thing& t) {
  for (double y = 36; y < 90; y += 13)
    for (double x = 32 + (int(y) % 2) * 6; x < 74; x += 12)
      b.cut({{x - 4, y}, {x, y - 10}, {x + 4, y}}, t.second, 1.4, 1);
}

void mail(Brush& b, const Thing& t) {
  for (int row = 0; row < 9; ++row)
    for (int i = 0; i < 8; ++i) b.ring({24 + i * 8.0 + (row & 1) * 4, 32 + row * 7.5}, 3.3, 1.4, lighter(t.main), 0.7);
}

void plates(Brush& b, const Thing& t) {
  for (int row = 0; row < 4; ++row)
    for (int i = 0; i < 4; ++i) b.box({32 + i * 12.0, 40 + row * 14.0}, 10.5, 12, t.second, 3, 1.4, 2);
}

void stitches(Brush& b, const Thing& t) {
  for (double x : {37.0, 63.0})
    for (double y = 34; y < 84; y += 8) b.line({{x, y}, {x, y + 4}}, 1.7, linen);
  for (Point p : {Point{30, 60}, {66, 74}, {70, 40}}) b.dot(p, 3.4, darker(t.main, 0.25), 0.7);
}

void silk(Brush& b, const Thing& t) {
  for (double x = 26; x < 80; x += 7)
    b.line({{x, 30}, {x + 5, 50}, {x - 1, 70}, {x + 4, 92}}, 1.7, lighter(t.main, 0.3), 0.7);
}

void horn(Brush& b, const Thing& t) {
  b.round({50, 52}, 15, 17, t.second);
  b.shape({{42, 62}, {44, 46}, {54, 37}, {52, 50}, {58, 62}}, linen, 1.8, 2);
}

void vest_laces(Brush& b, const Thing&) {
  for (double y : {38.0, 50.0, 62.0, 74.0}) {
    b.line({{45, y}, {55, y + 6}}, 2, linen);
    b.line({{55, y}, {45, y + 6}}, 2, linen);
  }
}

constexpr Detail woven[] = {
    {"spikes", spikes}, {"mail", mail}, {"plates", plates}, {"stitches", stitches}, {"silk", silk}};
constexpr Detail on_breast[] = {{"horn", horn}, {"laces", vest_laces}};

void vest(Brush& b, const Thing& t) {
  if (t.has("spikes")) side_spikes(b, t);
  b.smooth({{30, 12},
            {40, 12},
            {44, 24},
            {50, 28},
            {56, 24},
            {60, 12},
            {70, 12},
            {75, 34},
            {72, 46},
            {78, 88},
            {50, 93},
            {22, 88},
            {28, 46},
            {25, 34}});
  cairo_path_t* outline = cairo_copy_path(b.cr);
  b.fill_lit(t.main, 2.2);
  cairo_append_path(b.cr, outline);
  cairo_path_destroy(outline);
  b.within([&] { paint_details(b, t, woven); });
  cairo_new_path(b.cr);
  paint_details(b, t, on_breast);
  if (!t.has("no hem")) b.line({{25, 84}, {50, 88.5}, {75, 84}}, 2.6, t.second);
}

void scales(Brush& b, const Thing& t) {
  for (int row = 0; row < 6; ++row)
    for (int i = 0; i < 4; ++i)
      b.shape({{34 + i * 9.0 + (row & 1) * 3, 22 + row * 10.0},
               {42 + i * 9.0 + (row & 1) * 3, 22 + row * 10.0},
               {38 + i * 9.0 + (row & 1) * 3, 33 + row * 10.0}},
              t.main, 1.4, 2);
}

void wraps(Brush& b, const Thing& t) {
  for (double y = 18; y < 88; y += 10) b.line({{32, y + 6}, {50, y}, {68, y + 3}}, 2.2, darker(t.main, 0.45), 0.85);
}

void bracer_laces(Brush& b, const Thing& t) {
  for (double y : {26.0, 40.0, 54.0, 68.0}) {
    b.line({{42, y}, {58, y + 9}}, 2.4, t.second);
    b.line({{58, y}, {42, y + 9}}, 2.4, t.second);
  }
}

void studs(Brush& b, const Thing& t) {
  for (double y : {32.0, 50.0, 68.0})
    for (double x : {40.0, 60.0}) b.round({x, y}, 4, 4, t.second, 1.6, 1.5);
}

void rims(Brush& b, const Thing& t) {
  for (double y : {15.0, 84.0})
    b.shape({{29, y}, {50, y - 5}, {71, y}, {70, y + 6}, {50, y + 2}, {30, y + 6}}, t.second, 1.8, 2);
}

void lion_face(Brush& b, const Thing& t) {
  b.round({50, 48}, 14, 15, t.second);
  for (int side : {-1, 1}) {
    b.cut({{50 + side * 3.0, 47}, {50 + side * 10.0, 41}, {50 + side * 9.0, 49}}, ink, 0.5, 0);
    b.shape({{50 + side * 6.0, 35}, {50 + side * 14.0, 24}, {50 + side * 13.0, 38}}, t.second, 1.6, 1);
  }
  b.line({{43, 56}, {50, 54}, {57, 56}}, 2.4, ink);
}

void gem(Brush& b, const Thing&) {
  b.shape({{50, 34}, {59, 50}, {50, 66}, {41, 50}}, rgb(0x5fb0b4), 1.8, 3);
  b.dot({47, 47}, 2, white);
}

constexpr Detail on_bracer[] = {
    {"scales", scales},  {"wraps", wraps}, {"laces", bracer_laces}, {"studs", studs}, {"rims", rims},
    {"face", lion_face}, {"gem", gem},
};

void bracer(Brush& b, const Thing& t) {
  b.turned(0.3, middle, [&] {
    b.shape({{28, 14}, {50, 9}, {72, 14}, {69, 50}, {66, 86}, {50, 91}, {34, 86}, {31, 50}}, t.main, 2.2, 5);
    paint_details(b, t, on_bracer);
  });
}

void snake_bangle(Brush& b, const Thing& t) {
  b.ring({50, 56}, 30, 9, t.main, 2, 0.9);
  for (double a = 0.4; a < 6.4; a += 0.42)
    b.line({Point{50, 56} + Point{27 * std::cos(a), 24 * std::sin(a)},
            Point{50, 56} + Point{33 * std::cos(a), 30 * std::sin(a)}},
           1.3, darker(t.main, 0.5), 0.7);
  b.shape({{38, 28}, {44, 15}, {62, 14}, {76, 26}, {66, 36}, {46, 38}}, t.main, 2.2);
  b.dot({56, 23}, 3, cinnabar);
  b.line({{76, 28}, {84, 33}}, 2.2, cinnabar);
}

void ring(Brush& b, const Thing& t) {
  b.ring({50, 62}, 25, 8, t.main, 2);
  b.line({{30, 50}, {28, 62}, {32, 74}}, 2.2, lighter(t.main, 0.7));
  if (t.has("flower")) {
    for (int i = 0; i < 6; ++i)
      b.placed({50, 29}, 1, i * pi / 3, [&] {
        b.shape({{-4, -3}, {-8, -15}, {0, -21}, {8, -15}, {4, -3}}, t.second, 1.8, 2);
      });
    return b.round({50, 29}, 7, 7, cream, 1.6, 2);
  }
  if (t.has("seven")) {
    b.round({50, 30}, 19, 15, t.main);
    int i = 0;
    for (std::uint32_t c : {0xc73a30, 0xe08a2c, 0xe8cc48, 0x4f9a5c, 0x4aa0b0, 0x3f5fa8, 0x8a5aa8}) {
      const double a = i * pi / 3;
      b.round(i == 6 ? Point{50, 30} : Point{50 + 12 * std::cos(a), 30 + 9 * std::sin(a)}, 4, 4, rgb(c), 1.3, 1);
      ++i;
    }
    return;
  }
  if (t.has("square")) return b.box({50, 31}, 32, 22, t.second, 3, 2.2, 5), b.line({{40, 27}, {52, 27}}, 2, white, 0.6);
  if (t.has("round")) return b.round({50, 30}, 16, 14, t.second, 2.2, 5), b.spot({44, 25}, 4, 2.6, white, 0.9);
  b.cut({{36, 20}, {44, 9}, {56, 9}, {64, 20}, {50, 42}}, t.second, 2.2, 4);
  b.line({{37, 20}, {63, 20}}, 1.5, white, 0.7);
  b.line({{45, 20}, {50, 39}, {55, 20}}, 1.3, white, 0.6);
}

}  // namespace

const std::vector<Shape> all_armour{
    {"vest", vest, special_words({woven, on_breast}, {"no hem"})},
    {"bracer", bracer, special_words({on_bracer})},
    {"snake bangle", snake_bangle},
    {"ring", ring, {"flower", "seven", "square", "round"}},
};

}  // namespace atelier::things
