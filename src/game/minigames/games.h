#pragma once
// What the games within the game have in common. Each has one file here: what can be won, its screen, and the command
// whose loop plays it. A click that comes while the loop does something else is gone.
#include <array>
#include <functional>
#include <span>
#include <string>

#include "engine/widgets/deliberate.h"
#include "game/codes.h"
#include "runtime/program.h"
#include "runtime/screens.h"

// A game's screen, for as long as its loop runs.
template <class Screen>
class Played {
 public:
  explicit Played(const char* name) : root_(addUI(name).shared_from_this()) {}
  ~Played() { removeUI(root_->name); }
  Played(const Played&) = delete;
  Screen* operator->() const { return &root_->as<Screen>(); }
  Screen& operator*() const { return root_->as<Screen>(); }

 private:
  const std::shared_ptr<Node> root_;
};

// Such a screen tells a hint every now and then. The nodes of its layout are parts: hint, time_left, remark.
class GameScreen : public Component {
 public:
  using Hints = std::array<const char*, 7>;
  static constexpr double an_hour = 58000, no_limit = 0;
  GameScreen(const Hints& hints, double milliseconds) : hints_(hints), lasts_(milliseconds) {}

  double left() const;  // of its time, in milliseconds
  void lose(double milliseconds) { ends_ -= milliseconds; }
  // Whether the player does it as long as there is time, and within so much of it.
  bool does(const EventName&, double within = an_hour) const;

  void say(const std::string& words) const;  // the hero

 protected:
  void start() override;
  void update() override;

 private:
  const Hints& hints_;
  double lasts_, ends_ = 0, next_hint_ = 0;
  bool hurries_ = false;
};

// A number leaps out of what was struck, and fades.
void leap(Node& number, const std::string& text, double size = 1);
// What was won flies from a node of this screen to where it is counted.
void send(Node& screen, std::uint32_t picture, const Node& from, Node& counter);

// All that can be won stands at the right: pictures, names and how many there are of each, pale as long as none.
void name_winnings(const Node& screen, std::span<const Item>);
void count_winnings(const Node& screen, int kind, int count);

// Two forces that rise side by side, each at its own pace, and begin anew above 100. A blow has what both show.
struct Forces {
  int strength = 0, breath = 0;

  int sum() const { return strength + breath; }
  bool great() const { return sum() >= 150; }  // one blow of eight, for who doesn't look
  void begin();
  void rise();
  void show(const Node& screen, bool golden) const;
};

// Something hard gives way to blows. Both forces rise until he strikes, and stand still until that blow is done.
class HardWork : public GameScreen {
 public:
  // Waits for the next blow: false when the time is up before.
  bool strikes();
  const Forces& forces() const { return forces_; }

 protected:
  HardWork(const Hints& hints, double milliseconds, EventName blow, int whole)
      : GameScreen(hints, milliseconds), blow_(std::move(blow)), whole_(whole) {}
  void start() override;
  void update() override;
  void mouse_down(Node&) override;
  void show_left(int of_the_whole) const;
  // Whoever struck at the right moment sees and hears it.
  void tell_power(Node& number) const;

 private:
  const EventName blow_;
  const int whole_;
  Forces forces_;
  bool waits_ = false;
};

// Tells the seconds left at each beat and waits for the event: false when the time was up before. What is left stays in
// misc as 计时器, less than 0 after that.
bool in_time(EventName, double seconds, double beat, const std::function<void(int seconds)>& tell);

// Whoever calls a puzzle done that isn't hears so first. If he says it again before he touches anything, he gives up.
class LastWord {
 public:
  bool meant(bool done);
  void take_back() { warned_ = false; }

 private:
  bool warned_ = false;
  Deliberate clicks_;
};

// The player puts a puzzle right, gives up, or the time is up: 拼图结果 in misc says whether it was solved. Who needs
// no more than half the time gets something to wear.
struct Puzzle {
  const char *screen, *over;  // its event
  double seconds;
  std::uint32_t music;
  const char* solved;
};
void play_against_the_clock(const Puzzle&);
