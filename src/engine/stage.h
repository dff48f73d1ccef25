#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/input.h"
#include "engine/node.h"
#include "engine/writing.h"

// All screens that are shown, the last one on top. It hands on what the player does and keeps the frames.
class Stage {
 public:
  // The screen of that name, ready to be used; it is built when it isn't shown yet, and comes on top then. A hidden
  // one stays hidden.
  Node& add(const std::string& layout);
  Node& add(std::shared_ptr<Node> screen) { return root_->add(std::move(screen)); }
  // None when it isn't on the stage; a hidden screen is.
  Node* get(std::string_view name) const { return root_->child(name); }
  void remove(std::string_view name);
  void clear() { root_->clear(), above_->clear(); }
  // What lies above all screens and is no screen itself: clicks fall through it.
  Node& above() const { return *above_; }
  // The picture behind all screens.
  void lie_on(std::uint32_t picture) { root_->show(picture); }
  const std::vector<std::shared_ptr<Node>>& screens() const { return root_->children(); }

  void take(const Input&);
  void step();  // to game_clock.now
  void draw(Canvas&) const;

  // The node that a click at this place would hit.
  Node* hit(double x, double y) const;
  double mouse_x = 0, mouse_y = 0;
  bool mouse_is_down = false;
  // Whether what lies below the mouse takes a click. What has come there while the mouse rested has to be seen first:
  // a second click too many would answer a question that nobody has read.
  bool ready() const;
  // Until it lets go, this node gets all that the mouse does, wherever it is.
  void capture(Node* node) { captured_ = node ? node->shared_from_this() : nullptr; }
  // The text field that the player writes in.
  Node* focus() const { return writing.field(); }
  void focus(Node* field) { writing.begin(field); }
  Writing writing;

  // Runs a handler; what goes wrong in it is told to `on_error` and ends there.
  void guarded(const std::function<void()>& handler);
  std::function<void(const std::exception&)> on_error;
  // Tells the component of this node and those of all its ancestors.
  void tell(Node&, const std::function<void(Component&)>& what);
  // Removed nodes live until the frame has ended.
  void keep(std::shared_ptr<Node> node) { removed_.push_back(std::move(node)); }

 private:
  void enter(Node* below_mouse);
  void move_mouse(double x, double y);
  std::shared_ptr<Node> target() const;

  static std::shared_ptr<Node> layer(const char* name) {
    auto root = std::make_shared<Node>(Node::Kind::group, name);
    root->is_stage_ = true;
    return root;
  }
  std::shared_ptr<Node> root_ = layer("stage"), above_ = layer("above");
  bool has_mouse_ = false;  // it has been seen
  static constexpr int time_to_see = 15;
  int seen_for_ = time_to_see;          // steps that the same has been below the mouse
  double rested_x_ = 0, rested_y_ = 0;  // where the mouse was when it came there
  std::weak_ptr<Node> over_, pressed_, right_pressed_;
  std::shared_ptr<Node> captured_;
  std::vector<std::shared_ptr<Node>> removed_;
};
extern Stage stage;
