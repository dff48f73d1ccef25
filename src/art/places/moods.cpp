#include "art/places/moods.h"

#include "art/tables.h"

namespace atelier::places {

namespace {

struct Hour {
  std::string_view word;
  std::uint32_t paper, high, far, near, ink, sun;
  Colour light{1, 1, 1};
};
const Hour hours[] = {
    // paper, high in the sky, far, near, ink, sun, light
    // Under the sky, from day to night
    {"day", 0xf2ead8, 0xdcdfd6, 0xb9c4c0, 0x8c9a86, 0x2b2a28, 0xb5442f},
    {"morning", 0xf4edda, 0xd2dedc, 0xb2c6c6, 0x84998c, 0x2b2d2c, 0xc95a3c},
    {"dawn", 0xf2e0d2, 0xb9c6d2, 0xaab4c4, 0x7c8798, 0x2c2c34, 0xdb7a5a},
    {"golden", 0xf7ecd2, 0xe6dcc0, 0xc6c2a6, 0x8f9274, 0x2f2a20, 0xc8602a, {1, 0.98, 0.94}},
    {"evening", 0xf1d6b0, 0xd7a888, 0xc39f88, 0x876f62, 0x33261f, 0xc8452a},
    {"grey", 0xe6e2d7, 0xc6c8c4, 0xb0b6b4, 0x838a85, 0x2d2d2c, 0xb0a898},
    {"cold", 0xebeff1, 0xcbd6de, 0xbfcad3, 0xa2b1bc, 0x2f3439, 0xd88a6a},
    {"storm", 0xd5d3ca, 0x8e959a, 0x9ea5a6, 0x70787a, 0x26282a, 0xb0a898},
    {"night", 0xd8dce2, 0x9fabbe, 0xb0bac8, 0x8893a2, 0x1a1c22, 0xfff6dc, {0.37, 0.45, 0.60}},
    // In rooms and caves
    {"cool", 0xeef0ea, 0xd4dedf, 0xb4c4c6, 0x84958e, 0x2a2c2e, 0xb5442f, {0.93, 0.97, 1}},
    {"warm", 0xf6ebd0, 0xe6dcc0, 0xc6c2a6, 0x8f9274, 0x30261e, 0xc8602a, {1, 0.965, 0.9}},
    {"lamplit", 0xf0dfc0, 0x9fabbe, 0xb0bac8, 0x8893a2, 0x2a201a, 0xfff6dc, {0.66, 0.56, 0.47}},
    {"dim", 0xe8dcc8, 0x9fabbe, 0xb0bac8, 0x8893a2, 0x241e1a, 0xfff6dc, {0.50, 0.46, 0.43}},
    {"torchlit", 0xe2d3bc, 0x9fabbe, 0xb0bac8, 0x8893a2, 0x221b17, 0xfff6dc, {0.44, 0.37, 0.33}},
    {"moonlit", 0xdfe2e6, 0x9fabbe, 0xb0bac8, 0x8893a2, 0x1e1e24, 0xfff6dc, {0.46, 0.51, 0.62}},
    {"icy", 0xe6f1f6, 0xcfe2ec, 0xb4ccd9, 0x8fb0c2, 0x28323a, 0xd88a6a, {0.84, 0.92, 0.98}},
    {"sickly", 0xd5dcc4, 0xaab89c, 0x9aa88c, 0x77856a, 0x20241c, 0xe8f0b0, {0.46, 0.56, 0.45}},
};

struct Year {
  std::string_view word;
  std::uint32_t leaf, grass, blossom;
  bool bare = false, snow = false;
};
const Year years[] = {
    // leaf, grass, blossom, bare, snow
    {"spring", 0x7a9a5c, 0xa9b878, 0xe9a6ac},
    {"summer", 0x5c7a50, 0x9fa870, 0xd98a8a},
    {"autumn", 0xb07a3c, 0xc0a468, 0xc0603a},
    {"winter", 0x7a7258, 0xb4a884, 0xd8a0a0, true},
    {"snowbound", 0x5a6e64, 0xe6ebef, 0xd8a0a0, true, true},
    {"timeless", 0x6c7a5e, 0xb0ae8a, 0xc9a06a},
    {"barren", 0x8a8458, 0xbcaa7c, 0xc9a06a, true},
};

}  // namespace

Mood hour(std::string_view word) {
  const Hour& h = called(word, hours);
  return {rgb(h.paper), rgb(h.high), rgb(h.far), rgb(h.near), rgb(h.ink), rgb(h.sun), h.light};
}

Season season(std::string_view word) {
  const Year& y = called(word, years);
  return {rgb(y.leaf), rgb(y.grass), rgb(y.blossom), y.bare, y.snow};
}

}  // namespace atelier::places
