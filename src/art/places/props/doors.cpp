#include "art/places/openings.h"
#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void doorway(Scene& s, Look look) {
  s.block(-40, -128, 80, 128, s.wood, 1.5);
  if (look == "open") through(s, [&] { s.area(-32, -120, 64, 120); });
  else {
    s.area(-32, -120, 64, 120);
    s.fade({0, -120}, s.darker(daylight(s), s.lamplit() ? 0.8 : 0), {0, 0},
           s.darker(daylight(s), s.lamplit() ? 0.6 : 0.05));
  }
  s.area(-32, -120, 64, 120);
  s.pen(1.3, 0.8);
  if (!s.lamplit()) {
    s.straight({{-32, 0}, {32, 0}, {96, 90}, {-96, 90}});
    s.fade({0, 0}, {white, 0.42}, {0, 90}, {white, 0});
  }
}

void iron_door(Scene& s, Look look) {
  const Colour c = look == "icy" ? rgb(0x8a9aa6) : look == "bronze" ? bronze : rgb(0x5d5c5a);
  s.block(-46, -128, 92, 128, s.darker(s.wall, 0.4), 2);
  s.block(-38, -120, 76, 120, c, 1.6);
  s.add_line({0, 0}, {0, -120});
  s.pen(1.6, 0.9);
  s.begin();
  for (int row = 0; row < 7; ++row)
    for (int column = -2; column <= 2; ++column)
      if (column) s.add_oval({column * 13.0, -12.0 - row * 16}, 2, 2);
  s.edged(lighter(c, 0.3), 0.7);
  for (double x : {-6.0, 6.0}) {
    s.oval({x, -56}, 4.6, 6);
    s.bars(2.2, s.mood.ink, 0.95);
  }
}

void stone_door(Scene& s) {
  s.block(-50, -126, 100, 126, s.darker(s.wall, 0.25), 1.8);
  for (double x : {-40.0, 1.0}) s.block(x, -116, 39, 116, lighter(s.wall, 0.12), 1.5);
  for (double x : {-20.0, 20.0}) {
    s.oval({x, -66}, 11, 11);
    s.bars(2, s.mood.ink, 0.5);
    s.oval({x, -66}, 5, 5);
    s.bars(1.6, s.mood.ink, 0.5);
  }
}

void dials(Scene& s) {
  s.put(iron_door, {0, 0}, 1.3, "bronze");
  for (int dial = 0; dial < 4; ++dial) {
    const double x = dial & 1 ? 25 : -25, y = -(dial & 2 ? 118 : 56);
    s.round({x, y}, 18, 18, straw, 1.5);
    for (int mark = 0; mark < 10; ++mark)
      s.add_line({x + std::cos(mark * pi / 5) * 13, y + std::sin(mark * pi / 5) * 13},
                 {x + std::cos(mark * pi / 5) * 17, y + std::sin(mark * pi / 5) * 17});
    s.pen(1.4, 0.7);
    s.dash({x, y}, {x + std::cos(dial * 1.9) * 12, y + std::sin(dial * 1.9) * 12}, 3.4, brick);
    s.round({x, y}, 3, 3, bronze, 1);
  }
}

void tile_door(Scene& s) {
  s.put(iron_door, {0, 0}, 1.35);
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) {
      const double x = column * 27 - 40, y = row * 27 - 136;
      s.block(x, y, 25, 25, rgb(0xcdbd98));
      s.straight({{x + 3, y + 13}, {x + 13, y + ((row + column) & 1 ? 3 : 22)}, {x + 22, y + 13}});
      s.bars(2.4, s.mood.ink, 0.6);
    }
}

void bars(Scene& s, Look look) {
  const double half = 62, high = 130;
  s.field(-half, -high, half * 2, high, pitch, 0.8);
  for (int i = 0; i <= 8; ++i) {
    const double x = half * 2 * i / 8 - half - 3;
    s.block(x, -high, 6, high, look == "iron" ? pewter : oak, 1.1);
  }
  for (double y : {0.0, 0.36, 0.94})
    s.block(-half - 4, y * high - high, half * 2 + 8, 8, look == "iron" ? pewter : oak);
  s.block(half * 0.1, -high * 0.54, 13, 16, bronze);
}

void stairway(Scene& s, Look look) {
  const double facing = look == "turned" ? -1 : 1;
  for (int i = 0; i < 10; ++i) {
    s.block(facing * i * 13 - (facing < 0 ? 18 : 0), -(i + 1) * 14, 18, 4, mix(s.wood, s.wall, 0.3), 1);
    s.field(facing * i * 13 - (facing < 0 ? 18 : 0), 4 - (i + 1) * 14, 16, 10, s.darker(s.wood, 0.35), 0.85);
  }
  s.rule({0, -40}, {facing * 132, -182}, 4.4, 0.9);
  for (int i = 0; i < 10; i += 2)
    s.add_line({facing * (i * 13 + 8), -(i + 1) * 14.0}, {facing * (i * 13 + 8), -i * 14.0 - 48});
  s.bars(2.4, s.wood);
}

}  // namespace

const std::vector<Prop> doors{
    {"doorway", doorway, {"open"}},     {"iron door", iron_door, {"bronze", "icy"}},
    {"stone door", stone_door},         {"dials", dials},
    {"tile door", tile_door},           {"bars", bars, {"iron"}},
    {"stairway", stairway, {"turned"}},
};

}  // namespace atelier::places
