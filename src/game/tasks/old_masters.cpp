// A grave that is still guarded, and a man who has been hiding for forty years.
#include "game/arts/arts.h"
#include "game/party/party.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"

// ---- The condor

constexpr int grave = 22;
static bool duel(Person rival, double difficulty) {
  const bool won = fight({.enemies = {rival}, .difficulty = difficulty, .background = grave, .may_flee = true});
  if (won) play_track(1);
  return won;
}

static void read_the_stone() {
  rest();
  say(我, "   石头背面还有字，比正面的浅。");
  say(我, "   “剑埋了三口。第四口没处埋，因为手里是空的。”");
  say(我, "   “来的人若也空着手，便在此坐一夜。”");
  say(我, "   那我坐着。……风里有人出剑。");
  if (!duel(独孤求败, 250)) return say(我, "   天亮了，石头还是石头。是我手里东西太多。");
  say(我, "   他收剑了，我也收剑。两个人谁都没有剑。");
  inherit(art::以无招胜有招);
}

TASK("独孤求败的宠物") {
  constexpr int keeper = 13;
  scene("剑冢", 31, 1);
  photo0(keeper);
  say(我, "   好大一只雕。前辈？它瞧我的眼神，像个教书的。");
  say(神雕, "   嘎！");
  say(我, "   是叫我拔剑，还是叫我滚？我先拔罢。");
  if (!duel(神雕, 130)) return say(我, "   它拿翅膀把我扫出去了。扫地也没这么干净。");
  take_down_the_notice();
  say(神雕, "   嘎。");
  say(我, "   它拿嘴掀开一块石板。底下有剑，轻的两口。");
  say(我, "   一口是木头的。他用木头剑，那别人用什么都一样了。");
  give_if_none(item::木剑);
  give_if_none(item::紫薇软剑);
  say(神雕, "   嘎！嘎！");
  say(我, "   还打？刚才不算？等等，让我喘匀这口气。");
  rest();
  if (!duel(神雕, 170)) return say(我, "   第二块石板它不肯掀。它说得对，我还提不动底下那口。");
  count_the_task();
  say(我, "   承让。你这一翅膀，我胳膊麻到明天。");
  say(神雕, "   咕。");
  say(我, "   第三口剑没开刃，黑沉沉的，我两只手才抬起来。");
  say(我, "   它背过身去了。给我这个，它舍不得。");
  give_if_none(item::玄铁重剑);
  teach_once(art::玄铁剑法);
  add_love(神雕, 50);
  if (get_school() == Sect::华山 && get_magic(art::以无招胜有招) == 0) read_the_stone();
}

// ---- The lady at the pool

static void fight_with_both_hands() {
  say(周伯通, "   等等！你身边那个白衣裳的小姑娘，一句话不说，我瞧着最好玩。都跟我来！");
  end_talk();
  scene("百花谷", 123, 44);
  say(周伯通, "   左手画方，右手画圆。我教过一百个人，一百个都画成鸡蛋！");
  say(小龙女, "   这样么？");
  say(周伯通, "   哎呀！哎呀呀！她心里什么都没有！你们俩，一个方一个圆，打我一个！");
  say(我, "   前辈，是您叫我们打的，可不许哭。");
  inherit(art::双剑合璧);
  say(周伯通, "   谁哭谁是小狗！预备……我先来！");
  constexpr int ultimate = 8;
  hotkeys.set(ultimate, art::双剑合璧.record());
  set_point(怒气, 100);
  if (!fight({.enemies = {周伯通}, .difficulty = 200, .background = 20}))
    return say(周伯通, "   我赢啦！汪……不对，输的才是小狗！你叫一声，叫一声我就教完。");
  say(周伯通, "   汪！汪汪！……行了罢？小姑娘，另外那只手归你了。");
  set_roleskill(小龙女, 1, art::左右互搏.code);
  say(我, "   她笑了。前辈您看见没有，她方才笑了。");
}

TASK("昔日皇妃") {
  constexpr double clever = 50;
  scene("黑龙潭", 50, 33);
  say(瑛姑, "   站住。第三块石头是假的，踩上去，就不用见我了。");
  say(我, "   多谢。婆婆满地摆着竹签，算什么呢？");
  say(瑛姑, "   算一个人还能躲多久。算了四十年，除不尽。");
  say(瑛姑, "   我从前住的地方，窗子有九扇。他从第九扇翻进来，教我打一套拳，又从第九扇翻出去。");
  say(瑛姑, "   如今他在百花谷养蜂。你去说，我这儿只有一扇窗，没闩。");
  say(我, "   话我带到。人带不带得来，得看他腿快还是我腿快。");
  end_talk();
  scene("百花谷", 123, 44);
  say_to_kin(周伯通, "   嘘！蜜蜂在议事！你今日来过没有？一天只许一回！",
             "   嘘！蜜蜂在议事！你是哪一派的，带糖了没有？");
  say(我, "   " + call_him(周伯通) + "，黑龙潭有位婆婆，托我问您……");
  say(周伯通, "   我不在！我死了！你看见的是蜂！打赢我，我才活过来！");
  if (!fight({.enemies = {周伯通}, .difficulty = 50, .background = 20, .may_flee = true}))
    return say(周伯通, "   输了输了！输了就不许提她！这是刚定的规矩！");
  task_done();
  play_track(44);
  say(周伯通, "   不算！我踩着花了！……她头发白了么？");
  say(我, "   白了。竹签也磨短了。");
  say(周伯通, "   那我也白了呀。她认得我么？我要不要……洗洗脸？");
  say(我, "   不必。她认得翻窗的声音。");
  say(周伯通, "   你在前头走！我躲你后头！你走慢些！走快些！");
  end_talk();
  scene("黑龙潭", 50, 33);
  add_point(善恶, 15);
  say(瑛姑, "   窗没闩。你怎么走门。");
  say(周伯通, "   我……我怕踩坏你的竹签。");
  if (hero.number(悟性) > clever) {
    say(周伯通, std::string(is_kin(周伯通) ? "   [兄弟]" : "   [小兄弟]") +
                    "，我不会谢人，我只会打拳。这套[03]空明拳[02]，空的，你接着！");
    teach_once(art::空明拳);
  } else {
    teach_once(art::左右互搏);
    say(周伯通, "   你脑袋里地方大，空荡荡的，正好！左手打右手，这门玩意儿越笨学得越快！");
  }
  if (get_school() == Sect::古墓 && in_team(小龙女)) fight_with_both_hands();
}
