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
  s.round({0, -25}, 3.7, 4.2, sandstone, 0.7);
  s.spot({0, -27.4}, 3.9, 2.8, s.mood.ink);
  s.spot({0, -31}, 1.7, 1.8, s.mood.ink);
}

void crowd(Scene& s, Look look) {
  for (int row = 0; row < 2; ++row)
    for (int i = 0; i < 9; ++i)
      s.put(lone_figure, {i * 15 - 60 + row * 7 + s.any(-3, 3), row * 7 + s.any(-2, 2)}, s.any(0.85, 1.05),
            look == "blue" ? Look() : robes[s.random() % std::size(robes)].word);
}

}  // namespace

const std::vector<Prop> crowds{
    {"lone figure", lone_figure, {"red", "green", "brown", "violet"}},
    {"crowd", crowd, {"blue"}},
};

}  // namespace atelier::places
