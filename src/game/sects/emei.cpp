// 峨嵋: a strict master, three sisters, and something on the back hill that nobody should have seen.
#include "game/party/party.h"
#include "game/sects/year.h"
#include "names/flags.h"

constexpr Map gate = map::峨嵋山门, hall = map::华藏庵, home = map::峨嵋禅院;

// ---- The first day

SCENE("初入峨嵋") {
  back_to_map(gate);
  say(周芷若, "   师父，弟子把" + full_name() + "带回来了。路上没喊累……喊了两回。");
  say(灭绝师太, "   抬头。俗家弟子，留一年。芷若，你教。功夫学歪了，两个人一起跪。");
  say(灭绝师太, "   晓芙，敏君，你们是师姐。看见了，也要管。");
  say(纪晓芙, "   山里夜凉，我屋里多一床被子，晚些拿去。");
  say(丁敏君, "   不是我多嘴，进门先迈的是左脚罢？师父瞧见了。");
  say(我, "   多谢师父，多谢三位师姐。我往后先迈右脚。");
  become({Sect::峨嵋, "峨嵋见习弟子", "灭绝师太"});
  back_to_map(home);
  say(周芷若, "   这是[03]峨嵋剑法[02]，人人都从它练起。想学得深，先去听师父讲[03]慈航[02]。");
  teach_once(art::峨嵋剑法);
  say(周芷若, "   这柄[03]青钢剑[02]，师父许你用。记得佩上，空着手使剑法，只是比划。");
  give_if_none(item::青钢剑);
  say(周芷若, "   三月、六月、九月，[03]月半[02]，三场大比。师父没说输了怎么办。也没说……别问了。");
  say(我, "   记下了，月半。师姐也要上场么？");
  set_note("拜入峨嵋门下，一年之后再重出江湖");
  end_talk();
}

// ---- Something on the back hill, in March and in June

static bool first_meeting_due() { return get_month() == 3 && get_story(flag::峨嵋春夜) == 0; }
static bool second_meeting_due() { return get_month() == 6 && get_story(flag::峨嵋夏夜) == 0; }
static bool somebody_is_there() { return first_meeting_due() || second_meeting_due(); }

// ---- 周芷若, who teaches

SCENE("初入峨嵋派-周芷若") {
  if (somebody_is_there()) {
    say(周芷若, "   大师姐裙角又沾着[03]后山[02]的松针。师父没问，我便没说。");
  } else {
    say_one_of(周芷若, {"   " + given_name() + "，来了。门槛刚擦过。", "   轻声些，师父在抄经。",
                        "   我记得，你昨日练到第三式。"});
  }
  const int choice = ask({"请师姐传授功夫", "与师姐切磋武功", "没什么事情，向师姐请安"});
  const std::string listen_first = "   师父说过，心没静，手便不能快。你先去听她讲几日[03]慈航[02]。";
  if (choice == 1)
    teach(
        周芷若,
        {{art::峨嵋心法, hero.number(门派武功) >= 2,
          "   这篇心法是轻身用的。拿修为养着，平日便运在身上。师父只许我讲一遍。", listen_first},
         {art::峨嵋身法, get_magic_lv(art::峨嵋心法) >= 5, "   金顶那条窄石梁，我带你走，你别看底下。",
          "   [03]峨嵋心法[02]还没养到头。石梁很窄的，我不放心。"},
         {art::回风拂柳剑, hero.number(门派武功) >= 5, "   柳枝弯，不是怕风。师父教我时，折断了三根。", listen_first}},
        "   我能教的，都教了。大师姐和二师姐那里还有……入了[03]九月[02]，你自己去问。");
  if (choice == 2)
    spar(周芷若, {.before = {"   同门切磋只许三十招。我数着。", "   不许占人便宜的。今日有风，你先选边。",
                             "   我昨夜想了一招，想问师父……先问你罢。"},
                  .won = {"   第二十九招。……你赢了，我没有让。", "   这一剑师父使过。你是几时偷看的？",
                          "   师父若问起……我便说是你赢的。"},
                  .lost = {"   你又想着赢了。我方才也是。", "   师父说，倒了要自己起来。她没说不许人扶。",
                           "   那一招我不该用的……别告诉师父。"},
                  .difficulty = 50});
}

// ---- The two elder sisters, who teach from September on

static void ask_for(Person sister, Art art, const char* teaches, const char* busy, const char* let_down,
                    const char* no_more) {
  constexpr int autumn = 9, fond = 70;
  if (get_magic(art) > 0) return say(sister, no_more);
  if (get_month() < autumn) return say(sister, busy);
  if (get_love(sister) < fond) return say(sister, let_down);
  say(sister, teaches);
  learnmagic(art);
}

SCENE("初入峨嵋派-纪晓芙") {
  say_one_of(纪晓芙,
             {"   是" + given_name() + "。门没闩，进来坐。", "   被子够暖么？", "   方才外头……是你的脚步？那就好。"});
  if (ask({"请师姐传授功夫", "没什么事情，向师姐请安"}) == 2) return;
  const bool told_on_her = get_story(flag::峨嵋春夜) == 2 || get_story(flag::峨嵋夏夜) == 2;
  ask_for(纪晓芙, art::绝剑, "   这一路叫[03]绝剑[02]。师父说，使它的人心里不能有牵挂。我……我只能教你招式。",
          "   大比一场接一场，我走不开的。入了[03]九月[02]再来，好么？",
          told_on_her ? "   那天的事，你我心里都有数。我没有什么能教你的了。"
                      : "   我原以为，你会多来坐坐的。……我没有什么能教你。",
          "   剩下的要你自己去找了。找着了，替我也……没什么。");
}

SCENE("初入峨嵋派-丁敏君") {
  if (somebody_is_there()) {
    say(丁敏君, "   大师姐又上[03]后山[02]捡松果去了。你说，哪来那么多松果？");
  } else {
    say_one_of(丁敏君,
               {"   " + given_name() + "？又来打听谁？", "   关门。这院子里耳朵多。", "   我正要找你，你倒自己来了。"});
  }
  if (ask({"请师姐传授功夫", "没什么事情，向师姐请安"}) == 2) return;
  ask_for(丁敏君, art::灭剑, "   [03]灭剑[02]，我只教自己人。你是自己人罢？那日在后山，你做得对。",
          "   大比还没比完，教了你，好叫你来赢我？入了[03]九月[02]再说。", "   不是我小气。你同谁亲近，大家都看得见。",
          "   都教完了。往后你若听见什么，也该先告诉我一声。");
}

SCENE("初入峨嵋派-灭绝师太") {
  say_one_of(灭绝师太, {"   跪坐。", "   今日练了几遍？说实数。", "   手伸出来。茧子太薄。"});
  const int choice =
      ask({"弟子打算学习【慈航】【五天】", "弟子打算学习【慈航】【十五天】", "弟子是专程来给师父请安的"});
  if (choice < 3) study(choice == 1 ? 5 : 15, 灭绝师太);
}

// ---- The back hill

constexpr Manner stranger{.as = "？？？？"};

static void overhear_them() {
  say(杨逍, "   你瘦了。这身衣裳，不是你的颜色。", stranger);
  say(纪晓芙, "   你不该来。师父的剑，这几日磨了两回。");
  say(杨逍, "   那便不说话，站一会儿。……好，我走。下回月圆。", stranger);
  say(我, "   是大师姐。那男人是谁？这事该问谁，该同谁说？");
  const int choice = ask({"一会去向大师姐问清楚", "一会去告诉二师姐", "与我何干"});
  set_story(flag::峨嵋春夜, choice);
  if (choice == 1) {
    back_to_map(map::晓芙禅房);
    say(我, "   大师姐，昨夜后山冷不冷？");
    say(纪晓芙, "   ……你看见了。求你，别说。你肯先来问我，是个好孩子。");
    add_love(纪晓芙, 10);
  } else if (choice == 2) {
    back_to_map(map::敏君禅房);
    say(我, "   二师姐，大师姐在后山，同一个男人说话。");
    say(丁敏君, "   男人？什么样的？穿白的穿灰的？你慢慢说，我记性好。");
    add_love(丁敏君, 10);
  } else {
    say(我, "   我什么也没看见。我是来捡松果的。");
    dark();
  }
}

static void bear_witness() {
  say(丁敏君, "   大师姐，月圆了，又来捡松果？要不要我去请师父一道捡？");
  say(纪晓芙, "   师妹，我只是出来走走。这里没有旁人。");
  dark();
  say(丁敏君, "   没有旁人？那边不是站着一个？过来，你说，上回你看见了没有！");
  const int choice = ask({"我没看到", "我确实也看到了"});
  set_story(flag::峨嵋夏夜, choice);
  say(纪晓芙, choice == 1 ? "   ……多谢。露水重，都回去罢。" : "   你说了实话，我不怪你。我只是……冷。");
  say(丁敏君, choice == 1 ? "   好，好，你们一个鼻孔出气！我记着！" : "   听见没有！这可不是我多嘴，是两个人都瞧见了。");
  add_love(choice == 1 ? 纪晓芙 : 丁敏君, 10);
}

SCENE("初入峨嵋派-后山") {
  scene("峨嵋后山", 22, 70);
  if (first_meeting_due()) {
    overhear_them();
  } else if (second_meeting_due()) {
    bear_witness();
  } else {
    say(我, "   只有松涛。今日后山没有旁人。");
  }
  back_to_map(home);
}

// ---- The contests: each sister in turn, five, seven and ten tenths of their strength

struct Turn {
  Person who;
  const char *called, *invites, *thanks;
};
constexpr Turn spring[] = {
    {周芷若, "   芷若，你先。", "   请。我会用师父许的力气。", "   多谢师姐指点，承让。"},
    {丁敏君, "   敏君。", "   我可不像三师妹那样心软。", "   二师姐的剑快，我是躲出来的。"},
    {纪晓芙, "   晓芙，上来。你近来睡得不好？", "   来罢。别看我的脸，看剑。", "   大师姐，您方才慢了半步。"}};
constexpr Turn summer[] = {
    {周芷若, "   芷若。别数招，看剑。", "   ……我没有数。请。", "   师姐方才嘴在动，数到二十六了。"},
    {丁敏君, "   敏君。", "   站近些，我要大家看清楚是谁赢的。", "   多谢二师姐。大家都看清楚了。"},
    {纪晓芙, "   晓芙。眼睛抬起来。", "   你先出剑。……我没有在听什么。", "   大师姐，是蝉。没有旁人。"}};
constexpr Turn autumn[] = {
    {周芷若, "   芷若。留一分力，便跪一夜。", "   师父的话，你也听见了。对不住。", "   师姐没有留力。今晚不用跪了。"},
    {丁敏君, "   敏君。", "   我等了半年。今日没有人替你说话。", "   没有人说话，我才听得见剑。"},
    {纪晓芙, "   晓芙，你最后一个。剑别抖。", "   不抖。我想好好打完这一场。", "   多谢大师姐。被子一直很暖。"}};

static bool beat_the_sisters(const char* opening, const Turn (&turns)[3], double difficulty) {
  back_to_map(home);
  say(灭绝师太, opening);
  rest();
  for (const auto& [who, called, invites, thanks] : turns) {
    say(灭绝师太, called);
    say(who, invites);
    if (!fight({.enemies = {who}, .difficulty = difficulty, .may_flee = true})) {
      say_one_of(灭绝师太, {"   下去。今晚把门规抄一遍，抄到手不抖。", "   下去。输在哪一剑，明早背给我听。"});
      return false;
    }
    say(我, thanks);
  }
  return true;
}

static void rise(const char* rank, Art art) {
  say(灭绝师太, "   三场都过了。把这个学去，别站着笑。");
  say(我, "   多谢师父。弟子没有笑……弟子不笑了。");
  teach_once(art);
  hero.set(位阶, rank);
}

SCENE("初入峨嵋派-三月大比较") {
  if (beat_the_sisters("   三月大比。你们三个，各出五成力。", spring, 50)) rise("峨嵋入门弟子", art::四象步法);
}
SCENE("初入峨嵋派-六月大比较") {
  if (beat_the_sisters("   六月大比。七成力。伤了，自己去上药。", summer, 75)) rise("峨嵋入室弟子", art::九阳功);
}
SCENE("初入峨嵋派-九月大比较") {
  if (!beat_the_sisters("   九月大比。十成力。谁手软，谁去面壁。", autumn, 100)) return;
  say(灭绝师太, "   够了。绝剑、灭剑，去向你两位师姐学。教不教，看你平日怎样做人。");
  say(我, "   谢师父。我这就去……先去敲门。");
  for (const Person sister : {丁敏君, 纪晓芙}) add_love(sister, 10);
  hero.set(位阶, "峨嵋首席弟子");
}

// ---- The farewell

static void the_master_steps_in() {
  dark();
  say(灭绝师太, "   退下。杨逍，你踩了我的台阶。");
  fight({.enemies = {杨逍}, .allies = {灭绝师太}, .difficulty = 150, .mode = Mode::others_fight, .decisive = 6});
  say(杨逍, "   师太的剑，还是不讲道理。人我今日带不走，话留下：她没有错。");
}

SCENE("初入峨嵋派-出师") {
  back_to_map(hall);
  say(灭绝师太, "   晓芙，后山那人是谁？");
  say(纪晓芙, "   弟子……不能说。");
  say(灭绝师太, "   敏君，看住她。窗子也关上。");
  dark();
  narrate("数日后......");
  rest();
  say(丁敏君, "   师父，有人打上山来了，守山门的倒了一地！", {.as = "门派弟子"});
  say(灭绝师太, "   " + full_name() + "，你去。");
  say(我, "   是。弟子先迈右脚。");
  back_to_map(gate);
  say(我, "   后山那位前辈，这回走的是正门。");
  say(杨逍, "   在下杨逍。请转告晓芙，月圆了。你若不便转告，让我自己去说。");
  if (fight({.enemies = {杨逍}, .may_flee = true})) {
    say(杨逍, "   峨嵋山上，总算有个人肯听完再动手。");
    back_to_map(hall);
    say(我, "   师父，他走了。守山门的师姐们，都还有气。");
    say(灭绝师太, "   起来。从今日起，你是峨嵋的[03]亲传弟子[02]。");
    hero.set(位阶, "峨嵋亲传弟子");
  } else {
    the_master_steps_in();
  }
  dark();
  if (get_magic(art::灭剑) > 0 && get_magic(art::绝剑) > 0) {
    say(灭绝师太, "   两路剑你都学了？合起来，才是[03]灭绝剑法[02]。看着。只这一遍。");
    teach_once(art::灭绝剑法);
  }
  say(灭绝师太, "   一年满了。下山去罢。剑鞘里头，记得擦。");
  if (hero[位阶] == "峨嵋亲传弟子") {
    say(灭绝师太, "   芷若，你跟去。看着这一个，别叫人带坏了。");
    say(周芷若, "   是，师父。……包袱我昨夜就收拾好了。");
    join(周芷若);
  }
  graduate();
}
