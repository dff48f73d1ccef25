#pragma once
#include "music/tune.h"

// All written music, by what it is played for.
extern const std::vector<Tune> journeys, houses, tales, battles, games;

// The tune of a number; a number without one has that of a scene in which something goes on.
const Tune& tune(int number);
