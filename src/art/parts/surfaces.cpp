#include "art/parts/surfaces.h"

#include <algorithm>
#include <cmath>

namespace atelier::parts {

void rounded(Brush& b, const Box& box, double round) {
  b.pane(box.middle(), box.width, box.height, std::min({round, box.width / 2, box.height / 2}));
}

void shaded(Brush& b, const Box& box, double round, Colour top, Colour bottom, double alpha) {
  rounded(b, box, round);
  b.fade({0, box.top()}, top, alpha, {0, box.bottom()}, bottom, alpha);
}

void rim(Brush& b, const Box& box, double round, Colour c, double width, double alpha) {
  rounded(b, box, round);
  b.outline(width, c, alpha);
}

void shadow(Brush& b, const Box& box, double round, double deep) {
  for (double i = deep; i > 0; --i) {
    rounded(b, box.grown(i - 1).moved(1, 3), round + i);
    b.fill(dusk, 0.27 / deep);
  }
}

void fibres(Brush& b, const Box& box) {
  for (int i = 0; i < box.width * box.height / 1500; ++i) {
    const Point from{b.any(box.left(), box.right()), b.any(box.top(), box.bottom())};
    const Point first{b.any(-8, 8), b.any(-3, 3)}, second{b.any(-14, 14), b.any(-5, 5)};
    cairo_move_to(b.cr, from.x, from.y);
    cairo_rel_curve_to(b.cr, first.x, first.y, second.x, second.y, b.any(-20, 20), b.any(-6, 6));
  }
  b.outline(0.8, rgb(0x5a4326), 0.06);
}

void fading_line(Brush& b, Point from, double to, double alpha) {
  b.pane({(from.x + to) / 2, from.y}, std::abs(to - from.x), 1);
  b.fade(from, brown, alpha, {to, from.y}, brown, 0);
}

}  // namespace atelier::parts
