#include "game/battle/arena.h"

#include <algorithm>
#include <cmath>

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

// Where somebody stands, and how large he is there: nearer ones are larger.
struct Stand {
  double x, y, size;
};
constexpr Stand stands[places] = {{129, -122, 0.7},  {68, -153, 0.72}, {190, -87, 0.68},   {266, -37, 0.66},
                                  {-19, -205, 0.74}, {-150, 19, 0.62}, {-148, -104, 0.68}, {52, 19, 0.62},
                                  {-248, -42, 0.65}, {-48, 64, 0.6},   {-48, -42, 0.63}};
static const Stand& stand(int place) { return stands[place - 1]; }

const char* name_of_place(int place) {
  constexpr const char* names[places] = {"team1",  "team2",  "team3",  "team4",  "team5", "enemy1",
                                         "enemy2", "enemy3", "enemy4", "enemy5", "enemy6"};
  return names[place - 1];
}
std::uint32_t portrait_of(const Fighter& fighter) {
  return rec(fighter.is_hero() ? hero[头像] : looks_of(fighter.who).record()[F::头像]).id;
}

// In the picture of the field, which is 640 by 480 and counts downwards: the breast, and the hand towards the enemy.
static Point breast(int place) {
  const Stand& s = stand(place);
  return {320 + s.x, 240 - s.y - 74 * s.size};
}
static Point hand(int place) {
  const Stand& s = stand(place);
  return {320 + s.x + (is_enemy(place) ? 44 : -44) * s.size, 240 - s.y - 84 * s.size};
}

Arena::Arena(Node& screen, const Battle& battle) : screen_(screen), battle_(battle), last_(game_clock.now) {
  Node& layer = screen.at("身影");
  std::array<int, places> from_the_back{};
  for (int i = 0; i < places; ++i) from_the_back[std::size_t(i)] = i + 1;
  std::ranges::stable_sort(from_the_back, std::greater(), [](int place) { return stand(place).y; });
  for (const int place : from_the_back) {
    const Battle::Place& fighter = battle.at(place);
    Actor& a = actor(place);
    a.figure = &layer.add(std::make_shared<Node>(Node::Kind::picture, name_of_place(place)));
    a.figure->visible = fighter.fights();
    a.life = fighter.life(), a.strength = fighter.strength(), a.gauge = fighter.gauge;
    a.figure->resize(figure_size.width * stand(place).size, figure_size.height * stand(place).size);
    a.figure->pivot_y = double(figure_feet) / figure_size.height;
    a.figure->show(figure_of(portrait_of(fighter)));
    part("tab", place).at("名称").say(fighter.name());
  }
  for (int place = 1; place <= places; ++place) move(place);
}

Node& Arena::part(const char* group, int place) const { return screen_.at(group).at(name_of_place(place)); }

// ---- One action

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

void Arena::play(const Battle::Action& action) {
  const bool side = action.spot > places;
  blow_ = {.action = action, .art = &way_of(action, battle_.at(action.from)), .began = game_clock.now};
  blow_.helps = std::ranges::none_of(action.results, &Battle::Result::struck);
  blow_.beat = side ? blows::great(blow_.art->beat) : blow_.art->beat;
  blow_.lasts = action.art.record().number(F::范围) == 5 ? blows::great_blow : blows::one_blow;
  const auto add_line = [&](std::initializer_list<int> row) {
    blows::Line line;
    for (const int place : row)
      if (result_of(place)) line.push_back(breast(place));
    if (!line.empty()) blow_.lines.push_back(line);
  };
  if (is_enemy(action.from)) {
    add_line({1, 2, 3, 4, 5});
  } else {
    add_line({7, 11, 8});
    add_line({9, 6, 10});
  }
  if (blow_.lines.empty()) add_line({6, 7, 8, 9, 10, 11});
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

Arena::Pose Arena::pose_of(int place) const {
  const double now = game_clock.now, breath = std::sin(now / 430 + place * 1.9);
  Pose pose{{.strike = 0.045 * breath}};
  const double age = blow_.age(), ahead = is_enemy(place) ? 1 : -1;
  if (age > std::max(blow_.lasts, 700.0)) return pose;
  if (place == blow_.action.from) {
    const blows::Moment m = strikers_moment();
    if (blow_.helps) return {{.strike = -std::sin(std::clamp(age / blow_.lasts, 0.0, 1.0) * M_PI)}};
    return {{.strike = m.strike}, ahead * m.step};
  }
  const Battle::Result* result = result_of(place);
  if (!result || !result->struck) return pose;
  const blows::Moment m = blows::moment(blow_.beat, age, landing(place), blow_.lasts);
  if (result->damage <= 0) return {{.strike = -0.5 * m.hurt}, -ahead * 12 * m.hurt};
  if (m.hurt > 0) pose = {{.hurt = m.hurt}, -ahead * m.thrown, m.flash};
  return pose;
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
  const bool strikes = place == blow_.action.from && blow_.age() < blow_.lasts && !blow_.helps;
  const auto facing = is_enemy(place) ? atelier::people::Facing::right : atelier::people::Facing::left;
  a.figure->frame(figure_frame(pose.bearing, facing, strikes ? armed_for(blow_.action.art.record()) : Armed::as_usual));
}

// ---- What is left of them

void Arena::show_bars(int place) {
  const Battle::Place& fighter = battle_.at(place);
  Actor& a = actor(place);
  Node& shown = part("tab", place);
  shown.visible = fighter.taken && a.fell < 0;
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
  // Faces glide along the rail between two steps, and are back at once.
  a.gauge = fighter.gauge < a.gauge ? fighter.gauge : a.gauge + (fighter.gauge - a.gauge) * std::min(1.0, passed / 60);
  Node& face = part("map", place);
  face.visible = fighter.fights();
  face.place(a.gauge, face.y());
}

void Arena::show_words(int place) {
  Node& words = part("hurt", place);
  const Battle::Result* result = result_of(place);
  const double since = blow_.age() - landing(place) - blow_.beat.draw - 15, stays = std::max(700.0, blow_.lasts);
  words.visible = result && since >= 0 && since < stays;
  if (!words.visible) return;
  const bool critical = result->met.find("暴击") != std::string::npos;
  const blows::Leap leap = blows::leap(since, stays, critical ? blows::Weight::heavy : blows::Weight::usual);
  const auto say = [&](const char* name, bool shown, const std::string& text) {
    Node& word = words.at(name);
    word.visible = shown;
    word.say(text);
    word.place(0, 40 - leap.y);
    word.scale_x = word.scale_y = leap.size;
    word.alpha = int(255 * leap.alpha);
  };
  say("减生命", result->damage > 0, number_text(result->damage));
  say("加生命", result->healing > 0, "+" + number_text(result->healing));
  say("闪避", result->struck && result->damage <= 0, "闪避");
  for (const auto& [name, text] : {std::pair{"一", &result->met}, {"二", &result->left}}) {
    words.at(name).say(*text);
    words.at(name).alpha = int(255 * leap.alpha);
  }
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
    if (m.effect >= 0) blows::blow(brush, *blow_.art, hand(from), blow_.lines, m.effect / whole, blow_.art->tint);
  }
  for (const Battle::Result& result : blow_.action.results) {
    const double since = age - begins - landing(result.place) - 40;
    const auto show = [&](std::string_view word) {
      if (const blows::Touch* touch = touch_called(word); touch && since > 0)
        blows::touch(brush, *touch, breast(result.place), breast(from), since / touch->milliseconds);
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
  for (const char* layer : {"背景", "身影", "tab", "圈"}) {
    Node& node = screen_.at(layer);
    const bool ring = std::string_view(layer) == "圈";
    node.place((ring ? stand(1).x : 0) + by.x, (ring ? stand(1).y - 1 : 0) + by.y);
  }
}

void Arena::update() {
  for (int place = 1; place <= places; ++place) {
    move(place);
    show_bars(place);
    show_words(place);
  }
  screen_.at("圈").visible = battle_.at(1).fights();
  shake();
  Node& air = screen_.at("flash");
  if (blow_.age() < 1000) {
    air.paints = [this](Picture& picture) {
      const atelier::Paper paper(picture.width, picture.height, picture.pixels.data());
      cairo_scale(paper.cr, picture.height / 480.0, picture.height / 480.0);
      atelier::Brush brush(paper.cr, unsigned(blow_.action.from));
      paint_air(brush);
    };
  } else {
    air.paints = nullptr;
  }
  last_ = game_clock.now;
}
