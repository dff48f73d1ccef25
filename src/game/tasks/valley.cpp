// A wedding in a valley where everything belongs to the master, and the herb that one takes home from it.
#include "game/tasks/tasks.h"
#include "game/world/world.h"

static std::string hero_by_surname() { return hero[姓].text(); }

static void below_the_house() {
  constexpr int open_ground = 7;
  scene("丹房", 23, 33);
  say(公孙绿萼,
      "   " + hero_by_surname() + "[少侠]，那位老伯钻进丹炉里去了。……爹爹的药你也拿几丸，他数的，可他老数错。");
  give_if_none(item::绝情丹, 3);
  scene("丹房", 48, 33);
  say(公孙绿萼, "   炉子底下是空的。这里……有人住？");
  say(裘千尺, "   住？哈。有人请我来住的。脚筋先断了，再请的。你是谁家的丫头，怎么长着我的眼睛？");
  say(公孙绿萼, "   娘？爹爹说你去外祖家了。说了十年。");
  say(裘千尺, "   十年。枣树每年落三百颗枣，我靠这个活着。背我上去！今日他娶亲，我来讨杯喜酒。");
  end_talk();
  scene("绝情谷", 47, 35);
  say(裘千尺, "   拜到第几拜了？别停，我从底下听着，正热闹。");
  say(公孙止, "   ……夫人。你气色很好。谁许你出来的？");
  say(裘千尺, "   十年不见，头一句还是许不许。");
  say(公孙止, "   谷里的东西，不经我手，不能挪动。你是，她是，这几位客人也是。");
  say(裘千尺, "   听见没有？连客人都成他的了。谁替我砸了这张供桌！");
  say(公孙止, "   萼儿，站到爹爹这边来。地上有针，仔细脚。");
  say(公孙绿萼, "   爹爹，针是你放的。");
  say(公孙止, "   好，好。" + hero_by_surname() + hero[名].text() + "，是你带她下去的？那你也不用走了。");
  if (!fight({.enemies = {公孙止},
              .difficulty = 150,
              .background = open_ground,
              .mode = Mode::with_companions,
              .may_flee = true}))
    return say(公孙绿萼, "   " + hero_by_surname() + "[少侠]快走！水道那边没有门！我……我认得路，你别管我。");
  say(公孙止, "   谷是我的……我还没说……可以倒……");
  scene("绝情谷", 47, 40);
  say(公孙绿萼, "   娘睡着了。她说十年没躺过床。客人也散了，喜字还没揭。");
  say(我, "   姑娘往后怎么打算？");
  if (comes_along(公孙绿萼)) {
    say(我, "   外头的花，有不扎人的。");
    say(公孙绿萼, "   真的？那……我去看一眼。看完若想回来，你别拦我。");
  } else {
    say(我, "   我那儿如今挤得转不开身，等有了空屋，我来接你们。");
    say(公孙绿萼, "   不急的，" + hero_by_surname() + "[少侠]。这一对剑原是要做聘礼的，你带走，谷里不要了。");
    give_if_none(item::君子剑);
    give_if_none(item::淑女剑);
  }
}

SCENE("聚贤庄任务_绝情谷婚宴") {
  scene("绝情谷", 47, 38);
  task_done();  // there is only one wedding
  say(公孙止, "   诸位肯来，谷里添光。谷规几条，门上都写了：花不许摘，路不许问，酒只有一杯。");
  say(云中鹤, "   新娘子呢？盖头掀起来我瞧瞧，我站得远，瞧得细。");
  say(公孙止, "   阁下再看一眼，那只眼睛便也是谷里的了。");
  say(周伯通, "   不好玩不好玩！菜里没肉，新郎没笑，新娘子也没笑！这叫成亲么？这叫坐牢！");
  say(公孙止, "   来人，替这位老先生量一量棺材。");
  say(周伯通, "   量得着再说！你家丹房的门是圆的，我去钻钻看！");
  say(公孙绿萼, "   爹爹，我去把老伯找回来。……丹房里有火的。");
  if (ask({"我陪姑娘去，他腿快", "坐着，等酒"}) == 1) return below_the_house();
  say(公孙止, "   礼成。诸位每人带一株草走。叶子别碰，话也别带出去。");
  give_if_none(item::断肠草);
}

SCENE("聚贤庄任务_悲情杨过") {
  scene("山洞", 48, 33);
  say(杨过, "   你说这里没人？那方才跟你说话的是谁。");
  say(我, "   我没说没人。我说，这里有股药味。");
  say(杨过, "   治不好的。我也没打算治。我在等人，她说过会来，别挡着洞口的光。");
  if (!holds(item::断肠草)) return say(我, "   这毒我见过写在书上：要解它，得用[03]绝情谷[02]里的一种草。草也是毒的。");
  task_done();
  say(我, "   这是断肠草。吃下去是死是活，书上只写了一半。你敢不敢？");
  play_track(33);
  dark();
  say(杨过, "   ……苦。比等人还苦些。咦，手不抖了。");
  add_item(item::断肠草, -1);
  if (comes_along(杨过)) {
    say(我, "   洞口我刻了字，她来了，知道往哪里寻你。一道走罢？");
    say(杨过, "   谁要跟你走。……你刻的什么？歪成这样，她怎么认得。我重刻一遍，再走。");
  } else {
    say(我, "   毒是解了。我那儿住满了，不然该请你去养几天。");
    say(杨过, "   谁稀罕。……欠你一回，我记着。你走路轻些，别踩我门口那几棵花。");
    add_love(杨过, 20);
  }
}
