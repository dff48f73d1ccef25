#pragma once
#include "engine/node.h"

// Fills the panels save1, save2 ... of a screen with what the slots hold.
void fill_slot_panels(Node& screen, int slots);
// The number of the panel that was clicked, or 0.
int clicked_slot(const Node& target);
