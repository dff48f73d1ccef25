// Places and moments: 0x5605000a is place 10, 0x5615000a place 1010.
#include "game/media/places.h"

#include "art/moments/moments.h"
#include "art/people/people.h"
#include "art/places/places.h"
#include "game/media/looks.h"
#include "game/media/pictures.h"

static ArtTable<atelier::places::Place> all_places("places.tsv", atelier::places::read_places);
static ArtTable<atelier::moments::Moment> moments("moments.tsv", atelier::moments::read_moments);

static const atelier::places::Place& place_of(std::uint32_t picture) {
  return all_places[(picture & 0xffff) + (picture >> 16 == 0x5615 ? 1000 : 0)];
}
bool has_ground(std::uint32_t picture) { return atelier::places::has_ground(place_of(picture)); }

static void place(atelier::Brush& brush, const Asked& asked) {
  using atelier::places::For;
  constexpr For frames[] = {For::map, For::talk, For::battle};  // in the order of PlaceFrame
  cairo_scale(brush.cr, asked.height / 480, asked.height / 480);
  atelier::places::paint(brush, place_of(asked.id), frames[asked.frame], asked.width * 480 / asked.height);
}
const Painted places{0x5605, {853, 480}, place}, more_places{0x5615, {853, 480}, place},
    behind_maps{0x56050029, {640, 480}, place}, events{0x560b, {430, 293}, place};

// Behind the title a young hero waits for his first morning.
const Painted title(0x56044004, {853, 480}, [](atelier::Brush& brush, const Asked& asked) {
  cairo_scale(brush.cr, asked.height / 480, asked.height / 480);
  atelier::moments::paint(brush, moments[1], looks_of(0x56081001));
});
