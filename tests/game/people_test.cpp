#include "game/people/people.h"

#include "game/hero/hero.h"
#include "names/fields.h"
#include "tests/world.h"

namespace {

class Folk : public WorldTest {};

TEST_F(Folk, GrowWithinTheirBounds) {
  constexpr Person who{1};
  const auto grown = [&](int field, double from, double cap, double by, int lives) {
    who.record().set(field, from);
    who.record().set(person::most(field), cap);
    hero.set(周目, lives);
    add_role(who, field, by);
    return who.record().number(field);
  };
  EXPECT_EQ(grown(person::拆招, 100, 120, 50, 1), 120);
  EXPECT_EQ(grown(person::拆招, 120, 120, 2, 3), 122);
  EXPECT_EQ(grown(person::拆招, 120, 120, 3, 3), 120);
  EXPECT_EQ(grown(person::生命上限, 5000, 5000, 2000, 2), 5000);
  EXPECT_EQ(grown(person::生命上限, 5000, 5000, 2000, 9), 7000);
  set_love(who, 25);
  add_love(who, -30);
  EXPECT_EQ(get_love(who), 10);
}

TEST_F(Folk, FieldsKeepTheirRange) {
  constexpr Person usual{9}, dummy{223};
  struct Case {
    Person who;
    int field;
    double from, by, to;
  };
  for (const Case& c :
       {Case{usual, person::好感, 90, 30, 100}, Case{usual, person::熟练度, 40, -999, 0},
        Case{usual, person::熟练度, 40, 9999, 10039}, Case{usual, person::生命, 200, -500, 0},
        Case{usual, person::生命, 600, 500, 800}, Case{usual, 中毒, 2, -3, 0}, Case{usual, 被动一, 7, 1, 7},
        Case{usual, person::内力上限, 99000, 5000, 99999}, Case{dummy, person::内力上限, 99000, 5000, 104000}}) {
    for (int field : {1, 2}) c.who.record().set(field, 800), c.who.record().set(person::most(field), Value());
    set_role(c.who, c.field, c.from);
    add_role(c.who, c.field, c.by);
    EXPECT_EQ(get_role(c.who, c.field), Value(c.to)) << c.field << " from " << c.from << " by " << c.by;
  }
  const Spied notices{"notice1"}, boxes{"notice"};
  EXPECT_FALSE(get_role(Person{0}, 1).has());
  EXPECT_EQ(notices.said(), "");
  EXPECT_FALSE(get_role(usual, 20).has());
  EXPECT_EQ(notices.said(), "代码错误");
  add_role(Person{60000}, 1, 1);
  EXPECT_EQ(boxes.said(), "人物编号错误");
}

TEST_F(Folk, LearnIntoOneOfFourPlaces) {
  constexpr Person who{9};
  constexpr Art art{60};
  const Spied notices{"notice1"};
  set_friend_skill(who, 2, art.code, 80);
  EXPECT_EQ(notices.said(), "【" + who.record()[F::姓名].text() + "】领悟【" + art.record()[F::名称].text() + "】");
  EXPECT_EQ(get_roleskill(who, 2), Value(58));
  EXPECT_EQ(get_role(who, person::熟练度 + 1), Value(80));
  EXPECT_EQ(get_npcskill(who, art.record()), 1);
  set_roleskill(who, 5, art.code);
  set_roleskill(who, 2, -1);
  EXPECT_EQ(get_npcskill(who, art.record()), 1);
  set_roleskill(who, 2, 0);
  EXPECT_EQ(get_npcskill(who, art.record()), 0);
}

// Whoever has no bounds gets none from a piece of equipment.
TEST_F(Folk, WithoutBoundsKeepTheirLife) {
  constexpr Person who{1};
  who.record().set(person::生命上限, 800);
  who.record().set(person::most(person::生命上限), Value());
  add_role(who, person::most(person::生命上限), 100);
  add_role(who, person::生命上限, 100);
  EXPECT_EQ(who.record().number(person::生命上限), 900);
}

}  // namespace
