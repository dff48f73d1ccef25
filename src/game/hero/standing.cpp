// The hero's purse, deeds and standing.
#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "game/calendar/calendar.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/log.h"

const Command<void(double)> add_money("add_money", [](double change) {
  hero.set(银两, std::clamp(hero.number(银两) + change, 0.0, 99999999.0));
  if (change > 0) notice1("获得铜钱" + number_text(change));
  if (change < 0) notice1("失去铜钱" + number_text(-change));
});
const Command<double()> get_money("get_money", [] { return hero.number(银两); });

static double percent_of(int attribute, double percent) { return std::floor(hero.number(attribute) * percent / 100); }
const Command<void(int)> add_hp_percent("add_hp%",
                                        [](int percent) { add_point(生命值, percent_of(生命上限, percent)); });
const Command<void(int)> add_mp_percent("add_mp%",
                                        [](int percent) { add_point(内力值, percent_of(内力上限, percent)); });
const Command<void(int, double)> add_maxhpmp("add_maxhpmp", [](int index, double percent) {
  if (index == 基础生命) add_point(基础生命, percent_of(生命上限, percent));
  if (index == 基础内力) add_point(基础内力, percent_of(内力上限, percent));
});
const Command<void()> rest("rest", [] {
  add_hp_percent(100);
  add_mp_percent(100);
});

constexpr Rec story{0x10090001}, love{0x100d0001};
const Command<Value(StoryFlag)> get_story("get_story", [](StoryFlag flag) { return story[flag]; });
const Command<void(StoryFlag, Value)> set_story("set_story",
                                                [](StoryFlag flag, Value value) { story.set(flag, std::move(value)); });

constexpr int most_titles = 20;
const Command<bool(std::string)> get_CH("get_CH", [](std::string title) {
  for (int i = 1; i <= most_titles; ++i)
    if (titles[i] == title) return true;
  return false;
});
const Command<void(std::string)> set_CH("set_CH", [](std::string title) {
  int next = 1;
  while (next <= most_titles && titles[next].has() && titles[next] != title) ++next;
  if (next <= most_titles) titles.set(next, title);
  hero.set(绰号, title);
});

const Command<void(std::string)> set_note("set_note", [](std::string text) {
  for (const Rec note : table("o_note"))
    if (!note[F::时间].has()) {
      note.set(F::记事, text);
      note.set(F::时间, date_text());
      return;
    }
  log_row(Level::info, "the journal is full: " + text);
});

const Command<void(Affection, double)> add_schoollove("add_schoollove", [](Affection sect, double change) {
  const int key = int(sect);
  love.set(key, std::max(0.0, love.number(key) + change));
});
const Command<Value(Affection)> get_schoollove("get_schoollove", [](Affection sect) { return love[int(sect)]; });
const Command<Sect()> get_school("get_school", [] { return Sect(hero[门派].whole()); });

const Command<bool(int)> 逻辑_拥有被动("逻辑_拥有被动", [](int trait) {
  for (int slot = 被动一; slot <= 门派被动; ++slot)
    if (hero[slot] == trait) return true;
  return false;
});
