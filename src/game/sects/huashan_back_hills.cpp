// Behind 华山: an old man who wants one more pupil, a cliff where the eldest brother does penance, and what lies in it.
#include "game/sects/year.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/program.h"

// Plays what lies behind 华山: the cabin of 穆人清, the caves, and the cliff where 令狐冲 sits in months
// 3, 6 and 9. The cabin follows the flag 后山木屋 from never_met through his_pupil and his_elder_waits
// to over; a refusal goes straight to over. The caves follow 后山山洞, which keeps the branch taken
// and so admits the hero once. What the hero does not take makes 令狐冲 or 袁承志 stronger. For that,
// strengthen adds one amount to both maxima and another to 拆招 and 攻击, and calls restore last,
// after the maxima have changed.
static void strengthen(Person who, double vigour, double skill) {
  for (const int most : {person::生命上限, person::内力上限}) add_role(who, most, vigour);
  for (const int field : {person::拆招, person::攻击}) add_role(who, field, skill);
  restore(who);
}

// ---- The cabin

// The cabin in the hills.
constexpr int never_met = 0, his_pupil = 1, over = 2, his_elder_waits = 3;

static void first_meeting() {
  // He speaks under this label until he gives his name; the lines from then on drop it.
  constexpr Manner stranger{.as = "老人"};
  say(穆人清, "   门没闩，推重了要倒。岳不群的徒弟？不像。他的徒弟进门先敲三下。", stranger);
  say(我, "   师父说后山有剑宗的人，叫我们绕着走。");
  say(穆人清, "   他也算掌门！那把椅子有条腿是我垫的。我垫的时候，他还爬不上去。", stranger);
  say(我, "   那剑宗的人，当年是怎么走的？");
  say(穆人清, "   骗走的。说好比剑定掌门，头天夜里，气宗递来一封假信，把剑宗最会使剑的骗下了山。", stranger);
  say(穆人清, "   他跑死一匹马赶回来，山上连匾都换好了。", stranger);
  say(我, "   师父没讲过这一段。……老人家怎么称呼？");
  say(穆人清, "   [03]穆人清[02]。照辈分，我是你师叔祖。叫不叫随你，别叫太响。");
  say(穆人清, "   我收过三个徒弟。大的管账，二的怕老婆，老三[03]袁承志[02]最好，好得三年没空回来吃饭。");
  say(穆人清, "   再收一个，就关门。你照旧是华山的人，只换个师父。面在桌上，想好了再吃。");
  // Anything but the first answer closes the cabin for good, because no path leads back from over.
  if (ask({"我愿意拜前辈为师", "我不会改投师门的"}) == 1) {
    // Only the master changes, not the sect. 岳不群 reads this field before he parts with 紫霞秘籍.
    hero.set(师承, "穆人清");
    say(穆人清, "   好，第四个。这路[03]狂风快剑[02]有一百零八剑。先学三十剑，够你把灯扇灭。");
    say(穆人清, "   一天只许来[03]一回[02]。来勤了，身上有葱油味，你师父鼻子灵。");
    teach_once(art::狂风快剑);
    set_story(flag::后山木屋, his_pupil);
  } else {
    say(穆人清, "   也好，省一双筷子。往后不必来，我搬得快。");
    set_story(flag::后山木屋, over);
  }
}

static void next_lesson() {
  // Each visit looks for the first thing still missing and deals with that alone. A hero who
  // already learnt 连环三仙剑 from the carvings in the cave skips this step.
  if (get_magic(art::连环三仙剑) == 0) {
    if (get_magicexp(art::狂风快剑) < 352) return say(穆人清, "   [03]狂风快剑[02]还差着。你站那儿使一遍，灯都没晃。");
    say(穆人清, "   灯灭了，好。下头是[03]连环三仙剑[02]。人家躲头两剑的时候，你想第三剑。");
    learnmagic(art::连环三仙剑);
  } else if (get_magic(art::漫天花雨) == 0 && get_item(item::漫天花雨手册) == 0) {
    // This step gives a manual, not the art. Holding the manual is enough to move on, so the darts
    // come once, and the next step then waits for 416 practice in 漫天花雨.
    if (get_magicexp(art::连环三仙剑) < 504)
      return say(穆人清, "   [03]连环三仙剑[02]，你使出来是三剑。几时连成一剑，我几时开柜子。");
    say(穆人清, "   二徒弟搬家落下的，一本[03]漫天花雨[02]，一筐镖。五百枚，我数过三遍，闲的。");
    add_item(item::漫天花雨手册, 1);
    add_item(item::飞镖, 500);
  } else if (get_magic(art::神行百变) == 0) {
    if (get_magicexp(art::漫天花雨) < 416)
      return say(穆人清, "   书读了没有？[03]漫天花雨[02]撒出去要落在人身上。我这院里，鸡都没惊着一只。");
    say(穆人清, "   末一样，[03]神行百变[02]，专管逃命。三个徒弟都学了，所以三个都还在。");
    learnmagic(art::神行百变);
  } else {
    // Reached only when all the arts are known. The flag changes now, but 风清扬 appears on the next
    // visit, another day.
    say(穆人清, "   四个，齐了。我下山去看老三。[03]师兄[02]要来住几天，他不爱说话，你明日替他添把柴。");
    set_story(flag::后山木屋, his_elder_waits);
  }
}

static void an_heir_for_the_nine_swords() {
  say(风清扬, "   师弟的小徒弟？柴，放下。");
  // Set before any of the returns below, so this meeting comes once, however it ends.
  set_story(flag::后山木屋, over);
  // The book in the bag counts as much as the art learnt, and it rules out 令狐冲 as well: nobody
  // receives the nine swords.
  if (get_item(item::紫霞秘籍) > 0 || get_magic(art::紫霞神功) > 0)
    return say(风清扬, "   [03]紫霞秘籍[02]。岳不群早了一步。剑宗同你，到此为止。");
  say(风清扬, "   我有一路剑，发过誓，只传一个人。你，还有崖上喝酒的那个，都好。你说，给谁？");
  const bool for_himself = ask({"传给大师兄令狐冲", "当然是传给我了"}) == 2;
  // Wanting the art is not enough. With 悟性 at 89 the hero falls through to the lines below and 令狐冲
  // becomes the heir, just as if the hero had given way.
  if (for_himself && get_point(悟性).number() >= 90) {
    say(风清扬, "   自己要，不推。……好。[03]独孤九剑[02]，从今夜起，归你。");
    teach_once(art::独孤九剑);
    return;
  }
  say(风清扬, for_himself ? "   我方才使了一剑。你看见的是袖子。悟性差着些，我找令狐冲去。"
                          : "   肯让。少见。你睡罢，我今晚上崖。");
  strengthen(令狐冲, 2500, 50);
  master(令狐冲, 2, art::独孤九剑, 396);
}

SCENE("初入华山-穆人清") {
  // A flag that was never written reads as 0, which is never_met.
  const int state = int(get_story(flag::后山木屋).number_or(0));
  // Taken before the visit, since the last line of the scene writes today's mark and would make
  // this true.
  const bool came_today = hero[每日标记] == count_day();
  if (state == over || came_today) {
    narrate(state == over ? "桌上落了一层灰，窗台的葱枯了。那位老人，怕是再也见不着了。"
                          : "汤还热着，屋里没有人。他说一天只见一回，便只见一回。");
  } else if (state == never_met) {
    first_meeting();
  } else if (state == his_pupil) {
    next_lesson();
  } else {
    an_heir_for_the_nine_swords();
  }
  end_talk();
  // Uses the state from before the visit. A hero who has just refused, or just finished the
  // lessons, is still put down at the cabin; from the next visit on it is 华山后山.
  const bool somebody_lives_here = !came_today && (state == never_met || state == his_pupil);
  goto_map(somebody_lives_here ? map::后山木屋 : map::华山后山);
  hero.set(每日标记, count_day());
}

// ---- The caves behind the cliff: one branch, once

// One looks around before a page covers the place.
static void step_into(const std::string& cave, int background, int music) {
  scene(cave, background, music);
  wait_time(1200);
}

static void cave_of_weapons() {
  step_into("华山密洞一", 30, 10);
  narrate(
      "几副枯骨靠着墙坐。石壁上刻着字，越往后刻得越浅：请我们来的是五岳剑派，封洞口的也是。愿你们五家的剑，先断在自己人手里。");
  narrate("兵刃散了一地，没有主人了。认得出的有白龙剑、穿云刀、黄金杵，还有一囊黑血神针。");
  for (const Item weapon : {item::白龙剑, item::穿云刀, item::黄金杵}) give_if_none(weapon);
  give_if_none(item::黑血神针, 50);
}

static void cave_of_carvings() {
  step_into("华山密洞二", 31, 54);
  narrate("满墙刻着使剑的小人，五岳剑派的招式全在这里。有好些，怕是师父都没见过。");
  narrate("火把只够烧半个时辰。从左记到右：云雾十三剑、连环三仙剑、快慢十七路、万花剑法、五大夫剑。");
  for (const Art art : {art::云雾十三剑, art::连环三仙剑, art::快慢十七路, art::万花剑法, art::五大夫剑})
    teach_once(art);
}

static void cave_of_the_snake() {
  step_into("华山密洞三", 32, 10);
  narrate("一副枯骨，身边的石头上有字：此处太硬，睡不安稳。来人若肯替我挖个坑，我的东西归你。");
  narrate("坑挖好了，人也埋了。石缝里插着一柄弯弯曲曲的金蛇剑，旁边是一把蛇形的锥子，一本金蛇秘籍。");
  for (const Item relic : {item::金蛇剑, item::金蛇秘籍}) give_if_none(relic);
  give_if_none(item::金蛇锥, 50);
}

// What the hero leaves lying finds its heir.
static void the_snakes_heir() {
  // The skill passed to strengthen is 0 because 拆招 and 攻击 get fixed values right below, whatever
  // they were before.
  strengthen(袁承志, 3500, 0);
  set_role(袁承志, person::拆招, 45);
  set_role(袁承志, person::闪躲, 35);
  set_role(袁承志, person::攻击, 50);
  set_role(袁承志, person::速度, 30);
  master(袁承志, 2, art::金蛇剑法, 973);
  master(袁承志, 3, art::漫天花雨, 750);
  for (const Field has : {F::拥有1, F::拥有2}) 袁承志.record().set(has, 1);
}

static void what_it_was(int branch) {
  say(令狐冲, "   你后脚跟刚出来，里头就塌了！你没回头捡什么罢？");
  if (branch == 1) {
    say(令狐冲, "   这些家伙，是[03]日月神教[02]几位长老的。当年打上华山，上了这崖，就再没人见过。");
    say(令狐冲, "   师父每回讲到他们上崖，就说天晚了，散了罢。");
  } else if (branch == 2) {
    say(令狐冲, "   墙上那些小人，我也瞧过几眼。五家的剑练熟了，再来同我打一场，我疑心它们并得到一处。");
  } else {
    say(令狐冲, "   弯剑，蛇锥……这是二十年前的[03]金蛇郎君[02]。那时候小孩夜里哭，没人敢拿他吓唬。");
    say(令狐冲, "   二十年，偏等来一个肯挖坑的。手上起泡了罢？先替他喝一口，再挑破。");
  }
  say(令狐冲, "   快回去，师父天一黑就点人数。土拍干净，问起来就说是摔的。");
}

static void explore_the_caves() {
  say(令狐冲, "   有一夜我踢石头出气，脚肿了三天，墙踢穿了。里头有路，还分岔。");
  say(令狐冲, "   窄得只能侧着走，头顶还掉土。我劝你别去。我这人难得劝人。");
  say(我, "   我侧着走，比正着走快。");
  say(令狐冲, "   唉，这话我也常说。火把拿着。听见土响就跑，什么都别捡。");
  end_talk();
  scene("华山密道", 29, 10);
  const int branch = ask({"走左上方岔路", "走右上方岔路", "走右下方岔路"},
                         {.line = "原来这里这么多岔路。我得谨慎选择，莫要在里面迷失了方向。"});
  // Branches count from 1, so any of them makes the flag differ from 0, the value show_me_around
  // needs to let the hero in.
  set_story(flag::后山山洞, branch);
  if (branch == 1) cave_of_weapons();
  if (branch == 2) cave_of_carvings();
  // The else belongs to this test alone. After branch 1 or 2 the relics stay behind and 袁承志
  // becomes their heir; only branch 3 prevents that.
  if (branch == 3) cave_of_the_snake();
  else the_snakes_heir();
  narrate("头顶响了一声。一撮土落下来，火把矮了半截。");
  scene("思过崖", 27, 1);
  add_hour(6);
  what_it_was(branch);
}

// ---- The cliff

// Five schools' swords in one pair of hands: he sees what they have in common, also while he is beaten.
static void one_spring_of_five_streams() {
  // Four of these arts are carved in the second cave; 华山剑法 comes from the lessons of 令狐冲. The
  // cave's 连环三仙剑 is not asked for.
  constexpr struct {
    Art art;
    double practice;
  } asked[] = {
      {art::云雾十三剑, 504}, {art::华山剑法, 280}, {art::快慢十七路, 440}, {art::五大夫剑, 504}, {art::万花剑法, 504}};
  for (const auto& [art, practice] : asked)
    if (get_magicexp(art) < practice) return;
  // Besides keeping the hero from learning it twice, this stops 令狐冲 from growing by 500 and 10
  // again after every bout.
  if (get_magic(art::五岳剑法) > 0) return;
  say(令狐冲, "   慢着！你方才换了五家的剑，脚底下却没换过。五家的步子，原来是一家的。");
  say(令狐冲, "   五条水，一个泉眼。吵了这些年，都没往上游走两步。来，趁我还没忘，咱们把它合起来！");
  strengthen(令狐冲, 500, 10);
  master(令狐冲, 1, art::五岳剑法, 600);
  learnmagic(art::五岳剑法);
}

static void bout_on_the_cliff() {
  // His strength in the bout grows with his affection: 80 gives a difficulty of 16.
  const bool won = fight({.enemies = {令狐冲}, .difficulty = get_love(令狐冲) * 0.2, .may_flee = true});
  add_love(令狐冲, won ? 2 : -2);
  say(令狐冲, "   痛快！面壁面了这些天，墙从来不还手。");
  one_spring_of_five_streams();
  add_time(4);
  end_talk();
  back_to_map();
}

static void bring_wine() {
  // Every bottle goes at once for the same 5 affection, so one brings as much as ten.
  if (const int bottles = get_item(item::烧刀子); bottles > 0) {
    add_item(item::烧刀子, -bottles);
    say(令狐冲, "   [03]烧刀子[02]！你站远些，别让我当着人哭。……好了，哭完了，开。");
    add_love(令狐冲, 5);
  } else {
    say(令狐冲, "   拿来。没有？那你说它做什么。下回带[03]烧刀子[02]，别的我也喝，可我会想它。");
  }
  end_talk();
  back_to_map();
}

static void show_me_around() {
  // Exactly 80 is still refused.
  if (get_love(令狐冲) <= 80)
    say(令狐冲, "   好玩的？这是石头，这是风，这是我。等咱们交情再深些，兴许我还想得起别的。");
  else if (get_story(flag::后山山洞) == 0) explore_the_caves();
  else say(令狐冲, "   全塌了，路堵得死死的。我拿肩膀试过，石头没事。");
  end_talk();
  goto_map(map::玉女峰);
}

SCENE("初入华山-令狐冲2") {
  const int month = get_month();
  if (month != 3 && month != 6 && month != 9) {
    narrate("崖上没有人。洞口的石头坐得光溜溜的，今日是凉的。");
    end_talk();
    return goto_map(map::玉女峰);
  }
  say_one_of(令狐冲, {"   " + hero[姓].text() + "[师弟]！往里站，那块石头会晃。",
                      "   " + hero[姓].text() + "[师弟]，坐里头来，外头滑。"});
  const int choice = ask({"与大师兄切磋武功", "我给你带了几瓶酒供你畅饮", "带我去看看这里好玩的地方",
                          "我是顺便路过，看大师兄无恙我就放心了"});
  // Each of these three ends the talk and changes the map itself, so they return here. Only the
  // last choice needs the line at the bottom.
  if (choice == 1) return bout_on_the_cliff();
  if (choice == 2) return bring_wine();
  if (choice == 3) return show_me_around();
  goto_map(map::玉女峰);
}
