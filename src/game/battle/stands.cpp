#include "game/battle/stands.h"

#include <vector>

#include "game/hero/hero.h"
#include "game/people/people.h"

const char* name_of_place(int place) {
  constexpr const char* names[places] = {"team1",  "team2",  "team3",  "team4",  "team5", "enemy1",
                                         "enemy2", "enemy3", "enemy4", "enemy5", "enemy6"};
  return names[place - 1];
}
std::uint32_t portrait_of(const Fighter& fighter) {
  return fighter.is_hero() ? hero[头像].id() : portrait_of(fighter.who);
}

// Nearer ones are larger, and nobody stands on the plate of somebody else.
constexpr Stands everybody{{{142, -120, 0.7},
                            {67, -156, 0.72},
                            {205, -86, 0.68},
                            {274, -37, 0.66},
                            {8, -205, 0.74},
                            {-154, 24, 0.62},
                            {-150, -111, 0.67},
                            {54, 10, 0.62},
                            {-254, -46, 0.65},
                            {-60, 66, 0.6},
                            {-48, -66, 0.63}}};
// Two who are alone have the whole ground.
constexpr Stand ours{118, -126, 1.25}, theirs{-118, -72, 1.15};

static std::vector<int> taken(const Battle& battle, int from, int to) {
  std::vector<int> taken;
  for (int place = from; place <= to; ++place)
    if (battle.at(place).taken) taken.push_back(place);
  return taken;
}

Stands stands_in(const Battle& battle) {
  Stands stands = everybody;
  const std::vector<int> we = taken(battle, 1, first_enemy - 1), they = taken(battle, first_enemy, places);
  if (we.size() != 1 || they.size() != 1) return stands;
  stands[std::size_t(we[0] - 1)] = ours;
  stands[std::size_t(they[0] - 1)] = theirs;
  return stands;
}
