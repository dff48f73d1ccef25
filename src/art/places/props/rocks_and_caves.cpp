#include "art/places/props/leaves.h"
#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void boulder(Scene& s, Look look) {
  const Colour c = look == "snowy" ? frost : mix(limestone, s.mood.near, 0.2);
  stone(s, {0, 0}, 34, 34, c);
  stone(s, {34, 5}, 17, 14, c);
  if (look == "snowy") s.wash({0, -31}, 28, 8, white, 1);
  if (look.empty()) leaves(s, {-12, -27}, 15, 26, s.season.leaf, 0.7, 0.4);
}

// Boulders that lie together, grass between them.
void rockery(Scene& s, Look look) {
  s.put(boulder, {34, -9}, 0.8, look);
  if (!s.season.snow) s.put(tall_grass, {-24, -4}, 0.5, s.season.bare ? "dry" : "");
  s.put(boulder, {-4, 0}, 1.15, look);
  s.put(rocks, {40, 10}, 0.6, look);
  if (!s.season.snow) s.put(tall_grass, {64, 8}, 0.45, s.season.bare ? "dry" : "");
}

// One can sit on it, or lay something down.
void flat_rock(Scene& s) {
  const Colour c = mix(limestone, s.mood.near, 0.2);
  s.shadow({0, 2}, 104, 12, 0.4);
  s.smooth({{-88, -22}, {-84, -4}, {-52, 5}, {-8, 2}, {34, 7}, {76, 0}, {90, -20}, {60, -34}, {-50, -36}});
  s.fade_edged({0, -30}, s.darker(c, 0.08), {0, 6}, s.darker(c, 0.4), 1.5);
  s.smooth({{-87, -23}, {-60, -14}, {-18, -17}, {30, -12}, {70, -15}, {89, -21}, {66, -34}, {8, -39}, {-52, -37}});
  s.fade_edged({0, -39}, lighter(c, 0.4), {0, -12}, lighter(c, 0.12), 1.1, 0.5);
  for (double x : {-62.0, -20.0, 24.0, 66.0}) s.rule({x, -12}, {x + s.any(-5, 5), s.any(-4, 1)}, 1.4, 0.4);
  leaves(s, {-78, -4}, 15, 30, s.season.leaf, 0.8, 0.4);
  leaves(s, {72, 0}, 12, 24, s.season.leaf, 0.8, 0.4);
}

void ore_rocks(Scene& s) {
  s.put(rocks, {0, 0}, 1.2, "burnt");
  const Colour veins[] = {rgb(0xe2b24a), rgb(0x8fd0d8), rgb(0xd98a6a)};
  for (int i = 0; i < 9; ++i) {
    const double x = s.any(-56, 56), y = -s.any(2, 17), r = s.any(2.4, 5);
    s.cut({{x - r, y}, {x, y - r * 1.3}, {x + r, y}, {x, y + r * 0.9}}, veins[i % 3], 0.8);
  }
}

void stone_column(Scene& s) {
  s.shadow({0, 0}, 34, 7);
  const unsigned seed = s.random();
  Points p;
  for (int i = 0; i <= 9; ++i) p.push_back({i - 25 - 5 * noise(i * 0.9, seed), -i * 25.0});
  p.push_back({0, -244});
  for (int i = 9; i >= 0; --i) p.push_back({25 - i + 5 * noise(i * 0.9, seed + 3), -i * 25.0});
  s.straight(p);
  const Colour c = mix(limestone, s.mood.near, 0.35);
  s.fade_edged({-25, 0}, mix(c, s.mood.paper, 0.4), {25, 0}, s.darker(c, 0.25), 1.6, 0.8);
  for (int i = 0; i < 16; ++i) {
    const double x = s.any(-18, 20), y = -s.any(30, 225);
    s.rule({x, y}, {x + s.any(-3, 3), y + s.any(14, 40)}, s.any(1, 4), 0.3);
  }
  for (int i = 0; i < 3; ++i) leaves(s, {i * 16.0 - 16, -238}, 15, 26, s.season.leaf, 0.85);
}

// Dark, or with daylight behind it.
void cave_mouth(Scene& s, Look look) {
  s.smooth({{-34, 2}, {-38, -22}, {-27, -44}, {-18, -62}, {2, -70}, {15, -60}, {33, -42}, {31, -22}, {37, 2}});
  if (look == "bright") {
    s.fade_edged({0, -66}, snow_white, {0, 0}, rgb(0xd3e2ea), 2.8, 0.85);
    s.glow({0, -34}, 260, snow_white);
    s.straight({{-30, 2}, {32, 2}, {110, 110}, {-84, 110}});
    s.fade({0, 0}, {snow_white, 0.5}, {0, 110}, {snow_white, 0});
    return;
  }
  s.edged(pitch, 2.4);
  s.wash({0, -6}, 30, 16, khaki, 0.5);
}

void stalactites(Scene& s) {
  for (int i = 0; i < 8; ++i) {
    const double x = i * 24 - 84 + s.any(-5, 5), length = s.any(20, 84), width = s.any(7, 14);
    s.smooth({{x - width, 0},
              {x + width, 0},
              {x + width * 0.3, length * 0.6},
              {x, length},
              {x - width * 0.4, length * 0.5}});
    s.fade_edged({x - width, 0}, lighter(s.wall, 0.12), {x + width, 0}, s.darker(s.wall, 0.35), 1.1, 0.5);
  }
}

}  // namespace

void rocks(Scene& s, Look look) {
  const Colour c = look == "snowy" ? rgb(0xcdd5dc) : look == "burnt" ? rgb(0x5d5a56) : mix(limestone, s.mood.near, 0.2);
  for (int i = 0; i < 5; ++i) stone(s, {i * 24 - 48 + s.any(-7, 7), s.any(-9, 9)}, s.any(9, 21), s.any(8, 18), c);
}

const std::vector<Prop> rocks_and_caves{
    {"boulder", boulder, {"snowy", "burnt"}},
    {"rocks", rocks, {"snowy", "burnt"}},
    {"rockery", rockery, {"snowy", "burnt"}},
    {"flat rock", flat_rock},
    {"ore rocks", ore_rocks},
    {"stone column", stone_column},
    {"cave mouth", cave_mouth, {"bright"}},
    {"stalactites", stalactites},
};

}  // namespace atelier::places
