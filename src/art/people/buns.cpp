#include "art/people/hair.h"

// All about the crown of the head: it is 0 here.
namespace atelier::people {

namespace {

const Colour jade = rgb(0x6fae93), coral = rgb(0xc8453a);

Colour metal_of(const Looks& l) { return l.old() || l.woman ? silver : old_gold; }

void ball(Brush& b, const Head& h, Point at, double rx, double ry) {
  const Colour hair = h.looks.hair_colour;
  b.spot(at, rx, ry, hair, 1, 1.2);
  b.curve({at + Point{-rx * 0.6, ry * 0.2}, at + Point{0, -ry * 0.55}, at + Point{rx * 0.6, ry * 0.1}}, 0.9,
          strand(hair), 0.7);
}

void pin(Brush& b, Point from, Point to, double width, Colour c) {
  b.dash(from, to, width + 1.2, ink);
  b.dash(from, to, width, c);
}

void hairpin(Brush& b, Point from, Point to, Colour c, Colour bead) {
  pin(b, from, to, 1.6, c);
  b.spot(to, 2, 2, bead, 1, 0.9);
}

void knot(Brush& b, const Head& h, double size, double ribbon) {
  ribbons(b, h, {-4, 1}, h.looks.trim, ribbon);
  ball(b, h, {0, -5 * size}, 5.8 * size, 5.4 * size);
  b.tape({{-5.2 * size, -0.6}, {0, 0.7}, {5.2 * size, -0.8}}, 2.6, h.looks.trim, 0.8);
}

}  // namespace

void topknot(Brush& b, const Head& h) { knot(b, h, 1, 0.9); }

void small_knot(Brush& b, const Head& h) { knot(b, h, 0.8, 1.2); }

void crown(Brush& b, const Head& h) {
  const Colour metal = metal_of(h.looks);
  ball(b, h, {0, -4}, 4.8, 5.6);
  pin(b, {-10, -3}, {10, -5.4}, 1.6, metal);
  b.flat({{-6.4, 1}, {-7, -7}, {-3.2, -5.6}, {0, -12}, {3.2, -5.8}, {7, -7.4}, {6.4, 0.6}, {0, 2}}, metal, 1, 1.2);
  b.spot({0, -3.4}, 1.7, 1.9, h.looks.woman ? coral : jade, 1, 0.7);
}

void lotus_crown(Brush& b, const Head& h) {
  pin(b, {-10, -2.6}, {10, -5}, 1.4, metal_of(h.looks));
  for (int leaf : {-2, 2, -1, 1, 0})
    b.flat({{leaf * 2.6 - 2.8, 0.8},
            {leaf * 3.3 - 2.6, -5},
            {leaf * 4.0, -11 + std::abs(leaf) * 1.7},
            {leaf * 3.3 + 2.6, -5},
            {leaf * 2.6 + 2.8, 0.8}},
           mix(rgb(0x3a3a42), rgb(0x77808c), 0.22 * (2 - std::abs(leaf))), 1, 1);
}

void high_bun(Brush& b, const Head& h) {
  ball(b, h, {-3, -5}, 8.6, 6.4);
  ball(b, h, {2, -9}, 6.2, 5.2);
  hairpin(b, {-14, -2}, {11, -11}, metal_of(h.looks), h.looks.old() ? jade : coral);
}

void twin_buns(Brush& b, const Head& h) {
  for (double x : {-11.0, 9.5}) {
    ball(b, h, {x, 1}, 6.4, 6);
    b.tape({{x - 5, 4.9}, {x, 6.1}, {x + 5, 4.9}}, 2.2, h.looks.trim, 0.7);
  }
  ribbons(b, h, {-15, 5.5}, h.looks.trim, 0.9);
}

void pinned_buns(Brush& b, const Head& h) {
  ball(b, h, {-5, -4}, 6.2, 5.4);
  ball(b, h, {3, -5.4}, 6, 5.6);
  hairpin(b, {-15, -3}, {-10, -9}, metal_of(h.looks), jade);
  flower(b, {-10, 5.5}, 3.4, rgb(0xf0a9a6));
  flower(b, {-14.5, 9.9}, 2.6, rgb(0xfaf0ec));
}

void loops(Brush& b, const Head& h) {
  const Colour hair = h.looks.hair_colour;
  for (double side : {1, -1}) {
    const double far = side > 0 ? h.front : -1;
    const Points ring{{side, 0},        {8.5 * far, -2.5}, {13 * far, -9}, {10.5 * far, -15},
                      {5 * far, -13.4}, {side * 2, -5},    {side, 0}};
    b.tape(ring, 4.4, hair, 1.1);
    b.curve({ring[1], ring[2], ring[3]}, 0.8, strand(hair), 0.7);
  }
  ball(b, h, {0, -2.5}, 5, 4.6);
  b.spot({0, -3.4}, 1.9, 2, coral, 1, 0.9);
}

void cloud_bun(Brush& b, const Head& h) {
  ball(b, h, {-10, 0}, 8, 7);
  ball(b, h, {-2, -7}, 9, 7);
  ball(b, h, {7, -3}, 7, 6);
  flower(b, {9, 1.5}, 4.2, coral);
  hairpin(b, {-8, 2}, {-20, -6}, old_gold, coral);
  for (int bead = 0; bead < 3; ++bead) b.spot({-20 + bead * 0.4, -2 + bead * 3.4}, 1.1, 1.2, rgb(0xf6efdd), 1, 0.6);
}

// It leans to one side, and something dangles from its pin.
void side_bun(Brush& b, const Head& h) {
  ball(b, h, {-13, 1}, 7, 8.4);
  ball(b, h, {-7, -5}, 8.6, 6.4);
  hairpin(b, {0, -1}, {-19, -9}, old_gold, h.looks.trim);
  for (int bead = 0; bead < 4; ++bead)
    b.spot({-19.6 - bead * 0.3 - h.wind * bead, -5 + bead * 3.4}, 1.2, 1.3, jade, 1, 0.6);
}

void low_bun(Brush& b, const Head& h) {
  const Point nape = Point{h.left, 0} - h.crown;
  ball(b, h, nape + Point{-1.5, 5}, 6.4, 6.8);
  hairpin(b, nape + Point{-9, 8}, nape + Point{4, 0}, metal_of(h.looks), jade);
}

void tail(Brush& b, const Head& h) {
  const Colour hair = h.looks.hair_colour;
  const double wind = h.wind;
  b.flat({{3, 0},
          {0, -9},
          {-12 - wind * 3, -10},
          {-21 - wind * 9, 2 - wind * 4},
          {-20 - wind * 12, 22 - wind * 10},
          {-15 - wind * 8, 8 - wind * 3},
          {-8, 0}},
         hair, 1, 1.2);
  b.curve({{-1, -5}, {-11, -6}, {-17 - wind * 8, 5 - wind * 3}}, 0.9, strand(hair), 0.7);
  b.tape({{-4, -6}, {-1, -2.5}, {3, -1}}, 3, h.looks.trim, 0.8);
}

void tufts(Brush& b, const Head& h) {
  for (double x : {-9, 7}) {
    b.flat({{x - 2, 2.5}, {x * 1.5 - 3.4, -4.5}, {x * 1.6, -8.5}, {x * 1.3 + 3.4, -3.5}, {x + 2, 2.5}},
           h.looks.hair_colour, 1, 1.1);
    b.tape({{x - 3, 0.9}, {x + 3, 0.9}}, 2.4, h.looks.trim, 0.7);
  }
}

}  // namespace atelier::people
