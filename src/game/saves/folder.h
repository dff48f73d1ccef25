#pragma once
#include <filesystem>

#include "runtime/command.h"

// Each scenario has a folder for its saves. The game's own lie in that of the first one.

// That of the game's own scenario, or of another one.
constexpr int first_scenario = 0x103c0001;
std::filesystem::path saves_folder(int scenario = first_scenario);
// Whoever plays over the net, by his number, has saves of his own there; "" plays by himself. It holds from the title
// on: who connects or loses the line in the middle of play goes on where he began.
void play_as(const std::string& net_player);
void choose_saves();  // whenever the title comes

// Where a file of that name lies in the folder of this scenario, which is there then.
extern const Command<std::string(std::string)> GetSavePath;
extern const Command<void(Value)> SetCurScript;
extern const Command<int()> GetCurScript;

// Slots and scenarios are whole numbers; anything else throws.
int whole_number(const Value&);
