// 古墓: one teacher, a great silence, and a door that can be shut for ever.
#include "engine/sound.h"
#include "game/party/party.h"
#include "game/saves/saves.h"
#include "game/sects/year.h"
#include "game/title/title.h"
#include "music/sounds.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/random.h"

constexpr Map home = map::古墓石厅;

// ---- The first day

static void come_to_the_tomb() {
  constexpr int before_the_tomb = 11, swarm = 0x37;
  scene("终南山下", 41, 12);
  photo0(before_the_tomb);
  say(我, "   山是下来了，门是没有了。前头怎么围着这许多人？");
  say(霍都, "   小王备了聘礼三车，宝剑一柄。墓里的姑娘不出来，小王便进去请。");
  say(我, "   聘礼三车，帮手三十个。这亲提得热闹。");
  say(霍都, "   谁在那边说话？撬门！");
  play_track(swarm);
  say(霍都, "   什么声音？别撬了。蜂，是蜂！");
  say(我, "   哎，等等我，我跟他们不是一路，不是一……哎哟！");
  end_talk();
  scene("古墓", 35, 10);
  say(小龙女, "   你醒了。蜇了十一下，都上过药了。你走罢。");
  say(我, "   姑娘，我叫师门赶出来了。出去也没处可去。");
}

// Whoever comes back from the dead stands before the same choice.
SCENE("初入古墓") {
  if (get_story(flag::古墓门前) == 0) come_to_the_tomb();
  else scene("古墓", 35, 10);
  set_story(flag::古墓门前, 1);
  通用_存档(4);
  say(小龙女, "   那是外头的事。我要放石门了。你若留下，会死在这里，我不会难过。");
  say(小龙女, "   里头冷。从前也留过人，[03]福缘[02]厚的，天亮还醒着。");
  const int choice = ask({"出去也是活不成，今日我就死在这里", "大不了我出去跟他们拼了，姑娘告辞"},
                         {.line = "（这姑娘好狠的心。我该怎么办呢？）", .place = 0, .list = 4});
  if (choice == 1 && hero.number(福缘) < 70) return gameover();
  set_story(flag::古墓门前, 0);
  if (choice == 2) {
    say(我, "   外头那三十个人，一个也没剩下。蜂还在，我绕着走。");
    end_talk();
    return call("初入聚贤庄"), void();
  }
  say(小龙女, "   你坐了一夜，没有动我的东西。要留也行，替我做一件事。");
  say(小龙女, "   我师姐在外头。师父说过，墓里的人要死在墓里。往后你去带她回来。");
  say(小龙女, "   这个叫[03]天罗地网掌[02]。院子里撒一把米，雀儿来多少，留多少。");
  end_talk();
  become({Sect::古墓, "古墓派弟子", "小龙女"});
  if (get_magic(art::天罗地网掌) == 0) learnmagic(art::天罗地网掌);
  back_to_map(home);
}

// ---- The days

static void chat() {
  const double fond = get_love(小龙女);
  if (fond < 60) return say(小龙女, "   你今日还没有练功。");
  if (fond < 70) return say(小龙女, "   我不大会说话。从前婆婆说，我听。");
  const std::vector<std::string> lore[] = {
      {"   为什么叫古墓派？因为住在墓里。你们外头取名字，不是这样取的么？"},
      {"   这墓原先是存兵器的。我师祖同人打赌，赌赢了，那人就把门让出来，自己上山做了道士。"},
      {"   师祖住进来以后，只出去过一回。回来说外头下雪，就再没出去。"},
      {"   你现在遇见我师姐，走不了二十步。再练一年，能走到门口。"},
      {"   我师姐在外头有个名号，叫[03]赤练仙子[02]。她的掌上有毒。她从前给我梳过头。"},
      {"   你那天为什么要进来？门上写着不许进。你不认得那个字？"},
      {"   我们的功夫，都是照着山上道士的功夫造的。他出左手，我们便等在左边。",
       "   师祖造了一辈子，没有去打。我问师父为什么，师父说，造完就不气了。"},
  };
  for (const std::string& line : lore[random(1, int(std::size(lore))) - 1]) say(小龙女, line);
}

static void lessons() {
  const bool deep_enough = get_magicexp(art::掷针术) >= 352, fists = get_magicexp(art::美女拳法) >= 500;
  const std::string not_yet = "   你还不会前面那个。会了再问。";
  const Art learnt = teach(
      小龙女,
      {{art::捕雀功, get_magicexp(art::天罗地网掌) >= 352, "   麻雀飞得比你高。这是[03]捕雀功[02]，学了就一样高。",
        "   [03]天罗地网掌[02]还漏。昨天放进来九只，剩六只。"},
       {art::掷针术, get_magic_lv(art::捕雀功) >= 3, "   这是针。扔出去，它自己知道去哪里。你跟着它的尾巴看。",
        "   你落地有声音。[03]捕雀功[02]再往深里练，练到三层。"},
       {art::美女拳法, deep_enough, "   这套拳每一招是一个人。她们都不在了，拳还在。你先学梳头这一招。", not_yet},
       {art::玉女素心剑法, fists, "   这是剑。心里想着别的事，就会割到手。你现在想着什么？", not_yet}},
      "   我会的都在你那里了。师父还有一本书，我看不懂，等看懂了念给你听。");
  if (learnt == art::掷针术) give_if_none(item::玉蜂针, 500);
}

static void cultivate_calm() {
  end_talk();
  say(小龙女, "   坐在石头上，什么也不想。想吃的也不行。");
  const int choice =
      ask({"修炼【清心寡欲】五天 ", "修炼【清心寡欲】十天", "修炼【清心寡欲】十五天", "我现在还不想修炼"});
  if (choice < 4) contemplate(5 * choice, 小龙女);
}

SCENE("初入古墓-小龙女") {
  say_one_of(小龙女, {"   你来了。", "   外头天亮了么？", "   嗯？"});
  const int choice =
      ask({"找龙姑娘聊聊,", "请求传授武功", "向龙姑娘切磋武功", "修炼【寡欲】技能", "没什么事情，向姑娘请安"});
  if (choice == 1) chat();
  if (choice == 2) lessons();
  if (choice == 3)
    spar(小龙女,
         {.before = {"   好。打到你站不住为止。", "   你站那里。不是那里，那里是我睡的。",
                     "   等一等，我把灯挪开。只有两盏了。"},
          .won = {"   嗯。你赢了。你们外头，赢的人要说什么？", "   我倒了。地上比绳子软。", "   你今天快。是饿了么？"},
          .lost = {"   你看我的手了。要看脚。", "   这要是真的剑，你就死了。",
                   "   麻雀头一天也这样撞墙。第二天就不撞了。"},
          .quarters = 8,
          .ground = 19,
          .prize = [] { give_if_none(item::玉蜂浆); }});
  if (choice == 4) cultivate_calm();
}

// ---- The last days: her sister comes for the master's book

static void out_of_the_tomb() {
  constexpr int male = 1;
  scene("终南山下", 34, 53);
  say(小龙女, "   这是太阳？比灯热。");
  say(我, "   是太阳。咱们出来了。");
  if (hero[F::性别] == male) {
    say(小龙女, "   你去哪里，我去哪里。往后别叫我姑娘了，听着像在叫别人。");
    say(我, "   那……龙儿。前头有条下山的路，咱们走慢些。");
  } else {
    say(小龙女, "   你去哪里，我去哪里。外头的路我不认得。");
    say(我, "   我也认不全。咱们一道下山，走错了就当看风景。");
  }
  join(小龙女);
  for (const Person who : {杨过, 李莫愁, 神雕侠}) set_death(who);
  graduate();
}

static void leave_alone() {
  for (const Person who : {小龙女, 杨过, 李莫愁, 神雕侠}) set_death(who);
  end_talk();
  set_alltime(2, 1, 1, 4, 1);
  call("初入聚贤庄");
}

// The words in the coffin tell six turns of the way out. The last sign is covered, and nobody knows the seventh.
static std::string read_the_coffin() {
  static const std::vector<std::string> routes = {"西.西.东.南.西.东", "东.西.北.南.西.东", "北.南.北.南.西.东"};
  const std::string& route = routes[std::size_t(random(1, int(routes.size())) - 1)];
  scene("古墓棺室", 36, 10);
  say(李莫愁, "   这块石头……是你放下来的？师妹，姐姐不过来借本书，你何苦连自己也关在里头。");
  say(小龙女, "   师父说的。墓里的人，死在墓里。你也是墓里的人。");
  say(李莫愁, "   我还没看够今年的荷花呢。");
  end_talk();
  scene("古墓棺室", 38, 10);
  say(小龙女, "   棺材只有一口空的。你躺左边，别抢被子。你摸摸，盖子里头有字。");
  say(我, "   有字，是指甲划的：【" + route + "】。末了还有一个，叫血糊住了，看不清。");
  play_sound(sound::discovery);
  say(小龙女, "   还有一本书。这是师祖的字，她照着别人的书抄的。");
  give_if_none(item::九阴真经);
  say(我, "   这几个字像是走路用的。反正躺着也是躺着，姑娘，咱们照着走走看？");
  say(小龙女, "   好。我拿灯。");
  end_talk();
  return route;
}

static bool find_the_way(const std::string& route) {
  constexpr int steps = 7;
  static const std::vector<std::string> directions = {"东", "南", "西", "北"};
  const std::string right_way = route + "." + directions[std::size_t(random(1, 4) - 1)];
  std::string way;
  scene("古墓密道", 39, 10);
  for (int step = 1; step <= steps; ++step) {
    const std::string& turn = directions[std::size_t(ask({"向东走,", "向南走", "向西走", "向北走"}) - 1)];
    way += (step > 1 ? "." : "") + turn;
    say(小龙女, "   " + turn + "。");
    end_talk();
    scene("古墓密道", 39, 10);
  }
  return way == right_way;
}

SCENE("初入古墓-李莫愁来访") {
  end_talk();
  通用_存档(4);  // what follows can end the game
  dark();
  scene("古墓", 35, 10);
  say(李莫愁, "   师妹，一年不见，你这儿还是点两盏灯。师父那本[03]《玉女心经》[02]，借姐姐翻翻？");
  say(小龙女, "   师父说，墓里的人要死在墓里。你回来了就好。");
  say(李莫愁, "   哟，还收了人。名字怎么写？刻在石头上，错一笔就不好看了。");
  say(小龙女, "   不用告诉她。我们两个，留她一个。");
  fight({.enemies = {李莫愁},
         .allies = {小龙女},
         .difficulty = 50,
         .background = 19,
         .mode = Mode::with_those_chosen,
         .may_flee = true});
  scene("古墓棺室", 36, 10);
  say(小龙女, "   打不过她。她在找灯绳，还有半炷香才找到这里。");
  say(小龙女, "   你从水边出去。你走了，我就把封门的石头放下来。放下来，谁也抬不起了。");
  say(小龙女, "   师父的书给你。里头有一路剑，要两个人使。我一个人，练不成。");
  give_if_none(item::玉女心经);
  teach_once(art::玉女剑阵);
  const int choice = ask({"既然龙姑娘执意如此，我们只好永别了。,", "要死就死在一起，反正我不会出去。"},
                         {.line = "（我是否要离开这古墓呢？）", .place = 0, .list = 4});
  if (choice == 1) return leave_alone();
  say(小龙女, "   里头没有吃的了。……你想好了？那你帮我推这块石头。");
  end_talk();
  if (find_the_way(read_the_coffin())) return out_of_the_tomb();
  scene("古墓密道", 39, 10);
  say(我, "   没路了。姑娘，是我数错了。……灯还有多少油？");
  end_talk();
  gameover();
}
