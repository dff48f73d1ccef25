// What whoever looks for a fault writes into log/, by hand or from a story.
#include <fstream>
#include <map>

#include "engine/clock.h"
#include "engine/files.h"
#include "names/fields.h"
#include "runtime/command.h"
#include "runtime/log.h"
#include "runtime/markup.h"
#include "runtime/world.h"

// Names come from anywhere: none leads out of the folder, nor to the player's progress, which lies there, too.
static std::filesystem::path file_called(const std::filesystem::path& name) {
  for (const auto& part : name)
    if (part == ".." || part.is_absolute()) throw std::runtime_error("no log is called " + name.string());
  return writable_folder() / "log" / (name.string() + ".log");
}

// ---- Records as text: a line for each field

static std::string as_text(Rec record, bool only_written) {
  const auto [table, row] = row_of(record.id);
  std::string lines;
  for (std::size_t column = 0; column < table->fields.size(); ++column) {
    const Field field = table->fields[column];
    const bool told = only_written ? table->is_written(row * table->fields.size() + column) : record[field].has();
    if (told) lines += "  " + table->name_of(field) + " = " + record[field].shown() + '\n';
  }
  const std::string name = name_of(record);
  return lines.empty() ? "" : table->name + ' ' + name + ' ' + DB_EVAL("[db=" + name + ']') + '\n' + lines;
}
static std::string as_text(const Value& value) {
  return rec(value).exists() ? as_text(rec(value), false) : value.shown() + '\n';
}
// What play has written there.
static std::string as_text(const Table& table) {
  std::string all;
  for (std::size_t row = 0; row < table.model.size(); ++row)
    if (table.model[row] != 0)
      all += as_text({row < table.rows ? table.model[row] : made_id(table.model[row], row - table.rows + 1)}, true);
  return all;
}

static const Command<std::string(Value)> logtable("logtable", [](Value value) {
  const std::string text = as_text(value);
  write_file(writable_folder() / "log" / "logtable.txt", text);
  return text;
});
// Into a folder of this name, or into one of this second.
static const Command<void(Value, std::string, std::string, std::string), 3> logMsg(
    "logMsg", [](Value value, std::string name, std::string path, std::string folder) {
      if (folder.empty()) folder = path + std::to_string(game_clock.seconds);
      write_file(file_called(std::filesystem::path(folder) / name), as_text(value));
    });

// All that play has written: in one file, or in one for each table.
static const Command<void(std::string)> save_test("save_test", [](std::string name) {
  std::string all;
  for (const Table& table : world.tables) all += as_text(table);
  write_file(file_called(name), all);
});
static const Command<void()> show_table_log("show_table_log", [] {
  for (const Table& table : world.tables)
    if (const std::string text = as_text(table); !text.empty()) write_file(file_called(table.name), text);
});

// ---- Rows

static std::string words_of(const Value& value) {
  return value.kind() == Value::Kind::text ? value.text() : value.shown();
}

static const Command<void(std::string, Value)> write_row("Log", [](std::string level, Value text) {
  for (const Level one : {Level::info, Level::debug, Level::error})
    if (level == name_of(one)) return log_row(one, words_of(text));
  throw std::runtime_error("a row is INFO, DEBUG or ERROR, not " + level);
});
// The battle's rows go on in battle.csv, whenever it is called.
static const Command<void(Value), 0> openBattleLog("openBattleLog", [](Value) { open_battle_log("battle.csv"); });

// A line in a file of one's own, which begins anew with each run.
static const Command<void(std::string, std::string, Value, Value, Value, Value), 2> FileLog(
    "FileLog", [](std::string name, std::string tag, Value a, Value b, Value c, Value d) {
      static std::map<std::filesystem::path, std::ofstream> files;
      static int lines = 0;
      const std::filesystem::path path = file_called(name);
      std::filesystem::create_directories(path.parent_path());
      std::ofstream& file = files.try_emplace(path, path).first->second;
      file << ++lines << tag << "      ";
      for (const Value& one : {a, b, c, d})
        if (one.has()) file << words_of(one) << ' ';
      file << std::endl;
    });
