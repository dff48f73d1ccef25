#pragma once
#include "names/abilities.h"

// A person's numbered fields are names (data/tables/o_role.json): add_role(虚竹, person::攻击, 65). These two are
// fields with a name of their own, and numbers for the commands only.
namespace person {
inline constexpr int 内力 = 14;
inline constexpr int 生命 = 15;

// How far this one of the first eight can grow. Nothing for people who have no such bounds.
constexpr int most(int field) { return field + 生命潜力 - 生命上限; }
}  // namespace person
