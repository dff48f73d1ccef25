#pragma once
#include <string_view>

#include "engine/stage.h"

// A node by its screen and the names below it, "v_inn/纸/价钱"; none when it isn't shown.
Node* FindNode(std::string_view path);

// It trembles so far to all sides, and stands where it stood.
void shake(Node&, int amplitude, double milliseconds);
