// What only a battle shows.
#include "game/media/pictures.h"

#include <cmath>

#include "art/parts/letters.h"
#include "art/parts/parts.h"
#include "art/things/shapes.h"

namespace parts = atelier::parts;
using atelier::Brush;
using atelier::rgb;

namespace {

// The rail on which faces glide: up to 备 one waits, from there the art gathers until 出.
void rail(Brush& b, const Asked& asked) {
  constexpr double ready = 193, strikes = 373, middle = 24;  // from its left end; the gauge begins at 43
  parts::planks(b, {asked.width / 2 + 7, middle, asked.width - 34, 12});
  const auto groove = [&](double from, double to, std::uint32_t light, std::uint32_t dark) {
    b.pane({(from + to) / 2, middle}, to - from, 5, 2.5);
    b.fade({0, middle - 3}, rgb(light), 1, {0, middle + 3}, rgb(dark), 1);
  };
  groove(44, ready - 1, 0xd9cba4, 0xb3a076);
  groove(ready + 15, strikes, 0xe0806a, 0xa63b2b);
  for (const auto& [x, word, colour] : {std::tuple{ready, "备", rgb(0x4a2f22)}, {strikes, "出", atelier::cinnabar}}) {
    b.dot({x, middle}, 9.3, rgb(0xe6c673));
    b.dot({x, middle}, 8, colour);
    b.write(word, {x, middle}, 11, atelier::cream);
  }
}

// Words in the middle of a fight; the tail hangs down to who says them.
template <int side>
void bubble(Brush& b, const Asked& asked) {
  const double w = asked.width, h = asked.height, x = side < 0 ? 14 : w - 14;
  const atelier::Points tail{{x - 6, h - 3}, {x + 6, h - 3}, {x + side * 7, h + 8}};
  b.pane({w / 2 + 1, h / 2 + 2}, w, h, 8);
  b.fill(rgb(0x1a130a), 0.3);
  b.flat(tail, rgb(0xf6eeda), 1, 1.6, rgb(0x4a3826));
  b.pane({w / 2, h / 2}, w - 1, h - 1, 8);
  b.fill_edged(rgb(0xf6eeda), 1.4, 1, rgb(0x4a3826));
  b.flat({{x - 5, h - 3}, {x + 5, h - 3}, {x + side * 3, h}}, rgb(0xf6eeda));
}

// Where an art or a thing could lie: a flower of gold in the lacquer.
void inlay(Brush& b, const Asked& asked) {
  atelier::things::sign(b, "plum", {asked.width / 2, asked.height / 2}, asked.height / 40, rgb(0xd0a650), 0.5);
}

// Behind the last blow when it can be had.
void glow(Brush& b, const Asked& asked) {
  for (int i = 0; i < 7; ++i) {
    b.pane({asked.width / 2, asked.height / 2}, asked.width + 2 + i * 1.6, asked.height + 2 + i * 1.6, 4 + i);
    b.fill(rgb(i < 3 ? 0xffd45a : 0xff8a2a), 0.26 - i * 0.025);
  }
}

// One stroke of red or of ink: pressed down at once, running dry at its end.
void stroke(Brush& b, const Asked& asked, atelier::Colour colour) {
  const double w = asked.width, h = asked.height;
  const auto middle = [&](double x) { return h * (0.54 - 0.07 * x / w); };
  atelier::Points edge;
  const auto along = [&](int from, int to, double side) {
    for (int i = from; i != to; i += from < to ? 1 : -1) {
      const double x = w * i / 24, swells = 0.34 + 0.06 * std::sin(x / w * 2.6 + 0.4);
      edge.push_back({x, middle(x) + side * h * (swells + 0.02 * atelier::noise(i * 0.5, side < 0 ? 3 : 8))});
    }
  };
  // The hairs of the brush end where they like.
  const auto across = [&](double x, double side, double shortest, double longest) {
    constexpr int hairs = 13;
    for (int i = 0; i < hairs; ++i) {
      const double up = side * (2 * (i + 0.5) / hairs - 1), y = middle(x) + up * h * 0.36;
      const double reach = b.any(shortest, longest) * (1 - 0.5 * up * up);
      edge.push_back({x + side * reach, y - 0.4});
      edge.push_back({x + side * reach * b.any(0.1, 0.5), y - side * h * 0.02});
    }
  };
  along(1, 23, -1);
  across(w * 0.955, 1, h * 0.1, h * 0.34);
  along(23, 1, 1);
  across(w * 0.03, -1, 0, h * 0.1);
  b.straight(edge);
  b.fill(colour, 0.95);
  for (int i = 0; i < 9; ++i) {
    const double y = middle(w * 0.9) + h * b.any(-0.32, 0.32), from = w * b.any(0.74, 0.9);
    b.line({{from, y}, {w, y - h * 0.01}}, b.any(0.4, 1.4), rgb(0xf4e4c8), 0.4);
  }
}
void name_stroke(Brush& b, const Asked& asked) { stroke(b, asked, rgb(0x9c2f21)); }

void outcome(Brush& b, const Asked& asked, const char* word, atelier::Colour colour, atelier::Colour letters) {
  const double w = asked.width, h = asked.height;
  b.wash({w / 2, h / 2}, w * 0.56, h * 0.56, rgb(0xffe9b0), 0.75);
  b.placed({0, h * 0.16}, 1, [&] { stroke(b, {asked.id, w, h * 0.72, 0}, colour); });
  for (int i = 0; i < 40; ++i)
    b.dot({w * b.any(0.02, 0.98), h * b.any(0.06, 0.94)}, b.any(0.8, 3.2), i % 3 ? colour : atelier::old_gold, 0.85);
  b.write(word, {w / 2 + 3, h / 2 + 4}, 92, atelier::darker(colour, 0.6));
  b.write(word, {w / 2, h / 2}, 92, letters);
}
void won(Brush& b, const Asked& asked) { outcome(b, asked, "胜利", rgb(0x9c2f21), rgb(0xfff2cc)); }
void lost(Brush& b, const Asked& asked) { outcome(b, asked, "失败", rgb(0x2d2824), rgb(0xe9e2d2)); }

// What somebody suffers: a character on a small medal.
template <std::uint32_t colour>
void suffering(Brush& b, const Asked& asked) {
  const double r = asked.height / 2;
  b.dot({r, r + 1}, r, rgb(0x1a130a), 0.4);
  b.dot({r, r}, r - 0.5, rgb(0xf6e7bd));
  b.dot({r, r}, r - 1.8, rgb(colour));
}

// The hero stands in a ring of gold.
void ring(Brush& b, const Asked& asked) {
  for (int i = 0; i < 3; ++i) {
    b.oval({asked.width / 2, asked.height / 2}, asked.width / 2 - 4 + i, asked.height / 2 - 2 + i * 0.6);
    b.outline(1.6, rgb(0xe0a830), 0.85 - i * 0.28);
  }
}

}  // namespace

const Painted battle_rail(0x56160069, {400, 38}, rail, 4), battle_bubble(0x5616004b, {120, 40}, bubble<-1>, 12),
    battle_shout(0x5616004a, {120, 40}, bubble<1>, 12), battle_name(0x56160066, {150, 34}, name_stroke, 14),
    battle_won(0x5616004c, {311, 172}, won, 20), battle_lost(0x5616004d, {323, 161}, lost, 20),
    battle_ring(0x56180001, {72, 24}, ring), battle_held(0x56180010, {21, 21}, suffering<0xc08a1a>, 2),
    battle_poisoned(0x56180011, {21, 21}, suffering<0x4d7d3a>, 2),
    battle_stunned(0x56180012, {21, 21}, suffering<0x74488f>, 2),
    battle_slowed(0x56180013, {21, 21}, suffering<0x3f6d96>, 2), battle_hollow(0x56180023, {28, 28}, inlay),
    battle_glow(0x56180024, {28, 28}, glow, 12);
