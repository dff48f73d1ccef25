#pragma once
#include <filesystem>
#include <memory>
#include <string>

#include "engine/files.h"
#include "runtime/record.h"

// A file with everything that play has written. All files of a player's progress have this form.
std::string pack_snapshot();

// What any file of play is packed with. Of a larger one, or a damaged one, nothing comes out.
std::string zipped(const std::string& bytes);
std::string unzipped(const std::string& packed, std::size_t most);

// Writes one. "" when it is there, otherwise what went wrong, in the player's words; then the old file is as it was.
std::string write_snapshot(const std::filesystem::path&, const std::string& packed = pack_snapshot());

// What the bytes or the file hold, read and checked; nothing has changed yet. None when there is no such file. Throws
// with what is wrong, in the player's words, when they can't be used.
std::unique_ptr<Saved> unpack_snapshot(const std::string& packed);
std::unique_ptr<Saved> read_snapshot(const std::filesystem::path&);
// The same where a damaged file counts as missing.
std::unique_ptr<Saved> read_sound(const std::filesystem::path&);

// 0 is the base of a new game, 1 to 3 are the player's, 4 is the autosave, 10 an older game's achievements.
std::filesystem::path slot_file(int slot);
std::filesystem::path progress_file(const std::string& name);  // in log/

// The progress file of that name, or without a sound one that slot's.
std::unique_ptr<Saved> read_progress(const std::string& name, int slot);

// What the life in the hero's slot begins with, all that earlier ones have left it: kept beside the slot, so that a
// lost life can begin again as it began. Older games haven't kept it.
void keep_beginning();
void write_beginning();  // on its first morning: until then the life before it may still go on
void take_beginning_along(int from_slot, int to_slot);
std::unique_ptr<Saved> read_beginning(int slot);
