// The first traits of a new hero, drawn with a few throws of the dice.
#include <algorithm>
#include <array>

#include "engine/clock.h"
#include "engine/widgets/button.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/pools/pools.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

class TraitsScreen : public Component {
  void start() override {
    left_ = cycle() >= 10 ? 20 : 2 * cycle();
    draw();
  }

  // Every draw takes four numbers from the pool, however many traits are shown.
  void draw() {
    std::vector<int> first{1, 4, 5, 7, 8, 10, 11, 12, 13, 14};
    constexpr std::array second{2, 3, 6, 9, 15, 16, 17, 18, 19, 20, 21, 36};
    constexpr std::array third{22, 23, 24, 25, 26, 27, 28, 29, 30, 31};
    const auto taken = first.begin() + share(10, 通用_取随机()) - 1;
    drawn_[0] = *taken;
    first.erase(taken);
    drawn_[1] = first[std::size_t(share(9, 通用_取随机()) - 1)];
    drawn_[2] = second[std::size_t(share(12, 通用_取随机()) - 1)];
    drawn_[3] = third[std::size_t(share(10, 通用_取随机()) - 1)];
    if (misc[F::奇才] == 1) drawn_[1] = 16;
    show();
  }

  // The die rolls before one sees what it has brought.
  void roll() {
    rolls_since_ = game_clock.now;
    for (const char* drawn : {"被动", "被动说明"})
      node().at(drawn).tween("alpha", {{0, 0}, {rolling, 0}, {rolling + motion::quick, 255, motion::change}});
  }
  void update() override {
    constexpr std::array faces{3, 6, 2, 5};
    const double passed = game_clock.now - rolls_since_;
    const int face = faces[std::size_t(std::clamp(int(passed / rolling * 3), 0, 3))];
    node().at("重选").as<Button>().picture(0x56300100u + std::uint32_t(face));
  }

  int count() const { return std::clamp(int(misc[F::被动个数].number_or(0)), 0, 4); }

  // A new hero has no arts and levels yet: his talent is told in plainer words.
  static std::string text_of(int trait) {
    constexpr int talent = 16;
    return trait == talent ? "悟性带来的武功经验翻倍，升级时偶尔多得修为点，装备爆率+0.5%" : trait_text(trait);
  }

  void show() {
    std::string names, texts;
    for (int i = 0; i < count(); ++i) {
      const std::string name = trait_name(drawn_[std::size_t(i)]);
      names += name + "[br]";
      texts += "[05]" + name + ":[0a]" + text_of(drawn_[std::size_t(i)]) + "[br]";
    }
    node().at("被动").say(names);
    node().at("被动说明").say(texts);
    node().at("剩余次数").say(std::to_string(left_ - 1));
  }

  void click(Node& target) override {
    if (target.name == "重选" && --left_ > 0) return roll(), draw();
    if (target.name == "重选" || target.name == "接受") accept();
  }
  void accept() {
    for (int i = 0; i < count(); ++i) hero.set(被动一 + i, drawn_[std::size_t(i)]);
    trig_event("选择被动结束");
  }

  std::array<int, 4> drawn_{};
  static constexpr double rolling = 300;
  double rolls_since_ = -rolling;
  int left_ = 0;
};
const ComponentType<TraitsScreen> c_select_magic{"c_select_magic"};
