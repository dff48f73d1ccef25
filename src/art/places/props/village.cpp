#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void stall(Scene& s, Look look) {
  s.shadow({0, 0}, 50);
  for (double x : {-38.0, 38.0}) s.rule({x, 0}, {x, -56}, 2.6, 0.8);
  s.block(-40, -22, 80, 5, ashwood, 1);
  s.field(-37, -17, 74, 17, oak, 0.9);
  for (int i = 0; i < 6; ++i)
    s.round({i * 12.0 - 30, -26}, 5.4, 4, i % 3 == 0 ? parchment : i % 3 == 1 ? rgb(0xc07a4a) : rgb(0x8a9a60), 0.9);
  const Colour c = cloth(look);
  s.cut({{-48, -50}, {-38, -70}, {38, -70}, {48, -50}}, c);
  for (int i = -3; i <= 3; i += 2)
    s.facet({{(i - 0.5) * 12, -50}, {(i - 0.5) * 10, -70}, {(i + 0.5) * 10, -70}, {(i + 0.5) * 12, -50}},
            mix(c, rgb(0xfff6e0), 0.55));
}

void tavern_flag(Scene& s, Look look) {
  s.rule({0, 0}, {2, -104}, 3, 0.9);
  s.rule({1, -98}, {32, -100}, 2, 0.9);
  hang_cloth(s, {8, -98}, 20, 40, cloth(look.empty() ? "blue" : look));
  if (s.letters.empty()) s.spot({18, -79}, 7, 7, candle_white);
  else s.letters_down({18, -79}, 15, 30, candle_white);
}

void cart(Scene& s, Look look) {
  const double tilt = look == "tilted" ? 0.22 : 0;
  s.shadow({0, 0}, 46);
  cairo_save(s.cr);
  cairo_translate(s.cr, 0, -15);
  cairo_rotate(s.cr, tilt);
  s.block(-34, -16, 62, 12, ashwood, 1.3);
  s.rule({26, -8}, {62, 2}, 3, 0.85);
  for (int i = 0; i < 3; ++i) s.round({i * 17.0 - 20, -22}, 10, 8, rushes, 1);
  cairo_restore(s.cr);
  s.oval({-6, -13}, 14, 14);
  s.bars(2.8, s.mood.ink, 0.9);
  for (int i = 0; i < 6; ++i) s.add_line({-6, -13}, {std::cos(i * pi / 3) * 13 - 6, std::sin(i * pi / 3) * 13 - 13});
  s.bars(1.4, s.mood.ink, 0.8);
}

void logs(Scene& s) {
  s.shadow({0, 0}, 44);
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 4 - row; ++i) {
      s.round({i * 15 + row * 7.5 - 24, -7 - row * 12.5}, 7.4, 7, straw, 1.6);
      s.oval({i * 15 + row * 7.5 - 24, -7 - row * 12.5}, 3, 3);
      s.pen(0.9, 0.4);
    }
}

void stump(Scene& s) {
  s.shadow({0, 0}, 26, 5);
  s.shape({{-19, 1}, {-14, -10}, {-13, -20}, {13, -20}, {14, -10}, {20, 1}}, oak, 1.3);
  for (double r : {13.5, 8.0, 3.0}) s.round({0, -20}, r, r * 0.34, honey, 1);
}

void axe(Scene& s) {
  s.dash({0, 0}, {26, -27}, 4, oak);
  s.shape({{-6, 3}, {-4, -8}, {4, -9}, {9, -3}, {2, 4}}, mist_grey, 1.1);
}

void broom(Scene& s) {
  s.dash({0, -14}, {20, -92}, 3, ashwood);
  for (int i = -5; i <= 5; ++i) s.add_line({1, -18}, {i * 2.6 - 3, 6});
  s.bars(1.7, hay, 0.95);
}

void baskets(Scene& s, Look look) {
  for (int i = 0; i < 3; ++i) {
    const double x = i * 30 - 30, y = (i & 1) * 6;
    s.shadow({x, y}, 16, 4);
    s.shape({{x - 13, y - 20}, {x - 11, y - 2}, {x, y + 1}, {x + 11, y - 2}, {x + 13, y - 20}}, wicker);
    for (int ring = 1; ring < 4; ++ring) s.add_line({x - 12, y - ring * 5}, {x + 12, y - ring * 5});
    s.pen(1, 0.35);
    s.round({x, y - 20}, 13, 3.6, chestnut, 1.1);
    if (look == "snake")
      s.curve({{x - 4, y - 20}, {x + 5, y - 28}, {x - 3, y - 35}, {x + 5, y - 41}}, 4, moss_green, 1, 0.1,
              [](double t) { return 1 - 0.4 * t; });
  }
}

void cage(Scene& s) {
  s.add_line({0, -42}, {0, -22});
  for (double x = -15; x <= 15; x += 5) s.add_curve({0, -23}, {x, -20}, {x, -14}, {x, 12});
  s.add_line({-15, 12}, {15, 12});
  s.add_line({-13, -2}, {13, -2});
  s.bars(1.4, umber, 0.95);
  s.spot({0, -7}, 4.6, 4, rgb(0xc8902c));
}

void mushrooms(Scene& s) {
  for (int i = 0; i < 5; ++i) {
    const double x = i * 13 - 26, y = s.any(-5, 5), q = s.any(0.7, 1.2);
    s.block(x - 2 * q, y - 8 * q, 4 * q, 8 * q, parchment, 0.9);
    s.shape({{x - 7 * q, y - 7 * q},
             {x - 5 * q, y - 13 * q},
             {x, y - 15 * q},
             {x + 5 * q, y - 13 * q},
             {x + 7 * q, y - 7 * q}},
            i & 1 ? terracotta : hay, 1);
  }
}

void furrows(Scene& s) {
  for (int row = 0; row < 7; ++row) {
    const double y = -row * 10 * (1 - row * 0.05), half = 130 - row * 9;
    s.dash({-half, y}, {half, y - 3}, 6 - row * 0.5, ashwood, 0.7);
    for (int plant = -8; plant <= 8; ++plant)
      s.add_line({plant * half / 8.6, y - 2}, {plant * half / 8.6 + 2, y - 8 + row * 0.6});
    s.pen(1.5, 0.75, s.season.leaf);
  }
}

void herb_beds(Scene& s) {
  for (int row = 0; row < 3; ++row) {
    const double y = -row * 18, half = 96 - row * 16;
    s.cut({{-half, y}, {half, y}, {half * 0.92, y - 10}, {-half * 0.92, y - 10}}, hemp, 0.9);
    s.begin();
    for (int i = 0; i < 15; ++i)
      for (int leaf = -1; leaf <= 1; ++leaf)
        s.add_leaf({(i - 7) * half / 7.6 + leaf * 3, y - 11}, 6, 2, leaf * 0.6 - pi / 2);
    s.fill(row & 1 ? grass_green : moss_green, 0.95);
  }
}

void low_table(Scene& s, Look look) {
  s.shadow({0, 0}, 34);
  const Colour c = look == "stone" ? limestone : oak;
  s.block(-5, -20, 10, 20, s.darker(c, 0.2), 1.1);
  s.round({0, -22}, 29, 6, c);
  for (double x : {-38.0, 38.0}) {
    s.block(x - 8, -12, 16, 13, c, 1.1);
    s.round({x, -12}, 8, 2.6, lighter(c, 0.2), 1);
  }
  s.round({-3, -28}, 6, 5, mahogany, 1);
  for (double x : {-16.0, 13.0}) s.round({x, -24}, 3, 2, porcelain, 0.8);
}

void zither(Scene& s) {
  s.wash({0, 8}, 62, 6, s.mood.ink, 0.35);
  s.cut({{-56, 0}, {54, -4}, {58, 5}, {-58, 11}}, walnut, 1.3);
  for (int i = 0; i < 4; ++i) s.add_line({-52, 2 + i * 2.2}, {52, i * 1.7 - 2});
  s.pen(0.8, 0.8, candle_white);
}

void flute(Scene& s) {
  s.dash({-30, 3}, {30, -5}, 4.4, rgb(0x7fa06a));
  for (int i = -2; i <= 3; ++i) s.spot({i * 6.0, -i * 0.8 - 1}, 0.9, 0.9, s.mood.ink);
}

}  // namespace

const std::vector<Prop> village{
    {"stall", stall, cloths()},
    {"tavern flag", tavern_flag, cloths(), true},
    {"cart", cart, {"tilted"}},
    {"logs", logs},
    {"stump", stump},
    {"axe", axe},
    {"broom", broom},
    {"baskets", baskets, {"snake"}},
    {"cage", cage},
    {"mushrooms", mushrooms},
    {"furrows", furrows},
    {"herb beds", herb_beds},
    {"low table", low_table, {"stone"}},
    {"zither", zither},
    {"flute", flute},
};

}  // namespace atelier::places
