#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/canvas.h"

// How a text looks. Tags change the colour on the way: "[03]" the third style, "[br]" a new line. What looks like a
// tag and is none stands as it is written. "[0e]" is grey, for what is over; "[0f]" to "[1a]" are the rainbow, which
// begins with "[10]".
struct TextLook {
  enum class Align { left, centre, right };
  int font = 0;          // 0 the plain one, 1 the brush, 2 the thin, 3 the printed one; data/fonts.json says which
  int size = 16;         // of a character, in layout units
  int style = 2;         // 1 quiet, 2 usual, 3 red ... until the first tag
  double wrap = 0;       // longest line; 0 for one line
  double leading = 1.3;  // from line to line, in sizes
  Align align = Align::left;
  int shadow = 0;   // how far it falls; 0 for none
  int outline = 0;  // how thick; from 2 on a dark one lies around it, and the letters stand on any ground
  bool operator==(const TextLook&) const = default;
};

// Each style has two colours: one on paper, a bright one on wood. A text looks for itself what it stands on.
Colour style_colour(int style, bool on_wood = false);

// A text laid out in lines.
class Text {
 public:
  Text() = default;
  Text(std::string_view text, const TextLook&);
  double width() const { return width_; }
  double height() const { return height_; }
  int characters() const { return static_cast<int>(letters_.size()); }
  // Where the next character would stand, from the upper left corner.
  std::pair<double, double> end() const { return end_; }
  // From the upper left corner on, the first so many characters: a text is typed out so.
  void draw(Canvas&, const Transform&, int characters, Colour light = {}, int alpha = 255) const;

 private:
  struct Letter {
    char32_t code;
    int style;
    double x, y;  // of the upper left corner of its square
  };
  void align(std::size_t from, double line_width, double room);
  bool stands_on_wood(const Canvas&, const Transform&) const;

  TextLook look_;
  std::vector<Letter> letters_;
  double width_ = 0, height_ = 0;
  std::pair<double, double> end_;
};

// How wide a text is in one line.
double text_width(std::string_view text, const TextLook&);

// The characters of a text; a broken one counts as one.
std::u32string characters_of(std::string_view utf8);
std::string utf8_of(std::u32string_view);
