#include "game/media/figures.h"

#include <algorithm>
#include <array>
#include <numbers>

#include "art/people/held.h"
#include "art/tables.h"
#include "engine/node.h"
#include "game/hero/hero.h"
#include "game/media/looks.h"
#include "game/media/pictures.h"
#include "names/fields.h"

using namespace atelier::people;

// Breathing, a blow, a hit, a fall, a victory, breathing at ease.
constexpr std::array<Bearing, 20> painted{{{0},
                                           {-0.09},
                                           {-0.18},
                                           {-0.27},
                                           {-0.5},
                                           {-1},
                                           {0.35},
                                           {0.7},
                                           {1},
                                           {0, 0.35},
                                           {0, 0.7},
                                           {0, 1},
                                           {0, 1, 0.35},
                                           {0, 1, 0.7},
                                           {0, 1, 1},
                                           victorious,
                                           at_ease,
                                           {.strike = -0.09, .at_ease = true},
                                           {.strike = -0.18, .at_ease = true},
                                           {.strike = -0.27, .at_ease = true}}};
constexpr std::array weapons{"", "palm", "finger", "sword", "blade", "staff", "needles"};
static_assert(weapons.size() == std::size_t(Armed::count));
constexpr int first_work = int(weapons.size()) * 2 * int(painted.size());

int figure_frame(const Bearing& does, Facing facing, Armed armed) {
  const auto far = [&](const Bearing& b) {
    return std::abs(b.strike - does.strike) + std::abs(b.hurt - does.hurt) + std::abs(b.down - does.down) +
           std::abs(b.proud - does.proud) + (b.at_ease != does.at_ease);
  };
  const auto nearest = std::ranges::min_element(painted, {}, far);
  return (int(armed) * 2 + int(facing)) * int(painted.size()) + int(nearest - painted.begin());
}

Bearing breathing(double milliseconds) {
  return {-0.135 * (1 - std::cos(2 * std::numbers::pi * milliseconds / breath_lasts))};
}

int posed(int frame, const Bearing& does, int armed) {
  const int now = frame < first_work ? frame / int(painted.size()) : 0;
  return figure_frame(does, Facing(now % 2), Armed(armed < 0 ? now / 2 : armed));
}

struct Movement {
  const char* holds;
  Stance from, to;
};
constexpr Stance in_water{{-4, -42}, -0.02, 0, {-20, 0}, {20, 0}, {14, -74}, {26, -84}, 0, 0.8};
constexpr std::array<Movement, 4> works{
    {{"nothing",
      {{0, -46}, -0.04, 0.02, {12, 0}, {-10, 0}, {30, -74}, {24, -66}, 0, 0.2},
      {{-6, -44}, -0.3, -0.1, {16, 0}, {-14, 0}, {14, -98}, {8, -88}, 0, 0.9}},
     {"blade",
      {{-2, -44}, -0.12, 0.05, {-20, 0}, {20, 0}, {-25, -98}, {-15, -101}, -0.75, 0.7},
      {{14, -38}, 0.3, 0, {-20, 0}, {34, 0}, {52, -64}, {46, -60}, -0.1, 1.2}},
     {"palm", in_water, {{12, -38}, 0.3, 0, {-26, 0}, {32, 0}, {64, -66}, {4, -72}, 0, 1.3}},
     {"palm", in_water, {{14, -37}, 0.36, -0.05, {-28, 0}, {34, 0}, {2, -58}, {68, -80}, 0, 1.3}}}};
static_assert(works.size() == std::size_t(Work::count));
constexpr int steps = 8;

int figure_frame(Work work, double part) {
  return first_work + int(work) * steps + int(std::lround(part * (steps - 1)));
}

// Tells whoever paints somebody, or looks for his hands, who he is in this frame and what he does.
static auto in_frame(std::uint32_t figure, int frame, auto tell) {
  const int poses = int(painted.size()), armed = frame / poses / 2;
  atelier::people::Looks looks = looks_of(figure);
  const auto holds = [&](const char* word) { looks.holds = &atelier::called(word, things_to_hold); };
  if (frame >= first_work) {
    const Movement& moves = works[std::size_t((frame - first_work) / steps)];
    holds(moves.holds);
    return tell(looks, between(moves.from, moves.to, double((frame - first_work) % steps) / (steps - 1)),
                Facing::right);
  }
  if (armed > 0) holds(weapons[std::size_t(armed)]);
  return tell(looks, painted[std::size_t(frame % poses)], frame / poses % 2 ? Facing::left : Facing::right);
}

static void paint_figure(atelier::Brush& brush, const Asked& asked) {
  brush.quickly();
  brush.placed({asked.width / 2, asked.height * (1 - double(figure_feet) / figure_size.height)},
               asked.height / figure_size.height, [&] {
                 in_frame(asked.id, asked.frame, [&](const auto& looks, const auto& does, Facing facing) {
                   figure(brush, looks, does, facing);
                 });
               });
}
const Painted figures{0x5609, figure_size, paint_figure};

void stand(Node& picture, std::uint32_t figure, double size) {
  picture.show(figure);
  picture.resize(figure_size.width * size, figure_size.height * size);
  picture.pivot_y = double(figure_feet) / figure_size.height;
}

Armed weapon_of_hero() {
  constexpr Armed by_type[] = {Armed::palm, Armed::sword, Armed::blade, Armed::staff};
  return by_type[int(rec(hero[武器])[F::类型].number_or(0))];
}

void stand_hero(Node& picture, double size) {
  stand(picture, figure_of(hero[头像].id()), size);
  picture.frame(figure_frame({0}, atelier::people::Facing::right, weapon_of_hero()));
}

atelier::Point place_on(const Node& figure, Hold hold) {
  const Holds all = in_frame(figure.image(), figure.frame(), [](const auto& looks, const auto& does, Facing facing) {
    return holds(looks, does, facing);
  });
  const atelier::Point at = all[std::size_t(hold)] * (figure.height() / figure_size.height);
  return {figure.x() + at.x, figure.y() - at.y};
}
