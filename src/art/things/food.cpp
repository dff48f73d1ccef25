#include "art/things/shapes.h"

namespace atelier::things {

namespace {

constexpr Colour blue = rgb(0x3f6d96);

void sprinkle(Brush& b, const Thing& t) {
  const auto strew = [&](Colour c, int n) {
    for (int i = 0; i < n; ++i) {
      const Point p{b.any(-22, 22), b.any(-19, -3)};
      b.line({p, p + Point{b.any(-3, 3), 2}}, 2.6, c);
    }
  };
  if (t.has("chilli")) strew(chilli, 6);
  if (t.has("scallion")) strew(scallion, 7);
  if (t.has("ginger")) strew(rgb(0xf0d878), 5);
  if (t.has("sesame"))
    for (int i = 0; i < 9; ++i) b.dot({b.any(-22, 22), b.any(-18, -2)}, 1.2, cream);
}

void greens(Brush& b, Colour c) {
  for (auto [x, y, a] : {std::tuple{-20.0, 0.0, -0.9},
                         {20.0, 0.0, 0.9},
                         {-10.0, -3.0, -0.5},
                         {12.0, -3.0, 0.5},
                         {0.0, -2.0, 0.0},
                         {-17.0, 4.0, -1.4},
                         {17.0, 4.0, 1.4},
                         {0.0, 5.0, 0.3}})
    b.placed({x, y}, 1, a, [&] {
      b.shape({{-2, 6}, {-8, -6}, {0, -19}, {8, -6}, {2, 6}}, mix(c, rgb(0xbcd46a), (int(x) & 3) * 0.12), 1.7, 2.5);
      b.line({{0, 5}, {0, -11}}, 1.7, rgb(0xe4ecc0), 0.9);
    });
}

void cabbage(Brush& b, Colour c) {
  for (double a : {-1.0, 1.0, -0.5, 0.5, 0.0})
    b.placed({a * 18, 4}, 1, a * 0.8, [&] {
      b.shape({{-7, 4}, {-11, -12}, {0, -23}, {11, -12}, {7, 4}}, c, 1.7, 2.5);
      b.shape({{-5, 4}, {-3, -8}, {0, -15}, {3, -8}, {5, 4}}, porcelain, 1.2, 0);
    });
}

void cubes(Brush& b, Colour c) {
  for (Point p : {Point{-19, 1}, {0, -1}, {19, 1}, {-10, -11}, {10, -11}, {0, -21}, {-8, 6}, {11, 6}}) {
    b.box(p, 17, 14, c, 3.5, 1.8, 3.5);
    b.line({p + Point{-4, -3}, p + Point{2, -3}}, 1.8, white, 0.55);
  }
}

// Belly meat: skin, fat, lean.
void layered(Brush& b, Colour c) {
  for (int i = 0; i < 5; ++i)
    b.placed({-22 + i * 11.0, -6}, 1, 0.28, [&] {
      b.box({0, 0}, 13, 27, rgb(0xf4dcb8), 3, 1.8, 0);
      b.box({0, -9}, 12, 7, c, 2, 1, 1);
      b.line({{-5, 2}, {5, 2}}, 4.5, mix(c, rgb(0xd07a60), 0.5));
      b.line({{-5, 9}, {5, 9}}, 2.6, c);
    });
}

void slices(Brush& b, Colour c) {
  for (int i = 0; i < 6; ++i) {
    b.round({-23 + i * 9.2, -4 - (i % 2) * 2.0}, 10, 13, mix(c, white, i % 2 * 0.08), 1.8, 3);
    b.line({{-25 + i * 9.2, -10}, {-22 + i * 9.2, -2}, {-26 + i * 9.2, 3}}, 1.3, lighter(c, 0.4), 0.8);
  }
}

void whole_fish(Brush& b, Colour c) {
  b.shape({{22, -5}, {38, -20}, {35, -4}, {39, 10}}, darker(c, 0.12));
  b.shape({{-36, -3}, {-24, -15}, {0, -17}, {24, -6}, {24, 0}, {2, 8}, {-24, 7}}, c, 2, 4);
  b.line({{-22, -12}, {-18, -4}, {-22, 4}}, 1.8, ink, 0.8);
  b.dot({-28, -5}, 2.2, white);
  b.dot({-28, -5}, 1.3, ink);
  for (double x : {-9.0, 1.0, 11.0}) b.line({{x, -13}, {x + 5, 3}}, 2, darker(c, 0.5), 0.75);
}

// Scored, so that it bristles.
void crisp_fish(Brush& b, Colour c) {
  b.shape({{24, -4}, {40, -26}, {36, -8}, {42, 4}}, darker(c, 0.15));
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 8; ++i) {
      const double x = -18 + i * 6.4, y = 4 - row * 7.0;
      b.cut({{x - 5, y + 3}, {x - 1 + row, y - 10}, {x + 5, y + 3}}, c, 1.4, 2);
    }
  b.shape({{-40, -14}, {-26, -22}, {-14, -12}, {-17, 4}, {-32, 3}}, darker(c, 0.1));
  b.dot({-29, -11}, 2.6, white);
  b.dot({-29, -11}, 1.4, ink);
}

void shrimps(Brush& b, Colour c) {
  for (auto [x, y, a] :
       {std::tuple{-18.0, -1.0, 0.2}, {1.0, -5.0, 1.4}, {19.0, -1.0, -0.5}, {-8.0, -15.0, -0.8}, {11.0, -16.0, 0.8}})
    b.placed({x, y}, 1, a, [&] {
      b.cord({{8, -6}, {0, -9}, {-8, -3}, {-6, 6}, {3, 8}}, 6.5, c, 1.6);
      b.line({{-8, -7}, {-5, -3}}, 1.3, cinnabar, 0.8);
      b.line({{-10, 2}, {-5, 2}}, 1.3, cinnabar, 0.8);
      b.line({{-1, -12}, {0, -6}}, 1.3, cinnabar, 0.8);
    });
}

// With its neck and bill.
void bird(Brush& b, Colour c) {
  b.placed({-5, 0}, 0.95, [&] { roast_bird(b, c); });
}

void duck(Brush& b, Colour c) {
  b.cord({{-22, -12}, {-32, -22}, {-30, -32}}, 8, c);
  b.shape({{-36, -34}, {-29, -40}, {-23, -34}, {-26, -28}, {-34, -28}}, c);
  b.shape({{-34, -33}, {-46, -31}, {-34, -28}}, rgb(0xe0a040), 1.6, 1);
  b.dot({-30, -34}, 1.6, ink);
  roast_bird(b, c);
}

void balls(Brush& b, Colour c) {
  for (Point p : {Point{-17, -4}, {17, -4}, {0, -17}}) {
    b.round(p, 15, 14, c, 2, 4);
    for (Point q : {Point{-6, -3}, {1, -7}, {5, 2}, {-2, 4}}) b.dot(p + q, 1.5, rgb(0xe88a30));
  }
}

void ribs(Brush& b, Colour c) {
  for (auto [x, y, a] : {std::tuple{-17.0, 0.0, 0.3}, {15.0, 1.0, -0.3}, {-7.0, -11.0, -0.4}, {11.0, -13.0, 0.4}})
    b.placed({x, y}, 1, a, [&] {
      b.box({0, 0}, 34, 6, cream, 3, 1.7, 1);
      b.box({0, 0}, 21, 13, c, 5, 1.8, 3);
      b.line({{-6, -3}, {2, -3}}, 2, white, 0.6);
    });
}

void strips(Brush& b, Colour c) {
  for (int i = 0; i < 6; ++i)
    b.placed({-20 + i * 8.0, -6.0 - (i & 1) * 3}, 1, 0.45 - i * 0.12, [&] { b.box({0, 0}, 10, 30, c, 4, 1.8, 3); });
  b.line({{-24, 2}, {0, 6}, {24, 2}}, 2, darker(c, 0.5), 0.5);
}

// One great glossy piece on its bone.
void knuckle(Brush& b, Colour c) {
  b.cord({{14, -18}, {28, -25}}, 6, cream);
  for (Point p : {Point{27, -29}, {31, -24}}) b.round(p, 4, 4, cream, 2, 1);
  b.shape({{-31, 5}, {-30, -15}, {-12, -31}, {10, -31}, {25, -23}, {29, -6}, {27, 6}}, c, 2.3, 6);
  b.shine({{-22, -11}, {-15, -21}, {-3, -25}}, 4, 0.6);
  b.line({{3, -26}, {10, -12}, {8, 1}}, 1.8, darker(c, 0.5), 0.7);
}

void paw(Brush& b, Colour c) {
  for (double x : {-23.0, -8.0, 8.0, 23.0}) {
    b.round({x, -20 + std::abs(x) * 0.22}, 8.5, 10, c);
    b.cut({{x - 3, -27 + std::abs(x) * 0.22}, {x, -37 + std::abs(x) * 0.22}, {x + 3, -27 + std::abs(x) * 0.22}}, cream,
          1.5, 1);
  }
  b.shape({{-31, 2}, {-25, -14}, {0, -19}, {25, -14}, {31, 2}, {0, 9}}, c, 2, 5);
  b.shine({{-18, -6}, {-8, -11}, {4, -12}}, 3.2, 0.5);
}

void trotter(Brush& b, Colour c) {
  b.shape({{-36, -14}, {-20, -24}, {-2, -17}, {14, -14}, {34, -8}, {36, 0}, {12, 4}, {-10, 6}, {-32, 2}}, c, 2.2, 5);
  for (double y : {-5.0, 1.0}) b.shape({{24, y - 4}, {40, y - 3}, {38, y + 4}, {24, y + 3}}, darker(c, 0.3), 1.6, 1);
  b.shine({{-28, -11}, {-18, -17}, {-8, -15}}, 3.4, 0.6);
}

void lotus_rounds(Brush& b, Colour c) {
  for (Point p : {Point{-19, -2}, {19, -2}, {0, -10}}) {
    b.round(p, 16, 13, c, 2, 3);
    b.dot(p, 2.4, cream);
    for (int i = 0; i < 6; ++i) b.dot(p + Point{8.5 * std::cos(i * pi / 3), 6.8 * std::sin(i * pi / 3)}, 2.5, cream);
  }
}

void rolls(Brush& b, Colour c) {
  for (Point p : {Point{-18, 1}, {8, 2}, {-6, -11}, {17, -10}, {4, -22}}) {
    b.box(p, 25, 12, c, 5, 1.8, 3);
    b.round(p + Point{10, 0}, 4, 5.6, lighter(c, 0.3), 1.4, 1);
    b.dot(p + Point{10, 0}, 1.5, darker(c));
  }
}

void beans(Brush& b, Colour c) {
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 6 - row; ++i) {
      const Point p{-25.0 + i * 10 + row * 5, 2.0 - row * 8.5};
      b.round(p, 6.4, 5, c, 1.6, 2);
      b.line({p + Point{-2, -2}, p + Point{2, -2}}, 1.4, ink, 0.7);
    }
}

// Wrapped in leaves, tied.
void parcels(Brush& b, Colour c) {
  for (Point p : {Point{-17, -2}, {17, -2}, {0, -14}}) {
    b.shape({p + Point{-18, 8}, p + Point{-14, -10}, p + Point{0, -13}, p + Point{14, -10}, p + Point{18, 8},
             p + Point{0, 11}},
            c, 2, 4);
    b.line({p + Point{0, -12}, p + Point{0, 10}}, 2.2, rgb(0xe8d8a0));
    b.line({p + Point{-15, -1}, p + Point{15, -1}}, 2.2, rgb(0xe8d8a0));
  }
}

void ham_and_tofu(Brush& b, Colour c) {
  for (int i = 0; i < 6; ++i)
    b.placed({-25 + i * 10.0, -5}, 1, 0.25, [&] { b.box({0, 0}, 11, 23, i & 1 ? c : rgb(0xfaf4e4), 1.5, 1.8, 3); });
}

struct Cooked {
  const char* word;
  void (*paint)(Brush&, Colour);
};

const Cooked cooked[] = {
    {"greens", greens},
    {"cabbage", cabbage},
    {"cubes", cubes},
    {"layered", layered},
    {"slices", slices},
    {"fish", whole_fish},
    {"crisp fish", crisp_fish},
    {"shrimps", shrimps},
    {"bird", bird},
    {"duck", duck},
    {"balls", balls},
    {"ribs", ribs},
    {"strips", strips},
    {"knuckle", knuckle},
    {"paw", paw},
    {"trotter", trotter},
    {"lotus rounds", lotus_rounds},
    {"rolls", rolls},
    {"beans", beans},
    {"parcels", parcels},
    {"ham", ham_and_tofu},
};

}  // namespace

std::vector<std::string_view> any_food(std::initializer_list<std::string_view> more) {
  std::vector<std::string_view> words(more);
  words.insert(words.end(), {"chilli", "scallion", "ginger", "sesame"});
  for (const Cooked& f : cooked) words.push_back(f.word);
  return words;
}

void roast_bird(Brush& b, Colour c) {
  b.shape({{-34, -6}, {-26, -22}, {-6, -29}, {16, -24}, {28, -8}, {24, 6}, {-26, 7}}, c, 2.2, 5);
  b.shape({{6, -8}, {18, -19}, {28, -11}, {38, -16}, {42, -10}, {36, -4}, {22, 3}, {10, 4}}, c, 2, 3);
  b.round({40, -14}, 4.5, 4, cream, 1.6, 1);
  b.shape({{-20, -12}, {-6, -18}, {4, -8}, {-6, 0}, {-18, -2}}, mix(c, white, 0.08), 1.8, 3);
  b.shine({{-22, -17}, {-12, -23}, {0, -25}}, 3, 0.55);
}

void food(Brush& b, const Thing& t, Point at, double size) {
  b.placed(at, size, [&] {
    for (const Cooked& f : cooked)
      if (t.has(f.word)) f.paint(b, t.second);
    sprinkle(b, t);
  });
}

void steam(Brush& b) {
  for (double x : {36.0, 50.0, 64.0}) b.line({{x, 24}, {x - 4, 17}, {x + 3, 10}, {x - 1, 3}}, 2.8, rgb(0xa9a294), 0.6);
}

}  // namespace atelier::things
