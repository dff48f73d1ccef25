// What screens are made of: paper, wood and small marks.
#include "art/parts/parts.h"

#include "game/media/pictures.h"

namespace parts = atelier::parts;
using atelier::Brush;
using parts::Box;

namespace {

// What lies around a part of a screen, its shadow above all, lies within the picture too.
template <void (*paint)(Brush&, const Box&), int margin>
void part(Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height, around = std::min({double(margin), w / 12, h / 12});
  paint(brush, {w / 2, h / 2, w - 2 * around, h - 2 * around});
}
constexpr auto sheet = part<parts::sheet, 8>, painted_sheet = part<parts::painted_sheet, 8>,
               slate = part<parts::slate, 6>;

void entry(Brush& brush, const Asked& asked) {
  parts::slot(brush, {asked.width / 2, asked.height / 2, asked.width, asked.height});
}

void board(Brush& brush, const Asked& asked) {
  using enum parts::Is;
  constexpr parts::Is states[] = {usual, hovered, pressed, chosen, off};
  parts::board(brush, {asked.width / 2, asked.height / 2 - 1, asked.width - 2, asked.height - 4}, "", 16,
               states[asked.frame]);
}

// A stroke of ink on which white letters stand, whatever lies below.
void ink_stroke(Brush& brush, const Asked& asked) {
  cairo_pattern_t* stroke = cairo_pattern_create_linear(0, 0, asked.width, 0);
  const auto& [r, g, b] = atelier::ink;
  for (const auto& [at, alpha] : {std::pair{0.0, 0.0}, {0.11, 0.85}, {0.89, 0.85}, {1.0, 0.0}})
    cairo_pattern_add_color_stop_rgba(stroke, at, r, g, b, alpha);
  cairo_set_source(brush.cr, stroke);
  cairo_paint(brush.cr);
  cairo_pattern_destroy(stroke);
}

// Behind the names on a map.
void plate(Brush& brush, const Asked& asked) {
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height, asked.height / 3);
  brush.fill(atelier::ink, 0.8);
}

// What is left of life, inner strength and rage.
template <std::uint32_t colour>
void bar(Brush& brush, const Asked& asked) {
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height, std::min(asked.width, asked.height) / 2);
  brush.fill(atelier::rgb(colour), 0.9);
}

struct Part {
  std::uint32_t digits;
  PictureSize size;
  Painted::Paint paint;
};
constexpr Part all[] = {
    {0x56062, {86, 34}, board},
    {0x5616008b, {420, 34}, ink_stroke},
    {0x560a0014, {60, 18}, plate},
    {0x560a0004, {86, 34}, board},
    {0x560a003b, {380, 170}, slate},
    {0x560a003e, {372, 26}, slate},
    {0x56160065, {300, 34}, slate},
    {0x560a0015, {111, 10}, bar<0x9c3b2e>},
    {0x560a0016, {111, 10}, bar<0x3f6d86>},
    {0x560a0017, {111, 10}, bar<0xc58a3a>},
    {0x56160020, {640, 380}, painted_sheet},
    {0x56160043, {720, 420}, painted_sheet},
    {0x5616001d, {640, 380}, painted_sheet},
    {0x56160047, {640, 172}, sheet},
    {0x56160041, {720, 220}, sheet},
    {0x56160045, {400, 100}, sheet},
    {0x56160025, {640, 172}, sheet},
    {0x56160048, {400, 100}, sheet},
    {0x56160074, {400, 100}, sheet},
    {0x56160049, {196, 250}, entry},
    {0x5606, {70, 60}, sheet},
    {0x5604, {124, 46}, board},
    {0x560a01, {46, 50}, board},
    {0x560a, {320, 160}, sheet},
    {0x5603, {200, 40}, entry},
    {0x5614, {200, 20}, sheet},
    {0x5616, {120, 40}, board},
};
const std::vector<Painted> registered = [] {
  std::vector<Painted> painted;
  painted.reserve(std::size(all));  // they are known by their place
  for (const Part& p : all) painted.emplace_back(p.digits, p.size, p.paint);
  return painted;
}();

}  // namespace

// Click to go on. It blinks.
const Painted marker(0x3301, {14, 14}, {2, 450}, [](Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  brush.flat({{w * 0.1, h * 0.2}, {w * 0.9, h * 0.2}, {w * 0.5, h * 0.9}}, atelier::cinnabar,
             asked.frame == 0 ? 1 : 0.25);
});

// How fond somebody is of the hero.
const Painted heart(0x5616008a, {16, 16}, [](Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  cairo_move_to(brush.cr, w / 2, h * 0.95);
  cairo_curve_to(brush.cr, -w * 0.3, h * 0.4, w * 0.2, -h * 0.25, w / 2, h * 0.3);
  cairo_curve_to(brush.cr, w * 0.8, -h * 0.25, w * 1.3, h * 0.4, w / 2, h * 0.95);
  brush.fill(atelier::cinnabar, 0.9);
});
