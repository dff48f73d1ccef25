// A hero of some standing begins again in the same cycle: a new life, with part of his equipment.
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "game/saves/inheritance.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "game/title/title.h"
#include "game/world/world.h"
#include "names/fields.h"

const Command<void()> 通用_初始化("通用_初始化", [] {
  for (Field off : {F::木桩, F::密令年数}) misc.set(off, 0);
  misc.set(F::密令, "");
  for (Field forgotten : {F::梦幻完成, F::密令序号, F::出师}) misc.set(forgotten, Value());
});

static void live_once_more() {
  const int slot = hero[存档位置].whole(), same_cycle = cycle();
  const bool keeps_achievements = misc[F::清除成就] != 1;
  for (Field unset : {F::生存, F::死亡次数})
    if (!misc[unset].has()) misc.set(unset, 0);
  Inheritance inheritance;
  const List worn_and_stored = 通用_记录继承装备(int(misc[F::清除周目].number_or(0)));
  if (misc[F::生存] != 1) inheritance.take(worn_and_stored);
  inheritance.take({F::随机库, F::随机序号, F::新年礼包, F::一鸣惊人完成, F::生存, F::死亡次数});
  mapoff();
  dark();

  begin_anew();
  if (keeps_achievements) {
    auto began = read_beginning(slot);
    if (!began) began = read_progress("achieve", 10);
    if (began) began->install({"o_achieve", "o_cardhouse", "o_book_story_list"});
    misc.set(F::清除成就, 0);
  }
  通用_初始化();
  inheritance.give_keys();
  misc.set(F::重生, 1);
  misc.set(F::获取剑神, 0);
  hero.set(周目, same_cycle);
  hero.set(存档位置, slot);
  inheritance.give_equipment();
  renew_storylines();
  keep_beginning();
  create();
}

const Command<void()> 重生("重生", [] { or_back_to_title(live_once_more); });
