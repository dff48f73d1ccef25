#pragma once
#include <string>
#include <vector>

#include "runtime/command.h"

// Where config.json says "seen": true, answers that the player has given before stand in grey. A question is known by
// the command that asks it and by how many lines below its beginning.

// The answers as this question shows them.
std::vector<std::string> format_case_text(std::vector<std::string> answers, Place);
// This one was given.
void save_case_function_info(const std::string& answer, Place);
