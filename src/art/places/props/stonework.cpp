#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void stone_lion(Scene& s, Look look) {
  const double facing = look == "turned" ? -1 : 1;
  const Colour c = pale_stone;
  s.shadow({0, 0}, 26, 5);
  s.block(-17, -14, 34, 14, s.darker(c, 0.12));
  s.shape({{-facing * 14, -14},
           {-facing * 15, -28},
           {-facing * 5, -40},
           {facing * 3, -40},
           {facing * 12, -26},
           {facing * 13, -14}},
          c);
  s.round({facing * 5, -46}, 12, 11, c);
  for (int i = 0; i < 7; ++i)
    s.round({facing * 5 + std::cos(i * 0.62 + 2.1) * 11, std::sin(i * 0.62 + 2.1) * 10 - 47}, 3.6, 3.4,
            lighter(c, 0.12), 0.9);
  s.spot({facing * 9, -48}, 1.5, 1.5, s.mood.ink);
  s.rule({facing * 7, -40}, {facing * 15, -42}, 1.6, 0.8);
}

// A guardian of stone: helmet, armour, a staff.
void guardian(Scene& s) {
  const Colour c = granite;
  s.shadow({0, 0}, 26, 5);
  s.block(-18, -10, 36, 10, s.darker(c, 0.15));
  s.shape({{-15, -10}, {-13, -44}, {-19, -64}, {-9, -74}, {9, -74}, {19, -64}, {13, -44}, {15, -10}}, c, 1.3);
  s.round({0, -82}, 8.5, 10, lighter(c, 0.1));
  s.cut({{-10, -84}, {0, -102}, {10, -84}}, s.darker(c, 0.12));
  s.rule({-13, -44}, {13, -44}, 3, 0.5);
  s.rule({22, -4}, {22, -98}, 3, 0.8);
}

void stele(Scene& s) {
  s.shadow({0, 0}, 26, 5);
  s.block(-20, -9, 40, 9, granite);
  s.shape({{-13, -9}, {-14, -66}, {0, -75}, {14, -66}, {13, -9}}, pale_stone, 1.3);
  for (int column = -1; column <= 1; ++column)
    for (int row = 0; row < 5; ++row)
      s.add_line({column * 7.0 - 2, -20.0 - row * 9}, {column * 7.0 + 2, -22.0 - row * 9});
  s.bars(1.7, s.mood.ink, 0.5);
}

void incense_burner(Scene& s) {
  const Colour c = khaki;
  s.shadow({0, 0}, 26, 5);
  for (double x : {-13.0, 0.0, 13.0}) s.rule({x, -14}, {x * 1.15, 0}, 5, 0.9);
  s.shape({{-21, -34}, {-18, -16}, {0, -10}, {18, -16}, {21, -34}}, c, 1.4);
  s.round({0, -34}, 21, 5, s.darker(c, 0.4));
  for (double x : {-21.0, 21.0}) s.rule({x, -32}, {x * 1.1, -46}, 4, 0.85);
  for (int i = -1; i <= 1; ++i) s.add_line({i * 5.0, -35}, {i * 6.0, -52});
  s.pen(1.4, 0.9, brick);
  s.put(smoke, {0, -50}, 0.5, "white");
}

// Large enough to stand on; it lies on the ground.
void chess_board(Scene& s) {
  constexpr int lines = 12;
  const auto at = [](double across, double away) { return Point{(across - 0.5) * (300 - 130 * away), -away * 76}; };
  s.cut({at(0, 0), at(1, 0), at(1, 1), at(0, 1)}, rgb(0xc9bfa8), 1.6);
  for (int i = 0; i <= lines; ++i) {
    const double way = double(i) / lines;
    s.add_line(at(way, 0), at(way, 1));
    s.add_line(at(0, way), at(1, way));
  }
  s.pen(1.1, 0.5);
  const auto crossing = [&] { return double(1 + s.random() % (lines - 1)) / lines; };
  for (int i = 0; i < 34; ++i) {
    const double across = crossing();
    s.round(at(across, crossing()) - Point{0, 1.5}, 7.4, 3.8, i & 1 ? ivory : pitch, 1);
  }
}

void carved_rock(Scene& s) {
  stone(s, {0, 0}, 46, 84, mix(pale_stone, s.mood.near, 0.15));
  s.letters_down({0, -44}, 26, 58, brick);
}

void headless_statue(Scene& s) {
  const Colour c = limestone, dark = s.darker(c, 0.3);
  s.shadow({0, 0}, 74, 9, 0.4);
  s.block(-62, -22, 124, 22, dark, 1.5);
  s.smooth({{-54, -22}, {-60, -38}, {-34, -50}, {0, -46}, {34, -50}, {60, -38}, {54, -22}, {0, -18}});
  s.fade_edged({0, -50}, c, {0, -20}, dark, 1.5);
  s.smooth({{-24, -42},
            {-36, -62},
            {-36, -92},
            {-22, -108},
            {-9, -113},
            {9, -113},
            {22, -108},
            {36, -92},
            {36, -62},
            {24, -42}});
  s.fade_edged({-36, 0}, lighter(c, 0.25), {36, 0}, dark, 1.5);
  s.cut({{-9, -110}, {-8, -122}, {-2, -117}, {3, -125}, {9, -119}, {9, -110}}, lighter(c, 0.35), 1.4);
  for (int i = 0; i < 4; ++i)
    s.curve({{i * 2.0 - 26, i * 5.0 - 102}, {-4, i * 9.0 - 74}, {27, i * 7.0 - 66}}, 2, s.mood.ink, 0.45, 0.2);
  s.shape({{-19, -44}, {0, -54}, {19, -44}, {0, -37}}, lighter(c, 0.15));
  s.oval({76, -8}, 13, 12, 0.7);
  s.edged(lighter(c, 0.15), 1.4);
  s.rule({70, -8}, {76, -12}, 1.6, 0.8);
  s.rule({78, -2}, {84, -6}, 1.6, 0.8);
}

}  // namespace

const std::vector<Prop> stonework{
    {"stone lion", stone_lion, {"turned"}}, {"guardian", guardian},       {"stele", stele},
    {"incense burner", incense_burner},     {"chess board", chess_board}, {"carved rock", carved_rock, {}, true},
    {"headless statue", headless_statue},
};

}  // namespace atelier::places
