#pragma once
#include <initializer_list>
#include <utility>
#include <vector>

#include "runtime/record.h"

// What goes along from one life into the next: taken before the base of a new game is loaded, given back after it.
class Inheritance {
 public:
  // Equipment, and loose state of the game.
  void take(const List& pieces);
  void take(std::initializer_list<Field> keys);

  void give_keys() const;
  void give_equipment() const;

 private:
  struct Piece {
    Rec model;
    std::vector<std::pair<Field, Value>> values;
  };
  std::vector<Piece> pieces_;
  std::vector<std::pair<Field, Value>> keys_;
};

// The seals that have come along work, and the marks of the storylines begin anew once all fifteen are perfect.
void renew_storylines();
