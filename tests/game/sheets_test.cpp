#include "game/sheets/sheets.h"

#include "engine/node.h"
#include "game/equipment/equipment.h"
#include "game/hero/attributes.h"
#include "game/people/people.h"
#include "tests/world.h"

namespace {

class Sheets : public WorldTest {
 protected:
  Sheets() {
    for (const char* name : {"名称", "效果", "等级", "经验", "伤害", "武功"})
      sheet_->add(std::make_shared<Node>(Node::Kind::text, name));
  }
  std::string told(const char* name) const { return sheet_->at(name).text(); }
  const std::shared_ptr<Node> sheet_ = std::make_shared<Node>(Node::Kind::group, "sheet");
};

TEST_F(Sheets, TellHowFarTheHeroIsWithAnArt) {
  struct Case {
    int kind, level, cultivation;
    double practice;
    bool moves;
    const char *says_level, *says_practice, *says_damage;
  };
  constexpr Rec art{0x10050002};
  art.set(F::满级熟练度, 280);
  art.set(F::伤害倍数, 33);
  for (const Case& c : {Case{1, 4, 1, 60, false, "4", "60/62", "13"},
                        {1, 10, 1, 281, false, "10", "__/280", "33"},
                        {6, 1, 3, 1, false, "3", "", "0"},
                        {6, 1, 3, 1, true, "3", "", "19"},
                        {8, 1, 1, 1, true, "极", "", "6"}}) {
    art.set(F::类别, c.kind);
    art.set(F::等级, c.level);
    art.set(F::修为等级, c.cultivation);
    art.set(F::当前熟练度, c.practice);
    art.set(F::招式, c.moves);
    describe_art(*sheet_, art);
    EXPECT_EQ(told("等级"), c.says_level);
    EXPECT_EQ(sheet_->at("经验").visible ? told("经验") : "", c.says_practice);
    EXPECT_EQ(told("伤害"), c.says_damage);
  }
}

// Others are a level lower until they are past its threshold, and nobody practises inner arts by fighting.
TEST_F(Sheets, TellWhatOthersHaveLearnt) {
  constexpr Person who{12};
  constexpr Rec fist{0x10050002}, inner{0x10050003};
  fist.set(F::名称, "拳"), fist.set(F::类别, 1), fist.set(F::满级熟练度, 450);
  inner.set(F::名称, "气"), inner.set(F::类别, 6);
  for (Field slot : art_slots) who.record().set(slot, Value());
  who.record().set(F::技能1, fist);
  who.record().set(F::技能3, inner);
  for (const auto& [practice, level] : {std::pair{0.0, 0}, {10, 1}, {10.5, 2}, {450, 9}, {451, 10}}) {
    who.record().set(person::熟练度, practice);
    describe_person(*sheet_, who);
    EXPECT_EQ(told("武功"), "拳 " + std::to_string(level) + "级[br]气 5级[br]");
  }
}

TEST_F(Sheets, TellWhatEquipmentDoesForItsWearer) {
  const auto tells = [&](const char* words) { return told("效果").find(words) != std::string::npos; };
  constexpr Rec helmet{0x1018000c};
  Rec others[2];  // the same set's ring and boots
  for (const Rec piece : table("o_equip"))
    if (piece[F::套装] == 3 && piece[F::类型].whole() > 1) others[piece[F::类型].whole() - 2] = piece;
  constexpr Person friend_of_the_hero{12};
  const Rec wearer = friend_of_the_hero.record();
  wearer.set(F::头戴, helmet);
  wearer.set(F::手戴, others[0]);
  describe_piece(*sheet_, helmet, friend_of_the_hero);
  EXPECT_TRUE(tells("[07]霸王之烈殺霸王盔[br][07]霸王之玄铁戒[br][09]霸王之"));
  EXPECT_TRUE(tells("[07](二件套:)[br][06]") && tells("[09](三件套:)[br][09]"));
  wearer.set(F::脚穿, others[1]);
  describe_piece(*sheet_, helmet, friend_of_the_hero);
  EXPECT_TRUE(tells("[07](三件套:)[br][06]"));
  describe_piece(*sheet_, helmet);
  EXPECT_TRUE(tells("[09](二件套:)"));
  EXPECT_FALSE(tells("装备级别"));

  const Rec own = make_copy(helmet);
  for (const auto& [type, effect, rolls, words] :
       {std::tuple{1, 105, 0, "[07]特效[08]:附加被动【强体】[br][07]转换次数:  [01]0"},
        {4, 412, 1, "武神】[03](未实现"},
        {4, 412, 2, "武神】"},
        {1, 412, 2, ""},
        {3, 305, 2, ""}}) {
    own.set(F::套装, 0), own.set(F::类型, type), own.set(F::特效, effect), own.set(F::转换次数, rolls);
    describe_piece(*sheet_, own);
    EXPECT_EQ(tells("特效"), *words != 0) << effect;
    EXPECT_TRUE(tells(words)) << effect;
    EXPECT_EQ(tells("未实现"), type == 4 && rolls < 2);
  }
}

}  // namespace
