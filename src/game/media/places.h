#pragma once
// The pictures of places, 0x5605 and 0x5615. Each has three frames: speeches cover the lower part of a place, and
// people fight all over its ground.
#include <cstdint>
#include <string>

#include "art/brush.h"

enum PlaceFrame { seen_on_maps, seen_in_talks, seen_in_battles };

// Added to a frame: the same place under the sky at that double-hour, from 1. In rooms lamps burn by night.
int light_at(int hour);
// The ground of a battle, in the light of what is seen there now.
int battle_in_light_of(int frame);

// Rain, snow, haze or dust; "" for none.
const std::string& weather_of(std::uint32_t picture);

// 480 high.
void paint_place(atelier::Brush&, std::uint32_t picture, PlaceFrame, double width);

// Whether people can stand there: the land from above, silk and lacquer are no places.
bool has_ground(std::uint32_t picture);
