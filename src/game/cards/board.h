#pragma once
#include <array>
#include <vector>

#include "game/cards/cards.h"

// A match as its rules see it. Whoever plays or watches one asks this: the table on the screen, the opponent, the
// tests.

// The sides of a card as its neighbours on the board see them: two that meet add up to 5.
enum class Side { top = 1, left, right, bottom };
constexpr Side opposite(Side side) { return Side(5 - int(side)); }
inline constexpr Side all_sides[] = {Side::left, Side::right, Side::top, Side::bottom};

enum class Owner { nobody, blue, red };  // the hero plays blue
constexpr Owner other(Owner owner) { return owner == Owner::blue ? Owner::red : Owner::blue; }

struct Board {
  static constexpr int cells = 9, cards = 2 * hand_size;
  struct Played {
    std::array<int, 5> values;  // by side
    Owner owner;
    bool laid;
    int operator[](Side side) const { return values[std::size_t(side)]; }
  };

  // Card 1 to 5 is the blue hand, 6 to 10 the red one; cell 1 is the upper left corner, 3 the upper right one.
  const Played& card(int number) const { return played[std::size_t(number - 1)]; }
  Played& card(int number) { return played[std::size_t(number - 1)]; }
  int at(int cell) const { return lies[std::size_t(cell - 1)]; }  // 0 when it is free

  int level = 0;  // of the hero's game: it tells which rules hold
  std::array<Played, cards> played{};
  std::array<int, cells> lies{};
};
// The cell that this side faces; 0 beyond the edge.
int neighbour(int cell, Side);
// With the cards that were dealt.
Board new_board(int level);

// From the fifth level on a hand may be dealt; above it equal numbers and equal sums count too, and the other's hand is
// covered. From the tenth on what they win goes on winning.
constexpr bool may_be_dealt(int level) { return level >= 5; }
constexpr bool numbers_count(int level) { return level > 5; }
constexpr bool chains(int level) { return level >= 10; }

enum class Rule { greater, sum, same, chain };
struct Turned {
  int cell;
  Rule rule;
};
// Lays a card on a free cell, and tells which cards changed their owner, one after another.
std::vector<Turned> lay(Board&, int card, int cell);

int laid(const Board&);
int owned(const Board&, Owner);  // on the board and in the hand

struct Move {
  int card = 0, cell = 0;
};
// How many cards this one would turn there, as the opponent reckons it.
int promise(const Board&, Move);
// What the opponent does; whoever else plays by his wits does the same.
Move choose(const Board&, Owner);
