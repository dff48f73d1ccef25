#pragma once
// People and animals. Whoever has a line in the table of people has a portrait, a head at any turn, and a body that
// fights. Hats, beards, dress, weapons and moods are words of that table.
#include <array>
#include <string>
#include <vector>

#include "art/brush.h"
#include "art/people/looks.h"

namespace atelier::people {

struct Person {
  int number = 0;
  std::string name;
  Looks looks;
};
std::vector<Person> read_people(const std::string& file);

// Head and shoulders on paper, 100 wide and as high as told.
void portrait(Brush&, const Looks&, double height = 100);

Looks blinking(Looks);

// The head alone: its middle at 0, 40 high. Turned by 0 it looks at us, by 0.5 to the right, below 0 to the left; a
// movement blows through its hair.
void head(Brush&, const Looks&, double turn, double wind = 0);

// ---- Bodies: the feet at 0, a grown man 125 high ----

// What somebody does in a fight, animals too. Between two of them lies every picture of a movement.
struct Bearing {
  double strike = 0;          // -1 gathered for a blow, 1 the blow
  double hurt = 0, down = 0;  // 1 struck, 1 beaten
  double proud = 0;           // 1 has won
  bool at_ease = false;       // among friends; he still breathes
};
inline constexpr Bearing at_rest{}, gathered{-1}, lunge{1}, struck{0, 1}, beaten{0, 1, 1}, victorious{0, 0, 0, 1},
    at_ease{.at_ease = true};
Bearing between(const Bearing&, const Bearing&, double part);

enum class Facing { right, left };
void figure(Brush&, const Looks&, const Bearing& = at_rest, Facing = Facing::right);

// Any other movement of a human body: hands and feet go where they are told, all else follows.
struct Stance {
  Point hip{0, -43};
  double lean = 0.06, nod = 0;
  Point near_foot{20, 0}, far_foot{-19, 0}, near_hand{30, -68}, far_hand{-24, -84};
  double weapon = -0.6, wind = 0.3;
};
Stance between(const Stance&, const Stance&, double part);
Stance stance(const Looks&, const Bearing&);
void figure(Brush&, const Looks&, const Stance&, Facing = Facing::right);

// Where an effect can hold on to a body. The right hand is the one nearer to us, also in a mirror; a weapon's place is
// its end, and that of an empty hand the hand itself.
enum class Hold {
  origin,
  overhead,
  head,
  back,
  chest,
  waist,
  behind_waist,
  before_waist,
  hips,
  right_hand,
  left_hand,
  right_foot,
  left_foot,
  right_weapon,
  left_weapon,
  middle_of_weapon,
  sheath,
  count
};
using Holds = std::array<Point, std::size_t(Hold::count)>;
Holds holds(const Looks&, const Bearing& = at_rest, Facing = Facing::right);
Holds holds(const Looks&, const Stance&, Facing = Facing::right);

// How far the largest movement reaches from the feet of who looks to the right.
inline constexpr int reach_left = 100, reach_right = 154, reach_up = 198, reach_down = 24;

// ---- Game and vermin: each in a square of 100, looking to the right, its feet at 92 ----

using PaintAnimal = void(Brush&);
PaintAnimal deer, rabbit, eagle, boar, scorpion, centipede, spider, worm, viper, toad;

}  // namespace atelier::people
