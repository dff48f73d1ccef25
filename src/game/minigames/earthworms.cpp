// For a moment the soil lies open, then it is up to memory: twenty worms, twenty digs, fifteen seconds.
#include <algorithm>
#include <cmath>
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
constexpr std::uint32_t clod = 0x56100100, hole = 0x56100210, hole_with_worm = 0x56100201;

class WormField : public Component {
 public:
  void lie_open(bool open) {
    node().at("按钮").visible = !open;
    for (const auto& below : node().at("图片").children()) below->visible = open;
  }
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
      if (has_worm(cell)) in("图片", cell).show(hole_with_worm);
      in("图片", cell).scale_x = cell % 3 ? 1 : -1;
      in("按钮", cell).as<Button>().picture(clod + std::uint32_t(cell % 7));
    }
  }
  Node& in(const char* layer, int cell) const { return *node().at(layer).children()[std::size_t(cell - 1)]; }
  bool has_worm(int cell) const { return std::ranges::find(worms_, cell) != worms_.end(); }

  void mouse_down(Node& target) override {
    if (target.parent() != &node().at("按钮")) return;
    const int cell = target.data;
    target.visible = false;
    in("图片", cell).visible = true;
    play_sound(sound::dig);
    node().at("次数").say(number_text(--digs_));
    if (has_worm(cell)) find(cell);
    else in("图片", cell).show(hole + std::uint32_t(cell % 7));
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

// No clod is quite like the next.
atelier::Points crumbly(Brush& b, const Asked& asked, double part) {
  atelier::Points rim;
  for (int i = 0; i < 14; ++i) {
    const double way = i * atelier::pi / 7, c = std::cos(way), s = std::sin(way), far = part * b.any(0.92, 1.08);
    // Between an oval and the square that it fills.
    const double square = far / std::pow(std::pow(std::abs(c), 3.5) + std::pow(std::abs(s), 3.5), 1 / 3.5);
    rim.push_back({asked.width / 2 * (1 + c * square), asked.height / 2 * (1 + s * square)});
  }
  return rim;
}

// One with the ground until the mouse is there.
void paint_clod(Brush& b, const Asked& asked) {
  if (asked.frame != Button::hover && asked.frame != Button::pressed) return;
  b.flat(crumbly(b, asked, 0.94), rgb(0x94704c), 1, 1.6, rgb(0x3a2616));
  b.wash({asked.width * 0.4, asked.height * 0.35}, asked.width * 0.4, asked.height * 0.4, rgb(0xc09a6c), 0.8);
  for (int crumb = 0; crumb < 24; ++crumb)
    b.dot({b.any(8, asked.width - 8), b.any(7, asked.height - 7)}, b.any(0.5, 1.5),
          rgb(b.chance(0.6) ? 0x5a3f28 : 0xd0b080), 0.8);
}

void paint_hole(Brush& b, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  for (const atelier::Point& crumb : crumbly(b, asked, 1)) b.spot(crumb, b.any(1, 5), b.any(1, 3), rgb(0x78583a));
  b.flat(crumbly(b, asked, 0.88), rgb(0x2c1c12));
  b.wash({w / 2, h * 0.62}, w * 0.4, h * 0.3, rgb(0x54392a), 0.9);
  if (asked.id == hole_with_worm) b.placed({w / 2 - 22, h / 2 - 28}, 0.46, [&] { atelier::people::worm(b); });
}

const Painted clods{0x561001, {58, 43}, paint_clod, 3}, holes{0x561002, {58, 43}, paint_hole, 3};

}  // namespace

const Command<void()> dig_earthworms("dig_earthworms", [] { in_one_piece(dig_for_worms); });
