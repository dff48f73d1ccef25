#pragma once
#include <string>

// What the game tells in passing unrolls over the title of whatever is shown, one line after another, and stays a
// little longer beside it. It takes no clicks.
void proclaim(const std::string& line);
