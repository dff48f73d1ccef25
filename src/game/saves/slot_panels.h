#pragma once
#include "engine/node.h"

// Fills the panels save1, save2 ... of a screen with what the slots hold. A panel is empty, holds a game (0), a cleared
// one (1) or one that a death has ended (2).
void fill_slot_panels(Node& screen, int slots);
enum class Slot { empty = -1, in_play, cleared, dead };
Slot slot_in(const Node& panel);
// The number of the panel that was clicked, or 0.
int clicked_slot(const Node& target);
