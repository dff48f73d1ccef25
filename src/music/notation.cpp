#include "music/notation.h"

#include <algorithm>
#include <functional>
#include <sstream>

static bool moves_octave(char c) { return c == '\'' || c == ','; }

std::vector<Sign> read(std::string_view text) {
  std::vector<Sign> signs;
  std::istringstream words{std::string(text)};
  double at = 0;
  for (std::string word; words >> word;) {
    if (word == "|") continue;
    const double share = 1.0 / double(std::ranges::count_if(word, std::not_fn(moves_octave)));
    for (char c : word) {
      if (moves_octave(c)) {
        signs.back().octave += c == '\'' ? 1 : -1;
        continue;
      }
      if (c == '-' && !signs.empty()) signs.back().length += share;
      else signs.push_back({at, share, c});
      at += share;
    }
  }
  std::erase_if(signs, [](const Sign& s) { return s.sign == '0' || s.sign == '-'; });
  return signs;
}

int bars(std::string_view text) { return 1 + int(std::ranges::count(text, '|')); }

int pitch(const Sign& sign, int key) {
  static constexpr int scale[] = {0, 2, 4, 5, 7, 9, 11};
  return key + scale[sign.sign - '1'] + 12 * sign.octave;
}
