#pragma once
#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/battle/fighter.h"
#include "game/hero/attributes.h"

// A battle as it is, whether anybody watches or not. It knows no screen: whoever shows it lends it time and is told
// what happens; without one it is over as fast as it can be reckoned.
//
// Everybody gathers himself up to the ready mark, chooses, gathers for what he has chosen, and strikes. While somebody
// strikes, time stands still for all others.
class Battle {
 public:
  // Those who stand in the battle's record, on its terms.
  Battle();
  enum class End { open, won, lost };
  End play();
  End end() const;
  bool fled() const { return fled_; }

  // ---- Who is where

  static constexpr double ready = 150, strikes = 330;
  struct Place : Fighter {
    int number = 0;
    bool taken = false;  // at an empty place stands the hero's record: ask this first
    double gauge = 0;
    Art art;  // what he has chosen

    bool fights() const { return taken && life() > 0; }
  };
  const Place& at(int place) const { return places_[std::size_t(place - 1)]; }
  // Those who live; the hero counts also where he only looks on.
  int living(bool enemies) const;
  // In milliseconds; it stands still while somebody strikes.
  double clock() const { return hero.number(时序); }

  // ---- For whoever shows it

  // What one action did to somebody: when he was struck without damage, he dodged.
  struct Result {
    int place;
    bool struck = false;
    double damage = 0, healing = 0;
    std::string met = {}, left = {};
    double weight = 0;  // the share of his life that it takes; 1 when it fells him
  };
  // Where it is seen: at a place, or over a row or a side.
  static constexpr int near_row = 12, all_enemies = 12, our_side = 13, far_row = 14;
  struct Action {
    int from = 0;
    Art art;             // what he had chosen
    bool plain = false;  // it became a common blow
    int spot = 0;        // 0: nothing came of it
    std::vector<Result> results = {};
    std::string stronger = {}, doing = {};
  };
  std::function<void(double milliseconds)> wait;
  std::function<void(const Action&)> show;  // right after it has happened; then comes the time to look at it

  // ---- What the player asks of the hero: one thing at a time, done as soon as he is ready

  bool may_turn_away() const;  // also while he fights by himself
  bool may_choose() const;
  void order(Art);
  void order(Item);
  // An enemy whom the hero keeps to while he stands; else he takes the weakest.
  void pick(int place);
  int picked() const { return picked_ > 0 && at(picked_).fights() ? picked_ : 0; }
  // Whether the art that he has chosen will take this one, too; without an art, whether he keeps to him.
  bool will_meet(int place) const;
  void flee() { flees_ = true; }
  int potions_left = 99;

 private:
  // What matters at every step, as it is from one round of blows to the next.
  struct Pace {
    bool forceful = false, heals = false, suffers = false;
    double speed = 0, lift = 0;  // toward the ready mark; the lift is added to all else
    double charge = 0;           // what he gathers for his art at a step
  };
  struct Order {
    Art art;
    Item item;
  };
  struct Aim {
    int place = 0, row = 0, column = 0;
  };
  struct Reach {
    int target, range;
  };
  Place& place(int number) { return places_[std::size_t(number - 1)]; }
  Place& hero_place() { return places_[0]; }
  Pace& pace(const Place& p) { return paces_[std::size_t(p.number - 1)]; }
  const Pace& pace(const Place& p) const { return paces_[std::size_t(p.number - 1)]; }

  // battle.cpp: time
  void step();
  void tire();
  void look_at_everybody();
  void endure(Place&);
  void gather(Place&);
  double speed(const Place&) const;
  void set_out(Place&, Art);
  void strike_at_once(Place& p) { p.gauge = strikes; }

  // choices.cpp: what others choose
  void choose(Place&);
  Art choice_of(const Place&) const;
  void recover(const Place&) const;

  // orders.cpp: what the hero does
  void aim(int place);
  void ready_hero(bool just_now);
  void choose_for_hero();
  void carry_out();
  void recover_by_inner_art();
  void recover_by_light_art() const;
  void try_to_flee();

  // turns.cpp, heros_turn.cpp, support.cpp: blows and help
  void act();
  void take_turn(Place&);
  void strike_plainly(const Place&, Action&);
  void attack(const Place&, Action&);
  int target_of(const Place&) const;
  int weakest(int from, int to, bool strongest = false) const;
  void hit(const Place& striker, int target, Art, Action&) const;
  bool is_met(Reach, int place) const;
  void hit_enemies(const Place& striker, Reach, Art, Action&) const;
  void heros_turn();
  void heros_attack(Action&);
  Aim corrected(Aim) const;
  Reach heros_reach(Art) const;
  void help(const Place&, Action&, double heros_cost = 0);
  void perform(Action&, double heros_cost = 0);
  void gather_anew(Art last);

  std::array<Place, places> places_;
  std::array<Pace, places> paces_;
  std::optional<Order> order_;
  Aim aim_;
  int picked_ = 0;
  bool everybody_ = false;  // the formation carries the hero's next art to all enemies
  bool flees_ = false, fled_ = false, told_of_weakness_ = false;
  double step_ = 100, afterglow_ = 0;  // what the inner art heals once more with the next action
  int enemies_ = 0, ours_ = 0;         // the living, counted once a round
};
