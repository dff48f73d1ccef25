#pragma once
#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/battle/fighter.h"

// A battle as it is, whether anybody watches or not. It knows no screen: whoever shows it lends it time and is told
// what happens; without one it is over as fast as it can be reckoned.
//
// Everybody gathers himself from 0 to the ready mark, chooses, gathers for what he has chosen, and strikes. While
// somebody strikes, time stands still for all others.
class Battle {
 public:
  // In the order in which the battle's record has them.
  Battle();

  enum class End { open, won, lost };
  // Returns when it is decided.
  End play();
  End end() const;

  // ---- Who is where

  static constexpr double ready = 150, strikes = 330;
  struct Place : Fighter {
    int number = 0;
    bool taken = false;
    double gauge = 0;
    Art art;  // what he has chosen

    bool fights() const { return taken && life() > 0; }

   private:
    friend class Battle;
    bool suffering_ = false, forceful_ = false, quick_ = false, heals_ = false;
    double charge_ = 0;  // what he gathers for his art in a step
  };
  const Place& at(int place) const { return places_[std::size_t(place - 1)]; }
  bool hero_fights() const { return at(1).taken; }
  int living(bool enemies) const;

  // ---- What happened

  // The battle's own clock, in milliseconds: it stands still while somebody strikes.
  double clock() const { return clock_; }
  // What one action did to somebody.
  struct Result {
    int place;
    double damage = 0, healing = 0;
    bool struck = false;  // with no damage he has dodged
    std::string met, left;
  };
  // Where it is seen: at one of the places, or on a whole side or row.
  static constexpr int all_enemies = 12, all_of_ours = 13, far_row = 14, near_row = 12;
  struct Action {
    int from = 0;
    Art art;
    bool plain = false;  // a confused blow instead of it
    int spot = 0;
    std::vector<Result> results;
    std::string stronger, doing;
  };

  // ---- For whoever shows it

  std::function<void(double milliseconds)> wait;
  std::function<void(const Action&)> show;

  // ---- What the player asks of the hero

  // Now, or as soon as he is ready. One thing at a time.
  bool may_choose() const;
  void order(Art);
  void order(Item);
  // Whom he strikes when he doesn't aim by himself; his row and column too.
  void aim(int place);
  bool waits_for_aim() const { return order_ && order_->aimless; }
  void flee() { flees_ = true; }
  bool fled() const { return fled_; }
  bool potions_allowed = true;

 private:
  struct Order {
    Art art;
    Item item;
    bool aimless = false;
  };
  struct Aim {
    int place = 0, row = 0, column = 0;
  };
  using Places = std::array<Place, places>;
  Place& place(int number) { return places_[std::size_t(number - 1)]; }
  Place& hero_() { return places_[0]; }

  // gauge.cpp: time
  void pass(double milliseconds);
  void look_at_everybody();
  void gather(Place&);
  double speed(const Place&) const;
  void suffer(Place&);
  void get_ready(Place&);
  void begin(Place&, Art);

  // choices.cpp: what to do
  void choose(Place&);
  Art attack_of(const Place&) const;
  void choose_for_hero();
  void carry_out_order();
  void run_away();
  bool needs_aim(Art) const;
  int weakest(bool enemies, bool strongest = false) const;

  // acts.cpp: doing it
  void act();
  void take_turn(Place&);
  void strike_plainly(Place&, Action&);
  void attack(Place&, Action&);
  void hero_attacks(Action&);
  void support(Place&, Action&);
  void strike_one(Place& striker, int target, Art, Action&);
  void perform(Action&, double heros_cost = 0);
  void gather_anew(Art last);

  Places places_;
  std::optional<Order> order_;
  Aim aim_;
  bool everybody_ = false;  // the formation carries the hero's next art to all
  bool acts_ = false;       // the hero's own action is under way
  bool flees_ = false, fled_ = false, told_ = false;
  int potions_ = 0;
  double clock_ = 0, step_ = 100;
  int enemies_now_ = 0, ours_now_ = 0;  // the living at the beginning of a round of acts
};
