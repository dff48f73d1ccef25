#include "art/people/dress.h"
#include "art/people/head.h"

namespace atelier::people {

namespace {

const Colour under_white = rgb(0xf7f1e4);

// From his left shoulder over the other side, or mirrored.
void lapel(Brush& b, const Bust& d, double side, Colour c) {
  b.tape({{side * (d.neck + 1.4), 70},
          {side * (d.neck + 3.0), 75.5},
          {side * (d.neck + 0.6), 83},
          {-side * 3 + 2 * d.leaning, 98},
          {-side * 15, 118},
          {-side * 20, 136}},
         d.looks.cut->lapel, c, 1.1);
}

void crossed(Brush& b, const Bust& d, double over) {
  const Colour cloth = d.looks.lapel, inner = brightness(cloth) > 0.72 ? lighter(d.looks.trim, 0.25) : under_white;
  for (double side : {-over, over})
    b.tape({{side * (d.neck - 0.4), 70.5}, {side * (d.neck + 0.4), 76}, {side * (d.neck - 2.0), 83.5}, {-side * 5, 98}},
           d.looks.cut->lapel * 0.8, inner, 0.9);
  lapel(b, d, -over, mix(cloth, ink, 0.12));
  lapel(b, d, over, cloth);
}

void ring(Brush& b, const Bust& d, double width, Colour c) {
  b.tape({{-d.neck - 1.6, 73}, {-d.neck * 0.62, 81}, {d.leaning * 2, 84.4}, {d.neck * 0.68, 81}, {d.neck + 1.6, 73}},
         width, c, 1.1);
}

}  // namespace

void no_collar(Brush&, const Bust&) {}

void crossed_collar(Brush& b, const Bust& d) { crossed(b, d, 1); }

void round_collar(Brush& b, const Bust& d) {
  ring(b, d, 7, under_white);
  ring(b, d, 4.6, d.looks.lapel);
}

void trimmed_collar(Brush& b, const Bust& d) {
  ring(b, d, 7, under_white);
  ring(b, d, 4.6, d.looks.trim);
}

void one_lapel(Brush& b, const Bust& d) {
  b.tape({{-d.neck - 2.5, 72.5}, {-d.neck + 0.5, 82}, {-2, 91}, {7, 104}}, 5.4, d.looks.lapel, 1.1);
}

void side_buttons(Brush& b, const Bust& d) {
  b.tape({{-d.neck - 0.4, 70}, {-d.neck * 0.5, 77.4}, {d.leaning, 79.4}, {d.neck * 0.55, 77.4}, {d.neck + 0.4, 70}}, 6,
         d.looks.lapel, 1.1);
  b.tape({{d.leaning, 81}, {-7, 88}, {-20, 92}, {-25, 100}, {-26, 126}}, 2.8, d.looks.lapel, 0.8);
  for (Point button : Points{{d.leaning, 82}, {-12, 90}, {-25, 101}, {-26, 113}})
    b.spot(button, 1.7, 1.7, old_gold, 1, 0.8);
}

void shoulder_plates(Brush& b, const Bust& d) {
  b.tape({{-d.neck - 4, 74}, {-d.neck * 0.6, 82}, {0, 85}, {d.neck * 0.7, 82}, {d.neck + 4, 74}}, 8.4, d.looks.trim,
         1.2);
  for (double side : {-1, 1}) {
    const double x = side * d.broad * 0.82;
    const Points plate{{x - 13, 86},       {x, 78}, {x + 13, 86}, {x + 15 * side + 2, 102}, {x - 4 * side, 105},
                       {x - 14 * side, 98}};
    b.flat(plate, lighter(d.looks.robe, 0.2), 1, 1.4);
    b.curve({{x - 11, 91}, {x, 84}, {x + 12, 91}}, 1.8, old_gold, 1);
    b.spot({x, 93}, 3.6, 3.4, old_gold, 1, 1);
  }
}

void fur_collar(Brush& b, const Bust& d) {
  const auto at = [&](int i) {
    const double turn = pi * i / 14;
    return Point{-std::cos(turn) * (d.neck + 13), 77 + std::sin(turn) * (12 + 8 * std::sin(turn))};
  };
  crossed(b, d, -1);  // as strangers do
  for (int i = 0; i <= 14; ++i) b.dot(at(i), 5.8, ink);
  for (int i = 0; i <= 14; ++i) {
    b.dot(at(i), 5, d.looks.lapel);
    b.curve({at(i) + Point{-2, -3}, at(i), at(i) + Point{1, 3.4}}, 0.9, strand(d.looks.lapel), 0.7);
  }
}

void golden_edges(Brush& b, const Bust& d) {
  b.tape({{-d.neck - 3, 73}, {-d.neck * 0.6, 84}, {d.leaning, 100}, {d.leaning, 126}}, 5.4, old_gold, 1.1);
  b.tape({{d.neck + 3, 73}, {d.neck * 0.7, 84}, {d.leaning + 1, 100}}, 5.4, old_gold, 1.1);
}

void vest_edges(Brush& b, const Bust& d) {
  for (double side : {-1, 1})
    b.tape({{side * (d.neck + 6), 74}, {side * 17, 90}, {side * 13, 126}}, 5, d.looks.lapel, 1.1);
}

void gauze(Brush& b, const Bust& d) {
  const Colour shade = shaded(d.looks.skin, 0.45);
  for (double side : {-1, 1}) b.curve({{side * 16, 84}, {side * 7, 85.6}, {side * 3, 87}}, 1, shade, 0.9);
  b.tape({{-d.broad * 0.95, 92}, {-12, 95.6}, {0, 93.4}, {12, 95.6}, {d.broad * 0.9, 91}}, 6.4, d.looks.trim, 1.1);
  for (double side : {-1, 1}) {
    const Points fall{{side * (d.neck + 8), 77},   {side * d.broad * 0.9, 82},  {side * (d.broad + 9), 104},
                      {side * (d.broad + 4), 128}, {side * (d.broad - 8), 126}, {side * (d.broad - 7), 94}};
    b.flat(fall, d.looks.lapel, 0.94, 1.2);
  }
}

void cloak(Brush& b, const Bust& d) {
  const Colour cloth = d.looks.trim;
  crossed_collar(b, d);
  for (double side : {-1, 1}) {
    const Points half{{side * (d.neck + 3), 71},    {side * (d.neck + 15), 74}, {side * (d.broad + 10), 92},
                      {side * (d.broad + 14), 130}, {side * 20, 130},           {side * 17, 98},
                      {side * (d.neck + 5), 82}};
    b.flat(half, cloth, 1, 1.4);
    b.curve({{side * (d.neck + 9), 78}, {side * 26, 96}, {side * 29, 120}}, 1.6, mix(cloth, ink, 0.34), 0.8);
  }
  b.dash({-d.neck - 5, 84}, {d.neck + 5, 84}, 1.8, old_gold);
  for (double side : {-1, 1}) b.spot({side * (d.neck + 5), 84}, 2.5, 2.5, old_gold, 1, 0.9);
}

void straw_cord(Brush& b, const Bust& d) { b.tape({{-d.neck - 5, 74}, {0, 86}, {d.neck + 5, 74}}, 4, dark_straw, 1.1); }

void leather_vest(Brush& b, const Bust& d) {
  crossed_collar(b, d);
  for (double side : {-1, 1}) {
    const Points half{{side * (d.neck + 7), 75},   {side * d.broad * 0.7, 80}, {side * d.broad * 0.84, 96},
                      {side * d.broad * 0.8, 130}, {side * 10, 130},           {side * 16, 96}};
    b.flat(half, rgb(0x7a5a3a), 1, 1.3);
  }
  for (double i = 0; i < 4; ++i) b.dash({-14, 100 + i * 6}, {-9, 103 + i * 6}, 1.4, old_gold, 0.9);
}

}  // namespace atelier::people
