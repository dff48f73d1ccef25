#pragma once
#include "game/battle/strikes/steps.h"

// How everybody but the hero begins a blow, whomever it is for.
class OthersStrike : public Strike {
 public:
  OthersStrike(Fighter striker, Fighter target, Art);

 protected:
  struct Weights {
    double fist, power, attack;
  };
  void bare_art();
  void suiting_things();
  void skill(const Weights& of_weapons, const Weights& of_breath);
  void tell_of_progress() const;
  std::string shown_level() const;

  double absorbed_ = 0, killed_ = 0;  // of the target's inner strength

 private:
  int slot_ = 0;  // of his four arts; one that he doesn't know trains the first
  double working_level_ = 0;
  int grown_level_ = 0;
};
