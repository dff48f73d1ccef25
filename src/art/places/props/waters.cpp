#include "art/places/props/props.h"

namespace atelier::places {

namespace {

void waterfall(Scene& s) {
  const double high = 170;
  s.straight({{-13, -high}, {11, -high}, {20, 0}, {-21, 0}});
  s.fade({0, -high}, {snow_white, 0.95}, {0, 0}, {rgb(0xe2ecec), 0.9});
  for (int i = 0; i < 26; ++i) {
    const double t = s.any(-1, 1), y = -high * s.any(0.1, 1);
    s.add_line({t * 14, y}, {t * 17, y + s.any(16, 50)});
  }
  s.pen(1.2, 0.5, lake_blue);
  s.wash({0, 0}, 46, 17, white, 0.9);
}

// It comes from the distance and leaves at the lower side.
void brook(Scene& s, Look look) {
  constexpr int steps = 16;
  const double facing = look == "turned" ? -1 : 1;
  const Colour c = mix(s.mood.paper, lake_blue, 0.65);
  const auto half = [](double nearer) { return 5 + 92 * nearer; };
  const auto middle = [&](double nearer) {
    const double way = 1 - std::pow(nearer, 1 / 1.7);
    return Point{facing * (std::sin(way * 6) * 56 * (0.3 + nearer) + 120 * nearer * nearer), -190 * (1 - nearer)};
  };
  Points edges(2 * steps + 2);  // there at the left, back at the right
  for (int i = 0; i <= steps; ++i) {
    const double nearer = std::pow(1 - double(i) / steps, 1.7);
    edges[std::size_t(i)] = middle(nearer) - Point{half(nearer), 0};
    edges[std::size_t(2 * steps + 1 - i)] = middle(nearer) + Point{half(nearer), 0};
  }
  s.smooth(edges);
  s.fill({0, -190}, {0, 0}, {{0, {mix(c, s.mood.paper, 0.4), 0}}, {0.14, mix(c, s.mood.paper, 0.4)}, {1, c}});
  for (const Points& bank :
       {Points(edges.begin(), edges.begin() + steps - 2), Points(edges.rbegin(), edges.rbegin() + steps - 2)})
    s.stroke(bank, 1.8, s.mood.ink, 0.45, 0.3, [](double way) { return 1 - way; });
  for (int i = 0; i < 34; ++i) {
    const double nearer = std::pow(s.any(0.24, 1), 1.7), reach = half(nearer) * 0.8;
    const Point from = middle(nearer) + Point{s.any(-1, 0.6) * reach, 0};
    s.dash(from, from + Point{reach * 0.4, 1}, 1.3, s.chance(0.5) ? white : s.mood.ink, 0.35);
  }
}

void pool(Scene& s, Look look) {
  Points edge;
  for (int i = 0; i < 12; ++i) {
    const double way = i * pi / 6, reach = s.any(0.9, 1.08);
    edge.push_back({std::cos(way) * 190 * reach, std::sin(way) * 38 * reach});
  }
  s.smooth(edge);
  const Colour c = look == "dark" ? rgb(0x454f50) : mix(s.mood.paper, lake_blue, 0.7);
  s.fade_edged({0, -38}, mix(c, s.mood.paper, look == "dark" ? 0.25 : 0.4), {0, 38}, c, 1.8, 0.5);
  for (int i = 0; i < 18; ++i) {
    const double t = s.any(-0.8, 0.8), x = s.any(-0.8, 0.5) * 190 * std::sqrt(1 - t * t);
    s.dash({x, t * 38}, {x + s.any(14, 50), t * 38}, 1.3, s.chance(0.5) ? white : s.mood.ink, 0.4);
  }
}

void iceberg(Scene& s) {
  const Points p{{-60, 0}, {-44, -42}, {-20, -58}, {-6, -104}, {16, -70}, {34, -62}, {62, 0}};
  s.straight(p);
  s.fade_edged({-50, 0}, white, {50, 0}, rgb(0xa8c6d6), 1.3, 0.55);
  s.facet({p[3], p[4], {22, 0}, {2, -30}}, rgb(0x8fb6ca), 0.55);
  s.wash({0, 3}, 80, 7, white, 0.7);
}

void icicles(Scene& s) {
  for (int i = 0; i < 17; ++i) {
    const double x = i * 11 - 88, length = s.any(14, 62), width = s.any(3, 6.4);
    s.straight({{x - width, 0},
                {x + width, 0},
                {x + width * 0.3, length * 0.7},
                {x, length},
                {x - width * 0.4, length * 0.6}});
    s.fade_edged({0, 0}, {rgb(0xd8ecf6), 0.95}, {0, length}, {white, 0.85}, 0.9, 0.4);
  }
}

}  // namespace

const std::vector<Prop> waters{
    {"waterfall", waterfall}, {"brook", brook, {"turned"}}, {"pool", pool, {"dark"}},
    {"iceberg", iceberg},     {"icicles", icicles},
};

}  // namespace atelier::places
