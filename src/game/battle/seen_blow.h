#pragma once
#include <functional>
#include <utility>
#include <vector>

#include "art/blows/beat.h"
#include "art/blows/blows.h"
#include "game/battle/battle.h"
#include "game/media/figures.h"

class Node;

// What is in somebody's hand for this art.
Armed armed_for(Art);

// Where a place of somebody's body is just now, on the layer of the figures; y grows upwards.
using Bodies = std::function<atelier::Point(int place, atelier::people::Hold)>;

// One action as it is seen and heard: when it reaches whom, and what flies there. Times are milliseconds.
class SeenBlow {
 public:
  SeenBlow() = default;  // long ago
  SeenBlow(Battle::Action, const Fighter& striker, Bodies);

  const Battle::Action& action() const { return action_; }
  const Battle::Result* result_of(int place) const;
  bool concerns(int place) const { return place == action_.from || result_of(place); }
  // Nobody is struck.
  bool helps() const { return helps_; }

  double age() const;
  bool lasts() const { return age() < lasts_; }
  double whole() const { return lasts_; }
  // From its beginning; 0 for whom it doesn't concern.
  double reaches(int place) const;
  bool has_reached(int place) const { return age() >= reaches(place); }
  // How everybody moves now.
  atelier::blows::Moment striker() const;
  atelier::blows::Moment struck(int place) const;

  // What is to be heard by now.
  void sound();
  // The node becomes as small as what flies there. It paints for as long as this is the same blow.
  void show(Node& air) const;

 private:
  void line_up();
  void choose_sounds();
  double lands(int row) const;
  double effect() const { return lasts_ > atelier::blows::one_blow ? art_->for_a_side : art_->milliseconds; }
  atelier::Point on(int place, atelier::people::Hold) const;
  void paint(atelier::Brush&) const;
  void paint_gathering(atelier::Brush&) const;

  Battle::Action action_;
  Bodies bodies_;
  const atelier::blows::Art* art_ = &atelier::blows::arts[0];
  atelier::blows::Beat beat_{};
  std::vector<atelier::blows::Line> lines_;
  bool by_breath_ = false;                                // his inner art lends him strength
  std::vector<std::pair<double, std::uint32_t>> sounds_;  // still to come, and when
  double began_ = -1e9, lasts_ = 0;
  bool helps_ = true;
};
