// What days and places bring, and who serves it.
#include "engine/clock.h"
#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/media/media.h"
#include "game/people/people.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tests/world.h"

namespace {

class Journey : public WorldTest {
 protected:
  void TearDown() override {
    clear_programs();
    watches.clear();
    show_error = {};
    stage.clear();
  }
  // The command isn't called from now on; its calls are noted.
  static void answer(const char* command, Value result = {}) {
    watches.emplace_back(command, Watch{.record = true, .answer = true, .calls = {}, .result = std::move(result)});
  }
  static std::size_t calls_of(const char* command) { return watch_on(command)->calls.size(); }
};

// ---- What a map entry raises, in its order

using Events = std::vector<std::string>;
struct Visit {
  int year, month, day, hour, map, sect;
  Events events;
  std::vector<std::pair<int, int>> flags = {};
  bool graduated = false;
  int term = 0, fame = 0;
};
const Visit visits[] = {
    {1, 1, 1, 8, 2, 0, {"途径牛家村-李捕头索债"}},
    {1, 1, 1, 8, 2, 0, {}, {{2, 1}}},
    {1, 1, 1, 8, 20, 0, {"途径牛家村-丘处机入全真"}, {{2, 2}}},
    {1, 1, 3, 5, 21, 0, {}},
    {1, 1, 3, 10, 21, 0, {"途径牛家村-破庙分赃"}},
    {1, 1, 3, 10, 21, 0, {"途径牛家村-破庙无人"}, {{3, 1}}},
    {1, 1, 5, 10, 21, 0, {"途径牛家村-木高峰行凶", "途径牛家村-超时", "途径牛家村-超时"}},
    {1, 3, 1, 1, 2, 4, {"初入全真-三月大比较"}},
    {1, 6, 1, 1, 2, 4, {}},
    {1, 6, 1, 1, 2, 4, {"初入全真-六月大比较"}, {{13, 1}}},
    {1, 3, 14, 1, 2, 11, {}},
    {1, 3, 15, 1, 2, 11, {"初入峨嵋派-三月大比较"}},
    {1, 3, 1, 1, 2, 2, {"初入少林-测试"}},
    {1, 3, 1, 1, 2, 2, {}, {{49, 1}}},
    {1, 12, 20, 1, 31, 2, {"初入少林-出南少林"}},
    {1, 12, 20, 1, 2, 2, {"初入少林-出师"}},
    {1, 12, 13, 1, 2, 2, {}},
    {1, 5, 28, 1, 73, 9, {"初入丐帮-帮主不见", "初入丐帮-升袋比试"}},
    {1, 12, 20, 1, 2, 6, {}},
    {2, 1, 1, 1, 2, 11, {"初入峨嵋派-出师"}},
    {2, 1, 1, 1, 4, 5, {}},
    {2, 12, 1, 1, 2, 1, {"聚贤庄-应劫"}, {}, true, 2},
    {3, 1, 1, 1, 2, 1, {"聚贤庄-结局"}, {}, true, 2},
    {4, 1, 1, 1, 2, 1, {}, {}, true, 2},
    {2, 1, 1, 1, 1, 1, {"大地图-称号", "聚贤庄-华山论剑"}, {}, true, 0, 999},
    {2, 1, 1, 1, 1, 1, {"大地图-称号"}, {{47, 1}}, true, 0, 999},
};

TEST_F(Journey, EachDayBringsItsEvents) {
  Events heard;
  on_event = [&heard](const std::string& name, const List&) {
    if (!name.starts_with("UI_")) heard.push_back(name);
  };
  for (const Visit& visit : visits) {
    reset_records();
    heard.clear();
    const std::pair<int, int> values[] = {{年, visit.year},   {月, visit.month},  {日, visit.day},
                                          {时辰, visit.hour}, {门派, visit.sect}, {游戏限制年数, visit.term},
                                          {名望, visit.fame}};
    for (const auto& [attribute, value] : values) hero.set(attribute, value);
    hero.set(当前地图, Map{visit.map}.record());
    if (visit.graduated) misc.set(F::出师, 1);
    for (const auto& [story, value] : visit.flags) set_story(story, value);
    地图事件_逻辑处理();
    run_programs();
    EXPECT_EQ(heard, visit.events) << visit.year << '/' << visit.month << '/' << visit.day << ", hour " << visit.hour
                                   << ", map " << visit.map << ", sect " << visit.sect;
  }
  on_event = {};
}

// A program may be removed before it lifts the dark again.
TEST_F(Journey, NobodyStaysInTheDark) {
  Node& map = addUI("v_citymap_system_map");
  run_program("fading", [] { dark(); });
  run_programs();
  EXPECT_TRUE(getUI("v_dark"));
  game_clock.now += 400;
  stage.step();
  EXPECT_EQ(map.value("colour"), 0x000000);
  remove_program("fading");
  run_programs();
  EXPECT_FALSE(getUI("v_dark"));
  game_clock.now += 400;
  stage.step();
  EXPECT_EQ(map.value("colour"), 0xffffff);
}

// ---- Who serves them

TEST_F(Journey, ChoresPayWhatTheGameCounted) {
  for (const char* command : {"talk", "dig_earthworms", "fishing", "hunting", "turn_map"}) answer(command);
  answer("menu", 1);
  start_program("地图系统_人物");
  run_programs();
  constexpr Item bait{318};
  struct Chore {
    const char* event;
    int worms, bait_before, bait_after, quarters;
    const char* said;
  };
  for (const Chore& chore :
       {Chore{"地图抓蚯蚓", 7, 0, 7, 0, "   挖到了7条蚯蚓"}, Chore{"地图抓蚯蚓", 31, 5, 25, 0, "   挖到了31条蚯蚓"},
        Chore{"地图钓鱼", 0, 0, 0, 0, "   还是先去树林抓蚯蚓再来吧"}, Chore{"地图钓鱼", 0, 3, 3, 4, nullptr},
        Chore{"地图打猎", 0, 0, 0, 4, nullptr}}) {
    reset_records();
    watch_on("talk")->calls.clear();
    set_item(bait, chore.bait_before);
    misc.set(F::蚯蚓数量, chore.worms);
    const double before = hero.number(刻);
    trig_event(chore.event);
    run_programs();
    EXPECT_EQ(get_item(bait), chore.bait_after) << chore.event;
    EXPECT_EQ(hero.number(刻) - before, chore.quarters) << chore.event;
    List said;
    for (const List& call : watch_on("talk")->calls) said.push_back(call.at(2));
    EXPECT_EQ(said, chore.said ? List{chore.said} : List{}) << chore.event;
  }
}

TEST_F(Journey, ABrokenStoryLeavesTheMapToThePlayer) {
  int errors = 0;
  show_error = [&errors](const std::string&) { ++errors; };
  地图系统_进入地图(Map{2}.record());
  start_program("地图系统_人物");
  run_programs();
  constexpr Person fortune_teller{67};
  fortune_teller.record().set(F::姓名, Value());
  answer("途径牛家村-书生");
  photo0(2);
  mapoff();
  trig_event("途径牛家村-算命先生");
  trig_event("途径牛家村-书生");
  run_programs();
  EXPECT_EQ(errors, 1);
  ASSERT_EQ(stage.screens().size(), 1u);
  EXPECT_EQ(stage.screens()[0]->name, "v_citymap_system_map");
  EXPECT_TRUE(stage.screens()[0]->visible);
  EXPECT_EQ(calls_of("途径牛家村-书生"), 1u);
}

TEST_F(Journey, AFightIsWhereItsStoryIs) {
  set_painter();
  constexpr int practice_ground = 10, library = 17, land = 1, hall = 8;
  Node ground(Node::Kind::picture, "");
  const auto battleground = [&](int named) {
    show_battleground(ground, named);
    return ground.image();
  };
  地图系统_进入地图(Map{hall}.record());
  EXPECT_EQ(battleground(practice_ground), Map{hall}.record()[F::地图背景].id());
  EXPECT_EQ(battleground(library), 0x56050011u);
  photo(110);
  EXPECT_EQ(battleground(practice_ground), 0x5605006eu);
  photo_off();
  地图系统_进入地图(Map{land}.record());
  EXPECT_EQ(battleground(practice_ground), 0x5605000au);
}

}  // namespace
