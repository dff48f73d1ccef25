#pragma once
// Every place of this world, each from one row of places.tsv. A row says where, when, and what stands there, in the
// words below; a word that doesn't exist is told with its line.
//
// stage     open air | room (a hall, seen from its door), chamber (seen from within), cave
//           landmark: a few things and no ground, 80 high, for the map of the land
//           silk, lacquer, paper, black, soil, ornament (a plum branch), map (of the land), sea floor: pictures that
//           are no places
// hour      day, morning, dawn, golden, evening, grey, cold, storm, night | inside also: cool, warm, lamplit, dim,
//           torchlit, moonlit, icy, sickly
// year      spring, summer, autumn, winter, snowbound, barren, timeless
// sun       where it stands, or the moon: -1 left to 1 right; none is behind the clouds
// weather   rain, snow, haze, dust
// far       ranges, peaks, one peak, hills, snow peaks, karst, cloud sea, open sea, far shore, wide plain, dunes,
//           deep wood, bamboo wood, town, sheer walls, cove, gorge; of a room: what its openings show
// ground    meadow, earth, flags, bricks, boards, sand, snowfield, bare rock, water, clouds, marsh, carpet, ice
// wall      of a room, if it isn't plaster: panels, lattice, masonry, clay, felt, open front
// colour    of its walls, or of the rock; wood: of its timber (materials.cpp lists both)
// floor     where the ground begins, from the top; width: 853, if it isn't told
// things    "burnt house -0.34 318 1.2, well 0.42 348": a look, the thing, its place from -1 to 1, its foot, its size.
//           Each family below has its file in props/. What has a ° can be written on: "华山 carved rock 0.5 286".
//
// ---- What can stand in a place ----
//
// In brackets the looks that a thing may have besides its usual one. ¹ is built of something: thatched, red, pale,
// golden, snowy, shabby, burnt, log. ² has leaves: bare, blossoming, maple, ginkgo, plum, peach, apricot. ³ is of
// cloth: crimson, blue, yellow, green, black, white.
//
// houses: house¹, farm¹, big house, hut on water¹, book pavilion, haystack, well, fence (strong), laundry
// halls: hall¹, pagoda¹, pavilion¹, tower¹
// gates and ruins: yard gate¹, stone gate¹°, broken wall, ruins (stone)
// ways: stairs (snowy, winding), chain stairs, path (turned), tracks, bridge (red, log), planks, jetty
// in a village: stall³, tavern flag³°, cart (tilted), logs, stump, axe, broom, baskets (snake), cage, mushrooms,
//   furrows, herb beds, low table (stone), zither, flute
// for practice and war: banner³, weapon rack, drum, practice posts, dummies, spears, staves, siege engine
//   (burning)
// of stone: stone lion (turned), guardian, stele, incense burner, chess board, carved rock°, headless statue
// graves: grave (marked), tablet stone, cairn, coffin (open), bones, old swords (bright), slab (red)
// lights and fires: candle, candles (three), oil lamp (green, red), paper lamp (pale), lantern (white), stone lantern,
//   torch, campfire (green), smoke (white), brazier (green), fire bowl, light shaft (turned)
// trees: tree², grove², big tree², moss tree (bare), willow, poplar²
// evergreens: pine (leaning, turned), fir, cypress, palm, bamboo
// plants: bushes², flowers², tall grass (dry), reeds (dry), lotus (dry)
// rocks: boulder (snowy, burnt), rocks (snowy, burnt), rockery (snowy, burnt), flat rock, ore rocks, stone
//   column, cave mouth (bright), stalactites
// cliffs: cliff (snowy), volcano, peak (snowy)
// water and ice: waterfall, brook (turned), pool (dark), iceberg, icicles
// boats: boat (open), sampan, junk³, ship mast
// camps: tent (black), hide tent, fur bed, roast
// animals: horse (turned), sheep, birds, cranes, eagle, snakes, monkeys, butterflies, bees, cobweb (turned)
// people far off: lone figure (red, green, brown, violet), crowd (blue)
// from side to side: yard wall¹, palace wall, city wall (snowy), battlement, quay, balustrade, rail, water
//   strip, coffin rim, ledge (turned), petals²
// windows and cloth: lattice (open), moon window (peach, bamboo), curtain³, hanging robe³, embroidery
// on walls: scroll (written, crane), name board (blue)°, hanging banner³, carved lines (fighting, strange),
//   broken picture, crossed swords (single, sabre), oars
// shelves: bookshelf (tall), jar shelf (green), herb drawers, tablets, hanging food (herb, fish), menu, ladder
// doors: doorway (open), iron door (bronze, icy), stone door, dials, tile door, bars (iron), stairway (turned)
// tables: table (tea, wine, crimson), feast table (crimson), desk (writing), sand tray, mirror, scales, open book,
//   knife
// seats: chair (turned), throne (red, pale, golden), fur seat (red, pale, golden), mats (two), rug (blue),
//   screen (crane, leafy)
// beds: bed³, canopy bed (crimson, green), stone bed (icy), straw bed (furry)
// in temples: altar³, bell, wooden fish, pillar (red, pale, golden, stone), dragon pillar (red, pale, golden,
//   stone)
// statues: buddha, guanyin, bronze monks (armed, striking)
// in kitchens: stove (small), furnace, wine jars (green), sacks, bowls, vase, herb pot, gourd
// treasures: chest (open), treasure, chains (icy), instruments
#include <functional>
#include <string>
#include <vector>

#include "art/brush.h"

namespace atelier::places {

struct Place {
  struct Thing {
    std::string letters, look, word;
    double x = 0, y = 0, size = 1;
  };
  int number = 0;
  std::string name, stage = "open air", hour = "day", year = "summer", weather, far, ground, wall, colour, wood;
  double sun = 0, floor = 292, width = 853;
  std::vector<Thing> things;
};
std::vector<Place> read_places(const std::string& table);

// Speech boxes cover the lower part, and people fight all over the ground: for these a picture begins lower in the sky
// and goes on further below; for a battle, what would be in the way is left out.
enum class For { map, talk, battle };
// 480 high; cairo_scale makes it larger or smaller. width 0 is the place's own. Who is there stands before all things,
// in the light that falls on them.
void paint(Brush&, const Place&, For = For::map, double width = 0, const std::function<void(Brush&)>& people = {});

// Whether people can stand there.
bool has_ground(const Place&);

// Everything that can stand somewhere, with its looks: "house: tiled, thatched, ...".
std::vector<std::string> words();

}  // namespace atelier::places
