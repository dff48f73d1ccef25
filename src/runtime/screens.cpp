#include "runtime/screens.h"

#include <map>

#include "runtime/actions.h"
#include "runtime/program.h"

static std::map<std::string, Value>& kept_data() {
  static std::map<std::string, Value> all;
  return all;
}
Value& screen_data(const std::string& name) { return kept_data()[name]; }

Node& addUI(const std::string& name) {
  if (Node* shown = getUI(name)) return *shown;
  Node& screen = stage.add(name);
  trig_event("UI_added", {name});
  return screen;
}

void removeUI(const std::string& name) {
  if (const Node* screen = getUI(name)) end_actions_on(*screen);
  stage.remove(name);
  kept_data().erase(name);
  trig_event("UI_removed", {name});
}

static void clear_stage() {
  for (const auto& screen : std::vector(stage.screens())) end_actions_on(*screen);
  stage.clear();
}

Node& changeUI(const std::string& name) {
  clear_stage();
  return addUI(name);
}

Value save_ui() {
  List saved;
  for (const auto& screen : stage.screens())
    if (const auto kept = kept_data().find(screen->name); screen->visible && kept != kept_data().end())
      saved.push_back(List{screen->name, kept->second});
  return saved;
}

void load_ui(const Value& saved) {
  clear_stage();
  kept_data().clear();
  for (const Value& screen : saved.list()) {
    const std::string& name = screen.list().at(0).text();
    screen_data(name) = screen.list().at(1);
    addUI(name);
  }
}

void ask_screen(const std::string& name, std::string_view event) {
  // Taken away also when the story that asked is over.
  struct Shown {
    const std::string& name;
    ~Shown() { removeUI(name); }
  } shown{name};
  addUI(name);
  wait1(event);
}

const Command<void(std::string)> add_screen("addUI", [](std::string name) { addUI(name); });
const Command<void(std::string)> remove_screen("removeUI", [](std::string name) { removeUI(name); });
