// A room is seen from its front: the back wall, both sides, the beams above.
#include "art/places/stages.h"
#include "art/places/surroundings.h"

namespace atelier::places {

namespace {

// The walls left and right, as they run from the back towards the eye.
struct SideWall {
  const Scene& s;
  int side;
  static constexpr double beyond = 1.05;  // the picture's edge

  // How far towards the eye, and how far down from the ceiling, 0 to 1.
  Point at(double nearer, double down) const {
    const double eye = s.floor - 90, half = s.middle() - s.left;
    const double grown = 1 + (s.middle() / half - 1) * nearer;
    return {s.middle() + side * half * grown, eye + (s.top + (s.floor - s.top) * down - eye) * grown};
  }
  Points part(double from, double to, double top, double foot) const {
    return {at(from, top), at(to, top), at(to, foot), at(from, foot)};
  }
};

void ceiling(Scene& s) {
  const double eye = s.floor - 90, half = s.middle() - s.left;
  s.area(0, 0, s.width, s.floor);
  s.fade({0, 0}, s.darker(s.wood, 0.55), {0, s.top}, s.darker(s.wood, 0.32));
  for (int i = -9; i <= 9; ++i) {
    const double x = i * half / 8;
    s.add_line({s.middle() + x, s.top}, {s.middle() + x * 1.5, eye - (eye - s.top) * 1.5});
  }
  s.pen(5, 0.8, s.darker(s.wood, 0.14));
}

void bare_side(Scene& s, const SideWall& wall, bool masonry) {
  constexpr int courses = 9;
  const auto at = [&](double nearer, int course) { return wall.at(nearer, course / double(courses)); };
  for (int row = 1; row < courses; ++row) s.add_line(at(0, row), at(wall.beyond, row));
  if (masonry)
    for (int row = 0; row < courses; ++row)
      for (double nearer = row & 1 ? 0.12 : 0.3; nearer < 1; nearer += 0.36)
        s.add_line(at(nearer, row), at(nearer, row + 1));
  s.pen(1.3, masonry ? 0.35 : 0.1);
  s.add_line(at(0, 0), at(0, courses));
  s.add_line(at(0, courses), at(wall.beyond, courses));
  s.pen(2, 0.5);
}

void timbered_side(Scene& s, const SideWall& wall) {
  constexpr double dado = 0.84;
  s.straight(wall.part(0, wall.beyond, dado, 1));
  s.fade(wall.at(0, 0), s.darker(s.wood, 0.16), wall.at(1, 0), s.darker(s.wood, 0.4));
  for (double nearer : {0.0, 0.46, 0.96})
    s.cut(wall.part(nearer, nearer + 0.06, 0, 1), s.darker(s.wood, 0.25 + nearer * 0.2), 1.1);
  s.cut(wall.part(0, wall.beyond, 0, 0.06), s.darker(s.wood, 0.34), 1.1);
  for (double down : {1.0, dado}) s.add_line(wall.at(0, down), wall.at(wall.beyond, down));
  s.pen(1.8, 0.5);
}

// `aside` is how much of the picture each side takes.
void inside(Scene& s, const Place& place, double aside, double nearer) {
  s.left = s.width * aside;
  s.right = s.width - s.left;
  s.top = 44;
  ceiling(s);
  const Colour air = s.mood.paper;
  s.mood.paper = lighter(s.wall, 0.2);  // a floor takes the colour of its walls
  ground(place.ground.empty() ? "boards" : place.ground)(s);
  s.mood.paper = air;
  wall(place.wall)(s);
  const bool bare = place.wall == "masonry" || place.wall == "clay" || place.wall == "felt";
  for (int side : {-1, 1}) {
    const SideWall wall{s, side};
    s.straight(wall.part(0, wall.beyond, 0, 1));
    s.fade(wall.at(0, 0), s.darker(s.wall, 0.16), wall.at(1, 0), s.darker(s.wall, 0.38));
    if (bare) bare_side(s, wall, place.wall == "masonry");
    else timbered_side(s, wall);
  }
  s.wash({s.middle(), s.floor + 2}, (s.right - s.left) * 0.56, 12, s.mood.ink, 0.3);
  lamplight(s);
  put_things(s, place, {.nearer = nearer});
  if (const auto paint = weather(place.weather)) paint(s);
  fibres(s);
  s.lighten(0.34);
}

}  // namespace

void room(Scene& s, const Place& place) { inside(s, place, 0.14, 1); }
void chamber(Scene& s, const Place& place) { inside(s, place, 0.07, 1.32); }

}  // namespace atelier::places
