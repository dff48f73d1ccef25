#pragma once
#include <cstdint>

// A whole number from low to high, both included.
int random(int low, int high);

// The same for what only decorates, such as a trembling portrait: what is drawn here changes nothing else.
int random_for_show(int low, int high);

// The same seed draws the same numbers.
void seed_random(std::uint32_t seed);

// The wall clock's digits backwards, the first six of them: what play reseeds itself with.
std::uint32_t seed_of_clock();
