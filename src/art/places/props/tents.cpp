#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void tent(Scene& s, Look look) {
  const Colour c = look == "black" ? cast_iron : parchment;
  s.shadow({0, 0}, 62, 7);
  s.shape({{-46, 0}, {-47, -27}, {-26, -46}, {0, -55}, {26, -46}, {47, -27}, {46, 0}}, c, 1.4);
  s.add_line({-47, -27}, {47, -27});
  for (int i = -3; i <= 3; ++i) s.add_line({i * 3.0, -54}, {i * 15.0, -28});
  s.pen(1.2, 0.35);
  s.field(-47, -31, 94, 6, look == "black" ? rgb(0x6f8a5a) : terracotta, 0.75);
  s.block(-11, -25, 22, 25, mahogany, 1.3);
  s.round({0, -55}, 9, 3, khaki, 1);
}

void hide_tent(Scene& s) {
  s.shadow({0, 0}, 56, 7);
  for (int i = -1; i <= 1; ++i) s.rule({i * 8.0, -70}, {-i * 10.0, -88}, 2.6, 0.9);
  s.cut({{-48, 0}, {-5, -76}, {6, -76}, {48, 0}}, hemp, 1.4);
  s.cut({{-13, 0}, {0, -48}, {13, 0}}, dark_bark, 1.3);
  for (int i = 0; i < 7; ++i) s.rule({s.any(-30, 30), -s.any(6, 30)}, {s.any(-30, 30), -s.any(6, 30)}, 1.3, 0.22);
}

// Skins over a frame of logs.
void fur_bed(Scene& s) {
  s.shadow({0, 0}, 92, 9, 0.4);
  for (double x : {-70.0, 62.0}) s.block(x, -20, 9, 20, oak);
  s.block(-78, -24, 156, 9, oak, 1.3);
  Points p;
  for (int i = 0; i <= 16; ++i) p.push_back({i * 9.5 - 76, i & 1 ? -12.0 : -6.0});
  for (int i = 16; i >= 0; --i) p.push_back({i * 8.4 - 67, -42.0 - (i & 1 ? 3 : 0)});
  s.cut(p, wicker, 1.3);
  s.begin();
  for (int i = 0; i < 60; ++i) {
    const double x = s.any(-64, 62), y = -s.any(14, 38);
    s.add_line({x, y}, {x + s.any(-2, 4), y + 5});
  }
  s.pen(1.4, 0.5, walnut);
  s.shape({{-62, -38}, {-58, -54}, {-36, -55}, {-32, -39}}, linen);
}

// A fowl on a spit, over whatever fire is below it.
void roast(Scene& s) {
  for (double x : {-46.0, 46.0}) s.rule({x, 4}, {x, -66}, 4, 0.9);
  s.rule({-54, -62}, {54, -62}, 3.4, 0.9);
  s.shape({{-24, -60}, {-14, -74}, {10, -74}, {22, -66}, {31, -70}, {30, -58}, {16, -52}, {-12, -50}}, rgb(0xb8672c),
          1.4);
  s.wash({-4, -68}, 14, 5, warm_glow, 0.6);
}

}  // namespace

const std::vector<Prop> tents{
    {"tent", tent, {"black"}},
    {"hide tent", hide_tent},
    {"fur bed", fur_bed},
    {"roast", roast},
};

}  // namespace atelier::places
