#pragma once
#include <functional>
#include <string>

#include "engine/canvas.h"

// Pictures and frame lists by number: 0x56160014 is file 0014 of media/image/UI. What is not there the game paints.

struct PictureSize {
  int width = 0, height = 0;
};
// Of the file, or what the game paints for such a number.
PictureSize picture_size(std::uint32_t id);

// How far its shadow and its frame reach beyond it, on all sides. A file has none.
double picture_margin(std::uint32_t id);

// So large in layout units and its margin, with all the pixels that it has on a canvas of that scale. A frame list
// gives its frames one after another.
PicturePtr picture(std::uint32_t id, double width, double height, double scale, int frame = 0);

// Begins to paint it in a thread of its own, for whoever knows what is shown next. `picture` waits for what isn't
// ready.
void paint_ahead(std::uint32_t id, double width, double height, double scale);

// The same for a panel: each quarter shows that corner of the file, unstretched.
PicturePtr panel_picture(std::uint32_t id, double width, double height, double scale);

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
  // Onto that picture, as if it were so large within its margin.
  std::function<void(Picture&, std::uint32_t id, double width, double height, int frame)> paint;
  std::function<FrameList(std::uint32_t id)> frames;
};
inline Painter painter;
