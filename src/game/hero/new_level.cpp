// A new level is told for a moment, for whoever calls for it.
#include "art/parts/parts.h"
#include "engine/node.h"
#include "game/media/pictures.h"

namespace {

class NewLevel : public Component {
  void start() override {
    for (const char* side : {"scale_x", "scale_y"})
      node().at("c1").tween(side, {{0, 0.6}, {motion::usual, 1, motion::answer}});
  }
};
const ComponentType<NewLevel> c_lv_up{"c_lv_up"};

const Painted board(
    0x56160049, {120, 37},
    [](atelier::Brush& brush, const Asked& asked) {
      constexpr int rays = 22;
      const atelier::Point middle{asked.width / 2, asked.height / 2};
      for (int i = 0; i < rays; ++i) {
        const double turn = 2 * atelier::pi * i / rays, far = i % 2 ? 0.8 : 1;
        const atelier::Point way{std::cos(turn) * 112 * far, std::sin(turn) * 50 * far};
        brush.taper({middle + way * 0.5, middle + way}, 4, atelier::gold, 0.85);
      }
      atelier::parts::board(brush, {middle.x, middle.y, asked.width, asked.height}, "升 级", 22,
                            atelier::parts::Is::hovered);
    },
    56);

}  // namespace
