#include "art/things/things.h"

#include <algorithm>
#include <array>

#include "art/tables.h"
#include "art/things/frames.h"
#include "art/things/shapes.h"

namespace atelier::things {

namespace {

constexpr std::array grades{rgb(0xa8977a), rgb(0x8a8477), rgb(0x5d8a5c), rgb(0x3f6d96),
                            rgb(0x7c5a94), rgb(0xc9952c), rgb(0xb3392c)};

const std::vector<Shape>& shapes() {
  static const std::vector<Shape> all = [] {
    std::vector<Shape> shapes;
    for (const auto* family : {&all_armour,  &all_blades,    &all_darts,           &all_dishes, &all_drinks,
                               &all_game,    &all_hats,      &all_herbs,           &all_hides,  &all_keepsakes,
                               &all_manuals, &all_medicines, &all_ores_and_stores, &all_papers, &all_robes,
                               &all_seals,   &all_shoes,     &all_staffs,          &all_swords, &all_vermin})
      shapes.insert(shapes.end(), family->begin(), family->end());
    return shapes;
  }();
  return all;
}

// What stands behind a thing is pale, in the colour that it always has.
struct Pale {
  std::string_view word;
  Colour colour;
};
constexpr Pale pale_signs[] = {
    {"sun", rgb(0xf0b868)},  {"moon", rgb(0xe8cf78)},  {"star", rgb(0xe0bc58)}, {"flame", rgb(0xeea070)},
    {"snow", rgb(0x8fbcd2)}, {"lotus", rgb(0xeab0b8)}, {"leaf", rgb(0xa5c088)}, {"cloud", rgb(0xb4c4cc)},
    {"wave", rgb(0x94bccb)}, {"pine", rgb(0x8fae90)},  {"wind", rgb(0xa9b8b8)}, {"bird", rgb(0xa4a8a4)},
    {"drop", rgb(0xd08078)}, {"snake", rgb(0xa0b480)}, {"paw", rgb(0xc0a488)},
};

// In the corners that a thing lying across leaves free.
void behind(Brush& b, const std::vector<std::string>& signs) {
  if (signs.empty()) return;
  sign(b, signs.front(), {31, 30}, 2.3, called(signs.front(), pale_signs).colour, 0.62);
  sign(b, signs.back(), {79, 79}, 1.05, called(signs.back(), pale_signs).colour, 0.62);
}

// A picture lifts itself a little from its paper.
template <class Paint>
void lifted(Brush& b, Paint paint) {
  cairo_push_group(b.cr);
  paint();
  cairo_pattern_t* thing = cairo_pop_group(b.cr);
  b.placed({1.3, 2.4}, 1, [&] {
    b.set(rgb(0x3a2a1c), 0.24);
    cairo_mask(b.cr, thing);
  });
  cairo_set_source(b.cr, thing);
  cairo_paint(b.cr);
  cairo_pattern_destroy(thing);
}

struct Size {
  std::string_view word;
  double factor;
};
constexpr Size sizes[] = {{"small", 0.84}, {"usual", 1}, {"large", 1.07}};

Thing read_thing(const Row& row) {
  const Shape& shape = row.read("shape", [](auto& word) -> const Shape& { return called(word, shapes()); });
  for (const std::string& word : row.list("special"))
    if (std::find(shape.special.begin(), shape.special.end(), word) == shape.special.end())
      row.wrong("special", "no " + std::string(shape.word) + " has '" + word + "'");
  for (const std::string& word : row.list("behind")) row.read("behind", [&](auto&) { called(word, pale_signs); });
  return {.table = row["table"],
          .number = row.whole("number"),
          .name = row["name"],
          .shape = row["shape"],
          .main = row.read("colour", colour),
          .second = row.read("second colour", colour),
          .size = row.read("size", [](auto& word) { return called(word, sizes).factor; }),
          .special = row.list("special"),
          .behind = row.list("behind"),
          .mark = row["characters"]};
}

}  // namespace

bool Thing::has(std::string_view word) const {
  return std::find(special.begin(), special.end(), word) != special.end();
}

Colour colour_of_grade(int grade) { return grades.at(std::size_t(grade)); }

void ground(Brush& b, int grade) {
  b.pane({50, 50}, 100, 100);
  b.fill(rgb(0xeadfc6));
  b.wash({46, 42}, 64, 60, rgb(0xfaf4e4), 0.95);
  if (grade > 1) b.wash({50, 106}, 76, 46, colour_of_grade(grade), 0.36);
}

void frame(Brush& b, int grade) {
  const double width = std::max(grade ? 3.4 : 2.2, (grade ? 2 : 1.2) * b.pixel), inner = 100 - 2 * width - 1.6;
  cairo_set_line_join(b.cr, CAIRO_LINE_JOIN_MITER);
  b.pane({50, 50}, 100 - width, 100 - width);
  b.outline(width, colour_of_grade(grade));
  b.pane({50, 50}, inner, inner);
  b.outline(1, lighter(colour_of_grade(grade), 0.55), 0.7);
  cairo_set_line_join(b.cr, CAIRO_LINE_JOIN_ROUND);
}

void paint(Brush& on, const Thing& thing, int grade) {
  Brush b(on.cr, unsigned(thing.number));
  ground(b, grade);
  behind(b, thing.behind);
  lifted(b, [&] { b.turned(0, middle, 0.9 * thing.size, [&] { called(thing.shape, shapes()).paint(b, thing); }); });
  frame(b, grade);
}

std::vector<Thing> read_things(const std::string& table) {
  std::vector<Thing> things;
  for (const Row& row : read_table(table)) things.push_back(read_thing(row));
  return things;
}

std::vector<std::string> words() {
  std::vector<std::string> list;
  for (const Shape& shape : shapes()) {
    std::string line(shape.word);
    for (std::size_t i = 0; i < shape.special.size(); ++i) line += (i ? ", " : ": ") + std::string(shape.special[i]);
    list.push_back(line);
  }
  return list;
}

}  // namespace atelier::things
