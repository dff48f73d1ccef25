// 少林: a temple that counts, sweeps and cooks. Three times a year the arhat hall opens its alley of wooden men.
#include <cmath>

#include "game/notices/notices.h"
#include "game/sects/year.h"
#include "names/flags.h"
#include "runtime/random.h"

constexpr Map home = map::罗汉堂;

// The hero's own hall. From the south there is no walking home.
static void go_home() {
  constexpr Map halls[] = {home, map::般若堂, map::达摩院};
  const auto hall = std::size_t(get_story(flag::少林分院).number_or(0));
  if (hall < std::size(halls)) goto_map(halls[hall]);
}

// ---- The first day

SCENE("初入少林") {
  back_to_map(map::大雄宝殿);
  say(慧伦, "   方丈，弟子带回一个人，" + full_name() + "。山脚到这里四千六百步，歇了两回。");
  say(玄慈, "   走了这么远，先把鞋里的沙倒了。做个[03]俗家弟子[02]罢，住罗汉堂，慧伦便是你师父。");
  say(玄慈, "   这一年，山门不为你开。老衲也有些年没出去过。钟声出得去，老衲听着它走远。");
  say(玄慈, "   [03]三月、六月、九月[02]，你师父要考你。走得出木人巷的，三处地方任选一处去学。");
  say(玄慈, "   腊月里，人人都要进一趟[03]铜人阵[02]。出来了，便可下山。");
  say(澄观, "   老衲澄观，管[03]般若堂[02]，专看别家的功夫。你是……等一等，我把你记在页边上。");
  say(澄观, "   记好了。将来你来，不必报姓名，报页数就行。");
  say(空闻, "   空闻。[03]达摩院[02]。只教本寺的。");
  say(我, "   多谢方丈，多谢各位师父。沙倒在门外了，没倒在石阶上。");
  end_talk();
  become({Sect::少林, "罗汉堂武僧", "慧  伦"});
  back_to_map(home);
  say(慧伦, "   僧袍一件。拳一套，[03]罗汉拳[02]。一天打三遍，少一遍，我睡不着。");
  say(慧伦, "   光有拳不够，还要[03]佛法[02]，去藏经阁读。要人陪你打，找虚竹，他从不喊疼。");
  say(虚竹, "   小僧虚竹。往后难免打疼了[师弟]，小僧先赔个不是。");
  end_talk();
  add_item(item::罗汉堂僧袍, 1);
  teach_once(art::罗汉拳);
  set_note("拜入少林门下，一年之后再重出江湖");
}

// ---- 慧伦, the master, who counts

static std::string times(double n) { return how_many(std::floor(n)) + "遍"; }

static void lessons_of_the_master() {
  const double arhat = get_magicexp(art::罗汉拳), tiger = get_magicexp(art::伏虎拳);
  teach(慧伦,
        {{art::一苇渡江, hero.number(门派武功) >= 2,
          "   [03]一苇渡江[02]。一口气，十七步。前十六步靠腿，末一步靠你读的经。",
          "   轻功要[03]佛法[02]两层，你才一层。藏经阁的台阶九级，去爬。"},
         {art::伏虎拳, arhat >= 103, "   一百零三遍，错了四十遍，错得都不一样。算你用心。[03]伏虎拳[02]，看着。",
          "   [03]罗汉拳[02]打满一百零三遍，我教下一套。你打了" + times(arhat) + "。我替你记着。"},
         {art::韦陀掌, tiger >= 168, "   一百六十八遍，能看的有三遍。够了。[03]韦陀掌[02]，我打一遍，你打一千遍。",
          "   [03]伏虎拳[02]要一百六十八遍，你打了" + times(tiger) + "。天黑得晚，接着打。"}},
        "   三套，你都会了，我没有第四套。往后的在[03]木人巷[02]那头。");
}

static void challenge_the_master() {
  challenge(慧伦, {.rank = "罗汉堂首座",
                   .journal = "成为少林寺【罗汉堂首座】！",
                   .difficulty = 80,
                   .fame = 70,
                   .held = "   首座是你。早课一百零八个人，点名归你。昨日少点了一个。",
                   .before = "   首座我做了十九年，天天点名。你想要，拿拳头来换。",
                   .won = "   输了。十九年零四个月，到今日为止。",
                   .lost = "   差七招。我给你留着。",
                   .prize =
                       [] {
                         say(慧伦, "   这册[03]少林心法[02]，连点名簿一起给你。明早你点，我应。");
                         give_if_none(item::少林心法);
                       },
                   .quarters = 4});
}

SCENE("初入少林-慧伦") {
  say_one_of(慧伦, {"   " + full_name() + "。今日第几遍了？", "   " + full_name() + "。站定。说。",
                    "   " + full_name() + "。早课你排第十一个到。什么事？"});
  const int choice =
      ask({"请师父传授功夫", "与师父切磋武功", "挑战罗汉堂首座", "打听寺内事物", "没什么事情，向师父请安"});
  if (choice == 1) lessons_of_the_master();
  if (choice == 2) {
    // He teaches no inner art in which it could go.
    if (hero.number(修为点) >= 10 && is_first_time("慧伦数经脉"))
      say(慧伦, "   修为攒着不用，等于没下锅的米。一点通一处[03]经脉[02]，一共一百九十五处。我数过。");
    const int blows = random(9, 27);
    spar(慧伦,
         {.before = {"   三十招。我数。", "   袖子卷高。去年有个人，第四招叫袖子绊倒了。",
                     "   左脚退一步。半步。行了，三十招，我数。"},
          .won = {"   " + to_chinese(blows) + "招。剩下" + to_chinese(30 - blows) + "招，下回补上。",
                  "   第" + to_chinese(blows) + "招，我算的是右手。算错一回。", "   我数漏了一招，十九年来头一回。"},
          .lost = {"   第" + to_chinese(blows) + "招，你眨了眼。眨眼也算一招。",
                   "   第" + to_chinese(blows) + "招。门口那个木人，站得满三十招。",
                   "   起来。你倒下去用了两招，起来别用三招。"},
          .difficulty = 50});
  }
  if (choice == 3) challenge_the_master();
  if (choice == 4) {
    say(慧伦, "   方丈在[03]大雄宝殿[02]。殿东两百步藏经阁，读经。殿西三百步香积厨，干活，长力气。");
    say(慧伦, "   [03]三月、六月、九月[02]，月初我考你。先赢我，再过木人巷三道门。一年就这三回。");
  }
}

// ---- 虚竹, the senior, who is sorry

static void chat() {
  const double fond = get_love(虚竹);
  if (fond < 60) return say(虚竹, "   对不住，小僧还有三筐菜没洗。不是推托，真有三筐。");
  if (fond < 75) return say(虚竹, "   小僧很想陪[师弟]说话。想了半日，没想出说什么。");
  say_one_of(虚竹, {"   铜人阵里有一个敲不响，是木头刷的铜漆。原来那个……是小僧扫地时碰倒的。",
                    "   小僧没下过山。听说山下的面里有肉，[师弟]别告诉小僧是什么味道。……是什么味道？",
                    "   藏经阁的老师父，去得多了，会多说两句。小僧送了八年饭，他只叫小僧抬脚。",
                    "   师父从前带过一队师兄弟下山，回来少了一个。从那以后，他什么都数。",
                    "   缘根师兄骂人凶，可谁没吃饱，他一眼就看得出。常去帮他，他连药都肯给。小僧没说过这话。",
                    "   方丈有几夜站在罗汉堂外头，也不进来。小僧去问，他说看月亮。那晚下着雨。",
                    "   [03]达摩院[02]看佛法，[03]般若堂[02]看你爬得上几级书梯。南少林要走半个月，小僧怕是会走丢。"});
}

// Whoever knows more than he does leaves him thankful rather than wiser.
static void talk_of_the_teaching() {
  if (hero[每日标记] == count_day()) return say(虚竹, "   小僧今日想到的，方才都说完了。明日扫地时，小僧再想。");
  set_point(每日标记, count_day());
  say_one_of(虚竹, {"   佛法么，小僧懂得少。今早扫地，扫帚前头有只蚂蚁，小僧等它先过去。",
                    "   小僧昨夜想，木鱼天天挨打，怎么还叫得这样好听。想着想着，天亮了。"});
  const double level = hero.number(门派武功);
  if (level < 5) {
    say(虚竹, "   ……后来小僧就误了早斋。[师弟]说，这算不算懂了一点？");
    add_point(门派经验, level < 3 ? 1 : 2);
  } else if (level < 10) {
    say(虚竹, "   [师弟]方才那句，比小僧想得远。等一等，小僧去拿笔记下来。");
    add_point(门派经验, random(1, 2));
  } else {
    say(虚竹, "   [师弟]如今说的，小僧听不懂了。可是听着，心里安静。");
    add_love(虚竹, random(1, 3));
  }
}

SCENE("初入少林-虚竹") {
  say_one_of(虚竹, {"   [师弟]来了。用过斋没有？", "   [师弟]找小僧？请说，请说。", "   啊，[师弟]。小僧挡着路了么？"});
  const int choice = ask({"找师兄闲聊", "与师兄切磋武功", "探讨佛法", "没什么事情，向师兄请安"});
  if (choice == 1) chat();
  if (choice == 2)
    spar(虚竹,
         {.before = {"   小僧先说一声对不住。请。", "   小僧把念珠收起来，怕硌着[师弟]。",
                     "   [师弟]先打小僧三下罢，小僧心里好过些。"},
          .won = {"   [师弟]打得好！小僧一点不疼。就这里，有一点。", "   [师弟]手疼不疼？小僧骨头硬，对不住。",
                  "   小僧输了，心里倒踏实，像抄完了一卷经。"},
          .lost = {"   对不住，对不住！小僧以为[师弟]会躲的。", "   小僧收住了的，没收干净。[师弟]坐着，小僧去打水。",
                   "   [师弟]千万别告诉师父是第几招倒的，他要记一辈子。"},
          .share = 0.1,
          .loss = -2,
          .quarters = 8});
  if (choice == 3) talk_of_the_teaching();
}

// ---- 玄慈, the abbot, who leaves something out

static void old_tales() {
  say_one_of(玄慈, {"   有一年来了封急信，老衲信了，连夜带人赶路。到了才知信是假的。那双鞋，老衲没再穿过。",
                    "   武当那位老真人，少年时在本寺扫过地。走的时候没人送。如今他年年寄茶来，老衲不知怎么回信。",
                    "   从前厨房有个烧火的，隔着窗偷学，打赢了教拳的。后来寺规添了一条，厨房少了一扇窗。",
                    "   华山顶上比剑，也给本寺下过帖子。老衲没去，叫人送了几条棉被。",
                    "   后山有三位师叔坐关，三十一年没出来。腊八送三碗粥去，第二天碗是空的。老衲便放心一年。",
                    "   有人为一部[03]易筋经[02]在山门外跪了七天。下山以后，他杀了人。如今谁打穿铜人阵，经给谁。",
                    "   初祖面壁九年，影子留在石上。人人来看影子。老衲总想，他起身的时候，腿麻不麻。",
                    "   山下从前有户人家，女儿会腌梅子，年年送一坛上来。后来……这不算武林旧事，老衲记岔了。"});
}

SCENE("初入少林-玄慈") {
  say_one_of(玄慈, {"   坐罢。蒲团坐一会儿就暖了。", "   你来了。门边冷，站到香炉这边来。", "   香还有半支，不急。"});
  const int choice =
      ask({"请方丈讲述武林旧事", "请方丈传授武功", "向与方丈切磋一下武功", "没什么事情，向方丈问安后我就回去了"});
  if (choice == 4) return go_home();
  if (choice == 1) old_tales();
  if (choice == 2) say(玄慈, "   老衲立过誓，一招也不再教人。教人怎么打，不难。老衲教错的是打谁。");
  if (choice == 3 && hero.number(等级) > 30)
    return spar(玄慈, {.before = {"   请。打中了不必停手，老衲受得。"},
                       .won = {"   很好。老衲许久没有疼过了。"},
                       .lost = {"   起来罢。膝上有土，拍一拍。"},
                       .share = 0.1,
                       .loss = -2,
                       .quarters = 8});
  if (choice == 3) say(玄慈, "   殿前石阶[03]三十级[02]，等你的功夫走过末一级再来。老衲这双手重。");
  end_talk();
  back_to_map();
}

// ---- The old monk of the library, who asks about dust

static void what_he_says(int days, double level_before) {
  const int mood = random(1, 3);
  if (get_love(无名老僧) <= 70 || mood == 3) return say(无名老僧, "   书放回原处。灰别带走。");
  add_love(无名老僧, -10);
  if (mood == 1) {
    say(无名老僧, "   你常翻的那本，封皮不落灰了。坐下，这一页我念给你听。");
    return add_point(门派经验, 80);
  }
  say(无名老僧, "   你踩得楼板直响，是气走岔了。手给我。……好，再踩。不掉灰了。");
  const double level = days == 15 ? hero.number(等级) : level_before;
  add_point(经验, experience(1.5, 1, int(level)));
}

SCENE("初入少林-无名僧") {
  say_one_of(无名老僧,
             {"   门关上。风一进来，我上午白扫了。", "   扫帚递我。你要读哪一架？", "   走慢些，灰要飞起来。"});
  const int choice =
      ask({"【研习佛经】五天", "【研习佛经】十天", "【研习佛经】十五天", "晚辈还有别的安排，下次再来学经"});
  if (choice == 4) return go_home();
  const int days = 5 * choice;
  contemplate(days, 无名老僧, [days, level = hero.number(等级)] { what_he_says(days, level); });
}

// ---- 缘根, the cook, who shouts over the steam

static int help_the_cook() {
  const int kind = random(1, 3);
  if (kind == 1) return work_for(缘根, {"挑水", "   缸见底了，一百多张嘴等着喝粥！去挑水，几天？", 灵敏历练});
  if (kind == 2) return work_for(缘根, {"砍柴", "   柴是湿的，灶在哭，我也在哭！劈些干的来，几天？", 力道历练});
  const int answer = work_for(缘根, {"做饭", "   掌勺的躺下了，他吃了自己做的菜。你来做饭，几天？"});
  if (answer) add_point(烹饪, random(1, 2 * answer));
  return answer;
}

static void thank_the_helper() {
  if (get_love(缘根) <= 80 || random(1, 3) != 1)
    return say_one_of(缘根, {"   行了，歇着！笼屉里留了两个包子，豆腐馅的。", "   去洗把脸！方才我还当灶王爷下来了。"});
  say(缘根, "   拿着！[03]跌打酒[02]，活络丹。别往菜里倒，上回有人倒了。");
  give_if_none(item::跌打酒, 2);
  give_if_none(item::活络丹);
}

SCENE("初入少林-缘根") {
  say_one_of(缘根, {"   别站门口，挡烟！", "   饭还没好！不是来吃的？那进来。", "   看着点脚下，地上有油！"});
  const int choice = ask({"师兄这里有什么事情，[师弟]可以代劳的", "想与师兄切磋一下武功", "跟师兄打声招呼便回去了"});
  if (choice == 3) return go_home();
  if (choice == 2)
    return spar(缘根, {.before = {"   快些，萝卜还炖着！烧火棍你自己挑一根。",
                                  "   等我把袖子放下来！胳膊上全是烫的泡，别往那儿打。", "   打归打，别踢翻那缸酸菜！"},
                       .won = {"   不打了，糊了！锅没糊，是我糊了！", "   好匀的力气！明日你来揉面！",
                               "   眼前全是星星，跟撒了一把芝麻似的！"},
                       .lost = {"   慢些起，碰翻了油缸你赔！晚饭我给你端来！", "   早斋就喝了半勺粥，你拿什么站着！",
                                "   别挡道，蒸笼要揭了！滚两圈再起来！"},
                       .share = 0.2,
                       .gain = 5,
                       .loss = -5,
                       .quarters = 8});
  if (help_the_cook()) thank_the_helper();
  end_talk();
  back_to_map();
}

// ---- The test of March, June and September

static bool through_the_alley() {
  const std::vector<Person> gates[] = {
      {木人}, {木人甲, 木人乙, 木人丙}, {木人甲, 木人乙, 木人丙, 木人丁, 木人戊, 木人己}};
  double difficulty = 0;
  for (const auto& wooden_men : gates) {
    scene("木人巷", 11, 39);
    add_hour(1);
    if (difficulty == 0) rest();
    difficulty += 10;
    if (!fight({.enemies = wooden_men, .difficulty = difficulty, .may_flee = true})) return false;
  }
  return true;
}

static bool pass_the_test() {
  if (!win_all({{.rival = 慧伦, .difficulty = 100, .hours_before = 1}})) return false;
  say(慧伦, "   九十九，一百。你赢在末一招。木人巷三道门，先是一个，再是三个，再是六个。");
  say(慧伦, "   [03]小还丹[02]别在你右手边，伸手就着。一道门一颗，吃不完的要还。");
  end_talk();
  give_if_none(item::小还丹, 3);
  constexpr int at_hand = 14;
  hotkeys.set(at_hand, item::小还丹.record());
  return through_the_alley();
}

SCENE("初入少林-测试") {
  back_to_map(home);
  say(慧伦, "   考期到了。罗汉堂一百零八人，谁想进[03]木人巷[02]，先过我这双手。");
  end_talk();
  rest();
  if (!pass_the_test()) {
    say(慧伦, "   停。这扇门[03]三月、六月、九月[02]才开。今年还剩几回，你自己数。");
    end_talk();
    return goto_map(home);
  }
  back_to_map(home);
  say(慧伦, "   十个木人，我在门外听见十声。往后罗汉堂的早课，不点你的名了。");
  say(慧伦, "   这张[03]铁布衫图[02]带走。折了七道，照原样折回去，别折第八道。");
  give_if_none(item::铁布衫图);
  say(虚竹, "   [师弟]这就走了？小僧想……想再陪[师弟]打一场。打完，小僧帮[师弟]提包袱。");
  end_talk();
  add_time(4);
  fight({.enemies = {虚竹}, .difficulty = 150, .may_flee = true});
  say(虚竹, "   包袱在这里。里头多了两个馒头，是小僧省下的。");
  end_talk();
  call("初入少林-选择");
}
