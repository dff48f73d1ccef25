// The land from above: ranges, two rivers, the sea.
#include <algorithm>

#include "art/places/mountains.h"
#include "art/places/stages.h"
#include "art/places/surroundings.h"

namespace atelier::places {

namespace {

const Colour paper_land = rgb(0xeadfc3), river = rgb(0x8fb0b4);

const Points rivers[] = {
    {{150, 250},
     {230, 225},
     {290, 150},
     {350, 76},
     {420, 72},
     {440, 150},
     {436, 232},
     {540, 246},
     {650, 226},
     {760, 160}},
    {{120, 290}, {210, 330}, {270, 398}, {360, 380}, {440, 330}, {520, 372}, {610, 322}, {690, 300}, {800, 284}},
};
const Points coast{{700, -20}, {690, 30},  {648, 60},  {664, 96},  {688, 122}, {700, 150}, {730, 196},
                   {768, 240}, {744, 300}, {776, 352}, {752, 410}, {704, 450}, {676, 500}};

// A hair where it springs, broad where it meets the sea.
void flow(Scene& s, const Points& course, double scale) {
  const unsigned seed = unsigned(s.random());
  Points p = softened(course, 8);
  for (std::size_t i = 0; i < p.size(); ++i) {
    const double bend = std::min(5.0, i * 0.5);
    p[i] = {(p[i].x + bend * noise(i * 0.4, seed)) * scale, p[i].y + bend * noise(i * 0.4, seed + 1)};
  }
  const auto widens = [](double way) { return 0.06 + 0.94 * way; };
  s.stroke(p, 9.5, s.mood.ink, 0.35, 0.1, widens);
  s.stroke(p, 8, river, 1, 0.1, widens);
}

// From the coast outwards; each ring is a line of the tide, and the rivers are lost in it.
void sea_and_rivers(Scene& s, double scale) {
  constexpr int rings = 5;
  const unsigned seed = unsigned(s.random());
  for (int ring = 0; ring <= rings; ++ring) {
    Points p{{900 * scale, -20}};
    for (const Point at : softened(coast, 12))
      p.push_back({(at.x + 7 * rough(at.y / 14, seed) + ring * 9) * scale, at.y});
    p.push_back({900 * scale, 500});
    s.facet(p, mix(rgb(0xbfd0c8), river, ring / double(rings)), ring ? 0.5 : 1);
    s.straight(p);
    s.pen(ring ? 1 : 1.8, ring ? 0.1 : 0.7);
    if (ring == 0)
      for (const Points& course : rivers) flow(s, course, scale);
  }
}

// Most stand in the west; where people live there are few.
void ranges(Scene& s, double scale) {
  for (int i = 0; i < 46; ++i) {
    const double west = s.any(0, 1), x = 20 + 640 * west * west, y = s.any(50, 474), wide = s.any(44, 84);
    mountain(s, {x * scale, y, wide, wide * s.any(0.34, 0.5), 0.72});
  }
  for (const Points& course : rivers) mountain(s, {course[0].x * scale, course[0].y + 11, 76, 32, 0.72});
}

}  // namespace

void map_of_the_land(Scene& s, const Place&) {
  const double scale = s.width / 853;
  s.field(0, 0, s.width, s.height, paper_land);
  s.wash({s.width * 0.25, 70}, s.width * 0.4, 130, rgb(0xdfc48c), 0.75);   // desert
  s.wash({s.width * 0.66, 330}, s.width * 0.4, 200, rgb(0xb7c69c), 0.8);   // green land
  s.wash({s.width * 0.16, 220}, s.width * 0.23, 130, rgb(0xfafbf8), 0.9);  // snow
  sea_and_rivers(s, scale);
  ranges(s, scale);
  fibres(s);
  s.lighten(0.2);
}

void landmark(Scene& s, const Place& place) { put_things(s, place); }

}  // namespace atelier::places
