// What a game from an earlier version may lack, and names that it may still call.
#include "game/cards/cards.h"
#include "game/hero/attributes.h"
#include "game/people/people.h"
#include "names/fields.h"

// Once a game: people who know no states yet have none of them.
const Command<void()> 通用_重置检测("通用_重置检测", [] {
  if (misc[F::检测_1010].has()) return;
  for (const Rec person : table("o_role"))
    for (int state = 中毒; state <= 剧毒; ++state) {
      if (person[state].has()) continue;
      set_role(Person::of(person), state, 0);
      set_role(Person::of(person), state + 10, 0);
    }
  指令_备份基础属性();
});

// Nobody watches over a player's own game.
const Command<void()> 通用_队伍检测("通用_队伍检测", [] {});
const Command<void(Value), 0> 通用_强退游戏("通用_强退游戏", [](Value) {});
const Command<bool()> 通用_存档剔除("通用_存档剔除", [] { return false; });
