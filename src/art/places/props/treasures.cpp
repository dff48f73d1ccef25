#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void chest(Scene& s, Look look) {
  s.shadow({0, 0}, 44, 7, 0.4);
  const Colour c = russet;
  if (look == "open") {
    s.cut({{-34, -30}, {-30, -60}, {30, -60}, {34, -30}}, s.darker(c, 0.25), 1.3);
    s.begin();
    for (int i = 0; i < 26; ++i) s.add_oval({s.any(-28, 28), -s.any(29, 38)}, 4.4, 2.8);
    s.edged(rgb(0xe6b848), 0.8);
    s.wash({0, -36}, 46, 26, flame_yellow, 0.5);
  } else s.shape({{-34, -30}, {-30, -44}, {30, -44}, {34, -30}}, lighter(c, 0.1), 1.3);
  s.block(-34, -31, 68, 31, c, 1.4);
  for (double x : {-27.0, 20.0}) s.block(x, -31, 7, 31, gilt, 0.9);
  s.block(-6, -30, 12, 12, gilt, 1);
}

void treasure(Scene& s) {
  s.glow({0, -20}, 320, warm_glow);
  s.shape({{-130, 4}, {-90, -24}, {-30, -56}, {20, -62}, {70, -36}, {130, 4}}, rgb(0xcf9a38), 1.3);
  for (int t = 0; t < 3; ++t) {
    s.begin();
    for (int i = 0; i < 70; ++i) {
      const double x = s.any(-1, 1);
      s.add_oval({x * 122, -s.any(0, 58) * (1 - x * x)}, 5, 3);
    }
    s.edged(t == 0 ? rgb(0xe2b14a) : t == 1 ? rgb(0xf2d070) : rgb(0xb8822c), 0.7);
  }
  const Colour gems[] = {scarlet, rgb(0x4a8a72), rgb(0x4a78a8), ivory};
  for (int i = 0; i < 15; ++i) {
    const double x = s.any(-0.85, 0.85), a = x * 110, b = -s.any(4, 54) * (1 - x * x), r = s.any(4, 7);
    s.cut({{a - r, b}, {a, b - r * 1.1}, {a + r, b}, {a, b + r * 1.1}}, gems[i % 4], 0.9);
  }
}

void chains(Scene& s, Look look) {
  for (int side : {-1, 1})
    for (int i = 0; i < 13; ++i) {
      const double t = i / 12.0, x = side * (34 - 12 * std::sin(t * pi)), y = t * 92;
      s.oval({x, y}, i & 1 ? 2.2 : 4.2, 5);
      s.bars(2, look == "icy" ? dusk_blue : cast_iron);
    }
  for (double x : {-34.0, 34.0}) {
    s.oval({x, 101}, 8, 6);
    s.bars(3.4, s.mood.ink, 0.9);
  }
}

// A lute and a drum, left by the musicians.
void instruments(Scene& s) {
  s.shape({{-6, -40}, {-17, -18}, {-9, 0}, {9, 0}, {17, -18}, {6, -40}}, rgb(0xb8743e), 1.4);
  s.block(-4, -78, 8, 42, walnut, 1);
  for (int i = -1; i <= 1; ++i) s.add_line({i * 2.0, -74}, {i * 3.0, -10});
  s.pen(0.8, 0.9, parchment);
  s.round({42, -14}, 18, 14, brick, 1.4);
  s.round({42, -22}, 17, 5, linen);
}

}  // namespace

const std::vector<Prop> treasures{
    {"chest", chest, {"open"}},
    {"treasure", treasure},
    {"chains", chains, {"icy"}},
    {"instruments", instruments},
};

}  // namespace atelier::places
