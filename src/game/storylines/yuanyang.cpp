// 鸳鸯刀: a quarrel beside a cart in the ditch. Both are wrong, and so is whoever answers.
#include "game/storylines/book.h"

constexpr int road = 150, tune = 64;

static void she(const std::string& text) { say(任飞燕, text); }
static void he(const std::string& text) { say(林玉龙, text); }

namespace {
enum Answer { him = 1, her, silence };
}  // namespace

// The third slip is empty, and as good as the others; ask() would number it.
static Answer judge() {
  int chosen = 0;
  while (chosen == 0) chosen = menu("", 我, "", 0, 0, {"1,当然是尊夫", "2,当然是你了", ""}, 0, 2);
  end_talk();
  return Answer(chosen);
}

static void they_fight_each_other(Answer favourite) {
  if (favourite == him) she("   听见没有，死鬼？夸你呢！站起来，让人看看夸得准不准。");
  else he("   当然？车进沟以前，婆娘也说的当然。");
  const bool she_won = fight({.enemies = {林玉龙},
                              .allies = {任飞燕},
                              .difficulty = 0,
                              .background = road,
                              .mode = Mode::others_fight_evenly,
                              .may_flee = true,
                              .music = tune});
  if (she_won && favourite == him) return she("   “尊夫”在沟里呢。你去喝碗茶，回来重说！");
  if (!she_won && favourite == her) return he("   是车辕绊了她，不算输。你别往外说，回头再比。");
  if (she_won) she("   赢了！……没人回嘴了。我跟你走。你方才要是[03]一声不吭[02]，我俩还站一边呢。");
  else he("   别说是我赢的。我跟你躲两天。你方才要是[03]一声不吭[02]，挨打的就是你，我俩多和气。");
  comes_along(she_won ? 任飞燕 : 林玉龙);
  wake(Ending::plain);
}

static void they_fight_him() {
  say(我, "   ……");
  she("   又是个哑巴！死鬼，你左我右！");
  if (!fight({.enemies = {任飞燕, 林玉龙},
              .difficulty = 0,
              .background = road,
              .mode = Mode::duel,
              .may_flee = true,
              .music = tune}))
    return she("   一刀都没撞上！死鬼，你看见没有？这位别起来，我俩再走一遍。");
  she("   死鬼，你怎么晓得我要往左？……两把刀你都拿走，我俩说会儿话。");
  add_item(item::鸯刀, 1);
  add_item(item::鸳刀, 1);
  wake(Ending::perfect);
}

static void quarrel() {
  scene("????", road, tune);
  she("   车别扶，先评理！我跟这死鬼，谁的刀好？昨天那位[03]一声不吭[02]，气得我俩一道揍他！");
  const Answer answer = judge();
  if (answer == silence) they_fight_him();
  else they_fight_each_other(answer);
}

static constexpr Chapter chapters[] = {{quarrel, Needs::room}};
SCENE("天书_鸳鸯刀") { dream({14, 我, chapters}); }
