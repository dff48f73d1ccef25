#include "art/brush.h"

#include <algorithm>

namespace atelier {

double distance(Point a, Point b) { return std::hypot(b.x - a.x, b.y - a.y); }

Points softened(const Points& p, int steps) {
  Points q;
  const int last = int(p.size()) - 1;
  for (int i = 0; i < last; ++i)
    for (int k = 0; k < steps; ++k) {
      const Point a = p[std::max(0, i - 1)], b = p[i], c = p[i + 1], d = p[std::min(last, i + 2)];
      const double t = double(k) / steps, t2 = t * t, t3 = t2 * t;
      q.push_back((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * t2 + (b * 3 - a - c * 3 + d) * t3) * 0.5);
    }
  q.push_back(p.back());
  return q;
}

double noise(double x, unsigned seed) {
  const auto at = [&](int i) {
    std::uint32_t n = std::uint32_t(i) * 374761393u + seed * 668265263u;
    n = (n ^ n >> 13) * 1274126177u;
    return double((n ^ n >> 16) & 0xffff) / 32768 - 1;
  };
  const double low = std::floor(x), t = x - low, soft = t * t * (3 - 2 * t);
  return at(int(low)) * (1 - soft) + at(int(low) + 1) * soft;
}

double rough(double x, unsigned seed, int octaves) {
  double sum = 0, part = 0.5;
  for (int i = 0; i < octaves; ++i, x *= 2.1, part *= 0.5) sum += part * noise(x, seed + unsigned(i) * 17);
  return sum;
}

double thin_thick_thin(double way) { return std::sin(way * pi); }
double even(double) { return 1; }

// ---- Paper ----

Paper::Paper(int width, int height, std::uint32_t* pixels)
    : width(width),
      height(height),
      surface(pixels ? cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(pixels),
                                                           CAIRO_FORMAT_ARGB32, width, height, width * 4)
                     : cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      cr(cairo_create(surface)) {}

Paper::~Paper() {
  cairo_destroy(cr);
  cairo_surface_flush(surface);
  cairo_surface_destroy(surface);
}

// ---- The brush ----

namespace {

double scale_of(cairo_t* cr) {
  cairo_matrix_t m;
  cairo_get_matrix(cr, &m);
  return std::sqrt(std::abs(m.xx * m.yy - m.xy * m.yx));
}

// From b to c; a and d lie before and behind them.
void bend(cairo_t* cr, Point a, Point b, Point c, Point d) {
  const Point leaves = b + (c - a) * (1.0 / 6), arrives = c - (d - b) * (1.0 / 6);
  cairo_curve_to(cr, leaves.x, leaves.y, arrives.x, arrives.y, c.x, c.y);
}

}  // namespace

Brush::Brush(cairo_t* on, unsigned seed) : cr(on), random(seed), pixel(1 / scale_of(on)) {
  cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
  cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
}

double Brush::any(double low, double high) {
  return low + (high - low) * double(random() & 0xffffff) / double(0x1000000);
}

void Brush::set(Colour c, double alpha) { cairo_set_source_rgba(cr, c.r, c.g, c.b, alpha); }

void Brush::quickly() {
  cairo_set_antialias(cr, CAIRO_ANTIALIAS_FAST);
  cairo_set_tolerance(cr, 0.25);
}

// ---- Paths ----

void Brush::straight(const Points& p) {
  cairo_new_path(cr);
  for (Point q : p) cairo_line_to(cr, q.x, q.y);
  cairo_close_path(cr);
}

void Brush::smooth(const Points& p) {
  const std::size_t n = p.size();
  cairo_new_path(cr);
  cairo_move_to(cr, p[0].x, p[0].y);
  for (std::size_t i = 0; i < n; ++i) bend(cr, p[(i + n - 1) % n], p[i], p[(i + 1) % n], p[(i + 2) % n]);
  cairo_close_path(cr);
}

void Brush::along(const Points& p) {
  const std::size_t last = p.size() - 1;
  cairo_new_path(cr);
  cairo_move_to(cr, p[0].x, p[0].y);
  for (std::size_t i = 0; i < last; ++i) bend(cr, p[i ? i - 1 : 0], p[i], p[i + 1], p[std::min(last, i + 2)]);
}

void Brush::oval(Point at, double rx, double ry, double turn) {
  cairo_new_path(cr);
  if (rx <= 0 || ry <= 0) return;
  placed(at, {rx, ry}, turn, [&] { cairo_arc(cr, 0, 0, 1, 0, 2 * pi); });
}

void Brush::pane(Point middle, double width, double height, double round) {
  const double left = middle.x - width / 2, top = middle.y - height / 2, r = round;
  cairo_new_path(cr);
  if (r <= 0) return cairo_rectangle(cr, left, top, width, height);
  cairo_arc(cr, left + width - r, top + r, r, -pi / 2, 0);
  cairo_arc(cr, left + width - r, top + height - r, r, 0, pi / 2);
  cairo_arc(cr, left + r, top + height - r, r, pi / 2, pi);
  cairo_arc(cr, left + r, top + r, r, pi, 1.5 * pi);
  cairo_close_path(cr);
}

void Brush::fill(Colour c, double alpha) {
  set(c, alpha);
  cairo_fill(cr);
}

void Brush::outline(double width, Colour c, double alpha) {
  set(c, alpha);
  cairo_set_line_width(cr, width);
  cairo_stroke(cr);
}

void Brush::fill_edged(Colour c, double edge, double alpha, Colour of_edge) {
  set(c, alpha);
  cairo_fill_preserve(cr);
  outline(edge, of_edge);
}

void Brush::fade(Point from, Colour a, double alpha, Point to, Colour b, double alpha_there) {
  cairo_pattern_t* colours = cairo_pattern_create_linear(from.x, from.y, to.x, to.y);
  cairo_pattern_add_color_stop_rgba(colours, 0, a.r, a.g, a.b, alpha);
  cairo_pattern_add_color_stop_rgba(colours, 1, b.r, b.g, b.b, alpha_there);
  cairo_set_source(cr, colours);
  cairo_fill(cr);
  cairo_pattern_destroy(colours);
}

void Brush::fill_lit(Colour c, double edge, double depth) {
  const Colour shade = mix(c, rgb(0x2c2038), brightness(c) > 0.3 ? 0.24 : 0.45);
  cairo_path_t* path = cairo_copy_path(cr);
  within([&] {
    set(shade);
    cairo_paint(cr);
    double dx = -depth * scale_of(cr), dy = dx;  // towards the light, however the body is turned
    cairo_device_to_user_distance(cr, &dx, &dy);
    cairo_translate(cr, dx, dy);
    cairo_append_path(cr, path);
    fill(c);
  });
  cairo_path_destroy(path);
  outline(firm(edge));
}

double Brush::firm(double edge) const { return std::max(edge, 1.15 * pixel); }

// ---- Flat colour ----

void Brush::flat(const Points& p, Colour c, double alpha, double edge, Colour of_edge) {
  smooth(p);
  edge > 0 ? fill_edged(c, edge, alpha, of_edge) : fill(c, alpha);
}

void Brush::dot(Point at, double r, Colour c, double alpha) { spot(at, r, r, c, alpha); }

void Brush::spot(Point at, double rx, double ry, Colour c, double alpha, double edge) {
  oval(at, rx, ry);
  edge > 0 ? fill_edged(c, edge, alpha) : fill(c, alpha);
}

// ---- Bodies in the light ----

void Brush::shape(const Points& p, Colour c, double edge, double depth) {
  smooth(p);
  fill_lit(c, edge, depth);
}

void Brush::cut(const Points& p, Colour c, double edge, double depth) {
  straight(p);
  fill_lit(c, edge, depth);
}

void Brush::round(Point at, double rx, double ry, Colour c, double edge, double depth) {
  oval(at, rx, ry);
  fill_lit(c, edge, depth);
}

void Brush::box(Point middle, double width, double height, Colour c, double round, double edge, double depth) {
  pane(middle, width, height, round);
  fill_lit(c, edge, depth);
}

void Brush::ring(Point at, double r, double width, Colour c, double edge, double flat) {
  oval(at, r, r * flat);
  outline_edged(width, c, firm(edge));
}

void Brush::cord(const Points& p, double width, Colour c, double edge) {
  along(p);
  outline_edged(width, c, firm(edge));
}

void Brush::tape(const Points& p, double width, Colour c, double edge) {
  along(p);
  cairo_set_line_cap(cr, CAIRO_LINE_CAP_BUTT);
  outline_edged(width, c, edge);
  cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
}

void Brush::outline_edged(double width, Colour c, double edge) {
  if (edge > 0) {
    set(ink);
    cairo_set_line_width(cr, width + 2 * edge);
    cairo_stroke_preserve(cr);
  }
  outline(width, c);
}

void Brush::hole(const Points& p) {
  straight(p);
  cairo_set_operator(cr, CAIRO_OPERATOR_ATOP);
  set(ink);
  cairo_set_line_width(cr, 2 * firm());
  cairo_stroke_preserve(cr);
  cairo_set_operator(cr, CAIRO_OPERATOR_CLEAR);
  cairo_fill(cr);
  cairo_set_operator(cr, CAIRO_OPERATOR_OVER);
}

// ---- Lines and strokes ----

void Brush::line(const Points& p, double width, Colour c, double alpha) {
  along(p);
  outline(width, c, alpha);
}

void Brush::dash(Point from, Point to, double width, Colour c, double alpha, double bend) {
  const unsigned seed = unsigned(random());
  Points p;
  for (int i = 0; i <= 10; ++i) {
    const double way = i / 10.0;
    p.push_back(from * (1 - way) + to * way +
                Point{bend * std::sin(way * pi) + 0.5 * noise(way * 4, seed), 0.5 * noise(way * 4, seed + 1)});
  }
  stroke(p, width, c, alpha, 0.4, [](double way) { return 0.55 + 0.45 * std::sin(way * pi); });
}

void Brush::curve(const Points& p, double width, Colour c, double alpha) {
  stroke(softened(p), width, c, alpha, 0.15, [](double way) { return 0.4 + 0.6 * std::sin(way * pi); });
}

void Brush::taper(const Points& p, double width, Colour c, double alpha) {
  stroke(softened(p), width, c, alpha, 0.1,
         [](double way) { return way < 0.15 ? 0.6 + way * 2.6 : 1 - 0.85 * (way - 0.15) / 0.85; });
}

void Brush::shine(const Points& p, double width, double alpha) { line(p, width, white, alpha); }

void Brush::stroke(const Points& p, double width, Colour c, double alpha, double shake, Press press) {
  const int last = int(p.size()) - 1;
  if (last < 1) return;
  const unsigned seed = unsigned(random());
  Points edges(p.size() * 2);  // there on the left side, back on the right
  for (int i = 0; i <= last; ++i) {
    const Point way = p[std::min(last, i + 1)] - p[std::max(0, i - 1)];
    const double half = width / 2 * press(double(i) / last) * (1 + shake * noise(i * 0.7, seed)),
                 k = std::max(0.15, half) / std::max(1e-9, std::hypot(way.x, way.y));
    const Point aside{-way.y * k, way.x * k};
    edges[i] = p[i] + aside;
    edges[2 * last + 1 - i] = p[i] - aside;
  }
  straight(edges);
  fill(c, alpha);
}

void Brush::wash(Point at, double rx, double ry, Colour c, double alpha) {
  if (rx <= 0 || ry <= 0 || alpha <= 0) return;
  cairo_pattern_t* light = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
  cairo_pattern_add_color_stop_rgba(light, 0, c.r, c.g, c.b, alpha);
  cairo_pattern_add_color_stop_rgba(light, 0.55, c.r, c.g, c.b, alpha * 0.55);
  cairo_pattern_add_color_stop_rgba(light, 1, c.r, c.g, c.b, 0);
  placed(at, {rx, ry}, [&] {
    cairo_set_source(cr, light);
    cairo_new_path(cr);
    cairo_arc(cr, 0, 0, 1, 0, 2 * pi);
    cairo_fill(cr);
  });
  cairo_pattern_destroy(light);
}

// ---- Characters ----

void Brush::write(const std::string& text, Point middle, double size, Colour c) {
  cairo_select_font_face(cr, "LXGW WenKai", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(cr, size);
  cairo_text_extents_t e;
  cairo_text_extents(cr, text.c_str(), &e);
  cairo_move_to(cr, middle.x - e.width / 2 - e.x_bearing, middle.y - e.height / 2 - e.y_bearing);
  set(c);
  cairo_show_text(cr, text.c_str());
}

void Brush::write_down(const std::string& text, Point middle, double width, double height, Colour c) {
  constexpr std::size_t bytes = 3;  // of a Chinese character
  const int count = int(text.size() / bytes);
  const double size = std::min(width, height / count * 0.98), step = std::min(height / count, size * 1.08);
  for (int i = 0; i < count; ++i)
    write(text.substr(std::size_t(i) * bytes, bytes), middle + Point{0, (i - (count - 1) / 2.0) * step}, size, c);
}

}  // namespace atelier
