#pragma once
// Everything that can stand in a place, and what it is made of. A painter paints around its own foot (on a wall: around
// its middle) at the size that things have in the middle distance: a house is 100 wide, a table 130.
#include <cmath>
#include <numbers>
#include <string>
#include <variant>
#include <vector>

#include "art/places/scene.h"

namespace atelier::places {

using std::numbers::pi;

// A word of the tables, who paints it, and the looks it may have.
struct Prop {
  std::string_view word;
  std::variant<void (*)(Scene&), void (*)(Scene&, Look)> painter;
  std::vector<Look> looks = {};
  bool takes_letters = false;

  void paint(Scene&, Point at, double size, Look) const;
};
// Throws std::invalid_argument when there is no such thing.
const Prop& prop(std::string_view word);
// "burnt house" is a house that looks burnt, a "stone lion" is one thing: takes the look from the words, if there is
// one.
void part_look(std::string& look, std::string& words);

// Each list stands at the foot of its file.
extern const std::vector<Prop> across, animals, beds, boats, cliffs, crowds, doors, evergreens, graves, halls, houses,
    kitchen, lights, plants, practice, rocks_and_caves, seats, shelves, statues, stonework, tables, temple, tents,
    treasures, trees, village, wall_pictures, gates, waters, ways, windows;

// ---- Painted by one family, used by others ----

void house(Scene&, Look);
void tree(Scene&, Look);
void roots(Scene&);  // where a trunk meets the ground
void bamboo(Scene&);
void bushes(Scene&, Look);
void tall_grass(Scene&, Look);
void rocks(Scene&, Look);
void candle(Scene&);
void fire(Scene&);
void smoke(Scene&, Look);
void table(Scene&, Look);
void jar(Scene&, Colour, bool sealed);
void crane(Scene&, double facing);
// What hangs there or is cut into it: from the first character downwards, then on at the left.
void writing(Scene&, const std::string&, int rows, Point first, Point step, double size, Colour);

}  // namespace atelier::places
