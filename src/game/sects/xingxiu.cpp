// 星宿: whoever wants to learn has to praise; whoever wants to rise has to beat the one above.
#include "game/items/items.h"
#include "game/minigames/minigames.h"
#include "game/party/party.h"
#include "game/pools/pools.h"
#include "game/sects/year.h"
#include "game/shops/shops.h"
#include "names/fields.h"
#include "runtime/random.h"

constexpr Map throne = map::日月洞, home = map::星宿海;

// Ninth at first; the lower, the higher.
static int place() { return int(misc[F::星宿弟子].number_or(9)); }

// ---- The first day

SCENE("初入星宿") {
  back_to_map(throne);
  say(摘星子, "   师父万寿！弟子寻来一个[03]" + full_name() + "[02]，做梦都喊您老人家的名号。");
  say(丁春秋, "   哦？外头的人，如今怎么说老夫？照实说，不许漏。");
  const int chant = ask({"老仙咳嗽一声，三座山让路", "我娘说，看见老仙的画像，牙就不疼了", "老仙的胡子，比月亮还准"});
  add_love(丁春秋, chant == 2 ? 10 : 5);
  say(丁春秋, "   嗯……词是新词。摘星子，你这双眼睛，还有些用处。");
  say(摘星子, "   都是师父的光照的！——你，跪远些，挡着光了。");
  say(丁春秋, "   老夫忙着听人夸，功夫由摘星子教。去，把师兄师姐都认一认。");
  say(狮吼子, "   老二，狮吼子。说话！大声！");
  say(天狼子, "   老三。会夸人么？不会？来找我，五天就会。");
  say(出尘子, "   老八。你来了，总算有人垫底了。恭喜恭喜，恭喜我。");
  say(阿紫, "   我往后是要做大师姐的。你先叫一声听听？");
  say(摘星子, "   做梦。大师兄坐在这儿呢。");
  say(丁春秋, "   本门不论先后，只论输赢。赢了上头那个，他的位子就是你的。[03]三月、六月、九月[02]，当众比。");
  say(我, "   谢老仙。输了的坐哪儿？");
  say(丁春秋, "   坐下头。去罢，练一年。夸人的话，每日想三句新的。");
  misc.set(F::星宿弟子, 9);
  become({Sect::星宿, "星宿九弟子", "丁春秋"});
  back_to_map(home);
  say(摘星子, "   入门心法，一人一份。练岔了别声张，隔壁那个就是声张了才埋的。");
  teach_once(art::星宿心法);
  end_talk();
}

// ---- The brothers

static int ask_brother(const char* first) { return ask({first, "【切磋】武功", "没什么事情，顺路过来请安而已"}); }

SCENE("初入星宿-出尘子") {
  say_one_of(出尘子, {"   " + full_name() + "[师弟]，近来可有升官的意思？", "   蹲低些，虫子怕影子。", "   有货么？"});
  const int choice = ask({"请教抓毒之术", "【切磋】武功", "有点山货，看着给个价钱吧！", "没什么事情，顺路过来看看！"});
  if (choice == 1) {
    say(出尘子, "   林子里去。看见花花绿绿的，先下手。被咬了别找我，找块阴凉地方躺。");
    end_talk();
    hunting();
    say(出尘子, "   哟，这些都好！不好的我也说好，这是本门功夫。");
    end_talk();
    add_time(4);
    back_to_map();
  }
  if (choice == 2)
    spar(出尘子,
         {.won = {"   你可别去抢老七的位子，抢了他就来抢我的！", "   嘘，就说是我让的！传出去，谁都敢来踢我一脚。",
                  "   你赢你的，别踩着我那罐蜈蚣，能卖三钱银子呢！"},
          .lost = {"   好了好了，我还是老八。今晚睡得着了。", "   恭喜恭喜，恭喜我。你躺的那块石头底下有蝎子，挪一挪。",
                   "   原来赢是这个滋味！你再倒一回，我没看清。"}});
  if (choice != 3) return;
  constexpr int buying_list = 8;
  visit_shop(buying_list);
  if (hero[商店结算] != 1) return;
  if (getprice() > 0) sellresult();
  else say(出尘子, "   空着手来卖什么？卖笑脸？那个本门过剩。");
}

SCENE("初入星宿-摘星子") {
  say_one_of(摘星子, {"   大师兄也是你直着腰叫的？", "   说。说短些。", "   你来得正好，去把门槛擦了。"});
  const int choice = ask_brother("请师兄传授武功");
  if (choice == 1)
    teach(摘星子,
          {{art::三阴蜈蚣爪, get_magic_lv(art::星宿心法) == 5,
            "   [03]三阴蜈蚣爪[02]。指甲留长，夜里别挠自己。师父万寿！——我是说给墙听的。",
            "   [03]星宿心法[02]没练到头，爪子伸出来也是喂虫的。"}},
          "   没了。再教，你就该惦记我这把椅子了。");
  if (choice == 2)
    spar(摘星子, {.won = {"   此事不许传出去。[师弟]，坐，喝茶。茶是干净的。",
                          "   是师父教得好！——你，方才踢的我哪条腿？", "   椅子借你坐一坐。坐热了，起来。"},
                  .lost = {"   跪着。对，就这个高度，往后都这样同我说话。", "   师父神功！——你，爬出去，别蹭着门槛。",
                           "   哭大声些，叫底下那几个都听听。"}});
}

SCENE("初入星宿-狮吼子") {
  constexpr int third = 3;
  say_one_of(狮吼子, {"   大声！听不见！", "   来了！站稳！", "   是你！什么事！"});
  const int choice = ask_brother("学习轻功");
  if (choice == 1)
    teach(狮吼子,
          {{art::摘星功, place() <= third, "   跑！一边跑一边喊！喊得出来就是没跑快！这就是[03]摘星功[02]！",
            "   老九学什么跑！先当上[03]三弟子[02]！当不上，跑了白跑！"}},
          "   你跑得比我喊得还快！没得教了！");
  if (choice == 2)
    spar(狮吼子, {.won = {"   好！痛快！耳朵都震了！", "   赢了怎么不喊！不喊，谁晓得你赢了！",
                          "   你听！山那头都在给你叫好！哦，是我的回声！"},
                  .lost = {"   声音太小！声音小，力气就小！", "   这一声叫得好！挨打就该这么叫！",
                           "   起来喊！躺着喊，气不足！"}});
}

SCENE("初入星宿-天狼子") {
  say_one_of(天狼子, {"   [师弟]今日气色真好，像师父十八岁。", "   哎呀，一进门屋里就亮了。这句送你。",
                      "   坐，坐。坐得真端正。"});
  const int choice = ask_brother("学习【谄媚】");
  if (choice == 1) {
    say(天狼子, "   头一条：先信自己说的。第二条：别笑。打算练几天？");
    const int stay = ask({"打算学习【谄媚】【五天】", "弟子打算学习【谄媚】【十五天】", "没什么事情"});
    if (stay < 3) study(stay == 1 ? 5 : 15);
  }
  if (choice == 2)
    spar(天狼子, {.won = {"   打得好！打得妙！这一句是真心的，疼。", "   倒在[师弟]脚边，地都比别处软。",
                          "   这一掌好得很，好得千万别叫师父瞧见。"},
                  .lost = {"   [师弟]输得真漂亮。旁人输不出这个样子。", "   哪里是我赢了，是[师弟]赏我脸。",
                           "   [师弟]这一跤摔得齐整，袖子都没皱。"}});
}

// ---- 阿紫, who wants something every day

static std::string poison_wanted() {
  return std::to_string(int(misc.number(F::毒物数量))) + "只[03]" +
         Item{int(misc.number(F::毒物))}.record()[F::名称].text() + "[02]";
}

static void ask_for_poison() {
  constexpr Item poisons[] = {item::蝮蛇, item::蝎子, item::蜈蚣, item::蜘蛛, item::蟾蜍};
  if (count_day() == hero.number(每日标记)) return say(阿紫, "   今天玩够了，别烦我。明天来，明天我更坏。");
  misc.set(F::毒物, poisons[random(1, 5) - 1].code);
  misc.set(F::毒物数量, 5 + 通用_取随机() / 20);
  say(阿紫, "   给我捉" + poison_wanted() + "来。要活的，会咬人的。死的我塞你被窝里。");
}

static void hand_it_over() {
  const Item poison{int(misc.number(F::毒物))};
  const int count = int(misc.number(F::毒物数量));
  if (get_item(poison) < count) return say(阿紫, "   我要的是" + poison_wanted() + "。你数不清，还是怕咬？");
  add_item(poison, -count);
  say(阿紫, "   " + poison.record()[F::名称].text() + "！真丑，我喜欢。你手上怎么没有牙印？");
  misc.set(F::毒物, 0);
  set_point(每日标记, count_day());
  add_love(阿紫, 1);
  say(阿紫, "   教你怎么喂毒。先喂自己一点点……骗你的。你信了？");
  add_point(施毒, 1);
  if (get_love(阿紫) >= 80 && get_magic(art::碧磷针) == 0) {
    say(阿紫, "   这个夜里会发绿光，扎人可好看了。别拿来扎我。");
    learnmagic(art::碧磷针);
  } else if (get_love(阿紫) >= 90 && get_item(item::神木王鼎) == 0) {
    say(阿紫, "   这只小鼎是我偷师父的。放你那儿，他要骂就骂你。");
    add_item(item::神木王鼎, 1);
  }
}

SCENE("初入星宿-阿紫") {
  say_one_of(
      阿紫, {"   " + full_name() + "！别动，你肩上有只蜘蛛。……没有啦。", "   你怎么才来？", "   嘘，我在看蚂蚁打架。"});
  if (ask({"师姐这里有没有什么事情[师弟]可以帮忙的？", "没什么事情，顺路向师姐请安而已"}) == 2) return;
  if (misc[F::毒物].number_or(0) == 0) ask_for_poison();
  else hand_it_over();
}

// ---- The master

SCENE("初入星宿-丁春秋") {
  say_one_of(丁春秋, {"   扇子摇慢了。你说，凉不凉快？", "   先夸，再说事。", "   老夫方才好像听见有人叹气。是你？"});
  const int choice = ask({"请师父传授武功", "【闭关】10天", "没什么事情，顺路向师父请安而已"});
  const auto worthy = [](double favour, int rank, int skill) {
    return get_love(丁春秋) >= favour && place() <= rank && hero.number(门派武功) >= skill;
  };
  const std::string displeased = "   夸得不诚，排得不前，也敢张口？下去，想三句没人说过的。";
  if (choice == 1)
    teach(丁春秋,
          {{art::化功大法, worthy(70, 3, 6), "   别人练一辈子，老夫一摸就没了。这门功夫，你说妙不妙？说大声些。",
            displeased},
           {art::抽髓掌, worthy(80, 2, 9), "   掌到处，骨头自己会软。你看，你现在就站不直了罢？", displeased}},
          "   没有了。剩下的老夫要留着，防你。");
  if (choice == 2) retreat(丁春秋, "   门关上，虫子放进去，人也放进去。十日后出来的那个，老夫都喜欢。");
}

// ---- The contests: one takes the place of whom one beats

struct Rank {
  int place;
  const char* title;
  Person holder;
};
constexpr Rank ranks[] = {{3, "星宿三弟子", 天狼子}, {2, "星宿二弟子", 狮吼子}, {1, "星宿大弟子", 摘星子}};

static void contest(const char* month, int highest) {
  const Rank& next = ranks[std::min(place() > 3 ? 0 : 4 - place(), highest)];
  back_to_map(home);
  say(丁春秋, "   入门" + std::string(month) + "了。" + full_name() + "，对手是[03]" + name_of(next.holder) +
                  "[02]。赢了，他的位子归你；输了，把方才夸老夫的话再夸一遍。");
  rest();
  if (fight({.enemies = {next.holder}, .may_flee = true})) {
    say(丁春秋, "   好！从今日起，你便是[03]" + std::string(next.title) + "[02]。下去那个，笑着下去。");
    misc.set(F::星宿弟子, next.place);
    hero.set(位阶, next.title);
    if (next.place == 1) {
      set_CH("星宿大师兄");
      set_note("获得称号【星宿大师兄】！");
    }
  } else {
    say(丁春秋, "   老夫眼睛疼。抬下去，别从我面前抬。");
  }
  end_talk();
  add_time(4);
  back_to_map();
}

SCENE("初入星宿-三月大比较") { contest("三个月", 0); }
SCENE("初入星宿-六月大比较") { contest("六个月", 1); }
SCENE("初入星宿-九月大比较") { contest("九个月", 2); }

SCENE("初入星宿-出师") {
  back_to_map(throne);
  say(丁春秋, "   一年了。下山去，叫外头的人也会夸。夸不会的，你教；教不会的，你埋。");
  say(我, "   弟子领命。今日那三句，弟子到山下再喊，传得远些。");
  if (get_love(阿紫) >= 90) {
    say(阿紫, "   等等我！这儿的人都不敢生我的气，没劲。你敢，我跟你走。");
    join(阿紫);
  }
  graduate();
}
