#include <algorithm>

#include "art/blows/arts.h"

namespace atelier::blows {

// ---- Breath: gathered at the body, sent out in rings or as one long wave; it turns within whom it reaches ----

namespace {

void gathered(Brush& b, Point hand, double t, const Tint& c) {
  const double gone = part(t, 0, 0.2);
  for (int i = 0; i < 2 && gone < 1; ++i) {
    const double r = (i ? 20 : 29) * (1 - leave(gone)) + 4, turn = i * 0.5 + t * 5;
    edged_ring(b, hand, {r, r}, 7 * arrive(gone), 4.4 * arrive(gone), c, {turn, turn + 0.72});
  }
}

void ring_on_way(Brush& b, const Way& way, double sent, double left, const Tint& c, Colour body) {
  const Point radius = Point{0.4, 1} * (9 + 19 * sent);
  b.placed(way.at(sent * 0.9), 1, way.heading(sent * 0.9), [&] {
    ring(b, {}, radius, 6.6 * left, c.dark, 0.9 * left);
    ring(b, {}, radius, 3.6 * left, body, left);
  });
}

void turns_within(Brush& b, Point at, double age, const Tint& c) {
  b.wash(at, 46, 46, c.light, 0.7 * (1 - age));
  for (int arm = 0; arm < 3; ++arm) {
    Points knots;
    for (int i = 0; i <= 5; ++i) {
      const double way = i / 5.0, turn = arm * 2 * pi / 3 + 3.2 * way + 4.4 * arrive(age);
      knots.push_back(at + polar(turn, (6 + 36 * way) * (0.45 + 0.62 * arrive(age))));
    }
    stroke(b, Way(knots), {leave(age, 0.3, 1), 1}, 12 * (1 - 0.5 * age), c, arm + 2);
  }
}

}  // namespace

void glow(Brush& b, Point hand, double t, const Tint& c) {
  const double full = swell(t, 0.55);
  if (!lasts(t)) return;
  b.wash(hand, 20, 20, c.light, 0.8 * full);
  b.wash(hand, 11, 11, c.body, 0.7 * full);
  for (int i = 0; i < 3; ++i) {  // threads that wind upwards
    const double turn = i * 2 * pi / 3 + 7 * t;
    ring(b, hand - Point{0, 3.0 * i}, {13.0 - 3 * i, 5.0 - i}, 2.6 * full, c.body, 0.9,
         {turn / (2 * pi), turn / (2 * pi) + 0.45});
  }
}

void breath(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const Way way = beyond(hand, to, 20);
  const bool wave = abreast(hand, to);
  const double go = heading(hand, (to[0] + to.back()) * 0.5);
  gathered(b, hand, t, c);
  for (int i = 3; i >= 0; --i) {
    const double own = t - i * 0.035, sent = change(own, 0.1, 0.32), left = 1 - part(own, 0.28, 0.42);
    if (sent <= 0 || left <= 0) continue;
    if (wave) line(b, front(hand, to, sent, go), {0.5 - 0.5 * left, 0.5 + 0.5 * left}, (i ? 4 : 7) * left, c);
    else ring_on_way(b, way, sent, left, c, i ? c.body : c.light);
  }
  for (std::size_t i = 0; i < to.size(); ++i) {
    const double at = wave ? 0.28 : reached(to, i, 0.28, 0.4), age = part(t, at, at + 0.56);
    if (lasts(age)) turns_within(b, to[i], age, c);
  }
}

// ---- Somebody too quick to be seen: wind, and then cuts from everywhere ----

static void wind(Brush& b, const Way& way, double t, const Tint& c) {
  for (int i = -2; i <= 2; ++i) {
    const double own = t - std::abs(i) * 0.035;
    Points knots;
    for (int k = 0; k <= 6; ++k) knots.push_back(way.at(k / 6.0, i * 9.0 + way.length() / 60 * std::sin(k * 1.2 + i)));
    line(b, Way(knots), {leave(own, 0.1, 0.42), arrive(own, 0, 0.22)}, i ? 3 : 5, c);
  }
}
void wind(Brush& b, Point from, Point to, double t, const Tint& c) { wind(b, Way({from, to}), t, c); }

void lightness(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  wind(b, beyond(hand, to, 34), t, c);
  for (std::size_t i = 0; i < to.size(); ++i) {
    const double comes = reached(to, i, 0.18, 0.3);
    for (int k = 0; k < 4; ++k) {
      const double own = t - comes - k * 0.07, turn = k * 2.35 + 0.4 + double(i);
      const Point side = polar(turn + pi / 2, 15), along = polar(turn, 46);
      line(b, Way({to[i] - along + side * 0.2, to[i] + side, to[i] + along + side * 0.2}),
           {leave(own, 0.08, 0.26), arrive(own, 0, 0.07)}, 5.4, c);
      if (k == 0) burst(b, to[i], 14, part(own, 0, 0.4), c, int(i));
    }
  }
}

// ---- One stroke of ink, one of red, and what flies from them ----

void last_blow(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const Tint black{soot, soot, mix(soot, c.body, 0.75)};
  const bool one = to.size() == 1;
  const Point middle = one ? to[0] : (to[0] + to.back()) * 0.5;
  const Way low = one ? across(hand, to, 1.2, 84, 38) : across(hand, to, 1.2, 80, 30),
            high = one ? across(hand, to, -0.55, 84, -16) : across(hand, to, -0.55, 64, -20);
  glance(b, hand, to[0], t, 0.1, 7, c);
  stroke(b, low, {leave(t, 0.32, 0.68), arrive(t, 0.05, 0.18)}, one ? 29 : 24, black, 3);
  stroke(b, high, {leave(t, 0.34, 0.62), arrive(t, 0.14, 0.25)}, one ? 24 : 14, c, 5);
  const double age = part(t, 0.16, 0.8), go = heading(hand, middle);
  spray(b, middle, {go, 2 * pi, one ? 96.0 : 130.0, 24, 4.6}, age, soot, 31);
  spray(b, middle, {go, 2 * pi, one ? 84.0 : 120.0, 10, 3.8}, age, c.body, 32);
  for (std::size_t i = 0; i < to.size(); ++i) {
    const double at = reached(to, i, 0.16, 0.24);
    burst(b, to[i], one ? 27 : 21, part(t, at, at + 0.36), c, int(i) + 3);
  }
}

// ---- Signs on the ground that light up in turn, then run to the feet of all who belong to it ----

namespace {

struct Ground {
  Point middle, radius;
  Point at(double turn, double far) const {
    return middle + Point{std::cos(turn) * radius.x, std::sin(turn) * radius.y} * far;
  }
};

void dash_on_ground(Brush& b, const Ground& g, double from, double to, double far, double width, Colour c) {
  cairo_new_path(b.cr);
  for (int i = 0; i <= 3; ++i) {
    const Point p = g.at(from + (to - from) * i / 3, far);
    cairo_line_to(b.cr, p.x, p.y);
  }
  b.outline(width, c);
}

// Three lines one above the other, whole or broken: which ones, says the number of the sign.
void trigram(Brush& b, const Ground& g, int number, double lit, Colour light, Colour edge) {
  const double turn = number * pi / 4 + 0.2;
  for (int row = 0; row < 3; ++row) {
    const double far = 0.7 + row * 0.095, half = 0.2 / far;
    const bool broken = (number * 5 + 3) >> row & 1;
    const auto dash = [&](double from, double to) {
      dash_on_ground(b, g, turn + from, turn + to, far, 4.8 * lit, edge);
      dash_on_ground(b, g, turn + from, turn + to, far, 2.6 * lit, light);
    };
    if (broken) dash(-half, -0.04), dash(0.04, half);
    else dash(-half, half);
  }
}

void light_at_feet(Brush& b, Point feet, double age, const Tint& c) {
  if (!lasts(age)) return;
  ring(b, feet, {25, 8}, 5 * (1 - age), c.dark, 0.8);
  ring(b, feet, {25, 8}, 3 * (1 - age), c.light, 1);
  for (double x = -18; x <= 18; x += 9)
    plain(b, Way({feet + Point{x, 0}, feet + Point{x, -54 * arrive(age) - 6}}), {leave(age), 1}, 4, c.body, 0.9);
}

}  // namespace

void formation(Brush& b, Point middle, const Line& to, double t, const Tint& c) {
  double wide = 62;
  for (Point p : to) wide = std::max(wide, std::abs(p.x - middle.x) + 34);
  const double open = arrive(t, 0, 0.2), left = 1 - leave(t, 0.72, 1), r = wide * (0.8 + 0.2 * open);
  const Ground g{middle, {r, r * 0.42}};
  b.spot(middle, g.radius.x, g.radius.y, c.light, 0.34 * open * left);
  const Span drawn{0.5 - 0.5 * open, 0.5 + 0.5 * open};
  for (double far : {1.0, 0.62}) edged_ring(b, middle, g.radius * far, 4.6 * left, 2.4 * left, c, drawn);
  for (int i = 0; i < 8; ++i) {
    const double own = t - i * 0.035, lit = arrive(own, 0.12, 0.2) * left;
    if (lit > 0)
      trigram(b, g, i, lit, mix(c.body, c.light, lit * swell(part(own, 0.12, 0.5 - i * 0.035), 0.3)), c.dark);
  }
  for (Point feet : to) light_at_feet(b, feet, part(t, 0.4, 0.9), c);
}

}  // namespace atelier::blows
