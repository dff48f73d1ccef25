#pragma once
#include "engine/node.h"

// A list, so many things on a page. Two arrows turn its pages, and the number of the open one stands between them.
class Pages {
 public:
  enum Way { round, straight };  // whether the last page leads back to the first
  explicit Pages(int places, Way way = round) : places_(places), way_(way) {}

  // 0 when there is nothing.
  int open() const { return open_; }
  int all() const { return all_; }
  // There are so many things now. True when the open page had to be left.
  bool offer(int things);
  void turn(int by);
  void to_first() { open_ = all_ > 0; }
  // How many of its places are filled on the open page, and which thing is at one of them; both count from 1.
  int filled() const;
  int thing(int place) const { return (open_ - 1) * places_ + place; }

  void show(Node& back, Node& number, Node& on) const;

 private:
  int places_, things_ = 0, open_ = 1, all_ = 0;
  Way way_;
};
