#include "art/people/head.h"

#include <algorithm>

#include "art/people/hair.h"
#include "art/people/people.h"

namespace atelier::people {

Head::Head(const Looks& l, double turn, double wind)
    : looks(l),
      wind(wind),
      side(std::sin(turn)),
      front(std::cos(turn)),
      wide((l.woman ? 15.0 : 15.7) * l.face->wide),
      left(-std::hypot(wide * front, 17 * side) - 4 * side),
      right(std::hypot(wide * front, 13 * side)),
      ear(-wide * front - 0.4 + 3.4 * side) {}

Point Head::on(double x, double y, double out) const {
  const double u = std::clamp(x / (wide + 0.8), -1.0, 1.0);
  return {x * front + (13 * std::sqrt(1 - u * u) + out) * side, y};
}

Points Head::contour() const {
  const FaceShape& f = *looks.face;
  const double chin = 12.6 * side, jaw = wide * f.jaw * front;
  return {{-1 * side, -21.8},
          {right * 0.72, -17.8},
          {right + 0.2, -8},
          {right - 1.5 * side, 0.6},
          {right - 0.3 + f.cheek * 0.5, 6},
          {jaw + 3.6 * side + f.cheek * 0.2, f.low},
          {chin + f.chin * front, f.length - 1.5},
          {chin - 0.4, f.length},
          {chin - f.chin * front, f.length - 1.2},
          {-jaw + 2.8 * side - f.cheek * 0.3, f.low + 1},
          {ear + 1.2, 6},
          {left + 1.2 * side, 1},
          {left, -8},
          {left * 0.71, -18.2}};
}

Points Head::dome(double brow, double high, double more) const {
  return {{left - more, brow},        {left - more * 0.8, (brow + high) * 0.55},
          {left * 0.6, high + 2},     {top, high},
          {right * 0.62, high + 2},   {right + more * 0.7, (brow + high) * 0.55},
          {right + more * 0.8, brow}, {right * 0.5 + 3 * side, brow - 3.6},
          {left * 0.3, brow - 3.4}};
}

void lock(Brush& b, const Points& p, double width, Colour c) {
  b.taper(p, width + 1.5, ink);
  b.taper(p, width, c);
}

void tuft(Brush& b, Point root, Point middle, Point tip, double width, Colour c) {
  const Point way = tip - root, half = Point{-way.y, way.x} * (width / 2 / std::max(0.1, distance(root, tip)));
  b.flat({root + half, middle + half * 0.9, tip, middle - half * 0.9, root - half}, c, 1, 1.1);
}

Colour strand(Colour c) { return brightness(c) < 0.3 ? mix(c, rgb(0x9aa6b4), 0.38) : mix(c, ink, 0.42); }

void whole_head(Brush& b, const Head& h) {
  skull(b, h);
  marks_on_skin(b, h);
  wrinkles(b, h);
  if (h.looks.has(Mark::iron_mask)) return iron_mask(b, h);
  eyes(b, h);
  nose(b, h);
  mouth(b, h);
  brows(b, h);
  if (h.looks.has(Mark::patch)) eye_patch(b, h);
  beard(b, h);
  hair(b, h);
  worn_on_face(b, h);
}

void head(Brush& b, const Looks& looks, double turn, double wind) {
  b.placed({}, {turn < 0 ? -1.0 : 1.0, 1}, [&] { whole_head(b, Head(looks, std::abs(turn), wind)); });
}

}  // namespace atelier::people
