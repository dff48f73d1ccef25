// The machine's settings, for stories, the console and scenes.
#include <nlohmann/json.hpp>

#include "engine/settings.h"
#include "runtime/command.h"

using nlohmann::json;

static json to_json(const Value& value) {
  switch (value.kind()) {
    case Value::Kind::number:
      return value.number();
    case Value::Kind::truth:
      return value == true;
    case Value::Kind::text:
      return value.text();
    default:
      return {};
  }
}
static Value from_json(const json& setting) {
  if (setting.is_boolean()) return setting.get<bool>();
  if (setting.is_number()) return setting.get<double>();
  if (setting.is_string()) return setting.get<std::string>();
  return {};
}

static const Command<void(std::string, Value)> SetConfig{
    "SetConfig", [](std::string name, Value value) { keep_setting(name, to_json(value)); }};
static const Command<Value(std::string)> GetConfig{"GetConfig",
                                                   [](std::string name) { return from_json(setting(name)); }};
