#pragma once
// Paintings of what happens: each is a row of moments.tsv, a place in the words of places.h, and who is there. The
// player's own hero is in many of them.
//
// people    "hero waits -0.6 418 1.12, turned 51 threatens 0.3 420 1.8": somebody by his number in people.tsv, what he
//           does, where, his foot, his size. They look to the middle of the picture, or away from it if they are
//           turned. deeds.cpp lists what they can do.
#include <functional>

#include "art/people/people.h"
#include "art/places/places.h"

namespace atelier::moments {

struct Deed;

struct Moment {
  struct Somebody {
    int who = 0;  // 0 is the hero
    const Deed* does = nullptr;
    double x = 0, y = 0, size = 1;
    people::Facing looks = people::Facing::right;
  };
  int number = 0;
  places::Place place;
  std::vector<Somebody> people;
};
std::vector<Moment> read_moments(const std::string& file);

using LooksOf = std::function<const people::Looks&(int who)>;
// 480 high. width 0 is the moment's own.
void paint(Brush&, const Moment&, const LooksOf&, double width = 0);

}  // namespace atelier::moments
