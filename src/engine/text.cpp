#include "engine/text.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/fonts.h"

struct Ink {
  std::uint32_t on_paper, on_wood;
  bool operator==(const Ink&) const = default;
};
constexpr Ink none{};
constexpr Ink inks[] = {{0x2b2a28, 0xf6ecd2},
                        {0x65563f, 0xfaf5e6},
                        {0x2b2a28, 0xe3d8c0},
                        {0xb3392c, 0xf0806a},
                        {0x2f6f8f, 0x9fd0e0},
                        {0x9a6c12, 0xf0d488},
                        {0x4d7a35, 0xa8cf86},
                        {0x74488f, 0xcfaae6},
                        {0xa8560f, 0xf3b568},
                        {0x8f8775, 0x9a8f7e},
                        {0x23406b, 0xb4cdf0},
                        {0x9c2a3c, 0xf09aa0},
                        none,
                        none,
                        {0x877e6d, 0xcbbfa8},  // 0e, grey
                        {0x1f7a73, 0x8cd6cc},  // 0f, the sixth of the rainbow
                        {0xb3302c, 0xf58a7c},  // 10, where it begins
                        {0xb0540e, 0xf5ab66},
                        {0x94700a, 0xf0d070},
                        {0x6b7a14, 0xd3dc7c},
                        {0x35803a, 0x9ad890},
                        {0x9c2d4f, 0xf28fae},
                        {0x9a2f78, 0xf090cc},
                        {0x85388f, 0xe39aea},  // 17, where it ends
                        {0x663f9c, 0xc8a6f2},
                        {0x3f4ea3, 0xaab6f5},
                        {0x23689c, 0x90c8f0}};

Colour style_colour(int style, bool on_wood) {
  const Ink& ink = inks[std::size_t(std::clamp(style, 0, int(std::size(inks)) - 1))];
  return Colour::of(on_wood ? ink.on_wood : ink.on_paper);
}

std::u32string characters_of(std::string_view utf8) {
  std::u32string out;
  for (std::size_t i = 0; i < utf8.size();) {
    const auto first = static_cast<unsigned char>(utf8[i++]);
    const int more = first < 0xc0 ? 0 : first < 0xe0 ? 1 : first < 0xf0 ? 2 : 3;
    char32_t code = more == 0 ? first : first & (0x3f >> more);
    for (int k = 0; k < more && i < utf8.size() && (utf8[i] & 0xc0) == 0x80; ++k)
      code = code << 6 | (static_cast<unsigned char>(utf8[i++]) & 0x3f);
    out += code;
  }
  return out;
}

std::string utf8_of(std::u32string_view text) {
  std::string out;
  for (const char32_t c : text) {
    if (c < 0x80) {
      out += static_cast<char>(c);
    } else if (c < 0x800) {
      out += {static_cast<char>(0xc0 | c >> 6), static_cast<char>(0x80 | (c & 0x3f))};
    } else if (c < 0x10000) {
      out += {static_cast<char>(0xe0 | c >> 12), static_cast<char>(0x80 | (c >> 6 & 0x3f)),
              static_cast<char>(0x80 | (c & 0x3f))};
    } else {
      out += {static_cast<char>(0xf0 | c >> 18), static_cast<char>(0x80 | (c >> 12 & 0x3f)),
              static_cast<char>(0x80 | (c >> 6 & 0x3f)), static_cast<char>(0x80 | (c & 0x3f))};
    }
  }
  return out;
}

static int hex_digit(char32_t c) {
  if (c >= '0' && c <= '9') return static_cast<int>(c - '0');
  return c >= 'a' && c <= 'f' ? static_cast<int>(c - 'a' + 10) : -1;
}

// The style that a tag here sets, 0 for a line break, -1 where there is no tag.
static int tag_at(const std::u32string& text, std::size_t i) {
  if (i + 3 >= text.size() || text[i] != '[' || text[i + 3] != ']') return -1;
  if (text[i + 1] == 'b' && text[i + 2] == 'r') return 0;
  const int high = hex_digit(text[i + 1]), low = hex_digit(text[i + 2]);
  const int style = high < 0 || low < 0 ? -1 : high * 16 + low;
  return style >= 1 && style < int(std::size(inks)) && inks[std::size_t(style)] != none ? style : -1;
}

// No line ends between these two: within a number or a file's name, or before a full stop.
static bool hold_together(char32_t before, char32_t after) {
  const auto is_latin = [](char32_t letter) { return letter > ' ' && letter < 0x7f; };
  return (is_latin(before) && is_latin(after)) ||
         std::u32string_view(U"“‘（《【").find(before) != std::u32string_view::npos ||
         std::u32string_view(U"，。！？、；：）】》”’…").find(after) != std::u32string_view::npos;
}

Text::Text(std::string_view utf8, const TextLook& look) : look_(look) {
  const std::u32string text = characters_of(utf8);
  int style = look.style;
  double x = 0, y = 0;
  std::size_t line = 0;
  const auto new_line = [&] {
    align(line, x, look.wrap);
    width_ = std::max(width_, x);
    line = letters_.size();
    x = 0;
    y += look.size * look.leading;
  };
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (const int tag = tag_at(text, i); tag >= 0) {
      i += 3;
      if (tag > 0) style = tag;
      else new_line();
      continue;
    }
    if (text[i] == '\n') {
      new_line();
      continue;
    }
    const double wide = advance(look.font, look.size, text[i]);
    if (look.wrap > 0 && x + wide > look.wrap && letters_.size() > line) {
      std::size_t stay = letters_.size();
      for (char32_t next = text[i]; stay > line && hold_together(letters_[stay - 1].code, next);)
        next = letters_[--stay].code;
      if (stay == line) stay = letters_.size();  // a word as long as the line
      const std::vector<Letter> taken(letters_.begin() + std::ptrdiff_t(stay), letters_.end());
      letters_.resize(stay);
      const double from = taken.empty() ? x : taken.front().x, along = x - from;
      x = from;
      new_line();
      for (const Letter& letter : taken) letters_.push_back({letter.code, letter.style, letter.x - from, y});
      x = along;
    }
    letters_.push_back({text[i], style, x, y});
    x += wide;
  }
  end_ = {x, y};
  align(line, x, look.wrap);
  width_ = std::max(width_, x);
  height_ = y + look.size * look.leading;
}

// Lines are set within the room there is; in a text of one line the node does that.
void Text::align(std::size_t from, double line_width, double room) {
  if (room <= 0 || look_.align == TextLook::Align::left) return;
  const double shift = (room - line_width) / (look_.align == TextLook::Align::centre ? 2 : 1);
  for (; from < letters_.size(); ++from) letters_[from].x += shift;
  width_ = std::max(width_, room);
}

// Around bright letters a dark edge, around dark ones a bright edge.
static Colour edge_of(Colour letter) {
  return 2 * letter.r + 5 * letter.g + letter.b > 900 ? Colour::of(0x2b2620) : Colour::of(0xefe6d2);
}

// What lies under most of three letters.
bool Text::stands_on_wood(const Canvas& canvas, const Transform& transform) const {
  int dark = 0;
  for (const std::size_t part : {1, 2, 3}) {
    const Letter& letter = letters_[letters_.size() * part / 4];
    double x = letter.x + look_.size / 2.0, y = letter.y + look_.leading * look_.size / 2;
    transform.apply(x, y);
    dark += canvas.is_dark(x, y);
  }
  return dark > 1;
}

void Text::draw(Canvas& canvas, const Transform& transform, int characters, Colour light, int alpha) const {
  if (letters_.empty()) return;
  const bool anywhere = look_.outline > 1, on_wood = !anywhere && stands_on_wood(canvas, transform);
  // Upright text is drawn from glyphs of its final size; turned text turns those of its own.
  const double scale = transform.upright() ? transform.scale() : 1;
  const int size = std::max(1, int(std::lround(look_.size * scale)));
  const double above = (look_.leading - 1) * look_.size / 2;
  const auto draw_all = [&](double aside, const auto& glyph_of, const auto& colour_of, int strength) {
    for (int i = 0; i < std::min(characters, this->characters()); ++i) {
      const Letter& letter = letters_[std::size_t(i)];
      const Glyph& g = glyph_of(letter.code);
      double x = letter.x + aside + g.left / scale, y = letter.y + above + aside + g.top / scale;
      transform.apply(x, y);
      Transform at = transform;
      if (transform.upright()) at = {1, 0, 0, 1, 0, 0};
      at.e = x, at.f = y;
      canvas.draw(g.stencil, at, colour_of(letter), strength);
    }
  };
  const auto black = [](const Letter&) { return Colour{0, 0, 0}; };
  const auto edge = [&](const Letter& letter) { return edge_of(style_colour(letter.style, on_wood)).in(light); };
  const auto own = [&](const Letter& letter) { return style_colour(letter.style, on_wood).in(light); };
  const auto plain = [&](char32_t code) -> const Glyph& { return glyph(look_.font, size, code); };
  // In pixels of these glyphs, so that a text that grows has no more of them than sizes.
  const auto around = [&](double far, int times, double strength) {
    return [=, this, ring = Ring{far * size / look_.size, times, strength}](char32_t code) -> const Glyph& {
      return ringed(look_.font, size, code, ring);
    };
  };
  if (look_.shadow > 0) draw_all(look_.shadow, plain, black, alpha * 2 / 3);
  // Small letters have thin rims.
  const double thick = anywhere ? look_.outline * look_.size * 0.03 : 0.7 * look_.outline;
  if (anywhere) draw_all(0, around(thick + 0.8, 12, 0.75), black, alpha);
  if (look_.outline > 0) draw_all(0, around(thick + 0.2, 8, anywhere ? 1 : 0.67), edge, alpha);
  draw_all(0, plain, own, alpha);
}

double text_width(std::string_view text, const TextLook& look) {
  TextLook one_line = look;
  one_line.wrap = 0;
  return Text(text, one_line).width();
}
