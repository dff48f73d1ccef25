#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void fish(Brush& b, const Thing& t) {
  const double deep = t.has("deep") ? 1.15 : 1;
  b.placed({50, 52}, 1, [&] {
    cairo_scale(b.cr, 1, deep);
    b.shape({{24, 0}, {42, -22}, {37, 0}, {43, 22}}, t.second, 2.2, 3);
    b.shape({{-10, -16}, {4, -34}, {18, -14}}, t.second);
    b.shape({{-4, 16}, {6, 30}, {14, 13}}, t.second);
    b.shape({{-44, 3}, {-30, -14}, {-4, -21}, {20, -10}, {29, 0}, {20, 10}, {-4, 20}, {-30, 16}}, t.main, 2.4, 6);
    for (int row = 0; row < 3; ++row)
      for (int i = 0; i < 4; ++i)
        b.line({{-12 + i * 9.0, -11 + row * 8.0}, {-8 + i * 9.0, -7 + row * 8.0}, {-12 + i * 9.0, -3 + row * 8.0}}, 1.7,
               darker(t.main, 0.45), 0.7);
    b.line({{-23, -14}, {-18, 0}, {-23, 15}}, 2.2, ink, 0.8);
    if (t.has("whiskers")) {
      b.line({{-42, 6}, {-47, 14}}, 2.2, t.second);
      b.line({{-38, 9}, {-40, 19}}, 2.2, t.second);
    }
  });
  eye(b, {20, 48}, 4);
  if (t.has("glow"))
    for (Point p : {Point{20, 22}, {80, 24}, {60, 88}}) sign(b, "star", p, 0.75, gold);
}

void salamander(Brush& b, const Thing& t) {
  const Points legs[] = {{{42, 36}, {50, 26}, {59, 25}},
                         {{66, 48}, {70, 37}, {79, 35}},
                         {{38, 56}, {33, 69}, {24, 71}},
                         {{62, 66}, {60, 78}, {51, 81}}};
  for (const Points& leg : legs) b.cord(leg, 6, t.main);
  b.shape({{7, 42},
           {13, 27},
           {28, 23},
           {40, 31},
           {54, 41},
           {68, 46},
           {80, 40},
           {92, 22},
           {95, 38},
           {86, 60},
           {68, 70},
           {48, 63},
           {34, 57},
           {16, 58}},
          t.main, 2.4, 6);
  b.line({{46, 46}, {66, 57}, {80, 52}, {91, 34}}, 1.8, darker(t.main, 0.4), 0.7);
  for (Point p : {Point{18, 33}, {30, 32}}) b.dot(p, 2.6, ink);
  b.line({{10, 46}, {20, 51}, {33, 47}}, 2.2, ink);
  for (Point p : {Point{42, 40}, {54, 47}, {44, 54}, {60, 62}, {73, 62}}) b.dot(p, 2.6, t.second);
}

void crab(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    for (double y : {58.0, 67.0, 75.0})
      b.cord({{50 + side * 22.0, y}, {50 + side * 37.0, y - 4}, {50 + side * 42.0, y + 9}}, 3.6, t.main);
    b.cord({{50 + side * 22.0, 48}, {50 + side * 36.0, 42}, {50 + side * 34.0, 30}}, 6, t.main);
    b.shape({{50 + side * 24.0, 30},
             {50 + side * 24.0, 12},
             {50 + side * 32.0, 20},
             {50 + side * 38.0, 10},
             {50 + side * 43.0, 25},
             {50 + side * 36.0, 35}},
            t.main, 2.2, 3);
    b.cord({{50 + side * 8.0, 44}, {50 + side * 9.0, 34}}, 2.4, t.main);
    b.round({50 + side * 9.0, 32}, 3.6, 3.6, ink, 1, 0);
  }
  b.shape({{22, 54}, {34, 42}, {66, 42}, {78, 54}, {72, 74}, {50, 80}, {28, 74}}, t.main, 2.4, 6);
  b.line({{40, 66}, {50, 69}, {60, 66}}, 2, ink, 0.7);
  b.dot({40, 54}, 2.4, t.second);
  b.dot({60, 54}, 2.4, t.second);
}

void turtle(Brush& b, const Thing& t) {
  for (Point p : {Point{24, 72}, {70, 76}, {44, 82}})
    b.shape({p + Point{-9, -5}, p + Point{9, -5}, p + Point{7, 10}, p + Point{-8, 10}}, t.second);
  b.cord({{74, 60}, {84, 48}}, 9, t.second);
  b.shape({{76, 36}, {86, 30}, {96, 38}, {93, 49}, {80, 50}}, t.second, 2.2, 3);
  b.dot({88, 38}, 2, ink);
  b.shape({{10, 66}, {18, 42}, {42, 29}, {66, 38}, {82, 66}, {48, 75}}, t.main, 2.4, 6);
  b.line({{12, 66}, {46, 70}, {80, 66}}, 3, lighter(t.main, 0.35));
  b.cut({{34, 44}, {50, 42}, {58, 53}, {46, 62}, {32, 57}}, lighter(t.main, 0.15), 1.7, 0);
  for (auto [p, q] : {std::pair{Point{34, 44}, Point{26, 37}},
                      {Point{50, 42}, Point{54, 33}},
                      {Point{58, 53}, Point{72, 53}},
                      {Point{32, 57}, Point{18, 60}}})
    b.line({p, q}, 1.7, ink, 0.7);
}

void clam(Brush& b, const Thing& t) {
  b.shape({{10, 44}, {24, 18}, {52, 10}, {78, 20}, {90, 44}, {50, 56}}, t.main, 2.4, 5);
  for (double x : {24.0, 38.0, 52.0, 66.0, 78.0})
    b.line({{50, 54}, {x, 21 + std::abs(x - 51) * 0.22}}, 1.7, darker(t.main, 0.45), 0.7);
  b.round({50, 58}, 39, 14, rgb(0xf2dcd4), 2.2, 0);
  b.round({50, 58}, 9, 9, t.second, 2, 3);
  b.dot({47, 55}, 2.4, white);
  b.shape({{10, 58}, {30, 70}, {50, 73}, {70, 70}, {90, 58}, {78, 82}, {50, 91}, {22, 82}}, t.main, 2.4, 5);
}

// Whorl upon whorl to the tip.
void conch(Brush& b, const Thing& t) {
  b.turned(-0.72, {50, 52}, 0.9, [&] {
    b.shape({{50, 108}, {34, 88}, {24, 62}, {34, 48}, {66, 48}, {78, 62}, {70, 86}}, t.main, 2.4, 6);
    b.shape({{52, 104}, {46, 84}, {48, 66}, {62, 60}, {70, 68}, {66, 86}}, t.second, 2.1, 4);
    for (auto [y, w, h] : {std::tuple{46.0, 26.0, 12.0}, {31.0, 20.0, 10.0}, {18.0, 14.0, 8.0}, {7.0, 8.5, 6.5}})
      b.round({50, y}, w, h, t.main, 2.2, 4);
    b.cut({{45, 3}, {50, -11}, {55, 3}}, t.main, 2, 1.5);
    for (auto [x, y] : {std::pair{38.0, 46.0}, {52.0, 47.0}, {64.0, 45.0}, {42.0, 31.0}, {56.0, 31.0}, {48.0, 18.0}})
      b.dot({x, y}, 2.4, darker(t.main, 0.4), 0.8);
  });
}

void worm(Brush& b, const Thing& t) {
  b.shape({{6, 80}, {28, 70}, {50, 74}, {76, 68}, {94, 80}, {78, 92}, {24, 92}}, rgb(0x7a5a3e), 2.2, 4);
  const Points way{{20, 76}, {16, 52}, {34, 40}, {46, 58}, {60, 66}, {72, 46}, {62, 28}, {76, 14}};
  b.cord(way, 10, t.main, 2.2);
  b.cord({{34, 41}, {41, 46}, {45, 55}}, 10.5, t.second, 0);
  for (Point p : {Point{17, 62}, {22, 47}, {53, 64}, {66, 58}, {71, 40}, {64, 31}})
    b.line({p + Point{-3.5, 0}, p + Point{3.5, 2}}, 1.4, darker(t.main, 0.4), 0.7);
}

void leg_of_meat(Brush& b, const Thing& t) {
  b.cord({{66, 66}, {86, 86}}, 8, cream, 2.2);
  b.round({90, 84}, 6, 6, cream);
  b.round({84, 91}, 6, 6, cream);
  b.shape({{12, 30}, {26, 12}, {50, 13}, {66, 32}, {74, 58}, {70, 72}, {56, 73}, {32, 66}, {15, 50}}, t.main, 2.4, 6);
  b.shape({{16, 34}, {28, 19}, {46, 22}, {50, 38}, {34, 50}, {20, 46}}, t.second, 2, 3);
  b.round({33, 34}, 6, 6, cream, 1.7, 0);
  b.dot({33, 34}, 2, rgb(0xb0705a));
}

// Rind, fat and lean in turn.
void slab(Brush& b, const Thing& t) {
  const Points cut{{8, 44}, {28, 32}, {54, 34}, {80, 28}, {93, 40}, {90, 70}, {70, 80}, {46, 76}, {22, 84}, {9, 70}};
  b.shape(cut, t.main, 2.4, 3);
  cairo_save(b.cr);
  b.smooth(cut);
  cairo_clip(b.cr);
  const auto layer = [&](double y, double width, Colour c) {
    b.line({{2, y + 6}, {28, y - 3}, {54, y + 1}, {80, y - 6}, {98, y + 2}}, width, c);
  };
  layer(36, 8, rgb(0xc98a5c));
  layer(53, 9, t.second);
  layer(66, 4, lighter(t.second, 0.2));
  layer(76, 10, t.second);
  cairo_restore(b.cr);
  b.smooth(cut);
  b.outline(b.firm(2.4), ink);
}

// A thick slice with its rind, bristles still on it.
void haunch(Brush& b, const Thing& t) {
  if (t.has("bristles"))
    for (double a = 3.3; a < 6.2; a += 0.24)
      b.line({Point{50, 52} + Point{40 * std::cos(a), 32 * std::sin(a)},
              Point{50, 52} + Point{48 * std::cos(a + 0.06), 42 * std::sin(a + 0.06)}},
             2.8, ink);
  b.shape({{8, 56}, {16, 32}, {42, 18}, {72, 22}, {92, 44}, {88, 68}, {66, 76}, {48, 88}, {22, 82}}, t.main, 2.4, 5);
  b.shape({{15, 58}, {22, 38}, {44, 26}, {70, 30}, {85, 47}, {80, 63}, {62, 69}, {46, 80}, {26, 75}}, rgb(0xf4dcc0),
          1.7, 0);
  b.shape({{21, 58}, {27, 43}, {45, 33}, {67, 36}, {78, 49}, {72, 58}, {58, 62}, {43, 73}, {29, 69}}, t.second, 1.7, 3);
  b.round({60, 48}, 8, 7, cream, 2, 2);
  b.dot({60, 48}, 3, rgb(0xb0705a));
  b.line({{32, 54}, {38, 60}, {36, 66}}, 2.2, rgb(0xf4dcc0), 0.9);
  b.line({{42, 42}, {46, 52}}, 2.2, rgb(0xf4dcc0), 0.9);
}

// Hung by its feet.
void hare(Brush& b, const Thing& t) {
  b.cord({{50, 2}, {50, 16}}, 2.4, rgb(0xc9a574));
  for (int side : {-1, 1})
    b.shape({{50 + side * 3.0, 10}, {50 + side * 12.0, 12}, {50 + side * 17.0, 38}, {50 + side * 8.0, 44}}, t.main);
  b.shape({{32, 42}, {50, 30}, {68, 42}, {66, 62}, {50, 70}, {34, 62}}, t.main, 2.4, 5);
  for (int side : {-1, 1}) {
    b.shape({{50 + side * 7.0, 78}, {50 + side * 15.0, 80}, {50 + side * 20.0, 98}, {50 + side * 10.0, 96}}, t.main);
    b.line({{50 + side * 11.0, 82}, {50 + side * 14.0, 92}}, 2.6, t.second);
  }
  b.round({50, 71}, 14, 13, t.main, 2.3, 4);
  for (double x : {44.0, 56.0}) {
    b.line({{x - 2.5, 68}, {x + 2.5, 72}}, 1.9, ink);
    b.line({{x + 2.5, 68}, {x - 2.5, 72}}, 1.9, ink);
  }
  b.round({50, 33}, 7, 6, white, 1.8, 1);
}

void raw_paw(Brush& b, const Thing& t) {
  for (auto [x, y] : {std::pair{20.0, 38.0}, {39.0, 26.0}, {61.0, 26.0}, {80.0, 38.0}}) {
    b.cut({{x - 4.5, y - 7}, {x, y - 21}, {x + 4.5, y - 7}}, cream, 2, 2);
    b.round({x, y}, 10.5, 12, t.main, 2.3, 3);
    b.round({x, y + 1}, 5.5, 6.5, t.second, 1.5, 0);
  }
  b.shape({{18, 64}, {32, 46}, {50, 40}, {68, 46}, {82, 64}, {78, 92}, {22, 92}}, t.main, 2.4, 6);
  b.shape({{32, 68}, {40, 56}, {50, 53}, {60, 56}, {68, 68}, {50, 76}}, t.second, 1.9, 3);
  if (t.has("stripes"))
    for (int side : {-1, 1}) {
      b.line({{50 + side * 31.0, 70}, {50 + side * 22.0, 74}}, 4.5, ink);
      b.line({{50 + side * 30.0, 82}, {50 + side * 18.0, 85}}, 4.5, ink);
    }
}

}  // namespace

const std::vector<Shape> all_game{
    {"fish", fish, {"deep", "whiskers", "glow"}},
    {"salamander", salamander},
    {"crab", crab},
    {"turtle", turtle},
    {"clam", clam},
    {"conch", conch},
    {"worm", worm},
    {"leg of meat", leg_of_meat},
    {"slab of meat", slab},
    {"cut of meat", haunch, {"bristles"}},
    {"hare", hare},
    {"raw paw", raw_paw, {"stripes"}},
};

}  // namespace atelier::things
