#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void iron_cap(Brush& b, const Thing&) { b.shape({{12, 12}, {24, 13}, {31, 22}, {30, 31}, {13, 31}}, iron); }

void laces(Brush& b, const Thing& t) {
  for (double y : {-18.0, -8.0, 2.0}) b.line({{-4, y}, {8, y + 4}}, 2.4, t.second);
}

void scales(Brush& b, const Thing&) {
  for (Point p :
       {Point{-12, -14}, {-3, -14}, {-8, -5}, {1, -5}, {-12, 4}, {-3, 4}, {-6, 13}, {4, 13}, {14, 21}, {0, 22}})
    b.line({p + Point{-4, -2}, p + Point{0, 3}, p + Point{4, -2}}, 2, gold);
}

void wing(Brush& b, const Thing&) {
  for (double y : {-14.0, -5.0, 4.0})
    b.shape({{-6, y + 10}, {-20, y + 2}, {-30, y - 8}, {-14, y - 5}, {-3, y + 2}}, white, 1.6, 2);
}

void flame(Brush& b, const Thing&) {
  b.shape({{-14, 26}, {-10, 8}, {-4, 16}, {2, -4}, {6, 14}, {14, 8}, {14, 26}}, rgb(0xf2b640), 1.5, 1);
}

void skull(Brush& b, const Thing&) {
  b.round({-6, -6}, 7.5, 8, cream, 1.6, 2);
  b.dot({-9, -7}, 2, ink);
  b.dot({-3, -7}, 2, ink);
  b.line({{-8, 0}, {-4, 0}}, 1.5, ink);
}

void sun(Brush& b, const Thing&) { b.round({-6, -7}, 7, 7, rgb(0xf0a030), 1.6, 1); }

constexpr Detail on_boot[] = {
    {"iron", iron_cap}, {"laces", laces}, {"scales", scales}, {"wing", wing},
    {"flame", flame},   {"skull", skull}, {"sun", sun},
};

void boots(Brush& b, const Thing& t) {
  const auto boot = [&](Point at, Colour c) {
    b.placed(at, 1, [&] {
      b.cut({{-20, 30}, {29, 30}, {29, 36}, {-20, 36}}, t.has("snow") ? white : rgb(0x4a3a30), 2, 1);
      b.shape({{-18, -34},
               {6, -34},
               {8, -4},
               {14, 8},
               {28, 16},
               {t.has("curl") ? 36.0 : 30.0, t.has("curl") ? 6.0 : 26.0},
               {29, 31},
               {4, 31},
               {-19, 31},
               {-17, 0}},
              c, 2.2, 4);
      b.box({-5.5, -31}, 28, 9, t.second, 3);
      paint_details(b, t, on_boot);
    });
  };
  boot({36, 46}, t.has("pair") ? rgb(0xf2eee2) : darker(t.main, 0.12));
  boot({56, 56}, t.main);
}

void shoes(Brush& b, const Thing& t) {
  for (Point at : {Point{42, 38}, {54, 68}})
    b.placed(at, 1, [&] {
      const double toe = t.has("curl") ? -12 : 2;
      b.shape({{-34, -9}, {-16, -4}, {2, -3}, {18, -2}, {33, toe}, {36, 8}, {30, 14}, {-32, 14}, {-37, 2}}, t.main, 2.2,
              3);
      b.shape({{-32, -9}, {-14, -12}, {4, -4}, {-10, 3}, {-28, 2}}, darker(t.main, 0.55), 1.6, 0);
      b.box({-1, 14}, 70, 6, t.second, 3, 1.8, 1);
      if (t.has("lotus")) {
        for (double a : {-0.9, 0.0, 0.9})
          b.placed({24, 6}, 1, a, [&] { b.shape({{-4, 0}, {0, -14}, {4, 0}}, rgb(0xf2b7c4), 1.4, 1); });
      }
      if (t.has("clouds")) b.line({{10, 7}, {14, 1}, {20, 3}, {18, 7}, {27, 7}}, 2.2, t.second);
      if (t.has("straw"))
        for (double x = -30; x < 34; x += 7) b.line({{x, 10}, {x + 5, -2}}, 1.7, darker(t.main, 0.45));
    });
}

}  // namespace

const std::vector<Shape> all_shoes{
    {"boots", boots, special_words({on_boot}, {"snow", "curl", "pair"})},
    {"shoes", shoes, {"curl", "lotus", "clouds", "straw"}},
};

}  // namespace atelier::things
