#pragma once
#include <atomic>
#include <cstddef>
#include <filesystem>
#include <string_view>

// Files from outside on their way into a folder: data/ and media/, and nothing else. What would lead out of the folder,
// or never end, throws.
class Intake {
 public:
  static constexpr std::size_t most = 256 << 20;

  explicit Intake(std::filesystem::path folder) : folder_(std::move(folder)) {}
  // A folder's name ends in "/".
  void take(std::string_view name, std::string_view bytes);

 private:
  std::filesystem::path folder_;
  std::size_t left_ = most;
};

// All that a zip archive holds. Throws when it isn't whole. Any thread may look how far it is.
void read_archive(const std::filesystem::path&, Intake&, std::atomic<int>& percent);
