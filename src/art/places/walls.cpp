// The back of a room, from left to right and from its top to the floor.
#include <algorithm>

#include "art/places/openings.h"
#include "art/places/props/materials.h"
#include "art/places/surroundings.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

double across(const Scene& s) { return s.right - s.left; }

// Its colour, darker above than below.
void whole_wall(Scene& s, Colour above, Colour below) {
  s.area(s.left, s.top, across(s), s.floor - s.top);
  s.fade({0, s.top}, above, {0, s.floor}, below);
}

void uprights(Scene& s, int count, double top, double foot) {
  for (int i = 0; i <= count; ++i) {
    const double x = s.left + across(s) * i / count;
    s.add_line({x, top}, {x, foot});
  }
}

void beam(Scene& s) {
  s.block(s.left, s.top, across(s), 17, s.darker(s.wood, 0.2), 1.4);
  s.field(s.left, s.top + 17, across(s), 4, mix(s.wood, gilt, 0.35), 0.8);
}

// They divide a wall, each with brackets under the beam.
void posts(Scene& s) {
  for (double part : {0.0, 0.33, 0.67, 1.0}) {
    const double x = s.left + across(s) * part;
    s.area(x - 5.5, s.top + 17, 11, s.floor - s.top - 17);
    s.fade_edged({x - 5, 0}, lighter(s.wood, 0.1), {x + 6, 0}, s.darker(s.wood, 0.25), 1, 0.6);
    for (int i = 0; i < 3; ++i) {
      const double reach = 22 - i * 6;
      s.block(x - reach, s.top + 20 + i * 5, 2 * reach, 5, s.darker(s.wood, 0.08 * i), 0.9);
    }
  }
}

// Above a dado of wood.
void plaster(Scene& s) {
  constexpr double dado = 40;
  whole_wall(s, s.darker(s.wall, 0.16), lighter(s.wall, 0.12));
  for (int i = 0; i < 14; ++i)
    s.wash({s.any(s.left + 30, s.right - 30), s.any(s.top + 40, s.floor - 30)}, s.any(20, 60), s.any(10, 30),
           s.darker(s.wall, 0.3), 0.1);
  s.field(s.left, s.floor - dado, across(s), dado, mix(s.wood, s.wall, 0.2));
  uprights(s, 20, s.floor - dado, s.floor);
  s.pen(1.2, 0.3);
  s.block(s.left, s.floor - dado - 2, across(s), 4, s.darker(s.wood, 0.1), 0.9);
  posts(s);
  beam(s);
}

// Wood all over.
void panels(Scene& s) {
  whole_wall(s, s.darker(s.wood, 0.22), mix(s.wood, s.wall, 0.32));
  uprights(s, 26, s.top, s.floor);
  s.pen(1.3, 0.32);
  for (int i = 0; i < 60; ++i) {  // grain
    const Point from{s.any(s.left, s.right), s.any(s.top + 20, s.floor - 40)};
    s.add_line(from, from + Point{s.any(-1, 1), s.any(14, 50)});
  }
  s.pen(1, 0.13);
  s.block(s.left, s.floor - 9, across(s), 9, s.darker(s.wood, 0.3), 1);
  posts(s);
  beam(s);
}

// Paper doors from side to side.
void lattice(Scene& s) {
  constexpr int doors = 10;
  const double width = across(s) / doors, head = s.top + 22, high = (s.floor - head) * 0.66, low = head + high + 13;
  s.field(s.left, s.top, across(s), s.floor - s.top, s.wood);
  for (int i = 0; i < doors; ++i) {
    const double x = s.left + i * width + 4;
    s.area(x, head + 5, width - 8, high);
    s.fade({0, head}, daylight(s), {0, head + high}, mix(daylight(s), s.wall, 0.4));
    grating(s, x, head + 5, width - 8, high, 11, s.darker(s.wood, 0.1), 1.5);
    s.block(x, low, width - 8, s.floor - low - 7, mix(s.wood, s.wall, 0.16), 1);
    s.block(x + 5, low + 5, width - 18, s.floor - low - 17, mix(s.wood, s.wall, 0.08), 0.8);
  }
  uprights(s, doors, head, s.floor);
  s.pen(2, 0.6);
  beam(s);
}

// Blocks of stone, some lighter, some darker.
void masonry(Scene& s) {
  constexpr double high = 27, wide = 48;
  whole_wall(s, s.darker(s.wall, 0.3), s.wall);
  int row = 0;
  for (double y = s.floor; y > s.top; y -= high, ++row) {
    for (double x = s.left - (row & 1) * wide / 2; x < s.right; x += wide) {
      const double from = std::max(s.left, x), to = std::min(s.right, x + wide), top = std::max(s.top, y - high);
      if (s.chance(0.5)) s.field(from, top, to - from, y - top, s.chance(0.5) ? white : s.mood.ink, 0.06);
      s.add_line({to, top}, {to, y});
      s.pen(1.4, 0.28);
    }
    s.add_line({s.left, y}, {s.right, y});
    s.pen(1.4, 0.28);
  }
  for (int i = 0; i < 12; ++i) {  // cracks
    const Point from{s.any(s.left, s.right), s.any(s.top, s.floor)};
    s.rule(from, from + Point{s.any(-12, 12), s.any(8, 24)}, 1, 0.25);
  }
}

void clay(Scene& s) {
  whole_wall(s, s.darker(s.wall, 0.24), s.wall);
  for (int i = 0; i < 26; ++i)
    s.wash({s.any(s.left, s.right), s.any(s.top, s.floor)}, s.any(14, 60), s.any(8, 30),
           s.chance(0.5) ? white : s.mood.ink, 0.09);
  for (int i = 0; i < 7; ++i) {
    Points crack{{s.any(s.left, s.right), s.any(s.top + 20, s.floor - 60)}};
    while (crack.size() < 6) crack.push_back(crack.back() + Point{s.any(-7, 8), s.any(3, 13)});
    s.stroke(crack, 1.6, s.mood.ink, 0.4);
  }
  for (int i = 0; i < 70; ++i) {  // straw
    const Point from{s.any(s.left, s.right - 12), s.any(s.top, s.floor)};
    s.add_line(from, from + Point{s.any(4, 12), s.any(-3, 3)});
  }
  s.pen(1, 0.3, rgb(0x8a6a3a));
  s.rule({s.left, s.floor}, {s.right, s.floor}, 3, 0.6);
}

// The inside of a tent: felt over crossed laths, and the poles of its roof.
void felt(Scene& s) {
  const double low = s.floor - 92;
  const auto at = [&](double part) { return s.left + across(s) * part; };
  whole_wall(s, s.darker(s.wall, 0.26), s.wall);
  for (int i = -6; i < 24; ++i) {
    s.add_line({at(i / 18.0), low}, {at((i + 5) / 18.0), s.floor});
    s.add_line({at((i + 5) / 18.0), low}, {at(i / 18.0), s.floor});
  }
  s.pen(2.6, 0.75, s.wood);
  s.block(s.left, low - 9, across(s), 12, rgb(0xa8504a), 1.1);
  s.begin();
  for (int i = 0; i < 40; ++i) s.add_leaf({at((i + 0.5) / 40), low - 3}, 4, 3.4, 0);
  s.fill(gilt, 0.9);
  for (int i = 0; i <= 12; ++i) s.add_line({s.middle() + (i - 6) * 12.0, s.top - 40}, {at(i / 12.0), low - 9});
  s.pen(3, 0.7, s.wood);
}

// No wall: the backdrop, and a rail.
void open_front(Scene& s) {
  through(s, [&] { s.area(s.left, s.top, across(s), s.floor - s.top); });
  s.block(s.left, s.floor - 34, across(s), 5, s.wood, 1);
  uprights(s, 28, s.floor - 30, s.floor - 4);
  s.pen(2, 0.9, s.wood);
  s.block(s.left, s.floor - 6, across(s), 6, s.wood, 1);
  posts(s);
  beam(s);
}

const Painting walls[] = {
    {"", plaster},  {"panels", panels}, {"lattice", lattice},       {"masonry", masonry},
    {"clay", clay}, {"felt", felt},     {"open front", open_front},
};

}  // namespace

Scene::View wall(std::string_view word) { return called(word, walls).paint; }

}  // namespace atelier::places
