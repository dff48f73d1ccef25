#pragma once
#include "game/dialogue/story.h"

// The tasks of the manor's notice board. Each is a scene called 聚贤庄任务_ and its name in o_Gut: that row tells the
// board what is asked for, and how many days it takes. They pass when the task begins; when it ends, however it ends,
// the hero is back at the manor.

// It is done, and isn't offered again. Each task says where: what is lost after that stays lost. A few count before
// their notice is taken down, or after.
void task_done();
void take_down_the_notice();
void count_the_task();
bool is_done(int task);

bool holds(Item);
void take_all(Item);
// He joins, if there is room for him.
bool comes_along(Person);

// The board. Waits until it is closed; the task that was accepted begins when no other story runs.
extern const Command<void()> call_lakes;
