#pragma once
#include <vector>

#include "runtime/command.h"
#include "runtime/random.h"

// Numbers drawn in advance and kept in the save, so that loading again brings the same luck.

extern const Command<void()> 通用_随机种子, 通用_宝物随机种子, 通用_大随机种子;
// The next number of its pool: 1 to 100, 1 to 100 for treasures, 1 to 10,000.
extern const Command<int()> 通用_取随机, 通用_取宝物随机, 通用_取大随机;

// Draws one of n things with a number from 1 to 100.
constexpr int share(int n, int drawn) { return (n * drawn + 99) / 100; }

// So many of these, each at most once, in the order drawn. `one_of` draws a number from 1 to n.
template <typename T>
std::vector<T> draw_some(
    std::vector<T> from, int count, int (*one_of)(int n) = [](int n) { return random(1, n); }) {
  std::vector<T> drawn;
  for (; count > 0 && !from.empty(); --count) {
    const auto next = from.begin() + one_of(int(from.size())) - 1;
    drawn.push_back(*next);
    from.erase(next);
  }
  return drawn;
}
