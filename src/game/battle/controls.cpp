#include "game/battle/controls.h"

#include <algorithm>
#include <cmath>

#include "engine/clock.h"
#include "engine/node.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/arts/arts.h"
#include "game/battle/hints.h"
#include "game/battle/modes.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/fields.h"

constexpr int arts = 8, ultimate = 8, first_thing = 11;
constexpr const char* thing_keys[] = {"q", "w", "e", "r"};

static Rec readied(int key) { return rec(hotkeys[key]); }

Controls::Controls(Node& screen, Battle& battle) : screen_(screen), battle_(battle) { hang_up(); }

// More than four letters have no room beside each other.
static std::string in_even_lines(std::string name) {
  constexpr std::size_t letter = 3;  // bytes
  const std::size_t letters = name.size() / letter;
  return letters > 4 ? name.insert((letters + 1) / 2 * letter, "[br]") : name;
}

// The player may have chosen other arts meanwhile. The rack is as high as what hangs on it.
void Controls::hang_up() {
  int highest = 0;
  for (int key = 1; key <= arts; ++key) {
    const Rec art = readied(key);
    const std::string name = std::to_string(key);
    if (art) highest = key;
    if (art == hung_[std::size_t(key - 1)]) continue;
    hung_[std::size_t(key - 1)] = art;
    for (const char* row : {"按钮", "按钮1"}) {
      Node& button = screen_.at(row).at(name);
      button.visible = art.exists();
      if (art) button.as<Button>().picture(art[F::图像].id());
      button.as<Button>().label(name);
    }
    if (art) screen_.at("按钮1").at(name).at("名").say(in_even_lines(art[F::名称].text()));
  }
  Node& rack = screen_.at("显示/c11");
  rack.visible = highest > 0;
  if (highest == 0) return;
  constexpr double edge = 7;
  const Node& top = screen_.at("按钮1").at(std::to_string(highest));
  rack.resize(rack.width(), top.y() + top.height() / 2 + edge - rack.y());
}

// ---- What can be had now

bool Controls::can_use_art(int key) const {
  const Rec art = readied(key);
  return art && battle_.may_choose() && (kind_of(art) != ArtKind::暗器 || rec(hero[所用暗器])) &&
         (key != ultimate || hero.number(怒气) >= 100);
}
bool Controls::can_use_thing(int key) const {
  const Rec thing = readied(key);
  return thing && thing[F::数量].number_or(0) > 0 && battle_.may_choose() && battle_.potions_left > 0;
}

// Whoever only looks on, in a dream, may have seen enough.
bool Controls::may_wake() const {
  return !hero_takes_part() && battle_.end() == Battle::End::open && battle_record[F::逃跑] == 1;
}

// What he is about to do: a key of the tray, 0 when nothing is chosen. Somebody else may have chosen for him.
int Controls::key_in_hand() const {
  if (battle_.may_choose()) return 0;
  const Battle::Place& self = battle_.at(1);
  if (self.gauge <= Battle::ready) return chosen_;
  for (int key = 1; key <= arts; ++key)
    if (const Rec art = readied(key); art && art == self.art.record()) return key;
  return 0;
}
bool Controls::urges() const { return battle_.may_choose() && (chosen_ == 0 || battle_.at(1).gauge >= Battle::ready); }

// What can't be had now lies in the shade.
static void show(Node& button, bool can, bool in_hand) {
  button.alpha = can || in_hand ? 255 : 100;
  auto& shown = button.as<Button>();
  const bool was_in_hand = shown.state() == Button::toggled, could = shown.state() != Button::disabled;
  if (in_hand == was_in_hand && (in_hand || can == could)) return;
  shown.allow(can);
  if (in_hand) shown.choose(true);
}

void Controls::update() {
  hang_up();
  const int in_hand = key_in_hand();
  for (int key = 1; key <= arts; ++key) {
    const bool can = can_use_art(key);
    for (const char* row : {"按钮", "按钮1"}) show(screen_.at(row).at(std::to_string(key)), can, key == in_hand);
  }
  // The last blow waits for its moment, and shows when it has come.
  for (const char* row : {"按钮", "按钮1"}) {
    Node& glow = screen_.at(row).at("光");
    glow.visible = can_use_art(ultimate);
    glow.alpha = int(170 + 85 * std::sin(game_clock.now / 180));
  }
  for (int i = 0; i < 4; ++i) {
    Node& button = screen_.at("按钮").at(thing_keys[i]);
    const Rec thing = readied(first_thing + i);
    const int left = thing ? int(thing[F::数量].number_or(0)) : 0;
    button.visible = left > 0;
    if (left == 0) continue;
    if (button.data != left) {
      button.as<Button>().picture(thing[F::图标].id());
      button.as<Button>().label(std::to_string(left));
      button.data = left;
    }
    show(button, can_use_thing(first_thing + i), in_hand == first_thing + i);
  }
  screen_.at("逃跑").visible = battle_.may_turn_away() || may_wake();
}

// ---- What the player asks for

void Controls::use_art(int key) {
  if (!can_use_art(key)) return;
  const Rec art = readied(key);
  const Fighter self;
  if (self.suffers(内伤)) return notice1("内伤无法使用武功");
  if (art.number(F::范围) < 2 && self.strength() <= 0) return notice1("内力为0无法使用辅助武功");
  play_sound(click_sound);
  battle_.order(Art::of(art));
  chosen_ = key;
  miss_weapon(art);
  if (key == ultimate) hero.set(怒气, 0);
}

void Controls::use_thing(int key) {
  if (readied(key) && battle_.at(1).fights() && misc[F::自动战斗] == 1) notice_once("自动攻击时不用药，设置里可关");
  if (!can_use_thing(key)) return;
  play_sound(click_sound);
  battle_.order(Item::of(readied(key)));
  chosen_ = key;
}

// Of a button in the tray or the rack; 0 for anything else.
static int key_of(const Node& screen, const Node& target) {
  if (target.parent() != screen.find("按钮") && target.parent() != screen.find("按钮1")) return 0;
  const auto thing = std::ranges::find(thing_keys, target.name);
  return thing != std::end(thing_keys) ? first_thing + int(thing - thing_keys) : std::atoi(target.name.c_str());
}

void Controls::click(const Node& target) {
  if (&target == screen_.find("逃跑")) return battle_.flee();
  const int key = key_of(screen_, target);
  if (key >= first_thing) use_thing(key);
  else if (key > 0) use_art(key);
}

void Controls::look_at(const Node& target, bool looks) {
  const int key = key_of(screen_, target);
  if (key == 0) return;
  Node& sheet = screen_.at("招式");
  sheet.visible = looks && readied(key);
  if (sheet.visible) (key < first_thing ? explain_art : explain_thing)(sheet, readied(key));
}

void Controls::press(const std::string& key) {
  constexpr std::string_view letters = "QWER";
  if (key.size() != 1) return;
  if (key[0] >= '1' && key[0] <= '8') use_art(key[0] - '0');
  else if (const auto at = letters.find(key[0]); at != letters.npos) use_thing(first_thing + int(at));
}
