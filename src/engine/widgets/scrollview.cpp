#include "engine/widgets/scrollview.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/stage.h"

const ComponentType<ScrollView> c_scrollview{"c_scrollview"};

ScrollView::Size ScrollView::whole() const {
  const auto [right, down] = content().reach();
  return {std::max(content().width(), right), std::max(content().height(), down)};
}

double ScrollView::end() const { return std::max(0.0, whole().height - node().height()); }

void ScrollView::scroll(double down, double right) {
  Node& shown = content();
  const double side = std::max(0.0, whole().width - node().width()), bottom = end();
  if (upright_ && bottom > 0) shown.place(shown.x(), std::clamp(offset() + down, 0.0, bottom));
  if (sideways_) shown.place(std::clamp(shown.x() - right, -side, 0.0), shown.y());
  was_at_end_ = bottom - offset() < 1;
  update_bar();
}

void ScrollView::to_top() {
  content().place(0, 0);
  update_bar();
}

void ScrollView::bounds_changed() {
  if (follows_ && was_at_end_ && upright_) content().place(content().x(), end());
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
  dragging_thumb_ = &target == node().find("slider/按钮");
  from_x_ = last_x_ = stage.mouse_x;
  from_y_ = last_y_ = stage.mouse_y;
}

// A short way is a click, not a drag.
void ScrollView::mouse_move(Node&) {
  constexpr double still = 10;
  const double right = stage.mouse_x - std::exchange(last_x_, stage.mouse_x),
               up = stage.mouse_y - std::exchange(last_y_, stage.mouse_y);
  if (!held_) return;
  if (!dragging_ && !dragging_thumb_ && std::hypot(stage.mouse_x - from_x_, stage.mouse_y - from_y_) < still) return;
  if (!std::exchange(dragging_, true)) stage.capture(&node());
  if (dragging_thumb_) scroll(-up * node().height() / node().at("slider/按钮").height());
  else scroll(up, -right);
}

void ScrollView::update_bar() {
  Node& bar = node().at("slider");
  const double view = node().height(), all = whole().height;
  bar.visible = upright_ && !hides_bar_ && all > view;
  if (!bar.visible) return;
  Node& thumb = bar.at("按钮");
  thumb.resize(thumb.width(), view / all * view);
  thumb.place(0, -offset() / all * view);
}

bool ScrollView::set(std::string_view name, const std::string& value) {
  static constexpr Setting<ScrollView> settings[] = {{"Horizontal", &ScrollView::sideways_},
                                                     {"Vertical", &ScrollView::upright_},
                                                     {"Sensitivity", &ScrollView::step_},
                                                     {"autoMove", &ScrollView::follows_},
                                                     {"hideSlider", &ScrollView::hides_bar_}};
  return set_one(*this, settings, name, value);
}
