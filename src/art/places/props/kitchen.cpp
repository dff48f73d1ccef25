#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void stove(Scene& s, Look look) {
  s.shadow({0, 0}, 118, 8, 0.4);
  const int pots = look == "small" ? 2 : 3;
  const double half = pots * 36;
  s.block(-half, -50, half * 2, 50, look == "small" ? wicker : rgb(0xb9ab95), 1.5);
  s.cut({{-half, -50}, {half, -50}, {half - 9, -62}, {9 - half, -62}}, plaster_grey);
  for (int i = 0; i < pots; ++i) {
    const double x = (i - (pots - 1) / 2.0) * 72;
    s.shape({{x - 13, 0}, {x - 13, -18}, {x, -28}, {x + 13, -18}, {x + 13, 0}}, embers, 1.4);
    s.glow({x, -12}, 120, candlelight);
    s.wash({x, -5}, 11, 12, flame_yellow, 0.9);
    s.shape({{x - 25, -72}, {x - 20, -57}, {x + 20, -57}, {x + 25, -72}}, soot, 1.3);
    s.round({x, -73}, 26, 6, i & 1 ? straw : ashwood, 1.3);
    s.put(smoke, {x, -80}, 0.62, "white");
  }
}

// A small one of bronze with three legs, where elixirs ripen.
void furnace(Scene& s) {
  s.shadow({0, 0}, 44, 7, 0.4);
  for (double x : {-24.0, 0.0, 24.0}) s.rule({x, -20}, {x * 1.1, 0}, 7, 0.9);
  s.smooth({{-34, -44}, {-30, -22}, {0, -14}, {30, -22}, {34, -44}, {26, -66}, {-26, -66}});
  s.fade_edged({-30, 0}, hay, {30, 0}, dark_oak, 1.6);
  s.shape({{-26, -66}, {-15, -84}, {15, -84}, {26, -66}}, driftwood, 1.5);
  s.round({0, -89}, 5, 6, gilt);
  s.shape({{-11, -28}, {-9, -46}, {9, -46}, {11, -28}}, rgb(0xf08a3c), 1.3);
  s.glow({0, -38}, 220, candlelight);
  s.wash({0, -36}, 26, 22, rgb(0xffd070), 0.6);
  s.put(smoke, {0, -92}, 0.6, "white");
}

void wine_jars(Scene& s, Look look) {
  for (int row = 1; row >= 0; --row)
    for (int i = 0; i < 4 - row; ++i)
      s.put(jar, {i * 29.0 - 43 + row * 14, -row * 8.0}, row ? 1.05 : 1.2,
            look == "green" ? moss_green
            : (i + row) & 1 ? chestnut
                            : dark_oak,
            true);
}

void sacks(Scene& s) {
  for (int i = 0; i < 3; ++i) {
    const double x = i * 30 - 30, y = i == 1 ? 4 : 0;
    s.shadow({x, y}, 19, 4);
    s.shape({{x - 16, y},
             {x - 18, y - 19},
             {x - 8, y - 36},
             {x - 5, y - 44},
             {x + 5, y - 44},
             {x + 8, y - 36},
             {x + 18, y - 19},
             {x + 16, y}},
            rushes, 1.3);
    s.rule({x - 7, y - 37}, {x + 7, y - 37}, 2.4);
  }
}

void bowls(Scene& s) {
  for (int i = 0; i < 4; ++i) {
    const double x = i * 22 - 33, y = i & 1 ? 5 : -3;
    s.shape({{x - 10, y - 8}, {x - 6, y}, {x + 6, y}, {x + 10, y - 8}}, plaster_grey, 1.1);
    s.round({x, y - 8}, 10, 3, khaki, 1);
  }
}

void vase(Scene& s) {
  for (int stem = -1; stem <= 1; ++stem) s.rule({0, -20}, {stem * 13.0, -42}, 1.6);
  s.begin();
  for (int stem = -1; stem <= 1; ++stem)
    for (int petal = 0; petal < 5; ++petal)
      s.add_oval({stem * 13 + std::cos(petal * 1.257) * 3.4, -43 - std::sin(petal * 1.257) * 3.4}, 3, 2.7);
  s.edged(rgb(0xe79aa0), 0.6);
  s.shape({{-5, 0}, {-8, -9}, {-3, -18}, {-5, -23}, {5, -23}, {3, -18}, {8, -9}, {5, 0}}, frost, 1.1);
}

void herb_pot(Scene& s) {
  s.begin();
  for (int i = 0; i < 16; ++i) s.add_leaf({s.any(-12, 12), -s.any(15, 34)}, 6, 2.6, s.any(-2, -1));
  s.fill(grass_green);
  s.cut({{-10, -16}, {10, -16}, {7, 0}, {-7, 0}}, rgb(0xa8603e), 1.1);
}

void gourd(Scene& s) {
  s.rule({0, -66}, {0, -40}, 2, 0.85);
  s.smooth({{-4, -42}, {-13, -28}, {-8, -14}, {-21, 6}, {-12, 26}, {12, 26}, {21, 6}, {8, -14}, {13, -28}, {4, -42}});
  s.fade_edged({-20, 0}, rgb(0xe2b868), {20, 0}, rgb(0xa06c30), 1.5);
  s.dash({-9, -13}, {9, -13}, 4, vermilion);
}

}  // namespace

void jar(Scene& s, Colour c, bool sealed) {
  s.shape({{-8, 0}, {-13, -13}, {-10, -25}, {-5, -29}, {5, -29}, {10, -25}, {13, -13}, {8, 0}}, c);
  s.wash({-5, -17}, 4, 8, white, 0.35);
  s.block(-6, -33, 12, 5, sealed ? vermilion : s.darker(c, 0.3), 1);
}

const std::vector<Prop> kitchen{
    {"stove", stove, {"small"}},
    {"furnace", furnace},
    {"wine jars", wine_jars, {"green"}},
    {"sacks", sacks},
    {"bowls", bowls},
    {"vase", vase},
    {"herb pot", herb_pot},
    {"gourd", gourd},
};

}  // namespace atelier::places
