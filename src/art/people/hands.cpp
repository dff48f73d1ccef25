// A hand before the chest, and what it holds when it doesn't fight.
#include <algorithm>
#include <tuple>

#include "art/people/figure.h"
#include "art/people/hair.h"

namespace atelier::people {

namespace {

const Colour stem = rgb(0x5f7a44), bamboo_handle = rgb(0xb08a4c), porcelain = rgb(0xf4f0e4);

// From the sleeve that rises out of the picture's foot.
void sleeve(Brush& b, const Looks& l, Point wrist) {
  const Colour cloth = l.cut->shows >= Shows::chest ? l.skin : l.robe;
  b.flat({wrist + Point{-7, 1}, wrist + Point{7, 0}, wrist + Point{15, 26}, wrist + Point{13, 40},
          wrist + Point{-21, 40}, wrist + Point{-17, 20}},
         cloth, 1, 1.4);
  b.curve({wrist + Point{-3, 8}, wrist + Point{-6, 18}, wrist + Point{-6, 30}}, 1.6, mix(cloth, ink, 0.4), 0.55);
  b.tape({wrist + Point{-8, 2.5}, wrist + Point{0, 4}, wrist + Point{8, 1.5}}, 4.4, l.lapel, 1);
}

void closed_hand(Brush& b, const Looks& l, Point at) {
  sleeve(b, l, at + Point{0, 5});
  b.placed(at, {-1.25, 1.25}, -1.2, [&] { fist(b, {}, 0, l.skin); });
}

void book(Brush& b, const Looks& l) {
  b.placed({22, 84}, 1, 0.16, [&] {
    b.box({1.6, 1}, 19, 25, porcelain, 0.6, 1.3, 1.4);
    b.box({}, 19, 25, rgb(0x44698f), 0.6, 1.3, 1.4);
    b.pane({-3.6, -3}, 5, 14);
    b.fill_edged(porcelain, 0.6);
    for (int i = 0; i < 4; ++i) b.dash({6.4, -9.0 + i * 6}, {9.4, -9.0 + i * 6}, 0.8, porcelain);
  });
  closed_hand(b, l, {21, 96});
}

// Of silk, with a twig of plum.
void round_fan(Brush& b, const Looks& l) {
  b.tape({{20, 101}, {25, 76}}, 2.4, bamboo_handle, 1);
  b.spot({28, 64}, 15.4, 15.4, rgb(0xfaf3e4), 0.93, 1.5);
  b.curve({{19, 73}, {27, 66}, {36, 56}}, 1.3, rgb(0x5d4030), 1);
  for (Point at : Points{{24, 68}, {31, 62}, {28, 57}, {35, 66}}) flower(b, at, 2.7, rgb(0xd8606a));
  closed_hand(b, l, {20, 95});
}

void cup(Brush& b, const Looks& l) {
  b.flat({{10.6, 83}, {31, 81}, {28, 91}, {22, 94}, {14.6, 92}}, porcelain, 1, 1.4);
  b.placed({20.8, 82}, 1, -0.1, [&] { b.spot({}, 10.2, 2.6, rgb(0xc9973f), 1, 1.2); });
  b.curve({{13, 87}, {21, 89.6}, {29, 86}}, 1.2, rgb(0x5d8fa8), 0.9);
  closed_hand(b, l, {21, 95});
}

void camellia(Brush& b, const Looks& l) {
  b.curve({{18, 102}, {20, 88}, {23, 74}}, 2, stem, 1);
  for (double side : {-1, 1}) tuft(b, {20.6, 84}, {20 + side * 7, 80}, {20 + side * 12, 77}, 6, stem);
  flower(b, {23.6, 71}, 8.4, rgb(0xd34d55));
  flower(b, {23.6, 71}, 4.6, rgb(0xf0a0a0));
  closed_hand(b, l, {19, 95});
}

// An oriole that has come to the finger.
void bird(Brush& b, const Looks& l) {
  closed_hand(b, l, {20, 97});
  b.taper({{14, 82}, {8, 88}, {2, 91}}, 5, rgb(0x4a4038));
  b.flat({{12, 84}, {15, 76}, {22, 72}, {28, 75}, {27, 82}, {21, 88}, {15, 88}}, rgb(0xecc447), 1, 1.3);
  b.flat({{12, 84}, {17, 78}, {23, 80}, {18, 86}}, rgb(0x4a4038), 1, 0.9);
  b.spot({26, 73}, 5, 4.7, rgb(0xecc447), 1, 1.3);
  b.flat({{30, 71.6}, {35, 73.6}, {30, 75.2}}, rgb(0xd8603a), 1, 0.8);
  b.dot({27.4, 72.4}, 1.1, ink);
  for (double x : {19, 22}) b.dash({x, 87}, {x, 91}, 1.1, rgb(0x7a4a30));
}

// One finger at the chin: whoever has an idea.
void at_chin(Brush& b, const Looks& l) {
  sleeve(b, l, {17, 93});
  b.placed({15, 87}, 1.3, -2.3, [&] { open_hand(b, {}, 0, l.skin, {2, 0.2, 0.1}); });
}

void drumstick(Brush& b, const Looks& l) {
  b.cord({{19, 94}, {23, 82}}, 3, porcelain, 1.2);
  b.shape({{21, 85}, {15, 76}, {18, 64}, {28, 61}, {35, 68}, {33, 78}, {26, 84}}, rgb(0xb5642c), 1.4, 2);
  b.flat({{30, 61}, {36, 62}, {37, 70}, {31, 69}, {28, 65}}, rgb(0xf0d2a0), 1, 1.1);  // a bite is missing
  b.shine({{20, 72}, {22, 67}, {25, 65}}, 1.8, 0.6);
  closed_hand(b, l, {18, 97});
}

void pinwheel(Brush& b, const Looks& l) {
  const Point hub{25, 66};
  b.tape({{19, 101}, hub}, 2.2, bamboo_handle, 1);
  for (int i = 0; i < 4; ++i)
    b.turned(i * pi / 2 + 0.3, hub, [&] {
      b.flat({hub, hub + Point{1, -13}, hub + Point{10, -12}, hub + Point{7, -4}},
             i % 2 ? rgb(0xd8432f) : rgb(0xf0c75a), 1, 1.1);
    });
  b.spot(hub, 1.8, 1.8, porcelain, 1, 0.9);
  closed_hand(b, l, {19, 96});
}

void dice(Brush& b, const Looks& l) {
  sleeve(b, l, {21, 96});
  b.placed({20, 92}, 1.3, -pi / 2, [&] { open_hand(b, {}, 0, l.skin); });
  for (const auto& [at, turn, pips] : {std::tuple{Point{16, 74}, -0.3, 1}, std::tuple{Point{28, 69}, 0.4, 2}})
    b.placed(at, 1, turn, [&] {
      b.box({}, 9.6, 9.6, porcelain, 2, 1.3, 1.4);
      for (int i = 0; i < pips; ++i)
        b.dot({(i - (pips - 1) / 2.0) * 4, (i - (pips - 1) / 2.0) * 4}, 1.4, rgb(0xc2362c));
    });
}

// Of the game of black and white, between two fingers.
void stone(Brush& b, const Looks& l) {
  sleeve(b, l, {20, 95});
  b.placed({19, 90}, 1.3, -1.4, [&] { open_hand(b, {}, 0, l.skin, {2, 0, 0.3}); });
  b.spot({21, 73}, 4.8, 4.4, brightness(l.robe) < 0.3 ? porcelain : rgb(0x2b2a30), 1, 1.3);
  b.shine({{18.6, 72}, {20.4, 70.4}}, 1.2, 0.7);
}

void steamed_bun(Brush& b, const Looks& l) {
  for (double i = 0; i < 3; ++i) b.wash({17 + i * 5, 66 - i * 5}, 5, 6, white, 0.55);
  b.shape({{10, 88}, {11, 80}, {18, 74}, {26, 75}, {32, 81}, {32, 88}, {21, 91}}, porcelain, 1.4, 2);
  for (double x : {16, 21, 26}) b.curve({{21, 75}, {x, 78}, {x - 0.4, 81}}, 0.9, rgb(0xb8a888), 0.9);
  closed_hand(b, l, {21, 96});
}

void fish(Brush& b, const Looks& l) {
  b.line({{20, 94}, {23, 60}}, 1, ink, 0.8);
  b.placed({23, 72}, 1, 1.3, [&] {
    b.flat({{10, 0}, {18, -6}, {17, 0}, {18, 6}}, rgb(0x6f8fa0), 1, 1.2);
    b.shape({{-13, 0}, {-6, -6}, {4, -5.4}, {12, 0}, {4, 5.4}, {-6, 6}}, rgb(0x9fb8c2), 1.4, 1.8);
    b.dot({-8.6, -1.4}, 1.2, ink);
    for (double x : {-2, 2, 6}) b.curve({{x, -3}, {x + 1.6, 0}, {x, 3}}, 0.8, ink, 0.6);
  });
  closed_hand(b, l, {20, 97});
}

void herb(Brush& b, const Looks& l) {
  b.curve({{19, 104}, {20, 88}, {24, 66}}, 2, stem, 1);
  for (double i = 0; i < 4; ++i)
    for (double side : {-1, 1}) {
      const Point root{20 + i * 1.1, 87 - i * 6};
      tuft(b, root, root + Point{side * 6, -4}, root + Point{side * (11 - i), -8}, 5.4, i > 2 ? rgb(0x9fb85c) : stem);
    }
  closed_hand(b, l, {19, 96});
}

// The face of somebody else, to be put on.
void false_face(Brush& b, const Looks& l) {
  b.placed({26, 75}, 1, 0.14, [&] {
    b.shape({{-11, -12}, {0, -16}, {11, -12}, {12, 0}, {6, 13}, {0, 16}, {-6, 13}, {-12, 0}}, rgb(0xe3b58c), 1.4, 2);
    for (double side : {-1, 1}) {
      b.spot({side * 5, -3}, 3.2, 1.9, l.robe, 1, 1);
      b.taper({{side * 1.6, -6.4}, {side * 5, -9}, {side * 10, -5.6}}, 3, rgb(0xd8d2c4));
      b.curve({{side * 2.6, 4}, {side * 5, 7}, {side * 4.6, 10}}, 0.8, ink, 0.5);
    }
    b.curve({{-4, 8.4}, {0, 10}, {4, 8.4}}, 1.3, ink, 1);
  });
  closed_hand(b, l, {21, 97});
}

}  // namespace

bool held_in_hand(Brush& b, const Looks& l) {
  constexpr struct {
    Mark mark;
    void (*paint)(Brush&, const Looks&);
  } all[] = {{Mark::book, book},
             {Mark::round_fan, round_fan},
             {Mark::cup, cup},
             {Mark::camellia, camellia},
             {Mark::bird, bird},
             {Mark::thinking, at_chin},
             {Mark::drumstick, drumstick},
             {Mark::pinwheel, pinwheel},
             {Mark::dice, dice},
             {Mark::stone, stone},
             {Mark::steamed_bun, steamed_bun},
             {Mark::fish, fish},
             {Mark::herb, herb},
             {Mark::false_face, false_face}};
  const auto held = std::ranges::find_if(all, [&](const auto& thing) { return l.has(thing.mark); });
  if (held == std::end(all)) return false;
  held->paint(b, l);
  return true;
}

}  // namespace atelier::people
