#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void banner(Scene& s, Look look) {
  s.rule({0, 0}, {0, -124}, 2.8, 0.9);
  s.rule({-3, -116}, {25, -116}, 2, 0.85);
  const Colour c = cloth(look);
  s.shape({{3, -115}, {23, -115}, {25, -84}, {22, -50}, {12, -56}, {3, -49}, {5, -84}}, c, 1.1);
  s.add_line({8, -113}, {8, -56});
  s.bars(1.4, lighter(c, 0.5), 0.6);
  s.cut({{-3, -124}, {0, -137}, {3, -124}}, rgb(0xb9b6ae), 0.9);
}

void weapon_rack(Scene& s) {
  s.shadow({0, 0}, 46);
  const Colour wood = mahogany;
  for (int i = 0; i < 6; ++i) {
    const double x = i * 12 - 30, top = -(i & 1 ? 82 : 92);
    s.rule({x, -6}, {x, top}, 2.2, 0.8);
    if (i % 3 == 0) s.straight({{x - 3, top}, {x, top - 15}, {x + 3, top}});
    else if (i % 3 == 1) s.smooth({{x - 1, top + 2}, {x + 8, top - 4}, {x + 7, top - 17}, {x - 1, top - 14}});
    else
      s.straight({{x - 7, top},
                  {x - 7, top - 9},
                  {x - 2, top - 6},
                  {x, top - 16},
                  {x + 2, top - 6},
                  {x + 7, top - 9},
                  {x + 7, top}});
    s.edged(frost, 1);
    s.spot({x, top + 4}, 2.6, 4, brick);
  }
  for (double y : {20.0, 54.0}) s.block(-42, -y, 84, 5, wood, 1.1);
  for (double x : {-42.0, 38.0}) s.block(x, -62, 5, 62, wood, 1.1);
}

void drum(Scene& s) {
  s.shadow({0, 0}, 36);
  for (double x : {-26.0, 26.0}) s.rule({x, 0}, {x * 0.8, -62}, 4, 0.9);
  s.rule({-26, -14}, {26, -14}, 3.4, 0.9);
  s.round({0, -46}, 30, 30, brick, 1.6);
  s.round({0, -46}, 24, 24, linen);
  s.begin();
  for (int i = 0; i < 18; ++i) s.add_oval({std::cos(i * pi / 9) * 27, std::sin(i * pi / 9) * 27 - 46}, 1.3, 1.3);
  s.fill(brass_yellow);
}

void practice_posts(Scene& s) {
  for (int i = 0; i < 7; ++i) {
    const double x = i * 17 - 51, y = -i % 3 * 7, high = 26 + i * 7 % 15;
    s.shadow({x, y}, 9, 3);
    s.block(x - 4, y - high, 8, high, hemp, 1.1);
    s.round({x, y - high}, 4, 1.8, honey, 1);
  }
}

// A post with arms and a leg, to practise on.
void dummies(Scene& s) {
  const Colour c = hay;
  const auto arm = [&](Point a, Point b, double width) {
    for (int pass = 0; pass < 2; ++pass) {
      s.add_line(a, b);
      s.bars(pass ? width : width + 2.4, pass ? lighter(c, 0.1) : s.mood.ink, pass ? 1 : 0.8);
    }
  };
  s.shadow({0, 0}, 26, 5, 0.4);
  arm({0, -66}, {-33, -74}, 5.4);
  arm({0, -66}, {33, -74}, 5.4);
  s.area(-10, -92, 20, 92);
  s.fade_edged({-10, 0}, lighter(c, 0.25), {10, 0}, s.darker(c, 0.3), 1.5);
  s.round({0, -92}, 10, 3.4, lighter(c, 0.4));
  arm({3, -50}, {27, -47}, 5.4);
  arm({2, -28}, {15, -21}, 5.4);
  arm({15, -21}, {17, -5}, 5.4);
  for (double y : {84.0, 12.0}) s.block(-10.6, -y, 21.2, 4, brick, 0.8);
}

void spears(Scene& s) {
  for (int i = 0; i < 4; ++i) {
    const double x = i * 19 - 28, y = (i & 1) * 5;
    s.rule({x, y}, {x, y - 158}, 3, 0.9);
    s.cut({{x - 4, y - 158}, {x, y - 180}, {x + 4, y - 158}}, blade, 1.1);
    s.flat({{x - 5, y - 157}, {x + 5, y - 157}, {x + 6, y - 141}, {x - 6, y - 141}}, vermilion);
  }
}

void staves(Scene& s) {
  s.shadow({0, 0}, 50);
  for (int i = 0; i < 8; ++i)
    s.dash({i * 11.0 - 38, -4}, {i * 11 - 38 + s.any(-2, 2), -104.0 - i % 3 * 6}, 4.4, i & 1 ? wicker : rgb(0x9fa868));
  for (double y : {24.0, 66.0}) s.block(-48, -y, 96, 5, s.wood, 1.1);
  for (double x : {-50.0, 45.0}) s.block(x, -74, 5, 74, s.wood, 1.1);
}

void siege_engine(Scene& s, Look look) {
  s.shadow({0, 0}, 54, 7);
  for (int side : {-1, 1}) {
    s.rule({side * 40.0, -6}, {side * 8.0, -62}, 5, 0.9);
    s.oval({side * 32.0, -9}, 10, 10);
    s.bars(3, s.mood.ink, 0.9);
  }
  s.rule({-42, -14}, {42, -14}, 5, 0.9);
  s.rule({-56, -34}, {46, -96}, 5, 0.9);
  if (look == "burning") s.put(fire, {6, -20}, 0.8);
}

}  // namespace

const std::vector<Prop> practice{
    {"banner", banner, cloths()},
    {"weapon rack", weapon_rack},
    {"drum", drum},
    {"practice posts", practice_posts},
    {"dummies", dummies},
    {"spears", spears},
    {"staves", staves},
    {"siege engine", siege_engine, {"burning"}},
};

}  // namespace atelier::places
