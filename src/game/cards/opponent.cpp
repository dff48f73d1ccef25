// How the opponent plays: he takes what he can, and where there is nothing to take he covers his weak sides.
#include <algorithm>
#include <initializer_list>

#include "game/cards/board.h"
#include "runtime/random.h"

using enum Side;

static int any(const std::vector<int>& numbers) { return numbers[std::size_t(random(1, int(numbers.size()))) - 1]; }

static std::vector<int> in_hand(const Board& board, Owner who) {
  std::vector<int> cards;
  const int first = who == Owner::blue ? 1 : hand_size + 1;
  for (int card = first; card < first + hand_size; ++card)
    if (!board.card(card).laid) cards.push_back(card);
  return cards;
}
static std::vector<int> free_cells(const Board& board) {
  std::vector<int> cells;
  for (int cell = 1; cell <= Board::cells; ++cell)
    if (board.at(cell) == 0) cells.push_back(cell);
  return cells;
}

// ---- Nothing to take

struct StrongSides {
  Side first;
  std::vector<Side> beside;
};
static StrongSides strong_sides(const Board::Played& card) {
  StrongSides strong{.first = top, .beside = {}};
  for (const Side side : {bottom, right, left})  // measured by the top, not by each other
    if (card[side] > card[top]) strong.first = side;
  const bool upright = strong.first == top || strong.first == bottom;
  const Side second = upright ? (card[left] > card[right] ? left : right) : (card[top] > card[bottom] ? top : bottom);
  strong.beside.push_back(second);
  if (card[opposite(strong.first)] > card[second]) strong.beside.push_back(opposite(strong.first));
  return strong;
}

// Whoever lies there can only be attacked on these sides.
static bool covers_all_but(const Board& board, int cell, std::initializer_list<Side> open) {
  return board.at(cell) == 0 && std::ranges::all_of(all_sides, [&](Side side) {
           const int next = neighbour(cell, side);
           return std::ranges::count(open, side) ? next != 0 : next == 0 || board.at(next) != 0;
         });
}

static int covered_cell(const Board& board, const StrongSides& strong) {
  for (const int cell : {1, 3, 7, 9, 2, 4, 6, 8, 5})
    if (covers_all_but(board, cell, {strong.first})) return cell;
  for (const int cell : {2, 4, 6, 8, 1, 3, 7, 9})
    for (const Side side : strong.beside)
      if (covers_all_but(board, cell, {strong.first, side})) return cell;
  return 0;
}

static Move take_cover(const Board& board, Owner who) {
  const int card = any(in_hand(board, who));
  std::vector<int> cells = free_cells(board);
  if (cells.size() == 1) return {card, cells[0]};
  std::erase(cells, 5);
  const int drawn = any(cells), covered = covered_cell(board, strong_sides(board.card(card)));
  return {card, covered ? covered : drawn};
}

// ---- The choice

Move choose(const Board& board, Owner who) {
  Move best;
  int most = 0;
  for (const int card : in_hand(board, who))
    for (const int cell : free_cells(board))
      if (const int turns = promise(board, {card, cell}); turns > most) best = {card, cell}, most = turns;
  return most > 0 ? best : take_cover(board, who);
}
