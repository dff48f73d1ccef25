// The list of achievements, one of them, and its single steps.
#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "engine/widgets/button.h"
#include "engine/widgets/pager.h"
#include "game/achievements/achievements.h"
#include "game/achievements/steps.h"
#include "game/hero/hero.h"
#include "game/system/menu.h"
#include "names/fields.h"
#include "runtime/screens.h"

namespace {

const List& entries(Rec achievement) { return achievement[F::进度列表].list(); }
bool is_done(const Value& step) { return step.entry()[F::完成] == 1; }

std::string points(std::span<const Rec> achievements) {
  const auto [got, most] = points_of(achievements);
  return "点数:" + number_text(got) + "/" + number_text(most);
}

// What grew on after it was done counts no more than it had to, but for the plain tallies.
struct Progress {
  double now = 0, most = 0;
};
Progress progress_of(Rec achievement) {
  const bool tally = !steps_of(achievement) && achievement.id <= 寻宝达人.id;
  Progress all;
  for (const Value& step : entries(achievement)) {
    const double needed = step.entry()[F::总进度].number(), now = step.entry()[F::当前进度].number_or(0);
    all.now += is_done(step) && !tally ? needed : now;
    all.most += needed;
  }
  return all;
}

}  // namespace

class Achievements : public Component {
  enum Page { list, one, steps };
  static constexpr const char* pages[] = {"主菜单", "子菜单", "进度"};

  void start() override {
    // The last of many may have been done in a life that ended before anybody counted.
    for (const Rec whole : {幻梦游记, 一往无前, 配套成龙})
      if (std::ranges::all_of(entries(whole), is_done)) whole.set(F::完成, 1);
    listed_.offer(int(all().size()));
    open(list);
  }

  static std::span<const Rec> all() { return table("o_achieve"); }
  Node& in(Page page) const { return node().at("按钮").at(pages[page]); }

  // ---- The three pages

  void open(Page page) {
    page_ = page;
    for (const Page each : {list, one, steps}) in(each).visible = each == page;
    node().at("主按钮").visible = page != one;
    node().at("名称").say(page == list ? "成就列表" : chosen_[F::名称].text());
    node().at("点数").say(page == list ? points(all()) : points({&chosen_, 1}));
    if (page == list) fill_list();
    if (page == one) describe();
    if (page == steps) fill_steps();
  }

  void show_pages(const Pages& shown) {
    Node& arrows = node().at("主按钮");
    shown.show(arrows.at("left"), arrows.at("data"), arrows.at("right"));
  }

  void fill_list() {
    show_pages(listed_);
    for (const auto& leaf : in(list).children()) {
      leaf->visible = leaf->data <= listed_.filled();
      if (!leaf->visible) continue;
      const Rec achievement = all()[std::size_t(listed_.thing(leaf->data) - 1)];
      const bool done = achievement[F::完成] == 1;
      leaf->as<Button>().picture(done ? 0x5630000f : 0x5630000e);
      leaf->at("完成").show(done ? 0x56160072 : 0x56160073);
      leaf->at("名称").say(achievement[F::名称].text());
    }
  }

  void describe() {
    const Node& sheet = in(one).at("说明");
    const auto [now, most] = progress_of(chosen_);
    // The banker's purse is what counts, and he has one in each life.
    const bool purse = chosen_ == 小赌怡情;
    sheet.at("内容").say(chosen_[F::内容].text());
    sheet.at("进度").say(purse ? "本金" + number_text(std::floor(hero.number(本金)))
                               : number_text(std::floor(now)) + "/" + number_text(most));
    sheet.at("条").visible = !purse;
    sheet.at("条").as<Bar>().show(now, most);
    sheet.at("完成").show(chosen_[F::完成] == 1 ? 0x56160072 : 0x56160073);
    sheet.at("详细").visible = steps_of(chosen_) != nullptr;
  }

  void open_steps() {
    steps_ = Pages(steps_of(chosen_)->spread.cards());
    steps_.offer(shown_steps(*steps_of(chosen_)));
    open(steps);
  }
  void fill_steps() {
    show_pages(steps_);
    const auto& cards = in(steps).children();
    for (int place = 1; place <= int(cards.size()); ++place) {
      Node& card = *cards[std::size_t(place - 1)];
      card.visible = place <= steps_.filled();
      if (card.visible) show_step(card, *steps_of(chosen_), place, steps_.thing(place));
    }
  }

  // ---- What the player does

  void go_back() {
    play_sound(click_sound);
    if (page_ != list) return open(list);
    if (Node* menu = getUI("v_system")) menu->at("按钮").visible = true;
    removeUI("v_achieve");
  }

  void close() {
    play_sound(click_sound);
    removeUI("v_achieve");
    close_system_menu();
  }

  void turn(int by) {
    (page_ == list ? listed_ : steps_).turn(by);
    open(page_);
  }

  void click(Node& target) override {
    if (target.name == "结束") return close();
    if (target.name == "返回") return go_back();
    if (target.name == "left" || target.name == "right") return turn(target.name == "left" ? -1 : 1);
    if (target.name == "列表") {
      play_sound(click_sound);
      chosen_ = all()[std::size_t(listed_.thing(target.data) - 1)];
      open(one);
    }
    if (target.name == "详细") {
      play_sound(click_sound);
      open_steps();
    }
  }
  void right_click(Node&) override { go_back(); }

  Page page_ = list;
  Pages listed_{18}, steps_{1};
  Rec chosen_;
};
const ComponentType<Achievements> c_achieve{"c_achieve"};
