// An hour in the woods: animals come out for two seconds. An arrow hits whatever it is meant for, hands bring more.
#include <algorithm>
#include <cmath>

#include "art/parts/parts.h"
#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/achievements/achievements.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/media/pictures.h"
#include "game/media/places.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "game/moment/piece.h"
#include "names/fields.h"
#include "names/items.h"
#include "runtime/random.h"

using atelier::Brush;
using atelier::rgb;

namespace {

constexpr GameScreen::Hints hints{
    "捕获或杀死体型越大的动物，得分越高",     "狩猎有2种方法，一种是弓箭射；一种是手捕捉",
    "弓箭能够一击必杀任何动物，但是得分较少", "动手捕捉成功会得到更多分数，但是有风险性",
    "捕捉毒虫有一定几率会中毒，导致时间锐减", "两种狩猎方式最终获得的动物身上的产物也不同",
    "快捷键【1】【2】，可切换狩猎方式"};

// ---- What lives here, by the number of its kind

struct Animal {
  std::uint32_t alive, struck, attacks;  // its pictures; whoever attacks bites the hand
  double size, strays, hops;             // how far it goes, and how high
};
constexpr Animal animals[] = {
    {0x56100023, 0x33020008, 0, 0.42, 24, 0},          {0x56100021, 0x3302000b, 0, 0.42, 30, 0},
    {0x56100025, 0x3302000a, 0, 0.42, 26, 0},          {0x5610001e, 0x33020001, 0, 0.5, 40, 12},
    {0x5610002b, 0x33020002, 0x33021001, 0.62, 20, 0}, {0x56100027, 0x33020006, 0, 1, 60, 9},
    {0x56100029, 0x33020007, 0, 0.55, 70, 16},         {0x5610002d, 0x33020005, 0, 1.5, 130, 7},
    {0x5610002f, 0x33020009, 0x33021004, 0.9, 50, 3},  {0x56100033, 0x33020004, 0x33021003, 1.7, 40, 0},
    {0x56100031, 0x33020003, 0x33021005, 1.8, 26, 0}};
constexpr int kinds = int(std::size(animals)), eagle = 8, tiger = 10, bear = 11;

// What may be had of it, by a roll of a hundred.
struct Booty {
  Item item;
  int from = 1, to = 0;
  const char* counted = "一只";
  Rec achievement{};
};
enum class ByHand { caught, skinned, as_shot, never };
struct Worth {
  int least, most;  // points
  Booty shot;
  ByHand way;
  Booty taken = {}, or_else = {};
};
constexpr Worth worth[] = {{5, 8, {}, ByHand::caught, {item::蝎子, 71, 100}},
                           {5, 8, {}, ByHand::caught, {item::蜈蚣, 71, 100}},
                           {5, 8, {}, ByHand::caught, {item::蜘蛛, 71, 100}},
                           {5, 8, {}, ByHand::caught, {item::蟾蜍, 71, 100}},
                           {8, 8, {item::蛇胆, 1, 34}, ByHand::caught, {item::蝮蛇, 71, 100}},
                           {8, 8, {item::獐腿肉, 1, 34}, ByHand::skinned, {item::獐鹿皮, 1, 34, "一付"}},
                           {6, 6, {item::兔肉, 1, 24}, ByHand::as_shot},
                           {16, 16, {}, ByHand::never},
                           {10, 10, {item::野猪肉, 1, 34}, ByHand::skinned, {item::野猪皮, 1, 34, "一付"}},
                           {30, 50, {}, ByHand::skinned, {item::虎皮, 1, 14, "一付", 与虎谋皮}, {item::虎掌, 15, 34}},
                           {20,
                            20,
                            {item::熊胆, 1, 34, "一只", 一身是胆},
                            ByHand::skinned,
                            {item::熊皮, 1, 14, "一付"},
                            {item::熊掌, 15, 34}}};
static_assert(std::size(worth) == kinds);

// ---- What is seen

constexpr double stays = 2000;

class Woods : public GameScreen {
 public:
  Woods() : GameScreen(hints, an_hour) {}

  enum Way { bow, hands };
  Way way() const { return way_; }
  int score() const { return score_; }
  Node& prey(int kind, int place) const { return *herd(kind)[std::size_t(place - 1)]; }
  static const Animal& kind_of(const Node& prey) { return animals[prey.parent()->data - 1]; }

  void win(const Node& prey, Item item) {
    send(node(), item.record()[F::图标].id(), prey.at("0"), node().at("显示/头像"));
  }
  void add(const Node& prey, int points) {
    score_ += points;
    node().at("得分").say(number_text(score_));
    leap(prey.at("0/分"), "+" + number_text(points));
  }
  void bite(const Node& prey) {
    constexpr double hurts = 4000;
    lose(hurts);
    play_sound(sound::hurt);
    prey.at("2").visible = false;
    prey.at("3").visible = true;
    prey.at("3").show(kind_of(prey).attacks);
  }

 private:
  const std::vector<std::shared_ptr<Node>>& herd(int kind) const {
    return node().at("猎物").at(number_text(kind)).children();
  }

  void start() override {
    GameScreen::start();
    for (int kind = 1; kind <= kinds; ++kind) {
      node().at("猎物").at(number_text(kind)).data = kind;
      for (std::size_t i = 0; i < herd(kind).size(); ++i) settle(*herd(kind)[i], int(i) + 1);
    }
    for (Thicket& thicket : thickets_) thicket.changes = game_clock.now + thicket.pause;
    choose(bow);
  }
  // What is far away is small.
  static void settle(Node& prey, int place) {
    const double size = (46 + (60 - std::min(prey.y(), 60.0)) * 0.36) * kind_of(prey).size;
    prey.data = place;
    prey.resize(size, size);
    prey.at("1").show(kind_of(prey).alive);
  }

  void choose(Way way) {
    way_ = way;
    node().at("射箭").as<Button>().choose(way == bow);
    node().at("捕猎").as<Button>().choose(way == hands);
  }

  void update() override {
    GameScreen::update();
    for (Thicket& thicket : thickets_) {
      if (game_clock.now >= thicket.changes) stir(thicket);
      for (int kind = thicket.first; kind <= thicket.last; ++kind)
        for (const auto& prey : herd(kind))
          if (prey->at("1").visible) move(*prey, game_clock.now - thicket.changes + stays);
    }
    const Node* aim = stage.hit(stage.mouse_x, stage.mouse_y);
    node().at("准星").visible = aim && is_alive(*aim);
    node().at("准星").place(stage.mouse_x, stage.mouse_y);
  }

  // ---- Coming and going. Each thicket hides animals of a few kinds.

  struct Thicket {
    double pause;
    int first, last;
    double changes = 0;
    bool is_out = false;
    int known = 0;  // the score when its animals left: the great ones come to good hunters
  };
  void stir(Thicket& thicket) {
    thicket.is_out = !thicket.is_out;
    thicket.changes += thicket.is_out ? stays : thicket.pause;
    if (!thicket.is_out) {
      for (int kind = thicket.first; kind <= thicket.last; ++kind)
        for (const auto& prey : herd(kind)) prey->visible = prey->at("1").visible = false;
      thicket.known = score_;
    } else if (thicket.first == tiger) {
      if (dares(thicket.known, 200)) come(bear, 1);
      if (dares(thicket.known, 350)) come(tiger, 1);
    } else {
      const int kind = random(thicket.first, thicket.last);
      come(kind, random(1, int(herd(kind).size())));
    }
  }
  static bool dares(int score, int from) { return 100 * (score - from) / from >= random(1, 100); }
  void come(int kind, int number) {
    if (kind == eagle) play_sound(sound::wings);
    for (int place = 1; place <= number; ++place) {
      const Node& animal = prey(kind, place);
      prey(kind, place).visible = animal.at("1").visible = true;
      for (const char* part : {"2", "3", "0/3"}) animal.at(part).visible = false;
      const int side = random_for_show(0, 1) ? 1 : -1;
      for (const char* part : {"1", "2", "3"}) animal.at(part).scale_x = side;
    }
  }
  // It rises from the grass, goes its way, and is gone.
  static void move(const Node& prey, double age) {
    const Animal& animal = kind_of(prey);
    Node& body = prey.at("1");
    body.scale_y = motion::answer(age, 0, motion::usual) * (1 - motion::leave(age, stays - motion::usual, stays));
    for (const char* part : {"1", "2", "3", "0"})
      prey.at(part).place(body.scale_x * animal.strays * (age / stays - 0.5),
                          animal.hops * std::abs(std::sin(age / 150)));
  }

  // ---- The hunter

  static bool is_alive(const Node& target) {
    return target.name == "0" && target.parent()->data && target.parent()->at("1").visible;
  }
  void mouse_down(Node& target) override {
    if (target.name == "射箭") choose(bow);
    if (target.name == "捕猎") choose(hands);
    if (left() > 0 && is_alive(target)) hit(*target.parent());
  }
  void key_down(const std::string& key) override {
    if (key == "1") choose(bow);
    if (key == "2") choose(hands);
  }
  void hit(const Node& prey) {
    play_sound(way_ == bow ? sound::arrow : sound::palm);
    prey.at("1").visible = false;
    prey.at("2").visible = prey.at("0/3").visible = true;
    prey.at("2").show(kind_of(prey).struck);
    prey.at("0/3").frame(way_);
    for (const char* part : {"2", "3", "0/3"}) prey.at(part).tween("alpha", {{0, 255}, {300, 255}, {420, 0}});
    trig_event("打猎", {prey.parent()->data, prey.data});
  }

  Way way_ = bow;
  int score_ = 0;
  std::array<Thicket, 4> thickets_{{{1500, 1, 3}, {2500, 4, 6}, {3500, 7, 9}, {4500, tiger, bear}}};
};
const ComponentType<Woods> c_hunting{"c_hunting"};

// ---- A hit

const char* const nothing = "   真晦气，什么也没有得到";

std::string take(Woods& woods, const Node& prey, const Booty& booty) {
  add_item(booty.item, 1);
  if (booty.achievement) count_deed(booty.achievement);
  woods.win(prey, booty.item);
  return "   运气真不错，得到【" + booty.item.record()[F::名称].text() + "】" + booty.counted;
}

std::string shoot(Woods& woods, const Node& prey, const Worth& worth, int luck) {
  if (worth.shot.item == Item{}) return "";
  return luck <= worth.shot.to ? take(woods, prey, worth.shot) : nothing;
}

std::string be_stung(Woods& woods) {
  if (hero.number(施毒) >= random(1, 30)) return "   哇！！真疼！！！！竟然咬我！";
  constexpr double faint = 10000;
  woods.lose(faint);
  play_sound(sound::poison);
  return "   糟糕！中毒了！";
}

std::string seize(Woods& woods, const Node& prey, const Worth& worth, int luck) {
  if (worth.way == ByHand::never) return "   让我空手去抓天上的老鹰，未免太搞笑了吧。";
  if (worth.way == ByHand::as_shot) return shoot(woods, prey, worth, luck);
  const bool bites = woods.kind_of(prey).attacks && random(1, 100) > 50;
  if (bites) woods.bite(prey);
  if (worth.way == ByHand::caught) {
    if (bites) return "   呜啊！好疼！！！";
    if (luck <= 35) return be_stung(woods);
    if (luck <= 70) return "   好可惜，竟然跑掉了";
  } else if (get_item(item::剥皮刀) < 1) {
    return "   如果随身带着【剥皮刀】就好了";
  }
  for (const Booty& booty : {worth.taken, worth.or_else})
    if (luck >= booty.from && luck <= booty.to) return take(woods, prey, booty);
  return nothing;
}

// Whoever still has much to learn about throwing learns faster. Gives how far he has come.
int learn(Woods& woods, int reached) {
  int gained = random(6, 10);
  if (hero.number(暗器) < 100) {
    const int hundreds = woods.score() / 100;
    gained = reached / 100 <= 2 * hundreds ? gained * 3 / 2 : gained * (reached / 100 <= 3 * hundreds ? 2 : 3);
    if (random(1, 100) < 20) {
      add_point(暗器, 1);
      woods.say("   我的【暗器】水平近来也是大有长进啊");
    }
  }
  add_point(灵敏历练, gained);
  return woods.score() + gained;
}

void hunt() {
  const Played<Woods> woods("v_hunting");
  play_music(music::hunt);
  for (int reached = 0; woods->does("打猎");) {
    const int kind = event_info().at(0).whole(), luck = random(1, 100);
    const Worth& found = worth[kind - 1];
    const Node& prey = woods->prey(kind, event_info().at(1).whole());
    woods->say((woods->way() == Woods::bow ? shoot : seize)(*woods, prey, found, luck));
    woods->add(prey, random(found.least, found.most));
    reached = learn(*woods, reached);
  }
  woods->say("   时间过的好快！好多猎物还没打到呢。");
  wait_time(1500);
}

// ---- Pictures

void paint_woods(Brush& b, const Asked& asked) { paint_place(b, 0x5605044e, seen_on_maps, asked.width); }

// A way to hunt: paper once it is chosen.
void paint_way(Brush& b, const Asked& asked, void (*sign)(Brush&, atelier::Colour)) {
  const double w = asked.width, h = asked.height;
  const bool chosen = asked.frame == Button::toggled;
  if (chosen) {
    b.pane({w / 2, h / 2}, w, h, 8);
    b.fill_edged(rgb(0xf6eeda), 2.6, 1, atelier::cinnabar);
  } else {
    atelier::parts::board(b, {w / 2, h / 2, w, h}, "", 16,
                          asked.frame == Button::hover ? atelier::parts::Is::hovered : atelier::parts::Is::usual);
  }
  b.placed({w / 2, h / 2}, 1, [&] { sign(b, chosen ? atelier::cinnabar : atelier::cream); });
}
void paint_bow(Brush& b, const Asked& asked) {
  paint_way(b, asked, [](Brush& brush, atelier::Colour c) {
    brush.curve({{10, -19}, {-14, 0}, {10, 19}}, 4.4, c, 1);
    brush.line({{10, -19}, {10, 19}}, 1.2, c);
    brush.line({{-16, 0}, {20, 0}}, 2.6, c);
  });
}
void paint_hand(Brush& b, const Asked& asked) {
  paint_way(b, asked, [](Brush& brush, atelier::Colour c) {
    brush.flat({{-9, 2}, {-8, 15}, {0, 18}, {8, 15}, {10, 4}, {8, -3}, {-8, -3}}, c);
    for (const auto& [root, tip] : {std::pair{atelier::Point{-6.6, 0}, atelier::Point{-11, -12}},
                                    {{-2.2, 0}, {-3.6, -17}},
                                    {{2.4, 0}, {4, -16.4}},
                                    {{6.8, 1}, {11.4, -10.6}},
                                    {{-6, 11}, {-16, 2.4}}})
      brush.line({root, tip}, 5, c);
  });
}

// An arrow that sticks, or the flash of a blow.
void paint_mark(Brush& b, const Asked& asked) {
  b.placed({asked.width / 2, asked.height / 2}, asked.width / 40, [&] {
    if (asked.frame == 0) {
      b.line({{0, 0}, {-19, 12}}, 2.6, rgb(0x5a3a22));
      for (double feather : {0, 4, 8})
        b.line({{-12 - feather, 7.6 + feather * 0.63}, {-17 - feather, 4 + feather * 0.63}}, 2, rgb(0xf6efdf));
    }
    for (int ray = 0; ray < 8; ++ray) {
      const double turn = ray * atelier::pi / 4, far = ray % 2 ? 9 : 16;
      b.taper({{0, 0}, {std::cos(turn) * far, std::sin(turn) * far}}, 5, ray % 2 ? atelier::white : atelier::cinnabar);
    }
  });
}

void paint_cross(Brush& b, const Asked& asked) {
  const double r = asked.width / 2;
  b.ring({r, r}, r * 0.62, 1.8, atelier::cinnabar, 0);
  for (int arm = 0; arm < 4; ++arm) {
    const double c = std::cos(arm * atelier::pi / 2), s = std::sin(arm * atelier::pi / 2);
    b.line({{r + c * r * 0.4, r + s * r * 0.4}, {r + c * r, r + s * r}}, 2.2, atelier::cinnabar);
  }
}

const Painted ground{0x5610001d, {640, 480}, paint_woods}, with_bow{0x56100040, {60, 60}, paint_bow, 4},
    with_hands{0x56100042, {60, 60}, paint_hand, 4}, mark{0x5610001f, {40, 40}, paint_mark, 4},
    cross{0x56100400, {34, 34}, paint_cross, 2};

}  // namespace

const Command<void()> hunting("hunting", [] { in_one_piece(hunt); });
