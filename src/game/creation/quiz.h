#pragma once
#include <string>
#include <vector>

// A question in the large box, its answers as they are written below it; asked until it is answered.
int quiz_menu(const std::string& question, const std::vector<std::string>& answers);

// The parts of a new game after its hero has a name: who he is, how the world meets him, what earlier lives left him.
void ask_questions();
void choose_world();
void spend_achievements();
