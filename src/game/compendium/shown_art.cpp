#include "game/compendium/shown_art.h"

#include "engine/clock.h"
#include "engine/node.h"
#include "game/arts/terms.h"
#include "game/hero/hero.h"

using atelier::people::Facing;

constexpr int striker = 7, struck = 1;  // he looks to the right
constexpr double rests = 900;

constexpr double size = 1.2, ground = -104, his_place = -78;
constexpr atelier::Point breast_of_nobody{110, -15};

void ShownArt::show(Node& frame, Art art) {
  frame_ = &frame;
  art_ = art;
  stand(frame.at("人"), figure_of(hero[头像].id()), size);
  frame.at("人").place(his_place, ground);
  frame.at("风").paints = nullptr;
  strike();
}

void ShownArt::strike() {
  if (!has_moves(art_.record())) return;
  blow_ = SeenBlow({.from = striker, .art = art_, .spot = struck, .results = {{.place = struck, .struck = true}}},
                   Fighter{}, [this](int place, atelier::people::Hold hold) {
                     return place == striker ? place_on(frame_->at("人"), hold) : breast_of_nobody;
                   });
  blow_.show(frame_->at("风"));
}

void ShownArt::update() {
  if (!frame_) return;
  if (blow_.age() > blow_.whole() + rests) strike();
  const auto moment = blow_.striker();
  Node& figure = frame_->at("人");
  const bool strikes = has_moves(art_.record()) && blow_.lasts();
  figure.place(his_place + (strikes ? moment.step : 0), figure.y());
  figure.frame(
      figure_frame({strikes ? moment.strike : 0.045 * std::sin(game_clock.now / 430)}, Facing::right, armed_for(art_)));
}
