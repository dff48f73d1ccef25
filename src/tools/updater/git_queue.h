#pragma once
#include <string>

// Git's commands, one after another, each in a thread that ends with it.

struct GitNews {
  int net = 0, idx = 0;  // percent: received, and put in order
  int kilobytes = 0;
  bool over = false;
  std::string error = "";  // why it failed
};

struct GitCommand {
  std::string path;              // the folder of the repository
  void (*cb)(const GitNews&);    // told once a frame while it runs, and for the last time when it is over
  std::string cmd;               // "fetch"
  std::string param_1, param_2;  // a remote and a branch
  bool operator==(const GitCommand&) const = default;
};

// Nothing happens when the same one waits or runs.
void add_cmd(const GitCommand&);
bool is_in_queue(const GitCommand&);
