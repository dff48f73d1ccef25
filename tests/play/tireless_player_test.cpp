// Ten seconds of a player who clicks, drags and types without sense, in a world where much has been lived. Whatever he
// does, the game shows no error and the whole picture, goes on answering, and what it saves can be read. MOSHANG_SEED
// plays a run again.
#include <chrono>
#include <deque>
#include <random>

#include "engine/clock.h"
#include "engine/stage.h"
#include "game/game.h"
#include "game/saves/saves.h"
#include "game/saves/summary.h"
#include "game/title/title.h"
#include "game/world/world.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tests/rich_game.h"
#include "tests/world.h"

namespace {

using Kind = Input::Kind;

class TirelessPlayer {
  int up_to(int n) { return int(chance_() % unsigned(n)); }
  template <typename All>
  const auto& one_of(const All& all) {
    return all[std::size_t(up_to(int(std::size(all))))];
  }

 public:
  explicit TirelessPlayer(unsigned seed) : chance_(seed) {
    ::setenv("MOSHANG_DATA", disk_.folder.c_str(), 1);
    game_clock.seconds = 1'700'000'000;
    show_error = on_fault = [this](const std::string& what) { ADD_FAILURE() << what.substr(0, 1500) << deeds(); };
    begin();
    leave_saves_of_a_long_life();
    begin();
  }
  ~TirelessPlayer() { show_error = on_fault = {}; }

  void play() {
    const int deed = up_to(100);
    if (deed < 70) click();
    else if (deed < 76) mouse("right click", {Kind::right_press, Kind::right_release});
    else if (deed < 80) mouse("double click", {Kind::press, Kind::release, Kind::press, Kind::release});
    else if (deed < 84) mouse("press", {Kind::press}), mouse("release", {Kind::release});
    else if (deed < 90) did("key"), game_->take({.kind = Kind::key, .text = one_of(keys)});
    else if (deed < 94) did("text"), game_->take({.kind = Kind::text, .text = one_of(texts)});
    else if (deed < 95) did("an hour passes"), game_clock.seconds += 3600;
    else if (deed < 96) did("the clock is set back"), game_clock.seconds -= 7200;
    else if (deed < 97) journey();
    else did("wait"), frames(up_to(90));
    frames(1 + up_to(20));
    if (up_to(10) == 0) look();
    if (wants_to_leave || up_to(2000) == 0) begin();
    expect_an_answer();
  }

  std::string deeds() const {
    std::string all = "\nafter: ";
    for (const std::string& deed : deeds_) all += deed + "; ";
    return all;
  }

 private:
  static constexpr std::array keys{"Return", "Escape", "Backspace", "Delete", "Left", "Home", "1", "8", "Q", "F1", ""};
  static constexpr std::array texts{"",     "林", "[03]红",    "[", "\xe6\x9e", "-1", "99999999999999999999",
                                    "%s%n", "\"", "百炼化青锋"};

  void did(std::string deed) {
    deeds_.push_back(std::move(deed));
    if (deeds_.size() > 40) deeds_.pop_front();
  }

  void frames(int n) {
    for (; n > 0; --n) {
      game_clock.now += 1000.0 / 60;
      if (++frame_ % 60 == 0) ++game_clock.seconds;
      game_->step();
    }
  }
  // Only what has changed is drawn anew. It has to be the picture that a new window would show.
  void look() {
    const Canvas& seen = game_->draw();
    Canvas whole;
    stage.draw(whole);
    EXPECT_TRUE(std::equal(seen.pixels(), seen.pixels() + seen.width() * seen.height(), whole.pixels())) << deeds();
  }
  void begin() {
    did("new start");
    game_.reset();
    wants_to_leave = false;
    game_ = std::make_unique<Game>();
    game_->start();
    frames(3);
  }

  void leave_saves_of_a_long_life() {
    run_program("long life", [] {
      live_ten_lives();
      goto_map(Map{2});
      for (int slot : {1, 2, 4}) 通用_存档(slot);
      hero.set(存档位置, 3);
      通关_存档();
    });
    frames(60);
  }
  void journey() {
    if (!stories_rest() || getUI("v_title")) return;
    const Map map = Map::of(one_of(table("o_citymap_system_map")));
    did("to map " + std::to_string(map.code));
    run_program("journey", [map] { goto_map(map); });
  }

  // ---- Hands

  static void collect(const Node& node, std::vector<const Node*>& found) {
    for (const auto& child : node.children()) {
      if (!child->visible) continue;
      if (child->mouse || child->editable) found.push_back(child.get());
      collect(*child, found);
    }
  }
  // Mostly something that takes clicks, on one of the upper screens.
  std::pair<double, double> somewhere() {
    std::vector<const Node*> found;
    const auto& screens = stage.screens();
    if (!screens.empty()) collect(*screens[screens.size() - 1 - std::size_t(up_to(2)) % screens.size()], found);
    if (found.empty() || up_to(8) == 0) return {up_to(900) - 450, up_to(520) - 260};
    const Node& aim = *one_of(found);
    did("at " + aim.name);
    double x = (0.5 - aim.pivot_x) * aim.width(), y = (0.5 - aim.pivot_y) * aim.height();
    aim.to_stage().apply(x, y);
    return {x, y};
  }
  void mouse(const char* deed, std::initializer_list<Kind> kinds) {
    const auto [x, y] = somewhere();
    did(deed);
    game_->take({.kind = Kind::move, .x = x, .y = y});
    if (up_to(4)) frames(16);  // he looks before he clicks
    for (const Kind kind : kinds) game_->take({.kind = kind, .x = x, .y = y});
  }
  void click() { mouse("click", {Kind::press, Kind::release}); }

  // ---- Does the game still answer?

  static void write_down(const Node& node, std::string& all) {
    all += node.name + (node.visible ? "+" : "-") + node.text() + ';';
    if (node.visible)
      for (const auto& child : node.children()) write_down(*child, all);
  }
  static std::string picture() {
    std::string all;
    for (const auto& screen : stage.screens()) write_down(*screen, all);
    return all;
  }
  void expect_an_answer() {
    const std::string now = picture();
    unanswered_ = now == last_ ? unanswered_ + 1 : 0;
    last_ = now;
    if (unanswered_ < 200) return;
    std::string screens;
    for (const auto& screen : stage.screens()) screens += screen->name + ' ';
    ADD_FAILURE() << "nothing answers any more on " << screens << deeds();
    begin();
  }

  std::mt19937 chance_;
  const Scratch disk_;
  std::unique_ptr<Game> game_;
  std::deque<std::string> deeds_;
  std::string last_;
  int unanswered_ = 0;
  long frame_ = 0;
};

TEST(TirelessPlayer, FindsNothing) {
  const char* chosen = std::getenv("MOSHANG_SEED");
  const unsigned seed = chosen ? unsigned(std::stoul(chosen)) : std::random_device()();
  std::cout << "MOSHANG_SEED=" << seed << std::endl;
  TirelessPlayer player(seed);
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
  while (std::chrono::steady_clock::now() < end && !testing::Test::HasFailure()) player.play();
  for (int slot = 1; slot <= 4; ++slot) EXPECT_NE(summary_in(slot).state, Summary::State::unusable) << slot;
}

}  // namespace
