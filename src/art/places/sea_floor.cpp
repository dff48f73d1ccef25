#include "art/places/stages.h"
#include "art/places/surroundings.h"

namespace atelier::places {

namespace {

void light_from_above(Scene& s) {
  for (int i = 0; i < 8; ++i) {
    const double x = s.width * (i + s.any(0, 0.8)) / 8, wide = s.any(16, 44);
    s.facet({{x, 0}, {x + wide, 0}, {x + wide * 2.6 - 110, 430}, {x - 130, 430}}, rgb(0xe8fbf0), 0.08);
  }
}

void weeds(Scene& s) {
  for (int i = 0; i < 34; ++i) {
    const double side = s.chance(0.5) ? -1 : 1, x = s.across(side * s.any(0.6, 1)), y = s.any(400, 470);
    const double high = s.any(50, 160), sway = s.any(-16, 16), width = s.any(5, 10);
    s.stroke({{x, y}, {x + sway, y - high * 0.35}, {x - sway, y - high * 0.7}, {x + sway * 0.6, y - high}}, width,
             mix(rgb(0x2f6a4a), rgb(0x86a84c), s.any(0, 1)), 0.85, 0.15);
  }
}

void fish(Scene& s, double facing, Colour c) {
  const auto at = [&](double x, double y) { return Point{facing * x, y}; };
  s.shape({at(-15, 0), at(0, -7), at(14, -1), at(24, -8), at(23, 8), at(14, 1), at(0, 7)}, c, 1.1);
}

void bubbles(Scene& s) {
  s.begin();
  for (int i = 0; i < 44; ++i) {
    const double size = s.any(1.2, 5);
    s.add_oval({s.any(0, s.width), s.any(20, 430)}, size, size);
  }
  s.pen(1, 0.4, rgb(0xeafcf6));
}

}  // namespace

void sea_floor(Scene& s, const Place& place) {
  s.mood.far = rgb(0x6fa8aa), s.mood.near = rgb(0x2f6470), s.mood.paper = rgb(0x7ab0b0), s.mood.ink = rgb(0x1d3f4a);
  s.area(0, 0, s.width, s.height);
  s.fade({0, 0}, rgb(0x9ccfc8), {0, s.height}, rgb(0x2a5866));
  light_from_above(s);
  backdrop("ranges")(s);
  ground("sand")(s);
  s.field(0, s.floor, s.width, s.height - s.floor, rgb(0x4f8f96), 0.45);
  put_things(s, place);
  weeds(s);
  for (int i = 0; i < 5; ++i)
    s.put(fish, {s.any(0.2, 0.8) * s.width, s.any(110, 300)}, s.any(0.7, 1.3), s.chance(0.5) ? -1.0 : 1.0,
          i & 1 ? rgb(0xd98a5a) : rgb(0xb9c8b8));
  bubbles(s);
  s.lighten(0.3);
}

}  // namespace atelier::places
