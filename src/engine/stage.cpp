#include "engine/stage.h"

#include "engine/clock.h"
#include "engine/layout.h"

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
Node* Stage::hit(double x, double y) const { return hit_in(*root_, x, y); }

void Stage::move_to(double x, double y) {
  mouse_x = x, mouse_y = y;
  Node* now = captured_ ? captured_.get() : hit(x, y);
  const auto before = over_.lock();
  if (before.get() != now) {
    over_ = now ? now->weak_from_this() : std::weak_ptr<Node>();
    if (before) tell(*before, [&](Component& c) { c.roll_out(*before); });
    if (now) tell(*now, [&](Component& c) { c.roll_over(*now); });
  }
  if (now) tell(*now, [&](Component& c) { c.mouse_move(*now); });
}

void Stage::take(const Input& input) {
  using Kind = Input::Kind;
  if (input.kind == Kind::key || input.kind == Kind::text || input.kind == Kind::editing) return type(input);
  if (input.kind != Kind::wheel) move_to(input.x, input.y);
  Node* hit_node = captured_ ? captured_.get() : hit(mouse_x, mouse_y);
  const auto target = hit_node ? hit_node->shared_from_this() : nullptr;
  const auto tell_target = [&](auto what) {
    if (target) tell(*target, [&](Component& c) { what(c, *target); });
  };
  switch (input.kind) {
    case Kind::press:
      mouse_is_down = true;
      pressed_ = target;
      focus(target && target->editable > 0 ? target.get() : nullptr);
      tell_target([](Component& c, Node& n) { c.mouse_down(n); });
      break;
    case Kind::release:
      mouse_is_down = false;
      tell_target([](Component& c, Node& n) { c.mouse_up(n); });
      if (target && pressed_.lock() == target) tell_target([](Component& c, Node& n) { c.click(n); });
      pressed_.reset();
      break;
    case Kind::right_press:
      right_pressed_ = target;
      break;
    case Kind::right_release:
      if (target && right_pressed_.lock() == target) tell_target([](Component& c, Node& n) { c.right_click(n); });
      break;
    case Kind::wheel:
      tell_target([&](Component& c, Node& n) { c.wheel(n, input.turned); });
      break;
    default:
      break;
  }
}

// Keys go to the field that is written in, otherwise to the screen that a click in the middle of the view would reach.
void Stage::type(const Input& input) {
  if (const auto field = focus_.lock(); field && field->parent()) {
    std::u32string text = characters_of(field->text());
    if (input.kind == Input::Kind::text) text += characters_of(input.text);
    if (input.kind == Input::Kind::key && input.text == "Backspace" && !text.empty()) text.pop_back();
    if (int(text.size()) > field->editable) text.resize(std::size_t(field->editable));
    field->say(utf8_of(text));
    if (input.text != "Return" && input.text != "Escape") return;
  }
  if (input.kind != Input::Kind::key) return;
  if (Node* front = hit(0, 0)) tell(*front, [&](Component& c) { c.key_down(input.text); });
}

void Stage::step() {
  root_->step(game_clock.now);
  removed_.clear();
}

void Stage::draw(Canvas& canvas) const {
  canvas.clear();
  root_->draw(canvas, Transform{1, 0, 0, -1, Canvas::width / 2.0, Canvas::height / 2.0}, {}, 255);
}
