#include <utility>

#include "art/places/props/props.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

struct Robe {
  Look word;
  Colour colour;
};
const Robe robes[] = {{"blue", dusk_blue},
                      {"red", rgb(0x8a4a40)},
                      {"green", rgb(0x6a7a5a)},
                      {"brown", rgb(0xb09a70)},
                      {"violet", rgb(0x6a5a70)}};

// From the shoulder to wherever the hand is.
void sleeve(Scene& s, Point hand, Colour cloth) {
  const double side = hand.x < 0 ? -1 : 1;
  const Point shoulder{side * 3.2, -18.8}, elbow = (shoulder + hand) * 0.5 + Point{side * 1.2, 1};
  for (const auto& [width, colour] : {std::pair{4.0, s.darker(cloth, 0.8)}, {2.9, cloth}}) {
    s.along({shoulder, elbow, hand});
    s.bars(width, colour);
  }
  s.spot(hand + Point{0, 0.8}, 1.3, 1.3, sandstone);
}

// People far off: in a long robe or in trousers, at rest, at work or with much to tell.
void lone_figure(Scene& s, Look look) {
  const Colour cloth = look.empty() ? robes[0].colour : called(look, robes).colour, dark = s.darker(cloth, 0.5);
  constexpr Point hands[] = {{6.6, -10}, {6, -9}, {2, -13}, {9.6, -17}};
  const double hem = s.chance(0.5) ? -9 : -2.6, step = s.any(1.8, 3.4);
  s.shadow({0, 0}, 9, 2.4);
  for (double side : {-1, 1}) {
    s.along({{side * 1.8, -10}, {side * step, -1.6}});
    s.bars(2.6, dark);
    s.dash({side * step - 1, -0.4}, {side * step + 1.6, -0.4}, 1.8, s.mood.ink);
  }
  sleeve(s, {-6.4, -10}, cloth);
  s.shape({{-5.4, hem}, {-3.6, -14}, {-4.4, -20}, {0, -21.4}, {4.4, -20}, {3.6, -14}, {5.4, hem}}, cloth, 0.9);
  s.dash({-3.4, -13.4}, {3.4, -13.4}, 1.3, dark);
  s.dash({-1.6, -21}, {0.8, -16.6}, 1, rgb(0xf0e6d0));
  sleeve(s, hands[s.random() % std::size(hands)], cloth);
  s.round({0, -24.4}, 3, 3.5, sandstone, 0.7);
  if (s.chance(0.3)) return s.cut({{-7, -25}, {0, -30.6}, {7, -25}}, rgb(0xc9a862), 0.8);  // of straw
  s.spot({0, -26.2}, 3.2, s.chance(0.4) ? 3.4 : 2.2, s.mood.ink);
  s.spot({0, -29.4}, 1.4, 1.5, s.mood.ink);
}

// They stand in twos and threes.
void crowd(Scene& s, Look look) {
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 6; ++i)
      s.put(lone_figure, {(i - 2.5) * 19 + (i / 2 - 1) * 16 + (row - 1) * 9 + s.any(-3, 3), row * 9 + s.any(-4, 3)},
            s.any(0.82, 1.08), look == "blue" ? Look() : robes[s.random() % std::size(robes)].word);
}

}  // namespace

const std::vector<Prop> crowds{
    {"lone figure", lone_figure, {"red", "green", "brown", "violet"}},
    {"crowd", crowd, {"blue"}},
};

}  // namespace atelier::places
