#pragma once
#include "runtime/command.h"

// Each scenario has a folder for its saves. The game's own lie in that of the first one.

// Where a file of that name lies in the folder of this scenario, which is there then.
extern const Command<std::string(std::string)> GetSavePath;
extern const Command<void(Value)> SetCurScript;
extern const Command<int()> GetCurScript;

// Slots and scenarios are whole numbers; anything else throws.
int whole_number(const Value&);
