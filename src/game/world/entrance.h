#pragma once
#include <memory>

#include "engine/node.h"
#include "runtime/record.h"

// What a place or a person shows on this map: a landmark on the land, a head, or a small view of where the way leads.
std::uint32_t sign_of(Rec place, Rec map);
// Its button, at this place of the layer that it will stand on.
std::shared_ptr<Node> entrance_button(const std::string& name, Rec place, Rec map, double x, double y);
