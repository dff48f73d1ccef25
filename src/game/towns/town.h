#pragma once
#include "game/dialogue/story.h"
#include "game/party/party.h"

// A visit to a town, a house, a wood, as SCENE has it: however it ends, the hero is on the road again afterwards.
#define TOWN(name) TOWN_AT(name, __LINE__)
#define TOWN_AT(name, line) TOWN_OF_LINE(name, line)
#define TOWN_OF_LINE(name, line) TOWN_NAMED(name, visit_of_line_##line, command_of_line_##line)
#define TOWN_NAMED(name, body, command)                      \
  static void body();                                        \
  static const Command<void()> command{name, [] {            \
                                         body();             \
                                         take_to_the_road(); \
                                       }};                   \
  static void body()
void take_to_the_road();

// Fights on the way. Each takes half an hour; in two of them the player picks who stands beside the hero.
bool clash(int place, std::vector<Person> enemies, double difficulty = 100);  // one may flee
void fight_to_the_death(int place, std::vector<Person> enemies, double difficulty = 100);
bool duel(int place, Person, double difficulty = 100, int music = 0);  // the hero alone; he may flee
