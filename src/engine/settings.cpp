#include "engine/settings.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"

using nlohmann::json;

static std::filesystem::path settings_file() { return writable_folder() / "save" / "config" / "config.json"; }

// What can't be read is no setting: the game starts all the same.
static json all_settings() {
  const json all = json::parse(read_file(settings_file(), 1 << 20).value_or("{}"), nullptr, false);
  return all.is_object() ? all : json::object();
}

json setting(const std::string& name) { return all_settings().value(name, json()); }

void keep_setting(const std::string& name, const json& value) {
  json all = all_settings();
  all[name] = value;
  write_file(settings_file(), all.dump(2) + "\n");
}
