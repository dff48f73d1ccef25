#include "art/people/held.h"

namespace atelier::people {

namespace {

constexpr Held words[] = {
    {.word = "nothing"},
    {.word = "palm", .grip = Grip::open, .hand = Hand::palm},
    {.word = "claw", .grip = Grip::open, .hand = Hand::claw},
    {.word = "finger", .grip = Grip::open, .hand = Hand::finger},
    {"sword", Grip::one, 9, 64, 4.6, steel, sword, sheathed_sword},
    {"blade", Grip::heavy, 10, 58, 10, steel, blade, sheathed_blade},
    {"twin_blades", Grip::heavy, 10, 54, 9, steel, blade, sheathed_blade, nullptr, true},
    {"heavy_sword", Grip::heavy, 12, 66, 9, rgb(0x4a4a50), heavy_sword, bare_heavy_sword},
    {"axe", Grip::heavy, 12, 40, 4.2, wood, axe, carried_axe},
    {"club", Grip::heavy, 10, 42, 4.4, old_gold, club, carried_club},
    {"rings", Grip::heavy, 0, 23, 4, old_gold, rings},
    {"staff", Grip::pole, 46, 64, 4.6, wood, staff, carried_staff},
    {"spear", Grip::pole, 50, 66, 3.6, wood, spear, carried_spear},
    {"bamboo", Grip::pole, 34, 60, 4.2, rgb(0x6f9a58), bamboo, carried_bamboo},
    {"crutch", Grip::crutches, 22, 62, 4.6, black_iron, crutch, carried_crutch, nullptr, true},
    {"broom", Grip::pole, 46, 52, 4, wood, broom, carried_broom},
    {"hoe", Grip::pole, 44, 56, 4.2, wood, hoe, carried_hoe},
    {"whip", Grip::whip, 8, 76, 3, rgb(0x6b4630), whip},
    {"brush", Grip::one, 10, 30, 3.6, rgb(0x9a6a3c), writing_brush, nullptr, held_brush},
    {"flute", Grip::one, 12, 34, 3.8, rgb(0x8fb98a), flute, nullptr, held_flute},
    {"whisk", Grip::one, 8, 16, 3.4, rgb(0x6b3a2c), whisk, nullptr, held_whisk},
    {"tablet", Grip::one, 6, 26, 6, rgb(0x3c3c42), tablet},
    {"fan", Grip::fan, 0, 30, 0, rgb(0xf7f1e2), fan, nullptr, open_fan},
    {"needles", Grip::thrown, 0, 17, 1.9, steel, needles},
    {"zither", Grip::lute, 0, 0, 0, rgb(0x5d3a2a), zither, carried_zither},
    {.word = "bow", .grip = Grip::bow, .over_shoulder = carried_bow},  // held by the other hand, see figure.cpp
};

}  // namespace

const std::span<const Held> things_to_hold = words;

}  // namespace atelier::people
