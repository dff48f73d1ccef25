// The animals of the woods: alive, struck down, and leaping at the hunter.
#include <algorithm>
#include <deque>

#include "art/people/people.h"
#include "engine/motion.h"
#include "game/media/looks.h"
#include "game/media/pictures.h"

namespace people = atelier::people;
using atelier::Brush;

namespace {

constexpr FrameList fall{8, 60}, leap{6, 50};

struct Prey {
  std::uint32_t alive, struck, attacks;
  PictureSize size;
  people::PaintAnimal* paint;   // in a square of 100, its feet at 92
  std::uint32_t fights_as = 0;  // whose figure it is instead
};
constexpr Prey all_prey[] = {
    {0x56100023, 0x33020008, 0, {39, 30}, people::scorpion},
    {0x56100021, 0x3302000b, 0, {40, 50}, people::centipede},
    {0x56100025, 0x3302000a, 0, {30, 35}, people::spider},
    {0x5610001e, 0x33020001, 0, {52, 36}, people::toad},
    {0x5610002b, 0x33020002, 0x33021001, {30, 65}, people::viper},
    {0x56100027, 0x33020006, 0, {40, 40}, people::deer},
    {0x56100029, 0x33020007, 0, {30, 40}, people::rabbit},
    {0x5610002d, 0x33020005, 0, {48, 30}, people::eagle},
    {0x5610002f, 0x33020009, 0x33021004, {50, 50}, people::boar},
    {0x56100033, 0x33020004, 0x33021003, {257, 90}, nullptr, 0x560800dd},
    {0x56100031, 0x33020003, 0x33021005, {99, 138}, nullptr, 0x560800de},
};

// On its feet in the middle of the picture, turned about its body.
void stands(Brush& b, const Asked& asked, const people::Bearing& does, double turn = 0, double nearer = 1) {
  const Prey& prey = *std::ranges::find_if(
      all_prey, [&](const Prey& p) { return p.alive == asked.id || p.struck == asked.id || p.attacks == asked.id; });
  const double size = std::min(asked.width, asked.height) / (prey.paint ? 100 : 112) * nearer;
  b.placed({asked.width / 2, asked.height * 0.92}, size, [&] {
    if (!prey.paint) return people::figure(b, looks_of(prey.fights_as), does);
    b.turned(turn, {0, -24}, [&] { b.placed({-50, -92}, 1, [&] { prey.paint(b); }); });
  });
}

void lives(Brush& b, const Asked& asked) { stands(b, asked, people::at_rest); }

void falls(Brush& b, const Asked& asked) {
  const double part = motion::arrive(asked.frame, 0, fall.frames - 1);
  stands(b, asked, people::between(people::struck, people::beaten, part), -3 * part);
}

void attacks(Brush& b, const Asked& asked) {
  const double part = motion::part(asked.frame, 0, leap.frames - 1);
  stands(b, asked, people::between(people::gathered, people::lunge, part), 0, 1 + 0.5 * part);
}

// Each keeps its place in memory. Who falls or leaps needs more room than he had.
const std::deque<Painted> pictures = [] {
  std::deque<Painted> all;
  for (const Prey& prey : all_prey) {
    const double room = prey.size.height * 0.7;
    all.emplace_back(prey.alive, prey.size, lives, 12);
    all.emplace_back(prey.struck, prey.size, fall, falls).margin = room;
    if (prey.attacks) all.emplace_back(prey.attacks, prey.size, leap, attacks).margin = room;
  }
  return all;
}();

}  // namespace
