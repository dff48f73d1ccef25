#pragma once
#include <string_view>

#include "game/arts/arts.h"

// The words with which screens say what an art's numbers mean. "无" stands for an effect that isn't there.

// The three inner arts that work by themselves are 被动技能.
std::string_view kind_name(Rec art);
std::string_view range_name(Rec art);
// What a hit does besides the wound.
std::string_view strike_effect_name(Rec art);
// What an inner or light art gives to whoever has it.
std::string_view inner_effect_name(Rec art);
// What a formation does for those who stand in it; "" for other arts.
std::string_view formation_text(Rec art);

// Inner arts that are known, not used.
bool works_by_itself(Rec art);
// Fists and weapons always have moves; of the others only some.
bool has_moves(Rec art);

// The level that lists of a person's arts show: 0 untrained, 5 for what fighting doesn't train.
int shown_level(Rec art, double proficiency);
// The proficiency that a level asks for. The hero reaches it there, others once they are past it.
double threshold(Rec art, int level);
// The proficiency at which the hero's next level begins; at level 10, that of level 10.
double next_threshold(Rec art);
