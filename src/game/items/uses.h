#pragma once
#include "game/codes.h"

// What the hero does with what he carries.

// "装备", "研习", "食用" or "服用"; nothing for what he can only keep.
const char* use_of(Item);
// Wears, studies, eats or takes it, or says why not.
void make_use_of(Item);
// All of it, but for the one that he wears.
void throw_away(Item);

// Food and medicine can lie ready under a key.
bool fits_a_key(Item);
// The art that a manual teaches; none for anything else.
Rec taught_by(Item);
