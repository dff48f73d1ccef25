#pragma once
// When everybody and everything moves in a blow. Draw back, strike; the effect flies and lands; everything stands
// still; the one who is struck gives way; all come home. Times are milliseconds at speed 1, distances pixels.
#include "art/blows/blows.h"

namespace atelier::blows {

// How long an action lasts; a great one strikes a whole side.
inline constexpr int one_blow = 500, great_blow = 1000;
// The same art, struck at everybody: more breath before it, more weight after it.
Beat great(const Beat&);

struct Moment {
  double strike;          // -1 drawn back, 0 on guard, 1 the blow
  double step;            // of the striker towards the enemy
  double hurt, thrown;    // 0 on guard, 1 struck; and how far away from the striker
  double flash;           // how far the struck one is all ink
  Point shake;            // of the whole picture
  double effect, number;  // how long ago the effect and the number began; below 0: not yet
};
// lands: from the effect's beginning to the hit, lands(art, row, rows) * art.milliseconds.
Moment moment(const Beat&, double milliseconds, double lands, double lasts = one_blow);

// A number jumps out of the body, falls a little, stands, and is gone; one that counts double does so harder.
struct Leap {
  double y, size, alpha;
};
enum class Weight { usual, heavy };
Leap leap(double milliseconds, double stays, Weight = Weight::usual);

}  // namespace atelier::blows
