#include "game/compendium/shown_art.h"

#include "engine/clock.h"
#include "engine/node.h"
#include "game/arts/terms.h"
#include "game/hero/hero.h"

using atelier::people::Facing;

constexpr int striker = 7, struck = 1;  // he looks to the right
constexpr double rests = 900;

static Stands apart() {
  Stands stands{};
  stands[striker - 1] = {-78, -104, 1.2};
  stands[struck - 1] = {110, -104, 1.2};
  return stands;
}

void ShownArt::show(Node& frame, Art art) {
  frame_ = &frame;
  art_ = art;
  stand(frame.at("人"), figure_of(hero[头像].id()), apart()[striker - 1].size);
  frame.at("人").place(apart()[striker - 1].x, apart()[striker - 1].y);
  frame.at("风").paints = nullptr;
  strike();
}

void ShownArt::strike() {
  if (!has_moves(art_.record())) return;
  blow_ = SeenBlow({.from = striker, .art = art_, .spot = struck, .results = {{.place = struck, .struck = true}}},
                   Fighter{}, apart());
  blow_.show(frame_->at("风"));
}

void ShownArt::update() {
  if (!frame_) return;
  if (blow_.age() > blow_.whole() + rests) strike();
  const auto moment = blow_.striker();
  Node& figure = frame_->at("人");
  const bool strikes = has_moves(art_.record()) && blow_.lasts();
  figure.place(apart()[striker - 1].x + (strikes ? moment.step : 0), figure.y());
  figure.frame(
      figure_frame({strikes ? moment.strike : 0.045 * std::sin(game_clock.now / 430)}, Facing::right, armed_for(art_)));
}
