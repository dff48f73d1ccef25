#pragma once
#include "engine/stage.h"
#include "runtime/command.h"

// Screens as game logic opens and closes them. `addUI` gives a finished screen: its component can be used at once.
Node& addUI(const std::string& name);
inline Node* getUI(std::string_view name) { return stage.get(name); }
void removeUI(const std::string& name);
// This one and no other.
Node& changeUI(const std::string& name);

// The component of a shown screen's root: screen<SaveScreen>("v_save").
template <typename C>
C& open_screen(const std::string& name) {
  return addUI(name).as<C>();
}
template <typename C>
C* shown_screen(std::string_view name) {
  Node* root = getUI(name);
  return root ? dynamic_cast<C*>(root->component()) : nullptr;
}

// Shows a screen, waits until it raises this event, and takes it away.
void ask_screen(const std::string& name, std::string_view event);

// What a screen keeps for a save of the screens. It is gone when the screen is removed.
Value& screen_data(const std::string& name);
// The shown screens that keep something, from bottom to top; `load_ui` shows them again, and no others.
Value save_ui();
void load_ui(const Value& saved);
