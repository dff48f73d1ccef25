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
    a.life = {fighter.life(), fighter.life()}, a.strength = fighter.strength();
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
  // Over the heads of theirs stand the names of others.
  if (is_enemy(place)) part("hurt", place).place(s.x - 60 * s.size, s.y + high * 0.35);
  else part("hurt", place).place(s.x, s.y + high);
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
           [this](int place, atelier::people::Hold hold) { return place_on(*actor(place).figure, hold); },
           stand(action.from).size / usual_size};
  // Whoever strikes steps out in front of the others.
  for (const int place : from_the_back()) actor(place).figure->raise();
  actor(action.from).figure->raise();
}

// ---- Who stands how

constexpr atelier::people::Bearing half_gathered{-0.5};

static Colour in_the_dark(double dark) { return Colour::of(0x010101 * std::uint32_t(255 * (1 - dark))); }

double Arena::way_in(int place) const {
  constexpr double comes = 2 * motion::slow;
  const double later = 45 * ((place * 5) % places);  // not in step
  return 1 - motion::arrive(game_clock.now - began_ - later, 0, comes);
}

// He breathes; whoever gathers for a blow draws back for it.
Arena::Pose Arena::pose_at_rest(int place) const {
  if (flees(place)) return {{.strike = 0.35}, 0.5 * (game_clock.now - ended_)};
  if (outcome_ == (is_enemy(place) ? Outcome::lost : Outcome::won)) return {{.proud = 1}};
  if (const double way = way_in(place); way > 0) {
    constexpr double outside = 480;
    return {{.strike = std::min(0.7, 2 * way)}, ((is_enemy(place) ? -outside : outside) - stand(place).x) * way};
  }
  const double charge = motion::part(battle_.at(place).gauge, Battle::ready, Battle::strikes);
  return {charge > 0.8   ? atelier::people::gathered
          : charge > 0.3 ? half_gathered
                         : breathing(game_clock.now + 800 * place)};
}

Arena::Pose Arena::pose_of(int place) const {
  const Pose pose = pose_at_rest(place);
  const double ahead = is_enemy(place) ? 1 : -1;
  if (!blow_.concerns(place) || !blow_.tells()) return pose;
  if (place == blow_.action().from) {
    if (blow_.helps()) return {{.strike = -std::sin(motion::part(blow_.age(), 0, blow_.whole()) * M_PI)}};
    const blows::Moment m = blow_.striker();
    // Where the tray would hide him he strikes from above it.
    constexpr double half = 20;
    const Node::Sides tray = screen_.at("显示/c1").sides_in_parent();
    const atelier::Point leapt = blow_.leapt();
    const bool behind_it = leapt.x != 0 && stand(place).x + leapt.x - half < tray.right;
    return {m.strike < 0 ? pose.bearing : atelier::people::Bearing{m.strike}, leapt.x,
            behind_it ? std::max(leapt.y, tray.top - stand(place).y) : leapt.y};
  }
  const Battle::Result& result = *blow_.result_of(place);
  if (!result.struck) return pose;
  if (result.damage <= 0) {
    const double away = blow_.dodged(place);
    return away > 0 ? Pose{half_gathered, -ahead * away} : pose;
  }
  const blows::Moment m = blow_.struck(place);
  return m.hurt > 0 ? Pose{{.hurt = m.hurt}, -ahead * m.thrown, 0, m.flash} : pose;
}

// What he strikes with, or gathers for.
Art Arena::art_in_hand(int place) const {
  if (place == blow_.action().from && blow_.lasts() && !blow_.helps()) return blow_.action().art;
  const Battle::Place& fighter = battle_.at(place);
  return fighter.gauge > Battle::ready ? fighter.art : Art{};
}

// Between his blows the hero holds what he wears; an art of the sword gives him none.
Armed Arena::armed(int place) const {
  const Art art = art_in_hand(place);
  const Armed needs = armed_for(art);
  const bool lacks_it = Armed::sword <= needs && needs <= Armed::staff && !rec(hero[武器]);
  return place == 1 && (art.code == 0 || lacks_it) ? weapon_of_hero() : needs;
}

// He is painted for his blow while he gathers for it.
void Arena::prepare(int place) {
  Actor& a = actor(place);
  const Art art = art_in_hand(place);
  if (art == a.prepared) return;
  a.prepared = art;
  if (art.code == 0) return;
  for (const double strike : {-0.5, -1.0, 0.35, 0.7, 1.0})
    a.figure->expect(a.figure->image(), figure_frame({strike}, facing(place), armed(place)));
}

// Whoever is felled falls when the blow reaches him, not before, and whoever is called back rises as slowly.
void Arena::fall_or_rise(int place) {
  Actor& a = actor(place);
  const bool stands = battle_.at(place).fights();
  if (stands == (a.fell < 0) || !blow_.lets_go_of(place)) return;
  a.fell = stands ? -1 : game_clock.now;
  a.struck_down = blow_.lasts() && blow_.result_of(place);
  a.rose = game_clock.now;
  if (!stands) play_sound(sound::fall);
}

constexpr double falls = motion::slow;

// A blow lifts him off his feet.
Arena::Pose Arena::fallen(int place) const {
  constexpr double far = 42, high = 20;
  const Actor& a = actors_[std::size_t(place - 1)];
  const double since = game_clock.now - a.fell, flown = motion::part(since, 0, motion::usual),
               size = a.struck_down ? stand(place).size / usual_size : 0;
  return {{.hurt = 1, .down = motion::change(since, 0, falls)},
          (is_enemy(place) ? -far : far) * size * motion::arrive(flown),
          4 * high * size * flown * (1 - flown)};
}

void Arena::move(int place) {
  constexpr double lies = motion::slow, fades = motion::usual;
  Actor& a = actor(place);
  const Battle::Place& fighter = battle_.at(place);
  if (fighter.taken) fall_or_rise(place);
  Pose pose = pose_of(place);
  const double down = game_clock.now - a.fell, up = game_clock.now - a.rose;
  if (a.fell >= 0) pose = fallen(place);
  else if (up < falls) pose = {{.hurt = 1, .down = 1 - motion::change(up, 0, falls)}};
  a.figure->alpha =
      int(255 * (a.fell < 0 ? motion::part(up, 0, fades) : 1 - motion::part(down, falls + lies, falls + lies + fades)));
  a.figure->visible = fighter.taken && a.figure->alpha > 0;
  a.figure->place(stand(place).x + pose.x, stand(place).y + pose.y);
  const double gloom = blow_.concerns(place) ? 0 : blow_.gloom();
  a.figure->colour = in_the_dark(std::max(pose.dark, gloom));
  part("tab", place).colour = in_the_dark(gloom);
  const auto looks = flees(place) ? atelier::people::Facing::right : facing(place);
  a.figure->frame(figure_frame(pose.bearing, looks, armed(place)));
}

// ---- What is left of them

// For as long as one reads it, a plate names the art that somebody strikes with. The hero's has a stroke of its own.
void Arena::show_name(int place) {
  const Battle::Action& action = blow_.action();
  const bool strikes = place > 1 && place == action.from && action.art.code > 0 && blow_.tells();
  const std::string text = strikes ? "[05]" + action.art.record()[F::名称].text() : battle_.at(place).name();
  Node& plate = part("tab", place).at("名称");
  if (plate.text() != text) plate.say(text);
}

void Arena::show_bars(int place) {
  const Battle::Place& fighter = battle_.at(place);
  Actor& a = actor(place);
  Node& shown = part("tab", place);
  shown.visible = a.figure->visible && has_come(place) && !flees(place);
  shown.alpha = a.figure->alpha;
  show_name(place);
  const double passed = game_clock.now - last_;
  const auto follow = [&](double& value, double what_is, double most) {
    const double step = most * passed / motion::slow;
    value += std::clamp(what_is - value, -step, step);
  };
  const double life = fighter.life(), most = fighter.most_life();
  if (blow_.has_reached(place)) {
    a.life.now = std::min(a.life.now, life);
    follow(a.life.now, life, most);
  }
  if (blow_.lets_go_of(place)) follow(a.life.was, a.life.now, most);
  a.life.was = std::max(a.life.was, a.life.now);
  follow(a.strength, fighter.strength(), fighter.most_strength());
  if (place > 1) {
    shown.at("失").as<Bar>().show(a.life.was, most);
    shown.at("hp").as<Bar>().show(a.life.now, most);
    shown.at("mp").as<Bar>().show(a.strength, fighter.most_strength());
  }
  a.gauge.go(fighter.gauge, step_lasts);
}

// Each face on the rail is as far as he has gathered; whoever would lie on another stays behind him.
void Arena::line_up_faces() {
  constexpr double apart = 13;
  const double passed = game_clock.now - last_;
  for (const auto& [first, last] : {std::pair{1, first_enemy - 1}, {first_enemy, places}}) {
    std::vector<std::pair<double, int>> row;
    for (int place = first; place <= last; ++place) {
      Node& face = part("map", place);
      face.visible = battle_.at(place).taken && actor(place).fell < 0;
      if (face.visible) row.push_back({actor(place).gauge.now(step_lasts), place});
    }
    std::ranges::sort(row, std::greater());
    double free = 1e9;
    for (const auto& [gauge, place] : row) {
      const double at = std::min(gauge, free);
      free = at - apart;
      double& aside = actor(place).aside;
      aside += (at - gauge - aside) * std::min(1.0, passed / motion::quick);
      Node& face = part("map", place);
      face.place(gauge + aside, face.y());
    }
  }
}

void Arena::show_words(int place) {
  Node& words = part("hurt", place);
  const Battle::Result* result = blow_.result_of(place);
  const double hit = blow_.reaches(place), since = blow_.age() - hit;
  words.visible = result && since >= 0 && blow_.tells();
  if (!words.visible) return;
  const blows::Leap leap = blows::leap(since, blow_.told() - hit, SeenBlow::force(*result));
  const auto say = [&](const char* name, double below, const std::string& text) {
    Node& word = words.at(name);
    word.visible = !text.empty();
    word.say(text);
    word.place(0, -leap.y - below);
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

// The place, too, feels a hard blow, and grows dark for a last one.
void Arena::move_the_place() {
  const atelier::Point by = blow_.lasts() && !blow_.helps() ? blow_.striker().shake : atelier::Point{};
  for (const char* layer : {"背景", "身影", "tab"}) screen_.at(layer).place(by.x, by.y);
  screen_.at("背景").colour = in_the_dark(blow_.gloom());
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

bool Arena::hides_somebody(const Node::Sides& in) const {
  return std::ranges::any_of(std::views::iota(1, places + 1), [&](int place) {
    const Stand& s = stand(place);
    const auto meets = [&](double half, double low, double high) {
      return s.x + half > in.left && s.x - half < in.right && s.y + high > in.bottom && s.y + low < in.top;
    };
    const double head = height(place);
    return battle_.at(place).fights() && (meets(14, 0.6 * head, head) || meets(38, -32, 0));
  });
}
// Numbers rise beside them.
bool Arena::is_busy(const Node::Sides& in) const {
  constexpr double numbers = 40, half = 60;
  return blow_.tells() && std::ranges::any_of(std::views::iota(1, places + 1), [&](int place) {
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
  line_up_faces();
  show_ring();
  move_the_place();
  blow_.show(screen_.at("flash"));
  blow_.sound();
  last_ = game_clock.now;
}
