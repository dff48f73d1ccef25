#include "art/people/animals.h"

namespace atelier::people {

namespace {

const Colour coat = rgb(0x54463e), light_coat = rgb(0x7d6c60), far_coat = mix(coat, ink, 0.42), muzzle = rgb(0xb08a64),
             brown = rgb(0x9a6438);
const Leg fore{23, 1, 11}, far_fore{22, 1, 9.6};

const Spot hip{{-4, -30}, {-8, -30}, {8, -29}, {-10, -30}, {2, -16}},
    chest{{0, -62}, {-8, -64}, {24, -58}, {-20, -60}, {-34, -18}},
    head_at{{8, -94}, {-2, -98}, {46, -82}, {-32, -90}, {-70, -15}},
    near_foot{{-16, 0}, {-20, 0}, {28, 0}, {-2, 0}, {34, -6}},
    far_foot{{14, 0}, {12, 0}, {-18, 0}, {-22, 0}, {30, -14}},
    near_hand{{22, -46}, {-30, -112}, {76, -48}, {16, -84}, {-24, -3}},
    far_hand{{34, -58}, {34, -86}, {58, -84}, {-48, -54}, {-44, -42}};
const Much nod{0.02, -0.2, 0.2, -0.5, -1.5}, roar{0, 0.6, 1, 0.6, 0}, claws{0, 1, 1, 0, 0};

void body(Brush& b, const Barrel& barrel) {
  paint_barrel(b, barrel, coat);
  b.within([&] {
    b.taper({barrel.on(0.95, -0.1), barrel.on(0.74, 0.52), barrel.on(0.95, 1.1)}, 8, rgb(0xece2c8));
    for (int i = 0; i < 5; ++i)
      b.curve({barrel.on(0.1 + i * 0.17, -0.8), barrel.on(0.04 + i * 0.17, -0.66), barrel.on(0.08 + i * 0.17, -0.5)},
              1.6, light_coat, 0.9);
  });
  cairo_new_path(b.cr);
}

void head_of_bear(Brush& b, const Bearing& does) {
  const double open = roar.at(does);
  const Points skull{{-20, 2}, {-17, -11}, {-5, -18}, {8, -17}, {18, -8}, {20, 3}, {13, 13}, {-1, 16}, {-14, 13}};
  for (double x : {-13, 8}) round_ear(b, {x, -15}, 6.3, coat, rgb(0x8a6a58));
  b.flat(skull, coat, 1, 1.7);
  if (open > 0.1) open_jaws(b, 3, 15, open, muzzle);
  b.curve({{-15, -8}, {-7, -14}, {3, -15}}, 2.2, light_coat, 0.9);
  b.flat({{-1, 0}, {9, -2}, {20, 1}, {21, 8}, {11, 12}, {0, 10}}, muzzle, 1, 1.3);
  b.flat({{9, -3}, {18, -3}, {18, 1}, {13, 3.4}, {9, 1}}, ink);
  beast_eye(b, {-3, -5}, 3, brown, does);
  beast_eye(b, {10.4, -6}, 2.7, brown, does);
  if (does.hurt < 0.5) b.curve({{-8, -9}, {-3, -10.6}, {2, -8}}, 2, light_coat, 1);
}

}  // namespace

Joints bears_joints(const Bearing& does) {
  const Point hips = hip.at(does), breast = chest.at(does), sole{0, -6},
              near = paw(breast + Point{-7, -4}, near_hand.at(does), fore),
              far = paw(breast + Point{9, -6}, far_hand.at(does), far_fore);
  return {{hips, breast, 24, 24, 0.04}, head_at.at(does),         24,   near, far,
          near_foot.at(does) + sole,    far_foot.at(does) + sole, near, far};
}

void bear(Brush& b, const Bearing& does) {
  const Joints on = bears_joints(does);
  const Point hips = on.trunk.rear, breast = on.trunk.fore;
  const double out = claws.at(does);
  shadow_on_ground(b, (hips.x + breast.x) / 2, 34 + 14 * does.down);
  paw_leg(b, hips + Point{6, 4}, on.far_foot, {15, -1, 12}, far_coat);
  paw_leg(b, breast + Point{9, -6}, on.far_hand, far_fore, far_coat, out);
  body(b, on.trunk);
  paw_leg(b, hips + Point{-6, 6}, on.near_foot, {15, -1, 13}, coat);
  b.placed(on.head, 1, nod.at(does), [&] { head_of_bear(b, does); });
  paw_leg(b, breast + Point{-7, -4}, on.near_hand, fore, coat, out);
}

}  // namespace atelier::people
