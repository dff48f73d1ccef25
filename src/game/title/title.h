#pragma once
#include <functional>

#include "runtime/command.h"

// Where play begins and comes back to.

// Asks for the title, with its bulletin or without. It runs beside whatever asked.
extern const Command<void(bool)> call_title;
// Of the player's hero, also when he hasn't come back yet; before there is one, a young man's.
std::uint32_t face_of_player();
// What the title's first button does. False when there is no base for a new game: then nothing has changed.
bool begin_new_game();
// A lost life: the last picture, then the title. The story that calls it is over; nothing stands after it.
extern const Command<void()> gameover;
// The game is cleared: the picture that fits the hero, then the title.
extern const Command<void()> gameout;

// Whatever goes wrong in it, half a hero isn't left on the map: the player is back at the title, where his saves are.
void or_back_to_title(const std::function<void()>& beginning);
// A new hero: creation, the quiz, the prologue. Waits through all of them.
extern const Command<void()> create;
// The page where he takes the traits that he has paid for. Waits.
extern const Command<void()> select_magic;

// Set by the window: the player wants to leave.
inline bool wants_to_leave = false;
