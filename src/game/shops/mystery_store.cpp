// The travelling merchant: a visit, and the bill.
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/shops/shops.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

constexpr Rec bundle{0x101d0001};

// True when something was bought.
const Command<bool()> 通用_神秘商店("通用_神秘商店", [] {
  misc.set(F::交易, false);
  ask_screen("v_mystery_store", "神秘结束");
  return bool(misc[F::交易]);
});

const Command<void()> 通用_神秘结算("通用_神秘结算", [] {
  constexpr Person merchant{148};
  if (!getUI("v_mystery_store")) return;
  double total = 0;
  const List goods = bundle[F::物品].list();
  for (const Value& row : goods)
    total += price_to_buy(row.entry()[F::价格].number()) * row.entry()[F::数量].number_or(0);
  if (get_money() < total) {
    talk("", merchant, "   你这貌似钱不够买那多，请减去部分再试试！", 2, 1);
    return all_over();
  }
  misc.set(F::交易, true);
  add_money(-total);
  for (const Value& row : goods)
    if (const int count = int(row.entry()[F::数量].number_or(0)); count > 0)
      add_item(Item::of(rec(row.entry()[F::物品])), count);
  call("神秘商店_刷新显示");
});
