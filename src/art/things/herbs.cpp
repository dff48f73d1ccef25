#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void ginseng(Brush& b, const Thing& t) {
  if (t.has("glow")) b.wash({50, 52}, 52, 50, rgb(0xbfe6f2), 0.95);
  for (auto [p, q, r] : {std::tuple{Point{44, 62}, Point{30, 76}, Point{24, 91}},
                         {Point{56, 62}, Point{68, 76}, Point{78, 90}},
                         {Point{38, 50}, Point{22, 56}, Point{10, 72}},
                         {Point{62, 50}, Point{78, 55}, Point{91, 68}},
                         {Point{50, 70}, Point{48, 84}, Point{52, 92}}})
    b.cord({p, q, r}, 3.2, t.main);
  b.shape({{40, 32},
           {50, 28},
           {60, 32},
           {64, 46},
           {60, 60},
           {66, 76},
           {56, 78},
           {50, 66},
           {44, 78},
           {34, 76},
           {40, 60},
           {36, 46}},
          t.main, 2.3, 4);
  for (double y : {40.0, 47.0, 54.0}) b.line({{43, y}, {50, y + 1.5}, {57, y}}, 1.5, darker(t.main, 0.5), 0.7);
  b.cord({{50, 30}, {50, 17}}, 2.4, leaf);
  for (double a : {-1.25, -0.65, 0.0, 0.65, 1.25})
    b.placed({50, 20}, 1, a, [&] { b.shape({{-1, 0}, {-6, -8}, {0, -17}, {6, -8}, {1, 0}}, leaf, 1.8, 2); });
  if (t.has("berries"))
    for (Point p : {Point{45, 14}, {55, 14}, {50, 8}}) b.round(p, 4.4, 4.4, cinnabar, 1.5, 1.5);
  if (t.has("face")) {
    b.dot({46, 44}, 1.8, ink);
    b.dot({54, 44}, 1.8, ink);
    b.line({{47, 50}, {50, 52}, {53, 50}}, 1.5, ink);
  }
  if (t.has("thread")) b.cord({{38, 58}, {50, 61}, {62, 58}}, 2.8, cinnabar, 1.2);
}

// Like a small child.
void tuber(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    b.cord({{50 + side * 14.0, 46}, {50 + side * 28.0, 52}, {50 + side * 34.0, 42}}, 9, t.main);
    b.cord({{50 + side * 7.0, 70}, {50 + side * 13.0, 84}, {50 + side * 22.0, 90}}, 10, t.main);
  }
  b.shape({{34, 44}, {50, 38}, {66, 44}, {69, 62}, {62, 77}, {38, 77}, {31, 62}}, t.main, 2.3, 5);
  b.round({50, 28}, 16, 15, t.main, 2.3, 4);
  b.dot({44, 28}, 2, ink);
  b.dot({56, 28}, 2, ink);
  b.line({{46, 35}, {50, 37}, {54, 35}}, 1.7, ink);
  b.cord({{50, 14}, {54, 6}}, 2, leaf);
  b.placed({54, 7}, 1, [&] { b.shape({{0, 0}, {8, -7}, {20, -2}, {9, 4}}, leaf, 1.7, 2); });
  for (double y : {52.0, 60.0, 68.0}) b.line({{41, y}, {50, y + 2}, {59, y}}, 1.6, darker(t.main, 0.5), 0.7);
}

// A bundle, tied.
void roots(Brush& b, const Thing& t) {
  for (auto [x, a] : {std::pair{-14.0, 0.28}, {14.0, -0.28}, {-5.0, 0.1}, {6.0, -0.1}})
    b.placed({50 + x, 52}, 1, a, [&] {
      b.shape({{-6, -34}, {7, -33}, {8, -4}, {4, 24}, {0, 40}, {-4, 22}, {-8, -4}}, t.main, 2, 4);
      b.line({{-3, -20}, {2, -16}}, 1.4, ink, 0.6);
      b.line({{-2, 4}, {3, 8}}, 1.4, ink, 0.6);
    });
  b.cord({{26, 48}, {50, 52}, {74, 48}}, 5, t.second, 1.8);
  if (!t.mark.empty()) {
    b.box({76, 74}, 25, 27, cream, 1, 1.8, 0);
    b.write(t.mark, {76, 74}, 22, ink);
  }
}

void root_slices(Brush& b, const Thing& t) {
  for (Point p : {Point{34, 32}, {66, 36}, {30, 66}, {60, 72}}) {
    b.round(p, 22, 12.5, t.main, 2.1, 3);
    b.round(p, 17, 8.5, t.second, 1.2, 0);
    b.round(p, 8, 3.8, lighter(t.second, 0.4), 1, 0);
    for (double x : {-13.0, 12.0}) b.line({p + Point{x, -1}, p + Point{x * 0.75, 1}}, 1.6, t.main);
  }
}

// A mushroom like a cloud.
void lingzhi(Brush& b, const Thing& t) {
  b.cord({{48, 92}, {44, 74}, {52, 56}}, 9, darker(t.main, 0.3));
  b.shape({{56, 66}, {64, 54}, {82, 54}, {93, 64}, {80, 73}, {64, 73}}, t.main, 2.2, 4);
  b.line({{64, 64}, {78, 61}, {88, 65}}, 2.2, t.second);
  b.shape({{8, 46}, {16, 26}, {38, 14}, {62, 15}, {82, 28}, {89, 46}, {70, 56}, {50, 50}, {28, 57}}, t.main, 2.4, 6);
  b.line({{18, 44}, {32, 30}, {52, 26}, {72, 32}, {80, 43}}, 3, t.second);
  b.line({{30, 46}, {42, 39}, {56, 38}, {68, 44}}, 3, t.second);
}

void snow_lotus(Brush& b, const Thing& t) {
  for (double a : {-1.5, -0.95, 0.95, 1.5})
    b.placed({50, 70}, 1, a, [&] { b.shape({{-3, 0}, {-11, -20}, {0, -42}, {11, -20}, {3, 0}}, rgb(0x8fb09a), 2, 3); });
  for (double a : {-1.15, 1.15, -0.75, 0.75, -0.36, 0.36, 0.0})
    b.placed({50, 68}, 1, a, [&] { b.shape({{-4, 0}, {-12, -26}, {0, -52}, {12, -26}, {4, 0}}, t.main, 2, 4); });
  b.round({50, 54}, 11, 9, t.second, 2, 2);
  for (Point p : {Point{45, 52}, {50, 56}, {55, 52}, {50, 50}}) b.dot(p, 1.5, darker(t.second, 0.45));
  b.cord({{50, 72}, {50, 93}}, 4, rgb(0x7fa088));
}

void gall(Brush& b, const Thing& t) {
  b.cord({{56, 8}, {48, 20}, {52, 34}}, 4.5, darker(t.main, 0.2));
  b.shape({{46, 30}, {58, 30}, {74, 52}, {76, 72}, {62, 90}, {38, 90}, {24, 72}, {28, 52}}, t.main, 2.4, 7);
  b.shine({{35, 70}, {37, 56}, {45, 45}}, 4.5, 0.65);
  own_sign(b, t, {56, 70}, 1.35, lighter(t.main, 0.6));
}

// Leaves on a stalk, roots below.
void herb(Brush& b, const Thing& t) {
  b.cord({{50, 84}, {51, 60}, {49, 18}}, 3.2, darker(t.main, 0.15));
  for (auto [y, a, s] : {std::tuple{74.0, 0.25, 1.0}, {60.0, 0.1, 1.1}, {44.0, -0.1, 1.0}, {30.0, -0.3, 0.8}})
    for (int side : {-1, 1})
      b.placed({50, y}, s, [&] {
        cairo_scale(b.cr, side, 1);
        b.placed({0, 0}, 1, a - 0.35, [&] {
          b.shape({{0, 0}, {12, -9}, {36, -4}, {14, 7}}, t.main, 2, 3);
          b.line({{4, 0}, {27, -2}}, 1.3, darker(t.main, 0.45));
        });
      });
  b.placed({49, 20}, 1, [&] { b.shape({{-1, 2}, {-7, -8}, {0, -17}, {7, -8}, {1, 2}}, t.main, 1.9, 2); });
  for (double x : {38.0, 50.0, 62.0}) b.line({{50, 83}, {x, 94}}, 2.4, rgb(0x8a6a44));
  if (t.has("yellow flowers"))
    for (Point p : {Point{32, 30}, {68, 26}, {50, 8}, {76, 50}}) {
      b.round(p, 6, 6, rgb(0xf0c83a), 1.8, 2);
      b.dot(p, 2, rgb(0xa05a20));
    }
  if (t.has("blood"))
    for (Point p : {Point{22, 84}, {80, 82}})
      b.shape({p + Point{0, -9}, p + Point{6, 2}, p + Point{0, 7}, p + Point{-6, 2}}, cinnabar, 1.8, 2);
}

void thorn_flower(Brush& b, const Thing& t) {
  b.cord({{50, 96}, {46, 76}, {52, 54}}, 4, rgb(0x4f7a3c));
  for (auto [x, y, e] : {std::tuple{47.0, 80.0, -1}, {48.0, 70.0, 1}, {50.0, 88.0, 1}})
    b.cut({{x, y - 4}, {x + e * 12.0, y - 5}, {x, y + 4}}, rgb(0x4f7a3c), 1.6, 1);
  b.placed({46, 80}, 1, [&] { b.shape({{0, 0}, {-14, -10}, {-30, -4}, {-14, 6}}, rgb(0x5f8f46), 2, 3); });
  for (int i = 0; i < 6; ++i)
    b.placed({52, 38}, 1, i * pi / 3 + 0.2, [&] {
      b.shape({{-4, -4}, {-15, -18}, {0, -32}, {15, -18}, {4, -4}}, t.main, 2.1, 4);
      b.line({{0, -8}, {0, -21}}, 1.6, t.second, 0.8);
    });
  b.round({52, 38}, 8.5, 8.5, gold, 2, 2);
}

// A bottle with a skull: no doubt about it.
void poison_bottle(Brush& b, const Thing& t) {
  b.shape({{42, 20}, {58, 20}, {59, 36}, {79, 56}, {78, 78}, {66, 92}, {34, 92}, {22, 78}, {21, 56}, {41, 36}}, t.main,
          2.4, 6);
  b.box({50, 14}, 23, 13, t.second, 3);
  b.shine({{30, 70}, {31, 59}, {38, 51}}, 3.4, 0.5);
  sign(b, "skull", {50, 68}, 1.75, cream);
}

// A crane's, that hides what kills.
void crest(Brush& b, const Thing& t) {
  b.cord({{20, 94}, {30, 74}, {24, 56}, {40, 42}}, 9, rgb(0xf4f1e8));
  b.round({46, 36}, 18, 14, rgb(0xf4f1e8), 2.3, 4);
  b.shape({{32, 25}, {44, 14}, {60, 18}, {61, 30}, {46, 31}}, t.main, 2.2, 4);
  b.cut({{60, 32}, {93, 42}, {60, 43}}, rgb(0x8a8f7a), 2, 2);
  b.dot({52, 36}, 2.6, ink);
  b.shape({{74, 58}, {83, 76}, {74, 86}, {65, 76}}, t.main, 2.1, 4);
}

}  // namespace

const std::vector<Shape> all_herbs{
    {"ginseng", ginseng, {"glow", "berries", "face", "thread"}},
    {"tuber", tuber},
    {"roots", roots},
    {"root slices", root_slices},
    {"lingzhi", lingzhi},
    {"snow lotus", snow_lotus},
    {"gall", gall, any_sign()},
    {"herb", herb, {"yellow flowers", "blood"}},
    {"thorn flower", thorn_flower},
    {"poison bottle", poison_bottle},
    {"crest", crest},
};

}  // namespace atelier::things
