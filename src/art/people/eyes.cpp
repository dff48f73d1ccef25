#include <algorithm>

#include "art/people/head.h"

namespace atelier::people {

namespace {

// One of them in its own measure: out from its middle, and down.
struct Eye {
  Eye(const Head& h, int side) : head(h), side(side) {}
  Point at(double out, double down) const { return head.on(side * (6.9 + out), 1.6 + 9 * (big - 1) + down); }

  const Head& head;
  const int side;  // -1 the near one, 1 the far one
  const Looks& looks = head.looks;
  const EyeShape& shape = *looks.eyes;
  const Mood& mood = *looks.mood;
  const double big = looks.youth(), wide = shape.wide * big, tilt = shape.tilt + mood.fierce * 0.8 - mood.sad * 0.9,
               open = shape.open * mood.open * big * (mood.smile > 0.7 ? 0.85 : 1),
               narrow = side > 0 ? 1 - 0.42 * head.side : 1;
};

void shut_eye(Brush& b, const Eye& e) {
  const bool blind = e.looks.has(Mark::blind);
  const double bow = e.shape.open < 0 ? -2.2 : 0.9;
  b.curve({e.at(-e.wide, 0.3), e.at(0, bow), e.at(e.wide, -e.tilt * 0.4)}, 1.7, ink, 1);
  if (blind) b.curve({e.at(-e.wide * 0.5, 2.6), e.at(e.wide * 0.6, 2.3)}, 0.7, ink, 0.5);
}

void iris(Brush& b, const Eye& e, Point at) {
  const double r = e.shape.iris * e.big;
  b.spot(at, r * 1.06 * e.narrow, r * 1.12, rgb(0x2b1b14));
  b.spot(at + Point{0, r * 0.45}, r * 0.62 * e.narrow, r * 0.5, e.looks.iris);
}

void heavy_lid(Brush& b, const Eye& e) {
  const double w = e.wide, low = -e.open + e.shape.lid * 1.6;
  b.flat({e.at(-w - 1, 0), e.at(-w * 0.4, -e.open - 2), e.at(w * 0.5, -e.open - 2), e.at(w + 1, -e.tilt),
          e.at(w * 0.45, low), e.at(-w * 0.4, low)},
         shaded(e.looks.skin, 0.3));
}

void ball(Brush& b, const Eye& e) {
  const double w = e.wide, open = e.open, tilt = e.tilt;
  const Point looks_at = e.at(-e.side * (0.5 * e.head.side + 0.1), -0.25);
  b.smooth({e.at(-w, 0.7), e.at(-w * 0.4, -open * 0.95), e.at(w * 0.45, -open - tilt * 0.25), e.at(w, -tilt),
            e.at(w * 0.45, open * 0.62 - tilt * 0.2), e.at(-w * 0.4, open * 0.72)});
  b.within([&] {
    b.set(rgb(0xfcf8ef));
    cairo_paint(b.cr);
    iris(b, e, looks_at);
    if (e.shape.lid > 0) heavy_lid(b, e);
  });
  const double r = e.shape.iris * e.big;
  if (open > 1.3) b.spot(looks_at + Point{0.62 * e.narrow, -r * 0.38}, 0.6 * e.narrow, 0.62, white);
}

void lashes(Brush& b, const Eye& e) {
  const double w = e.wide, open = e.open, tilt = e.tilt;
  const bool painted = e.looks.woman || e.looks.has(Mark::blush);
  const Point corner = painted ? e.at(w + 1.3, -tilt - 0.9) : e.at(w + 0.2, -tilt);
  b.stroke(softened({e.at(-w - 0.2, 0.9), e.at(-w * 0.4, -open), e.at(w * 0.45, -open - tilt * 0.25), corner}),
           painted ? 2.0 : 1.75, ink, 1, 0.05,
           [](double way) { return way > 0.86 ? (1 - way) / 0.14 : 0.42 + 0.68 * way; });
  b.curve({e.at(-w * 0.2, open * 0.78), e.at(w * 0.45, open * 0.66 - tilt * 0.2), e.at(w * 0.95, -tilt * 0.7)}, 0.65,
          ink, 0.55);
  if (e.looks.woman || e.shape.open > 2.3)
    b.curve({e.at(-w * 0.5, -open - 1.5), e.at(w * 0.3, -open - 1.9), e.at(w * 0.9, -tilt - 1.7)}, 0.55, rgb(0x8a4a38),
            0.7);
}

void eye(Brush& b, const Eye& e) {
  if (e.shape.open <= 0 || e.looks.has(Mark::blind)) return shut_eye(b, e);
  ball(b, e);
  lashes(b, e);
  if (e.looks.has(Mark::dark_eyes)) b.wash(e.at(0, 2.6), e.wide * 1.1, 2.4, rgb(0x4a3350), 0.55);
}

void brow(Brush& b, const Head& h, int side) {
  const Looks& l = h.looks;
  const BrowShape& s = *l.brows;
  const Mood& m = *l.mood;
  const auto at = [&](double out, double up) { return h.on(side * (6.9 + out), 1.6 + 5 * (l.youth() - 1) - up); };
  const Points p{at(-std::min(s.length, 5.4), s.inner - m.fierce * 1.5 + m.sad * 1.7),
                 at(-s.length * 0.1, s.arch - m.fierce * 0.5), at(s.length, s.outer + m.fierce * 0.8 - m.sad * 0.8)};
  const double thick = s.thick * (1 + m.fierce * 0.18);
  const Colour hair = l.old() ? l.hair_colour : mix(l.hair_colour, rgb(0x5a3a2a), 0.12);
  if (brightness(hair) > 0.45) b.taper(p, thick + 1.1, mix(ink, hair, 0.15), 0.85);
  b.taper(p, thick, hair);
}

}  // namespace

void eyes(Brush& b, const Head& h) {
  for (int side : {1, -1}) eye(b, Eye(h, side));
}

void brows(Brush& b, const Head& h) {
  if (h.looks.brows->thick > 0)
    for (int side : {1, -1}) brow(b, h, side);
}

}  // namespace atelier::people
