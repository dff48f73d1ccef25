#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Where saves, logs and settings lie: $MOSHANG_DATA, or the folder for a user's data.
const std::filesystem::path& writable_folder();

// The folder of tables, layouts and fonts: beside the program, or in the source tree that it was built in.
const std::filesystem::path& data_folder();

// Nothing when there is no such file, or it can't be read.
std::optional<std::string> read_file(const std::filesystem::path&);

// Writes beside the old file, flushes, and puts the new one in its place: whatever happens, one of the two is
// whole. "" when it is on the disk, otherwise what went wrong.
std::string write_file(const std::filesystem::path&, std::string_view bytes);
