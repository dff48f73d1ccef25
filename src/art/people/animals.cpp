#include "art/people/animals.h"

#include <algorithm>

namespace atelier::people {

void beast_eye(Brush& b, Point at, double r, Colour iris, const Bearing& does, Pupil pupil) {
  if (does.down <= 0.5 && does.hurt <= 0.7) return wild_eye(b, at, r, iris, pupil);
  b.curve({at + Point{-r, -r * 0.2}, at + Point{0, r * 0.5}, at + Point{r, -r * 0.2}}, 2, ink, 1);
}

void round_ear(Brush& b, Point at, double r, Colour coat, Colour inside) {
  b.spot(at, r, r, coat, 1, 1.5);
  b.dot(at + Point{0.5, 1}, r * 0.5, inside);
}

void open_jaws(Brush& b, double left, double right, double deep, Colour chin) {
  const double middle = (left + right) / 2, w = (right - left) / 2;
  b.flat({{left - 2, 8},
          {right + 2, 8},
          {right + 0.6, 13 + 7.5 * deep},
          {middle, 15.5 + 8.5 * deep},
          {left - 1.6, 12.5 + 5.5 * deep}},
         chin, 1, 1.4);
  b.flat({{left, 8.5},
          {right, 8.5},
          {right - 1.2, 11 + 6.5 * deep},
          {middle, 12.5 + 7 * deep},
          {left + 0.6, 10.5 + 5.5 * deep}},
         rgb(0x8f332e), 1, 1.1);
  for (double x : {middle - w * 0.74, middle + w * 0.74})
    b.flat({{x - 1.6, 8.4}, {x + 1.6, 8.4}, {x, 10 + 4.5 * deep}}, rgb(0xfffaf0), 1, 0.8);
}

Point paw(Point from, Point foot, const Leg& leg) { return reach(from, foot, leg.bone * 1.96); }

void paw_leg(Brush& b, Point from, Point foot, Leg leg, Colour c, double claws) {
  const double thick = leg.thick;
  const Point end = paw(from, foot, leg), knee = joint(from, end, leg.bone, leg.side);
  const bool strikes = claws > 0.3;
  limb(b, {from, knee, end}, {thick, thick * 0.74, thick * 0.62}, c);
  b.placed(end, 1, strikes ? std::atan2(end.y - knee.y, end.x - knee.x) : 0, [&] {
    b.flat({{-thick * 0.6, -thick * 0.55},
            {thick * 0.5, -thick * 0.7},
            {thick * 1.25, -thick * 0.1},
            {thick * 1.1, thick * 0.55},
            {-thick * 0.5, thick * 0.6}},
           c, 1, 1.3);
    for (int i = -1; i <= 1 && strikes; ++i)
      b.flat({{thick, i * 2.6 - 1.2}, {thick + 5.4, i * 3.4 + 0.8}, {thick, i * 2.6 + 1.4}}, rgb(0xf6efdc), 1, 0.9);
  });
}

Point Barrel::on(double along, double across) const {
  const Point way = (fore - rear) * (1 / std::max(1.0, distance(rear, fore))), down{-way.y, way.x};
  return rear + (fore - rear) * along + down * (across * (r_rear + (r_fore - r_rear) * along));
}

void paint_barrel(Brush& b, const Barrel& body, Colour c) {
  const Point way = (body.fore - body.rear) * (1 / std::max(1.0, distance(body.rear, body.fore)));
  const double sag = body.sag;
  const Points edge{body.rear - way * body.r_rear,
                    body.on(0, -0.86),
                    body.on(0.3, -0.86),
                    body.on(0.7, -0.9),
                    body.on(1, -0.94),
                    body.fore + way * body.r_fore,
                    body.on(1, 0.9),
                    body.on(0.6, 0.84 + sag),
                    body.on(0.25, 0.74 + sag * 0.6),
                    body.on(0, 0.86)};
  b.flat(edge, c, 1, 1.6);
  b.smooth(edge);
}

}  // namespace atelier::people
