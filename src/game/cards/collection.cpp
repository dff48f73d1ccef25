#include <algorithm>

#include "game/achievements/achievements.h"
#include "game/cards/cards.h"
#include "game/notices/notices.h"
#include "names/fields.h"

const Command<void()> 通用_卡片入库("通用_卡片入库", [] {
  const auto cards = table("o_card");
  List& entries = collection.list(F::卡片);
  for (std::size_t i = entries.size(); i < cards.size(); ++i)
    entries.push_back(Entry{{F::卡片, cards[i]}, {F::数量, 0}, {F::hold, false}});
  if (!misc[F::获取卡片].has()) misc.set(F::获取卡片, 1);
});

const Command<void()> 指令_备份基础属性("指令_备份基础属性", [] {
  for (Value& card : collection.list(F::卡片)) {
    card.own_entry().set(F::hold, false);
    card.own_entry().set(F::数量, 0);
  }
  misc.set(F::检测_1010, 1);
});

std::vector<Card> cards_of(int grade) {
  std::vector<Card> cards;
  for (const Rec card : table("o_card"))
    if (card[F::品级] == grade) cards.push_back(Card::of(card));
  return cards;
}

static const Entry& entry_of(Card card) { return collection[F::卡片].list().at(std::size_t(card.number - 1)).entry(); }

const Command<int(Card), 0> get_card_num("get_card_num",
                                         [](Card card) { return card.number ? entry_of(card)[F::数量].whole() : 0; });
const Command<bool(Card), 0> get_card_true("get_card_true",
                                           [](Card card) { return card.number != 0 && bool(entry_of(card)[F::hold]); });
const Command<bool(Card), 0> get_card_mod("get_card_mod", [](Card card) {
  return card.number != 0 && card.record().number(F::数量) > 0;
});
const Command<int(Card)> get_card_lv("get_card_lv", [](Card card) { return card.record()[F::品级].whole(); });

const Command<bool()> 通用_可否进行卡片游戏("通用_可否进行卡片游戏", [] {
  int copies = 0;
  for (const Value& entry : collection[F::卡片].list()) copies += entry.entry()[F::数量].whole();
  return copies >= hand_size;
});

int card_score() {
  int score = 0;
  for (const Rec card : table("o_card"))
    if (get_card_true(Card::of(card))) score += (7 - get_card_lv(Card::of(card))) * 5;
  return score;
}
const Command<int()> get_cardgame_lv("get_cardgame_lv", [] { return card_score() / score_of_a_level; });

// ---- Won and lost

static void complete(int entry) {
  if (complete_entry(纸上江湖, entry)) notice1("恭喜完成[03]" + entry_name(纸上江湖, entry));
}

static void note_in_achievements() {
  constexpr int levels[] = {1, 4, 7, 10}, whole_collection = 5;
  const auto held = [](const Value& entry) { return bool(entry.entry()[F::hold]); };
  if (std::ranges::all_of(collection[F::卡片].list(), held)) complete(whole_collection);
  const int level = get_cardgame_lv();
  for (int i = 0; i < int(std::size(levels)); ++i)
    if (level >= levels[i]) complete(i + 1);
  complete_when_all_done(纸上江湖, "完成成就【纸上江湖】");
}

const Command<void(Card, int), 0> add_card("add_card", [](Card card, int copies) {
  if (card.number == 0 || copies == 0) return;
  Entry& entry = collection.list(F::卡片).at(std::size_t(card.number - 1)).own_entry();
  entry.set(F::数量, entry[F::数量].whole() + copies);
  entry.set(F::hold, true);
  if (copies > 0 && get_card_lv(card) <= 2) card.record().set(F::数量, 1);
  notice1((copies > 0 ? "[05]恭喜获得[03]" : "[05]失去[03]") + card.record()[F::姓名].text() + "[05]卡片");
  note_in_achievements();
});
