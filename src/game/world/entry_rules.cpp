// What a day brings. Every map entry goes through these rules from top to bottom; of the events that they raise, the
// first is served, and a later one only if no story before it had to wait. So their order is their priority.
#include <algorithm>

#include "game/arts/trait_numbers.h"
#include "game/calendar/calendar.h"
#include "game/codes.h"
#include "game/hero/attributes.h"
#include "game/hero/hero.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "names/flags.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"

using enum Sect;

static int reached(int story) { return int(get_story(story).number_or(0)); }

namespace {
struct Moment {
  int year = get_year(), month = get_month(), day = get_day(), hour = get_hour();
  int map = here().code;
  Sect sect = get_school();
  bool later_life = hero.number(周目) > 1 || misc[F::测试];
  bool graduated = misc[F::出师].has();

  bool graduation_due() const { return month == 12 && day >= 14 && !graduated; }
  bool between(int first_hour, int last_hour) const { return hour >= first_hour && hour <= last_hour; }
};
}  // namespace

static Entry* entrance(int map, std::size_t slot) {
  const Rec record = Map{map}.record();
  if (!record || !record[F::城市列表].has()) return nullptr;
  List& entrances = record.list(F::城市列表);
  return slot <= entrances.size() ? &entrances[slot - 1].own_entry() : nullptr;
}
static void show_entrance(int map, std::size_t slot, bool shown) {
  if (Entry* place = entrance(map, slot)) place->set(F::隐藏, shown ? 0 : 1);
}

// ---- The first six days, in the village

static void place_recruiter(const Moment& now) {
  constexpr int village = 2;
  constexpr std::size_t slot = 10;
  constexpr Rec monk{0x1007002f}, nun{0x100700a1};
  const Value& sex = hero[F::性别];
  const bool castrated = sex != 1 && sex != 0;
  show_entrance(village, slot, castrated || (now.day >= 2 && now.day <= 5));
  if (castrated) return;
  if (Entry* place = entrance(village, slot)) place->set(F::城市, sex == 1 ? monk : nun);
}

static void ruined_temple(const Moment& now) {
  constexpr int temple = 21;
  const bool inhabited = now.between(4, 9);
  show_entrance(temple, 2, inhabited);
  show_entrance(temple, 3, inhabited);
  if (inhabited || now.map != temple) return;
  if (now.day == 3 && reached(flag::破庙强盗) == 0) trig_event("途径牛家村-破庙分赃");
  else if (now.day >= 4 && reached(flag::木高峰) == 0 && now.hour >= 10) trig_event("途径牛家村-木高峰行凶");
  else trig_event("途径牛家村-破庙无人");
}

static void opening_days(const Moment& now) {
  constexpr int village = 2, woods = 20;
  place_recruiter(now);
  ruined_temple(now);
  const std::pair<bool, const char*> incidents[] = {
      {now.day == 1 && now.between(7, 9) && now.map == village && reached(flag::李捕头) == 0, "途径牛家村-李捕头索债"},
      {now.day == 1 && now.map == woods && reached(flag::李捕头) == 2, "途径牛家村-丘处机入全真"},
      {now.day == 1 && now.map == woods && reached(flag::李捕头) == 3, "途径牛家村-丘处机2"},
      {now.day == 3 && now.between(4, 9) && now.map == village && reached(flag::夜客) < 4, "途径牛家村-Quillmar"},
      {now.day == 4 && now.hour >= 7 && now.map == village && reached(flag::破庙强盗) == 4, "途径牛家村-强盗屠村"},
      {now.day == 4 && now.map == woods && reached(flag::林中水笙) == 0 && now.later_life, "途径牛家村-水笙与血刀僧"},
      {now.day >= 5 && now.sect == 无门派, "途径牛家村-超时"},
  };
  for (const auto& [due, event] : incidents)
    if (due) trig_event(event);
}

// ---- Events that come once

// Contests and tests of the sect's year. Each comes once: the story flag goes from one value to the next.
struct Contest {
  Sect sect;
  int month, from_day, story, before, after;
  const char* event;
};
constexpr Contest contests[] = {
    {全真, 3, 1, flag::全真大比, 0, 1, "初入全真-三月大比较"},
    {全真, 6, 1, flag::全真大比, 1, 2, "初入全真-六月大比较"},
    {全真, 9, 1, flag::全真大比, 2, 3, "初入全真-九月大比较"},
    {星宿, 3, 1, flag::星宿大比, 0, 1, "初入星宿-三月大比较"},
    {星宿, 6, 1, flag::星宿大比, 1, 2, "初入星宿-六月大比较"},
    {星宿, 9, 1, flag::星宿大比, 2, 3, "初入星宿-九月大比较"},
    {峨嵋, 3, 15, flag::峨嵋三月大比, 0, 1, "初入峨嵋派-三月大比较"},
    {峨嵋, 6, 15, flag::峨嵋六月大比, 0, 1, "初入峨嵋派-六月大比较"},
    {峨嵋, 9, 15, flag::峨嵋九月大比, 0, 1, "初入峨嵋派-九月大比较"},
    {少林, 3, 1, flag::少林三月测试, 0, 1, "初入少林-测试"},
    {少林, 6, 1, flag::少林六月测试, 0, 1, "初入少林-测试"},
    {少林, 9, 1, flag::少林九月测试, 0, 1, "初入少林-测试"},
};

// An event for which nobody waits is gone, and the router may be busy: so these are kept until they are served.
static void raise_once(const char* event) {
  misc.list(F::待发事件).push_back(event);
  trig_event(event);
}

static void raise_kept() {
  if (!misc[F::待发事件].has()) return;
  for (const Value& event : List(misc[F::待发事件].list())) trig_event(event.text());
}

constexpr const char* term_warning = "聚贤庄-应劫";
constexpr const char* summit_challenge = "聚贤庄-华山论剑";

bool may_begin(const std::string& event) {
  const bool once = event == term_warning || event == summit_challenge ||
                    std::any_of(std::begin(contests), std::end(contests), [&](auto& c) { return event == c.event; });
  return !once || (misc[F::待发事件].has() && std::erase(misc.list(F::待发事件), Value(event)) > 0);
}

// ---- The first year, in a sect

static bool hold_contest(const Moment& now) {
  const bool in_south_hall = now.sect == 少林 && reached(flag::少林分院) != 0;
  for (const Contest& contest : contests) {
    if (contest.sect != now.sect || contest.month != now.month || now.day < contest.from_day) continue;
    if (in_south_hall || reached(contest.story) != contest.before) continue;
    set_story(contest.story, contest.after);
    raise_once(contest.event);
    return true;
  }
  return false;
}

static const char* graduation_of(Sect sect) {
  constexpr const char* events[] = {nullptr,           "初入武当-出师",       "初入少林-出师", "初入华山-出师",
                                    "初入全真-出师",   "初入古墓-李莫愁来访", nullptr,         "初入血刀门-出师",
                                    "初入桃花岛-出师", "初入丐帮-出师",       "初入星宿-出师", "初入峨嵋派-出师"};
  return sect >= 无门派 && sect <= 峨嵋 ? events[int(sect)] : nullptr;
}

static void beggars(const Moment& now) {
  constexpr int leaders_place = 73;
  const bool leader_in = now.month <= 11 && (now.day == 1 || now.day == 15);
  const double bags = misc[F::丐帮弟子].number_or(0);
  show_entrance(leaders_place, 1, leader_in);
  if (!leader_in && now.map == leaders_place) trig_event("初入丐帮-帮主不见");
  if (now.month <= 11 && now.day == 28 && bags < 9) trig_event("初入丐帮-升袋比试");
  if (now.month == 12 && now.day >= 10 && now.day <= 27 && reached(flag::轩辕台) == 0 && bags == 9)
    trig_event("初入丐帮-轩辕台");
}

// The door at the back of the great hall leads to the hero's own. Nobody walks to the southern one.
static void door_of_the_great_hall() {
  constexpr Rec halls[] = {0x100700b2, 0x100700b3, 0x100700b4};
  const auto own = std::size_t(reached(flag::少林分院));
  if (Entry* door = entrance(9, 5); door && own < std::size(halls)) door->set(F::城市, halls[own]);
}

static void sect_year(const Moment& now) {
  if (hold_contest(now)) return;
  if (now.sect == 少林 && now.month == 12 && now.map == 31) return trig_event("初入少林-出南少林");
  if (now.sect == 血刀门) show_entrance(46, 4, reached(flag::雪谷外出) == 2 || reached(flag::雪谷外出) == 4);
  if (now.sect == 丐帮) beggars(now);
  if (now.sect == 少林) door_of_the_great_hall();
  if (now.sect == 华山) show_entrance(38, 7, now.month != 3 && now.month != 6 && now.month != 9);
  if (const char* graduation = graduation_of(now.sect); graduation && now.graduation_due()) trig_event(graduation);
}

// ---- Every day

static void people_come_and_go(const Moment& now) {
  constexpr Person girl_beggar{12}, swordsman{130};
  constexpr Rec villa{0x1007006d}, blood_blades{0x1007006e}, way_out_of_a_sect{0x1007004a};
  constexpr int village = 3, riverside = 34;
  if (now.map == village && reached(flag::破庙强盗) == 5) trig_event("牛家村-破败");
  show_entrance(riverside, 3,
                get_love(girl_beggar) >= 75 && !in_team(girl_beggar) && reached(flag::河边黄蓉) == 0 &&
                    hero[门派被动] != trait::北冥);
  show_entrance(village, 8, !in_team(swordsman));
  if (now.map == village && random(1, 6) == 1) trig_event("牛家村-秀才");
  for (const Rec gate : {villa, blood_blades})
    if (gate) gate.set(F::锁定, !now.later_life);
  way_out_of_a_sect.set(F::锁定, !now.graduated);
}

static void the_place_itself(const Moment& now) {
  if (const Rec own = rec(Map{now.map}.record()[F::关联事件])) return trig_event(own[F::名称].text());
  const double last_year = misc[F::密令年数].number_or(0);
  if (misc[F::密令] == "竹影横窗听夜雨" && now.year != last_year && last_year < 16)
    trig_event("特别剧情-竹影横窗听夜雨");
}

static void those_left_behind(const Moment& now) {
  constexpr int manor = 4;
  if (reached(flag::古墓门前) == 1) return trig_event("初入古墓");
  if (now.graduated || now.map == manor) return;
  if (now.sect == 无门派) {
    if (now.day >= 5) trig_event("途径牛家村-超时");
  } else if (const char* graduation = graduation_of(now.sect); graduation && now.year > 1) {
    trig_event(graduation);
  }
}

static void endings(const Moment& now) {
  const int term = hero[游戏限制年数].whole();
  const auto leave_the_party_screen = [] { removeUI("v_teammate"); };
  if (term > 0 && now.year == term + 1 && reached(flag::华山之巅) == 0) {
    leave_the_party_screen();
    trig_event("聚贤庄-结局");
  }
  if (term > 0 && now.year == term && now.month == 12 && reached(flag::应劫) == 0) {
    leave_the_party_screen();
    set_story(flag::应劫, 1);
    raise_once(term_warning);
  }
  if (hero.number(名望) >= 999 && now.map == 1 && reached(flag::华山之巅) == 0) {
    leave_the_party_screen();
    set_story(flag::华山之巅, 1);
    raise_once(summit_challenge);
  }
}

const Command<void()> 地图事件_逻辑处理("地图事件_逻辑处理", [] {
  const Moment now;
  raise_kept();
  if (now.year == 1 && now.month == 1 && now.day <= 6) opening_days(now);
  if (now.year == 1) sect_year(now);
  people_come_and_go(now);
  the_place_itself(now);
  those_left_behind(now);
  endings(now);
});
