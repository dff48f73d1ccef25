// The ground, from where it begins to the foot of the picture.

#include <algorithm>
#include <cmath>
#include <utility>

#include "art/places/surroundings.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

// How low a part of the ground lies in the picture: 0 far, 1 near.
double at_depth(const Scene& s, double nearer) { return s.floor + (s.height - s.floor) * nearer; }

// The eye is this high above the far end of a floor; all its lines run away from there.
constexpr double eye = 90;
double spread(const Scene& s, double y) { return (y - s.floor + eye) / eye; }

// The land itself, as a plane that melts into the mist at its far end.
void plane(Scene& s, Colour c, double rise = 10, double far_alpha = 0.1) {
  s.earth = c;
  const unsigned seed = unsigned(s.random());
  Points p{{0, s.height}};
  for (double x = 0; x <= s.width + 8; x += 10) p.push_back({x, s.floor + rise * rough(x / 170, seed)});
  p.push_back({s.width, s.height});
  s.straight(p);
  s.fill({0, s.floor - rise}, {0, s.height}, {{0, {c, far_alpha}}, {0.22, c}, {1, s.darker(c, 0.1)}});
}

// Light and shade lie on open ground in patches.
void patches(Scene& s, Colour light, Colour dark) {
  for (int i = 0; i < 15; ++i) {
    const double nearer = s.any(0.1, 1), size = 0.5 + nearer, x = s.any(0, s.width);
    s.wash({x, at_depth(s, nearer)}, s.any(60, 190) * size, s.any(7, 17) * size, i & 1 ? light : dark, 0.28);
  }
}

void scratches(Scene& s, int count, double alpha, Colour c) {
  for (int i = 0; i < count; ++i) {
    const double nearer = s.any(0.08, 1);
    const Point from{s.any(0, s.width), at_depth(s, nearer)};
    s.dash(from, from + Point{s.any(8, 46) * (0.5 + nearer), s.any(-1, 1)}, 0.8 + nearer, c, alpha * s.any(0.4, 1));
  }
}

// Slabs in rows that grow towards the eye, some lighter, some darker.
void slabs(Scene& s, double wide, double alpha) {
  const Colour light = lighter(s.earth, 0.4), dark = s.darker(s.earth, 0.3);
  int row = 0;
  for (double depth = 0, next; depth < 1; depth = next, ++row) {
    next = depth + 0.035 + depth * 0.16;
    const double far = at_depth(s, depth), near = at_depth(s, std::min(1.0, next));
    const auto at = [&](double x, double y) { return Point{s.middle() + x * spread(s, y), y}; };
    s.rule({0, far}, {s.width, far}, 1.2, alpha);
    for (int i = -15; i <= 15; ++i) {
      const double x = (i + (row & 1) * 0.5) * wide;
      if (s.chance(0.4))
        s.facet({at(x, far), at(x + wide, far), at(x + wide, near), at(x, near)}, s.chance(0.5) ? light : dark, 0.13);
      s.add_line(at(x, far), at(x, near));
      s.pen(1.1, alpha * 1.2);
    }
  }
}

void meadow(Scene& s) {
  plane(s, mix(s.mood.paper, s.season.grass, 0.5));
  patches(s, lighter(s.mood.paper, 0.3), mix(s.season.grass, s.season.leaf, 0.4));
  scratches(s, 40, 0.14, s.mood.ink);
  s.begin();
  for (int i = 0; i < 46; ++i) {
    const double nearer = std::sqrt(s.any(0.04, 1)), size = 0.5 + nearer * 0.8;
    const Point foot{s.any(0, s.width), at_depth(s, nearer)};
    for (int blade = -2; blade <= 2; ++blade)
      s.add_line(foot + Point{blade * 1.4 * size, 0}, foot + Point{blade * 4 * size, -s.any(4, 9) * size});
  }
  s.pen(1.1, 0.5, s.darker(s.season.leaf, 0.25));
}

void earth(Scene& s) {
  plane(s, mix(s.mood.paper, rgb(0xc4ae82), 0.5));
  patches(s, lighter(s.mood.paper, 0.4), rgb(0xb3986a));
  scratches(s, 70, 0.16, s.mood.ink);
}

void flags(Scene& s) {
  plane(s, mix(s.mood.paper, rgb(0xbcae90), 0.55), 0, 0.9);
  slabs(s, 46, 0.13);
}

void bricks(Scene& s) {
  plane(s, mix(s.mood.paper, rgb(0xa08d74), 0.72), 0, 1);
  slabs(s, 30, 0.16);
}

void boards(Scene& s) {
  plane(s, mix(s.wood, s.wall, 0.48), 0, 1);
  const auto at = [&](double x, double y) { return Point{s.middle() + x * spread(s, y), y}; };
  for (int i = -15; i <= 15; ++i) {
    const double x = i * 30, end = at_depth(s, std::pow(s.any(0.1, 1), 1.6));
    s.add_line(at(x, s.floor), at(x, s.height));
    s.add_line(at(x, end), at(x + 30, end));
  }
  s.pen(1.3, 0.24);
  scratches(s, 40, 0.13, s.mood.ink);
}

void sand(Scene& s) {
  plane(s, mix(s.mood.paper, rgb(0xdcb981), 0.72), 14);
  for (int i = 0; i < 26; ++i) {
    const double nearer = s.any(0.05, 1), x = s.any(-40, s.width), y = at_depth(s, nearer), length = s.any(60, 180);
    s.stroke({{x, y}, {x + length * 0.3, y - 4 * nearer}, {x + length * 0.6, y + 3 * nearer}, {x + length, y}}, 1.4,
             rgb(0x8a6238), 0.24);
  }
}

void snowfield(Scene& s) {
  plane(s, mix(s.mood.paper, rgb(0xf6f9fc), 0.7), 16, 0.3);
  for (int i = 0; i < 16; ++i) {
    const double nearer = s.any(0.05, 1), x = s.any(0, s.width);
    s.wash({x, at_depth(s, nearer)}, s.any(60, 160), 7 + 10 * nearer, rgb(0xa9bccd), 0.3);
  }
}

void bare_rock(Scene& s) {
  plane(s, mix(s.mood.paper, s.mood.near, 0.42), 18, 0.4);
  patches(s, lighter(s.mood.paper, 0.4), s.mood.near);
  for (int i = 0; i < 34; ++i) {
    const double nearer = s.any(0.04, 1), x = s.any(-20, s.width), y = at_depth(s, nearer);
    const double length = s.any(20, 120) * (0.4 + nearer), up = s.any(-3, 6) * nearer, down = s.any(2, 12) * nearer;
    s.stroke({{x, y}, {x + length * 0.4, y + up}, {x + length * 0.7, y + down}, {x + length, y + 10 * nearer}},
             1 + 2.6 * nearer * s.any(0.3, 1), s.mood.ink, 0.24, 1);
  }
}

void water(Scene& s) {
  const Colour c = mix(s.mood.paper, rgb(0x86aaa8), 0.6), deep{c.r * 0.86, c.g * 0.9, c.b * 0.92};
  s.area(0, s.floor, s.width, s.height - s.floor);
  s.fill({0, s.floor}, {0, s.height}, {{0, {c, 0.1}}, {0.2, {c, 0.9}}, {1, deep}});
  scratches(s, 80, 0.24, s.mood.ink);
  scratches(s, 30, 0.5, white);
}

void cloud(Scene& s, Point middle, double reach, bool curled) {
  const auto at = [&](double along, double up) { return middle + Point{reach * along, -reach * up}; };
  s.wash(at(0, -0.12), reach * 1.2, reach * 0.2, s.mood.far, 0.34);
  s.wash(middle, reach, reach * 0.2, lighter(s.mood.paper, 0.68), 0.85);
  if (curled)
    s.stroke({at(-0.8, -0.04), at(-0.4, 0.1), at(0.1, 0.04), at(0.4, 0.1), at(0.85, -0.05)}, 1.8, s.mood.near, 0.5,
             0.5);
}

// No ground at all: whoever stands here stands above the clouds.
void clouds(Scene& s) {
  constexpr int count = 27;
  const Colour c = lighter(s.mood.paper, 0.35);
  s.earth = mix(s.mood.paper, s.mood.near, 0.4);
  s.area(0, s.floor - 30, s.width, s.height + 30 - s.floor);
  s.fade({0, s.floor - 30}, {c, 0}, {0, s.floor + 20}, c);
  for (int i = 0; i < count; ++i) {
    const double nearer = i / double(count), y = at_depth(s, nearer) + s.any(-8, 8), x = s.any(-60, s.width);
    cloud(s, {x, y}, s.any(60, 150) * (0.6 + nearer), i % 3 == 0);
  }
}

void marsh(Scene& s) {
  plane(s, mix(s.mood.paper, rgb(0x8c9070), 0.6), 8);
  for (int i = 0; i < 13; ++i) {
    const double nearer = s.any(0.06, 1), x = s.any(0, s.width), y = at_depth(s, nearer);
    const double reach = s.any(30, 110) * (0.4 + nearer);
    s.spot({x, y}, reach, reach * 0.13, mix(s.mood.paper, rgb(0x6f8686), 0.6), 0.8);
    s.rule({x - reach * 0.6, y}, {x + reach * 0.3, y}, 1, 0.2);
  }
}

// Boards under a red runner.
void carpet(Scene& s) {
  boards(s);
  const double top = s.floor + 1, grown = spread(s, s.height);
  const auto edge = [&](double x) {
    return std::pair(Point{s.middle() + x, top}, Point{s.middle() + x * grown, s.height});
  };
  const auto [a, b] = edge(-56);
  const auto [c, d] = edge(56);
  s.facet({a, c, d, b}, rgb(0x9c4a3c), 0.85);
  for (double x : {-50.0, 50.0, -44.0, 44.0}) {
    const auto [from, to] = edge(x);
    s.dash(from, to, 1.8, rgb(0xdcb468), 0.8);
  }
}

void ice(Scene& s) {
  plane(s, mix(s.mood.paper, rgb(0xb4d2e2), 0.6), 6, 0.8);
  for (int i = 0; i < 18; ++i) {
    Points crack{{s.any(0, s.width), at_depth(s, s.any(0.1, 1))}};
    while (crack.size() < 5) crack.push_back(crack.back() + Point{s.any(-10, 34), s.any(-8, 9)});
    s.stroke(crack, 1.7, s.chance(0.6) ? white : rgb(0x6c94ac), 0.6);
  }
}

const Painting grounds[] = {
    {"", nullptr},
    {"meadow", meadow},
    {"earth", earth},
    {"flags", flags},
    {"bricks", bricks},
    {"boards", boards},
    {"sand", sand},
    {"snowfield", snowfield},
    {"bare rock", bare_rock},
    {"water", water},
    {"clouds", clouds},
    {"marsh", marsh},
    {"carpet", carpet},
    {"ice", ice},
};

}  // namespace

Scene::View ground(std::string_view word) { return called(word, grounds).paint; }

}  // namespace atelier::places
