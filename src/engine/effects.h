#pragma once
#include <cstdint>
#include <memory>

#include "engine/node.h"

// What a node draws by itself, because no picture could hold it.

// A picture many times over. Each falls through the node and comes in again above it.
struct Particles {
  std::uint32_t picture;
  int total = 100;
  double speed = 100;           // of the largest, in units a second; small ones are far away, and slower
  double least = 1, aside = 0;  // the smallest, as a part of the picture; and how far they go aside as they fall
  double sways = 0;             // from side to side
};
void emit(Node&, const Particles&);

// Behind whatever it is added to: the picture, so high, again and again where it was. It stays for its lifetime and
// fades in the last part of it; milliseconds.
std::shared_ptr<Node> creataTrail(std::uint32_t picture, double height, double lifetime, double fade);

// A picture between four corners, clockwise from its upper left one, around x and y.
std::shared_ptr<Node> createShape(double x, double y, const Canvas::Corners&, std::uint32_t picture);
