#pragma once
#include "runtime/command.h"

// Where the hero is, and what happens there.

// Enters a map: it is shown, what is due on this day happens, its music plays. `地图系统_刷新地图` only shows it.
extern const Command<void(Rec)> 地图系统_进入地图;
extern const Command<void(Rec)> 地图系统_刷新地图;
extern const Command<void()> 地图系统_离开地图;

// A scene of a story: the map screen shows this background (of the maps, or with kind 1 of the events), name and
// music and nobody's entrance; the hero stays where he is. Waits for the fade.
extern const Command<void(std::string, int, int, int), 3> 地图_进入地图;

// Brings the entrances of the world up to date and raises what the day, the hero's sect and the place bring.
extern const Command<void()> 地图事件_逻辑处理;

// Some events of the calendar come once and never again. They are kept, also in a save, until their story begins:
// false for one that has begun already.
bool may_begin(const std::string& event);
