#pragma once
#include <cstdint>

// Card 0x56310001 is record 1 of o_card; 0x56310000 is the back of all. Its frame tells what it is for.
enum CardFrame {
  in_a_collection,  // only the face, in the colour of its grade
  looked_at,        // with its four values
  of_the_hero,      // the same on the table: the rim is its owner's, the corner its grade's
  of_the_other
};
inline constexpr std::uint32_t card_pictures = 0x56310000;
