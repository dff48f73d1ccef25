#include "game/battle/battle.h"

#include <algorithm>
#include <cmath>

#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/battle/rewards.h"
#include "game/battle/strikes/strike.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/items.h"
#include "names/people.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "tests/world.h"

namespace {

class Battles : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    hero.set(基础生命, 3000);
    hero.set(基础内力, 3000);
    指令_存储属性();
    hero.set(生命值, hero.number(生命上限));
    hero.set(内力值, hero.number(内力上限));
    place({}, {});
  }

  // Everybody whole, on an even field.
  static void place(std::vector<Person> companions, std::vector<Person> enemies, Mode mode = Mode::with_companions) {
    constexpr Field ours[] = {F::team2, F::team3, F::team4, F::team5};
    constexpr Field theirs[] = {F::enemy1, F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6};
    companions.resize(4);
    enemies.resize(6);
    for (std::size_t i = 0; i < 4; ++i) battle_record.set(ours[i], companions[i].number);
    for (std::size_t i = 0; i < 6; ++i) battle_record.set(theirs[i], enemies[i].number);
    for (const auto& side : {companions, enemies})
      for (const Person who : side)
        if (who.number > 0) Fighter{who}.add_life(1e9), Fighter{who}.add_strength(1e9);
    battle_record.set(F::模式, int(mode));
    battle_record.set(F::diffty, 100);
    battle_record.set(F::狙杀, 0);
  }

  const Spied notices{"notice1"};
};

TEST_F(Battles, AreAsHardAsTheStoryThePlayerAndTheYearsMakeThem) {
  struct Case {
    int cycle, chosen, year;
    Mode mode;
    double wished, comes_to;
  };
  constexpr Case cases[] = {{1, 1, 1, Mode::alone, 100, 75},
                            {2, 1, 1, Mode::alone, 100, 125},
                            {2, 3, 4, Mode::with_companions, 200, 320},
                            {2, 0, 2, Mode::others_fight, 150, 200},
                            {1, 2, 3, Mode::with_companions, 0.000000003, 85.0000000015},
                            {3, 3, 9, Mode::others_fight_evenly, 999, 0},
                            {1, 1, 1, Mode::duel, 999, 0}};
  for (const Case& c : cases) {
    hero.set(周目, c.cycle);
    hero.set(年, c.year);
    summary_of(hero[存档位置].whole()).set(F::难度, c.chosen);
    EXPECT_DOUBLE_EQ(difficulty_of(c.mode, c.wished), c.comes_to) << c.wished << " in life " << c.cycle;
  }
}

TEST_F(Battles, AreDecidedInThisOrder) {
  struct Case {
    Mode mode;
    int decisive;
    std::vector<int> fallen;  // places
    Battle::End end;
  };
  using enum Battle::End;
  const Case cases[] = {{Mode::with_companions, 0, {}, open},        {Mode::with_companions, 0, {6, 7}, won},
                        {Mode::with_companions, 0, {1, 6, 7}, lost},  // both sides at once
                        {Mode::with_companions, 0, {2, 3}, open},    {Mode::with_companions, 6, {6}, won},
                        {Mode::with_companions, 2, {2, 6, 7}, lost}, {Mode::others_fight, 0, {2, 3}, lost},
                        {Mode::others_fight, 6, {2, 3, 6}, won},     {Mode::others_fight, 0, {1}, lost}};
  for (const Case& c : cases) {
    SetUp();
    place({令狐冲, 张无忌}, {山贼甲, 山贼乙}, c.mode);
    battle_record.set(F::狙杀, c.decisive);
    for (const int fallen : c.fallen) Fighter{person_at(fallen)}.add_life(-1e9);
    EXPECT_EQ(Battle().end(), c.end) << "case " << &c - cases;
  }
}

TEST_F(Battles, TheClockMovesEverybodyAtHisOwnPace) {
  place({}, {木桩});
  木桩.record().set(person::速度, 0);
  struct Case {
    int lightness, state, steps;  // to the ready mark
  };
  constexpr Case cases[] = {{50, 0, 21}, {100, 0, 14}, {50, 减速, 36}, {50, 晕眩, 70}};
  for (const Case& c : cases) {
    hero.set(轻身, c.lightness);
    hero.set(灵敏, 0);
    指令_存储属性();
    hero.set(in_effect(轻身), c.lightness);
    for (int state : {减速, 晕眩}) hero.set(state, 0);
    if (c.state) Fighter{}.put(c.state, 1e9);
    Battle battle;
    int steps = 0;
    battle.wait = [&](double) {
      if (battle.at(1).gauge >= Battle::ready) throw StoryEnded();
      ++steps;
    };
    EXPECT_THROW(battle.play(), StoryEnded);
    EXPECT_EQ(steps, c.steps) << c.lightness << " with " << c.state;
  }
}

TEST_F(Battles, ExperienceIsSharedWithThoseWhoCanGrow) {
  struct Case {
    int cycle, chosen, level;
    double worth;
    bool shared;
    double each;
  };
  constexpr Case cases[] = {{1, 1, 10, 160, false, 80},
                            {1, 1, 10, 160, true, 26},
                            {2, 2, 40, 300, false, 1200},
                            {2, 2, 50, 300, false, 600},
                            {2, 2, 100, 300, false, 300}};
  for (const Case& c : cases) {
    SetUp();
    place({令狐冲, 张无忌}, {山贼甲, 山贼乙});
    山贼甲.record().set(F::战后获得经验值, c.worth);
    山贼乙.record().set(F::战后获得经验值, 0);
    hero.set(周目, c.cycle);
    hero.set(等级, c.level);
    summary_of(hero[存档位置].whole()).set(F::难度, c.chosen);
    misc.set(F::经验开关, int(c.shared));
    const Spied points{"add_point"}, others{"add_exp"};
    share_experience(Battle());
    EXPECT_EQ(points.calls().at(0).at(1), c.each);
    EXPECT_EQ(others.calls().size(), c.shared ? 2u : 0u);
  }
}

TEST_F(Battles, EndWhoeverFights) {
  // Nobody has strength, everybody is confused, and one of them only knows how to breathe.
  place({令狐冲, 仪琳, 小龙女, 张无忌}, {山贼甲, 山贼乙, 张三丰, 岳不群, 木桩, 王语嫣});
  misc.set(F::自动战斗, 1);
  for (int number = 1; number <= places; ++number) {
    const Fighter fighter{person_at(number)};
    fighter.add_strength(-1e9);
    fighter.put(混乱, 1e9);
  }
  for (const Field slot : art_slots) 王语嫣.record().set(slot, Value());
  Battle battle;
  EXPECT_NE(battle.play(), Battle::End::open);
  EXPECT_GT(battle.clock(), 1000);
}

// Strikes on a field where nothing scales: an art of 1000 that never misses, from people with a hundred of everything.
class Strikes : public Battles {
 protected:
  static constexpr Art art = art::太祖长拳;
  static constexpr Person ours = 令狐冲, theirs = 岳不群;
  static constexpr Fighter pairs[3][2] = {{{}, {theirs}}, {{ours}, {theirs}}, {{theirs}, {}}};

  void SetUp() override {
    Battles::SetUp();
    hero.set(等级, 100);
    for (int skill : {拳掌, 搏击}) hero.set(skill, 100);
    for (int skill : {拆招, 内功}) hero.set(skill, 0);
    hero.set(悟性, 50);
    art.record().set(F::伤害倍数, 1000);
    art.record().set(F::等级, 10);
    art.record().set(F::附加效果, 13);
    for (const Field given : {F::内功, F::装备}) art.record().set(given, Value());
    for (const Person who : {ours, theirs}) {
      const Rec record = who.record();
      for (int field = person::生命上限; field <= person::内力上限; ++field) record.set(field, 50000);
      for (int field : {person::拆招, person::内功}) record.set(field, 0);
      for (int field : {person::搏击, person::攻击}) record.set(field, 100);
      for (int field = person::熟练度; field < person::内力; ++field) record.set(field, 99999);
      for (int slot = 被动一; slot <= 门派被动; ++slot) record.set(slot, 0);
      for (const Field slot : art_slots) record.set(slot, Value());
    }
    place({ours}, {theirs});
    battle_record.set(F::diffty, 200);
    指令_存储属性();
    for (const Fighter& fighter : {Fighter{}, Fighter{ours}, Fighter{theirs}}) fighter.add_life(1e9);
  }
  static void learn(const Fighter& fighter, int trait) { fighter.record().set(被动一, trait); }
  static void weaken(const Fighter& fighter) { fighter.add_life(std::floor(-0.9 * fighter.most_life())); }
  static Blow strike_with_luck(const Fighter (&pair)[2], int seed) {
    seed_random(std::uint32_t(seed));
    return strike(pair[0], pair[1], art);
  }
};

TEST_F(Strikes, CountWhatBothSidesBring) {
  struct Case {
    const char* name;
    void (*give)(const Fighter& striker, const Fighter& target);
    std::array<double, 3> percent;  // more, when the hero strikes, others each other, somebody the hero
  };
  const Case cases[] = {
      {"强力", [](auto& striker, auto&) { learn(striker, trait::强力), weaken(striker); }, {100, 100, 100}},
      {"强体", [](auto&, auto& target) { learn(target, trait::强体), weaken(target); }, {-100, -100, -100}},
      {"破绽", [](auto& striker, auto&) { learn(striker, trait::破绽); }, {100, 100, 100}},
      {"慈悲", [](auto&, auto& target) { learn(target, trait::慈悲); }, {-150, -150, -75}},
      {"左右互搏",
       [](auto& striker, auto&) {
         if (!striker.is_hero()) return striker.record().set(F::技能2, art::左右互搏.record());
         art::左右互搏.record().set(F::等级, 1);
         art::左右互搏.record().set(F::修为等级, 5);
       },
       {100, 200, 200}},
  };
  for (const Case& c : cases)
    for (int kind = 0; kind < 3; ++kind) {
      SetUp();
      const auto& pair = pairs[kind];
      const double plain = strike_with_luck(pair, 5).damage;
      SetUp();
      c.give(pair[0], pair[1]);
      const Blow blow = strike_with_luck(pair, 5);
      EXPECT_NEAR(blow.damage - plain, 10 * c.percent[std::size_t(kind)], 2) << c.name << ", kind " << kind + 1;
      EXPECT_NE((blow.words[0] + blow.words[2]).find(c.name), std::string::npos);
    }
}

// What hurts or hinders ends when its time is over, whoever has it.
TEST_F(Battles, WhatSomebodySuffersPasses) {
  place({}, {木桩});
  木桩.record().set(person::速度, 0);
  std::vector<int> states;
  for (int state = 中毒; state <= 剧毒; ++state) states.push_back(state);
  for (int state = 灭绝; state < 250; ++state) states.push_back(state);
  for (const Fighter fighter : {Fighter{}, Fighter{木桩}}) {
    for (int state : states) fighter.put(state, 450);
    Battle battle;
    int steps = 0;
    battle.wait = [&](double) {
      if (++steps == 7) throw StoryEnded();
      if (steps != 4) return;
      for (int state : states) EXPECT_TRUE(fighter.suffers(state)) << state;
    };
    EXPECT_THROW(battle.play(), StoryEnded);
    for (int state : states) EXPECT_FALSE(fighter.suffers(state)) << state;
  }
}

TEST_F(Strikes, WhoeverDrinksBloodLives) {
  for (const auto& pair : pairs) {
    SetUp();
    learn(pair[0], trait::舔血), weaken(pair[0]);
    const double before = pair[0].life();
    strike_with_luck(pair, 5);
    EXPECT_GT(pair[0].life(), before) << pair[0].name();
  }
}

// Each of the three kinds of strikes has an order of its own, and may forget one.
TEST_F(Strikes, LeaveBehindWhatTheArtGives) {
  constexpr std::pair<int, const char*> gifts[] = {{added::中毒, "中毒"}, {added::麻痹, "点穴"}, {added::晕眩, "晕眩"},
                                                   {added::内伤, "内伤"}, {added::受伤, "受伤"}, {added::迟缓, "迟缓"},
                                                   {added::重伤, "重伤"}, {added::致盲, "致盲"}, {added::混乱, "混乱"},
                                                   {added::剧毒, "剧毒"}, {added::强伤, "强伤"}};
  for (const auto& [gift, word] : gifts)
    for (const auto& pair : pairs) {
      bool left = false;
      for (int seed = 1; seed <= 200 && !left; ++seed) {
        SetUp();
        art.record().set(F::附加效果, gift);
        left = strike_with_luck(pair, seed).words[3].find(word) != std::string::npos;
      }
      EXPECT_TRUE(left) << word << ", kind " << &pair - pairs + 1;
    }
}

TEST_F(Strikes, LoseMostOfTheirForceOnWhoeverParriesWell) {
  const double plain = strike_with_luck(pairs[1], 5).damage;
  constexpr std::pair<double, double> cases[] = {{100, 0.75}, {200, 0.625}, {400, 0.4375}, {860, 0.2}, {4000, 0.2}};
  for (const auto& [parry, left] : cases) {
    SetUp();
    theirs.record().set(person::拆招, parry);
    EXPECT_NEAR(strike_with_luck(pairs[1], 5).damage, plain * left, 2) << parry;
  }
}

TEST_F(Strikes, AreMeasuredByHowFarTheHeroHasCome) {
  struct Case {
    const char* what;
    int level, trait, force;
    double life, damage;
  };
  const double plain = strike_with_luck(pairs[1], 5).damage;
  const Case cases[] = {{"a hard battle is harder for beginners", 30, 0, 1000, 50000, plain * 0.4 * 0.5},
                        {"a companion's blow has its bounds", 100, 0, 20000, 50000, 9999},
                        {"masters of war fell the weak at once", 50, trait::武神, 1000, 3000, 3000},
                        {"but nobody who is stronger", 50, trait::武神, 1000, 3001, plain * 0.6 * 0.5}};
  for (const Case& c : cases) {
    SetUp();
    hero.set(等级, c.level);
    art.record().set(F::伤害倍数, c.force);
    ours.record().set(被动一, c.trait);
    theirs.record().set(person::生命上限, c.life);
    theirs.record().set(F::生命, c.life);
    EXPECT_NEAR(strike_with_luck(pairs[1], 5).damage, c.damage, 2) << c.what;
  }
}

// ---- What fighters do

// The first thing that somebody does.
static Battle::Action first_action_of(int place, Battle& battle) {
  Battle::Action seen;
  battle.show = [&](const Battle::Action& action) {
    if (action.from != place) return;
    seen = action;
    throw StoryEnded();
  };
  EXPECT_THROW(battle.play(), StoryEnded);
  return seen;
}

TEST_F(Battles, TheHeroStrikesWhereSomebodyIsWeakest) {
  struct Case {
    std::array<int, 6> lives;
    int range, spot;
    std::vector<int> struck;
  };
  const Case cases[] = {{{300, 200, 200, 500, 0, 0}, 2, 7, {7}},
                        {{200, 300, 500, 200, 0, 0}, 2, 9, {9}},  // the last of several
                        {{400, 400, 400, 400, 300, 400}, 3, Battle::far_row, {6, 9, 10}},
                        {{400, 400, 400, 400, 400, 300}, 4, 11, {6, 11}},
                        {{400, 0, 400, 400, 300, 0}, 4, 8, {8, 10}},
                        {{400, 0, 400, 400, 300, 0}, 5, Battle::all_enemies, {6, 8, 9, 10}}};
  for (const Case& c : cases) {
    SetUp();
    std::vector<Person> enemies;
    for (int i = 0; i < 6; ++i) enemies.push_back({c.lives[std::size_t(i)] ? 254 + i : 0});
    place({}, enemies);
    for (int i = 0; i < 6; ++i)
      if (const Rec enemy = enemies[std::size_t(i)].record(); c.lives[std::size_t(i)]) {
        enemy.set(F::生命, c.lives[std::size_t(i)]);
        enemy.set(person::速度, 0);
      }
    art::太祖长拳.record().set(F::范围, c.range);
    Battle battle;
    battle.order(art::太祖长拳);
    const Battle::Action action = first_action_of(1, battle);
    std::vector<int> struck;
    for (const Battle::Result& result : action.results) struck.push_back(result.place);
    EXPECT_EQ(action.spot, c.spot) << "case " << &c - cases;
    EXPECT_EQ(struck, c.struck) << "case " << &c - cases;
  }
}

TEST_F(Battles, WhoeverRevivesOthersHasLessForEach) {
  place({令狐冲, 仪琳, 小龙女, 张无忌}, {木桩});
  hero.set(等级, 100);
  for (const Field slot : art_slots) 令狐冲.record().set(slot, art::神照经.record());
  art::神照经.record().set(F::效果等级, 10);
  令狐冲.record().set(person::生命上限, 10000);
  木桩.record().set(person::速度, 0);
  for (const Person fallen : {仪琳, 小龙女, 张无忌}) {
    fallen.record().set(person::生命上限, 10000);
    Fighter{fallen}.add_life(-1e9);
  }
  Battle battle;
  const Battle::Action action = first_action_of(2, battle);
  ASSERT_EQ(action.results.size(), 3u);
  for (int i = 0; i < 3; ++i) {
    const double healing = action.results[std::size_t(i)].healing;
    EXPECT_EQ(healing, 500 >> i);
    EXPECT_EQ(battle.at(3 + i).life(), 2 * healing);  // raised up, then healed
  }
}

TEST_F(Battles, EnemiesHealNobodyElse) {
  place({}, {仪琳, 木桩});
  for (const Field slot : art_slots) 仪琳.record().set(slot, art::清心普善咒.record());
  仪琳.record().set(F::生命, 1);
  木桩.record().set(person::速度, 0);
  hero.set(in_effect(轻身), 0);  // or he may fell her first
  Fighter{}.put(中毒, 1e9);
  Battle battle;
  const Battle::Action action = first_action_of(6, battle);
  EXPECT_EQ(action.results.size(), 2u);
  EXPECT_TRUE(Fighter{}.suffers(中毒));
}

// An inner art that heals with each of his actions lifts nobody from the blow that fells him.
TEST_F(Battles, TheFallenStayDown) {
  place({}, {乔峰});
  art::全真心法.record().set(F::修为等级, 5);
  hero.set(所用内功, art::全真心法.record());
  Battle battle;
  bool weak = false;
  battle.wait = [&](double) {
    if (battle.may_choose()) battle.order(art::太祖长拳);
    weak = battle.at(1).gauge > Battle::ready;  // he has begun, and the healing is still to come
    hero.set(生命值, weak ? 1 : hero.number(生命上限));
    Fighter{乔峰}.add_life(1e9);
  };
  battle.show = [&](const Battle::Action& action) {
    const bool hit = weak && action.from > 1 && !action.results.empty() && action.results[0].damage > 0;
    EXPECT_EQ(battle.end(), hit ? Battle::End::lost : Battle::End::open);
  };
  EXPECT_EQ(battle.play(), Battle::End::lost);
}

TEST_F(Battles, AnInjuryTurnsBackWhatWasChosenButNotWhatIsTakenUpAtTheMark) {
  place({}, {木桩});
  木桩.record().set(person::速度, 0);
  Fighter{}.put(内伤, 20000);
  Battle battle;
  battle.order(art::太祖长拳);
  int turned_back = 0;
  double before = 0;
  battle.wait = [&](double) {
    turned_back += battle.at(1).gauge < before;
    before = battle.at(1).gauge;
    if (before > Battle::ready) throw StoryEnded();
  };
  EXPECT_THROW(battle.play(), StoryEnded);
  EXPECT_GE(turned_back, 1);
  EXPECT_FALSE(Fighter{}.suffers(内伤));

  Fighter{}.put(内伤, 1e9);
  Battle another;
  int waited = 0;
  another.wait = [&](double) {
    if (another.at(1).gauge == Battle::ready && ++waited == 5) another.order(item::金创药);
    if (waited >= 5 && another.at(1).gauge < Battle::ready) throw StoryEnded();
  };
  const Spied used{"use_item"};
  EXPECT_THROW(another.play(), StoryEnded);
  EXPECT_EQ(used.calls().size(), 1u);
}

}  // namespace
