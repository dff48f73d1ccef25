#pragma once
#include "runtime/command.h"

// The cards of people that the player has collected.

// Writes the empty collection: one entry for each card there is.
extern const Command<void()> 通用_卡片入库;
// A new hero starts without cards.
extern const Command<void()> 指令_备份基础属性;
