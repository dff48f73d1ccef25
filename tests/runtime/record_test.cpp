#include "runtime/record.h"

#include <cmath>

#include "names/fields.h"
#include "tests/world.h"

using Records = WorldTest;
constexpr Rec shop{0x10130001};

TEST_F(Records, WhatIsMissingReadsAsNothing) {
  const std::string before = pack_records();
  EXPECT_FALSE(Rec{0}[44].has());
  EXPECT_FALSE(Rec{0x1003ffff}[44].has());
  EXPECT_FALSE(Rec{0xffffffff}[44].has());
  EXPECT_FALSE(hero[F::记事本].has());
  EXPECT_EQ(table("o_files")[1].id, 0x10160003u);
  EXPECT_ANY_THROW(hero.set(F::记事本, 1));
  EXPECT_ANY_THROW(hero.set(44, "a text"));
  EXPECT_EQ(pack_records(), before);
}

// Nothing, 0, false and "" stay four different things through a save; so do emptied fields and lists changed in place.
TEST_F(Records, ASaveHoldsWhatPlayHasWritten) {
  misc.set(F::生存, 0);
  misc.set(F::显示公告, false);
  misc.set(F::密令, "");
  shop.set(F::物品1, Value());
  hero.set(45, -2.5);
  misc.list(F::默认队伍).push_back(7);
  const std::string bytes = pack_records();

  reset_records();
  EXPECT_TRUE(shop[F::物品1].has());
  EXPECT_FALSE(misc[F::默认队伍].has());
  Saved(bytes).install();
  EXPECT_EQ(misc[F::生存], Value(0));
  EXPECT_EQ(misc[F::显示公告], Value(false));
  EXPECT_EQ(misc[F::密令], Value(""));
  EXPECT_FALSE(misc[F::死亡次数].has());
  EXPECT_FALSE(shop[F::物品1].has());
  EXPECT_EQ(hero[45], Value(-2.5));
  EXPECT_EQ(misc[F::默认队伍], Value(List{7}));
  EXPECT_EQ(pack_records(), bytes);

  hero.set(45, std::nan(""));
  Saved(pack_records()).install();
  EXPECT_EQ(hero[45], Value(0));
}

TEST_F(Records, ListsAreCopiedOnTheFirstWrite) {
  const Value before = Value(List{1, 2});
  misc.set(F::默认队伍, before);
  misc.list(F::默认队伍).push_back(3);
  EXPECT_EQ(before, Value(List{1, 2}));
  EXPECT_EQ(misc[F::默认队伍], Value(List{1, 2, 3}));
}

TEST_F(Records, SingleTablesCanBeTakenFromASave) {
  hero.set(44, 1);
  misc.set(F::生存, 1);
  const Saved saved(pack_records());
  reset_records();
  saved.install({"o_misc"});
  EXPECT_EQ(misc[F::生存], Value(1));
  EXPECT_NE(hero[44], Value(1));
  EXPECT_EQ(saved.read(hero, 44), Value(1));
}

// Tables change, and a file may come from anybody: where play could not have left a value, the tables hold.
TEST_F(Records, ASaveSaysOnlyWhatPlayCouldHaveLeft) {
  constexpr Rec item{0x100b0001}, store{0x10190001}, sects{0x1017000e}, world_map{0x10060001};
  const auto owned = [](Rec piece, Value count) { return Entry{{F::代码, piece}, {F::数量, count}}; };
  const Rec piece = make_copy({0x10180002}), lost{0x70180009};
  const Value all_sects = sects[F::进度列表];
  const struct {
    Rec record;
    Field field;
    Value written, read;
  } cases[] = {{hero, 44, Value(), 200},
               {hero, 45, 1e300, 1e9},
               {hero, 121, 13.5, 12},
               {hero, 140, 0x1006ffff, world_map},
               {hero, 140, item, world_map},
               {hero, F::头戴, piece, piece},
               {hero, F::手戴, lost, Value()},
               {item, F::数量, 1e18, 999},
               {misc, F::加血阈值, 5, 10},
               {misc, F::自动技能序号, 9, 7},
               {item, F::名称, Value(), item[F::名称]},
               {item, F::名称, std::string(1000000, '-'), item[F::名称]},
               {store, F::装备, List{owned(lost, 1), owned(piece, 2), Entry{}, owned(piece, Value())},
                List{owned(piece, 2), owned(piece, 0)}},
               {sects, F::进度列表, List{}, all_sects},
               {world_map, F::城市列表, List{1, Entry{}}, world_map[F::城市列表]}};
  for (const auto& c : cases) {
    c.record.set(c.field, c.written);
    Saved(pack_records()).install();
    EXPECT_EQ(c.record[c.field], c.read) << c.record.id << ' ' << c.field.name();
  }
}

// However a file is cut or bent, it is refused, or it is read without harm.
TEST_F(Records, DamagedBytesChangeNothing) {
  misc.list(F::默认队伍).assign(20, List{1, "二"});
  misc.set(F::密令, "桃花");
  hero.set(45, 2.5);
  const std::string bytes = pack_records();
  for (std::size_t n = 0; n < bytes.size(); ++n) {
    EXPECT_THROW(Saved(bytes.substr(0, n)), std::runtime_error) << n;
    for (int bit = 0; bit < 8; ++bit) {
      std::string bent = bytes;
      bent[n] = static_cast<char>(bent[n] ^ (1 << bit));
      try {
        Saved{bent};
      } catch (const std::runtime_error&) {}
    }
  }
  EXPECT_EQ(pack_records(), bytes);
}
