#pragma once
#include <span>
#include <vector>

#include "music/sounds.h"

// Instruments of the font; from `drums` on the key chooses the drum.
// clang-format off
enum Timbre {
  celesta = 8, glockenspiel = 9, marimba = 12, bells = 14, dulcimer = 15, pizzicato = 45, harp = 46, timpani = 47,
  strings = 49, flute = 73, zither = 107, fiddle = 110, shawm = 111, chime = 112, cowbell = 113, wood = 115,
  string_noise = 120, breath_noise = 121, sea = 122, drums = 128, brushes = 168
};
// clang-format on

struct Hit {
  int at;  // milliseconds
  Timbre program;
  int key, loud, length;
};

struct Effect {
  sound::Name name;
  int loud;    // percent of the loudest
  int length;  // milliseconds, the last third fading
  std::vector<Hit> hits;
};

std::span<const Effect> all_effects();
// Null for a number that is no effect.
const Effect* effect_called(std::uint32_t number);
