// What a deed counts, and that the player hears of it once.
#include "game/achievements/achievements.h"

#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/party/party.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "names/maps.h"
#include "names/people.h"
#include "runtime/program.h"
#include "tests/world.h"

namespace {

Entry& entry(Rec achievement, int number) {
  return achievement.list(F::进度列表).at(std::size_t(number - 1)).own_entry();
}
// All but this entry, 0 for none.
void do_all_but(Rec achievement, int open) {
  for (int n = 1; n <= int(achievement[F::进度列表].list().size()); ++n)
    if (n != open) complete_entry(achievement, n);
}
void wear_a_whole_set() {
  for (const Rec piece : table("o_equip"))
    if (piece[F::套装] == 1 && piece[F::类型].whole() <= 3) hero.set(slot_of_type(piece[F::类型].whole()), piece);
}

struct Deed {
  Rec achievement;
  int entry;
  std::function<void()> before, deed;
  const char* told;
};

TEST_F(WorldTest, DeedsCountAndAreToldOnce) {
  const auto go = [] { goto_map(map::大地图); };
  const auto clear = [] { 功能_周目套装成就记录(); };
  const auto story = [](const char* name) { return [=] { call(name); }; };
  const auto all_but = [](Rec achievement, int open) { return [=] { do_all_but(achievement, open); }; };
  const auto nearly = [](Rec achievement) {
    return [=] {
      entry(achievement, 1).set(F::当前进度, entry(achievement, 1)[F::总进度].number() - 1);
      hero.set(银两, 10000);
    };
  };
  const Deed deeds[] = {
      {开卷有益, 1, nearly(开卷有益), story("牛家村-秀才"), "完成成就【开卷有益】"},
      {互通有无, 1, nearly(互通有无), story("聚贤庄任务_神秘商人"), "完成成就【互通有无】"},
      // The last two sects and the later five houses are beyond what is asked for.
      {泰山北斗, 20,
       [] {
         for (int n = 1; n <= 20; ++n) complete_entry(泰山北斗, n);
       },
       go, "完成成就【泰山北斗】"},
      {门派宗师, 5,
       [] {
         for (int n = 1; n <= 5; ++n) complete_entry(门派宗师, n);
       },
       go, "完成成就【门派宗师】"},
      {任务达人, 39, all_but(任务达人, 0), go, "完成成就【任务达人】"},
      {高朋满座, 1, all_but(高朋满座, 1), [] { join(王语嫣, 1); }, "完成成就【高朋满座】"},
      {强者生存, 1, [] { misc.set(F::生存, 1); }, clear, "恭喜完成[03]一命到底"},
      {配套成龙, 1, wear_a_whole_set, clear, "恭喜完成[03]全套游侠"},
      {一往无前, 2, [] { hero.set(周目, 10); }, clear, "恭喜完成[03]十世为侠"},
      {一往无前, 4, [&] { do_all_but(一往无前, 4), hero.set(周目, 30); }, clear,
       "恭喜完成[03]三十世为侠|恭喜完成[03]一往无前"},
  };
  const Spied menu("menu", 1), shop("通用_神秘商店", true), talk("talk"), scene("地图_进入地图"), dark("dark"),
      enter("地图系统_进入地图"), show("地图系统_刷新地图"), on("mapon");
  for (const Deed& deed : deeds) {
    SCOPED_TRACE(deed.told);
    reset_records();
    deed.before();
    const Spied notices("notice1");
    for (int time = 0; time < 2; ++time) {
      run_program("deed", deed.deed);
      run_programs();
    }
    std::string told;
    for (const List& notice : notices.calls())
      if (const std::string text = notice[0].text(); text.starts_with("完成成就") || text.starts_with("恭喜完成"))
        told += (told.empty() ? "" : "|") + text;
    EXPECT_EQ(told, deed.told);
    EXPECT_TRUE(entry_done(deed.achievement, deed.entry));
  }
}

}  // namespace
