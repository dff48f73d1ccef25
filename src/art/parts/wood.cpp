#include <algorithm>

#include "art/parts/letters.h"
#include "art/parts/surfaces.h"

namespace atelier::parts {

namespace {

struct Lacquer {
  Colour top, bottom, rim, letters;
  double gleam;
};
constexpr Lacquer at_rest{rgb(0x5e3d2b), rgb(0x35211a), rgb(0xb98f3a), rgb(0xf2e2b8), 0.1},
    lit{rgb(0xb8483a), rgb(0x7e241c), rgb(0xf0cf7a), rgb(0xfff6dc), 0.1},
    dull{rgb(0x8c7f6c), rgb(0x776a58), rgb(0xa89a80), rgb(0xc9bda4), 0.04};

}  // namespace

// Under the mouse a board turns red.
void board(Brush& b, const Box& box, const std::string& text, double letters, Is is) {
  const Lacquer& lacquer = is == Is::usual ? at_rest : is == Is::off ? dull : lit;
  const double round = std::min(box.height * 0.26, 8.0);
  rounded(b, box.moved(0, 2), round);
  b.fill(rgb(0x120c06), is == Is::pressed ? 0.15 : 0.35);
  shaded(b, box, round, lacquer.top, lacquer.bottom);
  rim(b, box, round, lacquer.rim, 1.2);
  b.line({{box.left() + round, box.top() + 2}, {box.right() - round, box.top() + 2}}, 1, white, lacquer.gleam);
  if (std::min(box.width, box.height) > 50) rim(b, box.grown(-5), round - 3, lacquer.rim, 0.7, 0.45);
  write(b, box, text, {.size = letters, .colour = lacquer.letters});
}

void tab(Brush& b, const Box& box, const std::string& text, double letters, Is is) {
  if (is != Is::chosen) return board(b, box, text, letters, is);
  shadow(b, box, 5, 3);
  shaded(b, box, 5, light_paper, rgb(0xf1e6cd));
  rim(b, box, 5, red, 1.6);
  write(b, box, text, {.size = letters, .colour = red});
}

void slate(Brush& b, const Box& box) {
  shadow(b, box, 6, 5);
  shaded(b, box, 6, rgb(0x3c2a1f), rgb(0x241812), 0.97);
  rim(b, box.grown(-0.5), 6, fine_brass, 1.1, 0.9);
  rim(b, box.grown(-3.5), 4, fine_brass, 0.6, 0.35);
}

void planks(Brush& b, const Box& box) {
  constexpr double high = 34;
  const Colour gap = rgb(0x2c1a10);
  shadow(b, box, 6);
  shaded(b, box, 6, rgb(0x7a5236), rgb(0x573824));
  rounded(b, box, 6);
  b.within([&] {
    for (double y = box.top() + high; y < box.bottom(); y += high) {
      b.dash({box.left(), y}, {box.right(), y}, 2, gap, 0.55);
      for (int i = 0; i < box.width / 26; ++i) {  // grain
        const Point from{b.any(box.left(), box.right()), y - b.any(4, 30)};
        const double length = b.any(20, 90);
        b.dash(from, from + Point{length, b.any(-1, 1)}, 1, gap, b.any(0.1, 0.3));
      }
    }
  });
  rim(b, box.grown(-4), 4, rgb(0x39231a), 8);
  rim(b, box.grown(-0.5), 6, fine_brass, 1.1, 0.8);
  rim(b, box.grown(-8), 3, fine_brass, 0.7, 0.5);
}

void beam(Brush& b, const Box& box) {
  constexpr double shade = 9, brass = 3.2;
  b.pane({box.x, box.bottom() + shade / 2}, box.width, shade);
  b.fade({0, box.bottom()}, dusk, 0.42, {0, box.bottom() + shade}, dusk, 0);
  shaded(b, box, 0, rgb(0x2b1c14), rgb(0x4a3226));
  for (int i = 0; i < box.width * box.height / 500; ++i) {  // grain
    const Point from{b.any(box.left() - 40, box.right()), b.any(box.top(), box.bottom() - 5)};
    b.dash(from, from + Point{b.any(30, 130), b.any(-0.6, 0.6)}, 1, rgb(0x1c110b), b.any(0.08, 0.26));
  }
  shaded(b, {box.x, box.bottom() - brass / 2, box.width, brass}, 0, rgb(0xe2c06a), rgb(0x8d6a2c));
}

Box label(Brush& b, Point middle, const std::string& text, double letters, Is is) {
  const Letters name{.size = letters, .colour = letters_on_wood};
  const Box box{middle.x, middle.y, width_of(b, text, name) + 14, letters + 5};
  const bool hovered = is == Is::hovered;
  rounded(b, box, 6);
  b.fill(hovered ? red : rgb(0x241a12), hovered ? 0.95 : 0.82);
  write(b, box, text, name);
  return box;
}

}  // namespace atelier::parts
