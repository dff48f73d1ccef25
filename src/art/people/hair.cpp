#include "art/people/hair.h"

#include <algorithm>

namespace atelier::people {

namespace {

// ---- What is worn in it ----

void earrings(Brush& b, const Head& h) {
  b.dash({h.ear, 8}, {h.ear, 11}, 0.9, old_gold);
  b.spot({h.ear, 12.6}, 1.5, 1.9, h.looks.has(Mark::earrings) ? old_gold : rgb(0x6fae93), 1, 0.8);
}

void string_of_pearls(Brush& b, const Head& h) {
  for (int i = -3; i <= 3; ++i) b.spot(h.on(i * 3.2, -14.4 + std::abs(i) * 1.3), 1.1, 1.1, rgb(0xfbf4e6), 1, 0.6);
}

// Of beaten metal, with horns and little bells.
void silver_crown(Brush& b, const Head& h) {
  for (double side : {-1, 1}) {
    const Points horn{{h.top + side * 7, -25},
                      {h.top + side * 19, -30},
                      {h.top + side * 20, -42},
                      {h.top + side * 14, -33},
                      {h.top + side * 4, -30}};
    b.flat(horn, silver, 1, 1.2);
  }
  const Points band{{h.left - 0.4, -10},  {h.left * 0.8, -22},  {h.top, -29},
                    {h.right * 0.8, -22}, {h.right + 0.4, -10}, h.on(0, -15)};
  b.flat(band, silver, 1, 1.3);
  for (int i = -3; i <= 3; ++i) b.spot(h.on(i * 4, -11 + std::abs(i) * 0.9), 1.3, 1.5, silver, 1, 0.8);
  for (double x : {-9, -3, 3, 9}) b.spot({h.top + x, -21 + std::abs(x) * 0.25}, 1.9, 1.9, rgb(0xf4f6f8), 1, 0.8);
}

void ornaments(Brush& b, const Head& h) {
  const Looks& l = h.looks;
  if (l.has(Mark::earrings) || (l.woman && !l.young() && !l.hair->plain)) earrings(b, h);
  if (l.has(Mark::flower)) flower(b, {h.left + 3, -12}, 5, l.woman ? rgb(0xe9838a) : rgb(0xd8483c));
  if (l.has(Mark::feather))
    lock(b, {{h.left + 3, -15}, {h.left - 5, -29}, {h.left - 9 - h.wind * 3, -38}}, 5, rgb(0xf1ece0));
  if (l.has(Mark::pearls) && l.woman) string_of_pearls(b, h);
  if (l.has(Mark::silver)) silver_crown(b, h);
}

// Under a band hair lies close; women part theirs where men sweep it back.
PaintOnHead* hairline_of(const Looks& l) {
  PaintOnHead* line = l.hair->line;
  const bool loose = line == parted || (l.woman && line == swept);
  return !loose ? line : l.has(Mark::band) ? tight : parted;
}

void wisps(Brush& b, const Head& h) {
  const Colour hair = h.looks.hair_colour;
  lock(b, {h.on(-13.4, -3), {h.ear + 1.4, 6}, {h.ear + 2.4 - h.wind * 3, 17}}, h.looks.woman ? 2.6 : 2.2, hair);
  lock(b, {{h.right - 0.6, -3}, {h.right + 0.9, 5}, {h.right - 1 - h.wind * 3, 14}}, 1.8, hair);
}

}  // namespace

double height_of_hair(const Looks& l) { return l.hair->high + (l.has(Mark::silver) ? 17 : 0); }

void hair(Brush& b, const Head& h) {
  const Looks& l = h.looks;
  const Hairstyle& s = *l.hair;
  if (s.bun) b.placed(h.crown, 1, [&] { s.bun(b, h); });
  if (PaintOnHead* line = hairline_of(l)) line(b, h);
  if (s.tail) b.placed(h.crown, 1, [&] { s.tail(b, h); });
  if (!s.hides_ears) ear(b, h);
  if (s.wisps) wisps(b, h);
  if (l.has(Mark::band)) headband(b, h);
  if (l.has(Mark::white_lock)) lock(b, {h.on(3, -15), h.on(8, -10), h.on(12.6, -3)}, 3.4, rgb(0xf1eee6));
  if (s.cover) s.cover(b, h);
  ornaments(b, h);
}

void hair_behind(Brush& b, const Head& h, double room) {
  const double down = std::min(h.looks.hair->behind, room);
  if (down <= 0) return;
  const double wide = h.looks.woman ? 2 : 5, end = down < 30 ? 0.7 : 1, blown = -h.wind * down * 0.34,
               lift = -h.wind * down * 0.12;
  const Points fall{{h.left * 0.9, -16},
                    {0, -22},
                    {h.right * 0.9, -15},
                    {h.right + 0.8 + wide * 0.3, 4},
                    {h.right + wide * end + blown * 0.5, down * 0.55 + 4 + lift * 0.4},
                    {h.right * end - 1 + blown, down + 3 + lift},
                    {blown * 1.1, down + lift},
                    {h.left * end + blown * 1.2, down + 4 + lift},
                    {h.left - wide * end - 1 + blown * 0.6, down * 0.55 + 6 + lift * 0.4},
                    {h.left - 2 - wide * 0.4, 4}};
  b.flat(fall, h.looks.hair_colour, 1, 1.25);
  for (double x : {0.95, 0.8, -0.85})
    b.curve({{x * h.left, 4},
             {x * h.left * 1.18 + blown * 0.5, down * 0.5 + lift * 0.4},
             {x * h.left + blown, down + lift}},
            1, strand(h.looks.hair_colour), 0.6);
}

void hair_over_shoulder(Brush& b, const Head& h) {
  const Hairstyle& s = *h.looks.hair;
  if (s.plaits) s.plaits(b, h);
  if (h.looks.woman && s.behind >= 70)
    lock(b, {{h.ear - 2, 8}, {h.ear - 5, 22}, {h.ear + 1, 36}, {h.ear + 2, 50}}, 6.4, h.looks.hair_colour);
}

void ribbons(Brush& b, const Head& h, Point at, Colour c, double length) {
  for (int i = 0; i < 2; ++i)
    lock(b,
         {at, at + Point{-6 * length - h.wind * 6, 2 + i * 4 - h.wind * 2},
          at + Point{(-9 + i * 3) * length - h.wind * 12, (11 + i * 4) * length - h.wind * 8}},
         3.4, c);
}

void flower(Brush& b, Point at, double r, Colour c) {
  for (int petal = 0; petal < 5; ++petal) {
    const double turn = petal * 2 * pi / 5;
    b.spot(at + Point{std::cos(turn), std::sin(turn)} * (r * 0.62), r * 0.55, r * 0.55, c, 1, 0.6);
  }
  b.dot(at, r * 0.38, old_gold);
}

}  // namespace atelier::people
