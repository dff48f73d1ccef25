// A tree, ten blows: each is worth what both forces show when it begins.
#include <algorithm>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/media/figures.h"
#include "game/media/pictures.h"
#include "game/media/places.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "game/moment/piece.h"
#include "names/items.h"
#include "runtime/random.h"

using atelier::Brush;
using atelier::Point;
using atelier::rgb;

namespace {

constexpr int whole_tree = 999, all_stamina = 100, stamina_of_a_blow = 10;

constexpr GameScreen::Hints hints{"【力道】和【气劲】越是接近，所发挥的威力也是越大",
                                  "每挥刀一次，体力减少10，体力耗尽，伐木结束",
                                  "每次挥刀都能对巨树造成伤害，巨树耐久耗完，伐木成功",
                                  "【伐木】劳作对提升【力道】属性有很好的帮助",
                                  "体验下当樵夫的感觉吧",
                                  "【伐木】成功会得到【木柴】一捆，别处可是买不到的",
                                  "【伐木的诀窍】在于：眼快手急，力劲合一！"};
constexpr const char* shouts[] = {
    "树兄，得罪了。",         "你长了三十年，我只有十刀。", "嘿——哟！……我的腰。",     "再不倒，我可要跪下求你了。",
    "木头记仇么？想来不记。", "原来樵夫才是真高手。",       "柴米油盐，你排头一个。", "这一刀，就当师父在后头看着。"};

struct Tree {
  int stands = whole_tree, stamina = all_stamina;
};

// ---- What is seen

constexpr double draws_back = 90, strikes = 60, hits = draws_back + strikes, blow = 600, falls = 900;

enum TreeFrame { standing, felled, stump };

class Clearing : public HardWork {
 public:
  Clearing() : HardWork(hints, no_limit, "伐木", whole_tree) {}

  void strike(const Tree& tree) {
    struck_ = game_clock.now;
    wait_time(hits);
    play_sound(sound::chop);
    tell_power(node().at("伐木值"));
    node().at("林/树").tween("rotation", {{40, 0.9}, {110, -0.5}, {motion::usual, 0}});
    show(tree);
    say(shouts[random(0, int(std::size(shouts)) - 1)]);
    wait_time(blow - hits);
  }
  void fall() {
    node().at("林/口").visible = false;
    node().at("林/桩").visible = true;
    node().at("林/树").frame(felled);
    node().at("林/树").tween("rotation", {{0, 0}, {falls, 101, motion::leave}});
    wait_time(falls);
    play_sound(sound::fall);
  }

 private:
  void start() override {
    HardWork::start();
    stand(node().at("林/人"), figure_of(hero[头像].id()), 1.45);
    node().at("林/桩").frame(stump);
    node().at("林/树").expect(node().at("林/树").image(), felled);
    paint_anew(node().at("林/木屑"), [this](Brush& b) { paint_chips(b); });
    show({});
    say("等力道气劲都上来，再砍。");
  }
  void update() override {
    HardWork::update();
    const double age = game_clock.now - struck_;
    node().at("林/人").frame(
        figure_frame(Work::chopping, motion::leave(age, draws_back, hits) * (1 - motion::change(age, 260, blow))));
  }
  void show(const Tree& tree) {
    show_left(tree.stands);
    node().at("体力").say(number_text(tree.stamina));
    node().at("体力条").as<Bar>().show(tree.stamina, all_stamina);
    node().at("林/口").frame(10 - tree.stands * 10 / whole_tree);
  }

  void paint_chips(Brush& b) const {
    const double t = (game_clock.now - struck_ - hits) / 1000;
    if (t < 0 || t > 0.6) return;
    for (int chip = 0; chip < 22; ++chip) {
      const Point flies{b.any(-170, 40), b.any(-260, -40)}, at = Point{46, 62} + flies * t + Point{0, 700 * t * t};
      b.placed(at, 1, b.any(0, 3) + t * b.any(-14, 14), [&] { b.box({}, b.any(5, 10), 3, rgb(0xe2bd84), 0, 0.8, 0); });
    }
  }

  double struck_ = -1e9;
};
const ComponentType<Clearing> c_logging{"c_logging"};

// ---- The work

void fell() {
  const Played<Clearing> clearing("v_logging");
  Tree tree;
  while (tree.stands > 0 && tree.stamina > 0) {
    clearing->strikes();
    tree.stands = std::max(0, tree.stands - clearing->forces().sum());
    tree.stamina -= stamina_of_a_blow;
    add_point(力道历练, 10);
    clearing->strike(tree);
    wait_time(500);
  }
  if (tree.stands > 0) {
    clearing->say("没有体力了，这棵树到底是没有砍到");
    play_sound(sound::failure);
  } else {
    clearing->say("累死了，总算砍完了");
    add_point(力道历练, 50);
    add_item(item::木柴, 1);
    count_deed(木秀于林);
    clearing->fall();
  }
  wait_time(1200);
}

// ---- Pictures

constexpr double middle = 190, cut = 470, foot = 578;
const atelier::Colour bark = rgb(0x7a5f45), dark_bark = rgb(0x2e221a), leaf = rgb(0x6d8a5c);

void paint_crown(Brush& b, int leaves, double low, atelier::Colour colour) {
  for (int i = 0; i < leaves; ++i) {
    const double way = b.any(-1, 1), y = low - b.any(0, 150) * (1 - way * way * 0.6);
    b.round({middle + way * 135, y}, b.any(30, 52), b.any(20, 32), atelier::mix(colour, atelier::ink, b.any(0, 0.12)),
            1.8, 6);
  }
}

void paint_trunk(Brush& b) {
  b.straight({{middle - 32, 120},
              {middle + 32, 120},
              {middle + 35, 330},
              {middle + 40, cut},
              {middle + 44, 520},
              {middle + 70, foot},
              {middle + 26, foot - 7},
              {middle, foot + 2},
              {middle - 26, foot - 7},
              {middle - 70, foot},
              {middle - 44, 520},
              {middle - 40, cut},
              {middle - 35, 330}});
  b.fill_lit(bark, 2.4, 9);
  for (int i = 0; i < 60; ++i) {
    const Point at{middle + b.any(-30, 30), b.any(180, foot - 50)};
    b.line({at, at + Point{b.any(-3, 3), b.any(12, 40)}}, b.any(1, 2.6), dark_bark, 0.4);
  }
}

// Once it falls, the stump stays.
void paint_tree(Brush& b, const Asked& asked) {
  const double from = asked.frame == stump ? cut : 0, to = asked.frame == felled ? cut : asked.height;
  cairo_rectangle(b.cr, 0, from, asked.width, to - from);
  cairo_clip(b.cr);
  b.wash({middle, foot}, 90, 12, atelier::ink, 0.4);
  paint_crown(b, 26, 262, atelier::darker(leaf, 0.22));
  for (double side : {-1, 1})
    b.cord({{middle + side * 16, 330}, {middle + side * 66, 260}, {middle + side * 120, 220}}, 17, bark, 2);
  paint_trunk(b);
  paint_crown(b, 40, 236, leaf);
  if (asked.frame != standing) b.spot({middle, cut}, 40, 7, rgb(0xe2bd84), 1, 1.8);
}

// A tenth deeper with each frame.
void paint_notch(Brush& b, const Asked& asked) {
  if (asked.frame == 0) return;
  const double deep = asked.width * (0.25 + 0.065 * asked.frame),
               half = asked.height / 2 * (0.45 + 0.055 * asked.frame);
  b.straight({{0, asked.height / 2 - half}, {deep, asked.height / 2}, {0, asked.height / 2 + half * 0.8}});
  b.fill_edged(rgb(0xe9c890), 1.8, 1, dark_bark);
}

void paint_clearing(Brush& b, const Asked& asked) { paint_place(b, 0x5605044f, seen_on_maps, asked.width); }

const Painted clearing{0x56100300, {640, 480}, paint_clearing}, great_tree{0x5610000b, {380, 600}, paint_tree},
    notch{0x56100302, {74, 50}, paint_notch};

}  // namespace

const Command<void()> logging("logging", [] { in_one_piece(fell); });
