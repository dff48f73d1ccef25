// A little monk who is lost, a game that nobody wins, and an island where the porridge is good.
#include "game/arts/arts.h"
#include "game/party/party.h"
#include "game/people/fields.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"

// ---- The inn

TASK("迷途的小和尚") {
  scene("悦来客栈", 3, 33);
  say(虚竹, "   [施主]，小僧想问……少室山怎么走？掌柜说往左，小二说往右，小僧不敢叫他们哪一个难过，就坐了三天。");
  task_done();
  if (get_love(虚竹) >= 60 && get_school() == Sect::少林) {
    say(虚竹, "   咦，是罗汉堂的[师弟]！小僧……小僧险些哭出来。");
    say(我, "   出门一直走，看见塔就到了。别再问小二。");
    say(虚竹, "   多谢！这丸药是寺里发的，小僧没生病，一直不好意思吃。");
    return give_if_none(item::小还丹, 10);
  }
  say(我, "   " + call_him(虚竹) + "，我领你走一程罢。左边右边都不得罪，咱们走当中。");
  if (team_full())
    return say_to_kin(虚竹, "   是[师弟]！小僧见着你，便不慌了。你那里没处坐，小僧再问问旁人。",
                      "   [施主]那里人已经够多了，小僧再去，有人便没处坐。小僧再问问旁人。");
  say_to_kin(虚竹, "   是[师弟]！那小僧替你背包袱。寺里落下的早课，咱们路上一道念。",
             "   当真？那小僧替[施主]背包袱。[施主]若嫌小僧话多，小僧就念经，小声念。");
  join(虚竹);
}

// ---- The board on the mountain

constexpr int board = 16, hut = 17, farewell = 18;
static void another_game() {
  dark();
  photo0(board);
}

static void three_give_up() {
  say(苏星河, "   段公子，天黑了。您手里那颗，捏了一个时辰。");
  say(段誉, "   捂热了，放下去怕它凉。晚辈输了。");
  say(慕容复, "   让开。家父也摆过这局，摆到一半，锁进了柜子。");
  another_game();
  say(慕容复, "   ……原来他停在这里。");
  say(苏星河, "   公子坐的，就是令尊坐过的那块石头。");
  say(段延庆, "   老夫不坐。坐下了，要人扶才起得来。");
  another_game();
  say(段延庆, "   子下完了。只剩这根拐杖，没处落。");
  say(丁春秋, "   阁下身后三步，还有一处落得下。老夫看过了，底下很宽。");
  say(段延庆, "   三步……不远。");
}

// The game can only be won by somebody who doesn't want to win it; whoever does inherits more than a ring.
static void become_the_head() {
  photo0(hut);
  say(无崖子, "   外头喊了一声，我听见了。这么多年，头一回有人喊。");
  say(我, "   晚辈" + full_name() + "，给前辈磕头。我不会下棋，那一子是手滑。");
  say(无崖子, "   手滑得好。会下的人，手都太稳。过来，让我看看。");
  指令_重铸();
  hero.set(位阶, "掌  门");
  hero.set(师承, "无崖子");
  hero.set(门派, int(Sect::逍遥));
  give_if_none(item::七宝指环);
  add_point(名望, 150);
  add_point(内功, 30);
  add_point(基础生命, 3000);
  add_point(基础内力, 5000);
  teach_once(art::小无相功);
  指令_存储属性();
  rest();
  dark();
  photo0(farewell);
  say(无崖子, "   七十年的功夫，腾空了倒轻快。指环给你，往后这一派，便是你。我……想看一会儿月亮。");
  if (get_magic(art::逍遥御风) == 0) inherit(art::逍遥御风);
  say(我, "   前辈？……窗子我替您开着。");
  teach_once(art::逍遥御仙阵);
  出师_增加被动();
  another_game();
  say(苏星河, "   掌门在上。师父的棋，收了罢。三十年，我头一回觉得腰酸。");
  say(段延庆, "   方才那一步，我已经抬脚了。你喊得早。这路指法，抵我一条命。");
  teach_once(art::一阳指);
}

static void break_the_spell() {
  say(我, "   那位先生！棋输了再摆，人掉下去可摆不回来。");
  say(丁春秋, "   哪里来的野孩子，坏老夫的兴致。你也想看看底下？");
  if (!fight({.enemies = {丁春秋}, .difficulty = 40, .background = 20, .mode = Mode::with_companions}))
    return say(丁春秋, "   凭你？回去罢，老夫今日心情好。方才谁在夸我？大声些。");
  play_track(51);
  say(苏星河, "   人是救下了。棋还在这里。小[兄弟]，既来了，落一子罢，落哪里都行。");
  another_game();
  say(苏星河, "   这……哪有拆自家屋子的？快拿回……等等。墙后头有扇门。");
  set_note("擂鼓山上那局棋，叫我手一滑，解开了。苏先生请我去见他师父。");
  dark();
  become_the_head();
}

static void the_monk_breaks_it() {
  say(虚竹, "   先生别走那边！小僧、小僧不懂棋，先放一子在这里，求各位别争了。");
  say(丁春秋, "   小秃驴，谁准你碰棋盘！");
  say(段延庆, "   ……我站在崖边做什么。丁春秋，你站得倒远。");
  say(苏星河, "   小师父，手别抖。再请一子。");
  another_game();
  say(苏星河, "   解开了。来的都想赢，赢的是个劝架的。");
  for (const auto& [field, more] : {std::pair{person::生命上限, 8500}, {person::内力上限, 8500}})
    add_role(虚竹, field, more);
  restore(虚竹);
  for (const auto& [field, more] : {std::pair{person::搏击, 50}, {person::攻击, 65}, {person::速度, 30}})
    add_role(虚竹, field, more);
  struct Skill {
    Art art;
    int mastery;
  };
  constexpr Skill skills[] = {{art::小无相功, 999}, {art::天山折梅手, 500}, {art::天山六阳掌, 500}};
  for (int slot = 1; slot <= 3; ++slot) {
    set_roleskill(虚竹, slot, skills[slot - 1].art.code);
    set_role(虚竹, person::熟练度 + slot - 1, skills[slot - 1].mastery);
  }
}

TASK("擂鼓山棋局") {
  scene("擂鼓山", 62, 51);
  photo0(board);
  task_done();
  three_give_up();
  const bool free_to_inherit = get_school() == Sect::无门派 || get_school() == Sect::少林;
  if (free_to_inherit && !in_team(虚竹)) break_the_spell();
  else the_monk_breaks_it();
}

// ---- The island

static bool worthy_of_the_cave() {
  if (hero.number(善恶) > 0) {
    say(龙岛主, "   " + full_name() + "，善册上有你的名字，写得不长，字倒端正。洞在后头，请慢慢看，我们等得起。");
    return true;
  }
  say(龙岛主, "   " + full_name() + "，恶册第七页。偷的抢的都记着，日子也记着。粥喝完了，有两位想同你说说。");
  if (!fight_there(19, {张三, 李四})) {
    say(龙岛主, "   船在码头。恶册翻过去一页便是新的。往后写什么，由你，我们不催。");
    return false;
  }
  say(龙岛主, "   好身手。洞在后头，请。册子上的事，我们只记，不罚。");
  return true;
}

TASK("腊八粥") {
  constexpr double too_clever = 50;
  scene("侠客岛", 60, 35);
  task_done();
  say(龙岛主, "   诸位远来。粥才下锅，请坐。坐不住的，岛上走走也好，走不远的。");
  say(龙岛主, "   有人说来过的都死了。其实是没走。石壁上有首诗，他们看到如今，还在吵第一句。");
  say(龙岛主, "   粥好了。颜色难看些，趁热。怕的，可以不喝；喝了的，明年还想来。");
  give_if_none(item::腊八粥);
  say(龙岛主, "   喝粥之前是客，喝粥之后，依例要问一问各位平生。");
  if (!worthy_of_the_cave()) return;
  end_talk();
  scene("侠客密洞", 61, 10);
  say(我, "   满墙都是字，弯的，直的，每一笔都像要走路。");
  if (hero.number(悟性) > too_clever)
    return say(我, "   这个字有三种念法，那一句有五家注……天都黑了，我还站在第一行。罢了，粥是真好。");
  say(我, "   好些字我不认得。不认得也好，我就看它们怎么走。这一笔往左，我也往左……");
  scene("侠客密洞", 61, 9);
  say(我, "   咦，肚子里有条小河，跟着那些笔画流，一直流到了头。");
  say(龙岛主, "   认得字的都在外头吵，你不认字，倒读完了。恭喜。今年的粥，没有白熬。");
  teach_once(art::太玄经);
}
