#pragma once
// How the parts of screens take the light.
#include "art/parts/parts.h"

namespace atelier::parts {

inline constexpr Colour ink_black = rgb(0x2b2a28), light_paper = rgb(0xf9f2e2), dark_paper = rgb(0xe9ddc3),
                        brown = rgb(0x4a3826), red = rgb(0xa63b2b), fine_brass = rgb(0xc9a045), lacquer = rgb(0x2a1c14),
                        letters_on_wood = rgb(0xf6ecd2), dusk = rgb(0x1a130a);

void rounded(Brush&, const Box&, double round);  // a path
void shaded(Brush&, const Box&, double round, Colour top, Colour bottom, double alpha = 1);
void rim(Brush&, const Box&, double round, Colour, double width, double alpha = 1);
void shadow(Brush&, const Box&, double round, double deep = 6);
void fibres(Brush&, const Box&);
// A thin line that runs out.
void fading_line(Brush&, Point from, double to, double alpha);

}  // namespace atelier::parts
