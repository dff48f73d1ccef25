// The game's name, written with a large brush, and its seal.
#include "game/media/pictures.h"

#include "art/parts/parts.h"

const Painted name(
    0x56040002, {560, 130},
    [](atelier::Brush& brush, const Asked& asked) {
      constexpr const char* letters[] = {"墨", "上", "江", "湖"};
      const atelier::Colour black = atelier::rgb(0x1d1b1a);
      for (int i = 0; i < 4; ++i) {
        const bool outer = i == 0 || i == 3;  // no two sit quite alike
        const atelier::Point middle{asked.width * (0.12 + 0.2535 * i), asked.height * (i % 2 ? 0.55 : 0.45)};
        brush.wash(middle, asked.height * 0.6, asked.height * 0.52, atelier::rgb(0xfaf3e2), 0.6);
        brush.write(letters[i], middle, asked.height * (outer ? 0.94 : 0.85), black);
      }
    },
    24);

const Painted seal(0x56040003, {28, 58}, [](atelier::Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  atelier::parts::stamp(brush, {w / 2, h / 2, w - 2, h - 2}, "江湖", w * 0.7);
});

// A scroll's paper, where a text that goes on runs out.
const Painted paper(0x56040004, {340, 24}, [](atelier::Brush& brush, const Asked& asked) {
  const atelier::Colour colour = atelier::rgb(0xece2ca);
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height);
  brush.fade({0, 0}, colour, 0, {0, asked.height * 0.8}, colour, 1);
});

// Snow light around the scroll of a life that has ended.
const Painted snow_light(0x56040005, {560, 480}, [](atelier::Brush& brush, const Asked& asked) {
  brush.wash({asked.width / 2, asked.height / 2}, asked.width / 2, asked.height / 2, atelier::rgb(0xb9c4cc), 0.34);
});

const Painted mist(0x56040006, {760, 110}, [](atelier::Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  for (const double x : {0.3, 0.5, 0.68})
    brush.wash({w * x, h * (0.35 + x * 0.3)}, w * 0.3, h * 0.34, atelier::rgb(0xfbf5e6), 0.5);
});
