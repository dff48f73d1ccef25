#include "art/moments/moments.h"

#include "art/moments/hero.h"
#include "art/tables.h"

namespace atelier::moments {

namespace {

constexpr struct {
  std::string_view word;
  PaintHero* paint;
} deeds[] = {{"waits", waits}, {"walks", walks}, {"stands alone", stands_alone},
             {"rides", rides}, {"gone", gone},   {"nobody", nullptr}};

}  // namespace

std::vector<Moment> read_moments(const std::string& file) {
  std::vector<Moment> moments;
  const std::vector<places::Place> places = places::read_places(file);
  for (const Row& row : read_table(file)) {
    const places::Place& place = places[moments.size()];
    const double middle = place.width / 2;
    moments.push_back({.number = place.number,
                       .place = place,
                       .hero = row.one_of("hero", deeds).paint,
                       .at = {middle + middle * row.number("hero x"), row.number("hero y")},
                       .size = row.number("hero size")});
  }
  return moments;
}

void paint(Brush& b, const Moment& moment, const people::Looks& hero) {
  places::paint(b, moment.place);
  if (moment.hero) b.placed(moment.at, moment.size, [&] { moment.hero(b, hero); });
}

}  // namespace atelier::moments
