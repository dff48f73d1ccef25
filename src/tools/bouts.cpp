// Fights battles without a screen and prints how they went: the tool for balance.
//
//   bouts                 a thousand battles of random teams from the whole world; says which never ended
//   bouts 40 山贼甲 ...    a usual hero of level 40 against these, a hundred times
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <map>
#include <vector>

#include "engine/files.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/battle/battle.h"
#include "game/battle/modes.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/people/people.h"
#include "names/arts.h"
#include "runtime/random.h"
#include "runtime/tables.h"

namespace {

constexpr double too_long = 30 * 60'000;  // milliseconds of battle
struct Endless {};

struct Bout {
  Battle::End end = Battle::End::open;
  double minutes = 0;
  int actions = 0;
  double hero_left = 0;  // of his life
};

constexpr Field slots[] = {F::team2,  F::team3,  F::team4,  F::team5,  F::enemy1,
                           F::enemy2, F::enemy3, F::enemy4, F::enemy5, F::enemy6};

void refresh(const Fighter& fighter) {
  fighter.cure_all();
  fighter.cure(灭绝);
  fighter.add_life(fighter.most_life());
  fighter.add_strength(fighter.most_strength());
}

Bout fight() {
  for (int place = 1; place <= places; ++place)
    if (place == 1 || person_at(place).number > 0) refresh({person_at(place)});
  Battle battle;
  Bout bout;
  double passed = 0;
  battle.wait = [&](double milliseconds) {
    if ((passed += milliseconds) > too_long) throw Endless();
  };
  battle.show = [&](const Battle::Action&) { ++bout.actions; };
  try {
    bout.end = battle.play();
  } catch (const Endless&) {}
  bout.minutes = passed / 60'000;
  bout.hero_left = hero.number(生命值) / hero.number(生命上限);
  constexpr Rec notebook{0x101a0001};
  notebook.set(F::记事本, List());
  return bout;
}

// Somebody who has lived for so many levels as most do: his points in his skills, a good art, and what it asks for.
void raise_hero(int level) {
  reset_records();
  hero.set(等级, level);
  const double skill = 10 + level;
  for (int gift = 力道; gift <= 定力; ++gift) hero.set(gift, std::min(100.0, 20 + level * 0.6));
  for (int each = 拳掌; each <= 烹饪; ++each) hero.set(each, std::min(skill, 100.0));
  hero.set(基础生命, 300 + level * 300);
  hero.set(基础内力, 300 + level * 300);
  hero.set(周目, 1);
  const Art known[] = {art::太祖长拳, art::罗汉拳, art::大金刚掌, art::降龙十八掌};
  const Art best = known[std::min(level / 20, 3)];
  best.record().set(F::等级, std::clamp(level / 6 + 2, 1, 10));
  set_magicexp(best, threshold(best.record(), std::clamp(level / 6 + 2, 1, 10)));
  hotkeys.set(1, best.record());
  misc.set(F::自动战斗, 1);
  misc.set(F::自动技能序号, 1);
  misc.set(F::被动开关, 1);
  指令_存储属性();
}

void set_up(Mode mode, double difficulty, const std::vector<Person>& team, const std::vector<Person>& enemies) {
  battle_record.set(F::模式, int(mode));
  battle_record.set(F::diffty, difficulty);
  battle_record.set(F::狙杀, 0);
  for (int i = 0; i < 10; ++i) {
    const auto& side = i < 4 ? team : enemies;
    const std::size_t at = std::size_t(i < 4 ? i : i - 4);
    battle_record.set(slots[i], at < side.size() ? side[at].number : 0);
  }
}

int fight_strangers(int battles) {
  const std::span<const Rec> people = table("o_role");
  std::map<Battle::End, int> ends;
  double minutes = 0, longest = 0;
  int actions = 0;
  for (int i = 0; i < battles; ++i) {
    raise_hero(random(1, 100));
    const auto strangers = [&](int most) {
      std::vector<Person> drawn;
      while (int(drawn.size()) < most) {
        const Person who = Person::of(people[std::size_t(random(1, int(people.size())) - 1)]);
        if (std::ranges::find(drawn, who) == drawn.end()) drawn.push_back(who);
      }
      return drawn;
    };
    constexpr Mode modes[] = {Mode::alone, Mode::with_companions, Mode::others_fight, Mode::others_fight_evenly,
                              Mode::duel};
    const Mode mode = modes[random(0, 4)];
    const bool alone = mode == Mode::alone || mode == Mode::duel;
    const std::vector<Person> all = strangers(10);
    const std::vector<Person> team(all.begin(), all.begin() + (alone ? 0 : random(1, 4))),
        enemies(all.begin() + 4, all.begin() + 4 + random(1, 6));
    const bool even = mode == Mode::others_fight_evenly || mode == Mode::duel;
    set_up(mode, even ? 0 : random(25, 400), team, enemies);
    const Bout bout = fight();
    ++ends[bout.end];
    minutes += bout.minutes;
    longest = std::max(longest, bout.minutes);
    actions += bout.actions;
    if (bout.end != Battle::End::open) continue;
    std::printf("never ended: mode %d, hero's level %d, ", int(mode), hero[等级].whole());
    for (const Person who : team) std::printf("%s ", Fighter{who}.name().c_str());
    std::printf("against ");
    for (const Person who : enemies) std::printf("%s ", Fighter{who}.name().c_str());
    std::printf("\n");
  }
  std::printf("%d battles: %d won, %d lost, %d never ended; %.1f minutes and %d actions each, the longest %.1f\n",
              battles, ends[Battle::End::won], ends[Battle::End::lost], ends[Battle::End::open], minutes / battles,
              actions / battles, longest);
  return ends[Battle::End::open] > 0;
}

Person called(const std::string& name) {
  for (const Rec person : table("o_role"))
    if (person[F::姓名].text() == name || std::to_string(person.id & 0xffff) == name) return Person::of(person);
  throw std::runtime_error("nobody is called " + name);
}

void fight_these(int level, const std::vector<Person>& enemies) {
  int won = 0;
  double minutes = 0, left = 0;
  constexpr int times = 100;
  for (int i = 0; i < times; ++i) {
    raise_hero(level);
    set_up(Mode::alone, 50 + 25, {}, enemies);
    const Bout bout = fight();
    won += bout.end == Battle::End::won;
    minutes += bout.minutes;
    left += bout.hero_left;
  }
  std::printf("level %d wins %d of %d, %.1f minutes each, %.0f%% of his life left\n", level, won, times,
              minutes / times, 100 * left / times);
}

}  // namespace

int main(int count, char** words) try {
  if (const auto faults = load_tables(data_folder() / "tables"); !faults.empty()) throw std::runtime_error(faults[0]);
  seed_random(1);
  if (count < 3) return fight_strangers(count == 2 ? std::atoi(words[1]) : 1000);
  std::vector<Person> enemies;
  for (int i = 2; i < count; ++i) enemies.push_back(called(words[i]));
  fight_these(std::atoi(words[1]), enemies);
} catch (const std::exception& wrong) {
  std::cerr << wrong.what() << '\n';
  return 1;
}
