#pragma once
#include <array>
#include <vector>

#include "art/blows/beat.h"
#include "art/blows/blows.h"
#include "art/people/people.h"
#include "engine/node.h"
#include "game/battle/battle.h"

// The nodes of a place are called so in all groups of the screen.
const char* name_of_place(int place);
std::uint32_t portrait_of(const Fighter&);

// The fighters as one sees them: they come, breathe, gather themselves, strike, are struck and fall.
class Arena {
 public:
  Arena(Node& screen, const Battle&);
  // What has just happened is seen now, in the time that the battle takes for it.
  void play(const Battle::Action&);
  // The battle is over: whoever won shows it, and whoever flees runs.
  void end(bool won);
  void update();

  using Sides = Node::Sides;
  // Where somebody stands, and how large he is there: nearer ones are larger.
  struct Stand {
    double x, y, size;
  };
  const Stand& stand(int place) const { return stands_[std::size_t(place - 1)]; }
  double height_of(int place) const;  // of his head above his feet
  bool has_come(int place) const { return way_in(place) < 0.05; }
  // How many would be covered, by their faces; or only of those who strike or are struck just now.
  int faces_in(const Sides&) const;
  bool is_busy(const Sides&) const;

 private:
  // A value that goes on as steadily as the battle's steps let it.
  struct Glide {
    double from = 0, to = 0, since = 0;
    double now(double lasts) const;
    void go(double target, double lasts);
  };
  struct Actor {
    Node* figure;
    double life = 0, strength = 0;  // as shown: they follow what is
    Glide gauge;
    double fell = -1;  // since when he lies there
    Art prepared;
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
  void line_up();
  std::array<int, places> from_the_back() const;
  void settle(int place) const;
  atelier::Point breast(int place) const;
  atelier::Point hand(int place) const;  // the one towards the enemy
  double landing(int place) const;       // when the blow reaches him, from its beginning
  atelier::blows::Moment strikers_moment() const;
  const Battle::Result* result_of(int place) const;
  Pose pose_at_rest(int place) const;
  Pose pose_of(int place) const;
  double way_in(int place) const;  // how far he still has to come, 0 to 1
  void prepare(int place);
  void move(int place);
  void show_bars(int place);
  void show_words(int place);
  void show_air();
  void paint_air(atelier::Brush&) const;
  void shake();

  Node& screen_;
  const Battle& battle_;
  std::array<Stand, places> stands_;
  std::array<Actor, places> actors_;
  Blow blow_;
  double began_, last_ = 0, ended_ = 0;
  enum class Outcome { open, won, lost } outcome_ = Outcome::open;
};
