#include "art/places/props/rock_face.h"

#include <algorithm>
#include <cmath>

namespace atelier::places {

void rock_face(Scene& s, Point a, Point b, double foot, Colour c, Rock rock) {
  const double top = std::min(a.y, b.y), deep = foot - a.y, falls = rock.lean * deep, wide = b.x - a.x;
  const Point between{a.x + wide * s.any(0.3, 0.7), (a.y + b.y) / 2 - s.any(0, 0.2) * std::abs(wide)};
  s.straight({a, between, b, {b.x + falls + s.any(0, 6), foot}, {a.x + falls - s.any(0, 6), foot}});
  s.melt(top, foot, c, rock.mist);
  s.straight({a + (b - a) * 0.62, b, {b.x + falls, foot}, {a.x + wide * 0.74 + falls, foot}});
  s.fade({0, top}, {s.mood.ink, 0.2}, {0, foot}, {s.mood.ink, 0});
  for (int i = 0; i < 4; ++i) {  // creases
    const Point from = a + (b - a) * s.any(0.08, 0.92) + Point{0, deep * s.any(0.04, 0.4)};
    s.rule(from, from + Point{falls * 0.3, deep * s.any(0.08, 0.3)}, rock.line * s.any(0.6, 2), 0.26);
  }
  s.stroke({a, between, b}, rock.line * 1.7, s.mood.ink, 0.75, 0.8,
           [](double way) { return 0.5 + 0.5 * std::sin(way * 3); });
  s.rule(a, a + Point{falls * 0.5, deep * s.any(0.3, 0.6)}, rock.line, 0.55);
}

}  // namespace atelier::places
