#pragma once
#include <string>

class Node;

// What lies beside a game. The menu shows it; it is open on the map, and on the title without what belongs to a hero.
void close_system_menu();

// ---- Its pages

// The three settings: how fast battles go, how loud the game is, whether rivals wait on the road.
void show_settings(Node& page);
void change_setting(Node& page, const Node& arrow);

bool may_reforge();
// False when it is not to be had now.
bool reforge();
// The hero begins again: the option says what he leaves behind.
void begin_another_life(const std::string& option);

void enter_code(const std::string& words);
