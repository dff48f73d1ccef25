#pragma once
#include "game/codes.h"

// The equipment box. Whoever opens it for the smith waits for 锻造装备结束.
enum class ChestFor { wearing, melting, converting };
void open_chest(ChestFor, Person who = {});
