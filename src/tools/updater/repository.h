#pragma once
#include <atomic>
#include <string>

class Intake;

// A repository of git's on this machine, and the one elsewhere that it follows. All of this throws with what went
// wrong.

// Makes the repository where there is none that can be read. Its "origin" has that address from now on. Not while a
// fetch runs there.
void follow_repository(const std::string& path, const std::string& address);

// How far a fetch is; any thread may look.
struct GitProgress {
  std::atomic<int> net = 0, idx = 0;  // percent: received, and put in order
  std::atomic<std::size_t> bytes = 0;
};
// Over https, or from a folder.
void git_fetch(const std::string& path, const std::string& remote, const std::string& branch, GitProgress&);
// Once this is true, a fetch ends soon, whatever the other side does.
inline std::atomic<bool> git_gives_up = false;

// The commit that "origin" had at the last fetch; "" before the first.
std::string fetched_commit(const std::string& path);
void read_commit(const std::string& path, const std::string& commit, Intake&);
