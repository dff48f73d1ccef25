#pragma once
// When everybody and everything moves in a blow. Draw back, strike; the effect flies and lands; everything stands
// still; the one who is struck gives way; all come home. Times are milliseconds at speed 1, distances pixels.
#include "art/blows/blows.h"

namespace atelier::blows {

// How long an action lasts; a great one strikes a whole side.
inline constexpr int one_blow = 500, great_blow = 1000;
// The same art, struck at everybody: more breath before it, more weight after it.
Beat great(const Beat&);
// How hard a blow is that takes this share of a life: from 0, which misses, to 1, which takes half of it. Everything
// stands still the longer for it, and he is thrown the farther.
double force_of(double share);
Beat weighed(const Beat&, double force);

struct Moment {
  double strike;          // -1 drawn back, 0 on guard, 1 the blow
  double leap;            // how much of his way to them he has gone
  double hurt, thrown;    // 0 on guard, 1 struck; and how far away from the striker
  double flash;           // how far the struck one is all ink
  Point shake;            // of the whole picture
  double effect, number;  // how long ago the effect and the number began; below 0: not yet
};
// lands: from the effect's beginning to the hit, lands(art, row, rows) * art.milliseconds.
Moment moment(const Beat&, double milliseconds, double lands, double lasts = one_blow);

// A number jumps out of the body, falls a little, stands, and is gone: higher and larger after a hard blow.
struct Leap {
  double y, size, alpha;
};
Leap leap(double milliseconds, double stays, double force);

}  // namespace atelier::blows
