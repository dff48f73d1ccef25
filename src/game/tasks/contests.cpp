// One chair on a mountain top, and thirty tables by a lake.
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "runtime/random.h"

// ---- The summit

struct Round {
  std::vector<Person> rivals;  // one of them comes
  const char *won, *lost;
};

TASK("华山论剑") {
  static const Round rounds[] = {{{令狐冲, 张无忌, 胡斐, 小龙女, 杨过, 黄蓉, 赵敏, 任盈盈, 周芷若, 温青青},
                                  "   头一场，你赢。先别坐，椅子还不是你的。",
                                  "   头一场就下来了？也好，下山路上人少。"},
                                 {{茅十八, 老猎人, 上官云, 多隆, 慧伦, 陆天抒, 花铁干, 刘乘风, 水岱, 全冠清},
                                  "   两场。你喘归你喘，下一位已经上来了。",
                                  "   第二场，到这儿。下山的酒给你温着呢。"},
                                 {{阿大, 阿二, 鹿杖客, 白自在, 裘千仞, 灵智上人, 陈近南, 李秋水, 天山童姥, 丁春秋},
                                  "   三场了。上回有人站到这里，我还没打第三个哈欠。",
                                  "   第三场输了。你方才骂我，我只当睡着了没听见。"},
                                 {{穆人清, 金轮法王, 欧阳锋, 黄药师, 洪七公, 一灯大师, 无名老僧, 成昆, 风清扬, 洪安通},
                                  "   四场。我看看，后头没人了。",
                                  "   就差这一场。椅子我替你擦着，它又不会走。"}};
  constexpr int summit = 81;
  scene("华山之巅", 99, 1);
  say(闻人闲, "   椅子一把，连胜[03]四场[02]的坐。当中不歇，输一场就下山。我在台阶上躺着看。");
  for (const auto& [rivals, won, lost] : rounds) {
    const Person rival = rivals[std::size_t(random(1, int(rivals.size())) - 1)];
    if (!fight({.enemies = {rival}, .background = summit, .may_flee = true})) return say(闻人闲, lost);
    say(闻人闲, won);
  }
  say(闻人闲, "   坐罢，天下第一。什么滋味？我说椅子。");
  add_point(名望, 999);
  set_CH("天下第一");
  task_done();
  set_note("华山顶上连胜四场，坐了那把椅子。椅子太硬，坐了一盏茶就下来了。");
}

// ---- By the lake

static bool beat(Person who, const char* before, const char* lost) {
  constexpr int hall = 43;
  say(who, before);
  const bool won = fight({.enemies = {who}, .background = hall, .may_flee = true});
  if (!won) say(who, lost);
  return won;
}

static bool beat_the_visitors() {
  if (!beat(霍都,
            in_team(霍都) ? "   小王今日坐客席。明日还与你同路，今日先打。"
                          : "   阁下是哪家的？罢了，记不记得住，要看你站不站得久。",
            "   难怪阁下腿软，中原的椅子垫得太厚。") ||
      !beat(达尔巴, "   师弟输。我，不输。", "   你，好。躺着。"))
    return false;
  say(达尔巴, "   师父。躺着的，是我。");
  say(金轮法王, "   看见了。起来，地上凉。");
  return beat(金轮法王, "   两个徒儿不成器，倒叫老衲看见一个成器的。", "   再练五年。五年后老衲若还来，还坐这张椅子。");
}

TASK("归云庄英雄大会") {
  scene("归云庄", 46, 51);
  say(陆乘风, "   老朽腿脚不便，不能起身敬酒，诸位自己满上。今日只为一件事：北边的兵，离这儿还有八百里。");
  say(刘乘风, "   总得推个人出来说话。不然三十桌人，三十个主意。");
  say(赵志敬, "   论门派，论辈分，论规矩……贫道并没有说是贫道。");
  say(关能, "   菜上齐了再推！空着肚子推出来的都是急性子。");
  end_talk();
  scene("归云庄", 46, 35);
  say(霍都, "   好热闹。推盟主怎么不等客人？我师父也是武林中人，只不过林子远些。");
  say(达尔巴, "   师父，盟主。");
  say(霍都, "   三场定输赢。我方三人都在这里，贵方慢慢挑。");
  say(陆乘风, "   来者是客。可这张椅子，客人坐不得。");
  say(霍都, "   坐不坐得，要看椅子前头站着谁。我怎么一个也没看见？");
  say(刘乘风, "   ……在座的，谁去？");
  say(陆乘风, "   三十桌，没有一双筷子响。");
  if (ask({"筷子响了，是我放下的", "从后窗走，湖边有船"}) == 1 && beat_the_visitors()) {
    play_track(50);
    say(金轮法王, "   老衲走了三千里，值得。这位朋友叫什么名字？我回去说与大汗听。");
    say(陆乘风, "   诸位，筷子都拿起来罢。盟主有了，菜还热着。");
    add_point(名望, 150);
    set_CH("武林盟主");
    set_note("归云庄三十桌酒，只有一双筷子响。连胜金轮法王师徒三人，推为武林盟主。");
  }
  task_done();
}
