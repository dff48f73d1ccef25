#include "game/items/uses.h"

#include "game/hero/hero.h"
#include "game/items/items.h"
#include "names/fields.h"
#include "tests/world.h"

namespace {

class Uses : public WorldTest {
 protected:
  static constexpr Item thing{300};
  static constexpr int held = 5;

  void SetUp() override {
    WorldTest::SetUp();
    for (const auto& [most, value] : {std::pair{基础生命, 1000}, {基础内力, 1000}}) hero.set(most, value);
    指令_存储属性();
  }
  static void is(ItemKind kind, std::initializer_list<std::pair<Field, double>> gives) {
    const Rec record = thing.record();
    record.set(F::类别, int(kind));
    for (Field field : {F::加生命百分比, F::加内力百分比, F::加生命max, F::加内力max, F::加修为, F::加生命最大值,
                        F::加内力最大值, F::解毒, F::解流血, F::解内伤, F::自宫, F::系数})
      record.set(field, 0);
    record.set(F::武功, Value());
    for (const auto& [field, value] : gives) record.set(field, value);
    set_item(thing, held);
  }
  // What the player reads at last; how many were used.
  std::pair<std::string, int> use() {
    make_use_of(thing);
    const std::vector<List> said = notices_.calls();
    return {said.empty() ? "" : said.back().at(0).text(), held - get_item(thing)};
  }
  using Told = std::pair<std::string, int>;

 private:
  const Spied notices_{"notice"}, lines_{"notice1"};
};

TEST_F(Uses, MedicineSaysWhatItCured) {
  struct Case {
    const char *suffers, *cures, *says;
    int used;
  };
  for (const Case& c : {Case{"毒", "毒", "中毒已经解除", 1},
                        {"毒", "血", "吃错了吧！", 0},
                        {"毒", "", "", 0},
                        {"血", "血内", "受伤已经解除", 1},
                        {"内", "毒血", "吃错了吧！", 0},
                        {"毒内", "毒内", "中毒内伤已经解除", 1},
                        {"毒内", "血内", "内伤已经解除", 1},
                        {"毒血", "毒血", "中毒受伤已经解除", 1},
                        {"毒血", "内", "吃错了吧！", 0},
                        {"血内", "毒血内", "内伤受伤已经解除", 1},
                        {"毒血内", "毒血内", "内伤受伤中毒已经解除", 1},
                        {"毒血内", "毒血", "受伤中毒已经解除", 1},
                        {"毒血内", "毒内", "内伤中毒已经解除", 1},
                        {"毒血内", "血内", "内伤受伤已经解除", 1},
                        {"毒血内", "毒", "中毒已经解除", 1},
                        {"", "毒", "已经健康了", 0}}) {
    const auto has = [](const char* all, const char* one) -> int { return std::string_view(all).find(one) + 1 > 0; };
    is(ItemKind::药物,
       {{F::解毒, has(c.cures, "毒")}, {F::解流血, has(c.cures, "血")}, {F::解内伤, has(c.cures, "内")}});
    hero.set(中毒, has(c.suffers, "毒")), hero.set(受伤, has(c.suffers, "血")), hero.set(内伤, has(c.suffers, "内"));
    EXPECT_EQ(use(), Told(c.says, c.used)) << c.suffers << " / " << c.cures;
  }
}

TEST_F(Uses, NothingIsWasted) {
  struct Case {
    ItemKind kind;
    double life, strength;  // what is left
    int restores_life, restores_strength, cures_poison, poisoned;
    Told told;
  };
  constexpr auto food = ItemKind::食物, medicine = ItemKind::药物;
  for (const Case& c : {Case{food, 1, 1, 10, 0, 0, 0, {"已经很饱了", 0}},
                        {food, 0.5, 1, 10, 0, 0, 0, {"", 1}},
                        {food, 0.5, 1, 0, 10, 0, 0, {"已经很饱了", 0}},
                        {food, 1, 0.5, 10, 10, 0, 0, {"", 1}},
                        {food, 0.5, 0.5, 0, 0, 0, 0, {"", 0}},
                        {medicine, 1, 1, 10, 0, 0, 1, {"已经很健康了", 0}},
                        {medicine, 1, 1, 10, 10, 0, 1, {"已经健康了", 0}},
                        // It has helped already: there is nothing left to cure, and nothing to say.
                        {medicine, 0.5, 1, 10, 0, 1, 1, {"", 1}},
                        {medicine, 1, 1, 10, 0, 1, 1, {"中毒已经解除", 1}}}) {
    is(c.kind, {{F::加生命百分比, c.restores_life}, {F::加内力百分比, c.restores_strength}, {F::解毒, c.cures_poison}});
    hero.set(生命值, hero.number(生命上限) * c.life), hero.set(内力值, hero.number(内力上限) * c.strength);
    hero.set(中毒, c.poisoned);
    EXPECT_EQ(use(), c.told) << int(c.kind) << " " << c.life << " " << c.restores_life << c.restores_strength;
  }
  is(medicine, {{F::加修为, 3}, {F::加生命百分比, 10}});
  const double points = hero.number(修为点);
  EXPECT_EQ(use(), Told("功力大增", 1));
  EXPECT_EQ(hero.number(修为点), points + 3);
}

TEST_F(Uses, ManualsAskForWhatTheyNeed) {
  constexpr Rec art{0x10050020};
  struct Case {
    bool able, known, teaches;
    int points;
    const char* says;
    int used, left;
  };
  for (const Case& c : {Case{false, true, true, 0, "不够条件", 0, 0},
                        {true, true, true, 0, "无需重复领悟", 0, 0},
                        {true, false, true, 29, "修为点不够", 0, 29},
                        {true, false, true, 30, "恭喜领悟", 0, 0},
                        {true, false, false, 29, "修为点不够", 0, 29},
                        {true, false, false, 31, "恭喜领悟", 1, 1}}) {
    is(ItemKind::秘籍, {{F::系数, 30}});
    thing.record().set(F::武功, c.teaches ? Value(art) : Value());
    thing.record().set(F::读书, c.able ? 0 : 999);
    art.set(F::等级, int(c.known));
    hero.set(修为点, c.points);
    hero.set(选中物品, thing.record());
    const auto [says, used] = use();
    EXPECT_TRUE(says.starts_with(c.says)) << says;
    EXPECT_EQ(used, c.used);
    EXPECT_EQ(hero.number(修为点), c.left);
    EXPECT_EQ(art[F::等级] == 1, c.known || (c.teaches && c.points == 30));
  }
  set_item(thing, 0);
  art.set(F::等级, 0);
  make_use_of(thing);  // the last one went to a companion
  EXPECT_EQ(get_item(thing), 0);
}

TEST_F(Uses, WhatIsWornStaysWhenTheRestIsThrownAway) {
  is(ItemKind::武器, {});
  make_use_of(thing);
  EXPECT_EQ(rec(hero[武器]), thing.record());
  throw_away(thing);
  EXPECT_EQ(get_item(thing), 1);
  throw_away(thing);
  EXPECT_EQ(get_item(thing), 1);
  hero.set(武器, Value());
  throw_away(thing);
  throw_away(thing);
  EXPECT_EQ(get_item(thing), 0);
}

}  // namespace
