#include "engine/files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdlib>
#include <fstream>
#include <iterator>

#include "engine/clock.h"

namespace fs = std::filesystem;

// Beyond a limit on the size of files a write fails; it shall not end the game.
[[maybe_unused]] static const auto no_signal = std::signal(SIGXFSZ, SIG_IGN);

static fs::path find_writable_folder() {
  if (const char* chosen = std::getenv("MOSHANG_DATA"); chosen && *chosen) return chosen;
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return fs::path(data) / "moshang";
  const char* home = std::getenv("HOME");
  return fs::path(home && *home ? home : ".") / ".local/share/moshang";
}

const fs::path& writable_folder() {
  static const fs::path folder = find_writable_folder();
  return folder;
}

bool claim_writable_folder() {
  std::error_code ignored;
  fs::create_directories(writable_folder(), ignored);
  const int file = ::open((writable_folder() / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
  return file < 0 || ::flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;  // stays open
}

static fs::path find_data_folder() {
  for (fs::path at = fs::canonical("/proc/self/exe").parent_path(); at != at.root_path(); at = at.parent_path())
    if (fs::exists(at / "data" / "tables")) return at / "data";
  return "data";
}

static fs::path& folder_of_data() {
  static fs::path folder = find_data_folder();
  return folder;
}
const fs::path& data_folder() { return folder_of_data(); }
void take_data_from(const fs::path& folder) { folder_of_data() = folder; }

std::optional<std::string> read_file(const fs::path& path, std::uintmax_t most) {
  std::error_code ignored;
  if (!fs::is_regular_file(path, ignored) || fs::file_size(path, ignored) > most) return {};  // a pipe would wait
  std::ifstream in(path, std::ios::binary);
  if (!in) return {};
  std::string bytes{std::istreambuf_iterator<char>(in), {}};
  return in.bad() ? std::nullopt : std::optional(std::move(bytes));
}

static std::error_code last_error() { return {errno, std::generic_category()}; }

static bool write_all(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t written = ::write(file, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written < 0) return false;
    bytes.remove_prefix(static_cast<std::size_t>(written));
  }
  return ::fsync(file) == 0;
}

static std::error_code write_new(const fs::path& path, const NewFile& wanted) {
  std::error_code wrong;
  fs::create_directories(path.parent_path(), wrong);
  if (wrong) return wrong;
  const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, wanted.is_secret ? 0600 : 0644);
  if (file < 0) return last_error();
  wrong = write_all(file, wanted.bytes) ? std::error_code() : last_error();
  if (::close(file) != 0 && !wrong) wrong = last_error();
  return wrong;
}

// The new name outlasts a power cut once its folder is flushed, too. Not all file systems can, and the file is there.
static void flush_folder_of(const fs::path& path) {
  const int folder = ::open(path.parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (folder >= 0) ::fsync(folder), ::close(folder);
}

std::error_code write_files(const std::vector<NewFile>& files) {
  if (game_clock.again) return {};
  const auto beside = [](const NewFile& file) { return file.path.string() + ".new"; };
  std::error_code wrong;
  for (const NewFile& file : files)
    if (!wrong) wrong = write_new(beside(file), file);
  for (const NewFile& file : files)
    if (!wrong && ::rename(beside(file).c_str(), file.path.c_str()) != 0) wrong = last_error();
  if (wrong)
    for (const NewFile& file : files) ::unlink(beside(file).c_str());
  else
    for (const NewFile& file : files) flush_folder_of(file.path);
  return wrong;
}

std::error_code write_file(const fs::path& path, std::string_view bytes) { return write_files({{path, bytes}}); }

void remove_file(const fs::path& path) {
  std::error_code stays;
  if (!game_clock.again) fs::remove(path, stays);
}
