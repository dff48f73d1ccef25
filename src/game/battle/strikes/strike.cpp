#include "game/battle/strikes/strike.h"

#include "game/battle/strikes/steps.h"

Blow strike(Fighter striker, Fighter target, Art art) {
  if (striker.is_hero()) return hero_strikes(target, art);
  return target.is_hero() ? hero_is_struck(striker, art) : others_strike(striker, target, art);
}

// ---- For those who ask by name: the damage and the four words.

static List told(const Blow& blow) {
  List all{blow.damage};
  for (const std::string& words : blow.words) all.push_back(words);
  return all;
}
static bool exist(Person person, int art) { return person.number > 0 && art > 0 && Art::at(art).record(); }

const Command<List(Person, int), 0> magic_power1("magic_power1", [](Person target, int art) {
  return told(exist(target, art) ? hero_strikes({target}, Art::at(art)) : Blow());
});
const Command<List(Person, Person, int), 0> magic_power2("magic_power2", [](Person striker, Person target, int art) {
  return told(exist(striker, art) && target.number > 0 ? others_strike({striker}, {target}, Art::at(art)) : Blow());
});
const Command<List(Person, int), 0> magic_power3("magic_power3", [](Person striker, int art) {
  return told(exist(striker, art) ? hero_is_struck({striker}, Art::at(art)) : Blow());
});
