#include "game/towns/visit.h"

#include <algorithm>

#include "engine/numbers.h"
#include "game/achievements/achievements.h"
#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/manor/points.h"
#include "game/party/party.h"
#include "game/tasks/tasks.h"
#include "game/title/title.h"
#include "game/world/map_screen.h"
#include "runtime/random.h"

static void at_the_gate(const Host& host, const char* line) { say(host.gate.guard, line, {.as = "门派弟子"}); }

static Person master_of(const Host& host) { return host.master.people.front(); }
static void he(const Host& host, const std::string& line) { say(master_of(host), line); }
static void he_hands_over(const Host& host, std::string line, const std::string& what) {
  he(host, line.replace(line.find('%'), 1, what));
}

// Whoever travels with the hero doesn't stand against him.
static bool fight_them(Defence defence, Mode mode, bool may_flee) {
  std::erase_if(defence.people, [](Person who) { return in_team(who); });
  end_talk();
  add_time(2);
  const bool won =
      fight({.enemies = defence.people, .difficulty = defence.difficulty, .mode = mode, .may_flee = may_flee});
  play_track(int(misc[F::music].number_or(0)));  // the tune of the place
  return won;
}

// ---- Conquest

static void honour_the_hero(const Host& host, Item gift) {
  const Master& master = host.master;
  he(host, master.yields);
  if (gift.code > 0 && get_item(gift) == 0) {
    he_hands_over(host, master.gives, "[03]" + gift.record()[F::名称].text() + "[02]");
    add_item(gift, master.gifts);
  }
  if (master.adds) master.adds();
  set_story(host.conquered, 1);
  add_point(善恶, -10);
  add_point(名望, 100);
  set_note("征服【" + std::string(host.name) + "】");
  hero.set(位阶, std::string(host.name) + host.honour);
  complete_entry(泰山北斗, host.number);
}

static void challenge_the_master(const Host& host, const char* greeting, Item gift) {
  const auto from_here = std::ranges::find_if(host.kin, [](const auto& one) { return in_team(one.first); });
  if (from_here != host.kin.end()) say(from_here->first, from_here->second);
  he(host, greeting);
  if (!fight_them({host.master.people, host.master.difficulty}, Mode::with_companions, false)) return gameover();
  honour_the_hero(host, gift);
}

static void go_to(const Host& host, const Hall& hall) {
  if (hall.map.code > 0) back_to_map(hall.map);
  else if (hall.background > 0) scene(host.name, hall.background, hall.music);
}

static void fight_the_way_in(const Host& host, const char* cry, const Defence& defence, Item gift,
                             const Hall& ground = {}) {
  at_the_gate(host, cry);
  if (!fight_them(defence, Mode::with_companions, false)) return gameover();
  at_the_gate(host, host.gate.fetches);
  if (host.master.stays_seated) go_to(host, host.master.hall);
  else if (ground.background > 0) go_to(host, ground);
  else dark();
  challenge_the_master(host, host.master.challenges, gift);
}

Defence defence_of(const Gate& gate) { return gate.defence.people.empty() ? Defence{gate.pupils} : gate.defence; }

static void sneak_in(const Host& host) {
  const Disguise& disguise = host.disguise;
  const auto or_the_usual = [&](Item gift) { return gift.code > 0 ? gift : host.master.gift; };
  if (disguise.slips_in && disguise.slips_in()) return;
  if (disguise.worn.code > 0 && hero[disguise.slot] == Value(disguise.worn.record())) {
    at_the_gate(host, disguise.passes);
    dark();
    return challenge_the_master(host, disguise.unmasked, or_the_usual(disguise.gift));
  }
  fight_the_way_in(host, disguise.caught, disguise.defence.people.empty() ? defence_of(host.gate) : disguise.defence,
                   or_the_usual(disguise.gift_when_caught));
}

// ---- A stranger, and a conqueror

static void spar(const Host& host) {
  const Gate& gate = host.gate;
  at_the_gate(host, gate.spars);
  if (gate.pupils.empty()) return;
  const bool won = fight_them({gate.pupils, 100}, Mode::with_companions, true);
  at_the_gate(host, won ? gate.beaten : gate.beats);
}

static void receive_a_stranger(const Host& host) {
  at_the_gate(host, host.gate.asks);
  if (is_first_time("山门"))
    at_the_gate(
        host, "   切磋归切磋。动真格的，放倒我们，[03]掌门[02]就出来。赢了名满江湖，也落骂名，[03]输了没命下山[02]。");
  std::vector<std::string> answers{"想跟你们切磋武功", "我要【征服】这个门派", "没有事情"};
  if (host.disguise.caught) answers.insert(answers.end() - 1, host.disguise.answer);
  const std::size_t choice = std::size_t(ask(answers));
  if (choice == answers.size()) return;
  if (choice == 1) spar(host);
  if (choice == 2)
    fight_the_way_in(host, host.gate.scoffs, defence_of(host.gate), host.master.gift, host.master.outside);
  if (choice == 3) sneak_in(host);
}

static int this_month() { return get_year() * 12 + get_month(); }

bool owes_tribute(int gate) {
  for (const auto& sects : {great_sects, other_sects})
    for (const Host& host : sects)
      if (host.number == gate) return get_story(host.conquered) == 1 && hero.number(host.paid) != this_month();
  return false;
}

static void pay_tribute(const Host& host) {
  go_to(host, host.master.hall);
  const int month = this_month();
  if (hero.number(host.paid) == month) return he(host, host.master.greets);
  set_point(host.paid, month);
  const int sum = random(1, 500);
  add_money(sum);
  he_hands_over(host, host.master.pays, to_chinese(sum));
}

// ---- Home

static const std::vector<Person>& named_or_masters(const std::vector<Person>& named, const Host& host) {
  return named.empty() ? host.master.people : named;
}

Offer duel(const MasterDuel& duel) {
  return {"和掌门切磋武功【单挑】", [=](const Host& host) {
            if (!fight_them({{master_of(host)}, 150}, Mode::alone, true)) return he(host, duel.lost);
            if (*duel.won) he(host, duel.won);
            if (duel.teaches) duel.teaches();
          }};
}

static void seek(const Host& host, const Insight& insight) {
  const bool is_formation = kind_of(insight.art.record()) == ArtKind::阵法;
  if (!insight.rank.passed()) return he(host, insight.rank.refuses);
  if (get_magic(insight.art) > 0) return he(host, host.home.knows);
  if (!insight.readiness.passed()) return he(host, insight.readiness.refuses);
  he(host, insight.begins);
  if (*insight.accepts) say(我, insight.accepts);
  end_talk();
  const bool won = insight.riddle ? insight.riddle()
                                  : fight_them({named_or_masters(host.home.elders, host), 250},
                                               is_formation ? Mode::with_companions : Mode::alone, true);
  if (insight.costs) insight.costs();
  if (!won) return he(host, host.home.fails);
  say(我, insight.grasps);
  if (is_formation) learnmagic(insight.art);
  else inherit(insight.art);
}
Offer insight(const char* answer, const Insight& insight) {
  return {answer, [=](const Host& host) { seek(host, insight); }};
}

Offer cultivation(void (*tells)(const std::string&)) {
  return {
      "兑换【修为点】", [=](const Host& host) {
        exchange_points(
            {.with = master_of(host),
             .price = 2,
             .question =
                 [] {
                   return "   你现在有【" + number_text(hero.number(修为点)) +
                          "点】修为值，每次转化消耗两点修为值。你想转化成什么属性？";
                 },
             .gains = {{"转化生命内力【生命内力各加120】", {基础生命, 基础内力}, 120, "   已经不需要再提升了"},
                       {"转化为搏击属性【搏击+3】", {搏击}, 3, "   搏击已经达到最大值", Then::ask, "【搏击】+[03]3"},
                       {"转化为拆招属性【拆招+3】", {拆招}, 3, "   拆招已经达到最大值", Then::ask, "【拆招】+[03]3"}},
             .too_poor = "   还要继续修炼啊",
             .tells = tells});
      }};
}

static void rise_against(const Host& host) {
  he(host, host.home.accuses);
  if (!fight_them({named_or_masters(host.home.defence, host)}, Mode::with_companions, false)) return gameover();
  honour_the_hero(host, host.master.gift);
}

static void come_home(const Host& host) {
  const Home& home = host.home;
  say(home.brother, home.welcomes, {.as = home.called});
  back_to_map(home.hall);
  he(host, "   " + full_name() + home.asks);
  std::vector<std::string> answers;
  for (const Offer& offer : home.offers) answers.push_back(offer.answer);
  answers.insert(answers.end(), {"我要【征服】这个门派", "没有事情"});
  const std::size_t choice = std::size_t(ask(answers));
  if (choice <= home.offers.size()) home.offers[choice - 1].begins(host);
  else if (choice < answers.size()) rise_against(host);
}

// ---- A visit

void visit(const Host& host) {
  if (host.gate.view > 0) 地图_进入地图UI(host.name, host.gate.view, 0);
  if (host.arrival) host.arrival();
  if (host.led_by_hero && host.led_by_hero()) at_the_gate(host, host.greets_head);
  else if (get_story(host.conquered) == 1) pay_tribute(host);
  else if (host.home.brother.number > 0 && get_school() == host.home.sect) come_home(host);
  else receive_a_stranger(host);
  end_talk();
  back_to_map(map::大地图);
}

SCENE("门派-征服") {
  for (const auto& sects : {great_sects, other_sects})
    for (const Host& host : sects)
      if (host.number == hero[山门]) visit(host);
  门派完美判断();
}
