#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

void letter(Brush& b, const Thing& t) {
  b.turned(-0.12, middle, [&] {
    b.box({50, 50}, 52, 84, t.main, 1, 2.4, 4);
    b.box({50, 46}, 22, 56, t.has("worn") ? rgb(0xe8d8b0) : lighter(t.main, 0.5), 0, 1.8, 0);
    b.line({{39, 18}, {39, 74}}, 1, cinnabar, 0.6);
    b.write_down(t.mark, {50, 46}, 21, 50, ink);
    if (t.has("wax")) {
      b.round({50, 84}, 10.5, 9.5, t.second, 2.2, 3);
      b.line({{46, 82}, {54, 86}}, 2, darker(t.second, 0.4));
    }
    if (t.has("worn")) {
      b.line({{24, 50}, {76, 52}}, 1.6, ink, 0.35);
      b.flat({{68, 8}, {77, 7}, {77, 18}}, rgb(0xe9dfc8));
      b.dot({32, 76}, 4, rgb(0xb89a68), 0.6);
    }
  });
}

void invitation(Brush& b, const Thing& t) {
  b.turned(0.1, middle, [&] {
    b.box({50, 50}, 58, 84, t.main, 2, 2.4, 4);
    b.pane({50, 50}, 47, 73);
    b.outline(2.2, t.second);
    b.write_down(t.mark, {50, 50}, 34, 66, t.second);
  });
}

// Cloth in a banner's colour, with or without its border.
void sutra(Brush& b, const Thing& t) {
  b.turned(0.07, middle, [&] {
    b.cut({{20, 14}, {84, 14}, {84, 95}, {20, 95}}, sheet, 2, 4);
    b.box({49, 48}, 66, 82, t.has("bordered") ? t.second : t.main, 1.5, 2.3, 3);
    if (t.has("bordered")) b.box({49, 48}, 49, 65, t.main, 0, 1.6, 0);
    b.box({49, 48}, 31, t.has("bordered") ? 55 : 60, sheet, 0, 1.7, 0);
    b.write_down(t.mark, {49, 48}, 28, 54, ink);
  });
}

void map_sheet(Brush& b, const Thing& t) {
  b.shape({{10, 20}, {34, 14}, {62, 20}, {90, 13}, {86, 46}, {91, 84}, {62, 80}, {36, 88}, {9, 82}, {14, 50}}, t.main,
          2.4, 4);
  if (t.has("sea")) {
    for (double y : {34.0, 48.0, 62.0}) b.line({{20, y}, {28, y - 4}, {36, y}, {44, y - 4}, {52, y}}, 2.6, t.second);
    b.shape({{56, 38}, {68, 28}, {82, 38}, {72, 48}}, rgb(0x9ab070), 2, 2);
  } else if (t.has("maze")) {
    for (const Points& p : {Points{{24, 32}, {76, 30}, {77, 70}, {25, 72}, {24, 44}},
                            {{36, 44}, {64, 43}, {65, 59}, {37, 60}},
                            {{50, 44}, {50, 52}},
                            {{24, 52}, {36, 52}}}) {
      cairo_new_path(b.cr);
      for (Point q : p) cairo_line_to(b.cr, q.x, q.y);
      b.outline(3.4, t.second);
    }
    b.line({{56, 49}, {61, 54}}, 3, cinnabar);
    b.line({{61, 49}, {56, 54}}, 3, cinnabar);
    return;
  } else {
    sign(b, "mountain", {34, 38}, 1.5, t.second);
    sign(b, "mountain", {68, 32}, 1.1, t.second);
  }
  for (auto [p, q] :
       {std::pair{Point{24, 72}, Point{32, 68}}, {Point{38, 66}, Point{45, 67}}, {Point{51, 68}, Point{57, 65}}})
    b.line({p, q}, 3, ink, 0.8);
  b.line({{62, 56}, {74, 68}}, 4.4, cinnabar);
  b.line({{74, 56}, {62, 68}}, 4.4, cinnabar);
}

// Music for two: a page for the zither, a page for the flute.
void score(Brush& b, const Thing& t) {
  b.cut({{6, 20}, {28, 15}, {50, 22}, {72, 15}, {94, 20}, {94, 80}, {72, 76}, {50, 84}, {28, 76}, {6, 80}}, t.main, 2.4,
        3);
  b.line({{50, 22}, {50, 84}}, 2, ink, 0.7);
  b.write(t.mark.substr(0, 3), {29, 47}, 33, t.second);
  b.write(t.mark.substr(3), {71, 47}, 33, t.second);
  b.turned(-0.12, middle, [&] {
    b.shape({{8, 84}, {10, 76}, {46, 76}, {48, 85}}, rgb(0x7a4a2e), 2, 2);
    b.line({{13, 80}, {45, 80}}, 1.2, cream);
  });
  b.cord({{56, 84}, {92, 77}}, 5, rgb(0x7fa04c), 1.8);
  for (double x : {66.0, 74.0, 82.0}) b.dot({x, 82 - (x - 66) * 0.2}, 1.4, ink);
}

void token(Brush& b, const Thing& t) {
  b.cord({{50, 16}, {40, 4}, {60, 4}, {50, 16}}, 2.6, t.second);
  b.shape({{50, 12}, {66, 16}, {74, 30}, {74, 76}, {62, 90}, {38, 90}, {26, 76}, {26, 30}, {34, 16}}, t.main, 2.5, 6);
  b.round({50, 20}, 3.6, 3.6, ink, 1, 0);
  b.pane({50, 56}, 36, 54, 6);
  b.outline(2.4, t.second);
  if (t.has("faded")) {
    b.write(t.mark, {50, 56}, 30, mix(t.main, t.second, 0.45));
    b.line({{36, 30}, {46, 48}, {40, 62}, {52, 84}}, 1.9, ink, 0.8);
    b.dot({62, 74}, 5, rgb(0x9a5a34), 0.8);
    b.dot({38, 40}, 4, rgb(0x9a5a34), 0.8);
  } else b.write_down(t.mark, {50, 56}, 32, 50, t.second);
}

// One laughs, one rages.
void two_faces(Brush& b, const Thing& t) {
  const auto face = [&](Point at, Colour c, int mood, double a) {
    b.placed(at, 1, a, [&] {
      b.shape({{-21, -26}, {0, -31}, {21, -26}, {22, 8}, {12, 27}, {0, 33}, {-12, 27}, {-22, 8}}, c, 2.4, 5);
      for (int side : {-1, 1}) {
        b.line({{side * 4.0, mood * -3 - 10.0}, {side * 9.0, -10}, {side * 15.0, mood * 3 - 11.0}}, 3, ink);
        b.line({{side * 5.0, -3}, {side * 9.0, mood > 0 ? -6.0 : -2.0}, {side * 14.0, -3}}, 2.6, ink);
      }
      b.line({{-10, mood > 0 ? 9.0 : 17.0}, {0, mood > 0 ? 17.0 : 10.0}, {10, mood > 0 ? 9.0 : 17.0}}, 3.4, cinnabar);
    });
  };
  face({68, 56}, t.second, -1, 0.14);
  face({34, 44}, t.main, 1, -0.12);
}

// A crouching tiger of bronze; half of it is with somebody else.
void tiger_tally(Brush& b, const Thing& t) {
  b.cord({{16, 66}, {5, 52}, {8, 34}, {19, 32}}, 6.5, t.main, 2.2);
  b.shape({{12, 76}, {11, 56}, {24, 42}, {46, 40}, {70, 48}, {78, 76}}, t.main, 2.4, 5);
  for (double x : {21.0, 31.0, 41.0}) b.line({{x, 46}, {x + 3, 54}, {x, 62}}, 4, ink, 0.9);
  for (int side : {-1, 1}) b.round({69 + side * 15.0, 25}, 7, 7, t.main, 2.2, 2);
  b.round({69, 43}, 23, 21, t.main, 2.4, 4);
  for (double y : {27.0, 32.5, 38.0}) b.line({{63, y}, {75, y}}, 2.4, ink);
  b.line({{69, 27}, {69, 38}}, 2.4, ink);
  for (int side : {-1, 1}) {
    b.dot({69 + side * 10.0, 44}, 2.8, ink);
    b.line({{69 + side * 21.0, 48}, {69 + side * 15.0, 49}}, 2.6, ink);
  }
  b.shape({{62, 51}, {69, 48}, {76, 51}, {74, 59}, {64, 59}}, t.second, 1.8, 1);
  b.dot({69, 51}, 2.4, ink);
  b.cut({{8, 76}, {92, 76}, {92, 88}, {8, 88}}, t.second, 2.2, 1);
  for (double x = 16; x < 88; x += 11) b.line({{x, 79.5}, {x + 4, 84.5}}, 2, ink, 0.8);
  b.hole({{-9, 20}, {36, 20}, {30, 44}, {39, 55}, {31, 66}, {38, 78}, {32, 99}, {-9, 99}});
}

void pendant(Brush& b, const Thing& t) {
  b.cord({{50, 22}, {44, 10}, {50, 3}, {56, 10}, {50, 22}}, 2.4, t.second);
  b.oval({50, 47}, 28, 28);
  cairo_new_sub_path(b.cr);
  cairo_arc_negative(b.cr, 50, 47, 9, 2 * pi, 0);
  b.fill_lit(t.main, 2.4, 5);
  if (t.has("chipped")) b.hole({{60, 12}, {63, 26}, {71, 28}, {71, 37}, {84, 41}, {94, 12}});
  b.line({{30, 42}, {36, 32}, {46, 27}}, 2.6, white, 0.8);
  b.line({{33, 58}, {42, 66}, {54, 67}}, 1.8, darker(t.main, 0.4), 0.7);
  b.round({50, 79}, 4, 4, t.second);
  b.shape({{46, 83}, {54, 83}, {57, 98}, {50, 96}, {43, 98}}, t.second, 1.8, 2);
}

}  // namespace

const std::vector<Shape> all_papers{
    {"letter", letter, {"worn", "wax"}},
    {"invitation", invitation},
    {"sutra", sutra, {"bordered"}},
    {"map", map_sheet, {"sea", "maze"}},
    {"score", score},
    {"token", token, {"faded"}},
    {"two faces", two_faces},
    {"tiger tally", tiger_tally},
    {"pendant", pendant, {"chipped"}},
};

}  // namespace atelier::things
