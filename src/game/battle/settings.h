#pragma once
class Node;

// How the player wants to fight. Kept with the game, from battle to battle.
void begin_battle_settings();
void show_battle_settings(Node& panel);
void click_battle_settings(Node& panel, const Node& target);
