#include <algorithm>

#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

// A table with a cloth, incense and candles.
void altar(Scene& s, Look look) {
  s.shadow({0, 1}, 104, 9, 0.4);
  s.area(-80, -46, 160, 46);
  s.fade_edged({0, -46}, cloth(look), {0, 0}, s.darker(cloth(look), 0.25), 1.3);
  for (int i = -3; i <= 3; ++i) {
    s.oval({i * 22.0, -22}, 7, 9);
    s.bars(1.4, look.empty() ? bronze : gilt, 0.55);
  }
  top_board(s, {0, -50}, 90, 10, mix(s.wood, mahogany, 0.4));
  s.shape({{-16, -66}, {-13, -54}, {13, -54}, {16, -66}}, bronze);
  for (int i = -1; i <= 1; ++i) s.add_line({i * 4.0, -66}, {i * 5.0, -82});
  s.pen(1.5, 0.95, vermilion);
  for (double x : {-60.0, 60.0}) {
    s.block(x - 4, -60, 8, 6, bronze, 0.9);
    s.put(candle, {x, -60}, 1);
  }
  for (double x : {-34.0, 34.0}) {
    s.round({x, -57}, 10, 3.4, porcelain, 0.9);
    for (int i = -1; i <= 1; ++i) s.round({x + i * 5, i ? -61.0 : -65.0}, 4, 3.8, rgb(0xd88a4a), 0.8);
  }
  s.put(smoke, {0, -80}, 0.42, "white");
}

void bell(Scene& s) {
  s.shadow({0, 0}, 54, 6, 0.35);
  for (double x : {-44.0, 37.0}) s.block(x, -124, 7, 124, mix(s.wood, mahogany, 0.5));
  s.block(-52, -130, 104, 9, mix(s.wood, mahogany, 0.5), 1.3);
  s.smooth({{-29, -30}, {-23, -48}, {-21, -86}, {-10, -105}, {10, -105}, {21, -86}, {23, -48}, {29, -30}, {0, -25}});
  s.fade_edged({-26, 0}, rgb(0x98a088), {28, 0}, lead, 1.6);
  s.rule({0, -121}, {0, -105}, 6, 0.9);
  for (double y : {46.0, 66.0, 88.0}) s.add_line({-22, -y}, {22, -y});
  s.bars(1.6, s.mood.ink, 0.4);
}

void wooden_fish(Scene& s) {
  s.put(table, {0, 0}, 0.5);
  s.shape({{-17, -30}, {-18, -42}, {-4, -53}, {13, -49}, {19, -37}, {13, -29}}, rgb(0xb0553a), 1.4);
  s.rule({-18, -36}, {8, -37}, 3, 0.9);
  s.dash({20, -32}, {42, -48}, 3, oak);
}

void pillar(Scene& s, Look look) {
  const Colour c = look == "red"      ? mahogany
                   : look == "pale"   ? chalk
                   : look == "golden" ? rgb(0xa8502f)
                   : look.empty()     ? s.wood
                                      : s.darker(s.wall, 0.15);
  const double half = 14;
  s.shadow({0, 4}, half * 2.6, 8, 0.4);
  const double top = s.edges().top - 4;
  s.area(-half, top, half * 2, 4 - top);
  s.fade_edged({-half, 0}, lighter(c, 0.14), {half, 0}, s.darker(c, 0.35), 1.6);
  s.shape(
      {{-half * 1.5, 4}, {-half * 1.45, -8}, {-half * 1.1, -13}, {half * 1.1, -13}, {half * 1.45, -8}, {half * 1.5, 4}},
      limestone, 1.4);
}

// Where the dragon's body winds up the pillar.
Point coil(double way) {
  constexpr double turns = 2.6, low = 34, high = 250;
  return {std::sin(way * turns * 2 * pi) * 19, -low - way * (high - low)};
}

void dragon_body(Scene& s) {
  constexpr int steps = 16;
  const Press round = [](double way) { return 0.75 + 0.25 * std::sin(way * pi); };
  for (int part = 0; part < 3; ++part) {  // only what lies before the pillar is seen
    Points p;
    for (int i = 0; i <= steps; ++i) p.push_back(coil((part - 0.27 + 0.54 * i / steps) / 2.6));
    for (Point& at : p) at.y = std::min(at.y, -20.0);
    s.begin();
    for (int i = 1; i < steps; ++i) s.add_leaf(p[i] - Point{0, 8}, 5, 2.4, -pi / 2 - 0.5);
    s.edged(terracotta, 0.7);
    s.stroke(p, 17, s.mood.ink, 0.85, 0.05, round);
    s.stroke(p, 14, gilt, 1, 0.05, round);
    for (int i = 1; i < steps; ++i) s.add_line(p[i] + Point{-4, 3}, p[i] + Point{3, -5});  // scales
    s.bars(1.1, russet, 0.6);
  }
}

void dragon_mane(Scene& s) {
  constexpr int tufts = 9;
  for (int i = 0; i < tufts; ++i) {
    const double way = i * pi * 1.24 / (tufts - 1) - pi * 1.12;
    const Point out{std::cos(way), std::sin(way)};
    s.curve({out * 10.5, out * 20.5, out * 28 - Point{0, 3}}, 7, terracotta, 1, 0.1,
            [](double way) { return 1 - 0.85 * way; });
  }
}

// It looks at whoever comes in.
void dragon_head(Scene& s) {
  const Colour horn = russet;
  dragon_mane(s);
  for (double side : {-1.0, 1.0})
    s.curve({{side * 7, -11}, {side * 13, -24}, {side * 10, -35}}, 5, horn, 1, 0.1,
            [](double way) { return 1 - 0.6 * way; });
  s.shape({{-15, -7}, {0, -14}, {15, -7}, {11, 4}, {13, 14}, {0, 20}, {-13, 14}, {-11, 4}}, gilt, 1.4);
  s.round({0, 8}, 8, 5, lighter(gilt, 0.25), 1);
  for (double side : {-1.0, 1.0}) {
    s.cut({{side * 3, -1}, {side * 10, -5}, {side * 9, 0}}, candle_white, 0.9);
    s.spot({side * 7, -2}, 1.1, 1.3, s.mood.ink);
    s.curve({{side * 2, -3}, {side * 7, -8}, {side * 14, -9}}, 4.4, mahogany, 1, 0.1);  // its brow
    s.spot({side * 3, 7}, 1.2, 1, s.mood.ink);
    s.curve({{side * 8, 10}, {side * 22, 9}, {side * 27, 20}}, 2, horn, 1, 0.1);  // and whiskers
  }
  s.curve({{-9, 14}, {0, 17}, {9, 14}}, 2.2, s.mood.ink, 0.9, 0.1);
}

void dragon_pillar(Scene& s, Look look) {
  s.put(pillar, {0, 0}, 1.1, look);
  dragon_body(s);
  s.put(dragon_head, {0, -252}, 1);
}

}  // namespace

const std::vector<Prop> temple{
    {"altar", altar, cloths()},
    {"bell", bell},
    {"wooden fish", wooden_fish},
    {"pillar", pillar, {"red", "pale", "golden", "stone"}},
    {"dragon pillar", dragon_pillar, {"red", "pale", "golden", "stone"}},
};

}  // namespace atelier::places
