// A palm presses the air through whoever it meets: what bursts out behind him tells the art, and leaves his face free.
#include <algorithm>

#include "art/blows/arts.h"

namespace atelier::blows {

namespace {

constexpr double lands_at = 0.22;

// All of these leave a body at 0, 0 towards the right, and stand in full at once: then everything stands still.
using PaintAir = void(Brush&, double age, const Tint&);
double opened(double age) { return arrive(age, 0, 0.12); }
double faded(double age) { return leave(age, 0.25, 0.9); }

Way bow(Point at, double r, double half) {
  Points knots;
  for (double turn : {-1.0, -0.5, 0.0, 0.5, 1.0}) knots.push_back(at + polar(turn * half, r));
  return Way(knots);
}

void gust(Brush& b, double age, const Tint& c) {
  const double left = 1 - faded(age), far = opened(age) + 0.6 * age;
  for (int i = 2; i >= 0; --i)
    stroke(b, bow({i * 13.0 - 8, -2.0 * i}, 28 + 16 * far - 2 * i, 1.3 - 0.12 * i),
           {0.5 - 0.5 * left, 0.5 + 0.5 * left}, (15 - 3 * i) * left, c, i + 3);
}

// Where it went in, its mark stays on his clothes for a moment.
void hand(Brush& b, double age, const Tint& c) {
  constexpr struct {
    Point root, tip;
  } fingers[] = {{{-4, -3}, {-5.5, -9}},
                 {{-1.3, -4}, {-1.8, -11.5}},
                 {{1.4, -4}, {1.9, -11}},
                 {{4, -3}, {5.3, -8}},
                 {{-4, 4}, {-9, 0}}};
  gust(b, age, c);
  const double left = 0.85 * (1 - part(age, 0.14, 0.3));
  for (const auto& [root, tip] : fingers) b.line({root, tip}, 2.2, c.light, left);
  b.spot({0, 2.5}, 4.8, 5, c.light, left);
}

void suns(Brush& b, double age, const Tint& c) {
  const double open = opened(age), left = 1 - faded(age);
  const Way way = bow({4, -4}, 46 * open + 8 * age, 1.35);
  stroke(b, way, {0.5 - 0.5 * left, 0.5 + 0.5 * left}, 9 * left, c, 2);
  for (int i = 0; i < 6; ++i) {
    const Point at = way.at(0.04 + 0.184 * i);
    const auto star = [&](double far, double near, Colour colour) {
      Points edge;
      for (int k = 0; k < 16; ++k) edge.push_back(at + polar(k * pi / 8 + 2 * age, (k % 2 ? near : far) * left * open));
      shard(b, edge, colour);
    };
    star(15.5, 9, c.dark);
    star(12.5, 8, c.body);
    b.dot(at, 5.2 * left * open, c.light);
  }
}

void drops(Brush& b, double age, const Tint& c) {
  const double open = opened(age), left = 1 - faded(age);
  gust(b, age, c);
  for (int i = 0; i < 9; ++i) {
    const double size = grain(4, i, 0.7, 1.3) * left * open;
    const Point at{22.0 + 28 * (i % 3) + grain(6, i, -9, 9),
                   -40.0 + 26 * (i / 3) + grain(7, i, -8, 8) + 60 * age * age};
    b.placed(at, size, [&] {
      b.flat({{0, -13}, {5.5, 1}, {0, 7}, {-5.5, 1}}, c.body, 1, 2.4, c.dark);
      b.spot({-1.6, 1.6}, 1.2, 2.2, c.light);
    });
  }
}

void taiji(Brush& b, double age, const Tint& c) {
  const double open = opened(age), left = 1 - faded(age);
  const Tint pale{c.dark, c.light, c.light};
  for (int half = 0; half < 2; ++half) {
    const double head = half * pi + 1.2 + 1.2 * open + 2 * age;
    Points knots;
    for (int i = 0; i <= 6; ++i) knots.push_back(Point{46, -2} + polar(head - 2.7 + 0.45 * i, 38));
    stroke(b, Way(knots), {1 - left, 1}, 19 * left, half ? pale : c, half + 3);
    b.dot(knots.back(), 10.6 * left, c.dark);
    b.dot(knots.back(), 9.2 * left, half ? c.light : c.body);
    b.dot(knots.back(), 3 * left, half ? c.dark : c.light);
  }
}

void ice(Brush& b, double age, const Tint& c) {
  const double open = opened(age), gone = faded(age);
  for (int i : {0, 6, 1, 5, 2, 4, 3}) {
    const double turn = (i - 3) * 0.33, far = (i % 2 ? 84 : 62) * open, wide = (i % 2 ? 7 : 5) * (1 - gone);
    const Point root = polar(turn, 20 + (far - 20) * gone), tip = polar(turn, far), belly = root * 0.6 + tip * 0.4,
                side = polar(turn + pi / 2, wide);
    shard(b, {root, belly - side * 1.3, tip + polar(turn, 4), belly + side * 1.3}, c.dark);
    shard(b, {root, belly - side, tip, belly}, c.light);
    shard(b, {root, belly, tip, belly + side}, c.body);
  }
}

void snow(Brush& b, double age, const Tint& c) {
  const double open = opened(age), gone = faded(age);
  for (int row = -1; row <= 1; ++row) {
    Points knots;
    for (int i = 0; i <= 6; ++i) knots.push_back({8 + i * 13.0, row * 30.0 + 7 * std::sin(i * 1.3 + row + 4 * age)});
    stroke(b, Way(knots), {gone, open}, 14 * (1 - gone), c, row + 3);
  }
  for (int i = 0; i < 5; ++i)
    for (const auto& [width, colour] : {std::pair{4, c.dark}, {2, c.light}})
      for (int k = 0; k < 3; ++k) {
        const Point at{26 + 13.0 * i + 8 * age, (i % 2 ? 15 : -16) + 20 * age},
            arm = polar(k * pi / 3 + i + age, 9 * open * (1 - gone));
        b.line({at - arm, at + arm}, width, colour);
      }
}

void flames(Brush& b, double age, const Tint& c) {
  const double open = opened(age), left = 1 - faded(age);
  const Points tongue{{0, 10}, {-8, 5}, {-7, -2}, {-3, 0}, {-1, -12}, {4, -3}, {6, -6}, {8, 4}};
  for (const auto& [at, size] :
       {std::pair{Point{66, 8}, 2.0}, {{22, 4}, 2.6}, {{50, 14}, 2.8}, {{32, 24}, 2.1}, {{62, 30}, 1.6}})
    b.placed(at - Point{0, 40 * age}, Point{1, 0.4 + 0.6 * open} * (size * left), 0.25, [&] {
      b.flat(tongue, c.body, 1, 1.1, c.dark);
      b.placed({1, 4}, 0.5, [&] { b.flat(tongue, c.light); });
    });
}

void sand(Brush& b, double age, const Tint& c) {
  const double open = opened(age), gone = faded(age);
  gust(b, age, c);
  for (int i = 0; i < 46; ++i) {
    const double r = grain(3, i, 1.4, 4.2) * (1 - gone);
    const Point at =
        polar(grain(1, i, -0.9, 0.9), 20 + grain(2, i, 10, 60) * (open + 0.4 * age)) + Point{0, 40 * age * age};
    b.spot(at, r, r * 0.8, i % 3 ? c.dark : c.body);
  }
}

void petals(Brush& b, double age, const Tint& c) {
  const double open = opened(age), gone = faded(age);
  for (int i = 0; i < 14; ++i) {
    const double turn = -1.3 + 0.2 * i, far = 24 + grain(2, i, 14, 50) * (open + 0.5 * age);
    b.placed(polar(turn + 0.5 * age, far), (1 - gone) * grain(4, i, 0.8, 1.3), turn * 3 + 5 * age, [&] {
      b.flat({{-9, 0}, {-2, -5}, {8, -3}, {6, 0}, {8, 3}, {-2, 5}}, i % 3 ? c.body : c.light, 1, 1.4, c.dark);
    });
  }
}

// It flies before the hand like a wall, and is pressed flat where it meets somebody.
void wall(Brush& b, Point at, double flown, double age, double side, const Tint& c) {
  const double left = std::abs(side) * (1 - part(age, 0.1, 0.3)), high = 8 + 14 * flown + 14 * arrive(age);
  edged_ring(b, at, Point{0.45, 1} * high, 8 * left, 5 * left, c, side > 0 ? Span{0.25, 0.75} : Span{-0.25, 0.25});
}

// He is thrown, and it goes on before him.
double thrown(double age) { return 20 * arrive(age, 0.14, 0.5); }

template <PaintAir air>
void driven(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const double size = to.size() == 1 ? 1 : 0.7, flown = part(t, 0, lands_at),
               age = part(t, lands_at - 0.015, lands_at + 0.5);
  for (const Point body : to) {
    const double side = hand.x < body.x ? size : -size;
    wall(b, hand + (body - Point{side * 9, 0} - hand) * flown, flown, age, side, c);
    const Point behind = body + Point{side * (thrown(age) + 30 * (1 - size)), 0};
    if (lasts(age)) b.placed(behind, Point{side, size}, [&] { air(b, age, c); });
  }
}

// ---- One dragon for all of them: in and out between them, and up behind the last ----

void dragon_head(Brush& b, const Tint& c) {
  b.line({{20, -7}, {25, -16}, {14, -24}}, 1.8, c.dark);
  for (double turn : {2.5, 2.9, 3.3, 3.7}) shard(b, {{-2, -7}, polar(turn, 27), {0, 7}}, turn > 3 ? c.body : c.dark);
  b.flat({{-7, 4}, {4, 3}, {15, 8}, {17, 12}, {5, 12}, {-6, 9}}, c.body, 1, 1.6, c.dark);
  b.flat({{-10, -5}, {-1, -11}, {9, -8}, {20, -10}, {25, -4}, {12, 0}, {2, 2}, {-8, 6}}, c.body, 1, 1.6, c.dark);
  b.flat({{-3, -9}, {-12, -14}, {-22, -23}, {-13, -10}}, c.light, 1, 1.4, c.dark);
  b.dot({6, -5}, 2, c.dark);
}

Way of_dragon(const Line& to) {
  Points knots{to[0] + Point{-30, 18}};
  for (std::size_t i = 0; i < to.size(); ++i) {
    if (i > 0) knots.push_back((to[i - 1] + to[i]) * 0.5 + Point{0, 6});
    knots.push_back(to[i] + Point{0, 33});
  }
  for (const Point p : {Point{38, 36}, {64, 14}, {46, -12}, {34, -32}, {60, -42}}) knots.push_back(to.back() + p);
  return Way(knots);
}

void dragon(Brush& b, Point hand, const Line& to, double t, const Tint& c) {
  const double age = part(t, lands_at - 0.08, lands_at + 0.5), gone = leave(age, 0.35, 0.9), size = 1 - gone,
               head = 0.3 + 0.7 * arrive(age, 0, 0.26), side = hand.x < to[0].x ? 1 : -1;
  if (!lasts(age) || size < 0.05) return;
  Line ahead = to;
  for (Point& p : ahead) p.x = p.x * side + thrown(age);
  std::ranges::sort(ahead, {}, &Point::x);
  const Way way = of_dragon(ahead);
  b.placed({}, Point{side, 1}, [&] {
    const double wide = 5 / way.length();
    for (double on = 0.4; on < 0.9; on += 3.6 * wide) {
      const double at = gone + (head - gone) * on, back = -9 * std::sin(pi * std::pow(on, 1.35)) * size;
      shard(b, {way.at(at - wide, back * 0.5), way.at(at - wide, back * 1.7), way.at(at + wide, back * 0.5)}, c.dark);
    }
    stroke(b, way, {gone, head}, 19 * (1 - 0.4 * gone), c, 3);
    b.placed(way.at(head - 0.04), 1.1 * size, way.heading(head) * 0.5, [&] { dragon_head(b, c); });
  });
}

constexpr Air all_airs[] = {{"gust", palm},         {"hand", driven<hand>},    {"dragon", dragon},
                            {"suns", driven<suns>}, {"drops", driven<drops>},  {"taiji", driven<taiji>},
                            {"ice", driven<ice>},   {"snow", driven<snow>},    {"flames", driven<flames>},
                            {"sand", driven<sand>}, {"petals", driven<petals>}};

}  // namespace

const std::span<const Air> airs = all_airs;

void palm(Brush& b, Point hand, const Line& to, double t, const Tint& c) { driven<gust>(b, hand, to, t, c); }

}  // namespace atelier::blows
