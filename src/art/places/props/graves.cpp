#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void tablet_stone(Scene& s) {
  s.shape({{-12, 0}, {-12, -34}, {0, -42}, {12, -34}, {12, 0}}, pale_stone, 1.3);
  for (int row = 0; row < 4; ++row) s.add_line({-2, -9.0 - row * 7}, {2, -11.0 - row * 7});
  s.bars(2, s.mood.ink, 0.55);
}

void grave(Scene& s, Look look) {
  s.shadow({0, 0}, 52, 7);
  s.shape({{-44, 0}, {-34, -22}, {0, -37}, {34, -22}, {44, 0}}, mix(s.season.grass, hemp, 0.5), 1.4);
  for (int i = 0; i < 22; ++i) {
    const double t = s.any(-0.9, 0.9), y = -35 * (1 - t * t) * s.any(0.3, 1);
    s.add_line({t * 40, y}, {t * 42 + s.any(-3, 3), y - s.any(4, 9)});
  }
  s.pen(1.2, 0.6, s.season.leaf);
  if (look == "marked") s.put(tablet_stone, {0, 3}, 0.8);
}

void cairn(Scene& s) {
  const Colour flags[] = {cloth("blue"), cloth("crimson"), cloth("yellow"), parchment, cloth("black")};
  for (int row = 0; row < 5; ++row)
    for (int i = 0; i < 5 - row; ++i) stone(s, {i * 17 - (4 - row) * 8.5, -row * 12.0}, 10.5, 12, limestone);
  s.rule({0, -56}, {2, -106}, 2.2, 0.85);
  for (int side : {-1, 1}) {
    s.add_line({2, -102}, {side * 66.0, -10});
    s.pen(1.1, 0.6);
    for (int i = 1; i < 6; ++i) {
      const double t = i / 6.0;
      s.field(side * 66 * t, 92 * t - 102, 7, 8, flags[i % 5], 0.85);
    }
  }
}

void coffin(Scene& s, Look look) {
  const Colour c = lighter(s.wall, 0.1);
  s.shadow({0, 0}, 44, 8, 0.45);
  s.cut({{-31, 0}, {31, 0}, {31, -30}, {-31, -30}}, s.darker(c, 0.2), 1.5);
  const double lift = look == "open" ? 17 : 0;
  s.cut({{-31, -30}, {31, -30}, {23, -78}, {-23, -78}}, look == "open" ? soot : c, 1.4);
  s.cut({{lift - 34, -36}, {34 + lift, -36}, {25 + lift, -84}, {lift - 25, -84}}, lighter(c, 0.12), 1.5);
  s.cut({{lift - 34, -36}, {34 + lift, -36}, {34 + lift, -28}, {lift - 34, -28}}, c, 1.3);
}

void bones(Scene& s) {
  for (int i = 0; i < 7; ++i) {
    const double x = s.any(-56, 56), y = s.any(-9, 9), a = s.any(-0.6, 0.6);
    s.dash({x, y}, {x + std::cos(a) * 24, y + std::sin(a) * 10}, 4, linen, 0.95);
  }
  s.round({12, -9}, 9, 8.4, parchment);
  for (double x : {8.0, 15.0}) s.spot({x, -9}, 2, 2.4, s.mood.ink);
}

void old_swords(Scene& s, Look look) {
  for (int i = 0; i < 6; ++i) {
    const double x = i * 27 - 67 + s.any(-7, 7), y = s.any(-11, 9), lean = s.any(-0.32, 0.32), length = s.any(44, 66);
    const Point top{x + lean * length, y - length};
    s.shadow({x, y}, 11, 3, 0.35);
    s.dash({x, y}, top, 5, s.mood.ink, 0.8);
    s.dash({x, y}, top, 3, look == "bright" ? frost : ashwood);
    s.rule({top.x - 8, top.y + lean * 8}, {top.x + 8, top.y - lean * 8}, 3.6, 0.9);
    s.rule(top, {top.x + lean * 15, top.y - 15}, 3.8, 0.9);
  }
}

void slab(Scene& s, Look look) {
  s.shadow({0, 0}, 62, 8, 0.4);
  s.straight({{-50, 0}, {-46, -92}, {-28, -104}, {30, -100}, {48, -86}, {50, 0}});
  s.fade_edged({0, -100}, rgb(0xc2bba9), {0, 0}, basalt, 1.8);
  writing(s, "来时有剑去时无名山中一夜石上千年", 4, {32, -82}, {21, 20}, 16,
          look == "red" ? brick : mix(s.mood.ink, basalt, 0.2));
}

}  // namespace

const std::vector<Prop> graves{
    {"grave", grave, {"marked"}},
    {"tablet stone", tablet_stone},
    {"cairn", cairn},
    {"coffin", coffin, {"open"}},
    {"bones", bones},
    {"old swords", old_swords, {"bright"}},
    {"slab", slab, {"red"}},
};

}  // namespace atelier::places
