#pragma once
#include <optional>

#include "engine/node.h"

// How much of something there is, from 0 to 100, as a bar that grows from one of its four sides and can be pulled.
// Whoever needs the value reads it after a click: the slider sees the same mouse.
class Slider : public Component {
 public:
  int percent() const override { return percent_; }
  void fill_to(int percent) override { show(percent); }
  void show(int percent);

 private:
  enum Direction { rightwards, leftwards, upwards, downwards };

  void init() override;
  void bounds_changed() override { show(percent_); }
  void mouse_down(Node&) override;
  void mouse_move(Node&) override;
  void mouse_up(Node&) override;
  bool set(std::string_view name, const std::string& value) override;
  void keep_whole(Node& picture);
  void follow_the_mouse();

  std::optional<Node::Sides> whole_;  // where the fill's sides are at 100, from those of the slider
  int percent_ = 0, direction_ = rightwards;
  bool uncovers_ = false;  // a picture of steps is uncovered, where a plain one is stretched
  bool pulled_ = false;
};
