#pragma once
#include <random>

#include "game/battle/arena.h"
#include "runtime/random.h"

// What they call out meanwhile: one after another, each side in its turn, and never over a blow.
class Chatter {
 public:
  Chatter(Node& screen, const Battle&, const Arena&);
  void update();
  void silence();

 private:
  void let_speak(bool enemies);
  std::string shout_of(int place);
  bool say(int place, const std::string& words);
  bool covers_a_blow() const;

  Node& screen_;
  const Battle& battle_;
  const Arena& arena_;
  Node* bubble_ = nullptr;
  double next_;
  bool enemies_turn_ = true, first_ = true;
  std::minstd_rand chance_{seed_of_clock()};  // it decides nothing
};
