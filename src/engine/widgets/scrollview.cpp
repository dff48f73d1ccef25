#include "engine/widgets/scrollview.h"

#include <algorithm>
#include <cmath>

#include "engine/stage.h"

const ComponentType<ScrollView> c_scrollview{"c_scrollview"};

void ScrollView::scroll(double down, double right) {
  Node& shown = content();
  const double room = std::max(0.0, shown.height() - node().height()),
               side = std::max(0.0, shown.width() - node().width());
  const double top = node().height() / 2, left = -node().width() / 2;
  if (upright_) shown.place(shown.x(), top + std::clamp(shown.y() - top + down, 0.0, room));
  if (sideways_) shown.place(left - std::clamp(left - shown.x() + right, 0.0, side), shown.y());
  was_at_end_ = at_end();
  update_bar();
}

void ScrollView::to_top() { content().place(-node().width() / 2, node().height() / 2); }

bool ScrollView::at_end() const {
  return std::abs(content().height() - node().height() - (content().y() - node().height() / 2)) < 1;
}

void ScrollView::bounds_changed() {
  if (follows_ && was_at_end_) scroll(content().height());
  update_bar();
}

void ScrollView::update() {
  if (held_ && !stage.mouse_is_down) release();
}

void ScrollView::release() {
  if (dragging_) stage.capture(nullptr);
  held_ = dragging_ = dragging_thumb_ = false;
}

void ScrollView::mouse_down(Node& target) {
  held_ = true;
  dragging_thumb_ = target.name == "按钮" && target.parent() && target.parent()->name == "slider";
  from_x_ = last_x_ = stage.mouse_x;
  from_y_ = last_y_ = stage.mouse_y;
}

// A short way is a click, not a drag.
void ScrollView::mouse_move(Node&) {
  constexpr double still = 10;
  const double right = stage.mouse_x - std::exchange(last_x_, stage.mouse_x),
               up = stage.mouse_y - std::exchange(last_y_, stage.mouse_y);
  if (!held_) return;
  if (dragging_thumb_) return scroll(-up * content().height() / node().height());
  if (!dragging_ && std::hypot(stage.mouse_x - from_x_, stage.mouse_y - from_y_) < still) return;
  if (!std::exchange(dragging_, true)) stage.capture(&node());
  scroll(up, -right);
}

void ScrollView::update_bar() {
  Node& bar = node().at("slider");
  const double view = node().height(), whole = content().height();
  bar.visible = upright_ && !hides_bar_ && whole > view;
  if (!bar.visible) return;
  Node& thumb = bar.at("按钮");
  thumb.resize(thumb.width(), std::max(12.0, view * view / whole));
  thumb.place(0, view / 2 - (content().y() - view / 2) / whole * view);
}

bool ScrollView::set(std::string_view name, const std::string& value) {
  const bool yes = value == "true";
  if (name == "Horizontal") return sideways_ = yes, true;
  if (name == "Vertical") return upright_ = yes, true;
  if (name == "Sensitivity") return step_ = std::stod(value), true;
  if (name == "autoMove") return follows_ = yes, true;
  if (name == "hideSlider") return hides_bar_ = yes, true;
  return false;
}
