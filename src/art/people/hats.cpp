#include "art/people/hair.h"

namespace atelier::people {

namespace {

const Colour black = rgb(0x2b2a30), jade = rgb(0x8fc4a8), coral = rgb(0xc2453a);

Colour shade_of(Colour cloth) { return mix(cloth, ink, 0.4); }

void band(Brush& b, const Head& h, Colour c) {
  ribbons(b, h, {h.left + 1, -8}, c, 1.1);
  b.tape({{h.left - 0.6, -8}, h.on(-8, -11.4), h.on(3, -12), {h.right + 0.5, -8.6}}, 3.2, c, 0.9);
}

void cone_of_straw(Brush& b, const Head& h, Colour straw) {
  const Points cone{{h.top, -35},     {h.right + 9, -18}, {h.right + 20, -8.6},
                    {h.top + 4, -13}, {h.left - 20, -7},  {h.left - 9, -17}};
  b.flat(cone, straw, 1, 1.4);
  for (int i = -5; i <= 5; ++i)
    b.curve({{h.top, -33.4}, {h.top + i * 6.8, -11.6 + std::abs(i) * 0.6}}, 0.9, mix(straw, ink, 0.5), 0.75);
}

}  // namespace

// ---- Bare heads and bands ----

void monks_scars(Brush& b, const Head& h) {
  for (int i = 0; i < 6; ++i) b.spot(h.on(-3.6 + i % 3 * 3.6, -17.8 + i / 3 * 3), 0.95, 0.8, rgb(0x93543a));
  b.wash({-6, -15}, 6, 4, white, 0.55);
}

void shine(Brush& b, const Head&) { b.wash({-5, -15}, 7, 4.4, white, 0.6); }

void headband(Brush& b, const Head& h) { band(b, h, h.looks.trim); }

void ragged_band(Brush& b, const Head& h) { band(b, h, mix(h.looks.trim, rgb(0x6a5a44), 0.6)); }

// ---- Cloths ----

void nuns_hood(Brush& b, const Head& h) {
  const Points hood{{h.left - 1.4, 17}, {h.left - 3, 2},       {h.left - 1.4, -13},  {h.left * 0.56, -24},
                    {h.top, -26.4},     {h.right * 0.64, -23}, {h.right + 1.6, -11}, {h.right + 0.9, -1},
                    h.on(11.8, -7.6),   h.on(5, -12.4),        h.on(-4, -12.4),      h.on(-11.4, -7.4),
                    h.on(-13.8, 3),     h.on(-12.6, 13)};
  b.flat(hood, mix(h.looks.robe, rgb(0xa39b8c), 0.5), 1, 1.3);
  if (h.looks.old())  // she has others to lead
    b.tape({h.on(-13.4, 4), h.on(-11.2, -6.6), h.on(-4, -11.6), h.on(5, -11.6), h.on(11.6, -7)}, 3, white, 0.9);
  b.curve({h.on(-12.8, -9), h.on(0, -15.6), h.on(12, -9.4)}, 1.1, ink, 0.45);
  b.curve({{h.left - 0.5, 4}, {h.left + 1.5, -10}, {h.left * 0.4, -21}}, 1, ink, 0.35);
}

void hood(Brush& b, const Head& h) {
  const Colour cloth = h.looks.trim;
  const Points hood{{h.left - 3, 22},     {h.left - 5, 2},    {h.left - 3, -14},  {h.left * 0.5, -27}, {h.top, -29},
                    {h.right * 0.7, -25}, {h.right + 3, -12}, {h.right + 2.6, 8}, {h.right + 1, 2},    h.on(12.4, -8),
                    h.on(5, -15),         h.on(-5, -15),      h.on(-12, -8),      h.on(-14, 4),        {h.ear + 3, 20}};
  b.flat(hood, cloth, 1, 1.4);
  b.curve({{h.left - 1, 12}, {h.left - 0.4, -8}, {h.left * 0.4, -22}}, 1.2, shade_of(cloth), 0.7);
}

void turban(Brush& b, const Head& h) {
  const Colour cloth = h.looks.trim;
  b.flat(h.dome(-5.5, -29, 2.6), cloth, 1, 1.4);
  for (int i = 0; i < 3; ++i)
    b.curve({{h.left - 1, -9.0 - i * 5}, {h.top, -15.6 - i * 4.6}, {h.right, -11.0 - i * 5}}, 1.1, shade_of(cloth),
            0.8);
  ribbons(b, h, {h.left + 1, -7}, cloth, 0.9);
}

void headcloth(Brush& b, const Head& h) {
  const Colour cloth = h.looks.trim;
  const Point knot = h.on(-4.6, -15.4);
  ribbons(b, h, {h.left + 1, -8}, cloth, 1.1);
  b.flat(h.dome(-7.4, -25.4, 0.9), cloth, 1, 1.3);
  for (double x : {-0.9, -0.2, 0.5, 0.95})
    b.curve({{h.top + x * 15, -23 + x * x * 7}, {(h.top + x * 15 + knot.x) / 2, -19.4}, knot}, 0.9, shade_of(cloth),
            0.7);
  b.tape({{h.left - 0.7, -8.6}, h.on(-6, -13.4), h.on(6, -13.6), {h.right + 0.6, -9}}, 3, mix(cloth, ink, 0.18), 0.9);
  tuft(b, knot, knot + Point{-3.4, -4.6}, knot + Point{-7.6, -6.4}, 4.4, cloth);
  tuft(b, knot, knot + Point{2.2, -5}, knot + Point{5, -8.8}, 4.4, cloth);
  b.spot(knot, 2.4, 2.3, mix(cloth, white, 0.1), 1, 1);
}

void kerchief(Brush& b, const Head& h) {
  const Colour cloth = h.looks.trim;
  b.flat({{h.left - 1, 4}, {h.left - 6, 12}, {h.left - 1, 14}, {h.left + 3, 7}}, shade_of(cloth), 1, 1.1);
  const Points over{{h.left - 1.6, 6},     {h.left - 1.4, -12}, {h.left * 0.56, -23.6}, {h.top, -25.6},
                    {h.right * 0.62, -23}, {h.right + 1, -12},  h.on(9, -13.6),         h.on(0, -17),
                    h.on(-9, -13),         h.on(-13, -4),       {h.ear + 1, 4}};
  b.flat(over, cloth, 1, 1.3);
  for (Point dot : Points{{-10, -15}, {-3, -20}, {4, -20}, {-13, -7}}) b.dot(dot, 1, mix(cloth, white, 0.6));
}

// ---- Caps ----

void scholars_cap(Brush& b, const Head& h) {
  const Colour cloth = h.looks.trim, shade = shade_of(cloth);
  const Points wing{{h.left + 1, -8},
                    {h.left - 5, -4 - h.wind * 4},
                    {h.left - 9 - h.wind * 5, 12 - h.wind * 8},
                    {h.left - 2, 10},
                    {h.left + 4, -4}};
  const Points cap{{h.left - 0.6, -7},    {h.left * 0.9, -22},     {h.left * 0.8, -32.4},
                   {h.top, -34.6},        {h.right * 0.92, -31.6}, {h.right * 0.94, -21},
                   {h.right + 0.6, -8.4}, h.on(5, -13.4),          h.on(-6, -13.2)};
  b.flat(wing, shade, 1, 1.1);
  b.flat(cap, cloth, 1, 1.3);
  b.tape({{h.left - 0.6, -9}, h.on(-6, -14.6), h.on(5, -14.8), {h.right + 0.4, -10}}, 2.6, shade, 0.6);
  b.curve({h.on(2, -17), h.on(1, -24), h.on(2, -33)}, 1, shade, 0.8);
  b.spot(h.on(0.6, -14.8), 1.7, 1.9, jade, 1, 0.8);
}

// Of thin cloth, gathered on top, with two long ends behind.
void soft_cap(Brush& b, const Head& h) {
  const Colour cloth = h.looks.trim, shade = shade_of(cloth);
  for (double i = 0; i < 2; ++i) {
    const Point root{h.left + 1 + i * 3, -9};
    b.flat({root, root + Point{-6 - h.wind * 5, 9}, root + Point{-7 + i * 3 - h.wind * 9, 25 - h.wind * 6},
            root + Point{-2 + i * 3 - h.wind * 8, 26 - h.wind * 6}, root + Point{0.6, 10}},
           mix(cloth, ink, 0.18), 1, 1.1);
  }
  b.flat({{h.left - 0.4, -7.6},
          {h.left * 0.94, -19},
          {h.top - 9, -27},
          {h.top, -29.6},
          {h.top + 9, -27},
          {h.right * 0.86, -18},
          {h.right + 0.5, -8.6},
          h.on(5, -13.2),
          h.on(-6, -13)},
         cloth, 1, 1.3);
  for (double x : {-0.7, -0.1, 0.6})
    b.curve({{h.top + 1, -30}, {h.top + x * 9, -23}, h.on(x * 12, -15)}, 1, shade, 0.7);
  b.tape({{h.left - 0.6, -8.8}, h.on(-6, -14), h.on(5, -14.2), {h.right + 0.5, -9.6}}, 3, shade, 0.7);
  b.spot(h.on(0.4, -14.2), 2, 1.7, jade, 1, 0.8);
}

void skullcap(Brush& b, const Head& h) {
  b.flat(h.dome(-8.6, -26, 0.9), black, 1, 1.3);
  for (double x : {-0.5, 0.15, 0.7})
    b.curve({h.on(x * 15, -14.4), {h.top + x * 10, -21}, {h.top, -26}}, 0.8, rgb(0x70707c), 0.7);
  b.tape({{h.left - 0.4, -9.4}, h.on(-6, -14), h.on(6, -14), {h.right + 0.3, -9.6}}, 2.4, shade_of(h.looks.trim), 0.7);
  b.spot({h.top, -27.6}, 2.5, 2.4, coral, 1, 1);
  b.spot(h.on(0.4, -14.2), 1.5, 1.7, jade, 1, 0.8);
}

void brocade_cap(Brush& b, const Head& h) {
  const Points cap{{h.left * 0.86, -13},  {h.left * 0.84, -25},   {h.top, -28.6},
                   {h.right * 0.84, -25}, {h.right * 0.9, -13.6}, h.on(0, -16.4)};
  b.flat(cap, h.looks.trim, 1, 1.3);
  for (int i = 0; i < 5; ++i)
    b.spot({h.left * 0.66 + i * (h.right - h.left) * 0.165, -17.4 - 2.4 * std::sin(i * 0.78)}, 1.5, 1.6, old_gold, 1,
           0.6);
  b.taper({{h.top - 6, -24}, {h.top - 8, -36}, {h.top - 3 - h.wind * 3, -45}}, 5, rgb(0x4f9b8c));
}

void court_lady(Brush& b, const Head& h) {
  b.flat({{h.top - 19, -26}, {h.top - 20, -33}, {h.top, -36}, {h.top + 20, -33}, {h.top + 19, -26}, {h.top, -25}},
         black, 1, 1.3);
  flower(b, {h.top, -30}, 5, rgb(0xd5525a));
  for (double x : {13, -13}) flower(b, {h.top + x, -30}, 3, rgb(0xf0c2c2));
  for (double side : {-1, 1})
    b.taper({{h.top + side * 18, -27}, {h.top + side * 19, -16}, {h.top + side * 18.4, -6}}, 2.2, rgb(0xc8453a));
}

void wreath(Brush& b, const Head& h) {
  constexpr Colour petals[] = {rgb(0xf0c75a), rgb(0xf6efe2), rgb(0xe88d92)};
  for (int i = 0; i < 7; ++i) {
    const double way = i / 6.0;
    const Point at{h.left + 1 + (h.right - h.left - 2) * way, -9 - 6.4 * std::sin(way * pi)};
    tuft(b, at, at + Point{-2, -3}, at + Point{-4, -5}, 4, rgb(0x6f9a4c));
    flower(b, at, i % 2 ? 3 : 4, petals[i % 3]);
  }
}

// ---- Hats ----

void officials_hat(Brush& b, const Head& h) {
  for (double side : {-1, 1}) {
    const double x = side < 0 ? h.left + 2 : h.right - 2;
    b.flat({{x, -19}, {x + side * 12, -22.4}, {x + side * 21, -19.4}, {x + side * 12, -17}}, black, 1, 1.1);
  }
  const Points crown{{h.left * 0.74, -17},  {h.left * 0.72, -30},  {h.top, -33.6},
                     {h.right * 0.72, -30}, {h.right * 0.72, -17}, {h.top, -20}};
  b.flat(crown, mix(black, rgb(0x666a78), 0.25), 1, 1.3);
  b.flat(h.dome(-8.5, -24, 1.4), black, 1, 1.3);
}

void straw_hat(Brush& b, const Head& h) { cone_of_straw(b, h, rgb(0xcdae6c)); }

void veiled_hat(Brush& b, const Head& h) {
  for (double side : {-1, 1}) {
    const double x = side < 0 ? h.left : h.right;
    const Points veil{{x + side * 1.5, -15}, {x + side * 15, -12}, {x + side * 16, 8},
                      {x + side * 19, 34},   {x + side * 3, 36},   {x + side * 1.5, 12}};
    b.flat(veil, rgb(0xfbf9f3), 0.8, 0.9);
    for (double fold : {6, 11})
      b.curve({{x + side * fold, -8}, {x + side * (fold + 1), 12}, {x + side * (fold + 2), 32}}, 0.8, rgb(0xb8b2a4),
              0.8);
  }
  cone_of_straw(b, h, rgb(0x8e8574));
}

// With a turned brim and a tassel, for long roads.
void felt_hat(Brush& b, const Head& h) {
  const Colour felt = h.looks.trim;
  b.flat({{h.left * 0.86, -13}, {h.left * 0.8, -24}, {h.top, -30}, {h.right * 0.82, -24}, {h.right * 0.9, -13.6}}, felt,
         1, 1.3);
  b.tape({{h.left * 0.88, -15}, h.on(-3, -18.6), {h.right * 0.88, -15.6}}, 2.6, shade_of(felt), 0.8);
  b.flat({{h.left - 12, -14},
          {h.left - 2, -8.6},
          h.on(-4, -12),
          h.on(6, -12.4),
          {h.right + 3, -9},
          {h.right + 12, -14.6},
          {h.right * 0.6, -16},
          {h.left * 0.5, -16}},
         lighter(felt, 0.12), 1, 1.3);
  b.taper({{h.top, -30}, {h.top - 6, -33}, {h.top - 11 - h.wind * 4, -25}}, 4.6, coral);
  b.spot({h.top, -30.6}, 2, 1.9, old_gold, 1, 0.9);
}

void fur_hat(Brush& b, const Head& h) {
  const Colour fur = rgb(0x8a6a48);
  const auto rim = [&](int i, double x, double y) {
    return Point{h.left - 1 + x + (h.right - h.left + 2) * i / 9, y - 5 * std::sin(i * pi / 9)};
  };
  b.flat(h.dome(-11, -29, 0.6), h.looks.trim, 1, 1.3);
  for (int i = 0; i <= 9; ++i) b.spot(rim(i, 0, -9.4), 4.1, 4.4, fur, 1, 1);
  for (int i = 0; i <= 9; ++i) {
    b.spot(rim(i, 0, -9.8), 3.4, 3.6, fur);
    b.dash(rim(i, 0, -12), rim(i, -1, -7.4), 0.8, mix(fur, ink, 0.5), 0.8);
  }
}

void lamas_hat(Brush& b, const Head& h) {
  const double wide = h.right - h.left;
  const Points crest{{h.left - 1.2, -8},  {h.left - 1, -20},    {h.left * 0.4, -36},
                     {h.top + 4, -40},    {h.right * 0.7, -30}, {h.right + 1, -18},
                     {h.right + 1, -8.6}, h.on(6, -13),         h.on(-6, -12.8)};
  b.flat(crest, rgb(0xd9a53c), 1, 1.4);
  for (int i = 0; i < 7; ++i) {
    const double way = i / 6.0, high = std::sin(way * 2.2);
    b.curve({{h.left * 0.75 + wide * 0.6 * way, -21 - 15 * high}, {h.left * 0.8 + wide * 0.65 * way, -17 - 12 * high}},
            1.1, rgb(0x8a5a1c), 0.8);
  }
  b.tape({{h.left - 0.8, -9.2}, h.on(-6, -14), h.on(6, -14.2), {h.right + 0.8, -9.8}}, 2.8, rgb(0x9c3a2e), 0.8);
}

// Who leads a monastery wears five leaves of gold.
void abbots_crown(Brush& b, const Head& h) {
  for (int i : {-2, 2, -1, 1, 0}) {
    const double x = i * 5.4, foot = -12.4 + i * i * 0.9, tip = -30 + i * i * 0.9;
    b.flat({h.on(x - 2.6, foot), h.on(x - 3.7, (foot + tip) / 2), h.on(x, tip), h.on(x + 3.7, (foot + tip) / 2),
            h.on(x + 2.6, foot)},
           old_gold, 1, 1.2);
    b.spot(h.on(x, (foot + tip) / 2 + 1), 1.3, 1.9, i % 2 ? rgb(0x3f7d6a) : coral, 1, 0.7);
  }
  b.tape({{h.left - 0.8, -8.4}, h.on(-6, -12.6), h.on(6, -12.8), {h.right + 0.8, -9}}, 2.8, rgb(0x9c3a2e), 0.8);
}

// Round, with a stiff rim.
void monks_cap(Brush& b, const Head& h) {
  const Colour cloth = mix(h.looks.robe, rgb(0x8a5a2c), 0.3);
  b.flat(h.dome(-9, -26, 0.4), cloth, 1, 1.4);
  for (double x : {-5.0, 5.0}) b.curve({{h.top, -25.6}, h.on(x, -21), h.on(x * 1.4, -15)}, 1, shade_of(cloth), 0.7);
  b.tape({{h.left - 0.8, -9}, h.on(-6, -13), h.on(6, -13.2), {h.right + 0.8, -9.6}}, 5.4, lighter(cloth, 0.25), 1);
  b.spot(h.on(0, -13.6), 2.2, 2.2, coral, 1, 0.9);
}

// ---- Of rank ----

void helmet(Brush& b, const Head& h) {
  b.taper({{h.top, -32}, {h.top - 8 - h.wind * 5, -40}, {h.top - 17 - h.wind * 9, -32}}, 6, rgb(0xb83c30));
  b.flat({{h.left - 1, -6}, {h.left - 2.4, 8}, {h.ear - 1, 15}, {h.ear + 4.4, 10}, {h.ear + 4, -5}},
         mix(iron, ink, 0.25), 1, 1.3);
  b.flat(h.dome(-7.5, -29, 1.6), iron, 1, 1.4);
  b.tape({{h.left - 1.2, -7.6}, h.on(-6, -12.2), h.on(6, -12.4), {h.right + 1, -8}}, 3.2, old_gold, 0.9);
  b.curve({{h.top, -29}, h.on(1, -20), h.on(1, -13)}, 2, old_gold, 1);
  b.dash({h.top, -28}, {h.top, -34}, 3, ink);
}

void feathered_hat(Brush& b, const Head& h) {
  const Points crown{{h.top, -33.5}, {h.right * 0.7, -23}, {h.right * 0.8, -14},
                     {h.top, -17},   {h.left * 0.8, -14},  {h.left * 0.7, -23}};
  const Points brim{{h.left - 4.4, -17.6}, {h.left - 2.4, -8.4}, h.on(-6, -12.4),        h.on(6, -12.6),
                    {h.right + 2, -9},     {h.right + 4, -18},   {h.right * 0.5, -15.4}, {h.left * 0.5, -15.2}};
  b.flat(crown, rgb(0xb8382e), 1, 1.3);
  for (int i = -4; i <= 4; ++i) b.curve({{h.top, -32.6}, {h.top + i * 2.6, -17.4}}, 0.8, rgb(0x6e1e18), 0.8);
  b.flat(brim, black, 1, 1.3);
  b.spot({h.top, -34.6}, 2.2, 2.3, h.looks.has(Mark::pearls) ? coral : rgb(0x5d8fc0), 1, 1);
}

void emperors_crown(Brush& b, const Head& h) {
  for (double side : {-1, 1})
    b.flat({{h.top + side * 5, -25}, {h.top + side * 12, -38}, {h.top + side * 16, -31}, {h.top + side * 11, -20}},
           old_gold, 1, 1.2);
  b.flat({{h.left * 0.66, -18}, {h.left * 0.62, -30}, {h.top, -34}, {h.right * 0.66, -30}, {h.right * 0.68, -18}},
         rgb(0x3a3438), 1, 1.3);
  b.flat(h.dome(-8.5, -24, 1), black, 1, 1.3);
  b.tape({{h.left - 0.6, -9.4}, h.on(-6, -13.8), h.on(6, -14), {h.right + 0.5, -9.8}}, 2.4, old_gold, 0.8);
  b.spot(h.on(0.5, -19), 2.3, 2.5, coral, 1, 1);
}

}  // namespace atelier::people
