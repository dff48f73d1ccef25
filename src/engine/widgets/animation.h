#pragma once
#include "engine/node.h"

// Shows one of the effects, in its own size.
class Animation : public Component {
 public:
  void play(int effect);
};
