#include "game/equipment/equipment.h"

#include "game/hero/hero.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "tests/world.h"

namespace {

constexpr Rec model(int number) { return {0x10180000u + std::uint32_t(number)}; }

// The next numbers that the pools give.
void draw_next(int large, int treasure, int usual = 50) {
  misc.set(F::大随机库, List{large});
  misc.set(F::大随机序号, 1);
  misc.set(F::宝物随机库, List{treasure, treasure});
  misc.set(F::宝物随机序号, 1);
  misc.set(F::随机库, List{usual});
  misc.set(F::随机序号, 1);
}

class Equipment : public WorldTest {
 protected:
  const Spied notices{"notice1"};

  static const List& stored() { return storehouse[F::装备].list(); }
  static int count_of(Rec piece) {
    for (const Value& entry : stored())
      if (rec(entry.entry()[F::代码]) == piece) return entry.entry()[F::数量].whole();
    return -1;
  }
  static Rec newest() { return rec(stored().back().entry()[F::代码]); }
  static void fill_store(std::size_t entries) {
    while (stored().size() < entries) add_equip(make_copy(model(1)), 1);
  }
};

// ---- A full store

TEST_F(Equipment, AFullStoreTakesNothingNewAndLosesNothing) {
  const Rec worn = make_copy(model(10));
  add_equip(worn, 1);
  hero.set(F::头戴, worn);
  add_equip(worn, -1);
  fill_store(181);
  EXPECT_EQ(notices.said(), "");

  add_equip(make_copy(model(2)), 1);
  通用_抽礼物(1, 0);
  produce_equip(model(2), 1);
  const std::string full = "装备太多已经无法获取更多，清清[03]百宝箱[01]";
  EXPECT_EQ(notices.said(), full + "|" + full + "|送来的这件没处放，只好舍了|" + full);
  EXPECT_EQ(stored().size(), 181u);

  通用_检测装备();
  EXPECT_EQ(count_of(worn), 0) << "what is worn keeps its entry";
  hero.set(F::头戴, Value());
  add_equip(worn, 1);
  EXPECT_EQ(count_of(worn), 1);
}

TEST_F(Equipment, ACompanionWhoComesBackCanUndressIntoAFullStore) {
  constexpr Person friend_{7};
  const Rec cap = make_copy(model(1));
  add_equip(cap, 1);
  join(friend_);
  通用_替换装备(friend_.record(), cap);
  add_equip(cap, -1);
  leave(friend_);
  通用_检测装备();
  EXPECT_EQ(count_of(cap), -1) << "he took it along";
  fill_store(181);
  join(friend_);
  add_equip(cap, 1);
  EXPECT_EQ(count_of(cap), 1);
}

TEST_F(Equipment, ChangesHandsWithoutLoss) {
  const Rec cap = make_copy(model(1)), crown = make_copy(model(2)), hairpin = make_copy(model(14));
  for (const Rec piece : {cap, crown, hairpin}) add_equip(piece, 1);
  hairpin.set(F::需求性别, 0);
  hero.set(F::性别, 1);
  for (const Person who : {Person{}, Person{7}}) {
    const Rec wearer = who.number ? who.record() : hero;
    wear(who, cap);
    wear(who, crown);
    EXPECT_EQ(rec(wearer[F::头戴]), crown);
    EXPECT_EQ(count_of(cap), 1);
    EXPECT_EQ(count_of(crown), 0);
    wear(who, hairpin);
    EXPECT_EQ(notices.said(), "[03]无法装备此装备！");
    EXPECT_EQ(rec(wearer[F::头戴]), crown);
    take_off(who, 1);
    take_off(who, 1);
    EXPECT_FALSE(wearer[F::头戴].has());
    EXPECT_EQ(count_of(crown), 1);
  }
  hero.set(F::性别, 3);
  wear({}, hairpin);
  EXPECT_EQ(rec(hero[F::头戴]), hairpin);

  // Its entry was thrown away with the others of its kind: without room it stays on his head.
  add_equip(hairpin, -1, true);
  fill_store(181);
  take_off({}, 1);
  wear({}, crown);
  EXPECT_EQ(rec(hero[F::头戴]), hairpin);
  EXPECT_EQ(count_of(crown), 1);
}

TEST_F(Equipment, TheNewYearPackWaitsForRoom) {
  通用_发放礼包();
  misc.set(F::新年礼包, 1);
  hero.set(等级, 49);
  通用_发放礼包();
  EXPECT_EQ(notices.calls().size(), 2u);
  hero.set(等级, 50);
  fill_store(179);
  通用_发放礼包();
  EXPECT_EQ(misc[F::新年礼包], Value(1));
  storehouse.list(F::装备).clear();
  通用_发放礼包();
  EXPECT_EQ(stored().size(), 3u);
  notices.said();
  通用_发放礼包();
  EXPECT_EQ(notices.said(), "你已经领取过该礼包，请关注后续活动！");
}

// ---- Luck

TEST_F(Equipment, QualityFollowsFromTheRoll) {
  struct Case {
    int model, roll;
    bool talented;
    int quality;
    const char* name;
  };
  for (const Case& c : {Case{5, 5890, false, 1, "普通的白云冲霄冠"}, Case{5, 5891, false, 2, "華麗的白云冲霄冠"},
                        Case{5, 5791, true, 2, "華麗的白云冲霄冠"}, Case{5, 9890, false, 3, "璀璨的白云冲霄冠"},
                        Case{5, 9990, false, 4, "五彩的白云冲霄冠"}, Case{5, 10000, false, 5, "傳家的白云冲霄冠"},
                        Case{10, 1, false, 4, "游俠之浩然無塵冠"}}) {
    hero.set(被动一, c.talented ? 16 : 0);
    misc.set(F::奇才, 1);
    draw_next(c.roll, 1);
    produce_equip(model(c.model), 1, 1);
    EXPECT_EQ(newest()[F::品质], Value(c.quality)) << c.roll;
    EXPECT_EQ(newest()[F::名称], Value(c.name));
  }
  EXPECT_NE(notices.said().find("得到[07]【傳家的白云冲霄冠】|得到【[07]游俠之浩然無塵冠】"), std::string::npos);
  draw_next(1, 1);
  功能_物品转换(newest(), 1);
  EXPECT_EQ(newest()[F::名称], Value("浩然無塵冠"));
}

// The first of a head's effects is life: 5000, as much again as the pool says, and 500 for each life after the second.
TEST_F(Equipment, TheBestPiecesCarryAnEffectAndGrowOnceWithTheHerosLives) {
  hero.set(周目, 5);
  draw_next(10000, 10);
  produce_equip(model(5), 1, 1, 0, 1);
  const Rec cap = newest();
  EXPECT_EQ(cap[F::特效], Value(101));
  EXPECT_EQ(cap[F::生命], Value(5000 + 500 + 3 * 500));
  EXPECT_GE(cap.number(F::拆招), 33);
  EXPECT_LE(cap.number(F::拆招), 38 + 3);
  EXPECT_EQ(cap[F::轻身], Value(0));
  draw_next(10000, 10);
  功能_物品转换(cap, 1, 0, 1);
  EXPECT_EQ(cap[F::生命], Value(5500));
  EXPECT_EQ(cap[F::转换次数], Value(2));
  draw_next(1, 10);
  功能_物品转换(cap, 1);
  EXPECT_EQ(cap[F::特效], Value(101));
  EXPECT_EQ(cap[F::生命], Value(100));
}

TEST_F(Equipment, WhatIsDrawn) {
  const Spied produced{"produce_equip"};
  struct Case {
    int kind, roll, drawn, model, treasure = 0, set = 0;
  };
  for (const Case& c :
       {Case{1, 5390, 51, 6}, Case{1, 5390, 50, 1}, Case{1, 5391, 50, 3}, Case{2, 8391, 1, 32}, Case{3, 8391, 50, 20},
        Case{2, 9891, 1, 33}, Case{1, 9991, 1, 9}, Case{2, 9991, 1, 35}, Case{3, 9991, 1, 23}, Case{1, 9991, 100, 15},
        Case{2, 9991, 100, 40}, Case{3, 9991, 100, 29}, Case{3, 1, 50, 22, 1}, Case{2, 1, 50, 39, 2, 3},
        Case{9, 5391, 34, 31}, Case{9, 5391, 67, 17}}) {
    draw_next(c.roll, c.drawn);
    通用_抽礼物(c.kind, 1, 0, 0, 0, c.treasure, c.set);
    EXPECT_EQ(produced.calls().at(0).at(0), Value(model(c.model))) << c.kind << " " << c.roll << " " << c.drawn;
  }
}

// ---- What somebody wears and is

TEST_F(Equipment, CompanionsBecomeWhatTheyWear) {
  constexpr Person who{7};
  const Rec companion = who.record(), head = model(10), hands = model(36), feet = model(25), plain = model(1);
  for (int field : {person::生命上限, person::内力上限})
    companion.set(field, 5000), companion.set(person::most(field), 5000);
  companion.set(F::生命, 3000);
  feet.set(F::生命, 700);
  const auto life = [&] {
    return std::array{companion.number(person::生命上限), companion.number(person::most(person::生命上限)),
                      companion.number(F::生命)};
  };
  通用_替换装备(companion, head);
  通用_替换装备(companion, hands);
  EXPECT_EQ(life(), (std::array{7500.0, 7500.0, 5500.0}));
  通用_替换装备(companion, feet);
  EXPECT_EQ(life(), (std::array{10700.0, 10700.0, 8000.0}));
  EXPECT_EQ(通用_取得套装(who, 1), 3);
  const double parry = companion.number(person::拆招);
  通用_替换装备(companion, plain);
  EXPECT_EQ(life(), (std::array{8200.0, 8200.0, 5500.0}));
  EXPECT_EQ(companion.number(person::拆招), parry - 25 + 5);
  companion.set(F::生命, 100);
  通用_卸下装备(companion, feet);
  EXPECT_EQ(life(), (std::array{5000.0, 5000.0, 0.0}));
}

TEST_F(Equipment, EffectsCountWhereTheyAreWorn) {
  constexpr Rec battle{0x10150001}, seal{0x10180035};
  constexpr int exciting = 407, encouraging = 8;
  seal.set(F::特效, exciting);
  hero.set(F::印记, seal);
  EXPECT_FALSE(通用_取得装备特效({}, exciting)) << "a seal sleeps until its story has ended perfectly";
  seal.set(F::转换次数, 2);
  EXPECT_TRUE(通用_取得装备特效({}, exciting));
  for (int wrong : {99, 500, 107}) EXPECT_FALSE(通用_取得装备特效({}, wrong));

  for (Field place : {F::team2, F::team3, F::team4, F::team5}) battle.set(place, 0);
  battle.set(F::模式, 4);
  EXPECT_FALSE(通用_取得我方装备特效(exciting)) << "the hero only looks on";
  battle.set(F::模式, 3);
  EXPECT_TRUE(通用_取得我方装备特效(exciting));

  hero.set(门派被动, encouraging);
  EXPECT_TRUE(通用_取得我方队伍特效(encouraging));
  misc.set(F::被动开关, 0);
  EXPECT_FALSE(通用_取得我方队伍特效(encouraging));
  constexpr Person companion{7};
  companion.record().set(被动一, encouraging);
  battle.set(F::team3, companion.number);
  EXPECT_TRUE(通用_取得我方队伍特效(encouraging));
  companion.record().set(F::生命, 0);
  EXPECT_FALSE(通用_取得我方队伍特效(encouraging));
}

TEST_F(Equipment, APerfectEndingWakesTheFirstSealOfItsStory) {
  constexpr Rec seal{0x1018002a}, carried{0x101e0002};
  const Rec twin = make_copy(seal);
  EXPECT_FALSE(通用_拥有印记(2));
  for (const Rec each : {seal, twin}) add_equip(each, 1);
  EXPECT_TRUE(通用_拥有印记(2));
  EXPECT_FALSE(通用_拥有印记(3));
  通用_印记状态();
  EXPECT_EQ(seal[F::转换次数], Value(0));
  carried.set(F::完美, 1);
  通用_印记状态();
  EXPECT_EQ(seal[F::转换次数], Value(2));
  EXPECT_EQ(twin[F::转换次数], Value(0));
}

}  // namespace
