#pragma once
#include "runtime/command.h"

// What all scenarios and slots on this machine share: save/single/globalsave.json, beside the folders of their saves.
// It is read when it is first needed. A map is a list of pairs here: [["2", [...]]].

extern const Command<Value(std::string)> GetGlobalValue;
// In the file after the next SaveGlobalInfo.
extern const Command<void(std::string, Value)> SetGlobalValue;
// One thing to know of a scenario's slot 1 to 4; any other slot is refused. All in "存档信息".
extern const Command<void(int, int, std::string, Value)> SetGlobalSaveInfo;

void forget_slot(int scenario, int slot);

extern const Command<void()> SaveGlobalInfo;
// As it stands in the file. False when that can't be used: then it is set aside, and the defaults hold.
extern const Command<bool()> InitSaveInfo;
extern const Command<void()> ClearGlobalSave;
