#include "game/cards/board.h"

#include <algorithm>

#include "names/fields.h"

Board new_board(int level) {
  Board board{.level = level};
  for (int i = 1; i <= Board::cards; ++i) {
    const Rec card = dealt(i).record();
    const auto value = [&](Field field) { return card[field].whole(); };
    board.card(i) = {.values = {0, value(F::力量), value(F::速度), value(F::防御), value(F::智慧)},
                     .owner = i <= hand_size ? Owner::blue : Owner::red,
                     .laid = false};
  }
  return board;
}

int neighbour(int cell, Side side) {
  const int column = (cell - 1) % 3;
  switch (side) {
    case Side::top:
      return cell > 3 ? cell - 3 : 0;
    case Side::left:
      return column > 0 ? cell - 1 : 0;
    case Side::right:
      return column < 2 ? cell + 1 : 0;
    case Side::bottom:
      return cell <= 6 ? cell + 3 : 0;
  }
  return 0;
}

// ---- Who meets whom

struct Meeting {
  int cell = 0, card = 0;  // the neighbour; none where nobody lies
  int own = 0, others = 0;
};
static Meeting meet(const Board& board, Move move, Side side) {
  const int cell = neighbour(move.cell, side), there = cell ? board.at(cell) : 0;
  if (there == 0) return {};
  return {cell, there, board.card(move.card)[side], board.card(there)[opposite(side)]};
}

static std::vector<Meeting> beaten(const Board& board, Move move, Owner by) {
  std::vector<Meeting> all;
  for (const Side side : all_sides)
    if (const Meeting m = meet(board, move, side); m.card && board.card(m.card).owner != by && m.own > m.others)
      all.push_back(m);
  return all;
}

// Two neighbours, whoever owns them, and what makes them a pair.
struct Pair {
  Meeting first, second;
  Rule rule;
};
static std::vector<Pair> pairs(const Board& board, Move move) {
  using enum Side;
  constexpr Side sides[][2] = {{right, bottom}, {left, bottom}, {left, top},
                               {right, top},    {bottom, top},  {right, left}};
  std::vector<Pair> all;
  if (!numbers_count(board.level)) return all;
  for (const auto& [one, two] : sides) {
    const Meeting a = meet(board, move, one), b = meet(board, move, two);
    if (!a.card || !b.card) continue;
    if (a.own + a.others == b.own + b.others) all.push_back({a, b, Rule::sum});
    else if (a.own == a.others && b.own == b.others) all.push_back({a, b, Rule::same});
  }
  return all;
}

// ---- A move

std::vector<Turned> lay(Board& board, int card, int cell) {
  const Move move{card, cell};
  const Owner owner = board.card(card).owner;
  std::vector<Turned> all;
  const auto turn = [&](const Meeting& m, Rule rule) {
    board.card(m.card).owner = owner;
    all.push_back({m.cell, rule});
  };
  board.lies[std::size_t(cell - 1)] = card;
  board.card(card).laid = true;
  for (const Meeting& m : beaten(board, move, owner)) turn(m, Rule::greater);
  for (const Pair& pair : pairs(board, move))
    for (const Meeting& m : {pair.first, pair.second}) {
      if (board.card(m.card).owner == owner) continue;
      turn(m, pair.rule);
      if (!chains(board.level)) continue;
      for (const Meeting& next : beaten(board, {m.card, m.cell}, owner)) turn(next, Rule::chain);
    }
  return all;
}

int laid(const Board& board) { return int(std::ranges::count(board.played, true, &Board::Played::laid)); }
int owned(const Board& board, Owner owner) {
  return int(std::ranges::count(board.played, owner, &Board::Played::owner));
}

int promise(const Board& board, Move move) {
  constexpr int sees_chains = 9;  // one level before there are any
  const Owner owner = board.card(move.card).owner;
  std::vector<int> turned;
  std::size_t later = 0;
  for (const Meeting& m : beaten(board, move, owner)) turned.push_back(m.cell);
  for (const Pair& pair : pairs(board, move))
    for (const Meeting& m : {pair.first, pair.second}) {
      if (board.card(m.card).owner == owner || std::ranges::count(turned, m.cell)) continue;
      turned.push_back(m.cell);
      if (board.level >= sees_chains) later += beaten(board, {m.card, m.cell}, owner).size();
    }
  return int(turned.size() + later);
}
