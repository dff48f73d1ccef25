#pragma once
// Letters that belong to a picture. Whatever the game says it writes itself.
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

}  // namespace atelier::parts
