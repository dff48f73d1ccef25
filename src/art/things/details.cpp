#include "art/things/shapes.h"

namespace atelier::things {

void paint_details(Brush& b, const Thing& t, std::span<const Detail> details) {
  for (const Detail& detail : details)
    if (t.has(detail.word)) detail.paint(b, t);
}

std::vector<std::string_view> special_words(std::initializer_list<std::span<const Detail>> tables,
                                            std::initializer_list<std::string_view> more) {
  std::vector<std::string_view> words(more);
  for (const auto& details : tables)
    for (const Detail& detail : details) words.push_back(detail.word);
  return words;
}

void tassel(Brush& b, Point at, Colour c) {
  b.cord({at, at + Point{3, 5}, at + Point{1, 9}}, 1.6, c, 0.8);
  b.shape({at + Point{-1.5, 8}, at + Point{4, 8}, at + Point{6, 20}, at + Point{1, 18}, at + Point{-3, 21}}, c, 1.5, 2);
}

void grip(Brush& b, double from, double to, Colour c, double width) {
  const Colour cord = brightness(c) < 0.35 ? lighter(c) : darker(c, 0.5);
  b.box({50, (from + to) / 2}, width, to - from, c, 2);
  for (double y = from + 4; y < to - 2; y += 4.5)
    b.line({{50 - width / 2 + 1, y + 1.5}, {50 + width / 2 - 1, y - 1.5}}, 1.2, cord, 0.7);
}

void eye(Brush& b, Point at, double size) {
  b.round(at, size, size, white, 1.5, 0);
  b.dot(at + Point{0.5, 0}, size * 0.55, ink);
}

}  // namespace atelier::things
