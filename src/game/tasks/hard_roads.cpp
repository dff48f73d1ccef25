// Roads on which somebody waits: for an heir, for silver, for an old nun.
#include "game/arts/arts.h"
#include "game/party/party.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"
#include "names/flags.h"
#include "runtime/random.h"

static bool fight_on(int road, std::vector<Person> enemies, double difficulty = 100) {
  const bool won = fight_there(road, std::move(enemies), difficulty);
  if (won) play_track(33);
  return won;
}
constexpr int hill_path = 19, autumn_road = 20;

TASK("田归农的挑战") {
  scene("？？？？", 55, 33);
  if (!in_team(胡斐)) return say(田归农, "   幸会幸会。不过在下等的是[03]胡家[02]的人，不是阁下。茶在那边，请自便。");
  task_done();
  say(田归农, "   胡世兄，令尊那件事，在下也难过了十八年。今日备了几位朋友，一同替世兄散心。");
  say(胡斐, "   你难过你的。我来拿刀，我爹的。");
  const bool won = fight({.enemies = {田归农, 何红药, 官兵, 官兵甲, 官兵乙, 官兵丙},
                          .allies = {胡斐},
                          .background = autumn_road,
                          .mode = Mode::with_those_chosen,
                          .may_flee = true});
  if (!won) {
    say(胡斐, "   我的债，拖着你挨了打。不行。我一个人去要，要回来再找你喝酒。");
    return leave(胡斐);
  }
  play_track(33);
  say(田归农, "   刀……刀在匣子里。不是我要拿的，是它自己到我手里的……");
  say(胡斐, "   十八年没开过刃。你连磨都没敢磨它。……你先替我拿着，我手抖。");
  give_if_none(item::冷月宝刀);
}

TASK("群寇争镖银") {
  scene("？？？？", hill_path, 33);
  task_done();
  say(田归农, "   温姑娘，镖银八千，你一个人也搬不动。不如你三我七，和气生财。");
  say(温青青, "   谁跟你和气！我先瞧见的！车轮印子我从渡口跟到这里！");
  say(田归农, "   这位朋友来得巧。阁下站我这边，算你两成。车不沉，话也不多，如何？");
  const int choice = ask({"姑娘跟来的车，归姑娘", "两成就两成，田先生请", "八千我一个人也搬得动"});
  const auto lost = [] { say(我, "   镖车走远了，我还在地上。轮子印子倒是真清楚。"); };
  if (choice == 1) {
    if (!fight_on(hill_path, {田归农})) return lost();
    if (!team_full()) {
      say(温青青, "   你帮我做什么？是不是看上那些银子？……不是？那你看上什么了？说呀！我跟着你，看你说不说！");
      join(温青青);
    } else {
      add_money(3000);
      say(温青青, "   给你三千，两清！谁稀罕跟你们一大群人挤……你看什么看，拿着！");
    }
    add_point(善恶, -5);
  } else if (choice == 2) {
    if (!fight_on(hill_path, {温青青}, 150)) return lost();
    add_point(善恶, -15);
    add_money(random(1, 5000));
    say(田归农, "   痛快。两成在这里，零头抹了，在下向来公道。点？阁下信不过我？");
  } else {
    if (!fight_on(hill_path, {田归农, 温青青}, 160)) return lost();
    add_point(善恶, -35);
    add_money(5000);
    say(田归农, "   阁下比在下……还像在下。佩服，佩服。");
  }
}

TASK("老尼姑的险境") {
  constexpr double honoured = 80;
  scene("？？？？", 55, 33);
  task_done();
  say(云中鹤, "   师太走得慢，我们等着急。前头那位小师父，怎么没跟来？");
  say(岳老三, "   老四你少废话！她这把年纪，拧脖子不响，老子不拧，老子拦路！");
  say(定闲师太, "   四位拦了三个时辰。贫尼的经也念完了，让一让罢。");
  say(我, "   师太歇着。四位，路这么宽，你们挤在当中，不热么？");
  if (!fight_on(autumn_road, {段延庆, 岳老三, 叶二娘, 云中鹤}))
    return say(我, "   四个都在笑。我把他们引到西边去，师太，您往东！");
  if (hero.number(善恶) < honoured) {
    say(定闲师太, "   [施主]有这份心，手上却还重。这套掌法是劝架用的，你拿去，劝劝自己。");
    teach_once(art::天长掌法);
    return;
  }
  say(定闲师太, "   [施主]……不必扶。恒山上三十几个孩子，谁怕黑，谁夜里踢被子……都记在这串念珠上，托付给你了。");
  add_point(名望, 120);
  add_point(善恶, 10);
  set_story(flag::恒山掌门, 1);
  set_note("定闲师太把恒山派交给了我。自有恒山以来，还没有过这样的掌门。念珠上记着的孩子，我一个个去认。");
}

TASK("峨嵋派替天行道") {
  scene("？？？？", hill_path, 33);
  task_done();
  say(灭绝师太, "   让开。这些人拜火，便是妖人。");
  say(我, "   " + call_him(灭绝师太) + "，那个拜火的，今年九岁。他说是冷。");
  say(灭绝师太, "   九岁的妖人，十九岁便是妖王。剑不等人。");
  say(我, "   剑不等，我等。" + call_him(灭绝师太) + "从我这儿过。");
  say_to_kin(灭绝师太, "   拔剑。我看看，是谁把你教成这样的。", "   护妖者，同罪。");
  if (!fight_on(hill_path, {灭绝师太})) return say(灭绝师太, "   剑下留你一口气，回去想明白。他们，我带走。");
  say_to_kin(灭绝师太, "   这一剑是我教的。今日到此为止。他们日后作恶，你我一起跪。",
             "   今日的剑，到此为止。你护下的人，日后作恶，我来找你。");
  add_love(公孙绿萼, 20);
  add_love(令狐冲, -20);
}

TASK("青城派的仇怨") {
  const auto robber = [](const char* says, const char* name) { say(门派弟子, says, {.as = name}); };
  scene("？？？？", 3, 33);
  task_done();
  robber("   昨夜就搬出这么点？师父的寿礼还差一半，今晚再去！蒙面的布都洗了没有？", "青城老大");
  robber("   我那块叫老四擦桌子了。", "青城老三");
  robber("   反正他们也认不出来。小二，剑鞘上这个“青”字，拿泥糊一糊！", "青城老四");
  say(我, "   不用糊了，我已经念出来了。那家有个摇篮，你们搬去给师父祝寿？");
  if (!fight_on(hill_path, {门派弟子甲, 门派弟子乙, 门派弟子丙, 门派弟子丁}))
    return robber("   管闲事的，下回连你的铺盖一块儿搬！", "青城老三");
  add_point(善恶, 4);
  robber("   [少侠]饶命，摇篮这就送回去，连夜送！", "青城老大");
  say(我, "   走罢。送的时候轻些，那家孩子刚睡着。");
}
