#pragma once
// A head that is turned, and those who paint on it. Its middle is at 0, it reaches from -21 to 18, and it looks to the
// right.
#include "art/brush.h"
#include "art/people/looks.h"

namespace atelier::people {

struct Head {
  Head(const Looks&, double turn, double wind);
  // A point of the face as seen from in front, and how far it stands out.
  Point on(double x, double y, double out = 0) const;
  Points contour() const;
  Points dome(double brow, double high, double more) const;  // what covers it, from the brow up

  const Looks& looks;
  const double wind;         // of a movement
  const double side, front;  // how much is seen of the one and of the other
  const double wide;         // half of it, seen from in front
  const double left, right;  // the edges as they are seen
  const double ear;
  const double top = -2 * side;  // x of the highest point
  const Point crown{-5.5 * side, -22.5};
};

using PaintOnHead = void(Brush&, const Head&);

PaintOnHead whole_head;
PaintOnHead skull, ear, eyes, nose, mouth, brows, wrinkles;     // face.cpp, eyes.cpp, mouth.cpp
PaintOnHead marks_on_skin, worn_on_face, iron_mask, eye_patch;  // marks.cpp

// What grows from the chin, hangs from it or covers the cheeks; nothing is 0 long.
struct Beard {
  std::string_view word;
  struct Moustache {
    double length = 0, drop = 0, width = 0;
  } moustache{};
  struct Hanging {
    double width = 0, length = 0;
  } hanging{};
  struct Grown {
    double out = 0, drop = 0, tip = 0;
  } grown{};
  PaintOnHead* more = nullptr;
};
extern const std::span<const Beard> beards;
PaintOnHead beard;

// A lock of hair or a ribbon: light ones keep a dark edge.
void lock(Brush&, const Points&, double width, Colour);
// A broad tuft, pointed like a leaf.
void tuft(Brush&, Point root, Point middle, Point tip, double width, Colour);
// Single hairs and folds: a light thing gets darker ones, a black one lighter ones.
Colour strand(Colour);

}  // namespace atelier::people
