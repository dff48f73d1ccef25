#pragma once
// Colours: the few that painters use by name, and the words that tables may use.
#include <cstdint>
#include <string_view>

namespace atelier {

struct Colour {
  double r = 0, g = 0, b = 0;
};
constexpr Colour rgb(std::uint32_t c) { return {(c >> 16 & 255) / 255.0, (c >> 8 & 255) / 255.0, (c & 255) / 255.0}; }
constexpr Colour mix(Colour a, Colour b, double t) {
  return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t};
}
// From 0, black, to 1, white.
constexpr double brightness(Colour c) { return 0.3 * c.r + 0.6 * c.g + 0.1 * c.b; }

inline constexpr Colour ink = rgb(0x2a2320), white = rgb(0xffffff), paper = rgb(0xf5ecd6), cream = rgb(0xfaf2e0),
                        cinnabar = rgb(0xb3392c), gold = rgb(0xdcab3e), old_gold = rgb(0xd0a445), brass = rgb(0xb98f3a),
                        silver = rgb(0xd5dade), steel = rgb(0xe4eaec), iron = rgb(0x8d979d), wood = rgb(0x8a6236),
                        straw = rgb(0xb3935a), dark_straw = rgb(0x8a6c3c), leaf = rgb(0x6f9a4c), soot = rgb(0x231d1b);

constexpr Colour darker(Colour c, double t = 0.3) { return mix(c, ink, t); }
constexpr Colour lighter(Colour c, double t = 0.4) { return mix(c, white, t); }

// What a word of the tables stands for: on things, and dyed into cloth, where many are softer. Throw
// std::invalid_argument when there is no such colour; rows of a table add their line (tables.h).
Colour colour(std::string_view word);
Colour dyed(std::string_view word);

}  // namespace atelier
