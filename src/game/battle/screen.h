#pragma once
#include "game/battle/battle.h"

// Opens v_battle on this battle: from now on it has time to be seen, and the player gives the orders.
void show_battle(Battle&);
void show_end(Battle::End);
void show_gain(double experience);
