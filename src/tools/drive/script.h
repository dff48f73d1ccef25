#pragma once
#include <string>
#include <vector>

// A scene: lines of commands, from files or from standard input.
class Script {
 public:
  struct Line {
    std::string text, place;  // "tests/inn/rest.txt:3"
  };
  // The files' lines from that one on; standard input without any file.
  Script(std::vector<std::string> files, std::size_t from);
  // False at the end.
  bool next(Line&);
  std::size_t position() const { return position_; }

 private:
  std::vector<Line> lines_;
  bool from_input_;
  std::size_t position_;
};
