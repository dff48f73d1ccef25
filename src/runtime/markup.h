#pragma once
#include "runtime/command.h"

// Layouts and tables may speak of records: "[db=10030001.143]" shows a field of one, or what lies deeper in it, by
// names and places joined with dots; "[db=100b0002]" its name. What isn't there shows nothing. Never for what a player
// has typed.
extern const Command<std::string(std::string)> DB_EVAL;
