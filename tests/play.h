#pragma once
#include <fstream>

#include "tests/world.h"

// Starts the real game on this disk, which is gone afterwards, and plays the lines of a scene. "" when all went as they
// say, otherwise what it said. `by` may stand before the program.
inline std::string played(const std::filesystem::path& disk, const std::string& lines, const std::string& by = "") {
  const Scratch script;
  const std::string scene = script.folder / "scene", said = script.folder / "said",
                    drive = std::filesystem::canonical("/proc/self/exe").parent_path() / "drive";
  std::ofstream(scene) << lines;
  const int status = std::system(("MOSHANG_DRIVE_FROM='0 1700000000 0' MOSHANG_DATA=" + disk.string() + ' ' + by + ' ' +
                                  drive + ' ' + scene + " >" + said + " 2>&1")
                                     .c_str());
  return status == 0 ? "" : *read_file(said);
}
