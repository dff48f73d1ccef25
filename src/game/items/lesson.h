#pragma once

class Node;

// The bag's panel for passing on what the chosen manual teaches: a companion has one place for it, and the manual is
// used up.
void open_lesson(Node& panel);
