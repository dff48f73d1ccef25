// What only a battle shows.
#include "game/media/pictures.h"

#include <cmath>

#include "art/parts/letters.h"
#include "art/parts/parts.h"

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

// Words in the middle of a fight, and the tail towards who says them.
template <int side>
void bubble(Brush& b, const Asked& asked) {
  const double left = side < 0 ? 22 : 4, right = asked.width - 4, y = asked.height * 0.62;
  parts::sheet(b, {(left + right) / 2, asked.height / 2, right - left, asked.height - 12});
  if (side < 0) b.flat({{left + 1, y - 7}, {left - 13, y + 6}, {left + 1, y + 6}}, rgb(0xf3e9d2), 1, 1.3);
}

// One stroke of red or of ink, running dry at its end.
void stroke(Brush& b, const Asked& asked, atelier::Colour colour) {
  const double w = asked.width, h = asked.height;
  for (int i = 0; i < 5; ++i)
    b.stroke(
        atelier::softened(
            {{w * 0.03 - i, h * (0.56 - i * 0.02)}, {w * 0.3, h * 0.53}, {w * 0.66, h * 0.5}, {w * 0.98, h * 0.44}},
            12),
        h * (0.8 - i * 0.03), colour, 0.55, 1.5, atelier::even);
  for (int i = 0; i < 16; ++i) {
    const double y = h * b.any(0.2, 0.8);
    b.line({{w * b.any(0.7, 0.85), y}, {w * b.any(0.9, 1), y - b.any(1, 5)}}, b.any(0.6, h / 40), colour, 0.8);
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

const Painted battle_rail(0x56160069, {400, 38}, rail, 4), battle_bubble(0x5616004b, {176, 73}, bubble<-1>, 10),
    battle_shout(0x5616004a, {177, 73}, bubble<1>, 10), battle_name(0x56160066, {178, 44}, name_stroke, 10),
    battle_won(0x5616004c, {311, 172}, won, 20), battle_lost(0x5616004d, {323, 161}, lost, 20),
    battle_ring(0x56180001, {72, 24}, ring), battle_held(0x56180010, {21, 21}, suffering<0xc08a1a>, 2),
    battle_poisoned(0x56180011, {21, 21}, suffering<0x4d7d3a>, 2),
    battle_stunned(0x56180012, {21, 21}, suffering<0x74488f>, 2),
    battle_slowed(0x56180013, {21, 21}, suffering<0x3f6d96>, 2);
