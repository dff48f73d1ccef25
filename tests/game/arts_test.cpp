#include "game/arts/arts.h"

#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "names/fields.h"
#include "runtime/screens.h"
#include "tests/world.h"

namespace {

class Learning : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    指令_存储属性();
  }
  static void put_on_key(int key, Art art) { hotkeys.set(key, art.record()); }
  const Spied notices{"notice1"};
};

TEST_F(Learning, LevelsFollowFromPractice) {
  constexpr Art art{43};
  struct Case {
    double mastery, proficiency;
    int hero, others;
  };
  for (const Case& c : {Case{440, 9, 1, 1}, Case{440, 10, 2, 2}, Case{450, 10, 2, 1}, Case{450, 449, 9, 9},
                        Case{450, 450, 10, 9}, Case{450, 451, 10, 10}, Case{630, 84, 4, 3}, Case{630, 0, 3, 1}}) {
    art.record().set(F::满级熟练度, c.mastery);
    art.record().set(F::等级, 3);
    set_magicexp(art, c.proficiency);
    逻辑整理_武功等级();
    EXPECT_EQ(get_magic(art), c.hero) << c.mastery << " " << c.proficiency;
    EXPECT_EQ(逻辑整理_NPC武功等级(art.index(), c.proficiency), c.others) << c.mastery << " " << c.proficiency;
  }
  EXPECT_EQ(逻辑整理_NPC武功等级(5000, 1), 10);
}

TEST_F(Learning, TheOceanWashesAllStrengthAway) {
  constexpr Art ocean{132};
  hero.set(基础内力, 3000);
  learnmagic(ocean);
  EXPECT_EQ(hero[基础内力], Value(1));
  EXPECT_EQ(notices.said(), "散去内力领悟北冥神功");
}

TEST_F(Learning, CultivationCostsAPointAndItsFirstLevelTheMeridians) {
  constexpr Art art{150};
  const Spied boxes{"notice"};
  hero.set(选中武功, art.record());
  struct Case {
    ArtKind kind;
    int level, points, meridian;
    const char* says;
    int after, left;
  };
  for (const Case& c : {Case{ArtKind::内功, 0, 3, 0, "修为提升", 1, 2},
                        {ArtKind::轻功, 0, 3, 1, "条件不够", 0, 3},
                        {ArtKind::轻功, 1, 3, 1, "修为提升", 2, 2},
                        {ArtKind::内功, 1, 0, 0, "修为点不够", 1, 0},
                        {ArtKind::内功, 5, 3, 0, "已经登峰造极", 5, 3},
                        {ArtKind::绝招, 1, 3, 0, "绝招无需升级！", 1, 3},
                        {ArtKind::阵法, 1, 3, 0, "阵法已经登峰造极！", 1, 3}}) {
    art.record().set(F::类别, int(c.kind));
    art.record().set(F::任脉, c.meridian);
    set_magic_lv(art, c.level);
    hero.set(修为点, c.points);
    cultivate(art.record());
    EXPECT_EQ(boxes.said(), c.says);
    EXPECT_EQ(get_magic_lv(art), c.after);
    EXPECT_EQ(hero.number(修为点), c.left);
  }
}

TEST_F(Learning, TheSeventhKeyFollowsWhatIsWornLast) {
  constexpr Art inner{150}, light{160};
  const Spied boxes{"notice"};
  inner.record().set(F::类别, int(ArtKind::内功)), inner.record().set(F::招式, true);
  light.record().set(F::类别, int(ArtKind::轻功)), light.record().set(F::招式, false);
  make_ready(inner.record());
  EXPECT_EQ(boxes.said(), "修为等级不够装备");
  EXPECT_FALSE(hero[所用内功].has());
  for (Art art : {inner, light}) set_magic_lv(art, 1);
  make_ready(inner.record());
  EXPECT_EQ(rec(hotkeys[7]), inner.record());
  make_ready(light.record());
  EXPECT_FALSE(hotkeys[7].has());
  EXPECT_EQ(rec(hero[所用内功]), inner.record());
  EXPECT_EQ(rec(hero[所用轻功]), light.record());
}

TEST_F(Learning, GraduatesBearTheirSectsMark) {
  struct Case {
    int sect;
    const char* master;
    int trait;
    const char* notice;
  };
  for (const Case& c : {Case{0, "", 0, ""}, Case{3, "岳不群", 9, "领悟【见切】"}, Case{3, "风清扬", 3, "领悟【先攻】"},
                        Case{11, "", 36, "领悟【灭绝】"}}) {
    hero.set(门派, c.sect);
    hero.set(师承, c.master);
    出师_增加被动();
    EXPECT_EQ(hero[门派被动], Value(c.trait)) << c.sect;
    EXPECT_EQ(notices.said(), c.notice);
  }
}

TEST_F(Learning, AReforgeGivesBackWhatWasSpent) {
  constexpr Art inner{132}, light{164};
  constexpr Rec meridian{0x100a0004};
  set_magic_lv(inner, 3);
  set_magic_lv(light, 2);
  meridian.set(F::打通数量, 7);
  meridian.set(F::是否打通, true);
  hero.set(任脉, 1);
  hero.set(内功, 30);
  hero.set(所用内功, inner.record());
  hero.set(所用轻功, light.record());
  put_on_key(7, inner);
  const double points = hero.number(修为点);
  指令_重铸();
  EXPECT_EQ(hero.number(修为点), points + 12);
  EXPECT_EQ(hero[内功], Value(23));
  EXPECT_EQ(hero[任脉], Value(0));
  EXPECT_EQ(meridian[F::是否打通], Value(false));
  EXPECT_FALSE(hero[所用内功].has() || hero[所用轻功].has() || hotkeys[7].has());
  EXPECT_EQ(get_magic_lv(inner) + get_magic_lv(light), 0);
  指令_重铸();  // there is nothing left to give back
  EXPECT_EQ(hero.number(修为点), points + 12);
}

// What a perfect pupil keeps for his next lives is no reason to forget what he has trained in this one.
TEST_F(Learning, PerfectPupilsKeepTheirArtsAndWhatTheyHaveTrained) {
  constexpr Art sword{229}, formation{186};
  hero.set(门派, 1);
  call("通用-门派完美判断");
  EXPECT_FALSE(门派宗师[F::进度列表].list()[0].entry()[F::完美].has());
  learnmagic(sword);
  learnmagic(formation);
  call("通用-门派完美判断");
  EXPECT_TRUE(门派宗师[F::进度列表].list()[0].entry()[F::完美]);

  set_magicexp(sword, 300);
  formation.record().set(F::等级, 0);
  notices.said();
  call("通用-门派完美发放奖励");
  EXPECT_EQ(get_magicexp(sword), 300);
  EXPECT_EQ(get_magic_lv(sword), 5);
  EXPECT_EQ(get_magic(formation), 1);
  EXPECT_EQ(notices.calls().size(), 1u);
}

TEST_F(Learning, AutomaticAttacksTakeWhatIsReady) {
  constexpr Art fists{84}, darts{4}, still{152}, ultimate{229};
  const auto next = [] { return call("通用_选择自动攻击武功"); };
  EXPECT_FALSE(next().has()) << "there is no battle";
  auto screen = std::make_shared<Node>(Node::Kind::group, "v_battle");
  stage.add(screen);
  EXPECT_EQ(next(), Value(207));
  put_on_key(1, fists);
  put_on_key(2, darts);
  put_on_key(7, still);
  EXPECT_EQ(next(), Value(fists.index())) << "he has no darts to throw";
  hero.set(所用暗器, Item{40}.record());
  EXPECT_EQ(next(), Value(darts.index()));
  misc.set(F::自动技能序号, 1);
  EXPECT_EQ(next(), Value(fists.index()));
  put_on_key(8, ultimate);
  hero.set(怒气, 100);
  EXPECT_EQ(next(), Value(ultimate.index()));
  EXPECT_EQ(hero[怒气], Value(0));
  stage.remove("v_battle");
}

}  // namespace
