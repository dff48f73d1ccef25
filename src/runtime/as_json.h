#pragma once
#include <nlohmann/json_fwd.hpp>

#include "runtime/value.h"

// Values in files and messages that other programs read, too. A map becomes a list of pairs: [["2", "三年"], ...].
nlohmann::json to_json(const Value&);
Value from_json(const nlohmann::json&, int levels = 64);
