#pragma once
#include "game/codes.h"
#include "runtime/command.h"

// The equipment box. Whoever opens it for the smith waits for 锻造装备结束.
enum class ChestFor { wearing, melting, converting };
void open_chest(ChestFor, Person who = {});
// Shows who wears it, and what has changed since.
extern const Command<void(int)> 角色操作;
