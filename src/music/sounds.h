#pragma once
#include <cstdint>

// The effects by name: play_sound(sound::coins). How each is made stands in effects.cpp.
namespace sound {

// clang-format off
enum Name : std::uint32_t {
  // What the game tells the player.
  click = 0x49011003,      // a control answers
  success = 0x4901000f,    // a place entered, an art learnt, a level gained: heard at every step, so it is soft
  done = 0x49010035,       // saved, healed, a card laid
  victory = 0x4901000c,
  defeat = 0x4901000d,
  discovery = 0x49010009,  // ten seconds that open up
  news = 0x49011010,       // a treasure, an achievement
  failure,                 // it didn't work
  hurry,                   // the time is nearly up

  // Everyday life.
  coins = 0x49011021, door, cup = 0x49011024,

  // Work, and the games within the game.
  chop = 0x49011030, dig, pick, splash, bite, arrow, wings, card, tile, turn,

  // Battle.
  hurt = 0x49011040, fall, parry, heal, poison, crash,

  // The blow of each kind of art, in the order of the kinds. Each art has its own variant: play_sound(sound_of(art)).
  finger = 0x49011050, palm, sword, blade, staff, dart, breath, leap, blow, array
};
// clang-format on

}  // namespace sound

// The tunes of screens and games: play_music(music::hunt). Maps and stories name theirs by the low half of the number.
namespace music {

// clang-format off
enum Name : std::uint32_t {
  title = 0x49010038, looking_back = 0x4901002f, menus = 0x49011001, vow = 0x4901000b,
  hunt = 0x49010007, cards = 0x49010095, contest = 0x49010096, worms = 0x49010097, tide = 0x49011004
};
// clang-format on

}  // namespace music
