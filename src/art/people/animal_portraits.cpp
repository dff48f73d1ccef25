#include "art/people/beings.h"

// Heads that fill a portrait: x is 0 in its middle, its upper edge is at 0.
namespace atelier::people {

namespace {

const Colour amber = rgb(0xf0c23c), red = rgb(0xc2362c);

template <class Paint>
void on_both_sides(Brush& b, Paint paint) {
  paint();
  b.placed({}, {-1, 1}, paint);
}

void muzzle(Brush& b, const Points& edge, Colour c, double line) {
  b.flat(edge, c, 1, line);
  b.curve({{0, 64}, {0, 69.5}}, 1.6, ink, 1);
}

}  // namespace

void wild_eye(Brush& b, Point at, double r, Colour iris, Pupil pupil) {
  const bool slit = pupil == Pupil::slit;
  b.spot(at, r, r * 0.86, iris, 1, 1.4);
  b.spot(at, slit ? r * 0.24 : r * 0.5, slit ? r * 0.74 : r * 0.52, ink);
  b.dot(at + Point{r * 0.28, -r * 0.34}, r * 0.2, white);
}

// ---- Tiger ----

namespace {

const Colour tiger_coat = rgb(0xd8873a), pale_fur = rgb(0xf7eedb);

void tiger_chest(Brush& b) {
  b.flat({{-42, 130}, {-36, 84}, {-18, 70}, {18, 70}, {36, 84}, {42, 130}}, tiger_coat, 1, 1.6);
  b.flat({{-14, 130}, {-12, 84}, {12, 84}, {14, 130}}, pale_fur);
  for (double y : {86, 97, 108}) on_both_sides(b, [&] { b.taper({{-36, y}, {-26, y + 2}, {-17, y - 1}}, 4.4, ink); });
}

void tiger_stripes(Brush& b) {
  for (double y : {22, 28, 34}) b.dash({-6, y}, {6, y}, 2.8, ink);
  b.dash({0, 21}, {0, 36}, 2.8, ink);
  const Point stripes[][2] = {
      {{-36, 40}, {-24, 42}}, {{-39, 50}, {-26, 51}}, {{-37, 61}, {-26, 59}}, {{-22, 22}, {-14, 31}}};
  for (const auto& [from, to] : stripes)
    on_both_sides(b, [&] { b.taper({from, (from + to) * 0.5 + Point{0, 1}, to}, 4.2, ink); });
}

// What is there twice.
void half_a_tiger(Brush& b) {
  b.flat({{-36, 56}, {-22, 56}, {-14, 66}, {-16, 76}, {-28, 68}}, pale_fur);
  b.flat({{-18, 40}, {-10, 36}, {-4, 42}, {-12, 45}}, pale_fur);
}

}  // namespace

void tiger_face(Brush& b) {
  const Points head{{0, 16}, {20, 20},  {34, 36},  {40, 56},  {26, 70},  {14, 80},
                    {0, 83}, {-14, 80}, {-26, 70}, {-40, 56}, {-34, 36}, {-20, 20}};
  const Points mouth{{0, 56}, {12, 60}, {16, 70}, {8, 79}, {0, 80.5}, {-8, 79}, {-16, 70}, {-12, 60}};
  tiger_chest(b);
  on_both_sides(b, [&] {
    b.flat({{-30, 34}, {-35, 18}, {-26, 11}, {-13, 20}}, tiger_coat, 1, 1.5);
    b.flat({{-28, 29}, {-30, 20}, {-25, 16}, {-17, 22}}, rgb(0x6b3a2c));
  });
  b.flat(head, tiger_coat, 1, 1.7);
  on_both_sides(b, [&] { half_a_tiger(b); });
  muzzle(b, mouth, pale_fur, 1);
  for (double x : {-15, 15}) wild_eye(b, {x, 48}, 6, amber);
  b.flat({{-6, 58}, {6, 58}, {3, 64}, {0, 66}, {-3, 64}}, rgb(0xc0625a), 1, 1.2);
  on_both_sides(b, [&] {
    b.taper({{-6, 42}, {-15, 40}, {-24, 45}}, 3.6, ink);
    b.taper({{0, 70}, {-6, 74}, {-12, 71}}, 2, ink);
    b.flat({{-9, 73}, {-5.4, 74.6}, {-7, 80}}, white, 1, 0.9);
  });
  tiger_stripes(b);
  for (double y : {66, 70})
    on_both_sides(b, [&] { b.taper({{-10, y}, {-24, y + 1}, {-40, y - 2}}, 0.9, rgb(0xfffaf0)); });
}

// ---- Bear ----

void bear_face(Brush& b) {
  const Colour coat = rgb(0x3b322e), light_coat = rgb(0x5a4c44);
  const Points head{{0, 17}, {20, 21},  {33, 38},  {36, 56},  {24, 72},
                    {0, 80}, {-24, 72}, {-36, 56}, {-33, 38}, {-20, 21}};
  const Points mouth{{0, 48}, {12, 54}, {17, 65}, {10, 76}, {0, 78}, {-10, 76}, {-17, 65}, {-12, 54}};
  b.flat({{-48, 130}, {-40, 82}, {-20, 68}, {20, 68}, {40, 82}, {48, 130}}, coat, 1, 1.6);
  b.flat({{-24, 88}, {0, 100}, {24, 88}, {16, 104}, {0, 110}, {-16, 104}}, rgb(0xece2c8), 1, 1);
  on_both_sides(b, [&] {
    b.flat({{-32, 30}, {-36, 17}, {-24, 11}, {-15, 21}}, coat, 1, 1.5);
    b.flat({{-29, 27}, {-30, 19}, {-24, 17}, {-19, 22}}, rgb(0x8a6a58));
  });
  b.flat(head, coat, 1, 1.7);
  b.curve({{-24, 33}, {-12, 24}, {6, 22}}, 3, light_coat, 0.8);
  muzzle(b, mouth, rgb(0xb08a64), 1.3);
  b.flat({{-8, 54}, {0, 51}, {8, 54}, {4, 61}, {0, 63}, {-4, 61}}, ink);
  b.wash({-2, 54}, 4, 2, white, 0.7);
  for (double x : {-16, 16}) wild_eye(b, {x, 46}, 4.2, rgb(0x8a5a34));
  on_both_sides(b, [&] {
    b.taper({{0, 68}, {-6, 71.6}, {-12, 69}}, 2, ink);
    b.taper({{-7, 41}, {-15, 38}, {-22, 42}}, 3, light_coat);
  });
  for (double x : {-30, -22, 22, 30}) b.curve({{x, 76}, {x + 1, 88}, {x - 1, 98}}, 1.6, light_coat, 0.7);
}

// ---- Snakes ----

namespace {

struct Snakeskin {
  Colour back, belly, mark, iris;
};

void coils(Brush& b, const Snakeskin& skin) {
  for (double coil = 2; coil >= 0; --coil) {
    const double y = 96 - coil * 11, r = 40 - coil * 6;
    b.spot({0, y}, r, 12, skin.back, 1, 1.6);
    for (int i = -3; i <= 3; ++i) {
      const Point at{i * r * 0.27, y};
      b.flat({at + Point{-4, 2}, at + Point{0, -3}, at + Point{4, 2}, at + Point{0, 7}}, skin.mark, 1, 0.8);
    }
  }
}

void risen_snake(Brush& b, const Snakeskin& skin) {
  b.tape({{-16, 78}, {-26, 62}, {-20, 42}, {-4, 34}}, 16, skin.back, 1.6);
  b.tape({{-11, 78}, {-19, 62}, {-14, 46}, {-4, 39}}, 4.4, skin.belly, 0);
  for (double y : {50, 58, 66}) b.dash({-19, y}, {-13, y + 1}, 1.2, mix(skin.belly, ink, 0.4), 0.8);
}

void snakes_head(Brush& b, const Snakeskin& skin) {
  b.flat({{-12, 36}, {-8, 22}, {8, 19}, {24, 26}, {36, 34}, {34, 41}, {16, 45}, {-2, 46}}, skin.back, 1, 1.7);
  b.flat({{-4, 42}, {14, 42}, {34, 38.6}, {33, 42}, {16, 46.4}, {0, 47}}, skin.belly, 1, 1);
  b.curve({{2, 41}, {18, 41}, {35, 37}}, 1.6, ink, 1);
  b.flat({{-1, 24}, {6, 21}, {13, 23}, {6, 27}}, skin.mark, 1, 0.8);
  wild_eye(b, {14, 30}, 4.6, skin.iris, Pupil::slit);
  b.curve({{7, 26}, {14, 24.6}, {21, 28}}, 2.4, ink, 1);
  b.dot({31, 33}, 0.9, ink);
  b.taper({{35, 39}, {42, 41}, {46, 38}}, 1.8, red);
  b.taper({{41, 41}, {45, 44}}, 1.6, red);
}

}  // namespace

void python_head(Brush& b) {
  const Snakeskin skin{rgb(0x6f8a4c), rgb(0xe3dcb0), rgb(0x3f5a38), amber};
  coils(b, skin);
  risen_snake(b, skin);
  snakes_head(b, skin);
}

void golden_snake_head(Brush& b) {
  const Snakeskin skin{rgb(0xdca53a), rgb(0xf6ecc0), rgb(0xa8641e), rgb(0xe04a34)};
  coils(b, skin);
  risen_snake(b, skin);
  b.flat({{-10, 22}, {-12, 10}, {-5, 15}, {-1, 6}, {3, 15}, {10, 11}, {8, 23}}, red, 1, 1.3);  // its comb
  snakes_head(b, skin);
}

// ---- The toad from the ice ----

void frost_toad_face(Brush& b) {
  const Colour ice = rgb(0xdfeef2), shade = rgb(0xa9cbd6);
  const Points warts{{-28, 53}, {28, 54}, {0, 40}, {-8, 59}, {10, 58}, {-36, 84}, {36, 86}, {-20, 50}, {21, 49}};
  b.flat({{-46, 108}, {-42, 78}, {-26, 60}, {0, 54}, {26, 60}, {42, 78}, {46, 108}}, ice, 1, 1.7);
  on_both_sides(b, [&] { b.flat({{-44, 108}, {-48, 92}, {-38, 84}, {-28, 92}, {-26, 108}}, shade, 1, 1.5); });
  b.flat({{0, 28}, {22, 32}, {38, 50}, {34, 68}, {0, 76}, {-34, 68}, {-38, 50}, {-22, 32}}, ice, 1, 1.7);
  b.flat({{-32, 66}, {0, 73}, {32, 66}, {28, 82}, {0, 90}, {-28, 82}}, rgb(0xf8fbf8), 1, 1.4);
  on_both_sides(b, [&] { b.flat({{-28, 42}, {-30, 28}, {-19, 21}, {-8, 28}, {-9, 42}}, ice, 1, 1.5); });
  for (double x : {-19, 19}) wild_eye(b, {x, 33}, 8, rgb(0xd23a2c));
  b.curve({{-36, 62}, {-18, 68}, {0, 69.5}, {18, 68}, {36, 62}}, 2.2, ink, 1);
  for (double x : {-4, 4}) b.spot({x, 51}, 1.1, 1.5, ink);
  for (Point wart : warts) b.spot(wart, 2.7, 2.2, shade, 1, 0.9);
  for (int i = 0; i < 4; ++i) b.wash({b.any(-40, 40), b.any(12, 30)}, 12, 6, white, 0.5);  // its breath
}

// ---- The condor ----

namespace {

const Colour plume = rgb(0x6a5440), dark_plume = rgb(0x40332a), pale_plume = rgb(0xa78d6a), bare_skin = rgb(0xb79a86);

void quill(Brush& b, Point root, Point tip, double width, Colour c) {
  const Point way = tip - root, half = Point{-way.y, way.x} * (width * 0.5 / distance(root, tip)),
              belly = root + way * 0.55;
  b.flat({root + half * 0.6, belly + half, tip, belly - half, root - half * 0.6}, c, 1, 1);
  b.dash(root, root + way * 0.85, 0.8, mix(c, ink, 0.5), 0.8);
}

void plumage(Brush& b) {
  b.flat({{-50, 130}, {-47, 92}, {-30, 70}, {0, 62}, {26, 72}, {42, 130}}, plume, 1, 1.6);
  for (int row = 3; row >= 0; --row)
    for (int i = 0; i < 7; ++i) {
      const double x = row % 2 * 5;
      quill(b, {x - 38 + i * 12, 74.0 + row * 10}, {x - 46 + i * 13, 92.0 + row * 11}, 11,
            (i + row) % 3 ? plume : dark_plume);
    }
  for (int i = 0; i < 10; ++i)
    quill(b, {i * 4.6 - 20, 62.0 - i % 2 * 3}, {i * 6.6 - 28, 78.0 + i % 3 * 3}, 8, i % 3 ? pale_plume : plume);
}

void bare_neck(Brush& b) {
  b.flat({{-21, 66}, {-25, 44}, {-19, 26}, {-2, 18}, {15, 22}, {21, 36}, {15, 54}, {13, 66}}, bare_skin, 1, 1.7);
  for (int i = 0; i < 9; ++i)
    quill(b, {i % 3 * 7 - i * 0.4 - 16, 26 + i * 4.2}, {i % 3 * 6 - i * 0.3 - 30, 34 + i * 4.8}, 7,
          i % 2 ? dark_plume : plume);
}

void beak(Brush& b) {
  b.flat({{13, 28}, {28, 26}, {42, 35}, {46, 50}, {42, 63}, {37, 53}, {27, 49}, {13, 49}}, rgb(0xcf9a3a), 1, 1.7);
  b.curve({{9, 45}, {24, 43.6}, {37, 51}}, 1.7, ink, 1);
  b.curve({{20, 30}, {32, 32}, {40, 42}}, 2, rgb(0xf0cf86), 0.7);
  b.spot({22, 36}, 1.2, 1.8, ink);
}

}  // namespace

void condor_head(Brush& b) {
  plumage(b);
  bare_neck(b);
  b.flat({{-8, 21}, {-9, 13}, {-2, 9}, {6, 11}, {9, 19}, {1, 22}}, rgb(0xa3382e), 1, 1.4);
  b.wash({-2, 13}, 4, 3, white, 0.35);
  beak(b);
  wild_eye(b, {4, 36}, 5.6, rgb(0xf0b93c));
  b.flat({{-9, 28}, {4, 27}, {18, 35}, {5, 33}, {-4, 33}}, dark_plume, 1, 1.2);
  for (Point fold : Points{{-3, 47}, {2, 53}, {8, 48}})
    b.curve({fold, fold + Point{4, 1.4}}, 1.1, mix(bare_skin, ink, 0.45), 0.8);
}

}  // namespace atelier::people
