#pragma once
#include <map>
#include <string>

#include "runtime/value.h"

using Names = std::map<std::string, Value, std::less<>>;

// The value of an expression that a developer writes: `hero[110] < 3 and _1.姓名 == "洪七公"`. It knows numbers, texts,
// nil, true, false, these names, fields and elements, + - * / %, comparisons, and, or, not and parentheses. It only
// reads. Throws with what is wrong.
Value evaluate(const std::string& text, const Names&);
