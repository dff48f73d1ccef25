#pragma once
// What trees and bushes are made of.
#include <vector>

#include "art/places/scene.h"

namespace atelier::places {

// Of a tree with this look in this season.
Colour leafage(const Scene&, Look);
bool blossoms(Look);
std::vector<Look> leafages();

// Leaves in a cloud, in three tones.
void leaves(Scene&, Point middle, double reach, int count, Colour, double alpha, double flat = 0.62);

}  // namespace atelier::places
