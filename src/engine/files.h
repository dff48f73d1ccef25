#pragma once
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

// Where saves, logs and settings lie: $MOSHANG_DATA, or the folder for a user's data.
const std::filesystem::path& writable_folder();

// Keeps other games away from it until this one ends. False when there is one already.
bool claim_writable_folder();

// The folder of tables, layouts and fonts: beside the program, or in the source tree that it was built in.
const std::filesystem::path& data_folder();
// Another one from now on: before anything is read.
void take_data_from(const std::filesystem::path&);

// Nothing when there is no such file, when it can't be read or when it is larger than that.
std::optional<std::string> read_file(const std::filesystem::path&, std::uintmax_t most = ~std::uintmax_t{0});

// Writes it beside the old one, flushes, and puts it in its place only when it is whole: whatever happens, the old or
// the new one can be read. With an error the old file is as it was. Of several files all are written, or none.
struct NewFile {
  std::filesystem::path path;
  std::string_view bytes;
  bool is_secret = false;  // nobody but the player may read it
};
std::error_code write_files(const std::vector<NewFile>&);
std::error_code write_file(const std::filesystem::path&, std::string_view bytes);
void remove_file(const std::filesystem::path&);
