#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/canvas.h"
#include "engine/input.h"

// The window is a guest of the game: it brings input, and shows the canvas, scaled to whatever size it has.
class Window {
 public:
  // Throws with one plain sentence when there is no display.
  explicit Window(const std::string& title);
  ~Window();
  Window(const Window&) = delete;

  bool open() const { return open_; }
  std::vector<Input> input();
  // Where the player writes: an input method shows its choices there. While he writes nowhere it keeps quiet, so that
  // keys are keys.
  void write_in(const std::optional<Canvas::Clip>& field);
  // Waits for the screen's next picture.
  void show(const Canvas&);

 private:
  struct SDL_Window* window_;
  struct SDL_Renderer* renderer_;
  struct SDL_Texture* texture_;
  bool open_ = true;
  std::optional<Canvas::Clip> field_;
};
