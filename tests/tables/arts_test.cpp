#include <map>

#include "game/arts/terms.h"
#include "names/fields.h"
#include "tests/world.h"

// What lessons, battles and screens count on in the martial arts.
class Arts : public WorldTest {};

static Rec art(int code) { return Art{code}.record(); }
static bool strikes_enemies(Rec art) { return art.number(F::范围) >= 2 && art.number(F::伤害倍数) > 0; }
// What a person may draw for his turn.
static bool is_weapon_or_fist(Rec art) { return kind_of(art) < ArtKind::内功 && strikes_enemies(art); }

// The practice dummy and the manor's owner draw any three of the first 129; a useless one would leave them standing.
TEST_F(Arts, WhoeverDrawsAtRandomCanStrike) {
  for (int code = 2; code <= 130; ++code) EXPECT_TRUE(is_weapon_or_fist(art(code))) << code;
  for (int code : {199, 208, 191, 71}) EXPECT_TRUE(is_weapon_or_fist(art(code))) << code;
}

// At 100 the gauge of whoever chose the art would never move again.
TEST_F(Arts, AllOfThemGetReady) {
  ASSERT_FALSE(table("o_skill").empty());
  for (const Rec each : table("o_skill")) EXPECT_LE(each.number(F::气槽), 90) << each[F::名称].text();
}

// A master who asks for an art to be trained first must ask for one that fighting trains, or cultivation does.
TEST_F(Arts, LessonsCanBeReached) {
  for (int code : {101, 8,  91, 46, 39, 6,  33, 45, 40, 58, 59, 74,  75, 72, 89,
                   43,  52, 53, 80, 51, 26, 30, 17, 20, 95, 90, 105, 64, 60, 226})
    EXPECT_TRUE(is_weapon_or_fist(art(code)) && art(code).number(F::满级熟练度) <= 900) << code;
  // What the masters of the ten sects ask for before they go on.
  for (const auto& [code, practice] :
       std::map<int, int>{{51, 352}, {101, 352}, {8, 352},  {91, 500}, {74, 192}, {40, 280}, {46, 352},
                          {39, 504}, {6, 416},   {33, 504}, {45, 440}, {59, 504}, {58, 504}, {72, 103},
                          {89, 168}, {80, 502},  {75, 192}, {43, 130}, {53, 600}, {52, 520}})
    EXPECT_LE(practice, art(code).number(F::满级熟练度)) << code;
  for (int code : {172, 161, 204, 164, 222, 156, 251}) {
    EXPECT_TRUE(kind_of(art(code)) == ArtKind::内功 || kind_of(art(code)) == ArtKind::轻功) << code;
    for (Field meridian : {F::任脉, F::督脉, F::冲脉}) EXPECT_FALSE(art(code)[meridian].has()) << code;
  }
}

// Everybody has held a sword once: a new hero picks one of these, and Wudang's lessons begin with the third.
TEST_F(Arts, BasicsAreKnownFromTheStart) {
  const std::map<int, ArtKind> basics{{84, ArtKind::拳法}, {118, ArtKind::指法}, {43, ArtKind::剑法},
                                      {14, ArtKind::刀法}, {25, ArtKind::奇门},  {4, ArtKind::暗器}};
  for (const Rec each : table("o_skill")) EXPECT_EQ(get_magic(Art::of(each)), basics.contains(Art::of(each).code));
  for (const auto& [code, kind] : basics) EXPECT_EQ(kind_of(art(code)), kind) << code;
}

TEST_F(Arts, SomeHaveRulesOfTheirOwn) {
  for (int passive : {152, 190, 241}) {
    EXPECT_EQ(kind_of(art(passive)), ArtKind::内功);
    EXPECT_FALSE(art(passive)[F::招式]) << passive;
  }
  int oceans = 0;
  for (const Rec each : table("o_skill")) oceans += each[F::名称] == "北冥神功";
  EXPECT_EQ(oceans, 1);
  EXPECT_EQ(art(132)[F::名称], Value("北冥神功"));
  for (int with_moves : {132, 139, 145}) EXPECT_TRUE(art(with_moves)[F::招式] && strikes_enemies(art(with_moves)));
  EXPECT_EQ(kind_of(art(63)), ArtKind::剑法);
}

// The act phase knows healing and the like only for oneself or one's own side, some only for one of the two; and
// without moves the hero could never use them.
TEST_F(Arts, HelpReachesThoseItIsMeantFor) {
  constexpr int heal = 1, revive = 6, wind = 16, heal_all_ills = 19, detox = 99;
  for (const Rec each : table("o_skill")) {
    const int effect = int(each.number(F::内功轻功效果)), range = int(each.number(F::范围));
    const bool helps =
        effect == heal || effect == revive || effect == wind || effect == heal_all_ills || effect == detox;
    if (!helps) continue;
    EXPECT_TRUE(each[F::招式]) << each[F::名称].text();
    EXPECT_LE(range, effect == wind ? 0 : 1) << each[F::名称].text();
    EXPECT_GE(range, effect == revive || effect == heal_all_ills) << each[F::名称].text();
  }
}

// Screens explain a formation by its name, battles by its effect.
TEST_F(Arts, FormationsDoWhatTheirNamesSay) {
  const std::map<std::string, int> effects{
      {"真武七截阵", 1},  {"金刚伏魔阵", 2},  {"五岳剑阵", 3},   {"天罡北斗七星阵", 4},
      {"玉女剑阵", 5},    {"万灵血阵", 7},    {"五行八卦阵", 8}, {"打狗阵", 9},
      {"逍遥毒仙阵", 10}, {"峨嵋诛仙阵", 11}, {"逍遥御仙阵", 4},
  };
  std::map<std::string, int> found;
  for (const Rec each : table("o_skill")) {
    EXPECT_EQ(formation_text(each).empty(), kind_of(each) != ArtKind::阵法) << each[F::名称].text();
    if (kind_of(each) == ArtKind::阵法) found[each[F::名称].text()] = int(each.number(F::附加效果));
  }
  EXPECT_EQ(found, effects);
}

// A sect's perfect pupil knows its great move and its formation.
TEST_F(Arts, SectsCrownTheirPupils) {
  for (int move : {227, 228, 229, 230, 231, 232, 233, 234, 235, 253, 236})
    EXPECT_TRUE(kind_of(art(move)) == ArtKind::绝招 && art(move)[F::招式]) << move;
  for (int formation : {185, 183, 186, 219, 221, 247, 184, 220, 246, 252, 248})
    EXPECT_EQ(kind_of(art(formation)), ArtKind::阵法) << formation;
}
