#pragma once
#include "game/battle/fighter.h"
#include "runtime/command.h"

// How a battle is fought, as its record has it.
enum class Mode {
  alone = 1,
  with_those_chosen = 2,  // by the story
  with_companions = 3,    // picked by the player
  others_fight = 4,       // the hero looks on
  others_fight_evenly = 5,
  duel = 99  // without difficulty
};
Mode mode();
// In the later modes he looks on.
inline bool hero_takes_part() { return mode() != Mode::others_fight && mode() != Mode::others_fight_evenly; }
// Who stands beside the hero, by their numbers: the story says so, or the player picks them.
extern const Command<void(int, int, int, int)> set_team;
extern const Command<void()> select_companions;
// Fights it to its end: whether one may flee, the background, the mode, the difficulty, the enemies' numbers, the place
// of the one whose fall decides, the music, and whether potions are forbidden. Stories say fight().
extern const Command<void(int, int, Mode, double, int, int, int, int, int, int, int, int, int), 4> call_battle;
// The wooden men in the manor's yard: the hero fights one, to learn or to practise.
extern const Command<void()> call_wood;
// How hard it is, by the story's wish, the player's choice and the years of this life. Strikes are measured by it.
double difficulty_of(Mode, double wished);
// What grows too large counts half from there on.
constexpr double softened(double value, double from) { return value > from ? from + (value - from) / 2 : value; }
