#include "art/people/animals.h"
#include "art/people/head.h"

namespace atelier::people {

namespace {

const Colour plume = rgb(0x6b5240), dark = rgb(0x4a3a30), skin = rgb(0xb8968a), horn = rgb(0xd8a53c);

const Spot hip{{-4, -34}, {-8, -32}, {12, -38}, {-12, -34}, {-6, -13}},
    chest{{2, -62}, {-6, -60}, {28, -62}, {-22, -60}, {-36, -18}},
    head_at{{12, -98}, {-2, -98}, {58, -84}, {-30, -92}, {-70, -12}},
    near_foot{{-8, 0}, {-12, 0}, {22, 0}, {4, 0}, {22, -8}}, far_foot{{10, 0}, {8, 0}, {-8, 0}, {-16, 0}, {26, -2}};
// Between which angles the feathers of a wing lie.
const Much near_first{1.75, -3.2, 0.15, 2.7, 6.58}, near_last{2.15, -2.0, 1.35, 3.9, 5.53},
    far_first{1.7, -2.2, -2.5, -0.9, -2.58}, far_last{2.0, -1.1, -1.3, 0.1, -1.68}, length{56, 74, 74, 62, 62};
const Much nod{0.05, -0.1, 0.25, -0.6, -1.7}, beak_open{0, 0.3, 0.8, 0.7, 0.4};

struct Wing {
  Point root;
  double first, last, length;
  Colour feather, light;
  double lit;  // how much of it lies on the feathers
};

// Folded the feathers lie on each other, spread they are a fan; short ones cover the long ones.
void wing(Brush& b, const Wing& w, double striped) {
  const auto row = [&](double part, double width, auto colour_of) {
    for (int i = 0; i < 7; ++i) {
      const double way = i / 6.0, turn = w.first + (w.last - w.first) * way,
                   far = w.length * part * (1 - 0.3 * std::abs(way - 0.35));
      const auto at = [&](double angle, double r) { return w.root + Point{std::cos(angle), std::sin(angle)} * r; };
      tuft(b, w.root, at(turn + 0.07, far * 0.6), at(turn, far), width, colour_of(i));
    }
  };
  const Colour cover = mix(w.feather, w.light, w.lit);
  row(1, 15, [&](int i) { return striped > 0 ? mix(w.feather, w.light, i % 2 * striped) : cover; });
  row(0.58, 13, [&](int) { return cover; });
  b.spot(w.root, 10, 9, cover, 1, 1.4);
}

void foot(Brush& b, Point hips, Point at) {
  const Point heel = at + Point{0, -3};
  limb(b, {hips + Point{0, 6}, (hips + at) * 0.5 + Point{-3, 4}, heel}, {7, 4.4, 3}, mix(horn, dark, 0.25));
  for (double x : {-6, 5, 10}) b.taper({heel, at + Point{x * 0.6, -2}, at + Point{x, 0.6}}, 4.2, ink);
}

void tail(Brush& b, Point hips, double down) {
  for (int i = 0; i < 4; ++i)
    tuft(b, hips + Point{-4, 2}, hips + Point{-16.0 - i * 2, 8 + i * 3 - 6 * down},
         hips + Point{-32.0 + i * 3, 12 + i * 5 - 14 * down}, 10, i & 1 ? plume : dark);
}

void body(Brush& b, const Barrel& barrel) {
  paint_barrel(b, barrel, plume);
  b.within([&] {
    for (int row = 0; row < 4; ++row)
      for (int i = -2; i <= 2; ++i) {
        const Point p = barrel.on(0.05 + row * 0.3, i * 0.42 + row % 2 * 0.2);
        b.curve({p + Point{-3.4, -2}, p + Point{0, 3}, p + Point{3.4, -2}}, 1.5, dark, 0.9);
      }
  });
  cairo_new_path(b.cr);
}

void neck(Brush& b, Point breast, Point head) {
  limb(b, {breast + Point{2, -8}, (breast + head) * 0.5 + Point{-5, 2}, head}, {9, 7, 7}, skin);
  for (int i = 0; i < 5; ++i) {  // the ruff
    const double turn = -2.9 + i * 0.62;
    tuft(b, breast + Point{2, -9}, breast + Point{2 + std::cos(turn) * 9, -12 + std::sin(turn) * 5},
         breast + Point{2 + std::cos(turn) * 17, -10 + std::sin(turn) * 11}, 9, i & 1 ? rgb(0xa08a70) : rgb(0x8a745c));
  }
}

void head_and_beak(Brush& b, const Bearing& does) {
  const double open = beak_open.at(does);
  b.flat({{-7, -12}, {-8, -20}, {0, -23}, {7, -20}, {7, -11}}, rgb(0xa3382e), 1, 1.4);
  b.placed({6, 4}, 1, open * 0.5, [&] {
    b.flat({{-2, -2}, {12, -1}, {17, 3}, {8, 5}, {-2, 4}}, mix(horn, dark, 0.2), 1, 1.3);
  });
  b.spot({0, 0}, 12.6, 12, skin, 1, 1.6);
  for (int i = 0; i < 3; ++i)
    tuft(b, {-6, -6.0 + i * 6}, {-12, -4.0 + i * 6}, {-18, 1.0 + i * 7}, 7, i & 1 ? dark : plume);
  b.placed({6, 0}, 1, -open * 0.22, [&] {
    b.flat({{-1, -7}, {12, -7}, {23, 0}, {25, 11}, {19, 5}, {8, 4}, {-1, 4}}, horn, 1, 1.5);
  });
  beast_eye(b, {2, -3}, 4, rgb(0xf0b93c), does);
  if (does.hurt < 0.5) b.flat({{-5, -8}, {4, -8}, {10, -3}, {2, -5.6}}, dark, 1, 1);
}

}  // namespace

// Its wings are its hands, its beak is its weapon.
Joints condors_joints(const Bearing& does) {
  const Point hips = hip.at(does), breast = chest.at(does), head = head_at.at(does);
  const auto tip = [&](Point root, const Much& first, const Much& last, double part) {
    const double turn = first.at(does) * 0.65 + last.at(does) * 0.35, far = length.at(does) * part;
    return breast + root + Point{std::cos(turn), std::sin(turn)} * far;
  };
  const double turn = nod.at(does);
  const Point beak = head + Point{std::cos(turn) * 22, std::sin(turn) * 22};
  return {{hips, breast, 16, 20, 0.06},
          head,
          26,
          tip({-6, -3}, near_first, near_last, 0.7),
          tip({6, -4}, far_first, far_last, 0.66),
          near_foot.at(does) + Point{0, -2},
          far_foot.at(does) + Point{0, -2},
          beak,
          beak};
}

void condor(Brush& b, const Bearing& does) {
  const Joints on = condors_joints(does);
  const Point hips = on.trunk.rear, breast = on.trunk.fore, head = on.head;
  shadow_on_ground(b, (hips.x + breast.x) / 2, 28 + 14 * does.down);
  for (Point at : {far_foot.at(does), near_foot.at(does)}) foot(b, hips, at);
  wing(b, {breast + Point{6, -4}, far_first.at(does), far_last.at(does), length.at(does) * 0.94, dark, ink, 0.28}, 0);
  tail(b, hips, does.down);
  body(b, on.trunk);
  neck(b, breast, head);
  b.placed(head, 1, nod.at(does), [&] { head_and_beak(b, does); });
  wing(b, {breast + Point{-6, -3}, near_first.at(does), near_last.at(does), length.at(does), plume, rgb(0xc9a880), 0.3},
       0.12);
}

}  // namespace atelier::people
