#include "game/pools/pools.h"

#include "names/fields.h"
#include "runtime/random.h"

struct Pool {
  Field numbers, next;
  int size, highest;
};
constexpr Pool usual{F::随机库, F::随机序号, 1000, 100};
constexpr Pool treasures{F::宝物随机库, F::宝物随机序号, 1000, 100};
constexpr Pool large{F::大随机库, F::大随机序号, 10000, 10000};

static void fill(const Pool& pool) {
  List numbers;
  for (int i = 0; i < pool.size; ++i) numbers.emplace_back(random(1, pool.highest));
  misc.set(pool.numbers, std::move(numbers));
  misc.set(pool.next, 1);
}

static bool has_next(const Pool& pool) {
  const double next = misc[pool.next].number_or(0);
  return next >= 1 && misc[pool.numbers].has() && next <= double(misc[pool.numbers].list().size());
}

// A game from before the pools gets them at the first draw.
static int draw(const Pool& pool) {
  if (!has_next(pool)) fill(pool);
  const int at = misc[pool.next].whole();
  misc.set(pool.next, at % pool.size + 1);
  return misc[pool.numbers].list().at(std::size_t(at - 1)).whole();
}

const Command<void()> 通用_随机种子("通用_随机种子", [] { fill(usual); });
const Command<void()> 通用_宝物随机种子("通用_宝物随机种子", [] { fill(treasures); });
const Command<void()> 通用_大随机种子("通用_大随机种子", [] { fill(large); });
const Command<int()> 通用_取随机("通用_取随机", [] { return draw(usual); });
const Command<int()> 通用_取宝物随机("通用_取宝物随机", [] { return draw(treasures); });
const Command<int()> 通用_取大随机("通用_取大随机", [] { return draw(large); });
