// The folder of a player's progress, and the state of a game in one piece, for whoever keeps files of his own there.
#include "game/saves/folder.h"

#include <cmath>
#include <stdexcept>

#include "engine/files.h"
#include "runtime/command.h"

int whole_number(const Value& number) {
  const double n = number.number();
  if (n < 0 || n > 1e9 || n != std::trunc(n)) throw std::runtime_error(number.shown() + " is no slot or scenario");
  return int(n);
}

static int scenario = 0x103c0001;
const Command<void(Value)> SetCurScript("SetCurScript", [](Value id) { scenario = whole_number(id); });
const Command<int()> GetCurScript("GetCurScript", [] { return scenario; });

// Names come out of data and files: none of them leads out of the folder.
static void refuse(const std::string& name) { throw std::runtime_error("no save is called " + name); }

const Command<std::string(std::string)> GetSavePath("GetSavePath", [](std::string name) {
  if (std::filesystem::path(name).filename() != name || name == "..") refuse(name);
  const std::filesystem::path folder = writable_folder() / "save/single" / std::to_string(scenario);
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
