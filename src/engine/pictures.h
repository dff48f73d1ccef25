#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/canvas.h"

// Pictures and frame lists by number: 0x56160014 is file 0014 of media/image/UI. What is not there the game paints.

struct PictureSize {
  int width = 0, height = 0;
};
// Of the file, or what the game paints for such a number.
PictureSize picture_size(std::uint32_t id);

// How far its shadow and its frame reach beyond it, on all sides. A file has none.
double picture_margin(std::uint32_t id);

// So large in layout units, its margin apart. A frame list has its frames one after another, a button its states.
struct Asked {
  std::uint32_t id;
  double width, height;
  int frame = 0;
  unsigned number() const { return id & 0xffff; }
};

// With all the pixels that it has on a canvas of that scale. It is painted now if nobody did so before.
PicturePtr picture(const Asked&, double scale);

// The same for a panel: each quarter shows that corner of the file, unstretched.
PicturePtr panel_picture(const Asked&, double scale);

// Paints what isn't there yet, on all processors at once: a new screen needs many.
void paint_together(const std::vector<Asked>&, double scale);

// Begins to paint it for a canvas of the last scale, for whoever knows what is shown next. Doesn't wait.
void paint_ahead(const Asked&);

// After each frame: as long as all take too much memory, those go that nobody has seen for the longest time.
void forget_pictures();

constexpr bool is_frame_list(std::uint32_t id) { return id >> 28 == 3; }
struct FrameList {
  int frames = 1;
  double milliseconds = 40;  // each
};
FrameList frame_list(std::uint32_t id);

// Where the file of a number lies below media/, without its ending: "image/UI/0014".
std::string media_path(std::uint32_t id);

// Set by the game.
struct Painter {
  std::function<PictureSize(std::uint32_t id)> size;
  std::function<double(std::uint32_t id)> margin;
  // Looks up what is to be seen, and gives what paints it: onto that picture, in any thread.
  std::function<std::function<void(Picture&)>(const Asked&)> paint;
  std::function<FrameList(std::uint32_t id)> frames;
};
inline Painter painter;
