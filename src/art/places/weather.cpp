#include <cmath>
#include <numbers>

#include "art/places/surroundings.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

void rain(Scene& s) {
  for (int i = 0; i < 190; ++i) {
    const Point from{s.any(0, s.width + 40), s.any(-10, s.height)};
    const double length = s.any(12, 30);
    s.add_line(from, from + Point{-length * 0.24, length});
  }
  s.pen(1, 0.34, rgb(0x5f6c74));
}

void snow(Scene& s) {
  s.begin();
  for (int i = 0; i < 200; ++i) {
    const double size = s.any(0.8, 2.4);
    s.add_leaf({s.any(0, s.width), s.any(0, s.height)}, size, size * 0.9, 0);
  }
  s.fill(white, 0.85);
}

void haze(Scene& s) {
  constexpr double thick = 64;
  for (int i = 0; i < 3; ++i) s.veil(s.floor + 52 * i - 20, thick, 0.4);
}

void dust(Scene& s) {
  for (int i = 0; i < 14; ++i)
    s.wash({s.any(0, s.width), s.any(s.floor - 40, 470)}, s.any(80, 240), s.any(14, 44), rgb(0xd9bd8c), 0.34);
}

const Painting weathers[] = {{"", nullptr}, {"rain", rain}, {"snow", snow}, {"haze", haze}, {"dust", dust}};

}  // namespace

Scene::View weather(std::string_view word) { return called(word, weathers).paint; }

void fibres(Scene& s) {
  s.begin();
  for (int i = 0; i < 130; ++i) {
    cairo_move_to(s.cr, s.any(0, s.width), s.any(0, s.height));
    cairo_rel_curve_to(s.cr, s.any(-8, 8), s.any(-3, 3), s.any(-14, 14), s.any(-6, 6), s.any(-22, 22), s.any(-8, 8));
  }
  s.pen(0.8, 0.04);
}

}  // namespace atelier::places
