#include "art/places/props/leaves.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void flowers(Scene& s, Look look) {
  const Colour c[] = {look.empty() ? rgb(0xd98a8a) : leafage(s, look), warm_glow, rgb(0xa88cc0)};
  s.begin();
  Points heads;
  for (int i = 0; i < 42; ++i) {
    const Point petal{s.any(-72, 72), s.any(-16, 16)};
    heads.push_back({petal.x, petal.y - s.any(6, 13)});
    s.add_line(petal, heads.back());
  }
  s.bars(1.2, s.season.leaf, 0.7);
  for (int t = 0; t < 3; ++t) {
    s.begin();
    for (std::size_t i = t; i < heads.size(); i += 3)
      for (int petal = 0; petal < 4; ++petal)
        s.add_leaf({heads[i].x + std::cos(petal * 1.57) * 2.2, heads[i].y + std::sin(petal * 1.57) * 2}, 2.5, 1.6,
                   petal * 1.57);
    s.fill(c[t], 0.95);
  }
}

void reeds(Scene& s, Look look) {
  s.put(tall_grass, {0, 0}, 1.5, look);
  for (int i = 0; i < 7; ++i) {
    const double x = s.any(-60, 60), y = -s.any(50, 84);
    s.add_line({x, 0}, {x + 6, y});
    s.bars(1.3, oak, 0.8);
    s.oval({x + 6.5, y - 6}, 2.6, 8, 0.12);
    s.fill(oak, 0.95);
  }
}

void lotus(Scene& s, Look look) {
  for (int i = 0; i < 8; ++i) {
    const double x = s.any(-80, 80), y = s.any(-16, 18), r = s.any(12, 22);
    cairo_save(s.cr);
    cairo_translate(s.cr, x, y);
    cairo_scale(s.cr, r, r * 0.34);
    s.begin();
    cairo_move_to(s.cr, 0, 0);
    cairo_arc(s.cr, 0, 0, 1, 0.4, 6.1);
    cairo_close_path(s.cr);
    cairo_restore(s.cr);
    s.edged(mix(grass_green, rgb(0x9ab080), s.any(0, 0.6)), 1.1);
    if (i % 3 || look == "dry") continue;
    s.add_line({x + r, y}, {x + r * 1.1, y - 22});
    s.bars(1.6, moss_green, 0.9);
    for (int petal = -2; petal <= 2; ++petal) {
      s.begin();
      s.add_leaf({x + r * 1.1 + petal * 3, y - 28 + std::abs(petal) * 1.6}, 7, 2.8, petal * 0.42 - pi / 2);
      s.edged(rgb(0xf0b8b8), 0.7);
    }
  }
}

}  // namespace

void bushes(Scene& s, Look look) {
  for (int i = 0; i < 4; ++i)
    leaves(s, {i * 26 - 39 + s.any(-6, 6), -s.any(6, 13)}, s.any(16, 24), 54, s.darker(leafage(s, look), 0.1), 0.9,
           0.55);
}

void tall_grass(Scene& s, Look look) {
  const Colour c = look == "dry" ? hemp : s.darker(s.season.leaf, 0.12);
  for (int tone = 0; tone < 3; ++tone) {
    for (int i = 0; i < 24; ++i) {
      const double x = s.any(-1, 1) * s.any(0.3, 1) * 62, y = s.any(-5, 5), length = s.any(14, 42), b = s.any(-14, 18);
      s.add_curve({x, y}, {x, y - length * 0.5}, {x + b * 0.4, y - length * 0.9}, {x + b, y - length});
    }
    s.bars(1.7 - tone * 0.3, mix(c, tone == 1 ? s.mood.paper : s.mood.ink, tone == 1 ? 0.35 : 0.1 * tone), 0.8);
  }
}

const std::vector<Prop> plants{
    {"bushes", bushes, leafages()}, {"flowers", flowers, leafages()}, {"tall grass", tall_grass, {"dry"}},
    {"reeds", reeds, {"dry"}},      {"lotus", lotus, {"dry"}},
};

}  // namespace atelier::places
