// The sects of the wide world, each as a stranger, a friend in disguise, a conqueror and a child of the house finds it.
#include <algorithm>
#include <set>

#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/party/party.h"
#include "game/towns/visit.h"
#include "names/arts.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/tables.h"
#include "tests/world.h"

namespace {

// Plays the sects' stories to their end and compares the fights, the talk and the hero's records
// with what is expected. go runs one story with the same answer to each question, while spies take
// the place of menu, battle, talk and scene, and sums up their calls in a Course. No fight is
// really fought: 战斗结果, set beforehand, says whether it is won (1) or lost (2). Hero and records
// are shared by all, so the tests call SetUp again wherever a case must begin afresh. The three
// numbers are a stranger's answers at the gate.
constexpr int spar = 1, conquer = 2, in_disguise = 3;

struct Course {
  std::vector<std::vector<int>> battles;  // the arguments that tell who fought how
  std::string said;
  bool lost_all = false;
};

class Sects : public WorldTest {
 protected:
  // Called by the tests too, between their cases. The world's own set-up goes first and these
  // values on top; the fixed seed makes chance fall the same way each time.
  void SetUp() override {
    WorldTest::SetUp();
    seed_random(1);
    hero.set(F::性别, 1);
    hero.set(战斗结果, 1);
  }
  // One answer to every question.
  static Course go(const std::string& story, int answer) {
    // The spies have to live until the programs have run and their calls are read, hence the
    // names. The riddle is always solved.
    const Spied menu("menu", answer), battle("call_battle"), talk("talk"), over("gameover");
    const Spied dark("dark"), scene("地图_进入地图"), goto_map("goto_map"), notice("notice1"), riddle("organ", true);
    run_program("visit", [&] { call(story); });
    run_programs();
    // A story that still waits for something has not ended. This is asked before clear_programs,
    // which would sweep it away unseen.
    EXPECT_TRUE(stories_rest());
    clear_programs();
    Course course;
    for (const List& call : battle.calls()) {
      // Arguments 0, 2 and 3, then the enemies from 4 to 9 up to the first 0. So {1, 3, 100, 249}
      // is a fight against 249 alone.
      std::vector<int> told{call.at(0).whole(), call.at(2).whole(), call.at(3).whole()};
      for (std::size_t enemy = 4; enemy < 10 && call.at(enemy) != 0; ++enemy) told.push_back(call.at(enemy).whole());
      course.battles.push_back(told);
    }
    for (const List& call : talk.calls()) course.said += call.at(2).text() + "\n";
    course.lost_all = !over.calls().empty();
    return course;
  }
};

TEST_F(Sects, StandWhereTheWorldMapSays) {
  // Sets over all the sects together: an insert that fails means that two sects share a flag, a
  // payment stamp or a line of talk.
  std::set<int> flags, stamps;
  std::set<std::string> said;
  for (const auto& sects : {great_sects, other_sects})
    for (const Host& host : sects) {
      SCOPED_TRACE(host.name);
      // Numbers start at 1, the list at 0.
      EXPECT_EQ(泰山北斗[F::进度列表].list().at(std::size_t(host.number - 1)).entry()[F::名称], host.name);
      // A place that carries this sect's number must also begin with its name; other places don't
      // matter.
      for (const Rec place : table("o_citymap_system_city"))
        EXPECT_TRUE(place[F::事件记录] != host.number || place[F::名称].text().starts_with(host.name));
      EXPECT_TRUE(flags.insert(host.conquered).second);
      EXPECT_TRUE(stamps.insert(host.paid).second);
      for (const char* line : {host.gate.asks, host.gate.scoffs, host.gate.fetches, host.master.challenges,
                               host.master.yields, host.master.greets})
        EXPECT_TRUE(said.insert(line).second) << line;
      // Either both lines are there or neither: a sect that lets a disguise pass must also have
      // words for seeing through one.
      EXPECT_EQ(*host.disguise.passes == 0, *host.disguise.unmasked == 0);
    }
  // Each insert above succeeded, so this is also the number of sects.
  EXPECT_EQ(flags.size(), 22u);
}

TEST_F(Sects, AreConqueredOnceAndPayEveryMonth) {
  for (const auto& sects : {great_sects, other_sects})
    for (const Host& host : sects) {
      // Numbers up to 21 share one story, which learns from 山门 whose gate it is at. The others
      // have a story under their own name.
      const std::string story = host.number <= 21 ? "门派-征服" : "门派-" + std::string(host.name);
      SCOPED_TRACE(host.name);
      SetUp();
      hero.set(山门, host.number);
      hero.set(善恶, -95);
      hero.set(战斗结果, 2);
      // A lost conquest ends the game and must leave the flag at 0. Nothing is reset before the
      // next try, so the 100 renown found below is all from the one that was won.
      EXPECT_TRUE(go(story, conquer).lost_all);
      EXPECT_EQ(get_story(host.conquered), 0);

      hero.set(战斗结果, 1);
      const Course conquest = go(story, conquer);
      // One fight at the gate and one with the master.
      EXPECT_EQ(conquest.battles.size(), 2u);
      EXPECT_EQ(get_story(host.conquered), 1);
      EXPECT_EQ(hero[名望], 100);
      EXPECT_EQ(hero[善恶], -100);
      EXPECT_EQ(hero[位阶], host.name + std::string(host.honour));
      EXPECT_TRUE(entry_done(泰山北斗, host.number));
      // A percent sign left in the talk would be a place where a name or number was never filled
      // in.
      EXPECT_EQ(conquest.said.find('%'), std::string::npos);
      // Code 0 stands for a master who gives nothing.
      EXPECT_TRUE(host.master.gift.code == 0 || get_item(host.master.gift) == host.master.gifts);

      // Also a child of the house is only paid now.
      hero.set(门派, int(host.home.sect));
      // Two visits in the same month: the first pays, at most 500, and the second leaves the purse
      // as it was. Neither leads to a fight.
      for (const bool pays : {true, false}) {
        const double before = get_money();
        const Course visit = go(story, conquer);
        EXPECT_TRUE(visit.battles.empty());
        EXPECT_NE(visit.said.find(host.honour), std::string::npos);
        EXPECT_EQ(visit.said.find('%'), std::string::npos);
        EXPECT_EQ(get_money() > before, pays);
        EXPECT_LE(get_money(), before + 500);
      }
      // A new month makes the payment due again.
      add_month(1);
      const double before = get_money();
      go(story, conquer);
      EXPECT_GT(get_money(), before);
    }
}

// Flight, mode, difficulty, and who fights.
TEST_F(Sects, MeetStrangersWithTheirOwnPeople) {
  // before runs after SetUp and may be empty. A gift left out has code 0 and isn't looked for.
  struct Meeting {
    const char* sect;
    int answer;
    std::vector<std::vector<int>> battles;
    std::function<void()> before = {};
    Item gift = {};
  };
  // The item and the slot are copied into the lambda, which runs long after wears has returned.
  const auto wears = [](Item item, int slot = 外衣) { return [=] { hero.set(slot, item.record()); }; };
  // The sparring rows have a 1 in front, the conquests a 0. Disguises come in pairs at some sects:
  // at 全真教 the right robe leads straight to 166, and without it the people at the gate fight
  // first. At 少林寺 the wrong sect's robe helps no more than none. 桃花岛 has no sparring for
  // strangers, so its list is empty.
  const Meeting meetings[] = {
      {"嵩山派", spar, {{1, 3, 100, 313, 314, 315, 316, 317, 318}}},
      {"桃花岛", spar, {}},
      {"血刀门", spar, {{1, 3, 100, 249}}},
      {"嵩山派", conquer, {{0, 3, 200, 313, 314, 315, 316, 317, 318}, {0, 3, 200, 189}}},
      {"天龙寺", conquer, {{0, 3, 200, 337, 338, 339, 340, 341, 342}, {0, 3, 200, 93, 92, 60}}},
      {"昆仑派", conquer, {{0, 3, 200, 337, 338, 339, 340, 341, 342}, {0, 3, 200, 100, 338, 339, 340, 341, 342}}},
      {"日月神教", conquer, {{0, 3, 200, 349, 350, 351, 352, 353, 354}, {0, 3, 150, 180}}},
      // Whoever travels with the hero doesn't stand against him.
      {"峨嵋派", conquer, {{0, 3, 200, 373, 374, 375, 376, 377, 378}, {0, 3, 200, 61, 421, 422}}, [] { join(周芷若); }},
      {"桃花岛", in_disguise, {{0, 3, 200, 89}, {0, 3, 200, 83, 89}}, {}, item::九花玉露丸},
      {"血刀门", in_disguise, {{0, 3, 100, 249, 248}, {0, 3, 200, 143}}, {}, item::血刀经},
      {"全真教", in_disguise, {{0, 3, 200, 166}}, wears(item::全真道袍), item::先天功谱},
      {"全真教", in_disguise, {{0, 3, 100, 168, 167, 261, 262, 263, 264}, {0, 3, 200, 166}}, {}, item::重阳养生丹},
      {"武当派", in_disguise, {{0, 3, 200, 160}}, wears(item::武当道袍), item::太极心法},
      {"少林寺", in_disguise, {{0, 3, 200, 175}}, wears(item::罗汉堂僧袍), item::少林绝技抄本},
      {"少林寺",
       in_disguise,
       {{0, 3, 100, 110, 95, 176, 91, 239, 355}, {0, 3, 200, 175}},
       wears(item::全真道袍),
       item::少林心法},
      {"华山派", in_disguise, {{0, 3, 200, 191}}, wears(item::白龙剑, 武器), item::紫霞秘籍},
      {"丐帮",
       in_disguise,
       {{0, 3, 100, 237, 173, 345, 346, 347, 348}, {0, 3, 200, 169, 170, 171, 172, 173}},
       {},
       item::打狗棒},
      {"丐帮", in_disguise, {{0, 3, 200, 169, 170, 171, 172, 173}}, wears(item::百衲衣), item::打狗棒},
      // Two that the hero leads already, and the last answer.
      {"恒山派", conquer, {}, [] { set_story(flag::恒山掌门, 1), set_story(flag::征服恒山派, 1); }},
      {"灵鹫宫", conquer, {}, [] { set_story(flag::灵鹫宫主人, 2); }},
      {"青城派", 3, {}}};
  for (const Meeting& meeting : meetings) {
    SCOPED_TRACE(meeting.sect + std::string(", answer ") + std::to_string(meeting.answer));
    SetUp();
    // After SetUp, which would undo it.
    if (meeting.before) meeting.before();
    const Course course = go("门派-" + std::string(meeting.sect), meeting.answer);
    EXPECT_EQ(course.battles, meeting.battles);
    // Time begins at 1 and each fight takes 2, so two fights end at 5 and a visit without any
    // takes no time.
    EXPECT_EQ(get_time() - 1, 2 * int(course.battles.size()));
    EXPECT_TRUE(meeting.gift.code == 0 || get_item(meeting.gift) > 0);
  }
}

TEST_F(Sects, GiveCompanionsWhereThereIsRoom) {
  // Once with room and once with the team filled up, beginning at person 4. A full team turns all
  // three away, but the book must be found just the same.
  for (const bool full : {false, true}) {
    SetUp();
    if (full)
      for (int other = 4; other < 4 + most_companions; ++other) join(Person{other});
    set_love(东方不败, 70);
    // The three visits follow each other in one world, so the team also has to hold all three
    // newcomers.
    for (const char* sect : {"恒山派", "神龙教", "日月神教"}) go("门派-" + std::string(sect), conquer);
    for (const Person who : {仪琳, 苏荃, 杨莲亭}) EXPECT_EQ(in_team(who), !full) << who.number;
    EXPECT_EQ(get_item(item::经书镶蓝), 1);
  }
  SetUp();
  // One point short of the 70 above, and 杨莲亭 stays at home.
  set_love(东方不败, 69);
  go("门派-日月神教", conquer);
  EXPECT_FALSE(in_team(杨莲亭));
}

TEST_F(Sects, HaveSomethingForTheirOwn) {
  constexpr bool won = true, lost = false;
  // What a child of the house finds: the answer given, the fights it leads to, and in brings what
  // must be true afterwards. Both functions may be empty.
  struct Homecoming {
    Sect sect;
    int answer;
    bool won;
    std::vector<std::vector<int>> battles;
    std::function<void()> before = {};
    std::function<bool()> brings = {};
  };
  const auto honour = [](double value) { return [=] { hero.set(善恶, value); }; };
  const auto knows = [](std::initializer_list<Art> arts) {
    // Copied into a vector: the list's own array is gone once knows has returned, while the lambda
    // is called much later.
    return [arts = std::vector(arts)] { return std::ranges::all_of(arts, [](Art a) { return get_magic(a) > 0; }); };
  };
  const auto doesnt_know = [](Art art) { return [=] { return get_magic(art) == 0; }; };
  // The last step of an art: level 5 with 999 experience.
  const auto masters = [](Art art) { return [=] { return get_magic_lv(art) == 5 && get_magicexp(art) == 999; }; };
  // Four poisons at 49 and the toads at count, so that the toads alone decide whether there is
  // enough.
  const auto poisons = [](int count) {
    return [=] {
      for (const Item poison : {item::蝮蛇, item::蝎子, item::蜈蚣, item::蜘蛛}) set_item(poison, 49);
      set_item(item::蟾蜍, count);
    };
  };
  // The art is learnt first, and then its record is raised to 10.
  const auto level_ten = [](Art art) {
    return [=] {
      learnmagic(art);
      art.record().set(F::等级, 10);
    };
  };
  const std::vector<int> wudang{1, 3, 250, 160, 159, 161, 162, 163, 164},
      old_immortal{1, 1, 250, 116, 41, 387, 388, 389};
  // Many rows stand in pairs on both sides of a border: 悟性 100 teaches 碧海潮生曲 and 99 doesn't; 善恶
  // -91 is wicked enough for 血刀门 and -90 isn't. At 星宿 48 toads change nothing, while 49 lead to
  // the fight. With 50 and a defeat one of the scorpions and toads together is left, 0 and 1, so
  // the 49 of each are paid even by the loser.
  const Homecoming homecomings[] = {
      {Sect::桃花岛, 1, won, {{1, 1, 150, 83}}, [] { hero.set(悟性, 100); }, knows({art::碧海潮生曲})},
      {Sect::桃花岛, 1, won, {{1, 1, 150, 83}}, [] { hero.set(悟性, 99); }, doesnt_know(art::碧海潮生曲)},
      {Sect::桃花岛, 2, lost, {}, {}, masters(art::落英缤纷)},  // a riddle, not a fight
      {Sect::桃花岛, 4, won, {{0, 3, 200, 83, 89}}, {}, [] { return get_item(item::九花玉露丸) == 10; }},
      {Sect::血刀门, 1, won, {{1, 1, 150, 143}}, honour(-91), knows({art::化血刀法, art::血海魔功})},
      {Sect::血刀门, 1, won, {{1, 1, 150, 143}}, honour(-90), doesnt_know(art::化血刀法)},
      {Sect::血刀门, 2, won, {}, {}, doesnt_know(art::血洗天下)},
      {Sect::血刀门, 2, won, {{1, 1, 250, 143}}, [] { set_CH("武林霸主"); }, masters(art::血洗天下)},
      {Sect::全真, 1, won, {{1, 3, 250, 166, 165, 86, 167, 168, 214}}, {}, knows({art::天罡北斗七星阵})},
      {Sect::全真, 2, lost, {{1, 1, 250, 166, 165, 86, 167, 168, 214}}, {}, doesnt_know(art::七星点灯)},
      {Sect::武当, 1, won, {{1, 1, 150, 160}}, honour(100), knows({art::太极拳})},
      {Sect::武当,
       1,
       won,
       {{1, 1, 150, 160}},
       [] {
         hero.set(善恶, 100);
         learnmagic(art::太极拳);
       },
       [&] { return get_magic(art::太极剑) > 0 && get_item(item::真武剑) == 1; }},
      {Sect::武当, 3, won, {}, {}, doesnt_know(art::真武七截阵)},
      {Sect::武当, 3, won, {wudang}, level_ten(art::倚天屠龙功), knows({art::真武七截阵})},
      {Sect::少林, 3, won, {{1, 3, 250, 175, 94, 211, 212, 213, 176}}, {}, knows({art::金刚伏魔阵})},
      {Sect::少林, 4, won, {}, [] { learnmagic(art::金刚伏魔圈); }, [] { return get_magicexp(art::金刚伏魔圈) == 1; }},
      {Sect::华山, 3, won, {{1, 3, 250, 191, 210, 111, 112, 72, 74}}, level_ten(art::五岳剑法), knows({art::五岳剑阵})},
      {Sect::峨嵋,
       1,
       won,
       {{1, 1, 150, 61}},
       [] {
         hero.set(善恶, 91);
         hero.set(位阶, "峨嵋亲传弟子");
       },
       knows({art::倚天剑法, art::佛光普照})},
      {Sect::峨嵋, 1, won, {{1, 1, 150, 61}}, honour(91), doesnt_know(art::倚天剑法)},
      {Sect::峨嵋, 5, won, {{0, 3, 200, 61, 421, 422}}, {}, [] { return get_item(item::倚天剑) == 1; }},
      {Sect::丐帮, 1, won, {}, [] { set_story(flag::轩辕台, 2); }, doesnt_know(art::打狗阵)},
      {Sect::丐帮,
       1,
       won,
       {{1, 3, 250, 169, 84, 170, 171, 172, 173}},
       [] { set_story(flag::轩辕台, 1); },
       knows({art::打狗阵})},
      {Sect::星宿, 1, won, {{1, 1, 150, 116}}, [] { misc.set(F::星宿弟子, 1); }, knows({art::飞星术})},
      {Sect::星宿, 3, won, {}, poisons(48), [] { return get_item(item::蝎子) == 49; }},
      {Sect::星宿,
       3,
       lost,
       {old_immortal},
       poisons(50),
       [] { return get_item(item::蝎子) + get_item(item::蟾蜍) == 1; }},
      {Sect::星宿, 3, won, {old_immortal}, poisons(49), masters(art::极乐逍遥)}};
  for (const Homecoming& homecoming : homecomings) {
    // Used without asking whether it was found, so each row's sect has to be among great_sects.
    const auto host = std::ranges::find(great_sects, homecoming.sect, [](const Host& h) { return h.home.sect; });
    SCOPED_TRACE(host->name + std::string(", answer ") + std::to_string(homecoming.answer));
    SetUp();
    hero.set(门派, int(homecoming.sect));
    hero.set(战斗结果, homecoming.won ? 1 : 2);
    if (homecoming.before) homecoming.before();
    const Course course = go("门派-" + std::string(host->name), homecoming.answer);
    EXPECT_EQ(course.battles, homecoming.battles);
    // Defeat at home costs no more than the fight, unlike a stranger's lost conquest.
    EXPECT_FALSE(course.lost_all);
    EXPECT_TRUE(!homecoming.brings || homecoming.brings());
  }
}

// In the grey robe one comes to the library. Who is there depends on fortune, and what one finds on what one can read.
TEST_F(Sects, HaveALibraryForThieves) {
  {
    hero.set(外衣, item::灰布僧衣.record());
    // Here it only matters that the story is reached, once. The spy ends with this block, because
    // the nights below play that very story in earnest.
    const Spied raid("藏经阁寻宝");
    EXPECT_TRUE(go("门派-少林寺", in_disguise).battles.empty());
    EXPECT_EQ(raid.calls().size(), 1u);
    EXPECT_EQ(get_hour(), 7);
  }
  // The two ends of fortune, with the three foreign tongues unread at 0 and read at 100.
  for (const int fortune : {0, 100}) {
    SetUp();
    const bool lucky = fortune == 100;
    hero.set(福缘, fortune);
    for (const int tongue : {波斯文, 梵文, 满文}) hero.set(tongue, int(lucky));
    int swept = 0;
    constexpr int nights = 600;
    for (int night = 0; night < nights; ++night) {
      // Something to lose each night, or the purse found empty after the line about the stars
      // would prove nothing.
      add_money(10);
      const Course raid = go("藏经阁寻宝", 1);
      // ASSERT stops at the first bad night instead of telling of it 600 times.
      ASSERT_TRUE(raid.battles.empty());
      swept += raid.said.find("放回去罢") != std::string::npos;
      ASSERT_TRUE(raid.said.find("数了三遍星星") == std::string::npos || get_money() == 0);
    }
    // Without luck about every second night ends with the sweeper, 300 of 600 give or take 50.
    // With full luck not a single one may.
    EXPECT_NEAR(swept, lucky ? 0 : nights / 2, lucky ? 0 : 50);
    // lucky counts as 1 or 0 here: one copy of each book in 600 nights, however often the shelves
    // are searched, and none for the unlucky who can't read them.
    for (const Item book : {item::易筋经, item::九阳真经}) EXPECT_EQ(get_item(book), lucky);
    if (!lucky) continue;
    // Only luck and the tongues bring the collection to its end; the pills too must stay few, from
    // 1 to 5, after so many nights.
    EXPECT_EQ(寻宝达人[F::完成], 1);
    EXPECT_EQ(寻宝达人[F::进度列表].list().at(0).entry()[F::当前进度], 100);
    EXPECT_EQ(get_item(item::湛卢剑), 1);
    EXPECT_TRUE(get_item(item::大还丹) >= 1 && get_item(item::大还丹) <= 5);
  }
}

}  // namespace
