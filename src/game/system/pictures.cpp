// The round window beside the menu's boards, and what lies on the desk of whoever made this game.
#include "game/media/pictures.h"

#include "game/media/places.h"

using atelier::Brush;
using atelier::rgb;

const Painted window_on_the_hills(
    0x560a0230, {290, 290},
    [](Brush& brush, const Asked& asked) {
      constexpr std::uint32_t hills = 0x56050063;
      const atelier::Point middle{asked.width / 2, asked.height / 2};
      const double half = asked.width / 2 - 4;
      brush.wash(middle + atelier::Point{0, 9}, half + 6, half + 6, atelier::ink, 0.3);
      brush.oval(middle, half, half);
      brush.within([&] {
        const double scale = asked.height / 480;
        brush.placed({middle.x - 853 * scale / 2, 0}, scale, [&] { paint_place(brush, hills, seen_on_maps, 853); });
        brush.set(atelier::paper, 0.35);
        cairo_paint(brush.cr);
      });
      brush.outline(7, rgb(0x4a2f22));
      brush.outline(1.6, rgb(0xd9b566));
    },
    14);

const Painted desk(
    0x560a0231, {176, 236},
    [](Brush& b, const Asked& asked) {
      const double x = asked.width / 2;
      b.spot({x, 142}, 82, 15, atelier::ink, 0.14);
      b.box({x - 18, 104}, 100, 66, rgb(0x4b4f56), 9, 2, 4);
      b.pane({x - 18, 98}, 78, 34, 8);
      b.fade({0, 82}, rgb(0x17181b), 1, {0, 116}, rgb(0x2c3036), 1);
      b.spot({x - 34, 90}, 14, 3, atelier::white, 0.45);
      b.cord({{x + 54, 84}, {x + 60, 128}}, 17, rgb(0x2b2724));
      b.dash({x + 56, 96}, {x + 58, 114}, 3, atelier::gold);
      b.cord({{x - 76, 46}, {x + 26, 18}}, 6, rgb(0xb98a4c));
      b.shape({{x + 22, 10}, {x + 62, 2}, {x + 70, 0}, {x + 60, 12}, {x + 27, 26}}, rgb(0x332e2b));
      b.dot({x - 76, 46}, 5, atelier::cinnabar);
      b.box({x - 12, 196}, 34, 62, atelier::cinnabar, 3, 0, 2);
      b.write_down("墨上", {x - 12, 196}, 28, 56, atelier::cream);
    },
    10);
