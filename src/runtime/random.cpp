#include "runtime/random.h"

#include <algorithm>
#include <random>
#include <string>

#include "engine/clock.h"

static std::mt19937 generator, generator_for_show;

// std::uniform_int_distribution draws other numbers with another library, and a scene must play the same everywhere.
static int draw(std::mt19937& from, int low, int high) {
  if (low > high) std::swap(low, high);
  const std::uint64_t range = static_cast<std::uint64_t>(std::int64_t{high} - low) + 1;
  return static_cast<int>(low + static_cast<std::int64_t>(from() * range >> 32));
}

int random(int low, int high) { return draw(generator, low, high); }
int random_for_show(int low, int high) { return draw(generator_for_show, low, high); }

void seed_random(std::uint32_t seed) { generator.seed(seed); }

std::uint32_t seed_of_clock() {
  std::string digits = std::to_string(game_clock.seconds);
  std::reverse(digits.begin(), digits.end());
  return static_cast<std::uint32_t>(std::stoul(digits.substr(0, 6)));
}
