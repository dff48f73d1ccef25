#include "art/people/dress.h"
#include "art/people/hair.h"

namespace atelier::people {

namespace {

const Colour dragon_red = rgb(0xb8442e);

void stitches(Brush& b, Point middle, double r) {
  for (double off : {-3.4, 0.0, 3.4}) {
    b.dash(middle + Point{off, -r - 1}, middle + Point{off, -r + 1.6}, 0.9, ink, 0.8);
    b.dash(middle + Point{-r - 1, off}, middle + Point{-r + 1.6, off}, 0.9, ink, 0.8);
  }
}

}  // namespace

void folds(Brush& b, const Bust& d) {
  const struct {
    Point from, to;
  } folds[] = {{{-26, 88}, {-23, 108}},
               {{-18, 84}, {-19, 100}},
               {{21, 86}, {20, 104}},
               {{29, 92}, {26, 112}},
               {{-6, 102}, {-10, 116}}};
  for (const auto& [from, to] : folds)
    b.curve({from, (from + to) * 0.5 + Point{2, 0}, to}, 1.9, mix(d.looks.robe, ink, 0.4), 0.55);
}

void embroidery(Brush& b, const Bust& d) {
  const Looks& l = d.looks;
  const Colour thread = thread_on(l.robe);
  constexpr Point places[]{{-0.74, 92}, {-0.5, 101}, {0.52, 90}, {0.78, 99}, {-0.86, 105}, {0.5, 104}};
  for (auto [x, y] : places) {
    const Point at{x * d.broad, y};
    if (l.has(Mark::blossoms)) flower(b, at, 3.2, thread);
    if (l.has(Mark::leaves))
      for (double turn : {-0.7, 0.2, 1.1})
        b.taper({at, at + Point{std::sin(turn), std::cos(turn)} * 4, at + Point{std::sin(turn), std::cos(turn)} * 9},
                3.4, thread);
    if (l.has(Mark::clouds))
      b.curve({at + Point{-7, 2}, at + Point{-2, 2.6}, at + Point{2.6, 0.4}, at + Point{0, -3}, at + Point{-2.4, -0.6}},
              1.7, thread, 1);
  }
}

void patches(Brush& b, const Bust&) {
  const struct {
    Point at;
    double r;
    Colour cloth;
  } patches[] = {{{-28, 94}, 6.4, rgb(0xa58f63)},
                 {{27, 91}, 5.9, rgb(0x6f7f78)},
                 {{18, 106}, 5.4, rgb(0x9c6a4a)},
                 {{-16, 108}, 4.9, rgb(0xc4b48c)}};
  for (const auto& [at, r, cloth] : patches) {
    b.flat({at + Point{-r, -r * 0.8}, at + Point{r * 0.9, -r}, at + Point{r, r * 0.8}, at + Point{-r * 0.8, r}}, cloth,
           1, 0.9);
    stitches(b, at, r);
  }
}

void scales(Brush& b, const Bust& d) {
  for (int row = 0; row < 7; ++row)
    for (int i = -1; i < 17; ++i)
      b.spot({i * 6.4 + row % 2 * 3.2 - 50, 80 + row * 5.6}, 3.7, 4.2, lighter(d.looks.robe, 0.14), 1, 0.9);
}

// The monk's great cloth, over the left shoulder.
void brick_cloth(Brush& b, const Bust& d) {
  const Colour cloth = d.looks.trim;
  const Points over{{d.neck + 1, 72}, {d.broad * 0.6, 77}, {d.broad + 10, 92}, {d.broad + 12, 130},
                    {-30, 130},       {-36, 116},          {-14, 103},         {d.neck * 0.3, 88}};
  b.flat(over, cloth, 1, 1.3);
  for (double i = 0; i < 4; ++i) {
    b.curve({{6 + i * 11, 76 + i * 2}, {-8 + i * 12, 98 + i * 2}, {-24 + i * 14, 118}}, 1.4, old_gold, 0.95);
    b.curve({{-10 - i * 4, 101 + i * 8}, {12 - i * 2, 95 + i * 8}, {42, 92 + i * 9}}, 1.1, old_gold, 0.8);
  }
  b.spot({d.neck + 7, 86}, 4.2, 4.2, d.looks.robe, 1, 1);
  b.spot({d.neck + 7, 86}, 3, 3, cloth, 1, 1.5);
}

void dragons(Brush& b, const Bust& d) {
  b.spot({0, 104}, 15, 14, lighter(d.looks.robe, 0.25), 1, 1);
  b.taper({{-10, 110}, {-4, 98}, {4, 106}, {10, 97}, {7, 92}}, 5, dragon_red);
  for (double side : {-1, 1}) {
    b.spot({side * 32, 90}, 8.4, 7, lighter(d.looks.robe, 0.22), 1, 0.9);
    b.curve({{side * 28, 92}, {side * 32, 87}, {side * 36, 91}}, 2.6, dragon_red, 1);
  }
}

void square_badge(Brush& b, const Bust& d) {
  b.pane({0.5, 109.5}, 27, 27);
  b.fill_edged(mix(d.looks.robe, ink, 0.45), 1.6, 1, old_gold);
  b.taper({{-8, 108}, {-1, 102}, {8, 101}}, 4.6, rgb(0xf3ead6));
}

void straw_blades(Brush& b, const Bust&) {
  for (int i = 0; i < 34; ++i) {
    const double x = i / 33.0 * 2 - 1;
    b.curve({{x * 13, 76 + x * x * 2}, {x * 34, 92 + x * x * 5}, {x * 50, 112 + b.any(-3, 4)}}, 2.6,
            i & 1 ? straw : dark_straw, 0.95);
  }
}

// ---- Skin that shows ----

void muscles(Brush& b, const Bust& d) {
  const Colour shade = lined(d.looks.skin, 0.55);
  b.curve({{-22, 98}, {-10, 103}, {-1, 98}}, 1.4, shade, 0.9);
  b.curve({{2, 98}, {12, 103}, {24, 97}}, 1.4, shade, 0.9);
  b.curve({{0.5, 88}, {0.5, 112}}, 1.1, shade, 0.8);
  b.curve({{-16, 82}, {-6, 85}}, 1.1, shade, 0.8);
  b.curve({{16, 82}, {6, 85}}, 1.1, shade, 0.8);
}

void bare_shoulder(Brush& b, const Bust& d) {
  const Points skin{{-d.neck - 4, 74}, {-20, 79}, {-42, 86}, {-50, 104}, {-50, 130}, {-24, 130}, {-20, 104}, {-6, 88}};
  b.flat(skin, d.looks.skin, 1, 1.2);
  b.tape({{-d.neck - 1, 74}, {-6, 88}, {-20, 106}, {-25, 130}}, 4.6, old_gold, 1);
}

void open_vest(Brush& b, const Bust& d) {
  folds(b, d);
  b.flat({{-d.neck - 6, 74}, {d.neck + 6, 74}, {16, 90}, {12, 130}, {-12, 130}, {-16, 90}}, d.looks.skin);
  muscles(b, d);
}

void low_neckline(Brush& b, const Bust& d) {
  const Points skin{{-d.neck, 72}, {d.neck, 72},   {d.broad * 0.9, 84}, {d.broad, 93},
                    {0, 95},       {-d.broad, 94}, {-d.broad * 0.9, 84}};
  folds(b, d);
  b.flat(skin, d.looks.skin);
}

}  // namespace atelier::people
