#include "game/battle/arena.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "engine/clock.h"
#include "engine/node.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/media/figures.h"
#include "names/fields.h"

namespace blows = atelier::blows;

static atelier::people::Facing facing(int place) {
  return is_enemy(place) ? atelier::people::Facing::right : atelier::people::Facing::left;
}

Arena::Arena(Node& screen, const Battle& battle)
    : screen_(screen),
      battle_(battle),
      stands_(stands_in(battle)),
      began_(game_clock.now),
      last_(game_clock.now),
      heros_life_(battle.at(1).life()),
      heros_strength_(battle.at(1).strength()) {
  Node& layer = screen.at("身影");
  for (const int place : from_the_back()) {
    const Battle::Place& fighter = battle.at(place);
    Actor& a = actor(place);
    a.figure = &layer.add(std::make_shared<Node>(Node::Kind::picture, name_of_place(place)));
    a.life = fighter.life(), a.strength = fighter.strength();
    a.figure->resize(figure_size.width * stand(place).size, figure_size.height * stand(place).size);
    a.figure->pivot_y = double(figure_feet) / figure_size.height;
    a.figure->show(figure_of(portrait_of(fighter)));
    a.height = place_on(*a.figure, atelier::people::Hold::overhead).y;
    if (fighter.taken)
      for (const double hurt : {0.35, 0.7, 1.0})
        a.figure->expect(a.figure->image(), figure_frame({.hurt = hurt}, facing(place), armed(place)));
    settle(place);
  }
  for (int place = 1; place <= places; ++place) move(place);
}

std::array<int, places> Arena::from_the_back() const {
  std::array<int, places> all{};
  for (int i = 0; i < places; ++i) all[std::size_t(i)] = i + 1;
  std::ranges::stable_sort(all, std::greater(), [&](int place) { return stand(place).y; });
  return all;
}

// All that belongs to somebody is where he stands.
void Arena::settle(int place) const {
  const Stand& s = stand(place);
  const double high = height(place), behind = is_enemy(place) ? -1 : 1;
  part("tab", place).place(s.x, s.y);
  part("tab", place).at("yc").place(behind * 46 * s.size, high * 0.86);
  part("hurt", place).place(s.x, s.y + high * 0.5);
  if (place == 1) return;
  Node& area = part("透明按钮", place);
  area.place(s.x, s.y + high * 0.45);
  area.resize(84 * s.size, high * 1.1);
}

Node& Arena::part(const char* group, int place) const { return screen_.at(group).at(name_of_place(place)); }

// ---- What goes on

double Arena::Glide::now(double lasts) const {
  return from + (to - from) * motion::part(game_clock.now - since, 0, lasts);
}
void Arena::Glide::go(double target, double lasts) {
  if (target == to) return;
  from = target < to ? target : now(lasts);  // whoever has struck is back at once
  to = target;
  since = game_clock.now;
}

void Arena::play(const Battle::Action& action) {
  blow_ = {action, battle_.at(action.from),
           [this](int place, atelier::people::Hold hold) { return place_on(*actor(place).figure, hold); }};
  // Whoever strikes steps out in front of the others.
  for (const int place : from_the_back()) actor(place).figure->raise();
  actor(action.from).figure->raise();
}

// ---- Who stands how

constexpr double gathered = -0.5;

double Arena::way_in(int place) const {
  constexpr double comes = 2 * motion::slow;
  const double later = 45 * ((place * 5) % places);  // not in step
  return 1 - motion::arrive(game_clock.now - began_ - later, 0, comes);
}

// He breathes; whoever gathers for a blow draws back for it.
Arena::Pose Arena::pose_at_rest(int place) const {
  const double breath = std::sin(game_clock.now / 430 + place * 1.9);
  if (flees(place)) return {{.strike = 0.35}, 0.5 * (game_clock.now - ended_)};
  if (outcome_ == (is_enemy(place) ? Outcome::lost : Outcome::won)) return {{.proud = 1}};
  if (const double way = way_in(place); way > 0) {
    constexpr double from = 260;
    return {{.strike = std::min(0.7, 2 * way)}, (is_enemy(place) ? -from : from) * way};
  }
  const double charge = motion::part(battle_.at(place).gauge, Battle::ready, Battle::strikes);
  return {{.strike = charge > 0.3 ? gathered : 0.045 * breath}};
}

Arena::Pose Arena::pose_of(int place) const {
  constexpr double longest = 700;
  const Pose pose = pose_at_rest(place);
  const double ahead = is_enemy(place) ? 1 : -1;
  if (!blow_.concerns(place) || blow_.age() > std::max(blow_.whole(), longest)) return pose;
  if (place == blow_.action().from) {
    if (blow_.helps()) return {{.strike = -std::sin(motion::part(blow_.age(), 0, blow_.whole()) * M_PI)}};
    const blows::Moment m = blow_.striker();
    const bool draws = m.strike < 0 && blow_.age() < blow_.whole() / 2;
    return {{.strike = draws ? std::min(m.strike, gathered) : m.strike}, ahead * m.step};
  }
  const Battle::Result& result = *blow_.result_of(place);
  const blows::Moment m = blow_.struck(place);
  if (!result.struck || m.hurt <= 0) return pose;
  if (result.damage <= 0) return {{.strike = -0.5 * m.hurt}, -ahead * 12 * m.hurt};
  return {{.hurt = m.hurt}, -ahead * m.thrown, m.flash};
}

// What he strikes with, or gathers for.
Art Arena::art_in_hand(int place) const {
  if (place == blow_.action().from && blow_.lasts() && !blow_.helps()) return blow_.action().art;
  const Battle::Place& fighter = battle_.at(place);
  return fighter.gauge > Battle::ready ? fighter.art : Art{};
}

// Between his blows the hero holds what he wears.
Armed Arena::armed(int place) const {
  const Art art = art_in_hand(place);
  return place == 1 && art.code == 0 ? weapon_of_hero() : armed_for(art);
}

// He is painted for his blow while he gathers for it.
void Arena::prepare(int place) {
  Actor& a = actor(place);
  const Art art = art_in_hand(place);
  if (art == a.prepared) return;
  a.prepared = art;
  if (art.code == 0) return;
  for (const double strike : {gathered, -1.0, 0.35, 0.7, 1.0})
    a.figure->expect(a.figure->image(), figure_frame({strike}, facing(place), armed_for(art)));
}

// Whoever is felled falls when the blow reaches him, not before, and whoever is called back rises as slowly.
void Arena::fall_or_rise(int place) {
  constexpr double staggers = 85;
  Actor& a = actor(place);
  const bool stands = battle_.at(place).fights();
  if (stands == (a.fell < 0) || blow_.age() < blow_.reaches(place) + staggers) return;
  a.fell = stands ? -1 : game_clock.now;
  a.rose = game_clock.now;
  if (!stands) play_sound(sound::fall);
}

void Arena::move(int place) {
  constexpr double falls = motion::slow, lies = motion::slow, fades = motion::usual;
  Actor& a = actor(place);
  const Battle::Place& fighter = battle_.at(place);
  if (fighter.taken) fall_or_rise(place);
  Pose pose = pose_of(place);
  const double down = game_clock.now - a.fell, up = game_clock.now - a.rose;
  if (a.fell >= 0) pose = {{.hurt = 1, .down = motion::change(down, 0, falls)}};
  else if (up < falls) pose = {{.hurt = 1, .down = 1 - motion::change(up, 0, falls)}};
  a.figure->alpha =
      int(255 * (a.fell < 0 ? motion::part(up, 0, fades) : 1 - motion::part(down, falls + lies, falls + lies + fades)));
  a.figure->visible = fighter.taken && a.figure->alpha > 0;
  a.figure->place(stand(place).x + pose.x, stand(place).y);
  a.figure->colour = Colour::of(0x010101 * std::uint32_t(255 * (1 - pose.dark)));
  const auto looks = flees(place) ? atelier::people::Facing::right : facing(place);
  a.figure->frame(figure_frame(pose.bearing, looks, armed(place)));
}

// ---- What is left of them

// For as long as one reads it, a plate names the art that somebody strikes with. The hero's has a stroke of its own.
void Arena::show_name(int place) {
  constexpr double reads = 900;
  const Battle::Action& action = blow_.action();
  const bool strikes = place > 1 && place == action.from && action.art.code > 0 && blow_.age() < reads;
  const std::string text = strikes ? "[05]" + action.art.record()[F::名称].text() : battle_.at(place).name();
  Node& plate = part("tab", place).at("名称");
  if (plate.text() != text) plate.say(text);
}

void Arena::show_bars(int place) {
  const Battle::Place& fighter = battle_.at(place);
  Actor& a = actor(place);
  Node& shown = part("tab", place);
  shown.visible = fighter.taken && a.fell < 0 && has_come(place) && !flees(place);
  show_name(place);
  const double passed = game_clock.now - last_;
  const auto follow = [&](double& value, double what_is, double most) {
    const double step = most * passed / motion::slow;
    value += std::clamp(what_is - value, -step, step);
  };
  if (blow_.has_reached(place)) follow(a.life, fighter.life(), fighter.most_life());
  follow(a.strength, fighter.strength(), fighter.most_strength());
  if (place > 1) {
    shown.at("hp").as<Bar>().show(a.life, fighter.most_life());
    shown.at("mp").as<Bar>().show(a.strength, fighter.most_strength());
  }
  a.gauge.go(fighter.gauge, step_lasts);
  Node& face = part("map", place);
  face.visible = fighter.fights();
  face.place(a.gauge.now(step_lasts), face.y());
}

void Arena::show_words(int place) {
  Node& words = part("hurt", place);
  const Battle::Result* result = blow_.result_of(place);
  const double since = blow_.age() - blow_.reaches(place), stays = std::max(700.0, blow_.whole());
  words.visible = result && since >= 0 && since < stays;
  if (!words.visible) return;
  const bool critical = result->met.find("暴击") != std::string::npos;
  const blows::Leap leap = blows::leap(since, stays, critical ? blows::Weight::heavy : blows::Weight::usual);
  const auto say = [&](const char* name, double below, const std::string& text) {
    Node& word = words.at(name);
    word.visible = !text.empty();
    word.say(text);
    word.place(0, height(place) * 0.5 - leap.y - below);
    word.alpha = int(255 * leap.alpha);
    return &word;
  };
  const bool dodges = result->struck && result->damage <= 0;
  for (Node* word : {say("减生命", 0, result->damage > 0 ? number_text(result->damage) : ""),
                     say("加生命", 0, result->healing > 0 ? "+" + number_text(result->healing) : ""),
                     say("闪避", 0, dodges ? "闪避" : "")})
    word->scale_x = word->scale_y = leap.size;
  say("一", 20, result->met);
  say("二", result->met.empty() ? 20 : 36, result->left);
}

void Arena::shake() {
  const atelier::Point by = blow_.lasts() && !blow_.helps() ? blow_.striker().shake : atelier::Point{};
  for (const char* layer : {"背景", "身影", "tab"}) screen_.at(layer).place(by.x, by.y);
}

// The hero stands in it.
void Arena::show_ring() {
  Node& ring = screen_.at("圈");
  const Stand& s = stand(1);
  ring.visible = battle_.at(1).fights() && has_come(1) && !flees(1);
  ring.place(s.x, s.y - 1);
  ring.resize(106 * s.size, 36 * s.size);
}

void Arena::end(bool won) {
  outcome_ = won ? Outcome::won : Outcome::lost;
  ended_ = game_clock.now;
}

int Arena::faces_in(const Node::Sides& in) const {
  return int(std::ranges::count_if(std::views::iota(1, places + 1), [&](int place) {
    const double face = stand(place).y + 0.8 * height(place), x = stand(place).x;
    return battle_.at(place).fights() && x > in.left && x < in.right && face > in.bottom && face < in.top;
  }));
}
// Numbers rise from their heads.
bool Arena::is_busy(const Node::Sides& in) const {
  constexpr double numbers = 40, half = 34;
  return blow_.lasts() && std::ranges::any_of(std::views::iota(1, places + 1), [&](int place) {
           const Stand& s = stand(place);
           return blow_.concerns(place) && s.x + half * s.size > in.left && s.x - half * s.size < in.right &&
                  s.y < in.top && s.y + height(place) + numbers > in.bottom;
         });
}

// A potion, or the breath that he trusts in: the battle makes no blow of it.
void Arena::see_what_helps() {
  constexpr double worth_telling = 0.03;
  const Battle::Place& self = battle_.at(1);
  const double life = self.life() - std::exchange(heros_life_, self.life()),
               strength = self.strength() - std::exchange(heros_strength_, self.strength());
  const bool heals = life > worth_telling * self.most_life(),
             breathes = strength > worth_telling * self.most_strength();
  if (blow_.lasts() || !self.fights() || (!heals && !breathes)) return;
  play({.from = 1, .art = {}, .results = {{.place = 1, .healing = heals ? life : 0, .met = breathes ? "回内" : ""}}});
}

void Arena::update() {
  see_what_helps();
  for (int place = 1; place <= places; ++place) {
    prepare(place);
    move(place);
    show_bars(place);
    show_words(place);
  }
  show_ring();
  shake();
  blow_.show(screen_.at("flash"));
  blow_.sound();
  last_ = game_clock.now;
}
