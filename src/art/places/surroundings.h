#pragma once
// What lies around the things of a place: by its word, which may be empty. Throw std::invalid_argument when there is no
// such backdrop, ground, wall or weather.
#include "art/places/scene.h"

namespace atelier::places {

Scene::View backdrop(std::string_view word);
Scene::View ground(std::string_view word);
Scene::View wall(std::string_view word);
Scene::View weather(std::string_view word);

void sky(Scene&);
// The finest threads of the paper.
void fibres(Scene&);

struct Painting {
  std::string_view word;
  Scene::View paint;
};

}  // namespace atelier::places
