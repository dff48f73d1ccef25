// Events to and from other programs on the desk: an editor, a stream's overlay. Each line is an event as a JSON array,
// its name first. An entry of "wires" in the settings names such a program, the events it is told, and those it may
// raise: docs/wires.md.
#include <nlohmann/json.hpp>
#include <set>

#include "engine/foreign.h"
#include "engine/settings.h"
#include "runtime/as_json.h"
#include "runtime/log.h"
#include "runtime/program.h"
#include "tools/tool.h"
#include "tools/wires/network.h"

using network::Connection;
using nlohmann::json;

struct Project {
  Connection& line;
  std::set<std::string> tells, hears;
};
static std::map<std::string, Project> projects;

static void tell(const Project& project, const std::string& event, const List& arguments) {
  json told = json::array({event});
  for (const Value& argument : arguments) told.push_back(to_json(argument));
  sendline(project.line, told.dump(-1, ' ', false, json::error_handler_t::replace));
}

static void remote_event(const Project& project, std::string_view text) {
  const json told = understood(text);
  if (!told.is_array() || told.empty() || !told[0].is_string()) throw std::runtime_error("what came is no event");
  if (!project.hears.contains(told[0]))
    throw std::runtime_error("it may not raise " + told[0].dump(-1, ' ', true).substr(0, 100));
  List arguments = from_json(told).list();
  arguments.erase(arguments.begin());
  trig_event(told[0].get<std::string>(), arguments);
}

static void follow_events() {
  static bool follows = false;
  if (std::exchange(follows, true)) return;
  on_event = [others = std::move(on_event)](const std::string& name, const List& arguments) {
    if (others) others(name, arguments);
    for (const auto& [_, project] : projects)
      if (project.line.state != Connection::off && project.tells.contains(name)) tell(project, name, arguments);
  };
}

static void connect_all(const json& entries) {
  for (const auto& [name, entry] : entries.items()) {
    const auto events = [&entry](const char* which) { return entry.value(which, std::set<std::string>()); };
    Connection& line = network::connect(entry.value("ip", "127.0.0.1"), entry.at("port"));
    if (const auto old = projects.find(name); old != projects.end()) {
      if (&old->second.line != &line) close(old->second.line);
      projects.erase(old);
    }
    const Project& project = projects.emplace(name, Project{line, events("tells"), events("hears")}).first->second;
    line.unpack = network::unpack_line;
    line.recv = [&project](Connection&, std::string_view text) { remote_event(project, text); };
    if (!project.tells.empty()) follow_events();
  }
}

// Calls them all anew: for one that was started after the game.
static const Command<void()> wires("wires", [] { connect_all(setting("wires")); });
static const Tool tool{"wires", connect_all};

// Tells a program an event that nobody here hears.
static const Command<void(std::string, std::string, Value, Value, Value, Value), 2> rpt_event(
    "rpt_event", [](std::string project, std::string event, Value a, Value b, Value c, Value d) {
      const auto at = projects.find(project);
      if (at == projects.end()) return log_row(Level::error, "no wire leads to " + project);
      tell(at->second, event, given({a, b, c, d}));
    });
