// Pictures that are no places: what lies behind screens.
#include <cmath>
#include <numbers>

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

void soil(Scene& s, const Place&) {
  const Colour furrow = rgb(0x5a3f28);
  sheet_of(s, rgb(0x8a6a48), rgb(0xa88860), 0.8);
  for (Colour crumbs : {rgb(0xc2a47a), furrow}) {
    s.begin();
    for (int i = 0; i < 900; ++i) s.add_leaf({s.any(0, s.width), s.any(0, 480)}, s.any(1, 4), 1.2, s.any(0, 3));
    s.fill(crumbs, 0.35);
  }
  for (int i = 1; i < 10; ++i) {
    s.dash({s.width * i / 10, 0}, {s.width * i / 10, 480}, 5, furrow, 0.16, s.any(-3, 3));
    s.dash({0, 48.0 * i}, {s.width, 48.0 * i}, 5, furrow, 0.16);
  }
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
