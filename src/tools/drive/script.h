#pragma once
#include <string>
#include <vector>

#include "runtime/value.h"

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

// The words of a line; a text in quotes and a list in brackets are one word each.
std::vector<std::string> words_of(const std::string& line);

// 16, 0x10, "a text", nil, true, [1, 2]; any other word is a text.
Value value_of(const std::string& word);
