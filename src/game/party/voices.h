#pragma once
#include <string>

#include "game/codes.h"

// How each who can join speaks with the hero on the party screen; one voice does for all others. 【】 stands for the
// thing that they speak of, and in `won` for the hero's surname.
struct Voice {
  Person who;

  // A feast: what he would like now isn't there, or it is. Who has no favourite says so in `longs`.
  const char *longs, *relishes = "";

  // A gift: he asks for what the hero carries, is refused, or thanks. He takes nothing that is worn. He still looks for
  // something, or needs nothing more.
  const char *asks, *denied, *thanks, *worn, *seeks, *satisfied;

  // Healing: there is nothing to heal, or it is done.
  const char *unhurt, *healed;

  // He has beaten the hero in a spar.
  const char* won;

  // He is asked to leave: he can't believe it, goes, or hears that it was a joke.
  const char *protests, *leaves, *stays;
};
const Voice& voice_of(Person);

// The line with its thing named. Some heroes have no surname: then it goes without.
std::string about(const char* line, const std::string& thing);
