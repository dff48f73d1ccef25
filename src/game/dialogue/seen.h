#pragma once
#include <string>
#include <vector>

#include "runtime/command.h"

// Where config.json says "seen": true, speeches that the player has heard and answers that he has given before stand in
// grey. They are known by the story that they stand in and by how many lines below its beginning.

// The speech as it is shown; and it was heard to its end.
std::string format_dialogue(std::string speech, Place);
void save_dialogue_function_info(const std::string& speech, Place);

// The answers as this question shows them.
std::vector<std::string> format_case_text(std::vector<std::string> answers, Place);
// This one was given.
void save_case_function_info(const std::string& answer, Place);
