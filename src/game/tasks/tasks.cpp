#include "game/tasks/tasks.h"

#include <algorithm>

#include "engine/numbers.h"
#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/tables.h"

static Rec in_play;

Rec task_of(int number) { return {0x10080000u + std::uint32_t(number)}; }
bool is_done(int task) { return task_of(task)[F::是否完成] == true; }

void take_down_the_notice() { in_play.set(F::是否完成, true); }
void count_the_task() { complete_entry(任务达人, in_play[F::任务编号].whole()); }
void task_done() {
  take_down_the_notice();
  count_the_task();
}

bool holds(Item item) { return get_item(item) > 0; }
void take_all(Item item) { add_item(item, -get_item(item)); }
void inherit(Art art) {
  constexpr int mastery = 999, depth = 5;
  if (get_magic(art) == 0) learnmagic(art);
  set_magic_lv(art, depth);
  set_magicexp(art, mastery);
}

bool fight_there(int place, std::vector<Person> enemies, double difficulty) {
  return fight({.enemies = std::move(enemies),
                .difficulty = difficulty,
                .background = place,
                .mode = Mode::with_companions,
                .may_flee = true});
}

// Two are called otherwise than their notices.
static std::string scene_of(Rec task) {
  constexpr std::pair<const char*, const char*> others[] = {{"桃花岛主，贻笑江湖", "桃花岛主,贻笑江湖"},
                                                            {"丐帮和星宿的恶斗", "丐帮与星宿的恶斗"}};
  const std::string& name = task[F::任务名称].text();
  const auto other = std::ranges::find(others, name, [](auto& pair) { return std::string(pair.first); });
  return "聚贤庄任务_" + (other == std::end(others) ? name : other->second);
}

// ---- What a task leaves to the hero, and no other notice tells

constexpr std::pair<int, const char*> merits[] = {
    {名望, "名望"}, {善恶, "侠义"}, {施毒, "施毒"}, {交易, "交易"}, {烹饪, "烹饪"}};

static std::vector<double> merits_now() {
  std::vector<double> now;
  for (const auto& [attribute, name] : merits) now.push_back(hero.number(attribute));
  return now;
}

static void tell_the_gain(const std::vector<double>& before) {
  const std::vector<double> now = merits_now();
  std::string gain;
  for (std::size_t i = 0; i < now.size(); ++i)
    if (const double more = now[i] - before[i]; more != 0)
      gain += (gain.empty() ? "" : "　") + std::string(merits[i].second) + (more > 0 ? "+" : "") + number_text(more);
  if (!gain.empty()) notice1(gain);
}

// ---- The road there and back

void do_task(const std::string& scene, void (*story)()) {
  // These let their days pass themselves, and only if something comes of it.
  constexpr int at_their_own_time[] = {19, 39};
  in_play = *std::ranges::find(table("o_Gut"), scene, scene_of);
  if (std::ranges::find(at_their_own_time, in_play[F::任务编号].whole()) == std::end(at_their_own_time))
    add_day(in_play[F::需求天数].whole());
  const std::vector<double> before = merits_now();
  misc.set(F::败阵, false);
  story();
  end_talk();
  back_to_map(map::聚贤庄);
  tell_the_gain(before);
  if (!misc[F::败阵] || !in_play[F::是否完成]) return;
  in_play.set(F::失手, true);
  notice1("【" + in_play[F::任务名称].text() + "】没有办成");
}

const Command<void()> 地图系统_聚贤庄任务("地图系统_聚贤庄任务", [] {
  constexpr bool alone = true;
  std::vector<Service> services;
  for (const Rec task : table("o_Gut"))
    services.push_back({"聚贤庄任务_" + task[F::任务名称].text(), [=] { call(scene_of(task)); }, alone});
  serve(services, clear_the_stage);
});
