#pragma once
#include "engine/clock.h"
#include "engine/node.h"

// What is held down counts on by itself: the screen's mouse_down presses it, mouse_up and roll_out let go.
class Held {
 public:
  void press(Node& what) { what_ = &what, since_ = game_clock.now, next_ = since_ + 400, counted_ = false; }
  void let_go() { what_ = nullptr; }
  // What counts once more in this frame, or none.
  Node* again() {
    if (!what_ || game_clock.now < next_) return nullptr;
    next_ += game_clock.now - since_ < 2000 ? 80 : 16;
    counted_ = true;
    return what_;
  }
  // Whether it had counted before it was let go: the click that comes then is none.
  bool counted() const { return counted_; }

 private:
  Node* what_ = nullptr;
  double since_ = 0, next_ = 0;
  bool counted_ = false;
};
