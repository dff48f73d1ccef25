#include "art/places/props/materials.h"
#include "art/places/props/props.h"
#include "art/places/props/roofs.h"

namespace atelier::places {

namespace {

// A lit window, and somebody's shadow on it.
void paper_window(Scene& s) {
  s.glow({0, -26}, 190, lamplight_yellow);
  s.block(-36, -52, 72, 52, rgb(0xffdc96), 2.5);
  s.flat({{6, 0}, {8, -18}, {14, -23}, {13, -33}, {20, -39}, {27, -33}, {26, -23}, {33, -16}, {34, 0}}, russet, 0.7);
  for (int i = -3; i <= 3; ++i) s.add_line({i * 12.0, -52}, {i * 12.0, 0});
  for (int i = 1; i < 5; ++i) s.add_line({-36, -i * 10.5}, {36, -i * 10.5});
  s.bars(1.5, s.mood.ink, 0.75);
}

void fence(Scene& s, Look look) {
  const double half = 90;
  for (double x = -half; x <= half; x += 10) s.add_line({x, 0}, {x + s.any(-1, 1), -s.any(14, 19)});
  s.bars(look == "strong" ? 3 : 2, old_oak, 0.9);
  s.rule({-half, -12}, {half, -11}, 1.7, 0.6);
  s.rule({-half, -5}, {half, -5}, 1.4, 0.5);
}

void haystack(Scene& s) {
  s.shadow({0, 0}, 34);
  s.shape({{-25, 0}, {-25, -18}, {-12, -36}, {0, -46}, {12, -36}, {25, -18}, {25, 0}}, straw, 1.3);
  for (int i = 0; i < 24; ++i) {
    const double t = s.any(-1, 1), y = -s.any(2, 34) * (1.1 - std::abs(t) * 0.6);
    s.add_line({t * 20, y}, {t * 24, y + 8});
  }
  s.pen(1, 0.5, umber);
}

// A house with all that belongs to it.
void farm(Scene& s, Look look) {
  s.put(tree, {-50, -10}, 0.85,
        s.season.bare                                    ? Look("bare")
        : look == "thatched" && s.season.blossom.r > 0.9 ? Look("blossoming")
                                                         : Look());
  s.put(house, {52, -9}, 0.72, look);
  s.put(house, {0, 0}, 1, look);
  s.put(fence, {8, 17}, 0.62);
  if (look == "thatched" || look == "log") s.put(haystack, {-62, 8}, 0.55);
  else s.put(bushes, {-60, 8}, 0.5);
  for (int i = 0; i < 3; ++i) s.round({22.0 + i * 9, -2}, 4, 4.6, rgb(0x7a5a44), 0.9);
}

// One side of a townhouse: a long roof, closed shutters, one window with light.
void big_house(Scene& s) {
  const double half = 190, high = 92;
  s.shadow({0, 0}, half * 1.1, 9, 0.3);
  s.block(-half, -high, half * 2, high, plaster_grey, 1.4);
  s.field(-half, -16, half * 2, 16, basalt);
  for (int i = -3; i <= 3; ++i) s.block(i * half * 0.32 - 4, -high, 8, high, chestnut, 1.1);
  for (int i = -3; i < 3; ++i) {
    if (i == 0) continue;
    const double x = (i + 0.5) * half * 0.32;
    s.block(x - 20, -76, 40, 46, old_oak, 1.1);
    s.add_line({x, -76}, {x, -30});
    s.pen(1.2, 0.6);
  }
  s.put(paper_window, {half * 0.16, -28}, 0.72);
  roof(s, {0, 6 - high}, half * 1.04, 66, built(""));
}

void hut_on_water(Scene& s, Look look) {
  for (int i = -3; i <= 3; ++i) s.rule({i * 12.0, 18}, {i * 12.0, -4}, 2.4, 0.75);
  s.wash({0, 20}, 64, 6, s.mood.ink, 0.3);
  s.block(-46, -3, 92, 5, ashwood, 1);
  s.put(house, {0, -3}, 1, look);
  for (int i = -4; i <= 4; ++i)
    if (i) s.add_line({i * 11.0, -3}, {i * 11.0, -14});
  s.add_line({-46, -13}, {-10, -13});
  s.add_line({10, -13}, {46, -13});
  s.bars(1.5, chestnut, 0.9);
}

// On posts in a lake, open at the front: shelves to the roof.
void book_pavilion(Scene& s) {
  for (int i = -4; i <= 4; ++i) s.rule({i * 26.0, 20}, {i * 26.0, 0}, 3, 0.75);
  s.wash({0, 22}, 130, 8, s.mood.ink, 0.3);
  s.block(-116, -4, 232, 7, ashwood, 1.1);
  s.block(-96, -72, 192, 68, old_oak);
  const Colour covers[] = {indigo, sandstone, rgb(0x8a5240), rgb(0x6f8468), parchment};
  for (int row = 0; row < 4; ++row)
    for (double x = -90; x < 88; x += 7) s.field(x, -20 - row * 15, 6, s.any(9, 12), covers[s.random() % 5]);
  for (double x : {-96.0, -48.0, 0.0, 48.0, 92.0}) s.block(x, -72, 5, 68, driftwood, 1);
  roof(s, {0, -68}, 112, 42, built(""));
}

void well(Scene& s) {
  s.shadow({0, 0}, 26);
  for (double x : {-17.0, 17.0}) s.rule({x, 0}, {x, -44}, 3, 0.9);
  roof(s, {0, -40}, 22, 10, built("thatched"));
  s.rule({-17, -30}, {17, -30}, 3.4, 0.8);
  s.add_line({0, -30}, {0, -16});
  s.pen(1.1, 0.8);
  s.block(-15, -15, 30, 15, limestone, 1.3);
  s.round({0, -15}, 15, 4, soot, 1.3);
}

void laundry(Scene& s) {
  for (double x : {-50.0, 50.0}) s.rule({x, 0}, {x, -56}, 2.6, 0.8);
  s.rule({-50, -53}, {50, -53});
  for (int i = 0; i < 4; ++i) hang_cloth(s, {i * 23.0 - 44, -52}, 17, s.any(24, 34), i & 1 ? parchment : rgb(0xa9a8a6));
}

}  // namespace

void house(Scene& s, Look look) {
  const Build& build = built(look);
  const double half = 38, high = 27, top = -high;
  s.shadow({0, 1}, half * 1.3, 5, 0.3);
  s.area(-half * 0.82, top, half * 1.64, high);
  s.fade({0, top}, s.darker(build.wall, 0.22), {0, 0}, build.wall);
  const bool lit = s.night() && look != "burnt" && look != "shabby";
  for (int i = -1; i <= 1; ++i) {
    const double width = i ? 11 : 12, t = i ? 0.72 : 0.8, b0 = i ? 0.34 : 0;
    s.field(i * half * 0.5 - width / 2, -high * t, width, high * (t - b0), lit ? flame_yellow : build.door,
            lit ? 1 : 0.85);
    if (i) {
      s.add_line({i * half * 0.5, -high * t}, {i * half * 0.5, -high * b0});
      s.add_line({i * half * 0.5 - width / 2, -high * 0.52}, {i * half * 0.5 + width / 2, -high * 0.52});
      s.bars(0.9, lit ? s.mood.ink : build.wall, 0.7);
    }
  }
  if (lit) s.glow({0, -high * 0.4}, 90);
  for (double x : {-0.82, -0.26, 0.26, 0.82}) s.add_line({x * half, 0}, {x * half, top});
  s.bars(2.2, build.post, 0.9);
  s.rule({-half * 0.9, 0}, {half * 0.9, 0}, 1.8);
  if (look == "burnt") {
    for (int i = 0; i < 6; ++i)
      s.rule({(i - 2.5) * half * 0.4, top + 4}, {(i - 2.5) * half * 0.3 + s.any(-6, 6), top - s.any(8, 26)}, 3, 0.85);
    return;
  }
  roof(s, {0, top + 3}, half, 22, build);
}

const std::vector<Prop> houses{
    {"house", house, builds()},
    {"farm", farm, builds()},
    {"big house", big_house},
    {"hut on water", hut_on_water, builds()},
    {"book pavilion", book_pavilion},
    {"haystack", haystack},
    {"well", well},
    {"fence", fence, {"strong"}},
    {"laundry", laundry},
};

}  // namespace atelier::places
