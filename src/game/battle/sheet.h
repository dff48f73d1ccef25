#pragma once
#include "game/battle/fighter.h"

class Node;

// Who that is, what he can do and what is left of him: the sheet of whoever is under the mouse.
void describe(Node& sheet, const Fighter&);
