// The two wooden men in the yard: one to learn from, one to try one's hand on.
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "names/people.h"
#include "runtime/random.h"

// It knows three arts of the common ones, other ones each time.
static void fight_to_learn() {
  constexpr Art instead[] = {art::大金刚掌, art::寒冰绵掌, art::大伏魔拳};
  for (int slot = 1; slot <= 3; ++slot) {
    const Art drawn{random(1, 129) + 1};
    const bool too_strong = drawn == art::降龙十八掌 || drawn == art::太极拳;
    set_roleskill(木桩, slot, (too_strong ? instead[slot - 1] : drawn).code);
  }
  if (!fight(
          {.enemies = {木桩}, .difficulty = get_love(闻人闲) * 0.3, .mode = Mode::with_companions, .may_flee = true}))
    notice_once("木桩不倒，不长[03]经验");
  add_hour(1);
}

// The owner's double stands in for a dummy that nobody can fell; afterwards he is himself again.
static void fight_to_practise() {
  const Person dummy = 闻人闲_223;
  const auto become = [&](double life, double skill, std::array<Art, 3> arts) {
    for (int field : {person::生命上限, person::内力上限, person::生命, person::内力}) set_role(dummy, field, life);
    for (int field = person::拆招; field <= person::速度; ++field) set_role(dummy, field, skill);
    for (int slot = 1; slot <= 3; ++slot) set_roleskill(dummy, slot, arts[std::size_t(slot - 1)].code);
  };
  become(9989999, 0, {art::木人拳, art::木人拳, art::木人拳});
  misc.set(F::木桩, 1);
  fight({.enemies = {dummy}, .difficulty = 0.000000003, .mode = Mode::with_companions, .may_flee = true});
  become(40000, 100, {art::铁布衫, art::狮子吼, art::铁砂掌});
  misc.set(F::木桩, 0);
  notice_once("对着木桩，一练[03]六个时辰");
  add_hour(6);
}

const Command<void()> call_wood("call_wood", [] {
  say(闻人闲, "   选择木桩类型？");
  const int answer = ask({"经验木桩", "练功木桩", "离开"});
  if (answer == 3) return;
  if (answer == 1) fight_to_learn();
  else fight_to_practise();
  back_to_map();
});
