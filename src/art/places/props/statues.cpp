#include "art/places/props/materials.h"
#include "art/places/props/props.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

void buddha(Scene& s) {
  const Colour c = brass_yellow, dark = s.darker(c, 0.32);
  for (double r : {112.0, 98.0})
    s.round({0, -108}, r * 0.86, r, r > 100 ? mix(c, s.wall, 0.35) : mix(brick, s.wall, 0.35));
  s.round({0, -166}, 45, 45, lighter(c, 0.22), 1.3);
  s.smooth({{-84, -4}, {-90, -27}, {-50, -43}, {0, -38}, {50, -43}, {90, -27}, {84, -4}, {0, 3}});
  s.fade_edged({0, -40}, c, {0, 0}, dark, 1.6);
  s.smooth({{-34, -34}, {-50, -62}, {-50, -102}, {-30, -124}, {0, -130}, {30, -124}, {50, -102}, {50, -62}, {34, -34}});
  s.fade_edged({-50, 0}, lighter(c, 0.18), {50, 0}, s.darker(c, 0.18), 1.6);
  for (int i = 0; i < 5; ++i)
    s.curve({{i * 3.0 - 34, i * 4.0 - 118}, {i - 4.0, i * 11.0 - 84}, {36.0 - i * 2, i * 8.0 - 74}}, 2.2, dark, 0.75,
            0.2);
  s.shape({{-26, -38}, {0, -50}, {26, -38}, {0, -30}}, lighter(c, 0.15));
  for (int side : {-1, 1}) s.round({side * 22.0, -152}, 4, 13, c);
  s.oval({0, -158}, 22, 26);
  s.fade_edged({-20, 0}, lighter(c, 0.3), {22, 0}, s.darker(c, 0.1), 1.5);
  s.shape({{-23, -162}, {-20, -182}, {-9, -189}, {0, -199}, {9, -189}, {20, -182}, {23, -162}, {0, -172}},
          rgb(0x3f4a5a), 1.3);
  for (int side : {-1, 1}) {
    s.curve({{side * 4.0, -157}, {side * 9.0, -154}, {side * 15.0, -157}}, 2.4, s.mood.ink, 0.85, 0.1);
    s.curve({{side * 4.0, -163}, {side * 10.0, -167}, {side * 16.0, -163}}, 1.8, s.mood.ink, 0.6, 0.1);
  }
  s.curve({{-6, -143}, {0, -141}, {6, -143}}, 2.6, mahogany, 0.9, 0.1);
  s.spot({0, -167}, 1.8, 1.8, vermilion);
  s.begin();
  for (int i = -7; i <= 7; ++i) s.add_leaf({i * 13.0, 4}, 13, 6.4, i * 0.05 - pi / 2);
  s.edged(rgb(0xc98a7a), 1.1);
}

void guanyin(Scene& s) {
  const Colour c = ivory, fold = rgb(0xa9aeb0);
  s.round({0, -152}, 34, 34, sandstone, 1.1);
  s.smooth({{-31, -6},
            {-27, -60},
            {-32, -104},
            {-21, -126},
            {-18, -158},
            {0, -178},
            {18, -158},
            {21, -126},
            {32, -104},
            {27, -60},
            {31, -6}});
  s.fade_edged({-28, 0}, white, {30, 0}, mix(c, fold, 0.5), 1.5, 0.7);
  s.round({0, -149}, 11, 14, candle_white, 1.1);
  s.flat({{-11, -152}, {-8, -163}, {0, -166}, {8, -163}, {11, -152}, {0, -158}}, soot);
  for (int side : {-1, 1}) s.rule({side * 2.6, -148}, {side * 7.0, -148}, 1.6, 0.8);
  s.dash({-2.6, -141}, {2.6, -141}, 2, terracotta, 0.9);
  for (int i = -3; i <= 3; ++i) s.curve({{i * 5.0, -92}, {i * 7.0, -50}, {i * 8.0, -9}}, 1.9, fold, 0.7, 0.2);
  s.curve({{-22, -118}, {0, -94}, {22, -118}}, 2.6, fold, 0.8, 0.1);
  s.shape({{1, -98}, {4, -104}, {2, -113}, {10, -113}, {8, -104}, {11, -98}}, frost, 1);
  s.curve({{6, -113}, {13, -126}, {24, -122}}, 2.4, grass_green, 0.95);
  s.begin();
  for (int i = -4; i <= 4; ++i) s.add_leaf({i * 10.0, 1}, 12, 6, i * 0.09 - pi / 2);
  s.edged(rgb(0xe9c4bc), 1.1);
}

struct Gesture {
  Look word;
  Points left, right;  // shoulder, elbow, hand
};
const Gesture gestures[] = {
    {"", {{-19, -81}, {-24, -65}, {-4, -70}}, {{19, -81}, {24, -65}, {4, -70}}},  // greets
    {"armed", {{-19, -81}, {-26, -66}, {-13, -60}}, {{19, -81}, {30, -72}, {26, -88}}},
    {"striking", {{-19, -81}, {-32, -86}, {-27, -106}}, {{19, -81}, {27, -67}, {14, -62}}},
};

void monks_robe(Scene& s, Colour c, Colour light, Colour dark) {
  s.smooth({{-23, -11}, {-19, -32}, {-13, -58}, {13, -58}, {19, -32}, {23, -11}, {9, -14}, {0, -10}, {-9, -14}});
  s.fade_edged({-20, 0}, light, {20, 0}, dark, 1.4);
  for (int i = -2; i <= 2; ++i) s.curve({{i * 4.0, -54}, {i * 6.5, -34}, {i * 8.5, -15}}, 2, s.mood.ink, 0.4, 0.1);
  s.smooth({{-13, -55}, {-16, -72}, {-21, -84}, {-11, -90}, {0, -91}, {11, -90}, {21, -84}, {16, -72}, {13, -55}});
  s.fade_edged({-20, 0}, light, {20, 0}, s.darker(c, 0.2), 1.4);
  s.curve({{-17, -84}, {-2, -72}, {13, -57}}, 3.6, dark, 0.9, 0.1, even);
  s.curve({{-12, -82}, {3, -69}, {14, -61}}, 1.6, dark, 0.7, 0.1, even);
  s.block(-14, -57, 28, 5, dark, 1);
}

void monks_head(Scene& s, Colour c, Colour light) {
  for (double x : {-9.6, 9.6}) s.round({x, -101}, 2.2, 4.6, c, 1);
  s.oval({0, -103}, 9.4, 12);
  s.fade_edged({-9, 0}, light, {9, 0}, c, 1.4);
  for (double side : {-1.0, 1.0}) {
    s.curve({{side * 1.6, -106}, {side * 4.4, -108}, {side * 7.4, -106}}, 1.8, s.mood.ink, 0.85, 0.1);
    s.rule({side * 2.4, -102.6}, {side * 6, -102.6}, 1.5, 0.85);
  }
  s.rule({-2.4, -94.5}, {2.4, -94.5}, 1.5, 0.75);
}

// Gilded, of bronze.
void bronze_monks(Scene& s, Look look) {
  const Colour c = rgb(0xc49a4c), dark = s.darker(c, 0.34), light = lighter(c, 0.32);
  const Gesture& gesture = called(look, gestures);
  s.shadow({0, 0}, 38, 6, 0.45);
  s.block(-30, -10, 60, 10, rgb(0x8d8678));
  if (look == "armed") s.dash({27, -9}, {25, -128}, 4.6, dark);
  monks_robe(s, c, light, dark);
  s.cord(gesture.left, 7.4, c);
  s.cord(gesture.right, 7.4, s.darker(c, 0.12));
  if (look.empty()) s.shape({{-3, -66}, {-3.4, -80}, {0, -86}, {3.4, -80}, {3, -66}}, light, 1.1);
  if (look == "striking") s.round({-27, -109}, 5.6, 5.4, light);
  monks_head(s, c, light);
}

// Somebody carved her, and never stopped looking.
void jade_lady(Scene& s) {
  const Colour jade = rgb(0xb9d3bd), hair = rgb(0x6f9480);
  s.shape({{-26, 0}, {-22, -9}, {22, -9}, {26, 0}}, pale_stone, 1.4);
  s.shape({{-17, -9}, {-13, -44}, {-9, -72}, {9, -72}, {13, -44}, {18, -9}}, jade, 1.3);
  s.shape({{-9, -70}, {-19, -50}, {-14, -38}, {-4, -52}}, jade, 1.1);
  s.shape({{9, -70}, {20, -56}, {15, -40}, {6, -54}}, jade, 1.1);
  s.shape({{-7, -78}, {-7, -88}, {0, -93}, {7, -88}, {7, -78}, {0, -72}}, jade, 1.2);
  s.shape({{-8, -84}, {-7, -93}, {-3, -101}, {3, -101}, {7, -93}, {8, -84}, {0, -90}}, hair, 1.1);
  for (const double fold : {-8.0, -2.0, 5.0}) s.add_line({fold * 0.6, -44}, {fold * 1.3, -12});
  s.pen(1, 0.45, hair);
}

}  // namespace

const std::vector<Prop> statues{
    {"jade lady", jade_lady},
    {"buddha", buddha},
    {"guanyin", guanyin},
    {"bronze monks", bronze_monks, {"armed", "striking"}},
};

}  // namespace atelier::places
