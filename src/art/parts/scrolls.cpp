
#include <algorithm>
#include <utility>

#include "art/parts/surfaces.h"

namespace atelier::parts {

namespace {

// Of dark wood with brass ends, lying or upright: what all scrolls hang on and roll around.
void rod(Brush& b, const Box& box) {
  const bool lies = box.width > box.height;
  const double half = std::min(box.width, box.height) / 2;
  shadow(b, box, half, 4);
  rounded(b, box, half);
  b.fill(rgb(0x20130d));
  for (const auto& [part, c] : {std::pair{0.86, rgb(0x3a241a)}, {0.6, rgb(0x5f4030)}, {0.28, rgb(0x8a5f42)}}) {
    const double thick = 2 * half * part, off = -half * (1 - part) * 0.6;  // the light comes from above or left
    rounded(b, lies ? Box{box.x, box.y + off, box.width, thick} : Box{box.x + off, box.y, thick, box.height}, half);
    b.fill(c);
  }
  for (int end : {-1, 1}) {
    const Box cap = lies ? Box{box.x + end * (box.width / 2 - half), box.y, 2 * half, 2 * half + 2}
                         : Box{box.x, box.y + end * (box.height / 2 - half), 2 * half + 2, 2 * half};
    shaded(b, cap, half * 0.7, rgb(0xe6c673), rgb(0x94702a));
    rim(b, cap, half * 0.7, rgb(0x3a2a14), 0.9, 0.8);
  }
}

// Paper between two rods, one above and one below if it hangs, else left and right; silk along its open sides.
Box scroll(Brush& b, const Box& box, double rods, bool hangs) {
  const Box paper{box.x, box.y, box.width - (hangs ? 2 : 1) * rods, box.height - rods};
  const double silk = rods < 12 ? 3 : hangs ? 10 : 6;
  shadow(b, paper, 2, 7);
  shaded(b, paper, 2, light_paper, dark_paper);
  rounded(b, paper, 2);
  b.within([&] {
    fibres(b, paper);
    for (int side : {-1, 1}) {
      const Box band = hangs ? Box{paper.x + side * (paper.width - silk) / 2, paper.y, silk, paper.height}
                             : Box{paper.x, paper.y + side * (paper.height - silk) / 2, paper.width, silk};
      shaded(b, band, 0, rgb(0xb9a67c), rgb(0xa8946a));
      rim(b, band, 0, rgb(0x7a6640), 0.8, 0.6);
    }
  });
  for (int end : {-1, 1})
    rod(b, hangs ? Box{box.x, box.y + end * (box.height - rods) / 2, box.width, rods}
                 : Box{box.x + end * (box.width - rods) / 2, box.y, rods, box.height});
  return paper.grown(-12);
}

}  // namespace

Box hanging_scroll(Brush& b, const Box& box, double rods) { return scroll(b, box, rods, true); }
Box hand_scroll(Brush& b, const Box& box, double rods) { return scroll(b, box, rods, false); }

}  // namespace atelier::parts
