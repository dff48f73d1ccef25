// Where two quarrel, and a third would have done better to stay at home.
#include "game/arts/arts.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"
#include "names/flags.h"

TASK("全真教与桃花岛的恩怨") {
  constexpr int hill_path = 19;
  scene("？？？？", hill_path, 32);
  task_done();
  say_to_kin(丘处机, "   你也在？正好，站贫道后头！瞎婆娘！那几个头骨是不是你戳的！",
             "   瞎婆娘！那几个头骨是不是你戳的！贫道骂了你一路，你倒是应一声！");
  say(梅超风, "   道长嗓门大，我听了三里路。要打就打，别踩断我的树枝，我认路用的。");
  say(我, "   " + call_him(梅超风) +
              (is_kin(梅超风) ? "，你身后树边还站着一位。那件袍子，我在岛上洗过。"
                              : "，你身后树边还站着一位，一直没出声。"));
  say(黄药师, "   吵。");
  say(梅超风, "   师父？……是师父的脚步。弟子头发乱着，师父别看。");
  say(黄药师, "   谁叫你把功夫练成这样。……眼睛，疼不疼。");
  say(梅超风, "   不疼了。岛上的桃花，今年开得早么？");
  say(我, "   树后那位！你那一掌，是要往" + call_him(黄药师) + "背上拍？");
  say(欧阳锋, "   药兄背后有只蚊子，老夫替他打。你这娃娃，眼睛倒比蚊子还讨厌。");
  if (!fight_there(hill_path, {欧阳锋}, 40)) return say(黄药师, "   退下。蚊子我自己会打。");
  play_track(33);
  say(欧阳锋, "   今日蚊子多，改日再打。药兄，令徒的树枝，老夫没踩。");
  say(黄药师, "   药拿去，治你手上的伤。不是谢你。");
  say_to_kin(黄药师, "   这一掌岛上没教过你。使得难看，便说是全真教的。",
             "   这一掌也拿去。使得难看，别说是桃花岛的。");
  give_if_none(item::九花玉露丸, 5);
  teach_once(art::劈空掌);
}

TASK("桃花岛主,贻笑江湖") {
  constexpr int cove = 21;
  scene("？？？？", cove, 33);
  task_done();
  say(李莫愁, "   黄岛主，陆家的人我杀了，你徒孙的门是我踢的。你怎么不说话？是气的，还是怕的？");
  say(黄药师, "   你拂尘上沾了灰。");
  say(李莫愁, "   我说得口也干了。天下人都说你护短，原来短的是胆子。");
  say(黄药师, "   骂完了？潮水快来了。");
  if (ask({call_him(李莫愁) + "骂得在理，算我一个", call_him(黄药师) + "懒得动手，我来"}) == 1) {
    say(我,
        "   " + call_him(黄药师) + (is_kin(黄药师) ? "，草我除了一年，也有几句话。" : "，我也有几句……还是动手快些。"));
    if (!fight_there(cove, {黄药师}, 30)) return say(黄药师, "   俗。带着你的仙子，走远些。");
    say(黄药师, "   潮来了。不会水的先走。");
    say_to_kin(李莫愁, "   师妹教出来的，倒肯替我说话。这本书给你，夜里别挨着蜡烛看。",
               "   你叫什么名字？想好了再说。罢了，这本书给你，夜里别挨着蜡烛看。");
    return give_if_none(item::赤练秘传);
  }
  say(我, "   " + call_him(李莫愁) + "，灰我替你掸，站稳些。");
  if (!fight_there(cove, {李莫愁})) return say(黄药师, "   退下。我只是在等潮水。");
  say(李莫愁, "   好，好得很。今日说的话，我一句不收。");
  say_to_kin(黄药师, "   多事。草除了没有？剑照箫声走，看好。", "   多事。箫会不会吹？不会也罢，剑照箫声走，看好。");
  teach_once(art::玉箫剑法);
}

TASK("天王老子傲四方") {
  constexpr int hill_path = 19;
  scene("？？？？", 53, 35);
  task_done();
  say(李捕头, "   向问天，官府的告示上，你的脑袋值三千文！");
  say(封不平, "   五岳剑派要他的脑袋，不要钱！");
  say(上官云, "   教主有令，活的带回去。死的……也带回去。");
  say(向问天, "   三路人马，就没一路带下酒菜的？站好，别挤，亭子小。");
  if (ask({"向兄，杯子还有一只么", "向问天，放下杯子"}) == 1) {
    say(我, "   一个人喝闷酒，容易醉。我陪你，先打后喝。");
    const bool won = fight({.enemies = {李捕头, 封不平, 上官云, 武士, 嵩山弟子, 日月教徒},
                            .allies = {向问天},
                            .background = hill_path,
                            .mode = Mode::with_those_chosen,
                            .may_flee = true});
    if (!won) return say(向问天, "   好朋友，你的酒我替你喝了。往后山走，我断后，别回头，回头难看。");
    say(向问天, "   痛快！十一年没人坐到我这边来。这块牌子给你，见牌如见我，有人不认，叫他来问我。");
    say(向问天,
        "   [03]梅庄[02]的地底下，关着我一个大哥。庄里四个人爱琴棋书画，你若路过，替我问问他们，地牢里可听得见琴声。");
    give_if_none(item::黑木令);
    add_point(名望, 80);
    add_point(善恶, -20);
    set_story(flag::梅庄之邀, 1);
    return set_note("亭子里同向问天并肩，打退了三路人马。他说梅庄的地底下还关着一个人。");
  }
  say(我, "   杀了那么多人，酒还咽得下去？");
  if (!fight_there(hill_path, {向问天})) return say(向问天, "   年轻人有火气，好。今日不杀你，省得亭子里没人打扫。");
  say(向问天, "   好身手。杯子我放下了，人我可没说留下。");
  add_point(名望, 80);
  add_point(善恶, 10);
}

TASK("御厨的无奈") {
  const auto cook = [](const char* says) { talk0("御  厨", says, 126, 143); };
  scene("野外", 19, 35);
  task_done();
  say(丹青生, "   快些走！葡萄都熟了，再不酿，就只能当葡萄吃了。");
  end_talk();
  cook("   大侠，我是炒菜的！酿酒那位在隔壁院子，您扛错人了。");
  say(丹青生, "   宫里出来的，能炒就能酿。再喊，把你一道封坛里！");
  say(我, "   前辈，你把他放下。他腿都软了，酿出来准是酸的。");
  say(丹青生, "   你懂酒？不懂酒的人，别挡着懂酒的路！");
  if (!fight_there(19, {丹青生})) return say(丹青生, "   酒品看武品，你这身手，顶多算醪糟。");
  cook("   恩公，这几样您趁热！火候差一分，您把盘子扣我头上。来，我教您颠勺。");
  add_point(善恶, 2);
  add_point(烹饪, 80);
  for (const Item dish : {item::御膳鹿筋, item::宫保鸡丁, item::红煨熊掌, item::西湖醋鱼}) give_if_none(dish, 2);
}
