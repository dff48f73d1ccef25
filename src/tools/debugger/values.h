#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string>

#include "runtime/record.h"

// Whether a number is the id of a record: then it is shown as one.
Rec record_in(const Value&);

// What a value holds there: a record's or an entry's field, a list's element, the first being 1.
Value element_of(const Value&, const Value& key);

// A value and what it reaches, so that whoever shares or contains itself is told once: a node for the value, and under
// `refs` what each list, entry and record holds, by a name of its own.
//
//   {"root": {"tag": "reference", "arg": "o_role 0x10040007 洪七公"}, "refs": {…}, "count": 12, …}
nlohmann::json describe(const Value&);
