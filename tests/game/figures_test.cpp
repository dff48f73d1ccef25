#include "game/media/figures.h"

#include <set>

#include "engine/clock.h"
#include "engine/stage.h"
#include "game/media/looks.h"
#include "game/media/media.h"
#include "game/media/puppets.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "tests/cut_off.h"
#include "tests/world.h"

using namespace atelier::people;

class Figures : public WorldTest {};

// Hats, spears, tails and falls all have room in the picture of a figure.
TEST_F(Figures, NobodyIsCutOff) {
  set_painter();
  constexpr double scale = 0.3;
  for (const Rec who : table("o_role"))
    for (const Bearing& does : {at_rest, gathered, lunge, struck, beaten, at_ease}) {
      const auto seen = picture({figure_of(std::uint32_t(who.number(F::头像))), double(figure_size.width),
                                 double(figure_size.height), figure_frame(does, Facing::left)},
                                scale);
      EXPECT_FALSE(is_cut_off(*seen)) << who[F::姓名].text() << ' ' << does.strike << does.hurt << does.down;
    }
}

// An effect that holds on to a hand or to the end of a weapon is there in each stance, whatever body and weapon.
TEST_F(Figures, EveryPlaceToHoldOnToLiesOnTheBody) {
  set_painter();
  constexpr std::uint64_t of_the_body =
      1ULL << int(Mark::wheelchair) | 1ULL << int(Mark::hump) | 1ULL << int(Mark::one_arm);
  std::vector<int> frames{figure_frame(Work::chopping, 0.5)};
  for (const Bearing& does : {at_rest, gathered, lunge, struck, beaten, victorious, at_ease})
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

// ---- Figures that move by themselves

namespace {
std::string heard;
const Command<void()> landed("test_landed", [] { heard += "landed "; });
const Command<void(std::string)> over("test_over", [](std::string movement) { heard += movement; });
}  // namespace

class Puppets : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    set_painter();
    figure = &stage.add(std::make_shared<Node>(Node::Kind::picture, "figure"));
    stand(*figure, 0x56090002, 0.8);
    figure->place(40, -70);
  }
  void TearDown() override { figure->remove(); }
  static void pass(double milliseconds) {
    game_clock.now += milliseconds;
    run_programs();
    stage.step();
  }
  Node* figure = nullptr;
};

TEST_F(Puppets, ABlowTellsWhenItLandsAndWhenItIsOver) {
  heard.clear();
  RegAnimCB(*figure, "hit", "strike", "test_landed");
  RegAnimCB(*figure, "end", "strike", "test_over");
  ASSERT_TRUE(PlayAnim(*figure, "strike"));
  for (const auto& [passed, tells] :
       {std::pair{100, ""}, {100, "landed "}, {200, "landed "}, {200, "landed strike"}, {600, "landed strike"}}) {
    pass(passed);
    run_programs();
    EXPECT_EQ(heard, tells);
  }
  EXPECT_FALSE(PlayAnim(*figure, "dance"));
  for (const auto& [asked, found] : {std::pair{"strike", "strike"},
                                     {"strike002", "strike002"},
                                     {"strike209", "strike006"},
                                     {"dance", "prepare"},
                                     {"dance12", "prepare"},
                                     {"dance103", "prepare"}})
    EXPECT_EQ(findSpineBestAnim(*figure, asked), found) << asked;
}

// It is in his hand wherever that goes.
TEST_F(Puppets, CarryWhatHangsOnThem) {
  const auto effect = [&](const char* place, bool fullscreen) -> Node& {
    return CreateEffectObj(0, 0, std::make_shared<Node>(Node::Kind::group, "effect"), 2, *figure, place, fullscreen);
  };
  Node &held = effect("武器右手挂点", false), &beside = effect("", false), &over_all = effect("", true);
  PlayAnim(*figure, "strike003");
  for (int i = 0; i < 8; ++i) {
    pass(60);
    const atelier::Point at = place_on(*figure, Hold::right_weapon);
    double x = 0, y = 0;
    held.to_stage().apply(x, y);
    EXPECT_NEAR(x, at.x, 0.01);
    EXPECT_NEAR(y, at.y, 0.01);
  }
  EXPECT_EQ(held.scale_x, 1);
  EXPECT_EQ(beside.scale_x, 1.2);
  EXPECT_EQ(over_all.width(), figure->width());
  EXPECT_EQ(over_all.height(), figure->height());
  EXPECT_FALSE(held.visible);
}
