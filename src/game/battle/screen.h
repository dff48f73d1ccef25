#pragma once
class Battle;

// Opens v_battle on this battle: from now on it has time to be seen, and the player gives the orders.
void show_battle(Battle&);
