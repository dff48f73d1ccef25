// A painting, cut into sixty-four. One piece is missing until all others lie right.
#include <algorithm>
#include <array>
#include <cstdlib>
#include <numeric>

#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/media/pictures.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "names/fields.h"
#include "runtime/random.h"

using atelier::Brush;
using atelier::rgb;

namespace {

constexpr int side = 8, cells = side * side, missing = cells - 1;
constexpr double wide = 80, high = 60;
// A festive town, a monastery above the water, an island of peach trees.
constexpr std::uint32_t paintings[] = {0x56059003, 0x56059006, 0x56059007};
enum RimFrame { usual, lit };  // it can move

bool are_neighbours(int one, int other) {
  const int columns = std::abs(one % side - other % side), rows = std::abs(one / side - other / side);
  return columns + rows == 1;
}

class CutPicture : public Component {
  // Half of all orders can't be put right: two pieces more that change places make the other half.
  void start() override {
    std::iota(pieces_.begin(), pieces_.end(), 0);
    bool odd = false;
    for (int i = 0; i < missing - 1; ++i) {
      const int other = random(i, missing - 1);
      std::swap(pieces_[std::size_t(i)], pieces_[std::size_t(other)]);
      odd ^= i != other;
    }
    if (odd) std::swap(pieces_[0], pieces_[1]);
    List order;
    for (int piece : pieces_) order.push_back(piece + 1);
    misc.set(F::拼图, order);
    const std::uint32_t painting = paintings[random_for_show(0, int(std::size(paintings)) - 1)];
    for (const char* whole : {"参考图", "小图"}) node().at(whole).show(painting);
    for (int cell = 0; cell < cells; ++cell) {
      seen(cell).at("片/画").show(painting);
      show(cell);
    }
    tell();
  }
  Node& seen(int cell) const { return *node().at("按钮").children()[std::size_t(cell)]; }
  void show(int cell) {
    const int piece = pieces_[std::size_t(cell)];
    seen(cell).at("片").data = piece + 1;
    seen(cell).at("片/边").frame(usual);
    seen(cell).at("片/画").place(wide * (side / 2 - 0.5 - piece % side), high * (piece / side - side / 2 + 0.5));
  }
  bool is_whole() const { return std::ranges::is_sorted(pieces_); }

  // The last piece appears, and nothing shows any more where it was cut.
  void tell() {
    const bool whole = is_whole();
    misc.set(F::拼图位置, gap_ + 1);
    misc.set(F::拼图结果, whole ? 1 : 0);
    for (int cell = 0; cell < cells; ++cell) {
      seen(cell).at("片").visible = cell != gap_ || whole;
      const bool at_home = pieces_[std::size_t(cell)] == cell;
      seen(cell).at("片/边").tween("alpha", motion::slow, whole ? 0 : at_home ? 40 : 255);
    }
    node().at("完成").as<Button>().choose(whole);
    if (!whole) return;
    node().at("小图/归处").visible = false;
    play_sound(sound::success);
  }

  // Whoever holds the button down pulls the gap along.
  void mouse_down(Node& target) override { touch(target); }
  void roll_over(Node& target) override {
    if (stage.mouse_is_down) touch(target);
    point_out(target, true);
  }
  void roll_out(Node& target) override { point_out(target, false); }
  // Whether the one under the mouse can move, and where it belongs in the small picture.
  void point_out(const Node& target, bool under_mouse) {
    if (target.parent() != &node().at("按钮")) return;
    const int cell = target.data - 1, piece = pieces_[std::size_t(cell)];
    const Node& whole = node().at("小图");
    Node& home = whole.at("归处");
    home.visible = under_mouse && cell != gap_;
    home.place(whole.width() * ((piece % side + 0.5) / side - 0.5),
               whole.height() * (0.5 - (piece / side + 0.5) / side));
    target.at("片/边").frame(under_mouse && are_neighbours(cell, gap_) ? lit : usual);
  }
  void touch(Node& target) {
    const int cell = target.data - 1;
    if (handed_in_ || target.parent() != &node().at("按钮") || !are_neighbours(cell, gap_)) return;
    std::swap(pieces_[std::size_t(cell)], pieces_[std::size_t(gap_)]);
    const int filled = std::exchange(gap_, cell);
    last_word_.take_back();
    for (int changed : {cell, filled}) show(changed);
    play_sound(sound::click);
    Node& piece = seen(filled).at("片");
    piece.tween("x", {{0, seen(cell).x() - seen(filled).x()}, {motion::quick, 0, motion::arrive}});
    piece.tween("y", {{0, seen(cell).y() - seen(filled).y()}, {motion::quick, 0, motion::arrive}});
    tell();
  }
  void click(Node& target) override {
    if (handed_in_) return;
    if (target.name == "参考") node().at("参考图").visible = !node().at("参考图").visible;
    if (target.name != "完成" || !last_word_.meant(is_whole())) return;
    handed_in_ = true;
    trig_event("puzzle_over");
  }

  std::array<int, cells> pieces_{};  // which lies in each cell
  int gap_ = missing;
  bool handed_in_ = false;
  LastWord last_word_;
};
const ComponentType<CutPicture> c_puzzle{"c_puzzle"};

// ---- Pictures

// Two units broader than the piece, so that nothing of it shows beyond.
void paint_rim(Brush& b, const Asked& asked) {
  b.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height);
  b.outline(7, rgb(0x2a1a10));
  b.pane({asked.width / 2, asked.height / 2}, asked.width - 8, asked.height - 8, 3);
  if (asked.frame == lit) b.outline(2.6, rgb(0xf7dd8a));
  else b.outline(1, rgb(0xfff3d0), 0.55);
}

void paint_tray(Brush& b, const Asked& asked) {
  b.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height);
  b.fill(rgb(0x23160e));
  for (int cell = 0; cell < cells; ++cell) {
    b.pane({wide * (cell % side + 0.5), high * (cell / side + 0.5)}, wide - 6, high - 6, 5);
    b.fade({0, high * (cell / side)}, rgb(0x120a06), 1, {0, high * (cell / side + 1)}, rgb(0x4a2c1c), 1);
    b.pane({wide * (cell % side + 0.5), high * (cell / side + 0.5)}, wide - 7, high - 7, 4);
    b.outline(1.4, rgb(0xb8432f));
  }
}

void paint_home(Brush& b, const Asked& asked) {
  for (const auto& [width, colour] : {std::pair{4.0, atelier::white}, {2.2, atelier::cinnabar}}) {
    b.pane({asked.width / 2, asked.height / 2}, asked.width - 4, asked.height - 4, 2);
    b.outline(width, colour);
  }
}

const Painted home{0x56170043, {18, 15}, paint_home}, tray{0x56170042, {640, 480}, paint_tray},
    rim{0x56170041, {84, 64}, paint_rim};

}  // namespace

const Command<void()> puzzle("puzzle", [] {
  play_against_the_clock({.screen = "v_puzzle",
                          .over = "puzzle_over",
                          .seconds = 1800.002,
                          .music = music::tide,
                          .solved = "恭喜完成拼图"});
});
