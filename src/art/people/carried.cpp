#include "art/people/beings.h"
#include "art/people/held.h"

namespace atelier::people {

namespace {

const Colour red = rgb(0xb83c30);

void pole(Brush& b, Point from, Point to, double width, Colour c) { b.tape({from, to}, width, c, 1.2); }

void hilt(Brush& b, Point guard, Point end, Colour metal, Colour grip, Colour tassel) {
  const Point way = end - guard, across = Point{-way.y, way.x} * (6 / distance(guard, end)), low = guard + way * 0.12;
  pole(b, guard, end, 4, grip);
  pole(b, low + across, low - across, 3.4, metal);
  b.spot(end, 2.9, 2.9, metal, 1, 1.1);
  b.taper({end, end + Point{3, 5}, end + Point{2.4, 15}}, 3.4, tassel);
}

void long_pole(Brush& b, Colour c) { pole(b, {27, 100}, {41, 18}, 3.6, c); }

void gourd(Brush& b) {
  b.spot({35, 73}, 7.4, 8, rgb(0xc58a3e), 1, 1.3);
  b.spot({36.4, 62}, 4.6, 5, rgb(0xc58a3e), 1, 1.3);
  b.dash({36.8, 57}, {37.4, 53.6}, 3, rgb(0x5d4030));
  b.taper({{32, 66}, {38, 67}, {42, 73}}, 2.4, red);
}

// Of who tells fortunes.
void banner(Brush& b) {
  pole(b, {36, 100}, {36, 10}, 2.6, wood);
  b.flat({{22, 16}, {47, 15}, {48, 52}, {35, 48}, {21, 53}}, rgb(0xf1e6c8), 1, 1.3);
}

void back_of_wheelchair(Brush& b) {
  for (double side : {-1, 1}) {
    pole(b, {side * 36, 62}, {side * 34, 130}, 5, wood);
    b.spot({side * 36, 60}, 4.4, 4.4, wood, 1, 1.3);
  }
  pole(b, {-38, 68}, {38, 68}, 5, wood);
}

void pipe(Brush& b) {
  pole(b, {9, 74}, {28, 86}, 2, rgb(0x6b4a30));
  b.spot({29, 86}, 3.2, 2.8, old_gold, 1, 1);
  for (double i = 0; i < 3; ++i) b.wash({30 + i * 2, 78 - i * 8}, 5 + i, 5, white, 0.5);
}

void snake(Brush& b) {
  const Colour skin = rgb(0x5f8a4c);
  const Point head{23, 81};
  b.tape({{40, 100}, {31, 90}, {22, 95}, {17, 88}, head}, 4.6, skin, 1.1);
  b.spot(head, 3.8, 3, skin, 1, 1.1);
  b.dot(head + Point{1, -0.8}, 0.9, rgb(0xf0c850));
  b.dash(head + Point{3, 0}, head + Point{7, -1}, 1, rgb(0xc2362c));
}

}  // namespace

void carried_behind(Brush& b, const Looks& l) {
  const double near_side = l.turn < 0 ? 1 : -1;
  b.placed({}, {near_side, 1}, [&] {
    if (l.has(Mark::eagle)) b.placed({34, 6}, 0.66, [&] { condor_head(b); });
    if (l.has(Mark::banner)) banner(b);
    if (l.has(Mark::gourd)) gourd(b);
    if (l.has(Mark::wheelchair)) back_of_wheelchair(b);
    if (l.holds->over_shoulder) l.holds->over_shoulder(b, l);
  });
  if (l.has(Mark::banner)) b.write("卦", {near_side * 35, 32}, 19, ink);  // to be read from either side
}

void carried_before(Brush& b, const Looks& l) {
  const double far_side = l.turn < 0 ? -1 : 1;
  b.placed({}, {far_side, 1}, [&] {
    if (!held_in_hand(b, l) && l.holds->before_chest) l.holds->before_chest(b);
    if (l.has(Mark::pipe)) pipe(b);
    if (l.has(Mark::snake)) snake(b);
  });
}

// ---- Over the shoulder ----

void sheathed_sword(Brush& b, const Looks& l) {
  if (l.has(Mark::armed)) hilt(b, {27, 82}, {38, 58}, old_gold, rgb(0x5b3a34), l.trim);
}

void sheathed_blade(Brush& b, const Looks& l) {
  if (l.has(Mark::armed)) hilt(b, {27, 82}, {39, 60}, iron, ink, red);
}

void bare_heavy_sword(Brush& b, const Looks&) {
  b.flat({{24, 90}, {32, 92}, {45, 44}, {38, 41}}, rgb(0x4a4a50), 1, 1.5);
  b.dash({30, 84}, {41, 47}, 1.4, rgb(0x85868e), 0.9);
}

void carried_bamboo(Brush& b, const Looks&) {
  pole(b, {25, 100}, {42, 22}, 3.6, rgb(0x6f9a58));
  for (double way : {0.3, 0.55, 0.8}) {
    const Point knot{25 + 17 * way, 100 - 78 * way};
    b.tape({knot - Point{2.4, 0.5}, knot + Point{2.4, 0.5}}, 1.4, rgb(0x35564a), 0);
  }
}

void carried_staff(Brush& b, const Looks& l) {
  if (!l.has(Mark::armed)) return;
  long_pole(b, wood);
  for (double way : {0.93, 0.86}) b.spot({27 + 14 * way, 100 - 82 * way}, 3.2, 2, old_gold, 1, 0.8);
}

void carried_crutch(Brush& b, const Looks&) {
  long_pole(b, black_iron);
  pole(b, {33, 19}, {47, 16}, 4.4, black_iron);
}

void carried_hoe(Brush& b, const Looks&) {
  long_pole(b, wood);
  b.flat({{38, 17}, {30, 20}, {26, 33}, {32, 32}, {41, 24}}, iron, 1, 1.2);
}

void carried_broom(Brush& b, const Looks&) {
  long_pole(b, wood);
  for (int i = -3; i <= 3; ++i)
    b.taper({{41, 25}, {42 + i * 1.2, 14}, {43 + i * 3.2, 3}}, 3.4, i & 1 ? straw : dark_straw);
}

void carried_spear(Brush& b, const Looks&) {
  pole(b, {28, 100}, {40, 28}, 3, wood);
  b.taper({{40, 30}, {45, 34}, {46, 44}}, 7, red);
  b.flat({{38.4, 27}, {37.4, 16}, {43, 4}, {45, 17}, {42.6, 27}}, steel, 1, 1.3);
}

void carried_axe(Brush& b, const Looks&) {
  pole(b, {26, 100}, {34, 36}, 3.8, wood);
  b.flat({{32, 50}, {44, 54}, {47, 33}, {34, 36}}, steel, 1, 1.3);
}

void carried_club(Brush& b, const Looks&) {
  pole(b, {28, 100}, {39, 40}, 3.8, wood);
  b.flat({{34, 56}, {43, 58}, {48, 34}, {37, 32}}, old_gold, 1, 1.4);
}

void carried_bow(Brush& b, const Looks&) {
  const Points wooden{{24, 92}, {44, 70}, {42, 34}, {34, 24}};
  b.curve(wooden, 5, ink, 1);
  b.curve(wooden, 3, wood, 1);
  b.dash({25, 92}, {34, 25}, 0.9, ink);
}

void carried_zither(Brush& b, const Looks&) {
  b.flat({{20, 88}, {30, 92}, {48, 30}, {40, 26}, {34, 32}}, rgb(0x5d3a2a), 1, 1.5);
}

// ---- Before the chest ----

void open_fan(Brush& b) {
  const Point pin{19, 107};
  const auto rim = [&](int rib) { return pin + Point{std::cos(-2.35 + rib * 0.2), std::sin(-2.35 + rib * 0.2)} * 30; };
  for (int i = 0; i < 8; ++i) {
    b.straight({pin, rim(i), rim(i + 1)});
    b.fill_edged(i & 1 ? rgb(0xf8f2e4) : rgb(0xe4dac4), 0.9);
  }
}

void held_flute(Brush& b) {
  pole(b, {4, 104}, {36, 76}, 3, rgb(0x8fb98a));
  for (double way : {0.3, 0.45, 0.6, 0.75}) b.dot({4 + 32 * way, 104 - 28 * way}, 0.9, ink);
  b.taper({{36, 76}, {39, 84}, {38, 94}}, 2.8, red);
}

void held_whisk(Brush& b) {
  pole(b, {14, 106}, {22, 86}, 3, rgb(0x6b3a2c));
  for (int i = 0; i < 6; ++i)
    b.taper({{22, 87}, {30, 84.0 + i}, {37, 92 + i * 1.6}, {39, 108.0 + i}}, 3, i & 1 ? rgb(0xf4f2ea) : rgb(0xd8d4c8));
}

void held_brush(Brush& b) {
  pole(b, {12, 108}, {27, 82}, 3, rgb(0x9a6a3c));
  b.flat({{25, 84}, {29.6, 86}, {33, 74}}, ink, 1, 0.8);
}

}  // namespace atelier::people
