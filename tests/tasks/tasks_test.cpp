// Every task of the notice board, through each of its roads: what it takes and what it brings.
#include "game/tasks/tasks.h"

#include <algorithm>

#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/fields.h"
#include "names/flags.h"
#include "names/items.h"
#include "names/people.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "tests/world.h"

namespace {

struct Road {
  int task, answer;  // the same to every question
  bool won;
  int days;
  bool done;
  double fame = 0, honour = 0, money = 0;
  std::function<void()> before = {};
  std::function<bool()> brings = {};
};

bool has(std::initializer_list<Item> items) { return std::ranges::all_of(items, holds); }
auto give(std::initializer_list<Item> items) {
  return [items = std::vector(items)] {
    for (const Item item : items) set_item(item, 1);
  };
}
auto with(Person who) {
  return [=] { join(who); };
}
auto came(Person who) {
  return [=] { return in_team(who); };
}

class Tasks : public WorldTest {
 protected:
  // Gives back all that is said there.
  static std::string play(int number, int answer, bool won) {
    hero.set(战斗结果, won ? 1 : 2);
    const Spied menu("menu", answer), battle("call_battle");
    const Spied talk("talk"), talk0("talk0"), dark("dark"), scene("地图_进入地图"), goto_map("goto_map"),
        photo0("photo0"), notice("notice1");
    run_program("board", [] { call("地图系统_聚贤庄任务"); });
    run_programs();
    trig_event("聚贤庄任务_" + task_of(number)[F::任务名称].text());
    run_programs();
    EXPECT_TRUE(stories_rest());
    clear_programs();
    std::string said;
    for (const List& speech : talk.calls()) said += speech.at(2).text();
    for (const List& speech : talk0.calls()) said += speech.at(1).text();
    return said;
  }
};

TEST_F(Tasks, TakeAndBringWhatTheyShould) {
  const std::initializer_list<Item> scriptures = {item::经书正黄, item::经书镶黄, item::经书正白, item::经书镶白,
                                                  item::经书正红, item::经书镶红, item::经书正蓝, item::经书镶蓝};
  const std::initializer_list<Item> cups = {item::夜光杯, item::犀角杯, item::古藤杯, item::翡翠杯};
  constexpr bool won = true, lost = false, done = true, open = false;
  const Road roads[] = {
      {1, 1, won, 1, open},
      {1, 1, won, 1, done, 0, 0, 100'000, give(scriptures), [] { return !holds(item::经书正黄); }},
      {2, 1, won, 1, open},
      {2, 1, won, 1, done, 0, 0, 0, give({item::闯王藏宝图}),
       [] {
         return has({item::倚天剑, item::屠龙刀, item::霹雳弹});
       }},
      {3, 1, won, 1, open},
      {3, 1, won, 1, done, 0, 0, 5000, give({item::唐诗选辑}), [] { return !holds(item::唐诗选辑); }},
      {4,
       1,
       won,
       5,
       done,
       60,
       -6,
       0,
       {},
       [] {
         return has({item::血刀, item::血刀经});
       }},
      {4, 1, lost, 5, done},
      {4, 2, won, 5, done, 75, 1, 0, {}, came(狄云)},
      {4, 3, won, 5, done},
      {5, 1, won, 10, done, 999, 0, 0, {}, [] { return get_CH("天下第一"); }},
      {5, 1, lost, 10, open},
      {6, 1, won, 5, open},
      {6, 1, won, 5, done, 25, 0, 0, [] { hero.set(外衣, item::棉袍.record()); },
       [] { return get_magic(art::寒冰绵掌) > 0; }},
      {7, 1, won, 10, done, 150},
      {7, 1, lost, 10, done},
      {8, 1, won, 10, done, 0, 0, 0, {}, came(王语嫣)},
      {8, 2, won, 10, open},
      {9, 1, won, 1, open},
      {9, 1, won, 1, done, 0, 0, 0, give(cups), came(令狐冲)},
      {10, 1, won, 5, done, 0, 0, 0, {}, came(公孙绿萼)},
      {10, 2, won, 5, done, 0, 0, 0, {}, [] { return holds(item::断肠草); }},
      {11, 1, won, 1, open},
      {11, 1, won, 1, done, 0, 0, 0, give({item::断肠草}), came(杨过)},
      {12,
       1,
       won,
       5,
       done,
       0,
       0,
       0,
       {},
       [] {
         return has({item::木剑, item::紫薇软剑, item::玄铁重剑});
       }},
      {12, 1, lost, 5, open},
      {13, 1, won, 15, done, 0, 15},
      {14, 1, won, 5, done, 0, 2, 0, {}, came(韦小宝)},
      {15, 1, won, 1, open},
      {15, 1, won, 1, done, 0, 5, 0, [] { set_story(flag::庄家之仇, 1); }, came(双儿)},
      {16, 1, won, 1, open},
      {16, 1, won, 1, done, 0, 0, 0, [] { set_story(flag::梅庄救人, 1); }, came(任盈盈)},
      {17, 1, won, 10, done, 300, 20, 0, {}, [] { return in_team(郭靖) && get_love(郭襄) == 100; }},
      {17, 1, lost, 10, done},
      {18, 1, won, 15, done, 99, 10},
      {18, 2, won, 15, done, 0, -50, 0, {}, [] { return holds(item::打狗棒); }},
      {19, 1, won, 0, open},
      {19, 3, won, 1, done, 0, -15, 0, [] { Rec{0x10080012}.set(F::是否完成, true); }, came(霍都)},
      {20, 1, won, 1, open},
      {20, 1, won, 1, done, 0, 0, 0, with(胡斐), [] { return holds(item::冷月宝刀); }},
      {20, 1, lost, 1, done, 0, 0, 0, with(胡斐), [] { return !in_team(胡斐); }},
      {21, 1, won, 10, done, 0, 10, 0, {}, came(香香公主)},
      {22, 1, won, 5, done, 0, -5, 0, {}, came(温青青)},
      {22, 3, won, 5, done, 0, -35, 5000},
      {23, 1, won, 5, done, 0, 0, 0, {}, [] { return get_magic(art::天长掌法) > 0; }},
      {23, 1, won, 5, done, 120, 10, 0, [] { hero.set(善恶, 80); }, [] { return get_story(flag::恒山掌门) == 1; }},
      {24, 1, won, 1, done, 0, 0, 0, {}, [] { return get_love(公孙绿萼) == 70 && get_love(令狐冲) == 30; }},
      {25, 1, won, 15, done, 0, 0, 0, {}, [] { return get_magic(art::火焰刀) > 0; }},
      {25, 1, won, 15, done, 150, 0, 0, [] { set_story(flag::暗中相会, 1); },
       [] { return get_story(flag::暗中相会) == 2; }},
      {26, 1, won, 3, open},
      {26, 1, won, 3, done, 0, 0, 0, with(游坦之), [] { return in_team(阿紫) && !in_team(游坦之); }},
      {27, 1, won, 1, done, 0, 4},
      {28, 1, lost, 15, done, 0, 0, 0, [] { hero.set(福缘, 80); },
       [] {
         return has({item::两仪剑谱, item::九阳真经});
       }},
      {28, 2, won, 15, done, 0, 0, 500},
      {29, 1, won, 1, done, 0, 0, 0, {}, [] { return get_item(item::九花玉露丸) == 5; }},
      {30, 1, won, 1, done, 0, 0, 0, {}, [] { return holds(item::赤练秘传); }},
      {30, 2, won, 1, done, 0, 0, 0, {}, [] { return get_magic(art::玉箫剑法) > 0; }},
      {31, 1, won, 1, done, 0, 0, 0, {}, [] { return holds(item::冰蚕); }},
      {32, 3, won, 1, done, 0, 0, 0, {}, [] { return get_item(item::金蛇锥) == 100 && holds(item::朱蛤); }},
      {33, 1, won, 1, done, 80, -20, 0, {}, [] { return get_story(flag::梅庄之邀) == 1; }},
      {33, 2, won, 1, done, 80, 10},
      {34, 1, won, 1, done, 0, 2},
      {35, 1, won, 15, done, 0, 0, 0, {}, [] { return get_magic(art::太玄经) > 0; }},
      {36, 1, won, 1, done, 0, 0, 0, {}, came(虚竹)},
      {37, 1, won, 15, done, 150, 0, 0, {}, [] { return get_school() == Sect::逍遥; }},
      {37, 1, won, 15, done, 0, 0, 0, with(虚竹), [] { return get_school() == Sect::无门派; }},
      {38, 1, won, 1, open},
      {38, 1, won, 1, done, 0, 0, 0, with(小龙女), [] { return hero[妻子] == 小龙女.number; }},
      {39, 1, won, 1, done, 0, 0, 0, with(乔峰), [] { return hero[兄弟] == 乔峰.number; }},
      {39, 1, won, 0, open, 0, 0, 0, [] { hero.set(结义次数, 0); }},
  };
  for (const Road& road : roads) {
    reset_records();
    seed_random(1);
    SCOPED_TRACE("task " + std::to_string(road.task) + ", answer " + std::to_string(road.answer));
    hero.set(F::性别, 1);
    if (road.before) road.before();
    const double fame = hero.number(名望), honour = hero.number(善恶), money = get_money();
    play(road.task, road.answer, road.won);
    EXPECT_EQ(get_day() - 1, road.days);
    EXPECT_EQ(is_done(road.task), road.done);
    EXPECT_EQ(hero.number(名望) - fame, road.fame);
    EXPECT_EQ(hero.number(善恶) - honour, road.honour);
    EXPECT_EQ(get_money() - money, road.money);
    EXPECT_TRUE(!road.brings || road.brings());
  }
}

// Whoever comes with empty hands hears whether the thing can still be had, and who knows the hero speaks as such.
TEST_F(Tasks, SayWhatFitsTheHero) {
  struct Word {
    int task;
    const char* says;
    std::function<void()> before = {};
  };
  const auto flag = [](int flag, int value) { return [=] { set_story(flag, value); }; };
  const auto done = [](int task) { return [=] { task_of(task).set(F::是否完成, true); }; };
  const auto pupil = [](Sect sect) { return [=] { hero.set(门派, int(sect)); }; };
  const Word words[] = {
      {1, "少一部"},
      {1, "凑不齐了", flag(flag::京城, 8)},
      {2, "藏宝图"},
      {2, "讨不来了", flag(flag::苗人凤眼疾, 2)},
      {2, "藏宝图", [] { set_story(flag::苗人凤眼疾, 2), hero.set(周目, 3); }},  // a dream still has one
      {3, "一盆清水"},
      {3, "叫雪埋了", done(4)},
      {15, "灯还不能熄"},
      {15, "守到他老死", flag(flag::京城, 6)},
      {16, "琴弦"},
      {16, "换了锁", done(33)},
      {16, "琴弦", [] { task_of(33).set(F::是否完成, true), set_story(flag::梅庄之邀, 1); }},
      {26, "树林"},
      {26, "打发走了", [] { learnmagic(art::游家掌法); }},
      {24, "护妖者"},
      {24, "是谁把你教成这样的", pupil(Sect::峨嵋)},
      {13, "哪一派", pupil(Sect::桃花岛)},
      {13, "周大哥", [] { hero.set(门派, int(Sect::桃花岛)), set_story(flag::桃林隐者, 1); }},
  };
  for (const auto& [task, says, before] : words) {
    reset_records();
    hero.set(F::性别, 1);
    if (before) before();
    EXPECT_NE(play(task, 1, true).find(says), std::string::npos) << task << " " << says;
  }
}

}  // namespace
