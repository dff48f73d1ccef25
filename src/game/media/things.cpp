// Items, equipment and arts. The frame's colour is the record's grade: 0x560e0001 shows item 1. A piece of equipment
// names its picture itself: 0x560f010a is row 266.
#include "art/things/things.h"

#include "game/media/looks.h"
#include "game/media/pictures.h"
#include "names/fields.h"
#include "runtime/record.h"

namespace things = atelier::things;

template <const char* kind>
static std::vector<things::Thing> of(const std::string& file) {
  std::vector<things::Thing> all = things::read_things(file);
  std::erase_if(all, [](const auto& thing) { return thing.table != kind; });
  return all;
}
constexpr char item[] = "item", equip[] = "equip";
static ArtTable<things::Thing> all_items("things.tsv", of<item>), all_equipment("things.tsv", of<equip>);
static ArtTable<things::Art> all_arts("arts.tsv", things::read_arts);

const things::Art& looks_of(Art art) { return all_arts[unsigned(art.index())]; }

template <std::uint32_t table>
static int grade(const Asked& asked) {
  return int(Rec{table | asked.number()}[F::品级].number_or(0));
}

const Painted items(0x560e, {60, 60}, grade<0x100b0000>, [](atelier::Brush& brush, const Asked& asked) {
  cairo_scale(brush.cr, asked.width / 100, asked.width / 100);
  things::paint(brush, all_items[asked.number()], asked.frame);
});

// A piece's quality is its own: frame n of its picture is quality n.
const Painted equipment(0x560f, {60, 60}, [](atelier::Brush& brush, const Asked& asked) {
  cairo_scale(brush.cr, asked.width / 100, asked.width / 100);
  things::paint(brush, all_equipment[asked.number()], asked.frame + 1);
});

const Painted arts(0x560c, {60, 60}, grade<0x10050000>, [](atelier::Brush& brush, const Asked& asked) {
  cairo_scale(brush.cr, asked.width / 100, asked.width / 100);
  things::paint(brush, all_arts[asked.number()], asked.frame);
});
