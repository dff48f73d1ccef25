#include "art/moments/deeds.h"

#include "art/people/held.h"
#include "art/tables.h"

namespace atelier::moments {

namespace {

using people::Stance;

// hip, lean, nod, near foot, far foot, near hand, far hand, weapon, wind
constexpr Deed all_deeds[] = {
    {"waits", Stance{{0, -49}, -0.03, 0, {8, 0}, {-8, 0}, {18, -52}, {-15, -56}, 1.25, 0.75}, "sword"},
    {"walks", Stance{{0, -48}, 0.08, 0, {19, 0}, {-17, -2}, {14, -58}, {-16, -62}, 1.9, 0.9}, "nothing"},
    {"stands alone", Stance{{0, -49}, 0, 0.12, {9, 0}, {-9, 0}, {12, -50}, {4, -46}, 1.3, 1.1}, "sword"},
    {"rides", rides},
    {"gone", gone},
    {"stands", Stance{{0, -49}, 0, 0, {8, 0}, {-8, 0}, {15, -54}, {-14, -56}, 1.3, 0.1}},
    {"talks", Stance{{0, -49}, 0.04, 0, {9, 0}, {-9, 0}, {38, -76}, {-12, -58}, -0.5, 0.2}, "nothing"},
    {"steps in", Stance{{4, -46}, 0.1, 0, {24, 0}, {-18, 0}, {46, -84}, {-36, -80}, -0.5, 0.6}, "nothing"},
    {"cowers", Stance{{-6, -38}, -0.2, 0.3, {8, 0}, {-16, 0}, {24, -78}, {20, -86}, -0.5, 0}, "nothing", "scared",
     "doe"},
    {"kneels", Stance{{-4, -24}, 0.12, 0.25, {12, 0}, {-26, 0}, {20, -44}, {18, -46}, -0.5, 0}, "nothing"},
    {"sits", Stance{{-6, -15}, -0.04, 0.05, {30, 0}, {20, 0}, {20, -30}, {8, -26}, -0.5, 0}, "nothing"},
    {"reaches out", Stance{{-6, -15}, 0.14, 0.2, {30, 0}, {20, 0}, {40, -32}, {8, -26}, -0.5, 0}, "nothing"},
    {"sneaks", Stance{{-2, -32}, 0.5, -0.1, {22, 0}, {-22, 0}, {34, -44}, {12, -40}, -0.5, 0.4}, "nothing"},
    {"runs", Stance{{6, -46}, 0.3, -0.1, {32, -4}, {-30, -16}, {26, -70}, {-22, -60}, 1.9, 1.6}, "nothing"},
    {"plays", Stance{{0, -49}, 0.02, 0.12, {10, 0}, {-10, 0}, {22, -68}, {27, -58}, 0.95, 0.5}, "flute"},
    {"is on guard", people::at_rest},
    {"threatens", people::gathered},
    {"strikes", people::lunge},
    {"is struck", people::struck},
    {"lies there", people::beaten},
};

}  // namespace

const std::span<const Deed> deeds = all_deeds;

void paint(Brush& b, const Deed& deed, const people::Looks& own, people::Facing facing) {
  people::Looks looks = own;
  if (!deed.holds.empty()) looks.holds = &called(deed.holds, people::things_to_hold);
  if (!deed.eyes.empty()) looks.eyes = &people::eyes(deed.eyes);
  if (!deed.mood.empty()) looks.mood = &people::mood(deed.mood);
  if (const auto* special = std::get_if<PaintSomebody*>(&deed.how)) return (*special)(b, looks);
  b.wash({0, 1}, 34, 5, ink, 0.3);
  if (const auto* bearing = std::get_if<people::Bearing>(&deed.how)) figure(b, looks, *bearing, facing);
  else figure(b, looks, std::get<people::Stance>(deed.how), facing);
}

}  // namespace atelier::moments
