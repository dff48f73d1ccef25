#pragma once
#include <filesystem>
#include <memory>
#include <string>

#include "runtime/command.h"

// A file with everything that play has written. All files of a player's progress have this form.

// "" when it is on the disk, otherwise what went wrong; then the old file is as it was.
std::string write_snapshot(const std::filesystem::path&);
// The same in two steps, where the state changes in between.
std::string pack_snapshot();
std::string write_packed(const std::filesystem::path&, const std::string& packed);

// What the file holds, read and checked; nothing has changed yet. None when there is no such file. Throws with what
// is wrong, in the player's words, when the file can't be used.
std::unique_ptr<Saved> read_snapshot(const std::filesystem::path&);

// Slot n: 0 the base of a new game, 1 to 3 the player's, 4 the autosave, 5 the mark of the first save, 10 an older
// game's achievements. Throws for any other number, since one may come out of a file.
std::filesystem::path slot_file(int slot);
std::filesystem::path progress_file(const std::string& name);  // in log/
