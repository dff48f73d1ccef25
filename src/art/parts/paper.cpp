#include "art/parts/letters.h"
#include "art/parts/surfaces.h"

namespace atelier::parts {

namespace {

// Hardly there.
void far_hills(Brush& b, const Box& box) {
  const Colour hill{0.4, 0.44, 0.38};
  for (int row = 0; row < 3; ++row) {
    const unsigned seed = unsigned(b.random());
    const double high = box.height * (0.34 - row * 0.09);
    Points p{{box.left(), box.bottom()}};
    for (double x = 0; x <= box.width; x += 6)
      p.push_back({box.left() + x, box.bottom() - high * (0.5 + 0.8 * rough(x / 150 + row * 9, seed, 5))});
    p.push_back({box.right(), box.bottom()});
    b.straight(p);
    b.fade({0, box.bottom() - high * 1.2}, hill, 0.13, {0, box.bottom() - high * 0.1}, hill, 0);
  }
}

void red_corners(Brush& b, const Box& box, double size) {
  for (int x : {-1, 1})
    for (int y : {-1, 1}) {
      const Point corner{box.x + x * box.width / 2, box.y + y * box.height / 2};
      b.line({corner - Point{x * size, 0}, corner}, 1.6, red, 0.9);
      b.line({corner, corner - Point{0, y * size}}, 1.6, red, 0.9);
    }
}

void sheet(Brush& b, const Box& box, bool hills) {
  shadow(b, box, 7);
  shaded(b, box, 7, light_paper, dark_paper);
  rounded(b, box, 7);
  b.within([&] {
    if (hills) far_hills(b, box);
    fibres(b, box);
  });
  const Box edge = box.grown(-4.5);
  for (double y : {edge.top(), edge.bottom()}) b.dash({edge.left(), y}, {edge.right(), y}, 2, brown, 0.8);
  for (double x : {edge.left(), edge.right()}) b.dash({x, edge.top()}, {x, edge.bottom()}, 2, brown, 0.8);
  red_corners(b, box.grown(-8.5), 9);
}

}  // namespace

void sheet(Brush& b, const Box& box) { sheet(b, box, false); }
void painted_sheet(Brush& b, const Box& box) { sheet(b, box, true); }

// The tail comes out between two points of its edge.
static void balloon(Brush& b, const Box& box, Point from, Point to, Point tip, double round) {
  shadow(b, box, round, 5);
  for (const auto& [edge, colour] : {std::pair{3.0, brown}, {0.0, rgb(0xf6eeda)}}) {
    const Point away = tip - (from + to) * 0.5, out = away * (edge / 2 / std::hypot(away.x, away.y)),
                aside = Point{-out.y, out.x};
    rounded(b, box.grown(edge / 2), round);
    b.fill(colour);
    b.straight({from - away * 0.2 - aside, to - away * 0.2 + aside, tip + out * 2.6});
    b.fill(colour);
  }
}
// Its tail points to whoever is below.
void balloon(Brush& b, const Box& box) {
  const Point tail{box.x - box.width * 0.25, box.bottom()};
  balloon(b, box, tail + Point{11, 0}, tail - Point{9, 0}, tail + Point{-15, 17}, 12);
}
// Or to whoever is on its left.
void reply(Brush& b, const Box& box) {
  const Point tail{box.left(), box.y};
  balloon(b, box, tail + Point{0, 7}, tail - Point{0, 7}, tail - Point{13, 0}, 8);
}

void field(Brush& b, const Box& box) {
  rounded(b, box, 5);
  b.fill(rgb(0x6b4c28), 0.07);
  rim(b, box.grown(-0.5), 5, brown, 0.8, 0.35);
}

void leaf(Brush& b, const Box& box, bool golden, Is is) {
  const bool lit = is == Is::hovered || is == Is::pressed;
  const Colour top = lit ? rgb(0xb8483a) : golden ? rgb(0xfffaee) : rgb(0xf3ead4);
  const Colour foot = lit ? rgb(0x7e241c) : golden ? rgb(0xf6e5c0) : rgb(0xe6dabf);
  const Colour edge = lit ? rgb(0xf0cf7a) : golden ? rgb(0xc08f2c) : brown;
  const bool stands_out = lit || golden;
  shadow(b, box, 6, lit ? 4 : 2);
  shaded(b, box, 6, top, foot);
  rim(b, box, 6, edge, stands_out ? 1.5 : 0.9, stands_out ? 1 : 0.45);
}

void tag(Brush& b, const Box& box) {
  shadow(b, box, 5, 5);
  shaded(b, box, 5, light_paper, dark_paper);
  rim(b, box.grown(-0.5), 5, brown, 1.2, 0.6);
}

void nail(Brush& b, Point middle) {
  b.dot(middle + Point{0.8, 1.6}, 5, rgb(0x2a1c10), 0.35);
  b.dot(middle, 4.6, rgb(0x5a5550));
  b.dot(middle - Point{1.2, 1.4}, 1.6, rgb(0xd8d2c4));
}

void lozenge(Brush& b, Point middle) {
  b.straight({middle + Point{0, -5}, middle + Point{5, 0}, middle + Point{0, 5}, middle + Point{-5, 0}});
  b.fill(red);
}

void heading(Brush& b, const Box& box, const std::string& text) {
  lozenge(b, {box.left() + 5, box.y});
  const double end = write(b, box.moved(15, 0), text, {.colour = ink_black, .align = Align::left}) + 8;
  if (end < box.right()) fading_line(b, {end, box.y + 1}, box.right(), 0.55);
}

void rule(Brush& b, const Box& box) {
  fading_line(b, box.middle(), box.right(), 0.5);
  fading_line(b, box.middle(), box.left(), 0.5);
}

void slot(Brush& b, const Box& box, const std::string& hint) {
  shaded(b, box, 4, rgb(0xdccfb1), rgb(0xe6dbc2));
  rim(b, box.grown(-0.5), 4, brown, 0.8, 0.32);
  b.line({{box.left() + 3, box.top() + 1.5}, {box.right() - 3, box.top() + 1.5}}, 1, rgb(0x5a4326), 0.2);
  if (!hint.empty()) write(b, box, hint, {.size = box.width * 0.42, .colour = rgb(0xa08f70), .bold = false});
}

void stamp(Brush& b, const Box& box, const std::string& text, double letters) {
  constexpr std::size_t one_character = 3;
  const Letters cream_letters{.size = letters, .colour = letters_on_wood};
  b.turned(-0.04, box.middle(), [&] {
    for (int i = 0; i < 7; ++i) {
      const double x = b.any(-0.6, 0.6);
      rounded(b, box.moved(x, b.any(-0.6, 0.6)), 2);
      b.fill(red, 0.36);
    }
    const double high = double(text.size() / one_character) * letters * 1.12;
    if (text.size() > one_character && box.height > box.width * 1.3)
      write_down(b, {box.x, box.y, box.width, high}, text, cream_letters);
    else write(b, box, text, cream_letters);
  });
}

}  // namespace atelier::parts
