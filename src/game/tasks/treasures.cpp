// Three who were buried with their secrets. Whoever brings the right thing finds out what was worth hiding.
#include <algorithm>

#include "game/arts/arts.h"
#include "game/storylines/book.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"
#include "names/flags.h"

static void treasure_room() { scene("密室", 24, 33); }

TASK("四十二章经的秘密") {
  constexpr Item volumes[] = {item::经书正黄, item::经书镶黄, item::经书正白, item::经书镶白,
                              item::经书正红, item::经书镶红, item::经书正蓝, item::经书镶蓝};
  constexpr int last_night_in_the_palace = 8;
  treasure_room();
  if (!std::ranges::all_of(volumes, holds)) {
    const bool left_one_there =
        get_story(flag::京城).whole() >= last_night_in_the_palace && std::ranges::any_of(volumes, [](Item volume) {
          return !holds(volume) && volume != item::经书镶白 && volume != item::经书镶蓝;
        });
    return say(我, left_one_there ? "   缺的那部在宫里，我当初没拿，如今连猫都进不去了。这一套，今生凑不齐了。"
                                  : "   收书的人点了点数，起身就走。八部一套，少一部，他连价都不肯开。");
  }
  say(我, "   八部都在这里。封皮拆开……夹层里是羊皮碎片，拼起来，像是一座山。");
  dark();
  add_money(100'000);
  say(我, "   山没挖成。外头一响马蹄，收书的抱起碎皮子就翻了墙。丢下十万文，也没叫我找零。");
  std::ranges::for_each(volumes, take_all);
  task_done();
}

TASK("闯王宝藏的秘密") {
  constexpr int cured = 2, book = 2;
  treasure_room();
  if (!holds(item::闯王藏宝图)) {
    const bool gone = get_story(flag::苗人凤眼疾).whole() >= cured && !may_dream(book);
    return say(我, gone ? "   图只有苗大侠有过，如今谁也讨不来了。井水倒甜，喝一口，回罢。"
                        : "   二十六年，挖出一口好井。没有[03]藏宝图[02]，我只能替他们把井再挖深些。");
  }
  say(我, "   图上画着井，箭头朝下。他们挖得对，只是早停了三尺。");
  dark();
  for (const Item found : {item::倚天剑, item::屠龙刀, item::打狗棒}) give_if_none(found);
  give_if_none(item::霹雳弹, 100);
  take_all(item::闯王藏宝图);
  say(我, "   一把剑，一口刀，一根棒子，还有一箱碰不得的弹子。那位大王逃命时，背的竟是这些。一文钱也没有。");
  task_done();
}

TASK("唐诗选辑的秘密") {
  constexpr double well_read = 100;
  constexpr int fight_in_the_snow = 4, book = 3;
  treasure_room();
  if (!holds(item::唐诗选辑)) {
    const bool gone = is_done(fight_in_the_snow) && !may_dream(book);
    return say(我, gone ? "   和尚的东西都叫雪埋了，书也在底下。这盆清水，拿去浇花罢。"
                        : "   桌上一盆清水，等着泡一本书。我带来的都不是那一本。");
  }
  say(我, "   书页泡进水里，诗一行行淡下去，底下浮出别的字。");
  dark();
  if (get_magic(art::连城剑法) == 0 && hero.number(读书) >= well_read) {
    say(我, "   每页只认一个字，连起来却是口诀。原来要先读得懂诗，才看得出哪个字不该在那儿。");
    learnmagic(art::连城剑法);
  } else {
    add_money(5000);
    take_all(item::唐诗选辑);
    say(我, "   后半本散了，字都化在水里。书脊倒硬，掰开来，是五千文银叶子。");
  }
  task_done();
}
