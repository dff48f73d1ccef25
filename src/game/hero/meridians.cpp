// The nine meridians: each point that the hero opens costs him a point of cultivation and strengthens his breath.
#include <cmath>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "engine/widgets/held.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/screens.h"

namespace {

constexpr int meridians = 9;
constexpr Rec meridian(int m) { return {0x100a0000u + std::uint32_t(m)}; }
int points_of(int m) { return meridian(m)[F::经脉数量].whole(); }
int open_points(int m) { return meridian(m)[F::打通数量].whole(); }

// The points of a meridian open one after another, whichever the hero feels for.
void open_next(int m) {
  const int open = open_points(m) + 1;
  const bool all = open == points_of(m);
  meridian(m).set(F::打通数量, open);
  if (all) {
    meridian(m).set(F::是否打通, true);
    set_point(阳维脉 + m - 1, 1);
  }
  add_point(修为点, -1);
  add_point(内功, 1);
  if (!all) return;
  play_sound(sound::success);
  notice("恭喜打通" + meridian(m)[F::经脉名称].text());
}

class Meridians : public Component {
  void start() override {
    for (int m = 1; m <= meridians; ++m) {
      Node& tab = selector(m);
      for (const char* mark : {"闪光", "打通"}) tab.add_one(node().at(mark)).visible = false;
      points(m).at(std::to_string(points_of(m))).at("img").colour = Colour::of(0xe38959);
      describe(m);
      if (m != meridians) draw_way(m);  // the ninth is no way, but points all over the body
    }
    refresh();
  }

  Node& selector(int m) const { return node().at("经脉按钮").at(std::to_string(m)); }
  Node& picture(int m) const { return node().at("经脉系统/图片").at(std::to_string(m)); }
  Node& points(int m) const { return node().at("经脉系统/按钮").at(std::to_string(m)); }

  void describe(int m) const {
    const Rec about = meridian(m);
    const Node& page = picture(m);
    page.at("c1").show(about[F::c1].id());
    page.at("c2").show(about[F::c2].id());
    page.at("名称").say(about[F::经脉名称].text());
    page.at("所得").say(to_chinese(points_of(m)) + "穴 · 全通则内力上限 +" + number_text(about.number(F::内力加)));
    page.at("走向").say(about[F::走向].text() + "[br]每通一穴，内功加一，生命与内力上限各加十。");
  }
  void draw_way(int m) const {
    for (int point = 1; point < points_of(m); ++point) {
      const Node &from = points(m).at(std::to_string(point)), &to = points(m).at(std::to_string(point + 1));
      const double across = to.x() - from.x(), up = to.y() - from.y();
      Node& piece = picture(m).at("路").add_one(node().at("段"), point);
      piece.resize(std::hypot(across, up), 2);
      piece.place((from.x() + to.x()) / 2, (from.y() + to.y()) / 2);
      piece.rotation = -std::atan2(up, across) * 180 / std::numbers::pi;
    }
  }

  void refresh() {
    const bool fights = getUI("v_battle");
    double open = 0, all = 0;
    for (int m = 1; m <= meridians; ++m) {
      open += open_points(m);
      all += points_of(m);
      selector(m).at("打通").visible = bool(meridian(m)[F::是否打通]);
      selector(m).at("闪光").visible = picture(m).visible = points(m).visible = m == shown_;
      selector(m).as<Button>().choose(m == shown_);
    }
    show_points(fights);
    node().at("经脉进度").resize(250 * open / all, node().at("经脉进度").height());
    node().at("几穴").say(number_text(open) + "/" + number_text(all));
    node().at("修为点").say(number_text(hero.number(修为点)));
    node().at("按钮/tab1").visible = !fights;
    if (fights) node().at("价").say("交手之时，不便运功。");
  }
  void show_points(bool fights) const {
    const int open = open_points(shown_);
    for (const auto& point : points(shown_).children()) {
      if (point->data <= open) point->as<Button>().disable();
      else point->as<Button>().choose(point->data == open + 1);
      point->mouse = point->data > open && !fights;
    }
    for (const auto& piece : picture(shown_).at("路").children())
      piece->colour = Colour::of(piece->data < open ? 0xd8702c : 0x7d8c94);
  }

  void click(Node& target) override {
    if (target.parent() == node().find("经脉按钮")) {
      play_sound(click_sound);
      shown_ = target.data;
    }
    if (target.parent() == &points(shown_)) feel_for(target.data);
    if (target.name == "tab1" && !held_.counted()) open_one();
    指令_存储属性();
    refresh();
  }
  void mouse_down(Node& target) override {
    if (target.name == "tab1") held_.press(target);
  }
  void mouse_up(Node&) override { held_.let_go(); }
  void roll_out(Node&) override { held_.let_go(); }
  void update() override {
    if (!held_.again()) return;
    open_one();
    if (hero.number(修为点) <= 0 || open_points(shown_) == points_of(shown_)) held_.let_go();
    指令_存储属性();
    refresh();
  }

  // The last one opens only when all others are open.
  void feel_for(int point) const {
    if (point == points_of(shown_) && open_points(shown_) < point - 1) notice("还没打通");
    else open_one();
  }
  void open_one() const {
    if (hero.number(修为点) <= 0) notice("修行点不足");
    else if (open_points(shown_) == points_of(shown_)) notice("该经脉已经打通");
    else open_next(shown_);
  }

  int shown_ = 1;
  Held held_;
};
const ComponentType<Meridians> c_jm{"c_jm"};

}  // namespace
