#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

// Where saves, logs and settings lie: $MOSHANG_DATA, or the folder for a user's data.
const std::filesystem::path& writable_folder();

// The folder of tables, layouts and fonts: beside the program, or in the source tree that it was built in.
const std::filesystem::path& data_folder();

// Nothing when there is no such file, or it can't be read.
std::optional<std::string> read_file(const std::filesystem::path&);

struct NewFile {
  std::filesystem::path path;
  std::string_view bytes;
};
// Writes each beside the old one, flushes, and only when all are whole puts them in place: whatever happens, the old or
// the new ones can be read. No error means that they are on the disk; with one the old files are as they were.
std::error_code write_files(const std::vector<NewFile>&);
