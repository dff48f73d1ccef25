#pragma once
// What people do in a painting. Their feet are at 0, a grown man is 125 high.
#include <span>
#include <variant>

#include "art/people/people.h"

namespace atelier::moments {

using PaintSomebody = void(Brush&, const people::Looks&);
PaintSomebody rides, gone;

struct Deed {
  std::string_view word;
  std::variant<people::Bearing, people::Stance, PaintSomebody*> how;
  std::string_view holds = {}, mood = {}, eyes = {};  // in place of his own
};
extern const std::span<const Deed> deeds;

void paint(Brush&, const Deed&, const people::Looks&, people::Facing);

}  // namespace atelier::moments
