#include "tools/drive/script.h"

#include <unistd.h>

#include <fstream>
#include <stdexcept>

Script::Script(std::vector<std::string> files, std::size_t from) : from_input_(files.empty()), position_(from) {
  for (const std::string& file : files) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("can't read " + file);
    std::string line;
    for (int number = 1; std::getline(in, line); ++number)
      lines_.push_back({line, file + ':' + std::to_string(number)});
  }
}

// Byte by byte, so that a game that starts anew in our place finds the rest of the input.
static bool read_input(std::string& line) {
  line.clear();
  for (char c; ::read(STDIN_FILENO, &c, 1) == 1; line += c)
    if (c == '\n') return true;
  return !line.empty();
}

bool Script::next(Line& line) {
  if (from_input_) {
    line.place = "input:" + std::to_string(++position_);
    return read_input(line.text);
  }
  if (position_ >= lines_.size()) return false;
  line = lines_[position_++];
  return true;
}
