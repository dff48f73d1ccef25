#include "runtime/screens.h"

#include "runtime/program.h"

Node& addUI(const std::string& name) {
  if (Node* shown = getUI(name)) return *shown;
  Node& screen = stage.add(name);
  trig_event("UI_added", {name});
  return screen;
}

void removeUI(const std::string& name) {
  stage.remove(name);
  trig_event("UI_removed", {name});
}

void ask_screen(const std::string& name, std::string_view event) {
  // Taken away also when the story that asked is over.
  struct Shown {
    const std::string& name;
    ~Shown() { stage.remove(name); }
  } shown{name};
  addUI(name);
  wait1(event);
}

const Command<void(std::string)> add_screen{"addUI", [](std::string name) { addUI(name); }};
const Command<void(std::string)> remove_screen{"removeUI", [](std::string name) { removeUI(name); }};
