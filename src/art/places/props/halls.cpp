#include "art/places/props/props.h"
#include "art/places/props/roofs.h"

namespace atelier::places {

namespace {

// One of its five parts, closed with paper doors; the one in the middle stands open.
void bay(Scene& s, Point foot, double width, double high, const Build& build, bool lit, bool open) {
  const double left = foot.x - width / 2, top = foot.y - high + 9, sill = foot.y - high * 0.3;
  const Colour inside = lit ? candlelight : s.darker(build.door, 0.5),
               paper = lit ? lamplight_yellow : s.darker(parchment, 0.12);
  s.field(left, top, width, high - 9, open ? inside : paper);
  if (open) return;
  for (int i = 0; i <= 6; ++i) s.add_line({left + width * i / 6, top}, {left + width * i / 6, sill});
  for (int i = 0; i < 5; ++i) s.add_line({left, top + i * 6}, {left + width, top + i * 6});
  s.bars(0.9, build.post, 0.8);
  s.field(left, sill, width, high * 0.3, build.door, 0.9);
}

// On its platform, five bays wide; a golden one has a second roof.
void hall(Scene& s, Look look) {
  const Build& build = built(look);
  const bool lit = s.night() && look != "shabby", palace = look == "golden", painted = palace || look == "red";
  const double half = 118, base = 13, high = 48, top = -base - high;
  s.shadow({0, 2}, half * 1.25, 9, 0.3);
  s.block(-half * 1.08, -base, half * 2.16, base, pale_stone, 1);
  s.add_line({-half * 1.08, -base * 0.55}, {half * 1.08, -base * 0.55});
  s.pen(1, 0.3);
  s.area(-half, top, half * 2, high);
  s.fade({0, top}, s.darker(build.wall, 0.45), {0, -base}, s.darker(build.wall, 0.1));
  for (int i = -2; i <= 2; ++i) bay(s, {i * half * 0.4, -base}, half * 0.33, high, build, lit, i == 0);
  if (lit) s.glow({0, -30}, 220);
  for (int i = -5; i <= 5; i += 2) s.block(i * half * 0.2 - 3, top, 6, high, build.post, 0.8);
  s.field(-half * 1.02, top, half * 2.04, 7, mix(build.post, rgb(0x3f5a52), painted ? 0.6 : 0));
  steps(s, {0, 7}, 26, 20, 4);
  roof(s, {0, top + 3}, half * 1.04, 38, build);
  if (!palace) return;
  s.field(-half * 0.6, top - 50, half * 1.2, 15, s.darker(build.wall, 0.3));
  roof(s, {0, top - 46}, half * 0.74, 34, build);
}

void pagoda(Scene& s, Look look) {
  double y = 0;
  const Build& build = built(look);
  const bool lit = s.night();
  double half = 36;
  s.shadow({0, y + 2}, half * 1.5, 7);
  for (int storey = 0; storey < 6; ++storey) {
    const double high = storey ? 15 : 24, top = y - high;
    s.area(-half * 0.8, top, half * 1.6, high);
    s.fade({0, top}, s.darker(build.wall, 0.3), {0, y}, build.wall);
    for (int i = -1; i <= 1; ++i)
      s.field(i * half * 0.48 - 3.4, top + high * 0.3, 6.8, high * 0.55, lit && storey > 2 ? flame_yellow : build.door,
              0.95);
    if (lit && storey == 4) s.glow({0, top}, 130);
    for (double x : {-0.8, -0.26, 0.26, 0.8}) s.add_line({x * half, y}, {x * half, top});
    s.bars(1.8, build.post, 0.9);
    roof(s, {0, top + 2}, half, 12, build);
    y = top - 9;
    half *= 0.86;
  }
  s.rule({0, y}, {0, y - 26}, 3, 0.9);
  for (int i = 0; i < 3; ++i) s.rule({i - 5.0, y - 6 - i * 5}, {5.0 - i, y - 6 - i * 5}, 1.6, 0.9);
}

// Open on all sides, with a bench around it.
void pavilion(Scene& s, Look look) {
  const Build& build = built(look);
  const double half = 46, high = 50;
  s.shadow({0, 2}, half * 1.4, 7);
  s.block(-half, -6, half * 2, 6, pale_stone, 1);
  s.field(-half * 0.86, -22, half * 1.72, 3, build.post);
  for (int i = -8; i <= 8; ++i)
    if (std::abs(i) > 2) s.add_line({i * half * 0.1, -20}, {i * half * 0.1, -6});
  s.bars(1.4, build.post, 0.8);
  for (double x : {-0.86, -0.32, 0.32, 0.86}) s.block(x * half - 2.4, -high, 4.8, high - 6, build.post, 0.8);
  const double top = -high, tip = top - 40;
  s.begin();
  s.add_curve({-half * 1.3, top - 8}, {-half * 0.7, top - 2}, {-half * 0.2, tip + 16}, {0, tip});
  cairo_curve_to(s.cr, half * 0.2, tip + 16, half * 0.7, top - 2, half * 1.3, top - 8);
  cairo_curve_to(s.cr, half * 0.7, top + 6, -half * 0.7, top + 6, -half * 1.3, top - 8);
  s.edged(build.tile, 1.3);
  for (int i = -6; i <= 6; ++i) {
    const double t = i / 6.0;
    s.add_curve({t * 3, tip + 6}, {t * half * 0.2, tip + 18}, {t * half * 0.66, top - 4},
                {t * half * 1.16, top - (t * t > 0.9 ? 5 : 0)});
  }
  s.bars(1, lighter(build.tile, 0.4), 0.4);
  s.round({0, tip - 3}, 3.4, 5, build.post, 1);
}

void tower(Scene& s, Look look) {
  const Build& build = built(look);
  const double high = 92;
  s.shadow({0, 0}, 30, 5);
  if (look == "log")
    for (int i = 0; i < 4; ++i) {
      const double t = i / 4.0, x = 22 * (1 - 0.35 * t), y = 22 * (1 - 0.35 * (t + 0.25));
      s.rule({-x, -high * t}, {y, -high * (t + 0.25)}, 2, 0.6);
      s.rule({x, -high * t}, {-y, -high * (t + 0.25)}, 2, 0.6);
      s.rule({-x, -high * t}, {-y, -high * (t + 0.25)}, 3.4, 0.9);
      s.rule({x, -high * t}, {y, -high * (t + 0.25)}, 3.4, 0.9);
    }
  else {
    s.cut({{-25, 0}, {-18, -high}, {18, -high}, {25, 0}}, granite);
    for (int i = 1; i < 9; ++i) s.add_line({i * 0.8 - 25, -i * high / 9}, {25 - i * 0.8, -i * high / 9});
    s.pen(1, 0.22);
  }
  s.block(-21, -high - 16, 42, 16, build.wall, 1);
  roof(s, {0, -high - 14}, 24, 16, look == "log" ? built("thatched") : build);
}

}  // namespace

const std::vector<Prop> halls{
    {"hall", hall, builds()},
    {"pagoda", pagoda, builds()},
    {"pavilion", pavilion, builds()},
    {"tower", tower, builds()},
};

}  // namespace atelier::places
