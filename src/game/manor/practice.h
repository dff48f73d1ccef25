#pragma once
#include <vector>

#include "game/codes.h"
#include "runtime/record.h"

// Bouts that are only for practice leave nothing on the ground: battles ask for this mark. It goes when they end,
// however they do.
class Practice {
 public:
  explicit Practice(Field mark) : mark_(mark) { misc.set(mark_, 1); }
  ~Practice() { misc.set(mark_, 0); }
  Practice(const Practice&) = delete;

 private:
  Field mark_;
};

// Whoever fights with passive traits that aren't his gets his own back, however the fight ends.
class LentTraits {
 public:
  static constexpr int slots = 5;
  static constexpr Field slot(int number) { return 110 + number; }

  explicit LentTraits(const std::vector<Person>& people) {
    for (const Person who : people)
      for (int number = 1; number <= slots; ++number)
        own_.push_back({who.record(), slot(number), who.record()[slot(number)]});
  }
  ~LentTraits() {
    for (const Own& own : own_) own.who.set(own.slot, own.trait);
  }
  LentTraits(const LentTraits&) = delete;

 private:
  struct Own {
    Rec who;
    Field slot;
    Value trait;
  };
  std::vector<Own> own_;
};

// Who may stand in the hero's way, by his level: whoever has about his strength.
std::vector<Person> challengers();

// The first so many traits, and 32 to 37: those between suit one kind of weapon only.
inline std::vector<int> lendable_traits(int first) {
  std::vector<int> traits;
  for (int trait = 1; trait <= 37; ++trait)
    if (trait <= first || trait >= 32) traits.push_back(trait);
  return traits;
}
