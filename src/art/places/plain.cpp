// Pictures that are no places: what lies behind screens.
#include <cmath>
#include <numbers>
#include <utility>

#include "art/places/stages.h"
#include "art/places/surroundings.h"

namespace atelier::places {

using std::numbers::pi;

namespace {

// One colour, lighter where the eye rests.
void sheet_of(Scene& s, Colour c, Colour middle, double alpha) {
  s.field(0, 0, s.width, s.height, c);
  s.wash({s.middle(), 235}, s.width * 0.6, 315, middle, alpha);
}

}  // namespace

void silk(Scene& s, const Place&) {
  sheet_of(s, rgb(0xe9dfc6), rgb(0xf8f1de), 0.85);
  s.begin();
  for (int row = 0; row < 13; ++row)
    for (int column = 0; column < s.width / 38 + 1; ++column) {
      const Point at{column * 38.0 + (row & 1) * 19, row * 38.0 + 12};
      for (double size : {4.0, 8.0}) s.add_oval(at, size, size);
      for (int i = 0; i < 4; ++i) {
        const double way = i * pi / 2 + pi / 4;
        const Point out{std::cos(way), std::sin(way)};
        s.add_line(at + out * 11, at + out * 16);
      }
    }
  s.pen(1.2, 0.26, rgb(0xb9a67e));
  fibres(s);
  s.lighten(0.1);
}

void lacquer(Scene& s, const Place&) {
  sheet_of(s, rgb(0x3a2920), rgb(0x5c4334), 0.75);
  s.begin();
  for (int i = 0; i < 90; ++i) {
    const double x = s.any(-60, s.width), y = s.any(0, 480), length = s.any(60, 260);
    s.add_curve({x, y}, {x + length * 0.3, y + s.any(-4, 4)}, {x + length * 0.6, y + s.any(-4, 4)}, {x + length, y});
  }
  s.pen(1, 0.25, rgb(0x1c120c));
  s.lighten(0.2);
}

void paper_sheet(Scene& s, const Place&) {
  sheet_of(s, rgb(0xeee4cc), rgb(0xf9f2e2), 0.95);
  for (int i = 0; i < 5; ++i) fibres(s);
  s.lighten(0.06);
}

void black(Scene& s, const Place&) { s.field(0, 0, s.width, s.height, rgb(0)); }

// The floor of a wood, from above. Ten by ten clods hold together in it, and hardly show.
void soil(Scene& s, const Place& place) {
  const Colour moist = rgb(0x4a3222), dry = rgb(0x9c7850), moss = rgb(0x5c6a3c);
  sheet_of(s, rgb(0x694a32), rgb(0x7c5a3e), 0.8);
  for (int i = 0; i < 60; ++i)
    s.wash({s.any(0, s.width), s.any(0, 480)}, s.any(30, 100), s.any(20, 60), i % 4 ? i % 2 ? moist : dry : moss, 0.22);
  for (Colour crumbs : {dry, moist}) {
    s.begin();
    for (int i = 0; i < 2400; ++i) {
      const double size = s.any(0.3, 1.2);
      s.add_oval({s.any(0, s.width), s.any(0, 480)}, size * s.any(1, 2), size, s.any(0, 3));
    }
    s.fill(crumbs, 0.5);
  }
  const auto thins = [](double way) { return 1 - 0.85 * way; };
  for (int cell = 0; cell < 100; ++cell) {
    const Point middle{s.width / 10 * (cell % 10 + 0.5), 48 * (cell / 10 + 0.5)};
    s.wash(middle + Point{s.any(-7, 7), s.any(-7, 4)}, s.any(24, 36), s.any(18, 28), dry, s.any(0.1, 0.5));
    const Point corner = middle + Point{s.width / 20, 24};
    for (const Point way : {Point{s.any(12, 30), s.any(-5, 5)}, {s.any(-5, 5), s.any(9, 22)}})
      if (s.chance(0.7)) s.curve({corner - way * s.any(0.1, 1), corner, corner + way * 0.5}, 2, moist, 0.6);
  }
  for (const auto& [bark, width] : {std::pair{moist, 9.0}, {rgb(0x8a6848), 6.0}}) {
    s.curve({{645, 60}, {600, 78}, {560, 70}, {505, 98}, {452, 92}, {420, 118}}, width, bark, 1, 0, thins);
    s.curve({{560, 70}, {540, 104}, {548, 140}, {530, 166}}, width * 0.6, bark, 1, 0, thins);
  }
  put_things(s, place);
  s.lighten(0.1);
}

namespace {

void plum_flower(Scene& s) {
  for (int i = 0; i < 5; ++i) {
    const double way = i * 2 * pi / 5;
    s.round({std::cos(way) * 9, std::sin(way) * 9}, 7.6, 7.6, rgb(0xc4483a), 1.2);
  }
  s.spot({0, 0}, 5, 5, rgb(0xf3dfa8));
}

}  // namespace

// A plum branch hangs in from above, its first flowers open.
void ornament(Scene& s, const Place&) {
  const Colour bark = rgb(0xa89468);
  const auto thinner = [](double way) { return 1 - 0.7 * way; };
  const auto grow = [&](const Points& p, double width) { s.curve(p, width, bark, 1, 0.2, thinner); };
  grow({{-8, 26}, {52, 62}, {92, 120}, {134, 190}, {150, 290}, {136, 380}, {148, 440}}, 17);
  grow({{70, 84}, {126, 74}, {176, 86}}, 8);
  grow({{112, 150}, {84, 196}, {74, 246}}, 8);
  grow({{148, 262}, {176, 300}, {184, 350}}, 7);
  grow({{142, 340}, {112, 366}, {98, 410}}, 7);
  for (const Point at : {Point{30, 48},
                         {92, 92},
                         {128, 72},
                         {176, 86},
                         {106, 140},
                         {76, 196},
                         {72, 246},
                         {138, 196},
                         {152, 268},
                         {184, 306},
                         {186, 352},
                         {138, 354},
                         {100, 408},
                         {148, 442}})
    s.put([](Scene& flower, Look) { plum_flower(flower); }, at, s.any(0.8, 1.25), Look());
}

}  // namespace atelier::places
