#include "tools/updater/gamedata.h"

#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <mutex>
#include <nlohmann/json.hpp>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/settings.h"
#include "game/game.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "tools/updater/intake.h"
#include "tools/updater/repository.h"

namespace fs = std::filesystem;

fs::path gamedata_folder() { return writable_folder() / "gamedata"; }
static fs::path next_folder() { return writable_folder() / "gamedata.new"; }

// What came with the game lies beside the program.
static fs::path archive() { return fs::canonical("/proc/self/exe").parent_path() / "gamedata.zip"; }

// ---- The marker: which archive they were made of, and which commit

static fs::path marker(const fs::path& folder) { return folder / "204/made_of"; }

static std::string this_game() {
  std::error_code none;
  const auto written = fs::last_write_time(archive(), none).time_since_epoch().count();
  return std::to_string(fs::file_size(archive(), none)) + '-' + std::to_string(written) + ' ';
}

static std::optional<std::string> commit_of(const fs::path& folder) {
  const auto made_of = read_file(marker(folder));
  const std::string game = this_game();
  if (!made_of || !made_of->starts_with(game)) return {};
  return made_of->substr(game.size());
}

std::optional<std::string> gamedata_commit() {
  const auto next = commit_of(next_folder());
  return next ? next : commit_of(gamedata_folder());
}

// ---- Making them

static void flush(const fs::path& folder) {
  const int open = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  const bool flushed = open >= 0 && ::syncfs(open) == 0;
  if (open >= 0) ::close(open);
  if (!flushed) throw std::runtime_error(folder.string() + " can't be written");
}

void make_gamedata(const std::string& commit, std::atomic<int>& percent) {
  static std::mutex one_after_another;
  const std::scoped_lock lock(one_after_another);
  const fs::path folder = next_folder();
  fs::remove_all(folder);
  Intake intake(folder);
  read_archive(archive(), intake, percent);
  if (!commit.empty()) read_commit(gamedata_folder(), commit, intake);
  flush(folder);
  if (const auto wrong = write_file(marker(folder), this_game() + commit)) throw std::system_error(wrong);
}

// ---- Taking them

// Wherever this breaks off, the next start goes on with it.
static void put_in_place() {
  if (!commit_of(next_folder())) return;
  const fs::path repository = gamedata_folder() / ".git";
  if (fs::exists(repository)) fs::rename(repository, next_folder() / ".git");
  fs::remove_all(gamedata_folder());
  fs::rename(next_folder(), gamedata_folder());
}

static std::string faults_on_the_way_to_the_title() try {
  std::string wrong;
  show_error = [&](const std::string& message) { wrong = message; };
  Game game;
  game.start();
  for (int frames = 0; frames < 60 && wrong.empty() && !getUI("v_title"); ++frames) game_clock.step(), game.step();
  return wrong.empty() && !getUI("v_title") ? "the title doesn't come" : wrong;
} catch (const std::exception& wrong) { return wrong.what(); }

// Another process tries them first: whatever they do to it, this one goes on.
static std::string faults_in(const fs::path& data) {
  int line[2];
  if (::pipe2(line, O_CLOEXEC) != 0) return "they can't be tried";
  const pid_t taster = ::fork();
  if (taster == 0) {
    ::alarm(20);
    take_data_from(data);
    const std::string faults = faults_on_the_way_to_the_title();
    const bool told = ::write(line[1], faults.data(), faults.size()) >= 0;
    ::_exit(told && faults.empty() ? 0 : 1);
  }
  ::close(line[1]);
  std::string faults;
  char part[4096];
  for (ssize_t read; (read = ::read(line[0], part, sizeof part)) > 0;) faults.append(part, std::size_t(read));
  ::close(line[0]);
  int end = 1;
  if (taster > 0) ::waitpid(taster, &end, 0);
  return end != 0 && faults.empty() ? "the game ends with them" : faults;
}

static std::string faults;
const std::string& gamedata_faults() { return faults; }

void take_gamedata() try {
  if (setting("updater").is_null()) return;
  put_in_place();
  if (!commit_of(gamedata_folder())) return;
  const fs::path data = gamedata_folder() / "data";
  faults = faults_in(data);
  if (faults.empty()) take_data_from(data);
} catch (const std::exception& wrong) { faults = wrong.what(); }
