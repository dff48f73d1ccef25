#include "art/parts/letters.h"

#include <vector>

namespace atelier::parts {

namespace {

void take(Brush& b, const Letters& letters) {
  cairo_select_font_face(b.cr, "LXGW WenKai", CAIRO_FONT_SLANT_NORMAL,
                         letters.bold ? CAIRO_FONT_WEIGHT_BOLD : CAIRO_FONT_WEIGHT_NORMAL);
  cairo_set_font_size(b.cr, letters.size);
}

double width(Brush& b, const std::string& text) {
  cairo_text_extents_t e;
  cairo_text_extents(b.cr, text.c_str(), &e);
  return e.x_advance;
}

std::vector<std::string> characters(const std::string& text) {
  std::vector<std::string> all;
  for (char c : text)
    if ((c & 0xc0) == 0x80 && !all.empty()) all.back() += c;
    else all.emplace_back(1, c);
  return all;
}

bool stop(const std::string& character) { return character == "，" || character == "。" || character == "、"; }

}  // namespace

double width_of(Brush& b, const std::string& text, const Letters& letters) {
  take(b, letters);
  return width(b, text);
}

double write(Brush& b, const Box& box, const std::string& text, const Letters& letters) {
  take(b, letters);
  const double wide = width(b, text), room = box.width - wide;
  const double x = box.left() + (letters.align == Align::left ? 0 : letters.align == Align::centre ? room / 2 : room);
  cairo_move_to(b.cr, x, box.y + letters.size * 0.36);
  b.set(letters.colour);
  cairo_show_text(b.cr, text.c_str());
  return x + wide;
}

void write_down(Brush& b, const Box& box, const std::string& text, const Letters& letters) {
  constexpr double leading = 1.12;
  take(b, letters);
  b.set(letters.colour);
  double y = box.top() + letters.size * 0.95;
  for (const std::string& character : characters(text)) {
    const double aside = stop(character) ? letters.size * 0.55 : 0;  // in the upper right corner
    cairo_move_to(b.cr, box.x - width(b, character) / 2 + aside, y - aside);
    cairo_show_text(b.cr, character.c_str());
    y += letters.size * leading;
  }
}

}  // namespace atelier::parts
