#include "runtime/random.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <string>

#include "engine/clock.h"

namespace {

class Generator {
 public:
  // std::uniform_int_distribution draws other numbers with another library, and a scene must play the same everywhere.
  int draw(int low, int high) {
    if (low > high) std::swap(low, high);
    const std::uint64_t range = static_cast<std::uint64_t>(std::int64_t{high} - low) + 1;
    ++drawn_;
    return static_cast<int>(low + static_cast<std::int64_t>(numbers_() * range >> 32));
  }
  void seed(std::uint32_t seed) {
    numbers_.seed(seed);
    seed_ = seed;
    drawn_ = 0;
  }
  List state() const { return {seed_, drawn_, 0, 0}; }
  bool go_on_from(const List& state) {
    if (state == this->state()) return true;
    constexpr double most_drawn = 1e8;  // a file may say anything, and each draw is made again
    const auto is_whole = [](const Value& n, double most) {
      return n.kind() == Value::Kind::number && n.number() >= 0 && n.number() <= most &&
             n.number() == std::floor(n.number());
    };
    if (state.size() != 4 || !is_whole(state[0], 0xffffffff) || !is_whole(state[1], most_drawn)) return false;
    seed(state[0].id());
    drawn_ = std::uint64_t(state[1].number());
    numbers_.discard(drawn_);
    return true;
  }

 private:
  std::mt19937 numbers_;
  std::uint32_t seed_ = std::mt19937::default_seed;
  std::uint64_t drawn_ = 0;
};

Generator play, show;

}  // namespace

int random(int low, int high) { return play.draw(low, high); }
int random_for_show(int low, int high) { return show.draw(low, high); }

void seed_random(std::uint32_t seed) { play.seed(seed); }
List random_state() { return play.state(); }
bool set_random_state(const List& state) { return play.go_on_from(state); }

std::uint32_t seed_of_clock() {
  std::string digits = std::to_string(game_clock.seconds);
  std::reverse(digits.begin(), digits.end());
  return static_cast<std::uint32_t>(std::stoul(digits.substr(0, 6)));
}
