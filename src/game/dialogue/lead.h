#pragma once
#include "game/codes.h"

// The lead of a dream: while this lives, he speaks and answers in the hero's place.
class InHerosPlace {
 public:
  explicit InHerosPlace(Person);
  ~InHerosPlace();
  InHerosPlace(const InHerosPlace&) = delete;
};
