#include <utility>

#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void scroll(Scene& s, Look look) {
  const double half = 25, high = 66;
  s.shadow({3, 6}, half * 1.3, high * 1.1, 0.18);
  s.block(-half - 4, -high, half * 2 + 8, high * 2, look == "crane" ? pewter : rgb(0xb9a67e), 0.9);
  s.field(-half, -high * 0.78, half * 2, high * 1.5, fine_paper);
  if (look == "written")
    writing(s, s.on_the_left() ? "松下无尘灯前有雪" : "炉中一炷门外千山", 4, {10.5, -36}, {21, 23}, 19, s.mood.ink);
  else if (look == "crane") {
    s.put(crane, {-5, 12}, 0.85, 1);
    s.put(crane, {6, -20}, 0.6, -1);
  } else {
    for (int i = 0; i < 3; ++i) {
      const double y = 20 + i * 9;
      s.smooth({{-half, y},
                {i * 8.0 - 14, y - 52 + i * 14},
                {2.0 + i * 4, y - 20 - i * 2},
                {14.0 - i * 3, y - 36 + i * 8},
                {half, y}});
      s.fade({0, y - 50}, {slate_blue, 0.65}, {0, y}, {fine_paper, 0.4});
    }
    s.field(12, 34, 6, 7, scarlet);
  }
  for (double y : {-high, high}) s.dash({-half - 8, y}, {half + 8, y}, 4.6, dark_bark);
}

void name_board(Scene& s, Look look) {
  s.block(-56, -16, 112, 32, look == "blue" ? rgb(0x274a5a) : pitch, 1.4);
  s.area(-52, -12.5, 104, 25);
  s.pen(1, 0.1);
  s.area(-52, -12.5, 104, 25);
  s.bars(1.4, gilt, 0.9);
  s.letters_across({0, 0}, 25, gilt);
}

void hanging_banner(Scene& s, Look look) {
  const Colour c = cloth(look);
  s.straight({{-13, -60}, {13, -60}, {13, 46}, {0, 60}, {-13, 46}});
  s.fade_edged({0, -60}, s.darker(c, 0.12), {0, 60}, c, 1.1, 0.65);
  s.straight({{-9, -55}, {9, -55}, {9, 43}, {0, 52}, {-9, 43}});
  s.pen(1.2, 0.75, gilt);
  s.rule({-17, -60}, {17, -60}, 3.4, 0.9);
}

void carved_fighter(Scene& s, Colour c) {
  const auto out = [](double way) { return Point{std::cos(way), std::sin(way)}; };
  const double sword = s.any(-0.9, 0.4), arm = s.any(-2.9, -2);
  const Point shoulder{0, -9}, hip{2, 6}, hand = shoulder + out(sword) * 17;
  s.oval({0, -20}, 4.6, 5.2);
  s.bars(2, c, 0.85);
  for (const auto& [from, to] : {std::pair{Point{0, -14}, hip},
                                 {hip, {-11, 24}},
                                 {hip, {15, 22}},
                                 {shoulder, hand},
                                 {shoulder, shoulder + out(arm) * 14},
                                 {hand, shoulder + out(sword - 0.3) * 44}})
    s.dash(from, to, 2.6, c, 0.85);
}

void carved_sign(Scene& s, Colour c) {
  Points p;
  while (p.size() < 6) p.push_back({s.any(-9, 9), s.any(-10, 10)});
  s.along(p);
  s.bars(1.9, c, 0.75);
}

// Cut into the rock: verses, people with swords, or signs that nobody can read.
void carved_lines(Scene& s, Look look) {
  const Colour c = mix(s.mood.ink, s.wall, 0.15);
  if (look == "fighting") {
    for (int i = 0; i < 5; ++i) s.put(carved_fighter, {i * 46.0 - 92, i & 1 ? 10.0 : -8.0}, 1, c);
    return;
  }
  if (look != "strange")
    return writing(s, "气沉如石心静如水石不言而重水不争而流重者守其根流者忘其形忘形守根息自明", 5, {75, -50}, {25, 25},
                   21, c);
  for (int column = 0; column < 9; ++column)
    for (int row = 0; row < 5; ++row) s.put(carved_sign, {column * 25.0 - 100, row * 25.0 - 50}, 1, c);
}

void broken_picture(Scene& s) {
  s.block(-84, -60, 168, 120, s.darker(s.wall, 0.35), 2);
  const Colour part[] = {rgb(0x8fa8a0), rgb(0xc98a6a), honey, rgb(0x6f8a92), rgb(0xb9a58a)};
  for (int row = 0; row < 4; ++row)
    for (int column = 0; column < 6; ++column) {
      if ((row * 7 + column * 5) % 9 == 0) continue;
      const double x = column * 27 - 80 + s.any(-1.6, 1.6), y = row * 28 - 55 + s.any(-1.6, 1.6);
      s.block(x, y, 25, 26, part[(row * 3 + column * 2) % 5], 1.1);
      s.curve({{x + 2, y + s.any(6, 20)}, {x + 12, y + s.any(4, 22)}, {x + 23, y + s.any(6, 20)}}, 3, s.mood.ink, 0.5);
    }
  for (int i = 0; i < 4; ++i)
    s.cut({{i * 30.0 - 50, 88}, {i * 30.0 - 30, 84.0 + i}, {i * 30.0 - 32, 96}, {i * 30.0 - 52, 97}}, part[i], 1.1);
}

void crossed_swords(Scene& s, Look look) {
  const auto sword = [&](double turn) {
    cairo_save(s.cr);
    cairo_translate(s.cr, 0, 0);
    cairo_rotate(s.cr, turn);
    if (look == "sabre") s.smooth({{-50, -3}, {-20, -5}, {14, -4}, {14, 4}, {-20, 7}});
    else s.straight({{-56, 0}, {-50, -3}, {14, -3.4}, {14, 3.4}, {-50, 3}});
    s.edged(look == "sabre" ? terracotta : blade, 1);
    s.block(14, -7, 4, 14, gilt, 0.9);
    s.block(18, -3, 19, 6, walnut, 0.9);
    cairo_restore(s.cr);
    const Point end{std::cos(turn) * 38, std::sin(turn) * 38};
    s.dash(end, {end.x + 2, end.y + 20}, 3.4, vermilion, 0.9);
  };
  if (look == "single") sword(0);
  else if (look == "sabre") sword(-0.25);
  else {
    sword(0.6);
    sword(pi - 0.6);
  }
}

void oars(Scene& s) {
  for (int side : {-1, 1}) {
    const Point a{-side * 46.0, 44}, b{side * 40.0, -40};
    s.dash(a, b, 4.4, ashwood);
    s.curve({b, {side * 52.0, -52}, {side * 62.0, -61}}, 13, ashwood, 1, 0.1);
  }
  for (int i = 0; i < 9; ++i) {
    const double x = i * 11 - 44;
    s.add_curve({x, -4}, {x + 4, 16}, {x - 6, 30}, {x + 2, 52});
    s.add_curve({-46, 4 + i * 5.4}, {-16, 14 + i * 5.4}, {16, 14 + i * 5.4}, {46, 4 + i * 5.4});
  }
  s.pen(1.1, 0.75, rgb(0x6f6450));
}

}  // namespace

void writing(Scene& s, const std::string& text, int rows, Point first, Point step, double size, Colour c) {
  constexpr std::size_t bytes = 3;  // of a Chinese character
  for (int i = 0; std::size_t(i) * bytes < text.size(); ++i) {
    s.letters = text.substr(std::size_t(i) * bytes, bytes);
    s.letters_across(first + Point{-step.x * (i / rows), step.y * (i % rows)}, size, c);
  }
}

// A crane, painted on silk or paper.
void crane(Scene& s, double f) {
  const auto at = [&](double x, double y) { return Point{f * x, y}; };
  s.add_line(at(-1, 5), at(-2, 24));
  s.add_line(at(2, 5), at(3, 24));
  s.bars(1.2, s.mood.ink, 0.8);
  s.shape({at(-15, 4), at(-6, -5), at(6, -5), at(10, 1), at(3, 7), at(-6, 7)}, snow_white, 0.9);
  s.flat({at(-19, 8), at(-11, -1), at(-4, 3), at(-9, 8)}, soot);
  s.along({at(8, -2), at(13, -9), at(8, -17), at(11, -24), at(15, -25)});
  s.bars(3.6, s.mood.ink, 0.75);
  s.along({at(8, -2), at(13, -9), at(8, -17), at(11, -24), at(14, -25)});
  s.bars(2.2, snow_white);
  s.add_line(at(14, -25), at(23, -23));
  s.bars(1.5, s.mood.ink, 0.85);
  s.spot({at(13, 0).x, -27}, 2.4, 1.4, vermilion);
}

const std::vector<Prop> wall_pictures{
    {"scroll", scroll, {"written", "crane"}},
    {"name board", name_board, {"blue"}, true},
    {"hanging banner", hanging_banner, cloths()},
    {"carved lines", carved_lines, {"fighting", "strange"}},
    {"broken picture", broken_picture},
    {"crossed swords", crossed_swords, {"single", "sabre"}},
    {"oars", oars},
};

}  // namespace atelier::places
