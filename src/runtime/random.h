#pragma once
#include <cstdint>

#include "runtime/value.h"

// A whole number from low to high, both included.
int random(int low, int high);

// The same for what only decorates, such as a trembling portrait: what is drawn here changes nothing else.
int random_for_show(int low, int high);

// The same seed draws the same numbers.
void seed_random(std::uint32_t seed);

// Where the draws stand, in four numbers: the seed, how many were drawn since, 0 and 0.
List random_state();
// Draws go on from there. False when the numbers are no such state.
bool set_random_state(const List&);

// The wall clock's digits backwards, the first six of them: what play reseeds itself with.
std::uint32_t seed_of_clock();
