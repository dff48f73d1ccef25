#pragma once
#include <functional>
#include <map>
#include <string>

#include "runtime/value.h"

using Names = std::map<std::string, Value, std::less<>>;

// The value of an expression that a developer writes: `hero[110] < 3 and _1.姓名 == "洪七公"`. It knows numbers, texts,
// nil, true, false, these names, fields and elements, + - * / %, .. between texts, # for how long a text or a list is,
// comparisons, and, or, not and parentheses. It only reads. Throws with what is wrong.
//
// `print(hero.银两, "文")` tells values and is nothing itself: a breakpoint with this condition never holds.
using Print = std::function<void(const List&)>;
Value evaluate(const std::string& text, const Names&, const Print& = {});
