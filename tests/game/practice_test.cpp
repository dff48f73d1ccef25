// Bouts for practice: the tower's floors, the strangers on the way, and what they bring.
#include "game/manor/practice.h"

#include <algorithm>

#include "game/achievements/achievements.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/people/people.h"
#include "names/items.h"
#include "names/people.h"
#include "tests/game/pastime.h"

namespace {

class Bouts : public Pastime {
 protected:
  void SetUp() override {
    Pastime::SetUp();
    summary_of(hero[存档位置].whole()).set(F::难度, 1);
  }

  static std::vector<int> traits_of_all() {
    std::vector<int> traits;
    for (const Rec person : table("o_role"))
      for (int number = 1; number <= LentTraits::slots; ++number)
        traits.push_back(person[LentTraits::slot(number)].whole());
    return traits;
  }
  static std::vector<Person> enemies_of(const List& battle) {
    std::vector<Person> enemies;
    for (std::size_t i = 4; i < 10 && battle.at(i) != 0; ++i) enemies.push_back({battle[i].whole()});
    return enemies;
  }
  // Wins every floor up to this one, reads what he is told, and empties the equipment box when he sees it.
  void climb(bool alone, int loses_on, const std::function<void(int floor)>& at_floor = {}) {
    hero.set(战斗结果, 1);
    run_program("climb", [=] { call("副本_通天塔", {int(alone)}); });
    for (; program_alive("climb"); run_programs()) {
      const int floor = int(misc[F::通天塔层数].number_or(0));
      if (is_awaited("对话2结束")) {
        if (floor == loses_on) hero.set(战斗结果, 2);
        if (at_floor) at_floor(floor);
        trig_event("对话2结束");
      }
      if (is_awaited("锻造装备结束")) {
        if (tidies_) storehouse.set(F::装备, List());
        trig_event("锻造装备结束");
      }
    }
  }
  bool tidies_ = true;
  const Spied battle_{"call_battle"}, notices_{"notice1"}, pieces_{"通用_抽礼物"}, cards_{"通用_无尽抽卡"};
};

TEST_F(Bouts, TheTowersFloorsGrowHarderAndNobodyKeepsALentTrait) {
  const std::vector<int> own = traits_of_all();
  int lent_on_the_first = 0, lent_near_the_top = 0;
  climb(false, 101, [&](int floor) {
    const std::vector<int> now = traits_of_all();
    const int lent = std::inner_product(now.begin(), now.end(), own.begin(), 0, std::plus(), std::not_equal_to());
    if (floor == 1) lent_on_the_first = lent;
    if (floor == 99) lent_near_the_top = lent;
  });
  EXPECT_EQ(lent_on_the_first, 6);
  EXPECT_GT(lent_near_the_top, 20);
  EXPECT_EQ(traits_of_all(), own);
  EXPECT_EQ(misc[F::通天塔], 0);

  const std::vector<List> floors = battle_.calls();
  ASSERT_EQ(floors.size(), 100u);
  for (int floor = 1; floor <= 100; ++floor) {
    const List& fought = floors[std::size_t(floor - 1)];
    std::vector<Person> enemies = enemies_of(fought);
    EXPECT_EQ(fought[3], 50 + 5 * floor);
    EXPECT_TRUE(floor % 5 == 0 || enemies.size() == 6);
    std::ranges::sort(enemies, {}, &Person::number);
    EXPECT_EQ(std::ranges::adjacent_find(enemies), enemies.end()) << "twice on floor " << floor;
  }
  EXPECT_EQ(enemies_of(floors[99]), (std::vector<Person>{独孤求败, 达摩, 张三丰, 黄裳}));
}

TEST_F(Bouts, TheTowerPaysOneMilestoneAClimb) {
  struct Climb {
    bool alone;
    int difficulty, loses_on;
    const char* brings;
  };
  const Climb climbs[] = {
      {false, 1, 20, ""},
      {false, 1, 21, "获得【大还丹】x1|获得【神奇宝石】x10|恭喜完成初级无尽20层"},
      {false, 1, 41, "获得【大还丹】x2|获得【神奇宝石】x20|恭喜完成初级无尽40层"},
      {false, 2, 101, "获得【大还丹】x3|获得【神奇宝石】x30|恭喜完成中级无尽60层"},
      {false, 4, 81, "获得【大还丹】x4|获得【神奇宝石】x40|恭喜完成高级级无尽80层"},
      {false, 5, 101, "获得【大还丹】x5|获得【补天石】x1|获得【神奇宝石】x50"},
      {false, 5, 101, ""},
      {true, 1, 25, ""},
      {true, 5, 101, "获得【腊八粥】x1|获得【神奇宝石】x25|恭喜完成单人无尽25层"},
      {true, 5, 101, "获得【腊八粥】x2|获得【神奇宝石】x50|恭喜完成单人无尽50层"},
      {true, 5, 101, "获得【腊八粥】x3|获得【神奇宝石】x100|恭喜完成单人无尽75层"},
      {true, 5, 101, "获得【补天石】x1|获得【腊八粥】x5|获得【神奇宝石】x200|恭喜完成单人无尽100层"},
  };
  for (const Climb& c : climbs) {
    summary_of(hero[存档位置].whole()).set(F::难度, c.difficulty);
    climb(c.alone, c.loses_on);
    EXPECT_EQ(notices_.said(), c.brings) << (c.alone ? "alone" : "together") << " up to " << c.loses_on;
    EXPECT_EQ(misc[F::通天塔层数], c.loses_on);
  }
  EXPECT_EQ(cards_.calls(), (std::vector<List>{{0}, {1}}));
}

TEST_F(Bouts, TheTopGivesASealAndWaitsForRoom) {
  for (const Field taken : {F::通天塔奖励_1, F::通天塔奖励_2, F::通天塔奖励_3, F::通天塔奖励_4}) misc.set(taken, 1);
  while (storehouse[F::装备].list().size() < 180) add_equip(make_copy(Rec{0x10180001}), 1);
  for (int storyline = 1; storyline <= 14; ++storyline) Rec{0x101e0000u + std::uint32_t(storyline)}.set(F::完美, 1);
  tidies_ = false;
  climb(false, 101);
  EXPECT_FALSE(misc[F::通天塔奖励_5].has());
  EXPECT_EQ(get_item(item::补天石), 0);
  tidies_ = true;
  climb(false, 101);
  EXPECT_EQ(misc[F::通天塔奖励_5], 1);
  EXPECT_EQ(storehouse[F::装备].list().size(), 2u) << "the last seal, and one of the others";
  EXPECT_TRUE(通用_拥有印记(15));
}

// ---- A stranger on the way

TEST_F(Bouts, StrangersMatchTheHeroAndPayForTheirDefeat) {
  struct Meeting {
    int level, victories;
    bool won;
    double least, most;  // of the rival's life
    List pays;
  };
  const List usual{1, 0, 0, 0, 0, 0, 0};
  const Meeting meetings[] = {{50, 0, true, 10'000, 15'000, usual},
                              {60, 5, false, 10'000, 15'000, {}},
                              {61, 18, true, 15'000, 20'000, usual},
                              {80, 19, true, 20'000, 25'000, {1, 0, 1, 0, 1, 0, 0}},
                              {90, 99, true, 25'000, 35'000, {9, 1, 1, 1, 1, 0, 0}},
                              {91, 119, true, 35'000, 1e9, {1, 0, 1, 0, 1, 0, 0}}};
  const Spied talk("talk"), dark("dark"), save("通用_存档", true);
  const std::vector<int> own = traits_of_all();
  const auto meet = [&](const Meeting& m, double vigour) {
    SCOPED_TRACE(m.level);
    misc.set(F::宝物随机库, List(1000, 90));  // not the smith of old, who pays in his own way
    misc.set(F::宝物随机序号, 1);
    hero.set(等级, m.level);
    hero.set(战斗结果, m.won ? 1 : 2);
    misc.set(F::随机切磋次数, m.victories);
    call("事件_随机切磋");
    const List fought = battle_.calls().at(0);
    const double life = Person{fought[4].whole()}.record().number(person::生命上限);
    EXPECT_GE(life, vigour * m.least);
    EXPECT_LT(life, vigour * m.most);
    EXPECT_EQ(pieces_.calls(), m.won ? std::vector<List>{m.pays} : std::vector<List>{});
    EXPECT_EQ(misc[F::随机切磋次数], m.victories + m.won);
    EXPECT_EQ(traits_of_all(), own);
  };
  for (const Meeting& m : meetings) meet(m, 1);
  hero.set(周目, 6);
  strengthen_the_world();
  for (const Meeting& m : meetings) meet(m, 2);
  hero.set(等级, 49);
  call("事件_随机切磋");
  EXPECT_TRUE(battle_.calls().empty());
}

}  // namespace
