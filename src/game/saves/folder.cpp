// The folder of a player's progress, and the state of a game in one piece, for whoever keeps files of his own there.
#include "game/saves/folder.h"

#include <cmath>
#include <stdexcept>

#include "engine/files.h"
#include "runtime/command.h"
#include "runtime/screens.h"

int whole_number(const Value& number) {
  const double n = number.number();
  if (n < 0 || n > 1e9 || n != std::trunc(n)) throw std::runtime_error(number.shown() + " is no slot or scenario");
  return int(n);
}

static int scenario = first_scenario;
const Command<void(Value)> SetCurScript("SetCurScript", [](Value id) { scenario = whole_number(id); });
const Command<int()> GetCurScript("GetCurScript", [] { return scenario; });

static std::string player, whose_saves;
std::filesystem::path saves_folder(int of) {
  const std::filesystem::path all = writable_folder() / "save";
  return (whose_saves.empty() ? all / "single" : all / "netplay" / whose_saves) / std::to_string(of);
}
void choose_saves() { whose_saves = player; }
void play_as(const std::string& net_player) {
  player = net_player;
  if (getUI("v_title")) choose_saves();
}

// Names come out of data and files: none of them leads out of the folder.
static void refuse(const std::string& name) { throw std::runtime_error("no save is called " + name); }

const Command<std::string(std::string)> GetSavePath("GetSavePath", [](std::string name) {
  if (std::filesystem::path(name).filename() != name || name == "..") refuse(name);
  const std::filesystem::path folder = saves_folder(scenario);
  std::filesystem::create_directories(folder);
  return (folder / name).string();
});
const Command<void(std::string)> MakeDirIfNotExist("MakeDirIfNotExist", [](std::string folder) {
  for (const auto& part : std::filesystem::path(folder))
    if (part == ".." || part.is_absolute()) refuse(folder);
  std::filesystem::create_directories(writable_folder() / folder);
});

// What play has written in all tables, or in one.
const Command<std::string(std::string), 0> save_ofile("save_ofile",
                                                      [](std::string table) { return pack_records(table); });
const Command<void(std::string)> load_ofile("load_ofile", [](std::string saved) { Saved(saved).install(); });
const Command<void(std::string, Value), 1> load_ofile_single("load_ofile_single", [](std::string table, Value saved) {
  if (saved.has()) Saved(saved.text()).install({table});
});
