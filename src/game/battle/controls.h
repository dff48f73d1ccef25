#pragma once
#include <array>
#include <string>

#include "game/battle/battle.h"

class Node;

// The hero's arts and things: the same eight arts in the tray and in the rack, four things, and the way out.
class Controls {
 public:
  Controls(Node& screen, Battle& battle);
  void update();
  void click(const Node& target);
  void press(const std::string& key);
  // Tells what the thing or art under the mouse does.
  void look_at(const Node& target, bool looks);
  // He waits for a word: nothing is chosen, and he is ready or has never been told anything.
  bool urges() const;

 private:
  void hang_up();
  int key_in_hand() const;
  bool can_use_art(int key) const;
  bool can_use_thing(int key) const;
  bool may_wake() const;
  void use_art(int key);
  void use_thing(int key);

  Node& screen_;
  Battle& battle_;
  std::array<Rec, 8> hung_{};  // the arts as they are shown
  int chosen_ = 0;             // the last key that was asked for
};
