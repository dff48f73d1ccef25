#include <algorithm>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void sleeves(Brush& b, Colour c, bool wide) {
  for (int side : {-1, 1})
    b.placed({50, 0}, 1, [&] {
      cairo_scale(b.cr, side, 1);
      if (wide) b.shape({{14, 18}, {26, 26}, {38, 46}, {43, 70}, {30, 74}, {22, 66}, {16, 46}}, c);
      else b.shape({{14, 18}, {26, 25}, {37, 50}, {39, 64}, {28, 66}, {22, 52}, {15, 42}}, c);
      if (wide) b.line({{30, 72}, {37, 72}, {42, 67}}, 2.6, darker(c, 0.35));
    });
}

void collar(Brush& b, Colour c) {
  b.cord({{62, 14}, {53, 28}, {43, 42}}, 5, darker(c, 0.1));
  b.cord({{38, 14}, {50, 33}, {61, 50}}, 5.5, c);
}

void folds(Brush& b, Colour c, double from, double to) {
  const Colour f = brightness(c) < 0.3 ? lighter(c, 0.25) : darker(c, 0.38);
  for (double x : {38.0, 50.0, 62.0}) b.line({{x, from}, {x + (x - 50) * 0.3, to}}, 1.7, f, 0.65);
}

void patches(Brush& b, const Thing&) {
  for (auto [at, c, a] : {std::tuple{Point{38, 68}, rgb(0x6f8a5c), 0.15},
                          {Point{61, 76}, rgb(0xb5793f), -0.2},
                          {Point{38, 30}, rgb(0xc9a86a), -0.3},
                          {Point{22, 52}, rgb(0x8a5a4a), 0.4},
                          {Point{77, 48}, rgb(0x5a7a94), -0.2}})
    b.placed(at, 1, a, [&] {
      b.box({0, 0}, 14, 13, c, 0, 1.4, 0);
      for (double i : {-4.0, 0.0, 4.0}) {
        b.line({{i, -8}, {i, -5}}, 1.3, ink);
        b.line({{i, 5}, {i, 8}}, 1.3, ink);
      }
    });
}

void padded(Brush& b, const Thing& t) {
  for (double y : {30.0, 42.0, 66.0, 78.0})
    for (double x : {35.0, 65.0}) b.line({{x - 4, y + 4}, {x, y}, {x + 4, y + 4}}, 1.8, darker(t.main, 0.45), 0.7);
}

void brocade(Brush& b, const Thing&) {
  for (Point p : {Point{38, 72}, {62, 72}, {23, 54}, {77, 54}, {62, 30}}) {
    b.ring(p, 4.2, 1.6, gold, 0.2);
    b.dot(p, 1.8, gold);
  }
}

// The monk's cloth over one shoulder.
void kasaya(Brush& b, const Thing& t) {
  b.shape({{33, 16}, {42, 18}, {66, 44}, {72, 88}, {50, 91}, {30, 88}, {34, 56}, {31, 30}}, t.second);
  for (double x : {40.0, 52.0, 63.0}) b.line({{x, 48}, {x + 1, 86}}, 1.6, gold, 0.9);
  for (double y : {58.0, 74.0}) b.line({{34, y}, {68, y}}, 1.6, gold, 0.9);
  b.ring({61, 42}, 4, 2, gold);
}

void fur_trim(Brush& b) {
  fur(b, {{38, 16}, {48, 32}, {50, 56}, {50, 88}}, 12, linen);
  fur(b, {{62, 16}, {56, 26}, {52, 34}}, 12, linen);
  fur(b, {{27, 88}, {50, 91}, {73, 88}}, 9, linen);
  for (int side : {-1, 1}) fur(b, {{50 + side * 27.0, 66}, {50 + side * 38.0, 65}}, 9, linen);
}

void beads(Brush& b, const Thing&) {
  for (int i = 0; i < 13; ++i) {
    const double a = 0.25 + i * 0.22;
    b.round({50 - 15 * std::cos(a), 20 + 30 * std::sin(a)}, 3, 3, rgb(0x7a4a2e), 1.2, 1);
  }
}

void taiji(Brush& b, const Thing&) {
  b.round({50, 74}, 10, 10, white, 1.8, 0);
  b.flat({{50, 64}, {57, 67}, {60, 74}, {57, 81}, {50, 84}, {46.5, 79}, {50, 74}, {53.5, 69}}, ink);
  b.dot({50, 69}, 1.7, ink);
  b.dot({50, 79}, 1.7, white);
}

void ink_stain(Brush& b, const Thing&) {
  b.dot({73, 62}, 4.4, ink, 0.9);
  b.dot({80, 66}, 2.2, ink, 0.9);
  b.dot({68, 68}, 1.6, ink, 0.9);
}

constexpr Detail of_cloth[] = {{"padded", padded}, {"brocade", brocade}, {"patches", patches}};
constexpr Detail worn_over[] = {{"beads", beads}, {"taiji", taiji}, {"ink stain", ink_stain}};

void trousers(Brush& b, Colour c) {
  b.cut({{34, 66}, {49, 66}, {47, 94}, {31, 94}}, c);
  b.cut({{51, 66}, {66, 66}, {69, 94}, {53, 94}}, c);
}

void belt(Brush& b, const Thing& t) {
  b.shape({{32, 50}, {50, 53}, {68, 50}, {68, 58}, {50, 61}, {32, 58}}, t.second, 1.8, 2);
  if (t.has("sash")) b.shape({{54, 57}, {60, 57}, {64, 76}, {57, 78}}, t.second, 1.6, 2);
}

void badge(Brush& b, const std::string& mark) {
  b.round({50, 75}, 11, 11, linen, 1.6, 0);
  b.write(mark, {50, 75}, 17, ink);
}

void robe(Brush& b, const Thing& t) {
  const bool brief = t.has("short");
  const double hem = brief ? 74 : 92;
  if (brief) trousers(b, darker(t.main, 0.35));
  sleeves(b, t.main, t.has("wide"));
  const Points half{{64, 13}, {69, 24}, {67, 50}, {74, hem - 2}, {62, hem + 1}};
  Points outline{{50, 19}};
  outline.insert(outline.end(), half.begin(), half.end());
  outline.push_back({50, hem});
  for (auto p = half.rbegin(); p != half.rend(); ++p) outline.push_back({100 - p->x, p->y});
  b.shape(outline, t.main);
  folds(b, t.main, 62, hem - 4);
  paint_details(b, t, of_cloth);
  if (t.has("kasaya")) return kasaya(b, t);
  if (t.has("fur")) return fur_trim(b);
  collar(b, t.has("dark collar") ? darker(t.main, 0.5) : linen);
  belt(b, t);
  paint_details(b, t, worn_over);
  if (!t.mark.empty()) badge(b, t.mark);
}

// With the cloth that hides a face.
void night_clothes(Brush& b, const Thing& t) {
  robe(b, t);
  b.shape({{31, 5}, {50, 1}, {69, 5}, {72, 22}, {66, 35}, {50, 38}, {34, 35}, {28, 22}}, t.main);
  b.shape({{33, 15}, {50, 13}, {67, 15}, {66, 24}, {50, 26}, {34, 24}}, rgb(0xe8c39e), 1.5, 1);
  for (double x : {42.0, 58.0}) b.spot({x, 20}, 2.6, 3.2, ink);
}

void straw_cape(Brush& b, const Thing& t) {
  for (int row = 3; row >= 0; --row) {
    const double y = 26 + row * 16, half = 20 + row * 7.5;
    Points p{{50 - half * 0.7, y - 12}};
    p.push_back({50 + half * 0.7, y - 12});
    for (int i = 10; i >= 0; --i)
      p.push_back({50 - half + i * half / 5, y + 15 + (i & 1 ? 0 : 7) - std::abs(i - 5) * 0.8});
    b.cut(p, mix(t.main, darker(t.main), row & 1 ? 0.35 : 0), 1.8, 3);
    for (int i = 1; i < 10; ++i)
      b.line({{50 - half * 0.7 + i * half * 0.14, y - 8}, {50 - half + i * half / 5, y + 12}}, 1.1, darker(t.main, 0.5),
             0.6);
  }
  b.cut({{50, 2}, {82, 24}, {50, 30}, {18, 24}}, t.second, 2, 4);  // and its hat
  for (double x : {30.0, 40.0, 50.0, 60.0, 70.0}) b.line({{50, 4}, {x, 26}}, 1.1, darker(t.second, 0.5), 0.7);
}

std::vector<std::string_view> of_robes() {
  return special_words({of_cloth, worn_over}, {"short", "wide", "kasaya", "fur", "dark collar", "sash"});
}

}  // namespace

// Tufts along a line.
void fur(Brush& b, const Points& way, double width, Colour c) {
  for (int pass = 0; pass < 2; ++pass)
    for (std::size_t i = 0; i + 1 < way.size(); ++i) {
      const Point d = way[i + 1] - way[i];
      const int n = std::max(1, int(std::hypot(d.x, d.y) / 5));
      for (int k = 0; k <= n; ++k)
        b.dot(way[i] + d * (double(k) / n), width / 2 + (pass ? 0 : b.firm(1.6)) + (k & 1), pass ? c : ink);
    }
  for (std::size_t i = 0; i + 1 < way.size(); ++i) {
    const Point m = (way[i] + way[i + 1]) * 0.5;
    b.line({m + Point{-2, -2}, m + Point{1, 2}}, 1.2, darker(c, 0.35), 0.7);
  }
}

const std::vector<Shape> all_robes{
    {"robe", robe, of_robes()},
    {"night clothes", night_clothes, of_robes()},
    {"straw cape", straw_cape},
};

}  // namespace atelier::things
