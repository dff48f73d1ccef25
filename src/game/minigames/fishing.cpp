// An hour by the water: watch for a splash, and pull while it lasts.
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

namespace {

constexpr GameScreen::Hints hints{"游戏中可跟据水纹变化，判断所钓物的大小",
                                  "时间结束或鱼饵—蚯蚓用光，都将结束本次钓鱼",
                                  "钓鱼能够锻炼人的定力",
                                  "有一种极其珍惜的鱼类，钓上后能够增长福缘",
                                  "【鼠标点击】就可【提竿】，查看是否钓到东西",
                                  "每次【提竿】，不管是否钓到东西，都会损失一只蚯蚓",
                                  "【钓鱼的诀窍】在于：看准水花，及时提竿！"};

// ---- What is in the water

struct Splash {
  std::uint32_t picture;
  const char *balloon, *remark;
  int first, last;  // of the catches
  int calm, score, luck;
};
constexpr Splash still{0, "", "", 0, 0, 0, 0, 0}, small{0x33010007, "1", "是风在吹吗？", 1, 3, 10, 5, 0},
    medium{0x33010009, "1", "这水花不小啊", 4, 6, 25, 15, 0},
    big{0x33010006, "3", "  似乎大家伙上钩", 7, 8, 50, 100, 5};

constexpr Item catches[] = {item::河蚌, item::海螺, item::螃蟹,   item::鳖,
                            item::草鱼, item::鲤鱼, item::娃娃鱼, item::黄金鱼};
constexpr const char* messages[] = {"钓到一个【河蚌】", "钓到一个【海螺】", "钓到一只【螃蟹】",   "钓到一只【鳖】",
                                    "钓到一条【草鱼】", "钓到一条【鲤鱼】", "钓到一条【娃娃鱼】", "钓到一条【黄金鱼】"};

// What a chest holds depends on how lucky the hero is.
struct Chest {
  int luck;
  const char* message;
  Item holds;
  int score, more_luck;
};
constexpr Item silver{};
constexpr Chest chests[] = {{96, "哇！【宝箱】里有口宝剑", item::秋水剑, 150, 5},
                            {91, "哇！【宝箱】里有口宝刀", item::破风刀, 150, 5},
                            {50, "哇！【宝箱】里好多银子", silver, 50, 2}};

// What hangs on the hook.
struct Haul {
  const char* message;
  std::uint32_t picture;
  int score = 0, kind = 0;
};
constexpr std::uint32_t picture_of_chest = 0x56100019, picture_of_stake = 0x5610001a;

// ---- What is seen

constexpr Point feet{-214, 116}, bait_lies{34, 30};  // from the middle, downwards
constexpr double size = 1.25;

class Pond : public GameScreen {
 public:
  Pond() : GameScreen(hints, an_hour) {}

  void show(const Splash& splash) {
    splash_ = &splash;
    tell(splash.balloon, splash.remark);
    Node& water = node().at("动画");
    water.visible = splash.picture != 0;
    if (splash.picture) water.show(splash.picture);
    if (splash.picture) play_sound(sound::bite);
  }
  void tell(std::string_view balloon, const char* words = "") {
    for (const char* each : {"1", "2", "3"}) node().at(each).visible = balloon == each;
    if (balloon == "1") node().at("1/1").say(words);
  }

  void pull(const Haul& haul) {
    play_sound(sound::splash);
    raise_rod(true);
    score_ += haul.score;
    node().at("背景").visible = true;
    node().at("背景/提示").say(haul.message);
    node().at("背景/提示").place(0, haul.picture ? -36 : 0);
    node().at("物品").visible = haul.picture;
    if (haul.picture) node().at("物品").show(haul.picture);
    else tell("2");
    if (haul.kind == 0) return;
    ++caught_[std::size_t(haul.kind - 1)];
    send(node(), haul.picture, node().at("动画"), node().at("显示").at(number_text(haul.kind)));
  }
  void cast_again() {
    tell("");
    raise_rod(false);
    node().at("背景").visible = node().at("物品").visible = false;
  }

 private:
  void start() override {
    GameScreen::start();
    name_winnings(node(), catches);
    stand(node().at("人"), figure_of(hero[头像].id()), size);
    node().at("人").place(feet.x, -feet.y);
    paint_anew(node().at("竿"), [this](Brush& b) { paint_rod(b); });
    update();
  }
  void update() override {
    GameScreen::update();
    node().at("人").frame(figure_frame(Work::fishing, raised()));
    node().at("显示/积分").say(number_text(score_));
    node().at("显示/蚯蚓").say(number_text(get_item(item::蚯蚓) - rod_up_));
    for (int kind = 1; kind <= int(std::size(catches)); ++kind)
      count_winnings(node(), kind, caught_[std::size_t(kind - 1)]);
  }
  void mouse_down(Node& target) override {
    if (target.name == "开始" && stage.ready()) trig_event("钓鱼");
  }

  void raise_rod(bool up) {
    rod_up_ = up;
    rod_moved_ = game_clock.now;
  }
  double raised() const {
    const double age = game_clock.now - rod_moved_;
    return rod_up_ ? motion::arrive(age, 0, motion::usual) : 1 - motion::change(age, 0, motion::slow);
  }

  // Rod, line and float follow his hands.
  void paint_rod(Brush& b) const {
    constexpr double length = 190;
    const double up = raised(), angle = 0.68 + 0.36 * up, bend = splash_->picture ? 14 : 16 * std::sin(up * 3.1);
    const Point held = place_on(node().at("人"), atelier::people::Hold::right_hand), hand{held.x, -held.y},
                way{std::cos(angle), -std::sin(angle)}, tip = hand + way * length + Point{0, bend},
                middle = hand + way * (length * 0.55);
    const double floats = 1.6 * std::sin(game_clock.now / 420), dips = splash_->picture ? 9 : 0;
    const Point hangs = tip + Point{16 * std::sin(game_clock.now / 160) * (1 - up) + 12, 84},
                end = bait_lies * (1 - up) + hangs * up + Point{0, (floats + dips) * (1 - up)};
    b.taper({hand - way * 14, middle, tip}, 5, atelier::rgb(0x6b4a2c));
    b.line({tip, (tip + end) * 0.5 + Point{-8 * (1 - up), 14 * (1 - up)}, end}, 1.1, atelier::rgb(0x4a4238), 0.9);
    if (splash_->picture) return;
    if (up < 0.1) {
      b.oval(bait_lies + Point{0, 3}, 13 + floats, 3.6);
      b.outline(1, atelier::white, 0.7);
    }
    b.spot(end, 3, 4.6, atelier::cinnabar, 1, 1);
    b.spot(end - Point{0, 3}, 2.4, 2.2, atelier::cream, 1, 0);
  }

  const Splash* splash_ = &still;
  bool rod_up_ = false;
  double rod_moved_ = -1e9;
  int score_ = 0;
  std::array<int, std::size(catches)> caught_{};
};
const ComponentType<Pond> c_fishing{"c_fishing"};

// ---- A pull

Haul open_chest() {
  const int luck = int(get_point(福缘).number());
  const int drawn = luck > 0 ? random(1, luck) : 0;
  const auto* chest = std::ranges::find_if(chests, [&](const Chest& c) { return drawn >= c.luck; });
  if (chest == std::end(chests)) return {"箱子里面没值钱的", picture_of_chest};
  add_point(福缘, chest->more_luck);
  if (chest->holds == silver) {
    const int coins = random(1, 100);
    add_money(coins);
    count_deed(万金于钓, coins);
    play_sound(sound::coins);
  } else {
    add_item(chest->holds, 1);
  }
  return {chest->message, picture_of_chest, chest->score};
}

Haul pull_blindly() {
  const int drawn = random(1, 100);
  if (drawn > 60) return open_chest();
  if (drawn > 30) return {"真扫兴，啥也没有！", 0};
  return {"我去,钓到一个【破木桩】", picture_of_stake};
}

Haul land(const Splash& splash) {
  const int kind = random(splash.first, splash.last);
  const Item caught = catches[kind - 1];
  add_point(定力历练, splash.calm);
  add_point(福缘, splash.luck);
  add_item(caught, 1);
  count_towards(钓鱼能手, kind, 1);
  return {messages[kind - 1], caught.record()[F::图标].id(), splash.score, kind};
}

void pull(Pond& pond, const Splash& splash) {
  pond.pull(splash.picture ? land(splash) : pull_blindly());
  wait_time(1000);
  add_item(item::蚯蚓, -1);
  pond.cast_again();
  count_deed(钓胜于鱼);
  complete_when_all_done(钓鱼能手, "完成成就【钓鱼能手】");
}

// ---- The hour

const Splash& next_splash() {
  const int drawn = random(1, 30);
  return drawn >= 2 && drawn <= 4 ? small : drawn == 12 || drawn == 13 ? medium : drawn == 15 ? big : still;
}

void fish() {
  const Played<Pond> pond("v_fishing");
  const EventName pulls = "钓鱼";
  while (pond->left() > 0 && get_item(item::蚯蚓) > 0) {
    const Splash* splash = &still;
    bool pulled = pond->does(pulls, 1000);
    if (!pulled && (splash = &next_splash()) != &still) {
      pond->show(*splash);
      pulled = pond->does(pulls, 600);
      pond->show(still);
    }
    if (pulled) pull(*pond, *splash);
  }
  pond->tell("1", get_item(item::蚯蚓) > 0 ? "   时间到" : "   蚯蚓没了");
  wait_time(1000);
}

// ---- Pictures

void paint_pond(Brush& b, const Asked& asked) {
  paint_place(b, 0x5605044d, seen_on_maps, asked.width);
  b.smooth({{-60, 330}, {70, 316}, {150, 352}, {206, 412}, {226, 470}, {240, 540}, {-60, 540}});
  b.fill_lit(atelier::rgb(0xb9ad80), 1.6, 5);
  for (int i = 0; i < 30; ++i) {
    const Point root{b.any(0, 190), b.any(360, 470)};
    if (root.x < (root.y - 300) * 1.3)
      b.taper({root, root + Point{b.any(-5, 5), b.any(-14, -7)}}, 2, atelier::rgb(0x75804e));
  }
}

// What else a hook may bring up.
template <std::uint32_t place>
void paint_find(Brush& b, const Asked& asked) {
  cairo_scale(b.cr, asked.height / 80, asked.height / 80);
  paint_place(b, place, seen_on_maps, 80);
}

// Rings that widen, and the water that jumps.
constexpr FrameList splashes{15, 40};
void paint_splash(Brush& b, const Asked& asked) {
  const double t = double(asked.frame + 1) / splashes.frames, high = std::sin(atelier::pi * t);
  b.placed({asked.width / 2, asked.height * 0.74}, asked.width / 130, [&] {
    for (int ring = 0; ring < 3; ++ring) {
      b.oval({0, 0}, (16 + ring * 20) * (0.4 + 0.6 * t), (5 + ring * 5.5) * (0.4 + 0.6 * t));
      b.outline(2.2 - ring * 0.4, atelier::white, (0.9 - ring * 0.2) * (1.2 - t));
    }
    for (int jet = 0; jet < 13; ++jet) {
      const double side = -1 + jet / 6.0, up = b.any(30, 62) * high * (1 - 0.55 * side * side);
      b.taper({{side * 9, 0}, {side * 18, -up}, {side * 26, -up * 0.8}}, 5, atelier::rgb(0xf4fcfa), 0.95);
      b.dot({side * b.any(20, 46), -up * b.any(0.9, 1.25)}, b.any(1, 2.8), atelier::rgb(0xf4fcfa), 0.95);
    }
  });
}

const Painted water{0x5610000f, {640, 480}, paint_pond}, chest{picture_of_chest, {64, 64}, paint_find<0x5605101d>},
    stake{picture_of_stake, {64, 64}, paint_find<0x5605101e>},
    small_splash{0x33010007, {65, 45}, splashes, paint_splash},
    medium_splash{0x33010009, {98, 68}, splashes, paint_splash},
    big_splash{0x33010006, {130, 90}, splashes, paint_splash};

}  // namespace

const Command<void()> fishing("fishing", [] { in_one_piece(fish); });
