#pragma once
#include <string>
#include <vector>

#include "runtime/command.h"

// How a life begins, each part leading into the next: the storyteller's questions, the prologue, the road to the village.
extern const Command<void()> 回答问题, 序幕_开始, 英雄途径牛家村;

// A question in the large box, its answers as they are written below it; asked until it is answered.
int quiz_menu(const std::string& question, const std::vector<std::string>& answers);

// The parts of a new game after its hero has a name: who he is, how the world meets him, what earlier lives left him.
void ask_questions();
void choose_world();
void spend_achievements();
