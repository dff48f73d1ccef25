#include "game/compendium/shown_art.h"

#include "engine/clock.h"
#include "engine/node.h"
#include "game/arts/terms.h"
#include "game/battle/stands.h"
#include "game/hero/hero.h"

using atelier::people::Facing;

constexpr int striker = 7, struck = 1;  // he looks to the right
constexpr double rests = 900;

constexpr double size = 1, ground = -100, his_place = -70;
constexpr atelier::Point breast_of_nobody{76, -34}, feet_of_nobody{76, ground};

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
  constexpr double fifth = 0.2;
  blow_ = SeenBlow(
      {.from = striker, .art = art_, .spot = struck, .results = {{.place = struck, .struck = true, .weight = fifth}}},
      Fighter{},
      [this](int place, atelier::people::Hold hold) {
        if (place == striker) return place_on(frame_->at("人"), hold);
        return hold == atelier::people::Hold::origin ? feet_of_nobody : breast_of_nobody;
      },
      size / usual_size);
  blow_.show(frame_->at("风"));
}

void ShownArt::update() {
  if (!frame_) return;
  if (blow_.age() > blow_.whole() + rests) strike();
  const auto moment = blow_.striker();
  Node& figure = frame_->at("人");
  const bool strikes = has_moves(art_.record()) && blow_.lasts();
  figure.place(his_place + (strikes ? blow_.leapt().x : 0), figure.y());
  const atelier::people::Bearing does = strikes ? atelier::people::Bearing{moment.strike} : breathing(game_clock.now);
  figure.frame(figure_frame(does, Facing::right, armed_for(art_)));
}
