// The machine's settings, for stories, the console and scenes.
#include <nlohmann/json.hpp>

#include "engine/settings.h"
#include "runtime/as_json.h"
#include "runtime/command.h"

static const Command<void(std::string, Value)> SetConfig("SetConfig", [](std::string name, Value value) {
  keep_setting(name, to_json(value));
});
static const Command<Value(std::string)> GetConfig("GetConfig",
                                                   [](std::string name) { return from_json(setting(name)); });
