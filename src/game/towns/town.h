#pragma once
#include "game/dialogue/story.h"
#include "game/party/party.h"

// A visit to a town, a house, a wood, as SCENE has it: however it ends, the hero is on the road again afterwards.
#define TOWN(name) STORY(begun_by_event(name), (story(), take_to_the_road()))
void take_to_the_road();

// Fights on the way. Each takes half an hour; in two of them the player picks who stands beside the hero.
bool clash(int place, std::vector<Person> enemies, double difficulty = 100);  // one may flee
void fight_to_the_death(int place, std::vector<Person> enemies, double difficulty = 100);
bool duel(int place, Person, double difficulty = 100, int music = 0);  // the hero alone; he may flee
