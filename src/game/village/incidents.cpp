// What the first days bring. Each comes once: its flag changes before anybody speaks again.
#include "engine/sound.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/village/offers.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/screens.h"

constexpr Manner constable{.as = "李捕头"};

// ---- The first day, noon: the constable comes for his money

static void defend_her() {
  say(我, "   官爷，账本借我看看？");
  photo0(4);
  say(李捕头, "   在这儿。凑近些，看仔细。", constable);
  say(我, "   ……这是拳头。");
  say(李捕头, "   认得就好。省得我念。", constable);
  play_sound(0x4902000e);
  playmovie(14, 2000, -115, 50);
  dark();
  addUI("v_citymap_system_map").tween("colour", 0, 0x000000);  // he sees stars, and nothing else
  playmovie(3, 1000, 8, 150);
  say(我, "   ……呃。谁把地翻过来了。");
  dark();
  set_story(flag::李捕头, 2);
  goto_map(map::曲家客栈);
  say(曲菲菲, "   躺着，药才敷上。有个道长路过，两招把李捕头请出了门。");
  say(我, "   道长呢？");
  say(曲菲菲, "   在[03]村外树林[02]等你。他说只等到天黑，明日就不认得你了。这一百文是李捕头掉的，你拿着。");
  add_money(100);
  end_talk();
  add_hour(2);
}

static void stand_by() {
  photo0(5);
  say(丘处机, "   住手！收税便收税，手往哪里放！");
  play_sound(0x49020033);
  playmovie(51, 2000, -28, -28);
  set_story(flag::李捕头, 3);
  dark();
  goto_map(map::牛家村);
}

SCENE("途径牛家村-李捕头索债") {
  end_talk();
  stop_music();
  photo0(3);
  say(李捕头, "   酒旗税，灶头税，过路税。曲姑娘，欠三个月了。", constable);
  say(曲菲菲, "   上月才交过。灶头就一个，您数过三回。");
  say(李捕头, "   那就再数一回。今日从你房里数起。", constable);
  if (ask({"放开她，账我来算", "先看看再说"}) == 1) defend_her();
  else stand_by();
}

SCENE("途径牛家村-丘处机入全真") {
  say(丘处机, "   来了！脸肿成这样还来，好！可愿随贫道学艺？");
  say(我, "   哪座山？学什么？管饭么？");
  say(丘处机, "   贫道丘处机！终南山，[03]全真教[02]，管饭！粗的！");
  const bool goes = offer({.master = 丘处机,
                           .accepted = "   走！剩下的话路上喊！",
                           .refused = "   不去？不去便不去！贫道不是生气，嗓子生来就这样！",
                           .sect = "初入全真"},
                          {"粗的也行，我去", "我在村里还有事"});
  if (!goes) set_story(flag::李捕头, 4);
}

SCENE("途径牛家村-丘处机2") {
  say(丘处机, "   站住！你和那姓李的是一伙？");
  say(我, "   不是。我只是站在一边。");
  say(丘处机, "   贫道挨打时瞧见了，你站得稳得很！这样的徒弟，贫道教不起！");
  set_story(flag::李捕头, 4);
}

// ---- The third day: somebody sleeps on his feet

SCENE("途径牛家村-Quillmar") {
  constexpr Manner unknown{.as = "？？？？"};
  const int stage = int(get_story(flag::夜客).number_or(0));
  set_story(flag::夜客, stage + 1);
  switch (stage) {
    case 0:
      say(闻人闲, "   这是哪儿……方才我还坐在自家椅子上。", unknown);
      return say(我, "   先生？……站着睡着了。");
    case 1:
      say(闻人闲, "   呼……呼……", unknown);
      return say(我, "   还在。鸟都落他肩上了。");
    case 2:
      say(闻人闲, "   呼……那步棋别动……", unknown);
      return say(我, "   这身衣裳，针脚是外邦的。");
    default:
      say(闻人闲, "   谁在数我的扣子？", unknown);
      say(我, "   没人数。……七颗。");
      say(闻人闲, "   我出门时是八颗。少的那颗在你手里，改日上门来还。", unknown);
      say(我, "   我没拿……人呢？");
  }
}

// ---- The temple by night

SCENE("途径牛家村-破庙无人") {
  say(我, "   天晚了，这里不是过夜的地方，回村睡罢。");
  end_talk();
  goto_map(map::牛家村);
}

static void challenge_the_robbers() {
  const std::string name = hero[姓].text();
  set_story(flag::破庙强盗, 2);
  say(我, "   那只银锁，放下。");
  add_point(善恶, 3);
  say(盗匪, "   锁上刻的又不是你的名字。", {.as = "盗匪戌"});
  photo0_off();
  if (fight({.enemies = {盗匪}, .difficulty = 30, .background = 7, .may_flee = true})) {
    set_story(flag::破庙强盗, 4);
    say(盗匪, "   五当家没气了！快去报大当家。", {.as = "盗匪庚"});
    add_money(100);
    end_talk();
    say(我, "   去报。就说我姓" + name + "，在村里住着。");
    say(我, "   锁还在。名字没刮掉，我替他们挂回门上去。");
    say(我, "   他们[03]明日中午[02]就该到了，我得在村里等着。");
    set_note("在破庙打死了一个强盗。他们大当家明日中午进村寻仇，我得在。");
  } else {
    set_story(flag::破庙强盗, 3);
    say(我, "   姓" + name + "的，今晚认栽。");
    say(盗匪, "   滚罢。庙里不埋外人。", {.as = "盗匪庚戌"});
    say(我, "   锁先放你那儿。我会来拿。");
  }
  dark();
  add_time(4);
  back_to_map();
}

SCENE("途径牛家村-破庙分赃") {
  photo0(6);
  play_track(0x23);
  say(盗匪, "   镯子归我，银锁归你。", {.as = "盗匪戌"});
  say(盗匪, "   锁上刻着字，当不出去。", {.as = "盗匪庚"});
  say(盗匪, "   刮了。孩子的名字，没几笔。", {.as = "盗匪己"});
  end_talk();
  photo0(7);
  if (ask({"进去，把锁要回来", "悄悄退出去"}, {.line = "   就三个人，都低着头数铜钱。"}) == 1)
    return challenge_the_robbers();
  set_story(flag::破庙强盗, 1);
  dark();
  goto_map(map::牛家村);
}

// ---- The fourth day: they come for him

static void spare_them() {
  add_money(100);
  set_story(flag::破庙强盗, 5);
  if (cycle() > 1 && hero.number(善恶) <= -50) {
    if (get_item(item::两仪剑谱) == 0) add_item(item::两仪剑谱, 1);
    say(摘星子, "   放得好！放了他们，他们便怕你一辈子。家师最爱这样的人才。来，跟我去[03]星宿海[02]。");
    if (offer({.master = 摘星子,
               .accepted = "   师父万寿！跟着喊。喊得比我低半分。",
               .refused = "   不识抬举。你的名字，我替师父记下了。",
               .sect = "初入星宿"},
              {"有这等好去处", "我闻不惯那股药味"}))
      return;
  } else {
    if (get_item(item::少林绝技抄本) == 0) add_item(item::少林绝技抄本, 1);
    say(算命先生, "   昨夜我给村子起了一卦，没敢说。你放走的那几个，认得回来的路。");
  }
  add_hour(1);
  dark();
}

static void kill_them() {
  say(书生, "   他们跪下了的。这一段，我往后不讲。");
  add_point(善恶, 10);
  set_story(flag::破庙强盗, 6);
  add_hour(1);
  dark();
}

static void beaten_by_them() {
  set_story(flag::破庙强盗, 7);
  add_point(善恶, 5);
  say(山贼头目, "   骨头倒硬。埋深些。", {.as = "盗匪甲"});
  say(俞岱岩, "   刀放下。你们几个脚步发虚，现在跑，还来得及。");
  photo0_off();
  say(我, "   没打过。……村子还在。");
  set_note("强盗进村寻仇，我没打过。来了位前辈，几句话把他们吓跑了。");
  say(俞岱岩, "   落脚太重，心不坏。可愿上[03]武当山[02]，从走路学起？");
  if (offer({.master = 俞岱岩,
             .accepted = "   好。你走前头，我听听。",
             .refused = "   那便养伤。下床时，左脚先着地。",
             .sect = "初入武当"},
            {"请前辈教我走路", "我想留在村里"}))
    return;
  add_hour(1);
  dark();
  mapon();
}

SCENE("途径牛家村-强盗屠村") {
  constexpr Manner chief{.as = "盗匪甲"}, bandit{.as = "盗匪庚"};
  end_talk();
  photo0(8);
  play_track(0x0b);
  say(山贼头目, "   杀我五弟的外乡人，交出来。", chief);
  say(盗匪, "   不交？半炷香，一间屋。", bandit);
  say(山贼头目, "   茅草的先烧，省火折子。", chief);
  photo0(9);
  stop_music();
  say(我, "   别翻了，我在这儿。");
  say(我, "   乡亲们往河边退。我拖得住一阵是一阵，拖不住就跑，不丢人。");
  say(盗匪, "   大当家，就是这个！", bandit);
  say(山贼头目, "   一起上。早打完早回，明日还有集。", chief);
  if (!fight({.enemies = {盗匪乙, 山贼头目, 盗匪丁}, .difficulty = 30, .background = 7, .may_flee = true}))
    return beaten_by_them();
  add_point(善恶, 5);
  add_point(名望, 50);
  set_note("强盗进村寻仇，叫我打跪下了。一间屋也没烧着。");
  say(山贼头目, "   别砍脸！家里人就认得这张脸。", chief);
  say(我, "   刻着名字的那只银锁，人家求过你没有？");
  say(山贼头目, "   钱都在这儿，还有本[03]功夫书[02]，我不识字，你拿去！", chief);
  photo0_off();
  if (ask({"滚。别再进这个村", "今日便了结"}) == 1) spare_them();
  else kill_them();
}

// ---- The fourth day, in the woods: a girl and a monk

static void help_her() {
  set_story(flag::林中水笙, 1);
  say(我, "   大师追姑娘做什么？");
  say(血刀老祖, "   渡她。你要先渡，也使得。");
  say(我, "   我还欠着客栈的酒钱，走不得。");
  say(血刀老祖, "   有趣！刀下头还惦记酒钱。");
  fight({.enemies = {血刀老祖}, .difficulty = 30, .background = 7, .may_flee = true});
  say(我, "   姑娘快跑！别回头看我。");
  say(血刀老祖, "   跑？这林子才多大。");
  say(黄药师, "   吵。换座山去。");
  say(我, "   多谢前辈。");
  if (get_story(flag::破庙强盗) == 5) return say(黄药师, "   不必谢我。今日在村里放走那几把刀的，也是你。");
  if (hero.number(悟性) < 80) return say(黄药师, "   挡刀快，想事慢。回去读书。");
  say(黄药师, "   方才那半步，是你自己想的？[03]桃花岛[02]缺个扫花的。");
  if (!offer({.master = 黄药师,
              .accepted = "   船在西岸。自己找。",
              .refused = "   ……花落得比你想得快。",
              .sect = "初入桃花岛",
              .days = 0},
             {"扫帚在哪", "我不爱扫地"}))
    dark();
}

static void help_him() {
  set_story(flag::林中水笙, 2);
  say(我, "   这和尚的刀还在滴。我不想是下一个。");
  say(我, "   大师，人在这边。");
  say(水笙, "   ……你方才明明看见我了。");
  say(血刀老祖, "   好！你帮我，图个什么？");
  say(我, "   图……");
  if (hero.number(善恶) > 0) return say(血刀老祖, "   脸红了？心里有杆秤的，老祖不要。滚。");
  say(血刀老祖, "   答不上来，好得很。来，跟老祖学[03]血刀[02]。");
  if (!offer({.master = 血刀老祖,
              .accepted = "   哈哈！头一课，先学笑。",
              .refused = "   怕了？脖子缩着好，缩着不占地方。",
              .sect = "初入血刀门"},
             {"刀给我看看", "我晕血"}))
    dark();
}

SCENE("途径牛家村-水笙与血刀僧") {
  end_talk();
  dark();
  say(血刀老祖, "   小姑娘，林子里路滑，慢些跑。");
  narrate("树后跌出一个白衣姑娘。她的剑只剩半截，还握得很紧。");
  say(水笙, "   [少侠]救我！他杀了跟我同来的人！");
  const int answer = ask({"站到我身后来", "大师，你找的人在这儿", "我只是路过"});
  if (answer == 1) return help_her();
  if (answer == 2) return help_him();
  set_story(flag::林中水笙, 3);
  dark();
}

// ---- The fourth night at the temple: a man who has nothing to tell

static void claim_to_be_of_huashan() {
  say(木高峰, "   岳先生的面子，我给。只给一回。");
  say(林震南, "   我家老宅……灶后头那面墙……告诉我儿子，先扫灰……");
  set_note("破庙里姓林的那位断气前，说他家老宅的墙里藏着东西。他儿子还不知道。");
  set_story(flag::林家遗言, 1);
  photo0_off();
  goto_map(map::牛家村);
  say(令狐冲, "   师父，这位方才说是咱们门下的。我没好意思说不是。");
  say(岳不群, "   华山门下，从无虚言。既已说了，今日补上这一拜便是。");
  end_talk();
  mapon();
  add_love(令狐冲, 10);
  take_along({.master = 岳不群, .accepted = "", .sect = "初入华山"});
}

static void tell_the_truth() {
  say(木高峰, "   不是？那就省事了。");
  say(令狐冲, "   省什么事？我还站着呢。");
  fight({.enemies = {木高峰},
         .allies = {令狐冲},
         .difficulty = 30,
         .background = 19,
         .mode = Mode::with_those_chosen,
         .may_flee = true});
  add_love(令狐冲, 20);
  say(木高峰, "   好，好。老夫本来只想问句话，现在不想问了。");
  say(令狐冲, "   朋友，你先到外头去。");
  say(我, "   他还没倒呢。");
  say(令狐冲, "   所以你得出去。底下这几招，师父不许外人瞧。");
  say(我, "   你在流血。");
  say(令狐冲, "   流得慢，赶得上打完。快走。");
  say(我, "   我姓" + hero[姓].text() + "。你出来时，酒我请。");
  dark();
  mapon();
}

SCENE("途径牛家村-木高峰行凶") {
  end_talk();
  photo0(10);
  play_track(0x23);
  say(木高峰, "   林总镖头，剑谱。说了，我给你个痛快。");
  say(林震南, "   没有什么剑谱……");
  say(木高峰, "   没有？那你全家是为什么死的？");
  if (ask({"驼子，放开他", "绕路走"}) == 2) {
    set_story(flag::木高峰, 2);
    dark();
    return mapon();
  }
  set_story(flag::木高峰, 1);
  say(我, "   他说没有，我在门外都听见了。");
  say(木高峰, "   门外还有别人么？");
  say(我, "   没有。");
  say(木高峰, "   老实孩子。那我先送你。");
  say(令狐冲, "   木前辈，这么晚了，还在庙里烧香？");
  say(木高峰, "   华山的小子。你师父呢？");
  say(令狐冲, "   家师在村口等我回话。去晚了，他老人家会自己过来。");
  say(木高峰, "   ……这一个，也是你们华山的？");
  const int answer = ask({"不错，我也是华山弟子", "我不是华山的人"}, {.line = "   他冲我眨了眨眼。驼子也在看我。"});
  if (answer == 1) claim_to_be_of_huashan();
  else tell_the_truth();
}

// ---- The fifth day

SCENE("途径牛家村-超时") {
  constexpr int road = 5;
  constexpr Manner informant{.as = "乞丐甲"};
  end_talk();
  say(传功长老, "   别转了。姓段的出了村，往北，进了京。", informant);
  say(我, "   京城那么大，我一个人够不着他。");
  say(传功长老, "   所以先去[03]聚贤庄[02]，走" + to_chinese(road) + "天。庄主多半睡着，饭是热的。", informant);
  say(我, "   " + to_chinese(road) + "天？到那儿还热？");
  set_note("段天德进了京。京城太大，先走" + to_chinese(road) + "天，去聚贤庄落脚。");
  end_talk();
  add_day(road);
  call("初入聚贤庄");
}
