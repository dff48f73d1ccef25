#include "art/things/shapes.h"

namespace atelier::things {

namespace {

const Colour page = rgb(0xf6eeda), old_page = rgb(0xe3cfa0);

std::string title(const Brush& b, const Thing& t) {
  const auto blank = t.mark.find(' ');
  if (blank == std::string::npos) return t.mark;
  return b.pixel > 1.45 ? t.mark.substr(0, blank) : t.mark.substr(blank + 1);
}

// Bound at the right, its title at the left.
void book(Brush& b, const Thing& t) {
  b.turned(0.07, middle, [&] {
    b.cut({{22, 14}, {82, 14}, {82, 95}, {22, 95}}, page, 2, 4);
    for (double y : {91.0, 93.4}) b.line({{24, y}, {81, y}}, 0.9, ink, 0.5);
    b.box({49, 48}, 62, 82, t.main, 1.5, 2.2, 3);
    b.line({{71, 8}, {71, 88}}, 1.5, page, 0.85);
    for (double y : {16.0, 32.0, 48.0, 64.0, 80.0}) b.line({{71, y}, {79, y}}, 1.7, page, 0.9);
    b.box({38, 48}, 31, 73, page, 0, 1.5, 0);
    b.write_down(title(b, t), {38, 48}, 29, 69, ink);
    own_sign(b, t, {62, 76}, 0.75, t.second);
  });
}

// Old, its cover worn, a corner gone.
void torn_book(Brush& b, const Thing& t) {
  b.turned(-0.05, middle, [&] {
    b.cut({{22, 14}, {80, 12}, {83, 92}, {24, 95}}, old_page, 2, 4);
    b.cut({{18, 8}, {64, 7}, {68, 14}, {80, 17}, {80, 70}, {76, 78}, {79, 88}, {30, 90}, {26, 84}, {18, 82}}, t.main,
          2.2, 3);
    b.line({{72, 18}, {72, 84}}, 1.4, old_page, 0.8);
    b.cut({{24, 14}, {54, 14}, {54, 78}, {48, 84}, {24, 83}}, old_page, 1.5, 0);
    b.write_down(title(b, t), {39, 48}, 28, 66, ink);
    own_sign(b, t, {63, 74}, 0.72, t.second);
  });
}

// Hanging open: a picture with its name.
void scroll(Brush& b, const Thing& t) {
  b.box({50, 48}, 64, 72, t.main, 0, 2, 3);
  b.box({50, 48}, 53, 66, page, 0, 1.3, 0);
  own_sign(b, t, {36, 54}, b.pixel > 1.45 ? 1 : 1.15, t.second);
  b.write_down(title(b, t), {63, 48}, 26, 62, ink);
  for (double y : {12.0, 86.0}) {
    b.box({50, y}, 74, 8, darker(t.main, 0.25), 3);
    for (double x : {11.0, 89.0}) b.box({x, y}, 6, 10, brass, 2, 1.8, 1.5);
  }
}

// A man with his lines and points.
void chart(Brush& b, const Thing& t) {
  b.turned(0.03, middle, [&] {
    b.cut({{15, 12}, {86, 10}, {85, 91}, {16, 90}}, t.main, 2.2, 3);
    b.placed({36, 50}, 1, [&] {
      b.round({0, -25}, 7.5, 8, page, 1.8, 0);
      b.shape({{-6, -16},
               {6, -16},
               {18, -4},
               {15, 6},
               {8, 0},
               {8, 12},
               {16, 30},
               {7, 32},
               {0, 16},
               {-7, 32},
               {-16, 30},
               {-8, 12},
               {-8, 0},
               {-15, 6},
               {-18, -4}},
              page, 1.8, 0);
      b.line({{0, -22}, {0, 10}, {10, 28}}, 1.6, t.second);
      b.line({{0, -10}, {14, 0}}, 1.6, t.second);
      b.line({{0, -10}, {-14, 0}}, 1.6, t.second);
      for (Point p : {Point{0, -14}, {0, -3}, {0, 9}, {14, 0}, {-14, 0}, {10, 27}}) b.dot(p, 2.5, t.second);
    });
    b.write_down(title(b, t), {69, 50}, 25, 66, ink);
  });
}

// Written before there was paper.
void slips(Brush& b, const Thing& t) {
  for (int i = 0; i < 7; ++i) b.box({17 + i * 11.0, 50.0 + (i & 1)}, 10, 76, t.main, 1, 1.8, 2);
  for (double y : {26.0, 74.0}) b.line({{12, y}, {28, y + 1.5}, {50, y}, {72, y + 1.5}, {88, y}}, 2.8, t.second);
  b.box({50, 50}, 31, 72, lighter(t.main, 0.5), 1, 1.6, 0);
  b.write_down(title(b, t), {50, 50}, 28, 68, ink);
}

// Carved in wood or stone.
void board(Brush& b, const Thing& t) {
  b.box({50, 50}, 68, 82, t.main, 3, 2.4, 5);
  b.box({50, 50}, 55, 69, darker(t.main, 0.16), 1, 1.5, 0);
  for (Point p : {Point{20, 13}, {80, 13}, {20, 87}, {80, 87}}) b.dot(p, 2, brass);
  b.write_down(title(b, t), {51, 51.2}, 33, 64, lighter(t.main, 0.35));
  b.write_down(title(b, t), {50, 50}, 33, 64, t.second);
}

// A monk's robe with writing all over it.
void cloth(Brush& b, const Thing& t) {
  b.shape(
      {{12, 18}, {34, 11}, {54, 18}, {86, 10}, {90, 40}, {84, 66}, {89, 88}, {60, 84}, {40, 91}, {13, 85}, {17, 56}},
      t.main, 2.4, 5);
  for (double x : {30.0, 70.0}) b.line({{x, 17}, {x + 1, 50}, {x, 84}}, 2, t.second, 0.9);
  for (double y : {36.0, 63.0}) b.line({{17, y}, {50, y + 2}, {85, y - 2}}, 2, t.second, 0.9);
  b.box({50, 49}, 31, 64, rgb(0xf0dca8), 0, 1.6, 0);
  b.write_down(title(b, t), {50, 49}, 28, 60, ink);
}

// A skin of parchment, its letters rising in red.
void hide(Brush& b, const Thing& t) {
  b.shape({{16, 10},
           {34, 17},
           {50, 12},
           {68, 17},
           {86, 9},
           {82, 30},
           {87, 52},
           {81, 70},
           {88, 91},
           {66, 85},
           {50, 91},
           {32, 85},
           {12, 92},
           {19, 70},
           {13, 50},
           {19, 30}},
          t.main, 2.4, 4);
  for (Point p : {Point{28, 30}, {74, 76}, {72, 26}}) b.dot(p, 3.5, darker(t.main, 0.2), 0.5);
  b.write_down(title(b, t), {50, 51}, 34, 68, t.second);
}

// Loose leaves.
void pages(Brush& b, const Thing& t) {
  b.turned(-0.22, middle, [&] { b.cut({{24, 14}, {76, 14}, {76, 84}, {24, 84}}, old_page, 2, 2); });
  b.turned(0.08, middle, [&] {
    b.cut({{22, 14}, {78, 12}, {79, 70}, {70, 75}, {72, 88}, {52, 84}, {23, 89}}, t.main, 2.2, 2);
    b.flat({{70, 75}, {79, 70}, {76, 80}, {72, 86}}, rgb(0x5a3a24), 0.8);
    b.write_down(title(b, t), {62, 46}, 26, 58, ink);
    for (double x : {30.0, 37.0, 44.0}) b.line({{x, 20}, {x, 72}}, 1.7, t.second, 0.7);
  });
}

// A case of brocade, closed with two pegs.
void book_box(Brush& b, const Thing& t) {
  b.box({50, 50}, 72, 80, t.main, 2, 2.4, 6);
  for (Point p : {Point{24, 22}, {24, 50}, {24, 78}, {76, 22}, {76, 50}, {76, 78}}) {
    b.ring(p, 4, 1.5, t.second, 0.2);
    b.dot(p, 1.4, t.second);
  }
  b.box({50, 50}, 33, 70, page, 0, 1.6, 0);
  b.write_down(title(b, t), {50, 50}, 30, 66, ink);
  for (double y : {30.0, 70.0}) b.box({88, y}, 5, 13, cream, 2, 1.6, 1);
}

// One side withered, one side fresh.
void half_book(Brush& b, const Thing& t) {
  book(b, t);
  b.turned(0.07, middle, [&] {
    b.pane({65, 48}, 9, 78);
    b.fill(t.second, 0.9);
    b.line({{65, 78}, {65, 30}}, 1.8, ink);
    b.line({{65, 52}, {68, 42}}, 1.5, ink);
    b.line({{65, 42}, {62, 34}}, 1.5, ink);
    b.dot({68, 40}, 2, leaf);
    b.dot({62, 32}, 2, leaf);
    b.dot({65, 28}, 2, leaf);
  });
}

void clay_men(Brush& b, const Thing& t) {
  const auto man = [&](Point at, double size, bool arms_up) {
    b.placed(at, size, [&] {
      b.shape({{-17, 30}, {-13, 12}, {-10, -4}, {10, -4}, {13, 12}, {17, 30}, {0, 34}}, t.main);
      for (int side : {-1, 1})
        b.cord(arms_up ? Points{{side * 9.0, 2}, {side * 20.0, -4}, {side * 22.0, -18}}
                       : Points{{side * 9.0, 0}, {side * 19.0, 10}, {side * 8.0, 14}},
               6, t.main);
      b.round({0, -15}, 11, 11.5, t.main);
      for (double x : {-4.0, 4.0}) b.dot({x, -15}, 1.6, ink);
      b.line({{-3, -9.5}, {0, -8}, {3, -9.5}}, 1.4, ink);
      b.line({{0, 0}, {0, 24}}, 1.9, t.second);
      for (double y : {3.0, 11.0, 19.0}) b.dot({0, y}, 2.2, t.second);
    });
  };
  man({27, 36}, 0.85, false);
  man({73, 36}, 0.85, false);
  man({50, 58}, 1.1, true);
}

}  // namespace

const std::vector<Shape> all_manuals{
    {"book", book, any_sign()},
    {"torn book", torn_book, any_sign()},
    {"scroll", scroll, any_sign()},
    {"chart", chart},
    {"slips", slips},
    {"board", board},
    {"cloth", cloth},
    {"hide", hide},
    {"pages", pages},
    {"book box", book_box},
    {"half book", half_book, any_sign()},
    {"clay men", clay_men},
};

}  // namespace atelier::things
