#include <algorithm>

#include "art/people/head.h"

namespace atelier::people {

namespace {

double half_width(const Looks& l, bool open) {
  const double smiling = l.mood->smile > 0.5 ? 1.16 : 1, small = l.young() ? 0.85 : 1,
               most = !open     ? 6
                      : l.woman ? 3.9
                                : 4.7;
  return std::min(l.mouth->wide * smiling * small, most);
}

// How far it is open.
double depth(const Looks& l) {
  if (l.mood->lips == Lips::clenched) return 2.3;
  return l.woman ? 3 : 3.2 + l.mood->smile * 0.8;
}

// In its own measure: across from its middle, and down from where the lips meet.
struct Mouth {
  explicit Mouth(const Head& h) : head(h) {}
  Point at(double across, double down) const { return head.on(across, height + down); }
  Point near_corner() const { return at(-wide, -bend); }
  Point far_corner() const { return at(wide, -bend - (mood.smile > 0.7 && mood.fierce > 0.2 ? 0.9 : 0)); }

  const Head& head;
  const Looks& looks = head.looks;
  const MouthShape& shape = *looks.mouth;
  const Mood& mood = *looks.mood;
  const bool open = mood.lips == Lips::laughing || mood.lips == Lips::clenched;
  const double height = looks.face->length * 0.36 + (looks.youth() > 1 ? 6.2 : 6.6), wide = half_width(looks, open),
               bend = shape.bend + mood.smile * 1.25 - mood.fierce * 0.5 - mood.sad * 0.4;
  const bool painted = looks.woman || looks.has(Mark::blush);
};

const Colour throat = rgb(0x6b2420);

Colour red_of(const Mouth& m) {
  if (m.looks.has(Mark::poison)) return rgb(0x4b3a5c);
  if (!m.painted) return mix(m.looks.skin, rgb(0xa04a3c), 0.34);
  return m.looks.old() ? rgb(0xb0665a) : m.looks.age < 20 ? rgb(0xcf5f58) : rgb(0xc0443e);
}

// All of them, or what a laugh shows under the upper lip.
void teeth(Brush& b, const Mouth& m, double upper) {
  const bool laughing = m.mood.lips == Lips::laughing;
  const double w = m.wide, down = upper + (laughing ? 1.9 : 6);
  b.smooth({m.near_corner() - Point{0, 1}, m.at(-w * 0.4, upper - 1), m.at(w * 0.4, upper - 1),
            m.far_corner() - Point{0, 1}, m.at(w * 0.45, down), m.at(-w * 0.45, down)});
  b.fill(rgb(0xfbf5e6));
  if (!laughing)
    for (double x = -w * 0.66; x < w; x += w * 0.33) b.dash(m.at(x, -1), m.at(x, 2.4), 0.5, ink, 0.7);
}

void open_mouth(Brush& b, const Mouth& m) {
  const double w = m.wide, upper = -m.bend * 0.3 - 0.5, deep = depth(m.looks);
  b.smooth({m.near_corner(), m.at(-w * 0.4, upper), m.at(w * 0.4, upper), m.far_corner(), m.at(w * 0.5, deep * 0.85),
            m.at(-w * 0.5, deep * 0.85)});
  b.within([&] {
    b.set(throat);
    cairo_paint(b.cr);
    b.spot(m.at(0, deep + 0.4), w * 0.55, 1.7, rgb(0xc8605a));  // the tongue
    teeth(b, m, upper);
  });
  b.outline(1, m.looks.woman ? mix(red_of(m), ink, 0.25) : ink);
}

void lips(Brush& b, const Mouth& m) {
  const double w = m.wide, full = m.shape.full;
  if (m.painted || full > 1.4 || m.looks.has(Mark::poison))
    b.flat({m.near_corner(), m.at(-w * 0.36, -0.9 * full), m.at(0, -0.55 * full), m.at(w * 0.36, -0.9 * full),
            m.far_corner(), m.at(w * 0.4, 1.15 * full), m.at(-w * 0.4, 1.15 * full)},
           red_of(m), m.looks.woman ? 0.95 : 0.8);
  else if (full > 0.5)
    b.curve({m.at(-w * 0.45, 1.9), m.at(w * 0.45, 1.9)}, 0.8, mix(m.looks.skin, rgb(0x7a3626), 0.5), 0.8);
}

}  // namespace

void mouth(Brush& b, const Head& h) {
  const Mouth m(h);
  if (m.open) return open_mouth(b, m);
  const double w = m.wide, middle = m.bend * 0.25 - 0.1;
  lips(b, m);
  b.curve({m.near_corner(), m.at(-w * 0.3, middle), m.at(w * 0.3, middle), m.far_corner()}, h.looks.woman ? 1.0 : 1.35,
          mix(ink, rgb(0x7a2a22), h.looks.woman ? 0.65 : 0.3), 1);
  if (m.mood.lips == Lips::parted) b.flat({m.at(-w * 0.45, 0), m.at(0, -0.4), m.at(w * 0.45, 0), m.at(0, 1.9)}, throat);
  if (m.mood.smile > 0.6 && !h.looks.young())
    b.curve({m.at(-w - 1.2, -m.bend - 1.4), m.at(-w - 1.7, -m.bend + 0.8)}, 0.7, mix(h.looks.skin, rgb(0x7a3626), 0.6),
            0.8);
}

}  // namespace atelier::people
