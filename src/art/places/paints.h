#pragma once
// The painter's box of places: what most things are painted with. What has a colour of its own mixes it.
#include "art/colours.h"

namespace atelier::places {

// Light
inline constexpr Colour lamplight_yellow = rgb(0xffcc85), candlelight = rgb(0xffb76b), flame_yellow = rgb(0xffda82),
                        firelight = rgb(0xffac4c), warm_glow = rgb(0xfcdfa6), ghost_green = rgb(0x92f8aa),
                        embers = rgb(0xea7a38), candle_white = rgb(0xf6e9ca);
// Stone and metal
inline constexpr Colour snow_white = rgb(0xf5f8f9), frost = rgb(0xc0cecd), chalk = rgb(0xd8d3c7),
                        mist_grey = rgb(0xb5bfbc), plaster_grey = rgb(0xd3c9b4), pale_stone = rgb(0xb6b0a1),
                        limestone = rgb(0xada697), granite = rgb(0xa19a8c), basalt = rgb(0x877f72),
                        pewter = rgb(0x84939a), lead = rgb(0x515652), cast_iron = rgb(0x585249), soot = rgb(0x433f3d),
                        pitch = rgb(0x342b25);
// Paper, cloth, straw
inline constexpr Colour ivory = rgb(0xf9f3e4), parchment = rgb(0xeee4cd), linen = rgb(0xe7dabd),
                        sandstone = rgb(0xe3ca9c), honey = rgb(0xdbbc86), rushes = rgb(0xcbb68b), straw = rgb(0xcdab73),
                        brass_yellow = rgb(0xd1a94d), hay = rgb(0xaa8c59), wicker = rgb(0xb79463), hemp = rgb(0xa0865e),
                        khaki = rgb(0x83745e);
// Wood
inline constexpr Colour ashwood = rgb(0x9a7650), driftwood = rgb(0x8b704e), oak = rgb(0x846344),
                        old_oak = rgb(0x6f5842), umber = rgb(0x8a6634), russet = rgb(0x835326),
                        chestnut = rgb(0x704c36), walnut = rgb(0x5c3d2c), dark_oak = rgb(0x5d4834),
                        dark_bark = rgb(0x462f23), mahogany = rgb(0x894432);
// Colour
inline constexpr Colour scarlet = rgb(0xbd4232), terracotta = rgb(0xb24f40), brick = rgb(0xa04033),
                        grass_green = rgb(0x749158), moss_green = rgb(0x5e7c4f), lake_blue = rgb(0x85a4a8),
                        slate_blue = rgb(0x6e8184), dusk_blue = rgb(0x586e7e), indigo = rgb(0x466280);

}  // namespace atelier::places
