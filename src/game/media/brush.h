#pragma once
// What all default pictures are painted with: ink and paper, a little red and green.
#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>
#include <vector>

#include "engine/pictures.h"

inline constexpr std::uint32_t ink = 0x2b2620, paper = 0xefe6d2, old_paper = 0xd9cba9, red = 0x9c3b2e, green = 0x5d6f57,
                               mist = 0xb9c2bd, lacquer = 0x2d2422;

class Brush {
 public:
  // What stands under one number always looks the same.
  Brush(Picture& picture, std::uint32_t id, int frame = 0) : id(id), frame(frame), random(id) {
    surface_ =
        cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(picture.pixels.data()),
                                            CAIRO_FORMAT_ARGB32, picture.width, picture.height, picture.width * 4);
    cr = cairo_create(surface_);
  }
  ~Brush() {
    cairo_destroy(cr);
    cairo_surface_flush(surface_);
    cairo_surface_destroy(surface_);
  }
  void colour(std::uint32_t rgb, double alpha = 1) {
    cairo_set_source_rgba(cr, (rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0, alpha);
  }
  // Fills the whole picture with a gradient, and drops it.
  struct Stop {
    double at;
    std::uint32_t rgb;
    double alpha = 1;
  };
  void shade(cairo_pattern_t* gradient, std::initializer_list<Stop> stops) {
    for (const auto& [at, rgb, alpha] : stops)
      cairo_pattern_add_color_stop_rgba(gradient, at, (rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0,
                                        (rgb & 255) / 255.0, alpha);
    cairo_set_source(cr, gradient);
    cairo_paint(cr);
    cairo_pattern_destroy(gradient);
  }
  void sheet(double x, double y, double w, double h, double round) {
    using std::numbers::pi;
    cairo_new_sub_path(cr);
    cairo_arc(cr, x + w - round, y + round, round, -pi / 2, 0);
    cairo_arc(cr, x + w - round, y + h - round, round, 0, pi / 2);
    cairo_arc(cr, x + round, y + h - round, round, pi / 2, pi);
    cairo_arc(cr, x + round, y + round, round, pi, 3 * pi / 2);
    cairo_close_path(cr);
  }
  double any(double low, double high) { return low + (high - low) * double(random() & 0xffff) / 65536; }

  cairo_t* cr;
  const std::uint32_t id;
  const int frame;  // of a frame list
  std::mt19937 random;

 private:
  cairo_surface_t* surface_;
};

// What a room of the game has to show under a number, or under all that begin with these digits:
//   const Painted pond{0x5610000f, {640, 480}, [](Brush& brush, double w, double h) { ... }};
struct Painted {
  PictureSize size;
  void (*paint)(Brush&, double w, double h);
  FrameList frames;
  Painted(std::uint32_t digits, PictureSize, void (*paint)(Brush&, double w, double h), FrameList = {});
};

// The signs that stand on the maps.
void place_sign(Brush&, double w, double h);
void story_mark(Brush&, double w, double h);
void padlock(Brush&, double w, double h);
