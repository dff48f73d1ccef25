// What cards lie on.
#include "game/media/pictures.h"

#include "engine/widgets/button.h"

using atelier::Brush;
using atelier::Point;
using atelier::rgb;

namespace {

constexpr atelier::Colour lamplight = rgb(0xf3d98c), dark = rgb(0x120c06);

// Cloth from the upper to the lower edge of the view, between two golden cords.
void paint_cloth(Brush& b, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  b.pane({w / 2, h / 2}, w, h);
  b.fill(rgb(0x34524a));
  b.wash({w / 2, h * 0.48}, w * 0.52, h * 0.54, rgb(0x5c8272), 0.7);
  for (int thread = 0; thread < 900; ++thread) {
    const double x = b.any(0, w - 12), y = b.any(0, h);
    b.pane({x + 6, y}, b.any(2, 12), 1);
    b.fill(b.chance(0.5) ? atelier::white : dark, 0.03);
  }
  for (const double x : {0.75, w - 0.75}) {
    b.pane({x, h / 2}, 1.5, h);
    b.fill(atelier::brass);
  }
}

void paint_board(Brush& b, const Asked& asked) {
  const Point middle{asked.width / 2, asked.height / 2};
  b.box(middle, asked.width, asked.height, rgb(0x4a3024), 8, 1.4, 4);
  b.pane(middle, asked.width - 2, asked.height - 2, 8);
  b.outline(1.4, atelier::brass);
}

// It lights up where a card can be laid.
void paint_cell(Brush& b, const Asked& asked) {
  const Point middle{asked.width / 2, asked.height / 2};
  const bool lit = asked.frame == Button::hover || asked.frame == Button::pressed,
             free = asked.frame != Button::disabled;
  b.pane(middle, asked.width - 2, asked.height - 2, 6);
  b.fill(lit ? lamplight : dark, lit ? 0.22 : 0.28);
  b.pane(middle, asked.width - 2, asked.height - 2, 6);
  b.outline(lit ? 2 : 1, free ? lamplight : atelier::brass, lit ? 1 : free ? 0.65 : 0.4);
}

// It points to whose turn it is, seen at the right of the board.
void paint_lamp(Brush& b, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  b.wash({w / 2, h / 2}, w * 0.75, w * 0.75, rgb(0xffd98a), 0.7);
  b.flat({{w * 0.15, h * 0.14}, {w * 0.85, h / 2}, {w * 0.15, h * 0.86}, {w * 0.32, h / 2}}, rgb(0xf0cf7a), 1, 1.4);
}

const Painted cloth{0x56160176, {640, 480}, paint_cloth}, board{0x56160077, {372, 372}, paint_board, 8},
    cell{0x56160178, {114, 114}, paint_cell}, lamp{0x56160179, {34, 44}, paint_lamp, 10};

}  // namespace
