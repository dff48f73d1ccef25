#pragma once
#include "game/dialogue/story.h"
#include "game/party/party.h"

// The tasks of the manor's notice board, as SCENE has it. A task is called as in o_Gut: that row tells the board what
// is asked for, and how many days it takes. They pass when the task begins; when it ends, however it ends, the hero is
// back at the manor.
#define TASK(name) STORY("聚贤庄任务_" name, do_task("聚贤庄任务_" name, story))
void do_task(const std::string& scene, void (*story)());

// It is done, and isn't offered again. Each task says where: what is lost after that stays lost. A few count before
// their notice is taken down, or after.
void task_done();
void take_down_the_notice();
void count_the_task();
Rec task_of(int number);
bool is_done(int task);

// Those of the hero's own sect and his sworn brother know him, and he calls them what they are to him.
bool is_kin(Person);
std::string call_him(Person);
void say_to_kin(Person, const char* to_kin, const char* to_strangers, const Manner& = {}, Place = {});

bool holds(Item);
void take_all(Item);
// An art that somebody gives away whole, with all that he knows of it.
void inherit(Art);
// A fight in which the player picks who stands beside the hero. One may flee from it.
bool fight_there(int place, std::vector<Person> enemies, double difficulty = 100);

// The board. Waits until it is closed; the task that was accepted begins when no other story runs.
extern const Command<void()> call_lakes;
