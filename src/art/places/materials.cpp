#include "art/places/materials.h"

#include "art/tables.h"

namespace atelier::places {

namespace {

struct Material {
  std::string_view word;
  Colour colour;
};
const Material wall_colours[] = {
    {"", rgb(0xe6d8b8)},
    // Plaster and paper
    {"snow", rgb(0xe9edf0)},
    {"white", rgb(0xe5e3d5)},
    {"ivory", rgb(0xf0e2c9)},
    {"cream", rgb(0xe7dabc)},
    {"apricot", rgb(0xeeceae)},
    {"bone", rgb(0xdedac6)},
    {"parchment", rgb(0xdaccae)},
    {"straw", rgb(0xe1cfac)},
    {"honey", rgb(0xe1ca9c)},
    {"sand", rgb(0xd0be9e)},
    {"loam", rgb(0xcab590)},
    // Stone
    {"chalk", rgb(0xc0beb6)},
    {"grey", rgb(0xb3b0a8)},
    {"mossy", rgb(0xa6a291)},
    {"dun", rgb(0xb7a891)},
    {"brown", rgb(0xb29981)},
    {"umber", rgb(0x9f907b)},
    // Ice and water
    {"ice", rgb(0xb5d2e0)},
    {"deep ice", rgb(0xacc5d2)},
    {"sea green", rgb(0x8fb0b0)},
};
const Material timbers[] = {
    {"", rgb(0x74503a)},
    {"oak", rgb(0x8a6c4d)},
    {"beech", rgb(0x94704f)},
    {"elm", rgb(0x7a6046)},
    {"pine", rgb(0x8a6042)},
    {"chestnut", rgb(0x764f39)},
    {"walnut", rgb(0x684735)},
    {"smoked", rgb(0x685543)},
    {"ebony", rgb(0x4a342a)},
    {"mossy", rgb(0x4a4a3a)},
    // Painted
    {"scarlet", rgb(0x8e3a2c)},
    {"rosewood", rgb(0x854a3c)},
    {"red", rgb(0x804230)},
    {"jade", rgb(0x5a6a66)},
    {"slate", rgb(0x4f5c66)},
    {"teal", rgb(0x4c6a70)},
    // Weathered, or stone
    {"driftwood", rgb(0x877c6d)},
    {"grey", rgb(0x77756f)},
    {"weathered", rgb(0x6f685c)},
    {"sea grey", rgb(0x6f7f80)},
    {"blue grey", rgb(0x7d929e)},
    {"frosted", rgb(0x8fa0ac)},
};

}  // namespace

Colour wall_colour(std::string_view word) { return called(word, wall_colours).colour; }
Colour timber(std::string_view word) { return called(word, timbers).colour; }

}  // namespace atelier::places
