#pragma once
#include "engine/files.h"
#include "engine/pictures.h"

// A place in media/ for a test's own file, which is gone with all empty folders above it when the test ends.
struct MediaFile {
  const std::filesystem::path path;

  explicit MediaFile(const std::string& name) : path(data_folder().parent_path() / "media" / name) {
    std::filesystem::create_directories(path.parent_path());
  }
  ~MediaFile() {
    std::filesystem::remove(path);
    std::error_code others_lie_here;
    for (auto folder = path.parent_path(); folder != data_folder().parent_path(); folder = folder.parent_path())
      if (!std::filesystem::remove(folder, others_lie_here)) break;
  }
};
