// The puzzles, put right by somebody who thinks before he moves.
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <queue>
#include <set>

#include "tests/game/pastime.h"

namespace {

class Puzzles : public Pastime {
 protected:
  // Nothing happens for a while: the clock runs a minute a frame until it shows so many seconds.
  static bool has_slept_until(double left) {
    const double more = misc.number(F::计时器) - left;
    game_clock.speed = more > 0.5 ? 60 : 1;
    return more <= 0.5;
  }
  void TearDown() override {
    game_clock.speed = 1;
    Pastime::TearDown();
  }
};

// ---- The sliding blocks

struct Step {
  int from, by, into;  // who stands there moves so many cells on, into this one
};

// The yard as twenty letters: one for each kind of block and its corner, so that equal blocks look the same.
class Yard {
 public:
  explicit Yard(const Node& screen) {
    const Node::Sides ground = screen.at("底层按键/1").sides_on_stage();
    const double wide = ground.right - ground.left, high = ground.top - ground.bottom;
    for (const auto& block : screen.at("外层按键").children()) {
      const Node::Sides at = block->sides_on_stage();
      const auto cells = [](double length, double cell) { return int(std::lround(length / cell)); };
      lay(cells(at.left - ground.left, wide), cells(ground.top - at.top, high), cells(at.right - at.left, wide),
          cells(at.top - at.bottom, high));
    }
  }

  // The shortest way to the exit.
  std::vector<Step> way_out() const {
    std::map<std::string, std::pair<std::string, Step>> came_from{{yard_, {}}};
    std::queue<std::string> next({yard_});
    for (; !next.empty(); next.pop()) {
      const std::string here = next.front();
      if (here[13] == 'A') {
        std::vector<Step> way;
        for (std::string at = here; at != yard_; at = came_from[at].first) way.push_back(came_from[at].second);
        std::ranges::reverse(way);
        return way;
      }
      for (int from = 0; from < 20; ++from)
        for (int by : {-1, 1, -4, 4}) try_step(here, from, by, came_from, next);
    }
    return {};
  }

 private:
  static constexpr std::array<std::pair<int, int>, 4> sizes{{{2, 2}, {2, 1}, {1, 2}, {1, 1}}};
  void lay(int column, int row, int wide, int high) {
    const auto kind = std::ranges::find(sizes, std::pair(wide, high)) - sizes.begin();
    for (int r = 0; r < high; ++r)
      for (int c = 0; c < wide; ++c)
        yard_.at(std::size_t((row + r) * 4 + column + c)) = char((r + c ? 'a' : 'A') + kind);
  }
  template <class Known>
  static void try_step(const std::string& here, int from, int by, Known& came_from, std::queue<std::string>& next) {
    const int kind = here[std::size_t(from)] - 'A';
    if (kind < 0 || kind > 3) return;
    const auto [wide, high] = sizes[std::size_t(kind)];
    const int column = from % 4 + (std::abs(by) == 1 ? by : 0), row = from / 4 + by / 4;
    if (column < 0 || column + wide > 4 || row < 0 || row + high > 5) return;
    std::string there = here;
    for (int i = 0; i < wide * high; ++i) there[std::size_t(from + i % wide + i / wide * 4)] = '.';
    int into = -1;
    for (int i = 0; i < wide * high; ++i) {
      const auto cell = std::size_t(from + by + i % wide + i / wide * 4);
      if (there[cell] != '.') return;
      if (here[cell] == '.') into = int(cell);
      there[cell] = char((i ? 'a' : 'A') + kind);
    }
    if (came_from.emplace(there, std::pair(here, Step{from, by, into})).second) next.push(there);
  }

  std::string yard_ = std::string(20, '.');
};

// Thirty-three steps lead out. Who takes half the time has a gift; who is solved at all is told so; giving up and the
// end of the time are the same.
TEST_F(Puzzles, TheMasterSlipsOut) {
  struct Case {
    double last_step_at;  // seconds left
    bool solves, gift;
  };
  for (const Case& c : {Case{899, true, true},
                        {450.002, true, true},
                        {449.002, true, false},
                        {5, true, false},
                        {500, false, false},
                        {-1, false, false}}) {
    const Spied told("notice1"), gifts("通用_抽礼物");
    std::vector<Step> way;
    std::size_t done = 0;
    play("小游戏_华容道", "v_huarongdao", [&](Node& screen) {
      if (way.empty()) {
        way = Yard(screen).way_out();
        ASSERT_EQ(way.size(), 33u);
      }
      if (done == way.size()) return press(screen.at("认输"));  // too late
      if (done == way.size() - 1 && !has_slept_until(c.last_step_at)) return;
      game_clock.speed = 1;
      if (done == way.size() - 1 && !c.solves) return press(screen.at("认输"));
      const auto cell = [&](int n) -> Node& { return *screen.at("底层按键").children()[std::size_t(n)]; };
      const auto [from, by, into] = way[done];
      if (done % 2) {  // he is pushed
        hand(cell(from), {Input::Kind::move, Input::Kind::press});
        hand(cell(from + by), {Input::Kind::move, Input::Kind::release});
      } else {
        press(cell(from));
        press(cell(into));
        press(cell(into));  // this only picks him again
      }
      ++done;
    });
    EXPECT_EQ(misc[F::拼图结果], c.solves ? 1 : 0) << c.last_step_at;
    EXPECT_EQ(told.said(), c.solves ? "恭喜完成华容道" : "很遗憾没有完成！") << c.last_step_at;
    EXPECT_EQ(gifts.calls().size(), c.gift ? 1u : 0u) << c.last_step_at;
  }
}

// ---- The mechanism

// How far each picture is turned, as a number of eight digits below four; the one in the middle never is.
class Lock {
 public:
  static constexpr int panels = 1 << 16;
  static int read(const Node& screen) {
    int panel = 0;
    for (const auto& tile : screen.at("机关").children())
      if (tile->data != 5) panel = panel << 2 | int((tile->image() & 0xf) - 1);
    return panel;
  }
  static int turned(int panel, int by, int times = 1) {
    int after = 0;
    for (int digit = 0; digit < 16; digit += 2) after |= (((panel >> digit) + times * (by >> digit)) & 3) << digit;
    return after;
  }

  // Which of the touches leads from each panel towards the open one. Begins there and goes backwards.
  explicit Lock(const std::array<int, 8>& touches) : touch_(panels, -1) {
    std::queue<int> next({0});
    touch_[0] = 0;
    for (; !next.empty(); next.pop())
      for (int touch = 0; touch < 8; ++touch) {
        const int before = turned(next.front(), touches[std::size_t(touch)], 3);
        if (touch_[std::size_t(before)] >= 0) continue;
        touch_[std::size_t(before)] = touch;
        next.push(before);
      }
  }
  int touch(int panel) const { return touch_[std::size_t(panel)]; }
  bool opens_always() const { return std::ranges::count(touch_, -1) == 0; }

 private:
  std::vector<int> touch_;
};

// Whatever panel is dealt, its outer pictures alone can open it. The middle one turns back the last that lies wrong.
TEST_F(Puzzles, EveryLockOpens) {
  std::array<int, 8> touches{};
  std::size_t tried = 0;
  std::unique_ptr<Lock> lock;
  for (int last = 0; last < 8; ++last) {
    const int one_wrong = 3 << 2 * last;
    play("organ", [&](Node& screen) {
      const auto& tiles = screen.at("机关").children();
      const auto outer = [&](int tile) -> Node& { return *tiles[std::size_t(tile < 4 ? tile : tile + 1)]; };
      const int panel = Lock::read(screen);
      if (panel == 0) {
        press(screen.at("完成"));
        return press(outer(0));  // too late
      }
      if (tried < touches.size()) {
        press(outer(int(tried)));
        touches[tried++] = Lock::turned(Lock::read(screen), panel, 3);
        if (tried < touches.size()) return;
        lock = std::make_unique<Lock>(touches);
        ASSERT_TRUE(lock->opens_always());
        return;
      }
      const bool only_one = (panel & ~one_wrong) == 0;
      press(*tiles[4]);
      EXPECT_EQ(Lock::read(screen), only_one ? panel - (1 << 2 * last) : panel);
      if (!only_one) press(outer(lock->touch(Lock::turned(panel, one_wrong, 3))));
    });
    EXPECT_EQ(answer, true);
  }
  play("organ", [](Node& screen) { press(screen.at("完成")); });
  EXPECT_EQ(answer, false);
}

// ---- The picture

constexpr int side = 8, cells = 64;

// The cells to touch, two pieces after the other: first rows from the top, then columns from the left.
std::vector<int> way_to_the_whole(std::array<int, cells> pieces) {
  std::vector<int> way;
  std::array<bool, cells> done{};
  const auto bring_home = [&](int one, int other) {
    const auto where = [&](int piece) { return int(std::ranges::find(pieces, piece) - pieces.begin()); };
    const auto code = [](int gap, int a, int b) { return (gap * cells + a) * cells + b; };
    std::vector<int> from(cells * cells * cells, -1);
    const int start = code(where(cells - 1), where(one), where(other));
    std::queue<int> next({start});
    from[std::size_t(start)] = start;
    const bool last = one == 54;
    for (; !next.empty(); next.pop()) {
      const int here = next.front(), gap = here / cells / cells, a = here / cells % cells, b = here % cells;
      if (a == one && b == other && (!last || gap == cells - 1)) {
        std::vector<int> steps;
        for (int at = here; at != start; at = from[std::size_t(at)]) steps.push_back(at / cells / cells);
        for (auto step = steps.rbegin(); step != steps.rend(); ++step) {
          std::swap(pieces[std::size_t(*step)], *std::ranges::find(pieces, cells - 1));
          way.push_back(*step);
        }
        done[std::size_t(one)] = done[std::size_t(other)] = true;
        return;
      }
      for (const int by : {-1, 1, -side, side}) {
        const int to = gap + by;
        if (to < 0 || to >= cells || done[std::size_t(to)] || (std::abs(by) == 1 && to / side != gap / side)) continue;
        const int there = code(to, a == to ? gap : a, b == to ? gap : b);
        if (from[std::size_t(there)] < 0) from[std::size_t(there)] = here, next.push(there);
      }
    }
  };
  for (int cell = 0; cell < 6 * side; cell += 2) bring_home(cell, cell + 1);
  for (int column = 0; column < side - 1; ++column) bring_home(6 * side + column, 7 * side + column);
  return way;
}

std::array<int, cells> pieces_on(const Node& screen) {
  std::array<int, cells> pieces{};
  for (const auto& cell : screen.at("按钮").children()) pieces[std::size_t(cell->data - 1)] = cell->at("片").data - 1;
  return pieces;
}

// A whole picture has to be handed in, and in time.
TEST_F(Puzzles, ThePictureBecomesWhole) {
  struct Case {
    double handed_in_at;
    bool whole, solved, gift;
  };
  for (const Case& c : {Case{900.002, true, true, true},
                        {899.002, true, true, false},
                        {-1, true, false, false},
                        {1700, false, false, false}}) {
    const Spied told("notice1"), gifts("通用_抽礼物");
    std::vector<int> way;
    std::size_t done = 0;
    play("puzzle", [&](Node& screen) {
      if (way.empty()) way = way_to_the_whole(pieces_on(screen));
      const std::size_t enough = c.whole ? way.size() : 5;
      const auto next = [&]() -> Node& { return *screen.at("按钮").children()[std::size_t(way[done++])]; };
      if (done == 0 && c.gift) {  // in one go, without letting go
        hand(next(), {Input::Kind::move, Input::Kind::press});
        while (done < enough) hand(next(), {Input::Kind::move});
        hand(screen.at("小图"), {Input::Kind::move, Input::Kind::release});
      }
      while (done < enough) press(next());
      ASSERT_EQ(std::ranges::is_sorted(pieces_on(screen)), c.whole);
      if (!has_slept_until(c.handed_in_at)) return;
      game_clock.speed = 1;
      press(screen.at("完成"));                            // again and again: he gives up what isn't whole
      if (c.whole) press(screen.at("按钮").at("拼图63"));  // too late
    });
    EXPECT_EQ(misc[F::拼图结果], c.solved ? 1 : 0) << c.handed_in_at;
    EXPECT_TRUE(told.said().ends_with(c.solved ? "恭喜完成拼图" : "很遗憾没有完成！")) << told.said();
    EXPECT_EQ(gifts.calls().size(), c.gift ? 1u : 0u) << c.handed_in_at;
  }
  EXPECT_NEAR(misc.number(F::计时器), 1700, 1);
}

// An even number of pairs in the wrong order is all that it takes.
TEST_F(Puzzles, EveryPictureCanBecomeWhole) {
  for (int deals = 0; deals < 100; ++deals) {
    const auto pieces = pieces_on(addUI("v_puzzle"));
    int wrong = 0;
    for (auto one = pieces.begin(); one != pieces.end(); ++one)
      wrong += int(std::count_if(one, pieces.end(), [&](int later) { return later < *one; }));
    EXPECT_EQ(wrong % 2, 0);
    EXPECT_EQ(pieces.back(), cells - 1);
    removeUI("v_puzzle");
  }
}

}  // namespace
