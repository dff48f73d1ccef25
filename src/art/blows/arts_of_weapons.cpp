#include "art/blows/arts.h"

namespace atelier::blows {

void glint(Brush& b, Point end, double t, const Tint& c) {
  const double size = 11 * swell(part(t, 0.25, 1.3), 0.45);
  if (size < 1) return;
  const auto star = [&](double far, double near, Colour colour) {
    Points edge;
    for (int i = 0; i < 8; ++i) edge.push_back(end + polar(i * pi / 4 + 0.3, i % 2 ? near : i % 4 ? far * 0.62 : far));
    shard(b, edge, colour);
  };
  b.wash(end, size, size, c.body, 0.5);
  star(size + 1.2, 2.6, c.dark);
  star(size, 1.5, c.light);
}

void dust(Brush& b, Point feet, double side, double t) {
  constexpr Colour earth = rgb(0xf3efe4), shade = rgb(0x6d6552);
  if (!lasts(t)) return;
  const double flown = arrive(t);
  for (const auto& [edge, colour] : {std::pair{1.0, shade}, {0.0, earth}})
    for (int i = 0; i < 9; ++i) {
      const double r = grain(101, i, 2, 6) * swell(t, 0.3) + edge, way = i % 4 ? side : -side;
      const Point at = feet + Point{way * (4 + grain(102, i, 6, 50) * flown), -0.6 * r - grain(103, i, 0, 12) * flown};
      b.spot(at, 1.5 * r, r, colour, 0.85);
    }
}

// ---- Thin, long, curved, and a second one that crosses it ----

void sword(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const bool one = to.size() == 1;
  const Way first = one ? across(hand, to, 1.15, 58, 20) : across(hand, to, 0, 50, 18),
            second = one ? across(hand, to, -0.75, 50, 12) : across(hand, to, 0, 38, -8);
  glance(b, hand, to[0], t, 0.14, 4, c);
  stroke(b, second, {leave(t, 0.28, 0.58), arrive(t, 0.15, 0.3)}, one ? 8 : 7, c, 4);
  stroke(b, first, {leave(t, 0.26, 0.64), arrive(t, 0.08, one ? 0.2 : 0.28)}, one ? 13 : 16, c, 1);
  for (std::size_t i = 0; i < to.size(); ++i) {
    const double at = reached(to, i, 0.15, 0.26);
    burst(b, to[i], 17, part(t, at, at + 0.42), c, int(i) + 2);
    spray(b, to[i], {heading(hand, to[0]), 1.6, 56, 7, 2.6}, part(t, at, at + 0.6), c.dark, int(i) + 11);
  }
}

// ---- A heavy moon of ink that falls from above; the earth feels it too ----

void blade(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const bool one = to.size() == 1;
  const Way way = one ? across(hand, to, 1.35, 64, 34) : across(hand, to, 1.35, 56, 18);
  stroke(b, way, {leave(t, 0.3, 0.68), arrive(t, 0.02, one ? 0.2 : 0.28)}, 28, c, 6);
  for (std::size_t i = 0; i < to.size(); ++i) {
    const double at = reached(to, i, 0.16, 0.27), age = part(t, at, at + 0.6), grown = arrive(age);
    burst(b, to[i], 20, part(t, at, at + 0.38), c, int(i) + 5);
    spray(b, to[i] + Point{0, 38}, {-pi / 2, 2.6, 44, 8, 4.2}, age, c.dark, int(i) + 21);
    if (lasts(age)) ring(b, to[i] + Point{0, 42}, {14 + 34 * grown, 4 + 9 * grown}, 6 * (1 - grown), c.dark, 0.7);
  }
}

// ---- Staff, whip, rings: it whirls before it lands ----

namespace {

Points whirl(Point at, double go) {
  Points knots;
  for (int i = 0; i <= 9; ++i) {
    const double way = i / 9.0, turn = go + pi + 2 * pi * 1.3 * way;
    knots.push_back(at + Point{std::cos(turn) * (60 - 34 * way), std::sin(turn) * (38 - 20 * way)});
  }
  return knots;
}

// In and out between them.
Points weave(const Line& to) {
  Points knots{to[0] + (to[0] - to[1]) * 0.5};
  for (std::size_t i = 0; i < to.size(); ++i) {
    knots.push_back(to[i] + Point{0, i & 1 ? 26.0 : -26.0});
    if (i + 1 < to.size()) knots.push_back((to[i] + to[i + 1]) * 0.5);
  }
  knots.push_back(to.back() + (to.back() - to[to.size() - 2]) * 0.45);
  return knots;
}

// Three short lines.
void thud(Brush& b, Point at, double go, double age, const Tint& c) {
  for (double turn : {go - 0.7, go, go + 0.7})
    plain(b, Way({at + polar(turn, 24 + 14 * arrive(age)), at + polar(turn, 36 + 26 * arrive(age))}), {}, 5 * (1 - age),
          c.dark, 0.85);
}

}  // namespace

void odd_weapon(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const double go = heading(hand, to[0]);
  const Points knots = to.size() == 1 ? whirl(to[0], go) : weave(to);
  glance(b, hand, knots[0], t, 0.12, 4, c);
  stroke(b, Way(knots), {leave(t, 0.2, 0.62), arrive(t, 0.06, 0.3)}, to.size() == 1 ? 13 : 14, c, 8);
  for (std::size_t i = 0; i < to.size(); ++i) {
    const double at = reached(to, i, 0.2, 0.3), age = part(t, at, at + 0.5);
    burst(b, to[i], 21, part(t, at, at + 0.4), c, int(i) + 8);
    if (lasts(age)) thud(b, to[i], go, age, c);
  }
}

// ---- A handful for each: they fly one after another, strike, and are gone ----

namespace {

void dart(Brush& b, Point tip, double turn, double size, const Tint& c) {
  const auto steel = [&](double edge, Colour colour) {
    const Point side = polar(turn + pi / 2, (1.7 + edge) * size);
    shard(b, {tip + polar(turn, (5 + edge) * size), tip + side, tip - polar(turn, (13 + edge) * size), tip - side},
          colour);
  };
  steel(1.1, c.dark);
  steel(0, c.light);
  plain(b, Way({tip - polar(turn, 12 * size), tip - polar(turn, 17 * size), tip - polar(turn + 0.25, 24 * size)}), {},
        4 * size, rgb(0xc23b2c));
}

void flying_dart(Brush& b, Point hand, Point to, double t, const Tint& c, int seed) {
  const double flown = part(t, 0, 0.2), gone = part(t, 0.4, 0.56);
  if (flown <= 0 || gone >= 1) return;
  const Point aim = to + Point{grain(seed, 1, -13, 13), grain(seed, 2, -24, 20)};
  const Way way({hand + Point{0, grain(seed, 3, -6, 6)}, (hand + aim) * 0.5 - Point{0, grain(seed, 4, 4, 34)}, aim});
  // What hangs in the air behind it is drawn in after it has struck.
  const Span trail{change(t, 0.06, 0.34), flown};
  plain(b, way, trail, 4.4, c.body, 0.45);
  plain(b, way, trail, 1.8, c.dark, 0.7);
  dart(b, way.at(flown), heading(way.at(flown - 0.04), way.at(flown)), 1 - gone, c);
  burst(b, way.at(flown), 9, part(t, 0.19, 0.4), c, seed);
}

}  // namespace

void darts(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  for (int i = 0; i < int(to.size()); ++i)
    for (int k = 0; k < 5; ++k) flying_dart(b, hand, to[i], t - 0.035 * k - 0.03 * i, c, i * 5 + k);
}

}  // namespace atelier::blows
