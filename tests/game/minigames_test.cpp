// The games within the game, played to their end by somebody who sees what is on the screen.
#include <set>

#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "names/arts.h"
#include "names/items.h"
#include "tests/game/pastime.h"

namespace {

constexpr Item catches[] = {item::河蚌, item::海螺, item::螃蟹,   item::鳖,
                            item::草鱼, item::鲤鱼, item::娃娃鱼, item::黄金鱼};

// Whoever waits for splashes catches something each time, and what it is follows from the splash.
TEST_F(Pastime, EachSplashHidesItsOwnFish) {
  constexpr struct {
    std::uint32_t splash;
    int first, last, score;
  } sizes[] = {{0x33010007, 1, 3, 5}, {0x33010009, 4, 6, 15}, {0x33010006, 7, 8, 100}};
  set_item(item::蚯蚓, 100);
  int pulls = 0, seen[3] = {};
  for (int hours = 0; hours < 6; ++hours) {
    double score = 0, shown_score = 0;
    play("fishing", [&](Node& pond) {
      shown_score = number(pond, "显示/积分");
      const Node& water = pond.at("动画");
      if (!water.visible) return;
      ++pulls;
      const auto size = std::ranges::find(sizes, water.image(), [](const auto& each) { return each.splash; });
      ++seen[size - std::begin(sizes)];
      score += size->score;
      press(pond.at("开始"));
      press(pond.at("开始"));  // the second is gone
    });
    EXPECT_EQ(shown_score, score);
  }
  EXPECT_GT(*std::ranges::min_element(seen), 0);
  EXPECT_EQ(get_item(item::蚯蚓), 100 - pulls);
  EXPECT_EQ(counted(钓胜于鱼), pulls);
  for (int size = 0; size < 3; ++size) {
    int caught = 0;
    for (int kind = sizes[size].first; kind <= sizes[size].last; ++kind) {
      caught += get_item(catches[kind - 1]);
      EXPECT_EQ(counted(钓鱼能手, kind), get_item(catches[kind - 1]));
    }
    EXPECT_EQ(caught, seen[size]) << size;
  }
}

// Impatience costs the worms, and what a chest holds is up to luck.
TEST_F(Pastime, ImpatienceFindsStakesAndChests) {
  struct Case {
    int luck;
    bool silver, weapons;
  };
  for (const Case& c : {Case{0, false, false}, {49, false, false}, {90, true, false}, {100, true, true}}) {
    hero.set(银两, 0);
    set_item(item::秋水剑, 0);
    set_item(item::破风刀, 0);
    for (int trips = 0; trips < 8; ++trips) {
      set_item(item::蚯蚓, 40);
      hero.set(福缘, c.luck);
      const double took = play("fishing", [&](Node& pond) {
        hero.set(福缘, c.luck);
        if (!pond.at("动画").visible) press(pond.at("开始"));
      });
      EXPECT_EQ(get_item(item::蚯蚓), 0);
      EXPECT_LT(took, 50);
    }
    EXPECT_EQ(get_money() > 0, c.silver) << c.luck;
    EXPECT_EQ(get_item(item::秋水剑) + get_item(item::破风刀) > 0, c.weapons) << c.luck;
  }
}

// A pull that begins in the last moment is still paid for, once.
TEST_F(Pastime, TimeRunsOutWhileTheRodIsUp) {
  set_item(item::蚯蚓, 9);
  const double took = play("fishing", [&](Node& pond) {
    if (pond.at("时间").width() < 2) press(pond.at("开始"));
  });
  EXPECT_EQ(get_item(item::蚯蚓), 8);
  EXPECT_GT(took, 58.5);
}

// Twenty worms lie in sight for a moment: who remembers them has them all.
TEST_F(Pastime, GoodMemoryFindsAllWorms) {
  constexpr std::uint32_t worm = 0x56100201;
  std::vector<std::size_t> remembered;
  play("dig_earthworms", [&](Node& field) {
    const auto &soil = field.at("图片").children(), &heaps = field.at("按钮").children();
    if (remembered.empty())
      for (std::size_t i = 0; i < soil.size(); ++i)
        if (soil[i]->image() == worm) remembered.push_back(i);
    if (!field.at("按钮").visible || misc[F::蚯蚓数量] == 20) return;
    press(*heaps[remembered[std::size_t(misc.number(F::蚯蚓数量))]]);
  });
  EXPECT_EQ(remembered.size(), 20u);
  EXPECT_EQ(misc[F::蚯蚓数量], 20);
  EXPECT_EQ(misc[F::挖宝], 1);
  EXPECT_NEAR(misc.number(F::计时器), 15.005, 0.5);
}

// Who only looks on has nothing, and the clock says so.
TEST_F(Pastime, TheClockEndsADig) {
  misc.set(F::挖宝, 1);
  play("dig_earthworms", [](Node&) {});
  EXPECT_EQ(misc[F::蚯蚓数量], 0);
  EXPECT_EQ(misc[F::挖宝], 0);
  EXPECT_NEAR(misc.number(F::计时器), -0.495, 1e-9);
}

// A watchful eye fells nearly every tree with ten blows, whoever strikes as it comes less than half of them. Each blow
// is training, a felled tree is worth five more.
TEST_F(Pastime, AWatchfulEyeFellsTheTree) {
  constexpr int trees = 60;
  const auto felled = [](double enough) {
    const Spied training("add_point");
    int blows = 0;
    set_item(item::木柴, 0);
    for (int i = 0; i < trees; ++i) {
      double stamina = 100;
      play("logging", [&](Node& clearing) {
        blows += number(clearing, "体力") < std::exchange(stamina, number(clearing, "体力"));
        const double both = clearing.at("力道").width() + clearing.at("气劲").width();
        if (both >= enough * 2 * 137) press(clearing.at("开始"));
      });
      EXPECT_GE(stamina, 0);
    }
    double trained = 0;
    for (const List& call : training.calls()) trained += call.at(1).number();
    EXPECT_EQ(trained, 10 * blows + 50 * get_item(item::木柴));
    return get_item(item::木柴);
  };
  const int watchful = felled(0.6), blind = felled(0);
  EXPECT_EQ(counted(木秀于林), watchful + blind);
  EXPECT_GT(watchful, 0.9 * trees);
  EXPECT_GT(blind, 0.2 * trees);
  EXPECT_LT(blind, 0.6 * trees);
}

// ---- Mining

constexpr Item ores[] = {item::铜矿,   item::铁矿,   item::红晶矿, item::蓝晶矿,
                         item::白晶矿, item::玄铁矿, item::蓝宝石, item::红宝石};
double both_forces(const Node& screen) { return (screen.at("力道").width() + screen.at("气劲").width()) / 137 * 100; }

// Whoever strikes as it comes breaks most rocks, a watchful eye nearly all. Each holds a metal, and now and then a
// crystal and a gem; whoever runs out of breath has nothing but his training.
TEST_F(Pastime, ABreathIsEnoughForARock) {
  constexpr int dives = 40;
  const auto broken = [&](double enough) {
    int rocks = 0;
    for (int i = 0; i < dives; ++i) {
      for (const Item ore : ores) set_item(ore, 0);
      const Spied training("add_point");
      double stands = 4000, counted_before = 0, counted_after = 0;
      int blows = 0;
      for (int kind = 1; kind <= 8; ++kind) counted_before += counted(千锤百炼, kind);
      play("dig", [&](Node& sea) {
        stands = number(sea, "耐久");
        if (both_forces(sea) >= enough) press(sea.at("开始"));
      });
      for (int kind = 1; kind <= 8; ++kind) counted_after += counted(千锤百炼, kind);
      for (const List& call : training.calls()) blows += call.at(0) == 根骨历练 && call.at(1) == 10;
      EXPECT_GT(blows, 19);
      EXPECT_LT(blows, 46);
      int won = 0;
      const auto within = [&](int first, int last, int least) {
        int kinds = 0;
        for (int ore = first; ore <= last; ++ore) {
          kinds += get_item(ores[ore]) > 0;
          EXPECT_LE(get_item(ores[ore]), 3);
          won += get_item(ores[ore]);
        }
        EXPECT_GE(kinds, least);
        EXPECT_LE(kinds, stands > 0 ? 0 : 1);
      };
      within(0, 1, stands == 0);
      within(2, 4, 0);
      within(5, 7, 0);
      EXPECT_EQ(counted_after - counted_before, won);
      rocks += stands == 0;
    }
    return rocks;
  };
  const int watchful = broken(130), blind = broken(0);
  EXPECT_GT(watchful, 0.9 * dives);
  EXPECT_GT(blind, 0.5 * dives);
  EXPECT_LT(blind, dives);
}

// The last blow falls with the last breath: it is finished and pays once, though the hero can't carry more.
TEST_F(Pastime, TheLastBlowOutlastsTheBreath) {
  for (const Item ore : ores) set_item(ore, 999);
  const double took = play("dig", [&](Node& sea) {
    const double stands = number(sea, "耐久"), left = sea.at("时间").width();
    if (stands > 90 ? both_forces(sea) > 120 : left < 3 && both_forces(sea) >= stands) {
      press(sea.at("开始"));
      press(sea.at("开始"));
    }
  });
  EXPECT_GT(took, 58.5);
  double pieces = 0;
  for (int kind = 1; kind <= 8; ++kind) {
    pieces += counted(千锤百炼, kind);
    EXPECT_EQ(get_item(ores[kind - 1]), 999);
  }
  EXPECT_GE(pieces, 1);
  EXPECT_LE(pieces, 9);
}

// What one brings home depends on the way one hunts, on a knife, and on knowing poisons.
TEST_F(Pastime, BowAndHandsBringHomeTheirOwn) {
  struct Case {
    const char* way;
    int knife, poisons;
    std::set<int> brings;
    bool great, hurts;  // something of a tiger or a bear; time lost by wounds
  };
  const Case cases[] = {{"1", 1, 0, {217, 299, 300, 331}, true, false},
                        {"2", 0, 0, {291, 292, 293, 294, 286, 300}, false, true},
                        {"2", 1, 30, {291, 292, 293, 294, 286, 300, 327, 333}, true, true}};
  for (const Case& c : cases) {
    std::set<int> brought;
    double longest = 0, shortest = 99;
    for (int hours = 0; hours < 25; ++hours) {
      set_item(item::剥皮刀, c.knife);
      hero.set(施毒, c.poisons);
      const Spied gains("add_item");
      const double took = play("hunting", [&](Node& woods) {
        stage.take({.kind = Input::Kind::key, .text = c.way});
        for (const auto& herd : woods.at("猎物").children())
          for (const auto& prey : herd->children())
            if (prey->visible && prey->at("1").visible) return press(prey->at("0"));
      });
      longest = std::max(longest, took), shortest = std::min(shortest, took);
      for (const List& call : gains.calls()) brought.insert(int(call.at(0).number()));
    }
    const auto is_great = [](int item) { return item == 218 || (item > 327 && item < 333 && item != 331); };
    EXPECT_EQ(std::erase_if(brought, is_great) > 0, c.great) << c.way << c.knife;
    EXPECT_EQ(brought, c.brings) << c.way << c.knife;
    EXPECT_LT(longest, 60);
    EXPECT_EQ(shortest < 58, c.hurts) << shortest;
  }
}

// Each sum from two to twelve pays the fields that it should, and the banker's money is where the player's isn't.
TEST_F(Pastime, TheDicePayWhatTheyShow) {
  constexpr const char* result[] = {"二点【双.小】", "三点【单.小】",   "四点【双.小】",  "五点【单.小】",
                                    "六点【双.小】", "七点【单.大】",   "八点【双.大】",  "九点【单.大】",
                                    "十点【双.大】", "十一点【单.大】", "十二点【双.大】"};
  hero.set(银两, 10000);
  hero.set(本金, 10000);
  std::set<int> seen;
  double before = 0;
  bool thrown = false;
  play("gambling", [&](Node& table) {
    const std::string told = table.at("提示2/1").text();
    if (told == "其他人下完注请您下注") {
      if (thrown) return;
      if (seen.size() == std::size(result)) return press(table.at("结束"));
      before = get_money();
      for (const char* field : {"单", "大", "大"}) press(table.at("下注").at(field));
      EXPECT_EQ(get_money(), before - 15);
      press(table.at("开始"));
      press(table.at("结束"));  // too late
      thrown = true;
    } else if (std::exchange(thrown, false)) {
      const auto* const shown = std::ranges::find(result, told);
      ASSERT_NE(shown, std::end(result)) << told;
      const int sum = int(shown - result) + 2;
      seen.insert(sum);
      int dice = 0;
      for (const char* die : {"开始/一", "开始/二"}) dice += int(table.at(die).image() & 0xf);
      EXPECT_EQ(dice, sum);
      EXPECT_EQ(get_money() - before, (sum % 2 ? 5 : -5) + (sum > 6 ? 10 : -10)) << told;
      EXPECT_EQ(get_money() + hero.number(本金), 20000) << told;
    }
  });
  EXPECT_EQ(counted(一掷万金), get_money() - 10000);
}

// The banker covers three units out of twelve coins. What lies on the table is given back once, however often one asks.
TEST_F(Pastime, StakesAreGivenBackOnce) {
  hero.set(银两, 100);
  hero.set(本金, 12);
  play("gambling", [&](Node& table) {
    int others = 0;
    for (const auto& coin : table.at("1").children()) others += coin->data != 0 && coin->visible;
    const Spied refused("notice");
    for (int i = 0; i < 5; ++i) press(table.at("下注/单"));
    EXPECT_EQ(get_money(), 100 - 5 * (3 - others));
    EXPECT_EQ(refused.calls().size(), std::size_t(2 + others));
    press(table.at("结束"));
    press(table.at("结束"));
    EXPECT_EQ(get_money(), 100);
  });
  EXPECT_EQ(get_money(), 100);
  EXPECT_EQ(hero.number(本金), 12);
}

// ---- Hands against hands

// Somebody who answers before he is asked: the stranger's hands are known beforehand.
class FistDuel : public Pastime {
 protected:
  void SetUp() override {
    Pastime::SetUp();
    set_magic(art::野球拳);
    hero.set(悟性, 20);
  }
  // Gives what he has learnt.
  double visit(const Player& player) {
    const double before = get_magicexp(art::野球拳);
    answers_.calls();
    play("小游戏-野球拳", "v_yeqiuquan", player);
    return get_magicexp(art::野球拳) - before;
  }
  static void answer_with(int answer) { watch_on("menu")->result = answer; }
  const Spied silence_{"talk"}, answers_{"menu"};
};

// Each win doubles the streak, long ones bring more, and a lost hand takes it all.
TEST_F(FistDuel, WhoeverStopsInTimeIsPaid) {
  constexpr int first_win = 7, leave = 4;
  constexpr struct {
    int wins;
    bool stops;
    double learnt;
    std::size_t gifts;
    int balms;
  } cases[] = {{0, true, 0, 0, 0},
               {1, true, first_win, 0, 0},
               {5, false, 0, 0, 0},
               {7, true, 64 * first_win, 1, 0},
               {11, true, 1024 * first_win, 1, 1}};
  double all_wins = 0;
  const Spied gifts("通用_抽礼物");
  for (const auto& c : cases) {
    std::vector<int> answers;
    seed_random(unsigned(c.wins));
    for (int i = 0; i < c.wins; ++i) answers.push_back(random(1, 3) % 3 + 1);
    answers.push_back(c.stops ? leave : (random(1, 3) + 1) % 3 + 1);
    seed_random(unsigned(c.wins));
    set_item(item::黑玉断续膏, 0);
    answer_with(answers[0]);
    std::size_t asked = 0;
    const double learnt = visit([&](Node&) {
      asked += answers_.calls().size();
      answer_with(answers.at(std::min(asked, answers.size() - 1)));
    });
    EXPECT_EQ(learnt, c.learnt) << c.wins;
    EXPECT_EQ(gifts.calls().size(), c.gifts) << c.wins;
    EXPECT_EQ(get_item(item::黑玉断续膏), c.balms) << c.wins;
    all_wins += c.stops ? c.wins : 0;
  }
  EXPECT_EQ(counted(野球无敌), all_wins);
}

// Above ten her temper leaves her two moves: whoever watches it wins most bouts, whoever only hits loses most.
TEST_F(FistDuel, WatchingHerTemperPays) {
  constexpr int visits = 40, first_win = 30, stop = 2;
  enum { gather = 1, weak_attack, weak_defence, strong_defence, strong_attack };
  set_magicexp(art::野球拳, 7000);
  const auto wins = [&](bool watches) {
    double learnt = 0;
    for (int i = 0; i < visits; ++i) {
      answer_with(weak_attack);
      learnt += visit([&](Node& ring) {
        const double mine = number(ring, "牌/怒气一"), hers = number(ring, "牌/怒气二");
        if (number(ring, "牌/体力二") <= 0) return answer_with(stop);
        if (!watches) return;
        if (hers > 10) answer_with(mine >= 5 ? strong_defence : gather);
        else answer_with(mine >= 10 ? strong_attack : weak_attack);
      });
    }
    return learnt / first_win;
  };
  EXPECT_GT(wins(true), 0.6 * visits);
  EXPECT_LT(wins(false), 0.4 * visits);
}

// What is counted is told once, when there is enough of it. Kinds go on being counted.
TEST_F(Pastime, ManyDeedsAreAnAchievement) {
  const Spied told("notice1");
  count_deed(木秀于林, 499);
  EXPECT_EQ(told.said(), "");
  count_deed(木秀于林);
  count_deed(木秀于林);
  EXPECT_EQ(counted(木秀于林), 500);
  for (int kind = 1; kind <= 8; ++kind) {
    complete_when_all_done(钓鱼能手, "八种都有了");
    count_towards(钓鱼能手, kind, 99 + kind);
  }
  complete_when_all_done(钓鱼能手, "八种都有了");
  complete_entry(钓鱼能手, 8);
  EXPECT_EQ(counted(钓鱼能手, 8), 107);
  EXPECT_EQ(told.said(), "完成成就【木秀于林】|八种都有了");
}

}  // namespace
