#include "art/people/dress.h"

namespace atelier::people {

namespace {

Points outline(const Bust& d) {
  const double near = -d.broad * (1 + 0.10 * d.leaning), far = d.broad * (1 - 0.10 * d.leaning),
               slope = d.looks.woman || d.looks.old() ? 1.5 : 0, hump = d.looks.has(Mark::hump) ? -15 : 0;
  return {{-d.neck - 1, 73},
          {near * 0.52, 78.5 + slope + hump},
          {near, 86 + slope * 1.6 + hump * 0.4},
          {near - 5, 102},
          {near - 6, d.foot + 12},
          {far + 6, d.foot + 12},
          {far + 5, 102},
          {far, 86 + slope * 1.6},
          {far * 0.52, 78.5 + slope},
          {d.neck + 1, 73}};
}

void neck(Brush& b, const Bust& d, double open) {
  const Colour skin = d.looks.skin;
  const Points seen{{-d.neck - 1, 62},  {d.neck + 1, 62},
                    {d.neck + 2.4, 76}, {d.neck * 0.4, open * 0.5 + 42},
                    {d.leaning, open},  {-d.neck * 0.6, open * 0.5 + 42},
                    {-d.neck - 2.4, 76}};
  b.flat(seen, skin, 1, 1.2);
  b.flat({{-d.neck, 66}, {d.neck, 66}, {d.neck + 0.6, 73}, {d.leaning * 4, 78.4}, {-d.neck - 0.4, 74.5}},
         shaded(skin, 0.4));
}

double opening(const Looks& l) {
  const Neck neck = l.cut->neck;
  return neck == Neck::closed ? 82 : neck == Neck::bare ? 79 : l.woman ? 87 : 89;
}

void collar_behind_neck(Brush& b, const Bust& d) {
  b.tape({{-d.neck - 2.7, 74}, {-d.neck - 0.6, 70.4}, {0, 69}, {d.neck + 0.6, 70.4}, {d.neck + 2.7, 74}}, 6,
         mix(d.looks.lapel, ink, 0.22), 1.1);
}

// ---- What hangs over all of it ----

void beads(Brush& b, const Bust& d) {
  for (int i = 0; i <= 12; ++i) {
    const double turn = pi * i / 12;
    b.spot({-std::cos(turn) * (d.neck + 10), 82 + std::sin(turn) * 17}, 2.5, 2.5, d.looks.cut->beads, 1, 0.9);
  }
}

void tiger_skin(Brush& b, const Bust& d) {
  b.flat({{d.neck, 74}, {d.broad, 80}, {d.broad + 10, 98}, {24, 108}, {-16, 126}, {-26, 118}, {-4, 94}}, rgb(0xd08a3c),
         1, 1.4);
  for (double i = 0; i < 6; ++i)
    b.taper({{30 - i * 8, 82 + i * 5}, {28 - i * 8, 90 + i * 5}, {22 - i * 7, 94 + i * 5}}, 3.4, ink);
}

// Seen in tall pictures only.
void sash(Brush& b, const Bust& d, const Points& body) {
  if (d.foot < 128 || d.looks.cut->sash == Sash::none) return;
  b.smooth(body);
  b.within([&] { b.tape({{-60, 130}, {0, 134}, {60, 130}}, 9, d.looks.trim, 1.4); });
  cairo_new_path(b.cr);
}

void silver_rings(Brush& b, const Bust& d) {
  for (double i = 0; i < 2; ++i)
    b.tape({{-d.neck - 5 - i * 4, 76}, {-6, 87 + i * 6}, {6, 87 + i * 6}, {d.neck + 5 + i * 4, 76}}, 2.6, silver, 0.9);
}

}  // namespace

Bust::Bust(const Looks& l, double foot)
    : looks(l), foot(foot), leaning(std::sin(l.turn)), neck(l.build->neck * 1.16), broad(l.build->shoulders) {}

void shoulders(Brush& b, const Bust& d) {
  const Looks& l = d.looks;
  const bool bare = l.cut->shows == Shows::torso;
  const Colour robe = bare ? l.skin : l.robe, shade = bare ? shaded(robe, 0.34) : mix(robe, ink, 0.24);
  const Points body = outline(d);
  b.smooth(body);
  b.within([&] {
    b.set(shade);
    cairo_paint(b.cr);
    b.placed({d.leaning < 0 ? -4.0 : 4.0, -1}, 1, [&] { b.flat(body, robe); });
    l.cut->cloth(b, d);
    embroidery(b, d);
  });
  b.outline(1.5);
  if (l.cut->neck != Neck::bare) collar_behind_neck(b, d);
  neck(b, d, opening(l));
  l.cut->collar(b, d);
  sash(b, d, body);
  if (l.has(Mark::beads)) beads(b, d);
  if (l.has(Mark::tiger_skin)) tiger_skin(b, d);
  if (l.has(Mark::silver)) silver_rings(b, d);
}

}  // namespace atelier::people
