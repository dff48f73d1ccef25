#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

constexpr Colour blue = rgb(0x3f6d96);

void plate(Brush& b, const Thing& t) {
  if (t.has("hot")) steam(b);
  b.round({50, 72}, 48, 20, t.main, 2.3, 4);
  b.oval({50, 70}, 39, 14);
  b.outline(1.8, brightness(t.main) > 0.8 ? blue : lighter(t.main, 0.4), 0.7);
  if (t.has("sauce")) b.spot({50, 70}, 38, 13, darker(t.second, 0.2), 0.85);
  if (t.has("red sauce")) b.spot({50, 70}, 38, 13, rgb(0xb83a20), 0.9);
  food(b, t, {50, 66},
       t.has("crisp fish") || t.has("duck")                 ? 1.12
       : t.has("fish") || t.has("bird") || t.has("trotter") ? 1.22
                                                            : 1.42);
}

void bowl_body(Brush& b, Colour c, double top) {
  b.shape({{9, top}, {50, top + 9}, {91, top}, {82, top + 26}, {64, 91}, {36, 91}, {18, top + 26}}, c, 2.3, 6);
  const Colour line = brightness(c) > 0.75 ? blue : lighter(c, 0.35);
  b.line({{17, top + 14}, {50, top + 22}, {83, top + 14}}, 3.4, line, 0.9);
  b.line({{22, top + 22}, {50, top + 29}, {78, top + 22}}, 1.6, line, 0.9);
}

// With what is piled up in it.
void bowl(Brush& b, const Thing& t) {
  if (t.has("hot")) steam(b);
  b.round({50, 50}, 41, 12, darker(t.main, 0.2));
  b.spot({50, 51}, 37, 9, t.has("red sauce") ? rgb(0xb83a20) : darker(t.second, 0.12));
  food(b, t, {50, 52}, 1.2);
  bowl_body(b, t.main, 50);
}

void cherries(Brush& b, const Thing&) {
  for (Point p : {Point{32, 45}, {55, 40}, {66, 50}}) b.round(p, 7, 7.5, white, 1.7, 2.5);
  for (Point p : {Point{44, 50}, {72, 42}, {42, 38}, {55, 54}}) b.round(p, 4.4, 4.4, chilli, 1.5, 1.5);
}

void water_leaves(Brush& b, const Thing&) {
  for (auto [p, a] : {std::pair{Point{34, 45}, 0.3}, {Point{52, 41}, -0.2}, {Point{66, 49}, 0.5}, {Point{46, 54}, 0.1}})
    b.placed(p, 1, a, [&] {
      b.shape({{-9, 0}, {0, -4.5}, {9, 0}, {0, 4.5}}, leaf, 1.5, 1.5);
      b.line({{-7, 0}, {7, 0}}, 1.1, rgb(0xd8e8a8));
    });
}

void noodles(Brush& b, const Thing&) {
  for (int i = 0; i < 6; ++i)
    b.line({{22, 42 + i * 2.6}, {38, 36 + i * 3.6}, {58, 44 + i * 2.6}, {78, 40 + i * 2.8}}, 2.3,
           i & 1 ? rgb(0xd9b266) : rgb(0xfbeec4));
}

void grains(Brush& b, const Thing& t) {
  for (int i = 0; i < 22; ++i)
    b.dot({50 + b.any(-29, 29), 47 + b.any(-9, 9)}, 1.7, i & 1 ? white : darker(t.second, 0.25), 0.9);
}

void eight(Brush& b, const Thing&) {
  int i = 0;
  for (std::uint32_t c : {0xb3392c, 0xe8c060, 0x7a4a2a, 0xf0e4c8, 0x8a3a50, 0xd08a3a, 0x6a8a4a, 0xb3392c}) {
    b.round({50 + 24 * std::cos(i * 0.785), 47 + 9 * std::sin(i * 0.785)}, 4.6, 3.8, rgb(c), 1.4, 1.2);
    ++i;
  }
}

void scallion_rings(Brush& b, const Thing&) {
  for (Point p : {Point{36, 42}, {60, 40}, {48, 54}, {68, 50}, {30, 50}}) b.ring(p, 2, 1.6, scallion, 0.6);
}

constexpr Detail in_soup[] = {
    {"cherries", cherries}, {"water leaves", water_leaves}, {"noodles", noodles}, {"grains", grains},
    {"eight", eight},       {"scallion", scallion_rings},
};

// Seen a little from above.
void soup_bowl(Brush& b, const Thing& t) {
  cairo_new_path(b.cr);
  cairo_move_to(b.cr, 8, 48);
  cairo_curve_to(b.cr, 14, 72, 86, 72, 92, 48);
  cairo_curve_to(b.cr, 88, 74, 76, 88, 64, 92);
  cairo_line_to(b.cr, 36, 92);
  cairo_curve_to(b.cr, 24, 88, 12, 74, 8, 48);
  b.fill_lit(t.main, 2.2, 5);
  b.line({{17, 71}, {50, 81}, {83, 71}}, 2.6, brightness(t.main) > 0.75 ? blue : lighter(t.main, 0.35), 0.9);
}

void soup(Brush& b, const Thing& t) {
  b.round({50, 46}, 42, 21, t.main, 2.2, 3);
  b.round({50, 47}, 35, 15.5, t.second, 1.5, 3);
  paint_details(b, t, in_soup);
  soup_bowl(b, t);
  if (t.has("hot")) b.placed({0, -3}, 1, [&] { steam(b); });
}

// What's in it can only be smelt.
void lidded_jar(Brush& b, const Thing& t) {
  for (double x : {22.0, 78.0}) b.line({{x, 34}, {x - 5, 25}, {x + 5, 16}, {x, 7}}, 3, rgb(0xa9a294), 0.7);
  b.shape({{22, 42}, {78, 42}, {86, 62}, {76, 90}, {24, 90}, {14, 62}}, t.main, 2.4, 6);
  b.shape({{18, 42}, {30, 26}, {50, 21}, {70, 26}, {82, 42}, {50, 47}}, darker(t.main, 0.1), 2.2, 4);
  b.round({50, 19}, 7, 5.5, t.main);
  for (double x : {10.0, 90.0}) b.ring({x, 60}, 5, 3, brass);
  b.box({50, 67}, 25, 25, t.second, 1);
  b.write(t.mark, {50, 67}, 20, cream);
}

void steamer(Brush& b, const Thing& t) {
  steam(b);
  b.round({50, 52}, 42, 19, t.main);
  b.round({50, 51}, 36, 14.5, rgb(0xe9d6a4), 1.5, 0);
  for (Point p : {Point{31, 50}, {69, 50}, {50, 41}, {50, 56}}) {
    b.shape({p + Point{-15, 6}, p + Point{-12, -8}, p + Point{0, -14}, p + Point{12, -8}, p + Point{15, 6},
             p + Point{0, 9}},
            t.second, 2, 4);
    if (t.has("pleats")) {
      for (double x : {-7.0, 0.0, 7.0}) b.line({p + Point{x, -4}, p + Point{x * 0.3, -11}}, 1.5, ink, 0.7);
      b.dot(p + Point{0, -11}, 2, darker(t.second));
    }
  }
  b.shape({{8, 54}, {26, 67}, {50, 71}, {74, 67}, {92, 54}, {91, 78}, {74, 89}, {50, 92}, {26, 89}, {9, 78}}, t.main,
          2.2, 3);
  for (double y : {76.0, 84.0})
    b.line({{12, y - 7}, {30, y + 1}, {50, y + 4}, {70, y + 1}, {88, y - 7}}, 1.6, darker(t.main, 0.5), 0.8);
}

// The clay broken open, leaf and bird inside.
void mud_chicken(Brush& b, const Thing& t) {
  b.shape({{8, 66}, {18, 46}, {40, 40}, {62, 40}, {84, 48}, {92, 68}, {76, 86}, {48, 91}, {22, 85}}, t.main, 2.3, 5);
  b.shape({{18, 62}, {30, 48}, {52, 45}, {76, 50}, {84, 64}, {66, 76}, {36, 77}}, rgb(0x6d9a50), 1.8, 3);
  b.placed({50, 64}, 0.84, [&] { roast_bird(b, t.second); });
  b.shape({{6, 74}, {22, 70}, {40, 76}, {60, 72}, {78, 77}, {94, 70}, {84, 88}, {50, 94}, {18, 89}}, t.main, 2.2, 4);
  b.line({{30, 78}, {35, 84}, {32, 90}}, 1.8, ink, 0.7);
  b.line({{64, 76}, {60, 83}, {66, 89}}, 1.8, ink, 0.7);
  b.cut({{70, 30}, {86, 24}, {92, 38}, {78, 42}}, t.main, 2, 3);
}

void pancake(Brush& b, const Thing& t) {
  for (double y : {68.0, 58.0, 47.0}) b.round({50, y}, 42, 24, t.main, 2.2, 4);
  for (Point p : {Point{28, 42}, {48, 34}, {68, 44}, {44, 54}, {60, 57}}) b.spot(p, 6, 3.4, darker(t.main, 0.4), 0.7);
  for (Point p : {Point{36, 48}, {58, 42}, {40, 38}, {70, 52}, {54, 50}, {24, 50}})
    b.line({p, p + Point{4, 2}}, 3, t.second);
}

void sweet_potato(Brush& b, const Thing& t) {
  steam(b);
  b.turned(-0.35, middle, [&] {
    b.shape({{8, 56}, {22, 40}, {48, 34}, {74, 42}, {93, 56}, {74, 72}, {46, 76}, {20, 70}}, t.main, 2.3, 5);
    b.shape({{30, 50}, {50, 42}, {72, 50}, {64, 62}, {44, 64}}, t.second, 2, 3);
    b.shine({{40, 51}, {50, 48}, {60, 51}}, 2.4, 0.7);
    for (Point p : {Point{20, 56}, {80, 58}}) b.line({p, p + Point{6, 2}}, 1.8, ink, 0.6);
  });
}

// Candied, on a stick.
void haws(Brush& b, const Thing& t) {
  b.turned(0.6, middle, 0.85, [&] {
    for (int e : {1, -1})
      b.turned(e * 0.17, {50, 104}, [&] {
        b.cord({{50, -8}, {50, 104}}, 3, rgb(0xd9b87a));
        for (double y : {2.0, 20.0, 38.0, 56.0}) {
          b.round({50, y}, 12, 10.5, t.main, 2.2, 3);
          b.line({{44, y - 4}, {49, y - 6.5}}, 3, white, 0.85);
        }
      });
  });
}

}  // namespace

const std::vector<Shape> all_dishes{
    {"plate", plate, any_food({"hot", "sauce", "red sauce"})},
    {"bowl", bowl, any_food({"hot", "red sauce"})},
    {"soup", soup, special_words({in_soup}, {"hot"})},
    {"lidded jar", lidded_jar},
    {"steamer", steamer, {"pleats"}},
    {"mud chicken", mud_chicken},
    {"pancake", pancake},
    {"sweet potato", sweet_potato},
    {"haws", haws},
};

}  // namespace atelier::things
