#pragma once
// Letters on the parts of screens. Long texts are the game's own affair; these are their colours.
#include <array>
#include <string>

#include "art/parts/parts.h"

namespace atelier::parts {

enum class Align { left, centre, right };
struct Letters {
  double size = 16;
  Colour colour = rgb(0x2b2a28);
  Align align = Align::centre;
  bool bold = true;
};
// One line in the middle of the box's height. Returns where it ends.
double write(Brush&, const Box&, const std::string&, const Letters&);
// One character below the other.
void write_down(Brush&, const Box&, const std::string&, const Letters&);
double width_of(Brush&, const std::string&, const Letters&);

// The colours that a text may ask for, by their number, on paper and on wood: usual, quiet, usual, red, blue, gold,
// green, violet, orange, grey, dark blue, rose.
inline constexpr std::array on_paper{rgb(0x2b2a28), rgb(0x8b7a60), rgb(0x2b2a28), rgb(0xb3392c),
                                     rgb(0x2f6f8f), rgb(0x9a6c12), rgb(0x4d7a35), rgb(0x74488f),
                                     rgb(0xa8560f), rgb(0x8f8775), rgb(0x23406b), rgb(0x9c2a3c)};
inline constexpr std::array on_wood{rgb(0xf6ecd2), rgb(0xfaf5e6), rgb(0xd9cdb4), rgb(0xf0806a),
                                    rgb(0x9fd0e0), rgb(0xf0d488), rgb(0xa8cf86), rgb(0xcfaae6),
                                    rgb(0xf3b568), rgb(0x9a8f7e), rgb(0xb4cdf0), rgb(0xf09aa0)};

}  // namespace atelier::parts
