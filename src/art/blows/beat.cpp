#include "art/blows/beat.h"

#include <algorithm>

#include "engine/motion.h"

namespace atelier::blows {

using motion::arrive;
using motion::change;
using motion::leave;
using motion::part;

Beat great(const Beat& b) {
  return {b.draw * 2, b.hold + 30, b.give * 8 / 5, b.near, b.kick * 1.2, std::min(4.0, b.shake + 1)};
}

double force_of(double share) { return std::pow(std::clamp(2 * share, 0.0, 1.0), 0.35); }

Beat weighed(const Beat& b, double force) {
  return {b.draw, int(b.hold * (0.4 + 1.2 * force)), b.give,
          b.near, b.kick * (0.4 + 1.8 * force),      std::min(4.0, b.shake * 2.2 * force)};
}

namespace {

// Nothing shakes while everything stands still.
Point shaken(double ms, double most) {
  constexpr double lasts = 160;
  if (ms < 0 || ms >= lasts) return {};
  const double left = most * (1 - ms / lasts);
  return {std::round(left * std::cos(ms * 0.11)), std::round(left * 0.5 * std::sin(ms * 0.17))};
}

}  // namespace

Moment moment(const Beat& b, double ms, double lands, double lasts) {
  constexpr double opens = 30;  // the effect goes on for so long after the hit, then it stands still too
  const double begins = b.draw + 15, hit = begins + lands, go = hit + b.hold, end = go + b.give,
               away = 1 - change(ms, end, std::max(end + 60, lasts));
  const double blow = leave(ms, b.draw, b.draw + 40), drawn = arrive(ms, 0, b.draw) * (1 - blow),
               gives_way = arrive(ms, go, end);
  Moment m{};
  m.strike = (blow - drawn) * away;
  m.leap = blow * away;
  m.hurt = ms < hit ? 0 : (0.5 + 0.5 * gives_way) * away;
  m.thrown = gives_way * b.kick * away;
  m.flash = ms < hit ? 0 : 0.9 * (1 - part(ms, hit + 20, hit + 55));
  m.shake = shaken(ms - go, b.shake);
  m.effect = ms - begins - std::clamp(ms - hit - opens, 0.0, std::max(0.0, b.hold - opens));
  m.number = ms - hit;
  return m;
}

Leap leap(double ms, double stays, double force) {
  if (ms < 0) return {0, 0, 0};
  const double rest = 0.9 + 0.25 * force, most = rest * (1.15 + 0.25 * force);
  return {9 * leave(ms, 130, 260) - (24 + 14 * force) * arrive(ms, 0, 130),
          0.5 + (most - 0.5) * arrive(ms, 0, 70) - (most - rest) * change(ms, 70, 190),
          1 - part(ms, stays - 90, stays)};
}

}  // namespace atelier::blows
