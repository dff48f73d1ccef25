// Beginning and going on as an online client asks for it. Without one it all happens here, and nothing is sent.
#include <algorithm>

#include "game/moment/journal.h"
#include "game/moment/moments.h"
#include "game/saves/folder.h"
#include "game/title/title.h"
#include "names/fields.h"

// The client brings these commands.
static Value ask_client(const std::string& command, List arguments = {}) {
  return AnyCommand::called(command) ? call(command, std::move(arguments)) : Value();
}
static bool is_online() { return bool(ask_client("get_isconnect")); }
static Value brief_of(const Value& slot) { return ask_client("杂项_当前存档信息", {slot}); }

const Command<void(std::string)> req_save("req_save", [](std::string bytes) {
  ask_client("存档云备份", {brief_of({}), bytes});
});
static const Command<void(Value, Value)> req_save_new("req_save_new", [](Value scenario, Value) {
  ask_client("netMessage", {"enter_game", scenario});
});
static const Command<void(Value, Value, Value), 2> req_load("req_load", [](Value scenario, Value, Value) {
  ask_client("netMessage", {"enter_game", scenario});
});
static const Command<void(Value)> req_delete("req_delete", [](Value slot) {
  const Value brief = brief_of(slot);
  if (!brief.has()) return;
  for (const Value& known : brief.list())
    if (known.list().at(0) == "角色ID") ask_client("netMessage", {"delete_role", known.list().at(1)});
});

static const Command<void()> clearEventSave("clearEventSave", forget_journal);

static const Command<void(bool)> SetQuitSave("SetQuitSave", [](bool saves) { misc.set(F::quit_save, saves); });
static const Command<bool()> GetQuitSave("GetQuitSave", [] { return misc[F::quit_save] != false; });
static const Command<void(Value, Value)> NewSave("NewSave", [](Value scenario, Value slot) {
  SetQuitSave(true);
  SetCurScript(scenario);
  SetCurSaveIdx(slot);
});

static const Command<void(Value, Value)> startGame("startGame", [](Value scenario, Value slot) {
  clearEventSave();
  NewSave(scenario, slot);
  if (is_online()) req_save_new(scenario, slot);
  else begin_new_game();
});
static const Command<bool(Value, Value)> loadGame("loadGame", [](Value scenario, Value slot) {
  if (!is_online()) return Load(scenario, slot);
  req_load(scenario, slot);
  return true;
});
