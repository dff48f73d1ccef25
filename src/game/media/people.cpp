// Portraits and medals. Portrait 0x56080001 is person 1, 0x56081001 the first young man, 0x56082001 the first young
// woman, and 0x56089001 on are the heroes of whom somebody has heard. On the map 0x56063001 is person 1.
#include "art/people/people.h"

#include "art/parts/parts.h"
#include "game/media/looks.h"
#include "game/media/pictures.h"

namespace parts = atelier::parts;

static ArtTable<atelier::people::Person> people("people.tsv", atelier::people::read_people),
    heroes("heroes.tsv", atelier::people::read_people);

const atelier::people::Looks& looks_of(std::uint32_t portrait) {
  const unsigned number = portrait & 0xfff;
  switch (portrait >> 12 & 0xf) {
    case 1:
      return heroes[number].looks;
    case 2:
      return heroes[16 + number].looks;
    case 9:
      return heroes[32 + number].looks;
    default:
      return people[number].looks;
  }
}

static atelier::people::Looks for_a_moment(const Asked& asked) {
  atelier::people::Looks looks = looks_of(asked.id);
  const int gaze = asked.frame % eyes_shut;
  if (gaze != as_he_likes) looks.turn = std::copysign(looks.turn, gaze == looks_right ? 1 : -1);
  return asked.frame >= eyes_shut ? atelier::people::blinking(looks) : looks;
}

static void framed(atelier::Brush& brush, const Asked& asked, auto frame) {
  const double w = asked.width, h = asked.height;
  frame(brush, parts::Box{asked.width / 2, asked.height / 2, w, h}, [&](atelier::Brush& inside) {
    inside.placed({-w / 2, -h / 2}, w / 100,
                  [&] { atelier::people::portrait(inside, for_a_moment(asked), 100 * h / w); });
  });
}

// Only the face, in a thin rim.
static void small_face(atelier::Brush& brush, const Asked& asked) {
  constexpr atelier::Colour rims[] = {atelier::rgb(0x3f78b0), atelier::cinnabar, atelier::gold};
  const double w = asked.width, h = asked.height, size = w / 56;
  brush.pane({w / 2, h / 2}, w, h, w / 6);
  brush.within([&] {
    brush.placed({w / 2 - 50 * size, h / 2 - 50 * size}, size,
                 [&] { atelier::people::portrait(brush, looks_of(asked.id)); });
  });
  brush.outline(w / 12, rims[asked.frame % int(std::size(rims))]);
}

const Painted portraits(
    0x5608, {100, 100},
    [](atelier::Brush& brush, const Asked& asked) {
      constexpr double too_small_for_a_frame = 30;
      if (asked.width < too_small_for_a_frame) small_face(brush, asked);
      else framed(brush, asked, parts::portrait);
    },
    5);
const Painted medals(
    0x56063, {56, 56},
    [](atelier::Brush& brush, const Asked& asked) {
      framed(brush, asked, [](atelier::Brush& b, const parts::Box& box, const parts::Inside& inside) {
        parts::medal(b, box, inside);
      });
    },
    6);
