#include "engine/widgets/scrollview.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/stage.h"

const ComponentType<ScrollView> c_scrollview{"c_scrollview"};

ScrollView::Size ScrollView::whole() const {
  const auto [right, down] = content().reach();
  const double rows = fill_ ? (things_ + in_a_row() - 1) / in_a_row() * row_length() : 0;
  if (fill_) return upright_ ? Size{right, rows} : Size{rows, down};
  return {std::max(content().width(), right), std::max(content().height(), down)};
}

double ScrollView::end() const {
  const Size all = whole();
  return std::max(0.0, upright_ ? all.height - node().height() : all.width - node().width());
}

void ScrollView::move_to(double offset) {
  const double last = end(), to = std::clamp(offset, 0.0, last);
  const int row = fill_ ? int(to / row_length()) : 0;
  const double along = to - row * row_length();
  upright_ ? content().place(content().x(), along) : content().place(-along, content().y());
  if (std::exchange(first_row_, row) != row) fill_rows();
  was_at_end_ = last - to < 1;
  update_bar();
}

void ScrollView::scroll(double down, double right) {
  const double side = std::max(0.0, whole().width - node().width());
  if (sideways_ && upright_) content().place(std::clamp(content().x() - right, -side, 0.0), content().y());
  if (sideways_ || upright_) move_to(offset() + (upright_ ? down : right));
}

void ScrollView::bounds_changed() {
  if (upright_ || sideways_) move_to(upright_ && follows_ && was_at_end_ ? end() : offset());
}

// ---- More rows than nodes

int ScrollView::in_a_row() const {
  const auto& nodes = content().children();
  return int(std::ranges::count_if(
      nodes, [&](const auto& node) { return upright_ ? node->y() == nodes[0]->y() : node->x() == nodes[0]->x(); }));
}

double ScrollView::row_length() const {
  const auto& nodes = content().children();
  const auto next = std::size_t(fill_ ? in_a_row() : 0);
  if (next >= nodes.size()) return 1;
  return upright_ ? nodes[0]->y() - nodes[next]->y() : nodes[next]->x() - nodes[0]->x();
}

void ScrollView::offer(int things, std::function<void(Node&, int)> fill) {
  things_ = things;
  fill_ = std::move(fill);
  fill_rows();
  move_to(offset());
}

void ScrollView::fill_rows() {
  int number = first_row_ * in_a_row();
  for (const auto& node : content().children()) {
    node->visible = ++number <= things_;
    if (node->visible) fill_(*node, number);
  }
}

// ---- The mouse and the bar

void ScrollView::update() {
  if (held_ && !stage.mouse_is_down) release();
}

void ScrollView::release() {
  if (dragging_) stage.capture(nullptr);
  held_ = dragging_ = dragging_thumb_ = false;
}

void ScrollView::setIgnored(bool ignored) {
  ignored_ = ignored;
  release();
}

void ScrollView::mouse_down(Node& target) {
  held_ = !ignored_;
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
