#include <algorithm>

#include "art/people/beings.h"
#include "art/people/dress.h"
#include "art/people/hair.h"
#include "art/people/held.h"
#include "art/people/people.h"

namespace atelier::people {

namespace {

void paper_behind(Brush& b, Colour ground, double height) {
  b.set(ground);
  cairo_paint(b.cr);
  b.wash({0, 40}, 62, 56, lighter(ground, 0.8), 0.85);
  for (int i = 0; i < 4; ++i) {
    const Point at{b.any(-50, 50), b.any(62, height)};
    b.wash(at, b.any(24, 50), b.any(5, 12), mix(ground, ink, 0.35), 0.13);
  }
}

// Paints about a head that stands on its neck, as large as there is room.
template <class Paint>
void on_neck(Brush& b, const Looks& l, Paint paint) {
  const double size = std::min(1.36 * l.build->head, 69 / (height_of_hair(l) + 18)), side = l.turn < 0 ? -1 : 1;
  const Point at{side * std::abs(std::sin(l.turn)) * -2.2, 72 - 18 * size + (l.young() ? 3 : 0)};
  b.placed(at, {size * side, size}, [&] { b.turned(l.mood->nod, {0, 16}, paint); });
}

void bust(Brush& b, const Looks& l, double height) {
  const Head h(l, std::abs(l.turn) * 0.8, 0);
  on_neck(b, l, [&] { hair_behind(b, h, 80); });
  carried_behind(b, l);
  shoulders(b, Bust(l, height));
  on_neck(b, l, [&] {
    whole_head(b, h);
    hair_over_shoulder(b, h);
  });
  carried_before(b, l);
}

}  // namespace

void portrait(Brush& b, const Looks& l, double height) {
  const Being* being = l.being;
  const double seen = std::max(height, 55 + height * 0.45);  // of a wide one the head is the last to be cut
  b.placed({50, 0}, height / seen, [&] {
    paper_behind(b, l.ground, height);
    if (being && being->portrait) return b.placed({}, {l.turn < 0 ? -1.0 : 1.0, 1}, [&] { being->portrait(b); });
    bust(b, being ? being->made_of(l) : l, std::max(height, 100.0));
    if (being) being->on_portrait(b);
  });
}

}  // namespace atelier::people
