#pragma once
// Paintings of single moments in a life: its first morning, its way, its ends. Each is a row of moments.tsv: a place
// in the words of places.h, and in its last columns what the player's own hero does there, where and how large.
//
// hero      waits, walks, stands alone, rides; gone: only his sword and hat are left; nobody
#include "art/people/people.h"
#include "art/places/places.h"

namespace atelier::moments {

struct Moment {
  int number = 0;
  places::Place place;
  void (*hero)(Brush&, const people::Looks&) = nullptr;
  Point at{};
  double size = 1;
};
std::vector<Moment> read_moments(const std::string& file);

// 480 high, as wide as the moment is.
void paint(Brush&, const Moment&, const people::Looks& hero);

}  // namespace atelier::moments
