// A hand before the chest, and what it holds when it doesn't fight.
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

}  // namespace

void held_in_hand(Brush& b, const Looks& l) {
  constexpr struct {
    Mark mark;
    void (*paint)(Brush&, const Looks&);
  } all[] = {{Mark::book, book},         {Mark::round_fan, round_fan}, {Mark::cup, cup},
             {Mark::camellia, camellia}, {Mark::bird, bird},           {Mark::thinking, at_chin}};
  for (const auto& [mark, paint] : all)
    if (l.has(mark)) paint(b, l);
}

}  // namespace atelier::people
