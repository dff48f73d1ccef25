// Who teaches a trade, and who takes what it brings.
#include <algorithm>

#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/minigames/minigames.h"
#include "names/arts.h"
#include "runtime/random.h"

// The three teach in one way: a tool for whoever has none, an hour's work, a word about it.
struct Tutor {
  Person who;
  const char* as;
  Item tool;
  const Command<void()>* game;
  const char *greeting, *gives_tool, *afterwards, *next_time;
};
constexpr Tutor fisherman{渔夫,
                          "渔  夫",
                          item::钓竿,
                          &fishing,
                          "   坐。影子别落在水上。",
                          "   竿子借你，蚯蚓给二十条。往后的自己挖。",
                          "   半个时辰，鱼不急，天急。你瞧日头。",
                          "   篓子盖好。刚上岸的，都想家。"};
constexpr Tutor hunter{老猎人,
                       "老猎人",
                       item::猎弓,
                       &hunting,
                       "   蹲下说话。风从那边来。",
                       "   弓给你。这张比你岁数大，别拿它挑柴。",
                       "   打一趟猎，半个时辰。兔子不知道，你要知道。",
                       "   箭数过没有？少一支，林子里便多一个记仇的。"};
constexpr Tutor woodcutter{中年樵夫,
                           "中年樵夫",
                           item::旧铁刀,
                           &logging,
                           "   树在那儿，力气在你那儿。",
                           "   刀钝，正好。钝刀教人看纹路。",
                           "   一棵树，半个时辰。跟人约了时辰的，别砍第二棵。",
                           "   歇口气。树不怕你快，怕你明日还来。"};

static void says(const Tutor& tutor, const char* text) { say(tutor.who, text, {.as = tutor.as}); }

static void give_tool(const Tutor& tutor) {
  add_item(tutor.tool, 1);
  if (tutor.tool == item::钓竿) add_item(item::蚯蚓, 20);
  says(tutor, tutor.gives_tool);
}

static void teach(const Tutor& tutor) {
  const bool fishes = tutor.tool == item::钓竿;
  if (get_item(tutor.tool) == 0) {
    give_tool(tutor);
  } else if (fishes) {
    says(tutor, "   鱼饵不白送了。");
    if (get_item(item::蚯蚓) == 0) {
      says(tutor, "   空钩？那叫看河。去林子里挖几条再来。");
      return back_to_map();
    }
  }
  end_talk();
  (*tutor.game)();
  add_time(4);
  says(tutor, is_first_time(tutor.as) ? tutor.afterwards : tutor.next_time);
  back_to_map();
}

// ---- The fisherman

SCENE("途径牛家村-渔夫") {
  says(fisherman, fisherman.greeting);
  const int answer = ask({"教我钓鱼", "蚯蚓哪里来", "不扰你的鱼"}, {.shuffled = true});
  if (answer == 1) teach(fisherman);
  if (answer == 2) says(fisherman, "   村外树林，湿土底下。土翻开只一眨眼，[03]先记住哪儿有[02]，再下手。");
}

// ---- The old hunter takes galls for his wine

static void reward_for_galls(int snakes, int bears) {
  const double favour = get_love(老猎人);
  if (favour >= 60 && get_magic(art::连珠镖法) == 0) {
    if (get_item(item::飞镖) == 0) add_item(item::飞镖, 300);
    says(hunter, "   弓有断弦的时候。这手[03]镖法[02]你学去，我儿子没来得及学。");
    learnmagic(art::连珠镖法);
  } else if (snakes >= 100 && bears >= 100 && favour >= 100) {
    says(hunter, "   一百样苦，泡成一坛酒，头一口归你。");
    add_item(item::百胆酒, 1);
  } else if (bears > 5 && get_item(item::皮甲) == 0 && favour >= 70) {
    says(hunter, "   熊皮我缝了件甲。肩上那个洞是熊留的，不是我手艺差。");
    add_item(item::皮甲, 1);
  } else if (snakes > 5 && favour >= 70) {
    says(hunter, "   蛇多的年头，身上带几粒这个。");
    add_item(item::解毒丸, 5);
  } else if (favour < 60) {
    says(hunter, "   酒坛子还浅。再攒几枚来，我教你一手。");
  }
}

SCENE("途径牛家村-老猎人") {
  says(hunter, hunter.greeting);
  const int answer = ask({"教我打猎", "我有几枚胆", "这就走，不惊你的猎物"}, {.shuffled = true});
  if (answer == 1) return teach(hunter);
  if (answer == 3) return;
  const int snakes = get_item(item::蛇胆), bears = get_item(item::熊胆);
  if (snakes + bears == 0) return says(hunter, "   胆呢？说出来的胆，我这儿不收。");
  add_love(老猎人, snakes + 2 * bears);
  add_point(经验, 5 * snakes + 12 * bears);
  says(hunter, "   好苦。好东西。");
  reward_for_galls(snakes, bears);
  if (snakes > 0) add_item(item::蛇胆, -snakes);
  if (bears > 0) add_item(item::熊胆, -bears);
}

// ---- The woodcutter takes firewood

SCENE("途径牛家村-中年樵夫") {
  says(woodcutter, woodcutter.greeting);
  const int answer = ask({"教我砍柴", "这捆柴给你", "不耽误你干活"}, {.shuffled = true});
  if (answer == 1) return teach(woodcutter);
  if (answer == 3) return;
  const int wood = get_item(item::木柴);
  if (wood == 0) return says(woodcutter, "   柴还长在山上。先去请它下来。");
  add_love(中年樵夫, wood);
  add_point(经验, 10 * wood);
  if (get_love(中年樵夫) >= 60 && get_magic(art::砍柴刀法) == 0) {
    says(woodcutter, "   你看过我砍柴。别看柴，看我的腰。这几下，对付人一样使。");
    learnmagic(art::砍柴刀法);
  } else {
    says(woodcutter, "   干的，劈得也匀。回去又要叫我那口子夸你了。");
  }
  add_item(item::木柴, -wood);
}

// ---- The girl beggar at the temple wants one dish at a time

struct Taste {
  const char* says;
  double favour = 0, cooking = 0, money = 0;
};
constexpr Taste tastes[] = {{"   这火候，厨子打瞌睡了罢。"},
                            {"   盐是论斤放的？村里盐不要钱？"},
                            {"   闻着像，吃着不像。"},
                            {"   我家烧火的丫头也比他强。"},
                            {"   你跑了这么远？袖子都湿到肘了。", 1},
                            {"   对我这么好，想要什么？先说清楚。", -1},
                            {"   你记着：先焯水，再下酱，别急着揭盖子。", 0, 1},
                            {"   粗茶淡饭。也罢，粗人做的。"},
                            {"   这道倒不坏，替厨子说声好。"},
                            {"   跑腿钱。别推，推来推去菜就凉了。", 0, 0, 200}};

SCENE("途径牛家村-乞丐丙") {
  constexpr Item dishes[] = {item::葱油饼,   item::茴香豆,   item::酱牛肉,    item::烧鸡,
                             item::卤猪蹄,   item::炒白菜,   item::红煨熊掌,  item::樱桃鸽蛋汤,
                             item::松鼠鳜鱼, item::炙羊羔条, item::火腿蒸豆腐};
  const Item dish = dishes[random(0, int(std::size(dishes)) - 1)];
  const Taste& taste = tastes[random(0, int(std::size(tastes)) - 1)];
  const std::string name = "【" + dish.record()[F::名称].text() + "】";
  say(乞丐丙, "   别给铜板。我这会儿想吃" + name + "，你有没有？");
  if (ask({"给你，趁热", "我自己还没吃呢"}) == 2) return;
  if (get_item(dish) == 0) return say(乞丐丙, "   " + name + "呢？你袖子里只有风。");
  add_item(dish, -1);
  for (const Person who : {乞丐丙, 黄蓉}) add_love(who, 3 + taste.favour);
  say(乞丐丙, taste.says);
  if (taste.cooking > 0) add_point(烹饪, taste.cooking);
  if (taste.money > 0) add_money(taste.money);
}

// ---- The woman from the south wants what creeps

static void settle_debt() {
  if (get_love(何红药) <= 80) return;
  add_love(何红药, -10);
  if (get_magic(art::解毒术) == 0) {
    say(何红药, "   虫子不白拿你的。教你解毒，往后少死几回。");
    learnmagic(art::解毒术);
  } else if (get_magic(art::千蛛万毒手) == 0) {
    say(何红药, "   袖子卷上去。疼就对了，它们也疼过。");
    learnmagic(art::千蛛万毒手);
  } else if (get_item(item::五毒花酒) == 0) {
    say(何红药, "   五坛酒，五样花，换你那几笼虫子。");
    add_item(item::五毒花酒, 5);
  }
}

SCENE("途径牛家村-何红药") {
  constexpr Item creatures[] = {item::蝮蛇, item::蝎子, item::蜈蚣, item::蜘蛛, item::蟾蜍};
  const char* greeting = "   别踩！差一点。教里的虫子没力气了，我来寻凶些的。";
  for (;;) {
    say(何红药, greeting);
    greeting = "   还有没有活的？";
    const int answer = ask({"这几只你看看", "你要的是哪五样", "我还是站远些"});
    if (answer == 3) return;
    if (answer == 2) {
      say(何红药, "   蝮蛇、蟾蜍、蜈蚣、蝎子、蜘蛛。林子里打猎，见了别躲。");
      continue;
    }
    int given = 0;
    for (const Item creature : creatures) given += get_item(creature);
    if (given == 0) {
      say(何红药, "   空笼子。骗我的人，后来都学会了说实话。");
      continue;
    }
    add_love(何红药, given);
    add_point(经验, 4 * given);
    say(何红药, "   凶的。好。你这人，可以坐近一点。");
    for (const Item creature : creatures)
      if (get_item(creature) > 0) add_item(creature, -get_item(creature));
    settle_debt();
  }
}
