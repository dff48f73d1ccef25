// The master of the manor would like to slip out of his own house, and his guests stand in the way.
#include <algorithm>
#include <array>
#include <cmath>

#include "engine/sound.h"
#include "game/hero/hero.h"
#include "game/media/pictures.h"
#include "game/minigames/games.h"
#include "game/minigames/minigames.h"
#include "game/people/people.h"
#include "names/fields.h"
#include "names/people.h"

using atelier::Brush;
using atelier::Point;
using atelier::rgb;

namespace {

constexpr int columns = 4, rows = 5;

struct Way {
  int right, down;
};
constexpr Way ways[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

// Whoever stands there takes so many cells to the right and down.
struct Guest {
  int column, row, wide, high;
  bool covers(int c, int r) const { return c >= column && c < column + wide && r >= row && r < row + high; }
  Guest gone(Way way) const { return {column + way.right, row + way.down, wide, high}; }
};
constexpr Person the_hero{};
constexpr std::array invited{闻人闲, 杨莲亭, 耶律齐, the_hero, 李莫愁, 花三拳, 曲菲菲, 米横野, 古墓弟子, 峨嵋弟子};
using Guests = std::array<Guest, invited.size()>;

bool is_free(const Guests& guests, int column, int row) {
  return std::ranges::none_of(guests, [&](const Guest& guest) { return guest.covers(column, row); });
}

bool can_go(const Guests& guests, const Guest& guest, Way way) {
  const Guest there = guest.gone(way);
  if (there.column < 0 || there.row < 0 || there.column + there.wide > columns || there.row + there.high > rows)
    return false;
  for (int c = there.column; c < there.column + there.wide; ++c)
    for (int r = there.row; r < there.row + there.high; ++r)
      if (!guest.covers(c, r) && !is_free(guests, c, r)) return false;
  return true;
}

// ---- What is seen and done

constexpr double across = 94, down = 72, left = -188, top = 194;

class Yard : public Component {
 public:
  const Guests& guests() const { return guests_; }

 private:
  enum { nobody = -1, master = 0 };
  Node& seen(int guest) const { return *node().at("外层按键").children()[std::size_t(guest)]; }
  Guest& guest(int number) { return guests_[std::size_t(number)]; }
  static Point home(const Guest& guest) {
    return {left + across * (guest.column + guest.wide / 2.0), top - down * (guest.row + guest.high / 2.0)};
  }

  // The layout tells where everybody stands at first.
  void start() override {
    for (int i = 0; i < int(invited.size()); ++i) {
      const Person who = invited[std::size_t(i)];
      Node& block = seen(i);
      block.frame(i);
      block.at("头像").show(who == the_hero ? hero[头像].id() : portrait_of(who));
      block.at("姓名").say(who == the_hero ? hero[全名].text() : who.record()[F::姓名].text());
      const Node::Sides at = block.sides_in_parent();
      const auto cells = [](double length, double cell) { return int(std::lround(length / cell)); };
      guest(i) = {cells(at.left - left, across), cells(top - at.top, down), cells(block.width(), across),
                  cells(block.height(), down)};
    }
    show_choice();
  }
  // Whom he has picked, and the cells where that one can go.
  void show_choice() {
    for (int i = 0; i < int(guests_.size()); ++i) seen(i).at("闪光").visible = i == picked_;
    for (const auto& cell : node().at("底层按键").children()) {
      const int number = cell->data - 1;
      cell->alpha = way_to(number % columns, number / columns) ? 255 : 0;
    }
  }
  const Way* way_to(int column, int row) {
    if (picked_ == nobody) return nullptr;
    const auto* const way = std::ranges::find_if(ways, [&](Way to) {
      return !guest(picked_).covers(column, row) && guest(picked_).gone(to).covers(column, row) &&
             can_go(guests_, guest(picked_), to);
    });
    return way == std::end(ways) ? nullptr : way;
  }

  void go(int number, Way way) {
    guest(number) = guest(number).gone(way);
    play_sound(sound::tile);
    if (number == master && guest(master).column == 1 && guest(master).row == rows - 2) leave(true);
  }
  void come_to_rest(int number) {
    const Point at = home(guest(number));
    seen(number).tween("x", {{motion::quick, at.x, motion::arrive}});
    seen(number).tween("y", {{motion::quick, at.y, motion::arrive}});
  }

  // ---- The hand: it picks somebody and a free cell, or pushes him along.

  void mouse_down(Node& target) override {
    if (over_ || target.parent()->parent() != &node()) return;
    // Who still glides counts where he goes.
    const int column = int((stage.mouse_x - left) / across), row = int((top - stage.mouse_y) / down);
    const auto* const there = std::ranges::find_if(guests_, [&](const Guest& g) { return g.covers(column, row); });
    if (there != guests_.end()) {
      picked_ = held_ = int(there - guests_.begin());
      pushed_ = false;
      from_ = {stage.mouse_x, stage.mouse_y};
      seen(held_).finish();
      stage.capture(&seen(held_));
    } else if (const Way* way = way_to(column, row)) {
      const int number = std::exchange(picked_, nobody);
      go(number, *way);
      come_to_rest(number);
    }
    show_choice();
  }
  void mouse_move(Node&) override {
    while (held_ != nobody && !over_) {
      const Point pull{stage.mouse_x - from_.x, stage.mouse_y - from_.y};
      const bool sideways = std::abs(pull.x) * down > std::abs(pull.y) * across;
      const Way way = sideways ? Way{pull.x > 0 ? 1 : -1, 0} : Way{0, pull.y > 0 ? -1 : 1};
      const bool can = can_go(guests_, guest(held_), way);
      const double far = !can ? 0 : sideways ? std::abs(pull.x) / across : std::abs(pull.y) / down;
      if (far <= 0.5) {
        const Point at = home(guest(held_));
        return seen(held_).place(at.x + way.right * far * across, at.y - way.down * far * down);
      }
      from_ = from_ + Point{way.right * across, -way.down * down};
      pushed_ = true;
      go(held_, way);
    }
  }
  void mouse_up(Node&) override {
    if (held_ == nobody) return;
    stage.capture(nullptr);
    if (!over_) come_to_rest(held_);
    held_ = nobody;
    if (pushed_) picked_ = nobody;
    show_choice();
  }
  void click(Node& target) override {
    if (target.name == "认输" && !over_) leave(false);
  }

  void leave(bool free) {
    over_ = true;
    misc.set(F::拼图结果, free ? 1 : 0);
    trig_event("huarongdao_over");
    if (!free) return;
    play_sound(sound::success);
    for (const char* wing : {"左门", "右门"}) node().at(wing).tween("scale_x", motion::slow, 0.12);
    seen(master).tween("x", {{motion::quick, home(guest(master)).x, motion::arrive}});
    seen(master).tween("y", {{motion::slow, home(guest(master)).y, motion::arrive},
                             {motion::slow + 900, home(guest(master)).y - 3 * down, motion::change}});
    seen(master).tween("alpha", {{motion::slow + 500, 255}, {motion::slow + 900, 0}});
  }

  Guests guests_{};
  int picked_ = nobody, held_ = nobody;
  bool pushed_ = false, over_ = false;
  Point from_;  // where the hand took hold
};
const ComponentType<Yard> c_huarongdao{"c_huarongdao"};

// ---- Pictures

void paint_yard(Brush& b, const Asked& asked) {
  const Point middle{asked.width / 2, asked.height / 2};
  const double w = columns * across + 8, h = rows * down + 8;
  b.box(middle, w + 26, h + 26, rgb(0x4a3020), 16, 2.4, 5);
  b.pane(middle, w + 20, h + 20, 13);
  b.outline(1.4, rgb(0xc9a045));
  b.pane(middle, w, h, 8);
  b.fade({0, middle.y - h / 2}, rgb(0xbfae86), 1, {0, middle.y + h / 2}, rgb(0xe0d3b0), 1);
  b.pane(middle, w, h, 8);
  b.outline(2, rgb(0x1c120a));
  for (int i = 0; i < columns * rows; ++i) {
    const Point at{middle.x + across * (i % columns - 1.5), middle.y + down * (i / columns - 2)};
    b.pane(at, across - 8, down - 8, 8);
    b.outline(1, rgb(0x8a7450), 0.35);
  }
  b.box({middle.x, middle.y + h / 2 + 6}, 2 * across, 18, rgb(0xe0d3b0), 2, 1.6, 0);
}

void paint_guest(Brush& b, const Asked& asked) {
  constexpr std::uint32_t robes[] = {0xa8473a, 0x5d8a5c, 0x4a76a4, 0x7d5d9a, 0xb98b35,
                                     0x4c7c80, 0xb0687a, 0x6a6a72, 0x8a9aa6, 0x7a8f4e};
  const atelier::Colour robe = rgb(robes[asked.frame]);
  const Point middle{asked.width / 2, asked.height / 2};
  b.pane(middle + Point{0, 2.5}, asked.width - 3, asked.height - 3, 9);
  b.fill(rgb(0x1c120a), 0.5);
  b.box(middle, asked.width - 4, asked.height - 4, robe, 9, 2, 3.5);
  b.pane(middle, asked.width - 11, asked.height - 11, 6);
  b.outline(1.2, atelier::lighter(robe, 0.55), 0.9);
}

void paint_gate(Brush& b, const Asked& asked) {
  b.box({asked.width / 2, asked.height / 2}, asked.width - 2, asked.height - 2, atelier::cinnabar, 3, 1.6, 3);
  for (double x = 12; x < asked.width; x += 14) b.round({x, asked.height / 2}, 2.6, 2.6, atelier::gold, 1, 1);
}

void paint_light(Brush& b, const Asked& asked) {
  b.pane({asked.width / 2, asked.height / 2}, asked.width - 3, asked.height - 3, 10);
  b.outline(5, rgb(0xfff0b0));
  b.pane({asked.width / 2, asked.height / 2}, asked.width - 8, asked.height - 8, 8);
  b.fill(rgb(0xfff0b0), 0.16);
}
void paint_free(Brush& b, const Asked& asked) {
  const Point middle{asked.width / 2, asked.height / 2};
  b.pane(middle, asked.width - 8, asked.height - 8, 8);
  b.fill(rgb(0xfff3c4), 0.55);
  b.pane(middle, asked.width - 8, asked.height - 8, 8);
  b.outline(1.6, rgb(0xb8862e), 0.9);
}

const Painted yard{0x56171000, {440, 440}, paint_yard}, free_cell{0x56171001, {94, 72}, paint_free},
    gate{0x56171004, {94, 18}, paint_gate}, light{0x56171002, {94, 72}, paint_light},
    guest{0x56171003, {94, 72}, paint_guest, 2};

}  // namespace

const Command<void()> 小游戏_华容道("小游戏_华容道", [] {
  play_against_the_clock({.screen = "v_huarongdao",
                          .over = "huarongdao_over",
                          .seconds = 900.002,
                          .music = music::contest,
                          .solved = "恭喜完成华容道"});
});

// Whether nobody stands there, counted from 1 row by row.
const Command<bool(int)> 通用_华容道版块可移动("通用_华容道版块可移动", [](int cell) {
  const Yard* yard = shown_screen<Yard>("v_huarongdao");
  return !yard || cell < 1 || is_free(yard->guests(), (cell - 1) % columns, (cell - 1) / columns);
});

const Command<void()> test("test", [] { 小游戏_华容道(); });
