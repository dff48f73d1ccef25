// A blind swordsman, the house of herbs, a son who collects his father's debt, and the man who owes it.
#include "game/arts/arts.h"
#include "game/towns/town.h"
#include "names/arts.h"
#include "names/fields.h"
#include "names/flags.h"

// ---- The swordsman

// The swordsman whose eyes were burnt.
constexpr int waits_for_a_cure = 1, cured = 2, dead = 3;

static void leave_him_to_his_fate() {
  say(何红药, "   身子骨这样单薄，还是等着替人收尸的好。去罢，慢慢走，路滑。");
  set_story(flag::苗人凤眼疾, dead);
}

static bool face_her_band(double difficulty) {
  return clash(7, {何红药, 盗匪, 盗匪乙, 盗匪丙, 山贼甲, 山贼头目}, difficulty);
}

static void stand_by_him() {
  if (!face_her_band(100)) return leave_him_to_his_fate();
  say(何红药, "   原来你也是为了那张图。让给你。让的也是个死人，你守着他，看他一天天短下去。");
  add_point(善恶, 5);
  say(苗人凤, "   多谢。");
  say(苗人凤, "   药王庄的传人，能解。去请。我等。");
  set_story(flag::苗人凤眼疾, waits_for_a_cure);
}

static void finish_him() {
  const bool killed = clash(7, {苗人凤}, 60);
  set_story(flag::苗人凤眼疾, dead);
  if (!killed) {
    say(苗人凤, "   瞎了，还没聋。滚。");
    return add_point(善恶, -5);
  }
  say(何红药, "   打遍天下无敌手，倒在你手里了。图只有一张，[少侠]，你我只好剩一个。");
  add_point(善恶, -10);
  add_point(名望, 50);
  set_note("杀死号称【打遍天下无敌手】之苗人凤！");
  if (!face_her_band(150)) return leave_him_to_his_fate();
  say(何红药, "   好，图归你。往后睡觉，记得掀开枕头看一看。");
  give_if_none(item::闯王藏宝图);
}

static void cure_him() {
  say(程灵素, "   我师父是药王。苗大侠，你方才转头听我说话的时候，针已经下去了。");
  set_story(flag::苗人凤眼疾, cured);
  dark();
  say(苗人凤, "   看见你了。这条命，拿剑谢。");
  teach_once(art::苗家剑法);
  if (hero.number(善恶) < 50) return say(苗人凤, "   你眼里，有杀气。改。");
  say(苗人凤, "   还有张图。挖出来的，给吃不上饭的人。");
  give_if_none(item::闯王藏宝图);
}

TOWN("城镇-苗人凤居") {
  const int fate = get_story(flag::苗人凤眼疾).whole();
  if (fate == dead) return say(我, "   门开着，床头的药积了一层灰。苗大侠终究没熬过那毒。");
  if (fate == cured) return say(苗人凤, "   好了。种菜。坐。");
  if (fate == waits_for_a_cure) {
    if (in_team(程灵素)) return cure_him();
    return say(苗人凤, "   药王庄还没来。旧怨，怪我。");
  }
  say(何红药, "   你也来看他？这毒天下只配得出一份。眼已瞎了，往后从里头烂起。搭把手，省得他多疼几日。");
  const int side = ask({"帮助【苗人凤】战【何红药】", "帮助【何红药】战【苗人凤】", "没有事情"});
  if (side == 1) stand_by_him();
  if (side == 2) finish_him();
}

// ---- The house of herbs

TOWN("城镇-药王庄") {
  if (in_team(程灵素)) return say(程灵素, "   药圃还是湿的。走之前，我在桶底钻了个小孔。");
  if (!in_team(胡斐)) {
    say(程灵素, "   近来有人打着药王庄的名号下毒。我去看过，用的是砒霜。砒霜不是我们的手艺。");
    return say(程灵素,
               "   从前也有一个，叫[03]阎基[02]，讨一味草药，说牙疼。后来胡大哥的爹娘没了，人人都说，是我们庄上的药。");
  }
  say(程灵素, "   胡大哥，粥在桌上。你朋友那份我盖着，凉得慢些。");
  say(程灵素, comes_along(程灵素) ? "   门我锁上了，药箱在你们车上。路上谁伤了，说一声。"
                                  : "   车上坐满了？那我留下看药圃。有了空位再来，药箱我收拾好了。");
  if (misc[F::药王神篇] == 1 || get_item(item::药王神篇) > 0) return;
  add_item(item::药王神篇, 1);
  misc.set(F::药王神篇, 1);
}

// ---- The heir of the blade

TOWN("城镇-胡斐居") {
  if (in_team(胡斐)) return say(胡斐, "   我在这儿住到十几岁。梁上那道口子是我砍的，挨打也是在那底下挨的。");
  if (team_full()) return say(胡斐, "   你人手够了。我练我的刀，别叫人说胡家没人。");
  say(胡斐, "   找我同行？成，先打。你赢了，我跟你走，路上谁欠你的，我去要。");
  if (!duel(10, 胡斐)) return say(胡斐, "   胡家刀我只有半套，半套也够你回去想几天了。");
  say(胡斐, "   说话算话，我跟你走。刀谱缺了一半，不怪刀，怪我没去要回来。");
  join(胡斐);
}

// ---- The thief

static void nobody_can_breathe_deep() {
  for (const Person who : fellows()) set_role(who, person::内力, 0);
  set_point(内力值, 0);
}

TOWN("城镇-阎基居") {
  if (get_story(flag::阎基之死) == 1) return say(我, "   阎基死了，屋子空着。木鱼敲裂了一边，也没人补。");
  if (!in_team(胡斐)) return say(阎基, "   阿弥陀佛。私闯民宅，是要见官的。老衲就不留各位用斋了。");
  say(胡斐, "   我爹同苗大侠比完刀，伤口不深，人却死了。刀口上的毒，是不是你抹的？");
  say(阎基, "   是老衲。等了十八年，总算有人来问。门口那炷香好闻么？散功的，各位的内力，提一提试试。");
  nobody_can_breathe_deep();
  fight_to_the_death(10, {阎基});
  set_story(flag::阎基之死, 1);
  say(阎基, "   偷了谱，剃了头，练了十八年……输给几个提不上气的。");
  say(胡斐, "   你偷的是前半本。后半本教人收刀，你没学过。……爹，这笔收回来了。");
  add_point(善恶, 5);
  give_if_none(item::胡家刀谱);
}
