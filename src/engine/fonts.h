#pragma once
#include <compare>

#include "engine/canvas.h"

// A character as a font draws it at one size, with its place in a square of that size.
struct Glyph {
  Stencil stencil;
  double left = 0, top = 0;
};

// How far the next character stands behind it. To lay out a text nothing has to be drawn.
double advance(int font, int size, char32_t code);

// Kept once drawn. A character that the font lacks comes from the plain one.
const Glyph& glyph(int font, int size, char32_t code);

// The same laid down in a ring, so many pixels from its place: what is seen around the letter that lies on it.
struct Ring {
  double far;
  int times;
  double strength = 1;
  auto operator<=>(const Ring&) const = default;
};
const Glyph& ringed(int font, int size, char32_t code, const Ring&);
