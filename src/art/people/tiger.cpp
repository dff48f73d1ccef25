#include "art/people/animals.h"

namespace atelier::people {

namespace {

const Colour coat = rgb(0xd8873a), pale = rgb(0xf7eedb), far_coat = mix(coat, ink, 0.24), amber = rgb(0xf0c23c);
const Leg hind{18.4, -1, 10.4}, far_hind{18.4, -1, 9}, fore{18.6, 1, 9}, far_fore{18.6, 1, 8};

const Spot hip{{-28, -39}, {-30, -42}, {-20, -46}, {-30, -35}, {-28, -15}},
    chest{{20, -41}, {12, -31}, {30, -68}, {10, -52}, {20, -15}},
    head_at{{46, -57}, {38, -42}, {58, -88}, {20, -80}, {50, -14}},
    hind_near{{-32, 0}, {-34, 0}, {-42, 0}, {-34, 0}, {-2, -4}},
    hind_far{{-16, 0}, {-16, 0}, {-26, 0}, {-18, 0}, {4, -10}},
    fore_near{{16, 0}, {18, 0}, {68, -52}, {32, -22}, {52, -3}},
    fore_far{{32, 0}, {34, 0}, {74, -74}, {38, -38}, {58, -7}},
    tail_middle{{-58, -34}, {-58, -50}, {-54, -60}, {-56, -22}, {-56, -6}},
    tail_tip{{-64, -62}, {-48, -76}, {-76, -72}, {-70, -8}, {-72, -4}};
const Much nod{0, 0.12, -0.12, -0.55, 0.35}, roar{0, 0.4, 1, 0.7, 0}, claws{0, 0, 1, 0, 0};

void tail(Brush& b, Point hips, const Bearing& does) {
  b.tape({hips + Point{-12, -4}, tail_middle.at(does), tail_tip.at(does)}, 6.4, coat, 1.5);
  b.dot(tail_tip.at(does), 4.6, ink);
}

void striped_body(Brush& b, const Barrel& barrel) {
  paint_barrel(b, barrel, coat);
  b.within([&] {
    b.flat({barrel.on(-0.3, 0.6), barrel.on(0.5, 0.52), barrel.on(1.3, 0.5), barrel.on(1.3, 1.3), barrel.on(-0.3, 1.3)},
           pale);
    for (int i = 0; i < 7; ++i)
      b.taper({barrel.on(-0.16 + i * 0.19, -1.1), barrel.on(-0.1 + i * 0.19, -0.3), barrel.on(-0.15 + i * 0.19, 0.36)},
              5.4, ink);
  });
  cairo_new_path(b.cr);
}

void stripes_of_head(Brush& b) {
  for (int i = 0; i < 3; ++i) b.dash({0, -14.0 + i * 3}, {8, -14.2 + i * 3}, 1.8, ink);
  b.dash({4, -15}, {4, -7}, 1.8, ink);
  for (double y : {-4, 1}) b.taper({{-19, y}, {-13, y + 1}, {-9, y}}, 3, ink);
  b.taper({{19, -1}, {16, 0}, {14, -0.6}}, 2.6, ink);
}

void head_of_tiger(Brush& b, const Bearing& does) {
  const double open = roar.at(does);
  const Points skull{{-19, 2}, {-17, -10}, {-5, -17}, {8, -16}, {18, -8}, {20, 3}, {13, 12}, {0, 16}, {-13, 13}};
  for (double x : {-12, 9}) round_ear(b, {x, -15}, 6, coat, rgb(0x6b3a2c));
  b.flat(skull, coat, 1, 1.7);
  b.flat({{-17, 5}, {-8, 5}, {-3, 11}, {-8, 14}, {-14, 11}}, pale);
  if (open > 0.1) open_jaws(b, 1.5, 13.5, open, pale);
  b.flat({{-2, 3}, {7, 1}, {17, 4}, {16, 10}, {7, 11}, {-1, 10}}, pale, 1, 1.2);
  b.flat({{4, 1}, {12, 1}, {8.6, 5}}, rgb(0xc0625a), 1, 1);
  beast_eye(b, {-4, -3}, 3.6, amber, does);
  beast_eye(b, {12, -3.4}, 3.2, amber, does);
  stripes_of_head(b);
}

}  // namespace

Joints tigers_joints(const Bearing& does) {
  const Point hips = hip.at(does), breast = chest.at(does), sole{0, -5},
              near = paw(breast + Point{-2, 6}, fore_near.at(does) + sole, fore),
              far = paw(breast + Point{4, 4}, fore_far.at(does) + sole, far_fore);
  return {{hips, breast, 18, 20, -0.06}, head_at.at(does),         22,   near, far,
          hind_near.at(does) + sole,     hind_far.at(does) + sole, near, far};
}

void tiger(Brush& b, const Bearing& does) {
  const Joints on = tigers_joints(does);
  const Point hips = on.trunk.rear, breast = on.trunk.fore;
  const double out = claws.at(does);
  shadow_on_ground(b, (hips.x + breast.x) / 2, 44);
  tail(b, hips, does);
  paw_leg(b, hips + Point{2, 2}, on.far_foot, far_hind, far_coat);
  paw_leg(b, breast + Point{4, 4}, on.far_hand, far_fore, far_coat, out);
  striped_body(b, on.trunk);
  paw_leg(b, hips + Point{-3, 4}, on.near_foot, hind, coat);
  paw_leg(b, breast + Point{-2, 6}, on.near_hand, fore, coat, out);
  for (Point at : {hips + Point{-4, 6}, breast + Point{-3, 8}})
    b.taper({at + Point{-9, -2}, at, at + Point{6, -3}}, 3.6, ink);
  b.placed(on.head, 1, nod.at(does), [&] { head_of_tiger(b, does); });
}

}  // namespace atelier::people
