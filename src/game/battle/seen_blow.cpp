#include "game/battle/seen_blow.h"

#include <algorithm>

#include "engine/clock.h"
#include "engine/node.h"
#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/battle/stands.h"
#include "game/media/looks.h"
#include "names/fields.h"

namespace blows = atelier::blows;
using atelier::Point;
using atelier::people::Hold;

constexpr double after_the_draw = 15;  // begins what flies
constexpr double heavy = 0.8;          // takes a quarter of a life

// Animals have no arts: they leap and bite.
static blows::Art way_of(Art art, const Fighter& striker) {
  constexpr int claws = 10, teeth = 11;
  if (art.code == 0) return blows::arts[0];
  if (looks_of(portrait_of(striker)).being && !striker.is_hero())
    return blows::arts[std::size_t(art.code % 2 ? claws : teeth)];
  blows::Art way = blows::arts[std::size_t(kind_of(art.record()))];
  const atelier::things::Art& looks = looks_of(art);
  if (looks.air) way.paint = looks.air, way.tint = blows::tint_of(looks.colour);
  return way;
}

Armed armed_for(Art art) {
  constexpr Armed weapons[] = {Armed::finger, Armed::palm, Armed::sword, Armed::blade, Armed::staff, Armed::needles};
  if (art.code == 0 || kind_of(art.record()) > ArtKind::暗器) return Armed::as_usual;
  return weapons[int(kind_of(art.record()))];
}

static bool is_by_breath(const Battle::Action& action) {
  if (action.art.code == 0) return false;
  const Rec breath = rec(action.art.record()[F::内功]);
  const auto names = [&](const std::string& word) { return action.stronger.find(word) != std::string::npos; };
  return names("内功强化") || (breath && names(breath[F::名称].text()));
}

double SeenBlow::force(const Battle::Result& result) { return blows::force_of(result.weight); }

SeenBlow::SeenBlow(Battle::Action action, const Fighter& striker, Bodies bodies, double size)
    : action_(std::move(action)),
      bodies_(std::move(bodies)),
      art_(way_of(action_.art, striker)),
      began_(game_clock.now),
      size_(size) {
  by_breath_ = is_by_breath(action_);
  last_blow_ = art_.word == "绝招";
  for (const Battle::Result& result : action_.results) force_ = std::max(force_, force(result));
  beat_ = blows::weighed(action_.spot > places ? blows::great(art_.beat) : art_.beat, force_);
  const bool great = action_.art.code > 0 && action_.art.record().number(F::范围) == 5;
  lasts_ = great ? blows::great_blow : blows::one_blow;
  helps_ = std::ranges::none_of(action_.results, &Battle::Result::struck);
  line_up();
  choose_way();
  choose_sounds();
}

// Our side is one line, theirs has two rows. Whoever strikes his own people strikes them one by one.
void SeenBlow::line_up() {
  const auto add = [&](std::initializer_list<int> row) {
    blows::Line line;
    for (const int place : row)
      if (result_of(place)) line.push_back(on(place, Hold::chest));
    if (!line.empty()) lines_.push_back(line);
  };
  add({1, 2, 3, 4, 5});
  add({7, 11, 8});
  add({9, 6, 10});
}

// Up to the nearest one, and a little before him.
void SeenBlow::choose_way() {
  if (!leaps()) return;
  const Point home = bodies_(action_.from, Hold::origin);
  double least = 1e9;
  for (const Battle::Result& result : action_.results) {
    const Point feet = bodies_(result.place, Hold::origin);
    if (distance(feet, home) >= least) continue;
    least = distance(feet, home);
    way_ = feet - home + Point{feet.x < home.x ? beat_.near : -beat_.near, -3} * size_;
  }
}

const Battle::Result* SeenBlow::result_of(int place) const {
  const auto found = std::ranges::find(action_.results, place, &Battle::Result::place);
  return found == action_.results.end() ? nullptr : &*found;
}

// ---- When

double SeenBlow::age() const { return game_clock.now - began_; }

double SeenBlow::lands(int row) const { return blows::lands(art_, row, std::max(1, int(lines_.size()))) * effect(); }

double SeenBlow::reaches(int place) const {
  const bool late = lines_.size() == 2 && (place == 6 || place == 9 || place == 10);
  return result_of(place) ? beat_.draw + after_the_draw + lands(late) : 0;
}

// He sees the first one struck.
blows::Moment SeenBlow::striker() const { return blows::moment(beat_, age(), lands(0), lasts_); }
blows::Moment SeenBlow::struck(int place) const {
  const double hard = force(*result_of(place)), scratch = 0.4, felt = scratch + (1 - scratch) * hard;
  blows::Moment m = blows::moment(beat_, age(), reaches(place) - beat_.draw - after_the_draw, lasts_);
  m.hurt *= felt;
  m.flash *= gloom() > 0 ? 0 : felt;  // in the dark he stands in the light
  m.thrown *= size_ * (force_ > 0 ? hard / force_ : 1);
  return m;
}

Point SeenBlow::leapt() const {
  constexpr double high = 24;
  const double part = striker().leap;
  return leaps() ? way_ * part + Point{0, 4 * high * size_ * part * (1 - part)} : Point{};
}

double SeenBlow::dodged(int place) const {
  constexpr double far = 38, before = 70, after = 130;
  const double hit = reaches(place);
  return size_ * far * motion::arrive(age(), hit - before, hit) * (1 - motion::change(age(), hit + after, lasts_));
}

double SeenBlow::gloom() const {
  constexpr double most = 0.55;
  const double go = beat_.draw + after_the_draw + lands(0) + beat_.hold;
  if (helps_ || !last_blow_) return 0;
  return most * motion::change(age(), 0, beat_.draw) * (1 - motion::change(age(), go, go + motion::usual));
}

// ---- What is heard

// The art is heard when it lands, not when he draws back for it; then what it does to them, each thing once.
void SeenBlow::choose_sounds() {
  constexpr double before_its_hit = 50, after = 40;
  const auto add = [&](double at, std::uint32_t sound) {
    if (std::ranges::find(sounds_, sound, &std::pair<double, std::uint32_t>::second) == sounds_.end())
      sounds_.push_back({at, sound});
  };
  const std::uint32_t art = 0x49020000u + std::uint32_t(action_.art.code);
  if (action_.art.code > 0) add(helps_ ? 0 : beat_.draw + after_the_draw + lands(0) - before_its_hit, art);
  for (const Battle::Result& result : action_.results) {
    const double at = reaches(result.place);
    if (result.struck) add(at, result.damage <= 0 ? sound::parry : force(result) < heavy ? sound::hurt : sound::crash);
    if (result.healing > 0) add(at, sound::heal);
    if (result.left.find("毒") != std::string::npos) add(at + after, sound::poison);
  }
}

void SeenBlow::sound() {
  std::erase_if(sounds_, [age = age()](const auto& one) {
    if (age < one.first) return false;
    play_sound(one.second);
    return true;
  });
}

// ---- What flies between them

static const blows::Touch* touch_called(std::string_view word) {
  const auto found = std::ranges::find(blows::touches, word, &blows::Touch::word);
  return found == blows::touches.end() ? nullptr : &*found;
}

// Brushes count downwards, and a hard blow takes a larger one.
Point SeenBlow::to_paint(Point at) const { return Point{at.x, -at.y} * (1 / stroke_size()); }

// While he draws back his breath gathers in his hands, or the end of his weapon catches the light.
void SeenBlow::paint_gathering(atelier::Brush& brush) const {
  const double lands_in = beat_.draw + after_the_draw + lands(0), breast = on(action_.from, Hold::chest).x;
  if (by_breath_)
    for (const Hold hold : {Hold::right_hand, Hold::left_hand}) {
      const Point hand = on(action_.from, hold);
      const bool is_behind_him = (hand.x - breast) * (lines_[0][0].x - breast) < 0;
      if (!is_behind_him) blows::glow(brush, hand, age() / lands_in, blows::arts[std::size_t(ArtKind::内功)].tint);
    }
  if (last_blow_)
    blows::touch(brush, *touch_called("强力"), on(action_.from, Hold::chest), lines_[0][0], age() / lands_in);
  const Point end = on(action_.from, Hold::right_weapon), hand = on(action_.from, Hold::right_hand);
  constexpr double is_a_weapon = 12;
  if (distance(end, hand) > is_a_weapon) blows::glint(brush, end, age() / beat_.draw, art_.tint);
}

void SeenBlow::paint_leap(atelier::Brush& brush) const {
  constexpr double blows_over = 420;
  const Point here = bodies_(action_.from, Hold::waist);
  blows::wind(brush, to_paint(here - leapt()), to_paint(here), (age() - beat_.draw) / blows_over,
              blows::arts[std::size_t(ArtKind::轻功)].tint);
}

// From under the feet of whom a heavy blow drives back.
void SeenBlow::raise_dust(atelier::Brush& brush, const Battle::Result& result) const {
  constexpr double lies = 360;
  const double since = age() - reaches(result.place) - beat_.hold;
  if (force(result) >= heavy)
    blows::dust(brush, on(result.place, Hold::origin), is_enemy(result.place) ? -1 : 1, since / lies);
}

void SeenBlow::paint(atelier::Brush& brush) const {
  const double flies = striker().effect;
  const bool revives = action_.art.code > 0 && action_.art.record()[F::内功轻功效果] == inner::复活;
  if (!helps_) paint_gathering(brush);
  if (leaps()) paint_leap(brush);
  if (!helps_ && flies >= 0)
    blows::blow(brush, art_, on(action_.from, Hold::right_weapon), lines_, flies / effect(), art_.tint);
  for (const Battle::Result& result : action_.results) {
    constexpr double after = 40;
    const double since = age() - reaches(result.place) - after;
    const Point body = on(result.place, Hold::chest);
    const auto show = [&](std::string_view word) {
      if (const blows::Touch* touch = touch_called(word); touch && since > 0)
        blows::touch(brush, *touch, body, on(action_.from, Hold::chest), since / touch->milliseconds);
    };
    raise_dust(brush, result);
    if (result.healing > 0) show(revives ? "复活" : "回血");
    for (const std::string* words : {&result.met, &result.left})
      for (std::size_t at = 0; at < words->size();) {
        const std::size_t end = std::min(words->find('.', at), words->size());
        show(std::string_view(*words).substr(at, end - at));
        at = end + 1;
      }
  }
}

void SeenBlow::show(Node& air) const {
  constexpr double longest = 1000;
  const double around = 110 * stroke_size();
  air.paints = nullptr;
  if (age() > longest) return;
  Node::Sides box{1e9, -1e9, 1e9, -1e9};
  const auto reach = [&](Point p) {
    box = {std::min(box.left, p.x - around), std::max(box.right, p.x + around), std::min(box.bottom, p.y - around),
           std::max(box.top, p.y + around)};
  };
  for (int place = 1; place <= places; ++place)
    if (concerns(place)) reach(bodies_(place, Hold::chest));
  reach(bodies_(action_.from, Hold::chest) - leapt());
  air.place((box.left + box.right) / 2, (box.bottom + box.top) / 2);
  air.resize(box.right - box.left, box.top - box.bottom);
  air.paints = [this, box](Picture& picture) {
    const atelier::Paper paper(picture.width, picture.height, picture.pixels.data());
    const double scale = picture.width / (box.right - box.left);
    cairo_scale(paper.cr, scale, scale);
    cairo_translate(paper.cr, -box.left, box.top);
    cairo_scale(paper.cr, stroke_size(), stroke_size());
    atelier::Brush brush(paper.cr, unsigned(action_.from));
    paint(brush);
  };
}
