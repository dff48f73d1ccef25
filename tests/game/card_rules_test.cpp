// The rules of the card game, its opponent, and whole matches between the two hands.
#include <algorithm>

#include "game/cards/board.h"
#include "names/fields.h"
#include "runtime/random.h"
#include "tests/world.h"

namespace {

using enum Owner;

// What lies on the board: the cell, whose it is, and its values as top, left, right and bottom.
struct Lying {
  int cell;
  Owner owner;
  std::array<int, 4> values;
};
// Card 1 is the one in hand, the others lie from card 2 on.
Board board_with(int level, std::array<int, 4> in_hand, const std::vector<Lying>& lying) {
  Board board{.level = level};
  const auto card = [](Owner owner, const std::array<int, 4>& v, bool is_laid) {
    return Board::Played{{0, v[0], v[1], v[2], v[3]}, owner, is_laid};
  };
  board.played.fill(card(nobody, {1, 1, 1, 1}, true));
  board.card(1) = card(blue, in_hand, false);
  for (int next = 2; const Lying& each : lying) {
    board.lies[std::size_t(each.cell - 1)] = next;
    board.card(next++) = card(each.owner, each.values, true);
  }
  return board;
}

TEST(CardRules, WhatACardTurnsFollowsFromLevelAndNeighbours) {
  constexpr std::array low{1, 1, 1, 1};
  struct Case {
    const char* what;
    int level;
    std::array<int, 4> laid;
    int cell;
    std::vector<Lying> lying;
    std::vector<int> turned;
    int promised;
  };
  // Equal sums above and at the left; the card at the left beats its lower neighbour, which beats one farther on.
  const std::vector<Lying> chain{
      {2, red, {9, 9, 9, 4}}, {4, red, {9, 9, 5, 8}}, {7, red, {7, 9, 9, 9}}, {8, red, {9, 1, 9, 9}}};
  const Case cases[] = {
      {"only what is smaller",
       0,
       {5, 5, 6, 5},
       5,
       {{2, red, {9, 9, 9, 4}}, {4, red, {9, 9, 5, 9}}, {6, red, {9, 5, 9, 9}}, {8, blue, low}},
       {6, 2},
       2},
      {"ten against ten", 0, {10, 10, 10, 10}, 1, {{2, red, {10, 10, 10, 10}}}, {}, 0},
      {"rows don't wrap", 0, {9, 9, 9, 9}, 4, {{3, red, low}, {9, red, low}}, {}, 0},
      {"sums wait for the sixth level", 5, {4, 3, 1, 1}, 5, {{2, red, {9, 9, 9, 4}}, {4, red, {9, 9, 5, 9}}}, {}, 0},
      {"equal sums", 6, {4, 3, 1, 1}, 5, {{2, red, {9, 9, 9, 4}}, {4, red, {9, 9, 5, 9}}}, {4, 2}, 2},
      {"the same numbers, one of them his own",
       6,
       {7, 1, 1, 3},
       5,
       {{2, blue, {9, 9, 9, 7}}, {8, red, {3, 9, 9, 9}}},
       {8},
       1},
      {"turned once, however many reasons",
       6,
       {5, 3, 1, 1},
       5,
       {{2, red, {9, 9, 9, 4}}, {4, red, {9, 9, 6, 9}}},
       {2, 4},
       2},
      {"no chain at nine, though he hopes for it", 9, {4, 3, 1, 1}, 5, chain, {4, 2}, 3},
      {"a chain of one step", 10, {4, 3, 1, 1}, 5, chain, {4, 7, 2}, 3},
  };
  for (const Case& c : cases) {
    Board board = board_with(c.level, c.laid, c.lying);
    EXPECT_EQ(promise(board, {1, c.cell}), c.promised) << c.what;
    std::vector<int> turned;
    for (const Turned& each : lay(board, 1, c.cell)) turned.push_back(each.cell);
    EXPECT_EQ(turned, c.turned) << c.what;
    for (const int cell : turned) EXPECT_EQ(board.card(board.at(cell)).owner, blue) << c.what;
  }
}

// With nothing to take, a card lies where its neighbours cover all but its strong sides.
TEST(CardRules, TheOpponentCoversHisWeakSides) {
  struct Case {
    std::array<int, 4> card;
    std::vector<int> taken;
    int cell;
  };
  const Case cases[] = {
      {{5, 3, 6, 7}, {1, 7}, 4},     // only his best side is open
      {{9, 1, 1, 1}, {5, 7, 9}, 4},  // the first of two such cells
      {{5, 3, 6, 7}, {1}, 2},        // his two best sides
      {{2, 9, 8, 1}, {5}, 2},        // they may lie opposite to each other
      {{6, 7, 3, 1}, {5}, 9},        // unless the other one is weak
      {{8, 2, 7, 1}, {}, 7},
  };
  for (const Case& c : cases) {
    std::vector<Lying> lying;
    for (const int cell : c.taken) lying.push_back({cell, red, {10, 10, 10, 10}});
    EXPECT_EQ(choose(board_with(0, c.card, lying), blue).cell, c.cell) << c.cell << " " << c.card[0];
  }
}

// ---- Whole matches

class CardMatches : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    seed_random(1);
    通用_卡片入库();
  }
  const Spied notices_{"notice1"};
};

// Nobody sees more than the board. Gives what the hero owns in the end.
int play_match(int level) {
  Board board = new_board(level);
  Owner turn = random(0, 1) ? blue : red;
  for (int cards = 1; cards <= Board::cells; ++cards, turn = other(turn)) {
    const Move move = choose(board, turn);
    EXPECT_EQ(board.at(move.cell), 0);
    EXPECT_FALSE(board.card(move.card).laid);
    for (const Turned& each : lay(board, move.card, move.cell)) EXPECT_NE(each.cell, move.cell);
    EXPECT_EQ(laid(board), cards);
    EXPECT_EQ(owned(board, blue) + owned(board, red), Board::cards);
  }
  return owned(board, blue);
}

// The smith's nine cards are the only ones for a long time, and whoever has fewer than five left is out of the game.
TEST_F(CardMatches, ABeginnerWinsMoreOftenThanHeLoses) {
  for (const int card : {54, 55, 63, 64, 65, 66, 67, 137, 138}) add_card(Card{card}, 1);
  int won = 0, lost = 0;
  constexpr int matches = 4000;
  for (int i = 0; i < matches; ++i) {
    通用_分配卡片();
    deal_his_own();
    const int owns = play_match(0);
    won += owns > 5;
    lost += owns < 5;
  }
  EXPECT_GT(won, lost * 1.4) << lost;
}

}  // namespace
