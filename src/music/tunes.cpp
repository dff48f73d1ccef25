#include "music/tunes.h"

#include <algorithm>

const Tune& tune(int number) {
  for (const auto* tunes : {&journeys, &houses, &tales, &battles, &games})
    if (const auto at = std::ranges::find(*tunes, number, &Tune::number); at != tunes->end()) return *at;
  constexpr int something_goes_on = 33;
  return tune(something_goes_on);
}
