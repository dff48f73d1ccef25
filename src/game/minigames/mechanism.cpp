// A lock of nine pictures that turn each other. When all lie right it is one blossom, and opens.
#include <algorithm>
#include <array>
#include <numeric>

#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/media/pictures.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "game/moment/piece.h"
#include "runtime/random.h"

using atelier::Brush;
using atelier::pi;
using atelier::Point;
using atelier::rgb;

namespace {

constexpr int tiles = 9, centre = 5;

// Who is touched turns two a quarter to the right, and one a quarter back.
struct Turning {
  std::array<int, 2> right;
  int back;
};
constexpr Turning turnings[tiles] = {{{1, 3}, 8}, {{2, 6}, 7}, {{3, 9}, 4}, {{2, 4}, 9}, {},
                                     {{6, 8}, 1}, {{1, 7}, 6}, {{4, 8}, 3}, {{7, 9}, 2}};

constexpr std::uint32_t first_picture = 0x56150001, to_the_right = 0x5615f001, back = 0x5615f002;

class Lock : public Component {
 public:
  bool is_open() const {
    return std::ranges::all_of(quarters_, [](int quarters) { return quarters == 0; });
  }
  void open() {
    play_sound(sound::door);
    node().at("机关").tween("rotation", {{0, 0}, {900, 90, motion::change}});
    wait_time(1300);
  }

 private:
  void start() override {
    do {
      for (int& quarters : quarters_) quarters = random(0, 3);
      quarters_[centre - 1] = 0;
    } while (std::accumulate(quarters_.begin(), quarters_.end(), 0) % 8 == 0);
    for (int tile = 1; tile <= tiles; ++tile) show(tile);
  }
  int& quarters(int tile) { return quarters_[std::size_t(tile - 1)]; }
  Node& seen(int tile) const { return node().at("机关").at("tab_" + std::to_string(tile)); }
  std::uint32_t picture(int tile, int way = 0) {
    return first_picture + std::uint32_t(tile << 12 | ((quarters(tile) + way + 4) % 4));
  }
  // What lies right is in the light.
  void show(int tile) {
    seen(tile).show(picture(tile));
    seen(tile).tween("colour", motion::slow, quarters(tile) == 0 ? 0xffffff : 0xb8b0a8);
  }

  // What a touch turns: the centre turns the last one that lies wrong.
  std::array<int, tiles> turned_by(int tile) const {
    std::array<int, tiles> turned{};
    const auto lies_right = [](int quarters) { return quarters == 0; };
    if (tile != centre) {
      for (int other : turnings[tile - 1].right) turned[std::size_t(other - 1)] = 1;
      turned[std::size_t(turnings[tile - 1].back - 1)] = -1;
    } else if (std::ranges::count_if(quarters_, lies_right) == tiles - 1) {
      turned[std::size_t(std::ranges::find_if_not(quarters_, lies_right) - quarters_.begin())] = -1;
    }
    return turned;
  }

  void mouse_down(Node& target) override {
    if (target.parent() != &node().at("机关") || handed_in_) return;
    last_word_.take_back();
    const std::array<int, tiles> turned = turned_by(target.data);
    for (int tile = 1; tile <= tiles; ++tile)
      if (const int way = turned[std::size_t(tile - 1)]) turn(tile, way);
    if (turned != std::array<int, tiles>{}) play_sound(is_open() ? sound::success : sound::turn);
    node().at("完成").as<Button>().choose(is_open());
    point_out(target.data);
  }
  // It rises a little, turns, and clicks into its place.
  void turn(int tile, int way) {
    constexpr double takes = 260;
    quarters(tile) = (quarters(tile) + way + 4) % 4;
    show(tile);
    seen(tile).tween("rotation", {{0, seen(tile).rotation - 90 * way}, {takes, 0, motion::answer}});
    for (const char* side : {"scale_x", "scale_y"})
      seen(tile).tween(side, {{takes / 3, 0.76, motion::arrive}, {takes, 1, motion::change}});
  }
  void click(Node& target) override {
    if (target.name != "完成" || handed_in_ || !last_word_.meant(is_open())) return;
    handed_in_ = true;
    play_sound(sound::click);
    trig_event("organ_over");
  }

  // Arrows tell what the one under the mouse would turn.
  void roll_over(Node& target) override {
    if (target.parent() == &node().at("机关")) point_out(target.data);
  }
  void roll_out(Node&) override {
    for (const auto& arrow : node().at("指").children()) arrow->visible = false;
  }
  void point_out(int tile) {
    const std::array<int, tiles> turned = turned_by(tile);
    for (const auto& arrow : node().at("指").children()) {
      const int way = turned[std::size_t(arrow->data - 1)];
      arrow->visible = way != 0;
      if (way == 0) continue;
      arrow->show(way > 0 ? to_the_right : back);
      seen(arrow->data).expect(picture(arrow->data, way));
    }
  }

  std::array<int, tiles> quarters_{};  // to the right of where it belongs
  bool handed_in_ = false;
  LastWord last_word_;
};
const ComponentType<Lock> c_organ{"c_organ"};

bool turn_the_lock() {
  const Played<Lock> lock("v_organ");
  wait1("organ_over");
  const bool opens = lock->is_open();
  if (opens) lock->open();
  return opens;
}

// ---- Pictures

constexpr double side = 155;
const atelier::Colour lacquer = rgb(0x23433f), deep = rgb(0x172d2b), bronze = rgb(0x7d6335), bright = rgb(0xe3c068);

void paint_waves(Brush& b) {
  b.pane({}, 3 * side, 3 * side);
  b.fill(bronze);
  for (int corner = 0; corner < 4; ++corner)
    b.placed({corner % 2 ? 1.5 * side : -1.5 * side, corner / 2 ? 1.5 * side : -1.5 * side}, 1, [&] {
      for (int ring = 7; ring > 0; --ring) {
        b.oval({}, ring * 19, ring * 19);
        b.fill_edged(ring % 2 ? rgb(0x94793f) : rgb(0x4d6a5e), 1.2, 1, rgb(0x3a2c16));
      }
    });
}

// Three lines, from the middle outwards; a broken one has a gap.
void paint_sign(Brush& b, int lines) {
  const atelier::Colour bone = rgb(0xf2dfa6);
  for (int i = 0; i < 3; ++i) {
    const double y = 13 - 13.0 * i;
    if (lines >> i & 1) b.box({0, y}, 48, 8, bone, 1, 1, 1.5);
    else
      for (double x : {-14.5, 14.5}) b.box({x, y}, 19, 8, bone, 1, 1, 1.5);
  }
}

void paint_petal(Brush& b, double length, double width, atelier::Colour colour) {
  b.smooth({{0, 0},
            {width * 0.5, -length * 0.45},
            {width * 0.42, -length * 0.85},
            {0, -length},
            {-width * 0.42, -length * 0.85},
            {-width * 0.5, -length * 0.45}});
  b.fill_lit(colour, 1.6, 4);
  b.taper({{0, -length * 0.16}, {0, -length * 0.7}}, width * 0.09, atelier::darker(colour, 0.25), 0.7);
}

template <class Paint>
void around(Brush& b, int times, double far, double from, Paint paint) {
  for (int i = 0; i < times; ++i)
    b.turned(2 * pi * (i + from) / times, {}, [&] { b.placed({0, -far}, 1, [&] { paint(i); }); });
}

void paint_blossom(Brush& b) {
  constexpr int signs[] = {0b101, 0b000, 0b011, 0b111, 0b010, 0b100, 0b001, 0b110};  // 离坤兑乾坎艮震巽
  paint_waves(b);
  b.round({}, 229, 229, bright, 2, 5);
  b.round({}, 221, 221, lacquer, 1.4, 0);
  around(b, 8, 184, 0, [&](int i) { paint_sign(b, signs[i]); });
  around(b, 8, 184, 0.5, [&](int) { b.round({}, 6, 6, bright, 1.2, 2); });
  b.round({}, 152, 152, bright, 1.6, 3);
  b.round({}, 146, 146, deep, 1.4, 0);
  around(b, 16, 88, 0.5, [&](int i) { paint_petal(b, 50, 25, i % 2 ? rgb(0xd98a94) : rgb(0xf0bcb8)); });
  b.round({}, 84, 84, bright, 1.6, 3);
  b.round({}, 79, 79, lacquer, 1.4, 0);
  around(b, 5, 0, 0, [&](int) { paint_petal(b, 74, 62, rgb(0xec8f9c)); });
  around(b, 15, 21, 0, [&](int i) { b.round({0, i % 2 ? 0.0 : -7.0}, 3, 3, rgb(0xf7d774), 1, 1); });
  b.round({}, 11, 11, rgb(0xf7c948), 1.4, 3);
  b.wash({-70, -90}, 260, 220, atelier::white, 0.12);
}

// Each is a ninth of the whole, turned by its last digit.
void paint_tile(Brush& b, const Asked& asked) {
  const int tile = int(asked.number() >> 12) - 1, quarters = int(asked.number() & 0xf) - 1;
  const Point middle{asked.width / 2, asked.height / 2};
  b.pane(middle, asked.width - 2, asked.height - 2, 7);
  b.within([&] {
    b.placed(middle, asked.width / side, quarters * pi / 2, [&] {
      b.placed({side * (1 - tile % 3), side * (1 - tile / 3)}, 1, [&] { paint_blossom(b); });
    });
  });
  b.outline(2.2, rgb(0x1c120a));
  b.pane(middle, asked.width - 7, asked.height - 7, 5);
  b.outline(1, rgb(0xfff0c0), 0.35);
}

void paint_arrow(Brush& b, const Asked& asked) {
  const double r = asked.width / 2, way = asked.id == back ? -1 : 1;
  b.dot({r, r}, r - 1, rgb(0x1c120a), 0.72);
  b.placed({r, r}, {way, 1}, [&] {
    cairo_new_path(b.cr);
    cairo_arc(b.cr, 0, 0, r * 0.52, -1.25 * pi, 0);
    b.outline(4.5, asked.id == back ? rgb(0x9fd0e0) : rgb(0xf7dd8a));
    b.flat({{r * 0.2, -1}, {r * 0.84, -1}, {r * 0.52, r * 0.42}}, asked.id == back ? rgb(0x9fd0e0) : rgb(0xf7dd8a));
  });
}

constexpr PictureSize a_tile{155, 155};
const Painted pictures[] = {{0x56151, a_tile, paint_tile}, {0x56152, a_tile, paint_tile},
                            {0x56153, a_tile, paint_tile}, {0x56154, a_tile, paint_tile},
                            {0x56155, a_tile, paint_tile}, {0x56156, a_tile, paint_tile},
                            {0x56157, a_tile, paint_tile}, {0x56158, a_tile, paint_tile},
                            {0x56159, a_tile, paint_tile}, {0x5615f, {46, 46}, paint_arrow}};

}  // namespace

const Command<bool()> organ("organ", [] { return in_one_piece(turn_the_lock); });
