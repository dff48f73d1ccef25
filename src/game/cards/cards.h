#pragma once
#include <vector>

#include "runtime/command.h"

// Cards with the people of this world. The player collects them for a lifetime, and plays them against an opponent.

// Card 54 is record 0x101f0036 and entry 54 of the collection.
struct Card {
  int number = 0;
  constexpr Rec record() const { return {0x101f0000u + static_cast<std::uint32_t>(number)}; }
  static constexpr Card of(Rec record) { return {static_cast<int>(record.id & 0xffff)}; }
  bool operator==(const Card&) const = default;
};

// In the order of the collection, held or not. The grades go from 1, the rarest, to 6.
std::vector<Card> cards_of(int grade);

inline constexpr Rec collection{0x10220001};
// Makes an entry for each card that has none yet: all of them in a new game, later those that the world has gained.
extern const Command<void()> 通用_卡片入库;
// A new hero starts without cards.
extern const Command<void()> 指令_备份基础属性;

extern const Command<int(Card), 0> get_card_num;    // copies that he holds now
extern const Command<bool(Card), 0> get_card_true;  // he has held it, and may have lost it since
// He has held it, and it is so rare that nobody deals it a second time.
extern const Command<bool(Card), 0> get_card_mod;
extern const Command<int(Card)> get_card_lv;  // its grade
// Copies gained or lost; says so.
extern const Command<void(Card, int), 0> add_card;

// All cards ever held make the score, and that the level of the hero's game: rules and hands follow from it.
int card_score();
inline constexpr int score_of_a_level = 300;
extern const Command<int()> get_cardgame_lv;

// The hands of a match: places 1 to 5 are the hero's, 6 to 10 the opponent's.
inline constexpr int hand_size = 5;
Card dealt(int place);
void deal(int place, Card);

// A hand of five takes five copies.
extern const Command<bool()> 通用_可否进行卡片游戏;
// A match against that hand: the hero's cards minus the opponent's in the end, -10 when he gave up. Waits.
extern const Command<int()> call_cardgame;
inline constexpr int no_match = 1;  // he left before he had laid down a hand; all results are even
// The winner takes cards from the loser's hand, by the result of the match. Waits.
extern const Command<void(int)> call_card_select;
// One card as a reward; 1 for slightly better luck.
extern const Command<void(int), 0> 通用_无尽抽卡;
// The opponent's hand, from all the cards there are.
extern const Command<void()> 通用_分配卡片;
// The hero's, from his own copies.
void deal_his_own();
