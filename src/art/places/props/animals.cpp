#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void horse(Scene& s, Look look) {
  const double facing = look == "turned" ? -1 : 1;
  const Colour coat = rgb(0x80583e), far = s.darker(coat, 0.25);
  const auto at = [&](double x, double y) { return Point{facing * x, -y}; };
  const Press brushed = [](double way) { return 0.5 + 0.5 * std::sin(way * 3); };
  s.shadow({0, 0}, 30, 4);
  s.cord({at(10, 24), at(9, 12), at(8, 1)}, 3.6, far);
  s.cord({at(-13, 24), at(-10, 13), at(-12, 1)}, 3.6, far);
  s.curve({at(-20, 36), at(-29, 30), at(-30, 14), at(-27, 8)}, 7, dark_bark, 1, 0.2, brushed);
  s.cord({at(14, 25), at(15, 12), at(14, 1)}, 3.6, coat);
  s.cord({at(-17, 26), at(-16, 13), at(-19, 1)}, 3.6, coat);
  s.shape({at(19, 32), at(16, 21), at(0, 19), at(-13, 20), at(-21, 26), at(-21, 36), at(-14, 41), at(-3, 38), at(8, 40),
           at(16, 52), at(22, 61), at(25, 66), at(28, 60), at(37, 49), at(34, 44), at(27, 47), at(23, 45)},
          coat, 1.3);
  s.curve({at(24, 64), at(17, 54), at(8, 41), at(5, 36)}, 8, dark_bark, 1, 0.3, brushed);
  s.spot(at(28, 56), 1.2, 1.3, s.mood.ink);
}

void sheep(Scene& s) {
  for (int i = 0; i < 6; ++i) {
    const double x = i * 21 - 52 + s.any(-5, 5), y = s.any(-8, 8);
    s.add_line({x - 4, y}, {x - 4, y - 6});
    s.add_line({x + 4, y}, {x + 4, y - 6});
    s.bars(1.5, s.mood.ink, 0.8);
    s.round({x, y - 9}, 8.5, 5.6, ivory, 1);
    s.spot({x + 9, y - 11}, 3, 2.6, soot);
  }
}

void birds(Scene& s) {
  for (int i = 0; i < 6; ++i) {
    const double x = s.any(-50, 50), y = s.any(-16, 16), r = s.any(3, 6);
    s.curve({{x - r, y - r * 0.4}, {x, y}, {x + r, y - r * 0.5}}, 1.6, s.mood.ink, 0.7, 0.2, even);
  }
}

// White, with black wing tips, on their way over a mountain.
void cranes(Scene& s) {
  for (int i = 0; i < 3; ++i) {
    const Point at{i * 46.0 - 46 + s.any(-8, 8), std::abs(i - 1) * 15.0 + s.any(-5, 5)};
    const double size = s.any(0.8, 1.1), up = s.any(14, 24);
    s.put(
        [up](Scene& sky, Look) {
          for (double side : {-1.0, 1.0}) {
            sky.flat({{-2, 0}, {side * 9 - 2, -up}, {side * 22, -up - 6}, {side * 12, -4}, {5, 1}}, snow_white);
            sky.flat({{side * 15, -up - 5}, {side * 23, -up - 7}, {side * 17, -up + 3}}, soot, 0.85);
          }
          sky.flat({{-12, 2}, {0, -3}, {12, 0}, {0, 4}}, snow_white);
          sky.curve({{10, 0}, {19, -4}, {27, -3}}, 2.2, snow_white);
          sky.curve({{25, -3}, {32, -2}}, 1.4, soot);
          sky.spot({25, -5}, 1.4, 1.1, scarlet);
          sky.curve({{-11, 2}, {-26, 5}}, 1.4, soot);
        },
        at, size, Look());
  }
}

void eagle(Scene& s) {
  s.flat(
      {{-46, -12}, {-24, -13}, {-5, -2}, {5, -2}, {26, -15}, {48, -15}, {28, -4}, {6, 7}, {0, 15}, {-6, 7}, {-26, -3}},
      s.mood.ink, 0.85);
}

void snakes(Scene& s) {
  for (int i = 0; i < 3; ++i) {
    const double x = i * 46 - 46, y = i & 1 ? 9 : -3, f = i & 1 ? -1 : 1;
    const Colour c = i & 1 ? moss_green : driftwood;
    s.cord({{x - f * 20, y},
            {x - f * 12, y - 6},
            {x - f * 4, y + 1},
            {x + f * 5, y - 5},
            {x + f * 10, y - 1},
            {x + f * 15, y - 10}},
           3.4, c);
    s.round({x + f * 16, y - 12}, 4, 2.8, c, 1);
  }
}

void monkeys(Scene& s) {
  for (int i = 0; i < 2; ++i) {
    const double x = i * 36, y = i * 7, f = i ? -1 : 1;
    const Colour c = oak;
    s.curve({{x - f * 8, y - 3}, {x - f * 19, y - 8}, {x - f * 17, y - 23}}, 3, c, 1, 0.1);
    s.shape({{x - 8, y}, {x - 9, y - 11}, {x - 3, y - 19}, {x + 5, y - 18}, {x + 8, y - 8}, {x + 9, y}}, c, 1.1);
    s.round({x + f * 3, y - 24}, 7, 6.6, c, 1.1);
    s.spot({x + f * 5, y - 23}, 4, 4.2, rgb(0xe6bd98));
    for (double q : {3.4, 6.6}) s.spot({x + f * q, y - 24}, 0.8, 0.9, s.mood.ink);
  }
}

void butterflies(Scene& s) {
  for (int i = 0; i < 7; ++i) {
    const double x = s.any(-160, 190), y = s.any(-46, 50), q = s.any(3.4, 6);
    s.begin();
    for (int side : {-1, 1}) {
      s.add_oval({x + side * q * 0.8, y - q * 0.4}, q * 0.85, q * 0.66, side * 0.7);
      s.add_oval({x + side * q * 0.6, y + q * 0.5}, q * 0.55, q * 0.46, -side * 0.6);
    }
    s.edged(i % 3 == 0 ? rgb(0xd98a4a) : i % 3 == 1 ? rgb(0x8a78b0) : rgb(0xe8d070), 0.8);
  }
}

void bees(Scene& s) {
  s.begin();
  for (int i = 0; i < 90; ++i) {
    const double way = s.any(0, 2 * pi), away = s.any(0, 1);
    s.add_leaf({std::cos(way) * away * 110, std::sin(way) * away * 34}, s.any(1.6, 3), 1.3, way);
  }
  s.fill(rgb(0x5a4320), 0.9);
}

void cobweb(Scene& s, Look look) {
  const double facing = look == "turned" ? -1 : 1;
  const auto at = [&](double way, double away) { return Point{facing * std::cos(way), std::sin(way)} * away; };
  for (int i = 0; i <= 5; ++i) s.add_line({0, 0}, at(i * pi / 10, 70));
  for (double away = 12; away <= 60; away += 12)
    for (int i = 0; i < 5; ++i) {
      const double from = i * pi / 10, to = from + pi / 10;
      s.add_curve(at(from, away), at(from + 0.1, away * 0.9), at(to - 0.1, away * 0.9), at(to, away));
    }
  s.pen(0.9, 0.5, white);
}

}  // namespace

const std::vector<Prop> animals{
    {"horse", horse, {"turned"}},
    {"sheep", sheep},
    {"birds", birds},
    {"cranes", cranes},
    {"eagle", eagle},
    {"snakes", snakes},
    {"monkeys", monkeys},
    {"butterflies", butterflies},
    {"bees", bees},
    {"cobweb", cobweb, {"turned"}},
};

}  // namespace atelier::places
