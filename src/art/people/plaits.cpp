#include <algorithm>

#include "art/people/dress.h"
#include "art/people/hair.h"

namespace atelier::people {

namespace {

void plait(Brush& b, const Head& h, const Points& p, double width) {
  const Colour hair = h.looks.hair_colour;
  const Points way = softened(p);
  const int links = std::min(9, int(way.size()) - 1);
  for (int i = 0; i <= links; ++i) {
    const Point at = way[std::size_t(i) * (way.size() - 1) / std::size_t(links)];
    b.spot(at, width * (1 - 0.04 * i), width * 0.86, hair, 1, 1.1);
    b.curve({at + Point{-width * 0.6, -width * 0.3}, at + Point{0, width * 0.4}, at + Point{width * 0.6, -width * 0.3}},
            0.8, strand(hair), 0.8);
  }
  const Point end = way.back();
  b.tape({end - Point{width, 0}, end + Point{width, 0}}, 2.4, h.looks.trim, 0.7);
  lock(b, {end + Point{0, 1}, end + Point{-0.6, 5}, end + Point{-1.6 - h.wind * 3, 9}}, width, hair);
}

}  // namespace

void long_plait(Brush& b, const Head& h) {
  plait(b, h, {{h.ear - 1, 11}, {h.ear - 4, 22}, {h.ear + 2, 34}, {h.ear + 3, 42}}, 3.8);
}

void two_plaits(Brush& b, const Head& h) {
  plait(b, h, {{h.ear - 2, 10}, {h.ear - 5, 20}, {h.ear - 1, 32}, {h.ear, 38}}, 3.4);
  plait(b, h, {{h.right, 9}, {h.right + 3, 20}, {h.right - 1, 32}, {h.right - 2, 38}}, 3.4);
}

void queue(Brush& b, const Head& h) { plait(b, h, {{h.left, 10}, {h.left - 5, 22}, {h.left + 1, 36}}, 3); }

void queue_with_robe(Brush& b, const Head& h) {
  if (h.looks.cut->queue) queue(b, h);
}

void many_plaits(Brush& b, const Head& h) {
  for (double x : {-3, 4}) plait(b, h, {{h.ear + x, 9}, {h.ear + x * 1.6 - 2, 24}, {h.ear + x * 1.5, 38}}, 2.2);
  plait(b, h, {{h.right, 8}, {h.right + 3, 22}, {h.right + 1, 38}}, 2.2);
}

}  // namespace atelier::people
