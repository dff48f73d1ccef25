#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void flame(Scene& s) {
  s.flat({{-8, 0}, {-9, -10}, {-3, -17}, {0, -30}, {5, -18}, {9, -9}, {7, 0}}, rgb(0xf08a34), 0.95);
  s.flat({{-4, 0}, {-4, -8}, {1, -18}, {5, -7}, {4, 0}}, rgb(0xffe59a));
}

void candles(Scene& s, Look look) {
  s.shadow({0, 0}, 17, 4, 0.35);
  s.rule({0, 0}, {0, -62}, 3.4, 0.9);
  s.rule({-11, 0}, {11, 0}, 4, 0.9);
  if (look == "three") {
    s.rule({-15, -62}, {15, -62}, 3, 0.9);
    for (int i = -1; i <= 1; ++i) s.put(candle, {i * 14.0, -63}, 0.85);
  } else s.put(candle, {0, -62}, 1.1);
}

void oil_lamp(Scene& s, Look look) {
  const Colour c = look == "green" ? ghost_green : look == "red" ? rgb(0xff8a70) : lamplight_yellow;
  s.glow({0, -12}, 250, c);
  s.wash({0, -12}, 26, 26, c, 0.6);
  s.shape({{-12, -5}, {-8, 2}, {8, 2}, {12, -5}}, bronze);
  s.flat({{-3.4, -6}, {0, -20}, {3.4, -6}}, lighter(c, 0.5));
}

void paper_lamp(Scene& s, Look look) {
  s.add_line({0, -60}, {0, -22});
  s.pen(1.4, 0.85);
  s.glow({0, 0}, 200);
  s.cut({{-13, -20}, {13, -20}, {18, -4}, {13, 16}, {-13, 16}, {-18, -4}},
        look == "pale" ? rgb(0xe8f0dc) : rgb(0xffe6ae), 1.4);
  for (double x : {-6.0, 6.0}) s.add_line({x, -20}, {x, 16});
  s.pen(1.3, 0.9, mahogany);
  for (double x : {-12.0, 12.0}) s.dash({x, 17}, {x, 33}, 2.6, vermilion, 0.95);
}

void lantern(Scene& s, Look look) {
  const double depth = s.depth;
  s.depth *= 0.2;
  const Colour c = look == "white" ? ivory : scarlet;
  s.add_line({0, -34}, {0, -14});
  s.pen(1.3, 0.8);
  if (s.mood.light.r < 0.8) s.glow({0, 0}, 120, look == "white" ? rgb(0xe8eefc) : rgb(0xffa060));
  else s.wash({0, 0}, 30, 28, lamplight_yellow, 0.35);
  s.round({0, 0}, 15, 13, c);
  for (double x : {-1.0, 0.0, 1.0}) s.add_curve({x * 4, -12}, {x * 11, -5}, {x * 11, 5}, {x * 4, 12});
  s.pen(0.9, 0.7, s.darker(c, 0.4));
  for (double y : {-15.0, 11.5}) s.block(-6, y, 12, 3.5, look == "white" ? soot : brass_yellow, 0.7);
  s.rule({0, 15}, {0, 27}, 2.4, 0.5);
  s.depth = depth;
}

void stone_lantern(Scene& s) {
  const Colour c = limestone;
  s.shadow({0, 0}, 16, 4);
  s.block(-9, -6, 18, 6, c, 1.1);
  s.block(-4, -30, 8, 24, c, 1.1);
  s.block(-10, -46, 20, 16, c, 1.1);
  s.field(-5, -43, 10, 10, lamplight_yellow);
  s.glow({0, -38}, 90);
  s.cut({{-17, -45}, {-6, -56}, {6, -56}, {17, -45}}, s.darker(c, 0.15), 1.1);
}

void torch(Scene& s) {
  s.rule({0, 34}, {0, 0}, 4.4, 0.95);
  s.block(-6, -3, 12, 6, old_oak, 1);
  s.glow({0, -12}, 250, lamplight_yellow);
  s.wash({0, -14}, 34, 36, firelight, 0.4);
  s.put(flame, {0, -2}, 1);
}

void campfire(Scene& s, Look look) {
  s.glow({0, -16}, 280, look == "green" ? ghost_green : candlelight);
  s.wash({0, -8}, 60, 30, look == "green" ? rgb(0x7ad890) : firelight, 0.45);
  for (int i = -2; i <= 2; ++i) s.rule({-i * 12.0, 3}, {i * 5.0, -9}, 5, 0.9);
  if (look == "green") {
    s.flat({{-10, -3}, {-11, -14}, {0, -40}, {11, -14}, {10, -3}}, rgb(0x62c07a));
    s.flat({{-5, -3}, {0, -24}, {5, -3}}, rgb(0xdcffd8));
  } else
    for (int i = -1; i <= 1; ++i) s.put(flame, {i * 9.0, -3}, i ? 0.8 : 1.3);
}

void brazier(Scene& s, Look look) {
  s.shadow({0, 0}, 26, 5, 0.4);
  for (int i = -1; i <= 1; ++i) s.rule({i * 11.0, -22}, {i * 18.0, 0}, 3.4, 0.9);
  s.glow({0, -36}, 200, look == "green" ? ghost_green : rgb(0xffa860));
  s.shape({{-25, -33}, {-19, -19}, {19, -19}, {25, -33}}, cast_iron, 1.3);
  s.round({0, -33}, 24, 5.4, look == "green" ? rgb(0x7ad890) : embers, 1.1);
  s.wash({0, -38}, 32, 24, look == "green" ? ghost_green : firelight, 0.55);
}

void fire_bowl(Scene& s) {
  s.shadow({0, 0}, 62, 8, 0.4);
  s.block(-30, -26, 60, 26, basalt, 1.4);
  s.glow({0, -80}, 420, candlelight);
  s.wash({0, -84}, 92, 80, firelight, 0.5);
  for (int i = -2; i <= 2; ++i) {
    const double size = 1.9 - std::abs(i) * 0.42, x = i * 18;
    s.flat({{x - 13 * size, -50},
            {x - 12 * size, -50 - 19 * size},
            {x - 3 * size, -50 - 30 * size},
            {x + 3 * size, -50 - 50 * size},
            {x + 8 * size, -50 - 28 * size},
            {x + 14 * size, -50 - 15 * size},
            {x + 12 * size, -50}},
           embers, 0.92);
    s.flat({{x - 6 * size, -50},
            {x - 5 * size, -50 - 13 * size},
            {x + 2 * size, -50 - 30 * size},
            {x + 7 * size, -50 - 11 * size},
            {x + 6 * size, -50}},
           flame_yellow, 0.95);
  }
  s.shape({{-62, -56}, {-46, -30}, {0, -24}, {46, -30}, {62, -56}, {0, -47}}, rgb(0x96753c), 1.6);
}

// Light from above, or through a slit; it falls to the right.
void light_shaft(Scene& s, Look look) {
  const double facing = look == "turned" ? -1 : 1;
  s.straight({{-17, 0}, {17, 0}, {facing * 96 + 72, 240}, {facing * 96 - 72, 240}});
  s.fade({0, 0}, {ivory, 0.55}, {0, 240}, {ivory, 0.1});
  s.glow({facing * 52, 130}, 270, ivory);
  s.spot({facing * 96, 240}, 76, 14, ivory, 0.3);
}

}  // namespace

void candle(Scene& s) {
  s.block(-2.4, -16, 4.8, 16, scarlet, 0.9);
  s.glow({0, -22}, 170, lamplight_yellow);
  s.wash({0, -22}, 17, 19, lamplight_yellow, 0.55);
  s.flat({{-2.6, -18}, {0, -28}, {2.6, -18}}, rgb(0xfff0b0));
}

void smoke(Scene& s, Look look) {
  const Colour c = look == "white" ? ivory : cast_iron;
  for (int i = 0; i < 9; ++i) {
    const double t = i / 8.0;
    s.wash({std::sin(i * 1.1) * 10 + t * t * 46, -t * 130}, 10 + 30 * t, 9 + 17 * t, c, 0.34 * (1 - t * 0.75));
  }
}

void fire(Scene& s) {
  s.put(smoke, {0, -20}, 1.3);
  s.wash({0, -12}, 44, 36, rgb(0xff9a40), 0.45);
  for (int i = -2; i <= 2; ++i) s.put(flame, {i * 10.0, s.any(-2, 2)}, 1.3 - std::abs(i) * 0.25);
}

const std::vector<Prop> lights{
    {"candle", candle},
    {"candles", candles, {"three"}},
    {"oil lamp", oil_lamp, {"green", "red"}},
    {"paper lamp", paper_lamp, {"pale"}},
    {"lantern", lantern, {"white"}},
    {"stone lantern", stone_lantern},
    {"torch", torch},
    {"campfire", campfire, {"green"}},
    {"smoke", smoke, {"white"}},
    {"brazier", brazier, {"green"}},
    {"fire bowl", fire_bowl},
    {"light shaft", light_shaft, {"turned"}},
};

}  // namespace atelier::places
