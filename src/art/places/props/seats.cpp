#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void chair(Scene& s, Look look) {
  const Colour c = mix(s.wood, mahogany, 0.35);
  const double facing = look == "turned" ? -1 : 1;
  s.shadow({0, 0}, 24, 5, 0.35);
  for (double x : {-15.0, 12.0}) s.block(x, -26, 3.6, 26, c, 0.9);
  top_board(s, {0, -26}, 17, 8, c, 4.2);
  s.block(-14, -68, 28, 36, mix(c, s.wall, 0.12), 1.1);
  s.block(-5, -66, 10, 32, c, 0.8);
  s.rule({-18, -70}, {18, -70}, 4, 0.85);
  s.rule({-17 * facing, -44}, {-17 * facing, -28}, 3, 0.8);
}

// The seat of whoever rules here, on steps, with a screen behind it.
void throne(Scene& s, Look look) {
  const Colour c = look == "golden" ? gilt : look == "pale" ? rgb(0xd9d9d4) : mix(s.wood, mahogany, 0.35);
  const Colour back = look == "golden" ? brick
                      : look == "pale" ? lake_blue
                      : look == "red"  ? rgb(0x6f2a24)
                                       : s.darker(s.wood, 0.3);
  for (int i = 0; i < 2; ++i)
    s.block(i * 22 - 104, -(i + 1) * 9, 208 - i * 44, 9,
            s.darker(look == "pale" ? rgb(0xdfe3e6) : limestone, i ? 0.02 : 0.12), 1.1);
  for (int i = -1; i <= 1; ++i) s.block(i * 44 - 21, -18 - (i ? 88 : 98), 42, i ? 88 : 98, back, 1.3);
  for (int i = -1; i <= 1; ++i) {
    s.oval({i * 44.0, -78}, 13, 17);
    s.bars(1.6, gilt, 0.6);
  }
  s.shape({{-27, -44}, {-25, -80}, {-12, -94}, {0, -100}, {12, -94}, {25, -80}, {27, -44}}, c, 1.5);
  s.shape({{-18, -46}, {-17, -74}, {0, -86}, {17, -74}, {18, -46}}, look == "golden" ? terracotta : s.darker(c, 0.25),
          1.1);
  s.block(-33, -48, 66, 12, lighter(c, 0.12));
  s.block(-29, -36, 58, 18, c);
  for (int side : {-1, 1}) {
    s.block(side * 33 - 4, -62, 8, 44, c, 1.1);
    s.round({side * 33.0, -64}, 5.6, 5, c, 1.1);
  }
}

// A seat with the skin of a tiger over it, or of a white one.
void fur_seat(Scene& s, Look look) {
  s.put(throne, {0, 0}, 0.95, look);
  const Colour c = look == "pale" ? ivory : rgb(0xd08e46), stripe = look == "pale" ? rgb(0x9a9a98) : dark_bark;
  s.shape({{-13, -86},
           {-17, -64},
           {-26, -45},
           {-23, -26},
           {-38, -10},
           {-33, -2},
           {-17, -11},
           {-7, -4},
           {7, -4},
           {17, -11},
           {33, -2},
           {38, -10},
           {23, -26},
           {26, -45},
           {17, -64},
           {13, -86}},
          c, 1.3);
  for (int i = 0; i < 6; ++i)
    for (int side : {-1, 1}) {
      const double y = i * 11 - 76, x = i < 2 ? 13 : i < 5 ? 22 : 17;
      s.curve({{side * x, y}, {side * x * 0.6, y + 3}, {side * x * 0.25, y + 1}}, 4.4, stripe, 0.9, 0.1,
              [](double t) { return 1 - 0.85 * t; });
    }
  s.round({0, -3}, 11, 8, c);
  for (int side : {-1, 1}) {
    s.round({side * 8.0, -10}, 3.4, 3, c, 1);
    s.spot({side * 4.0, -4}, 1.5, 1.4, stripe);
  }
}

void mat(Scene& s) {
  s.shadow({0, 3}, 23, 5, 0.3);
  s.round({0, 0}, 19, 6, straw, 1.1);
  s.oval({0, -0.6}, 11, 3.2);
  s.pen(0.9, 0.3);
}

// Three rows of six, or two for those who talk.
void mats(Scene& s, Look look) {
  if (look == "two") {
    for (double x : {-48.0, 48.0}) s.put(mat, {x, 0}, 1);
    return;
  }
  for (int row = 2; row >= 0; --row) {
    const double size = 1 - row * 0.17;
    for (int i = 0; i < 6; ++i) s.put(mat, {(i - 2.5) * 62 * size, -row * 24.0}, size);
  }
}

void rug(Scene& s, Look look) {
  const Colour c = look == "blue" ? dusk_blue : terracotta;
  const auto quad = [&](double in) {
    s.straight({{in - 170, -in * 0.3},
                {170 - in, -in * 0.3},
                {124 - in * 0.8, in * 0.3 - 58},
                {in * 0.8 - 124, in * 0.3 - 58}});
  };
  quad(0);
  s.edged(c);
  quad(12);
  s.edged(lighter(gilt, 0.2), 0.9);
  quad(18);
  s.edged(s.darker(c, 0.15), 0.9);
  for (int i = -3; i <= 3; ++i)
    s.cut({{i * 36.0 - 14, -29}, {i * 36.0, -39}, {i * 36.0 + 14, -29}, {i * 36.0, -19}},
          i & 1 ? sandstone : rgb(0x3f5a72), 0.8);
}

void screen(Scene& s, Look look) {
  s.shadow({0, 0}, 78, 7, 0.35);
  for (int i = 0; i < 4; ++i) {
    const double x = i * 34 - 68, a = i & 1 ? 0 : 6, b = i & 1 ? 6 : 0;
    s.cut({{x, -a}, {x + 34, -b}, {x + 34, -106 - b}, {x, -106 - a}}, s.darker(s.wood, 0.1), 1.4);
    s.cut({{x + 4, -14 - a}, {x + 30, -14 - b}, {x + 30, -101 - b}, {x + 4, -101 - a}},
          i & 1 ? s.darker(fine_paper, 0.08) : fine_paper, 0.9);
  }
  if (look == "crane") {
    s.put(crane, {-34, -52}, 1.15, 1);
    s.put(crane, {6, -44}, 1.15, -1);
    s.put(crane, {44, -64}, 0.9, -1);
    return;
  }
  s.curve({{-62, -34}, {-24, -58}, {16, -64}, {58, -88}}, 5, s.mood.ink, 0.8, 0.6,
          [](double t) { return 1 - 0.7 * t; });
  s.begin();
  for (int i = 0; i < 38; ++i) {
    const double t = s.any(0, 1);
    s.add_leaf({120 * t - 62, -34 - 54 * t - s.any(-11, 11)}, 3.4, 2.2, s.any(0, 3));
  }
  s.fill(look == "leafy" ? grass_green : rgb(0xc96a6c), 0.85);
}

}  // namespace

const std::vector<Prop> seats{
    {"chair", chair, {"turned"}},
    {"throne", throne, {"red", "pale", "golden"}},
    {"fur seat", fur_seat, {"red", "pale", "golden"}},
    {"mats", mats, {"two"}},
    {"rug", rug, {"blue"}},
    {"screen", screen, {"crane", "leafy"}},
};

}  // namespace atelier::places
