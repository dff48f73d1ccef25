#pragma once
// Somebody who plays with the mouse alone: what he sees and clicks, and what he makes of what he has learnt and found.
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <random>

#include "engine/clock.h"
#include "engine/stage.h"
#include "game/arts/arts.h"
#include "game/arts/terms.h"
#include "game/calendar/calendar.h"
#include "game/game.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/items/uses.h"
#include "names/items.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/screens.h"
#include "runtime/tables.h"

namespace play {

inline constexpr const char *on_map = "v_citymap_system_map", *in_battle = "v_battle";

// ---- Eyes and hands

// A program has room for one of them: what he saves goes with him. Whoever wants to hear of faults sets show_error.
class Player {
 public:
  explicit Player(unsigned seed) : chance_(seed) {
    ::setenv("MOSHANG_DATA", disk_.folder.c_str(), 1);
    game_clock.now = 0;
    game_ = std::make_unique<Game>();
    game_->start();
    wait_for("v_title");
    seed_random(seed);
  }

  // What it would have taken somebody who reads and thinks.
  double hours() const { return (game_clock.now + thinking_) / 3'600'000; }

 protected:
  void frames(int n) {
    for (; n > 0; --n) {  // half of them are enough to play well, and twice as fast
      for (int twice = 0; twice < 2; ++twice) game_clock.step();
      game_clock.seconds = 1'700'000'000 + std::int64_t((game_clock.now + thinking_) / 1000);
      game_->step();
    }
    if (hours() > latest_) throw std::runtime_error("he waits for ever on " + stage.screens().back()->name);
  }
  static Node* screen(std::string_view name) {
    Node* found = stage.get(name);
    return found && found->visible ? found : nullptr;
  }
  void wait_for(const char* name) {
    for (int n = 0; !screen(name); frames(1))
      if (++n > 600) throw std::runtime_error(std::string("waited in vain for ") + name);
    frames(30);
  }

  using Kind = Input::Kind;
  void click_at(double x, double y, std::initializer_list<Kind> kinds = {Kind::press, Kind::release}) {
    game_->take({.kind = Kind::move, .x = x, .y = y});
    while (!stage.ready()) frames(1);
    for (const Kind kind : kinds) game_->take({.kind = kind, .x = x, .y = y});
    frames(1);
    thinking_ += 500;
    last_deed_ = game_clock.now;
  }
  void go_back() { click_at(0, 0, {Kind::right_press, Kind::right_release}); }
  void click(const Node& node) {
    double x = (0.5 - node.pivot_x) * node.width(), y = (0.5 - node.pivot_y) * node.height();
    node.to_stage().apply(x, y);
    click_at(x, y);
  }
  // False when nobody could click there.
  bool press(const char* where, const std::string& path) {
    const Node* node = screen(where) ? screen(where)->find(path) : nullptr;
    for (const Node* at = node; at; at = at->parent())
      if (!at->visible) return false;
    if (node) click(*node);
    return node;
  }
  void type(const char* key) { game_->take({.kind = Kind::key, .text = key}); }
  void write(const char* text) { game_->take({.kind = Kind::text, .text = text}), frames(1); }
  bool open(const char* button, const char* name) {
    press(on_map, std::string("主菜单/菜单/") + button);
    frames(20);
    return screen(name);
  }
  void read_notices() {
    while (screen("v_prompt")) frames(16), press("v_prompt", "按钮");
  }
  void read(const std::string& text) { thinking_ += 40.0 * double(text.size()); }
  int up_to(int n) { return int(chance_() % unsigned(n)); }
  void tell(const std::string& what) const {
    if (!std::getenv("MOSHANG_TELL")) return;
    std::cout << hours() << " hours, year " << get_year() << ", level " << hero[等级].whole() << ": " << what
              << std::endl;
  }

  double last_deed_ = 0, latest_ = 1;  // hours, long after all that he does should be done

 private:
  struct Disk {
    std::string name = (std::filesystem::temp_directory_path() / "moshang-XXXXXX").string();
    const std::filesystem::path folder = ::mkdtemp(name.data());
    ~Disk() {
      std::error_code ignored;
      std::filesystem::remove_all(folder, ignored);
    }
  } disk_;
  std::unique_ptr<Game> game_;
  std::mt19937 chance_;
  double thinking_ = 0;
};

// ---- What he makes of what he has

class Pupil : public Player {
 protected:
  using Player::Player;

  static std::vector<Rec> known(std::initializer_list<ArtKind> kinds) {
    std::vector<Rec> arts;
    for (const Rec art : table("o_skill"))
      if (std::ranges::find(kinds, kind_of(art)) != kinds.end() &&
          (art[F::当前熟练度].number_or(0) > 0 || art[F::等级].number_or(0) > 0))
        arts.push_back(art);
    return arts;
  }
  static double promise(Rec art) { return promise(art, rec(hero[武器])); }
  static double promise(Rec art, Rec weapon) {
    const bool suits = kind_of(art) >= ArtKind::剑法 && weapon && weapon[F::类型] == int(kind_of(art)) - 1;
    return art.number(F::伤害倍数) * (suits ? (weapon.number(F::系数) + 50) / 100 : 1);
  }
  static std::vector<Rec> blows() {
    return known({ArtKind::指法, ArtKind::拳法, ArtKind::剑法, ArtKind::刀法, ArtKind::奇门});
  }
  // The one that he is best at now, or will be some day.
  static Rec best_blow(bool some_day) {
    Rec best;
    double most = 0;
    for (const Rec art : blows())
      if (const double force = promise(art) * (some_day ? 10 : art[F::等级].number_or(0)); force > most)
        most = force, best = art;
    return best;
  }
  // At home: what he was taught and hasn't mastered, for the next lesson waits for it.
  static Rec blow_of_a_pupil() {
    const Rec best = best_blow(true);
    for (const Rec art : blows())
      if (art.number(F::品级) > 1 && art[F::等级].number_or(0) < 10 && promise(art) > promise(best) / 2) return art;
    return best;
  }
  static double worth(Rec art) {
    double skills = 0;
    for (const Field raise : {F::拆招加, F::搏击加, F::闪躲加, F::内功加, F::轻身加}) skills += art.number(raise);
    return art.number(F::生命加) + art.number(F::内力加) / 3 + 100 * skills;
  }
  static Rec best_breath(ArtKind kind) {
    Rec best;
    for (const Rec art : known({kind}))
      if (!works_by_itself(art) && asks_for(art).empty() && (!best || worth(art) > worth(best))) best = art;
    return best;
  }
  // Meridians that an art or a manual asks for and that aren't open.
  static std::vector<int> asks_for(Rec what) {
    constexpr Field ways[] = {F::阳维脉, F::阴维脉, F::带脉, F::任脉,    F::阳跷脉,
                              F::阴跷脉, F::冲脉,   F::督脉, F::经外奇脉};
    std::vector<int> closed;
    for (int m = 0; m < 9; ++m)
      if (what[ways[m]].number_or(0) > hero[阳维脉 + m].number_or(0)) closed.push_back(m + 1);
    return closed;
  }

  bool pick(Rec art) {
    press("v_skill", "按钮/" + std::to_string(int(kind_of(art))));
    const std::vector<Rec> shown = known({kind_of(art)});
    const auto place = std::ranges::find(shown, art) - shown.begin() + 1;
    return press("v_skill", "子菜单/按钮#" + std::to_string(place));
  }
  void ready(Rec blow) {
    if (!blow || rec(hotkeys[1]) == blow || !open("3", "v_skill")) return;
    if (pick(blow)) press("v_skill", "子菜单/快捷/图片/1");
    press("v_skill", "结束");
  }
  void cultivate() {
    for (const auto& [kind, slot] : {std::pair{ArtKind::内功, 所用内功}, {ArtKind::轻功, 所用轻功}}) {
      const Rec art = best_breath(kind);
      const auto depth = [&] { return art[F::修为等级].number_or(0); };
      if (!art || (rec(hero[slot]) == art && (depth() == 5 || hero.number(修为点) < 1))) continue;
      if ((depth() == 0 && hero.number(修为点) < 1) || !open("3", "v_skill")) continue;
      if (pick(art)) {
        while (depth() < 5 && hero.number(修为点) > 0) press("v_skill", "子菜单/招式/升级"), read_notices();
        press("v_skill", "子菜单/招式/装备");
        read_notices();
      }
      press("v_skill", "结束");
    }
  }

  // First what the deepest breath asks for that he has heard of; the others make any breath stronger.
  static std::vector<int> meridians_to_open() {
    Rec deepest, asks;
    const auto hear_of = [&](Rec art, Rec asked) {
      if (!art || kind_of(art) != ArtKind::内功 || works_by_itself(art) || (deepest && worth(art) <= worth(deepest)))
        return;
      deepest = art, asks = asked;
    };
    for (const Rec art : known({ArtKind::内功})) hear_of(art, art);
    for (const Rec item : table("o_item"))
      if (item[F::数量].number_or(0) > 0 && item[F::自宫].number_or(0) == 0) hear_of(taught_by(Item::of(item)), item);
    std::vector<int> wanted;
    if (const Rec worn = rec(hero[所用内功]); deepest && (!worn || worth(worn) < 0.8 * worth(deepest)))
      for (const Rec what : {deepest, asks}) std::ranges::copy(asks_for(what), std::back_inserter(wanted));
    for (int m = 1; wanted.empty() && hero.number(内功) < 100 && m <= 9; ++m)
      if (hero[阳维脉 + m - 1].number_or(0) == 0) wanted.push_back(m);
    return wanted;
  }
  void open_meridians() {
    if (hero.number(修为点) < 5 || meridians_to_open().empty() || !open("1", "v_nature")) return;
    press("v_nature", "按钮/3");
    frames(20);
    for (std::vector<int> ways; hero.number(修为点) > 0 && !(ways = meridians_to_open()).empty(); read_notices()) {
      press("v_nature", "显示/3/经脉按钮/" + std::to_string(ways[0]));
      press("v_nature", "显示/3/按钮/tab1");
    }
    press("v_nature", "关闭菜单");
  }

  // ---- What he carries

  static std::vector<Rec> carried() {
    std::vector<Rec> things;
    for (const Rec item : table("o_item"))
      if (item[F::数量].number_or(0) > 0) things.push_back(item);
    return things;
  }
  static bool is_of_use(Rec thing) {
    const auto gives = [&](Field field) { return thing[field].number_or(0); };
    const auto better = [&](int slot) {
      return !rec(hero[slot]) || gives(F::系数) > rec(hero[slot])[F::系数].number_or(0);
    };
    switch (item_kind(thing)) {
      case ItemKind::武器:
        return promise_with(thing) > promise_with(rec(hero[武器]));
      case ItemKind::内衬:
        return better(内衣);
      case ItemKind::药物:
        return gives(F::加修为) + gives(F::加生命最大值) + gives(F::加内力最大值) > 0;
      case ItemKind::秘籍:
        return gives(F::自宫) == 0 && hero.number(修为点) >= gives(F::系数) && teaches_better(thing);
      default:
        return false;
    }
  }
  static double promise_with(Rec weapon) {
    double most = 0;
    for (const Rec art : blows()) most = std::max(most, promise(art, weapon));
    return most;
  }
  static bool teaches_better(Rec manual) {
    const Rec art = taught_by(Item::of(manual));
    if (!art || get_magic(Art::of(art)) > 0 || requirements(manual).find("[03]") != std::string::npos) return false;
    if (kind_of(art) <= ArtKind::奇门) return !best_blow(true) || promise(art) > promise(best_blow(true));
    const Rec breath = best_breath(kind_of(art));
    return asks_for(art).empty() && (!breath || worth(art) > worth(breath));
  }

  void take_out(Rec thing, std::initializer_list<const char*> then) {
    constexpr int cells = 18;
    if (!open("2", "v_item")) return;
    const std::vector<Rec> shown = carried();
    const auto place = std::ranges::find(shown, thing) - shown.begin();
    for (auto page = place / cells; page > 0; --page) press("v_item", "按钮/右");
    press("v_item", "按钮/物品#" + std::to_string(place % cells + 1));
    for (const char* step : then) press("v_item", step), read_notices();
    press("v_item", "按钮/结束");
  }
  void lay_at_hand(Item remedy, int place, const char* key) {
    if (get_item(remedy) > 0 && rec(hotkeys[place]) != remedy.record())
      take_out(remedy.record(), {"按钮/快捷", key, "快捷/确定"});
  }
  void unpack() {
    for (const Rec thing : carried())
      if (is_of_use(thing)) take_out(thing, {"按钮/指令"});
    lay_at_hand(item::生肌散, 11, "快捷/q");
    lay_at_hand(item::小还丹, 12, "快捷/w");
  }
};

}  // namespace play
