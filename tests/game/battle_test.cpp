#include "game/battle/battle.h"

#include <algorithm>

#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/battle/rewards.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/people.h"
#include "runtime/program.h"
#include "tests/world.h"

namespace {

class Battles : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    hero.set(基础生命, 3000);
    hero.set(基础内力, 3000);
    指令_存储属性();
    hero.set(生命值, hero.number(生命上限));
    hero.set(内力值, hero.number(内力上限));
    place({}, {});
  }

  // Everybody whole, on an even field.
  static void place(std::vector<Person> companions, std::vector<Person> enemies, Mode mode = Mode::with_companions) {
    constexpr Field ours[] = {F::team2, F::team3, F::team4, F::team5};
    constexpr Field theirs[] = {F::enemy1, F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6};
    companions.resize(4);
    enemies.resize(6);
    for (std::size_t i = 0; i < 4; ++i) battle_record.set(ours[i], companions[i].number);
    for (std::size_t i = 0; i < 6; ++i) battle_record.set(theirs[i], enemies[i].number);
    for (const auto& side : {companions, enemies})
      for (const Person who : side)
        if (who.number > 0) Fighter{who}.add_life(1e9), Fighter{who}.add_strength(1e9);
    battle_record.set(F::模式, int(mode));
    battle_record.set(F::diffty, 100);
    battle_record.set(F::狙杀, 0);
  }

  const Spied notices{"notice1"};
};

TEST_F(Battles, AreAsHardAsTheStoryThePlayerAndTheYearsMakeThem) {
  struct Case {
    int cycle, chosen, year;
    Mode mode;
    double wished, comes_to;
  };
  constexpr Case cases[] = {{1, 1, 1, Mode::alone, 100, 75},
                            {2, 1, 1, Mode::alone, 100, 125},
                            {2, 3, 4, Mode::with_companions, 200, 320},
                            {2, 0, 2, Mode::others_fight, 150, 200},
                            {1, 2, 3, Mode::with_companions, 0.000000003, 85.0000000015},
                            {3, 3, 9, Mode::others_fight_evenly, 999, 0},
                            {1, 1, 1, Mode::duel, 999, 0}};
  for (const Case& c : cases) {
    hero.set(周目, c.cycle);
    hero.set(年, c.year);
    summary_of(hero[存档位置].whole()).set(F::难度, c.chosen);
    EXPECT_DOUBLE_EQ(difficulty_of(c.mode, c.wished), c.comes_to) << c.wished << " in life " << c.cycle;
  }
}

TEST_F(Battles, AreDecidedInThisOrder) {
  struct Case {
    Mode mode;
    int decisive;
    std::vector<int> fallen;  // places
    Battle::End end;
  };
  using enum Battle::End;
  const Case cases[] = {{Mode::with_companions, 0, {}, open},        {Mode::with_companions, 0, {6, 7}, won},
                        {Mode::with_companions, 0, {1, 6, 7}, lost},  // both sides at once
                        {Mode::with_companions, 0, {2, 3}, open},    {Mode::with_companions, 6, {6}, won},
                        {Mode::with_companions, 2, {2, 6, 7}, lost}, {Mode::others_fight, 0, {2, 3}, lost},
                        {Mode::others_fight, 6, {2, 3, 6}, won},     {Mode::others_fight, 0, {1}, lost}};
  for (const Case& c : cases) {
    SetUp();
    place({令狐冲, 张无忌}, {山贼甲, 山贼乙}, c.mode);
    battle_record.set(F::狙杀, c.decisive);
    for (const int fallen : c.fallen) Fighter{person_at(fallen)}.add_life(-1e9);
    EXPECT_EQ(Battle().end(), c.end) << "case " << &c - cases;
  }
}

TEST_F(Battles, TheClockMovesEverybodyAtHisOwnPace) {
  place({}, {木桩});
  木桩.record().set(person::速度, 0);
  struct Case {
    int lightness, state, steps;  // to the ready mark
  };
  constexpr Case cases[] = {{50, 0, 21}, {100, 0, 14}, {50, 减速, 36}, {50, 晕眩, 70}};
  for (const Case& c : cases) {
    hero.set(轻身, c.lightness);
    hero.set(灵敏, 0);
    指令_存储属性();
    hero.set(in_effect(轻身), c.lightness);
    for (int state : {减速, 晕眩}) hero.set(state, 0);
    if (c.state) Fighter{}.put(c.state, 1e9);
    Battle battle;
    int steps = 0;
    battle.wait = [&](double) {
      if (battle.at(1).gauge >= Battle::ready) throw StoryEnded();
      ++steps;
    };
    EXPECT_THROW(battle.play(), StoryEnded);
    EXPECT_EQ(steps, c.steps) << c.lightness << " with " << c.state;
  }
}

TEST_F(Battles, ExperienceIsSharedWithThoseWhoCanGrow) {
  struct Case {
    int cycle, chosen, level;
    double worth;
    bool shared;
    double each;
  };
  constexpr Case cases[] = {{1, 1, 10, 160, false, 80},
                            {1, 1, 10, 160, true, 26},
                            {2, 2, 40, 300, false, 1200},
                            {2, 2, 50, 300, false, 600},
                            {2, 2, 100, 300, false, 300}};
  for (const Case& c : cases) {
    SetUp();
    place({令狐冲, 张无忌}, {山贼甲, 山贼乙});
    山贼甲.record().set(F::战后获得经验值, c.worth);
    山贼乙.record().set(F::战后获得经验值, 0);
    hero.set(周目, c.cycle);
    hero.set(等级, c.level);
    summary_of(hero[存档位置].whole()).set(F::难度, c.chosen);
    misc.set(F::经验开关, int(c.shared));
    const Spied points{"add_point"}, others{"add_exp"};
    share_experience(Battle());
    EXPECT_EQ(points.calls().at(0).at(1), c.each);
    EXPECT_EQ(others.calls().size(), c.shared ? 2u : 0u);
  }
}

TEST_F(Battles, EndWhoeverFights) {
  // Nobody has strength, everybody is confused, and one of them only knows how to breathe.
  place({令狐冲, 仪琳, 小龙女, 张无忌}, {山贼甲, 山贼乙, 张三丰, 岳不群, 木桩, 王语嫣});
  misc.set(F::自动战斗, 1);
  for (int number = 1; number <= places; ++number) {
    const Fighter fighter{person_at(number)};
    fighter.add_strength(-1e9);
    fighter.put(混乱, 1e9);
  }
  for (const Field slot : art_slots) 王语嫣.record().set(slot, Value());
  Battle battle;
  EXPECT_NE(battle.play(), Battle::End::open);
  EXPECT_GT(battle.clock(), 1000);
}

}  // namespace
