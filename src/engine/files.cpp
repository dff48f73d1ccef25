#include "engine/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iterator>

namespace fs = std::filesystem;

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

static bool write_all(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t written = ::write(file, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) return false;
    bytes.remove_prefix(static_cast<std::size_t>(written));
  }
  return ::fsync(file) == 0;
}

std::string write_file(const fs::path& path, std::string_view bytes) {
  std::error_code ignored;
  fs::create_directories(path.parent_path(), ignored);
  const fs::path beside = path.string() + ".new";
  const int file = ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
  if (file < 0) return std::strerror(errno);
  const bool whole = write_all(file, bytes);
  const int error = errno;
  const bool closed = ::close(file) == 0;
  if (whole && closed && ::rename(beside.c_str(), path.c_str()) == 0) return "";
  const std::string why = std::strerror(whole ? errno : error);
  ::unlink(beside.c_str());
  return why;
}
