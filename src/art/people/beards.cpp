#include "art/people/head.h"

namespace atelier::people {

namespace {

void moustache(Brush& b, const Head& h, const Beard::Moustache& m) {
  const double lip = h.looks.face->length * 0.36 + 4.9;
  for (double side : {1, -1})
    lock(b,
         {h.on(side * 0.5, lip - 0.2), h.on(side * m.length * 0.55, lip - 0.2),
          h.on(side * m.length, lip + m.drop * 0.45),
          h.on(side * (m.length + 0.5), lip + m.drop) + Point{-h.wind * 2, 0}},
         m.width, h.looks.hair_colour);
}

// From the chin down.
void hanging(Brush& b, const Head& h, const Beard::Hanging& s) {
  const double chin = 12.6 * h.side, y = h.looks.face->length, blown = -h.wind * s.length * 0.3;
  const Colour hair = h.looks.hair_colour;
  const Points edge{{chin - s.width, y - 2.4},    {chin, y - 4.2},
                    {chin + s.width, y - 2.4},    {chin + s.width * 0.95 + blown * 0.3, y + s.length * 0.5},
                    {chin + blown, y + s.length}, {chin - s.width * 0.95 + blown * 0.4, y + s.length * 0.5}};
  b.flat(edge, hair, 1, 1.1);
  for (double i : {-0.5, 0.0, 0.5})
    b.curve({{chin + i * s.width, y - 1},
             {chin + i * s.width + blown * 0.4, y + s.length * 0.45},
             {chin + i * s.width * 0.3 + blown * 0.8, y + s.length * 0.8}},
            0.8, strand(hair), 0.7);
}

// Between an inner line over the lip and the jaw, grown out by some length.
void grown(Brush& b, const Head& h, const Beard::Grown& s) {
  const FaceShape& f = *h.looks.face;
  const double jaw = h.wide * f.jaw * h.front, chin = 12.6 * h.side, blown = -h.wind * 6;
  const Colour hair = h.looks.hair_colour;
  const Points edge{{h.ear + 2.2, 1},
                    {h.ear + 0.6, 7},
                    {-jaw + 4 * h.side - s.out, f.low + 1.5},
                    {chin - s.tip + blown * 0.4, f.length + s.drop * 0.55},
                    {chin - 0.5 + blown, f.length + s.drop},
                    {chin + s.tip + blown * 0.4, f.length + s.drop * 0.5},
                    {jaw + 3.4 * h.side + s.out * 0.7, f.low + 0.8},
                    {h.right - 0.8, 4},
                    h.on(10.4, 9.5),
                    h.on(5.4, 9.6),
                    h.on(0, 9.2),
                    h.on(-5.4, 9.6),
                    h.on(-10.4, 8.6)};
  b.flat(edge, hair, 1, 1.1);
  for (int i = -3; i <= 3; ++i)
    b.curve({h.on(i * 2.6, 16.5 - std::abs(i) * 0.6),
             {chin + i * s.tip * 0.28 + blown * 0.5, f.length + s.drop * (0.72 - std::abs(i) * 0.1)}},
            0.8, strand(hair), 0.7);
}

// What the beard has covered of the mouth.
void lower_lip(Brush& b, const Head& h) {
  const Lips lips = h.looks.mood->lips;
  if (lips == Lips::laughing || lips == Lips::clenched) return mouth(b, h);
  const double y = h.looks.face->length * 0.36 + 7.1;
  b.flat({h.on(-3, y), h.on(0, y - 0.6), h.on(3, y), h.on(0, y + 1.7)}, mix(h.looks.skin, rgb(0xa04a3c), 0.6), 1, 0.7);
}

void side_locks(Brush& b, const Head& h) {
  for (double side : {-1, 1}) {
    const Points p{h.on(side * 11.5, 6), h.on(side * 10.4, 14), h.on(side * 8.8, 24) + Point{-h.wind * 3, 0}};
    b.curve(p, 3.9, ink, 1);
    b.curve(p, 2.3, h.looks.hair_colour, 1);
  }
}

void whiskers(Brush& b, const Head& h) {
  for (double side : {-1, 1})
    for (int i = 0; i < 4; ++i) {
      const Point root = h.on(side * (14.6 - i * 1.1), 2.6 + i * 2.7);
      lock(b, {root, root + Point{side * 2.6, 2.4}, root + Point{side * 4.6, 3.0 + i * 0.5}}, 3.2, h.looks.hair_colour);
    }
}

void stubble(Brush& b, const Head& h) {
  const FaceShape& f = *h.looks.face;
  for (int i = 0; i < 60; ++i) {
    const double x = b.any(-10.5, 10.5), y = b.any(9.4, f.length - 0.8);
    const bool on_jaw = std::abs(x) + (y - 9) * 0.62 < 14.5 * f.jaw,
               on_lips = std::abs(x) < 5.6 && y > 10.8 && y < 15.4;
    if (on_jaw && !on_lips) b.spot(h.on(x, y), 0.42, 0.42, h.looks.hair_colour, 0.6);
  }
}

constexpr Beard words[] = {{.word = "none"},
                           {.word = "moustache", .moustache = {5.6, 2.0, 2.1}},
                           {.word = "goatee", .moustache = {5.4, 2.6, 1.9}, .hanging = {2.6, 6.5}},
                           {.word = "long_beard", .moustache = {6.4, 6.5, 2.5}, .hanging = {6.2, 23}},
                           {.word = "scholar", .moustache = {6.0, 8.0, 1.9}, .hanging = {3.2, 15}, .more = side_locks},
                           {.word = "thin", .moustache = {6.2, 10, 1.2}, .hanging = {1.1, 8}},
                           {.word = "full", .moustache = {6, 3, 2.8}, .grown = {1.8, 9, 7}},
                           {.word = "short_full", .moustache = {5.4, 2.4, 2.2}, .grown = {0.5, 2.6, 4.4}},
                           {.word = "mane", .moustache = {8, 3.5, 3.6}, .grown = {6, 16, 11}},
                           {.word = "whiskers", .moustache = {6.6, -1.8, 2.4}, .more = whiskers},
                           {.word = "stubble", .more = stubble}};

}  // namespace

const std::span<const Beard> beards = words;

void beard(Brush& b, const Head& h) {
  const Beard& s = *h.looks.beard;
  if (s.hanging.length > 0) hanging(b, h, s.hanging);
  if (s.grown.tip > 0) {
    grown(b, h, s.grown);
    lower_lip(b, h);
  }
  if (s.more) s.more(b, h);
  if (s.moustache.length > 0) moustache(b, h, s.moustache);
}

}  // namespace atelier::people
