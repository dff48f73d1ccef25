// What goes from one side of the picture to the other.
#include "art/places/props/leaves.h"
#include "art/places/props/materials.h"
#include "art/places/props/props.h"
#include "art/places/props/rock_face.h"
#include "art/places/props/roofs.h"

namespace atelier::places {

namespace {

// Whatever is behind it has been painted before.
void yard_wall(Scene& s, Look look) {
  const Build& build = built(look);
  const auto [left, right, top, foot] = s.edges();
  const bool shabby = look == "shabby";
  const double high = 36, wide = right - left;
  s.wash({(left + right) / 2, 2}, wide * 0.7, 9, s.mood.ink, 0.28);
  s.area(left, -high, wide, high);
  s.fade({0, -high}, s.darker(build.wall, 0.1), {0, 0}, s.darker(build.wall, shabby ? 0.25 : 0.04));
  for (int i = 0; i < (shabby ? 40 : 16); ++i) {  // damp
    const double x = s.any(left, right), reach = s.any(6, 26);
    s.wash({x, -s.any(0, 0.8) * high}, reach, reach * 0.5, s.darker(build.wall, 0.4), shabby ? 0.22 : 0.1);
  }
  s.field(left, -5, wide, 5, rgb(0x9b9486), 0.8);
  s.block(left, -high - 8, wide, 9, build.tile, 1);
  for (double x = left; x < right; x += 7) s.add_line({x, -high - 7}, {x, 1 - high});
  s.bars(1.4, lighter(build.tile, 0.4), 0.5);
}

void palace_wall(Scene& s) {
  s.put(yard_wall, {0, 0}, 1.5, "golden");
  const auto [left, right, top, foot] = s.edges();
  s.block(left, -7, right - left, 7, chalk, 1);
}

void gate_tower(Scene& s, double high, Colour wall, const Build& build) {
  s.block(-62, -high, 124, high, s.darker(wall, 0.06));
  s.begin();
  cairo_move_to(s.cr, -22, 0);
  cairo_arc(s.cr, 0, -34, 22, pi, 2 * pi);
  cairo_line_to(s.cr, 22, 0);
  cairo_close_path(s.cr);
  s.edged(dark_bark, 2.2);
  s.rule({0, 0}, {0, -54}, 1.3, 0.8);
  s.block(-48, -high - 26, 96, 26, rgb(0xa85c48), 1);
  for (int i = -3; i <= 3; ++i) s.field(i * 13 - 4, -high - 19, 8, 13, s.night() ? lamplight_yellow : dark_bark, 0.9);
  roof(s, {0, -high - 23}, 58, 24, build);
  roof(s, {0, -high - 46}, 38, 18, build);
}

void city_wall(Scene& s, Look look) {
  const auto [left, right, top, foot] = s.edges();
  const double high = 84, course = 7;
  const Colour c = look == "snowy" ? mist_grey : granite;
  s.area(left, -high, right - left, high);
  s.fade({0, -high}, c, {0, 0}, mix(c, s.mood.paper, 0.35));
  for (int row = 0; row * course < high; ++row) {
    const double y = -row * course;
    s.add_line({left, y}, {right, y});
    for (double x = left + (row & 1) * 9; x < right; x += 18)
      if (s.chance(0.7)) s.add_line({x, y}, {x, y - course});
  }
  s.pen(0.9, 0.16);
  for (double x = left; x < right; x += 21) s.block(x, -high - 10, 13, 11, c, 0.9);
  s.rule({left, 1 - high}, {right, 1 - high}, 2, 0.5);
  gate_tower(s, high + 14, c, built(look));
}

// The walk behind the battlement, up to who looks at it.
void wall_walk(Scene& s, Colour c) {
  const auto [left, right, top, foot] = s.edges();
  const double middle = (left + right) / 2;
  s.area(left, 0, right - left, foot);
  s.fade({0, 0}, mix(c, s.mood.paper, 0.45), {0, foot}, mix(c, s.mood.paper, 0.2));
  for (int i = -12; i <= 12; ++i) s.add_line({middle + i * 40, 0}, {middle + i * 78, foot});
  for (double y = 12; y < foot; y += 12 + y * 0.4) s.add_line({left, y}, {right, y});
  s.pen(1.1, 0.2);
}

// The crown of a city wall, seen by those who stand on it.
void battlement(Scene& s) {
  const auto [left, right, top, foot] = s.edges();
  const Colour c = granite;
  const double high = 30, course = 10;
  for (double x = left - 26; x < right; x += 84) {
    s.block(x, -high - 34, 52, 36, c, 1.5);
    s.block(x + 20, -high - 20, 11, 13, cast_iron, 1.1);
    s.cut({{x - 2, -high - 34}, {x + 4, -high - 41}, {x + 50, -high - 41}, {x + 54, -high - 34}}, lighter(c, 0.25));
  }
  s.area(left, -high, right - left, high);
  s.fade_edged({0, -high}, c, {0, 0}, s.darker(c, 0.15), 1.4);
  for (int row = 1; row < 3; ++row) {
    s.add_line({left, -row * course}, {right, -row * course});
    for (double x = left + (row & 1) * 15; x < right; x += 30) s.add_line({x, -row * course}, {x, (1 - row) * course});
  }
  s.pen(1, 0.28);
  wall_walk(s, c);
}

// The stone edge of a canal, open in the middle where a bridge crosses.
void quay(Scene& s) {
  const auto [left, right, top, foot] = s.edges();
  for (const auto& [from, to] : {Point{left, -92}, Point{92, right}}) {
    s.block(from, -20, to - from, 13, plaster_grey);
    s.block(from, -7, to - from, 17, rgb(0x9d9686));
    for (double x = from; x < to; x += 24) {
      s.add_line({x, -7}, {x, 2});
      s.add_line({x + 12, 2}, {x + 12, 10});
    }
    s.add_line({from, 2}, {to, 2});
    s.pen(1, 0.3);
  }
}

// Pale stone.
void balustrade(Scene& s) {
  const auto [left, right, top, foot] = s.edges();
  const Colour c = chalk;
  s.block(left, -7, right - left, 7, s.darker(c, 0.1), 1);
  s.block(left, -26, right - left, 5, c, 1);
  for (double x = left + 12; x < right; x += 13) s.add_line({x, -21}, {x, -7});
  s.bars(4, s.darker(c, 0.12));
  for (double x = left + 12; x < right; x += 65) {
    s.block(x - 4.5, -34, 9, 34, c, 1.1);
    s.round({x, -37}, 4.4, 4.6, c, 1.1);
  }
}

// Of wood, along a deck.
void rail(Scene& s) {
  const auto [left, right, top, foot] = s.edges();
  const Colour c = oak;
  for (double x = left + 16; x < right; x += 30) s.block(x - 3, -40, 6, 40, c, 1);
  for (double y : {42.0, 23.0}) s.block(left, -y, right - left, 6, lighter(c, 0.12), 1.1);
}

// A canal across the front.
void water_strip(Scene& s) {
  const auto [left, right, top, foot] = s.edges();
  const Colour c = mix(s.mood.paper, lake_blue, 0.7);
  s.area(left, 0, right - left, foot);
  s.fade({0, 0}, s.darker(c, 0.12), {0, foot}, c);
  for (int i = 0; i < 60; ++i) {
    const double x = s.any(left - 16, right), y = foot * s.any(0.05, 1);
    s.dash({x, y}, {x + s.any(14, 70), y + s.any(-1, 1)}, 1.4, s.chance(0.5) ? white : s.mood.ink, 0.3);
  }
}

// The edge of an open coffin, seen from inside: its lid is pushed back above.
void coffin_rim(Scene& s) {
  const auto [left, right, top, foot] = s.edges();
  const Colour c = lighter(s.wall, 0.06);
  const double wide = right - left, middle = (left + right) / 2;
  s.straight({{left, top}, {right, top}, {right, top + 46}, {left + wide * 0.62, top + 74}, {left, top + 58}});
  s.fade_edged({0, top}, s.darker(c, 0.55), {0, top + 74}, s.darker(c, 0.3), 2.4);
  for (const auto& [x, inwards] : {Point{left, 1}, Point{right, -1}}) {
    s.straight({{x, top + 40}, {x + inwards * 66, top + 76}, {x + inwards * 92, 0}, {x, foot}});
    s.fade_edged({x, 0}, s.darker(c, 0.55), {x + inwards * 80, 0}, s.darker(c, 0.25), 2);
  }
  s.straight({{left, foot}, {middle - wide * 0.39, 0}, {middle + wide * 0.39, 0}, {right, foot}});
  s.fade_edged({0, 0}, s.darker(c, 0.1), {0, foot}, s.darker(c, 0.4), 2);
}

void grass_on(Scene& s, double from, double to, double deep) {
  for (int i = 0; i < 26; ++i) {
    const Point foot{from + (to - from) * s.any(0, 0.96), -deep * s.any(0, 1)};
    for (int blade = -2; blade <= 2; ++blade) s.add_line(foot, foot + Point{blade * 3.0, -s.any(4, 9)});
  }
  s.pen(1.1, 0.6, s.season.leaf);
}

// A shelf of rock in front, its edge falling away where it ends; it comes from the left.
void ledge(Scene& s, Look look) {
  const auto [left, right, top, foot] = s.edges();
  const bool turned = look == "turned";
  const double towards = turned ? -1 : 1, from = turned ? right + 12 : left - 12, deep = 26;
  const Colour c = mix(mix(limestone, s.mood.near, 0.4), s.mood.paper, 0.12);
  constexpr int parts = 7;
  Points front, back;
  for (int i = 0; i <= parts; ++i) {
    const double left_over = 1 - i / double(parts), end = i == parts;
    front.push_back({from * left_over, s.any(-5, 7) + 9 * left_over - end * deep * 0.4});
    back.push_back({from * left_over - towards * end * 16, s.any(-4, 4) - deep});
  }
  for (int i = parts - 1; i >= 0; --i)
    rock_face(s, front[turned ? i + 1 : i], front[turned ? i : i + 1], foot + 140, s.darker(c, 0.2),
              {.mist = 0.6, .line = 1.6, .lean = -towards * (i == parts - 1 ? 0.22 : 0.05)});
  Points whole = front;
  whole.insert(whole.end(), back.rbegin(), back.rend());
  s.straight(whole);
  s.fade({0, -deep}, mix(c, s.mood.paper, 0.55), {0, 6}, mix(c, s.mood.paper, 0.2));
  s.stroke(front, 2.1, s.mood.ink, 0.75, 0.8, even);
  s.stroke(back, 1.3, s.mood.ink, 0.45, 0.8, even);
  if (s.season.snow) s.facet(whole, white, 0.65);
  else grass_on(s, from, 0, deep);
}

// In the wind, over the whole picture.
void petals(Scene& s, Look look) {
  const auto [left, right, top, foot] = s.edges();
  s.begin();
  for (int i = 0; i < 60; ++i)
    s.add_leaf({s.any(left, right), s.any(top + 60, foot)}, s.any(2, 4.4), s.any(1, 2), s.any(0, 3));
  s.fill(leafage(s, look), 0.7);
}

}  // namespace

const std::vector<Prop> across{
    {"yard wall", yard_wall, builds()},
    {"palace wall", palace_wall},
    {"city wall", city_wall, {"snowy"}},
    {"battlement", battlement},
    {"quay", quay},
    {"balustrade", balustrade},
    {"rail", rail},
    {"water strip", water_strip},
    {"coffin rim", coffin_rim},
    {"ledge", ledge, {"turned"}},
    {"petals", petals, leafages()},
};

}  // namespace atelier::places
