#include "game/people/people.h"

#include "game/achievements/achievements.h"
#include "game/arts/terms.h"
#include "names/fields.h"
#include "names/people.h"
#include "tests/world.h"

// What stories, battles and screens count on in the people of the world.
class People : public WorldTest {
 protected:
  static std::string name(Rec who) { return who[F::姓名].text(); }
  static std::vector<Rec> companions() {
    std::vector<Rec> all;
    for (const Value& entry : 高朋满座[F::进度列表].list())
      all.push_back(Person{entry.entry()[F::编号].whole()}.record());
    return all;
  }
};

// Whoever has nothing to strike with would search for an art for ever when his turn comes.
TEST_F(People, EverybodyCanStrike) {
  ASSERT_FALSE(table("o_role").empty());
  for (const Rec who : table("o_role")) {
    const auto strikes = [&](Field slot) {
      const Rec art = rec(who[slot]);
      return art.exists() && art.number(F::范围) >= 2 && (kind_of(art) < ArtKind::内功 || art[F::招式] == true);
    };
    EXPECT_TRUE(strikes(F::技能1) || strikes(F::技能2) || strikes(F::技能3) || strikes(F::技能4)) << name(who);
    EXPECT_GT(who.number(F::生命), 0) << name(who);
    EXPECT_EQ(who[F::生命], who[person::生命上限]) << name(who);
  }
}

TEST_F(People, CompanionsCanGrowWedAndSpar) {
  for (const Rec who : companions()) {
    EXPECT_TRUE(who[F::性别].has()) << name(who);
    for (int field = person::生命上限; field <= person::速度; ++field)
      EXPECT_LT(who.number(field), who.number(person::most(field))) << name(who) << ' ' << field;
    for (Field line : {F::切磋接受对白, F::切磋拒绝对白}) EXPECT_TRUE(who[line].text().starts_with("   ")) << name(who);
    EXPECT_TRUE(who[F::需求道具1].has()) << name(who);
  }
}

// The two sisters teach from 70 on, and a disciple can win each of them over by 20; in other sects lessons and
// greetings turn around 50.
TEST_F(People, FavoursLeaveLessonsWithinReach) {
  for (Person sister : {丁敏君, 纪晓芙}) EXPECT_TRUE(get_love(sister) >= 50 && get_love(sister) < 70);
  // So does the dream that a new hero chooses.
  for (Person dream : {李莫愁_405, 灭绝师太_406, 东方不败}) EXPECT_TRUE(get_love(dream) >= 50 && get_love(dream) < 70);
  for (Person teacher : {赵志敬, 甄志炳, 俞岱岩, 殷梨亭, 张三丰}) EXPECT_EQ(get_love(teacher), 50);
}

// Life stands in the record, so six bandits need six; they share their looks with another.
TEST_F(People, CommonFightersHaveLivesOfTheirOwn) {
  for (int number = 253; number <= 384; ++number) {
    const Person who{number}, model = looks_of(who);
    EXPECT_TRUE(model.number > 0 && model.number < 253) << number;
    EXPECT_EQ(who.record()[F::性别], model.record()[F::性别]) << number;
  }
  add_role(官兵甲, person::生命, -100);
  EXPECT_LT(官兵甲.record().number(F::生命), 官兵乙.record().number(F::生命));
}

// The random challenger finds a rival for every level among those who no longer grow.
TEST_F(People, ChallengersForEveryLevel) {
  constexpr double bands[] = {10000, 15000, 20000, 25000, 35000, 1e9};
  for (int band = 0; band < 5; ++band) {
    int rivals = 0;
    for (const Rec who : table("o_role")) {
      const double life = who.number(person::生命上限);
      rivals += !who[person::most(person::生命上限)].has() && life >= bands[band] && life < bands[band + 1];
    }
    EXPECT_GE(rivals, 3) << bands[band];
  }
}

// The owner's double is what the practice dummy leaves behind.
TEST_F(People, TheOwnersDoubleIsReady) {
  EXPECT_EQ(name(闻人闲_223.record()), name(闻人闲.record()));
  for (int field : {person::生命上限, person::内力上限, person::生命, person::内力})
    EXPECT_EQ(get_role(闻人闲_223, field), Value(40000));
  for (int field = person::拆招; field <= person::速度; ++field) EXPECT_EQ(get_role(闻人闲_223, field), Value(100));
  for (int slot = 1; slot <= 3; ++slot)
    EXPECT_EQ(get_roleskill(闻人闲_223, slot), Value((int[]){167, 145, 71}[slot - 1] - 2));
}

// Players type names as the screens show them: short ones with two blanks in the middle.
TEST_F(People, ShortNamesAreSpaced) {
  constexpr std::size_t two_characters = 6;
  for (const Rec who : table("o_role")) EXPECT_GT(name(who).size(), two_characters) << name(who);
  EXPECT_EQ(name(乔峰.record()), "乔  峰");
}
