#include "art/blows/air.h"

#include <algorithm>

namespace atelier::blows {

double swell(double t, double top) { return t < top ? arrive(t, 0, top) : 1 - leave(t, top, 1); }

double grain(int seed, int i, double low, double high) {
  std::uint32_t n = std::uint32_t(i) * 374761393u + std::uint32_t(seed) * 668265263u + 362437u;
  n = (n ^ n >> 13) * 1274126177u;
  return low + (high - low) * double((n ^ n >> 16) & 0xffff) / 65536;
}

Point polar(double turn, double far) { return {std::cos(turn) * far, std::sin(turn) * far}; }

double heading(Point from, Point to) { return std::atan2(to.y - from.y, to.x - from.x); }

// ---- Ways ----

namespace {
constexpr int steps = 48;
}

Way::Way(const Points& knots) {
  const Points fine = softened(knots, 12);
  std::vector<double> run{0};
  for (std::size_t i = 1; i < fine.size(); ++i) run.push_back(run.back() + distance(fine[i - 1], fine[i]));
  length_ = std::max(0.01, run.back());
  std::size_t i = 0;
  for (int k = 0; k <= steps; ++k) {
    const double wanted = length_ * k / steps;
    while (i + 2 < run.size() && run[i + 1] < wanted) ++i;
    const double t = (wanted - run[i]) / std::max(1e-6, run[i + 1] - run[i]);
    points_.push_back(fine[i] * (1 - t) + fine[i + 1] * t);
  }
}

Point Way::at(double t, double beside) const {
  const double x = std::clamp(t, 0.0, 1.0) * steps;
  const int i = std::min(steps - 1, int(x));
  const Point p = points_[i] * (1 - (x - i)) + points_[i + 1] * (x - i);
  if (beside == 0) return p;
  const Point before = points_[std::max(0, i - 1)], after = points_[std::min(steps, i + 2)], way = after - before;
  return p + Point{-way.y, way.x} * (beside / std::max(1e-6, distance(before, after)));
}

double Way::heading(double t) const { return blows::heading(at(t - 0.03), at(t + 0.03)); }

// ---- Strokes ----

namespace {

// One hair of the brush, or all of them.
struct Hair {
  double width, beside = 0;
  double dry = 0;  // how much thinner it is at its tail, so that paper shows between two hairs
  int seed = 0;
};

double pressed(double u) { return std::pow(std::sin(pi * std::pow(std::clamp(u, 0.0, 1.0), 1.35)), 0.85); }

void hair(Brush& b, const Way& way, Span span, const Hair& h, Colour c, double alpha = 1) {
  const double long_ = span.head - span.tail;
  if (long_ < 0.004 || h.width < 0.15) return;
  const int n = std::clamp(int(long_ * way.length() / 7), 5, 40);
  const auto edge = [&](int i, int side) {
    const double u = double(i) / n, thick = h.dry > 0 ? (1 - h.dry * (1 - u)) * grain(h.seed + side, i, 0.72, 1.2) : 1;
    const Point p = way.at(span.tail + long_ * u, (h.beside + side * h.width / 2 * thick) * pressed(u));
    cairo_line_to(b.cr, p.x, p.y);
  };
  cairo_new_path(b.cr);
  for (int i = 0; i <= n; ++i) edge(i, 1);
  for (int i = n; i >= 0; --i) edge(i, -1);
  cairo_close_path(b.cr);
  b.fill(c, alpha);
}

}  // namespace

void plain(Brush& b, const Way& way, Span span, double width, Colour c, double alpha) {
  hair(b, way, span, {width}, c, alpha);
}

void line(Brush& b, const Way& way, Span span, double width, const Tint& c) {
  plain(b, way, span, width + 2.2, c.dark, 0.9);
  plain(b, way, span, width, c.body);
  if (width > 2.4) hair(b, way, span, {width * 0.36, -width * 0.14}, c.light);
}

void stroke(Brush& b, const Way& way, Span span, double width, const Tint& c, int seed) {
  const double long_ = span.head - span.tail;
  if (long_ < 0.01) return;
  // Wet hairs lie close at the head; towards the tail the brush runs dry and they part.
  const auto hairs = [&](double wide, double beside, int n, Colour colour, double dry, double short_) {
    for (int i = 0; i < n; ++i) {
      const double place = double(i) / (n - 1) - 0.5;
      const Span own{span.tail + long_ * short_ * grain(seed + 5, i),
                     span.head - long_ * 0.24 * std::abs(place) * grain(seed + 9, i)};
      hair(b, way, own, {wide / n * 1.5, beside + place * wide * 0.9, dry, seed + i * 3}, colour);
    }
  };
  hairs(width, 0, 8, c.dark, 0.62, 0.3);
  hairs(width * 0.62, -width * 0.04, 5, c.body, 0.5, 0.34);
  hair(b, way, {span.tail + long_ * 0.2, span.head - long_ * 0.03}, {width * 0.17, -width * 0.17, 0.3, seed}, c.light);
}

// ---- Where it lands ----

void burst(Brush& b, Point at, double r, double t, const Tint& c, int seed) {
  if (!lasts(t)) return;
  constexpr int rays = 11;
  const double reach = r * (0.7 + 0.75 * arrive(t, 0, 0.5)), from = r * 0.95 * change(t, 0.3, 1),
               core = r * 0.42 * (1 - change(t, 0.2, 0.6));
  const auto ray = [&](int i, double thick, double edge, Colour colour) {
    const bool long_ = i % 3 == 0;
    const double turn = (i + grain(seed, i, -0.25, 0.25)) * 2 * pi / rays + seed,
                 far = reach * (long_ ? 1.15 : grain(seed + 3, i, 0.5, 0.8)),
                 wide = r * (long_ ? 0.15 : 0.11) * (1 - 0.6 * t) * thick + edge;
    if (far <= from) return;
    const Point belly = at + polar(turn, from + (far - from) * 0.38), side = polar(turn + pi / 2, wide);
    shard(
        b,
        {at + polar(turn, std::max(0.0, from - edge)), belly + side, at + polar(turn, far + edge * 1.6), belly - side},
        colour);
  };
  for (int i = 0; i < rays; ++i) ray(i, 1, 1.2, c.dark);
  if (core > 0.5) b.dot(at, core + 2.6, c.dark);
  for (int i = 0; i < rays; ++i) ray(i, 1, 0, c.body);
  if (core > 0.5) b.dot(at, core + 1.4, c.body);
  for (int i = 0; i < rays; i += 3) ray(i, 0.45, 0, c.light);
  if (core > 0.5) b.dot(at, core, c.light);
}

void spray(Brush& b, Point at, const Spray& s, double t, Colour c, int seed) {
  if (!lasts(t)) return;
  for (int i = 0; i < s.count; ++i) {
    const double turn = s.way + s.spread * (grain(seed, i) - 0.5),
                 r = s.size * grain(seed + 2, i, 0.4, 1) * (1 - leave(t));
    const Point drop =
                    at + polar(turn, s.far * grain(seed + 1, i, 0.35, 1) * arrive(t)) + Point{0, s.far * 0.35 * t * t},
                tail = drop - polar(turn, r * 3.2 * (1 - t));
    cairo_new_path(b.cr);
    cairo_arc(b.cr, drop.x, drop.y, r, turn - pi / 2, turn + pi / 2);
    cairo_line_to(b.cr, tail.x, tail.y);
    cairo_close_path(b.cr);
    b.fill(c, 0.9);
  }
}

// ---- Rings and shards ----

void ring(Brush& b, Point at, Point radius, double width, Colour c, double alpha, Span turn) {
  const double round = turn.head - turn.tail;
  if (radius.x <= 0.5 || alpha <= 0 || width <= 0.05 || round <= 0) return;
  const int n = std::max(8, int(36 * round));
  const double flat = std::max(0.45, radius.y / radius.x);
  const auto edge = [&](int i, double side) {
    const double u = double(i) / n, a = (turn.tail + round * u) * 2 * pi,
                 thick = round > 0.99 ? 0.62 + 0.38 * std::sin(a + 2.2) : std::sin(pi * u), out = side * width * thick;
    cairo_line_to(b.cr, at.x + std::cos(a) * (radius.x + out), at.y + std::sin(a) * (radius.y + out * flat));
  };
  cairo_new_path(b.cr);
  for (int i = 0; i <= n; ++i) edge(i, -0.5);
  for (int i = n; i >= 0; --i) edge(i, 0.5);
  cairo_close_path(b.cr);
  b.fill(c, alpha);
}

void edged_ring(Brush& b, Point at, Point radius, double dark, double body, const Tint& c, Span turn) {
  ring(b, at, radius, dark, c.dark, 0.8, turn);
  ring(b, at, radius, body, c.body, 1, turn);
}

void shard(Brush& b, const Points& p, Colour c, double alpha) {
  b.straight(p);
  b.fill(c, alpha);
}

}  // namespace atelier::blows
