#include "art/places/props/props.h"

#include <algorithm>

#include "art/places/places.h"
#include "art/tables.h"

namespace atelier::places {

namespace {

const std::vector<Prop>& all() {
  static const std::vector<Prop> all = [] {
    std::vector<Prop> everything;
    for (const auto* family :
         {&across, &animals, &beds,          &boats,     &cliffs, &crowds, &doors,    &evergreens,
          &graves, &halls,   &houses,        &kitchen,   &lights, &plants, &practice, &rocks_and_caves,
          &seats,  &shelves, &statues,       &stonework, &tables, &temple, &tents,    &treasures,
          &trees,  &village, &wall_pictures, &gates,     &waters, &ways,   &windows})
      everything.insert(everything.end(), family->begin(), family->end());
    return everything;
  }();
  return all;
}

}  // namespace

void Prop::paint(Scene& s, Point at, double size, Look look) const {
  if (const auto* varied = std::get_if<1>(&painter)) s.put(*varied, at, size, look);
  else s.put(std::get<0>(painter), at, size);
}

const Prop& prop(std::string_view word) { return called(word, all()); }

void part_look(std::string& look, std::string& words) {
  const auto known = [&](const Prop& p) { return p.word == words; };
  const auto space = words.find(' ');
  if (space == words.npos || std::any_of(all().begin(), all().end(), known)) return void(prop(words));
  look = words.substr(0, space);
  words.erase(0, space + 1);
  const std::vector<Look>& looks = prop(words).looks;
  if (std::find(looks.begin(), looks.end(), look) == looks.end())
    throw std::invalid_argument("no " + words + " is '" + look + "'");
}

std::vector<std::string> words() {
  std::vector<std::string> list;
  for (const Prop& p : all()) {
    std::string line(p.word);
    for (const Look& look : p.looks) line += (&look == &p.looks[0] ? ": " : ", ") + std::string(look);
    list.push_back(line);
  }
  return list;
}

}  // namespace atelier::places
