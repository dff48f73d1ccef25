#include "tools/tool.h"

#include <nlohmann/json.hpp>
#include <utility>
#include <vector>

#include "engine/settings.h"
#include "runtime/log.h"

static std::vector<std::pair<std::string, Tool::Start>>& tools() {
  static std::vector<std::pair<std::string, Tool::Start>> all;
  return all;
}

Tool::Tool(std::string name, Start start) { tools().emplace_back(std::move(name), start); }

void start_tools() {
  if (const std::string wrong = fault_in_settings(); !wrong.empty()) log_row(Level::error, "config.json: " + wrong);
  for (const auto& [name, start] : tools()) try {
      if (const nlohmann::json entry = setting(name); !entry.is_null()) start(entry);
    } catch (const std::exception& wrong) { log_row(Level::error, name + " did not start: " + wrong.what()); }
}

static std::vector<std::function<bool()>> served;

void each_frame(std::function<bool()> serve) { served.push_back(std::move(serve)); }

void serve_tools() {
  // One that is served may start another.
  for (std::size_t i = 0; i < served.size();) {
    std::function<bool()> serve = std::move(served[i]);
    if (serve()) served[i++] = std::move(serve);
    else served.erase(served.begin() + std::ptrdiff_t(i));
  }
}

List given(List arguments) {
  while (!arguments.empty() && !arguments.back().has()) arguments.pop_back();
  return arguments;
}
