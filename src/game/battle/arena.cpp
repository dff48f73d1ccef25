#include "game/battle/arena.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "engine/clock.h"
#include "engine/node.h"
#include "engine/numbers.h"
#include "engine/widgets/bar.h"
#include "game/arts/arts.h"
#include "game/hero/hero.h"
#include "game/media/figures.h"
#include "game/media/looks.h"
#include "game/people/people.h"

namespace blows = atelier::blows;
using atelier::Point;
using atelier::people::Bearing;

using Stand = Arena::Stand;
constexpr Stand stands[places] = {{133, -120, 0.7},  {60, -156, 0.72}, {196, -86, 0.68},   {268, -37, 0.66},
                                  {-10, -205, 0.74}, {-150, 22, 0.62}, {-148, -104, 0.67}, {54, 17, 0.62},
                                  {-250, -42, 0.65}, {-52, 74, 0.6},   {-48, -47, 0.63}};
// Two who are alone have the whole ground.
constexpr Stand duellists[2] = {{118, -126, 1.25}, {-118, -72, 1.15}};

const char* name_of_place(int place) {
  constexpr const char* names[places] = {"team1",  "team2",  "team3",  "team4",  "team5", "enemy1",
                                         "enemy2", "enemy3", "enemy4", "enemy5", "enemy6"};
  return names[place - 1];
}
std::uint32_t portrait_of(const Fighter& fighter) {
  return rec(fighter.is_hero() ? hero[头像] : looks_of(fighter.who).record()[F::头像]).id;
}

// Places are those of the screen's groups: from the middle, upwards.
constexpr double tall = 125, breast_high = 74, hand_high = 84, hand_far = 44;
double Arena::height_of(int place) const { return tall * stand(place).size; }
Point Arena::breast(int place) const {
  const Stand& s = stand(place);
  return {s.x, s.y + breast_high * s.size};
}
Point Arena::hand(int place) const {
  const Stand& s = stand(place);
  return {s.x + (is_enemy(place) ? hand_far : -hand_far) * s.size, s.y + hand_high * s.size};
}

static atelier::people::Facing facing(int place) {
  return is_enemy(place) ? atelier::people::Facing::right : atelier::people::Facing::left;
}

Arena::Arena(Node& screen, const Battle& battle)
    : screen_(screen), battle_(battle), began_(game_clock.now), last_(game_clock.now) {
  line_up();
  Node& layer = screen.at("身影");
  for (const int place : from_the_back()) {
    const Battle::Place& fighter = battle.at(place);
    Actor& a = actor(place);
    a.figure = &layer.add(std::make_shared<Node>(Node::Kind::picture, name_of_place(place)));
    a.life = fighter.life(), a.strength = fighter.strength();
    a.figure->resize(figure_size.width * stand(place).size, figure_size.height * stand(place).size);
    a.figure->pivot_y = double(figure_feet) / figure_size.height;
    a.figure->show(figure_of(portrait_of(fighter)));
    if (fighter.taken)
      for (const double hurt : {0.35, 0.7, 1.0})
        a.figure->expect(a.figure->image(), figure_frame({.hurt = hurt}, facing(place)));
    part("tab", place).at("名称").say(fighter.name());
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

void Arena::line_up() {
  std::ranges::copy(stands, stands_.begin());
  const auto there = [&](int from, int to) {
    std::vector<int> taken;
    for (int place = from; place <= to; ++place)
      if (battle_.at(place).taken) taken.push_back(place);
    return taken;
  };
  const std::vector<int> ours = there(1, first_enemy - 1), theirs = there(first_enemy, places);
  if (ours.size() != 1 || theirs.size() != 1) return;
  stands_[std::size_t(ours[0] - 1)] = duellists[0];
  stands_[std::size_t(theirs[0] - 1)] = duellists[1];
}

// All that belongs to somebody is where he stands.
void Arena::settle(int place) const {
  const Stand& s = stand(place);
  const double high = height_of(place), behind = is_enemy(place) ? -1 : 1;
  part("tab", place).place(s.x, s.y);
  part("tab", place).at("yc").place(behind * 46 * s.size, high * 0.86);
  part("hurt", place).place(s.x, s.y + high * 0.5);
  if (place == 1) return;
  Node& area = part("透明按钮", place);
  area.place(s.x, s.y + high * 0.45);
  area.resize(84 * s.size, high * 1.1);
}

Node& Arena::part(const char* group, int place) const { return screen_.at(group).at(name_of_place(place)); }

// ---- One action

double Arena::Glide::now(double lasts) const {
  return from + (to - from) * motion::part(game_clock.now - since, 0, lasts);
}
void Arena::Glide::go(double target, double lasts) {
  if (target == to) return;
  from = target < to ? target : now(lasts);  // whoever has struck is back at once
  to = target;
  since = game_clock.now;
}

double Arena::Blow::age() const { return game_clock.now - began; }

const Battle::Result* Arena::result_of(int place) const {
  const auto found = std::ranges::find(blow_.action.results, place, &Battle::Result::place);
  return found == blow_.action.results.end() ? nullptr : &*found;
}

// Animals have no arts: they leap and bite.
static const blows::Art& way_of(const Battle::Action& action, const Fighter& striker) {
  constexpr int claws = 10, teeth = 11;
  const Rec art = action.art.record();
  if (const auto* being = looks_of(portrait_of(striker)).being; being && !striker.is_hero())
    return blows::arts[std::size_t(action.art.code % 2 ? claws : teeth)];
  return blows::arts[std::size_t(kind_of(art))];
}

// Brushes count downwards.
static Point down(Point p) { return {p.x, -p.y}; }

void Arena::play(const Battle::Action& action) {
  const bool side = action.spot > places;
  blow_ = {.action = action, .art = &way_of(action, battle_.at(action.from)), .began = game_clock.now};
  blow_.helps = std::ranges::none_of(action.results, &Battle::Result::struck);
  blow_.beat = side ? blows::great(blow_.art->beat) : blow_.art->beat;
  blow_.lasts = action.art.record().number(F::范围) == 5 ? blows::great_blow : blows::one_blow;
  const auto add_line = [&](std::initializer_list<int> row) {
    blows::Line line;
    for (const int place : row)
      if (result_of(place)) line.push_back(down(breast(place)));
    if (!line.empty()) blow_.lines.push_back(line);
  };
  if (is_enemy(action.from)) {
    add_line({1, 2, 3, 4, 5});
  } else {
    add_line({7, 11, 8});
    add_line({9, 6, 10});
  }
  if (blow_.lines.empty()) add_line({6, 7, 8, 9, 10, 11});
  // Whoever strikes steps out in front of the others.
  for (const int place : from_the_back()) actor(place).figure->raise();
  actor(action.from).figure->raise();
}

double Arena::landing(int place) const {
  const int rows = int(blow_.lines.size());
  const bool far = rows == 2 && (place == 6 || place == 9 || place == 10);
  const double whole = blow_.lasts > blows::one_blow ? blow_.art->for_a_side : blow_.art->milliseconds;
  return blows::lands(*blow_.art, far ? 1 : 0, std::max(rows, 1)) * whole;
}

// He sees the first one struck.
blows::Moment Arena::strikers_moment() const {
  const double whole = blow_.lasts > blows::one_blow ? blow_.art->for_a_side : blow_.art->milliseconds;
  const double first = blows::lands(*blow_.art, 0, std::max(1, int(blow_.lines.size()))) * whole;
  return blows::moment(blow_.beat, blow_.age(), first, blow_.lasts);
}

// ---- Who stands how

static Armed armed_for(Rec art) {
  constexpr Armed weapons[] = {Armed::finger, Armed::palm, Armed::sword, Armed::blade, Armed::staff, Armed::needles};
  return kind_of(art) <= ArtKind::暗器 ? weapons[int(kind_of(art))] : Armed::as_usual;
}

double Arena::way_in(int place) const {
  constexpr double comes = 2 * motion::slow;
  const double later = 45 * ((place * 5) % places);  // not in step
  return 1 - motion::arrive(game_clock.now - began_ - later, 0, comes);
}

// He breathes; whoever gathers for a blow draws back for it.
Arena::Pose Arena::pose_at_rest(int place) const {
  const double breath = std::sin(game_clock.now / 430 + place * 1.9);
  if (battle_.fled() && !is_enemy(place)) return {{.strike = 0.35}, 0.5 * (game_clock.now - ended_)};
  if (outcome_ == (is_enemy(place) ? Outcome::lost : Outcome::won)) return {{.proud = 1}};
  if (const double way = way_in(place); way > 0) {
    constexpr double from = 260;
    return {{.strike = std::min(0.7, 2 * way)}, (is_enemy(place) ? -from : from) * way};
  }
  const double gathered = motion::part(battle_.at(place).gauge, Battle::ready, Battle::strikes);
  return {{.strike = gathered > 0.3 ? -0.5 : 0.045 * breath}};
}

Arena::Pose Arena::pose_of(int place) const {
  Pose pose = pose_at_rest(place);
  const double age = blow_.age(), ahead = is_enemy(place) ? 1 : -1;
  if (age > std::max(blow_.lasts, 700.0)) return pose;
  if (place == blow_.action.from) {
    if (blow_.helps) return {{.strike = -std::sin(std::clamp(age / blow_.lasts, 0.0, 1.0) * M_PI)}};
    const blows::Moment m = strikers_moment();
    return {{.strike = age < blow_.beat.draw ? std::min(m.strike, -0.5) : m.strike}, ahead * m.step};
  }
  const Battle::Result* result = result_of(place);
  if (!result || !result->struck) return pose;
  const blows::Moment m = blows::moment(blow_.beat, age, landing(place), blow_.lasts);
  if (result->damage <= 0) return m.hurt > 0 ? Pose{{.strike = -0.5 * m.hurt}, -ahead * 12 * m.hurt} : pose;
  if (m.hurt > 0) pose = {{.hurt = m.hurt}, -ahead * m.thrown, m.flash};
  return pose;
}

// He is painted for his blow while he gathers for it.
void Arena::prepare(int place) {
  Actor& a = actor(place);
  const Battle::Place& fighter = battle_.at(place);
  const Art art = fighter.gauge > Battle::ready ? fighter.art : Art{};
  if (art == a.prepared) return;
  a.prepared = art;
  if (art.code == 0) return;
  for (const double strike : {-0.5, -1.0, 0.35, 0.7, 1.0})
    a.figure->expect(a.figure->image(), figure_frame({strike}, facing(place), armed_for(art.record())));
}

void Arena::move(int place) {
  constexpr double falls = motion::slow, lies = motion::slow, fades = motion::usual;
  Actor& a = actor(place);
  const Battle::Place& fighter = battle_.at(place);
  Pose pose = pose_of(place);
  // Whoever is felled falls when the blow reaches him, not before.
  const bool reached = !result_of(place) || blow_.age() > landing(place) + blow_.beat.draw + 100;
  if (fighter.fights()) a.fell = -1;
  else if (fighter.taken && a.fell < 0 && reached) a.fell = game_clock.now;
  if (a.fell >= 0) {
    const double down = game_clock.now - a.fell;
    pose = {{.hurt = 1, .down = motion::change(down, 0, falls)}};
    a.figure->alpha = int(255 * (1 - motion::part(down, falls + lies, falls + lies + fades)));
  } else {
    a.figure->alpha = 255;
  }
  a.figure->visible = fighter.taken && a.figure->alpha > 0;
  a.figure->place(stand(place).x + pose.x, stand(place).y);
  a.figure->colour = Colour::of(0x010101 * std::uint32_t(255 * (1 - pose.dark)));
  const bool flees = battle_.fled() && !is_enemy(place);
  const auto looks = flees ? atelier::people::Facing::right : facing(place);
  const bool strikes = place == blow_.action.from && blow_.age() < blow_.lasts && !blow_.helps;
  const Art art = strikes ? blow_.action.art : fighter.gauge > Battle::ready ? fighter.art : Art{};
  a.figure->frame(figure_frame(pose.bearing, looks, art.code > 0 ? armed_for(art.record()) : Armed::as_usual));
}

// ---- What is left of them

void Arena::show_bars(int place) {
  const Battle::Place& fighter = battle_.at(place);
  Actor& a = actor(place);
  Node& shown = part("tab", place);
  shown.visible = fighter.taken && a.fell < 0 && has_come(place) && (is_enemy(place) || !battle_.fled());
  const double passed = game_clock.now - last_;
  const auto follow = [&](double& value, double what_is, double most) {
    const double step = most * passed / motion::slow;
    value += std::clamp(what_is - value, -step, step);
  };
  const bool reached = !result_of(place) || blow_.age() > landing(place) + blow_.beat.draw + 15;
  if (reached) follow(a.life, fighter.life(), fighter.most_life());
  follow(a.strength, fighter.strength(), fighter.most_strength());
  if (place > 1) {
    shown.at("hp").as<Bar>().show(a.life, fighter.most_life());
    shown.at("mp").as<Bar>().show(a.strength, fighter.most_strength());
  }
  const double step = hero.number(战斗步长);
  a.gauge.go(fighter.gauge, step);
  Node& face = part("map", place);
  face.visible = fighter.fights();
  face.place(a.gauge.now(step), face.y());
}

void Arena::show_words(int place) {
  Node& words = part("hurt", place);
  const Battle::Result* result = result_of(place);
  const double since = blow_.age() - landing(place) - blow_.beat.draw - 15, stays = std::max(700.0, blow_.lasts);
  words.visible = result && since >= 0 && since < stays;
  if (!words.visible) return;
  const bool critical = result->met.find("暴击") != std::string::npos;
  const blows::Leap leap = blows::leap(since, stays, critical ? blows::Weight::heavy : blows::Weight::usual);
  const auto say = [&](const char* name, double below, const std::string& text) {
    Node& word = words.at(name);
    word.visible = !text.empty();
    word.say(text);
    word.place(0, height_of(place) * 0.5 - leap.y - below);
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

// ---- What flies between them

static const blows::Touch* touch_called(std::string_view word) {
  const auto found = std::ranges::find(blows::touches, word, &blows::Touch::word);
  return found == blows::touches.end() ? nullptr : &*found;
}

void Arena::paint_air(atelier::Brush& brush) const {
  const double age = blow_.age(), begins = blow_.beat.draw + 15;
  const int from = blow_.action.from;
  if (!blow_.helps && !blow_.lines.empty()) {
    const double whole = blow_.lasts > blows::one_blow ? blow_.art->for_a_side : blow_.art->milliseconds;
    const blows::Moment m = strikers_moment();
    if (m.effect >= 0) blows::blow(brush, *blow_.art, down(hand(from)), blow_.lines, m.effect / whole, blow_.art->tint);
  }
  for (const Battle::Result& result : blow_.action.results) {
    const double since = age - begins - landing(result.place) - 40;
    const auto show = [&](std::string_view word) {
      if (const blows::Touch* touch = touch_called(word); touch && since > 0)
        blows::touch(brush, *touch, down(breast(result.place)), down(breast(from)), since / touch->milliseconds);
    };
    if (result.healing > 0) show("回血");
    for (const std::string* words : {&result.met, &result.left})
      for (std::size_t at = 0; at < words->size();) {
        const std::size_t end = std::min(words->find('.', at), words->size());
        show(std::string_view(*words).substr(at, end - at));
        at = end + 1;
      }
  }
}

void Arena::shake() {
  const double age = blow_.age();
  const Point by = !blow_.helps && age < blow_.lasts ? strikers_moment().shake : Point{};
  for (const char* layer : {"背景", "身影", "tab"}) screen_.at(layer).place(by.x, by.y);
}

// As small as what flies there.
void Arena::show_air() {
  Node& air = screen_.at("flash");
  air.paints = nullptr;
  if (blow_.age() > 1000) return;
  constexpr double around = 90;
  Node::Sides box{1e9, -1e9, 1e9, -1e9};
  const auto hold = [&](Point p) {
    box = {std::min(box.left, p.x - around), std::max(box.right, p.x + around), std::min(box.bottom, p.y - around),
           std::max(box.top, p.y + around)};
  };
  hold(hand(blow_.action.from));
  for (const Battle::Result& result : blow_.action.results) hold(breast(result.place));
  air.place((box.left + box.right) / 2, (box.bottom + box.top) / 2);
  air.resize(box.right - box.left, box.top - box.bottom);
  air.paints = [this, box](Picture& picture) {
    const atelier::Paper paper(picture.width, picture.height, picture.pixels.data());
    const double scale = picture.width / (box.right - box.left);
    cairo_scale(paper.cr, scale, scale);
    cairo_translate(paper.cr, -box.left, box.top);
    atelier::Brush brush(paper.cr, unsigned(blow_.action.from));
    paint_air(brush);
  };
}

void Arena::end(bool won) {
  outcome_ = won ? Outcome::won : Outcome::lost;
  ended_ = game_clock.now;
}

static bool holds(const Node::Sides& in, Point p) {
  return p.x > in.left && p.x < in.right && p.y > in.bottom && p.y < in.top;
}
int Arena::faces_in(const Sides& in) const {
  return int(std::ranges::count_if(std::views::iota(1, places + 1), [&](int place) {
    return battle_.at(place).fights() && holds(in, {stand(place).x, stand(place).y + 0.8 * height_of(place)});
  }));
}
bool Arena::is_busy(const Sides& in) const {
  return blow_.age() < blow_.lasts && std::ranges::any_of(std::views::iota(1, places + 1), [&](int place) {
           return (place == blow_.action.from || result_of(place)) && holds(in, breast(place));
         });
}

void Arena::update() {
  for (int place = 1; place <= places; ++place) {
    prepare(place);
    move(place);
    show_bars(place);
    show_words(place);
  }
  Node& ring = screen_.at("圈");
  ring.visible = battle_.at(1).fights() && has_come(1) && !battle_.fled();
  ring.place(stand(1).x, stand(1).y - 1);
  ring.resize(106 * stand(1).size, 36 * stand(1).size);
  shake();
  show_air();
  last_ = game_clock.now;
}
