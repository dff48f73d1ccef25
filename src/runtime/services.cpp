// Small services that a table, a scene or the console calls by name.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <map>

#include "engine/clock.h"
#include "engine/component.h"
#include "engine/files.h"
#include "engine/json.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "names/fields.h"
#include "runtime/command.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "runtime/world.h"

// ---- Tables and records

static const Command<std::string(int)> GetTextOwner("GetTextOwner", [](int type) {  // 0x1003: o_body
  const auto slot = std::size_t(type - 0x1001);
  return std::string(slot < table_names.size() ? table_names[slot] : "");
});
static const Command<int(std::string)> QuerySize("QuerySize", [](std::string name) { return int(table(name).size()); });
static const Command<Value(std::string, int)> QueryIndex("QueryIndex", [](std::string name, int position) -> Value {
  const auto all = table(name);
  if (position < 1 || position > int(all.size())) return {};
  return all[std::size_t(position - 1)];
});
// A piece made in play equals its model.
static const Command<bool(Rec, Rec)> CompareInst("CompareInst", [](Rec one, Rec other) {
  return one.exists() && model_of(one) == model_of(other);
});

// A table's fields as its file declares them: [["名称", "text"], ["数量", "whole 0..999 = 0"]].
static std::string as_written(const Written& kind) {
  if (kind.kind == Written::Kind::word) return kind.word;
  std::string parts;
  const auto add = [&](const std::string& part) { parts += (parts.empty() ? "" : ", ") + part; };
  for (const Written& element : kind.list) add(as_written(element));
  for (const auto& [name, part] : kind.fields) add(name + ": " + as_written(part));
  return kind.kind == Written::Kind::list ? '[' + parts + ']' : '{' + parts + '}';
}
static const Command<List(std::string)> GetDBDef("GetDBDef", [](std::string name) {
  List all;
  if (!world.table(name)) return all;
  if (name == "o_role_mod") name = "o_role";  // the same people as they were at first
  const Written file = read_json(data_folder() / "tables" / (name + ".json"));
  for (const auto& [field, kind] : file.field("fields")->fields) all.push_back(List{field, as_written(kind)});
  return all;
});

// All that a record holds just now.
static const Command<Entry(Rec)> readAllData("readAllData", [](Rec record) {
  Entry all;
  if (const Table* table = row_of(record.id).table)
    for (const Field field : table->fields) all.set(field, record[field]);
  return all;
});
// What play has written there is gone: the table holds again. A piece made in play is no more.
static const Command<void(Rec)> DBDelete("DBDelete", [](Rec record) { World::reset(record); });

// For whoever writes the tables while the game runs: all are read anew, and what play has written stays. With a fault
// in them the old ones hold, and it throws what is wrong.
static const Command<void()> ResetSave("ResetSave", [] {
  const std::string play = pack_records();
  World before = world;
  std::string faults;
  for (const std::string& fault : load_tables(data_folder() / "tables")) faults += (faults.empty() ? "" : "\n") + fault;
  if (faults.empty()) return Saved(play).install();
  world = std::move(before);
  throw std::runtime_error(faults);
});

// ---- Chance

// What programs draw is one stream, which a load takes up where the save left it.
static int random_of_save(int low, int high) {
  const List play = random_state();
  if (misc[F::随机状态].has()) set_random_state(misc[F::随机状态].list());
  const int drawn = random(low, high);
  misc.set(F::随机状态, random_state());
  set_random_state(play);
  return drawn;
}
static const Command<int(Value, Value), 0> Random("Random", [](Value low, Value high) {
  if (!low.has()) return -1;
  const int from = high.has() ? int(std::floor(low.number())) : 1;
  const int to = int(std::floor((high.has() ? high : low).number()));
  return program_number() ? random_of_save(from, to) : random_for_show(from, to);
});
static const Command<List()> get_sys_random_state("get_sys_random_state", random_state);
static const Command<void(List)> set_sys_random_state("set_sys_random_state",
                                                      [](List state) { set_random_state(state); });
static const Command<Value()> get_misc_random_state("get_misc_random_state", [] { return misc[F::随机状态]; });
static const Command<void(List)> set_misc_random_state("set_misc_random_state",
                                                       [](List state) { misc.set(F::随机状态, std::move(state)); });
static const Command<int()> get_new_random_seed("get_new_random_seed", [] { return int(seed_of_clock()); });
// Without a seed the one that was made first comes again.
static const Command<void(Value), 0> set_random_seed("set_random_seed", [](Value seed) {
  static const std::uint32_t first = seed_of_clock();
  seed_random(seed.has() ? seed.id() : first);
});

// ---- Tags: what a project notes beside its records, in groups. It travels with each save.

static const Command<Value(std::string, std::string)> GetTag("GetTag",
                                                             [](std::string group, std::string name) -> Value {
                                                               if (misc[F::projdata].has())
                                                                 for (const Value& one : misc[F::projdata].list())
                                                                   if (one.entry()[F::组] == group &&
                                                                       one.entry()[F::名称] == name)
                                                                     return one.entry()[F::值];
                                                               return 0;
                                                             });
static const Command<void(std::string, std::string, Value)> SetTag("SetTag", [](std::string group, std::string name,
                                                                                Value value) {
  List& all = misc.list(F::projdata);
  std::erase_if(all, [&](const Value& one) { return one.entry()[F::组] == group && one.entry()[F::名称] == name; });
  if (value.has()) all.push_back(Entry{{F::组, group}, {F::名称, name}, {F::值, value}});
});
static const Command<void(std::string, std::string, double)> AddTag("AddTag", [](std::string group, std::string name,
                                                                                 double more) {
  SetTag(group, name, GetTag(group, name).number() + more);
});

// ---- The player of an online game

static const Command<Value()> get_clientstate("get_clientstate", [] { return misc[F::clientstate]; });
static const Command<void(Value)> set_clientstate("set_clientstate",
                                                  [](Value where) { misc.set(F::clientstate, where); });
// What only concerns this machine is no event for others.
static const Command<bool(Value)> can_trig_net_event("can_trig_net_event", [](Value event) {
  constexpr std::array own{"等待下一帧", "任务等待下一帧", "saved", "extrasaved", "系统_计数式战斗前存档请求"};
  return event.kind() == Value::Kind::text && std::ranges::count(own, event.text()) == 0;
});

// ---- The machine

static const Command<int()> GetOS("GetOS", [] { return 1; });  // a desktop, wherever the game runs today
static const Command<std::int64_t()> write_hour("write_hour", [] { return game_clock.seconds / 3600; });

// ---- Numbers and texts

// 2.9999999999 is 3, and 0.30000000000000004 with one decimal 0.3.
static double clean(double value, int decimals) {
  if (const double whole = std::round(value); std::abs(value - whole) < 1e-8) return whole;
  if (decimals < 1 || decimals > 3) return value;
  char written[400];
  std::snprintf(written, sizeof written, "%.*f", decimals, value);
  return clean(std::stod(written), 0);
}
static const Command<double(double, int), 1> clean_num("clean_num", clean);
static const Command<std::string(Value), 0> number2string("number2string", [](Value number) {
  if (!number.has()) return std::string();
  return (number.number() > 0 ? "+" : "") + number.shown();
});

static double bezier(double a, double b, double c, double t) {
  return std::lerp(std::lerp(a, b, t), std::lerp(b, c, t), t);
}
static const Command<double(double, double, double, double)> ComputerBezier("ComputerBezier", bezier);
static const Command<double(double, double, double, double, double)> ComputerBezier4(
    "ComputerBezier4", [](double a, double b, double c, double d, double t) {
      return std::lerp(bezier(a, b, c, t), bezier(b, c, d, t), t);
    });

// What kind of file a number names.
static const Command<std::string(std::uint32_t)> get_obj_type("get_obj_type", [](std::uint32_t id) {
  static const std::map<std::uint32_t, std::string> kinds{{2, "mcf"}, {3, "swf"}, {5, "png"}, {0xd, "json"}};
  const auto kind = kinds.find(id >> 28);
  return kind == kinds.end() ? "undefined" : kind->second;
});
// "0x", eight digits each for a skeleton and its animation, and a name.
static const Command<List(std::string)> TranslateSpineanim("TranslateSpineanim", [](std::string text) {
  return List{to_number("0x" + text.substr(2, 8)), to_number("0x" + text.substr(10, 8)), text.substr(18)};
});

static const Command<std::string(std::uint32_t)> GetFontStyleByName("GetFontStyleByName", [](std::uint32_t style) {
  char tag[5];
  std::snprintf(tag, sizeof tag, "[%02x]", style & 0xff);
  return std::string(tag);
});
static const Command<List(std::string)> string2list("string2list", [](std::string text) {
  List all;
  for (const char32_t letter : characters_of(text)) all.push_back(utf8_of({&letter, 1}));
  return all;
});
// Each character has the next colour of the rainbow, and after the tenth it begins anew.
static const Command<std::string(Value), 0> getColorfulText("getColorfulText", [](Value text) {
  constexpr std::array rainbow{"[10]", "[11]", "[12]", "[13]", "[14]", "[0f]", "[1a]", "[19]", "[18]", "[17]"};
  std::string out;
  std::size_t next = 0;
  for (const char32_t letter : characters_of(!text.has() ? "" : from_value<std::string>(text)))
    out += rainbow[next++ % rainbow.size()] + utf8_of({&letter, 1});
  return out;
});
