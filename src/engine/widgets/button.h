#pragma once
#include <array>
#include <optional>

#include "engine/node.h"

// Every clickable thing: a picture with a label that follow the mouse, or a text that does so by itself. It raises
// nothing; the screen's component sees the click and knows the button by its node.
class Button : public Component {
 public:
  enum State { normal, hover, pressed, toggled, disabled };

  void enable() {
    if (state_ == disabled) enter(normal);
  }
  void disable() {
    if (state_ != disabled) enter(disabled);
  }
  // The same, and the node takes no clicks meanwhile.
  void allow(bool allowed);
  // One of several, such as a tab: it stays as it is under the mouse.
  void choose(bool chosen) {
    if (chosen != (state_ == toggled)) enter(chosen ? toggled : normal);
  }
  State state() const { return state_; }

  void label(const std::string& text);
  // Shown at once, and from now on in every state that has no picture of its own.
  void picture(std::uint32_t image);
  // Shown until the next change of state.
  void flash(std::uint32_t image) { show(image); }

  void init() override;
  void roll_over(Node&) override;
  void roll_out(Node&) override;
  void mouse_down(Node&) override;
  void mouse_up(Node&) override;
  bool set(std::string_view name, const std::string& value) override;

 private:
  void enter(State);
  void show(std::uint32_t image);
  void sink(double down);
  Node& part(std::string_view name) const;

  struct Look {
    std::optional<std::uint32_t> image, colour, sound, overlay, style;
  };
  std::array<Look, 5> looks_;
  bool own_size_ = false, toggles_ = false, grows_ = false;
  State state_ = normal;
};
