#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void feast_table(Scene& s, Look look) {
  const Colour c = look == "crimson" ? red_silk : mix(s.wood, ashwood, 0.4);
  s.shadow({0, 1}, 130, 10, 0.4);
  if (look == "crimson") {
    s.block(-112, -40, 224, 38, c);
    for (int i = -9; i <= 9; ++i) s.add_line({i * 12.0, -38}, {i * 12.0, -4});
    s.pen(1.1, 0.2);
  } else legs(s, {0, 0}, 108, 42, c);
  top_board(s, {0, -44}, 118, 17, c);
  for (int i = -4; i <= 4; ++i) {
    const double x = i * 23, y = -50 - (i & 1) * 6;
    s.round({x, y}, 9, 3.6, porcelain, 1);
    s.round({x, y - 2.4}, 6, 3.4, i % 3 ? rgb(0xb8703a) : grass_green, 0.8);
  }
  s.put(jar, {58, -54}, 0.55, slate_blue, true);
}

void desk(Scene& s, Look look) {
  const Colour c = mix(s.wood, mahogany, 0.35);
  s.shadow({0, 1}, 84, 9, 0.4);
  for (double x : {-64.0, 32.0}) s.block(x, -44, 32, 40, c);
  for (double x : {-64.0, 32.0})
    for (int row = 0; row < 2; ++row) s.spot({x + 16, -14.0 - row * 19}, 2, 2, gilt);
  top_board(s, {0, -46}, 72, 14, c);
  for (int i = 0; i < 3; ++i) s.block(i - 56, -52 - i * 5, 26, 5, i & 1 ? indigo : linen, 0.8);
  s.cut({{-18, -48}, {22, -48}, {17, -58}, {-13, -58}}, fine_paper, 0.9);
  if (look == "writing") {
    s.block(44, -64, 9, 13, slate_blue, 1);
    for (int i = 0; i < 3; ++i) s.rule({46 + i * 2.6, -62}, {41.0 + i * 7, -80}, 1.7, 0.85);
  } else s.put(candle, {48, -52}, 0.9);
}

void sand_tray(Scene& s) {
  s.put(table, {0, 0}, 0.8);
  s.block(-34, -47, 68, 8, sandstone, 1.1);
}

void mirror(Scene& s) {
  s.put(table, {0, 0}, 0.52);
  s.round({0, -54}, 16, 18, gilt, 1.3);
  s.oval({0, -54}, 12.5, 14.5);
  s.fade_edged({-12, 0}, snow_white, {12, 0}, mist_grey, 1);
  s.rule({0, -36}, {0, -28}, 4, 0.9);
}

void scales(Scene& s) {
  s.rule({0, 0}, {0, -44}, 2.6, 0.9);
  s.rule({-26, -40}, {26, -43}, 2.6, 0.9);
  for (double x : {-26.0, 26.0}) {
    s.add_line({x, -41}, {x - 9, -17});
    s.add_line({x, -41}, {x + 9, -17});
    s.pen(1.1, 0.8);
    s.round({x, -17}, 10, 3, gilt, 1);
  }
}

// On a table, like the next one.
void open_book(Scene& s) {
  s.cut({{-26, 0}, {26, 0}, {21, -11}, {-21, -11}}, indigo, 1);
  for (double facing : {-1.0, 1.0})
    s.shape({{0, -2}, {facing * 23, -3}, {facing * 19, -12}, {facing * 9, -13}, {0, -10}}, fine_paper, 0.9);
  for (int i = 1; i < 5; ++i)
    for (double facing : {-1.0, 1.0}) s.rule({facing * i * 4.4, -4}, {facing * i * 3.8, -10.5}, 1.1, 0.6);
}

void knife(Scene& s) {
  s.shadow({2, 1}, 26, 3);
  s.shape({{-4, -3}, {14, -6}, {30, -12}, {22, -3}, {10, 1}, {-4, 1}}, blade, 1);
  s.block(-18, -4, 15, 5, mahogany, 1);
  s.block(-5, -5.5, 3, 8, gilt, 0.8);
}

}  // namespace

// On the floor.
void table(Scene& s, Look look) {
  const Colour c = look == "crimson" ? red_silk : mix(s.wood, ashwood, 0.4);
  s.shadow({0, 1}, 76, 9, 0.4);
  legs(s, {0, 0}, 58, 42, c);
  top_board(s, {0, -44}, 66, 13, c);
  if (look == "tea" || look == "wine") {
    for (double x : {-34.0, 34.0}) s.round({x, -52}, 5.4, 3.4, porcelain, 0.9);
    if (look == "tea") {
      s.round({0, -56}, 9, 7.4, mahogany, 1.1);
      s.rule({8, -57}, {16, -62}, 2.6, 0.8);
    } else s.put(jar, {0, -49}, 0.6, chestnut, true);
  }
  if (look != "tea" && look != "wine") return;
  for (double x : {-92.0, 92.0}) {  // benches
    s.shadow({x, 3}, 24, 5);
    legs(s, {x, 2}, 15, 22, c, 4.2);
    top_board(s, {x, -21}, 19, 7, c, 4.2);
  }
}

const std::vector<Prop> tables{
    {"table", table, {"tea", "wine", "crimson"}},
    {"feast table", feast_table, {"crimson"}},
    {"desk", desk, {"writing"}},
    {"sand tray", sand_tray},
    {"mirror", mirror},
    {"scales", scales},
    {"open book", open_book},
    {"knife", knife},
};

}  // namespace atelier::places
