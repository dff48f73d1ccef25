#pragma once
// Somebody's whole figure, in battles, in the party and in the bag: picture 0x56090007 is whoever portrait 0x56080007
// shows, and its frames are what he does there.
//
//   stand(fighter, figure_of(portrait), 0.7);
//   fighter.frame(figure_frame(atelier::people::between(at_rest, lunge, 0.6), Facing::left));
#include "art/people/people.h"
#include "engine/pictures.h"

class Node;

constexpr std::uint32_t figure_of(std::uint32_t portrait) { return portrait + 0x10000; }

// A grown man is 125 high in it. His feet stand in its middle, so high above its lower edge.
inline constexpr int figure_feet = atelier::people::reach_down;
inline constexpr PictureSize figure_size{2 * atelier::people::reach_right, atelier::people::reach_up + figure_feet};

// What he fights with: his own weapon, or what an art is made for.
enum class Armed { as_usual, palm, finger, sword, blade, staff, needles, count };
Armed weapon_of_hero();  // the one he wears

// The nearest of the few that are painted.
int figure_frame(const atelier::people::Bearing&, atelier::people::Facing = atelier::people::Facing::right,
                 Armed = Armed::as_usual);

// Somebody at rest, so long after he came; not all need to breathe in step.
atelier::people::Bearing breathing(double milliseconds);
inline constexpr double breath_lasts = 2700;

// The same figure with the same things in his hands, or with others, in another pose.
int posed(int frame, const atelier::people::Bearing&, int armed = -1);
constexpr bool is_figure(std::uint32_t picture) { return picture >> 16 == 0x5609; }

// A picture becomes this figure, so many times as large; its place is where the feet are.
void stand(Node& picture, std::uint32_t figure, double size);
void stand_hero(Node& picture, double size);

// At work, from the beginning of a movement (0) to its end (1).
enum class Work { fishing, chopping, first_palm, second_palm, count };
int figure_frame(Work, double part);

// Where an effect holds on to a figure as it stands now, on what it lies on; y grows upwards.
atelier::Point place_on(const Node& figure, atelier::people::Hold);
