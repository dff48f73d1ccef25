#include "art/places/props/roofs.h"

#include <algorithm>
#include <cmath>

#include "art/tables.h"

namespace atelier::places {

namespace {

constexpr Build all_builds[] = {
    {"tiled", rgb(0x55534f), rgb(0xf1e9d8), rgb(0x6f4a38), rgb(0x6b4a38)},
    {"thatched", rgb(0xb59a62), rgb(0xe6d9b8), rgb(0x7a6040), rgb(0x5d4630)},
    {"red", rgb(0x4f504b), rgb(0xb9705a), rgb(0x8e3f30), rgb(0x6b3428)},
    {"pale", rgb(0x5b5f60), rgb(0xfaf6ea), rgb(0x8b857a), rgb(0x4f4a44)},
    {"golden", rgb(0xc08f3a), rgb(0xb5523f), rgb(0x8e3428), rgb(0x6b2a20)},
    {"snowy", rgb(0xf3f6f8), rgb(0xd5d2cc), rgb(0x6a5a50), rgb(0x55473e)},
    {"shabby", rgb(0x6b665c), rgb(0xcabfa6), rgb(0x75675a), rgb(0x5a4f46)},
    {"burnt", rgb(0x3c3834), rgb(0x6f675c), rgb(0x3a332e), rgb(0x24201c)},
    {"log", rgb(0x8f7a52), rgb(0x9c7a56), rgb(0x6a4c34), rgb(0x4c3626)},
};

// The lines of a roof, as parts of its width and height: where ridge and eaves end.
struct Curve {
  double ridge, lift;
};

// One row of tiles, from the ridge (at `part` of it, -1 to 1) down to the eaves.
void row_of_tiles(Scene& s, Point eaves, double half, double high, Curve curve, double part) {
  const double top = eaves.y - high, ridge = half * curve.ridge, up = high * curve.lift * std::pow(part, 4);
  s.add_curve({eaves.x + part * ridge, top + 1}, {eaves.x + part * ridge * 1.14, top + high * 0.5},
              {eaves.x + part * half * 0.86, eaves.y - high * 0.06},
              {eaves.x + part * half * 1.13, eaves.y + high * 0.06 * (1 - part * part) - up});
}

void outline(Scene& s, Point eaves, double half, double high, Curve curve) {
  const double top = eaves.y - high, ridge = half * curve.ridge, corner = eaves.y - high * curve.lift;
  const auto to = [&](double a, double ay, double b, double by, double c, double cy) {
    cairo_curve_to(s.cr, eaves.x + a, ay, eaves.x + b, by, eaves.x + c, cy);
  };
  s.begin();
  cairo_move_to(s.cr, eaves.x - half * 1.14, corner);
  to(-half * 0.86, eaves.y - high * 0.06, -ridge * 1.14, top + high * 0.5, -ridge, top);
  cairo_line_to(s.cr, eaves.x + ridge, top);
  to(ridge * 1.14, top + high * 0.5, half * 0.86, eaves.y - high * 0.06, half * 1.14, corner);
  to(half * 0.7, eaves.y + high * 0.14, -half * 0.7, eaves.y + high * 0.14, -half * 1.14, corner);
  cairo_close_path(s.cr);
}

void ridge_beam(Scene& s, Point top, double half, double thick, Colour c) {
  s.curve({top + Point{-half * 1.08, -4.5 * thick}, top + Point{-half * 0.9, -thick}, top + Point{0, -0.6 * thick},
           top + Point{half * 0.9, -thick}, top + Point{half * 1.08, -4.5 * thick}},
          4.2 * thick, c, 0.9, 0.1, [](double) { return 0.9; });
}

}  // namespace

const Build& built(Look look) { return look.empty() ? all_builds[0] : called(look, all_builds); }

std::vector<Look> builds() {
  std::vector<Look> words;
  for (const Build& b : all_builds) words.push_back(b.word);
  return words;
}

void roof(Scene& s, Point eaves, double half, double high, const Build& build) {
  const bool straw = build.word == "thatched", snow = build.word == "snowy";
  const Curve curve = straw ? Curve{0.62, 0.02} : Curve{0.58, 0.26};
  const double top = eaves.y - high, thick = high / 22;
  outline(s, eaves, half, high, curve);
  s.fade({0, top}, lighter(build.tile, 0.16), {0, eaves.y + 3}, mix(build.tile, rgb(0), 0.16));
  outline(s, eaves, half, high, curve);
  s.bars(1.2 * thick, s.mood.ink, 0.8);
  const int rows = std::max(5, int(half / 5));
  for (int i = -rows; i <= rows; ++i) row_of_tiles(s, eaves, half, high, curve, i / (rows + 0.4));
  s.pen(straw ? 0.9 : 1, 0.4, snow ? rgb(0x9fb0be) : straw ? s.darker(build.tile, 0.4) : lighter(build.tile, 0.4));
  if (!straw)
    ridge_beam(s, {eaves.x, top}, half * curve.ridge, thick,
               build.word == "golden" ? rgb(0x8a5a20)
               : snow                 ? white
                                      : s.mood.ink);
}

void steps(Scene& s, Point foot, double half, double high, int count) {
  for (int i = 0; i < count; ++i) {
    const double reach = half * (1 + 0.16 * (count - i)), top = foot.y - high * (i + 1) / count;
    s.field(foot.x - reach, top, 2 * reach, high / count, s.darker(rgb(0xb9b3a4), i & 1 ? 0.12 : 0.02));
    s.add_line({foot.x - reach, top}, {foot.x + reach, top});
    s.pen(1, 0.45);
  }
}

}  // namespace atelier::places
