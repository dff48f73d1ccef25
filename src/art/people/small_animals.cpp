#include "art/people/people.h"

namespace atelier::people {

namespace {

void shadow(Brush& b, double x, double half) { b.spot({x, 92}, half, 5, rgb(0x1c1712), 0.22); }

void eye(Brush& b, Point at, double r = 2.4) {
  b.dot(at, r, rgb(0x1c1410));
  b.dot(at + Point{r * 0.3, -r * 0.4}, r * 0.35, white);
}

// Thickest in the middle, with its edge.
void limb(Brush& b, const Points& way, double width, Colour c, double edge = 3) {
  b.curve(way, width + edge, ink, 1);
  b.curve(way, width, c, 1);
}

}  // namespace

// ---- Vermin ----

void scorpion(Brush& b) {
  const Colour shell = rgb(0x7a5a2c);
  shadow(b, 48, 34);
  for (int leg = 0; leg < 4; ++leg) {
    b.curve({{40.0 + leg * 7, 76}, {33.0 + leg * 8, 66}, {27.0 + leg * 9, 85}}, 3, ink, 1);
    b.curve({{40.0 + leg * 7, 76}, {39.0 + leg * 8, 82}, {37.0 + leg * 9, 88}}, 3, ink, 1);
  }
  limb(b, {{32, 74}, {14, 66}, {8, 46}, {20, 30}, {36, 30}}, 6.4, shell, 2.6);
  b.flat({{34, 25}, {45, 31}, {50, 42}, {40, 36}}, rgb(0xa63b2b), 1, 1.5);
  for (int ring = 0; ring < 4; ++ring)
    b.spot({34.0 + ring * 8, 75 - ring * 0.6}, 7.5, 8.5 - ring * 0.5, lighter(shell, ring * 0.06), 1, 1.6);
  for (double y : {0, 17}) {
    b.curve({{64, 74 + y * 0.2}, {74, 62 + y}, {82, 60 + y}}, 5, ink, 1);
    b.flat({{80, 54 + y}, {94, 52 + y}, {100, 58 + y}, {90, 60 + y}, {99, 65 + y}, {84, 67 + y}}, shell, 1, 1.6);
  }
  eye(b, {63, 71}, 2);
}

void centipede(Brush& b) {
  const Colour legs = rgb(0xc08a2c);
  Points rings;
  for (int i = 0; i < 13; ++i) rings.push_back({8 + i * 7.0, 78 + 9 * std::sin(i * 0.75)});
  shadow(b, 50, 44);
  for (Point at : rings) {
    b.curve({at, at + Point{-3, -10}, at + Point{-8, -13}}, 2, legs, 1);
    b.curve({at, at + Point{2, 9}, at + Point{-3, 13}}, 2, legs, 1);
  }
  for (Point at : rings) b.spot(at, 6, 5.4, rgb(0x8a3a24), 1, 1.6);
  b.spot({98, 79}, 7, 6, rgb(0xb5502f), 1, 1.6);
  b.curve({{103, 76}, {111, 70}, {115, 72}}, 1.8, ink, 1);
  b.curve({{103, 81}, {112, 82}, {115, 86}}, 1.8, ink, 1);
  eye(b, {100, 77}, 1.8);
}

void spider(Brush& b) {
  shadow(b, 50, 34);
  for (double side : {-1, 1})
    for (int leg = 0; leg < 4; ++leg)
      b.curve({{50 + side * 4, 66},
               {50 + side * (20 + leg * 6), 40.0 + leg * 9},
               {50 + side * (30 + leg * 5), 66.0 + leg * 8}},
              3.6, ink, 1);
  b.spot({46, 62}, 21, 19, rgb(0x4a3a50), 1, 1.6);
  b.curve({{38, 50}, {46, 58}, {54, 50}}, 3, rgb(0xd0a028), 1);
  b.curve({{36, 62}, {46, 70}, {56, 62}}, 3, rgb(0xd0a028), 1);
  b.spot({68, 68}, 10, 9, rgb(0x5e4a64), 1, 1.6);
  eye(b, {71, 66}, 2.2);
  eye(b, {76, 68}, 1.7);
}

void worm(Brush& b) {
  limb(b, {{16, 78}, {34, 60}, {52, 74}, {68, 60}, {82, 42}}, 9.6, rgb(0xd07a6a), 3.4);
  for (int i = 0; i < 6; ++i)
    b.curve({{28.0 + i * 8, 62.0 + i % 2 * 4}, {30.0 + i * 8, 70.0 + i % 2 * 2}}, 1.4, rgb(0x9c4a40), 0.8);
  eye(b, {80, 43}, 2.2);
}

void viper(Brush& b) {
  const Colour skin = rgb(0x4f7a4a), tongue = rgb(0xc23b2c);
  shadow(b, 46, 34);
  b.spot({46, 82}, 33, 10, skin, 1, 2);
  b.spot({46, 74}, 26, 9, lighter(skin, 0.1), 1, 2);
  limb(b, {{30, 70}, {52, 58}, {44, 40}, {56, 24}, {66, 22}}, 10.5, skin, 3.5);
  for (int i = 0; i < 7; ++i) b.curve({{20.0 + i * 9, 80}, {24.0 + i * 9, 85}}, 2.4, rgb(0xd0b04a), 0.9);
  b.flat({{56, 16}, {72, 14}, {86, 22}, {82, 30}, {66, 32}, {56, 28}}, skin, 1, 2);
  eye(b, {73, 20});
  b.curve({{85, 26}, {95, 27}, {101, 23}}, 1.8, tongue, 1);
  b.curve({{95, 27}, {101, 31}}, 1.6, tongue, 1);
}

void toad(Brush& b) {
  const Colour skin = rgb(0x7f8a44);
  shadow(b, 50, 38);
  b.flat({{14, 84}, {16, 60}, {34, 46}, {58, 42}, {80, 46}, {92, 60}, {84, 78}, {64, 88}, {34, 90}}, skin, 1, 2);
  b.flat({{44, 88}, {60, 74}, {82, 74}, {80, 84}, {62, 90}}, rgb(0xd9d2a0));
  b.flat({{10, 90}, {14, 70}, {32, 66}, {42, 80}, {34, 91}}, darker(skin, 0.15), 1, 1.8);
  b.cord({{72, 76}, {80, 84}, {76, 91}}, 6, skin, 1.5);
  b.spot({72, 42}, 9, 8.6, skin, 1, 2);
  b.spot({74, 41}, 5.4, 5.4, rgb(0xf0cf50), 1, 1.2);
  eye(b, {75.5, 41}, 2.6);
  b.curve({{64, 62}, {80, 64}, {91, 58}}, 2, ink, 1);
  for (Point wart : Points{{30, 58}, {42, 52}, {50, 60}, {24, 72}, {56, 50}, {38, 66}})
    b.spot(wart, 2.8, 2.4, lighter(skin, 0.3), 1, 0.8);
}

// ---- Game ----

void deer(Brush& b) {
  const Colour coat = rgb(0xc08a50), antlers = rgb(0x6b4a2c);
  shadow(b, 46, 34);
  for (double x : {26, 64}) b.cord({{x, 64}, {x + 5, 78}, {x + 3, 91}}, 4.4, darker(coat, 0.2), 1.5);
  for (double x : {20, 58}) b.cord({{x, 64}, {x - 3, 78}, {x - 2, 91}}, 4.8, coat, 1.5);
  b.flat({{10, 54}, {28, 44}, {56, 46}, {70, 50}, {68, 66}, {46, 72}, {20, 72}, {9, 64}}, coat, 1, 2);
  b.flat({{58, 52}, {66, 34}, {74, 22}, {84, 28}, {78, 44}, {70, 60}}, coat, 1, 2);
  b.flat({{72, 18}, {86, 16}, {98, 26}, {96, 32}, {82, 33}, {73, 28}}, coat, 1, 2);
  b.flat({{72, 20}, {62, 12}, {66, 22}}, coat, 1, 1.6);
  b.curve({{78, 17}, {76, 4}, {82, -5}}, 2.6, antlers, 1);
  b.curve({{77, 7}, {86, 2}}, 2.2, antlers, 1);
  eye(b, {85, 22}, 2.2);
  b.dot({97, 28}, 2, ink);
  b.flat({{10, 54}, {3, 50}, {6, 62}}, rgb(0xf6efdf), 1, 1.4);
  for (int i = 0; i < 7; ++i) b.spot({20.0 + i % 4 * 11, 53.0 + i / 4 * 8}, 1.8, 1.6, rgb(0xf6e6c6));
}

void rabbit(Brush& b) {
  const Colour coat = rgb(0xeee6d8);
  shadow(b, 48, 28);
  b.flat({{18, 84}, {18, 64}, {36, 52}, {58, 56}, {68, 74}, {60, 90}, {30, 91}}, coat, 1, 2);
  b.spot({17, 74}, 7, 6.5, white, 1, 1.6);
  for (double x : {62, 70}) b.flat({{x, 44}, {x - 9, 26}, {x - 6, 12}, {x + 3, 24}, {x + 6, 42}}, coat, 1, 1.8);
  b.spot({70, 56}, 15, 13.5, coat, 1, 2);
  eye(b, {75, 54}, 2.6);
  b.spot({84, 58}, 1.8, 1.6, rgb(0xc86a62));
  b.flat({{28, 90}, {30, 74}, {46, 74}, {50, 90}}, darker(coat, 0.08), 1, 1.5);
  b.cord({{60, 78}, {66, 86}, {70, 90}}, 5, coat, 1.5);
}

void eagle(Brush& b) {
  const Colour plume = rgb(0x6e4f34), yellow = rgb(0xd8a028);
  const Points near_wing{{44, 54}, {22, 30}, {-14, 22}, {-6, 34}, {-12, 40}, {2, 46}, {-2, 54}, {18, 58}, {34, 66}},
      far_wing{{58, 50}, {70, 22}, {104, 4}, {100, 18}, {108, 22}, {98, 32}, {102, 40}, {84, 50}, {68, 64}};
  b.flat(near_wing, plume, 1, 2);
  b.flat(far_wing, lighter(plume, 0.1), 1, 2);
  b.flat({{30, 66}, {46, 48}, {66, 46}, {74, 54}, {60, 70}, {40, 74}}, plume, 1, 2);
  b.flat({{34, 66}, {14, 74}, {12, 84}, {30, 82}, {44, 74}}, darker(plume, 0.2), 1, 1.8);
  b.spot({76, 52}, 9, 8.4, rgb(0xf1e8d6), 1, 1.8);
  b.flat({{83, 49}, {93, 53}, {90, 61}, {84, 57}}, yellow, 1, 1.5);
  eye(b, {78, 50}, 2);
  for (double x : {50, 58}) b.curve({{x, 71}, {x + 3, 80}, {x + 7, 82}}, 3, yellow, 1);
}

void boar(Brush& b) {
  const Colour coat = rgb(0x54463c);
  shadow(b, 50, 42);
  for (double x : {28, 70}) b.cord({{x, 70}, {x + 2, 80}, {x + 1, 91}}, 7, darker(coat, 0.3), 1.5);
  b.flat({{8, 62}, {18, 42}, {42, 32}, {66, 36}, {84, 50}, {92, 62}, {82, 76}, {50, 82}, {20, 80}}, coat, 1, 2.2);
  for (int i = 0; i < 11; ++i) {
    const double x = 20 + i * 5.4, high = 9 * std::sin(i * 0.3);
    b.curve({{x, 42 - high}, {x - 6, 32 - high}}, 3, ink, 1);
  }
  for (double x : {20, 62}) b.cord({{x, 70}, {x - 1, 80}, {x, 91}}, 7.5, coat, 1.5);
  b.flat({{70, 50}, {88, 52}, {104, 64}, {102, 74}, {86, 76}, {72, 70}}, lighter(coat, 0.1), 1, 2);
  b.spot({103, 69}, 4, 5.6, rgb(0xb98a78), 1, 1.6);
  b.flat({{90, 74}, {97, 73}, {99, 61}}, rgb(0xf6efdf), 1, 1.4);
  eye(b, {84, 58});
  b.flat({{72, 50}, {70, 38}, {80, 46}}, coat, 1, 1.8);
}

}  // namespace atelier::people
