#include "art/places/mountains.h"
#include "art/places/props/leaves.h"
#include "art/places/props/props.h"
#include "art/places/props/rock_face.h"

namespace atelier::places {

namespace {

// The edge against the sky, of so many pieces.
Points crest(Scene& s, int pieces, double half, double high) {
  Points p;
  for (int i = 0; i <= pieces; ++i) {
    const double way = i / double(pieces), bell = std::pow(std::sin(pi * (0.1 + 0.8 * way)), 0.6);
    p.push_back({(way * 2 - 1) * half + s.any(-7, 7), -high * bell * s.any(0.7, 1.06)});
  }
  return p;
}

void snow_on(Scene& s, Point a, Point b) {
  s.facet({a + Point{0, -1}, b + Point{0, -1}, b + Point{-4, 9}, (a + b) * 0.5 + Point{0, 6}, a + Point{4, 13}}, white,
          0.95);
}

// The bare face of a mountain, behind whoever stands here: three rows, each from its sides to its middle.
void cliff(Scene& s, Look look) {
  const Colour c = look == "snowy" ? rgb(0xb9c3cc) : mix(pale_stone, s.mood.near, 0.45);
  for (int row = 0; row < 3; ++row) {
    const int pieces = 9 + row;
    const Points edge = crest(s, pieces, 150 + row * 26, 205 - row * 62);
    for (int i = 0; i < pieces; ++i) {
      const int at = i < pieces / 2 ? i : pieces - 1 - i + pieces / 2;
      const double step = s.any(-12, 12);
      const Point a = edge[at] + Point{0, step}, b = edge[at + 1] - Point{0, step * 0.4};
      rock_face(s, a, b, 4, mix(c, s.mood.paper, 0.3 - row * 0.12), {.lean = s.any(-0.05, 0.09)});
      if (look == "snowy") snow_on(s, a, b);
      else if (s.chance(0.7)) leaves(s, (a + b) * 0.5, 13, 26, s.season.leaf, 0.75, 0.45);
    }
  }
}

void volcano(Scene& s) {
  s.wash({0, -146}, 120, 90, rgb(0xf08a50), 0.4);
  s.put(smoke, {0, -140}, 1.5);
  s.smooth({{-190, 0}, {-96, -62}, {-34, -138}, {-10, -134}, {12, -140}, {34, -136}, {104, -56}, {190, 0}});
  s.fade({0, -140}, lead, {0, 0}, {mix(lead, s.mood.paper, 0.7), 0.9});
  for (int i = -1; i <= 1; ++i)
    s.curve({{i * 9.0, -134}, {i * 24.0, -104}, {i * 30.0, -70}}, 6, embers, 0.9, 0.6,
            [](double t) { return 1 - 0.8 * t; });
}

// Small, as maps of the land have them.
void peak(Scene& s, Look look) {
  const Season was = s.season;
  s.season.snow = look == "snowy";
  mountain(s, {0, 0, 76, 62, 0, 1.25});
  s.season = was;
}

}  // namespace

const std::vector<Prop> cliffs{
    {"cliff", cliff, {"snowy"}},
    {"volcano", volcano},
    {"peak", peak, {"snowy"}},
};

}  // namespace atelier::places
