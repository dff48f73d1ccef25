// The covers of the fifteen books: each shows a place of its own, bound in cloth, with a slip for the title.
#include <algorithm>

#include "art/parts/parts.h"
#include "game/media/pictures.h"
#include "game/media/places.h"

namespace {

struct Cover {
  std::uint32_t place, cloth;
};
constexpr Cover covers[] = {{256, 0x7a3a2c}, {110, 0x3f5a74}, {111, 0x5a4a38}, {280, 0x8a5a20}, {5, 0x6b3f2a},
                            {266, 0x8a7040}, {147, 0x7a2e22}, {260, 0x3f5f48}, {277, 0x2f3f5a}, {59, 0x4a5a5f},
                            {142, 0x3f6d78}, {105, 0x4a3a5a}, {6, 0x2f5a52},   {150, 0x8a4a5a}, {107, 0x5f6f3a}};

constexpr double spine = 0.072, rim = 0.018;  // of its width

// Its middle, as large as it has to be.
void picture_on(atelier::Brush& brush, std::uint32_t place, double left, double width, double height) {
  constexpr double whole = 853, horizon = 265, shown_width = 775, shown_height = 366;
  const double scale = std::max(width / shown_width, height / shown_height);
  brush.pane({left + width / 2, height / 2}, width, height - 2 * rim * width, 2);
  brush.within([&] {
    brush.placed({left + (width - whole * scale) / 2, height / 2 - horizon * scale}, scale,
                 [&] { paint_place(brush, 0x56050000 | place, seen_on_maps, whole); });
  });
}

void cover(atelier::Brush& brush, const Asked& asked) {
  const Cover& book = covers[(asked.id & 0xf) - 1];
  const double w = asked.width, h = asked.height, back = spine * w;
  const atelier::Colour thread = atelier::rgb(0xf3ead4);
  brush.pane({w / 2, h / 2}, w, h, 3);
  brush.fill(atelier::rgb(book.cloth));
  picture_on(brush, book.place, back, w - back - rim * w, h);
  for (int stitch = 0; stitch < 4; ++stitch) {
    const double y = h * (0.14 + stitch * 0.24);
    brush.line({{1, y}, {back - 2, y}}, 1.1, thread, 0.85);
  }
  brush.line({{back - 2.5, 2}, {back - 2.5, h - 2}}, 1, thread, 0.7);
}

}  // namespace

const Painted book_covers{0x560f10, {182, 84}, cover, 1};
