// Cards are square and lie on tables, so they look the same at any size and turn.
#include "art/parts/letters.h"
#include "art/parts/surfaces.h"

namespace atelier::parts {

namespace {

double round_of(const Box& card) { return card.width * 0.08; }

// The body of a card, and where its face is.
Box body(Brush& b, const Box& card, Colour c) {
  rounded(b, card.moved(0, card.width * 0.015), round_of(card));
  b.fill(dusk, 0.35);
  shaded(b, card, round_of(card), lighter(c, 0.15), darker(c, 0.2));
  rim(b, card.grown(-0.5), round_of(card), darker(c, 0.6), 1);
  const Box face = card.grown(card.width * -0.055);
  rounded(b, face, round_of(card) * 0.55);
  return face;
}

}  // namespace

void card(Brush& b, const Box& box, const Inside& inside, Colour of_rim) {
  const Box face = body(b, box, of_rim);
  b.within([&] { b.placed(face.middle(), 1, [&] { inside(b); }); });
  b.outline(1, darker(of_rim, 0.6), 0.8);
}

void card_back(Brush& b, const Box& box) {
  const Box face = body(b, box, red);
  b.outline(1, fine_brass);
  stamp(b, {face.x, face.y, face.width * 0.6, face.height * 0.6}, "侠", face.width * 0.42);
}

void card_value(Brush& b, const Box& card, Edge edge, int value) {
  constexpr Point sides[] = {{0, -1}, {-1, 0}, {1, 0}, {0, 1}};
  const double r = card.width * 0.105, away = card.width / 2 - r * 0.92;
  const Point at = card.middle() + sides[int(edge)] * away;
  b.oval(at, r, r);
  b.fill(lacquer, 0.93);
  b.outline(card.width * 0.012, fine_brass, 0.7);
  write(b, {at.x, at.y, 2 * r, 2 * r}, std::to_string(value),
        {.size = r * (value > 9 ? 1.3 : 1.55), .colour = value > 9 ? rgb(0xf0b95a) : letters_on_wood});
}

void card_corner(Brush& b, const Box& card, Colour c) {
  const double size = card.width * 0.14;
  const Point at{card.left() + card.width * 0.135, card.top() + card.width * 0.135};
  b.pane(at, size, size, size * 0.2);
  b.fill_edged(c, card.width * 0.012);
}

}  // namespace atelier::parts
