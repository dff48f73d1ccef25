#pragma once
#include "engine/node.h"

// A window on something longer than itself, moved by the wheel, by dragging it or by the thumb of its bar. Whoever
// fills `content` gives it its height.
class ScrollView : public Component {
 public:
  Node& content() const { return node().at("mask/content"); }
  // Moves what is seen, by so much towards the end.
  void scroll(double down, double right = 0);
  void to_top();

 private:
  void init() override { update_bar(); }
  void update() override;
  void bounds_changed() override;
  void mouse_down(Node&) override;
  void mouse_up(Node&) override { release(); }
  void mouse_move(Node&) override;
  void wheel(Node&, double upwards) override { scroll(-upwards * step_); }
  bool set(std::string_view name, const std::string& value) override;

  void update_bar();
  void release();
  bool at_end() const;

  double step_ = 10;
  bool sideways_ = false, upright_ = true, follows_ = false, hides_bar_ = false;
  bool dragging_thumb_ = false, was_at_end_ = true;
  double from_x_ = 0, from_y_ = 0;  // where the button went down
  double last_x_ = 0, last_y_ = 0;
  bool held_ = false, dragging_ = false;
};
