// How the new game will be played: its slot or difficulty, the strength of the world, its years; and what earlier
// lives have earned.
#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "game/achievements/achievements.h"
#include "game/creation/quiz.h"
#include "game/dialogue/story.h"
#include "game/equipment/equipment.h"
#include "game/pools/pools.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "game/title/title.h"
#include "names/fields.h"
#include "runtime/random.h"

static Rec current_summary() { return summary_of(hero[存档位置].whole()); }

// He sits at the next table, and nobody knows yet who he is.
static void the_guest(const std::string& line) { say(Person{38}, line, {.box = 0, .place = 3, .as = "邻座茶客"}); }

// ---- Slot and difficulty

struct Hardness {
  const char* text;
  int difficulty, reward;
};
constexpr Hardness second_life[] = {{"休闲", 1, 25},
                                    {"普通", 2, 75},
                                    {"困难", 3, 125},
                                    {"噩梦(无法重铸，难度同困难)", 4, 250},
                                    {"生存(死亡则重生，清除全部装备，难度同困难)", 5, 125}};
constexpr Hardness later_lives[] = {
    {"休闲", 1, 25}, {"普通", 2, 75}, {"困难", 3, 125}, {"噩梦(无法重铸,难度同困难)", 4, 250}};

static void set_hardness(const Hardness& hardness) {
  current_summary().set(F::难度, hardness.difficulty);
  hero.set(奖励比例, hardness.reward);
  if (hardness.difficulty == 5) misc.set(F::死亡次数, 0);
}

// Whoever lives there is written over with the first save.
static bool may_take(int slot) {
  const Summary held = summary_in(slot);
  if (held.state == Summary::State::empty) return true;
  const std::string who =
      held.state == Summary::State::unusable ? held.trouble : place_and_level(held) + "，" + held.time;
  return quiz_menu("此处已有存档：" + who + "。是否覆盖当前存档？", {"覆盖", "另选一处"}) == 1;
}

static void choose_slot() {
  hero.set(奖励比例, 25);
  int slot = 0;
  do slot = quiz_menu("十三：请选择默认的游戏存档", {"存档一", "存档二", "存档三"});
  while (!may_take(slot));
  hero.set(存档位置, slot);
  current_summary().set(F::难度, 1);
  keep_beginning();
}

template <std::size_t N>
static const Hardness& choose_among(const Hardness (&offered)[N]) {
  if (cycle() == 2)
    the_guest(storehouse[F::装备].list().empty() ? "   功夫银子，都留在上一世了。跟你来的只有[03]成就[02]。"
                                                 : "   功夫银子，都留在上一世了。跟你来的只有[03]成就[02]，同百宝箱里那几件。");
  the_guest("   挑[03]噩梦[02]的，打起来同困难一样苦，经脉通错了也退不回来。从师学艺，经验倒多一倍。");
  end_talk();
  std::vector<std::string> texts;
  for (const Hardness& hardness : offered) texts.emplace_back(hardness.text);
  const int chosen = quiz_menu("十三：请选择游戏难度", texts);
  return offered[chosen - 1];
}

static void choose_hardness() {
  if (!misc[F::生存].has()) misc.set(F::生存, 0);
  if (misc[F::生存] == 1) {
    set_hardness(second_life[4]);
  } else {
    const Hardness& chosen = cycle() == 2 ? choose_among(second_life) : choose_among(later_lives);
    set_hardness(chosen);
    if (chosen.difficulty == 5) {
      misc.set(F::生存, 1);
      storehouse.list(F::装备).clear();
    }
  }
  summary_of(4).set(F::难度, current_summary()[F::难度]);
}

static void cut_to_hardness() {
  const int most_skill = difficulty() >= 3 ? 150 : difficulty() == 2 ? 120 : 100;
  for (int i = 力道; i <= 烹饪; ++i) hero.set(i, std::min(hero.number(i), i <= 定力 ? 100.0 : most_skill));
}

void choose_world() {
  if (cycle() < 2) choose_slot();
  else choose_hardness();
  cut_to_hardness();
  strengthen_the_world();
  constexpr int years[] = {2, 3, 0};
  the_guest("   他接着要问，几年后替你开[03]华山[02]的山门。开了不必急着上，掉头再练几年也成。");
  // Only a hero of many years, or of many lives, can beat those who wait there.
  the_guest(cycle() < 2 ? "   头一回，[03]别限年数[02]。山上等着的那几位，两三年的功夫打不动。"
                        : "   不限年数，便等你名头够响，山门自己开。");
  end_talk();
  hero.set(游戏限制年数, years[quiz_menu("十四：选择游戏限制年数", {"二年", "三年", "无限制"}) - 1]);
}

// ---- What earlier lives have earned

template <std::size_t N>
static void give_one_of(const int (&codes)[N]) {
  set_item(Item{codes[random(0, int(N) - 1)]}, 1);
}

// One thing for a thousand points.
static double exchange(double points) {
  if (points < 1000) return points;
  the_guest("   他在翻旧簿子。前几世的成就，你还存着[03]" + number_text(points) + "点[02]，该花就花。");
  end_talk();
  const int chosen = quiz_menu("十五：需要消耗1000成就点换取下列哪一项？",
                               {"换取一本秘籍", "换取一件装备", "换取大还丹", "换取腊八粥", "换取银钱", "都不需要"});
  const int count = share(3, 通用_取随机());
  if (chosen == 1) give_one_of({121, 120, 124, 125, 100, 117, 106});
  if (chosen == 2) give_one_of({25, 54, 61, 74, 72, 91});
  if (chosen == 3) set_item(Item{224}, count);
  if (chosen == 4) set_item(Item{238}, count);
  if (chosen == 5) add_point(银两, 30000 * count);
  return chosen == 6 ? points : points - 1000 + random(1, 5);
}

// Traits cost 500, 1500, 3000 and 5000 points for one to four of them.
static double price_of_traits(int count) { return 250.0 * count * (count + 1); }

static int choose_traits(int affordable, double points) {
  constexpr Person owner{38};
  constexpr Manner above{.box = 0, .place = 3};
  if (affordable < 2) return affordable;
  the_guest("   簿子上还有[03]" + number_text(points) + "点[02]。头一个被动五百，往后一个比一个贵五百。");
  end_talk();
  const std::string most = std::to_string(affordable);
  for (;;) {
    const int chosen = quiz_menu("十六：[02]你能兑换[03]" + most + "[02]个被动,需要兑换几个？",
                                 {"一个", "二个", "三个", "四个", "全部兑换修为点"});
    if (chosen == 5) {
      say(owner, "   那就全部给你兑换成修为点", above);
      return 0;
    }
    if (chosen <= affordable) {
      say(owner, "   [02]那就给你兑换[03]" + std::to_string(chosen) + "[02]个被动，剩下的将给你自动兑换为修为点",
          above);
      return chosen;
    }
    say(owner, "   [02]你的成就点只够兑换[03]" + most + "[02]个被动，请重新选择！", above);
  }
}

void spend_achievements() {
  const double points = exchange(points_of(table("o_achieve")).got + random(1, 5));
  int affordable = 0;
  while (affordable < 4 && points >= price_of_traits(affordable + 1)) ++affordable;
  const int traits = choose_traits(affordable, points);
  end_talk();
  add_point(修为点, std::max(0.0, std::floor((points - price_of_traits(traits)) / 20)));
  misc.set(F::被动个数, traits);
  if (traits > 0) select_magic();
}
