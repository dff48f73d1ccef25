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

// People far off: a dark head, a robe.
void lone_figure(Scene& s, Look look) {
  s.shadow({0, 0}, 9, 2.4);
  s.shape({{-7, 0}, {-6, -14}, {-4, -21}, {4, -21}, {6, -14}, {7, 0}},
          look.empty() ? robes[0].colour : called(look, robes).colour, 0.9);
  s.rule({-5.6, -12}, {5.6, -12}, 1.6, 0.55);  // a sash, sleeves folded before it
  s.curve({{-5, -19}, {-7.6, -13}, {-2, -10.5}}, 1.5, s.mood.ink, 0.5);
  s.curve({{5, -19}, {7.6, -13}, {2, -10.5}}, 1.5, s.mood.ink, 0.5);
  s.round({0, -25}, 3.7, 4.2, sandstone, 0.7);
  if (s.any(0, 1) < 0.3) return s.cut({{-8, -25.6}, {0, -32}, {8, -25.6}}, rgb(0xc9a862), 0.8);  // of straw
  s.spot({0, -27.4}, 3.9, 2.8, s.mood.ink);
  s.spot({0, -31}, 1.7, 1.8, s.mood.ink);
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
