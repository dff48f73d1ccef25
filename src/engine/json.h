#pragma once
#include <string>
#include <utility>
#include <vector>

// What a JSON file says, with the line of each thing, so that whoever reads on can say where something is wrong.
struct Written {
  enum class Kind { word, list, object };  // a word: a text, a number, true or false, as it is written
  Kind kind = Kind::word;
  int line = 0;
  std::string word;
  std::vector<Written> list;
  std::vector<std::pair<std::string, Written>> fields;

  const Written* field(std::string_view name) const;
};

// Reads a file with // comments. Throws "file:line: what is wrong".
Written read_json(const std::string& file);
Written parse_json(const std::string& text, const std::string& name);
