#pragma once
#include <memory>

#include "engine/node.h"
#include "runtime/record.h"

// The button of a place or a person on the map, at this place of the layer that it will stand on.
std::shared_ptr<Node> entrance_button(const std::string& name, Rec place, double x, double y);
