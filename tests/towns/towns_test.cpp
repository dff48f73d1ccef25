// Every town, house and wood, through each of its roads: what a visit takes and what it brings.
#include <algorithm>

#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/fields.h"
#include "names/flags.h"
#include "names/items.h"
#include "names/people.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "tests/world.h"

namespace {

// One visit to a place is one row, and a single test plays them all. Before each row the records
// are reset; then comes_with and the flag prepare the hero, the town's story runs with one answer
// to all its questions, and the flag, leaves_with and the way out are checked. Fights are only
// spied on, and won tells the story how they ended. As no row sees what another did, rows may be
// added or moved freely, but each has to set up all that it needs.
struct Visit {
  std::string town;
  int flag, before, after;  // of the story told there; 0 where there is none
  int answer = 1;           // the same to every question
  bool won = true;
  std::function<void()> comes_with = {};
  std::function<bool()> leaves_with = {};
};

// True when at least one of each is there. With several items its opposite says only that
// something is missing, so the rows that deny it name a single item.
bool holds(std::initializer_list<Item> items) {
  return std::ranges::all_of(items, [](Item item) { return get_item(item) > 0; });
}
// Gives back a function to be run later: the table is built before the records are reset, and a
// companion who joined at once would be lost again.
auto with(Person who) {
  return [=] { join(who); };
}
// Asks when the visit is over, not when the table is written.
auto came(Person who) {
  return [=] { return in_team(who); };
}
auto learnt(Art art) {
  return [=] { return get_magic(art) > 0; };
}
// Fills the team to the last place, for the rows where somebody would like to join and can't.
void crowd() {
  for (int number = 50; !team_full(); ++number) join(Person{number});
}
auto honour(double points) {
  return [=] { hero.set(善恶, points); };
}

class Towns : public WorldTest {};

TEST_F(Towns, TakeAndBringWhatTheyShould) {
  constexpr bool lost = false, won = true;
  // In a row the first number is the story's flag, then its value before and after: 45, 0, 1 is
  // flag 45 going from 0 to 1. Equal values mean that the story must not move on. Many rows stand
  // close to a border on purpose, such as 善恶 30 and 29 at 无量山洞, 60 and 59 at 塞外, or 名望 800 and 799
  // at 还施水阁, so a changed condition shows at once.
  const Visit visits[] = {
      {"京城", 45, 0, 1, 1, won, {}, [] { return hero.number(名望) == 50 && hero.number(善恶) == 10; }},
      {"京城",
       45,
       0,
       1,
       2,
       won,
       {},
       [] {
         // Both weapons are for the winner; the next row makes the same choice, loses and goes
         // without.
         return holds({item::旧钢刀, item::镔铁枪});
       }},
      {"京城", 45, 0, 1, 2, lost, {}, [] { return !holds({item::旧钢刀}); }},
      {"京城", 45, 1, 2, 1, won, {}, [] { return get_CH("人   妖") && hero[自宫] == 1 && hero[F::性别] == 1; }},
      {"京城", 45, 1, 2, 1, won, [] { hero.set(F::性别, 0); }, [] { return hero.number(自宫) == 0; }},
      {"京城", 45, 1, 2, 2, won, {}, [] { return hero.number(自宫) == 0; }},
      {"京城", 45, 2, 3, 1, won, {}, came(袁承志)},
      {"京城", 45, 2, 3, 1, won, crowd, [] { return !in_team(袁承志); }},
      {"京城",
       45,
       5,
       6,
       1,
       won,
       {},
       [] {
         // This step also opens another story, 庄家之仇, so two flags move in one visit.
         return holds({item::经书镶红, item::经书正蓝, item::银元宝}) && get_story(flag::庄家之仇) == 1;
       }},
      {"京城", 45, 6, 7, 2, won, {}, [] { return !holds({item::西洋火铳}); }},
      {"京城", 45, 7, 8, 1, won, {}, [] { return holds({item::经书正白}); }},
      {"京城", 45, 8, 8},

      {"密林", 39, 0, 0, 1, won, {}, [] { return get_magic(art::天山折梅手) == 0; }},
      {"密林", 39, 0, 2, 1, won, [] { set_item(item::七宝指环, 1); },
       [] { return get_magic(art::白虹掌力) > 0 && hero.number(基础内力) >= 4000 && get_item(item::生死符) == 100; }},
      {"密林", 39, 0, 0, 3, won, [] { set_item(item::七宝指环, 1), hero.set(悟性, 80); },
       [] { return get_story(flag::暗中相会) == 1 && get_item(item::生死符) == 0; }},
      // Whoever has found his princess again keeps her.
      {"密林", 16, 2, 2, 3, won, [] { set_item(item::七宝指环, 1), hero.set(悟性, 80); }},

      {"无量山洞", 44, 0, 1, 1, won, honour(30),
       [] {
         // Needs room in the team as well as 善恶 30. The rows below take away one and then the
         // other: a full team costs companion and scrolls, while 29 costs the scrolls alone.
         return in_team(段誉) && holds({item::北冥神功图, item::凌波微步图});
       }},
      {"无量山洞", 44, 0, 1, 1, won, crowd, [] { return !in_team(段誉) && !holds({item::北冥神功图}); }},
      {"无量山洞", 44, 0, 1, 1, won, honour(29), [] { return in_team(段誉) && !holds({item::北冥神功图}); }},
      {"树林", 0, 0, 0, 1, won, {}, [] { return in_team(游坦之) && get_magic(art::游家掌法) > 0; }},
      {"树林", 0, 0, 0, 1, lost, {}, [] { return !in_team(游坦之); }},
      {"塞外", 57, 2, 2, 1, won, honour(60), learnt(art::降龙十五掌)},
      {"塞外", 57, 1, 1, 1, won, honour(60), learnt(art::降龙十八掌)},
      {"塞外", 57, 1, 1, 1, won, honour(59), [] { return get_magic(art::降龙十八掌) == 0; }},
      {"塞外", 57, 0, 0, 1, won, [] { hero.set(善恶, 80), learnmagic(art::降龙十五掌); }, learnt(art::擒龙功)},
      {"塞外", 57, 0, 0, 1, lost, honour(100), [] { return get_magic(art::降龙十五掌) == 0; }},
      {"塞外", 57, 0, 0, 1, won, [] { hero.set(善恶, 100), learnmagic(art::降龙十五掌), learnmagic(art::擒龙功); },
       came(乔峰)},

      {"梅庄", 18, 1, 2, 1, won, [] { learnmagic(art::狮子吼), set_magicexp(art::狮子吼, 500); },
       [] {
         // The hero brought 狮子吼 with 500 experience. It must still be 500 afterwards: an art he
         // knows is not taught anew.
         return get_story(flag::梅庄救人) == 1 && get_magic(art::吸星大法) > 0 && get_magicexp(art::狮子吼) == 500;
       }},
      {"梅庄", 18, 1, 2, 1, lost, {}, [] { return get_story(flag::梅庄救人) == 0 && get_magic(art::吸星大法) == 0; }},
      {"梅庄", 18, 2, 2},

      {"绿柳山庄", 51, 0, 0, 2},
      {"绿柳山庄", 51, 0, 1, 1, lost},
      {"绿柳山庄", 51, 0, 2, 1, won, {}, [] { return in_team(赵敏) && holds({item::木制倚天剑}); }},
      {"绿柳山庄", 51, 2, 2, 1, won, {}, came(赵敏)},
      {"绿柳山庄", 51, 3, 3, 1, won, {}, [] { return !in_team(小昭); }},

      {"苗人凤居", 41, 0, 1, 1, won, {}, [] { return hero.number(善恶) == 5; }},
      {"苗人凤居", 41, 0, 3, 1, lost},
      {"苗人凤居", 41, 0, 3, 2, won, {}, [] { return holds({item::闯王藏宝图}) && hero.number(名望) == 50; }},
      {"苗人凤居", 41, 0, 3, 2, lost, {}, [] { return hero.number(善恶) == -5; }},
      {"苗人凤居", 41, 0, 0, 3},
      {"苗人凤居", 41, 1, 1},
      {"苗人凤居", 41, 1, 2, 1, won, [] { join(程灵素), hero.set(善恶, 50); },
       [] { return get_magic(art::苗家剑法) > 0 && holds({item::闯王藏宝图}); }},
      {"苗人凤居", 41, 1, 2, 1, won, [] { join(程灵素), hero.set(善恶, 49); },
       [] { return get_magic(art::苗家剑法) > 0 && !holds({item::闯王藏宝图}); }},
      {"药王庄", 0, 0, 0, 1, won, with(胡斐), [] { return in_team(程灵素) && holds({item::药王神篇}); }},
      {"药王庄", 0, 0, 0, 1, won, {}, [] { return !in_team(程灵素); }},
      {"药王庄", 0, 0, 0, 1, won, [] { join(胡斐), misc.set(F::药王神篇, 1); },
       [] { return in_team(程灵素) && !holds({item::药王神篇}); }},
      {"胡斐居", 0, 0, 0, 1, won, {}, came(胡斐)},
      {"胡斐居", 0, 0, 0, 1, lost, {}, [] { return !in_team(胡斐); }},
      {"阎基居", 43, 0, 0},
      {"阎基居", 43, 0, 1, 1, won, with(胡斐),
       [] { return holds({item::胡家刀谱}) && get_role(胡斐, person::内力) == 0 && hero.number(内力值) == 0; }},

      {"还施水阁", 0, 0, 0, 1, won, [] { hero.set(名望, 799); }, [] { return !in_team(慕容复); }},
      {"还施水阁", 0, 0, 0, 1, won, [] { hero.set(名望, 800); },
       [] { return in_team(慕容复) && holds({item::斗转星移谱}) && get_magic(art::齐眉棍法) > 0; }},
      {"还施水阁", 0, 0, 0, 1, won, [] { hero.set(名望, 800), learnmagic(art::斗转星移); },
       [] { return in_team(慕容复) && !holds({item::斗转星移谱}); }},
      {"林家老宅", 6, 0, 0},
      {"林家老宅", 6, 1, 9, 1, won, {}, [] { return holds({item::辟邪剑谱}) && hero.number(善恶) == -15; }},
      {"林家老宅",
       6,
       1,
       9,
       1,
       lost,
       {},
       [] { return !holds({item::辟邪剑谱}) && get_role(岳不群, person::熟练度 + 2) == 500; }},
  };
  for (const Visit& visit : visits) {
    // Each row starts from the same world and the same luck, whatever the rows before it did.
    reset_records();
    seed_random(1);
    SCOPED_TRACE(visit.town + ", " + std::to_string(visit.before) + ", answer " + std::to_string(visit.answer));
    // The menu gives this row's answer each time it is asked. The other spies keep fights, talk
    // and changes of scene from really happening.
    const Spied menu("menu", visit.answer), battle("call_battle");
    const Spied talk("talk"), dark("dark"), scene("地图_进入地图"), goto_map("goto_map"), notice("notice1"),
        news("指令_存储属性");
    // Before comes_with, because one of the rows for 京城 changes it to 0.
    hero.set(F::性别, 1);
    if (visit.comes_with) visit.comes_with();
    // Flag 0 means that no story is told there, so nothing is set here or compared afterwards.
    if (visit.flag) set_story(visit.flag, visit.before);
    hero.set(战斗结果, visit.won ? 1 : 2);
    run_program("visit", [&] { call("城镇-" + visit.town); });
    run_programs();

    // The story must have run to its end; one that hangs on a wait would still be alive here.
    EXPECT_FALSE(program_alive("visit"));
    if (visit.flag) { EXPECT_EQ(get_story(visit.flag), visit.after); }
    EXPECT_TRUE(!visit.leaves_with || visit.leaves_with());
    // Whatever was answered and however the fight went, the visitor gets back to the map, and just
    // once.
    EXPECT_EQ(goto_map.calls().size(), 1u);
    // Nothing of this visit may still be running when the next row resets the records.
    clear_programs();
  }
}

}  // namespace
