#include "art/places/mountains.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace atelier::places {

using std::numbers::pi;

namespace {

Colour body_of(const Scene& s, double away) { return mix(s.mood.near, s.mood.far, away); }

// How high a mountain is at each part of its width.
struct Profile {
  const Mountain& m;
  unsigned seed;
  double operator()(double way) const {
    const double bell = 1 - std::pow(std::abs(way * 2 - 1), 1.5 / m.steep);
    return m.height * std::max(0.0, bell * (0.72 + 0.5 * rough(way * 5, seed, 5)));
  }
  Point at(double way) const { return {m.x + (way - 0.5) * m.width, m.foot - (*this)(way)}; }
};

void folds(Scene& s, const Profile& profile, Colour c) {
  const Mountain& m = profile.m;
  constexpr int steps = 7;
  for (int i = 0; i < int(m.width / (7 + m.away * 8)); ++i) {
    const double way = s.any(0.1, 0.9), high = profile(way);
    if (high < m.height * 0.3) continue;
    Point at{m.x + (way - 0.5) * m.width, m.foot - high * s.any(0.74, 1.0)};
    const double lean = (way - 0.5) * 2.2 + s.any(-0.35, 0.35), length = high * s.any(0.1, 0.32);
    const double up = std::clamp((m.foot - at.y) / m.height, 0.0, 1.0);
    Points fold;
    for (int step = 0; step <= steps; ++step) {
      fold.push_back(at);
      at = at + Point{lean * length / steps + 1.3 * noise(step * 0.9 + i, profile.seed + 5), length / steps};
    }
    s.stroke(fold, s.any(1.2, 5.5) * (1.15 - m.away * 0.7), c, (0.05 + 0.3 * up) * (1 - m.away * 0.55), 1);
  }
}

void trees_on(Scene& s, const Profile& profile) {
  const Mountain& m = profile.m;
  s.begin();
  for (int i = 0; i < m.width / 6; ++i) {
    const double way = s.any(0.15, 0.85), size = s.any(1.2, 3.4) * (1.1 - m.away * 0.6);
    if (profile(way) > m.height * 0.35) s.add_leaf(profile.at(way) - Point{0, size * 0.3}, size * 1.5, size * 0.8, 0);
  }
  s.fill(mix(s.season.leaf, s.mood.far, 0.2 + m.away * 0.7), 0.5);
}

}  // namespace

void mountain(Scene& s, const Mountain& m) {
  const Profile profile{m, unsigned(s.random())};
  const Colour edge = mix(s.mood.ink, s.mood.far, 0.25 + m.away * 0.6);
  const int steps = int(m.width / 5) + 8;
  Points whole, crest;
  for (int i = 0; i <= steps; ++i) {
    whole.push_back(profile.at(double(i) / steps));
    if (m.foot - whole.back().y > m.height * 0.3) crest.push_back(whole.back());
  }
  whole.push_back({whole.back().x, m.foot + 2});
  whole.push_back({whole[0].x, m.foot + 2});
  s.straight(whole);
  s.melt(m.foot - m.height, m.foot, body_of(s, m.away), 0.88);
  folds(s, profile, edge);
  s.stroke(crest, 2.4 * (1.15 - m.away * 0.6), edge, 0.75 * (1 - m.away * 0.5), 1.3,
           [](double way) { return std::sin(way * pi) * (0.45 + 0.55 * std::abs(std::sin(way * 9))); });
  if (s.season.snow) {
    for (Point& p : crest) p.y += 3 * (1.1 - m.away * 0.5);
    s.stroke(crest, 7 * (1.1 - m.away * 0.5), white, 0.8, 1);
  } else if (m.away < 0.75) trees_on(s, profile);
}

void row_of_mountains(Scene& s, double foot, double height, double away, int count, double steep) {
  for (int i = 0; i < count; ++i) {
    const double x = s.width * (i + 0.5) / count + s.any(-60, 60), width = s.width / count * s.any(1.3, 2.1);
    mountain(s, {x, foot, width, height * s.any(0.65, 1.2), away, steep});
  }
}

void stone_pillar(Scene& s, const Mountain& m) {
  const unsigned seed = unsigned(s.random());
  const double top = m.foot - m.height;
  const auto side = [&](int facing, int i) {
    const double half = m.width * (0.5 + 0.1 * noise(i * 0.8, seed + (facing > 0 ? 9 : 0)));
    return Point{m.x + facing * half, m.foot - m.height * i / 12};
  };
  Points p;
  for (int i = 0; i <= 12; ++i) p.push_back(side(-1, i));
  for (int i = 0; i <= 4; ++i)
    p.push_back({m.x + m.width * (i / 4.0 - 0.5) * 0.8, top - m.width * 0.22 * std::sin(i * pi / 4)});
  for (int i = 12; i >= 0; --i) p.push_back(side(1, i));
  const Colour body = body_of(s, m.away), dark = mix(s.mood.ink, s.mood.far, m.away * 0.8);
  s.straight(p);
  s.fade({0, top}, body, {0, m.foot}, {mix(body, s.mood.paper, 0.9), 0.9});
  for (int i = 0; i < m.width / 5; ++i) {
    const Point from{m.x + s.any(-0.42, 0.42) * m.width, m.foot - m.height * s.any(0.45, 1)};
    s.dash(from, from + Point{s.any(-3, 3), m.height * s.any(0.1, 0.3)}, s.any(1, 3.5) * (1.2 - m.away), dark,
           0.35 * (1 - m.away * 0.6));
  }
  s.begin();
  for (int i = 0; i < m.width / 2.5; ++i)
    s.add_leaf({m.x + s.any(-0.5, 0.5) * m.width, top - s.any(0, 0.3) * m.width}, s.any(2, 5), 2, s.any(-0.4, 0.4));
  s.fill(mix(s.season.leaf, s.mood.far, m.away * 0.8), 0.7);
}

void side_cliff(Scene& s, int side, double reach, double top, double foot, double away) {
  constexpr int steps = 22;
  const unsigned seed = unsigned(s.random());
  const double outside = side < 0 ? 0 : s.width;
  const Colour body = body_of(s, away), dark = mix(s.mood.ink, s.mood.far, away);
  Points crest;
  for (int i = 0; i <= steps; ++i) {
    const double way = double(i) / steps, ledge = std::floor(way * 5) / 5;
    const double part = 0.35 + 0.65 * (0.6 * way + 0.4 * ledge) + 0.08 * noise(i * 0.9, seed);
    crest.push_back({outside - side * reach * part, top + (foot - top) * way});
  }
  Points whole{{outside, foot}, {outside, top - 30}};
  whole.insert(whole.end(), crest.begin(), crest.end());
  s.straight(whole);
  s.fade({0, top}, body, {0, foot}, {mix(body, s.mood.paper, 0.7), 0.95});
  for (int i = 0; i < 34; ++i) {
    const Point edge = crest[std::size_t(s.any(0, 0.8) * steps)];
    const Point from{outside + (edge.x - outside) * s.any(0.05, 0.95), edge.y};
    s.dash(from, from + Point{-side * s.any(-3, 8), s.any(16, 60)}, s.any(1, 6), dark, 0.28 * (1 - away * 0.5),
           s.any(-3, 3));
  }
  s.stroke(crest, 3.2, dark, 0.7, 1.2, [](double way) { return 1 - 0.8 * way; });
}

void slope(Scene& s, double y, double lift, Colour c, double away) {
  const unsigned seed = unsigned(s.random());
  Points crest;
  for (double x = 0; x <= s.width + 8; x += 12) crest.push_back({x, y - lift * (0.5 + 0.6 * rough(x / 230, seed, 3))});
  Points whole = crest;
  whole.push_back({s.width, y + 30});
  whole.push_back({0, y + 30});
  const Colour body = mix(c, s.mood.far, away);
  s.straight(whole);
  s.fade({0, y - lift}, body, {0, y + 26}, {mix(body, s.mood.paper, 0.8), 0});
  s.stroke(crest, 1.3, mix(s.mood.ink, s.mood.far, 0.4 + away * 0.5), 0.5, 1.2, even);
}

}  // namespace atelier::places
