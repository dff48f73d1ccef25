#include "game/media/figures.h"

#include <set>

#include "engine/node.h"
#include "game/media/looks.h"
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

// An effect that holds on to a hand or to the end of a weapon is there in each stance, whatever body and weapon.
TEST_F(Figures, EveryPlaceToHoldOnToLiesOnTheBody) {
  set_painter();
  constexpr std::uint64_t of_the_body =
      1ULL << int(Mark::wheelchair) | 1ULL << int(Mark::hump) | 1ULL << int(Mark::one_arm);
  std::vector<int> frames{figure_frame(Work::chopping, 0.5)};
  for (const Bearing& does : {at_rest, gathered, lunge, struck, beaten, victorious})
    for (const Facing facing : {Facing::right, Facing::left})
      for (const Armed armed : {Armed::as_usual, Armed::sword}) frames.push_back(figure_frame(does, facing, armed));
  std::set<std::tuple<const void*, const void*, const void*, std::uint64_t>> seen;
  for (const Rec who : table("o_role")) {
    const std::uint32_t figure = figure_of(std::uint32_t(who.number(F::头像)));
    const atelier::people::Looks& looks = looks_of(figure);
    if (!seen.emplace(looks.holds, looks.being, looks.build, looks.marks & of_the_body).second) continue;
    Node node(Node::Kind::picture, "");
    stand(node, figure, 1);
    for (const int frame : frames) {
      node.frame(frame);
      const PicturePtr painted = picture({figure, node.width(), node.height(), frame}, 1);
      const auto shows = [&](atelier::Point at, int around) {
        const int x = int(at.x) + painted->width / 2, y = painted->height - figure_feet - int(at.y);
        for (int i = 0; i < (2 * around + 1) * (2 * around + 1); ++i) {
          const int px = x - around + i % (2 * around + 1), py = y - around + i / (2 * around + 1);
          if (px < 0 || py < 0 || px >= painted->width || py >= painted->height) continue;
          if (painted->pixels[std::size_t(py * painted->width + px)] >> 24 > 100) return true;
        }
        return false;
      };
      for (int hold = 0; hold < int(Hold::count); ++hold)
        EXPECT_TRUE(shows(place_on(node, Hold(hold)), Hold(hold) == Hold::overhead ? 20 : 4))
            << who[F::姓名].text() << ", frame " << frame << ", place " << hold;
    }
  }
}
