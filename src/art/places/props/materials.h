#pragma once
// Cloth, metal, stone and timber that many things are made of.
#include <vector>

#include "art/places/scene.h"

namespace atelier::places {

inline constexpr Colour gilt = rgb(0xcf9f45), bronze = rgb(0x8a744a), porcelain = rgb(0xf6f1e4),
                        fine_paper = rgb(0xf7efdb), red_silk = rgb(0x9c4438), vermilion = rgb(0xb8402e),
                        blade = rgb(0xcfd2d0);

// Of banners, curtains and covers; the usual one is plain linen.
Colour cloth(Look);
std::vector<Look> cloths();
// Hangs from its upper left corner and moves a little.
void hang_cloth(Scene&, Point corner, double width, double drop, Colour);

// Rock: lit from above, creased, standing firmly.
void stone(Scene&, Point foot, double half, double high, Colour);

// Tables, chairs and beds: two legs, and a top that is seen a little from above.
void legs(Scene&, Point foot, double half, double high, Colour, double thick = 6);
void top_board(Scene&, Point front, double half, double deep, Colour, double thick = 6);

}  // namespace atelier::places
