// What luck deals: a card as a reward, and the hands of a match.
#include <algorithm>
#include <limits>
#include <span>
#include <vector>

#include "game/cards/cards.h"
#include "game/hero/hero.h"
#include "names/fields.h"
#include "runtime/random.h"

namespace {

constexpr int commonest = 6;
constexpr bool is_rare(int grade) { return grade <= 2; }

struct Odds {
  int up_to, grade;
};
constexpr int rest = std::numeric_limits<int>::max();
constexpr Odds of_rewards[] = {{100, 1}, {600, 2}, {1600, 3}, {3600, 4}, {7600, 5}, {rest, 6}},
               of_the_opponent[] = {{50, 1}, {250, 2}, {500, 6}, {1500, 3}, {5000, 4}, {rest, 5}},
               of_the_hero[] = {{25, 1}, {250, 2}, {1000, 6}, {3000, 3}, {6000, 4}, {rest, 5}};

int grade_by(std::span<const Odds> odds, int drawn) {
  return std::ranges::find_if(odds, [=](const Odds& each) { return drawn <= each.up_to; })->grade;
}

template <typename T>
T& any(std::vector<T>& things) {
  return things[std::size_t(random(1, int(things.size()))) - 1];
}

Card any_of(int grade) {
  auto cards = cards_of(grade);
  return any(cards);
}

// Hands get better with the level, begin anew at the sixth, and with every life.
int roll_for_a_hand() {
  const int level = get_cardgame_lv(), since = level >= 6 ? level - 5 : level;
  return random(1, std::max(1, 10000 - 200 * since - 100 * (since / 2) - 50 * (cycle() - 1)));
}

Card deal_to_the_opponent(const std::vector<Card>& hand) {
  for (int grade = grade_by(of_the_opponent, roll_for_a_hand());;) {
    const Card card = any_of(grade);
    if (!is_rare(grade)) return card;
    const bool has_it = std::ranges::count(hand, card) > 0;
    if (!has_it && !get_card_mod(card)) return card;
    if (has_it || std::ranges::all_of(cards_of(grade), [](Card each) { return get_card_mod(each); })) ++grade;
  }
}

// ---- The hero's own cards

struct Held {
  Card card;
  int grade, left;
};

template <typename Fits>
std::vector<Held*> those(std::vector<Held>& own, Fits fits) {
  std::vector<Held*> some;
  for (Held& held : own)
    if (fits(held)) some.push_back(&held);
  return some;
}

// Who draws a card whose copies are all in his hand already tries the next grade. The two rare ones come last.
Held& draw_one(std::vector<Held>& own) {
  for (int grade = grade_by(of_the_hero, roll_for_a_hand());; grade = grade == commonest ? 3 : grade + 1) {
    const bool any_common = !those(own, [](const Held& h) { return h.left > 0 && !is_rare(h.grade); }).empty();
    auto fitting = any_common || is_rare(grade) ? those(own, [=](const Held& h) { return h.grade == grade; })
                                                : those(own, [](const Held& h) { return h.left > 0; });
    if (fitting.empty()) continue;
    if (Held& held = *any(fitting); held.left > 0) return held;
  }
}

}  // namespace

constexpr Rec hands{0x10200001};
constexpr Field places[] = {F::位置_1, F::位置_2, F::位置_3, F::位置_4, F::位置_5,
                            F::位置_6, F::位置_7, F::位置_8, F::位置_9, F::位置_10};
Card dealt(int place) { return {hands[places[place - 1]].whole()}; }
void deal(int place, Card card) { hands.set(places[place - 1], card.number); }

const Command<void(int), 0> 通用_无尽抽卡("通用_无尽抽卡", [](int kind) {
  int grade = grade_by(of_rewards, random(1, 10000) - (kind == 1 ? 100 : 0));
  Card card = any_of(grade);
  while (is_rare(grade) && get_card_mod(card)) card = any_of(++grade);
  add_card(card, 1);
});

const Command<void()> 通用_分配卡片("通用_分配卡片", [] {
  std::vector<Card> hand;
  for (int place = hand_size + 1; place <= 2 * hand_size; ++place) {
    hand.push_back(deal_to_the_opponent(hand));
    deal(place, hand.back());
  }
});

void deal_his_own() {
  std::vector<Held> own;
  for (const Rec record : table("o_card"))
    if (const Card card = Card::of(record); get_card_num(card) > 0)
      own.push_back({card, get_card_lv(card), get_card_num(card)});
  for (int place = 1; place <= hand_size; ++place) {
    Held& drawn = draw_one(own);
    --drawn.left;
    deal(place, drawn.card);
  }
}
