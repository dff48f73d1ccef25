#pragma once
#include "names/attributes.h"

// The hero's numbered attributes are names (data/tables/o_body.json): add_point(名望, 20), get_point(悟性).

// What a skill comes to with everything worn and learnt.
constexpr int in_effect(int skill) { return skill + 拳掌实效 - 拳掌; }
// How long a state lasts yet, of people as of the hero.
constexpr int time_of(int state) { return state + 中毒时间 - 中毒; }
