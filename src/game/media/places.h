#pragma once
// The pictures of places, 0x5605 and 0x5615. Each has three frames: speeches cover the lower part of a place, and
// people fight all over its ground.
#include <cstdint>

enum PlaceFrame { seen_on_maps, seen_in_talks, seen_in_battles };

// Whether people can stand there: the land from above, silk and lacquer are no places.
bool has_ground(std::uint32_t picture);
