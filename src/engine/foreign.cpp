#include "engine/foreign.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

using nlohmann::json;

namespace {
// The reader calls itself at each level and keeps what it has read: a few hostile bytes could ask for any amount of
// both.
struct Measure {
  int depth = 0, values = 0;
  std::string wrong;

  bool one() { return ++values <= 1'000'000 || refuse("too many values"); }
  bool open() { return one() && (++depth <= 64 || refuse("too deep")); }
  bool close() { return --depth >= 0; }
  bool refuse(const char* why) {
    wrong = why;
    return false;
  }

  bool null() { return one(); }
  bool boolean(bool) { return one(); }
  bool number_integer(json::number_integer_t) { return one(); }
  bool number_unsigned(json::number_unsigned_t) { return one(); }
  bool number_float(json::number_float_t, const std::string&) { return one(); }
  bool string(std::string&) { return one(); }
  bool binary(json::binary_t&) { return one(); }
  bool start_array(std::size_t) { return open(); }
  bool end_array() { return close(); }
  bool start_object(std::size_t) { return open(); }
  bool key(std::string&) { return one(); }
  bool end_object() { return close(); }
  bool parse_error(std::size_t, const std::string&, const json::exception& why) { return refuse(why.what()); }
};
}  // namespace

std::string packed(const json& value) {
  std::string bytes;
  json::to_msgpack(value, bytes);
  return bytes;
}

static void check(std::string_view bytes, json::input_format_t format) {
  Measure measure;
  const bool whole = format == json::input_format_t::json;
  if (!json::sax_parse(bytes, &measure, format, whole, true))
    throw std::runtime_error("not readable: " + measure.wrong);
}

json understood(std::string_view text) {
  check(text, json::input_format_t::json);
  return json::parse(text, nullptr, true, true);
}

json unpacked(std::string_view bytes) {
  check(bytes, json::input_format_t::msgpack);
  return json::from_msgpack(bytes, false);
}
