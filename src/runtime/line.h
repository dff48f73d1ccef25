#pragma once
#include <string>
#include <vector>

#include "runtime/value.h"

// A line as somebody types it: the game's console and `drive` read the same.

// Its words; a text in quotes and a list in brackets are one word each, and # begins a comment.
std::vector<std::string> words_of(const std::string& line);

// 16, 0x10, "a text", nil, true, [1, 2]; any other word is a text.
Value value_of(const std::string& word);
