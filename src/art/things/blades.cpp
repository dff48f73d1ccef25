#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

struct Blade {
  std::string_view word;
  Points outline;  // from the guard up the back, down the edge
  double guard;
};

const Blade blades[] = {
    {"goose", {{45, 66}, {44, 30}, {45, 8}, {49, -6}, {57, 8}, {58, 30}, {55, 66}}, 66},
    {"oxtail", {{45, 66}, {44, 34}, {40, 10}, {43, -5}, {55, 0}, {63, 14}, {61, 32}, {55, 50}, {54, 66}}, 66},
    {"broad", {{42, 66}, {40, 30}, {39, 2}, {51, -7}, {63, 10}, {63, 40}, {60, 66}}, 66},
    {"cleaver", {{43, 66}, {41, 30}, {38, 2}, {46, 5}, {52, -7}, {64, 2}, {65, 30}, {58, 66}}, 66},
    {"moon", {{45, 66}, {35, 46}, {33, 24}, {41, 5}, {51, -4}, {63, -6}, {55, 6}, {52, 20}, {53, 40}, {57, 66}}, 66},
    {"thin", {{46, 66}, {44, 30}, {47, 2}, {54, -8}, {55, 10}, {56, 34}, {54, 66}}, 66},
    {"knife", {{45, 66}, {44, 40}, {46, 24}, {58, 34}, {59, 50}, {57, 66}}, 66},
    {"long", {{45, 50}, {43, 22}, {41, 2}, {50, -9}, {60, 4}, {60, 26}, {56, 50}}, 50},
    {"tooth",
     {{43, 66},
      {41, 30},
      {40, 2},
      {50, -7},
      {62, 2},
      {56, 9},
      {64, 16},
      {57, 23},
      {65, 30},
      {57, 37},
      {64, 44},
      {57, 51},
      {61, 58},
      {57, 66}},
     66},
    {"slaying", {{40, 66}, {37, 36}, {31, 26}, {38, 24}, {37, 4}, {45, 7}, {54, -9}, {68, 8}, {68, 34}, {61, 66}}, 66},
};

const Blade& blade_of(const Thing& t) {
  for (const Blade& blade : blades)
    if (t.has(blade.word)) return blade;
  return blades[0];
}

void gilt_back(Brush& b, const Thing& t) {
  const Points& outline = blade_of(t).outline;
  const Points back(outline.begin(), outline.begin() + 4);
  b.line(back, 5, gold);
  b.line(back, 1.5, lighter(gold));
}

void rings(Brush& b, const Thing&) {
  for (int i = 0; i < 4; ++i) b.ring({38, 12 + i * 13.0}, 5.5, 2.2, gold);
}

void sutra(Brush& b, const Thing&) {
  for (double y = 10; y < 60; y += 8)
    for (double x : {47.0, 53.0}) b.line({{x - 1.6, y}, {x + 1.6, y}, {x, y + 3.4}}, 1.3, rgb(0x8a3a24), 0.9);
}

void dragon(Brush& b, const Thing& t) {
  b.line({{47, 60}, {54, 52}, {47, 42}, {55, 32}, {48, 22}, {54, 12}}, 3.4, t.second, 1);
  b.dot({55, 9}, 3.4, t.second);
  b.dot({56, 8}, 1.2, gold);
}

void white_line(Brush& b, const Thing&) { b.line({{48, 60}, {47, 30}, {48, 6}}, 3, white, 0.95); }

void nicks(Brush& b, const Thing&) {
  for (Point p : {Point{64, 16}, {65, 32}, {63, 50}}) b.hole({p + Point{0, -5}, p + Point{-7, 0}, p + Point{0, 4}});
}

void notch(Brush& b, const Thing& t) { b.line({{50, 54}, {54, 40}, {50, 26}, {55, 12}}, 2, lighter(t.main, 0.4), 0.8); }

constexpr Detail worked_in[] = {
    {"back", gilt_back},  {"rings", rings}, {"sutra", sutra}, {"dragon", dragon},
    {"line", white_line}, {"nicks", nicks}, {"notch", notch},
};

void pommel(Brush& b, const Thing& t) {
  if (t.has("skull")) {
    b.round({50, 98}, 8, 8, rgb(0xe6dcc4));
    for (double x : {47.0, 53.0}) b.dot({x, 97}, 2.2, ink);
    b.line({{47, 103}, {53, 103}}, 1.4, ink);
  } else if (t.has("ring")) b.ring({50, 100}, 6, 2.8, brass);
  else b.round({50, 96}, 5.5, 4, t.has("plain") ? darker(t.second) : brass);
}

void guard(Brush& b, const Thing& t, double y) {
  if (t.has("plain")) b.box({50, y}, 15, 4, rgb(0x5d5248), 1);
  else b.round({50, y}, 12, 4, brass);
  if (t.has("gems"))
    for (auto [x, c] : {std::pair{43.0, rgb(0x3f9a86)}, {50.0, rgb(0xd0453a)}, {57.0, rgb(0x3f6da6)}})
      b.round({x, y}, 3, 3, c, 1.2, 1);
}

void blade(Brush& b, const Thing& t) {
  const auto& [word, outline, foot] = blade_of(t);
  const bool long_haft = foot < 60;
  b.turned(across, middle, [&] {
    if (t.has("cloth")) b.shape({{50, 98}, {60, 104}, {57, 114}, {52, 108}, {47, 116}, {46, 104}}, cinnabar, 1.6, 2);
    grip(b, foot, long_haft ? 106 : 94, t.second, long_haft ? 6.5 : 7.5);
    if (!long_haft) pommel(b, t);
    b.cut(outline, t.main, 2, 4);
    paint_details(b, t, worked_in);
    if (!t.mark.empty()) b.write_down(t.mark, {50.5, 34}, 12, 36, darker(t.main, 0.75));
    guard(b, t, foot + 1);
  });
}

// Short, with a hook to its back.
void skinning_knife(Brush& b, const Thing& t) {
  b.turned(across, middle, [&] {
    b.box({50, 78}, 15, 42, t.second, 6, 2.2, 4);
    for (double y : {68.0, 80.0, 92.0}) b.round({50, y}, 2.4, 2.4, brass, 1.3, 0);
    b.cut({{43, 58}, {42, 34}, {34, 25}, {44, 22}, {48, 6}, {60, 18}, {63, 38}, {58, 58}}, t.main, 2.3, 4);
  });
}

std::vector<std::string_view> of_blades() {
  std::vector<std::string_view> words = special_words({worked_in}, {"cloth", "skull", "ring", "plain", "gems"});
  for (const Blade& blade : blades) words.push_back(blade.word);
  return words;
}

}  // namespace

const std::vector<Shape> all_blades{
    {"blade", blade, of_blades()},
    {"skinning knife", skinning_knife},
};

}  // namespace atelier::things
