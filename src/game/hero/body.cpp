// The bronze figure on which the meridians are shown, and their points.
#include "art/parts/parts.h"
#include "game/media/pictures.h"

using atelier::Brush;
using atelier::Point;
using atelier::Points;

namespace {

constexpr atelier::Colour bronze = atelier::rgb(0xcfa66c), shade = atelier::rgb(0x6e4a26),
                          sash = atelier::rgb(0x8a6038);

void cast(Brush& brush, const Points& outline, atelier::Colour colour = bronze) {
  brush.smooth(outline);
  brush.fill_edged(colour, 1.4, 1, shade);
}
// Its middle is at the navel's height, y grows downwards; a grown man is 336 high.
void limbs(Brush& brush, double side) {
  const auto on = [&](Points half) {
    for (Point& at : half) at.x *= side;
    return half;
  };
  cast(brush, on({{3, 8}, {36, 6}, {36, 60}, {30, 96}, {30, 142}, {38, 162}, {12, 162}, {15, 142}, {12, 96}, {7, 50}}));
  cast(brush, on({{36, -100}, {49, -92}, {57, -50}, {70, -4}, {80, 22}, {70, 30}, {60, 4}, {44, -46}, {34, -78}}));
}
void trunk(Brush& brush) {
  cast(brush, {{-10, -120},
               {10, -120},
               {13, -106},
               {42, -98},
               {40, -66},
               {30, -26},
               {38, 8},
               {20, 18},
               {-20, 18},
               {-38, 8},
               {-30, -26},
               {-40, -66},
               {-42, -98},
               {-13, -106}});
  cast(brush, {{-37, -4}, {37, -4}, {38, 12}, {14, 24}, {0, 30}, {-14, 24}, {-38, 12}}, sash);
  brush.curve({{-34, -94}, {-14, -88}, {-3, -92}}, 1, shade, 0.5);
  brush.curve({{3, -92}, {14, -88}, {34, -94}}, 1, shade, 0.5);
  brush.curve({{0, -24}, {1, -22}, {0, -20}}, 1.4, shade, 0.8);
}
void head(Brush& brush) {
  cast(brush, {{0, -163}, {15, -158}, {20, -140}, {14, -120}, {0, -112}, {-14, -120}, {-20, -140}, {-15, -158}});
  cast(brush, {{-8, -160}, {-7, -170}, {0, -174}, {7, -170}, {8, -160}}, sash);
  cast(brush, {{0, -166}, {17, -159}, {20, -144}, {12, -153}, {0, -155}, {-12, -153}, {-20, -144}, {-17, -159}}, sash);
  for (const double side : {-1, 1}) brush.curve({{side * 4, -138}, {side * 7, -136.5}, {side * 11, -138}}, 1.4, shade);
  brush.curve({{-3, -123}, {0, -122}, {3, -123}}, 1.2, shade);
}

// The two in the middle of the trunk are seen from nearer.
void body(Brush& brush, const Asked& asked) {
  constexpr std::uint32_t of_the_trunk = 0x560a0027;
  const double w = asked.width, h = asked.height;
  const bool near = asked.id == of_the_trunk;
  brush.pane({w / 2, h / 2}, w - 2, h - 2, 5);
  brush.within([&] {
    brush.placed({w / 2, h / 2 + (near ? 116 : 4)}, near ? 1.64 : 1, [&] {
      for (const double side : {-1, 1}) limbs(brush, side);
      trunk(brush);
      head(brush);
    });
  });
}

void panel(Brush& brush, const Asked& asked) {
  atelier::parts::field(brush, {asked.width / 2, asked.height / 2, asked.width, asked.height});
}

const std::vector<Painted> of_each_meridian = [] {
  constexpr std::uint32_t bodies[] = {0x24, 0x25, 0x26, 0x27, 0x28, 0x29, 0x2a, 0x2b},
                          panels[] = {0x2c, 0x2f, 0x31, 0x32, 0x36, 0x37, 0x3a};
  std::vector<Painted> painted;
  painted.reserve(std::size(bodies) + std::size(panels));  // they are known by their place
  for (const std::uint32_t n : bodies) painted.emplace_back(0x560a0000 + n, PictureSize{258, 336}, body);
  for (const std::uint32_t n : panels) painted.emplace_back(0x560a0000 + n, PictureSize{508, 130}, panel, 1);
  return painted;
}();

// Its frames are a button's states; chosen is the next one to open.
const Painted closed_point(
    0x560a0021, {8, 8},
    [](Brush& brush, const Asked& asked) {
      constexpr int next = 3;
      const Point middle{asked.width / 2, asked.height / 2};
      brush.oval(middle, 4, 4);
      brush.fill_edged(atelier::cream, 1.2, 1, atelier::ink);
      if (asked.frame != next) return;
      brush.oval(middle, 7, 7);
      brush.outline(1.8, atelier::cinnabar);
    },
    6);
const Painted open_point(
    0x560a0022, {8, 8},
    [](Brush& brush, const Asked& asked) {
      const Point middle{asked.width / 2, asked.height / 2};
      brush.wash(middle, 10, 10, atelier::rgb(0xfff2b8), 0.95);
      brush.oval(middle, 4, 4);
      brush.fill_edged(atelier::rgb(0xffc93c), 1.2, 1, atelier::rgb(0x9a4a14));
    },
    6);

}  // namespace
