// The collection of cards, and what luck deals from it.
#include "game/cards/cards.h"

#include <map>
#include <set>

#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "names/fields.h"
#include "runtime/random.h"
#include "tests/world.h"

namespace {

class Cards : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    seed_random(1);
    通用_卡片入库();
  }
  const Spied notices_{"notice1"};
};

std::map<int, int> dealt_from(int first) {
  std::map<int, int> hand;
  for (int place = first; place < first + hand_size; ++place) ++hand[dealt(place).number];
  return hand;
}

TEST_F(Cards, WhatWasHeldOnceCountsForGood) {
  const auto plain = cards_of(5);
  for (std::size_t i = 0; i < 29; ++i) add_card(plain.at(i), 1);
  const Card last = plain.at(29);
  EXPECT_EQ(get_cardgame_lv(), 0);
  notices_.calls();
  add_card(last, 3);
  EXPECT_EQ(get_cardgame_lv(), 1);
  EXPECT_TRUE(entry_done(纸上江湖, 1));
  EXPECT_EQ(notices_.calls().size(), 2);  // the card, and the first step of the achievement
  add_card(last, -3);
  EXPECT_EQ(notices_.said(), "[05]失去[03]" + last.record()[F::姓名].text() + "[05]卡片");
  EXPECT_EQ(get_card_num(last), 0);
  EXPECT_EQ(get_cardgame_lv(), 1);

  // The world has gained cards since this collection was saved.
  collection.list(F::卡片).resize(150);
  通用_卡片入库();
  EXPECT_EQ(get_card_num(Card{240}), 0);
  EXPECT_EQ(get_cardgame_lv(), 1);
  for (const Rec card : table("o_card")) add_card(Card::of(card), 1);
  EXPECT_EQ(纸上江湖[F::完成], 1);
}

// His five copies are his hand, whatever they are: rare ones only, and one of them three times.
TEST_F(Cards, HisHandIsMadeOfHisOwnCopies) {
  const auto best = cards_of(1), fine = cards_of(2), plain = cards_of(5);
  const std::map<int, int> collections[] = {{{best[0].number, 3}, {fine[0].number, 2}},
                                            {{best[0].number, 1}, {plain[0].number, 4}},
                                            {{plain[0].number, 2}, {plain[1].number, 1}, {fine[0].number, 2}}};
  for (const auto& owned : collections) {
    指令_备份基础属性();
    for (const auto& [card, copies] : owned) {
      EXPECT_FALSE(通用_可否进行卡片游戏());
      add_card(Card{card}, copies);
    }
    EXPECT_TRUE(通用_可否进行卡片游戏());
    for (int life : {1, 500}) {
      hero.set(周目, life);
      for (int times = 0; times < 200; ++times) {
        deal_his_own();
        ASSERT_EQ(dealt_from(1), owned);
      }
    }
  }
}

// Of the two highest grades, nobody is dealt what the hero has won before, and nobody holds the same twice.
TEST_F(Cards, WhatIsRareStaysRare) {
  const auto best = cards_of(1), fine = cards_of(2);
  std::set<int> won;
  for (const Card card : best) won.insert(card.number);
  for (std::size_t i = 1; i < fine.size(); ++i) won.insert(fine[i].number);
  for (const int card : won) add_card(Card{card}, 1);
  int met = 0;
  for (int times = 0; times < 2000; ++times) {
    通用_分配卡片();
    for (const auto& [card, copies] : dealt_from(6)) {
      EXPECT_FALSE(won.contains(card));
      if (card != fine[0].number) continue;
      ++met;
      EXPECT_EQ(copies, 1);
    }
  }
  EXPECT_GT(met, 100);
  for (int times = 0; times < 3000; ++times) 通用_无尽抽卡(times % 2);
  for (const int card : won) EXPECT_EQ(get_card_num(Card{card}), 1);
  EXPECT_EQ(get_card_num(fine[0]), 1);
}

}  // namespace
