#include "art/places/props/leaves.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/tables.h"

namespace atelier::places {

namespace {

struct Leafage {
  Look word;
  Colour colour;
  bool blossoms = false;
};
constexpr Leafage all_leafages[] = {
    {"maple", rgb(0xb9492e)},       {"ginkgo", rgb(0xd9a833)},        {"plum", rgb(0xc96a6c), true},
    {"peach", rgb(0xe79aa0), true}, {"apricot", rgb(0xf1cfc8), true},
};

}  // namespace

Colour leafage(const Scene& s, Look look) {
  return look.empty() || look == "bare" ? s.season.leaf
         : look == "blossoming"         ? s.season.blossom
                                        : called(look, all_leafages).colour;
}

bool blossoms(Look look) {
  return look == "blossoming" || std::any_of(std::begin(all_leafages), std::end(all_leafages),
                                             [&](const Leafage& l) { return l.word == look && l.blossoms; });
}

std::vector<Look> leafages() {
  std::vector<Look> words{"bare", "blossoming"};
  for (const Leafage& l : all_leafages) words.push_back(l.word);
  return words;
}

void leaves(Scene& s, Point middle, double reach, int count, Colour c, double alpha, double flat) {
  const double size = std::max(0.55, reach / 24);
  for (const Colour tone : {s.darker(c, 0.04), s.darker(c, 0.26), lighter(c, 0.12)}) {
    s.begin();
    for (int i = 0; i < count / 3; ++i) {
      const double way = s.any(0, 2 * std::numbers::pi), away = std::sqrt(s.any(0, 1)) * reach;
      const double length = s.any(1.5, 4.4) * size, width = s.any(0.8, 1.9) * size;
      s.add_leaf(middle + Point{std::cos(way) * away, std::sin(way) * away * flat}, length, width, s.any(-0.7, 0.7));
    }
    s.fill(tone, alpha);
  }
}

}  // namespace atelier::places
