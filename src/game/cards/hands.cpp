#include "game/cards/hands.h"

#include "engine/sound.h"

void show_card(Node& picture, Card card, CardFrame frame) {
  picture.show(card_pictures + std::uint32_t(card.number));
  picture.frame(frame);
}

Lies in_fan(int place, Edge edge) {
  const int side = int(edge), up = 3 - place;
  return {side * (370.0 + 5 * up * up), 65.0 * up, 1, 8.0 * up * side};
}
Lies raised(int place, Edge edge) {
  const Lies rests = in_fan(place, edge);
  return {rests.x - int(edge) * 20, rests.y * 1.05, 1.1, rests.turn};
}

void put(Node& card, const Lies& at) {
  card.place(at.x, at.y);
  card.scale_x = card.scale_y = at.size;
  card.rotation = at.turn;
}

void move(Node& card, const Lies& to) {
  using namespace motion;
  for (const auto& [what, value] : {std::pair{"x", to.x}, {"y", to.y}, {"rotation", to.turn}})
    card.tween(what, {{quick, value, arrive}});
  for (const char* side : {"scale_x", "scale_y"}) card.tween(side, {{quick, to.size, answer}});
}

void fly(Node& card, const Lies& from, const Lies& to) {
  using namespace motion;
  constexpr double higher = 22, larger = 1.16;
  card.raise();
  const auto way = [&](const char* what, double begins, double middle, double ends) {
    card.tween(what, {{0, begins}, {flight / 2, middle, leave}, {flight, ends, arrive}});
  };
  way("x", from.x, (from.x + to.x) / 2, to.x);
  way("y", from.y, (from.y + to.y) / 2 + higher, to.y);
  way("rotation", from.turn, (from.turn + to.turn) / 2, to.turn);
  for (const char* side : {"scale_x", "scale_y"}) way(side, from.size, (from.size + to.size) / 2 * larger, to.size);
}

// ---- The hero's hand

const ComponentType<HerosHand> c_card_anim{"c_card_anim"};

// A place on the table may lie among them: it has no number.
void HerosHand::start() {
  for (const auto& card : node().children())
    if (card->data > 0) put(*card, in_fan(card->data, Edge::right));
}
void HerosHand::roll_over(Node& card) {
  if (is_open_ && card.data > 0 && card.data != chosen_) move(card, raised(card.data, Edge::right));
}
void HerosHand::roll_out(Node& card) {
  if (is_open_ && card.data > 0 && card.data != chosen_) move(card, in_fan(card.data, Edge::right));
}
void HerosHand::click(Node& card) {
  if (!is_open_) return;
  play_sound(click_sound);
  const bool lays = card.name == "c1";
  for (const auto& each : node().children())
    if (each->data > 0 && each->data == chosen_)
      move(*each, lays ? Lies{card.x(), card.y()} : in_fan(chosen_, Edge::right));
  if (lays) return;
  chosen_ = card.data == chosen_ ? 0 : card.data;
  if (chosen_) move(card, raised(chosen_, Edge::right));
}
