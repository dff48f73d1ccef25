// A rock on the sea floor and one breath: two palms strike it, one with strength, one with inner force.
#include <algorithm>
#include <cmath>

#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/media/figures.h"
#include "game/media/pictures.h"
#include "game/media/places.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "game/moment/piece.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/random.h"

using atelier::Brush;
using atelier::Point;
using atelier::rgb;

namespace {

constexpr int whole_rock = 4000;

constexpr GameScreen::Hints hints{"【力道】和【气劲】越是接近，所发挥的威力也是越大",
                                  "在海底练功，即可锻炼拳掌，对根骨成长也有很大好处",
                                  "时间耗尽即氧气耗尽，【采矿】结束",
                                  "在时间结束前，将矿石耐久耗尽，则【采矿】成功",
                                  "【采矿】成功能随机获得数量品质不等的矿石",
                                  "海底采到的矿石可不是随便可以买到的",
                                  "【采矿的诀窍】在于：眼快手急，力劲合一！！"};
constexpr const char* shouts[] = {"嘿——咕噜。忘了不能张嘴。",     "鱼兄让让，溅你一身水。",
                                  "别人下海摸鱼，我下海拍石头。", "一掌一文，算我的工钱。",
                                  "它不还手，我倒不好意思了。",   "师父说柔能克刚。师父没下过海。",
                                  "手不疼，是冻木了。",           "再憋一口气，就一口。"};

// In the order in which they are counted.
constexpr Item ores[] = {item::铜矿,   item::铁矿,   item::红晶矿, item::蓝晶矿,
                         item::白晶矿, item::玄铁矿, item::蓝宝石, item::红宝石};

// ---- What is seen

constexpr double first_hit = 150, second_hit = 450, blow = 1000, rests = 300, flies = 2 * motion::slow,
                 one_by_one = motion::quick;
constexpr atelier::Colour stone = rgb(0x7d8284);
constexpr Point feet{-112, 150};  // from the middle, downwards
constexpr double size = 1.4;

// The cracks grow until then.
constexpr int rubble = 11;

class SeaFloor : public HardWork {
 public:
  SeaFloor() : HardWork(hints, an_hour, "挖矿", whole_rock) {}

  // Each palm takes its part of what stands.
  void strike(int stands) {
    struck_ = game_clock.now;
    Node& number = node().at("击打值");
    wait_time(first_hit);
    leap(number, number_text(forces().strength));
    hit(stands - forces().strength);
    wait_time(second_hit - first_hit);
    tell_power(number);
    hit(stands - forces().sum());
    say(shouts[random(0, int(std::size(shouts)) - 1)]);
    wait_time(blow - second_hit);
  }
  // One piece after the other flies to where the hero's own are counted.
  void bring_up(const std::vector<Item>& pieces) {
    lands_at_ = game_clock.now + flies;
    on_their_way_ = pieces;
    for (const Item piece : pieces) {
      const auto kind = std::ranges::find(ores, piece) - ores + 1;
      send(node(), piece.record()[F::图标].id(), node().at("开始"), node().at("显示").at(number_text(int(kind))));
      play_sound(sound::cup);
      wait_time(one_by_one);
    }
    wait_time(flies);
  }
  void swim_up() { node().at("海/人").tween("y", {{0, -feet.y}, {900, 300, motion::leave}}); }

 private:
  void start() override {
    HardWork::start();
    name_winnings(node(), ores);
    stand(node().at("海/人"), figure_of(hero[头像].id()), size);
    node().at("海/人").tween("y", {{0, 300}, {2 * motion::slow, -feet.y, motion::arrive}});
    node().at("海/石").expect(node().at("海/石").image(), rubble);
    paint_anew(node().at("海/水"), [this](Brush& b) { paint_water(b); });
    say("等力道气劲都上来，再拍。");
    update();
  }
  void update() override {
    HardWork::update();
    const double age = game_clock.now - struck_;
    const auto palm = [&](double from, double hits) {
      return motion::leave(age, from, hits) * (1 - motion::change(age, hits + 90, hits + 270));
    };
    Node& he = node().at("海/人");
    he.frame(age < first_hit + 150 ? figure_frame(Work::first_palm, palm(0, first_hit))
                                   : figure_frame(Work::second_palm, palm(first_hit + 150, second_hit)));
    if (burst_ > 0 && age > blow)
      he.frame(figure_frame(atelier::people::victorious, atelier::people::Facing::right, Armed::palm));
    const double drifts = motion::arrive(age, second_hit, second_hit + 200) * (1 - motion::change(age, 650, blow));
    he.place(feet.x - 12 * drifts, he.y());
    while (!on_their_way_.empty() && game_clock.now >= lands_at_) {
      on_their_way_.erase(on_their_way_.begin());
      lands_at_ += one_by_one;
    }
    for (int kind = 1; kind <= int(std::size(ores)); ++kind) {
      const Item ore = ores[kind - 1];
      count_winnings(node(), kind, get_item(ore) - int(std::ranges::count(on_their_way_, ore)));
    }
  }

  void hit(int stands) {
    stands = std::max(0, stands);
    play_sound(sound::pick);
    Node& rock = node().at("海/石");
    rock.finish();
    const double x = rock.x();
    rock.tween("x", {{0, x + 5}, {60, x - 3}, {motion::quick, x}});
    rock.frame((whole_rock - stands) * rubble / whole_rock);
    show_left(stands);
    if (stands > 0 || burst_ > 0) return;
    burst_ = game_clock.now;
    play_sound(sound::fall);
  }

  // Bubbles, and what flies off the rock.
  void paint_water(Brush& b) const {
    breathe(b);
    for (const auto& [hits, at] : {std::pair{first_hit, Point{-20, 50}}, {second_hit, Point{-14, 32}}})
      splinters(b, (game_clock.now - struck_ - hits) / 1000, at);
    if (burst_ > 0) shards(b, (game_clock.now - burst_) / 1000);
  }
  static void shards(Brush& b, double t) {
    for (int i = 0; t < 1.2 && i < 34; ++i) {
      const Point from{b.any(20, 170), b.any(10, 120)}, way{b.any(-190, 190), b.any(-260, -40)};
      b.placed(from + way * (t * (1.4 - 0.6 * t)) + Point{0, 150 * t * t}, 1 - motion::leave(t, 0, 1.2),
               b.any(0, 6) + t * b.any(-5, 5), [&] { b.box({}, b.any(10, 26), b.any(8, 18), stone, 4, 1.4, 2); });
    }
  }
  static void splinters(Brush& b, double t, Point at) {
    if (t < 0 || t > 0.55) return;
    if (t < 0.08) b.wash(at, 34, 34, atelier::white, 0.8);
    for (int i = 0; i < 16; ++i) {
      const Point way{b.any(-170, 30), b.any(-150, 90)}, there = at + way * (t * (1.5 - t)) + Point{0, -60 * t * t};
      if (i % 2) b.dot(there, b.any(1.5, 4), rgb(0x6e7375), 1 - t);
      b.oval(there + Point{6, -8}, b.any(2, 6), b.any(2, 6));
      b.outline(1.3, rgb(0xeafcf6), 0.9 * (1 - t / 0.55));
    }
  }
  void breathe(Brush& b) const {
    constexpr double every = 1900;
    for (int i = 0; i < 7; ++i) {
      const double t = std::fmod(game_clock.now + i * 90, every) / every, side = b.any(-8, 8);
      const Point from{feet.x + 34, feet.y - 136};
      b.oval(from + Point{side + 6 * std::sin(t * 9 + i), -210 * t}, 2 + 3.4 * t, 2 + 3.4 * t);
      b.outline(1.2, rgb(0xeafcf6), 0.85 * (1 - t));
    }
  }

  std::vector<Item> on_their_way_;
  double struck_ = -1e9, burst_ = 0, lands_at_ = 0;
};
const ComponentType<SeaFloor> c_dig{"c_dig"};

// ---- The dive

// All is his before he sees it.
void gather(SeaFloor& floor) {
  if (random(1, 100) > 30) add_point(拳掌, 1);
  const int metal = random(1, 3), crystal = random(1, 7), gem = random(1, 7);
  std::string told = "    得到";
  std::vector<Item> pieces;
  for (const int kind : {metal == 1 ? 1 : 2, crystal <= 3 ? 2 + crystal : 0, gem <= 3 ? 5 + gem : 0}) {
    const int count = random(1, 3);
    if (kind == 0) continue;
    const Item ore = ores[kind - 1];
    const int had = get_item(ore);
    add_item(ore, count);
    count_towards(千锤百炼, kind, count);
    told += "【" + ore.record()[F::名称].text() + "】" + number_text(count) + "块 ";
    pieces.insert(pieces.end(), std::size_t(get_item(ore) - had), ore);
  }
  complete_when_all_done(千锤百炼, "完成成就【千锤百炼】");
  floor.say(told);
  floor.bring_up(pieces);
}

void dive() {
  const Played<SeaFloor> floor("v_dig");
  int stands = whole_rock;
  while (stands > 0 && floor->strikes()) {
    add_point(根骨历练, 10);
    floor->strike(stands);
    stands = std::max(0, stands - floor->forces().sum());
    wait_time(rests);
  }
  if (stands == 0) {
    gather(*floor);
  } else {
    floor->say("   换口气再来");
    play_sound(sound::failure);
    floor->swim_up();
  }
  wait_time(1200);
}

// ---- Pictures

void paint_floor(Brush& b, const Asked& asked) { paint_place(b, 0x5605044c, seen_on_maps, asked.width); }

struct Crack {
  int begins;
  std::vector<Point> way;
};
const Crack cracks[] = {{1, {{12, 120}, {46, 108}, {70, 124}, {98, 112}}},
                        {2, {{46, 108}, {62, 78}, {88, 58}, {96, 30}}},
                        {4, {{98, 112}, {128, 128}, {140, 160}, {136, 198}}},
                        {5, {{98, 112}, {136, 92}, {168, 98}, {196, 80}}},
                        {7, {{136, 92}, {150, 60}, {142, 30}}},
                        {8, {{128, 128}, {176, 138}, {206, 160}, {236, 158}}},
                        {9, {{70, 124}, {66, 160}, {84, 200}}}};
struct Vein {
  Point at;
  double r;
  atelier::Colour colour;
};
const Vein veins[] = {{{104, 62}, 11, rgb(0xe2b24a)}, {{84, 96}, 9, rgb(0xc8503f)},    {{142, 80}, 13, rgb(0xf2ead8)},
                      {{190, 84}, 14, rgb(0x5fa8d8)}, {{116, 128}, 11, rgb(0x5fa8d8)}, {{214, 132}, 14, rgb(0xc8503f)},
                      {{164, 146}, 9, rgb(0xe2b24a)}, {{120, 166}, 8, rgb(0xf2ead8)}};

void paint_vein(Brush& b, const Vein& vein) {
  const auto [at, r, colour] = vein;
  b.cut({at + Point{-r * 0.7, 0}, at + Point{0, -r * 1.3}, at + Point{r * 0.7, -r * 0.1}, at + Point{r * 0.1, r}},
        colour, 1.6, 2);
  b.line({at + Point{-r * 0.1, -r * 0.8}, at + Point{0, r * 0.4}}, 1.1, atelier::white, 0.7);
}

void paint_rubble(Brush& b) {
  for (int i = 0; i < 16; ++i) {
    const Point at{26 + i * 13.5 + b.any(-8, 8), 196 - (i % 3) * b.any(4, 16)};
    b.round(at, b.any(14, 28), b.any(10, 20), atelier::mix(stone, atelier::ink, b.any(0, 0.25)), 2, 4);
    if (i % 2) paint_vein(b, {at, b.any(6, 10), veins[i / 2].colour});
  }
}

void paint_rock(Brush& b, const Asked& asked) {
  b.wash({125, 206}, 130, 10, atelier::ink, 0.4);
  if (asked.frame == rubble) return paint_rubble(b);
  b.straight({{2, 204},
              {4, 168},
              {18, 140},
              {22, 104},
              {50, 70},
              {64, 34},
              {104, 10},
              {150, 6},
              {186, 30},
              {206, 66},
              {234, 96},
              {240, 142},
              {252, 170},
              {250, 206},
              {196, 212},
              {120, 208},
              {52, 212}});
  b.fill_lit(stone, 2.6, 10);
  b.flat({{64, 34}, {104, 10}, {150, 6}, {134, 44}, {92, 62}, {50, 70}}, atelier::white, 0.2);
  b.flat({{92, 62}, {134, 44}, {160, 104}, {128, 150}, {70, 132}}, atelier::white, 0.07);
  b.flat({{206, 66}, {234, 96}, {240, 142}, {252, 170}, {250, 206}, {196, 212}, {178, 160}, {186, 104}}, atelier::ink,
         0.18);
  for (int i = 0; i < 9; ++i)
    b.round({b.any(-4, 258), 208 + b.any(-5, 5)}, b.any(9, 20), b.any(6, 12),
            atelier::mix(stone, atelier::ink, b.any(0, 0.3)), 1.8, 3);
  for (const Vein& vein : veins) paint_vein(b, vein);
  for (const Crack& crack : cracks)
    if (asked.frame >= crack.begins) {
      const double wide = std::min(7.0, 2.4 + 0.8 * (asked.frame - crack.begins));
      b.taper(crack.way, wide, rgb(0x23282b));
    }
}

const Painted floor_of_the_sea{0x56100600, {640, 480}, paint_floor}, rock{0x56100044, {256, 224}, paint_rock, 8};

}  // namespace

const Command<void()> dig("dig", [] { in_one_piece(dive); });
