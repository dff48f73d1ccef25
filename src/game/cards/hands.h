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

// The hero picks his five cards and deals them to himself. Waits.
void pick_hand(Node& picker);
