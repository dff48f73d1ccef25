
#include <algorithm>
#include <utility>

#include "art/things/shapes.h"

namespace atelier::things {

namespace {

// A little smaller and higher, so that there is room for its tassel.
template <class Paint>
void laid_across(Brush& b, Paint paint) {
  b.placed({4, -4}, 1, [&] { b.turned(across, middle, 0.94, paint); });
}

// The first that a thing has, or the usual one.
void paint_one(Brush& b, const Thing& t, std::span<const Detail> details, void (*usual)(Brush&, const Thing&)) {
  const auto one = std::find_if(details.begin(), details.end(), [&](const Detail& d) { return t.has(d.word); });
  (one != details.end() ? one->paint : usual)(b, t);
}

Colour metal(const Thing& t) { return t.has("plain") ? rgb(0x7a5a3a) : t.has("silver") ? rgb(0xc9d2d8) : brass; }

void disc_guard(Brush& b, const Thing& t) { b.box({50, 0}, 26, 6, metal(t), 3); }

void lotus_guard(Brush& b, const Thing& t) {
  for (double x : {-11.0, 11.0, -5.5, 5.5})
    b.shape({{50, 5}, {50 + x * 1.3, -7}, {50 + x * 0.3, -1}}, rgb(0xe8a7b4), 1.5, 2);
  b.box({50, 3}, 17, 5, metal(t), 2);
}

void taiji_guard(Brush& b, const Thing&) {
  b.round({50, 0}, 11, 11, rgb(0xf4f0e6));
  b.flat({{50, -10}, {58, -5}, {60, 3}, {52, 10}, {46, 6}, {50, 0}, {54, -5}}, ink);
  b.dot({50, -5}, 1.8, ink);
  b.dot({50, 5}, 1.8, white);
}

void snakehead_guard(Brush& b, const Thing& t) {
  b.shape({{38, 4}, {36, -4}, {43, -8}, {50, -4}, {57, -8}, {64, -4}, {62, 4}, {50, 6}}, metal(t));
  for (double x : {43.0, 57.0}) b.dot({x, -2}, 1.8, cinnabar);
}

void dragon_guard(Brush& b, const Thing& t) {
  b.shape({{33, -7}, {41, -2}, {50, -5}, {59, -2}, {67, -7}, {63, 4}, {50, 7}, {37, 4}}, metal(t));
  b.dot({50, 1}, 2.6, cinnabar);
}

void cloud_guard(Brush& b, const Thing& t) {
  b.shape({{35, 3}, {33, -3}, {39, -5}, {50, -2}, {61, -5}, {67, -3}, {65, 3}, {50, 5}}, metal(t));
}

constexpr Detail guards[] = {
    {"disc", disc_guard},           {"lotus", lotus_guard},   {"taiji", taiji_guard},
    {"snakehead", snakehead_guard}, {"dragon", dragon_guard}, {"cloud", cloud_guard},
};

void plain_guard(Brush& b, const Thing& t) { b.cut({{35, -2}, {65, -2}, {61, 4}, {39, 4}}, metal(t)); }

void sword_hilt(Brush& b, const Thing& t, double y = 68) {
  if (!t.has("plain")) tassel(b, {50, 100}, t.second);
  grip(b, y + 3, 96, t.second);
  b.round({50, 98}, 5, 4, t.has("plain") ? metal(t) : brass);
  b.placed({0, y}, 1, [&] { paint_one(b, t, guards, plain_guard); });
}

Points long_outline(const Thing& t) {
  const double half = t.has("wide") ? 12 : t.has("broad") ? 9 : t.has("slim") ? 4 : 6;
  if (t.has("blunt"))
    return {{50 - half, 68}, {50 - half, 2}, {53 - half, -3}, {47 + half, -3}, {50 + half, 2}, {50 + half, 68}};
  if (t.has("willow")) return {{47, 68}, {44, 40}, {44, 22}, {47, 6}, {50, -7}, {53, 6}, {56, 22}, {56, 40}, {53, 68}};
  if (t.has("waisted"))
    return {{43, 68}, {44, 50}, {46, 38}, {44, 22}, {45, 10}, {50, -2},
            {55, 10}, {56, 22}, {54, 38}, {56, 50}, {57, 68}};
  return {{50 - half, 68}, {50 - half, 9}, {50, -6}, {50 + half, 9}, {50 + half, 68}};
}

Points sword_outline(const Thing& t) {
  Points outline = long_outline(t);
  if (t.has("short"))
    for (Point& p : outline) p.y = 68 - (68 - p.y) * 0.62;
  return outline;
}

void grain(Brush& b, const Thing& t) {
  for (double y = 12; y < 62; y += 8) b.line({{46, y}, {50, y + 5}, {54, y}}, 1.4, darker(t.main, 0.45), 0.7);
}

void stars(Brush& b, const Thing&) {
  for (int i = 0; i < 7; ++i) b.dot({50.0 + (i & 1 ? 1.6 : -1.6), 8 + i * 8.5}, 2.3, rgb(0xd09a2c));
}

void water(Brush& b, const Thing&) {
  for (double y : {14.0, 26.0, 38.0, 50.0})
    b.line({{46, y}, {49, y - 3}, {51, y + 3}, {54, y}}, 1.5, rgb(0x4f87a0), 0.9);
}

void wood(Brush& b, const Thing& t) {
  for (double x : {47.5, 52.0}) b.line({{x, 12}, {x + 1, 36}, {x, 62}}, 1, darker(t.main, 0.45), 0.6);
}

void spine(Brush& b, const Thing& t) { b.line({{50, 8}, {50, 66}}, 4, darker(t.main, 0.5), 0.9); }

void groove(Brush& b, const Thing& t) {
  b.line({{50, t.has("short") ? 34.0 : 8.0}, {50, 65}}, 1.3, darker(t.main, 0.45), 0.75);
}

void patina(Brush& b, const Thing&) {
  for (Point p : {Point{46, 20}, {53, 36}, {47, 52}, {52, 12}}) b.dot(p, 2.6, rgb(0x4f8f78), 0.8);
}

constexpr Detail worked_in[] = {{"grain", grain}, {"stars", stars}, {"water", water}, {"wood", wood}, {"spine", spine}};

void sword(Brush& b, const Thing& t) {
  laid_across(b, [&] {
    b.cut(sword_outline(t), t.main, 2, 3.5);
    paint_one(b, t, worked_in, groove);
    if (t.has("patina")) patina(b, t);
    if (!t.mark.empty()) b.write_down(t.mark, {50, 40}, 9, 40, darker(t.main, 0.7));
    sword_hilt(b, t);
  });
}

// It winds, and its tip is a forked tongue.
void snake_sword(Brush& b, const Thing& t) {
  laid_across(b, [&] {
    Points p;
    const auto x = [](double y) { return 50 + 5.5 * std::sin(y * 0.16); };
    for (double y = 68; y > 4; y -= 4) p.push_back({x(y) - 5, y});
    p.insert(p.end(), {{43, -8}, {50, 1}, {57, -9}});
    for (double y = 4; y <= 68; y += 4) p.push_back({x(y) + 5, y});
    b.cut(p, t.main);
    Points mid;
    for (double y = 64; y > 6; y -= 4) mid.push_back({x(y), y});
    b.line(mid, 1.4, darker(t.main, 0.5), 0.7);
    sword_hilt(b, t);
  });
}

// A band that swings like a ribbon.
void soft_sword(Brush& b, const Thing& t) {
  const Points way{{36, 64}, {52, 52}, {74, 52}, {84, 38}, {72, 24}, {50, 28}, {38, 20}, {48, 9}};
  b.along(way);
  cairo_path_t* p = cairo_copy_path(b.cr);
  for (auto [c, w] : {std::pair{ink, 12.0}, {darker(t.main, 0.2), 8.0}, {lighter(t.main, 0.5), 3.0}}) {
    cairo_new_path(b.cr);
    cairo_append_path(b.cr, p);
    b.outline(w, c);
  }
  cairo_path_destroy(p);
  laid_across(b, [&] { sword_hilt(b, t, 70); });
}

// No edge, no tip: a slab of black iron.
void heavy_sword(Brush& b, const Thing& t) {
  laid_across(b, [&] {
    b.cut({{37, 66}, {37, 2}, {41, -4}, {59, -4}, {63, 2}, {63, 66}}, t.main, 2.4, 5);
    b.line({{45, 6}, {45, 62}}, 2, lighter(t.main, 0.35), 0.7);
    for (Point p : {Point{54, 14}, {50, 34}, {56, 50}}) b.line({p, p + Point{3, 4}}, 1.6, lighter(t.main, 0.3), 0.6);
    b.box({50, 69}, 32, 7, rgb(0x55504a), 1.5);
    grip(b, 73, 97, t.second, 9);
    b.round({50, 99}, 7, 4.5, rgb(0x55504a));
  });
}

// Half drawn from a costly sheath.
void sheathed_sword(Brush& b, const Thing& t) {
  laid_across(b, [&] {
    b.cut({{45, 70}, {45, 34}, {55, 34}, {55, 70}}, t.main);
    if (t.has("wood")) b.line({{50, 42}, {51, 66}}, 1.2, darker(t.main, 0.5), 0.8);
    else b.shine({{48, 42}, {48, 66}});
    b.cut({{41, 42}, {41, -4}, {46, -9}, {54, -9}, {59, -4}, {59, 42}}, t.second, 2.2, 4);
    for (double y : {40.0, 18.0, -4.0}) b.box({50, y}, 20, 5, gold, 1, 1.6, 2);
    for (auto [y, c] : {std::pair{29.0, rgb(0xd0453a)}, {8.0, rgb(0x3f9a86)}}) b.round({50, y}, 4, 4, c, 1.5, 1.5);
    tassel(b, {50, 100}, cinnabar);
    grip(b, 73, 96, t.has("wood") ? t.main : rgb(0x3a3f58));
    b.round({50, 98}, 5, 4, gold);
    b.placed({0, 70}, 1, [&] { paint_one(b, t, guards, plain_guard); });
  });
}

// Only its shadow on the wall can be seen.
void shadow_sword(Brush& b, const Thing& t) {
  b.placed({11, 8}, 1, [&] {
    b.turned(across, middle, 0.92, [&] {
      b.straight({{43, 66}, {43, 8}, {50, -7}, {57, 8}, {57, 66}});
      b.fill(ink, 0.42);
    });
  });
  b.turned(across, middle, 0.92, [&] {
    b.straight({{44, 66}, {44, 10}, {50, -6}, {56, 10}, {56, 66}});
    b.set(white, 0.55);
    cairo_fill_preserve(b.cr);
    const double dashes[]{4, 5};
    cairo_set_dash(b.cr, dashes, 2, 0);
    b.outline(b.firm(1.6), ink, 0.7);
    cairo_set_dash(b.cr, nullptr, 0, 0);
    sword_hilt(b, t);
  });
}

// A stick with joints and leaves that were left on it.
void bamboo_sword(Brush& b, const Thing& t) {
  b.turned(across, {42, 58}, 0.86, [&] {
    const double w = t.has("twig") ? 6 : 9;
    b.cut({{50 - w / 2, 104}, {50 - w / 2 + 1, 6}, {50, -8}, {50 + w / 2 - 1, 6}, {50 + w / 2, 104}}, t.main);
    for (double y : {20.0, 44.0, 68.0, 90.0}) {
      b.line({{50 - w / 2, y}, {50 + w / 2, y}}, 2.4, darker(t.main, 0.5));
      b.line({{50 - w / 2, y + 2.2}, {50 + w / 2, y + 2.2}}, 1.2, lighter(t.main));
    }
    const auto leaf_at = [&](Point p, double angle, double size) {
      b.placed(p, size, angle, [&] {
        b.shape({{0, 0}, {6, -4}, {16, -4}, {27, 0}, {16, 4}, {6, 3}}, leaf, 1.8, 2);
        b.line({{3, 0}, {20, 0}}, 1, darker(leaf, 0.4));
      });
    };
    leaf_at({53, 20}, -0.5, 1);
    leaf_at({47, 43}, 3.5, 0.9);
    if (t.has("twig")) {
      leaf_at({47, 12}, 3.9, 1);
      leaf_at({53, 44}, -0.2, 1);
      leaf_at({51, 0}, -1.1, 0.9);
      leaf_at({47, 68}, 3.3, 0.8);
    } else {
      b.box({50, 74}, 13, 3.5, t.second, 1, 1.6, 1);
      b.box({50, 94}, 11, 3.5, t.second, 1, 1.6, 1);
    }
  });
}

std::vector<std::string_view> of_hilts() { return special_words({guards}, {"plain", "silver"}); }

}  // namespace

const std::vector<Shape> all_swords{
    {"sword", sword,
     special_words({guards, worked_in},
                   {"plain", "silver", "wide", "broad", "slim", "short", "blunt", "willow", "waisted", "patina"})},
    {"snake sword", snake_sword, of_hilts()},
    {"soft sword", soft_sword, of_hilts()},
    {"heavy sword", heavy_sword},
    {"sheathed sword", sheathed_sword, special_words({guards}, {"plain", "silver", "wood"})},
    {"shadow sword", shadow_sword, of_hilts()},
    {"bamboo sword", bamboo_sword, {"twig"}},
};

}  // namespace atelier::things
