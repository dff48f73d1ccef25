// The valley where nobody is healed for nothing, and hardly anybody for money.
#include "engine/sound.h"
#include "game/towns/town.h"
#include "game/village/trade.h"

constexpr Keeper healer{胡青牛, "", "   没钱不打紧。挑两丸便宜的回去，摆着也好看。"};

static void thank_for_the_custom() {
  if (team_full() || in_team(张无忌)) return;
  says(healer, "   多谢照顾。小店添个饶头，叫[03]张无忌[02]，吃饭不多，挑药很细。不合意便退回来，我重新包。");
  join(张无忌);
}

static void heal_the_fellows() {
  constexpr double fee = 1000;
  if (get_money() <= fee) return says(healer, healer.no_credit);
  play_sound(0x49010035);
  says(healer, "   伤之前什么样，抬出来还什么样。多长一块肉，算我送的。");
  for (const Person who : fellows()) {
    restore(who);
    for (int state = 中毒; state <= 剧毒; ++state) set_role(who, state, 0);
  }
  add_money(-fee);
}

TOWN("城镇-蝴蝶谷") {
  says(healer, "   蝴蝶谷胡青牛。要死的由他死，我不动手。药是现成的，暗器是自家打的，都不欺客。");
  for (;;) {
    const int choice =
        ask({"我看看你这都有什么好买", "帮我治疗我的队友兄弟【花费1000两】", "我是随便看看，没什么好买的"});
    if (choice == 3) return;
    if (choice == 2) {
      heal_the_fellows();
      continue;
    }
    if (sell_from(6, healer)) thank_for_the_custom();
    says(healer, "   还看什么？瓶子别拿错，红的是治人的。");
  }
}
