// The start village in the years after the hero left it.
#include <algorithm>

#include "engine/sound.h"
#include "game/achievements/achievements.h"
#include "game/arts/trait_numbers.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/party/party.h"
#include "game/village/trade.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/random.h"

// The hero let the bandits go once, and they came back.
SCENE("牛家村-破败") {
  stop_music();
  scene("破败的牛家村", 1, 33);
  if (hero[门派被动] != trait::北冥) {
    say(曲菲菲, "   客官住店？楼上一间房，五十文。楼……楼呢？");
    say(我, is_first_time("破败") ? "   曲姑娘？……是我放走的那伙人。是我。" : "   曲姑娘，又是我。放走他们的那个。");
  } else {
    say(我, "   灶膛里长草了，柴还码得整整齐齐。是我放走的那伙人，回来报过仇了。");
  }
  end_talk();
  goto_map(map::大地图);
}

// Three neighbours haven't changed.
SCENE("牛家村-老猎人") { call("途径牛家村-老猎人"); }
SCENE("牛家村-中年樵夫") { call("途径牛家村-中年樵夫"); }
SCENE("牛家村-渔夫") { call("途径牛家村-渔夫"); }

// ---- The scholar

constexpr Person scholar{66};

constexpr struct {
  int reading, language;
  const char* notice;
} scripts[] = {{30, 波斯文, "领悟波斯文"}, {60, 梵文, "领悟梵文"}, {90, 满文, "领悟满文"}};

static void teach_to_read() {
  say(scholar, "   这一行念三遍。……第二遍偷懒了，再来。");
  add_point(悟性历练, random(1, 100) / 2 + 49);
  add_point(读书, random(1, 5));
  for (const auto& script : scripts) {
    if (hero.number(读书) < script.reading || hero.number(script.language) != 0) continue;
    hero.set(script.language, 1);
    notice1(script.notice);
    break;
  }
  add_money(-1000);
  count_deed(开卷有益);
}

SCENE("牛家村-秀才") {
  say(scholar, "   读书写字，一课一千文。嫌贵？笔钱算我的。");
  if (ask({"请先生教我", "识得自己名字就够了"}, {.shuffled = true}) == 2) return;
  if (misc[F::自创条件] == 2) return say(scholar, "   不教。自己写出一套武功的人，还来问我横竖？");
  if (hero.number(读书) >= 100) return say(scholar, "   我会的都在你那儿了。下回换我带钱来。");
  if (get_money() < 1000) return say(scholar, "   束脩不够。先去挣，字不会跑。");
  teach_to_read();
}

// ---- Two who may come along

SCENE("牛家村-黄蓉") {
  say(黄蓉, "   不用找了，你要问的人就是我。裤脚上的泥，是从上游绕过来的罢？");
  if (team_full()) {
    say(黄蓉, "   身后跟了这许多人，哪里还缺我一个。鱼快焦了，你挡着风。");
  } else {
    say(黄蓉, "   " + hero[名].text() + "，包袱我收好了，饭也吃过了。你只管说一声“走”。");
    join(黄蓉);
    if (get_item(item::软猬甲) == 0) add_item(item::软猬甲, 1);
    end_talk();
    dark();
    set_story(flag::河边黄蓉, 1);
  }
  back_to_map();
}

SCENE("牛家村-穆念慈") {
  say(穆念慈, "   我义父立过规矩，先过招，再说话。你出手，我不躲。");
  if (ask({"得罪了", "我是来听说话的"}) == 2) return;
  const bool won = fight({.enemies = {穆念慈}, .difficulty = 130, .may_flee = true});
  if (!won) {
    say(穆念慈, "   就这样？比武招亲那年，卖枣的都比你站得久。");
  } else if (team_full()) {
    say(穆念慈, "   是我输了。你身边人多，哪日少了一个，再来叫我。");
  } else {
    say(穆念慈, "   是我输了。枪我自己背，路上不用你照看。");
    join(穆念慈);
  }
  add_time(2);
  end_talk();
  back_to_map();
}

// ---- Those who sell

static void keep_shop(int shop, const Keeper& keeper, const char* greeting) {
  for (;;) {
    says(keeper, greeting);
    if (ask({"看看有什么", "不打扰了"}) == 2) return;
    sell_from(shop, keeper);
  }
}

SCENE("牛家村-茶博士") {
  keep_shop(4, {丹青生, "茶博士", "   钱不够。茶可以闻，闻不要钱。"}, "   水刚开，听这声儿，火候正好。喝什么？");
}
SCENE("牛家村-祖千秋") {
  keep_shop(5, {祖千秋, "", "   赊酒？酒赊得，杯子赊不得。没有杯子，喝它作甚。"},
            "   你端着碗来的？酒在坛子里听见了，不肯出来。唉，坐罢。");
}
SCENE("牛家村-肉贩") { deal_with_butcher(true); }

// ---- The smith, who forges what he likes

constexpr Item ores[] = {item::红晶矿, item::蓝晶矿, item::白晶矿, item::玄铁矿, item::蓝宝石, item::红宝石};

// The life from which on he can forge a weapon. All others he always could.
constexpr struct {
  int weapon, from_life;
} masterpieces[] = {{26, 2}, {47, 2}, {60, 2}, {27, 3}, {48, 3}, {61, 3},
                    {28, 4}, {54, 4}, {62, 4}, {29, 5}, {55, 5}, {59, 5}};

static std::vector<Item> weapons_to_forge() {
  std::vector<Item> weapons;
  for (int weapon = 2; weapon <= 71; ++weapon) {
    const auto* known = std::find_if(std::begin(masterpieces), std::end(masterpieces),
                                     [&](const auto& m) { return m.weapon == weapon; });
    const bool can = known == std::end(masterpieces) || cycle() >= known->from_life;
    if (can && get_item(Item{weapon}) == 0) weapons.push_back(Item{weapon});
  }
  return weapons;
}

SCENE("牛家村-冯铁匠") {
  say(冯铁匠, "   红的白的蓝的，六样矿石各来一块，我打一件。打成什么，炉子说了算。");
  if (ask({"六样都在这里", "炉子说了算？那算了"}) == 2) return;
  const std::vector<Item> weapons = weapons_to_forge();
  if (weapons.empty()) return say(冯铁匠, "   我会打的，你都背着了。缺了哪件，再来。");
  if (!std::all_of(std::begin(ores), std::end(ores), [](Item ore) { return get_item(ore) > 0; }))
    return say(冯铁匠, "   六样，不是五样。再拿我寻开心，下一锤不落在铁上。");
  say(冯铁匠, "   ……成了。在你包袱里，烫，别坐上去。");
  for (const Item ore : ores) add_item(ore, -1);
  add_item(weapons[random(0, int(weapons.size()) - 1)], 1);
}
