#pragma once
#include "engine/node.h"
#include "game/cards/cards.h"
#include "game/media/cards.h"

// Hands at the sides of the card table: five cards each, spread like a fan.

void show_card(Node& picture, Card, CardFrame);

enum class Edge { left = -1, right = 1 };
struct Lies {
  double x = 0, y = 0, size = 1, turn = 0;
};
Lies in_fan(int place, Edge);  // 1 is the uppermost
Lies raised(int place, Edge);  // towards the table: the card that is meant
void put(Node& card, const Lies&);
void move(Node& card, const Lies& to);
// Over all others to another place; it takes as long as `flight`.
void fly(Node& card, const Lies& from, const Lies& to);
inline constexpr double flight = motion::slow;

// The hero's hand on the table. A card swings out under the mouse, and stays so once it is chosen. A click on `c1` lays
// it there.
class HerosHand : public Component {
 public:
  int chosen() const { return chosen_; }  // 1 to 5; 0 for none
  // Whether he may choose now. What he had chosen before is forgotten.
  void open(bool opens) { is_open_ = opens, chosen_ = 0; }

 private:
  void start() override;
  void roll_over(Node&) override;
  void roll_out(Node&) override;
  void click(Node&) override;

  int chosen_ = 0;
  bool is_open_ = true;
};

// The hero picks his five cards and deals them to himself: false when he leaves instead. Waits.
bool pick_hand(Node& picker);
