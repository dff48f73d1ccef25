#include "game/saves/globalsave.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/foreign.h"
#include "game/saves/snapshot.h"
#include "runtime/as_json.h"
#include "runtime/log.h"

using nlohmann::json;
constexpr int version = 1;

static std::filesystem::path file() { return slot_file(0).parent_path().parent_path() / "globalsave.json"; }

static json defaults() {
  json all{{"金元宝", 200}, {"帐号武学等级上限", 30}, {"自创武学数上限", 20}, {"可用剧本", {0x103c0008, 0x103c0002}}};
  for (const char* map :
       {"武学上限", "成就完成", "图鉴完成", "引导完成", "存档信息", "周目信息", "Version", "第一次引导", "已搜集门派",
        "已搜集武学", "已搜集天赋", "已搜集物品", "已搜集角色", "已搜集立绘", "已搜集模型", "已搜集角色品质"})
    all[map] = json::object();
  return all;
}

// True when all of the file came over the defaults.
static bool read_over(json& shared) {
  const auto text = read_file(file());
  if (!text) return false;
  try {
    const json read = understood(*text);
    if (read.at("version") != version) throw std::runtime_error("Version is not same!!!");
    shared.update(read.at("global"));
    return true;
  } catch (const std::exception& wrong) { log_row(Level::error, std::string("globalsave.json: ") + wrong.what()); }
  std::error_code stays;
  std::filesystem::rename(file(), file().string() + ".old", stays);
  return false;
}

static json& shared() {
  static json all = [] {
    json first = defaults();
    read_over(first);
    return first;
  }();
  return all;
}

// The four slots of a scenario, made when the first of them is spoken of.
static json& slots_of(int scenario) {
  json& scenarios = shared()["存档信息"];
  if (!scenarios.is_object()) scenarios = json::object();
  json& slots = scenarios[std::to_string(scenario)];
  const auto is_map = [](const json& slot) { return slot.is_object(); };
  if (!slots.is_array() || slots.size() != 4 || !std::ranges::all_of(slots, is_map)) slots = json(4, json::object());
  return slots;
}

const Command<Value(std::string)> GetGlobalValue("GetGlobalValue", [](std::string key) {
  return from_json(shared().value(key, json()));
});
const Command<void(std::string, Value)> SetGlobalValue("SetGlobalValue", [](std::string key, Value value) {
  if (!key.empty()) shared()[key] = to_json(value);
});
const Command<void(int, int, std::string, Value)> SetGlobalSaveInfo("SetGlobalSaveInfo", [](int scenario, int slot,
                                                                                            std::string key,
                                                                                            Value value) {
  if (slot >= 1 && slot <= 4 && !key.empty()) slots_of(scenario)[std::size_t(slot - 1)][key] = to_json(value);
});

void forget_slot(int scenario, int slot) {
  if (slot >= 1 && slot <= 4) slots_of(scenario)[std::size_t(slot - 1)] = json::object();
}

const Command<void()> SaveGlobalInfo("SaveGlobalInfo", [] {
  const json all{{"version", version}, {"global", shared()}};
  if (const auto wrong = write_file(file(), all.dump())) log_row(Level::error, "globalsave.json: " + wrong.message());
});
const Command<void()> ClearGlobalSave("ClearGlobalSave", [] { shared() = defaults(); });
const Command<bool()> InitSaveInfo("InitSaveInfo", [] {
  ClearGlobalSave();
  return read_over(shared());
});
