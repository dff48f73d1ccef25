#pragma once
class Battle;

// What a victory brings: experience for the hero, shared with his companions if he wants it so. Gives his part.
double share_experience(const Battle&);
// What the beaten carried, each once in a life.
void take_drops(const Battle&);
