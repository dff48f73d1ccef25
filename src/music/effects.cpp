// How each effect is made: hits of the instruments that play the tunes as well.
#include <algorithm>

#include "music/effect.h"

// clang-format off
static const Effect effects[] = {
    // Told to the player. All of them use the notes D, G and A, which sound well with every tune.
    {sound::click, 35, 60, {{0, drums, 76, 100, 40}, {0, wood, 84, 60, 40}}},
    {sound::success, 42, 900,
     {{0, zither, 69, 80, 700}, {80, zither, 74, 90, 700}, {80, celesta, 86, 60, 500}, {170, celesta, 93, 70, 700}}},
    {sound::done, 42, 800,
     {{0, breath_noise, 72, 50, 120}, {20, harp, 50, 80, 700}, {20, zither, 62, 90, 700}, {110, zither, 69, 70, 700}}},
    {sound::victory,
     55,
     2300,
     {{0, shawm, 69, 120, 120},    {130, shawm, 74, 122, 120},  {260, shawm, 76, 125, 120},
      {390, shawm, 81, 127, 1100}, {0, flute, 81, 110, 120},    {130, flute, 86, 110, 120},
      {260, flute, 88, 112, 120},  {390, flute, 93, 116, 1100}, {390, zither, 62, 120, 1500},
      {390, zither, 69, 120, 1500}, {390, zither, 74, 120, 1500}, {0, drums, 64, 60, 100},
      {130, drums, 64, 50, 100},   {260, drums, 64, 70, 100},   {390, drums, 87, 70, 400},
      {390, drums, 52, 40, 900},   {390, chime, 43, 70, 1500},  {800, drums, 87, 46, 200},
      {1000, drums, 87, 64, 400}}},
    {sound::defeat, 70, 2500,
     {{0, fiddle, 74, 100, 420}, {430, fiddle, 69, 96, 300}, {740, fiddle, 67, 90, 300}, {1050, fiddle, 62, 100, 1100},
      {1050, zither, 50, 100, 1300}, {1080, zither, 57, 80, 1300}, {1050, timpani, 38, 80, 900}}},
    {sound::discovery, 55, 9600,
     {{0, breath_noise, 60, 80, 900}, {200, chime, 50, 90, 3000},
      {600, zither, 50, 80, 2500}, {1050, zither, 57, 82, 2500}, {1450, zither, 62, 86, 2500},
      {1800, zither, 64, 90, 2500}, {2100, zither, 69, 94, 2500}, {2360, zither, 74, 98, 2500},
      {2580, zither, 76, 102, 2500}, {2770, zither, 81, 108, 3000}, {2940, celesta, 86, 90, 3000},
      {3100, celesta, 93, 90, 3000}, {2940, strings, 50, 80, 5200}, {2940, strings, 57, 80, 5200},
      {2940, strings, 66, 70, 5200}, {2940, strings, 74, 80, 5200}, {2940, timpani, 38, 90, 1500},
      {2940, drums, 52, 50, 2500}, {4000, flute, 81, 84, 700}, {4700, flute, 78, 84, 350}, {5050, flute, 76, 84, 350},
      {5400, flute, 74, 90, 2200}, {5400, zither, 62, 80, 2500}, {5900, zither, 66, 76, 2500},
      {6400, zither, 69, 76, 2500}, {7600, bells, 74, 60, 2000}}},
    {sound::news, 60, 1900,
     {{0, chime, 43, 120, 1500}, {0, timpani, 43, 90, 600}, {4, drums, 52, 60, 1000}, {120, zither, 62, 80, 1200},
      {200, zither, 67, 85, 1200}, {280, zither, 69, 90, 1200}, {360, zither, 74, 100, 1400},
      {360, celesta, 86, 90, 900}}},
    {sound::failure, 55, 700,
     {{0, zither, 57, 100, 250}, {140, zither, 50, 100, 500}, {140, pizzicato, 38, 100, 300}}},
    {sound::hurry, 50, 260, {{0, wood, 72, 110, 50}, {110, wood, 72, 90, 50}}},

    // Everyday life.
    {sound::coins, 40, 420,
     {{0, chime, 96, 90, 60}, {55, chime, 99, 80, 60}, {95, chime, 94, 90, 60}, {160, chime, 101, 70, 200},
      {0, drums, 80, 90, 50}}},
    {sound::door, 65, 520,
     {{0, drums, 74, 90, 260}, {60, string_noise, 40, 90, 200}, {300, drums, 36, 100, 100}, {300, wood, 40, 110, 100}}},
    {sound::cup, 45, 420, {{0, glockenspiel, 91, 90, 60}, {8, celesta, 98, 80, 200}, {0, wood, 88, 60, 40}}},

    // Work and games.
    {sound::chop, 85, 240,
     {{0, wood, 45, 127, 100}, {0, drums, 37, 110, 60}, {0, drums, 64, 110, 100}, {6, wood, 57, 80, 60}}},
    {sound::dig, 60, 260,
     {{0, drums, 69, 120, 60}, {20, drums, 70, 110, 60}, {0, drums, 43, 60, 100}, {110, drums, 70, 70, 60}}},
    {sound::pick, 75, 300,
     {{0, cowbell, 88, 110, 40}, {0, drums, 37, 120, 60}, {0, chime, 100, 70, 120}, {60, drums, 69, 90, 60},
      {110, drums, 70, 70, 60}}},
    {sound::splash, 45, 700,
     {{0, drums, 64, 40, 60}, {0, brushes, 40, 50, 200}, {0, sea, 84, 127, 500}, {0, sea, 88, 127, 500},
      {0, sea, 93, 127, 400}, {260, marimba, 79, 30, 60}, {330, marimba, 84, 25, 60}}},
    {sound::bite, 55, 320, {{0, marimba, 67, 110, 60}, {70, marimba, 74, 110, 60}, {150, sea, 93, 90, 150}}},
    {sound::arrow, 65, 360,
     {{0, string_noise, 84, 127, 50}, {0, pizzicato, 50, 110, 80}, {40, breath_noise, 96, 110, 160},
      {230, drums, 37, 110, 60}, {230, wood, 55, 110, 60}}},
    {sound::wings, 40, 420,
     {{0, brushes, 40, 80, 50}, {70, brushes, 40, 90, 50}, {140, brushes, 40, 90, 50}, {210, brushes, 40, 70, 50},
      {280, brushes, 40, 50, 50}}},
    {sound::card, 38, 160, {{0, brushes, 40, 100, 60}, {50, drums, 76, 70, 40}, {50, wood, 60, 70, 40}}},
    {sound::tile, 45, 160, {{0, drums, 69, 80, 60}, {70, wood, 64, 110, 50}, {70, wood, 71, 70, 50}}},
    {sound::turn, 50, 320,
     {{0, string_noise, 40, 60, 140}, {50, wood, 67, 60, 40}, {120, wood, 67, 70, 40}, {200, wood, 55, 120, 60},
      {200, drums, 69, 100, 60}}},

    // Battle.
    {sound::hurt, 75, 220, {{0, drums, 28, 110, 80}, {0, drums, 60, 110, 80}, {10, drums, 38, 50, 60}}},
    {sound::crash, 95, 700,  // the same for a blow that takes a quarter of a life
     {{0, drums, 28, 127, 80}, {0, drums, 60, 127, 80}, {0, timpani, 36, 127, 600}, {6, drums, 41, 120, 400},
      {20, drums, 36, 120, 200}}},
    {sound::fall, 80, 520,
     {{0, drums, 41, 120, 300}, {0, drums, 64, 90, 100}, {150, drums, 43, 70, 250}, {155, drums, 69, 60, 50}}},
    {sound::parry, 60, 320, {{0, cowbell, 84, 110, 50}, {0, chime, 98, 90, 200}, {4, chime, 103, 70, 200}}},
    {sound::heal, 50, 1100,
     {{0, breath_noise, 67, 70, 300}, {60, celesta, 74, 80, 700}, {180, celesta, 81, 80, 700},
      {300, celesta, 86, 80, 800}, {60, harp, 50, 70, 900}}},
    {sound::poison, 50, 700,
     {{0, marimba, 50, 90, 60}, {90, marimba, 56, 80, 60}, {170, marimba, 51, 90, 60}, {260, marimba, 57, 70, 60},
      {0, breath_noise, 55, 100, 500}}},

    // Kinds of arts.
    {sound::finger, 65, 260, {{0, string_noise, 80, 110, 60}, {40, drums, 75, 70, 40}, {40, pizzicato, 76, 110, 120}}},
    {sound::palm, 85, 320,
     {{0, breath_noise, 84, 127, 120}, {30, drums, 39, 80, 90}, {40, drums, 64, 120, 120}, {40, drums, 36, 110, 100}}},
    {sound::sword, 75, 600,
     {{0, brushes, 40, 100, 60}, {50, cowbell, 79, 90, 60}, {50, chime, 93, 100, 400}, {52, chime, 98, 70, 400},
      {50, drums, 53, 127, 400}}},
    {sound::blade, 80, 500,
     {{0, brushes, 40, 110, 80}, {60, cowbell, 67, 110, 80}, {60, chime, 82, 100, 300}, {62, chime, 87, 80, 300},
      {60, drums, 37, 90, 60}}},
    {sound::staff, 80, 260, {{0, wood, 52, 120, 80}, {0, drums, 64, 110, 100}, {25, wood, 47, 90, 80}}},
    {sound::dart, 60, 240,
     {{0, string_noise, 90, 120, 50}, {30, string_noise, 96, 100, 50}, {90, wood, 76, 100, 50},
      {90, drums, 37, 70, 50}}},
    {sound::breath, 75, 1100,
     {{0, breath_noise, 67, 120, 250}, {120, breath_noise, 74, 110, 250}, {40, chime, 50, 100, 800},
      {60, chime, 57, 80, 800}, {200, chime, 62, 70, 700}}},
    {sound::leap, 45, 300,
     {{0, breath_noise, 84, 120, 120}, {60, breath_noise, 91, 127, 120}, {20, brushes, 40, 60, 100}}},
    {sound::blow, 100, 900,
     {{0, breath_noise, 72, 127, 120}, {40, drums, 87, 127, 500}, {40, drums, 35, 127, 100},
      {40, timpani, 38, 110, 500}, {45, drums, 52, 70, 600}}},
    {sound::array, 90, 1200,
     {{0, drums, 64, 110, 80}, {110, drums, 64, 110, 80}, {220, drums, 87, 127, 500}, {220, chime, 43, 120, 900},
      {220, drums, 52, 70, 800}, {220, timpani, 43, 110, 500}}},
};
// clang-format on

std::span<const Effect> all_effects() { return effects; }

const Effect* effect_called(std::uint32_t number) {
  const auto at = std::ranges::find(effects, number, [](const Effect& e) { return std::uint32_t(e.name); });
  return at == std::end(effects) ? nullptr : &*at;
}
