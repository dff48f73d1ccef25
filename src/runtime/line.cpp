#include "runtime/line.h"

#include <stdexcept>

#include "engine/numbers.h"

// Where the word that begins here ends; in a list that is at a comma.
static std::size_t end_of_word(const std::string& line, std::size_t at, char after = ' ') {
  int depth = 0;
  bool quoted = false;
  for (; at < line.size(); ++at) {
    const char c = line[at];
    if (c == '\\' && quoted) ++at;
    else if (c == '"') quoted = !quoted;
    else if (quoted) continue;
    else if (c == '[') ++depth;
    else if (c == ']') --depth;
    else if (c == after && depth <= 0) break;
  }
  if (quoted || depth > 0) throw std::runtime_error("a text or list has no end");
  return at;
}

std::vector<std::string> words_of(const std::string& line) {
  std::vector<std::string> words;
  for (std::size_t at = line.find_first_not_of(" \t\r"); at != std::string::npos;
       at = line.find_first_not_of(" \t\r", at)) {
    if (line[at] == '#' && (words.empty() || line[at - 1] == ' ')) break;
    const std::size_t end = end_of_word(line, at);
    words.push_back(line.substr(at, end - at));
    at = end;
  }
  return words;
}

static Value list_of(const std::string& word) {
  const std::string inner = word.substr(1, word.size() - 2);
  List list;
  for (std::size_t at = inner.find_first_not_of(" ,"); at != std::string::npos;
       at = inner.find_first_not_of(" ,", at)) {
    const std::size_t end = end_of_word(inner, at, ',');
    const std::string item = inner.substr(at, end - at);
    list.push_back(value_of(item.substr(0, item.find_last_not_of(' ') + 1)));
    at = end;
  }
  return list;
}

Value value_of(const std::string& word) {
  if (word == "nil") return {};
  if (word == "true") return true;
  if (word == "false") return false;
  if (word.starts_with('[') && word.ends_with(']')) return list_of(word);
  if (word.starts_with('"') && word.ends_with('"') && word.size() > 1) {
    std::string text;
    for (std::size_t i = 1; i + 1 < word.size(); ++i)
      text += word[i] == '\\' && i + 2 < word.size() ? word[++i] : word[i];
    return text;
  }
  const auto number = number_in(word);
  return number ? Value(*number) : Value(word);
}
