#include "game/codes.h"
#include "names/fields.h"
#include "tests/world.h"

// What shops, smiths, gifts and battles count on in items and equipment.
class Items : public WorldTest {};

static Rec item(int code) { return Item{code}.record(); }

TEST_F(Items, StandInTheRangesThatStoriesDrawFrom) {
  enum Kind { weapon = 1, hidden, lining, coat, manual, food, wine, tea, medicine, things, poison };
  struct Range {
    int first, last;
    Kind kind;
  };
  for (const Range& range : {Range{2, 62, weapon},
                             {63, 71, hidden},
                             {73, 78, lining},
                             {79, 91, coat},
                             {149, 186, food},
                             {187, 199, wine},
                             {201, 211, tea},
                             {291, 294, poison}})
    for (int code = range.first; code <= range.last; ++code)
      EXPECT_EQ(item(code)[F::类别], Value(int(range.kind))) << code;
  ASSERT_GE(table("o_item").size(), 345u);
  for (const Rec each : table("o_item")) {
    const int kind = int(each.number(F::类别));
    const bool strikes = kind == hidden || (kind == weapon && each.number(F::类型) > 0);
    EXPECT_TRUE(!strikes || each.number(F::系数) >= 200) << each[F::名称].text();
    if (kind == medicine) {
      double effect = 0;
      for (Field field : {F::加生命百分比, F::加内力百分比, F::加生命最大值, F::加内力最大值, F::加修为, F::解毒,
                          F::解流血, F::解内伤})
        effect += each.number(field);
      EXPECT_GT(effect, 0) << each[F::名称].text();
    }
  }
}

// A gift is drawn by its level first and then by the numbers of the models.
TEST_F(Items, EquipmentFitsTheGiftTable) {
  const std::vector<std::vector<int>> levels{
      {1, 6, 30, 16}, {7, 3, 31, 17},  {8, 2, 32, 18, 20},
      {4, 34, 19},    {5, 33, 21, 22}, {9, 10, 11, 12, 13, 14, 15, 23, 24, 25, 26, 27, 28, 29, 35, 36, 37, 38, 39, 40}};
  const std::vector<std::vector<int>> sets{{10, 36, 25}, {11, 38, 24}, {12, 39, 26},
                                           {13, 37, 29}, {14, 40, 27}, {15, 35, 28}};
  const auto piece = [](int model) { return Rec{0x10180000u + std::uint32_t(model)}; };
  for (std::size_t level = 0; level < levels.size(); ++level)
    for (int model : levels[level]) {
      EXPECT_EQ(piece(model)[F::级别], Value(int(level) + 1)) << model;
      EXPECT_EQ(piece(model)[F::类型], Value(model < 16 ? 1 : model < 30 ? 3 : 2)) << model;
      for (Field stat : {F::拆招, F::搏击, F::闪躲, F::内功, F::轻身, F::减伤, F::左右, F::斗转})
        EXPECT_LE(piece(model).number(stat), 25) << model;
    }
  for (std::size_t set = 0; set < sets.size(); ++set)
    for (int model : sets[set]) EXPECT_EQ(piece(model)[F::套装], Value(int(set) + 1)) << model;
  for (int seal = 41; seal <= 55; ++seal) EXPECT_EQ(int(piece(seal).number(F::特效)) / 100, 4) << seal;
}
