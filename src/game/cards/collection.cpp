#include "game/cards/cards.h"
#include "names/fields.h"
#include "runtime/command.h"

constexpr Rec collection{0x10220001};

const Command<void()> 通用_卡片入库("通用_卡片入库", [] {
  List cards;
  for (const Rec card : table("o_card")) cards.push_back(Entry{{F::卡片, card}, {F::数量, 0}, {F::hold, false}});
  collection.set(F::卡片, std::move(cards));
  if (!misc[F::获取卡片].has()) misc.set(F::获取卡片, 1);
});

// A new hero starts without cards.
const Command<void()> 指令_备份基础属性("指令_备份基础属性", [] {
  for (Value& card : collection.list(F::卡片)) {
    card.own_entry().set(F::hold, false);
    card.own_entry().set(F::数量, 0);
  }
  misc.set(F::检测_1010, 1);
});

// Pairs that stand in the wrong order: the picture puzzle can be solved when their number is even.
const Command<int(List)> count_inversion("count_inversion", [](List numbers) {
  int pairs = 0;
  for (std::size_t i = 0; i < numbers.size(); ++i)
    for (std::size_t j = i + 1; j < numbers.size(); ++j) pairs += numbers[i].number() > numbers[j].number();
  return pairs;
});
