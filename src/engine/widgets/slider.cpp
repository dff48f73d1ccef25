#include "engine/widgets/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/stage.h"

const ComponentType<Slider> c_slider{"c_slider"};

void Slider::init() {
  const Node::Sides fill = node().at("Fill").sides_in_parent(), all = node().sides();
  whole_ = {fill.left - all.left, fill.right - all.right, fill.bottom - all.bottom, fill.top - all.top};
  show(percent_);
}

void Slider::show(int percent) {
  percent_ = std::clamp(percent, 0, 100);
  if (!whole_) return;
  const bool upright = direction_ == upwards || direction_ == downwards,
             back = direction_ == leftwards || direction_ == downwards;
  const double length = upright ? node().height() : node().width(), empty = length * (100 - percent_) / 100;

  Node::Sides sides = *whole_;
  double Node::Sides::*const ends[] = {&Node::Sides::right, &Node::Sides::left, &Node::Sides::top,
                                       &Node::Sides::bottom};
  sides.*ends[direction_] += back ? empty : -empty;
  Node& fill = node().at("Fill");
  fill.hang({0, 1, 0, 1}, sides);
  fill.visible = fill.width() > 0 && fill.height() > 0;
  if (uncovers_) keep_whole(fill.at("img"));

  const double end = back ? empty / length : 1 - empty / length;
  node().at("Handle").hang(upright ? 0.5 : end, upright ? end : 0.5);
}

// It stays where the fill begins.
void Slider::keep_whole(Node& picture) {
  picture.pivot_x = direction_ == leftwards, picture.pivot_y = direction_ == downwards;
  picture.hang(picture.pivot_x, picture.pivot_y);
  picture.resize(node().width() + whole_->right - whole_->left, node().height() + whole_->top - whole_->bottom);
}

void Slider::follow_the_mouse() {
  const Node::Sides all = node().sides_on_stage();
  const double across = (stage.mouse_x - all.left) / (all.right - all.left),
               up = (stage.mouse_y - all.bottom) / (all.top - all.bottom);
  const double parts[] = {across, 1 - across, up, 1 - up};
  show(int(std::lround(100 * parts[direction_])));
}
void Slider::mouse_down(Node&) {
  pulled_ = true;
  stage.capture(&node());
  follow_the_mouse();
}
void Slider::mouse_move(Node&) {
  if (pulled_) follow_the_mouse();
}
void Slider::mouse_up(Node&) {
  pulled_ = false;
  stage.capture(nullptr);
}

bool Slider::set(std::string_view name, const std::string& value) {
  if (name == "Percent") percent_ = int(to_number(value));
  else if (name == "Direction") direction_ = std::clamp(int(to_number(value)), 0, 3);
  else if (name == "isErase") uncovers_ = to_truth(value);
  else if (name == "Background") node().at("Background").set("image", value);
  else if (name == "Fill") node().at("Fill/img").set("image", value);
  else if (name == "Handle") node().at("Handle").set("image", value);
  else return false;
  show(percent_);
  return true;
}
