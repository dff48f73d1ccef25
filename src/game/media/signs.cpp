// The signs of places on the maps, each put together from a few things that an ink drawing knows.
#include <numbers>

#include "game/media/pictures.h"

using atelier::Brush;

namespace {

constexpr std::uint32_t ink = 0x2b2620, paper = 0xefe6d2, old_paper = 0xd9cba9, red = 0x9c3b2e, green = 0x5d6f57,
                        mist = 0xb9c2bd;

enum Thing { hill, snow_hill, house, pagoda, tree, cave, water, tent, banner, wall, road, flower };

// Where its foot stands, how wide and how high it is; all in parts of the sign.
struct Drawn {
  Thing thing;
  double x, foot, width, height;
};

void fill_and_line(Brush& brush, std::uint32_t colour, double line = 1.2) {
  brush.set(atelier::rgb(colour));
  cairo_fill_preserve(brush.cr);
  brush.set(atelier::rgb(ink));
  cairo_set_line_width(brush.cr, line);
  cairo_stroke(brush.cr);
}

void shape(Brush& brush, std::initializer_list<std::pair<double, double>> corners, std::uint32_t colour) {
  cairo_new_path(brush.cr);
  for (const auto& [x, y] : corners) cairo_line_to(brush.cr, x, y);
  cairo_close_path(brush.cr);
  fill_and_line(brush, colour);
}

void slope(Brush& brush, double x, double y, double w, double h, std::uint32_t colour) {
  cairo_new_path(brush.cr);
  cairo_move_to(brush.cr, x - w / 2, y);
  cairo_curve_to(brush.cr, x - w * 0.2, y - h * 0.25, x - w * 0.16, y - h, x, y - h);
  cairo_curve_to(brush.cr, x + w * 0.14, y - h, x + w * 0.24, y - h * 0.2, x + w / 2, y);
  cairo_close_path(brush.cr);
  fill_and_line(brush, colour);
}

void roof(Brush& brush, double x, double y, double w, double h) {
  cairo_new_path(brush.cr);
  cairo_move_to(brush.cr, x - w * 0.5, y - h * 0.25);
  cairo_curve_to(brush.cr, x - w * 0.3, y - h * 0.2, x - w * 0.22, y - h * 0.6, x - w * 0.18, y - h);
  cairo_line_to(brush.cr, x + w * 0.18, y - h);
  cairo_curve_to(brush.cr, x + w * 0.22, y - h * 0.6, x + w * 0.3, y - h * 0.2, x + w * 0.5, y - h * 0.25);
  cairo_line_to(brush.cr, x + w * 0.42, y);
  cairo_line_to(brush.cr, x - w * 0.42, y);
  cairo_close_path(brush.cr);
  fill_and_line(brush, red);
}

void storeys(Brush& brush, double x, double y, double w, double h, int count) {
  const double each = h / count;
  for (int i = 0; i < count; ++i, y -= each, w *= 0.8) {
    shape(brush, {{x - w * 0.33, y}, {x - w * 0.33, y - each * 0.5}, {x + w * 0.33, y - each * 0.5}, {x + w * 0.33, y}},
          paper);
    roof(brush, x, y - each * 0.45, w, each * 0.55);
  }
}

void waves(Brush& brush, double x, double y, double w, double h) {
  for (int line = 0; line < 3; ++line, y -= h / 3) {
    cairo_new_path(brush.cr);
    cairo_move_to(brush.cr, x - w / 2, y);
    for (int crest = 0; crest < 3; ++crest) cairo_rel_curve_to(brush.cr, w / 12, -h / 4, w / 4, -h / 4, w / 3, 0);
    brush.set(atelier::rgb(0x4d6f80));
    cairo_set_line_width(brush.cr, 2);
    cairo_stroke(brush.cr);
  }
}

void disc(Brush& brush, double x, double y, double radius, std::uint32_t colour) {
  cairo_new_path(brush.cr);
  cairo_arc(brush.cr, x, y, radius, 0, 2 * std::numbers::pi);
  fill_and_line(brush, colour, 1);
}

void draw(Brush& brush, Thing thing, double x, double y, double w, double h) {
  switch (thing) {
    case hill:
      return slope(brush, x, y, w, h, green);
    case snow_hill:
      return slope(brush, x, y, w, h, mist), slope(brush, x, y - h * 0.5, w * 0.3, h * 0.5, 0xffffff);
    case house:
      return storeys(brush, x, y, w, h, 1);
    case pagoda:
      return storeys(brush, x, y, w, h, 3);
    case tree:
      shape(brush, {{x - w * 0.07, y}, {x - w * 0.05, y - h * 0.5}, {x + w * 0.05, y - h * 0.5}, {x + w * 0.07, y}},
            ink);
      return disc(brush, x, y - h * 0.62, w * 0.4, green);
    case cave:
      cairo_new_path(brush.cr);
      cairo_arc(brush.cr, x, y - w * 0.4, w * 0.4, std::numbers::pi, 0);
      cairo_line_to(brush.cr, x + w * 0.4, y);
      cairo_line_to(brush.cr, x - w * 0.4, y);
      cairo_close_path(brush.cr);
      return fill_and_line(brush, ink);
    case water:
      return waves(brush, x, y, w, h);
    case tent:
      return shape(
          brush, {{x - w / 2, y}, {x - w * 0.42, y - h * 0.5}, {x, y - h}, {x + w * 0.42, y - h * 0.5}, {x + w / 2, y}},
          paper);
    case banner:
      shape(brush, {{x, y}, {x, y - h}, {x + 1, y - h}, {x + 1, y}}, ink);
      return shape(brush, {{x, y - h}, {x + w, y - h * 0.8}, {x, y - h * 0.55}}, red);
    case wall:
      return shape(brush, {{x - w / 2, y}, {x - w * 0.45, y - h}, {x + w * 0.45, y - h}, {x + w / 2, y}}, old_paper);
    case road:
      return shape(brush, {{x - w / 2, y}, {x - w * 0.08, y - h}, {x + w * 0.08, y - h}, {x + w / 2, y}}, old_paper);
    case flower:
      for (int leaf = 0; leaf < 5; ++leaf)
        disc(brush, x + w * 0.3 * std::cos(leaf * 1.257), y - h / 2 + w * 0.3 * std::sin(leaf * 1.257), w * 0.2,
             0xd99a94);
      return disc(brush, x, y - h / 2, w * 0.14, old_paper);
  }
}

// By the last two digits of the picture's number.
struct Sign {
  unsigned number;
  std::vector<Drawn> things;
};
const Sign signs[] = {
    {0x01, {{wall, .5, .9, .9, .25}, {house, .5, .8, .7, .6}}},                              // a manor
    {0x04, {{house, .35, .85, .55, .55}, {banner, .7, .9, .25, .75}}},                       // a lodge
    {0x05, {{hill, .35, .9, .7, .6}, {pagoda, .65, .9, .45, .8}}},                           // a temple on a hill
    {0x08, {{hill, .4, .9, .75, .55}, {banner, .55, .9, .3, .8}}},                           // a stronghold
    {0x0c, {{house, .42, .75, .6, .55}, {water, .6, .95, .7, .2}}},                          // a hut by the water
    {0x0d, {{hill, .28, .9, .5, .5}, {hill, .72, .9, .5, .6}, {hill, .5, .9, .45, .85}}},    // a steep peak
    {0x0e, {{wall, .5, .9, .95, .4}, {pagoda, .5, .75, .55, .65}}},                          // a city
    {0x10, {{snow_hill, .32, .9, .6, .6}, {snow_hill, .64, .9, .65, .8}}},                   // snow
    {0x11, {{tent, .35, .85, .5, .5}, {tent, .72, .9, .45, .4}}},                            // the steppe
    {0x13, {{hill, .5, .75, .6, .5}, {tree, .6, .6, .35, .45}, {water, .5, .95, .95, .2}}},  // an island
    {0x16, {{hill, .2, .85, .5, .6}, {hill, .8, .85, .5, .6}, {flower, .5, .95, .4, .4}}},   // a valley
    {0x18, {{hill, .35, .9, .65, .7}, {house, .68, .9, .45, .45}}},                          // a hall in the hills
    {0x19, {{hill, .65, .9, .65, .7}, {house, .32, .9, .45, .45}}},                          //
    {0x1a, {{house, .3, .75, .5, .45}, {house, .66, .92, .55, .5}}},                         // a village
    {0x1b, {{tree, .25, .85, .5, .7}, {tree, .75, .85, .5, .7}, {tree, .5, .95, .55, .8}}},  // a wood
    {0x1c, {{hill, .5, .9, .95, .8}, {cave, .5, .9, .4, .4}}},                               // a cave
    {0x1d, {{water, .5, .9, .9, .5}}},                                                       // a river
    {0x1e, {{tree, .2, .9, .4, .65}, {house, .55, .9, .6, .55}}},                            // a lonely temple
    {0x1f, {{hill, .25, .6, .5, .35}, {hill, .7, .6, .6, .45}, {road, .5, .95, .6, .4}}},    // the open road
    {0x20, {{wall, .5, .95, .8, .12}, {house, .5, .85, .85, .7}}},                           // a hall
};

void place_sign(Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  brush.pane({w / 2, h / 2}, w - 1, h - 1, h * 0.3);
  brush.set(atelier::rgb(paper), 0.8);
  cairo_fill(brush.cr);
  const auto sign =
      std::find_if(std::begin(signs), std::end(signs), [&](auto& s) { return s.number == (asked.id & 255); });
  for (const Drawn& d : (sign == std::end(signs) ? signs[0] : *sign).things)
    draw(brush, d.thing, d.x * w, d.foot * h, d.width * w, d.height * h);
}

// Four corners around somebody who has something to tell.
void story_mark(Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  const double arm = w / 5;
  brush.set(atelier::rgb(red));
  cairo_set_line_width(brush.cr, 3);
  for (const double x : {2.0, w - 2})
    for (const double y : {2.0, h - 2}) {
      cairo_move_to(brush.cr, x + (x < w / 2 ? arm : -arm), y);
      cairo_line_to(brush.cr, x, y);
      cairo_line_to(brush.cr, x, y + (y < h / 2 ? arm : -arm));
    }
  cairo_stroke(brush.cr);
}

void padlock(Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  cairo_arc(brush.cr, w / 2, h * 0.42, w * 0.24, std::numbers::pi, 0);
  brush.set(atelier::rgb(ink));
  cairo_set_line_width(brush.cr, w * 0.14);
  cairo_stroke(brush.cr);
  brush.pane({w / 2, h * 0.68}, w * 0.76, h * 0.52, 2);
  fill_and_line(brush, 0xc9a24b);
  disc(brush, w / 2, h * 0.66, w * 0.08, ink);
}

}  // namespace

const Painted place_signs{0x56061, {48, 40}, place_sign}, story_marks{0x560b0016, {64, 64}, story_mark},
    padlocks{0x56060004, {22, 24}, padlock};
