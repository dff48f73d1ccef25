#pragma once
#include "game/battle/fighter.h"

// What an art costs of one's inner strength, at this level of mastery.
double price(Art, double level);
// How well somebody other than the hero knows it; one that he doesn't know counts as his first.
double level_of(const Fighter&, Art);
