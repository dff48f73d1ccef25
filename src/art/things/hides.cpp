#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void pelt(Brush& b, const Thing& t) {
  const Points skin{{40, 16}, {50, 8},  {60, 16}, {66, 24}, {86, 16}, {92, 26}, {76, 40}, {74, 58},
                    {88, 74}, {82, 84}, {64, 76}, {56, 80}, {50, 97}, {44, 80}, {36, 76}, {18, 84},
                    {12, 74}, {26, 58}, {24, 40}, {8, 26},  {14, 16}, {34, 24}};
  b.shape(skin, t.main, 2.4, 4);
  cairo_save(b.cr);
  b.smooth(skin);
  cairo_clip(b.cr);
  if (t.has("stripes")) {
    for (double y : {32.0, 43.0, 54.0, 65.0})
      for (int side : {-1, 1})
        b.line({{50 + side * 30.0, y - 3}, {50 + side * 17.0, y + 2}, {50 + side * 7.0, y}}, 4, ink);
    for (double y : {84.0, 91.0}) b.line({{42, y}, {58, y}}, 3.4, ink);
  } else if (t.has("spots")) {
    for (Point p :
         {Point{40, 32}, {58, 30}, {34, 46}, {50, 44}, {66, 46}, {42, 58}, {58, 58}, {50, 70}, {34, 68}, {66, 68}})
      b.spot(p, 3.4, 2.8, t.second);
  } else if (t.has("bristles")) {
    b.line({{50, 16}, {50, 50}, {50, 90}}, 9, t.second);
    for (double y = 20; y < 84; y += 6) b.line({{40, y - 4}, {50, y + 3}, {60, y - 4}}, 2.6, ink);
  } else {
    b.shape({{38, 34}, {50, 28}, {62, 34}, {64, 56}, {50, 72}, {36, 56}}, t.second, 0.1, 0);
    for (Point p : {Point{30, 34}, {70, 34}, {34, 66}, {66, 66}, {44, 44}, {56, 44}, {50, 58}})
      b.line({p + Point{-2, -4}, p, p + Point{2, -4}}, 2, ink, 0.65);
  }
  cairo_restore(b.cr);
  for (double x : {45.0, 55.0}) b.dot({x, 17}, 1.7, ink);
}

void antlers(Brush& b, const Thing& t) {
  for (int side : {-1, 1}) {
    b.cord({{50 + side * 9.0, 88}, {50 + side * 14.0, 62}, {50 + side * 28.0, 40}, {50 + side * 30.0, 12}}, 8.5, t.main,
           2.2);
    b.cord({{50 + side * 17.0, 58}, {50 + side * 7.0, 44}, {50 + side * 9.0, 30}}, 7, t.main, 2.2);
    b.cord({{50 + side * 28.0, 38}, {50 + side * 41.0, 32}, {50 + side * 42.0, 20}}, 6.5, t.main, 2.2);
    b.round({50 + side * 9.0, 90}, 7.5, 4.5, t.second);
    b.line({{50 + side * 12.0, 76}, {50 + side * 14.0, 64}, {50 + side * 24.0, 46}}, 2, lighter(t.main, 0.5), 0.8);
  }
  b.cord({{38, 72}, {50, 76}, {62, 72}}, 4, cinnabar);
}

void horn(Brush& b, const Thing& t) {
  b.shape({{12, 78}, {28, 90}, {54, 84}, {78, 62}, {88, 34}, {84, 8}, {74, 32}, {60, 46}, {38, 54}, {18, 58}}, t.main,
          2.4, 7);
  b.shape({{12, 58}, {22, 56}, {32, 72}, {30, 90}, {20, 90}, {11, 76}}, t.second, 2.1, 3);
  for (Point p : {Point{44, 54}, {56, 49}, {67, 41}})
    b.line({p, p + Point{6, 13}, p + Point{8, 26}}, 2, darker(t.main, 0.5), 0.6);
  b.shine({{66, 58}, {76, 44}, {80, 30}}, 3, 0.5);
}

}  // namespace

const std::vector<Shape> all_hides{
    {"pelt", pelt, {"stripes", "spots", "bristles"}},
    {"antlers", antlers},
    {"horn", horn},
};

}  // namespace atelier::things
