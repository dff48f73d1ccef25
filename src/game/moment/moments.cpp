#include "game/moment/moments.h"

#include <algorithm>
#include <deque>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/foreign.h"
#include "engine/numbers.h"
#include "game/hero/hero.h"
#include "game/moment/journal.h"
#include "game/saves/folder.h"
#include "game/saves/globalsave.h"
#include "game/saves/saves.h"
#include "game/saves/snapshot.h"
#include "names/fields.h"
#include "runtime/as_json.h"
#include "runtime/log.h"
#include "runtime/program.h"

using nlohmann::json;

// False while an old moment is lived again, and while the game forbids it.
static bool may_keep() {
  if (!keeps_journal()) throw std::runtime_error("moments are kept only with \"journal\": true in config.json");
  return !game_clock.again && !misc[F::nosave];
}

static void log_wrong(const std::string& what) { log_row(Level::error, "Error! " + what); }

// ---- Slots

static std::optional<int> chosen_slot;

// Without a choice it is the hero's own.
static int slot_of(const Value& slot) {
  return slot.has() ? whole_number(slot) : chosen_slot.value_or(hero[存档位置].whole());
}

// A text that is no number chooses none.
static void choose_slot(Value slot) {
  if (slot.kind() == Value::Kind::text) {
    const auto number = number_in(slot.text());
    slot = number ? Value(*number) : Value();
  }
  chosen_slot = slot.has() ? std::optional(whole_number(slot)) : std::nullopt;
}
const Command<void(Value)> SetCurSaveIdx("SetCurSaveIdx", choose_slot);
static const Command<Value()> GetCurSaveIdx("GetCurSaveIdx",
                                            [] { return chosen_slot ? Value(*chosen_slot) : Value(); });

// ---- A slot's list: its files, the newest first, and what else is known of each

constexpr int most_files = 10;
constexpr std::size_t largest = 64 << 20;

static std::string name_of(int slot, int number) { return std::to_string(slot) + '_' + std::to_string(number); }
static std::filesystem::path list_file(int slot) { return GetSavePath(std::to_string(slot)); }

static void write_list(int slot, const json& list) {
  if (const auto wrong = write_file(list_file(slot), list.dump())) log_wrong(wrong.message());
}

// From the files that are there. They tell their size, not their age.
static json recover_list(int slot) {
  std::vector<json> found;
  for (int number = 0; number < most_files; ++number) {
    const std::string name = name_of(slot, number);
    std::error_code missing;
    const auto size = std::filesystem::file_size(GetSavePath(name), missing);
    if (!missing) found.push_back({{"name", name}, {"verified", true}, {"len", size}});
  }
  std::ranges::stable_sort(found, std::greater(), [](const json& entry) { return entry["len"].get<double>(); });
  write_list(slot, found);
  return found;
}

static auto is_called(const std::string& name) {
  return [name](const json& entry) { return entry.is_object() && entry.value("name", json()) == name; };
}

static json list_of(int slot) {
  const auto text = read_file(list_file(slot), 1 << 20);
  if (!text) return json::array();
  json list;
  try {
    list = understood(*text);
  } catch (const std::exception&) { return recover_list(slot); }
  const auto names_a_file = [=](const json& entry) {
    for (int number = 0; number < most_files; ++number)
      if (is_called(name_of(slot, number))(entry)) return true;
    return false;
  };
  return list.is_array() && std::ranges::all_of(list, names_a_file) ? list : recover_list(slot);
}

// The first number that is free, otherwise that of the oldest file.
static std::string next_name(int slot, const json& list) {
  for (int number = 0; number < most_files; ++number)
    if (std::ranges::none_of(list, is_called(name_of(slot, number)))) return name_of(slot, number);
  return list.back()["name"];
}

static void take_out(json& list, const std::string& name) {
  std::erase_if(list.get_ref<json::array_t&>(), is_called(name));
}
static void delete_save(Value in, std::string name) {
  const int slot = whole_number(in);
  json list = list_of(slot);
  if (std::ranges::none_of(list, is_called(name))) return;
  take_out(list, name);
  if (list.empty()) remove_file(list_file(slot));
  else write_list(slot, list);
  remove_file(GetSavePath(name));
}

// What is known comes in pairs: [["battle-save-type", 1]].
static json map_of(const Value& pairs) {
  json map = json::object();
  if (pairs.has())
    for (const Value& pair : pairs.list()) map[pair.list().at(0).text()] = to_json(pair.list().at(1));
  return map;
}

static void delete_all(Value slot) {
  for (const json& entry : list_of(whole_number(slot))) delete_save(slot, entry["name"]);
  forget_slot(GetCurScript(), whole_number(slot));
  SaveGlobalInfo();
  trig_event("save_delete", {slot});
}

static Value told(const json& list) { return from_json(list); }
static const Command<Value(Value)> GetSaveInfo("GetSaveInfo",
                                               [](Value slot) { return told(list_of(whole_number(slot))); }),
    RecoverSaveInfo{"RecoverSaveInfo", [](Value slot) { return told(recover_list(whole_number(slot))); }};
static const Command<void(Value, std::string)> DeleteSave("DeleteSave", delete_save);
static const Command<void(Value)> FullDeleteSave("FullDeleteSave", delete_all);

// ---- Saving

namespace {
struct Order {
  int slot;
  json known;            // for the list
  bool prepared = true;  // such a one may be refused
};
}  // namespace
static std::optional<Order> ordered;
static std::string ordered_name;  // of a moment with a name of its own
static std::deque<int> battles;   // moments of these kinds are due, one a frame

// With its slot's list, if it has one.
static void write_moment(const std::string& name, const std::vector<NewFile>& beside) {
  const std::string moment = packed(this_moment());
  if (moment.size() > largest) return log_wrong("This story is too long for " + name);
  const std::string bytes = zipped(moment), path = GetSavePath(name);
  std::vector<NewFile> files{{path, bytes}};
  files.insert(files.end(), beside.begin(), beside.end());
  if (const auto wrong = write_files(files)) return log_wrong("Can't write " + name + ": " + wrong.message());
  SaveGlobalInfo();
  req_save(bytes);
}

static void save_moment(const Order& order) {
  json list = list_of(order.slot), entry = order.known;
  const std::string name = next_name(order.slot, list);
  take_out(list, name);
  entry.update({{"name", name}, {"verified", true}});
  list.insert(list.begin(), entry);
  const std::string listed = list.dump();
  write_moment(name, {{list_file(order.slot), listed}});
}

// File and list are on the disk at once, whole: nothing is left to verify afterwards.
static void save(Value slot, bool verifies) {
  if (may_keep() && !verifies) ordered = {slot_of(slot), {}, false};
}
static void prepare_save(Value known) {
  if (may_keep()) ordered = {slot_of({}), map_of(known)};
}
static void save_extra(Value, int kind) { prepare_save(List{List{"battle-save-type", kind}}); }
static void prepare_extra(int kind) {
  if (keeps_journal() && !game_clock.again) battles.push_back(kind);
}
static const Command<void(Value, bool), 0> Save("Save", save);
static const Command<void(Value), 0> PrepareSave("PrepareSave", prepare_save);
static const Command<void(Value, int)> ExtraSave("ExtraSave", save_extra);
const Command<void(int)> PrepareExtraSave("PrepareExtraSave", prepare_extra);

// Under a name of one's own, which no slot writes over. Those of the game's files begin with a digit or have an ending.
static const Command<void(std::string)> WriteSaveFile("WriteSaveFile", [](std::string name) {
  if (name.empty() || std::isdigit(static_cast<unsigned char>(name[0])) || name.find('.') != name.npos)
    throw std::runtime_error("a moment of one's own can't be called \"" + name + '"');
  if (may_keep()) ordered_name = name;
});

static const Command<void(bool)> SetCanSave("SetCanSave", [](bool can) { misc.set(F::can_save, can); });
static const Command<bool()> GetCanSave("GetCanSave", [] { return misc[F::can_save] != false; });

// ---- Loading

static std::optional<Moment> found;

static bool load_bytes(std::string bytes) {
  if (!may_keep()) return false;
  try {
    found = unpacked_moment(unzipped(bytes, largest));
    return true;
  } catch (const std::exception& wrong) {
    log_wrong(wrong.what());
    return false;
  }
}
static bool load_file(std::string name) {
  const auto bytes = read_file(GetSavePath(name), largest);
  if (!bytes) log_wrong("Attempt to load nonexistent save file: " + name);
  return bytes && load_bytes(*bytes);
}
static const Command<bool(std::string)> LoadBuff("LoadBuff", load_bytes), LoadSaveFile{"LoadSaveFile", load_file};

static bool load_newest(Value scenario, Value slot, Value match) {
  SetCurScript(scenario);
  SetCurSaveIdx(slot);
  const json list = list_of(slot_of(slot)), wanted = map_of(match);
  if (list.empty()) log_wrong("Attempt to load nonexistent save file: " + slot.shown());
  return std::ranges::any_of(list, [&](const json& entry) {
    json more = entry;
    more.update(wanted);
    return more == entry && load_file(entry["name"]);
  });
}
const Command<bool(Value, Value, Value), 2> Load("Load", load_newest);

static void load_extra(Value slot, Value kind) {
  if (!may_keep()) return;
  const Value match = kind.has() ? Value(List{List{"battle-save-type", kind}}) : Value();
  if (Load(GetCurScript(), slot_of(slot), match)) return;
  trig_event("saved");
  trig_event("extrasaved");
}
static const Command<void(Value, Value), 0> ExtraLoad("ExtraLoad", load_extra);

// No autosave is due any more: it would put the old game over a newer one.
static void come_back(Moment moment) {
  relive(std::move(moment));
  misc.set(F::自动存档, Value());
  leave_autosave_alone();
  InitSaveInfo();
  trig_event("loaded", {slot_of({})});
  trig_event("saved", {slot_of({})});
  for (const char* event : {"extrasaved", "所有动画播放结束", "界面_关闭月度演化"}) trig_event(event);
}

// ---- Between two frames

void serve_moments() {
  if (!keeps_journal()) return;
  if (auto moment = std::exchange(found, std::nullopt)) come_back(std::move(*moment));
  if (const auto order = std::exchange(ordered, std::nullopt)) {
    if (!order->prepared || GetCanSave()) save_moment(*order);
    trig_event("saved");
  }
  if (const std::string name = std::exchange(ordered_name, ""); !name.empty()) write_moment(name, {});
  if (battles.empty()) return;
  if (GetCanSave()) save_extra({}, battles.front());
  battles.pop_front();
  trig_event("extrasaved");
}
