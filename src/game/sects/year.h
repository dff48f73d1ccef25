#pragma once
#include <functional>

#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "names/arts.h"

// A year in a sect: what ten sects do alike. A sect's own file says who teaches what, and how he talks.
//
// Whatever lets time pass ends on the map, so that the calendar can bring what is due there: a contest, the farewell.
// So nothing stands after it; what belongs to it is handed over (.prize, afterwards).

// ---- Coming and going

struct Pupil {
  Sect sect;
  const char *rank, *master;
};
void become(const Pupil&);
// The sect's trait, the new year, its mark among the masteries, and the road to the manor.
void graduate();

// A master looks the hero over: he likes whoever was born with more than most.
void be_looked_over(Person master);

// ---- With its people

// One of these, so that who is visited every day doesn't greet alike every day.
using Lines = std::vector<std::string>;
void say_one_of(Person who, const Lines&, const Manner& = {});

struct Lesson {
  Art art;
  bool ready;  // the hero has all that it asks for
  std::string teaches, too_early;
  std::string shows = {};  // a second speech, before the hero has it
};
// The first of them that the hero doesn't know is taught, if he is ready for it. Gives what he has learnt, or none.
Art teach(Person who, const std::vector<Lesson>&, const std::string& nothing_left);

// A friendly bout. Of each list one line is said; whoever is met daily has several.
struct Bout {
  Lines before = {}, won = {}, lost = {};
  double share = 0.3;     // of his favour: how hard it is,
  double difficulty = 0;  // unless it is the same for everybody
  int gain = 3, loss = -3;
  double teaches = 0;  // what a defeat brings, as a share of the experience for the next level
  int quarters = 4;
  int ground = 10;
  std::function<void()> prize = {};
};
void spar(Person, const Bout&);

// Whoever beats the holder of a post has it.
struct Post {
  const char *rank, *journal;
  double difficulty;
  int fame;
  std::string held, before, won, lost;  // held: the hero has it already
  std::function<void()> prize = {};
  int quarters = 8;
  int ground = 10;
};
void challenge(Person holder, const Post&);

// ---- Days of work

// What a stay brings in experience: the level, as far as it counts, by the factor and by the level of the sect's skill.
double experience(double factor, double skill = 1, int most_level = 30);

// Ten days of practice alone: past the fiftieth level they bring far more, and the same to everybody.
double experience_of_ten_days();
// They pass behind a closed door.
void be_alone_for_ten_days(double gained);

// Five or fifteen days over the sect's skill: the better the hero already is, the more he takes along.
void study(int days, Person grows_fond = {});
// Five, ten or fifteen quiet days over it: early on they bring far more.
void contemplate(int days, Person teacher, const std::function<void()>& afterwards = {});
// Ten days behind a closed door.
void retreat(Person teacher, const std::string& line, Map then = here());

// Five, ten or fifteen days of work for somebody. Gives 1, 2 or 3, or 0 if the hero has other plans; whoever asked
// thanks him, and sends him back to the map.
struct Chore {
  const char* name;
  std::string request;
  int trains = 0;
};
int work_for(Person, const Chore&);

// ---- Contests: they come once, and perhaps right after a bout, so whoever is called up is whole

struct Duel {
  Person rival;
  double difficulty;
  int hours_before = 0, hours_after = 0;  // the latter pass however it ends
};
// True when all are won. The first defeat ends it.
bool win_all(const std::vector<Duel>&);
