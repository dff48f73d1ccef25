// What can be seen far away; it ends where the ground begins.
#include <algorithm>
#include <cmath>

#include "art/places/mountains.h"
#include "art/places/props/props.h"
#include "art/places/surroundings.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

void ranges(Scene& s) {
  row_of_mountains(s, s.floor - 30, s.floor * 0.56, 0.92, 4);
  s.mist(s.floor - 40, 40, 0.8);
  row_of_mountains(s, s.floor, s.floor * 0.36, 0.62, 3);
  s.mist(s.floor - 4, 26, 0.85);
}

void peaks(Scene& s) {
  row_of_mountains(s, s.floor, s.floor * 0.8, 0.95, 4, 1.3);
  s.mist(s.floor - 40, 60, 0.8);
  mountain(s, {s.width * s.any(0.12, 0.2), s.floor + 20, s.width * 0.52, s.floor * 0.92, 0.5, 1.25});
  mountain(s, {s.width * s.any(0.78, 0.86), s.floor + 20, s.width * 0.56, s.floor * 0.84, 0.35, 1.25});
  s.mist(s.floor - 6, 40, 0.92);
}

void one_peak(Scene& s) {
  row_of_mountains(s, s.floor, s.floor * 0.45, 0.92, 4);
  s.mist(s.floor - 30, 50, 0.8);
  mountain(s, {s.width * 0.5, s.floor + 20, s.width * 0.62, s.floor * 0.98, 0.42, 1.6});
  s.mist(s.floor - 6, 44, 0.95);
}

void hills(Scene& s) {
  row_of_mountains(s, s.floor - 16, s.floor * 0.4, 0.95, 3);
  s.mist(s.floor - 24, 26, 0.8);
  for (int i = 0; i < 3; ++i)
    slope(s, s.floor - 22 + i * 10, 46 - i * 8, mix(s.mood.near, s.season.grass, 0.4), 0.8 - i * 0.2);
  s.mist(s.floor, 14, 0.7);
}

void snow_peaks(Scene& s) {
  const bool was = s.season.snow;
  s.season.snow = true;
  row_of_mountains(s, s.floor, s.floor * 0.72, 0.9, 4, 1.2);
  s.mist(s.floor - 30, 44, 0.8);
  row_of_mountains(s, s.floor + 8, s.floor * 0.5, 0.6, 3, 1.1);
  s.mist(s.floor - 2, 30, 0.9);
  s.season.snow = was;
}

// How far from the middle, 0 to 1: there the view stays open.
double aside(const Scene& s, double x) { return std::abs(x - s.middle()) / s.middle(); }

void karst(Scene& s) {
  constexpr int pillars = 16;
  for (int i = 0; i < pillars; ++i) {
    const double nearer = i / (pillars - 1.0), x = s.any(0, s.width), width = s.any(34, 64) * (0.7 + 0.5 * nearer);
    stone_pillar(s,
                 {x, s.floor + 12, width, s.floor * s.any(0.3, 0.55) * (0.5 + 0.7 * aside(s, x)), 0.95 - 0.6 * nearer});
    if (i % 5 == 4) s.mist(s.floor - 16, 34, 0.7);
  }
}

void cloud_sea(Scene& s) {
  for (int i = 0; i < 3; ++i) {
    row_of_mountains(s, s.floor - 40 + i * 18, s.floor * (0.5 - i * 0.1), 0.95 - i * 0.16, 4 - i, 1.3);
    s.mist(s.floor - 34 + i * 18, 26, 0.95);
  }
  for (int i = 0; i < 26; ++i) {
    const double y = s.floor - s.any(0, 60), x = s.any(0, s.width), reach = s.any(30, 90);
    const auto at = [&](double along, double up) { return Point{x + reach * along, y - reach * up}; };
    s.wash({x, y}, reach, reach * 0.24, lighter(s.mood.paper, 0.5), 0.7);
    s.stroke({at(-0.8, -0.05), at(-0.3, 0.12), at(0.2, 0.04), at(0.7, -0.06)}, 1.6, s.mood.far, 0.5, 0.5);
  }
}

void open_sea(Scene& s) {
  const double top = s.floor - 62;
  const Colour c = mix(s.mood.paper, rgb(0x7fa8ad), 0.6);
  s.mist(top, 30, 0.7);
  s.area(0, top, s.width, s.height - top);
  s.fade({0, top}, mix(c, s.mood.paper, 0.5), {0, s.floor + 30}, c);
  for (int i = 0; i < 46; ++i) {
    const double nearer = s.any(0, 1), x = s.any(0, s.width), y = top + 3 + nearer * 76;
    const double length = s.any(10, 50) * (0.5 + nearer);
    s.stroke({{x, y}, {x + length * 0.4, y - 1.6 * nearer}, {x + length, y}}, 1.3, s.chance(0.4) ? white : s.mood.ink,
             0.28);
  }
}

void far_shore(Scene& s) {
  row_of_mountains(s, s.floor - 56, s.floor * 0.42, 0.9, 4);
  s.mist(s.floor - 58, 22, 0.9);
  open_sea(s);
}

void wide_plain(Scene& s) {
  row_of_mountains(s, s.floor - 4, s.floor * 0.16, 0.95, 3);
  s.mist(s.floor - 6, 14, 0.8);
}

void dunes(Scene& s) {
  for (int i = 0; i < 4; ++i) slope(s, s.floor - 34 + i * 14, 60 - i * 9, rgb(0xd2ab70), 0.75 - i * 0.22);
}

void canopy(Scene& s, double pale) {
  s.begin();
  for (int i = 0; i < 700; ++i) {
    const double y = std::pow(s.any(0, 1), 1.7) * s.floor * 0.42;
    s.add_leaf({s.any(0, s.width), y}, s.any(3, 9), s.any(1.6, 4), s.any(-0.7, 0.7));
  }
  s.fill(mix(s.season.leaf, s.mood.paper, pale), 0.6);
}

void trunks(Scene& s, int count, double y, double width, double alpha) {
  const Colour bark = mix(s.mood.ink, s.mood.far, 0.3);
  for (int i = 0; i < count; ++i) {
    const double x = s.any(0, s.width), foot = y + s.any(-6, 10);
    if (aside(s, x) < 0.2 && s.chance(0.6)) continue;
    s.dash({x, foot}, {x + s.any(-14, 14), -10}, width * s.any(0.6, 1.3), bark, alpha, s.any(-6, 6));
    if (s.chance(0.5))
      s.dash({x, foot * 0.5}, {x + s.any(-60, 60), foot * 0.5 - s.any(30, 70)}, width * 0.35, bark, alpha * 0.8, 6);
  }
}

void deep_wood(Scene& s) {
  s.mist(s.floor - 60, 140, 0.5);
  if (!s.season.bare)
    for (double pale : {0.82, 0.72}) canopy(s, pale);
  trunks(s, 34, s.floor - 4, 7, 0.16);
  s.mist(s.floor - 20, 70, 0.8);
  trunks(s, 16, s.floor + 6, 13, 0.34);
  s.mist(s.floor, 36, 0.8);
}

// One stalk of a far wood, joint by joint.
void stalk(Scene& s, double x, double foot, double thick, double joint) {
  const double lean = s.any(-12, 12);
  for (double y = foot; y > -20; y -= joint) {
    const double up = 1 - y / s.floor, at = x + lean * up;
    cairo_new_sub_path(s.cr);
    cairo_rectangle(s.cr, at - thick / 2, y - joint + 2, thick, joint - 2);
    for (int i = 0; i < 3 && up > 0.25; ++i)
      s.add_leaf({at + s.any(-14, 14), y + s.any(-12, 12)}, s.any(5, 10), 1.5, s.any(0.5, 2.4));
  }
}

void bamboo_wood(Scene& s) {
  for (int layer = 0; layer < 2; ++layer) {
    s.begin();
    for (int i = 0; i < 40 - layer * 16; ++i) {
      const double x = s.any(0, s.width);
      if (aside(s, x) >= 0.18 * layer) stalk(s, x, s.floor + layer * 8, 1.6 + layer * 1.8, 26 + layer * 8);
    }
    s.fill(mix(s.season.leaf, s.mood.paper, 0.66 - layer * 0.24), 0.8);
    s.mist(s.floor - 10, 70 - layer * 34, 0.75);
  }
}

void town(Scene& s) {
  row_of_mountains(s, s.floor - 30, s.floor * 0.4, 0.95, 4);
  s.mist(s.floor - 40, 30, 0.8);
  for (int layer = 0; layer < 3; ++layer) {
    s.depth = 0.76 - layer * 0.14;
    for (double x = s.any(-30, 10); x < s.width + 40; x += s.any(48, 82))
      s.put(house, {x, s.floor - 20 + layer * 14 - 6 * aside(s, x)}, (0.5 + layer * 0.1) * s.any(0.85, 1.15));
    s.depth = 0;
    s.mist(s.floor - 14 + layer * 12, 14, 0.6);
  }
}

void sheer_walls(Scene& s) {
  row_of_mountains(s, s.floor, s.floor * 0.55, 0.95, 3);
  s.mist(s.floor - 20, 70, 0.8);
  side_cliff(s, -1, s.width * 0.36, 30, s.floor + 16, 0.5);
  side_cliff(s, 1, s.width * 0.33, 10, s.floor + 16, 0.4);
  s.mist(s.floor, 34, 0.85);
}

void cove(Scene& s) {
  row_of_mountains(s, s.floor - 56, s.floor * 0.4, 0.95, 3);
  s.mist(s.floor - 60, 40, 0.85);
  open_sea(s);
  side_cliff(s, -1, s.width * 0.4, 16, s.floor - 16, 0.45);
  side_cliff(s, 1, s.width * 0.34, 34, s.floor - 22, 0.35);
  s.mist(s.floor - 18, 16, 0.6);
}

void gorge(Scene& s) {
  row_of_mountains(s, s.floor + 10, s.floor * 0.6, 0.95, 4, 1.3);
  s.mist(s.floor - 30, 60, 0.9);
  side_cliff(s, 1, s.width * 0.3, 20, s.floor + 30, 0.45);
  s.mist(s.floor + 6, 40, 0.95);
}

const Painting backdrops[] = {
    {"", nullptr},
    {"ranges", ranges},            // pale mountains in two rows
    {"peaks", peaks},              // steep ones left and right, the middle open
    {"one peak", one_peak},        // that towers above all
    {"hills", hills},              // low and round
    {"snow peaks", snow_peaks},    // white ridges
    {"karst", karst},              // tall stone pillars
    {"cloud sea", cloud_sea},      // summits that stand out of clouds
    {"open sea", open_sea},        // a line of water
    {"far shore", far_shore},      // a lake and the land behind it
    {"wide plain", wide_plain},    // hardly anything
    {"dunes", dunes},              //
    {"deep wood", deep_wood},      // trunks in mist
    {"bamboo wood", bamboo_wood},  //
    {"town", town},                // roofs behind roofs
    {"sheer walls", sheer_walls},  // cliffs on both sides
    {"cove", cove},                // the sea between cliffs
    {"gorge", gorge},              // cliffs that fall away below
};

}  // namespace

Scene::View backdrop(std::string_view word) { return called(word, backdrops).paint; }

}  // namespace atelier::places
