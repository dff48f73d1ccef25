#include "game/minigames/games.h"

#include <algorithm>
#include <cmath>

#include "engine/clock.h"
#include "engine/effects.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/media/pictures.h"
#include "game/minigames/minigames.h"
#include "game/moment/piece.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/random.h"

// ---- A screen with its time

constexpr double from_hint_to_hint = 4000, nearly_up = 8000;

void GameScreen::start() {
  ends_ = game_clock.now + lasts_;
  next_hint_ = game_clock.now + from_hint_to_hint;
  node().at("提示").say(hints_.back());  // what matters most
}

double GameScreen::left() const { return std::max(0.0, ends_ - game_clock.now); }

bool GameScreen::does(const EventName& event, double within) const {
  if (lasts_ == no_limit) return wait1(event), true;
  return left() > 0 && wait1(event, std::min(within, left()));
}

void GameScreen::update() {
  if (game_clock.now >= next_hint_) {
    node().at("提示").say(hints_[std::size_t(random_for_show(0, int(hints_.size()) - 1))]);
    next_hint_ += from_hint_to_hint;
  }
  if (lasts_ == no_limit) return;
  Node& time = node().at("时间");
  time.resize(290 * left() / lasts_, time.height());
  if (left() >= nearly_up || hurries_) return;
  hurries_ = true;
  time.tween("colour", motion::slow, 0xd0563c);
  play_sound(sound::hurry);
}

void GameScreen::say(const std::string& words) const {
  Node& remark = node().at("口白");
  remark.say(words);
  remark.visible = !words.empty();
}

void leap(Node& number, const std::string& text, double size) {
  number.finish();
  number.say(text);
  number.visible = true;
  const double y = number.y();
  number.tween("y", {{0, y}, {130, y + 26, motion::arrive}, {260, y + 17, motion::leave}, {700, y + 17}, {701, y}});
  for (const char* side : {"scale_x", "scale_y"}) number.tween(side, {{0, size / 2}, {190, size, motion::answer}});
  number.tween("alpha", {{0, 255}, {600, 255}, {700, 0}});
}

static std::pair<double, double> middle_of(const Node& node) {
  const Node::Sides at = node.sides_on_stage();
  return {(at.left + at.right) / 2, (at.bottom + at.top) / 2};
}

constexpr std::uint32_t glimmer_picture = 0x54000003;
const Painted glimmer(glimmer_picture, {20, 20}, [](atelier::Brush& b, const Asked& asked) {
  const double r = asked.width / 2;
  b.wash({r, r}, r, r, atelier::rgb(0xffe6a0), 0.3);
});

void send(Node& screen, std::uint32_t picture, const Node& from, Node& counter) {
  constexpr double size = 40, way = 2 * motion::slow, high = 60;
  const auto [x, y] = middle_of(from);
  const auto [to_x, to_y] = middle_of(counter);
  Node& thing = screen.add(std::make_shared<Node>(Node::Kind::group, "所得"));
  thing.add(creataTrail(glimmer_picture, size / 2, motion::slow, motion::slow));
  Node& shown = thing.add(std::make_shared<Node>(Node::Kind::picture, "图"));
  shown.show(picture);
  shown.resize(size, size);
  thing.tween("x", {{0, x}, {way, to_x, motion::change}});
  thing.tween("y", {{0, y}, {way / 2, std::max(y, to_y) + high, motion::arrive}, {way, to_y, motion::leave}});
  thing.tween("alpha", {{0, 255}, {way, 255}, {way + motion::quick, 0}});
  thing.passing = true;
  for (const char* side : {"scale_x", "scale_y"})
    counter.tween(side, {{0, 1}, {way, 1}, {way + 1, 1.5}, {way + motion::slow, 1, motion::answer}});
}

void name_winnings(const Node& screen, std::span<const Item> items) {
  for (std::size_t i = 0; i < items.size(); ++i) {
    const std::string kind = number_text(int(i) + 1);
    screen.at("图" + kind).show(items[i].record()[F::图标].id());
    screen.at("名" + kind).say(items[i].record()[F::名称].text());
  }
}

void count_winnings(const Node& screen, int kind, int count) {
  screen.at("显示").at(number_text(kind)).say(number_text(count));
  for (const char* part : {"图", "名"}) screen.at(part + number_text(kind)).alpha = count ? 255 : 110;
}

// ---- Forces

void Forces::begin() {
  strength = random(1, 100);
  breath = random(1, 100);
}

void Forces::rise() {
  for (int* force : {&strength, &breath}) {
    *force += random(1, 10);
    if (*force > 100) *force = 0;
  }
}

void Forces::show(const Node& screen, bool golden) const {
  constexpr double whole = 137;
  constexpr Colour gold = Colour::of(0xf0b93a);
  for (const auto& [name, force, colour] :
       {std::tuple{"力道", strength, Colour::of(0xc8503f)}, {"气劲", breath, Colour::of(0x4f86b4)}}) {
    Node& bar = screen.at(name);
    bar.resize(whole * force / 100, bar.height());
    bar.colour = golden ? gold : colour;
  }
}

bool HardWork::strikes() {
  waits_ = true;
  const bool struck = does(blow_);
  waits_ = false;
  return struck;
}

void HardWork::start() {
  GameScreen::start();
  forces_.begin();
  show_left(whole_);
}

void HardWork::update() {
  GameScreen::update();
  if (waits_) forces_.rise();
  forces_.show(node(), !waits_ && forces_.great());
}

void HardWork::mouse_down(Node& target) {
  if (target.name != "开始" || !stage.ready() || !waits_) return;
  waits_ = false;
  trig_event(blow_);
}

void HardWork::tell_power(Node& number) const {
  leap(number, number_text(forces_.sum()), forces_.great() ? 1.4 : 1);
  if (forces_.great()) play_sound(sound::blow);
}

void HardWork::show_left(int of_the_whole) const {
  node().at("耐久").say(number_text(of_the_whole));
  node().at("耐久条").as<Bar>().show(of_the_whole, whole_);
}

// ---- Against the clock

bool in_time(EventName event, double seconds, double beat, const std::function<void(int)>& tell) {
  for (int beats = 0;; ++beats) {
    const double left = seconds - beats * beat;
    misc.set(F::计时器, left);
    tell(int(std::max(0.0, left)));
    if (left < 0) return false;
    if (wait1(event, 1000 * beat)) return true;
  }
}

bool LastWord::meant(bool done) {
  if (!clicks_.meant()) return false;
  if (done || std::exchange(warned_, true)) return true;
  notice1("还没弄好。再点一次完成，就是放弃");
  return false;
}

std::string clock_text(int seconds) {
  const auto two_digits = [](int n) { return std::to_string(100 + n).substr(1); };
  return two_digits(seconds / 3600) + ":" + two_digits(seconds / 60 % 60) + ":" + two_digits(seconds % 60);
}

static void play_once(const Puzzle& puzzle) {
  misc.set(F::拼图结果, 0);
  {
    const Played<Component> board(puzzle.screen);
    play_music(puzzle.music);
    Node& time = board->node().at("时间");
    const auto tell = [&](int seconds) {
      time.say(clock_text(seconds).substr(3));
      if (seconds == 60) play_sound(sound::hurry);
      if (seconds <= 60) time.look.style = 3;
    };
    if (!in_time(puzzle.over, puzzle.seconds, 1, tell)) misc.set(F::拼图结果, 0);
    if (misc[F::拼图结果] == 1) wait_time(1500);  // to look at it
  }
  if (misc[F::拼图结果] != 1) {
    play_sound(sound::failure);
    return notice1("很遗憾没有完成！");
  }
  notice1(puzzle.solved);
  if (puzzle.seconds - misc.number(F::计时器) <= puzzle.seconds / 2) 通用_抽礼物(9, 0);
}

void play_against_the_clock(const Puzzle& puzzle) {
  in_one_piece([&] { play_once(puzzle); });
}

// ---- Who plays

class HerosFace : public Component {
  void start() override { node().show(hero[头像].id()); }
};
class HerosName : public Component {
  void start() override { node().say(hero[全名].text()); }
};
const ComponentType<HerosFace> c_heros_face{"c_heros_face"};
const ComponentType<HerosName> c_heros_name{"c_heros_name"};
