// The game's name, written with a large brush.
#include <algorithm>

#include "game/media/pictures.h"

using atelier::Brush;
using atelier::Point;
using atelier::Points;

namespace {

// In a square of 100: where the brush comes by, how broad it is pressed, and how dry it has run.
struct Touch {
  double x, y, press, dry = 0;
  Point place(Point hair) const { return Point{x, y} + hair * (press / 2); }
};
using Stroke = std::vector<Touch>;

const std::vector<Stroke> letters[] = {
    // 墨
    {
        {{23, 13, 6}, {27, 17, 10}, {28.5, 27, 8}, {31, 37, 7}},
        {{27, 15, 5}, {38, 13, 6}, {56, 10.5, 6}, {67, 9, 7}, {74, 10.5, 11}, {73, 17, 9}, {69, 30, 5.5}},
        {{37, 17, 3}, {40, 21, 6}, {42, 25, 6}},
        {{61, 13, 6}, {59, 18, 5}, {54, 24, 1.2}},
        {{32, 33, 4}, {46, 31, 4.5}, {66, 28.5, 5}},
        {{48.5, 11, 5}, {49.5, 25, 7}, {49, 40, 7.5}, {49, 50, 7}},
        {{29, 42.5, 4}, {33, 42.5, 6.5}, {48, 40.5, 5}, {64, 39, 6.5}, {68, 40.5, 6}},
        {{7, 56, 6}, {12, 56.5, 10}, {30, 54, 7}, {52, 51.5, 6.5}, {74, 49.5, 8}, {86, 50, 11}, {90, 51.5, 9}},
        {{27, 60, 5}, {21, 66, 9}, {12, 73, 3}},
        {{37, 60, 3}, {40, 65, 7}, {42, 69, 7}},
        {{54, 58, 3}, {58, 63, 7}, {61, 67, 7}},
        {{71, 57, 3}, {79, 62, 9}, {87, 68, 11}},
        {{27, 77.5, 5}, {32, 77.5, 7.5}, {50, 75, 5.5}, {66, 73.5, 7}, {70, 75, 6.5}},
        {{47.5, 65, 6}, {49.5, 70, 10}, {49, 80, 8}, {49, 90, 8}},
        {{4, 93, 8}, {10, 94, 13}, {27, 92.5, 10}, {48, 90.5, 9.5}, {68, 89.5, 10.5}, {84, 90, 14}, {91, 92.5, 12}},
    },
    // 上
    {
        {{44, 6, 7}, {49, 12, 16}, {49, 28, 13}, {47.5, 55, 11}, {47.5, 79, 12}},
        {{49, 46.5, 6}, {57, 45.5, 9}, {68, 44.5, 11.5}, {74, 46, 10}},
        {{6, 85, 9},
         {12, 86.5, 13.5},
         {28, 85, 10.5},
         {48, 83, 10, 0.3},
         {68, 81.5, 11.5, 0.44},
         {84, 82, 15, 0.2},
         {91, 84.5, 13}},
    },
    // 江
    {
        {{13, 7, 4}, {21, 13, 11}, {28, 20, 13}},
        {{4, 33, 4}, {11, 38, 10}, {17, 43, 11}},
        {{5, 90, 6}, {10, 88, 14}, {17, 77, 10}, {25, 63, 5}, {34, 48, 1}},
        {{42, 25, 7}, {47, 25, 10}, {60, 22.5, 8}, {75, 21, 10}, {81, 23, 9.5}},
        {{61, 24, 7}, {63, 36, 9.5}, {61.5, 57, 8.5}, {61, 79, 9}},
        {{31, 84, 7},
         {37, 84.5, 11.5},
         {53, 82, 9.5, 0.25},
         {70, 80, 10.5, 0.48},
         {86, 79.5, 13.5, 0.3},
         {93, 81.5, 12, 0.1}},
    },
    // 湖
    {
        {{12, 10, 4}, {19, 15, 10}, {26, 22, 13}},
        {{3, 33, 4},
         {10, 37, 10},
         {14, 42, 9},
         {12, 50, 3},
         {8, 62, 1.6},
         {6, 76, 3},
         {9, 86, 12},
         {17, 76, 8},
         {30, 53, 1}},
        {{29, 35, 6}, {34, 35, 9}, {46, 32.5, 7}, {56, 31.5, 9}, {60, 33, 8}},
        {{41, 9, 5}, {45, 14, 11}, {45, 30, 8.5}, {43.5, 48, 7}},
        {{31, 52, 5}, {34, 56, 8}, {36.5, 76, 7}},
        {{34, 53.5, 4}, {44, 51.5, 5}, {53, 51, 8.5}, {55, 57, 7}, {51.5, 70, 5}},
        {{37, 72.5, 4}, {45, 71, 5}, {53, 70, 6}},
        {{65, 11, 5}, {69, 17, 10}, {69, 42, 8}, {66, 62, 7, 0.3}, {61.5, 79, 5, 0.15}, {52, 96, 1}},
        {{70, 17, 4},
         {78, 15.5, 6},
         {85, 14, 7},
         {92, 15.5, 13},
         {92.5, 26, 11},
         {92, 42, 10, 0.2},
         {91.5, 62, 10.5, 0.42},
         {91, 80, 12, 0.2},
         {90, 90, 12},
         {84, 88, 6},
         {78, 81, 1}},
        {{71, 36, 4}, {79, 34, 5}, {88, 33, 5}},
        {{70, 56, 4}, {78, 54, 5}, {88, 53, 5}},
    },
};

Stroke softened(const Stroke& touches) {
  Points places, hands;
  for (const Touch& t : touches) places.push_back({t.x, t.y}), hands.push_back({t.press, t.dry});
  places = atelier::softened(places, 10), hands = atelier::softened(hands, 10);
  Stroke soft;
  for (std::size_t i = 0; i < places.size(); ++i)
    soft.push_back({places[i].x, places[i].y, std::max(0.3, hands[i].x), hands[i].y});
  return soft;
}

// What the brush covers when it stands still: its belly is round, and its tip points to the upper left.
Points footprint() {
  constexpr double belly = 2.4, tip = 1.32, flat = 0.6, lean = 0.8;
  Points around{{-tip, 0}};
  for (double turn = -belly; turn <= belly; turn += belly / 10)
    around.push_back({std::cos(turn), std::sin(turn) * flat});
  for (Point& p : around)
    p = {p.x * std::cos(lean) - p.y * std::sin(lean), p.x * std::sin(lean) + p.y * std::cos(lean)};
  return around;
}

// A path around all that it covers on its way.
void sweep(Brush& b, const Stroke& stroke) {
  static const Points around = footprint();
  cairo_new_path(b.cr);
  for (std::size_t i = 1; i < stroke.size(); ++i) {
    const Touch &from = stroke[i - 1], &to = stroke[i];
    cairo_new_sub_path(b.cr);
    for (std::size_t k = 0; k < around.size(); ++k) {
      const Point one = around[k], next = around[(k + 1) % around.size()], edge = next - one;
      const bool in_front = edge.y * (to.x - from.x) > edge.x * (to.y - from.y);
      for (const Point hair : {one, next}) {
        const Point at = (in_front ? to : from).place(hair);
        cairo_line_to(b.cr, at.x, at.y);
      }
    }
    cairo_close_path(b.cr);
  }
}

// Where the ink runs out, the paper shows between the hairs.
void part_hairs(Brush& b, const Stroke& stroke) {
  cairo_set_operator(b.cr, CAIRO_OPERATOR_DEST_OUT);
  for (int i = 0; i < 90; ++i) {
    const double turn = b.any(0, 2 * atelier::pi), out = std::sqrt(b.any(0, 1.1));
    const double ink = b.any(0.15, 1.15), width = b.any(0.2, 0.9);
    const unsigned seed = unsigned(b.random());
    Points bare;
    for (std::size_t k = 0; k < stroke.size(); ++k) {
      const bool is_dry = stroke[k].dry > std::max(0.03, ink + 0.35 * atelier::noise(double(k) * 0.16, seed));
      if (is_dry) bare.push_back(stroke[k].place({out * std::cos(turn), out * std::sin(turn)}));
      if (is_dry && k + 1 < stroke.size()) continue;
      b.stroke(bare, width, atelier::ink, 1, 0.3);
      bare.clear();
    }
  }
  cairo_set_operator(b.cr, CAIRO_OPERATOR_OVER);
}

void write(Brush& b, const std::vector<Stroke>& letter) {
  for (const Stroke& touches : letter) {
    const Stroke stroke = softened(touches);
    const bool runs_dry = std::ranges::any_of(touches, &Touch::dry);
    if (runs_dry) cairo_push_group(b.cr);
    sweep(b, stroke);
    b.fill(atelier::rgb(0x1d1b1a));
    if (!runs_dry) continue;
    part_hairs(b, stroke);
    cairo_pop_group_to_source(b.cr);
    cairo_paint(b.cr);
  }
}

}  // namespace

const Painted name(
    0x56040002, {560, 130},
    [](Brush& brush, const Asked& asked) {
      for (int i = 0; i < 4; ++i) {
        const bool outer = i == 0 || i == 3;  // no two sit quite alike
        const Point middle{asked.width * (0.12 + 0.2535 * i), asked.height * (i % 2 ? 0.55 : 0.45)};
        brush.wash(middle, asked.height * 0.6, asked.height * 0.52, atelier::rgb(0xfaf3e2), 0.6);
        brush.placed(middle, asked.height * (outer ? 0.0102 : 0.0095), [&] {
          brush.placed({-50, -50}, 1, [&] { write(brush, letters[i]); });
        });
      }
    },
    24);
