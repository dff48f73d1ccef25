#include "game/towns/town.h"

#include "game/calendar/calendar.h"
#include "game/title/title.h"

void take_to_the_road() {
  end_talk();
  back_to_map(map::大地图);
}

static bool after_half_an_hour(const Fight& meeting) {
  end_talk();
  add_time(2);
  return fight(meeting);
}

bool clash(int place, std::vector<Person> enemies, double difficulty) {
  return after_half_an_hour({.enemies = std::move(enemies),
                             .difficulty = difficulty,
                             .background = place,
                             .mode = Mode::with_companions,
                             .may_flee = true});
}

void fight_to_the_death(int place, std::vector<Person> enemies, double difficulty) {
  if (!after_half_an_hour({.enemies = std::move(enemies),
                           .difficulty = difficulty,
                           .background = place,
                           .mode = Mode::with_companions}))
    gameover();
}

bool duel(int place, Person rival, double difficulty, int music) {
  return after_half_an_hour(
      {.enemies = {rival}, .difficulty = difficulty, .background = place, .may_flee = true, .music = music});
}
