// 丐帮: a leader who is hardly ever in, two branches that take turns, and a match at the end of every month.
#include <cmath>

#include "game/minigames/minigames.h"
#include "game/saves/saves.h"
#include "game/sects/year.h"
#include "game/title/title.h"
#include "names/fields.h"
#include "names/flags.h"

constexpr Map home = map::君山大寨;
constexpr int most_bags = 9;

static int bags() { return int(misc[F::丐帮弟子].number_or(0)); }
static std::string rank_of(int bags) {
  return bags == most_bags ? "九代长老" : std::string(to_chinese(bags)) + "袋弟子";
}
static void hall() { scene("丐帮大厅", 116, 4); }

// ---- The first day

static std::string verdict_of_the_leader() {
  be_looked_over(洪七公);
  if (hero.number(福缘) < 50) add_love(洪七公, -20);
  const double fond = get_love(洪七公);
  if (fond >= 60) return add_love(洪七公, 10), "   好胚子！骨头架子搭得匀，炖着不散，收了。";
  if (fond < 40) return add_love(洪七公, -10), "   生了些，还带着股腥气。先搁着，坏了心肠我可要倒掉。";
  return "   不咸不淡。往后加什么料，看你自己。";
}

SCENE("初入丐帮") {
  hall();
  const std::string verdict = verdict_of_the_leader();
  say(全冠清, "   帮主，这是" + full_name() + "。欠账……不，捐账的，弟子亲手领来的。");
  say(洪七公, verdict);
  say(洪七公,
      "   住[03]一年[02]。帮里分两家，月初到十四归[03]净衣派[02]，十五往后归[03]污衣派[02]。同一扇门，进去是两样饭。");
  say(执法长老, "   净衣派执法长老。帮规问我，拳脚问我。");
  say(持棒长老, "   净衣派，持棒的。讨饭先学走路，来找我。");
  say(掌钵长老, "   污衣派掌钵长老。碗怎么端，学问大了，娃儿。");
  say(传功长老, "   污衣派传功长老。咱们在牛家村见过，你问过我好些话。");
  say(我, "   见过帮主，见过四位长老。今晚这顿，归哪一派管？");
  misc.set(F::丐帮弟子, 1);
  become({Sect::丐帮, "一袋弟子", "洪七公"});
  add_item(item::百衲衣, 1);
  say(全冠清, "   帮主的脚长在灶台上，平日你见不着。只有每月[03]初一、十五[02]，他回来看一眼锅。");
  back_to_map(home);
  say(全冠清, "   一套棒法，一口内功，帮里人人都会，你也学着。每月[03]廿八[02]演武场升袋比试，多一只袋，多一份饭。");
  say(全冠清, "   墙角那根[03]齐眉棍[02]归你，拿在手里。我只问一句，空着手，你使什么棒法？");
  give_if_none(item::齐眉棍);
  say(我, "   多谢师兄。师兄如今几只袋？");
  say(全冠清, "   你问这个做什么？");
  set_note("拜入丐帮，一年之后再重出江湖");
  for (const Art basic : {art::叫花棒法, art::叫花内功}) teach_once(basic);
  end_talk();
}

SCENE("初入丐帮-分舵") { back_to_map(get_day() < 15 ? map::净衣派分舵 : map::污衣派分舵); }

// ---- 全冠清, who gambles with the branch's money

static void let_him_have_half() {
  const double money = get_money(), half = std::floor(money / 2);
  const bool generous = money > 1000;
  add_point(本金, generous ? 1000 : half);
  add_money(-half);
  add_love(全冠清, generous ? 10 : -10);
  if (!generous) return say(全冠清, "   就这几个铜板？我倒要问问，你当我是要饭的？");
  say(全冠清, "   哎呀，这怎么好意思？我只问一句，还有么？");
  if (get_love(全冠清) < 80 || get_item(item::灌铅骰子) > 0) return;
  say(全冠清, "   这对骰子你拿去。我可没说它灌了铅，我只问你，它怎么老是六？");
  add_item(item::灌铅骰子, 1);
}

SCENE("初入丐帮-全冠清") {
  constexpr double stake = 50, purse = 1000;
  if (get_month() != hero.number(每月标记)) {
    set_point(每月标记, get_month());
    if (hero.number(本金) < purse) set_point(本金, purse);
  }
  if (hero.number(本金) < stake) {
    say(全冠清, "   这个月的钱都叫你赢去了。我就问一句，帮里的米谁去买？");
    const std::vector<std::string> answers = {"小赌怡情咱就图个乐，这些钱师兄先拿去耍吧", "等师兄有钱了咱们再赌几把"};
    if (ask(answers, {.shuffled = true}) == 1) let_him_have_half();
    return;
  }
  say(全冠清, "   五文一注，掷两把？我可没说要赌，我只问你闲不闲。");
  if (ask({"好吧，我便试试手气", "我一向运气不好，还是不赌了"}, {.shuffled = true}) == 2) return;
  gambling();
  add_time(1);
  back_to_map();
}

// ---- The two who teach begging

static void beg(Person elder, const std::string& asks) {
  say(elder, asks);
  const int choice = ask({"弟子打算学习【乞讨】【五天】", "弟子打算学习【乞讨】【十五天】", "没什么事情"});
  if (choice < 3) study(choice == 1 ? 5 : 15, elder);
}
static int ask_for_begging() { return ask({"学习【乞讨】", "【切磋】武功", "没什么事情，顺路过来请安而已"}); }

SCENE("初入丐帮-掌钵长老") {
  say_one_of(掌钵长老, {"   " + full_name() + "娃儿，碗带了没有？", "   坐地上，地上干净。", "   娃儿，吃过没得？"});
  const int choice = ask_for_begging();
  if (choice == 1) beg(掌钵长老, "   讨饭靠的不是嘴，是脸。要学几天？脸皮厚的五天就够。");
  if (choice == 2)
    spar(掌钵长老,
         {.won = {"   要得！碗都差点叫你打翻。", "   哎哟，老骨头散咯！帮我捡起来，莫丢了一根。",
                  "   娃儿手重，往后敲人家的门要轻些。"},
          .lost = {"   手莫抖嘛。端碗的手，哪个敢抖？", "   坐到起，坐到起。我年轻那阵，挨了打也是坐起讲道理。",
                   "   莫慌嘛。还站得起来，就不算输。"}});
}

SCENE("初入丐帮-持棒长老") {
  say_one_of(持棒长老, {"   " + full_name() + "。鞋底磨穿没有？", "   来了。站着说。", "   今日走了几条街？"});
  const int choice = ask_for_begging();
  if (choice == 1) beg(持棒长老, "   乞讨是走出来的。东门到西门，一日三趟，走几日？");
  if (choice == 2)
    spar(持棒长老, {.won = {"   步子踩得准。这一条街，算你的地盘。", "   我退了七步。这条街上，还没人叫我退过。",
                            "   你绕到我背后去了。这条巷子，我没走过。"},
                    .lost = {"   你脚下是乱的。明日多走一趟西门。", "   站着不走的，都是这样挨打的。",
                             "   倒了别停。往边上滚，能滚出半条街去。"}});
}

// ---- The two who teach fighting

static bool knows_the_basics() { return get_magic(art::叫花棒法) >= 10 && get_magic_lv(art::叫花内功) == 5; }
static bool has_bags(int count) { return bags() >= count; }
static int ask_for_fighting() { return ask({"请长老传授武功", "【切磋】武功", "没什么事情，顺路过来请安而已"}); }

SCENE("初入丐帮-传功长老") {
  say_one_of(传功长老, {"   来，" + full_name() + "，蹲下说，省得叫人听见。", "   又有新鲜事？",
                        "   嘘。……好了，走远了。说罢。"});
  const int choice = ask_for_fighting();
  if (choice == 1)
    teach(传功长老,
          {{art::铜锤手, knows_the_basics(), "   这叫[03]铜锤手[02]。打铁的老周教的，他不知道自己教了。",
            "   听说你棒法没到顶，修为也没往内功里添。别问我听谁说的。"},
           {art::锁喉擒拿手, has_bags(3) && get_magic(art::铜锤手) >= 10,
            "   这一手扣住了，他只能说真话。学会了，少拿去问帮里的人。",
            has_bags(3) ? "   我瞧过你打铁锤那几下，还差些火候。锤子先使到家。"
                        : "   背上才几只袋？不到[03]三只袋[02]，这话我不能讲。"}},
          "   肚子里的都倒给你了。廿八那天你好好打，我押了你。");
  if (choice == 2)
    spar(传功长老, {.won = {"   你早知道我要出左手？谁告诉你的？", "   原来你会这一招。茶铺里怎么没人提起？",
                            "   先别往外说。这事我要自己去讲，讲的是另一个样子。"},
                    .lost = {"   回去睡罢。你昨夜没睡好，我听说了。", "   你要往右躲，隔壁卖豆腐的都看出来了。",
                             "   小声些叫，半条街都在打听是谁挨了打。"}});
}

SCENE("初入丐帮-执法长老") {
  say_one_of(执法长老, {"   " + full_name() + "，背上的袋子系歪了。", "   有事说事。", "   门规抄到第几条了？"});
  const int choice = ask_for_fighting();
  if (choice == 1)
    teach(执法长老,
          {{art::太祖棍法, knows_the_basics(), "   [03]太祖棍法[02]。堂上打板子也用它。打人的先挨过，站好。",
            "   棒法十成，内功顶层，缺一样都不合规矩。你缺。"},
           {art::泼风杖法, has_bags(3) && get_magic(art::太祖棍法) >= 10,
            "   [03]泼风杖法[02]。我这辈子只用它打过一个自己人。你别做第二个。",
            has_bags(3) ? "   退下。棍法未满十成，杖法免谈。" : "   [03]三袋[02]以上方可学杖。帮规写着，不是我写的。"}},
          "   我这里没有可教的了。比试场上守规矩，便是谢我。");
  if (choice == 2)
    spar(执法长老, {.won = {"   胜得合规矩，簿子上记你一功。", "   袋子系歪了还能赢。先把袋子系正。",
                            "   帮规没说不许打长老的脸，今晚我添一条。"},
                    .lost = {"   我还没说请，你便出手。这一下不算，帮规第七条。",
                             "   帮规第十一条，败了不许骂人。闭着嘴骂的另算。", "   你倒在圈子里头，板子便免了。"}});
}

// ---- 洪七公, on the first and the fifteenth

static void lessons_of_the_leader() {
  const auto worthy = [](double favour, int bags, int skill) {
    return get_love(洪七公) >= favour && has_bags(bags) && hero.number(门派武功) >= skill;
  };
  const std::string raw = "   急什么，锅盖还烫手呢。多背两只袋，多讨几天饭，再陪老叫花说说话。";
  const Art learnt = teach(
      洪七公,
      {{art::踏雪无痕, worthy(60, 3, 3), "   厨房里偷鸡，落脚要轻。这门[03]踏雪无痕[02]，就是偷鸡偷出来的。", raw},
       {art::逍遥游, worthy(70, 4, 5), "   这套拳打起来不费力，吃饱了消食最好。", raw},
       {art::漫天花雨, worthy(80, 6, 7), "   撒盐会不会？手腕一抖，要匀。盐换成镖，就是[03]漫天花雨[02]。", raw},
       {art::降龙十五掌, worthy(90, 8, 9), "   十八道菜，给你上十五道。剩下三道……老叫花还想留着自己吃。", raw}},
      "   没啦，锅底都叫你刮干净了。往后自己开灶罢。");
  if (learnt == art::漫天花雨) add_item(item::飞镖, 200);
}

SCENE("初入丐帮-洪七公") {
  say_one_of(洪七公, {"   来得巧，鸡刚埋下去。", "   今日身上带了什么吃的？", "   坐，离火近些。"});
  const int choice = ask({"请师父传授武功", "【闭关】10天", "没什么事情，顺路向师父请安而已"});
  if (choice == 1) lessons_of_the_leader();
  if (choice == 2) retreat(洪七公, "   关门炖十天，火要小。记着，心肠不好的人，炖多久都是柴的。", home);
}

SCENE("初入丐帮-帮主不见") {
  say(我, "   火堆是凉的，帮主不在。师兄说过，要[03]初一、十五[02]才见得着。");
  back_to_map(home);
}

// ---- The match at the end of every month

struct Match {
  Person rival;
  double difficulty;
};
constexpr Match matches[] = {{全冠清, 35},   {全冠清, 70},   {持棒长老, 42}, {持棒长老, 56},
                             {持棒长老, 70}, {掌钵长老, 60}, {掌钵长老, 70}, {掌钵长老, 80}};

static void one_more_bag() {
  misc.set(F::丐帮弟子, bags() + 1);
  const std::string rank = rank_of(bags());
  hero.set(位阶, rank);
  if (bags() < most_bags) return say(掌钵长老, "   要得！从今天起，" + full_name() + "就是" + rank + "。袋子自己缝。");
  say(掌钵长老, "   九只袋！娃儿，你跟我平起平坐了。[03]腊月初十[02]，轩辕台全帮聚会，你站前头。");
  set_CH(rank);
  set_note("获得称号【九代长老】！");
}

SCENE("初入丐帮-升袋比试") {
  const Match& match = matches[bags() - 1];
  scene("演武场", 10, 44);
  say(掌钵长老, "   廿八啰，升袋！" + hero[位阶].text() + full_name() + "，上来，看添不添得上一只。");
  rest();
  if (fight({.enemies = {match.rival}, .difficulty = match.difficulty, .may_flee = true})) one_more_bag();
  else say(掌钵长老, "   莫得事。袋子没掉，饭也照吃。下月廿八再来嘛。");
  add_day(1);
  back_to_map(home);
}

// ---- December: the platform

static void speak_up() {
  say(我, "   四位长老！帮主前几日还在后厨骂鱼蒸老了。谁见过死人挑刺的？");
  say(杨康, "   诸位都听见了，这便是凶手的同党。来人，请" + full_name() + "闭嘴。");
  say(裘千仞, "   小王爷是客，这种粗活，老夫代劳。");
  const bool won =
      fight({.enemies = {杨康, 裘千仞}, .difficulty = 40, .background = 80, .may_flee = true, .decisive = 6});
  if (!won) return gameover();
  set_story(flag::轩辕台, 1);
  say(裘千仞, "   小王爷手破了。船在底下，走罢。");
  say(杨康, "   棒子先寄在你们这里。");
  say(我, "   走好。台阶上有青苔，方才滑倒过一位长老。");
  add_day(1);
  back_to_map();
}

SCENE("初入丐帮-轩辕台") {
  通用_存档(4);  // a defeat here ends the game
  scene("轩辕台", 118, 52);
  say(杨康, "   诸位节哀。洪帮主上月在临安遇害，动手的是桃花岛的人。我赶到时，他老人家只剩一口气。");
  say(执法长老, "   依帮规，今日两件事。一，奉帮主遗命立新帮主。二，报仇。遗命在谁手里？");
  say(杨康, "   在我耳朵里。他老人家把棒子塞给我，说……往后，就是你了。");
  say(裘千仞, "   花子帮换谁当家，老夫不管。只是方才那两位瞪了我一眼，出来，让我瞪回去。");
  say(丐帮弟子, "   来就来！死了算我的，跪下算你的！");
  const int choice = ask({"身为丐帮弟子岂能置之不理！", "看这杨康和裘千仞太厉害，还是不要惹事了！"},
                         {.line = "我要不要出面说明真相？", .place = 0, .list = 4});
  if (choice == 1) return speak_up();
  set_story(flag::轩辕台, 2);
  back_to_map();
}

SCENE("初入丐帮-出师") {
  hall();
  if (get_story(flag::轩辕台) == 1) {
    say(洪七公, "   听说有人替我活过来了？好！[03]副帮主[02]你来做。这路棒法专打恶狗，不论几条腿。");
    set_CH(hero[姓].text() + "副帮主");
    set_note("获得称号【丐帮副帮主】！");
    hero.set(位阶, "副帮主");
    teach_once(art::打狗棒法);
    say(我, "   师父，副帮主管饭么？");
  }
  say(洪七公, "   一年到了。出去饿着了，敲哪家的门都行，记着：穷人家的门，敲一下就走。");
  say(我, "   弟子记着。鸡埋在老地方，给您留了条腿。");
  set_point(每月标记, 2);
  graduate();
}
