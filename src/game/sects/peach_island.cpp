// 桃花岛: a master who teaches whoever tends his wife's grave, a kitchen, and a maze with an old child behind it.
#include <algorithm>
#include <cmath>

#include "game/minigames/minigames.h"
#include "game/saves/saves.h"
#include "game/sects/year.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/random.h"

// Runs a year on 桃花岛: joining, the master and his daughter, the kitchen, the grave, the maze and
// 周伯通 behind it. The parts meet in shared state. Weeding raises a counter in misc that opens the
// master's lessons, a dish from 黄蓉 can feed 曲菲菲 or 周伯通, and the talk of 曲菲菲 and the servant holds
// turns of the maze. The maze checks two turns against the hour, asks for a puzzle until it is
// solved once, and then lets the hero through. Marks of the day or month limit the dish, the
// weeding and the visits to 周伯通.
constexpr Map home = map::积翠亭, behind_the_maze = map::桃林深处;

// She has the face of the inn's keeper, who is her sister.
constexpr Manner simple_girl{.as = "傻  姑"};

// One list serves three people: 黄蓉 gives from it, 曲菲菲 asks from it, and 周伯通 eats whatever stands
// on it. Its order matters only to him, since he takes the first dish the hero carries.
constexpr Item dishes[] = {item::葱油饼,   item::茴香豆,   item::酱牛肉,    item::烧鸡,
                           item::卤猪蹄,   item::炒白菜,   item::红煨熊掌,  item::樱桃鸽蛋汤,
                           item::松鼠鳜鱼, item::炙羊羔条, item::火腿蒸豆腐};
static Item any_dish() { return dishes[random(1, int(std::size(dishes))) - 1]; }
static std::string name_of(Item item) { return "[03]" + item.record()[F::名称].text() + "[02]"; }

// A counter that was never written counts as no weeding.
static int weedings() { return int(misc[F::除草次数].number_or(0)); }

// ---- The first day

SCENE("初入桃花岛") {
  scene("桃花岛大殿", 95, 39);
  say(黄药师, "   船钱付过了。衣上的沙抖在外头，那是海的。");
  say(黄药师, "   住[03]一年[02]。书随你翻，花不许折。问蠢话，一天至多三句。");
  say(黄蓉, get_love(黄蓉) >= 90 ? "   是我。破庙门口挑嘴的那个，今日洗了脸。汤给你留着，不许说不像。"
                                 : "   你想问哪里有吃的。厨房，往东。自己的碗自己洗。");
  say(曲菲菲, "   你看我。你也看过我姐姐。她会收钱，我会烧火。", simple_girl);
  say(黄药师, "   [03]碧海心法[02]，自己看。内子葬在[03]冯氏墓园[02]，每月去除一回草。手轻些，她怕痒。");
  teach_once(art::碧海心法);
  become({Sect::桃花岛, "桃花岛弟子", "黄药师"});
  set_note("拜入桃花岛，一年之后再重出江湖");
  // lessons() measures the year by this counter, so it has to start from nothing.
  misc.set(F::除草次数, 0);
  end_talk();
  back_to_map(home);
}

// ---- 黄药师, the master

static void study_with_him() {
  say_one_of(黄药师, {"   医书，棋谱，菜刀，都在架上。五天够你认全，十五天够你弄混。", "   架上换过书了。几天？",
                      "   昨日那味药，你认错了。坐下，接着认。几天？"});
  const int choice =
      ask({"弟子打算学习【怪才】【五天】", "弟子打算学习【怪才】【十五天】", "弟子是专程来给师父请安的"});
  // Only the third answer skips the study; the first gives 5 days and the second 15.
  if (choice < 3) study(choice == 1 ? 5 : 15, 黄药师);
}

// Each art asks for the one before it, and for months of care for the grave. He never says so.
static void lessons() {
  const std::string no_hurry = "   武功急不来。草倒是急。[03]每月[02]去墓园除一回，我数着。";
  // Each test asks for an exact level, 5 for 碧海心法 and 10 for the arts after it, so the rows must
  // stay in the order in which they build on each other.
  const Lesson all[] = {
      {art::落英神剑掌, get_magic_lv(art::碧海心法) == 5,
       "   [03]落英神剑掌[02]。一片花落地以前，出五掌。接住了再吃饭。",
       "   [03]碧海心法[02]共五层。修为攒着不添，等它生利？"},
      {art::劈空掌, get_magic(art::落英神剑掌) == 10, "   [03]劈空掌[02]。人站院里，灭厨房那盏灯。桌上的汤不许晃。",
       "   [03]落英神剑掌[02]不到十成。花都落得比你准。"},
      {art::玉箫剑法, get_magic(art::劈空掌) == 10, "   [03]玉箫剑法[02]。吹得难听，尚可忍。握得难看，出去。",
       "   [03]劈空掌[02]不到十成。昨夜那盏灯，是风吹灭的。"},
      {art::旋风扫叶腿, get_magic(art::玉箫剑法) == 10, "   [03]旋风扫叶腿[02]。早年替几个徒弟写的，没来得及给。",
       "   [03]玉箫剑法[02]不到十成。鸟都飞走了，你没听见？"}};
  // Paired with the lessons by position, so a new lesson needs its number here. After four
  // weedings the bounds 1 and 3 are met, which offers 落英神剑掌 and 劈空掌. After none the list stays
  // empty, and teach has only no_hurry to work with.
  constexpr int months[] = {1, 3, 6, 9};
  std::vector<Lesson> earned;
  for (std::size_t i = 0; i < std::size(all); ++i)
    if (weedings() >= months[i]) earned.push_back(all[i]);
  teach(黄药师, earned, no_hurry);
}

// In spring there is nobody on this side of the maze whom a pupil could beat. So whoever falls has seen something.
static void spar_with_him() {
  const Lines early = {"   难看。刚才那三步，记住两步便够你练到[03]入夏[02]。入夏再来赢我。"};
  const Lines later = {"   难看。药在第二个抽屉，蓝瓶。", "   起来。花压着了。",
                       "   阶上凉。要躺，往左三尺，那边有日头。"};
  // The words after a defeat turn on the month: up to the fifth they tell the pupil to come back
  // in summer, from the sixth they no longer do.
  spar(黄药师, {.before = {"   出手。脚底下有花，绕开。", "   站那边。影子别落在画上。", "   三招。多了，耽误看潮。"},
                .won = {"   嗯。今晚坐我这桌。", "   袖子划破了。叫蓉儿缝，就说是树枝。",
                        "   这一步没人教过你。那便是你的了。"},
                .lost = get_month() < 6 ? early : later,
                .teaches = 0.5});
}

SCENE("初入桃花岛-黄药师") {
  say_one_of(黄药师, {"   站过去些，挡着光了。", "   说。", "   墨还没干。站着说。"});
  const int choice = ask({"学习【怪才】", "请师父传授武功", "与师父【切磋】武功", "没什么事情，向师父请安而已"});
  if (choice == 1) study_with_him();
  if (choice == 2) lessons();
  if (choice == 3) spar_with_him();
}

// ---- 黄蓉, who cooks

static void dish_of_the_day(Item dish) {
  // The mark holds the day of the last dish, so a second request on that day ends here, whatever
  // any_dish has drawn.
  if (hero[每日标记] == count_day()) return say(黄蓉, "   今日给过了。别算了，一天就是一样，你算不出两样来。");
  set_point(每日标记, count_day());
  say(黄蓉, "   " + name_of(dish) + "。你方才进门，先看的就是它。");
  add_item(dish, 1);
}

static void her_lesson() {
  // Knowing the art also shows that the armour and the pills have been given, so this one test
  // keeps all three from coming twice.
  if (get_magic(art::兰花拂穴手) > 0) return say(黄蓉, "   剩下的找我爹。他骂人的时候，教得最细。");
  // Only those who fed her in the village have come so far.
  if (get_love(黄蓉) < 80) return say(黄蓉, "   找我爹去。破庙门口那几日，你可没把我喂饱。");
  say(黄蓉, "   就等你开口。[03]兰花拂穴手[02]，小指翘高些。软甲也穿上，省得我老给你补衣裳。");
  learnmagic(art::兰花拂穴手);
  add_item(item::软猬甲, 1);
  add_item(item::九花玉露丸, 5);
}

SCENE("初入桃花岛-黄蓉") {
  say_one_of(黄蓉, {"   手洗了再开口。", "   门外站那么久，我当你是来贴门神的。", "   别问熟了没有。问别的。"});
  const Item dish = any_dish();
  const int choice = ask({"今天有什么吃的吗？", "请师姐传授武功", "没什么事情，向师父请安而已"});
  if (choice == 1) dish_of_the_day(dish);
  if (choice == 2) her_lesson();
}

// ---- 傻姑, who wants one dish at a time. She knows the maze by heart: she walks it for fun

struct Reply {
  std::string says;
  // The replies fill these by position: favour, cooking, money. A number left out is 0, so most
  // replies change nothing beyond the usual affection.
  double favour = 0, cooking = 0, money = 0;
};
// Two of these replies give away turns of the maze: east then south, and north twice. They match
// the entries 东南 and 北北 in ways, so a change there must be made here too. The dish is passed in
// because one reply names it.
static Reply any_reply(const std::string& dish) {
  const Reply replies[] = {
      {"   热的。我吹三下。一，二，三。"},
      {"   给猫一口。猫叫桃花。狗也叫桃花。"},
      {"   鸡叫的时候，我进林子玩。往东，再往南。就到白头发爷爷家。"},
      {"   半夜我也去。往北，再往北。树不咬人。"},
      {"   你给我这个。我给你看贝壳。看好了，还我。", 1},
      {"   跟昨天的味道不一样。你换过了。", -1},
      {"   鱼要擦干。不擦干，下锅它咬人。我手上有一个印。", 0, 1},
      {"   我姐姐也爱吃这个。她吃了收钱。"},
      {"   " + dish + "。" + dish + "。念着也好吃。"},
      {"   地上捡的。圆的，有洞。我不吃这个，给你。", 0, 0, 200},
  };
  // Each reply is equally likely, hints included.
  return replies[random(1, int(std::size(replies))) - 1];
}

static void feed_her(Item dish, const Reply& reply) {
  if (get_item(dish) < 1) {
    say(曲菲菲, "   你没有。你手是空的。", simple_girl);
  } else {
    add_item(dish, -1);
    // Every dish is worth 3, moved by the reply: the shells make it 4, the complaint about the
    // taste makes it 2.
    add_love(曲菲菲, 3 + reply.favour);
    say(曲菲菲, reply.says, simple_girl);
    if (reply.cooking > 0) add_point(烹饪, reply.cooking);
    if (reply.money > 0) add_money(reply.money);
  }
  // Reached with or without a dish in hand, so a hero who already stands at 90 learns the art even
  // after being told the hand is empty.
  if (get_love(曲菲菲) < 90 || get_magic(art::碧波掌法) > 0) return;
  say(曲菲菲, "   我会这个。水推我，我推水。[03]碧波掌法[02]。你站那边，当水。", simple_girl);
  learnmagic(art::碧波掌法);
}

SCENE("初入桃花岛-傻姑") {
  // The dish is drawn once, ahead of the reply, so that her wish, her answer and the item taken
  // from the bag agree.
  const Item dish = any_dish();
  const Reply reply = any_reply(name_of(dish));
  say_one_of(曲菲菲, {"   你来了。火还着。", "   你坐这个柴。这个不扎。"}, simple_girl);
  const int choice = ask({"有什么需要吗？", "【切磋】武功", "没什么事情，路过而已"});
  if (choice == 2) say(曲菲菲, "   打人要洗衣裳。不打。", simple_girl);
  if (choice != 1) return;
  say(曲菲菲, "   我想吃" + name_of(dish) + "。早上就想了。", simple_girl);
  if (ask({"我这里正好有你要的东西，就给了你吧。", "我还要练武实在没有功夫"}) == 1) feed_her(dish, reply);
}

// ---- The servant at the grave, who also carries the hermit's dinner through the maze

SCENE("初入桃花岛-家丁") {
  constexpr Manner servant{.as = "聋哑家丁"};
  // The first gesture is a hint for the maze: the sun overhead and south twice, as in the two 南南
  // entries in the middle of ways.
  say_one_of(家丁,
             {"   （他指指头顶的日头，往南迈两步，又往南迈两步，比了个送饭的手势。）",
              "   （他递过锄头，竖起一根手指，指了指月亮该在的地方：一个月，一回。）"},
             servant);
  if (ask({"(哑语)师父让我来帮忙清除杂草", "没什么事情，路过而已"}) == 2) return;
  // One weeding a month. A month let pass cannot be made up, and the last lesson needs nine of
  // them.
  if (hero[每月标记] == get_month()) return say(我, "忘记这个月已经清除过杂草了");
  set_point(每月标记, get_month());
  misc.set(F::除草次数, weedings() + 1);
  add_hour(6);
  say(我, "总算清除完了！");
  back_to_map();
}

// ---- The maze

// The right two turns for each double-hour.
constexpr std::string_view ways[] = {"北北", "西南", "东东", "东南", "北东", "南南",
                                     "南南", "东北", "西西", "西北", "南西", "北北"};

// The menu and the array must keep the same order: answer 1 is 东 and answer 4 is 北. The result is
// joined with the second turn and compared with ways as plain text.
static std::string turn_at(const std::string& crossroads) {
  constexpr const char* directions[] = {"东", "南", "西", "北"};
  return directions[ask({"向东走,", "向南走", "向西走", "向北走"},
                        {.line = crossroads + "该走哪里？", .place = 0, .list = 4}) -
                    1];
}

// An hour is lost for good: it is written down at once.
static void back_at_the_pavilion() {
  add_hour(1);
  back_to_map(home);
  // Runs after the hour and the map have changed, so both saves, the hero's own slot and slot 4,
  // hold the loss.
  for (const int slot : {hero[存档位置].whole(), 4}) 通用_存档(slot);
}

static void the_gate_in_the_maze() {
  constexpr int half_an_hour = 1800;  // seconds, all that one has for it
  say(我, "   路当中立着一面石壁，画碎成了六十四块。边上的机括，是活的。");
  end_talk();
  puzzle();
  dark();
  // The puzzle leaves its outcome in misc, and anything but 1 counts as a failure, which costs an
  // hour and is saved.
  if (misc[F::拼图结果] != 1) {
    say(我, "   拼不上。石壁往回挪，再不退，便要把我嵌在里头。");
    return back_at_the_pavilion();
  }
  // From now on the stone wall is skipped. The two turns are still asked on every way through.
  misc.set(F::桃花大阵, 1);
  // The timer holds the seconds left, so the time used is the difference. With 1234.4 left it is
  // rounded up to 1235, and 1800 - 1235 = 565 seconds go into the note.
  const int needed = half_an_hour - int(std::ceil(misc.number(F::计时器)));
  set_note("完成拼图,用时" + clock_text(needed));
  say(我, "   石壁沉下去了。后头有炊烟，还有人在唱歌，没一个音是准的。");
  add_hour(1);
  back_to_map(behind_the_maze);
}

SCENE("初入桃花岛-桃花阵") {
  constexpr int first_place = 1110, second_place = 1111, waves = 49;
  const bool passed = misc[F::桃花大阵] == 1;
  scene("桃花阵", first_place, waves);
  if (!passed) say(我, "   这些桃树，方才不是这么站的。");
  const std::string first = turn_at("这第一个路口");
  scene("桃花阵", second_place, waves);
  const std::string second = turn_at("这第二个路口");
  dark();
  // Judged only after both turns, so a wrong first step does not show. Hours count from 1: in hour
  // 4 the entry is ways[3], east then south. The table has twelve entries, so the hour must stay
  // within 1 to 12.
  if (first + second != ways[get_hour() - 1]) {
    say(黄药师, "   一个[03]时辰[02]一条路。你倒好，一条路走一天。");
    return back_at_the_pavilion();
  }
  if (!passed) return the_gate_in_the_maze();
  goto_map(behind_the_maze);
}

// ---- 周伯通 behind the maze, who makes the rules and changes them

// The hermit behind the maze.
constexpr int beaten_at_once = 1, unbeaten = 2, has_given = 3;

static void leave_until_tomorrow() {
  misc.set(F::周伯通交往时间, count_day());
  back_to_map(home);
}

static void first_meeting() {
  constexpr Manner old_man{.as = "老  者"};
  say(周伯通, "   站住！地上有条线，你踩着了。踩线的陪我打一架！", old_man);
  say(我, "   老人家，地上没有线。");
  say(周伯通, "   刚才有的！风刮走了，那更得打！", old_man);
  const bool won = fight({.enemies = {周伯通}, .difficulty = get_love(周伯通) * 0.5, .may_flee = true});
  // The outcome of this first fight stays on record and later sets the affection his gift asks
  // for: 80 after a win, 90 after a loss.
  set_story(flag::桃林隐者, won ? beaten_at_once : unbeaten);
  if (won) {
    say(周伯通, "   你赢了？那我改规矩，赢的人要同我[03]结拜[02]！我叫[03]周伯通[02]，我大，我胡子长。", old_man);
    say(我, "   周大哥。这便拜完了？");
    say(周伯通, "   还有誓！我说一句你跟一句：有饼一人一半，有芝麻的那半归我！");
    say(我, "   有饼一人一半，有芝麻的……大哥，饼两面都有芝麻。");
    say(周伯通, "   那一面归你！往后[03]一天[02]来一回，带吃的！来两回我就躲起来！");
  } else {
    say(周伯通, "   我赢了！你再来，再来我还赢！叫我[03]周大哥[02]，周伯通的周！", old_man);
    say(我, "   周大哥。那条线，下回画在哪里？");
    say(周伯通, "   不告诉你！[03]一天[02]只许来一回，带吃的来，带了我就给你指！");
  }
  add_hour(1);
  // Marks the day as used, so going through the maze again today finds him hiding.
  leave_until_tomorrow();
}

static void bring_him_food() {
  // Takes the first dish in the order of the list that the hero carries, not the one picked up
  // last.
  const auto dish = std::find_if(std::begin(dishes), std::end(dishes), [](Item one) { return get_item(one) > 0; });
  if (dish == std::end(dishes)) return say(周伯通, "   在哪儿？袖子里没有，背后也没有……你藏得真好，连你自己都找不着！");
  say(我, "   " + name_of(*dish) + "，厨房带来的。");
  say(周伯通, "   归我归我！我吃一半，另一半种下去，看明年长不长！");
  add_item(*dish, -1);
  add_love(周伯通, 3);
  add_time(2);
  back_to_map();
}

static void his_gift() {
  // With has_given neither case of the test in bout_with_him can hold again, so the book and 空明拳
  // are offered once.
  set_story(flag::桃林隐者, has_given);
  say(周伯通, "   赢了就想走？还没玩完！换东西！你那颗铜扣子给我，亮的那颗！");
  say(周伯通, "   这本书归你，我盖米缸的，有几页粘了饭。再搭一套[03]空明拳[02]，换定了，不许哭着来要！");
  teach_once(art::空明拳);
  give_if_none(item::九阴真经);
}

static void bout_with_him() {
  const int met = int(get_story(flag::桃林隐者).number_or(0));
  const double fond = get_love(周伯通);
  // At 85 a hero who won the first fight is due the gift, while one who lost it must wait for 90.
  const bool gives = (met == beaten_at_once && fond >= 80) || (met == unbeaten && fond >= 90);
  // When the gift is due, the lines for a win are left empty, because his_gift brings its own
  // words as the prize. Otherwise the prize is an empty function. A win earns no affection here,
  // but a loss costs 10, which can push the gift out of reach again.
  spar(周伯通,
       {.before = {"   好！先说好，不许打胡子！别处……别处也轻些！", "   今日谁先笑谁输！哈哈哈！这回不算，再来！",
                   "   我今日只用左手！右手揣着蛐蛐，你轻些！"},
        .won = gives ? Lines{}
                     : Lines{"   好玩！方才那一下怎么来的？再来一下，我这回睁着眼！",
                             "   我输啦！输的当大王，这是岛上的规矩，刚定的！", "   你赖皮！教教我，你怎么赖的？"},
        .lost = {"   你困了是不是？没劲没劲！我同树打去，树还晓得掉花！", "   趴着好玩么？我也来趴！",
                 "   这就倒了？起来起来，倒慢些，再倒一回！"},
        .share = 0.7,
        .gain = 0,
        .loss = -10,
        .prize = gives ? his_gift : std::function<void()>()});
}

SCENE("初入桃花岛-周伯通") {
  if (get_story(flag::桃林隐者).number_or(0) == 0) return first_meeting();
  // This must come before today's mark is written below, or every visit would look like the
  // second.
  if (misc[F::周伯通交往时间] == count_day()) {
    say(我, "   一天一回，今日的用掉了。他蹲在米缸后头，当我看不见。");
    return back_to_map(home);
  }
  // Written before the menu, so even a visit that only looks in uses up the day.
  misc.set(F::周伯通交往时间, count_day());
  say_one_of(周伯通, {"   来了来了！今日玩什么？", "   嘘！蚂蚁搬家，你从那边绕！", "   你迟了！早了？反正不对！"});
  const int choice = ask({"给你带了点吃的", "与周大哥【切磋】武功", "没什么事情，路过看看周大哥！"});
  if (choice == 1) bring_him_food();
  if (choice == 2) bout_with_him();
}
