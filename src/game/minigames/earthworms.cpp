// For a moment the soil lies open, then it is up to memory: twenty worms, twenty digs, fifteen seconds.
#include <algorithm>
#include <numeric>

#include "art/people/people.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/media/pictures.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "game/moment/piece.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/random.h"

using atelier::Brush;
using atelier::rgb;

namespace {

constexpr int cells = 100, hidden = 20;
constexpr std::uint32_t heap = 0x56100100, hole = 0x56100200, hole_with_worm = 0x56100201;

class WormField : public Component {
 public:
  void lie_open(bool open) { node().at("按钮").visible = !open; }
  void tell(int seconds) {
    Node& time = node().at("时间");
    time.say(number_text(seconds));
    if (seconds == 5 && time.look.style != 3) play_sound(sound::hurry);
    if (seconds <= 5) time.look.style = 3;
  }

 private:
  void start() override {
    std::array<int, cells> all;
    std::iota(all.begin(), all.end(), 1);
    for (int i = 0; i < hidden; ++i) std::swap(all[std::size_t(i)], all[std::size_t(random(i, cells - 1))]);
    std::copy_n(all.begin(), hidden, worms_.begin());
    treasure_ = worms_[std::size_t(random(0, hidden - 1))];
    misc.set(F::蚯蚓数量, 0);
    misc.set(F::挖宝, 0);
    for (int cell = 1; cell <= cells; ++cell) {
      in("图片", cell).show(has_worm(cell) ? hole_with_worm : hole);
      in("按钮", cell).as<Button>().picture(heap + std::uint32_t(cell % 7));
    }
  }
  Node& in(const char* layer, int cell) const { return *node().at(layer).children()[std::size_t(cell - 1)]; }
  bool has_worm(int cell) const { return std::ranges::find(worms_, cell) != worms_.end(); }

  void mouse_down(Node& target) override {
    if (target.parent() != &node().at("按钮")) return;
    const int cell = target.data;
    target.visible = false;
    play_sound(sound::dig);
    node().at("次数").say(number_text(--digs_));
    if (has_worm(cell)) find(cell);
    if (digs_ == 0) trig_event("dig_earthworms_over");
  }
  void find(int cell) {
    play_sound(sound::bite);
    misc.add(F::蚯蚓数量, 1);
    if (cell == treasure_) misc.set(F::挖宝, 1);
    node().at("数量").say(number_text(misc.number(F::蚯蚓数量)));
    send(node(), item::蚯蚓.record()[F::图标].id(), in("图片", cell), node().at("数量"));
  }

  std::array<int, hidden> worms_{};
  int treasure_ = 0, digs_ = 20;
};
const ComponentType<WormField> c_dig_earthworms{"c_dig_earthworms"};

void dig_for_worms() {
  const Played<WormField> field("v_dig_earthworms");
  play_music(music::worms);
  wait_time(1000);
  field->lie_open(false);
  in_time("dig_earthworms_over", 15.005, 0.5, [&](int seconds) { field->tell(seconds); });
  field->lie_open(true);  // where were the others?
  wait_time(1200);
}

// ---- Pictures

void paint_heap(Brush& b, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  const bool lit = asked.frame == Button::hover || asked.frame == Button::pressed;
  b.pane({w / 2, h / 2 + 2}, w, h, 10);
  b.fill(rgb(0x3a2616), 0.5);
  b.pane({w / 2, h / 2}, w, h, 10);
  b.fade({0, 0}, rgb(lit ? 0xd8b27c : 0xb08c60), 1, {0, h}, rgb(lit ? 0xb58a52 : 0x8a6a46), 1);
  b.outline(lit ? 2 : 1, rgb(lit ? 0xf3d98c : 0x5f442c));
  for (int crumb = 0; crumb < 8; ++crumb)
    b.dot({b.any(6, w - 6), b.any(6, h - 6)}, b.any(0.8, 2), rgb(b.chance(0.5) ? 0x6a4c30 : 0xd0b080), 0.7);
  if (asked.number() % 7 != 4) return;
  for (int blade = -2; blade <= 2; ++blade)
    b.line({{w * 0.65, h * 0.72}, {w * 0.65 + blade * 3, h * 0.42}}, 1.6, rgb(0x5c7350), 0.9);
}

void paint_hole(Brush& b, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  b.pane({w / 2, h / 2}, w, h, 9);
  b.fade({0, 0}, rgb(0x3a2616), 1, {0, h}, rgb(0x5a3f28), 1);
  b.outline(1.4, rgb(0x2a1a0e));
  if (asked.id == hole_with_worm) return b.placed({w / 2 - 22, h / 2 - 28}, 0.46, [&] { atelier::people::worm(b); });
  for (int stone = 0; stone < 3; ++stone) b.dot({w / 2 - 12 + stone * 12, h / 2 + 4 - stone % 2 * 8}, 3, rgb(0x8a7458));
}

const Painted heaps{0x561001, {58, 43}, paint_heap, 3}, holes{0x561002, {58, 43}, paint_hole, 1};

}  // namespace

const Command<void()> dig_earthworms("dig_earthworms", [] { in_one_piece(dig_for_worms); });
