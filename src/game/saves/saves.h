#pragma once
#include "runtime/command.h"

// Saving and loading. A save is the records and nothing else: no screens, no running stories. See snapshot.h for
// the files.

// Writes the game into a slot; tells the player of slots 1 to 3. True when it is on the disk.
extern const Command<bool(int)> 通用_存档;
// Whoever leaves the game finds it in the autosave as it was; in the middle of a story, or right after one that broke,
// as it was before the story. Says in the player's words why the disk didn't take it, or "".
std::string save_on_leaving();
void save_as_before_the_story();  // when it ends the game
void remember_play();             // before each story
void count_play();                // also what he does on screens of their own: saves are told apart by it
void note_broken_story();
bool story_is_half_told();
void leave_autosave_alone();  // until he goes on from here

// Puts a slot's game in place of this one and ends all stories that still run. False, with a notice, when the file
// can't be used: then nothing has changed.
extern const Command<bool(int)> 通用_读档;
// The base of a new game, for whoever lets the player create his hero himself: 通用_读档(0) asks for that, too.
bool begin_anew();

// The screens where the player chooses the slot. They wait.
extern const Command<void()> call_save, call_load;

// The game is cleared: what later lives inherit is written down. Waits.
extern const Command<void()> 通关_存档;
// The achievements and cards, the storylines, or everything, as they were when the game was last cleared.
extern const Command<void(int)> 成就_读档;
extern const Command<void(int)> 故事_读档;
extern const Command<void(int)> 继承_读档;

// A death in survival mode: written down before the player sees the end, so that quitting doesn't undo it. Waits.
extern const Command<void()> 生存_存档;
extern const Command<bool(int)> 备份_存档;
// The life of that number, with so many deaths before, has ended so: a slot may still hold it as it was.
bool has_ended(int life, int deaths);

// Once a game: what every person was like at first, for the compendium's restoring.
extern const Command<void()> 通用_备份人物属性;

// A hero begins again in the same cycle: a new life, with part of his equipment. Waits until its first morning.
extern const Command<void()> 重生;
// The equipment that passes into the next life: 0 for all that may, otherwise only what is worn.
extern const Command<List(int)> 通用_记录继承装备;
