// What happens in stories, and before and after them: by the last four digits of the picture. Its frame is the number
// of the hero's portrait; without one a young hero is in it.
#include "art/moments/moments.h"

#include "art/parts/parts.h"
#include "game/media/looks.h"
#include "game/media/pictures.h"

using atelier::Brush;

static ArtTable<atelier::moments::Moment> moments("moments.tsv", atelier::moments::read_moments);

static void moment(Brush& brush, const Asked& asked) {
  const std::uint32_t hero = asked.frame ? std::uint32_t(asked.frame) : 0x1001;
  const auto looks = [&](int who) -> const atelier::people::Looks& {
    return looks_of(0x56080000 | (who ? std::uint32_t(who) : hero));
  };
  cairo_scale(brush.cr, asked.height / 480, asked.height / 480);
  atelier::moments::paint(brush, moments[asked.number()], looks, asked.width * 480 / asked.height);
}
const Painted events{0x560b, {370, 282}, moment}, treasure{0x560b10, {430, 293}, moment},
    loader{0x56000001, {853, 480}, moment}, title{0x56044004, {853, 480}, moment},
    rides_home{0x56050052, {640, 480}, moment}, stands_alone{0x56050053, {640, 480}, moment};

// A life has ended: a scroll hangs there.
const Painted defeat(0x560b0017, {179, 407}, [](Brush& brush, const Asked& asked) {
  constexpr double rods = 13, silk = 10, rim = 4;
  const double width = asked.width - 2 * rim - rods - 2 * silk, height = asked.height - 2 * rim - 2 * rods;
  atelier::parts::hanging_scroll(
      brush, {asked.width / 2, asked.height / 2, asked.width - 2 * rim, asked.height - 2 * rim}, rods);
  brush.placed({(asked.width - width) / 2, (asked.height - height) / 2}, 1, [&] {
    moment(brush, {asked.id, width, height, asked.frame});
  });
});
