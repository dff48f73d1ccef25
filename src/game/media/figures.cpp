#include "game/media/figures.h"

#include <algorithm>
#include <array>

#include "art/people/held.h"
#include "art/tables.h"
#include "engine/node.h"
#include "game/media/looks.h"
#include "game/media/pictures.h"

using namespace atelier::people;

// Breathing, a blow, a hit, a fall, a victory.
constexpr std::array<Bearing, 15> painted{{{0},
                                           {-0.04},
                                           {0.04},
                                           {-0.5},
                                           {-1},
                                           {0.35},
                                           {0.7},
                                           {1},
                                           {0, 0.35},
                                           {0, 0.7},
                                           {0, 1},
                                           {0, 1, 0.35},
                                           {0, 1, 0.7},
                                           {0, 1, 1},
                                           victorious}};
constexpr std::array weapons{"", "palm", "finger", "sword", "blade", "staff", "needles"};
static_assert(weapons.size() == std::size_t(Armed::count));

int figure_frame(const Bearing& does, Facing facing, Armed armed) {
  const auto far = [&](const Bearing& b) {
    return std::abs(b.strike - does.strike) + std::abs(b.hurt - does.hurt) + std::abs(b.down - does.down) +
           std::abs(b.proud - does.proud);
  };
  const auto nearest = std::ranges::min_element(painted, {}, far);
  return (int(armed) * 2 + int(facing)) * int(painted.size()) + int(nearest - painted.begin());
}

static void paint_figure(atelier::Brush& brush, const Asked& asked) {
  const int poses = int(painted.size()), armed = asked.frame / poses / 2;
  atelier::people::Looks looks = looks_of(asked.id);
  if (armed > 0) looks.holds = &atelier::called(weapons[std::size_t(armed)], things_to_hold);
  brush.quickly();
  brush.placed({asked.width / 2, asked.height * (1 - double(figure_feet) / figure_size.height)},
               asked.height / figure_size.height, [&] {
                 figure(brush, looks, painted[std::size_t(asked.frame % poses)],
                        asked.frame / poses % 2 ? Facing::left : Facing::right);
               });
}
const Painted figures{0x5609, figure_size, paint_figure};

void stand(Node& picture, std::uint32_t figure, double size) {
  picture.show(figure);
  picture.resize(figure_size.width * size, figure_size.height * size);
  picture.pivot_y = double(figure_feet) / figure_size.height;
}
