#pragma once
#include <string>

// What the player did, as plain values, so that a test can do the same. Places are in layout units: the middle of
// the view is 0, 0 and y grows upwards.
struct Input {
  enum class Kind { move, press, release, right_press, right_release, wheel, key, text, editing };
  Kind kind;
  double x = 0, y = 0;
  double turned = 0;  // of the wheel, upwards
  // key: "1", "Q", "Return", "Backspace", "Left", "Ctrl+Left" ...; text: what was typed or pasted; editing: what an
  // input method has not settled yet
  std::string text = {};
  bool held = false;  // the key has been down for a while, and comes again
};
