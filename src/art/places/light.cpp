// The sky, and the light that falls on everything at the end.
#include <algorithm>
#include <cmath>
#include <vector>

#include "art/places/stages.h"
#include "art/places/surroundings.h"

namespace atelier::places {

void sky(Scene& s) {
  s.area(0, 0, s.width, s.height);
  s.fill({0, 0}, {0, s.height},
         {{0, s.mood.high}, {s.floor / s.height * 0.85, s.mood.paper}, {1, mix(s.mood.paper, s.mood.near, 0.2)}});
  if (s.sun == 0) return;
  const Point at{s.across(s.sun), s.night() ? 62 : std::min(98.0, s.floor * 0.44)};  // a moon above the mountains
  const double size = 23;
  if (s.night()) {
    s.glow(at, 150, rgb(0xfff4d8));
    for (int i = 0; i < 2; ++i) s.glow(at, 42, white);
  }
  s.wash(at, size * 3.2, size * 3.2, s.mood.sun, s.night() ? 0.4 : 0.14);
  s.spot(at, size, size, s.mood.sun, s.night() ? 1 : 0.6);
}

void lamplight(Scene& s) {
  if (s.lamplit()) s.glow({s.middle(), 230}, s.width * 0.52, mix(rgb(0), mix(s.mood.light, rgb(0xffd9a8), 0.4), 0.5));
}

namespace {

void add_light(cairo_t* map, const Scene::Glow& glow) {
  const auto& [at, reach, c] = glow;
  cairo_pattern_t* light = cairo_pattern_create_radial(at.x, at.y, 0, at.x, at.y, reach);
  for (const auto& [way, alpha] : {Point{0, 0.96}, {0.22, 0.72}, {0.5, 0.34}, {1, 0}})
    cairo_pattern_add_color_stop_rgba(light, way, c.r, c.g, c.b, alpha);
  cairo_set_source(map, light);
  cairo_rectangle(map, at.x - reach, at.y - reach, 2 * reach, 2 * reach);
  cairo_fill(map);
  cairo_pattern_destroy(light);
}

void darken(cairo_t* map, cairo_pattern_t* shade, Colour c, double alpha) {
  cairo_pattern_add_color_stop_rgba(shade, 0, c.r, c.g, c.b, 0);
  cairo_pattern_add_color_stop_rgba(shade, 1, c.r, c.g, c.b, alpha);
  cairo_set_source(map, shade);
  cairo_paint(map);
  cairo_pattern_destroy(shade);
}

// Where the points of a picture lie on the map: between this dot and the next, so many parts of 256 further.
struct Between {
  int dot = 0, further = 0;
};
std::vector<Between> along_map(int from, int to, double begins, double dot_size, int dots) {
  std::vector<Between> points;
  for (int i = from; i < to; ++i) {
    const double at = std::clamp((i + 0.5 - begins) / dot_size - 0.5, 0.0, dots - 1.001);
    points.push_back({int(at), int((at - std::floor(at)) * 256)});
  }
  return points;
}

constexpr int channels = 3;  // blue, green, red

// One row of light between two rows of the map, each channel in parts of 65536.
void light_row(const Paper& map, Between down, std::vector<int>& lights) {
  const unsigned char* upper = cairo_image_surface_get_data(map.surface) + down.dot * map.width * 4;
  const unsigned char* lower = upper + map.width * 4;
  for (int x = 0; x < map.width; ++x)
    for (int channel = 0; channel < channels; ++channel) {
      const int a = upper[x * 4 + channel], b = lower[x * 4 + channel];
      lights[std::size_t(x * channels + channel)] = (a * 256 + (b - a) * down.further) * 257 / 256;
    }
}

// The map as large as the picture, multiplied over it. Cairo can do it, but takes eight times as long.
void multiply(cairo_t* cr, const Paper& map) {
  cairo_surface_t* picture = cairo_get_target(cr);
  cairo_matrix_t at;
  cairo_get_matrix(cr, &at);
  double left, top, right, foot;
  cairo_clip_extents(cr, &left, &top, &right, &foot);
  const auto pixel = [](double place, int end) { return std::clamp(int(std::lround(place)), 0, end); };
  const int width = cairo_image_surface_get_width(picture), height = cairo_image_surface_get_height(picture);
  const int from = pixel(at.x0 + left * at.xx, width), to = pixel(at.x0 + right * at.xx, width);
  const int first = pixel(at.y0 + top * at.yy, height), last = pixel(at.y0 + foot * at.yy, height);
  const std::vector<Between> across = along_map(from, to, at.x0, at.xx, map.width),
                             down = along_map(first, last, at.y0, at.yy, map.height);
  std::vector<int> lights(std::size_t(map.width * channels));
  cairo_surface_flush(picture);
  unsigned char* row = cairo_image_surface_get_data(picture) + first * cairo_image_surface_get_stride(picture);
  for (const Between& y : down) {
    light_row(map, y, lights);
    unsigned char* dot = row + from * 4;
    for (const Between& x : across) {
      const int* light = &lights[std::size_t(x.dot * channels)];
      for (int channel = 0; channel < channels; ++channel) {
        const int here = light[channel] + ((light[channel + channels] - light[channel]) * x.further >> 8);
        dot[channel] = static_cast<unsigned char>((dot[channel] * here + 32768) >> 16);
      }
      dot += 4;
    }
    row += cairo_image_surface_get_stride(picture);
  }
  cairo_surface_mark_dirty(picture);
}

}  // namespace

// A small map of the light, one dot for eight by eight, is multiplied over the picture.
void Scene::lighten(double foot) {
  constexpr double step = 8, high = 480;
  Paper map(int(width / step) + 2, int(high / step) + 2);
  cairo_set_source_rgb(map.cr, mood.light.r, mood.light.g, mood.light.b);
  cairo_paint(map.cr);
  cairo_scale(map.cr, 1 / step, 1 / step);
  cairo_translate(map.cr, 0, -lift);
  cairo_set_operator(map.cr, CAIRO_OPERATOR_SCREEN);
  for (const Glow& glow : glows) add_light(map.cr, glow);
  cairo_set_operator(map.cr, CAIRO_OPERATOR_OVER);
  cairo_translate(map.cr, 0, lift);
  const double x = middle();
  darken(map.cr, cairo_pattern_create_radial(x, 230, 230, x, 230, width * 0.64), {0.36, 0.26, 0.13}, 0.17);
  darken(map.cr, cairo_pattern_create_linear(0, 360, 0, high), {0.3, 0.22, 0.13}, foot);
  cairo_surface_flush(map.surface);

  cairo_save(cr);
  cairo_translate(cr, 0, lift);
  cairo_scale(cr, step, step);
  multiply(cr, map);
  cairo_restore(cr);
}

}  // namespace atelier::places
