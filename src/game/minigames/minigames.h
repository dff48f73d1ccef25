#pragma once
#include <string>

#include "runtime/command.h"

// Games within the game: each waits until it is over and has paid by then. What takes time for the hero, his way back
// to the map and its music are up to whoever asks for one.
extern const Command<void()> fishing;  // as long as there are earthworms
extern const Command<void()> hunting;
extern const Command<void()> logging;
extern const Command<void()> dig;       // for ores, under the sea
extern const Command<void()> gambling;  // as long as he likes
// Leaves in misc what was found: 蚯蚓数量, 挖宝 and the seconds left as 计时器.
extern const Command<void()> dig_earthworms;
// Both leave in misc whether it was solved as 拼图结果, and the seconds left as 计时器.
extern const Command<void()> puzzle;
extern const Command<void()> 小游戏_华容道;
extern const Command<bool()> organ;  // whether it was solved

// How the journal tells what it took: 725 seconds are 00:12:05.
std::string clock_text(int seconds);
