#include "art/places/scene.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <utility>

#include "art/places/surroundings.h"

namespace atelier::places {

Scene::Scene(cairo_t* on, double width, double lift, unsigned seed, const Mood& mood, const Season& season)
    : Brush(on, seed), width(width), height(480 + lift), lift(lift), mood(mood), season(season), right(width) {
  cairo_set_antialias(cr, CAIRO_ANTIALIAS_FAST);  // edges in 16 steps are as good, in two thirds of the time
  cairo_translate(cr, 0, -lift);
  cairo_get_matrix(cr, &whole_);
}

void Scene::paint_view() {
  const Spot was = std::exchange(spot_, {});
  const double mist = std::exchange(depth, 0);
  cairo_save(cr);
  cairo_set_matrix(cr, &whole_);
  sky(*this);
  if (view) view(*this);
  cairo_restore(cr);
  spot_ = was;
  depth = mist;
}

Scene::Edges Scene::edges() const {
  constexpr double beyond = 4;
  const auto seen = [&](Point p) { return (p - spot_.at) * (1 / spot_.size); };
  const Point corner = seen({-beyond, 0}), opposite = seen({width + beyond, height});
  return {corner.x, opposite.x, corner.y, opposite.y};
}

// ---- Paths ----

void Scene::begin() { cairo_new_path(cr); }

void Scene::area(double left, double top, double width, double height) {
  begin();
  cairo_rectangle(cr, left, top, width, height);
}

void Scene::add_oval(Point at, double rx, double ry, double turn) {
  cairo_new_sub_path(cr);
  placed(at, {rx, ry}, turn, [&] { cairo_arc(cr, 0, 0, 1, 0, 2 * std::numbers::pi); });
  cairo_close_path(cr);
}

void Scene::add_leaf(Point at, double length, double width, double turn) {
  const double c = std::cos(turn), s = std::sin(turn);
  cairo_new_sub_path(cr);
  for (const auto& [along, aside] : {Point{-1, 0}, {-0.45, 1}, {0.45, 1}, {1, 0}, {0.45, -1}, {-0.45, -1}}) {
    const double u = along * length, v = aside * width;
    cairo_line_to(cr, at.x + u * c - v * s, at.y + u * s + v * c);
  }
  cairo_close_path(cr);
}

void Scene::add_line(Point from, Point to) {
  cairo_move_to(cr, from.x, from.y);
  cairo_line_to(cr, to.x, to.y);
}

void Scene::add_curve(Point from, Point bend, Point another, Point to) {
  cairo_move_to(cr, from.x, from.y);
  cairo_curve_to(cr, bend.x, bend.y, another.x, another.y, to.x, to.y);
}

// ---- What fills a path ----

void Scene::fill(Colour c, double alpha) { Brush::fill(in_the_air(c), alpha); }

void Scene::fill(Point from, Point to, std::initializer_list<Stop> stops) {
  cairo_pattern_t* colours = cairo_pattern_create_linear(from.x, from.y, to.x, to.y);
  for (const auto& [way, tint] : stops) {
    const Colour c = in_the_air(tint.colour);
    cairo_pattern_add_color_stop_rgba(colours, way, c.r, c.g, c.b, tint.alpha);
  }
  cairo_set_source(cr, colours);
  cairo_fill(cr);
  cairo_pattern_destroy(colours);
}

void Scene::edged(Colour c, double edge, double alpha) {
  set(in_the_air(c), alpha);
  cairo_fill_preserve(cr);
  pen(edge);
}

void Scene::fade(Point from, Tint a, Point to, Tint b) { fill(from, to, {{0, a}, {1, b}}); }

void Scene::fade_edged(Point from, Tint a, Point to, Tint b, double edge, double alpha) {
  cairo_path_t* path = cairo_copy_path(cr);
  fade(from, a, to, b);
  cairo_append_path(cr, path);
  cairo_path_destroy(path);
  pen(edge, alpha);
}

void Scene::melt(double top, double foot, Colour c, double mist) {
  const Colour pale = mix(c, mood.paper, mist);
  fill({0, top}, {0, foot}, {{0, c}, {0.72, pale}, {1, {pale, 0}}});
}

void Scene::pen(double width, double alpha, Colour c) { outline(width / spot_.size, in_the_air(c), alpha); }

void Scene::bars(double width, Colour c, double alpha) { outline(width, in_the_air(c), alpha); }

// ---- Shapes ----

void Scene::shape(const Points& p, Colour c, double edge) {
  smooth(p);
  edged(c, edge);
}

void Scene::cut(const Points& p, Colour c, double edge) {
  straight(p);
  edged(c, edge);
}

void Scene::round(Point at, double rx, double ry, Colour c, double edge) {
  oval(at, rx, ry);
  edged(c, edge);
}

void Scene::block(double left, double top, double width, double height, Colour c, double edge) {
  area(left, top, width, height);
  edged(c, edge);
}

void Scene::flat(const Points& p, Colour c, double alpha) {
  smooth(p);
  fill(c, alpha);
}

void Scene::facet(const Points& p, Colour c, double alpha) {
  straight(p);
  fill(c, alpha);
}

void Scene::spot(Point at, double rx, double ry, Colour c, double alpha) {
  oval(at, rx, ry);
  fill(c, alpha);
}

void Scene::field(double left, double top, double width, double height, Colour c, double alpha) {
  area(left, top, width, height);
  fill(c, alpha);
}

// ---- Strokes ----

void Scene::rule(Point from, Point to, double width, double alpha) { dash(from, to, width, mood.ink, alpha); }

void Scene::dash(Point from, Point to, double width, Colour c, double alpha, double bend) {
  Brush::dash(from, to, width, in_the_air(c), alpha, bend);
}

void Scene::curve(const Points& p, double width, Colour c, double alpha, double shake, Press press) {
  stroke(softened(p, 4), width, c, alpha, shake, press);
}

void Scene::stroke(const Points& p, double width, Colour c, double alpha, double shake, Press press) {
  Brush::stroke(p, width, in_the_air(c), alpha, shake, press);
}

void Scene::cord(const Points& p, double width, Colour c) { Brush::cord(p, width, in_the_air(c), 1.1); }

void Scene::letters_down(Point middle, double width, double height, Colour c) {
  write_down(letters, middle, width, height, in_the_air(c));
}
void Scene::letters_across(Point middle, double size, Colour c) { write(letters, middle, size, in_the_air(c)); }

// ---- Air and light ----

namespace {

// How dense a wash is on a small square around it.
constexpr int dots = 64;
using Density = std::array<double, dots * dots>;
Density wash_density() {
  Density density{};
  for (int y = 0; y < dots; ++y)
    for (int x = 0; x < dots; ++x) {
      constexpr double middle = (dots - 1) / 2.0;
      const double away = std::hypot(x - middle, y - middle) / (middle - 0.5);
      density[std::size_t(y * dots + x)] =
          std::max(0.0, away < 0.55 ? 1 - away * 0.45 / 0.55 : (1 - away) * 0.55 / 0.45);
    }
  return density;
}

}  // namespace

// Large ones are a small picture made larger: gradients that run out in circles take six times as long.
void Scene::wash(Point at, double rx, double ry, Colour c, double alpha) {
  constexpr double small = 4000;  // pixels
  const Colour seen = in_the_air(c);
  double wide = rx, high = ry;
  cairo_user_to_device_distance(cr, &wide, &high);
  if (std::abs(wide * high) < small) return Brush::wash(at, rx, ry, seen, alpha);
  static const Density density = wash_density();
  std::array<std::uint32_t, dots * dots> pixels;
  for (std::size_t i = 0; i < pixels.size(); ++i) {
    const double dense = density[i] * alpha * 255;
    const auto part = [&](double light) { return std::uint32_t(light * dense + 0.5); };
    pixels[i] = part(1) << 24 | part(seen.r) << 16 | part(seen.g) << 8 | part(seen.b);
  }
  const Paper paper(dots, dots, pixels.data());
  placed(at, {2 * rx / dots, 2 * ry / dots}, [&] {
    cairo_set_source_surface(cr, paper.surface, -dots / 2.0, -dots / 2.0);
    cairo_pattern_set_filter(cairo_get_source(cr), CAIRO_FILTER_BILINEAR);
    cairo_paint(cr);
    cairo_set_source_rgb(cr, 0, 0, 0);  // the pixels end here
  });
}

void Scene::shadow(Point at, double rx, double ry, double alpha) { wash(at, rx, ry, mood.ink, alpha); }

void Scene::veil(double y, double thick, double alpha) {
  constexpr int steps = 8;
  cairo_pattern_t* veil = cairo_pattern_create_linear(0, y - thick, 0, y + thick);
  for (int i = 0; i <= steps; ++i) {
    const double way = double(i) / steps, dense = std::sin(way * std::numbers::pi);
    cairo_pattern_add_color_stop_rgba(veil, way, mood.paper.r, mood.paper.g, mood.paper.b, alpha * dense * dense);
  }
  area(0, y - thick, width, thick * 2);
  cairo_set_source(cr, veil);
  cairo_fill(cr);
  cairo_pattern_destroy(veil);
}

void Scene::mist(double y, double thick, double alpha) {
  veil(y, thick, alpha);
  for (int i = 0; i < 5; ++i) {
    const Point middle{any(0, width), y + any(-thick, thick) * 0.6};
    wash(middle, any(80, 220), any(8, 22), mood.paper, alpha * 0.5);
  }
}

void Scene::glow(Point at, double reach, Colour c) {
  glows.push_back({spot_.at + at * spot_.size, reach * spot_.size, c});
}

}  // namespace atelier::places
