#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void scarf(Brush& b, const Thing& t) {
  // A soft square with two bands behind.
  if (t.has("scholar")) {
    for (double x : {72.0, 81.0}) b.shape({{x - 7, 44}, {x + 2, 46}, {x + 6, 84}, {x - 4, 86}}, darker(t.main, 0.12));
    b.cut({{27, 18}, {50, 11}, {73, 18}, {78, 72}, {50, 80}, {22, 72}}, t.main, 2.3, 4);
    b.cut({{23, 56}, {50, 63}, {77, 56}, {78, 72}, {50, 80}, {22, 72}}, t.second, 2, 2);
    b.round({50, 71}, 6, 6, rgb(0x9fd4b0), 1.8, 2);
    return b.line({{27, 18}, {50, 27}, {73, 18}}, 2.2, ink, 0.8);
  }
  b.shape({{68, 48}, {88, 54}, {92, 74}, {80, 70}, {74, 84}, {66, 62}}, darker(t.main, 0.1));
  b.shape({{18, 56}, {22, 30}, {46, 16}, {70, 24}, {80, 50}, {76, 62}, {50, 56}, {24, 68}}, t.main, 2.2);
  b.round({74, 56}, 7, 7, t.main);
  for (double y : {38.0, 48.0}) b.line({{28, y + 8}, {50, y - 2}, {70, y + 4}}, 1.8, darker(t.main, 0.4), 0.7);
}

// It holds a knot of hair, and a pin holds it.
void crown(Brush& b, const Thing& t) {
  b.cord({{7, 66}, {93, 56}}, 3.6, t.second);
  b.round({93, 56}, 4.5, 4.5, t.second, 1.8, 1.5);
  if (t.has("tall")) b.shape({{30, 74}, {25, 48}, {30, 20}, {50, 9}, {70, 20}, {75, 48}, {70, 74}}, t.main, 2.3, 4);
  else
    b.shape({{32, 76},
             {25, 58},
             {10, 34},
             {13, 25},
             {28, 33},
             {36, 24},
             {50, 8},
             {64, 24},
             {72, 33},
             {87, 25},
             {90, 34},
             {75, 58},
             {68, 76}},
            t.main, 2.3, 4);
  for (int side : {-1, 1})
    b.line({{50 + side * 12.0, 70}, {50 + side * 17.0, 52}, {50 + side * 15.0, 32}}, 1.8, darker(t.main, 0.45), 0.8);
  if (t.has("clouds"))
    for (double x : {33.0, 67.0}) b.line({{x - 7, 48}, {x, 40}, {x + 5, 46}, {x - 1, 50}}, 2.6, t.second);
  if (t.has("pearls"))
    for (Point p : {Point{12, 26}, {50, 9}, {88, 26}}) b.round(p, 5.5, 5.5, rgb(0xf6f2e8), 1.8, 2);
  if (t.has("dragons"))
    for (int side : {-1, 1}) {
      b.cord({{50 + side * 26.0, 66},
              {50 + side * 36.0, 46},
              {50 + side * 22.0, 36},
              {50 + side * 30.0, 17},
              {50 + side * 15.0, 18}},
             6, t.main);
      b.dot({50 + side * 17.0, 17}, 1.8, cinnabar);
    }
  b.box({50, 79}, 46, 12, t.second, 4, 2.2);
  b.round({50, 55}, 8, 9, t.has("dragons") ? rgb(0xf4efe4) : t.has("clear") ? rgb(0x9cd0dc) : rgb(0xc73a30), 1.8, 3);
  b.dot({47, 51}, 2, white, 0.9);
}

void tiger_crown(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    b.round({50 + side * 27.0, 24}, 12, 12, t.main);
    b.round({50 + side * 27.0, 25}, 6, 6, t.second, 1.4, 1);
  }
  b.round({50, 50}, 36, 32, t.main, 2.2, 5);
  b.shape({{30, 60}, {50, 54}, {70, 60}, {66, 76}, {50, 80}, {34, 76}}, cream, 1.6, 2);
  for (double x : {-10.0, 0.0, 10.0}) b.line({{50 + x, 22}, {50 + x * 0.8, 34}}, 4, ink);
  for (int side : {-1, 1}) {
    b.line({{50 + side * 34.0, 50}, {50 + side * 26.0, 52}}, 4, ink);
    b.line({{50 + side * 32.0, 62}, {50 + side * 25.0, 61}}, 4, ink);
    b.shape({{50 + side * 8.0, 46}, {50 + side * 16.0, 39}, {50 + side * 23.0, 43}, {50 + side * 16.0, 49}},
            rgb(0xf4d050), 1.6, 0);
    b.dot({50 + side * 15.0, 44}, 2.6, ink);
    b.cut({{50 + side * 8.0, 70}, {50 + side * 13.0, 70}, {50 + side * 10.0, 80}}, white, 1.3, 0);
  }
  b.shape({{43, 56}, {57, 56}, {50, 64}}, cinnabar, 1.6, 1);
  b.line({{38, 69}, {50, 67}, {62, 69}}, 2, ink);
  b.box({50, 87}, 56, 9, gold, 3);
}

// With long wings and the beast that knows right from wrong.
void official_hat(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    b.cord({{50 + side * 18.0, 62}, {50 + side * 28.0, 56}}, 2.4, t.main, 1);
    b.placed({50 + side * 36.0, 52}, 1, side * -0.3, [&] { b.round({}, 13, 5.5, t.main, 2.2, 2); });
  }
  b.shape({{33, 58}, {35, 26}, {42, 14}, {58, 14}, {65, 26}, {67, 58}}, t.main, 2.3, 4);
  b.shape({{28, 58}, {36, 48}, {50, 44}, {64, 48}, {72, 58}, {72, 78}, {50, 82}, {28, 78}}, t.main, 2.3, 4);
  b.line({{29, 75}, {50, 79}, {71, 75}}, 3.4, t.second);
  b.round({50, 60}, 11.5, 11.5, t.second, 2.2);
  b.shape({{50, 38}, {54, 55}, {46, 55}}, cream, 1.7, 1);
  for (double x : {45.0, 55.0}) b.dot({x, 61}, 2.2, ink);
  b.line({{46, 67}, {54, 67}}, 1.8, ink);
}

void fur_cap(Brush& b, const Thing& t) {
  for (int side : {-1, 1})
    b.shape({{50 + side * 26.0, 54}, {50 + side * 38.0, 58}, {50 + side * 36.0, 86}, {50 + side * 25.0, 84}}, t.main);
  b.shape({{20, 56}, {26, 26}, {50, 14}, {74, 26}, {80, 56}}, t.main, 2.2, 4);
  fur(b, {{17, 60}, {34, 55}, {50, 53}, {66, 55}, {83, 60}}, 15, t.second);
  b.shape({{64, 26}, {80, 14}, {92, 18}, {82, 28}, {70, 34}}, t.second, 1.8);
}

void helmet(Brush& b, const Thing& t) {
  if (t.has("plume")) b.shape({{50, 16}, {44, 4}, {60, 2}, {76, 10}, {84, 28}, {70, 20}, {58, 18}}, cinnabar);
  if (t.has("horns"))
    for (int side : {-1, 1})
      b.shape({{50 + side * 26.0, 46},
               {50 + side * 42.0, 38},
               {50 + side * 42.0, 12},
               {50 + side * 33.0, 30},
               {50 + side * 22.0, 36}},
              cream);
  for (int side : {-1, 1}) {
    b.shape({{50 + side * 20.0, 54}, {50 + side * 35.0, 56}, {50 + side * 38.0, 88}, {50 + side * 24.0, 90}}, t.main);
    for (double y : {66.0, 76.0}) b.line({{50 + side * 24.0, y}, {50 + side * 35.0, y}}, 1.8, darker(t.main, 0.5));
  }
  b.shape({{18, 60}, {22, 32}, {50, 14}, {78, 32}, {82, 60}, {50, 54}}, t.main, 2.2, 5);
  b.line({{50, 18}, {50, 50}}, 3.4, t.second);
  b.shape({{16, 56}, {50, 48}, {84, 56}, {83, 66}, {50, 58}, {17, 66}}, t.second);
  if (t.has("scars"))
    for (double x : {27.0, 34.0, 41.0}) b.line({{x + 5, 26}, {x, 42}}, 2.6, ink);
  b.round({50, 52}, 5, 5, t.has("horns") ? rgb(0xe0a030) : cinnabar, 1.6, 2);
}

void ghost_helmet(Brush& b, const Thing& t) {
  for (int side : {-1, 1})
    b.shape({{50 + side * 18.0, 26},
             {50 + side * 36.0, 22},
             {50 + side * 38.0, 2},
             {50 + side * 28.0, 12},
             {50 + side * 14.0, 16}},
            t.second);
  b.shape({{18, 46}, {24, 22}, {50, 12}, {76, 22}, {82, 46}, {76, 74}, {62, 92}, {38, 92}, {24, 74}}, t.main, 2.2, 5);
  for (int side : {-1, 1}) {
    b.cut({{50 + side * 6.0, 50}, {50 + side * 26.0, 36}, {50 + side * 22.0, 53}}, ink, 1, 0);
    b.dot({50 + side * 17.0, 47}, 3.4, rgb(0xf0c040));
    b.line({{50 + side * 5.0, 42}, {50 + side * 26.0, 30}}, 3.4, t.second);
  }
  b.shape({{30, 66}, {50, 62}, {70, 66}, {64, 82}, {36, 82}}, ink, 1.5, 0);
  for (double x : {36.0, 45.0, 55.0, 64.0}) b.cut({{x - 3.6, 66}, {x + 3.6, 66}, {x, 75}}, cream, 0.8, 0);
  for (double x : {41.0, 59.0}) b.cut({{x - 3.6, 82}, {x + 3.6, 82}, {x, 72}}, cream, 0.8, 0);
}

// About a monk's brow.
void hoop(Brush& b, const Thing& t) {
  b.ring({50, 52}, 35, 9, t.main, 2, 0.62);
  b.line({{20, 42}, {34, 33}, {50, 31}}, 2.4, lighter(t.main, 0.6));
  b.shape({{40, 70}, {43, 58}, {50, 52}, {57, 58}, {60, 70}, {50, 80}}, t.second);
  b.round({50, 68}, 4, 4, cinnabar, 1.4, 1);
}

void browband(Brush& b, const Thing& t) {
  b.cord({{10, 36}, {26, 52}, {50, 58}, {74, 52}, {90, 36}}, 9, t.main);
  b.line({{14, 38}, {28, 50}, {50, 55}, {72, 50}, {86, 38}}, 1.8, lighter(t.main, 0.7));
  for (double x : {27.0, 38.0, 62.0, 73.0})
    b.round({x, 55 - std::abs(x - 50) * 0.16 + 8}, 3.6, 5, rgb(0xf6f2e8), 1.4, 1);
  b.shape({{50, 46}, {59, 58}, {50, 78}, {41, 58}}, t.second);
  b.dot({47, 57}, 2.2, white);
}

void hairpin(Brush& b, const Thing& t) {
  b.turned(0.77, middle, [&] {
    b.cut({{47, 34}, {53, 34}, {51, 108}, {49, 108}}, t.second, 1.9, 1.5);
    if (t.has("phoenix")) {
      for (double a : {-0.9, -0.45, 0.0, 0.45, 0.9})
        b.placed({50, 32}, 1, a, [&] {
          b.shape({{-5, 0}, {-6, -20}, {0, -34}, {6, -20}, {5, 0}}, t.main, 1.8, 2);
          b.dot({0, -23}, 2.4, cinnabar);
        });
      b.round({50, 32}, 8, 8, t.main);
    } else {
      for (int i = 0; i < 5; ++i)
        b.placed({50, 22}, 1, i * 2 * pi / 5, [&] {
          b.shape({{-4, -3}, {-10, -17}, {0, -24}, {10, -17}, {4, -3}}, t.main, 1.8, 3);
        });
      b.round({50, 22}, 6, 6, gold, 1.6, 1.5);
    }
  });
  for (double x : {60.0, 70.0}) {
    const double y = x < 65 ? 56 : 48;
    b.line({{x, y - 16}, {x, y + 8}}, 1.6, brass);
    b.round({x, y + 12}, 4, 5, t.main, 1.5, 1.5);
  }
}

}  // namespace

const std::vector<Shape> all_hats{
    {"scarf", scarf, {"scholar"}},  {"crown", crown, {"tall", "clouds", "pearls", "dragons", "clear"}},
    {"tiger crown", tiger_crown},   {"official hat", official_hat},
    {"fur cap", fur_cap},           {"helmet", helmet, {"plume", "horns", "scars"}},
    {"ghost helmet", ghost_helmet}, {"hoop", hoop},
    {"browband", browband},         {"hairpin", hairpin, {"phoenix"}},
};

}  // namespace atelier::things
