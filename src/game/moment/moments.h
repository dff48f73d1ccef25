#pragma once
#include "runtime/command.h"

// Moments of play that can be lived again, in the middle of a story, too. Each slot has ten files, which take turns.
// With "journal": true in the settings they are kept; without it nothing here does anything.
//
//   Save 1          in the console: this moment, into slot 1
//   ExtraLoad 1     its newest file
//   ExtraLoad 1 1   the moment before the last battle; 2: its beginning
//
//   WriteSaveFile 决战前   under a name of one's own, beside all slots
//   LoadSaveFile 决战前

// What was asked for happens between two frames, outside all programs.
void serve_moments();

// The newest file of the slot that can be read and of which all this is known: [["battle-save-type", 1]].
extern const Command<bool(Value, Value, Value), 2> Load;
extern const Command<void(Value)> SetCurSaveIdx;

// 1 before a battle, 2 at its beginning.
extern const Command<void(int)> PrepareExtraSave;

// Told of each file that is written.
extern const Command<void(std::string)> req_save;
