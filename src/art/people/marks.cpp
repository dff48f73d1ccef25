#include "art/people/head.h"

namespace atelier::people {

namespace {

const Colour wound = rgb(0xa4473a), hole = rgb(0x1c1614), white_of_eye = rgb(0xf2ead8);

// ---- On the skin ----

void scar(Brush& b, const Head& h) {
  b.curve({h.on(-12, -5), h.on(-8.2, 4), h.on(-7, 12)}, 1.4, wound, 0.95);
  for (int i = 0; i < 4; ++i)
    b.curve({h.on(-12.4 + i * 1.5, -1.6 + i * 3.2), h.on(-8.6 + i * 0.9, -2.6 + i * 3.2)}, 0.7, wound);
}

void many_scars(Brush& b, const Head& h) {
  for (double y : {-9, 5, 8}) b.curve({h.on(-10, y), h.on(-5, y + 2.4), h.on(2, y + 1)}, 1.2, wound, 0.9);
  b.curve({h.on(5, -9), h.on(9, -2)}, 1.2, wound, 0.9);
  b.curve({h.on(6, 6), h.on(3, 14)}, 1.2, wound, 0.9);
}

void burn(Brush& b, const Head& h) {
  b.smooth(h.contour());
  b.within([&] {
    b.flat({h.on(-16, -12), h.on(-5, -9), h.on(-3, 0), h.on(-6, 6), h.on(-2, 14), h.on(-12, 18), h.on(-18, 4)},
           rgb(0xb56a52), 0.75);
    for (int i = 0; i < 9; ++i) b.wash(h.on(b.any(-14, -5), b.any(-8, 13)), 2.6, 1.8, rgb(0x7a3428), 0.7);
  });
}

void mole(Brush& b, const Head& h) { b.dot(h.on(9.4, 7.8), 0.9, rgb(0x3a211a)); }

void freckles(Brush& b, const Head& h) {
  for (double x : {-9.5, -7.5, -5.6, -8.4, -6.4, 5.4, 7.2, 8.8, 6.4})
    b.dot(h.on(x, 6.4 + std::fmod(std::abs(x) * 7, 2.4)), 0.5, rgb(0xa8643c), 0.8);
}

// A flower of red paint between the brows.
void painted_flower(Brush& b, const Head& h) {
  for (int i = 0; i < 5; ++i) {
    const double turn = i * 2 * pi / 5 - pi / 2;
    b.dot(h.on(std::cos(turn) * 1.5, -8.6 + std::sin(turn) * 1.5), 0.95, rgb(0xcf3d34));
  }
  b.dot(h.on(0, -8.6), 0.7, old_gold);
}

void tattoo(Brush& b, const Head& h) {
  b.curve({h.on(-13, -2), h.on(-9.5, 5), h.on(-12, 9), h.on(-8, 13)}, 1.5, rgb(0x3d5a6c), 0.85);
  b.curve({h.on(-10, 3), h.on(-6.5, 6.5), h.on(-8, 10)}, 1.1, rgb(0x3d5a6c), 0.85);
}

void poisoned_veins(Brush& b, const Head& h) {
  for (double x : {-11.0, -8.8, 9.0})
    b.curve({h.on(x, 8), h.on(x * 0.86, 11.5), h.on(x * 0.9, 14)}, 0.8, rgb(0x5a4a78), 0.8);
}

// ---- Over the face ----

void cloth_below_eyes(Brush& b, const Head& h, Colour c, double alpha) {
  const Points edge{{h.ear + 1, 4},        h.on(-7, 5.4),         h.on(0, 4.4, 3),
                    h.on(8, 5.2),          {h.right + 0.7, 4.4},  {h.right - 2, 13},
                    {12 * h.side + 3, 23}, {12 * h.side - 5, 21}, {h.left * 0.6, 14}};
  b.flat(edge, c, alpha, 1.2);
  b.curve({h.on(-9, 9), h.on(0, 12, 2), h.on(8, 9)}, 0.9, mix(c, ink, 0.4), 0.6);
  b.curve({h.on(-6, 14), h.on(1, 17, 1), h.on(6, 13)}, 0.8, mix(c, ink, 0.4), 0.5);
}

void veil(Brush& b, const Head& h) { cloth_below_eyes(b, h, rgb(0xfaf6ee), 0.93); }

void black_mask(Brush& b, const Head& h) { cloth_below_eyes(b, h, rgb(0x2e2f36), 1); }

void long_teeth(Brush& b, const Head& h) {
  const double y = h.looks.face->length * 0.36 + 6.8;
  for (double x : {-2.4, 2.4}) b.flat({h.on(x - 1, y), h.on(x + 1, y), h.on(x, y + 3)}, rgb(0xfdf8ea), 1, 0.8);
}

void half_mask(Brush& b, const Head& h) {
  b.flat({h.on(-14, -9), h.on(-5, -7), h.on(-0.4, -3, 2), h.on(-1, 4, 4), h.on(-5, 8), h.on(-13, 6)}, silver, 1, 1.2);
  b.spot(h.on(-6.9, 1.2), 3.4, 1.9, hole, 1, 0.8);
  b.spot(h.on(-6.6, 1.1), 0.9, 1, white_of_eye);
}

void bandage(Brush& b, const Head& h) {
  for (double y : {-12.0, -8.8})
    b.tape({{h.left - 0.6, y + 2}, h.on(-5, y), h.on(5, y - 0.6), {h.right + 0.6, y + 2}}, 3.2, rgb(0xf1ead9), 0.7);
  b.spot(h.on(6, -10), 2, 1.5, rgb(0xb8483c), 0.8);
}

struct Painted {
  Mark mark;
  PaintOnHead* paint;
};
const Painted on_skin[] = {{Mark::scar, scar},     {Mark::scars, many_scars},     {Mark::burnt, burn},
                           {Mark::mole, mole},     {Mark::freckles, freckles},    {Mark::paint, painted_flower},
                           {Mark::tattoo, tattoo}, {Mark::poison, poisoned_veins}};
const Painted over_face[] = {{Mark::veil, veil},
                             {Mark::mask, black_mask},
                             {Mark::teeth, long_teeth},
                             {Mark::half_mask, half_mask},
                             {Mark::bandage, bandage}};

void paint_all(Brush& b, const Head& h, std::span<const Painted> marks) {
  for (const Painted& p : marks)
    if (h.looks.has(p.mark)) p.paint(b, h);
}

}  // namespace

void marks_on_skin(Brush& b, const Head& h) { paint_all(b, h, on_skin); }

void worn_on_face(Brush& b, const Head& h) { paint_all(b, h, over_face); }

void eye_patch(Brush& b, const Head& h) {
  b.curve({h.on(-15, -9), h.on(-7, -1), h.on(4, -10), {h.right, -14}}, 1.5, ink, 1);
  b.flat({h.on(-11.6, -1.4), h.on(-7, -3), h.on(-2.6, -1), h.on(-3.6, 5), h.on(-7, 6.8), h.on(-10.8, 4.6)},
         rgb(0x2b2624), 1, 1);
}

void iron_mask(Brush& b, const Head& h) {
  const Colour iron = rgb(0x7c8288);
  b.placed({}, 1.05, [&] { b.smooth(h.contour()); });
  b.fill_edged(iron, 1.6);
  for (double side : {-1, 1}) {
    b.spot(h.on(side * 6.9, 1), side < 0 ? 3.9 : 2.6, 2.4, hole, 1, 1);
    b.spot(h.on(side * 6.9, 1), 1.2, 1.4, white_of_eye);
  }
  for (double x : {-4, 0, 4}) b.dash(h.on(x, 11), h.on(x, 15.4), 1.6, ink);
  b.curve({h.on(0, -20), h.on(0, 0, 4), h.on(0, 8, 4)}, 1.4, mix(iron, ink, 0.5), 1);
  for (Point rivet : Points{{-12, -8}, {-12, 8}, {12, -8}, {11, 8}, {0, -17}})
    b.spot(h.on(rivet.x, rivet.y), 1.2, 1.2, rgb(0xb8bec4), 1, 0.7);
  b.wash({-6, -14}, 8, 6, white, 0.4);
}

}  // namespace atelier::people
