// 华山: a master who thinks of the school's good name, and a family around him who would rather eat and fence.
#include "game/party/party.h"
#include "game/sects/year.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/random.h"

// Runs the hero's year as a pupil of 华山: joining, the talks with five people on the mountain, and
// the farewell. A typical scene greets, asks for a choice and hands the work to a small static
// function, which reads affection, practice or 门派武功 and answers with an art, an item or a bout.
// The affection gathered in these talks decides who asks to come along at the end. The hero's 师承
// ties this to the cabin behind the mountain, where it can change and cost the hero a book here.
constexpr Map home = map::玉女峰;

// ---- The first day

SCENE("初入华山") {
  back_to_map(map::正气堂);
  say(岳不群, "   " + full_name() + "，这里是正气堂。华山屋漏自己补，剑钝自己磨，不落旁人一句闲话。");
  say(宁中则, "   做饭是女弟子轮着来，新来的不轮。你师父的[03]儒风[02]是真功夫，二十六年没在桌上抢过菜。");
  say(令狐冲, "   [师弟]喝酒么？骰子呢？都不会？也好，省得像我，月月要戒。");
  say(岳不群, "   冲儿。靴子里的东西，放到桌上来。");
  say(令狐冲, "   弟子知错。就两颗，师父，第三颗真是石子。");
  say(岳灵珊, "   又来一个！如今有两个人管我叫师姐了。大师哥你听见没有，两个！");
  say(林平之, "   家父走的时候，有你在旁边，多谢。他留的话，请改日单独告诉我。");
  say(岳不群, "   还有一事。早年逐出门墙的剑宗余人，近来藏在[03]后山[02]。遇上了不必争辩，绕开便是。");
  say(岳不群, "   入门功夫由冲儿代我传。谁的[03]儒风[02]到了六成，经得起我考，华山的内功便交给谁。");
  say(岳不群, "   以[03]一年[02]为期。日后江湖上有人夸你，不必提我，提华山便是。");
  set_note("拜入华山门下，一年之后再重出江湖");
  end_talk();
  back_to_map(home);
  say(令狐冲, "   山上冷，先学个暖和的。[03]华山长拳[02]，从山脚打到山顶。我在上头等你。");
  teach_once(art::华山长拳);
  become({Sect::华山, "华山派弟子", "岳不群"});
  end_talk();
}

// ---- 令狐冲, the eldest of the pupils

static void lessons() {
  // The gates form a path, worked out afresh at each call. 华山长拳, taught on the first day, needs
  // 192 practice before 华山身法 opens, and 华山剑法 needs 273 before 太岳三青峰 does. The middle gate asks for
  // 门派武功 instead and is strict: a value of exactly 2 is refused.
  teach(令狐冲,
        {{art::华山身法, get_magicexp(art::华山长拳) >= 192,
          "   这是[03]华山身法[02]。轻功内功光学会不算，得先备在身上。我忘过一回，是滚下山的。",
          "   你那套[03]华山长拳[02]，打到半山腰就没声了。几时打到顶，几时来找我。"},
         {art::华山剑法, hero.number(门派武功) > 2, "   师父点头了。[03]华山剑法[02]，看我的脚，别看剑。",
          "   师父有话，[03]儒风[02]不到他三成，不许碰剑。我替你说过情，说完抄了一夜书。",
          "   从前我就只看剑。你摸摸，疤在眉毛里。"},
         {art::太岳三青峰, get_magicexp(art::华山剑法) >= 273,
          "   [03]太岳三青峰[02]，三剑，一剑压一剑。师父等闲不使。我惹他使过一回，看得很清楚。",
          "   [03]华山剑法[02]接着练。你出剑还皱眉，我一看就知道要往哪儿去。"}},
        "   本门的，你都会了，再教只好教赌钱。下回我受罚，上[03]思过崖[02]来找我。");
}

static void chat() {
  say_one_of(令狐冲, {"   我是师父师娘捡回来的。师娘说捡着时我在笑，师父说是在哭。",
                      "   [03]三月、六月、九月[02]我上思过崖面壁。平日犯的错攒着，一季清一回。",
                      "   后山有间[03]木屋[02]，师父说住着剑宗的人，不许去。可那烟囱冒的是葱油味。",
                      "   师父走路看地，我走路看天。所以他不摔跤，我认得鸟。",
                      "   五岳剑派五家结盟，都使剑。去年聚在一处吃饭，光排座次就排到天黑。",
                      "   小师妹近来教林师弟练剑，一教一下午。从前教我，她说我学得太快，没意思。",
                      "   师娘自己想出过一剑，拿我试的。停在这儿，离皮一根头发。我三天没敢咳嗽。"});
}

SCENE("初入华山-令狐冲1") {
  say_one_of(令狐冲, {"   " + hero[姓].text() + "[师弟]，坐。石头晒热了。",
                      "   " + hero[姓].text() + "[师弟]？我醒着，说罢。"});
  // Choices count from 1. The fourth matches none of the tests below, so a mere greeting ends the
  // scene without a change.
  const int choice = ask({"请大师兄传授功夫", "与大师兄切磋武功", "与大师兄聊天", "没什么事情，向大师兄请安"});
  if (choice == 1) lessons();
  if (choice == 2)
    spar(令狐冲, {.before = {"   来，你先出手。", "   输的下山打酒，赢的喝。", "   我昨夜没睡，你占便宜了。"},
                  .won = {"   好剑！浑身都疼，连上个月的都想起来了。", "   没看清。这一剑再来一回，我还挨。",
                          "   打得我酒都醒了。可惜，那壶是好酒。"},
                  .lost = {"   别揉，越揉越青。下回我换一边打。", "   躺着看天也不错。那只红嘴的，是相思鸟。",
                           "   师娘打我也打这儿。咱们俩青得一样了。"},
                  .share = 0.2,
                  .gain = 2,
                  .loss = -2});
  if (choice == 3) chat();
}

// ---- 岳灵珊, the master's daughter

static std::string greeting_of_the_sister() {
  // The bounds belong to the lower mood: 60 still has her asking about him, and anything above it,
  // up to 80, has her calling the hero over.
  const double fond = get_love(岳灵珊);
  if (fond <= 30) return "，我在生大师哥的气。现在也生你的！";
  if (fond <= 60) return "，你说大师哥这会儿在做什么？";
  if (fond <= 80) return "，快来快来！帮我想想，怎么赢大师哥？";
  return "！果子给你留了大的，小的给大师哥。";
}

// One can't tell how she will take it.
static void tease(const std::string& taken_well, const std::string& taken_ill, int chances_of_three) {
  // The draw includes both ends, so chances_of_three is the number of good outcomes in three.
  // Praise passes 1 and pleases her on a draw of 1; mockery passes 2 and pleases her on 1 or 2.
  // With 5 won or lost each time, praise costs her affection on average and mockery earns it.
  const bool well = random(1, 3) <= chances_of_three;
  say(岳灵珊, well ? taken_well : taken_ill);
  add_love(岳灵珊, well ? 5 : -5);
}

SCENE("初入华山-岳灵姗") {
  say(岳灵珊, "   " + given_name() + greeting_of_the_sister());
  const int choice = ask({"与师姐切磋武功", "（称赞岳灵珊）", "（讥讽岳灵珊）", "没什么事情，向师姐请安"});
  if (choice == 1)
    spar(岳灵珊, {.before = {"   好呀！赢了你，我就找大师哥去！", "   你看我这招像不像大师哥？不像也要说像。",
                             "   快些快些，大师哥一会儿就醒了！"},
                  .won = {"   你使诈！不比了，我找大师哥评理去。", "   这一招大师哥还没教我，倒先教了你！",
                          "   再来！大师哥说，输三回才叫输！"},
                  .lost = {"   赢啦！这一剑还没名字，等大师哥来取。", "   你别恼呀。我头一回输给大师哥，也坐了半天。",
                           "   你看见没有？大师哥看见没有？咦，他人呢？"},
                  .share = 0.1});
  if (choice == 2)
    tease("   真的？你再说一遍，说慢些，我要学给大师哥听。", "   夸得这么好听，准是你把大师哥的酒打翻了，叫我去说情！",
          1);
  if (choice == 3) tease("   ……我方才是凶了些，你别恼。大师哥也说我这样不好。", "   连你也笑话我！我告诉大师哥去！", 2);
}

// ---- 林平之, who came just before the hero

static void last_words_of_his_father() {
  // Setting the flag is what makes this talk happen once, since the scene comes here only while it
  // reads 0.
  set_story(flag::石壁传言, 1);
  say(我, "   林师兄，这儿没旁人了。令尊提到你家老宅，灶后头那面墙。");
  say(林平之, "   灶？我长到十八岁，没进过厨房。");
  say(我, "   他说，先扫灰。");
  say(林平之, "   记住了。这话，你没同师父说过罢？");
  add_love(林平之, 10);
}

SCENE("初入华山-林平之") {
  // The message takes up the whole visit. The menu with the bout appears from the next visit on.
  if (get_story(flag::石壁传言) == 0) return last_words_of_his_father();
  say_one_of(林平之, {"   [师弟]，有事？", "   等我数完。……好了，你说。"});
  const int choice = ask({"与林师兄切磋武功", "我碰巧路过，打扰了"});
  if (choice == 1)
    spar(林平之,
         {.before = {"   请。别让我。从前家里的教头，个个都让我。", "   请。这一式我练了一夜，想看它伤不伤得了人。",
                     "   [师弟]稍等。这条衣带是家里带来的，我先收好。"},
          .won = {"   多谢。我知道短在哪里了，今夜不睡。", "   你若是仇家，我此刻已经死了。",
                  "   多谢你不瞒我。在镖局里，我从没输过一场。"},
          .lost = {"   你没有让我？……那便好。", "   对不住，我方才看见的不是你。",
                   "   起来罢。那晚来我家的人，个个都比你快。"},
          .share = 0.1});
}

// ---- 宁中则, the master's wife, who feeds them all

namespace {
struct Order {
  Item wanted;
  int count, reward;
};
}  // namespace
static Order what_the_kitchen_lacks() {
  // The order is the price list: a ware's place, counted from 1, times 30 is the reward for one
  // piece. Moving an entry changes what it pays.
  constexpr Item provisions[] = {item::兔肉, item::野猪肉, item::獐腿肉, item::螃蟹,
                                 item::木柴, item::草鱼,   item::鲤鱼};
  // Three pieces of 螃蟹, the fourth ware, give 3 * 4 * 30 = 360 experience. The dearest order is
  // five of 鲤鱼, with 5 * 7 * 30 = 1050.
  const int count = random(1, 5), which = random(1, int(std::size(provisions)));
  return {provisions[which - 1], count, count * which * 30};
}

// Gives one thing a visit, the first that fits. The art comes before the wine, and once learnt it
// fails its own test, so later visits fall through to the other two. The wine months are those in
// which 令狐冲 sits on the cliff, where bring_wine takes it.
static void thanks_of_the_kitchen() {
  const int month = get_month();
  if (get_love(宁中则) > 80 && get_magic(art::玉女十九剑) == 0) {
    say(宁中则, "   手擦干，过来。[03]玉女十九剑[02]，我做姑娘时练的。十九剑都要练，不许光挑好看的。");
    learnmagic(art::玉女十九剑);
  } else if (month == 3 || month == 6 || month == 9) {
    say(宁中则, "   冲儿在[03]思过崖[02]上吹风。你捎壶[03]烧刀子[02]去。你师父问起，就说给他擦腰的。");
    give_if_none(item::烧刀子, 2);
  } else {
    say(宁中则, "   刚蒸好的，坐下尝尝。咸了淡了都要说，不说话的去劈柴。");
    // The dish is drawn by item number, from a run of 27 neighbours. Renumbering the items changes
    // what she serves.
    const Item dish{random(149, 175)};
    give_if_none(dish, random(1, 4));
  }
}

SCENE("初入华山-宁中则") {
  constexpr const char* counts[] = {"一", "两", "三", "四", "五"};
  const auto [wanted, count, reward] = what_the_kitchen_lacks();
  say_one_of(宁中则, {"   来得正好。厨房里柴、肉、鱼，没有一天不缺。",
                      "   进来，把门带上。又要添柴，又要添菜，一山的人等着呢。"});
  // counts has five words, which matches the one to five pieces that what_the_kitchen_lacks draws.
  // A larger order there would read past the end of the array.
  say(宁中则,
      "   今日还差[03]" + wanted.record()[F::名称].text() + "[02]，要" + counts[count - 1] + "份。你手头有么？");
  if (get_item(wanted) >= count) {
    say(我, "   有。师娘，搁案板上？");
    // Affection rises before thanks_of_the_kitchen reads it, so the present visit counts: 76
    // becomes 81 and passes the test for more than 80.
    add_love(宁中则, 5);
    add_item(wanted, -count);
    thanks_of_the_kitchen();
    add_point(经验, reward);
  } else {
    say(宁中则, "   没有不打紧，我自己下山走一趟。你把粥喝了再去练。");
  }
  end_talk();
  goto_map(home);
}

// ---- 岳不群, the master

static void what_he_hands_over() {
  // A book is held back while it is in the bag or its art is known, so asking again brings no
  // second copy.
  const auto lacks = [](Item book, Art art) { return get_item(book) == 0 && get_magic(art) == 0; };
  if (hero.number(门派武功) > 5 && lacks(item::华山心法, art::华山心法)) {
    say(岳不群, "   儒风到了六成，再不给你，旁人该说华山藏私了。这册[03]华山心法[02]，收着罢。");
    add_item(item::华山心法, 1);
  } else if (get_love(岳不群) >= 80 && lacks(item::紫霞秘籍, art::紫霞神功)) {
    // The cabin behind the mountain sets 师承 to another name. Such a pupil still gets 华山心法 above,
    // but this book stays with 岳不群.
    if (hero[师承] != "岳不群")
      return say_one_of(岳不群, {"   你近来有几招，不是冲儿教得出的。我不问是谁。那册书，容华山再想想。",
                                 "   冲儿说，你这几招不是他教的。旁人见了要问，华山几时改的规矩？……那册书不急。"});
    say(岳不群, "   华山日后，指望在你身上。[03]紫霞秘籍[02]收好，莫叫同门瞧见，于你不便，于华山更不便。");
    add_item(item::紫霞秘籍, 1);
  } else {
    say_one_of(岳不群, {"   今日讲到这里。出去把门带上，讲过的话，不必带到饭桌上。",
                        "   回去想，不必急着答我。答得快的，多半是背的。",
                        "   这一页你翻得比昨日慢。慢些好，旁人看了，说华山弟子稳重。",
                        "   去罢。路上遇见师兄弟吵嘴，劝一句，别站边。"});
  }
}

SCENE("初入华山-岳不群") {
  say_one_of(岳不群, {"   剑可以借人，名声借不得。坐下，先把书翻开。",
                      "   昨日有人在山门外说华山闲话。我不恼，只替他可惜，少读了几年书。",
                      "   先把汗擦了。华山弟子走出去，衣领要比剑直。"});
  const int choice = ask({"学习【儒风】五天", "学习【儒风】十天", "学习【儒风】十五天", "没什么事情，向师父请安"});
  // Only the greeting leaves here. The other choices become days below: 1, 2 and 3 give 5, 10 and
  // 15. What he may hand over is passed along as a function for contemplate.
  if (choice == 4) return goto_map(home);
  contemplate(5 * choice, 岳不群, what_he_hands_over);
}

// ---- The farewell

SCENE("初入华山-出师") {
  constexpr int well_known = 396;
  end_talk();
  back_to_map(map::正气堂);
  say(岳不群, "   一年之期到了。山下口杂，有人问起华山，你照实说。照实，也要挑着说。");
  const bool she_asks = get_love(岳灵珊) >= 80;
  // Somebody asks in every case. With 85 for her and 50 for him she asks alone; with 70 and 50 he
  // asks although he is below 80; with both at 80 or more they both do.
  const bool he_asks = !she_asks || get_love(林平之) >= 80;
  if (she_asks) {
    say(岳灵珊, "   爹，让我跟着去！我把山下都看一遍，回来讲给大师哥听。");
    // She gets the art only if comes_along reports that she joined.
    if (comes_along(岳灵珊)) master(岳灵珊, 3, art::玉女十九剑, well_known);
  }
  if (he_asks) {
    say(林平之, "   师父，弟子想同路走一程，回老宅看看。久没人住，该扫扫灰了。");
    comes_along(林平之);
  }
  // The parting words follow from his having asked, not from whether he was taken along.
  say(岳不群, he_asks ? "   去罢。平之，灰扫完了，给华山捎封信来。" : "   去罢。夜里山门不闩，谁回来，谁记得闩上。");
  say(我, "   弟子记下了。师父，大师兄那两颗骰子，也要挑着说么？");
  hero.set(每月标记, 2);
  graduate();
}
