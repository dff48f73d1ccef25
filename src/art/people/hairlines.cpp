#include "art/people/hair.h"

namespace atelier::people {

namespace {

struct Hairline {
  double begins;  // how high before the near ear
  std::span<const Point> brow;
  Point temple;  // from the far edge of the face
  double full = 1;
  bool tousled = false;
};

// What is seen of the head above the hairline.
Points over_the_head(const Head& h, double full) {
  const double nape = h.side > 0.2 ? 9 : 2;
  return {{h.right + 0.9 + full * 0.3, -6},
          {h.right + full * 0.4, -14},
          {h.right * 0.6, -21.6 - full},
          {h.top, -23.8 - full},
          {h.left * 0.62, -22 - full},
          {h.left - 0.8 - full * 0.5, -12},
          {h.left - 0.7 - full * 0.5, 0},
          {h.left + 3.6 * h.side, nape * 0.45},
          {h.ear + 0.4, nape}};
}

// From the hairline to the crown, or lying as they like.
void strands(Brush& b, const Head& h, const Hairline& line) {
  const Point top = h.crown;
  for (Point at : line.brow) {
    const Point a = h.on(at.x, at.y);
    if (line.full < 0 && a.y < -16) continue;
    const Points way =
        line.tousled
            ? Points{a, {a.x * 1.05 - 1, (a.y + top.y) / 2 - 2}, {a.x * 0.9 - 2, top.y + 4}}
            : Points{a, {(a.x * 1.25 + top.x) / 2.2, (a.y + top.y) / 2 - 3.4}, top + Point{(a.x - top.x) * 0.16, 0.5}};
    b.curve(way, line.tousled ? 0.9 : 0.85, strand(h.looks.hair_colour), 0.6);
  }
}

void cap(Brush& b, const Head& h, const Hairline& line) {
  const Colour hair = h.looks.hair_colour;
  Points edge{{h.ear + 2.6, line.begins}};
  for (Point at : line.brow) edge.push_back(h.on(at.x, at.y));
  edge.push_back(line.temple + Point{h.right, 0});
  const Points over = over_the_head(h, line.full);
  edge.insert(edge.end(), over.begin(), over.end());
  b.flat(edge, hair, 1, 1.25);
  strands(b, h, line);
  if (brightness(hair) < 0.3)  // the sheen of black hair
    b.curve({{h.left * 0.84, -11}, {h.left * 0.45, -17.4}, {h.right * 0.3, -18.6}}, 2.2, mix(hair, rgb(0x9fb0c4), 0.5),
            0.4);
}

// Locks that stand and hang as they like, but always the same on the same head.
void unkempt(Brush& b, const Head& h) {
  const unsigned own = unsigned(h.looks.age * 37 + h.looks.mouth->wide * 10);
  const double length = h.looks.hair->behind > 30 ? 8 : 6;
  for (int i = 0; i < 11; ++i) {
    const double turn = pi * (0.9 + i * 0.116), rough = noise(i * 3.0, own), far = length * (1 + 0.6 * rough),
                 edge = turn < 1.5 * pi ? -h.left : h.right;
    const Point out{std::cos(turn), std::sin(turn)}, root{out.x * edge * 0.9, -6 + out.y * 16.5},
        tip = root + out * far + Point{-3.4 - 2 * rough - h.wind * 4, 4 + 3 * std::abs(rough)};
    tuft(b, root, root + out * (far * 0.6) + Point{0.8, -1}, tip, 7.2 + 2 * rough, h.looks.hair_colour);
  }
}

constexpr Point tight_brow[] = {{-13.5, -4.4}, {-11.2, -9.6}, {-6, -13.2}, {0, -14.2}, {6.2, -13.2}, {11.4, -9.4}};
constexpr Point parted_brow[] = {{-13.4, -1}, {-11.4, -7.4}, {-6.4, -11.6}, {-0.6, -16.4}, {6, -11.8}, {11.2, -7.2}};
constexpr Point fringe_brow[] = {{-12.8, -1}, {-11, -6},   {-8, -4.6}, {-5.6, -7.4}, {-2.6, -5.2},
                                 {0.6, -7.8}, {3.4, -5.4}, {6, -7.6},  {9.4, -5},    {11.6, -6.4}};
constexpr Point swept_brow[] = {{-13.2, -4}, {-9.4, -10.4}, {-2, -12.4}, {3.6, -15}, {6.4, -11}, {11.8, -7.6}};
constexpr Point wild_brow[] = {{-13.4, 0}, {-11, -7}, {-8.6, -4.6}, {-6, -11}, {-1, -7.4},
                               {1.4, -12}, {5.6, -8}, {8.6, -11.6}, {12, -5}};
constexpr Point high_brow[] = {{-13.6, -7}, {-10.4, -14.6}, {-5, -18.4}, {1, -19.4}, {7, -17.6}, {12, -11.4}};
constexpr Point curly_brow[] = {{-12.6, 0}, {-12, -6}, {-7.4, -9.6}, {-3, -8.4}, {1.4, -11}, {6, -9}, {11, -7}};

}  // namespace

void tight(Brush& b, const Head& h) { cap(b, h, {3, tight_brow, {-0.5, -4}}); }

void parted(Brush& b, const Head& h) { cap(b, h, {5, parted_brow, {-0.9, -1}}); }

void fringe(Brush& b, const Head& h) { cap(b, h, {5, fringe_brow, {-0.6, 0}}); }

void swept(Brush& b, const Head& h) { cap(b, h, {4, swept_brow, {-0.5, -3}}); }

// Swept back, but for what falls over one eye.
void forelock(Brush& b, const Head& h) {
  const Colour hair = h.looks.hair_colour;
  swept(b, h);
  tuft(b, h.on(-2, -16), h.on(-9.4, -8), h.on(-11.4 - h.wind, 4), 6.6, hair);
  tuft(b, h.on(-1, -16), h.on(-4.4, -8), h.on(-3.4 - h.wind, -1), 4.6, hair);
  b.curve({h.on(-3, -14), h.on(-8.6, -8), h.on(-10.6, 0)}, 0.9, strand(hair), 0.7);
}

void high(Brush& b, const Head& h) { cap(b, h, {2, high_brow, {-0.2, -7}, -0.6}); }

void wild(Brush& b, const Head& h) {
  const Colour hair = h.looks.hair_colour;
  unkempt(b, h);
  cap(b, h, {6, wild_brow, {-0.4, 1}, 2.6, true});
  lock(b, {h.on(-5, -9), h.on(-7, -4), h.on(-6.4 - h.wind, 2)}, 2.2, hair);
  lock(b, {h.on(5, -10), h.on(6.2, -5), h.on(3.6, -1)}, 2, hair);
}

void curls(Brush& b, const Head& h) {
  const Colour hair = h.looks.hair_colour;
  cap(b, h, {7, curly_brow, {-0.3, 0}, 2.6, true});
  for (int i = 0; i < 15; ++i) {
    const double turn = pi * (0.95 + i * 0.083), x = -std::cos(turn) * h.left, y = std::sin(turn);
    b.spot({x + std::cos(turn) - 1.5 * h.side, -4 + y * 20}, 4.2, 4, hair, 1, 1.1);
    b.curve({{x - 2, -5 + y * 19}, {x + 1, -3 + y * 19}}, 0.8, strand(hair), 0.7);
  }
}

void shaved(Brush& b, const Head& h) {
  b.wash(h.on(0, -15), 13, 6, rgb(0x7f8f94), 0.4);
  Points edge{{h.ear + 1.6, 1}, {h.ear + 3.2, -8}, {h.ear + 6.5, -15}, {h.ear + 12, -19.6},
              {0, -21.4},       {4, -21.6},        {8, -20.4},         {h.right * 0.7, -19}};
  for (Point p : over_the_head(h, -0.6))
    if (p.x < 0) edge.push_back(p);
  b.flat(edge, h.looks.hair_colour, 1, 1.25);
}

}  // namespace atelier::people
