#pragma once
#include "game/battle/seen_blow.h"

// An art as it is struck, over and over, for whoever only reads about it.
class ShownArt {
 public:
  // The node holds 人, who strikes, and 风, what flies.
  void show(Node& frame, Art);
  void update();

 private:
  void strike();

  Node* frame_ = nullptr;
  Art art_;
  SeenBlow blow_;
};
