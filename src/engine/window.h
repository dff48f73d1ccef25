#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/canvas.h"
#include "engine/input.h"
#include "engine/node.h"

// The window is a guest of the game: it brings input, and shows the canvas. It opens as the player left it, the first
// time as large as the desktop has room for. F11 and Alt+Enter fill the screen.
class Window {
 public:
  // Throws with one plain sentence when there is no display.
  explicit Window(const std::string& title);
  ~Window();
  Window(const Window&) = delete;

  bool open() const { return open_; }
  void stay_open() { open_ = true; }  // the player has closed it, but should hear something first
  std::vector<Input> input();
  // Where the player writes: an input method shows its choices there. While he writes nowhere it keeps quiet, so that
  // keys are keys.
  void write_in(const Node* field);
  // The scale of a canvas that it shows pixel by pixel.
  double scale();
  // Sends what the last frame has changed, and all of it where the window has lost it.
  void show(const Canvas&);
  // Nobody sees it: it is minimized, or on no screen.
  bool hidden() const;

  std::function<void()> on_loss;  // the display goes away, and nothing else will be done

 private:
  struct Size {
    int width = 0, height = 0;  // while it doesn't fill the screen
    bool full = false;
  };
  static Size first_size();
  void remember_size() const;
  static void end_without_display();
  void fill_screen(bool);

  struct SDL_Window* window_;
  bool open_ = true;
  Size size_;
  std::optional<Node::Sides> field_;
  double scale_ = 0, fitting_ = 0;
  std::uint32_t resized_ = 0;
  bool whole_ = false;  // it shows the whole frame before
};
