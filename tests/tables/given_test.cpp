#include <map>
#include <set>

#include "names/fields.h"
#include "tests/world.h"

// What the game counts on in its data, though no single file shows it.
class Given : public WorldTest {};

static const List& entries_of(int achievement) {
  return Rec{0x10170000u + std::uint32_t(achievement)}[F::进度列表].list();
}

static double points_of(int achievement) {
  double points = 0;
  for (const Value& entry : entries_of(achievement)) points += entry.entry()[F::分数].number();
  return points;
}

// The game marks entries by their place. Achievements that aren't named here have one, or list people.
TEST_F(Given, AchievementsHaveTheEntriesThatAreMarked) {
  const std::map<int, std::size_t> several{{3, 8},   {6, 8},   {12, 22}, {13, 39}, {14, 10}, {18, 6},
                                           {19, 19}, {23, 15}, {24, 4},  {25, 6},  {28, 5},  {29, 6}};
  const std::set<int> of_people{15, 16, 22, 26, 27};
  ASSERT_GE(table("o_achieve").size(), 29u);
  for (int n = 1; n <= 29; ++n) {
    if (of_people.contains(n)) continue;
    EXPECT_EQ(entries_of(n).size(), several.contains(n) ? several.at(n) : 1) << n;
  }
  for (int task = 1; task <= 39; ++task)
    EXPECT_EQ(entries_of(13)[std::size_t(task - 1)].entry()[F::名称],
              (Rec{0x10080000u + std::uint32_t(task)}[F::任务名称]));
}

// 5000 points buy a new hero all four traits.
TEST_F(Given, AchievementsCanPayForEverything) {
  double all = 0;
  for (int n = 1; n <= 29; ++n) all += points_of(n);
  EXPECT_GE(all, 5000 + 1000);
}

// A creation code draws a companion from the first 47, but for the manor's owner and the strongest of all.
TEST_F(Given, CompanionsForNewHeroes) {
  const List& companions = entries_of(15);
  ASSERT_GE(companions.size(), 47u);
  std::set<double> numbers;
  for (const Value& entry : companions) numbers.insert(entry.entry()[F::编号].number());
  EXPECT_EQ(numbers.size(), companions.size());
  EXPECT_EQ(companions[30].entry()[F::编号], Value(38));
  EXPECT_EQ(companions[36].entry()[F::编号], Value(419));
  EXPECT_EQ(entries_of(16).size() + entries_of(26).size(), companions.size());
}

TEST_F(Given, TasksAskOnlyForWhatTheBoardChecks) {
  ASSERT_FALSE(table("o_Gut").empty());
  for (const Rec task : table("o_Gut")) {
    const Value& need = task[F::任务需求属性];
    EXPECT_TRUE(!need.has() || need == "声望" || need == "医疗") << task[F::任务名称].shown();
  }
}

// A hero who has held every card is of level 11 at least; the chain rule comes with 10. Draws need a card of each
// grade.
TEST_F(Given, EveryCardLevelCanBeReached) {
  std::map<double, int> of_grade;
  double score = 0;
  int number = 0;
  for (const Rec card : table("o_card")) {
    EXPECT_EQ(card.id, 0x101f0000u + std::uint32_t(++number));
    EXPECT_EQ(card[F::姓名], (Rec{0x10040000u + (card[F::头像].id() & 0xffff)}[F::姓名])) << number;
    ++of_grade[card.number(F::品级)];
    score += (7 - card.number(F::品级)) * 5;
  }
  EXPECT_GE(number, 138);  // the last of the smith's welcome
  EXPECT_EQ(of_grade.size(), 6u);
  for (const auto& [grade, cards] : of_grade) EXPECT_LE(cards, 240) << grade;
  EXPECT_GE(score, 3300);
}
