#include <algorithm>
#include <numbers>

#include "art/parts/letters.h"
#include "art/parts/surfaces.h"

namespace atelier::parts {

namespace {

void under(Brush& b, Point middle, double half, double deep, double alpha) {
  b.dot(middle + Point{0, deep}, half, dusk, alpha);
}

}  // namespace

void arrow(Brush& b, const Box& box, To to, Is is) {
  const double half = std::min(box.width, box.height) / 2;
  const bool off = is == Is::off, lit = is == Is::hovered || is == Is::pressed;
  under(b, box.middle(), half, 1.6, 0.3);
  b.oval(box.middle(), half, half);
  b.fill_edged(off ? rgb(0x9a8d78) : lit ? red : rgb(0x4a2f22), 1.1, 1, off ? rgb(0xb5a88e) : fine_brass);
  b.placed(box.middle(), half, int(to) * std::numbers::pi / 2, [&] {
    b.straight({{0.5, 0}, {-0.28, -0.48}, {-0.28, 0.48}});
    b.fill(off ? rgb(0xd2c7b0) : letters_on_wood);
  });
}

void closing_seal(Brush& b, const Box& box, Is is) {
  const double half = box.width / 2, cross = half * 0.36;
  const bool hovered = is == Is::hovered;
  under(b, box.middle(), half, 2.5, 0.35);
  b.dot(box.middle(), half, hovered ? rgb(0xa8301f) : rgb(0x86281d));
  b.oval(box.middle(), half, half);
  b.within([&] {
    b.wash(box.middle() - Point{4, 5}, half * 1.4, half * 1.4, hovered ? rgb(0xe06a50) : rgb(0xc05040), 1);
  });
  b.outline(1.4, rgb(0xe6c673));
  for (int side : {-1, 1})
    b.dash(box.middle() + Point{-cross, -side * cross}, box.middle() + Point{cross, side * cross}, 3.2,
           letters_on_wood);
}

void clickable_words(Brush& b, const Box& box, const std::string& text, double letters, Is is) {
  const bool hovered = is == Is::hovered;
  const Colour c = is == Is::off ? rgb(0xab9f88) : is == Is::usual ? rgb(0x5c3a26) : red;
  const Letters style{.size = letters, .colour = c, .bold = hovered};
  write(b, box, text, style);
  const double half = width_of(b, text, style) / 2, y = box.y + letters * 0.66;
  b.dash({box.x - half, y}, {box.x + half, y}, hovered ? 2.2 : 1.3, c, 0.7);
}

void die(Brush& b, const Box& box, int face, Is is) {
  const double round = box.width / 6, apart = box.width / 4, pip = box.width / 12;
  const bool lit = is == Is::hovered || is == Is::pressed;
  shadow(b, box, round, 6);
  shaded(b, box, round, rgb(0xfffaf0), rgb(0xdccfb2));
  rim(b, box.grown(-1), round, lit ? red : brown, lit ? 3 : 1.4, lit ? 1 : 0.7);
  const auto pips = [&](std::initializer_list<Point> places) {
    for (Point at : places) b.dot(box.middle() + at * apart, pip, face == 1 || face == 4 ? red : ink_black);
  };
  if (face % 2 == 1) pips({{0, 0}});
  if (face > 1) pips({{-1, 1}, {1, -1}});
  if (face > 3) pips({{-1, -1}, {1, 1}});
  if (face == 6) pips({{-1, 0}, {1, 0}});
}

void entry(Brush& b, const Box& box, bool written_in) {
  shaded(b, box, 5, rgb(0xfffaf0), rgb(0xf8f0de));
  rim(b, box.grown(-0.5), 5, written_in ? red : brown, written_in ? 1.8 : 0.9, written_in ? 1 : 0.6);
}

void tick(Brush& b, const Box& box, bool done) {
  rounded(b, box, box.width * 0.18);
  b.fill(done ? cinnabar : rgb(0xfffaf0), done ? 1 : 0.6);
  rim(b, box, box.width * 0.18, done ? rgb(0x7e241c) : brown, 1.2, done ? 1 : 0.55);
  if (!done) return;
  const double s = box.width;
  b.stroke({{box.x - s * 0.28, box.y}, {box.x - s * 0.07, box.y + s * 0.24}, {box.x + s * 0.3, box.y - s * 0.26}},
           s * 0.17, cream, 1, 0.1, [](double way) { return 0.7 + 0.3 * way; });
}

void sparkle(Brush& b, Point at, double size) {
  b.wash(at, size * 1.3, size * 1.3, gold, 0.35);
  const double waist = size * 0.16;
  b.straight({at + Point{0, -size}, at + Point{waist, -waist}, at + Point{size, 0}, at + Point{waist, waist},
              at + Point{0, size}, at + Point{-waist, waist}, at + Point{-size, 0}, at + Point{-waist, -waist}});
  b.fill(rgb(0xf0b428));
}

void bar(Brush& b, const Box& box, double part, Colour c, const std::string& numbers) {
  const Box inside = box.grown(-1);
  const double full = inside.width * std::clamp(part, 0.0, 1.0);
  rounded(b, box, box.height / 2);
  b.fill(rgb(0x241a12), 0.78);
  if (full > 3)
    shaded(b, {inside.left() + full / 2, box.y, full, inside.height}, inside.height / 2, lighter(c, 0.32), c);
  if (numbers.empty()) return;
  Letters letters{.size = box.height * 0.82, .colour = mix(lacquer, c, 0.2)};
  for (double x : {-0.7, 0.7})
    for (double y : {-0.7, 0.7}) write(b, box.moved(x, y), numbers, letters);
  letters.colour = rgb(0xfffaec);
  write(b, box, numbers, letters);
}

}  // namespace atelier::parts
