#pragma once
#include <array>
#include <vector>

#include "art/blows/beat.h"
#include "art/blows/blows.h"
#include "art/people/people.h"
#include "game/battle/battle.h"

class Node;

// The nodes of a place are called so in all groups of the screen.
const char* name_of_place(int place);
std::uint32_t portrait_of(const Fighter&);

// The fighters as one sees them: they breathe, gather themselves, strike, are struck and fall.
class Arena {
 public:
  Arena(Node& screen, const Battle&);
  // What has just happened is seen now, in the time that the battle takes for it.
  void play(const Battle::Action&);
  void update();

 private:
  struct Actor {
    Node* figure;
    double life = 0, strength = 0, gauge = 0;  // as shown: they follow what is
    double fell = -1;                          // since when he lies there
  };
  // One action while it is seen.
  struct Blow {
    Battle::Action action = {};
    const atelier::blows::Art* art = &atelier::blows::arts[0];
    atelier::blows::Beat beat{};
    std::vector<atelier::blows::Line> lines = {};
    double began = -1e9, lasts = 0;
    bool helps = false;
    double age() const;
  };
  struct Pose {
    atelier::people::Bearing bearing;
    double x = 0, dark = 0;
  };

  Node& part(const char* group, int place) const;
  Actor& actor(int place) { return actors_[std::size_t(place - 1)]; }
  double landing(int place) const;  // when the blow reaches him, from its beginning
  atelier::blows::Moment strikers_moment() const;
  const Battle::Result* result_of(int place) const;
  Pose pose_of(int place) const;
  void move(int place);
  void show_bars(int place);
  void show_words(int place);
  void paint_air(atelier::Brush&) const;
  void shake();

  Node& screen_;
  const Battle& battle_;
  std::array<Actor, places> actors_;
  Blow blow_;
  double last_ = 0;
};
