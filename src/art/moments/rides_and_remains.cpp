// What takes more than a body: a ride, and what is left of somebody.
#include "art/moments/deeds.h"
#include "art/people/hair.h"
#include "art/tables.h"

namespace atelier::moments {

using people::Looks;

// ---- On horseback ----

namespace {

const Colour coat = rgb(0x8a5a3c), far_coat = darker(coat, 0.35);

void leg(Brush& b, const Points& way, Colour c) {
  const Point hoof = way.back();
  b.curve(way, 7, ink, 1);
  b.curve(way, 4.6, c, 1);
  b.dash(hoof - Point{2, 0}, hoof + Point{3.5, 0}, 4, ink);
}

void mane(Brush& b) {
  for (double i = 0; i < 5; ++i)
    b.curve({{32 - i * 3.6, i * 6 - 75}, {24 - i * 4, i * 6 - 72}, {16 - i * 4, i * 6 - 66}}, 5, ink, 1);
}

void horse(Brush& b) {
  const Points head{{16, -44}, {22, -62}, {31, -74}, {38, -76}, {50, -64},
                    {52, -58}, {46, -55}, {38, -59}, {34, -50}, {27, -36}},
      body{{-31, -40}, {-20, -48}, {0, -45}, {18, -50}, {26, -44}, {24, -32}, {8, -26}, {-14, -27}, {-28, -30}};
  leg(b, {{-17, -34}, {-12, -20}, {-18, -1}}, far_coat);
  leg(b, {{14, -34}, {12, -18}, {6, -2}}, far_coat);
  b.curve({{-30, -42}, {-42, -34}, {-44, -16}, {-50, -6}}, 9, ink, 1);
  b.flat(body, coat, 1, 1.8);
  leg(b, {{-24, -34}, {-31, -18}, {-27, -1}}, coat);
  leg(b, {{20, -34}, {30, -24}, {27, -10}}, coat);
  b.flat(head, coat, 1, 1.8);
  b.flat({{32, -73}, {32, -83}, {38, -76}}, coat, 1, 1.3);
  mane(b);
  b.dot({42, -67}, 1.5, ink);
  b.curve({{46, -60}, {32, -56}, {14, -58}}, 1.3, rgb(0x7a2a20), 1);
  b.flat({{-12, -46}, {-10, -52}, {10, -53}, {12, -46}, {9, -38}, {-8, -38}}, cinnabar, 1, 1.3);
}

void sleeve_or_leg(Brush& b, const Points& way, double width, Colour c) {
  b.curve(way, width + 2.4, ink, 1);
  b.curve(way, width, c, 1);
}

void rider(Brush& b, const Looks& hero) {
  const Colour robe = hero.robe;
  sleeve_or_leg(b, {{2, -50}, {9, -38}, {6, -24}}, 6, mix(robe, rgb(0xe9e0cc), 0.55));
  b.flat({{-8, -46}, {-10, -66}, {-5, -79}, {4, -80}, {9, -68}, {9, -49}, {0, -45}}, robe, 1, 1.7);
  b.flat({{-8, -50}, {-20, -46}, {-32, -52}, {-24, -56}, {-9, -60}}, darker(robe, 0.15), 1, 1.4);
  sleeve_or_leg(b, {{5, -74}, {12, -63}, {19, -59}}, 5, robe);
  b.dash({-18, -56}, {2, -88}, 3.4, ink);  // the sword on his back
}

}  // namespace

void rides(Brush& b, const Looks& hero) {
  b.wash({0, 1}, 46, 5, ink, 0.4);
  horse(b);
  rider(b, hero);
  Looks travels = hero;
  travels.hair = &called("straw_hat", people::hairstyles);
  b.placed({2, -92}, 0.62, [&] { head(b, travels, 0.7, 0.3); });
}

// ---- A sword in the ground, a hat on it ----

void gone(Brush& b, const Looks&) {
  const Colour hat = rgb(0xc8a868);
  b.flat({{-3.2, 0}, {-3, -40}, {3, -40}, {3.2, 0}}, rgb(0xb4c2ca), 1, 1.7);
  b.dash({0, -38}, {0, -4}, 1.2, rgb(0x5f6f78), 0.9);
  b.flat({{-11, -40}, {0, -42.4}, {11, -40}, {9, -36}, {-9, -36}}, brass, 1, 1.4);
  b.flat({{-2, -42}, {-2, -58}, {2, -58}, {2, -42}}, rgb(0x6b3a2c), 1, 1.2);
  b.curve({{2, -56}, {13, -48}, {10, -32}, {16, -20}}, 3.8, cinnabar, 1);
  b.flat({{0, -74}, {29, -52}, {0, -56}, {-29, -52}}, hat, 1, 1.7);
  for (int i = -5; i <= 5; ++i) b.curve({{0, -72}, {i * 5.1, i == 0 ? -55.0 : -54.0}}, 0.9, rgb(0x7a5c2c), 0.8);
  b.wash({0, -64}, 16, 7, white, 0.6);  // snow
  for (double x = -14; x <= 15; x += 7.25) b.wash({x, 0}, 11, 3.8, white, 0.98);
}

}  // namespace atelier::moments
