// Dice: money on odd or even, small or big, against a banker who can be ruined.
#include <algorithm>
#include <cmath>

#include "art/parts/parts.h"
#include "engine/clock.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/achievements/achievements.h"
#include "game/dialogue/dialogue.h"
#include "game/hero/hero.h"
#include "game/media/pictures.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "game/moment/piece.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "names/people.h"
#include "runtime/random.h"

using atelier::Brush;
using atelier::Point;
using atelier::rgb;

namespace {

// A unit of money on a field; who wins gets it back twice.
constexpr int unit = 5, most_units = 5;

struct Bet {
  const char* name;
  bool (*wins)(int sum);
};
constexpr Bet bets[] = {{"单", [](int sum) { return sum % 2 == 1; }},
                        {"双", [](int sum) { return sum % 2 == 0; }},
                        {"小", [](int sum) { return sum <= 6; }},
                        {"大", [](int sum) { return sum > 6; }}};
constexpr int fields = int(std::size(bets));

// ---- What is seen

constexpr double rolling = 1300, told = 1500;
constexpr std::uint32_t chip = 0x56100008, first_face = 0x56100001;

class DiceTable : public Component {
 public:
  // The others have laid their money, now he does. True when he throws, false when he has had enough.
  bool takes_bets() {
    for (Field& field : laid_) field = {.others = random(0, 2)};
    line_ = "其他人下完注请您下注";
    for (const Bet& bet : bets) node().at("下注").at(bet.name).as<Button>().choose(false);
    open_ = true;
    return wait_case({{1, "跳骰"}, {2, "赌博结束"}}) == 1;
  }
  void roll(int one, int other) {
    dice_ = {one, other};
    rolled_ = game_clock.now;
    play_sound(sound::tile);
    wait_time(rolling);
  }
  int staked(int field) const { return laid_[std::size_t(field)].his; }
  void tell(const std::string& result, int sum) {
    line_ = result;
    for (const Bet& bet : bets) node().at("下注").at(bet.name).as<Button>().choose(bet.wins(sum));
  }
  void hand_over(int field) { send(node(), chip, heap(field), node().at("显示/银两")); }

 private:
  struct Field {
    int others = 0, his = 0;
    int all() const { return others + his; }
  };
  Node& heap(int field) const { return node().at(number_text(field + 1)); }

  void start() override {
    node().at("庄家").show(portrait_of(全冠清));
    update();
  }
  void update() override {
    node().at("显示/本金").say(number_text(hero.number(本金)));
    for (int i = 0; i < fields; ++i) {
      const Field& field = laid_[std::size_t(i)];
      Node& his = node().at("显示").at(bets[i].name);
      his.say(number_text(field.his));
      his.look.style = field.his ? 3 : 9;
      Node& mine = heap(i).at("我");
      mine.visible = field.his > 0;
      mine.say("我 " + number_text(field.his));
      for (const auto& coin : heap(i).children()) {
        if (coin->data == 0) continue;
        coin->visible = coin->data <= field.all();
        coin->place(25 * (coin->data - (field.all() + 1) / 2.0), 0);
      }
    }
    const bool has_bet = std::ranges::any_of(laid_, [](const Field& field) { return field.his > 0; });
    const bool asks = open_ && (over_bowl_ || has_bet);
    node().at("提示1").visible = asks;
    node().at("提示2").visible = !asks;
    node().at("提示2/1").say(line_);
    show_dice();
  }
  // They run around the bowl, slower and slower.
  void show_dice() {
    const double wild = 1 - motion::arrive(game_clock.now, rolled_, rolled_ + rolling * 0.8);
    for (int i = 0; i < 2; ++i) {
      Node& die = node().at("开始").at(i ? "二" : "一");
      const double side = i ? 1 : -1, turn = wild * 14, far = 27 + 14 * wild;
      die.place(side * far * std::cos(turn),
                3 - side * 4 + side * far * std::sin(turn) + 10 * std::abs(std::sin(turn * 2)) * wild);
      die.rotation = side * 13 + wild * 1500 * side;
      const int face = wild > 0.02 ? int(turn * 3 + i * 2) % 6 + 1 : dice_[std::size_t(i)];
      die.show(first_face + std::uint32_t(face) - 1);
    }
  }

  // ---- What the player does

  void click(Node& target) override {
    if (!open_) return;
    for (int i = 0; i < fields; ++i)
      if (target.name == bets[i].name) bet(laid_[std::size_t(i)]);
    if (target.name == "开始" || target.name == "提示1") {
      open_ = false;
      trig_event("跳骰");
    }
    if (target.name == "结束") leave();
  }
  void right_click(Node&) override { leave(); }

  static void bet(Field& field) {
    const double bank = hero.number(本金);
    if (bank < unit || unit * field.all() >= bank) return notice("再下我就米本钱赔了");
    if (get_money() < unit) return notice("您的钱不够下注");
    if (field.all() >= most_units) return notice("每项最多下5注");
    play_sound(sound::coins);
    add_money(-unit);
    ++field.his;
  }
  // What still lies on the table is his.
  void leave() {
    if (!open_) return;
    open_ = false;
    int units = 0;
    for (Field& field : laid_) units += std::exchange(field.his, 0);
    add_money(unit * units);
    trig_event("赌博结束");
  }

  void roll_over(Node& target) override { over_bowl_ = target.name == "开始"; }
  void roll_out(Node&) override { over_bowl_ = false; }

  std::array<Field, fields> laid_{};
  std::array<int, 2> dice_{1, 1};
  double rolled_ = -1e9;
  bool open_ = false, over_bowl_ = false;
  std::string line_;
};
const ComponentType<DiceTable> c_gambling{"c_gambling"};

// ---- A throw

std::string settle(DiceTable& table, int sum) {
  std::string result;
  double won = 0;
  for (int i = 0; i < fields; ++i) {
    const int staked = table.staked(i);
    const bool wins = bets[i].wins(sum);
    if (wins) result += (result.empty() ? "" : ".") + std::string(bets[i].name);
    won += (wins ? unit : -unit) * staked;
    if (!wins || staked == 0) continue;
    add_money(2 * unit * staked);
    table.hand_over(i);
  }
  hero.set(本金, hero.number(本金) - won);
  count_deed(一掷万金, won);
  if (won > 0) play_sound(sound::coins);
  return to_chinese(sum) + "点【" + result + "】";
}

void gamble() {
  const Played<DiceTable> table("v_gambling");
  while (table->takes_bets()) {
    const int one = random(1, 6), other = random(1, 6);
    table->roll(one, other);
    table->tell(settle(*table, one + other), one + other);
    wait_time(told);
    if (hero.number(本金) <= 0 && complete_entry(小赌怡情, 1)) complete_when_all_done(小赌怡情, "完成成就【小赌怡情】");
  }
  all_over();
}

// ---- Pictures

void paint_table(Brush& b, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  const Point middle{w / 2, h / 2};
  b.box(middle, w, h, rgb(0x573827), 26, 2.4, 5);
  b.pane(middle, w - 4, h - 4, 24);
  b.outline(1.4, rgb(0xc9a045));
  b.pane(middle, w - 28, h - 28, 16);
  b.fill_edged(rgb(0x34524a), 1.4, 1, rgb(0x1c120a));
  b.wash(middle, w * 0.42, h * 0.4, rgb(0x5c8272), 0.6);
}

bool is_lit(const Asked& asked) { return asked.frame >= Button::hover && asked.frame <= Button::toggled; }

void paint_field(Brush& b, const Asked& asked) {
  const bool lit = is_lit(asked);
  b.pane({asked.width / 2, asked.height / 2}, asked.width - 3, asked.height - 3, 10);
  b.fill(rgb(lit ? 0xf3d98c : 0xfff6dc), lit ? 0.2 : 0.07);
  b.pane({asked.width / 2, asked.height / 2}, asked.width - 3, asked.height - 3, 10);
  b.outline(lit ? 2.4 : 1.2, rgb(lit ? 0xf3d98c : 0xd6b96c), lit ? 1 : 0.7);
}

void paint_bowl(Brush& b, const Asked& asked) {
  const double r = asked.width / 2;
  b.spot({r, r + 4}, r, r, rgb(0x1c120a), 0.5);
  b.dot({r, r}, r - 2, rgb(0xd8ccb0));
  b.wash({r * 0.9, r * 0.85}, r * 0.8, r * 0.8, rgb(0xfbf4e2), 0.9);
  b.oval({r, r}, r - 3, r - 3);
  b.outline(5, is_lit(asked) ? rgb(0xe6b84a) : rgb(0x3f6d96));
}

void paint_chip(Brush& b, const Asked& asked) {
  const Point middle{asked.width / 2, asked.height / 2};
  b.round(middle, middle.x - 1, middle.y - 1, rgb(0xd9ae52), 1.4, 2);
  b.pane(middle, asked.width * 0.3, asked.height * 0.3);
  b.fill_edged(rgb(0x4a3418), 1);
}

void paint_plate(Brush& b, const Asked& asked) {
  b.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height, 4);
  b.fill(atelier::cinnabar);
}

void paint_face(Brush& b, const Asked& asked) {
  atelier::parts::die(b, {asked.width / 2, asked.height / 2, asked.width, asked.height}, int(asked.number() & 0xf),
                      atelier::parts::Is::usual);
}

constexpr PictureSize of_a_die{46, 46};
const Painted gaming_table{0x56100007, {600, 336}, paint_table, 8}, field{0x56100500, {186, 136}, paint_field},
    bowl{0x56100501, {156, 156}, paint_bowl, 6}, coin{chip, {22, 22}, paint_chip, 2},
    plate{0x56100502, {42, 20}, paint_plate},
    faces[] = {{0x56100001, of_a_die, paint_face, 8}, {0x56100002, of_a_die, paint_face, 8},
               {0x56100003, of_a_die, paint_face, 8}, {0x56100004, of_a_die, paint_face, 8},
               {0x56100005, of_a_die, paint_face, 8}, {0x56100006, of_a_die, paint_face, 8}};

}  // namespace

const Command<void()> gambling("gambling", [] { in_one_piece(gamble); });
