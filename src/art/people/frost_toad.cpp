#include <algorithm>

#include "art/people/animals.h"

namespace atelier::people {

namespace {

const Colour ice = rgb(0xdfeef2), shade = rgb(0xa9cbd6), far_shade = mix(shade, ink, 0.14), flesh = rgb(0xd8605a);

const Spot middle{{0, -27}, {-6, -22}, {22, -42}, {-10, -29}, {-6, -19}};
const Much turn{-0.12, 0.06, -0.3, -0.5, -3.0}, wide{1, 1.08, 1, 0.94, 1.02}, high{1, 0.84, 1, 1.04, 0.9},
    stretched{0, -0.1, 1, 0.35, 0.3}, mouth{0, 0, 1, 0.25, 0.3};

struct Jump {
  Point folded, stretched;
};
void leg(Brush& b, Point from, Jump foot, double out, Leg leg, Colour c) {
  const Point end = foot.folded * (1 - out) + foot.stretched * out,
              knee = joint(from, reach(from, end, leg.bone * 1.96), leg.bone, leg.side);
  limb(b, {from, knee, end}, {leg.thick, leg.thick * 0.7, leg.thick * 0.5}, c);
  for (int toe = -1; toe <= 1; ++toe) {
    b.tape({end, end + Point{8, toe * 3.4 + 1}}, 2.4, c, 1.1);
    b.spot(end + Point{8.6, toe * 3.6 + 1}, 2, 2, c, 1, 1);
  }
}

// Its tongue is its blow.
void tongue(Brush& b, double open) {
  b.taper({{34, -1}, {40 + 18 * open, 2}, {44 + 44 * open, 4}}, 7.4, ink);
  b.taper({{34, -1}, {40 + 18 * open, 2}, {43 + 43 * open, 4}}, 5, flesh);
  b.spot({44 + 42 * open, 4}, 4.4, 3.8, flesh, 1, 1.1);
}

void body(Brush& b, double open, const Bearing& does) {
  b.flat({{-38, 14}, {-34, -8}, {-16, -22}, {8, -26}, {30, -20}, {39, -5}, {34, 10}, {14, 22}, {-20, 23}}, ice, 1, 1.7);
  b.flat({{4, 20}, {12, 6}, {36, 2}, {35, 11}, {18, 21}}, rgb(0xf8fbf8), 1, 1.2);
  for (Point wart : Points{{-26, 0}, {-14, -12}, {-4, -3}, {2, -18}, {-20, 12}, {10, -9}})
    b.spot(wart, 3.2, 2.6, shade, 1, 0.9);
  b.spot({22, -24}, 9.4, 9, ice, 1, 1.6);
  beast_eye(b, {24.4, -25}, 6.4, rgb(0xd23a2c), does);
  if (open <= 0.3) return b.curve({{10, 2}, {28, 4}, {39.4, -2}}, 2, ink, 1);
  b.curve({{12, 3}, {28, -6}, {40, -8}}, 2, ink, 1);
  b.flat({{16, 3}, {30, -5}, {39, -7}, {38, 5}, {28, 6}}, rgb(0x8f3a36), 1, 1.2);
}

void whole(Brush& b, const Bearing& does) {
  const double out = stretched.at(does), open = mouth.at(does);
  leg(b, {-16, 10}, {{-26, 23}, {-52, 22}}, out, {20, -1, 8}, far_shade);
  leg(b, {22, 10}, {{30, 23}, {46, 8}}, out, {13, 1, 5.6}, far_shade);
  if (open > 0.05) tongue(b, open);
  body(b, open, does);
  leg(b, {-20, 13}, {{-20, 26}, {-48, 30}}, out, {21, -1, 9}, shade);
  leg(b, {16, 13}, {{20, 26}, {42, 17}}, out, {13, 1, 6}, shade);
}

}  // namespace

Joints frost_toads_joints(const Bearing& does) {
  const double s = std::sin(turn.at(does)), c = std::cos(turn.at(does)), out = stretched.at(does),
               open = mouth.at(does);
  const auto at = [&](Point p) {
    const Point large{p.x * wide.at(does), p.y * high.at(does)};
    return middle.at(does) + Point{large.x * c - large.y * s, large.x * s + large.y * c};
  };
  const auto foot = [&](Point folded, Point far) { return at(folded * (1 - out) + far * out); };
  const Point hand = foot({20, 22}, {38, 15}), tongue = at(open > 0.05 ? Point{44 + 42 * open, 4} : Point{36, 0});
  return {{at({-18, 0}), at({16, -2}), 18, 18},
          at({24, -16}),
          22,
          hand,
          foot({28, 20}, {40, 8}),
          foot({-20, 22}, {-40, 25}),
          foot({-22, 20}, {-40, 19}),
          tongue,
          tongue};
}

void frost_toad(Brush& b, const Bearing& does) {
  const Point at = middle.at(does);
  shadow_on_ground(b, at.x, 34 - 6 * std::max(0.0, does.strike));
  b.placed(at, {wide.at(does), high.at(does)}, turn.at(does), [&] { whole(b, does); });
}

}  // namespace atelier::people
