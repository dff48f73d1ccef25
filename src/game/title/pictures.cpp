// What lies around the game's name.
#include "game/media/pictures.h"

#include "art/parts/parts.h"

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
