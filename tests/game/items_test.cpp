#include "game/items/items.h"

#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/program.h"
#include "tests/world.h"

namespace {

class Belongings : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    指令_存储属性();
  }
  void TearDown() override { clear_programs(); }
  const Spied notices{"notice1"};
};

TEST_F(Belongings, ComeAndGo) {
  struct Case {
    int carried, change, left;
    const char* notice;
  };
  for (const Case& c : {Case{3, -5, 0, "失去【木剑】x5"}, Case{0, -5, 0, ""}, Case{995, 10, 999, "获得【木剑】x10"},
                        Case{3, 0, 3, ""}}) {
    set_item(item::木剑, c.carried);
    add_item(item::木剑, c.change);
    EXPECT_EQ(get_item(item::木剑), c.left) << c.carried << " " << c.change;
    EXPECT_EQ(notices.said(), c.notice);
  }
}

TEST_F(Belongings, WhatRunsOutLeavesItsKeyAndTheHand) {
  set_item(item::木剑, 2);
  hotkeys.set(11, item::木剑.record());
  hotkeys.set(12, item::竹剑.record());
  hero.set(所用暗器, item::木剑.record());
  add_item(item::木剑, -1);
  EXPECT_EQ(hotkeys[11], Value(item::木剑.record()));
  add_item(item::木剑, -1);
  EXPECT_FALSE(hotkeys[11].has());
  EXPECT_FALSE(hero[所用暗器].has());
  EXPECT_TRUE(hotkeys[12].has());
}

TEST_F(Belongings, MedicineCuresWhatAils) {
  const Rec pill = item::木剑.record();
  for (Field effect : {F::解毒, F::加拳掌, F::加生命最大值}) pill.set(effect, 2);
  set_item(item::木剑, 3);
  hero.set(中毒, 4);
  hero.set(time_of(中毒), 30);
  hero.set(内伤, 4);
  const double fists = hero.number(拳掌), life = hero.number(基础生命);
  use_item(item::木剑, 3);
  EXPECT_EQ(hero[中毒], Value(0));
  EXPECT_EQ(hero[time_of(中毒)], Value(30));
  EXPECT_EQ(hero[内伤], Value(4));
  EXPECT_EQ(hero.number(拳掌), fists + 6);
  EXPECT_EQ(hero.number(基础生命), life + 2);
  notices.said();
  use_item(item::木剑, 1);
  EXPECT_EQ(notices.said(), "使用物品数量大于已有数量");
}

TEST_F(Belongings, OneManualTeachesWhateverIsLeft) {
  constexpr Item manual{115};
  constexpr Art last{31};
  for (int code : {122, 18, 27, 80, 109, 123, 128, 137}) Art{code}.record().set(F::等级, 1);
  set_item(manual, 2);
  use_item(manual, 1);
  EXPECT_EQ(get_magic(last), 1);
  notices.said();
  use_item(manual, 1);
  EXPECT_TRUE(notices.said().ends_with("|没有什么可以领悟了！"));
  EXPECT_EQ(get_item(manual), 0);
}

TEST_F(Belongings, ManualsAskForWhatTheHeroCan) {
  const Rec manual = item::木剑.record();
  manual.set(F::任脉, 1);
  manual.set(F::读书, 30);
  hero.set(选中物品, manual);
  hero.set(读书, 30);
  EXPECT_FALSE(can_use());
  hero.set(任脉, 1);
  EXPECT_TRUE(can_use());
  hero.set(读书, 29);
  EXPECT_FALSE(can_use());
  for (const auto& [slot, piece] : {std::pair{F::头戴, 15}, {F::手戴, 35}, {F::脚穿, 28}})
    hero.set(slot, 0x10180000 + piece);
  EXPECT_TRUE(can_use()) << "the set of legends knows no conditions";
}

TEST_F(Belongings, Bargaining) {
  constexpr Rec eloquent_seal{0x1018002f};
  struct Case {
    double skill;
    bool eloquent;
    double listed, buys, sells;
  };
  eloquent_seal.set(F::转换次数, 2);
  for (const Case& c :
       {Case{30, false, 1000, 925, 1150}, Case{30, true, 1000, 675, 1650}, Case{50, false, 2500, 2187, 3125},
        Case{400, false, 1000, 0, 3000}, Case{10, false, 100, 97, 105}, Case{10, false, 150, 146, 157},
        Case{2, false, 150, 149, 151}, Case{0, true, 250, 187, 375}}) {
    hero.set(交易, c.skill);
    hero.set(F::印记, c.eloquent ? Value(eloquent_seal) : Value());
    EXPECT_EQ(price_to_buy(c.listed), c.buys) << c.skill;
    EXPECT_EQ(price_to_sell(c.listed), c.sells) << c.skill;
  }
}

TEST_F(Belongings, NobodyGainsByBringingBackWhatHeBought) {
  int compared = 0;
  for (const double skill : {0, 37, 101, 250, 400}) {
    hero.set(交易, skill);
    for (const Rec buyer : table("o_shop"))
      for (const Rec seller : table("o_shop"))
        for (const ShopLine& sold : shop_lines)
          for (const ShopLine& bought : shop_lines) {
            const Rec thing = rec(buyer[sold.item]);
            if (buyer[F::类型] != 1 || seller[F::类型] != 0 || !thing || thing != rec(seller[bought.item])) continue;
            const double paid = price_to_sell(99 * offered_for(thing, buyer.number(sold.price)));
            EXPECT_LE(paid, 99 * price_to_buy(seller.number(bought.price))) << skill << ' ' << thing[F::名称].text();
            ++compared;
          }
  }
  EXPECT_GT(compared, 20);
}

TEST_F(Belongings, ADealIsClosedOnlyWithTheMoneyForIt) {
  constexpr Rec shop{0x10130001};
  hero.set(商店, 1);
  hero.set(商店总价, 1000);
  hero.set(交易, 30);
  shop.set(F::物品2, item::木剑.record());
  shop.set(F::数量2, 2);
  set_item(item::木剑, 0);
  hero.set(银两, 924);
  buyresult();
  EXPECT_EQ(notices.said(), "");
  hero.set(银两, 925);
  buyresult();
  EXPECT_EQ(notices.said(), "获得【木剑】x2|失去铜钱925");
  EXPECT_EQ(get_money(), 0);
  sellresult();
  EXPECT_EQ(notices.said(), "获得铜钱1150|失去【木剑】x2");
  add_money(-2000);
  EXPECT_EQ(get_money(), 0);
  EXPECT_EQ(notices.said(), "失去铜钱2000");
}

}  // namespace
