#include "engine/stage.h"

#include <cmath>
#include <utility>

#include "engine/clock.h"
#include "engine/layout.h"
#include "engine/pictures.h"

Stage stage;

Node& Stage::add(const std::string& layout) {
  if (Node* shown = get(layout)) return *shown;
  return root_->add(build_layout(layout));
}

void Stage::remove(std::string_view name) {
  if (Node* screen = get(name)) screen->remove();
}

void Stage::guarded(const std::function<void()>& handler) {
  try {
    handler();
  } catch (const std::exception& error) {
    if (!on_error) throw;
    on_error(error);
  }
}

void Stage::tell(Node& node, const std::function<void(Component&)>& what) {
  std::vector<std::shared_ptr<Node>> chain;  // a handler may take the tree apart
  for (Node* at = &node; at && at != root_.get(); at = at->parent()) chain.push_back(at->shared_from_this());
  for (const auto& at : chain)
    if (at->component()) guarded([&] { what(*at->component()); });
}

static Node* hit_in(const Node& node, double x, double y) {
  const auto& children = node.children();
  for (auto at = children.rbegin(); at != children.rend(); ++at) {
    if (!(*at)->visible || ((*at)->clips && !(*at)->holds(x, y))) continue;
    if (Node* inner = hit_in(**at, x, y)) return inner;
    if ((*at)->mouse && (*at)->holds(x, y)) return at->get();
  }
  return nullptr;
}
Node* Stage::hit(double x, double y) const {
  const bool seen = std::abs(x) <= view_width / 2.0 && std::abs(y) <= view_height / 2.0;
  return seen ? hit_in(*root_, x, y) : nullptr;
}

std::shared_ptr<Node> Stage::target() const {
  if (captured_) return captured_;
  Node* node = hit(mouse_x, mouse_y);
  return node ? node->shared_from_this() : nullptr;
}

// The mouse may rest while what lies below it changes.
void Stage::enter(Node* now) {
  const auto before = over_.lock();
  if (before.get() == now) return;
  over_ = now ? now->weak_from_this() : std::weak_ptr<Node>();
  seen_for_ = 0, rested_x_ = mouse_x, rested_y_ = mouse_y;
  if (before) tell(*before, [&](Component& c) { c.roll_out(*before); });
  if (now) tell(*now, [&](Component& c) { c.roll_over(*now); });
}

// Whoever moves the mouse sees where he goes. A hand that only clicks trembles.
void Stage::move_mouse(double x, double y) {
  constexpr double still = 4;
  if (has_mouse_) enter(target().get());  // it may have changed since the last step
  const bool goes = !std::exchange(has_mouse_, true) || std::hypot(x - rested_x_, y - rested_y_) > still;
  const int seen_for = goes ? time_to_see : seen_for_;
  mouse_x = x, mouse_y = y;
  enter(target().get());
  seen_for_ = seen_for;
}

bool Stage::ready() const {
  for (const Node* at = over_.lock().get(); at; at = at->parent())
    if (at->at_once) return true;
  return seen_for_ >= time_to_see;
}

void Stage::take(const Input& input) {
  using Kind = Input::Kind;
  if (input.kind == Kind::text || input.kind == Kind::editing) return void(writing.take(input));
  if (input.kind == Kind::key) {
    // Keys go to the field that is written in, otherwise to the screen that a click in the middle would reach. One that
    // is held down only writes on: it would answer the next question, too.
    Node* front = writing.take(input) || input.held ? nullptr : hit(0, 0);
    if (!front) return;
    // Whatever a right click leaves, Escape leaves too.
    if (input.text == "Escape") tell(*front, [&](Component& c) { c.right_click(*front); });
    else tell(*front, [&](Component& c) { c.key_down(input.text); });
    return;
  }
  const bool moves = input.kind != Kind::wheel;
  if (moves) move_mouse(input.x, input.y);
  const auto node = target();
  const auto tell_node = [&](auto what) {
    if (node) tell(*node, [&](Component& c) { what(c, *node); });
  };
  if (moves) tell_node([](Component& c, Node& n) { c.mouse_move(n); });
  switch (input.kind) {
    case Kind::press:
      mouse_is_down = true;
      pressed_ = ready() ? node : nullptr;
      focus(node && node->editable > 0 ? node.get() : nullptr);
      tell_node([](Component& c, Node& n) { c.mouse_down(n); });
      break;
    case Kind::release: {
      mouse_is_down = false;
      const bool clicked = node && pressed_.lock() == node;
      pressed_.reset();
      tell_node([](Component& c, Node& n) { c.mouse_up(n); });
      if (clicked) tell_node([](Component& c, Node& n) { c.click(n); });
      break;
    }
    case Kind::right_press:
      right_pressed_ = ready() ? node : nullptr;
      break;
    case Kind::right_release:
      if (node && right_pressed_.lock() == node) tell_node([](Component& c, Node& n) { c.right_click(n); });
      break;
    case Kind::wheel:
      tell_node([&](Component& c, Node& n) { c.wheel(n, input.turned); });
      break;
    default:
      break;
  }
}

void Stage::step() {
  if (captured_ && !captured_->on_stage()) captured_.reset();
  if (has_mouse_) enter(target().get());
  ++seen_for_;
  for (const auto& layer : {root_, above_}) layer->step(game_clock.now);
  // What is arranged may change what lies around it; two things that pull at each other don't stop the game.
  for (const auto& layer : {root_, above_})
    for (int round = 0; round < 4 && layer->settle();) ++round;
  removed_.clear();
}

void Stage::draw(Canvas& canvas) const {
  std::vector<Asked> pictures;
  for (const auto& layer : {root_, above_}) layer->list_pictures(pictures);
  paint_together(pictures, canvas.scale());
  canvas.clear();
  for (const auto& layer : {root_, above_}) layer->draw(canvas, canvas.from_stage(), {}, 255);
  canvas.finish();
  forget_pictures();
}
