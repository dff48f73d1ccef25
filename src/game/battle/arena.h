#pragma once
#include "art/people/people.h"
#include "engine/node.h"
#include "game/battle/seen_blow.h"
#include "game/battle/stands.h"

// The fighters as one sees them: they come, breathe, gather themselves, strike, are struck and fall.
class Arena {
 public:
  Arena(Node& screen, const Battle&);
  // What has just happened is seen now, in the time that the battle takes for it.
  void play(const Battle::Action&);
  // The battle is over: whoever won shows it, and whoever flees runs.
  void end(bool won);
  void update();
  double step_lasts = 100;  // the battle's, as it is shown

  const Stand& stand(int place) const { return stands_[std::size_t(place - 1)]; }
  // Words and numbers stand over his head, at rest so high over his feet.
  double height(int place) const { return actors_[std::size_t(place - 1)].height; }
  // As one sees it: a blow takes it at once, and a pale remainder goes after it.
  struct Life {
    double now = 0, was = 0;
  };
  const Life& life(int place) const { return actors_[std::size_t(place - 1)].life; }
  bool tells() const { return blow_.tells(); }
  bool has_come(int place) const { return way_in(place) < 0.05; }
  // Whether somebody's face would be covered, or his name with what is left of him; or whoever strikes or is struck.
  bool hides_somebody(const Node::Sides&) const;
  bool is_busy(const Node::Sides&) const;

 private:
  // A value that goes on as steadily as the battle's steps let it.
  struct Glide {
    double from = 0, to = 0, since = 0;
    double now(double lasts) const;
    void go(double target, double lasts);
  };
  struct Actor {
    Node* figure;
    double height = 0;
    Life life;
    double strength = 0;  // as shown, it follows what is
    Glide gauge;
    double aside = 0;               // how far his face on the rail makes room for others
    double fell = -1, rose = -1e9;  // since when he lies there; since when no more
    bool struck_down = false;       // a blow threw him there
    Art prepared;
  };
  struct Pose {
    atelier::people::Bearing bearing;
    double x = 0, y = 0, dark = 0;
  };

  Node& part(const char* group, int place) const;
  Actor& actor(int place) { return actors_[std::size_t(place - 1)]; }
  std::array<int, places> from_the_back() const;
  void settle(int place) const;
  bool flees(int place) const { return battle_.fled() && !is_enemy(place); }
  Art art_in_hand(int place) const;
  Armed armed(int place) const;
  double way_in(int place) const;  // how far he still has to come, 0 to 1
  Pose pose_at_rest(int place) const;
  Pose pose_of(int place) const;
  void see_what_helps();
  void prepare(int place);
  void fall_or_rise(int place);
  Pose fallen(int place) const;
  void move(int place);
  void show_name(int place);
  void show_bars(int place);
  void show_words(int place);
  void line_up_faces();
  void show_ring();
  void move_the_place();

  Node& screen_;
  const Battle& battle_;
  const Stands stands_;
  std::array<Actor, places> actors_;
  SeenBlow blow_;
  double began_, last_, ended_ = 0;
  double heros_life_, heros_strength_;  // a frame ago
  enum class Outcome { open, won, lost } outcome_ = Outcome::open;
};
