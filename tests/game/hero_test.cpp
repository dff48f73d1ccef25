#include "game/hero/hero.h"

#include "engine/clock.h"
#include "game/achievements/achievements.h"
#include "game/battle/guard.h"
#include "game/calendar/calendar.h"
#include "game/pools/pools.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "tests/world.h"

namespace {

void set_difficulty(int difficulty) { Rec{0x10160001}.set(F::难度, difficulty); }

class Hero : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    hero.set(存档位置, 1);
    指令_存储属性();
  }
  void TearDown() override { clear_programs(); }
};

struct Change {
  int attribute;
  double from, by, to;
  int difficulty = 2, cycle = 1;
};
TEST_F(Hero, AddingKeepsToTheLimits) {
  for (const Change& c : {Change{善恶, 20, -150, -100}, Change{经验, 20, -50, 0}, Change{拳掌, 40, 500, 150},
                          Change{拳掌, 40, 500, 155, 2, 6}, Change{拳掌, 40, 500, 100, 0}, Change{力道, 90, 30, 100},
                          Change{怒气, 50, 80, 100}, Change{中毒, 3, -5, 0}, Change{基础生命, 49000, 5000, 50000},
                          Change{基础生命, 49000, 5000, 51000, 2, 3}, Change{名望, 9990, 50, 9999},
                          Change{生命值, 100, 99999, 270}, Change{等级, 99, 5, 100}, Change{等级, 99, 9, 105, 2, 6}}) {
    reset_records();
    set_difficulty(c.difficulty);
    hero.set(周目, c.cycle);
    hero.set(c.attribute, c.from);
    if (c.attribute == 生命值) hero.set(根骨, 1), 指令_存储属性();
    add_point(c.attribute, c.by);
    EXPECT_EQ(hero.number(c.attribute), c.to) << c.attribute << " from " << c.from << " by " << c.by;
  }
  set_point(名望, 12000);
  EXPECT_EQ(hero[名望], Value(9999));
  set_point(力道, 500);
  EXPECT_EQ(hero[力道], Value(500));
}

TEST_F(Hero, ExperienceMakesOneLevelAtATime) {
  set_difficulty(1);
  const double earned = hero.number(累计修为点);
  add_point(经验, 29);
  EXPECT_EQ(hero[等级], Value(1));
  add_point(经验, 5000);
  EXPECT_EQ(hero[等级], Value(2));
  EXPECT_EQ(hero[经验], Value(0));
  EXPECT_GE(hero.number(修为点), 4);
  EXPECT_EQ(hero.number(累计修为点), earned + hero.number(修为点));
}

TEST_F(Hero, TrainingRaisesGiftsAndTheSectsSkill) {
  hero.set(力道, 10);
  add_point(力道历练, 250);
  EXPECT_EQ(hero[力道], Value(12));
  EXPECT_EQ(hero[力道历练], Value(50));

  add_point(门派经验, 250);
  EXPECT_EQ(hero[门派经验], Value(0)) << "without a sect there is nothing to practise";
  hero.set(门派, 8);
  hero.set(门派武功, 9);
  const double healing = hero.number(医疗);
  add_point(门派经验, 250);
  EXPECT_EQ(hero[门派武功], Value(10));
  EXPECT_EQ(hero[门派经验], Value(50));
  EXPECT_EQ(hero.number(医疗), healing + 5);
  add_point(门派经验, 70);
  EXPECT_EQ(hero[门派经验], Value(100));
}

TEST_F(Hero, WhatHeWearsAndHasOpenedCounts) {
  constexpr Rec head{0x10180001}, hands{0x10180002}, governor{0x100a0008};
  set_difficulty(3);
  hero.set(等级, 40);
  hero.set(力道, 12);
  const double life = hero.number(生命上限), strength = hero.number(内力上限);
  for (const Rec piece : {head, hands}) piece.set(F::套装, 2);
  head.set(F::生命, 300);
  hero.set(F::头戴, head);
  hero.set(F::手戴, hands);
  governor.set(F::打通数量, 24);
  governor.set(F::是否打通, true);
  指令_存储属性();
  EXPECT_EQ(hero.number(生命上限), life + 1000 + 120 + 240);
  EXPECT_EQ(hero.number(内力上限), strength + 1000 + 240 + 500);
  EXPECT_EQ(hero.number(in_effect(搏击)), hero.number(搏击) + 2);
  EXPECT_EQ(hero.number(in_effect(拆招)), hero.number(拆招) + 5 + 15);
}

TEST_F(Hero, WhatHeComesToHasCeilings) {
  struct Ceiling {
    int difficulty;
    double inner, light;
  };
  hero.set(内功, 900);
  hero.set(轻身, 900);
  hero.set(读书, -5);
  for (const Ceiling& c : {Ceiling{0, 200, 200}, {1, 200, 100}, {2, 250, 150}, {4, 300, 200}, {5, 300, 300}}) {
    set_difficulty(c.difficulty);
    指令_存储属性();
    EXPECT_EQ(hero.number(in_effect(内功)), c.inner) << c.difficulty;
    EXPECT_EQ(hero.number(in_effect(轻身)), c.light) << c.difficulty;
  }
  EXPECT_EQ(hero[读书], Value(1));

  const Rec art = table("o_skill")[0];
  art.set(F::生命加, 12000);
  art.set(F::修为等级, 1);
  const double life = hero.number(生命上限);
  hero.set(所用内功, art);
  指令_存储属性();
  EXPECT_EQ(hero.number(生命上限), life + 9999);
  EXPECT_EQ(art[F::生命加], Value(9999));
}

TEST_F(Hero, TheCalendarCarriesOver) {
  struct Case {
    std::array<int, 5> from;  // year, month, day, hour, quarter
    const Command<void(int)>& add;
    int by;
    std::array<int, 5> to;
  };
  for (const Case& c :
       {Case{{1, 1, 1, 4, 8}, add_time, 2, {1, 1, 1, 5, 2}}, Case{{1, 1, 1, 12, 1}, add_hour, 6, {1, 1, 2, 6, 1}},
        Case{{1, 1, 1, 6, 1}, add_hour, 6, {1, 1, 1, 12, 1}}, Case{{1, 2, 28, 1, 1}, add_day, 1, {1, 3, 1, 1, 1}},
        Case{{1, 2, 27, 1, 1}, add_day, 15, {1, 3, 14, 1, 1}}, Case{{1, 12, 30, 1, 1}, add_day, 1, {2, 1, 1, 1, 1}},
        Case{{1, 1, 20, 1, 1}, add_day, 10, {1, 1, 30, 1, 1}},
        Case{{1, 11, 1, 1, 1}, add_month, 13, {2, 12, 1, 1, 1}}}) {
    set_alltime(c.from[0], c.from[1], c.from[2], c.from[3], c.from[4]);
    c.add(c.by);
    EXPECT_EQ((std::array{get_year(), get_month(), get_day(), get_hour(), get_time()}), c.to);
  }
  set_alltime(2, 1, 20, 4, 1);
  EXPECT_EQ(date_text(), "江湖【二年一月廿十日卯时一刻】");
  set_day(31);
  EXPECT_EQ(get_day(), 20);
  set_alltime(1, 2, 28, 4, 1);
  const int last_of_february = count_day();
  add_day(1);
  EXPECT_EQ(count_day(), last_of_february + 1);
}

TEST_F(Hero, TheLastSaveGrowsOld) {
  EXPECT_EQ(read_diffmin(), 31);
  game_clock.seconds = 1'000'000'019;
  write_min();
  game_clock.seconds += 19 * 60;
  EXPECT_EQ(read_diffmin(), 19);
}

TEST_F(Hero, NumbersAndAddressesInWords) {
  for (const auto& [number, words] : {std::pair{0.0, "零"},
                                      {10, "十"},
                                      {15, "十五"},
                                      {-15, "负十五"},
                                      {20, "二十"},
                                      {105, "一百零五"},
                                      {110, "一百一十"},
                                      {2015, "二千零十五"},
                                      {10050, "一万零五十"},
                                      {100000, "十万"},
                                      {105000000, "一亿零五百万"}})
    EXPECT_EQ(to_chinese(number), words);
  const std::string line = "[03][少侠][02]，叫声[师弟]来[br][掌门]";
  hero.set(F::性别, 1);
  EXPECT_EQ(通用_称谓转换(line), "[03]少侠[02]，叫声师弟来[br][掌门]");
  hero.set(F::性别, 3);
  EXPECT_EQ(通用_称谓转换(line), "[03]女侠[02]，叫声师妹来[br][掌门]");
}

TEST_F(Hero, ThePurseAndPercentagesOfLife) {
  struct Case {
    int attribute;
    double from;
    void (*act)();
    double to;
    const char* said;
  };
  const Spied notices{"notice1"};
  for (const Case& c :
       {Case{银两, 99999000, [] { add_money(5000); }, 99999999, "获得铜钱5000"},
        Case{银两, 200, [] { add_money(0); }, 200, ""},
        Case{基础生命, 1001, [] { add_maxhpmp(基础生命, -33); }, 670, ""},
        Case{基础内力, 801, [] { add_maxhpmp(基础内力, 10); }, 881, ""},
        Case{基础内力, 801, [] { add_maxhpmp(生命值, 10); }, 801, ""},
        Case{生命值, 300, [] { add_hp_percent(-10); }, 199, ""},
        Case{内力值, 300, [] { add_mp_percent(100); }, 801, ""}, Case{生命值, 1, [] { rest(); }, 1001, ""}}) {
    hero.set(基础生命, 1001);
    hero.set(基础内力, 801);
    hero.set(c.attribute, c.from);
    指令_存储属性();
    c.act();
    EXPECT_EQ(hero.number(c.attribute), c.to) << c.attribute << " from " << c.from;
    EXPECT_EQ(notices.said(), c.said);
  }
}

TEST_F(Hero, TitlesAndTheSectsAffection) {
  for (int i = 2; i <= 21; ++i) set_CH("称号" + std::to_string(i));
  EXPECT_TRUE(get_CH("小虾米"));
  EXPECT_TRUE(get_CH("称号20"));
  EXPECT_FALSE(get_CH("称号21")) << "twenty are kept";
  EXPECT_EQ(hero[绰号], Value("称号21"));

  add_schoollove(Affection::丐帮, -80);
  EXPECT_EQ(get_schoollove(Affection::丐帮), Value(0));
  add_schoollove(Affection::丐帮, 500);
  EXPECT_EQ(get_schoollove(Affection::丐帮), Value(500));
}

// Twenty points of parrying, ten of inner force, three of a headband, a vest of 105 and an inner art that hardens.
TEST_F(Hero, WardsOffEachFurtherPointLess) {
  constexpr Rec headband{0x10180001}, vest{0x100b0002}, hard{0x10050086};
  for (const auto& [attribute, worn] : {std::pair{内衣, vest}, {所用内功, hard}}) hero.set(attribute, worn);
  hero.set(F::头戴, headband);
  vest.set(F::系数, 105), hard.set(F::效果等级, 10), hard.set(F::修为等级, 3);
  hero.set(in_effect(拆招), 80), hero.set(in_effect(内功), 60);
  EXPECT_EQ(guard_of_hero(), 6 + 20 + 10 + 3 + 5);
  EXPECT_EQ(guard_of_hero(true), 6 + 5) << "a blow that pierces";
  for (const auto& [points, percent] :
       {std::pair{0.0, 0.0}, {30, 27.5}, {75, 50}, {100, 56.25}, {170, 73.75}, {215, 80}, {400, 80}})
    EXPECT_EQ(warded_off(points), percent) << points;
}

TEST_F(Hero, TheJournalTakesNinetySixNotes) {
  for (int i = 0; i < 97; ++i) set_note("事" + std::to_string(i));
  EXPECT_EQ(Rec{0x10120001}[F::记事], Value("事0"));
  EXPECT_EQ(Rec{0x10120060}[F::记事], Value("事95"));
}

TEST_F(Hero, FiveSectsMakeAGrandMaster) {
  const Spied notices{"notice1"};
  for (int sect = 1; sect <= 5; ++sect) {
    complete_when_all_done(门派宗师, "宗师", 5);
    EXPECT_TRUE(complete_entry(门派宗师, sect));
  }
  EXPECT_EQ(notices.said(), "");
  for (int time = 0; time < 2; ++time) complete_when_all_done(门派宗师, "宗师", 5);
  EXPECT_EQ(notices.said(), "宗师");
}

TEST_F(Hero, PoolsRepeatAfterALoad) {
  通用_随机种子();
  const std::string saved = pack_records();
  std::vector<int> first, again;
  for (int i = 0; i < 5; ++i) first.push_back(通用_取随机());
  Saved(saved).install();
  for (int i = 0; i < 5; ++i) again.push_back(通用_取随机());
  EXPECT_EQ(first, again);
  for (int i = 0; i < 995; ++i) 通用_取随机();
  EXPECT_EQ(通用_取随机(), first[0]);
}

}  // namespace
