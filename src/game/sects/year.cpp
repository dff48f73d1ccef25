#include "game/sects/year.h"

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "game/achievements/achievements.h"
#include "game/notices/notices.h"
#include "runtime/random.h"

void become(const Pupil& pupil) {
  hero.set(位阶, pupil.rank);
  hero.set(门派武功, 1);
  hero.set(门派经验, 1);
  hero.set(师承, pupil.master);
  hero.set(门派, int(pupil.sect));
}

void graduate() {
  出师_增加被动();
  end_talk();
  set_alltime(2, 1, 1, 4, 1);
  complete_entry(门派宗师, mastery_entry(get_school()));
  call("初入聚贤庄");
}

void be_looked_over(Person master) {
  for (const int gift : {力道, 根骨, 悟性, 福缘, 灵敏})
    if (hero.number(gift) > 50) add_love(master, 5);
}

// ---- With its people

void say_one_of(Person who, const Lines& lines, const Manner& manner) {
  say(who, lines[std::size_t(random(1, int(lines.size())) - 1)], manner);
}

static void say_if_any(Person who, const std::string& line) {
  if (!line.empty()) say(who, line);
}

Art teach(Person who, const std::vector<Lesson>& lessons, const std::string& nothing_left) {
  const auto next = std::find_if(lessons.begin(), lessons.end(), [](const Lesson& l) { return get_magic(l.art) == 0; });
  if (next == lessons.end()) return say(who, nothing_left), Art{};
  say_if_any(who, next->ready ? next->teaches : next->too_early);
  if (!next->ready) return Art{};
  say_if_any(who, next->shows);
  learnmagic(next->art);
  return next->art;
}

void spar(Person who, const Bout& bout) {
  const auto says = [who](const Lines& lines) {
    if (!lines.empty()) say_one_of(who, lines);
  };
  says(bout.before);
  const double difficulty = bout.difficulty ? bout.difficulty : get_love(who) * bout.share;
  const bool won = fight({.enemies = {who}, .difficulty = difficulty, .background = bout.ground, .may_flee = true});
  add_love(who, won ? bout.gain : bout.loss);
  if (!won && bout.teaches > 0) add_point(经验, std::floor(experience_needed() * bout.teaches));
  says(won ? bout.won : bout.lost);
  if (won && bout.prize) bout.prize();
  end_talk();
  add_time(bout.quarters);
  back_to_map();
}

void challenge(Person holder, const Post& post) {
  if (hero[位阶] == post.rank) return say(holder, post.held);
  say(holder, post.before);
  if (fight({.enemies = {holder}, .difficulty = post.difficulty, .background = post.ground, .may_flee = true})) {
    say(holder, post.won);
    if (post.prize) post.prize();
    add_point(名望, post.fame);
    hero.set(位阶, post.rank);
    set_note(post.journal);
  } else {
    say(holder, post.lost);
  }
  end_talk();
  add_time(post.quarters);
  back_to_map();
}

// ---- Days of work

// Multiplied in this order and cut once: that is what makes 80 or 81 of it.
static double experience_of(double square, double factor, double skill) {
  return std::floor(15 * square * hero.number(奖励比例) / 100 * factor * skill);
}
double experience(double factor, double skill, int most_level) {
  const double n = std::min(hero.number(等级), double(most_level));
  return experience_of(n * (n + 1), factor, skill);
}

double experience_of_ten_days() {
  constexpr int enough = 50;
  return experience(hero.number(等级) < enough ? 0.3 : 0.85, 1, enough);
}

void study(int days, Person grows_fond) {
  const bool long_stay = days > 5;
  add_point(门派经验, long_stay ? 80 : 25);
  const double skill = hero.number(门派武功);
  if (grows_fond != 我) add_love(grows_fond, std::floor(skill * (long_stay ? 0.5 : 0.3)));
  end_talk();
  add_day(days);
  add_point(经验, experience(long_stay ? 0.3 : 0.1, skill));
  back_to_map();
}

void contemplate(int days, Person teacher, const std::function<void()>& afterwards) {
  struct Stay {
    int skill, favour;
    double factor;
  };
  constexpr Stay stays[] = {{25, 1, 0.8}, {60, 2, 1.5}, {90, 3, 2.5}};
  const Stay& stay = stays[days / 5 - 1];
  add_point(门派经验, stay.skill);
  add_love(teacher, stay.favour);
  end_talk();
  add_day(days);
  add_point(经验, experience(stay.factor));
  if (afterwards) afterwards();
  end_talk();
  back_to_map();
}

void be_alone_for_ten_days(double gained) {
  add_day(10);
  add_point(经验, gained);
  notice1("闭关十日，经验 +[03]" + number_text(gained));
}

void retreat(Person teacher, const std::string& line, Map then) {
  say(teacher, line);
  const double skill = hero.number(门派武功), level = hero.number(等级);
  add_love(teacher, std::floor(skill * 0.8));
  // Whoever is past his thirtieth level has less to find behind a closed door.
  const double gained = level < 30 ? experience(0.3, skill) : experience_of(20 * 31, 0.3, skill);
  end_talk();
  be_alone_for_ten_days(gained);
  back_to_map(then);
}

int work_for(Person who, const Chore& chore) {
  constexpr double factors[] = {0, 0.3, 0.6, 0.9};
  const std::string name = "【" + std::string(chore.name) + "】";
  say(who, chore.request);
  const int answer = ask({name + "五天", name + "十天", name + "十五天", "最近我还有别的安排，下次再帮你"});
  if (answer == 4) return 0;
  if (chore.trains) add_point(chore.trains, 10 * answer);
  add_love(who, 2 * answer);
  add_day(5 * answer);
  add_point(经验, experience(factors[answer]));
  return answer;
}

// ---- Contests

bool win_all(const std::vector<Duel>& duels) {
  return std::all_of(duels.begin(), duels.end(), [](const Duel& duel) {
    if (duel.hours_before) add_hour(duel.hours_before);
    const bool won = fight({.enemies = {duel.rival}, .difficulty = duel.difficulty, .may_flee = true});
    if (duel.hours_after) add_hour(duel.hours_after);
    return won;
  });
}
