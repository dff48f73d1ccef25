#include "art/places/openings.h"

#include <algorithm>
#include <cmath>

namespace atelier::places {

Colour daylight(const Scene& s) {
  const bool moonlight = s.mood.light.r < 0.7 && s.mood.light.b >= s.mood.light.r;
  return moonlight ? rgb(0xb9cdf0) : s.lamplit() ? rgb(0xd8cdb4) : rgb(0xfdf7e6);
}

void grating(Scene& s, double left, double top, double width, double height, double step, Colour c, double thick) {
  const int columns = std::max(2, int(std::round(width / step))), rows = std::max(2, int(std::round(height / step)));
  for (int i = 0; i <= columns; ++i)
    s.add_line({left + width * i / columns, top}, {left + width * i / columns, top + height});
  for (int i = 0; i <= rows; ++i) s.add_line({left, top + height * i / rows}, {left + width, top + height * i / rows});
  s.bars(thick, c, 0.9);
}

}  // namespace atelier::places
