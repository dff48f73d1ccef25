// Whole matches on the screen, by somebody who plays by what he sees there, and the cards that change hands afterwards.
#include <algorithm>
#include <array>

#include "game/cards/board.h"
#include "game/cards/hands.h"
#include "game/hero/hero.h"
#include "tests/game/pastime.h"

namespace {

const Command<int()> a_match("a match for a test", [] {
  通用_分配卡片();
  const int result = call_cardgame();
  if (result != 0) call_card_select(result);
  return result;
});

int copies() {
  int all = 0;
  for (const Rec card : table("o_card")) all += get_card_num(Card::of(card));
  return all;
}

class CardTables : public Pastime {
 protected:
  void SetUp() override {
    Pastime::SetUp();
    通用_卡片入库();
    game_clock.speed = 10;
  }
  void TearDown() override {
    game_clock.speed = 1;
    Pastime::TearDown();
  }

  // A collector of this level, from the common cards up.
  static void collect_until(int level) {
    for (int grade = 6; grade >= 1; --grade)
      for (const Card card : cards_of(grade)) {
        if (copies() >= 9 && get_cardgame_lv() >= level) return;
        add_card(card, 1);
      }
  }

  // Answers questions, picks a hand, plays as well as the opponent, and takes what he has won.
  void play_match(bool gives_up = false) {
    board_ = {};
    run_program("match", [] { answer = call("a match for a test"); });
    while (program_alive("match")) {
      game_clock.step();
      run_programs();
      stage.step();
      if (Node* question = getUI("v_yes_or_no")) press(question->at("按钮/是"));
      else if (Node* table = getUI("v_cardgame")) sit_at(*table, gives_up);
      else if (Node* hand = getUI("v_card_select")) take_from(*hand);
    }
  }

  static void sit_at(const Node& table, bool gives_up) {
    if (table.at("卡选区").visible) return pick(table.at("卡选区"));
    if (!table.at("关闭").visible) return;
    if (gives_up) return press(table.at("关闭"));
    if (board_.played[0].owner == Owner::nobody) board_ = new_board(get_cardgame_lv());
    follow(table);
    const Move move = choose(board_, Owner::blue);
    press(slot(table, move.card));
    press(cell(table, move.cell).at("按钮"));
    lay(board_, move.card, move.cell);
  }
  static void pick(const Node& picker) {
    for (const auto& offered : picker.at("卡组/mask/content").children())
      if (offered->visible && offered->alpha == 255 && !getUI("v_yes_or_no")) return press(*offered);
    const auto& tabs = picker.at("按钮").children();
    press(*tabs[std::size_t(random(0, int(tabs.size()) - 1))]);
  }
  static void take_from(const Node& hand) {
    if (hand.at("确认").visible) return press(hand.at("确认/是"));
    const Node& card = hand.at("卡区").at("card_" + number_text(random(1, hand_size)));
    if (!card.at("背景").visible) press(card.at("图片"));
  }

  static const Node& slot(const Node& table, int card) {
    return table.at(card <= hand_size ? "一区" : "二区").at("card_" + number_text((card - 1) % hand_size + 1));
  }
  static const Node& cell(const Node& table, int number) {
    return table.at("对局/卡区").at("card_" + number_text(number));
  }

  // Whatever the opponent has laid since, all cards lie there as the rules have it.
  static void follow(const Node& table) {
    for (int at = 1; at <= Board::cells; ++at) {
      if (board_.at(at) || !cell(table, at).at("卡片").visible) continue;
      for (int card = hand_size + 1; card <= Board::cards; ++card)
        if (!board_.card(card).laid && !slot(table, card).visible) lay(board_, card, at);
    }
    for (int at = 1; at <= Board::cells; ++at) {
      const Node& lies = cell(table, at).at("卡片");
      ASSERT_EQ(lies.visible, board_.at(at) != 0);
      if (!lies.visible) continue;
      EXPECT_EQ(lies.image(), card_pictures + std::uint32_t(dealt(board_.at(at)).number));
      EXPECT_EQ(lies.frame(), board_.card(board_.at(at)).owner == Owner::blue ? of_the_hero : of_the_other);
    }
    for (int card = hand_size + 1; card <= Board::cards; ++card)
      EXPECT_EQ(slot(table, card).image() == card_pictures, numbers_count(board_.level) && !board_.card(card).laid);
    EXPECT_EQ(table.at("显示/我方").text(), "[04]卡数：[05]" + number_text(owned(board_, Owner::blue)));
  }

  static inline Board board_;
};

TEST_F(CardTables, WhatIsWonAndLostChangesHands) {
  int ends[3] = {};
  for (const int level : {0, 6, 9, 10}) {
    reset_records();
    通用_卡片入库();
    collect_until(level);
    for (int matches = 0; matches < 10 && 通用_可否进行卡片游戏(); ++matches) {
      const int before = copies();
      ASSERT_NO_FATAL_FAILURE(play_match());
      const int result = answer.whole();
      ++ends[result > 0 ? 2 : result < 0 ? 0 : 1];
      EXPECT_EQ(copies() - before, result / 2);
    }
  }
  for (const int end : ends) EXPECT_GT(end, 0);
}

TEST_F(CardTables, WhoGivesUpLosesHisHand) {
  collect_until(0);
  const int before = copies();
  play_match(true);
  EXPECT_EQ(answer, -10);
  EXPECT_EQ(copies(), before - hand_size);
}

// Held and lost again still counts; what he holds now stands in another colour.
TEST_F(CardTables, TheCollectionTellsWhatHeHasHeld) {
  const auto finest = cards_of(1);
  add_card(finest[0], 2);
  add_card(finest[2], 1);
  add_card(finest[2], -1);
  const Node& browser = addUI("v_card");
  const auto look_at = [&](const Node& what) {
    press(what);
    return browser.at("详细/持有数量").text();
  };
  EXPECT_EQ(browser.at("总数").text(), "[05]总数：[03]2[04]/" + number_text(table("o_card").size()));
  EXPECT_EQ(look_at(browser.at("按钮/传奇")), "[05]持有数量：[04]2");
  EXPECT_EQ(browser.at("数量").text(), "[05]当前组数量：[03]2[04]/" + number_text(finest.size()));
  EXPECT_EQ(look_at(browser.at("卡组/mask/content/卡片#3")), "[05]持有数量：[09]0");
}

}  // namespace
