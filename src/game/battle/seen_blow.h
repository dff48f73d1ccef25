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
  // The size is that of the figures: at 1 what flies is as the arts are painted.
  SeenBlow(Battle::Action, const Fighter& striker, Bodies, double size);

  const Battle::Action& action() const { return action_; }
  const Battle::Result* result_of(int place) const;
  bool concerns(int place) const { return place == action_.from || result_of(place); }
  // Nobody is struck.
  bool helps() const { return helps_; }

  double age() const;
  bool lasts() const { return age() < lasts_; }
  double whole() const { return lasts_; }
  // What it did is told for longer.
  double told() const { return lasts_ + 400; }
  bool tells() const { return age() < told(); }
  // From its beginning; 0 for whom it doesn't concern.
  double reaches(int place) const;
  bool has_reached(int place) const { return age() >= reaches(place); }
  // Whom it has hit it holds for a moment; then he is thrown, or falls.
  bool lets_go_of(int place) const { return age() >= reaches(place) + beat_.hold; }
  // How hard it hits him, 0 to 1.
  static double force(const Battle::Result&);
  // How everybody moves now.
  atelier::blows::Moment striker() const;
  atelier::blows::Moment struck(int place) const;
  // How far he has leapt from where he stands; y grows upwards.
  atelier::Point leapt() const;
  // How far he has leapt out of its way.
  double dodged(int place) const;
  // In a last blow the place grows dark, 0 to 1, and the light stays with those whom it concerns.
  double gloom() const;

  // What is to be heard by now.
  void sound();
  // The node becomes as small as what flies there. It paints for as long as this is the same blow.
  void show(Node& air) const;

 private:
  void line_up();
  void choose_way();
  void choose_sounds();
  double lands(int row) const;
  double effect() const { return lasts_ > atelier::blows::one_blow ? art_.for_a_side : art_.milliseconds; }
  // Whoever doesn't strike from afar.
  bool leaps() const { return !helps_ && beat_.near > 0; }
  double stroke_size() const { return size_ * (helps_ ? 1 : 0.7 + 0.4 * force_); }
  atelier::Point to_paint(atelier::Point) const;
  atelier::Point on(int place, atelier::people::Hold hold) const { return to_paint(bodies_(place, hold)); }
  void paint(atelier::Brush&) const;
  void paint_gathering(atelier::Brush&) const;
  void paint_leap(atelier::Brush&) const;
  void raise_dust(atelier::Brush&, const Battle::Result&) const;

  Battle::Action action_;
  Bodies bodies_;
  atelier::blows::Art art_ = atelier::blows::arts[0];
  atelier::blows::Beat beat_{};
  std::vector<atelier::blows::Line> lines_;
  atelier::Point way_;                                    // of the striker, to whom he strikes
  bool by_breath_ = false;                                // his inner art lends him strength
  bool last_blow_ = false;                                // he has gathered his whole rage for it
  std::vector<std::pair<double, std::uint32_t>> sounds_;  // still to come, and when
  double began_ = -1e9, lasts_ = 0;
  double size_ = 1, force_ = 0;  // of the hardest hit
  bool helps_ = true;
};
