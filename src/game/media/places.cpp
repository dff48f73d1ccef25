// The last four digits are the number of the place.
#include "game/media/places.h"

#include "art/places/places.h"
#include "game/media/pictures.h"

static ArtTable<atelier::places::Place> all_places("places.tsv", atelier::places::read_places);

static const atelier::places::Place& place_of(std::uint32_t picture) { return all_places[picture & 0xffff]; }
bool has_ground(std::uint32_t picture) { return atelier::places::has_ground(place_of(picture)); }

void paint_place(atelier::Brush& brush, std::uint32_t picture, PlaceFrame frame, double width) {
  using atelier::places::For;
  constexpr For frames[] = {For::map, For::talk, For::battle};  // in the order of PlaceFrame
  atelier::places::paint(brush, place_of(picture), frames[frame], width);
}

static void place(atelier::Brush& brush, const Asked& asked) {
  cairo_scale(brush.cr, asked.height / 480, asked.height / 480);
  paint_place(brush, asked.id, PlaceFrame(asked.frame), asked.width * 480 / asked.height);
}
const Painted places{0x5605, {853, 480}, place}, more_places{0x5615, {853, 480}, place};
