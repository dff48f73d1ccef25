#pragma once
#include "runtime/command.h"

// The map screen shows what it is told: a map, or a scene by its name, background and kind.
extern const Command<void(Rec)> 地图系统_进入地图UI;
extern const Command<void(std::string, int, int), 2> 地图_进入地图UI;
