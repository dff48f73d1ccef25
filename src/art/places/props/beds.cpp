#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void bed(Scene& s, Look look) {
  const Colour cover = look == "white"     ? rgb(0xe2ddd0)
                       : look == "crimson" ? red_silk
                       : look.empty()      ? lake_blue
                                           : cloth(look);
  s.shadow({0, 1}, 104, 9, 0.4);
  legs(s, {0, 0}, 84, 26, s.wood);
  s.block(-86, -30, 172, 13, s.wood);
  s.cut({{-84, -30}, {84, -30}, {73, -50}, {-73, -50}}, parchment, 1.1);
  s.shape({{-34, -28}, {-28, -53}, {40, -56}, {73, -50}, {85, -28}, {30, -25}}, cover);
  for (int i = 0; i < 4; ++i) s.rule({i * 27.0 - 16, -50}, {i * 29.0 - 20, -30}, 1.4, 0.25);
  s.shape({{-70, -42}, {-66, -55}, {-44, -56}, {-41, -43}}, rushes, 1.1);
  s.block(-90, -72, 7, 72, s.wood, 1.1);
}

void canopy_bed(Scene& s, Look look) {
  const Colour gauze = look == "crimson" ? rgb(0xc8706a) : look == "green" ? rgb(0xa9bfa4) : rgb(0xe6d5d2);
  s.block(-100, -158, 200, 132, s.darker(s.wood, 0.4), 1.3);
  s.put(bed, {0, 0}, 1, look.empty() ? "crimson" : look);
  for (double x : {-100.0, 93.0}) s.block(x, -166, 7, 166, s.wood);
  for (int side : {-1, 1}) {
    const double x = side * 92;
    s.smooth({{x, -152},
              {x - side * 84, -152},
              {x - side * 50, -106},
              {x - side * 17, -76},
              {x - side * 26, -22},
              {x, -22}});
    s.fade_edged({x, 0}, {gauze, 0.96}, {x - side * 80, 0}, {lighter(gauze, 0.3), 0.74}, 1.1, 0.5);
    for (int i = 1; i < 5; ++i) {
      s.add_curve({x - side * i * 16, -151}, {x - side * i * 11, -110}, {x - side * i * 4.5, -92},
                  {x - side * i * 4, -77});
      cairo_line_to(s.cr, x - side * i * 5, -25);
    }
    s.pen(1, 0.45, s.darker(gauze, 0.35));
    s.dash({x, -78}, {x - side * 18, -75}, 4.6, gilt, 0.95);
  }
  s.block(-106, -170, 212, 20, s.wood, 1.4);
  for (int i = -4; i <= 4; ++i) {
    s.oval({i * 22.0, -160}, 7, 5);
    s.bars(1.3, gilt, 0.7);
  }
}

void stone_bed(Scene& s, Look look) {
  const Colour c = look == "icy" ? rgb(0xb4cfdc) : lighter(s.wall, 0.2);
  s.shadow({0, 1}, 104, 9, 0.4);
  s.block(-88, -30, 176, 30, s.darker(c, 0.15), 1.6);
  s.cut({{-90, -30}, {90, -30}, {76, -50}, {-76, -50}}, c, 1.4);
  if (look == "icy") return;
  s.cut({{-60, -33}, {60, -33}, {54, -46}, {-54, -46}}, plaster_grey, 1);
}

void straw_bed(Scene& s, Look look) {
  s.shadow({0, 0}, 84, 9, 0.35);
  s.shape({{-74, 0}, {-66, -15}, {0, -22}, {64, -14}, {74, 0}, {0, 5}}, look == "furry" ? driftwood : straw, 1.1);
  for (int i = 0; i < 60; ++i) {
    const double x = s.any(-78, 78), y = -s.any(-5, 18) * (1 - std::pow(x / (86), 2));
    s.add_line({x, y}, {x + s.any(-12, 12), y - s.any(-2, 7)});
  }
  s.pen(1.3, 0.65, umber);
  if (look == "furry")
    for (int i = 0; i < 40; ++i) {
      const double x = s.any(-66, 66);
      s.add_line({x, -12}, {x + s.any(-3, 3), -2});
    }
  s.pen(1.6, 0.5, dark_bark);
}

}  // namespace

const std::vector<Prop> beds{
    {"bed", bed, cloths()},
    {"canopy bed", canopy_bed, {"crimson", "green"}},
    {"stone bed", stone_bed, {"icy"}},
    {"straw bed", straw_bed, {"furry"}},
};

}  // namespace atelier::places
