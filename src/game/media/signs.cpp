// The signs of places on the maps: landmarks on the land, elsewhere small views.
#include "art/parts/parts.h"
#include "game/media/pictures.h"
#include "game/media/places.h"

using atelier::Brush;

namespace {

void landmark(Brush& brush, const Asked& asked) {
  cairo_scale(brush.cr, asked.height / 80, asked.height / 80);
  paint_place(brush, 0x56050000 | asked.number(), seen_on_maps, asked.width * 80 / asked.height);
}

// What is small shows the middle of its place, larger than the whole would be.
void view(Brush& brush, const Asked& asked) {
  const std::uint32_t place = 0x56050000 | (asked.id & 0xfff);
  const double nearer = has_ground(place) ? 1.45 : 1, middle = has_ground(place) ? 296 : 240;
  const double scale = asked.height / 480 * nearer, width = 853;
  const auto inside = [&](Brush& b) {
    b.placed({-width / 2 * scale, -middle * scale}, scale, [&] { paint_place(b, place, seen_on_maps, width); });
  };
  atelier::parts::view(brush, {asked.width / 2, asked.height / 2, asked.width, asked.height}, inside);
}

// Somebody has something to tell.
void story_mark(Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  brush.straight({{w / 2, 1}, {w - 1, h / 2}, {w / 2, h - 1}, {1, h / 2}});
  brush.fill_edged(atelier::cinnabar, 1.4, 1, atelier::cream);
}

void padlock(Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  brush.ring({w / 2, h * 0.4}, w * 0.24, w * 0.1, atelier::iron);
  brush.box({w / 2, h * 0.66}, w * 0.76, h * 0.52, atelier::old_gold, 2, 1.4, 2);
  brush.dot({w / 2, h * 0.63}, w * 0.08, atelier::ink);
  brush.line({{w / 2, h * 0.63}, {w / 2, h * 0.76}}, w * 0.07, atelier::ink);
}

}  // namespace

const Painted landmarks{0x56061, {54, 40}, landmark}, views{0x56064, {78, 48}, view, 4},
    story_marks{0x560b0016, {14, 14}, story_mark}, padlocks{0x56060004, {22, 24}, padlock};
