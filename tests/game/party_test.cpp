#include "game/party/party.h"

#include <set>

#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "game/party/voices.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tests/world.h"

namespace {

class Party : public WorldTest {
 protected:
  static std::vector<int> members() {
    std::vector<int> all;
    for (int slot = 1; slot <= most_companions; ++slot)
      if (party[slot].has()) all.push_back(Person::of(rec(party[slot])).number);
    return all;
  }
  static std::string name_of(int number) { return "【" + Person{number}.record()[F::姓名].text() + "】"; }
  const Spied notices{"notice1"};
};

TEST_F(Party, KeepsItsOrder) {
  for (int who : {1, 2, 3, 4}) join(Person{who}, 1);
  EXPECT_EQ(notices.said(), "");
  join(Person{2});
  EXPECT_EQ(notices.said(), name_of(2) + "已经在队伍");
  leave(Person{2});
  EXPECT_EQ(members(), (std::vector{1, 3, 4}));
  EXPECT_FALSE(party[4].has());
  leave(Person{2});
  leave(Person{4});
  EXPECT_EQ(members(), (std::vector{1, 3}));
}

TEST_F(Party, TakesTwelveAndRemembersAll) {
  for (int who = 1; who <= 13; ++who) join(Person{who});
  EXPECT_TRUE(team_full());
  EXPECT_FALSE(in_team(Person{13}));
  EXPECT_TRUE(notices.said().ends_with(name_of(12) + "加入队伍"));
  const auto done = [](int who) {
    for (const Value& entry : 高朋满座[F::进度列表].list())
      if (entry.entry()[F::编号] == who) return entry.entry()[F::完成] == 1;
    return false;
  };
  EXPECT_TRUE(done(13));
  EXPECT_FALSE(done(14));
  leave(Person{5});
  EXPECT_EQ(members(), (std::vector{1, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12}));
  EXPECT_FALSE(team_full());
}

TEST_F(Party, FriendsOfManyLivesComeAtTheirBest) {
  const auto parry = [](int who) { return Person{who}.record().number(person::拆招); };
  for (int who : {1, 2, 3}) {
    Person{who}.record().set(person::拆招, 10);
    Person{who}.record().set(person::most(person::拆招), who == 3 ? Value() : Value(90));
  }
  hero.set(周目, 9);
  join(Person{1});
  hero.set(周目, 10);
  join(Person{2});
  join(Person{3});
  EXPECT_EQ(parry(1), 10);
  EXPECT_EQ(parry(2), 90);
  EXPECT_EQ(parry(3), 10);
}

TEST_F(Party, CompanionsGrowByFighting) {
  constexpr Person who{1};
  const Rec record = who.record();
  for (int field = 1; field <= 8; ++field) record.set(field, 100), record.set(person::most(field), 100);
  EXPECT_TRUE(通用_是否满属性(who));
  record.set(person::most(person::生命上限), 5000);
  EXPECT_FALSE(通用_是否满属性(who));
  add_exp(who, 9999);
  EXPECT_EQ(record[person::生命上限], Value(100));
  add_exp(who, 5);
  EXPECT_EQ(record[F::经验值], Value(0));
  EXPECT_GE(record.number(person::生命上限), 350);
  EXPECT_LE(record.number(person::生命上限), 600);
  EXPECT_EQ(record[person::攻击], Value(100));
  record.set(person::most(person::生命上限), Value());
  EXPECT_TRUE(通用_是否满属性(who));
}

// Two who could swap their lines have no voice of their own yet.
TEST_F(Party, WhoeverMayJoinSpeaksInHisOwnWords) {
  std::set<std::string> lines;
  for (const Rec record : table("o_role")) {
    if (!record[F::潜力].has()) continue;
    const Person who = Person::of(record);
    const Voice& voice = voice_of(who);
    EXPECT_EQ(voice.who, who) << name_of(who.number);
    const bool has_taste = who.record()[F::喜好物种类] != 0;
    for (const char* line : {voice.longs, voice.asks, voice.denied, voice.thanks, voice.worn, voice.seeks,
                             voice.satisfied, voice.unhurt, voice.healed, voice.won, voice.protests, voice.leaves,
                             voice.stays, has_taste ? voice.relishes : voice.longs}) {
      ASSERT_TRUE(line) << name_of(who.number);
      EXPECT_TRUE(lines.insert(line).second || line == voice.longs) << name_of(who.number) << line;
    }
    for (const char* line : {voice.asks, voice.worn, voice.seeks, voice.won})
      EXPECT_NE(about(line, "酒"), line) << name_of(who.number);
    EXPECT_EQ(about(voice.longs, "酒") != voice.longs, has_taste) << name_of(who.number);
  }
}

// The inventory's panel waits while the question stands.
TEST_F(Party, ARefusedPriceLeavesThePanelAsItWas) {
  auto inventory = std::make_shared<Node>(Node::Kind::group, "v_item");
  Node& panel = inventory->add(std::make_shared<Node>(Node::Kind::group, "队伍"));
  Node& field = panel.add(std::make_shared<Node>(Node::Kind::group, "输入框"));
  stage.add(inventory);
  Person{1}.record().set(F::性别, 1);
  join(Person{1}, 1);
  misc.set(F::队员编号, 1);
  hero.set(选中物品, 0x100b005d);
  run_program("asking", [] { call("通用_自宫_2"); });
  run_programs();
  EXPECT_FALSE(field.visible);
  trig_event("选择结束");
  run_programs();
  EXPECT_TRUE(field.visible);
  EXPECT_EQ(Person{1}.record()[F::性别], Value(1));
  clear_programs();
  stage.remove("v_item");
}

}  // namespace
