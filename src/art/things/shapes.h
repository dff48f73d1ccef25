#pragma once
// What the painters of things share: each paints in a square of 100, lit from the upper left.
#include <cmath>
#include <initializer_list>
#include <numbers>
#include <span>
#include <string_view>
#include <tuple>
#include <vector>

#include "art/things/things.h"

namespace atelier::things {

using std::numbers::pi;

// A word of the table, who paints it, and what may be special about it.
struct Shape {
  std::string_view word;
  void (*paint)(Brush&, const Thing&);
  std::vector<std::string_view> special = {};
};
// Each list stands at the foot of its file.
extern const std::vector<Shape> all_armour, all_blades, all_darts, all_dishes, all_drinks, all_game, all_hats,
    all_herbs, all_hides, all_keepsakes, all_manuals, all_medicines, all_ores_and_stores, all_papers, all_robes,
    all_seals, all_shoes, all_staffs, all_swords, all_vermin;

// What may be special about a shape: each word has its painter.
struct Detail {
  std::string_view word;
  void (*paint)(Brush&, const Thing&);
};
// Those that a thing has, in the order of their table.
void paint_details(Brush&, const Thing&, std::span<const Detail>);
// The words of tables, and more that the shape itself knows.
std::vector<std::string_view> special_words(std::initializer_list<std::span<const Detail>>,
                                            std::initializer_list<std::string_view> more = {});

// ---- What many have ----

void tassel(Brush&, Point at, Colour);
void grip(Brush&, double from, double to, Colour, double width = 7);  // of an upright weapon
void fur(Brush&, const Points& way, double width, Colour);            // tufts along a line
void eye(Brush&, Point at, double size = 3);
void steam(Brush&);
// What was cooked, about 60 wide, standing on a point.
void roast_bird(Brush&, Colour);
void food(Brush&, const Thing&, Point at, double size = 1);
std::vector<std::string_view> any_food(std::initializer_list<std::string_view> more);

// A small sign of one colour, 20 wide at size 1.
void sign(Brush&, std::string_view word, Point at, double size, Colour, double alpha = 1);
std::vector<std::string_view> any_sign();
// The first that is special about a thing.
void own_sign(Brush&, const Thing&, Point at, double size, Colour);

inline constexpr Colour linen = rgb(0xf4ecd8), iron = rgb(0x9aa5ad), hemp = rgb(0xd0ab70), sheet = rgb(0xf6eeda),
                        porcelain = rgb(0xf4f2ea), chilli = rgb(0xc9301f), scallion = rgb(0x6fa53f);

inline constexpr Point middle{50, 50};
constexpr double across = 0.77;  // weapons stand upright, their tip above, and are then laid across the picture

}  // namespace atelier::things
