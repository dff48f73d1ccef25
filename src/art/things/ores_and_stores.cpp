#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void ore(Brush& b, const Thing& t) {
  b.cut({{10, 68}, {18, 40}, {36, 22}, {58, 16}, {80, 32}, {91, 62}, {80, 86}, {24, 88}}, t.main, 2.4, 6);
  for (auto [p, q, r] : {std::tuple{Point{36, 22}, Point{42, 46}, Point{18, 40}},
                         {Point{42, 46}, Point{66, 42}, Point{80, 32}},
                         {Point{42, 46}, Point{48, 70}, Point{24, 88}},
                         {Point{66, 42}, Point{72, 64}, Point{91, 62}},
                         {Point{48, 70}, Point{72, 64}, Point{80, 86}}})
    b.line({p, q, r}, 1.6, ink, 0.45);
  for (auto [p, s] : {std::pair{Point{32, 58}, 1.0},
                      {Point{57, 56}, 1.3},
                      {Point{60, 29}, 0.9},
                      {Point{74, 76}, 0.9},
                      {Point{40, 78}, 0.7}})
    b.placed(p, s, [&] {
      b.cut({{-9, 1}, {-3, -8}, {6, -7}, {10, 2}, {2, 8}}, t.second, 1.8, 2.5);
      b.line({{-4, -3}, {2, -4}}, 1.7, white, 0.8);
    });
}

// Growing out of rock.
void crystals(Brush& b, const Thing& t) {
  for (auto [x, a, h, w] : {std::tuple{28.0, -0.5, 42.0, 9.0},
                            {74.0, 0.5, 40.0, 9.0},
                            {38.0, -0.2, 62.0, 11.0},
                            {64.0, 0.24, 56.0, 10.0},
                            {51.0, 0.03, 76.0, 13.0}})
    b.placed({x, 84}, 1, a, [&] {
      b.cut({{-w, 0}, {-w, -h + 14}, {-w * 0.2, -h}, {w, -h + 11}, {w, 0}}, t.main, 2.2, 4);
      b.line({{-w * 0.2, -h + 3}, {-w * 0.1, -6}}, 1.7, white, 0.75);
      b.line({{-w, -h + 14}, {-w * 0.1, -h + 18}, {w, -h + 11}}, 1.3, white, 0.6);
    });
  b.cut({{8, 90}, {14, 74}, {30, 80}, {46, 72}, {60, 81}, {76, 73}, {90, 78}, {94, 91}}, t.second, 2.3, 3);
}

void gem(Brush& b, const Thing& t) {
  b.cut({{28, 18}, {72, 18}, {92, 42}, {50, 90}, {8, 42}}, t.main, 2.5, 0);
  const auto facet = [&](const Points& p, Colour c) {
    b.straight(p);
    b.fill(c, 0.85);
  };
  facet({{28, 18}, {50, 18}, {34, 42}, {8, 42}}, lighter(t.main, 0.55));
  facet({{50, 18}, {66, 42}, {34, 42}}, lighter(t.main, 0.3));
  facet({{34, 42}, {66, 42}, {50, 90}}, lighter(t.main, 0.12));
  facet({{66, 42}, {92, 42}, {50, 90}}, darker(t.main, 0.3));
  facet({{8, 42}, {34, 42}, {50, 90}}, lighter(t.main, 0.25));
  for (const Points& p : {Points{{8, 42}, {92, 42}},
                          {{34, 42}, {50, 90}},
                          {{66, 42}, {50, 90}},
                          {{34, 42}, {50, 18}},
                          {{66, 42}, {50, 18}}})
    b.line(p, 1.3, white, 0.65);
  b.straight({{28, 18}, {72, 18}, {92, 42}, {50, 90}, {8, 42}});
  b.outline(b.firm(2.4), ink);
  b.placed({26, 28}, 1, [&] {
    b.line({{0, -9}, {0, 9}}, 2.2, white);
    b.line({{-9, 0}, {9, 0}}, 2.2, white);
  });
}

void five_coloured_stone(Brush& b, const Thing& t) {
  b.wash({50, 52}, 54, 52, rgb(0xffe9a0), 1);
  b.cut({{10, 64}, {16, 36}, {34, 16}, {60, 12}, {82, 28}, {92, 58}, {78, 86}, {26, 90}}, t.main, 2.5, 6);
  const struct {
    Point at;
    double size;
    std::uint32_t c;
  } lights[]{{{32, 40}, 1.5, 0xd2402f},  {{60, 32}, 1.5, 0xf0bc38},  {{75, 58}, 1.45, 0x4f9a58},
             {{49, 59}, 1.35, 0xf8f4ea}, {{30, 70}, 1.35, 0x3f78b0}, {{58, 80}, 1.1, 0x7a50a0}};
  for (const auto& l : lights)
    b.placed(l.at, l.size, [&] {
      b.cut({{-10, 2}, {-4, -8}, {6, -8}, {10, 1}, {2, 8}}, rgb(l.c), 1.7, 2.5);
      b.line({{-4, -3}, {2, -4}}, 1.7, white, 0.85);
    });
}

void sack(Brush& b, const Thing& t) {
  b.shape({{20, 40}, {36, 30}, {64, 30}, {80, 40}, {88, 70}, {78, 91}, {22, 91}, {12, 70}}, t.main, 2.4, 6);
  b.round({50, 31}, 24, 9, darker(t.main, 0.2), 2.2, 0);
  b.shape({{28, 31}, {40, 19}, {50, 15}, {61, 19}, {72, 31}, {50, 37}}, t.second, 2, 3);
  if (t.has("grains"))
    for (Point p : {Point{40, 26}, {50, 22}, {59, 27}, {46, 31}, {55, 32}, {18, 88}, {86, 86}, {92, 91}})
      b.spot(p, 2.6, 1.6, darker(t.second, 0.35));
  b.box({50, 64}, 34, 34, rgb(0xf9f3e2), 0, 1.7, 0);
  b.write(t.mark, {50, 64}, 29, cinnabar);
}

void eggs(Brush& b, const Thing& t) {
  for (Point p : {Point{33, 46}, {66, 44}, {50, 58}}) {
    b.round(p, 17, 21, t.main, 2.3, 5);
    b.shine({p + Point{-8, -5}, p + Point{-4, -12}}, 3, 0.75);
  }
  b.shape({{8, 64}, {24, 60}, {50, 68}, {76, 60}, {92, 64}, {80, 86}, {50, 92}, {20, 86}}, t.second, 2.3, 4);
  for (double x = 16; x < 88; x += 8)
    b.line({{x, 68 + 4.0 * (int(x) >> 2 & 1)}, {x + 8, 82}}, 1.8, darker(t.second, 0.45), 0.7);
}

void tofu(Brush& b, const Thing& t) {
  b.cut({{4, 66}, {50, 44}, {96, 64}, {52, 92}}, t.second, 2.3, 4);  // on a board
  b.cut({{12, 42}, {50, 24}, {90, 40}, {52, 60}}, t.main, 2.3, 0);
  b.cut({{12, 42}, {52, 60}, {52, 84}, {12, 65}}, darker(t.main, 0.08), 2.3, 0);
  b.cut({{52, 60}, {90, 40}, {90, 62}, {52, 84}}, darker(t.main, 0.2), 2.3, 0);
  b.line({{32, 51}, {70, 32}}, 1.8, ink, 0.45);
  b.line({{31, 33}, {71, 50}}, 1.8, ink, 0.45);
  b.line({{32, 52}, {32, 74}}, 1.8, ink, 0.45);
  b.line({{71, 51}, {71, 73}}, 1.8, ink, 0.45);
}

void mushrooms(Brush& b, const Thing& t) {
  for (auto [p, s] : {std::pair{Point{68, 44}, 0.8}, {Point{36, 52}, 1.1}, {Point{72, 80}, 0.62}})
    b.placed(p, s, [&] {
      b.shape({{-7, 2}, {7, 2}, {9, 26}, {0, 30}, {-8, 26}}, t.second, 2.2, 3);
      b.shape({{-29, 4}, {-20, -17}, {0, -26}, {20, -17}, {29, 4}, {0, 10}}, t.main, 2.4, 5);
      b.line({{-8, -14}, {0, -6}, {9, -14}}, 2.6, t.second, 0.9);
      b.line({{0, -22}, {0, -6}, {0, 2}}, 2.6, t.second, 0.9);
    });
}

void bamboo_shoot(Brush& b, const Thing& t) {
  for (auto [x, a, s] : {std::tuple{70.0, 0.3, 0.78}, {42.0, -0.1, 1.08}})
    b.placed({x, 88}, s, a, [&] {
      b.shape({{-21, 2}, {-20, -28}, {-8, -62}, {0, -77}, {8, -62}, {20, -28}, {21, 2}, {0, 6}}, t.main, 2.3, 5);
      for (double y : {-8.0, -27.0, -45.0}) {
        const double w = 20 + y * 0.18;
        b.shape({{-w, y + 8}, {0, y - 22}, {w, y + 8}, {0, y + 1}}, int(y) & 1 ? t.main : t.second, 1.9, 3);
      }
      b.shape({{-4, -60}, {0, -79}, {5, -60}}, leaf, 1.7, 1);
    });
}

void lotus_root(Brush& b, const Thing& t) {
  b.turned(-0.45, middle, [&] {
    b.shape({{66, 36}, {82, 32}, {99, 42}, {99, 58}, {82, 67}, {66, 62}}, t.main, 2.3, 5);
    b.shape({{10, 34}, {40, 30}, {64, 38}, {68, 50}, {64, 62}, {40, 70}, {10, 66}}, t.main, 2.4, 5);
    b.line({{66, 38}, {69, 50}, {66, 62}}, 3.6, darker(t.main, 0.5));
    b.round({11, 50}, 12, 17, lighter(t.main, 0.3), 2.3, 0);
    for (int i = 0; i < 6; ++i)
      b.spot({11 + 6.5 * std::cos(i * 1.047), 50 + 9.5 * std::sin(i * 1.047)}, 2.2, 3, t.second);
    b.spot({11, 50}, 1.8, 2.4, t.second);
  });
}

void firewood(Brush& b, const Thing& t) {
  for (Point p : {Point{30, 74}, {52, 76}, {72, 73}, {40, 57}, {62, 57}, {51, 40}}) {
    b.turned(-0.16, p, [&] { b.box(p + Point{8, -6}, 32, 17, t.main, 7, 2.1, 3); });
    b.round(p + Point{-7, -2}, 9.5, 9.5, t.second, 2.1, 2);
    b.ring(p + Point{-7, -2}, 4.5, 1.2, darker(t.second, 0.35), 0);
  }
  b.cord({{30, 30}, {50, 24}, {84, 50}, {90, 70}}, 3.6, hemp, 1.6);
  b.cord({{24, 84}, {52, 92}, {82, 84}}, 3.6, hemp, 1.6);
}

}  // namespace

const std::vector<Shape> all_ores_and_stores{
    {"ore", ore},
    {"crystals", crystals},
    {"gem", gem},
    {"five-coloured stone", five_coloured_stone},
    {"sack", sack, {"grains"}},
    {"eggs", eggs},
    {"tofu", tofu},
    {"mushrooms", mushrooms},
    {"bamboo shoot", bamboo_shoot},
    {"lotus root", lotus_root},
    {"firewood", firewood},
};

}  // namespace atelier::things
