#pragma once
#include <map>
#include <memory>
#include <string>

// A player who tries, by mouse and keys: he joins whoever asks him, learns what he is taught, takes notices from the
// board, sees the world, gathers friends and climbs the summit whenever he has grown. If he can't clear a life in a
// reasonable time, then the world's own numbers are wrong.
class SensiblePlayer {
 public:
  struct Wishes {
    unsigned seed = 3;      // another one makes other lives
    std::string sect = {};  // 武当, 桃花岛 or 无门派, as from the second life on; else whoever asks him first
    std::string hardness = "普通";  // of later lives
  };
  explicit SensiblePlayer(Wishes);
  ~SensiblePlayer();

  // Of those that hang on the board once: how many he took in a year, and how many of these are done with.
  struct Notices {
    int taken = 0, finished = 0;
  };
  struct Life {
    bool cleared;
    double hours;  // what it would have taken somebody who reads and thinks
    int year, level, summits_lost;
    double at_the_wood;              // the share of his hours that he gave to the wooden men
    double summit_battles;           // minutes, the mean of the four longest
    double after_a_year;             // his life when the second year began
    std::map<int, Notices> notices;  // by year
    std::string art, breath;         // that he ended with
  };
  // Until the game is cleared, or so many hours have passed.
  Life live(double most_hours);
  void begin_the_next();

 private:
  class Self;
  std::unique_ptr<Self> self_;
};
