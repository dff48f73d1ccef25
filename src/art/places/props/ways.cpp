#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void stairs(Scene& s, Look look) {
  double x = 0;
  const int count = 12;
  double y = 0, half = 74;
  for (int i = 0; i < count; ++i) {
    const double high = 11 * std::pow(0.9, i), next = half * 0.93;
    s.straight({{x - half, y}, {x + half, y}, {x + next, y - high}, {x - next, y - high}});
    s.fade({0, y}, s.darker(granite, 0.18), {0, y - high}, look == "snowy" ? snow_white : plaster_grey);
    s.rule({x - half, y}, {x + half, y}, 1.6, 0.45);
    y -= high;
    half = next;
    x += look == "winding" ? 5 : 0;
  }
}

// A chain along the steps that go up the naked rock.
void chain_stairs(Scene& s) {
  for (int i = 0; i < 26; ++i) {
    const double t = i / 25.0, x = std::sin(t * 5) * 34 + 20 * t, y = -t * 150, half = 15 - 9 * t;
    s.add_line({x - half, y}, {x + half, y});
  }
  s.bars(2.4, parchment, 0.9);
  for (int side : {-1, 1}) {
    for (int i = 0; i <= 25; ++i) {
      const double t = i / 25.0, x = std::sin(t * 5) * 34 + 20 * t + side * (19 - 11 * t), y = -t * 150;
      i ? cairo_line_to(s.cr, x, y - (i % 5 ? 5 : 9) * (1 - 0.5 * t)) : cairo_move_to(s.cr, x, y - 9);
    }
    s.bars(1.5, s.mood.ink, 0.7);
  }
}

// The middle of a way that winds from the front into the distance, 0 to 1.
Point winding(double way, double facing) {
  const double nearer = std::pow(1 - way, 1.7);
  return {std::sin(way * 7.4) * 74 * (0.2 + nearer) * facing, -170 * (1 - nearer)};
}

void path(Scene& s, Look look) {
  constexpr int steps = 18, passes = 7;  // one over the other, so that its edges are soft
  const double facing = look == "turned" ? -1 : 1;
  const Colour c = s.season.snow ? rgb(0xc9d6e2) : mix(s.earth, lighter(s.mood.paper, 0.35), 0.6);
  for (int pass = 0; pass < passes; ++pass) {
    Points edges(2 * steps + 2);  // there at the left, back at the right
    for (int i = 0; i <= steps; ++i) {
      const double way = double(i) / steps, nearer = std::pow(1 - way, 1.7);
      const Point half{(2 + 40 * nearer) * (1.24 - pass * 0.075), 0},
          ragged{9 * nearer * noise(i * 1.3 + pass * 0.3, 91), 0};
      edges[std::size_t(i)] = winding(way, facing) + ragged - half;
      edges[std::size_t(2 * steps + 1 - i)] = winding(way, facing) + ragged + half;
    }
    s.smooth(edges);
    s.fade({0, -170}, {c, 0.06}, {0, 0}, {c, 0.24});
  }
  for (int i = 0; i < 16; ++i) {  // traces
    const double nearer = s.any(0.15, 1);
    const Point from = winding(1 - std::pow(nearer, 1 / 1.7), facing) + Point{s.any(-26, 20) * nearer, 0};
    s.rule(from, from + Point{16 * nearer, 1}, 1.2, 0.2);
  }
}

// Feet went this way.
void tracks(Scene& s) {
  s.begin();
  for (int i = 0; i < 22; ++i) {
    const double t = std::pow(1 - i / 22.0, 1.7), y = -170 * (1 - t), q = 1 + 6 * t;
    s.add_leaf({std::sin(i * 0.34) * 60 * (0.2 + t) + (i & 1 ? 9 : -9) * t, y}, q * 1.3, q * 0.7, -0.9);
  }
  s.fill(rgb(0x8fa4b6), 0.75);
}

void bridge(Scene& s, Look look) {
  const Colour c = look == "red" ? terracotta : look == "log" ? driftwood : limestone;
  const double half = 84;
  s.wash({0, 10}, half, 9, s.mood.ink, 0.25);
  s.begin();
  s.add_curve({-half, 0}, {-half * 0.5, -40}, {half * 0.5, -40}, {half, 0});
  cairo_line_to(s.cr, half, 12);
  cairo_line_to(s.cr, 34, 12);
  cairo_curve_to(s.cr, 30, -22, -30, -22, -34, 12);
  cairo_line_to(s.cr, -half, 12);
  cairo_close_path(s.cr);
  s.edged(c, 1.4);
  for (int i = -7; i <= 7; ++i) {
    const double t = i / 7.5, y = -30 * (1 - t * t);
    s.add_line({t * half, y}, {t * half, y - 13});
  }
  s.bars(2.6, s.darker(c, 0.3));
  s.add_curve({-half, -13}, {-half * 0.5, -53}, {half * 0.5, -53}, {half, -13});
  s.bars(2.6, s.darker(c, 0.3));
}

// Laid one behind the other over swamp or water.
void planks(Scene& s) {
  for (int i = 0; i < 9; ++i) {
    const double way = i / 8.0, half = 46 * (1 - 0.75 * way), deep = 12 * (1 - 0.7 * way);
    const Point at{60 * std::sin(way * 4.5), -150 * way * (2 - way)};
    s.cut({at + Point{-half, 0}, at + Point{half, 2}, at + Point{half * 0.94, -deep}, at + Point{-half * 0.94, -deep}},
          s.darker(hemp, s.any(0, 0.2)), 1.1);
  }
}

void jetty(Scene& s) {
  for (int i = 0; i < 5; ++i) {
    const double y = -i * 15, half = 44 - i * 6;
    for (int side : {-1, 1}) s.rule({side * half, y + 20}, {side * half, y - 14}, 4 - i * 0.5, 0.8);
  }
  s.cut({{-50, 0}, {50, 0}, {20, -74}, {-20, -74}}, hemp, 1.4);
  for (int i = 1; i < 11; ++i) {
    const double t = 1 - std::pow(1 - i / 11.0, 1.5), half = 50 - 30 * t;
    s.add_line({-half, -74 * t}, {half, -74 * t});
  }
  s.pen(1.2, 0.45);
}

}  // namespace

const std::vector<Prop> ways{
    {"stairs", stairs, {"snowy", "winding"}},
    {"chain stairs", chain_stairs},
    {"path", path, {"turned"}},
    {"tracks", tracks},
    {"bridge", bridge, {"red", "log"}},
    {"planks", planks},
    {"jetty", jetty},
};

}  // namespace atelier::places
