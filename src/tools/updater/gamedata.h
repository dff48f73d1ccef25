#pragma once
#include <atomic>
#include <filesystem>
#include <optional>
#include <string>

// The tables and media that came with the game, and over them what its host has brought up to date. They lie in a
// folder of their own, which changes only between two starts of the game. Its marker is written last: without one, or
// with that of another version of the game, it doesn't count.

std::filesystem::path gamedata_folder();

// Before the game reads anything: from now on it plays with them, if they are there and sound.
void take_gamedata();
// What was wrong with them, if they were left alone for that.
const std::string& gamedata_faults();

// The commit that the game has, now or after its next start; "" for what it came with. None when nothing is there yet.
std::optional<std::string> gamedata_commit();
// Makes them for the next start, of what came with the game and of that commit, if any. Throws when something is wrong
// with it; then all is as it was. Any thread may do so.
void make_gamedata(const std::string& commit, std::atomic<int>& percent);
