#pragma once
// What is seen through windows, doors and where a room has no wall.
#include "art/places/scene.h"

namespace atelier::places {

// The light that stands behind a paper window.
Colour daylight(const Scene&);
// A path that is open to the view.
template <class Path>
void through(Scene& s, Path path) {
  cairo_save(s.cr);
  path();
  cairo_clip(s.cr);
  s.paint_view();
  cairo_restore(s.cr);
}
// Bars that cross each other, so far from one another.
void grating(Scene&, double left, double top, double width, double height, double step, Colour, double thick);

}  // namespace atelier::places
