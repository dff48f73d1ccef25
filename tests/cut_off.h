#pragma once
#include "engine/pictures.h"

// Whether what a picture shows goes on beyond its edge.
inline bool is_cut_off(const Picture& seen) {
  const auto shows = [&](int x, int y) { return seen.pixels[std::size_t(y * seen.width + x)] != 0; };
  bool at_edge = false;
  for (int x = 0; x < seen.width; ++x) at_edge |= shows(x, 0) || shows(x, seen.height - 1);
  for (int y = 0; y < seen.height; ++y) at_edge |= shows(0, y) || shows(seen.width - 1, y);
  return at_edge;
}
