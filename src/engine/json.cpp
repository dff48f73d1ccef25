#include "engine/json.h"

#include <filesystem>
#include <iterator>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/files.h"

using Json = nlohmann::json;

const Written* Written::field(std::string_view name) const {
  for (const auto& [key, value] : fields)
    if (key == name) return &value;
  return nullptr;
}

// Counts the lines while the parser reads.
struct Counting {
  using iterator_category = std::input_iterator_tag;
  using value_type = char;
  using difference_type = std::ptrdiff_t;
  using pointer = const char*;
  using reference = const char&;
  const char* at;
  int* line;
  reference operator*() const { return *at; }
  Counting& operator++() {
    if (*at == '\n') ++*line;
    ++at;
    return *this;
  }
  Counting operator++(int) {
    const Counting before = *this;
    ++*this;
    return before;
  }
  bool operator==(const Counting& other) const { return at == other.at; }
  bool operator!=(const Counting& other) const { return at != other.at; }
};

class Builder final : public nlohmann::json_sax<Json> {
 public:
  explicit Builder(const int* line) : line_(line) {}
  Written result;
  std::string error;

  bool null() override { return word("null"); }
  bool boolean(bool b) override { return word(b ? "true" : "false"); }
  bool number_integer(number_integer_t n) override { return word(std::to_string(n)); }
  bool number_unsigned(number_unsigned_t n) override { return word(std::to_string(n)); }
  bool number_float(number_float_t, const string_t& text) override { return word(text); }
  bool string(string_t& text) override { return word(text); }
  bool binary(binary_t&) override { return false; }
  bool start_object(std::size_t) override { return open(Written::Kind::object); }
  bool start_array(std::size_t) override { return open(Written::Kind::list); }
  bool key(string_t& name) override {
    key_ = name;
    return true;
  }
  bool end_object() override { return close(); }
  bool end_array() override { return close(); }
  bool parse_error(std::size_t, const std::string&, const Json::exception& wrong) override {
    error = wrong.what();
    return false;
  }

 private:
  Written& place() {
    if (open_.empty()) return result;
    Written& in = *open_.back();
    if (in.kind == Written::Kind::list) return in.list.emplace_back();
    return in.fields.emplace_back(key_, Written{}).second;
  }
  bool word(std::string text) {
    Written& at = place();
    at.line = *line_;
    at.word = std::move(text);
    return true;
  }
  bool open(Written::Kind kind) {
    Written& at = place();
    at.line = *line_;
    at.kind = kind;
    open_.push_back(&at);
    return true;
  }
  bool close() {
    open_.pop_back();
    return true;
  }

  const int* line_;
  std::string key_;
  std::vector<Written*> open_;  // each grows only while it is the innermost, so the pointers hold
};

Written parse_json(const std::string& text, const std::string& name) {
  int line = 1;
  Builder builder(&line);
  const char* begin = text.data();
  if (!Json::sax_parse(Counting{begin, &line}, Counting{begin + text.size(), &line}, &builder,
                       nlohmann::detail::input_format_t::json, true, true))
    throw std::runtime_error(name + ':' + std::to_string(line) + ": " + builder.error);
  return std::move(builder.result);
}

Written read_json(const std::string& file) {
  const auto text = read_file(file);
  if (!text) throw std::runtime_error("can't read " + file);
  return parse_json(*text, std::filesystem::path(file).filename().string());
}
