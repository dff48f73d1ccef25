#include "art/places/props/materials.h"
#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void boat(Scene& s, Look look) {
  s.wash({0, 4}, 52, 6, s.mood.ink, 0.25);
  s.shape({{-48, -13}, {-30, 1}, {0, 5}, {30, 1}, {50, -15}, {24, -7}, {-22, -7}}, oak, 1.4);
  if (look == "open") return;
  s.shape({{-20, -5}, {-17, -22}, {-2, -27}, {13, -22}, {16, -5}}, wicker, 1.3);
  for (int i = -2; i <= 2; ++i) s.add_line({i * 6.0 - 2, -6}, {i * 5.0 - 2, -24});
  s.pen(1, 0.35);
}

void sampan(Scene& s) {
  s.put(boat, {0, 0}, 1);
  s.rule({32, 10}, {44, -52}, 2, 0.85);
}

void junk(Scene& s, Look look) {
  s.wash({0, 4}, 80, 8, s.mood.ink, 0.3);
  for (int i = 0; i < 3; ++i) {
    const double x = i * 40 - 42, high = i == 1 ? 112 : 84;
    s.rule({x, -14}, {x, -high}, 3, 0.9);
    s.shape({{x - 20, -28}, {x - 17, 12 - high}, {x + 11, 4 - high}, {x + 18, -32}},
            look.empty() ? straw : cloth(look));
    for (int batten = 1; batten < 6; ++batten)
      s.add_line({x - 19, -28 - batten * (high - 40) / 6}, {x + 16, -32 - batten * (high - 38) / 6});
    s.pen(1.2, 0.5);
  }
  s.shape({{-72, -30}, {-58, -2}, {0, 5}, {56, -1}, {78, -26}, {40, -14}, {-40, -14}}, chestnut, 1.5);
  s.rule({-60, -11}, {62, -9}, 2, 0.5);
}

void ship_mast(Scene& s) {
  s.shadow({0, 0}, 40, 7);
  s.dash({0, 0}, {2, s.edges().top - 20}, 15, old_oak);
  for (int i = 0; i < 4; ++i) s.rule({-8, -20.0 - i * 6}, {8, -22.0 - i * 6}, 3, 0.6);
  s.smooth({{8, -62}, {14, -230}, {60, -420}, {260, -420}, {226, -200}, {240, -74}});
  s.fade_edged({0, 0}, straw, {240, 0}, sandstone, 1.8, 0.7);
  for (int i = 0; i < 6; ++i) s.rule({6, -80.0 - i * 56}, {236, -92.0 - i * 54}, 3.4, 0.5);
  for (double x : {-250.0, -130.0, 330.0}) s.add_line({0, -420}, {x, -40});
  s.pen(1.6, 0.6);
}

}  // namespace

const std::vector<Prop> boats{
    {"boat", boat, {"open"}},
    {"sampan", sampan},
    {"junk", junk, cloths()},
    {"ship mast", ship_mast},
};

}  // namespace atelier::places
