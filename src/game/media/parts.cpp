// What screens are made of: data/parts.json knows these numbers. A screen that gives a picture of its own, so that a
// file can replace it alone, gets the same paper and wood.
#include "art/parts/parts.h"

#include "game/media/pictures.h"

namespace parts = atelier::parts;
using atelier::Brush;
using parts::Box;
using parts::Is;

namespace {

Box box_of(const Asked& asked) { return {asked.width / 2, asked.height / 2, asked.width, asked.height}; }

// The states of a button are its frames. A place has more, through the day.
Is state(const Asked& asked) { return asked.frame <= int(Is::off) ? Is(asked.frame) : Is::usual; }

template <void (*paint)(Brush&, const Box&)>
void still(Brush& brush, const Asked& asked) {
  paint(brush, box_of(asked));
}
template <void (*paint)(Brush&, const Box&, Is)>
void with_states(Brush& brush, const Asked& asked) {
  paint(brush, box_of(asked), state(asked));
}
template <void (*paint)(Brush&, const Box&, const std::string&, double, Is)>
void wooden(Brush& brush, const Asked& asked) {
  paint(brush, box_of(asked), "", 16, state(asked));
}
template <Box (*paint)(Brush&, const Box&, double)>
void scroll(Brush& brush, const Asked& asked) {
  paint(brush, box_of(asked), asked.height < 150 ? 10 : 13);
}
template <parts::To to>
void arrow(Brush& brush, const Asked& asked) {
  parts::arrow(brush, box_of(asked), to, state(asked));
}

void slot(Brush& brush, const Asked& asked) { parts::slot(brush, box_of(asked)); }
void stamp(Brush& brush, const Asked& asked) { parts::stamp(brush, box_of(asked), "", 16); }
void entry(Brush& brush, const Asked& asked) { parts::entry(brush, box_of(asked), asked.frame == 1); }
// These two stand before the words.
void lozenge(Brush& brush, const Asked& asked) { parts::lozenge(brush, {-10, asked.height / 2}); }
void coins(Brush& brush, const Asked& asked) { parts::coin_pair(brush, {-20, asked.height / 2}, 8.5); }

template <bool done>
void tick(Brush& brush, const Asked& asked) {
  parts::tick(brush, box_of(asked), done);
}

template <bool golden>
void leaf(Brush& brush, const Asked& asked) {
  parts::leaf(brush, box_of(asked), golden, state(asked));
}

void line(Brush& brush, const Asked& asked) {
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, 1);
  brush.fade({0, 0}, atelier::rgb(0x4a3826), 0.55, {asked.width, 0}, atelier::rgb(0x4a3826), 0);
}

void label(Brush& brush, const Asked& asked) {
  const bool lit = state(asked) == Is::hovered || state(asked) == Is::pressed;
  const double w = asked.width, h = asked.height;
  brush.pane({w / 2, h / 2}, w, h, std::min({6.0, w / 2, h / 2}));
  brush.fill(atelier::rgb(lit ? 0xa63b2b : 0x241a12), lit ? 0.95 : 0.82);
}

// Paper that can be chosen.
template <void (*paint)(Brush&, const Box&)>
void page(Brush& brush, const Asked& asked) {
  paint(brush, box_of(asked));
  if (state(asked) != Is::usual) parts::thing_rim(brush, box_of(asked).grown(-2), Is::chosen);
}

// A name in a list.
void strip(Brush& brush, const Asked& asked) {
  if (state(asked) == Is::usual || state(asked) == Is::off) return parts::field(brush, box_of(asked));
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height, 4);
  brush.fill(atelier::cinnabar, 0.9);
}

// One that nobody has to read any more is grey.
void pinned_notice(Brush& brush, const Asked& asked) {
  const Box box = box_of(asked);
  parts::tag(brush, box);
  parts::nail(brush, {box.x, box.top() + 13});
  if (state(asked) == Is::off) {
    brush.pane({box.x, box.y}, box.width, box.height, 5);
    brush.fill(atelier::rgb(0x6f675a), 0.45);
  } else if (state(asked) != Is::usual) {
    parts::thing_rim(brush, box.grown(-2), state(asked));
  }
}

// An answer that lies under the mouse.
void red_board(Brush& brush, const Asked& asked) { parts::board(brush, box_of(asked), "", 16, Is::hovered); }

// Under words that can be clicked.
void underline(Brush& brush, const Asked& asked) {
  const bool lit = state(asked) == Is::hovered || state(asked) == Is::pressed;
  const atelier::Colour colour = atelier::rgb(state(asked) == Is::off ? 0xab9f88 : lit ? 0xa63b2b : 0x5c3a26);
  const double w = asked.width, y = asked.height - 2;
  brush.dash({4, y}, {w - 4, y}, lit ? 2.2 : 1.3, colour, 0.7);
}

// What a bar is filled with takes its colour from the light on it.
void trough(Brush& brush, const Asked& asked) {
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height, std::min(asked.width, asked.height) / 2);
  brush.fill(atelier::rgb(0x241a12), 0.78);
}
template <std::uint32_t colour>
void bar(Brush& brush, const Asked& asked) {
  brush.pane({asked.width / 2, asked.height / 2}, asked.width, asked.height, std::min(asked.width, asked.height) / 2);
  const atelier::Colour full = atelier::rgb(colour);
  brush.fade({0, 0}, atelier::lighter(full, 0.32), 1, {0, asked.height}, full, 1);
}

// What lies behind a question steps back.
void veil(Brush& brush, const Asked&) {
  brush.set(atelier::rgb(0x1a130a), 0.45);
  cairo_paint(brush.cr);
}

// Above, right, below and left of a view that doesn't fill its window.
void frame_of_view(Brush& brush, const Asked& asked) {
  const bool upright = asked.frame % 2 == 1;
  brush.placed({asked.width / 2, asked.height / 2}, 1, asked.frame * atelier::pi / 2, [&] {
    parts::beam(brush, {0, 0, upright ? asked.height : asked.width, upright ? asked.width : asked.height});
  });
}

// A stroke of ink on which white letters stand, whatever lies below.
void ink_stroke(Brush& brush, const Asked& asked) {
  cairo_pattern_t* stroke = cairo_pattern_create_linear(0, 0, asked.width, 0);
  const auto& [r, g, b] = atelier::ink;
  for (const auto& [at, alpha] : {std::pair{0.0, 0.0}, {0.11, 0.85}, {0.89, 0.85}, {1.0, 0.0}})
    cairo_pattern_add_color_stop_rgba(stroke, at, r, g, b, alpha);
  cairo_set_source(brush.cr, stroke);
  cairo_paint(brush.cr);
  cairo_pattern_destroy(stroke);
}

struct Part {
  std::uint32_t digits;
  PictureSize size;
  Painted::Paint paint;
  double margin = 0;
};
constexpr auto sheet = still<parts::sheet>, large_sheet = still<parts::painted_sheet>, slate = still<parts::slate>;
constexpr auto board = wooden<parts::board>;
constexpr Part all[] = {
    {0x56300001, {420, 180}, sheet, 10},
    {0x56300002, {817, 440}, large_sheet, 10},
    {0x56300003, {230, 170}, still<parts::field>, 1},
    {0x56300004, {180, 400}, scroll<parts::hanging_scroll>, 10},
    {0x56300005, {551, 183}, scroll<parts::hand_scroll>, 10},
    {0x56300006, {200, 22}, lozenge, 20},
    {0x56300007, {100, 1}, line, 1},
    {0x56300008, {400, 1}, still<parts::rule>, 1},
    {0x56300009, {24, 24}, stamp, 2},
    {0x5630000a, {110, 24}, coins, 34},
    {0x5630000b, {200, 38}, still<parts::reply>, 20},
    {0x5630000c, {86, 240}, page<parts::tag>, 10},
    {0x5630000d, {70, 372}, pinned_notice, 10},
    {0x5630000e, {244, 46}, leaf<false>, 6},
    {0x5630000f, {244, 46}, leaf<true>, 6},
    {0x56300016, {200, 27}, strip, 1},
    {0x56300010, {120, 38}, board, 4},
    {0x56300011, {92, 32}, wooden<parts::tab>, 6},
    {0x56300012, {380, 120}, slate, 8},
    {0x56300013, {817, 440}, still<parts::planks>, 10},
    {0x56300014, {84, 26}, label},
    {0x56300017, {853, 56}, still<parts::beam>, 10},
    {0x56300018, {853, 56}, frame_of_view},
    {0x56300020, {24, 24}, arrow<parts::To::left>, 3},
    {0x56300021, {24, 24}, arrow<parts::To::right>, 3},
    {0x56300022, {24, 24}, arrow<parts::To::up>, 3},
    {0x56300023, {24, 24}, arrow<parts::To::down>, 3},
    {0x56300024, {32, 32}, with_states<parts::closing_seal>, 4},
    {0x56300025, {76, 24}, underline, 1},
    {0x56300026, {240, 44}, entry, 1},
    {0x56300027, {136, 13}, trough},
    {0x56300028, {134, 11}, bar<0xe0e0e0>},
    {0x56300030, {56, 56}, slot},
    {0x56300031, {56, 56}, with_states<parts::thing_rim>, 8},
    {0x56300032, {78, 48}, with_states<parts::view_rim>, 4},
    {0x56300033, {56, 56}, with_states<parts::medal_rim>, 6},
    {0x56300034, {370, 282}, still<parts::picture_frame>, 12},
    {0x56300040, {853, 480}, veil},

    // Numbers of single screens
    {0x56160014, {32, 32}, with_states<parts::closing_seal>, 4},
    {0x56062, {86, 34}, board, 4},
    {0x5616008b, {420, 34}, ink_stroke},
    {0x560a0014, {60, 18}, label},
    {0x56161001, {320, 240}, sheet, 10},
    {0x560a0004, {86, 34}, board, 4},
    {0x560a003b, {420, 180}, sheet, 10},
    {0x560a003d, {190, 36}, board, 4},
    {0x560a003e, {276, 30}, slate, 8},
    {0x56160065, {300, 34}, board, 4},
    {0x560a0015, {111, 10}, bar<0xb3392c>},
    {0x560a0016, {111, 10}, bar<0x3f6d96>},
    {0x560a0017, {111, 10}, bar<0xc58a3a>},
    {0x56160020, {551, 183}, scroll<parts::hand_scroll>, 10},
    {0x56160043, {720, 420}, large_sheet, 10},
    {0x5616001d, {640, 380}, large_sheet, 10},
    {0x56160047, {720, 228}, sheet, 10},
    {0x56160041, {784, 316}, sheet, 10},
    {0x56160045, {360, 92}, still<parts::balloon>, 20},
    {0x56160025, {720, 156}, sheet, 10},
    {0x56160048, {400, 100}, sheet, 10},
    {0x56160072, {22, 22}, tick<true>, 2},
    {0x56160073, {22, 22}, tick<false>, 2},
    {0x56160074, {768, 76}, page<parts::sheet>, 10},
    {0x560a0220, {244, 280}, page<parts::sheet>, 10},
    {0x5625000a, {418, 22}, trough},
    {0x5625000b, {400, 18}, bar<0x3f6d96>},
    {0x5606, {70, 60}, sheet, 10},
    {0x5604, {124, 46}, board, 4},
    {0x560a01, {60, 40}, board, 4},
    {0x560a, {320, 160}, sheet, 10},
    {0x56032003, {470, 26}, red_board, 4},
    {0x5603, {200, 40}, entry, 1},
    {0x5614, {616, 36}, red_board, 4},
    {0x5616, {120, 40}, board, 4},
};
const std::vector<Painted> registered = [] {
  std::vector<Painted> painted;
  painted.reserve(std::size(all));  // they are known by their place
  for (const Part& p : all) painted.emplace_back(p.digits, p.size, p.paint, p.margin);
  return painted;
}();

}  // namespace

// 0x56300101 to 0x56300106 are its faces.
const Painted die(
    0x563001, {84, 84},
    [](Brush& brush, const Asked& asked) {
      parts::die(brush, box_of(asked), int(asked.number() & 0xff), state(asked));
    },
    8);

// 0x5630020a are ten, in the colour of the light.
const Painted steps(0x563002, {126, 14}, [](Brush& brush, const Asked& asked) {
  constexpr double gap = 4;
  const int count = std::max(1, int(asked.number() & 0xff));
  const double each = asked.width / count;
  for (int step = 0; step < count; ++step) {
    brush.pane({(step + 0.5) * each, asked.height / 2}, each - gap, asked.height, 4);
    brush.fill(atelier::rgb(0xf0f0f0));
  }
});

// Click to go on. It blinks.
const Painted marker(0x3301, {16, 11}, {2, 450}, [](Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  brush.straight({{0, 0}, {w, 0}, {w / 2, h}});
  brush.fill(atelier::cinnabar, asked.frame == 0 ? 1 : 0.25);
});

// It twinkles.
const Painted sparkle(0x33010001, {28, 28}, {12, 90}, [](Brush& brush, const Asked& asked) {
  const double size = 0.8 + 0.2 * std::sin(asked.frame * 2 * atelier::pi / 12);
  parts::sparkle(brush, {asked.width / 2, asked.height / 2}, asked.width * 0.36 * size);
});

// How fond somebody is of the hero.
const Painted heart(0x5616008a, {16, 16}, [](Brush& brush, const Asked& asked) {
  const double w = asked.width, h = asked.height;
  cairo_move_to(brush.cr, w / 2, h * 0.95);
  cairo_curve_to(brush.cr, -w * 0.3, h * 0.4, w * 0.2, -h * 0.25, w / 2, h * 0.3);
  cairo_curve_to(brush.cr, w * 0.8, -h * 0.25, w * 1.3, h * 0.4, w / 2, h * 0.95);
  brush.fill(atelier::cinnabar, 0.9);
});
