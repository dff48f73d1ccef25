#pragma once
#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <string>

#include "runtime/value.h"

// What only builders and hosts of the game need. An entry of its name in save/config/config.json starts a tool with the
// game; without one it costs nothing.
//
//   static const Tool profiler{"profiler", [](const json& entry) { ... }};
class Tool {
 public:
  using Start = void (*)(const nlohmann::json& entry);
  Tool(std::string name, Start);
};
void start_tools();

// Serves a tool that runs: once a frame from now on, until it gives false.
void each_frame(std::function<bool()> serve);
void serve_tools();

// Set by a tool: the program ends as if the player had left, and begins anew.
inline bool begins_anew = false;

// The arguments of a command that takes as many as it is given.
List given(List arguments);

// A tool may hold the game in the middle of a frame. Whoever shows it sets this, to keep the window alive meanwhile;
// false when the player has closed it.
inline std::function<bool()> while_held;
