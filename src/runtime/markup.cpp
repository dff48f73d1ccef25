#include "runtime/markup.h"

#include <charconv>

#include "engine/numbers.h"
#include "names/fields.h"

static Value field_of(const Value& whole, const std::string& name) try {
  if (whole.kind() == Value::Kind::entry) return whole.entry()[Field::called(name)];
  return rec(whole)[rec(whole).field_called(name)];
} catch (const std::exception&) { return {}; }  // no table has such a field

static Value part_of(const Value& whole, const std::string& name) {
  if (whole.kind() == Value::Kind::number || whole.kind() == Value::Kind::entry) return field_of(whole, name);
  const auto place = number_in(name);
  const bool is_listed = whole.kind() == Value::Kind::list && place >= 1.0 && *place <= double(whole.list().size());
  return is_listed ? whole.list()[std::size_t(*place) - 1] : Value();
}

static std::string name_of_thing(Rec record) {
  for (const Field name : {F::名称, F::姓名, F::任务名称, F::显示名称})
    if (record[name].kind() == Value::Kind::text) return record[name].text();
  return "";
}

static std::string shown_by(std::string_view path) {
  const auto next = [&path] {
    path.remove_prefix(std::min(path.find_first_not_of('.'), path.size()));
    const std::string part(path.substr(0, path.find('.')));
    path.remove_prefix(part.size());
    return part;
  };
  std::string number = next();
  if (number.starts_with("0x")) number.erase(0, 2);
  std::uint32_t id = 0;
  if (std::from_chars(number.data(), number.data() + number.size(), id, 16).ptr != number.data() + number.size())
    return "";
  Value now = id;
  for (std::string part = next(); !part.empty(); part = next()) now = part_of(now, part);
  if (now == id) return name_of_thing({id});
  if (now.kind() == Value::Kind::number) return number_text(now.number());
  return now.kind() == Value::Kind::text ? now.text() : "";
}

const Command<std::string(std::string)> DB_EVAL("DB_EVAL", [](std::string text) {
  constexpr std::string_view mark = "[db=";
  std::string out;
  std::size_t from = 0, open = 0;
  while ((open = text.find(mark, from)) != std::string::npos) {
    const std::size_t path = open + mark.size(), close = text.find(']', path);
    if (close == std::string::npos) break;
    const std::string_view whole = text;
    out += whole.substr(from, open - from);
    out += close == path ? whole.substr(open, mark.size() + 1)
                         : std::string_view(shown_by(whole.substr(path, close - path)));
    from = close + 1;
  }
  return out + text.substr(from);
});
