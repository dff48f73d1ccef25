// Sand, a throne, and a valley where nobody says thank you.
#include "game/arts/arts.h"
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/arts.h"
#include "names/flags.h"

TASK("回族部落的圣物") {
  constexpr int woods = 20;
  scene("回疆", 56, 32);
  say(香香公主, "   他们把经书拿走了。爷爷每天早上念一页，今天早上，他没有念，就坐着。");
  say(我, "   别哭。那些兵往哪边走的？");
  task_done();
  end_talk();
  scene("？？？？", woods, 32);
  if (!fight_there(woods, {官兵戊, 官兵丁, 官兵己, 官兵甲, 官兵乙, 官兵丙}) ||
      !fight_there(woods, {多隆, 官兵丁, 官兵戊}) || !fight_there(woods, {冯锡范}))
    return say(我, "   书还在他们马背上。我连马尾巴都没摸着。");
  dark();
  say(香香公主, "   一页都没有少。爷爷今天念了两页，把昨天的补上了。");
  add_point(善恶, 10);
  say(香香公主, team_full() ? "   你们的马车坐满了。那我送你们到有树的地方。"
                            : "   爷爷说，你来的地方有很大的湖。我没见过湖。我可以去看一看么？");
  comes_along(香香公主);
  give_if_none(item::圣典手抄本);
}

// ---- Three questions

// Whoever was once shut up with her in the dark knows what she means.
constexpr struct {
  const char *asks, *knows, *guesses;
} questions[] = {
    {"公主问：天底下哪一处最冷，却最不想走？", "   一间冰窖。里头黑，外头还有人守着。",
     "   雪山顶上罢？我走是想走的，腿冻住了。"},
    {"公主问：那里头，谁先开的口？", "   她。她问，我的手怎么是热的。", "   自然是我。没人应，我又说了一遍。"},
    {"公主问：那晚可曾问过姓名？", "   不曾。我们另取了两个，说好不告诉旁人。", "   问过。掌柜的姓王。"}};

TASK("西夏招亲") {
  const auto maid = [](const std::string& says) { talk0("宫  女", "   " + says, 126, 143); };
  constexpr Manner behind_the_curtain{.as = "帘后女子"};
  scene("西夏皇宫", 57, 33);
  task_done();
  say(鸠摩智, "   " + full_name() + "[施主]，久仰。小僧受吐蕃王子之托，在此劝各位回家。");
  say(我, "   大师劝了几位了？");
  say(鸠摩智, "   四十一位。都是客客气气抬回去的。");
  say(我, "   我自己走得动，就不劳抬了。");
  say(鸠摩智, "   善哉。那就请[施主]走一个给小僧看。");
  if (!fight_there(19, {鸠摩智}, 70)) return say(鸠摩智, "   四十二位。门外轿子是现成的。");
  dark();
  say(鸠摩智, "   王子的缘分尽了。小僧这路刀，手里不用有刀，[施主]看过一遍，想必记得住。");
  end_talk();
  teach_once(art::火焰刀);
  const bool knows = get_story(flag::暗中相会) == 1;
  maid("贵客请坐。公主不看人，只问三句话。");
  for (const auto& question : questions) {
    maid(question.asks);
    say(我, knows ? question.knows : question.guesses);
  }
  if (!knows) return maid("公主说：多谢远来。桌上有梨，路上吃。");
  say(银川公主, "   ……你的手，还是热的么？", behind_the_curtain);
  say(我, "   方才打过一架，这会儿更热些。");
  end_talk();
  scene("西夏内室", 58, 33);
  say(银川公主, "   我叫人把灯都撤了。亮着，我怕认不出你。", behind_the_curtain);
  say(我, "   那就不点。你说句话，我听着。");
  say(银川公主, "   你先去忙你的。忙完了，回来。这回门不锁。", behind_the_curtain);
  add_point(名望, 150);
  set_story(flag::暗中相会, 2);
  set_CH("西夏驸马");
}

// ---- A patient

TASK("东郭狼子心") {
  constexpr double lucky = 80;
  constexpr Manner disciple{.as = "昆仑弟子"};
  scene("？？？？", 7, 33);
  task_done();
  say(门派弟子, "   揭榜的是您？恩人！师父的五姨娘中了毒，嘴唇都紫了。恩人救命救到底！", disciple);
  if (ask({"前去医治", "不去医治"}) == 2) {
    say(门派弟子, "   唉，也好……也好。这五百文是师父给的诊金，人不到，钱也该到。您别往西边去。", disciple);
    return add_money(500);
  }
  end_talk();
  scene("昆仑派", 58, 33);
  say(何太冲, "   脉象稳了！果然是神医。来人，摆酒……夫人怎么出来了？");
  say(班淑娴, "   毒是我下的。你治好了，便是打我的脸。何太冲，你说呢？");
  say(何太冲, "   这个……夫人说得是。");
  say(班淑娴, "   说得是，还不动手？");
  say(何太冲, "   神医，对不住。家里的事，外人看见了不好。");
  fight_there(19, {何太冲, 班淑娴});
  say(我, "   诊金没给，茶没喝，还从窗子里出来。昆仑派，我记住了。");
  if (hero.number(福缘) < lucky) return;
  end_talk();
  scene("昆仑仙境", 59, 5);
  say(我, "   掉下来倒没死。这山谷连条路也没有……石头上刻着字：“猿腹中有书，借阅请还。”");
  dark();
  for (const Item book : {item::两仪剑谱, item::反两仪刀谱, item::九阳真经}) give_if_none(book);
  say(我, "   那老白猿肚子上缝过线。我替它拆了，敷了药，它一声没吭。");
  say(我, "   三本书，油布包得好好的。今日总算有个病人知道谢我。");
}
