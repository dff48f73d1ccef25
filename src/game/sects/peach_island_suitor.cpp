// The last days on 桃花岛: a suitor comes for the master's daughter, with his uncle and twenty camels.
#include "engine/sound.h"
#include "game/party/party.h"
#include "game/saves/saves.h"
#include "game/sects/year.h"
#include "game/title/title.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/program.h"

// The first trial.
constexpr int ours = 1, undecided = 2, theirs = 3;

static void beach() { scene("桃花岛", 94, 3); }
static void hall() { scene("桃花岛大殿", 95, 39); }
static bool knows_the_book() { return get_story(flag::桃林隐者) == 3; }  // the hermit gave it to him
static bool tended_the_grave() { return misc[F::除草次数].number_or(0) >= 10; }

static void arrival() {
  beach();
  set_point(每月标记, 2);
  say(我, "   礁石那头卸下二十匹骆驼。有一匹在吐。");
  say(欧阳克, "   晕船罢了，吐完还是聘礼。[兄台]站远些，这身白衣见不得汗。");
  say(黄药师, "   岛上没有草料。");
  say(欧阳锋, "   药兄，去年老夫写信提[03]亲事[02]，你没有回。没有回，便是没有不肯。");
  say(周伯通, "   这么多人！打架还是吃席？打架算我一个，吃席算两个！");
  say(黄蓉, "   都不用问我，不去。[师弟]，你除草那把锄头借我使使。");
  add_day(1);
  scene("桃花岛", 153, 49);
  say(黄药师, "   三场。客人出一个，我这边，除草的那个。谁赢，蓉儿的事，听谁的。");
}

// ---- The first trial: each of the two against the other's elder

// They fight without the player, so his choice of difficulty doesn't count. He has it back whatever happens; only a
// game that is loaded meanwhile keeps its own.
static bool whatever_the_difficulty(const Fight& bout) {
  const Rec summary = summary_of(hero[存档位置].whole());
  const Value chosen = summary[F::难度];
  summary.set(F::难度, 1);
  try {
    const bool won = fight(bout);
    summary.set(F::难度, chosen);
    return won;
  } catch (const StoryEnded&) { throw; } catch (...) {
    summary.set(F::难度, chosen);
    throw;
  }
}

static void trial_of_arms() {
  constexpr int first_enemy = 6;
  say(黄药师, "   头一场，比武。小的打老的。欧阳公子，你打后山那个来讨席吃的。");
  const bool rival_won = whatever_the_difficulty(
      {.enemies = {周伯通}, .allies = {欧阳克}, .difficulty = 50, .mode = Mode::others_fight, .decisive = first_enemy});
  say(黄药师, rival_won ? "   老的睡着了。算小的赢。" : "   白衣裳沾了草汁，洗不掉的。老的赢。");
  say(黄药师, "   轮到你。对面那位带着蛇。别看蛇，看人。");
  const bool hero_won = fight({.enemies = {欧阳锋}, .difficulty = 30, .decisive = first_enemy});
  const int score = (rival_won ? -1 : 1) + (hero_won ? 1 : -1);
  set_story(flag::求亲头场, score > 0 ? ours : score == 0 ? undecided : theirs);
  say(黄药师, score > 0    ? "   头一场，[03]岛上赢[02]。去洗把脸。"
              : score == 0 ? "   一胜一负，[03]平手[02]。都去洗把脸。"
                           : "   头一场，[03]客人赢[02]。你也去洗把脸。");
  rest();
}

// ---- The second: a tune

static void trial_of_the_ear() {
  constexpr double a_while = 10000;
  constexpr int flute_player = 100;
  say(黄药师, "   第二场，听箫。听完了，说说听见什么。");
  play_music(music::tide);
  end_talk();
  photo0(flute_player);
  wait_time(a_while);
  photo0_off();
  say(欧阳克, "   潮来三叠，末一叠有月亮。这曲子叫[03]碧海潮生[02]。在下听完，衣角拧得出水来。");
  say(我, "   我听着……厨房那口大锅，快开了。");
  say(黄药师, "   第二场，客人赢。……曲子里是有一口锅。你师娘烧的。");
}

// ---- The third: her book

static void recital() {
  say(黄药师, "   第三场，背书。内子的册子今日晒着，一页压一块石头。走过去看，走回来背。");
  end_talk();
  dark();
  say(我, knows_the_book() ? "   （这不是盖米缸那本么？这一本，倒没粘着饭。）"
                           : "   （字都认得。连在一处，便一个也不认得了。）");
  say(欧阳克, "   “气如汲井，绳要放尽。”下一页……叫石头压着半边。");
}

// ---- Away from the island

static void leave_with_her() {
  join(黄蓉);
  graduate();
}

static void sent_away() {
  say(黄蓉, "   晚饭我做了你那份的。给傻姑了。");
  say(我, "   师姐，锄头我磨过了，在门后头。");
  end_talk();
  hall();
  say(黄药师, "   她不嫁，我去同客人说。你输了，你去同海说。");
  graduate();
}

static bool fight_beside_her(double difficulty) {
  return fight(
      {.enemies = {欧阳克, 欧阳锋}, .allies = {黄蓉}, .difficulty = difficulty, .mode = Mode::with_those_chosen});
}

static void undecided_recital() {
  say(我, "   “气如汲井，绳要放尽。”……绳放尽了，我也尽了。");
  say(黄药师, "   两个人，记得同一句。这场不算。");
  say(欧阳锋, "   不算，便是没有输。药兄，人老夫今日带走，省得骆驼白吐一场。");
  say(黄蓉, "   你想问站哪边？站我左边。右手要拿锄头。");
  if (fight_beside_her(40)) {
    say(欧阳锋, "   亲事改日再提。克儿，走，扶着骆驼，它又要吐了。");
    add_day(1);
    hall();
    say(黄药师, "   昨夜厨房少了三口锅。蓉儿要走，先收锅，随她娘。……你们一起走。");
    beach();
    say(黄蓉, "   你想问往哪边走。哪边没有骆驼，往哪边。");
    if (tended_the_grave()) {
      say(黄药师, "   墓前那块地，一年没长过草。[03]弹指神通[02]，拿去。路上手别空着。");
      teach_once(art::弹指神通);
    }
  } else {
    say(黄药师, "   够了。再往前一步，都留在这里养骆驼。");
    say(欧阳锋, "   克儿，上船。药兄留客，老夫不敢当。");
    hall();
    say(黄药师, "   打不过，出去学。带上她，她认得路，你不认得。");
  }
  leave_with_her();
}

// ---- The hermit's reader

static void strengthen_her(double life, double strength) {
  add_role(黄蓉, person::生命上限, life);
  add_role(黄蓉, person::内力上限, strength);
  restore(黄蓉);
}

static void a_bond_for_life() {
  constexpr int wedding = 38, before_the_altar = 101;
  hall();
  photo0(before_the_altar);
  play_track(wedding);
  if (hero[F::性别] == 1) {
    say(黄药师, "   拜一拜就够。她娘见不得人磕头，说地上凉。");
    say(黄蓉, "   你想问傻姑去哪里了。吃席去了，从昨天吃起。");
    hero.set(妻子, 黄蓉.number);
    hero.set(结婚次数, 1);
  } else {
    say(黄药师, "   红布挂了，酒也开了。不成亲，就[03]结拜[02]。东西不许糟蹋。");
    say(黄蓉, "   你想问谁大。我大。大的做饭，小的洗碗，一辈子都这样。");
    hero.set(兄弟, 黄蓉.number);
    hero.set(结义次数, 1);
  }
  strengthen_her(5000, 5000);
  for (int skill = person::拆招; skill <= person::速度; ++skill) add_role(黄蓉, skill, 30);
}

static void the_whole_recital() {
  say(我, "   “气如汲井，绳要放尽。井不见底，手不先收。”");
  say(我, "   “左边重了，去添右边，莫减左边。一减，两边都空。”");
  say(我, "   “夜里练到这一句，该睡了。”……后头一页，粘着饭。");
  say(黄药师, "   我这本上没有饭。你从哪里看来的，我不问。");
  say(黄药师, "   第三场，你赢。蓉儿交给你了。她说不饿，是饿了。");
  say(欧阳锋, "   恭喜药兄。喜事办完，该办老夫的事了：这座岛，老夫看着顺眼。");
  say(黄蓉, "   你想说叫我躲开。不躲。你打白衣裳，我打白头发，打完换。");
  strengthen_her(2000, 1500);
  if (!fight_beside_her(70)) return gameover();
  say(欧阳锋, "   蛇今日没吃饱，老夫也没有。克儿，回家。骆驼留两匹，随礼。");
  end_talk();
  dark();
  add_day(1);
  a_bond_for_life();
  scene("桃花岛", 95, 3);
  say(黄药师, "   船底补过了。米在舱里，药在米里。看我做什么，看潮水。");
  say(黄蓉, "   爹，下个月的草，你自己除。");
  if (tended_the_grave()) {
    say(黄药师, "   站住。墓前一年没长过草。[03]弹指神通[02]，[03]五行八卦阵[02]，都拿去，路上看。");
    for (const Art art : {art::弹指神通, art::五行八卦阵}) teach_once(art);
  }
  leave_with_her();
}

SCENE("初入桃花岛-出师") {
  end_talk();
  通用_存档(4);  // what follows can end the game
  arrival();
  trial_of_arms();
  trial_of_the_ear();
  if (get_story(flag::求亲头场) == theirs) return sent_away();
  recital();
  if (knows_the_book()) the_whole_recital();
  else undecided_recital();
}
