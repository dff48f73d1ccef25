#include "art/parts/letters.h"
#include "art/parts/surfaces.h"

namespace atelier::parts {

namespace {

constexpr Colour dark_wood = rgb(0x3a2a1c), bright_brass = rgb(0xf0cf7a);

bool lit(Is is) { return is == Is::hovered || is == Is::pressed; }

void in_path(Brush& b, const Box& box, const Inside& inside) {
  b.within([&] { b.placed(box.middle(), 1, [&] { inside(b); }); });
}

void mark_chosen(Brush& b, const Box& box) {
  for (int i = 4; i > 0; --i) rim(b, box.grown(i + 0.5), 4 + i, rgb(0xd8553c), 1.6, 0.13);
  rim(b, box.grown(1.5), 4, red, 2.4);
  rim(b, box.grown(3.2), 5, fine_brass, 0.9, 0.9);
}

}  // namespace

void medal(Brush& b, const Box& box, const Inside& inside, Is is) {
  const double half = box.width / 2;
  b.dot(box.middle() + Point{0, 2}, half + 3, dusk, 0.35);
  b.oval(box.middle(), half, half);
  in_path(b, box, inside);
  medal_rim(b, box, is);
}

void medal_rim(Brush& b, const Box& box, Is is) {
  const double half = box.width / 2;
  const bool hovered = lit(is);
  b.oval(box.middle(), half, half);
  if (is == Is::off) b.fill(dark_paper, 0.55);
  b.outline(hovered ? 4 : 3, hovered ? red : dark_wood);
  const double rim = half + (hovered ? 1.6 : 0.4);
  b.oval(box.middle(), rim, rim);
  b.outline(1.2, hovered ? bright_brass : fine_brass);
}

void portrait(Brush& b, const Box& box, const Inside& inside) {
  rounded(b, box.grown(2.5).moved(0, 2), 3);
  b.fill(dusk, 0.35);
  rounded(b, box, 2);
  in_path(b, box, inside);
  rim(b, box.grown(1), 3, dark_wood, 3.2);
  rim(b, box.grown(2.4), 4, fine_brass, 1);
}

void view(Brush& b, const Box& box, const Inside& inside, Is is) {
  rounded(b, box.grown(3).moved(0, 2), 8);
  b.fill(dusk, 0.35);
  rounded(b, box, 6);
  in_path(b, box, inside);
  view_rim(b, box, is);
}

void view_rim(Brush& b, const Box& box, Is is) {
  const bool hovered = lit(is);
  rounded(b, box, 6);
  if (is == Is::off) b.fill(dark_paper, 0.55);
  rim(b, box, 6, hovered ? red : dark_wood, 3);
  rim(b, box.grown(1), 7, hovered ? bright_brass : fine_brass, 1.1);
}

void thing(Brush& b, const Box& box, const Inside& inside, Is is) {
  if (is != Is::pressed) {
    rounded(b, box.moved(0.5, 1.5), 3);
    b.fill(dusk, 0.3);
  }
  rounded(b, box, 3);
  in_path(b, box, inside);
  thing_rim(b, box, is);
}

void thing_rim(Brush& b, const Box& box, Is is) {
  rounded(b, box, 3);
  if (is == Is::off) b.fill(dark_paper, 0.55);
  if (is == Is::chosen) mark_chosen(b, box);
  if (lit(is)) rim(b, box.grown(1.5), 4, rgb(0xf3d98c), 2);
}

void picture_frame(Brush& b, const Box& box) {
  rim(b, box.grown(3).moved(1, 3), 4, dusk, 9, 0.25);
  rim(b, box.grown(2.5), 3, rgb(0x4a2f22), 7);
  rim(b, box.grown(6), 4, fine_brass, 1);
  rim(b, box.grown(-1), 2, fine_brass, 0.8, 0.8);
}

void count(Brush& b, const Box& thing, int number) {
  const Letters letters{.size = thing.width * 0.27, .colour = letters_on_wood};
  const std::string text = std::to_string(number);
  const double width = width_of(b, text, letters) + 7, height = thing.width * 0.29;
  const Box corner{thing.right() - width / 2 - 1.5, thing.bottom() - height / 2 - 1.5, width, height};
  rounded(b, corner, 3);
  b.fill(lacquer, 0.82);
  write(b, corner, text, letters);
}

// Copper on its string's end.
void coin_pair(Brush& b, Point first, double half) {
  const Colour edge = rgb(0x5c3f14);
  for (int i : {1, 0}) {
    const Point middle = first + Point{i * 5.0, i * -2.0};
    b.oval(middle, half, half);
    b.fill_edged(i ? rgb(0xa67a2c) : rgb(0xd0a345), 1.1, 1, edge);
    b.pane(middle, half * 0.64, half * 0.64);
    b.fill_edged(rgb(0xf3e8cf), 1.1, 1, edge);
  }
}

void coins(Brush& b, const Box& box, const std::string& sum, double letters) {
  const double half = box.height * 0.36;
  coin_pair(b, {box.left() + half + 1, box.y}, half);
  const double beside = 2 * half + 14;
  write(b, {box.x + beside / 2, box.y, box.width - beside, box.height}, sum,
        {.size = letters, .colour = rgb(0x6b4512), .align = Align::left});
}

}  // namespace atelier::parts
