#include "art/things/shapes.h"

namespace atelier::things {

namespace {

// A small bottle, its pills before it.
void pills(Brush& b, const Thing& t) {
  b.shape({{46, 20}, {66, 20}, {67, 30}, {84, 46}, {84, 66}, {74, 78}, {38, 78}, {28, 66}, {28, 46}, {45, 30}}, t.main,
          2.4, 6);
  b.shine({{37, 58}, {38, 48}, {45, 41}}, 3.2, 0.7);
  b.box({56, 14}, 24, 13, cinnabar, 4);
  b.box({56, 56}, 32, 31, cream, 2, 1.6, 0);
  b.write(t.mark, {56, 56}, 27, darker(t.second, 0.25));
  for (Point p : {Point{20, 82}, {37, 87}, {54, 88}}) {
    b.round(p, 8.5, 8, t.second, 2, 3);
    b.dot(p + Point{-3, -3}, 2, white, 0.85);
  }
}

// One, in a box of its own.
void great_pill(Brush& b, const Thing& t) {
  b.cut({{14, 40}, {22, 12}, {78, 12}, {86, 40}}, t.main, 2.2, 3);
  b.cut({{22, 36}, {28, 17}, {72, 17}, {78, 36}}, rgb(0xf0cf6a), 1.6, 0);
  b.box({50, 66}, 76, 50, t.main, 3, 2.4, 5);
  b.round({50, 60}, 31, 18, rgb(0xf0cf6a), 1.8, 0);
  b.wash({50, 48}, 34, 32, rgb(0xfff4c0), 0.9);
  b.round({50, 50}, 21, 20, t.second, 2.3, 6);
  b.dot({42, 42}, 4, white, 0.9);
  b.write(t.mark, {51, 51}, 21, brightness(t.second) > 0.6 ? darker(t.second, 0.75) : cream);
  b.box({50, 84}, 14, 8, gold, 2, 1.8, 1);
}

// Folded in paper, tied crosswise.
void powder(Brush& b, const Thing& t) {
  b.cord({{50, 32}, {43, 17}, {50, 9}, {57, 17}, {50, 32}}, 2.6, hemp, 1.2);
  b.cut({{26, 28}, {74, 28}, {86, 46}, {14, 46}}, lighter(t.main, 0.35), 2.2, 2);
  b.cut({{14, 46}, {86, 46}, {91, 86}, {9, 86}}, t.main, 2.4, 5);
  for (int side : {-1, 1})
    b.line({{50 + side * 36.0, 46}, {50 + side * 24.0, 60}, {50 + side * 40.0, 85}}, 1.4, ink, 0.4);
  b.cord({{50, 28}, {50, 46}, {50, 86}}, 3, hemp, 1.2);
  b.cord({{12, 66}, {88, 66}}, 3, hemp, 1.2);
  b.cut({{33, 50}, {67, 50}, {67, 82}, {33, 82}}, cream, 1.7, 0);
  b.write(t.mark, {50, 66}, 29, darker(t.second, 0.2));
}

// Opened: a heap of powder.
void paper_cone(Brush& b, const Thing& t) {
  b.cut({{10, 52}, {46, 32}, {92, 50}, {58, 86}}, t.main, 2.3, 3);
  b.line({{10, 52}, {58, 62}, {92, 50}}, 1.6, ink, 0.5);
  b.line({{46, 32}, {58, 86}}, 1.4, ink, 0.35);
  b.shape({{24, 56}, {38, 46}, {50, 30}, {62, 43}, {78, 54}, {56, 67}}, t.second, 2, 6);
  for (Point p : {Point{30, 74}, {74, 70}, {20, 64}, {68, 78}}) b.dot(p, 1.9, darker(t.second, 0.3));
  own_sign(b, t, {76, 24}, 1.15, ink);
}

// A low pot, its lid beside it.
void paste(Brush& b, const Thing& t) {
  b.shape({{62, 14}, {88, 22}, {92, 38}, {72, 38}, {58, 28}}, t.main);
  b.box({46, 64}, 72, 44, t.main, 13, 2.4, 6);
  b.round({46, 43}, 35, 12, lighter(t.main, 0.2), 2.2, 0);
  b.round({46, 43}, 28, 8.5, t.second, 1.7, 2);
  b.line({{30, 43}, {42, 39}, {54, 44}, {62, 41}}, 2.2, lighter(t.second, 0.6), 0.9);
  b.box({46, 69}, 31, 27, cream, 1, 1.6, 0);
  b.write(t.mark, {46, 69}, 25, darker(t.second, 0.4));
}

void honey(Brush& b, const Thing& t) {
  b.shape({{24, 32}, {76, 32}, {85, 54}, {76, 90}, {24, 90}, {15, 54}}, t.main, 2.4, 6);
  b.shape({{20, 24},
           {50, 18},
           {80, 24},
           {80, 36},
           {74, 50},
           {68, 38},
           {58, 37},
           {53, 58},
           {46, 38},
           {34, 38},
           {28, 46},
           {20, 36}},
          t.second, 2.1, 3);
  b.shine({{28, 29}, {44, 25}}, 2.6, 0.8);
  b.write(t.mark, {50, 70}, 29, brightness(t.main) > 0.75 ? rgb(0x9a6a1c) : cream);
  if (t.has("bee")) {
    for (double x : {75.0, 84.0}) b.round({x, 11}, 4.5, 6, white, 1.5, 0);
    b.round({80, 19}, 10, 6.5, rgb(0xe9b93a), 1.9, 2);
    for (double x : {77.0, 83.0}) b.line({{x, 14}, {x, 24}}, 2.4, ink);
  }
  if (t.has("berries"))
    for (Point p : {Point{70, 14}, {80, 18}, {76, 8}}) b.round(p, 4.5, 5.5, cinnabar, 1.6, 1.5);
}

// For rubbing in, or for one day of the year.
void small_jar(Brush& b, const Thing& t) {
  b.shape({{36, 28}, {64, 28}, {66, 36}, {80, 50}, {79, 76}, {67, 91}, {33, 91}, {21, 76}, {20, 50}, {34, 36}}, t.main,
          2.4, 6);
  b.shape({{32, 18}, {50, 12}, {68, 18}, {69, 30}, {31, 30}}, t.second, 2.1, 3);
  b.round({50, 63}, 19, 19, cream, 1.8, 0);
  b.write(t.mark, {50, 63}, 27, cinnabar);
  own_sign(b, t, {82, 24}, 1.05, t.second);
}

}  // namespace

const std::vector<Shape> all_medicines{
    {"pills", pills},
    {"great pill", great_pill},
    {"powder", powder},
    {"open powder", paper_cone, any_sign()},
    {"paste", paste},
    {"honey", honey, {"bee", "berries"}},
    {"small jar", small_jar, any_sign()},
};

}  // namespace atelier::things
