#include "game/media/cards.h"

#include <bit>

#include "art/parts/parts.h"
#include "art/things/things.h"
#include "game/media/looks.h"
#include "game/media/pictures.h"
#include "names/fields.h"
#include "runtime/record.h"

namespace parts = atelier::parts;

namespace {

// All that a card shows, as small as a frame.
struct Shown {
  unsigned person : 10, grade : 3, top : 4, left : 4, right : 4, bottom : 4, frame : 3;
};

int looked_up(const Asked& asked) {
  const Rec card{0x101f0000 | asked.number()};
  if (!card.exists()) return 0;
  const auto value = [&](Field field) { return unsigned(card.number(field)); };
  return std::bit_cast<int>(Shown{.person = card[F::头像].id() & 0x3ff,
                                  .grade = value(F::品级),
                                  .top = value(F::力量),
                                  .left = value(F::速度),
                                  .right = value(F::防御),
                                  .bottom = value(F::智慧),
                                  .frame = unsigned(asked.frame)});
}

void face_of(atelier::Brush& brush, const Shown& shown, atelier::Colour rim, double size) {
  atelier::people::Looks looks = looks_of(0x56080000 | shown.person);
  looks.ground = atelier::lighter(rim, 0.55);
  brush.placed({-size / 2, -size / 2}, size / 100, [&] { atelier::people::portrait(brush, looks); });
}

void card(atelier::Brush& brush, const Asked& asked) {
  constexpr double body = 0.96;  // the rest is for its shadow
  const parts::Box box{asked.width / 2, asked.height / 2, asked.width * body, asked.height * body};
  const auto shown = std::bit_cast<Shown>(asked.frame);
  if (shown.person == 0) return parts::card_back(brush, box);

  const atelier::Colour grade = atelier::things::colour_of_grade(7 - int(shown.grade));  // the rarest is 1
  const atelier::Colour rims[] = {grade, grade, atelier::rgb(0x3f78b0), atelier::rgb(0xb3392c)};
  const atelier::Colour rim = rims[shown.frame % std::size(rims)];
  parts::card(
      brush, box, [&](atelier::Brush& b) { face_of(b, shown, rim, box.width * 0.9); }, rim);
  if (shown.frame == in_a_collection) return;
  if (shown.frame != looked_at) parts::card_corner(brush, box, grade);
  using enum parts::Edge;
  for (const auto& [edge, value] :
       {std::pair{top, shown.top}, {left, shown.left}, {right, shown.right}, {bottom, shown.bottom}})
    parts::card_value(brush, box, edge, int(value));
}

}  // namespace

const Painted cards(0x5631, {64, 64}, looked_up, card);
