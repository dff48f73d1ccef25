#include "art/places/props/props.h"
#include "art/places/props/roofs.h"

namespace atelier::places {

namespace {

void yard_gate(Scene& s, Look look) {
  const Build& build = built(look);
  const double half = 34, high = 52;
  const Colour door = look == "red" || look == "golden" ? brick : build.door;
  s.block(-half, -high, half * 2, high, s.darker(build.wall, 0.1));
  s.block(-half * 0.66, -high * 0.84, half * 1.32, high * 0.84, door, 1.5);
  s.add_line({0, 0}, {0, -high * 0.84});
  s.pen(1.5, 0.8);
  s.begin();
  for (int side : {-1, 1}) {
    if (look == "red" || look == "golden")
      for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 3; ++column)
          s.add_oval({side * (5 + column * 5.6), -high * (0.2 + row * 0.16)}, 1.3, 1.3);
    else s.add_oval({side * 4.0, -high * 0.42}, 2.2, 2.2);
  }
  s.fill(brass_yellow);
  steps(s, {0, 10}, half * 0.8, 10, 3);
  roof(s, {0, 2 - high}, half * 1.2, 24, build);
}

// Posts of stone or wood with a beam and a little roof: the way into a mountain or a temple.
void stone_gate(Scene& s, Look look) {
  const Build& build = built(look);
  const Colour c = look == "red" ? build.post : limestone;
  for (double x : {-58.0, -24.0, 24.0, 58.0}) {
    const double high = std::abs(x) < 30 ? 92 : 74;
    s.block(x - 4, -high, 8, high, c);
    s.block(x - 7, -10, 14, 10, s.darker(c, 0.12), 1);
  }
  s.block(-66, -66, 132, 8, c);
  s.block(-30, -86, 60, 17, look == "red" ? rgb(0x3f5a52) : s.darker(c, 0.15));
  s.letters_across({0, -77.5}, 14, rgb(0xe2c27a));
  for (double x : {-41.0, 41.0}) roof(s, {x, -72}, 21, 11, build);
  roof(s, {0, -92}, 36, 15, build);
}

// What is left of a wall that closed a passage.
void broken_wall(Scene& s) {
  for (int side : {-1, 1})
    for (int row = 0; row < 6; ++row)
      for (int i = 0; i < 4; ++i) {
        const double x = side * (46 + i * 30 + (row & 1) * 9 + (row > 3 ? 12 * (row - 3) : 0)), y = -row * 17;
        if (row > 3 && i == 0) continue;
        s.block(x - 15, y - 17, 30, 17, s.darker(limestone, s.any(0, 0.16)), 1.4);
      }
  s.put(rocks, {6, 12}, 0.9);
}

void ruins(Scene& s, Look look) {
  const Colour c = look == "stone" ? limestone : straw;
  const double tops[] = {20, 64, 92, 88, 50, 58, 30, 74, 70, 24, 10};
  Points p{{-110, 0}};
  for (int i = 0; i < 11; ++i) {
    p.push_back({i * 20.0 - 108, -tops[i]});
    p.push_back({i * 20.0 - 92, 3 - tops[i]});
  }
  p.push_back({112, 0});
  s.straight(p);
  s.fade_edged({0, -90}, s.darker(c, 0.14), {0, 0}, mix(c, s.mood.paper, 0.2), 1.4, 0.6);
  for (double x : {-56.0, 42.0})
    s.flat({{x - 11, 0}, {x - 11, -26}, {x, -38}, {x + 11, -26}, {x + 11, 0}}, s.darker(c, 0.62), 0.85);
  for (int i = 0; i < 20; ++i) {
    const double x = s.any(-100, 90), y = -s.any(4, 44);
    s.add_line({x, y}, {x + s.any(6, 18), y});
  }
  s.pen(1.1, 0.3);
}

}  // namespace

const std::vector<Prop> gates{
    {"yard gate", yard_gate, builds()},
    {"stone gate", stone_gate, builds(), true},
    {"broken wall", broken_wall},
    {"ruins", ruins, {"stone"}},
};

}  // namespace atelier::places
