#include "art/people/animals.h"

namespace atelier::people {

namespace {

struct Snake {
  double size;
  Colour back, belly, mark, iris;
  bool comb = false;
};
const Snake of_wood{1.16, rgb(0x6f8a4c), rgb(0xe3dcb0), rgb(0x3f5a38), rgb(0xf0c23c)},
    of_gold{0.76, rgb(0xdca53a), rgb(0xf6ecc0), rgb(0xa8641e), rgb(0xe04a34), true};
const Colour red = rgb(0xc2362c);

const Spot neck[] = {{{-12, -24}, {-16, -24}, {2, -24}, {-12, -24}, {16, -9}},
                     {{-28, -48}, {-34, -48}, {-10, -54}, {-30, -44}, {30, -12}},
                     {{-12, -76}, {-30, -80}, {20, -72}, {-40, -66}, {44, -6}},
                     {{12, -84}, {-10, -96}, {56, -54}, {-34, -88}, {60, -8}}};
const Much turn_of_head{0.05, -0.2, 0.3, -0.9, 0.1}, mouth{0, 0.35, 1, 0.6, 0.25}, height{1, 1, 1, 0.95, 0.66};

void coils(Brush& b, const Snake& s, double high) {
  b.taper({{-30, -5}, {-46, -4}, {-56, -9}}, 8.6, ink);
  b.taper({{-30, -5}, {-46, -4}, {-55, -8.4}}, 6, s.back);
  for (int coil = 0; coil < 3; ++coil) {
    const double y = (-9.0 - coil * 10) * high, r = (39 - coil * 6.4) * (2 - high) * (high < 0.9 ? 0.9 : 1);
    b.spot({-4, y}, r, 10.4 * (0.6 + 0.4 * high), lighter(s.back, coil * 0.05), 1, 1.6);
    for (int i = -3; i <= 3; ++i) {
      const Point at{-4 + i * r * 0.26, y};
      b.flat({at + Point{-4, 1}, at + Point{0, -3.4}, at + Point{4, 1}, at + Point{0, 5.4}}, s.mark, 1, 0.8);
    }
  }
}

void tongue(Brush& b, double open) {
  if (open > 0.3) return b.taper({{10, -1}, {27, -6}, {38 + 4 * open, -5}}, 2.2, red);
  b.taper({{25, 3}, {34, 5}, {39, 2}}, 1.8, red);
  b.taper({{33, 5}, {38, 8}}, 1.6, red);
}

void lower_jaw(Brush& b, const Snake& s, double open) {
  b.flat({{-8, 0}, {10, -1}, {29, -2}, {28, 2.4}, {10, 6.4}, {-8, 6}}, s.belly, 1, 1.4);
  if (open <= 0.3) return;
  b.flat({{0, -1}, {14, -1.6}, {25, -1.8}, {12, 1.4}}, rgb(0xb8473c));
  tongue(b, open);
}

void upper_head(Brush& b, const Snake& s, double open, const Bearing& does) {
  if (s.comb) b.flat({{-8, -12}, {-11, -24}, {-4, -19}, {0, -28}, {5, -19}, {12, -23}, {10, -11}}, red, 1, 1.3);
  for (double x : {17, 23})
    if (open > 0.3) b.flat({{x - 1.5, 0}, {x + 1.8, 0}, {x + 0.6, 8 * open}}, rgb(0xfffaf0), 1, 0.9);
  b.flat({{-12, 4}, {-10, -9}, {4, -13}, {18, -8}, {30, -3}, {29, 2}, {12, 4}}, s.back, 1, 1.7);
  b.flat({{-4, -8}, {3, -11}, {9, -8.6}, {3, -5}}, s.mark, 1, 0.7);
  beast_eye(b, {11, -4}, 4.2, s.iris, does, Pupil::slit);
  b.dot({26, -2.4}, 0.9, ink);
}

void snake(Brush& b, const Snake& s, const Bearing& does) {
  const double open = mouth.at(does);
  Points risen, belly;
  for (const Spot& spot : neck) {
    risen.push_back(spot.at(does));
    belly.push_back(risen.back() + Point{5, 1.5});
  }
  shadow_on_ground(b, -4, 38);
  coils(b, s, height.at(does));
  b.tape(risen, 15, s.back, 1.6);
  b.tape(belly, 4, s.belly, 0);
  b.placed(risen.back(), 1, turn_of_head.at(does), [&] {
    b.placed({-2, 4}, 1, open * 0.62, [&] { lower_jaw(b, s, open); });
    if (open <= 0.3) tongue(b, open);
    b.placed({-2, 2}, 1, -open * 0.34, [&] { upper_head(b, s, open, does); });
  });
}

// Its head is its hand, and its teeth are its weapon.
Joints joints(const Snake& s, const Bearing& does) {
  const Point head = neck[3].at(does) * s.size, coiled = Point{-4, -20 * height.at(does)} * s.size;
  const double turn = turn_of_head.at(does);
  const Point teeth = head + Point{std::cos(turn), std::sin(turn)} * (24 * s.size);
  return {{coiled, neck[1].at(does) * s.size, 24 * s.size, 6 * s.size},
          head,
          (s.comb ? 28 : 14) * s.size,
          head,
          neck[2].at(does) * s.size,
          Point{20, -6} * s.size,
          Point{-24, -6} * s.size,
          teeth,
          teeth};
}

}  // namespace

Joints pythons_joints(const Bearing& does) { return joints(of_wood, does); }
Joints golden_snakes_joints(const Bearing& does) { return joints(of_gold, does); }

void python(Brush& b, const Bearing& does) {
  b.placed({}, of_wood.size, [&] { snake(b, of_wood, does); });
}

void golden_snake(Brush& b, const Bearing& does) {
  b.placed({}, of_gold.size, [&] { snake(b, of_gold, does); });
}

}  // namespace atelier::people
