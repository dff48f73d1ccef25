#include "tools/updater/intake.h"

#include <sys/stat.h>
#include <zip.h>

#include <algorithm>
#include <fstream>
#include <memory>
#include <ranges>
#include <stdexcept>
#include <string>

[[noreturn]] static void refuse(std::string_view name, const char* why) {
  throw std::runtime_error(std::string(name.substr(0, 100)) + ' ' + why);
}

static bool leads_elsewhere(std::string_view part) {
  std::string small(part);
  std::ranges::transform(small, small.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return small.empty() || small == "." || small == ".." || small == ".git";
}

static bool is_plain(std::string_view name) {
  if (name.size() > 250 || name.find('\\') != name.npos) return false;
  if (name.ends_with('/')) name.remove_suffix(1);
  return std::ranges::none_of(std::views::split(name, '/'), [](const auto& part) {
    return leads_elsewhere({part.begin(), part.end()});
  });
}

void Intake::take(std::string_view name, std::string_view bytes) {
  constexpr std::size_t block = 4096;  // even an empty file takes so much
  const std::size_t size = std::max(bytes.size(), block);
  if (!is_plain(name)) refuse(name, "is no name for a file of the game");
  if (size > left_) refuse(name, "is too much: the game takes 256 MB");
  left_ -= size;
  if (name.ends_with('/') || !(name.starts_with("data/") || name.starts_with("media/"))) return;
  const std::filesystem::path file = folder_ / name;
  std::filesystem::create_directories(file.parent_path());
  std::ofstream out(file, std::ios::binary);
  out << bytes;
  if (!out.flush()) refuse(name, "can't be written");
}

using Archive = std::unique_ptr<zip_t, decltype([](zip_t* archive) { zip_discard(archive); })>;
using Packed = std::unique_ptr<zip_file_t, decltype([](zip_file_t* file) { zip_fclose(file); })>;

static bool is_link(zip_t* archive, zip_uint64_t index) {
  zip_uint8_t system = 0;
  zip_uint32_t attributes = 0;
  zip_file_get_external_attributes(archive, index, 0, &system, &attributes);
  return system == ZIP_OPSYS_UNIX && S_ISLNK(attributes >> 16);
}

// To its very end, where its checksum is compared.
static std::string read_packed(zip_t* archive, zip_uint64_t index, const char* name) {
  const Packed file(zip_fopen_index(archive, index, 0));
  std::string bytes;
  char part[1 << 16];
  zip_int64_t read = file ? 1 : -1;
  while (read > 0 && bytes.size() <= Intake::most) {
    read = zip_fread(file.get(), part, sizeof part);
    if (read > 0) bytes.append(part, std::size_t(read));
  }
  if (read < 0) refuse(name, "is damaged");
  return bytes;
}

void read_archive(const std::filesystem::path& path, Intake& intake, std::atomic<int>& percent) {
  const Archive archive(zip_open(path.c_str(), ZIP_RDONLY, nullptr));
  if (!archive) refuse(path.string(), "is no archive");
  const auto entries = zip_uint64_t(zip_get_num_entries(archive.get(), 0));
  for (zip_uint64_t i = 0; i < entries; ++i) {
    const char* name = zip_get_name(archive.get(), i, 0);
    if (!name || is_link(archive.get(), i)) refuse(name ? name : "something", "can't be taken out of an archive");
    intake.take(name, read_packed(archive.get(), i, name));
    percent = int((i + 1) * 100 / entries);
  }
}
