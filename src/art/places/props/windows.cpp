#include "art/places/openings.h"
#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

// What a window throws on the floor by day.
void fallen_light(Scene& s, double half) {
  const double y = s.floor_from_here() + 16, aside = 46;
  s.straight(
      {{aside - half, y}, {aside + half, y}, {aside * 2.2 + half * 1.5, y + 58}, {aside * 2.2 - half * 1.5, y + 58}});
  s.fade({0, y}, {ivory, 0.3}, {0, y + 58}, {ivory, 0.1});
}

// On the wall.
void lattice(Scene& s, Look look) {
  const double half = 46, high = 38;
  s.block(-half - 5, -high - 5, half * 2 + 10, high * 2 + 10, s.wood, 1.3);
  s.area(-half, -high, half * 2, high * 2);
  s.fade({0, -high}, daylight(s), {0, high}, mix(daylight(s), s.wall, 0.25));
  if (look == "open") through(s, [&] { s.area(-half, -high, half * 2, high * 2); });
  grating(s, -half, -high, half * 2, high * 2, look == "open" ? 26 : 12, s.darker(s.wood, 0.1), 2);
  if (s.lamplit()) s.glow({0, 0}, 130, daylight(s));
  else fallen_light(s, half);
}

void moon_window(Scene& s, Look look) {
  const double half = 52;
  s.round({0, 0}, half + 8, half + 8, s.wood, 1.5);
  through(s, [&] { s.oval({0, 0}, half, half); });
  if (!look.empty()) {
    cairo_save(s.cr);
    s.oval({0, 0}, half, half);
    cairo_clip(s.cr);
    look == "bamboo" ? s.put(bamboo, {-24, half}, 1) : s.put(tree, {-40, half + 14}, 1.15, look);
    cairo_restore(s.cr);
  }
  s.oval({0, 0}, half, half);
  s.bars(2, s.mood.ink, 0.8);
  if (s.lamplit()) s.glow({0, 0}, 150, daylight(s));
}

// Cloth that frames the middle; it hangs from the beam.
void curtain(Scene& s, Look look) {
  const Colour c = cloth(look);
  for (int side : {-1, 1}) {
    const double x = side * 92;
    s.smooth({{x + side * 34, -143},
              {x - side * 30, -146},
              {x - side * 62, -143},
              {x - side * 34, -90},
              {x + side * 8, -52},
              {x + side * 2, 0},
              {x + side * 34, 0}});
    s.fade_edged({x - side * 40, 0}, {lighter(c, 0.16), 0.96}, {x + side * 34, 0}, {s.darker(c, 0.16), 0.96}, 1.2, 0.6);
    for (int i = 0; i < 5; ++i) {
      s.add_curve({x + side * (26 - i * 17), -148}, {x + side * (24 - i * 9), -100}, {x + side * (26 - i * 4), -70},
                  {x + side * (27 - i * 4), -54});
      cairo_line_to(s.cr, x + side * (28 - i * 6), -4);
    }
    s.pen(1.1, 0.6, s.darker(c, 0.4));
    s.dash({x + side * 30, -54}, {x + side * 6, -50}, 6, gilt, 0.95);
  }
  s.block(-130, -160, 260, 18, s.darker(c, 0.12), 1.1);
}

void hanging_robe(Scene& s, Look look) {
  const Colour c = look == "white" ? ivory : cloth(look);
  s.rule({-34, -52}, {34, -52}, 3.6, 0.9);
  s.cut({{-31, -49}, {31, -49}, {34, -16}, {17, -14}, {20, 52}, {-20, 52}, {-17, -14}, {-34, -16}}, c, 1.3);
  s.dash({-8, -49}, {3, -10}, 3, s.darker(c, 0.35), 0.7);
  s.dash({8, -49}, {-3, -10}, 3, s.darker(c, 0.35), 0.7);
  for (int i = -1; i <= 1; ++i) s.rule({i * 8.0, 2}, {i * 10.0, 48}, 1.4, 0.3);
}

void embroidery(Scene& s) {
  for (double x : {-22.0, 22.0}) s.rule({x, 0}, {x, -44}, 3, 0.85);
  s.round({0, -48}, 28, 20, wicker, 1.3);
  s.round({0, -48}, 24, 16.5, ivory, 1);
  s.begin();
  for (int i = 0; i < 5; ++i) s.add_oval({std::cos(i * 1.257) * 5, std::sin(i * 1.257) * 5 - 49}, 4, 3.4);
  s.fill(rgb(0xd98a8a));
  s.curve({{6, -45}, {14, -40}, {19, -45}}, 3, grass_green, 0.9);
}

}  // namespace

const std::vector<Prop> windows{
    {"lattice", lattice, {"open"}}, {"moon window", moon_window, {"peach", "bamboo"}},
    {"curtain", curtain, cloths()}, {"hanging robe", hanging_robe, cloths()},
    {"embroidery", embroidery},
};

}  // namespace atelier::places
