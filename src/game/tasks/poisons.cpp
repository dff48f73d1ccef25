// What bites, what stings, what freezes, and what can't be cured for money.
#include "game/arts/arts.h"
#include "game/party/party.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"

TASK("救治盲女") {
  scene("？？？？", 3, 33);
  if (in_team(阿紫)) say(阿紫, "   是你？别摆蜡烛，费油。那瓶药溅了眼睛，就黑了。不许可怜我，我抓花你的脸。");
  else
    say_to_kin(阿紫, "   听脚步就是你。师父叫你来看我笑话？看啊。走近些看，我抓花你的脸。",
               "   谁在那儿？别给我摆蜡烛，费油。喂，你是不是在可怜我？走近些，我抓花你的脸。");
  if (!in_team(游坦之)) {
    const bool sent_away = get_magic(art::游家掌法) > 0;
    return say(我, sent_away ? "   郎中说眼睛能换，只是要有人肯给。肯给的那个，早叫我打发走了，不会再来。"
                             : "   郎中说眼睛能换，只是要有人肯给。她梦里喊人牵马，牵马的听说躲在[03]树林[02]里。");
  }
  say(我, "   郎中说眼睛能换。只是要有人肯给。");
  task_done();
  say(游坦之, "   我给。");
  say(阿紫, "   这是谁？说话像掉在井里。");
  say(我, "   你想好了？换了，你就看不见她了。");
  say(游坦之, "   她看得见就好。她从前……也没看过我。快些罢，趁我还没怕。");
  dark();
  say(游坦之, "   她醒了没有？别说是我。说是……买来的。");
  say(我, "   她醒了。她在笑。……坦之？坦之。");
  say(阿紫, "   窗子是绿的！你鼻子好大！刚才那个井里说话的呢？怎么走了也不说一声。");
  leave(游坦之);
  join(阿紫);
  dark();
  say(丁春秋, "   阿紫，眼睛亮了？好，好。亮了，就抱上鼎，看看是谁来接你回星宿海。");
  if (!fight_there(19, {丁春秋}, 70)) {
    say(丁春秋, "   今日风向不对，老夫先收着。鼎给我擦亮，下回来取。");
    return say(阿紫, "   他走了！你躺着做什么？起来呀，我还没看够天上呢。");
  }
  say_to_kin(丁春秋, "   两个徒儿打一个师父，本门倒没有这条门规。老夫回去添上。",
             "   好徒儿，好眼力……挑了个好靠山。老夫不急，风总有转的时候。");
  say(阿紫, "   师父跑起来像只老鹅！给你，鼎给你玩，还有两招，害人的和救人的，我分不清，你都学着罢。");
  give_if_none(item::神木王鼎);
  teach_once(art::碧磷针);
  teach_once(art::以毒攻毒);
}

TASK("毒王之争") {
  constexpr double fierce = 200;
  scene("？？？？", 19, 35);
  task_done();
  const int choice = ask({"先收拾那条金蛇", "先收拾那只红眼冰蟾", "两样都装进我的袋子"});
  const bool snake = choice != 2, toad = choice != 1;
  const std::vector<Person> enemies =
      snake && toad ? std::vector{金蛇, 朱睛冰蟾} : std::vector{snake ? 金蛇 : 朱睛冰蟾};
  if (!fight_there(19, enemies, fierce)) return say(我, "   裤腿上两个牙印，还冒着烟，走走走！");
  say(我, snake && toad ? "   它们斗了三天，末了一起进了我的袋子。袋子里还在吵。"
          : snake ? "   草里插着一百来支细镖，都叫它当窝垫了。还有一窝小的，认我做娘。"
                  : "   手背麻了一阵，又不麻了。往后蚊子都绕着我走。");
  if (snake) {
    give_if_none(item::金蛇锥, 100);
    give_if_none(item::小金蛇);
  }
  if (!toad) return;
  give_if_none(item::朱蛤);
  add_point(施毒, 20);
}

TASK("昆仑冰蚕") {
  const Manner keeper{.as = is_kin(慧伦) ? "" : "胖大和尚"};
  scene("？？？？", 21, 33);
  task_done();
  say(慧伦, "   小白，爬慢些，地都冻裂了。来，吃片叶子。今日三片，昨日三片，不偏心。", keeper);
  say(我, "   " + call_him(慧伦) + "，你这条虫……是不是有些凉？");
  say_to_kin(慧伦, "   它叫小白。不卖，不借，不给摸。罗汉堂出来的，也不给摸。",
             "   它叫小白。不卖，不借，不给摸。你那只手放回袖子里去。", keeper);
  say(我, "   有人等它救命。对不住了，小白我要带走。");
  if (!fight_there(21, {慧伦}, 100)) return say(慧伦, "   滚！一，二，三，还站着？小白，别看，看了长不高。", keeper);
  say(我, "   它在匣子里还探着头，往回望。我记得，一日三片，不偏心。");
  give_if_none(item::冰蚕);
}
