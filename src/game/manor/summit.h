#pragma once
#include <vector>

#include "names/people.h"

// Who waits on the summit, one band after the other: the wicked for a good hero, the righteous for a bad one, and the
// old masters for everybody. The last is the manor's owner, alone.
struct SummitBand {
  Person leader;
  const char* says;
  std::vector<Person> who;
  double difficulty;
};
extern const std::vector<SummitBand> the_wicked, the_righteous;
extern const SummitBand the_old_masters;
// He has his full strength only here.
SummitBand wake_the_owner();
