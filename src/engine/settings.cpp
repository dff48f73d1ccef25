#include "engine/settings.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/foreign.h"

using nlohmann::json;

static std::filesystem::path settings_file() { return writable_folder() / "save" / "config" / "config.json"; }

// Comments may stand in it, as in the tables. Throws what is wrong.
static json written() {
  json all = understood(read_file(settings_file(), 1 << 20).value_or("{}"));
  return all.is_object() ? all : throw std::runtime_error("no { } around the settings");
}

std::string fault_in_settings() try {
  written();
  return "";
} catch (const std::exception& wrong) { return wrong.what(); }

// What can't be read is no setting: the game starts all the same.
json setting(const std::string& name) try { return written().value(name, json()); } catch (const std::exception&) {
  return {};
}

void keep_setting(const std::string& name, const json& value) {
  json all = json::object();
  try {
    all = written();
  } catch (const std::exception&) {
    std::error_code stays;
    rename(settings_file(), settings_file().string() + ".old", stays);
  }
  if (std::exchange(all[name], value) != value) write_file(settings_file(), all.dump(2) + "\n");
}
