#include "art/people/figure.h"

#include "art/people/beings.h"
#include "art/people/hair.h"

namespace atelier::people {

namespace {

constexpr double leg_length = 47.5, sole = -5;  // the ankle is over it

bool reaches(Extent extent, const Looks& l) {
  const bool refined = l.woman || l.old() || l.hair->learned;
  return extent == Extent::always || (extent == Extent::refined && refined);
}

// In a chair on two wheels the hips stay where they are.
Stance seated(Stance p) {
  const Point back{-8, 0};
  return {{-4, -40}, p.lean * 0.6, p.nod, {25, -9}, {21, -10}, p.near_hand + back, p.far_hand + back, p.weapon, p.wind};
}

// As low as he must be for both feet to stay on the ground.
Stance standing(Stance p) {
  for (Point foot : {p.near_foot, p.far_foot}) {
    const double aside = std::min(leg_length, std::abs(foot.x - p.hip.x) + 3);
    p.hip.y = std::max(p.hip.y, foot.y + sole - std::sqrt(leg_length * leg_length - aside * aside));
  }
  return p;
}

Stance held_by(const Looks& l, Stance p) {
  p = l.has(Mark::wheelchair) ? seated(p) : standing(p);
  if (!l.has(Mark::hump)) return p;
  p.lean += 0.24;
  p.nod -= 0.24;
  return p;
}

Colour trousers_of(const Looks& l) {
  if (l.cut->shows >= Shows::chest) return mix(l.robe, ink, l.cut->shows == Shows::torso ? 0.55 : 0.35);
  return mix(l.robe, l.woman ? rgb(0xf6eee0) : rgb(0xd9cdb6), 0.62);
}

}  // namespace

Body::Body(const Looks& l, const Stance& p, Facing facing)
    : looks(l),
      striking(p.lean > 0.25),
      facing(facing),
      stance(held_by(l, p)),
      wide_sleeves(reaches(cut.wide_sleeves, l)),
      long_robe(reaches(cut.long_robe, l) && !sits),
      trousers(trousers_of(l)) {}

Point Body::trunk(double x, double y) const {
  const double s = std::sin(stance.lean), c = std::cos(stance.lean), wide = x * build.girth;
  return stance.hip + Point{wide * c - y * s, wide * s + y * c};
}

namespace {

// ---- The wheelchair ----

const Colour chair_wood = rgb(0x8a5f38);

void back_of_chair(Brush& b) {
  b.tape({{-25, -88}, {-20, -36}}, 5, chair_wood, 1.3);
  b.tape({{-24, -78}, {-14, -78}}, 4, chair_wood, 1.2);
  b.tape({{-22, -33}, {22, -33}}, 6, chair_wood, 1.3);
}

void wheel_of_chair(Brush& b) {
  const Point hub{-7, -18};
  b.tape({{20, -33}, {25, -6}}, 4, chair_wood, 1.2);
  b.tape({{18, -5}, {34, -5}}, 3.4, chair_wood, 1.2);
  b.ring(hub, 17, 3.8, chair_wood, 1.3);
  for (int i = 0; i < 4; ++i) {
    const Point spoke = Point{std::cos(i * pi / 4 + 0.2), std::sin(i * pi / 4 + 0.2)} * 15;
    b.dash(hub - spoke, hub + spoke, 2, ink);
  }
  b.spot(hub, 3.4, 3.4, old_gold, 1, 1.1);
}

// ---- From below to above ----

void shadow(Brush& b, const Body& s) {
  const Stance& p = s.stance;
  if (s.sits) shadow_on_ground(b, 2, 26);
  else shadow_on_ground(b, (p.near_foot.x + p.far_foot.x) / 2, std::abs(p.near_foot.x - p.far_foot.x) / 2 + 10);
}

struct Bones {
  Point hip, ankle;
};
Bones leg(const Body& s, bool far) {
  const Point hip = s.stance.hip + Point{(far ? 4 : -3) * s.build.girth, 0},
              foot = far ? s.stance.far_foot : s.stance.near_foot;
  return {hip, reach(hip, foot + Point{0, sole}, leg_length)};
}

// A leg and its boot; says where the knee is.
Point leg(Brush& b, const Body& s, bool far) {
  const double thick = s.thick;
  const auto [hip, ankle] = leg(s, far);
  const Point knee = joint(hip, ankle, 24, -1), shin = knee * 0.45 + ankle * 0.55;
  const Colour boot = far ? mix(s.cut.boots, ink, 0.3) : s.cut.boots;
  limb(b, {hip, knee, ankle}, {8.2 * thick, 6.6 * thick, 5 * thick}, far ? mix(s.trousers, ink, 0.22) : s.trousers);
  limb(b, {shin, (shin + ankle) * 0.5, ankle}, {5.9 * thick, 5.5 * thick, 5 * thick}, boot);
  b.flat({ankle + Point{-5.5, -1}, ankle + Point{2, -3.4}, ankle + Point{11, 1.6}, ankle + Point{12.5, 5},
          ankle + Point{-5.4, 5}},
         boot, 1, 1.2);
  return knee;
}

void trunk(Brush& b, const Body& s) {
  if (s.looks.has(Mark::hump)) b.spot(s.trunk(-12, -27), 12, 13, s.robe, 1, 1.6);
  b.smooth({s.trunk(-10, -35), s.trunk(1, -39), s.trunk(11, -35), s.trunk(12, -20), s.trunk(11, -3), s.trunk(0, -1),
            s.trunk(-11, -3), s.trunk(-13, -20)});
  b.within([&] {
    b.set(s.bare_chest ? s.skin : s.robe);
    cairo_paint(b.cr);
    b.curve({s.trunk(-10, -32), s.trunk(-11.5, -17), s.trunk(-9, -4)}, 6, s.bare_chest ? shaded(s.skin, 0.4) : s.shade,
            0.6);
    if (s.cut.small_cloth) s.cut.small_cloth(b, s);
  });
  b.outline(1.6);
  if (s.cut.small_collar) s.cut.small_collar(b, s);
}

void hung_on(Brush& b, const Body& s) {
  if (s.looks.has(Mark::gourd)) {
    b.spot(s.trunk(-11, 8), 5, 5.6, rgb(0xc58a3e), 1, 1.1);
    b.spot(s.trunk(-10.4, 0.6), 3.2, 3.4, rgb(0xc58a3e), 1, 1.1);
  }
  if (s.looks.has(Mark::beads))
    for (int i = 0; i <= 8; ++i)
      b.spot(s.trunk(1 - std::cos(i * pi / 8) * 8.4, -35 + std::sin(i * pi / 8) * 15), 1.9, 1.9, s.cut.beads, 1, 0.8);
}

void neck(Brush& b, const Body& s) {
  const double r = 4.4 * s.thick;
  const Point at = s.neck + Point{1, 0};
  limb(b, {at + Point{0, 4}, at, at - Point{0, 4}}, {r, r, r}, mix(s.skin, rgb(0xa85a3c), 0.3));
}

double head_of_child(const Body& s) { return s.looks.young() && s.build.height < 0.8 ? 1.12 : 1; }
double size_of_head(const Body& s) { return 1.13 * head_of_child(s) * std::pow(s.build.height, -0.6); }
Point middle_of_head(const Body& s) {
  const double lean = s.stance.lean;
  return s.trunk(1, -38) + Point{std::sin(lean) * 20, -std::cos(lean) * 20.5 * head_of_child(s)};
}

template <class Paint>
void on_neck(Brush& b, const Body& s, Paint paint) {
  b.placed(middle_of_head(s), size_of_head(s), s.stance.lean * 0.4 + s.stance.nod, paint);
}

template <class Paint>
void facing_there(Brush& b, Facing facing, Paint paint) {
  b.placed({}, {facing == Facing::left ? -1.0 : 1.0, 1}, paint);
}

void whole(Brush& b, const Body& s) {
  const Head h(s.looks, 0.66, s.wind);
  shadow(b, s);
  if (s.cut.small_behind) s.cut.small_behind(b, s);
  on_neck(b, s, [&] { hair_behind(b, h, s.looks.woman ? 56 : 46); });
  if (s.sits) back_of_chair(b);
  far_arm(b, s);
  const Point far_knee = leg(b, s, true), near_knee = leg(b, s, false);
  skirt(b, s, {near_knee, far_knee});
  trunk(b, s);
  small_embroidery(b, s);
  sash(b, s);
  hung_on(b, s);
  neck(b, s);
  on_neck(b, s, [&] {
    whole_head(b, h);
    hair_over_shoulder(b, h);
  });
  if (s.sits) wheel_of_chair(b);
  near_arm(b, s);
}

Joints joints(const Body& s) {
  constexpr double hair = 32;
  const Arms on = arms(s);
  const Point toes{3, 2};
  return {{s.trunk(0, -3), s.trunk(0, -29), 11 * s.build.girth, 10 * s.build.girth},
          middle_of_head(s),
          hair * size_of_head(s),
          on.near_hand,
          on.far_hand,
          leg(s, false).ankle + toes,
          leg(s, true).ankle + toes,
          on.near_end,
          on.far_end};
}

Holds places_on(const Joints& on) {
  const Barrel& trunk = on.trunk;
  return {{{},
           on.head - Point{0, on.crown},
           on.head,
           trunk.on(0.8, -0.7),
           trunk.on(0.8, 0),
           trunk.on(0.1, 0),
           trunk.on(0.1, -0.6),
           trunk.on(0.1, 0.6),
           trunk.rear,
           on.near_hand,
           on.far_hand,
           on.near_foot,
           on.far_foot,
           on.near_end,
           on.far_end,
           on.near_hand * 0.38 + on.near_end * 0.62,
           trunk.on(0.5, -0.7)}};
}

Holds seen(Holds places, double size, Facing facing) {
  for (Point& place : places) place = {place.x * (facing == Facing::left ? -size : size), place.y * size};
  return places;
}

Looks shown(const Looks& looks) { return looks.being && looks.being->made_of ? looks.being->made_of(looks) : looks; }

}  // namespace

Holds holds(const Looks& looks, const Stance& stance, Facing facing) {
  const Looks l = shown(looks);
  return seen(places_on(joints(Body(l, stance, facing))), l.build->height, facing);
}
Holds holds(const Looks& looks, const Bearing& does, Facing facing) {
  if (!looks.being || !looks.being->joints) return holds(looks, stance(looks, does), facing);
  return seen(places_on(looks.being->joints(does)), 1, facing);
}

void figure(Brush& b, const Looks& looks, const Stance& stance, Facing facing) {
  const Looks l = shown(looks);
  facing_there(b, facing, [&] { b.placed({}, l.build->height, [&] { whole(b, Body(l, stance, facing)); }); });
}

void figure(Brush& b, const Looks& looks, const Bearing& does, Facing facing) {
  if (!looks.being || !looks.being->body) return figure(b, looks, stance(looks, does), facing);
  facing_there(b, facing, [&] { looks.being->body(b, does); });
}

}  // namespace atelier::people
