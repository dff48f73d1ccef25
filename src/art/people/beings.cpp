#include "art/people/beings.h"

#include "art/people/dress.h"
#include "art/people/figure.h"
#include "art/people/hair.h"
#include "art/tables.h"

namespace atelier::people {

namespace {

const Colour grain_colour = rgb(0x7a5232);

// ---- Men of wood and bronze ----

Looks made_of(const Looks& l, Colour matter, std::string_view hair) {
  Looks m = l;
  m.hair = &called(hair, hairstyles);
  m.beard = &called("none", beards);
  m.cut = &called("bare", cuts);
  m.hair_colour = grain_colour;
  m.skin = m.robe = matter;
  m.trim = usual_trim(matter);
  return m;
}

Looks of_wood(const Looks& l) { return made_of(l, rgb(0xc99c62), "topknot"); }

Looks of_bronze(const Looks& l) { return made_of(l, rgb(0xbf8a3e), "bald"); }

void grain(Brush& b) {
  for (int i = 0; i < 5; ++i)
    b.curve({{i * 6.0 - 14, 34}, {i * 5.4 - 12, 50}, {i * 5.6 - 13, 66}}, 0.9, grain_colour, 0.5);
  for (double x : {-24, 24}) {
    b.spot({x, 88}, 6, 6, rgb(0xa87a46), 1, 1.4);
    b.dot({x, 88}, 2, rgb(0x5d3a22));
  }
  for (double x = -38; x <= 34; x += 18) b.curve({{x, 94}, {x + 2, 108}, {x, 122}}, 1.2, grain_colour, 0.6);
}

void rivets_and_shine(Brush& b) {
  b.wash({-10, 30}, 9, 13, rgb(0xfff0c0), 0.75);
  b.wash({-24, 88}, 12, 6, rgb(0xfff0c0), 0.7);
  for (Point rivet : Points{{-30, 96}, {-16, 91}, {16, 91}, {30, 96}, {0, 96}})
    b.spot(rivet, 1.7, 1.7, rgb(0xe4bd70), 1, 0.9);
}

// ---- The post that people practise on ----

const Colour post_wood = rgb(0xb98a56), cut_wood = rgb(0xd9b27c);

void arm_of_post(Brush& b, Point from, Point to) {
  b.tape({from, to}, 8, mix(post_wood, grain_colour, 0.25), 1.6);
  b.spot(to, 4, 4, cut_wood, 1, 1.4);
}

void face_of_post(Brush& b) {
  for (double x : {-7, 7}) b.spot({x, 33}, 2.1, 2.7, ink);
  b.curve({{-9, 42}, {0, 47.6}, {9, 42}}, 2.4, rgb(0xa63b30), 1);
  b.curve({{-12, 28}, {-4, 26}}, 2, ink, 1);
  b.curve({{4, 25}, {12, 28.6}}, 2, ink, 1);
}

constexpr Being words[] = {
    {.word = "python", .portrait = python_head, .body = python, .joints = pythons_joints},
    {.word = "gold_snake", .portrait = golden_snake_head, .body = golden_snake, .joints = golden_snakes_joints},
    {.word = "toad", .portrait = frost_toad_face, .body = frost_toad, .joints = frost_toads_joints},
    {.word = "condor", .portrait = condor_head, .body = condor, .joints = condors_joints},
    {.word = "tiger", .portrait = tiger_face, .body = tiger, .joints = tigers_joints},
    {.word = "bear", .portrait = bear_face, .body = bear, .joints = bears_joints},
    {.word = "post", .portrait = practice_post, .body = rocking_post, .joints = posts_joints},
    {.word = "wooden", .made_of = of_wood, .on_portrait = grain},
    {.word = "bronze", .made_of = of_bronze, .on_portrait = rivets_and_shine}};

}  // namespace

const std::span<const Being> beings = words;

void practice_post(Brush& b) {
  arm_of_post(b, {-10, 56}, {-41, 46});
  arm_of_post(b, {10, 56}, {41, 46});
  b.flat({{-16, 14}, {16, 14}, {17, 60}, {16, 130}, {-16, 130}, {-17, 60}}, post_wood, 1, 1.7);
  b.spot({0, 14}, 16.4, 5.6, cut_wood, 1, 1.6);
  b.spot({0, 14}, 9, 3, cut_wood, 1, 1);
  const Point cracks[][2] = {{{-11, 26}, {-12, 58}}, {{11, 22}, {12, 50}}, {{-6, 92}, {-7, 118}}, {{8, 88}, {10, 122}}};
  for (const auto& [from, to] : cracks) b.curve({from, (from + to) * 0.5 + Point{1.4, 0}, to}, 1.5, grain_colour, 0.7);
  face_of_post(b);
  for (int i = 0; i < 5; ++i)  // rope
    b.tape({{-17, 64.0 + i * 4}, {0, 67.0 + i * 4}, {17, 64.0 + i * 4}}, 3, i & 1 ? rgb(0xd9c193) : rgb(0xc2a873), 0.7);
  arm_of_post(b, {0, 92}, {22, 99});
}

// When it is hit, and when its arms hit back.
double lean_of_post(const Bearing& does) { return 0.03 + 0.096 * does.strike - 0.156 * does.hurt; }

void rocking_post(Brush& b, const Bearing& does) {
  b.spot({0, 1}, 26, 7, rgb(0x1c1712), 0.3);
  b.turned(lean_of_post(does), {}, [&] { b.placed({0, -127}, 1, [&] { practice_post(b); }); });
}

Joints posts_joints(const Bearing& does) {
  const double s = std::sin(lean_of_post(does)), c = std::cos(lean_of_post(does));
  const auto at = [=](double x, double y) { return Point{x * c - y * s, x * s + y * c}; };
  return {{at(0, -30), at(0, -70), 16, 16},
          at(0, -92),
          28,
          at(39, -80),
          at(-39, -80),
          at(8, -4),
          at(-8, -4),
          at(39, -80),
          at(-39, -80)};
}

}  // namespace atelier::people
