#include "game/media/figures.h"

#include "game/media/media.h"
#include "names/fields.h"
#include "tests/world.h"

using namespace atelier::people;

class Figures : public WorldTest {};

// Hats, spears, tails and falls all have room in the picture of a figure.
TEST_F(Figures, NobodyIsCutOff) {
  set_painter();
  constexpr double scale = 0.3;
  for (const Rec who : table("o_role"))
    for (const Bearing& does : {at_rest, gathered, lunge, struck, beaten}) {
      const auto seen = picture({figure_of(std::uint32_t(who.number(F::头像))), double(figure_size.width),
                                 double(figure_size.height), figure_frame(does, Facing::left)},
                                scale);
      const auto shows = [&](int x, int y) { return seen->pixels[std::size_t(y * seen->width + x)] != 0; };
      bool at_edge = false;
      for (int x = 0; x < seen->width; ++x) at_edge |= shows(x, 0) || shows(x, seen->height - 1);
      for (int y = 0; y < seen->height; ++y) at_edge |= shows(0, y) || shows(seen->width - 1, y);
      EXPECT_FALSE(at_edge) << who[F::姓名].text() << ' ' << does.strike << does.hurt << does.down;
    }
}
