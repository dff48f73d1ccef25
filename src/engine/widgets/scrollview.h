#pragma once
#include <functional>

#include "engine/node.h"

// A window on something longer than itself, moved by the wheel, by dragging it or by the thumb of its bar. Whatever is
// added to `content` can be reached; its upper left corner is that of the window at first.
class ScrollView : public Component {
 public:
  Node& content() const { return node().at("mask/content"); }
  // Moves what is seen, by so much towards the end.
  void scroll(double down, double right = 0);
  void to_top() { move_to(0); }
  // How far down, or to the right where only that is possible; from 0 to `end`.
  double offset() const { return (upright_ ? content().y() : -content().x()) + first_row_ * row_length(); }
  double end() const;
  // Whether it doesn't listen to the mouse; the wheel still turns it.
  void setIgnored(bool ignored);

  // More rows than there are nodes: `content` holds one more than can be seen, and `fill` makes a node show the thing
  // of that number, from 1 on. Call it again when the things have changed. Sideways they are columns.
  void offer(int things, std::function<void(Node&, int)> fill);

 private:
  void init() override { update_bar(); }
  void update() override;
  void bounds_changed() override;
  void mouse_down(Node&) override;
  void mouse_up(Node&) override { release(); }
  void mouse_move(Node&) override;
  void wheel(Node&, double upwards) override { scroll(-upwards * step_); }
  bool set(std::string_view name, const std::string& value) override;

  struct Size {
    double width, height;
  };
  Size whole() const;  // of the content with all that stands in it
  void move_to(double offset);
  void update_bar();
  void release();
  void fill_rows();
  int in_a_row() const;
  double row_length() const;  // along the way

  std::function<void(Node&, int)> fill_;
  int things_ = 0, first_row_ = 0;
  double step_ = 10;
  bool sideways_ = false, upright_ = true, follows_ = false, hides_bar_ = false;
  bool ignored_ = false, held_ = false, dragging_ = false, dragging_thumb_ = false, was_at_end_ = true;
  double from_x_ = 0, from_y_ = 0;  // where the button went down
  double last_x_ = 0, last_y_ = 0;
};
