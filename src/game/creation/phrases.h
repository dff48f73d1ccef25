#pragma once
#include <string>

class Node;

// Phrases that open special beginnings. One that nobody knows does nothing.

// Shows the name and the face that a phrase brings.
void preview_phrase(const std::string& phrase, Node& screen);
// Gives what it brings to the hero, after his name and talents are settled.
void apply_phrase(const std::string& phrase);

// What each year of waiting adds to the one who was created by the phrase of the cliff.
void grow_by_waiting();
