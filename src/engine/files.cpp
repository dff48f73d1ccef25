#include "engine/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdlib>
#include <fstream>
#include <iterator>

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

static fs::path find_data_folder() {
  for (fs::path at = fs::canonical("/proc/self/exe").parent_path(); at != at.root_path(); at = at.parent_path())
    if (fs::exists(at / "data" / "tables")) return at / "data";
  return "data";
}

const fs::path& data_folder() {
  static const fs::path folder = find_data_folder();
  return folder;
}

std::optional<std::string> read_file(const fs::path& path) {
  std::ifstream in(path, std::ios::binary);
  if (!in || fs::is_directory(path)) return {};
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

static fs::path beside(const fs::path& path) { return path.string() + ".new"; }

static std::error_code write_beside(const fs::path& path, std::string_view bytes) {
  std::error_code wrong;
  fs::create_directories(path.parent_path(), wrong);
  const int file = ::open(beside(path).c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
  if (file < 0) return last_error();
  wrong = write_all(file, bytes) ? std::error_code() : last_error();
  if (::close(file) != 0 && !wrong) wrong = last_error();
  return wrong;
}

// A new name is on the disk only when its folder is. Some file systems can't flush a folder, and needn't.
static std::error_code put_in_place(const fs::path& path) {
  if (::rename(beside(path).c_str(), path.c_str()) != 0) return last_error();
  const int folder = ::open(path.parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (folder < 0) return {};
  const std::error_code wrong = ::fsync(folder) == 0 || errno == EINVAL ? std::error_code() : last_error();
  ::close(folder);
  return wrong;
}

std::error_code write_files(const std::vector<NewFile>& files) {
  std::error_code wrong;
  for (const NewFile& file : files)
    if (!wrong) wrong = write_beside(file.path, file.bytes);
  for (const NewFile& file : files)
    if (!wrong) wrong = put_in_place(file.path);
  for (const NewFile& file : files)
    if (wrong) ::unlink(beside(file.path).c_str());
  return wrong;
}
