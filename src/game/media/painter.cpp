// Default pictures: what a number looks like until an artist puts a file into media/. Always the same, and all of one
// hand: ink, rice paper, a little red and green.
#include "game/media/brush.h"
#include "game/media/media.h"

namespace {

// Ranges of hills, the farther the paler.
void place(Brush& brush, double w, double h) {
  brush.shade(cairo_pattern_create_linear(0, 0, 0, h), {{0, paper}, {1, mist}});
  for (int range = 0; range < 4; ++range) {
    const double base = h * (0.45 + range * 0.14), height = h * brush.any(0.12, 0.28);
    const double turn = brush.any(0, 6), wide = brush.any(1.5, 4);
    cairo_move_to(brush.cr, 0, h);
    for (double x = 0; x <= w + 8; x += 8) {
      const double t = x / w * wide * std::numbers::pi + turn;
      cairo_line_to(brush.cr, x,
                    base - height * (0.6 * std::abs(std::sin(t)) + 0.3 * std::sin(t * 2.7) + 0.08 * std::sin(t * 9)));
    }
    cairo_line_to(brush.cr, w, h);
    brush.colour(range % 2 ? green : ink, 0.14 + range * 0.1);
    cairo_fill(brush.cr);
  }
}

void panel(Brush& brush, double w, double h, std::uint32_t ground, double alpha) {
  const double round = std::min({6.0, w / 6, h / 6});
  brush.sheet(1, 1, w - 2, h - 2, round);
  brush.colour(ground, alpha);
  cairo_fill_preserve(brush.cr);
  brush.colour(ink, 0.8);
  cairo_set_line_width(brush.cr, 1.5);
  cairo_stroke(brush.cr);
  if (w < 60 || h < 30) return;
  brush.sheet(4.5, 4.5, w - 9, h - 9, round / 2);
  brush.colour(ground == paper ? red : old_paper, 0.45);
  cairo_set_line_width(brush.cr, 1);
  cairo_stroke(brush.cr);
}

// A head and shoulders in ink, on the colour of that person.
void portrait(Brush& brush, double w, double h) {
  constexpr std::uint32_t grounds[] = {0xc9b68f, 0xa9b8a4, 0xb8a3a0, 0x9fb0b8, 0xcbb9a6, 0xb4b08c};
  const std::uint32_t ground = grounds[brush.random() % std::size(grounds)];
  panel(brush, w, h, ground, 1);
  const double head = h * 0.2, x = w / 2 + brush.any(-0.03, 0.03) * w, y = h * 0.38;
  brush.colour(ink, 0.85);
  cairo_move_to(brush.cr, x - w * 0.36, h * 0.96);
  cairo_curve_to(brush.cr, x - w * 0.34, h * 0.66, x - w * 0.1, h * 0.64, x, h * 0.6);
  cairo_curve_to(brush.cr, x + w * 0.1, h * 0.64, x + w * 0.34, h * 0.66, x + w * 0.36, h * 0.96);
  cairo_close_path(brush.cr);
  cairo_fill(brush.cr);
  cairo_arc(brush.cr, x, y - head * 0.35, head * 1.08, 0, 2 * std::numbers::pi);
  cairo_fill(brush.cr);
  cairo_arc(brush.cr, x, y - head * 1.45, head * brush.any(0.25, 0.45), 0, 2 * std::numbers::pi);
  cairo_fill(brush.cr);
  brush.colour(0xe8d3b5);
  cairo_save(brush.cr);
  cairo_translate(brush.cr, x, y);
  cairo_scale(brush.cr, 0.82, 1);
  cairo_arc(brush.cr, 0, 0, head, 0, 2 * std::numbers::pi);
  cairo_restore(brush.cr);
  cairo_fill(brush.cr);
}

// Lacquered, for letters in bright colours.
void dark_panel(Brush& brush, double w, double h) { panel(brush, w, h, lacquer, 1); }

void icon(Brush& brush, double w, double h) {
  panel(brush, w, h, old_paper, 1);
  brush.colour(brush.random() % 2 ? red : green, 0.8);
  cairo_set_line_width(brush.cr, w / 12);
  cairo_set_line_cap(brush.cr, CAIRO_LINE_CAP_ROUND);
  cairo_move_to(brush.cr, w * brush.any(0.2, 0.4), h * brush.any(0.2, 0.4));
  cairo_curve_to(brush.cr, w * brush.any(0.2, 0.8), h * brush.any(0.2, 0.8), w * brush.any(0.2, 0.8),
                 h * brush.any(0.2, 0.8), w * brush.any(0.6, 0.8), h * brush.any(0.6, 0.8));
  cairo_stroke(brush.cr);
}

// Click to go on. It blinks.
constexpr FrameList blinking{2, 450};
void marker(Brush& brush, double w, double h) {
  cairo_move_to(brush.cr, w * 0.1, h * 0.2);
  cairo_line_to(brush.cr, w * 0.9, h * 0.2);
  cairo_line_to(brush.cr, w * 0.5, h * 0.9);
  cairo_close_path(brush.cr);
  brush.colour(red, brush.frame == 0 ? 1 : 0.25);
  cairo_fill(brush.cr);
}

void head(Brush& brush, double w, double h) {
  constexpr std::uint32_t portraits = 0x56080000;
  brush.random.seed(portraits + (brush.id & 0xfff));
  portrait(brush, w, h);
}

// A stroke of ink on which white letters stand, whatever lies below.
void ink_stroke(Brush& brush, double w, double) {
  brush.shade(cairo_pattern_create_linear(0, 0, w, 0),
              {{0, ink, 0}, {0.11, ink, 0.85}, {0.89, ink, 0.85}, {1, ink, 0}});
}

// Behind the names on a map.
void plate(Brush& brush, double w, double h) {
  brush.sheet(0, 0, w, h, h / 3);
  brush.colour(ink, 0.8);
  cairo_fill(brush.cr);
}

// How fond somebody is of the hero.
void heart(Brush& brush, double w, double h) {
  cairo_move_to(brush.cr, w / 2, h * 0.95);
  cairo_curve_to(brush.cr, -w * 0.3, h * 0.4, w * 0.2, -h * 0.25, w / 2, h * 0.3);
  cairo_curve_to(brush.cr, w * 0.8, -h * 0.25, w * 1.3, h * 0.4, w / 2, h * 0.95);
  brush.colour(red, 0.9);
  cairo_fill(brush.cr);
}

// What is left of life, inner strength and rage.
template <std::uint32_t rgb>
void bar(Brush& brush, double w, double h) {
  brush.sheet(0, 0, w, h, std::min(w, h) / 2);
  brush.colour(rgb, 0.9);
  cairo_fill(brush.cr);
}

// The kinds of pictures by their folder, or by more digits of the number: how large, and how painted.
struct Kind {
  std::uint32_t digits;
  PictureSize size;
  void (*paint)(Brush&, double w, double h);
};
const Kind kinds[] = {
    {0x56050029, {640, 480}, atlas},
    {0x56061, {48, 40}, place_sign},
    {0x56062, {86, 34}, [](Brush& b, double w, double h) { panel(b, w, h, paper, 1); }},
    {0x56063, {56, 56}, head},
    {0x560b0016, {64, 64}, story_mark},
    {0x56060004, {22, 24}, padlock},
    {0x5616008b, {420, 34}, ink_stroke},
    {0x560a0014, {60, 18}, plate},
    {0x560a003b, {380, 170}, dark_panel},
    {0x560a003e, {372, 26}, dark_panel},
    {0x56160065, {300, 34}, dark_panel},
    {0x5603001e, {200, 40}, dark_panel},
    {0x5616008a, {16, 16}, heart},
    {0x560a0015, {111, 10}, bar<red>},
    {0x560a0016, {111, 10}, bar<0x3f6d86>},
    {0x560a0017, {111, 10}, bar<0xc58a3a>},
    {0x5605, {853, 480}, place},
    {0x5615, {853, 480}, place},
    {0x560b, {430, 293}, place},
    {0x5608, {100, 100}, portrait},
    {0x5609, {160, 240}, portrait},
    {0x560e, {60, 60}, icon},
    {0x560c, {60, 60}, icon},
    {0x560f, {60, 60}, icon},
    {0x5606, {70, 60}, icon},
    {0x5604, {124, 46}, [](Brush& b, double w, double h) { w > 400 ? place(b, w, h) : panel(b, w, h, paper, 1); }},
    {0x560a, {320, 160}, [](Brush& b, double w, double h) { panel(b, w, h, paper, 1); }},
    {0x5603, {200, 40}, [](Brush& b, double w, double h) { panel(b, w, h, 0xfbf6ea, 1); }},
    {0x5614, {200, 20}, [](Brush& b, double w, double h) { panel(b, w, h, old_paper, 0.6); }},
    {0x3301, {14, 14}, marker},
    {0x5616, {120, 40}, [](Brush& b, double w, double h) { panel(b, w, h, paper, 1); }},
};

// Some panels are larger than their folder's usual button.
const Kind& kind_of(std::uint32_t id) {
  for (const Kind& kind : kinds)
    if (kind.digits == id >> 16 || kind.digits == id >> 12 || kind.digits == id) return kind;
  return kinds[std::size(kinds) - 1];
}

}  // namespace

void set_painter() {
  painter.size = [](std::uint32_t id) { return kind_of(id).size; };
  painter.frames = [](std::uint32_t id) { return kind_of(id).paint == marker ? blinking : FrameList{}; };
  painter.paint = [](std::uint32_t id, int width, int height, int frame) {
    Picture picture(width, height);
    Brush brush(picture, id, frame);
    kind_of(id).paint(brush, width, height);
    return picture;
  };
}
