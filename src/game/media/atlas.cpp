// The picture under the world map: coast and rivers, sand in the north-west, snow in the west, hills in between.
#include "game/media/brush.h"

namespace {

struct Point {
  double x, y;
};

// A line through these points, as a brush would take it.
void flow(Brush& brush, const std::vector<Point>& points, double w, double h) {
  const auto middle = [](Point a, Point b) { return Point{(a.x + b.x) / 2, (a.y + b.y) / 2}; };
  cairo_new_path(brush.cr);
  Point at = points.front();
  cairo_move_to(brush.cr, at.x * w, at.y * h);
  for (std::size_t i = 1; i < points.size(); ++i) {
    const Point turn = points[i], next = i + 1 < points.size() ? middle(turn, points[i + 1]) : turn;
    cairo_curve_to(brush.cr, (at.x + 2 * turn.x) / 3 * w, (at.y + 2 * turn.y) / 3 * h, (next.x + 2 * turn.x) / 3 * w,
                   (next.y + 2 * turn.y) / 3 * h, next.x * w, next.y * h);
    at = next;
  }
}

const std::vector<Point> coast{{.84, 0},   {.83, .09}, {.87, .2},  {.85, .3},  {.99, .31}, {.9, .42},  {.95, .5},
                               {.99, .62}, {.95, .72}, {.99, .84}, {.93, .93}, {.88, 1.0}, {.86, 1.05}};
const std::vector<std::vector<Point>> rivers{
    {{.2, .5}, {.27, .42}, {.33, .33}, {.37, .2}, {.46, .17}, {.49, .3}, {.48, .46}, {.6, .5}, {.75, .46}, {.88, .33}},
    {{.14, .58}, {.2, .7}, {.26, .84}, {.36, .8}, {.47, .7}, {.58, .79}, {.68, .67}, {.8, .62}, {.97, .6}}};

void soft_spot(Brush& brush, Point at, double radius, std::uint32_t rgb, double w, double h) {
  const double x = at.x * w, y = at.y * h;
  brush.shade(cairo_pattern_create_radial(x, y, 0, x, y, radius * w), {{0, rgb, 0.75}, {1, rgb, 0}});
}

void hills(Brush& brush, double w, double h) {
  for (int n = 0; n < 90; ++n) {
    const double x = brush.any(0.02, 0.84) * w, y = brush.any(0.06, 0.98) * h, size = brush.any(6, 15);
    cairo_move_to(brush.cr, x - size, y);
    cairo_curve_to(brush.cr, x - size * 0.4, y - size * 0.3, x - size * 0.3, y - size, x, y - size);
    cairo_curve_to(brush.cr, x + size * 0.3, y - size, x + size * 0.4, y - size * 0.2, x + size, y);
    brush.colour(ink, 0.16);
    cairo_set_line_width(brush.cr, 1.2);
    cairo_stroke(brush.cr);
  }
}

}  // namespace

void atlas(Brush& brush, double w, double h) {
  constexpr std::uint32_t sea = 0x9fb6bb, sand = 0xdcc48e, meadow = 0xb9c4a0, snow = 0xf4f6f4;
  brush.colour(0xe6dabd);
  cairo_paint(brush.cr);
  soft_spot(brush, {.2, .12}, .42, sand, w, h);
  soft_spot(brush, {.68, .75}, .45, meadow, w, h);
  soft_spot(brush, {.06, .62}, .26, snow, w, h);
  hills(brush, w, h);
  for (const auto& river : rivers) {
    flow(brush, river, w, h);
    brush.colour(sea);
    cairo_set_line_width(brush.cr, 4);
    cairo_stroke(brush.cr);
  }
  flow(brush, coast, w, h);
  cairo_line_to(brush.cr, w * 1.1, h * 1.1);
  cairo_line_to(brush.cr, w * 1.1, -h * 0.1);
  cairo_close_path(brush.cr);
  brush.colour(sea);
  cairo_fill_preserve(brush.cr);
  brush.colour(ink, 0.5);
  cairo_set_line_width(brush.cr, 1.5);
  cairo_stroke(brush.cr);
}
